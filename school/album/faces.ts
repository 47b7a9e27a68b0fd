import { type Asked, Misunderstanding, refusal, success } from '../core/call';
import { facePositions } from '../world/aiAlbums';
import { grantUpload, maxUploadSize, tooLarge } from '../world/storage';
import { childCall } from './childCall';

const noFoundation = 2;
const noConsent = 3;
const holdsAlready = 4;

function oneOf({ field }: Asked, name: string, allowed: readonly string[]): string {
  if (!allowed.includes(field(name))) throw new Misunderstanding(`${name} is "${field(name)}"`);
  return field(name);
}

export const calls = [
  childCall('get_consent', '', ({ child }) => success(child.consent ? [{ consent_type: '1' }] : [])),

  childCall('set_consent', 'consent_type', (asked) => {
    asked.child.consent = oneOf(asked, 'consent_type', ['0', '1']) === '1';
    return success();
  }),

  childCall('get_face', '', ({ child, origin }) =>
    success(
      child.faces
        .filter(({ type }) => type === 'addition')
        .map(({ id, position, path }) => ({
          photo_id: id,
          reference_photo_position: position,
          signed_url: { sign_url: `${origin}${path}?signature=sample` },
        })),
    ),
  ),

  childCall('remove_face', 'reference_photo_id', (asked) => {
    oneOf(asked, 'reference_photo_id', ['']);
    const { child, world } = asked;
    if (world.habits.repetition === 'refused' && child.faces.length === 0) return refusal(holdsAlready);
    child.faces = [];
    if (world.habits.faceStatus === 'goes with the faces') child.status = 'none';
    return success();
  }),

  childCall('get_user_init_face_status', 'checksum', ({ child: { status } }) =>
    status === 'none' ? refusal(noFoundation) : success({ status }),
  ),

  childCall(
    'token_reference_photo',
    'meta[name] meta[size] meta[type] meta[last_modified] controller width height reference_photo_type reference_photo_position',
    (asked) => {
      const { child, field, world, origin } = asked;
      oneOf(asked, 'controller', ['photo']);
      const type = oneOf(asked, 'reference_photo_type', ['addition', 'foundation']);
      const position = oneOf(asked, 'reference_photo_position', type === 'addition' ? facePositions : ['front']);
      const meta = {
        name: field('meta[name]'),
        size: Number(field('meta[size]')),
        type: oneOf(asked, 'meta[type]', ['image/jpeg', 'image/png']),
      };
      if (!child.consent) return refusal(noConsent);
      if (meta.size > maxUploadSize) return refusal(tooLarge);
      return success(
        grantUpload(world, origin, meta, ({ id, path }) => {
          child.faces.push({ id, position, type, path });
          if (type === 'foundation') child.status = 'valid';
          // Both results mean that the photo is stored.
          return { result: type === 'foundation' ? 0 : 1 };
        }),
      );
    },
  ),
];
