import { openCall, success } from '../core/call';

export const calls = [
  openCall('/api/common/get_config', 'lang device version region app_type checksum', ({ world }) =>
    success(world.version),
  ),
];
