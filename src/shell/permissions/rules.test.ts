import type { PermissionStatuses } from '../../platform/permissions';
import type { PermissionKind } from '../operations';
import { hasAll, isEnough, permissionsFor, refusalText } from './rules';

const old = 32;
const recent = 33;

/** Whether the feature goes on at once, only when the person was asked, or not at all. */
function outcome(
  kind: PermissionKind,
  apiLevel: number,
  before: PermissionStatuses,
  after: PermissionStatuses,
): string {
  const asked = permissionsFor(kind, apiLevel);
  if (hasAll(asked, before)) return 'goes on';
  return isEnough(kind, asked, after) ? 'goes on when asked' : 'refused';
}

const granted = 'granted';
const denied = 'denied';
const unavailable = 'unavailable';

test.each<[string, PermissionKind, number, PermissionStatuses, PermissionStatuses, string]>([
  ['a photo library', 'photoLibrary', recent, { READ_MEDIA_IMAGES: granted }, {}, 'goes on'],
  [
    'an iPhone, which knows none of them',
    'videoCamera',
    0,
    { CAMERA: unavailable, RECORD_AUDIO: unavailable },
    {},
    'goes on',
  ],
  [
    'a camera that the person permits',
    'photoCamera',
    recent,
    { CAMERA: denied },
    { CAMERA: granted },
    'goes on when asked',
  ],
  [
    'a camera without the microphone',
    'videoCamera',
    recent,
    { CAMERA: granted, RECORD_AUDIO: denied },
    { CAMERA: granted, RECORD_AUDIO: denied },
    'refused',
  ],
  [
    'an older phone that may read but not write',
    'photoLibrary',
    old,
    { READ_MEDIA_IMAGES: unavailable },
    { READ_MEDIA_IMAGES: unavailable, READ_EXTERNAL_STORAGE: granted, WRITE_EXTERNAL_STORAGE: denied },
    'goes on when asked',
  ],
  [
    'an older phone that may not read',
    'videoLibrary',
    old,
    { READ_MEDIA_VIDEO: unavailable },
    { READ_MEDIA_VIDEO: unavailable, READ_EXTERNAL_STORAGE: denied, WRITE_EXTERNAL_STORAGE: granted },
    'refused',
  ],
  [
    'a missing microphone beside a camera permitted at last',
    'videoCamera',
    recent,
    { CAMERA: denied, RECORD_AUDIO: unavailable },
    { CAMERA: granted, RECORD_AUDIO: unavailable },
    'refused',
  ],
])('%s', (_what, kind, apiLevel, before, after, end) => {
  expect(outcome(kind, apiLevel, before, after)).toBe(end);
});

test('the alert names the feature and lists all that it needs, numbered when there are several', () => {
  expect(refusalText('videoCamera', permissionsFor('videoCamera', recent), 'english')).toBe(
    'The "Video Camera" function requires the following device permissions.\n\n1. Camera\n2. Microphone\n',
  );
  expect(refusalText('voiceRecorder', permissionsFor('voiceRecorder', recent), 'cn')).toBe(
    '"录音"功能需要以下装置权限。\n\n- 咪高峰\n',
  );
});
