import { type ApiResult, type Asked, platformCall, refusal } from '../core/call';
import { aiChild, type AiChild } from '../world/aiAlbums';

export type AskedForChild = Asked & { login: string; child: AiChild };

const noChild = 21;

/** A call of the AI album service, with the fields that follow the token and the device. */
export const childCall = (name: string, fields: string, handle: (asked: AskedForChild) => ApiResult) =>
  platformCall(`/app/${name}`, `access_token device_id ${fields}`.trim(), (asked) => {
    const login = asked.session.holder.account?.login;
    return login ? handle({ ...asked, login, child: aiChild(asked.world, login) }) : refusal(noChild);
  });
