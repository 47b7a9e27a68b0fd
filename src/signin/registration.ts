import { logResponse } from '../api';
import type { RootAccess } from '../shell';
import { familyHost } from '../shell';
import { regMail, verifyMail } from './calls';

/** A back end's answer as its result code; nothing when there was none that could be read. */
type Result = number | undefined;

/** Has a verification code mailed to the address. */
export async function requestCode(root: RootAccess, token: string, email: string): Promise<Result> {
  await root.mergeAsync({ isLoading: true });
  const answer = await regMail(familyHost(root.state), token, email, root.state.language);
  await root.mergeAsync({ isLoading: false });
  logResponse('regMailResult', answer);
  return answer.result;
}

/** Registers the address to which the code was mailed. */
export async function registerWithCode(root: RootAccess, token: string, code: string): Promise<Result> {
  await root.mergeAsync({ isLoading: true });
  const answer = await verifyMail(familyHost(root.state), token, code, root.state.language);
  await root.mergeAsync({ isLoading: false });
  logResponse('verifyMailResult', answer);
  return answer.result;
}
