import { Misunderstanding, openCall, success } from '../core/call';

const editionsByPath = {
  zurerazirad: 'TAMSA_APP',
  fenrow: 'FENROW_APP',
  odapp: 'OD_APP',
  kvapp: 'KV_APP',
  wbapp: 'WB_APP',
};

export const calls = Object.entries(editionsByPath).map(([path, edition]) =>
  openCall(`/api/app/badge/${path}/reset`, 'lang device_id app_type checksum', ({ field }) => {
    if (field('app_type') !== edition) throw new Misunderstanding(`this path belongs to ${edition}`);
    return success();
  }),
);
