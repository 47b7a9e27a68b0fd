import { type ApiResponse, isLost } from '../api';

/** The platform gave up waiting for its own back end. */
export const timedOut = -1;

/**
 * Remembers the changes whose response was lost, as of a password. One that was carried out has used up its proof, the old
 * password or the mailed code. So a later refusal of the same proof proves nothing: the new password may hold already.
 */
export class UnconfirmedChanges {
  private readonly proofs = new Set<string>();

  /** Waits for a change that went out with `proof`. */
  async watch<Data>(proof: string, change: Promise<ApiResponse<Data>>): Promise<ApiResponse<Data>> {
    const response = await change;
    if (isLost(response) || response.result === timedOut) this.proofs.add(proof);
    return response;
  }

  /** Whether a change that went out with `proof` may have been carried out. */
  includes(proof: string): boolean {
    return this.proofs.has(proof);
  }
}
