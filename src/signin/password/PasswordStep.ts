import { type ApiResponse, logResponse } from '../../api';
import { type Client, tellFailure, timedOut, UnconfirmedChanges } from '../../shell';
import { WizardStep } from '../../wizard';
import type { PasswordWizard } from './shape';

interface PasswordStepState {
  exceptionText: string;
}

/** A step that sends a new password, together with its proof: the mailed code or the old password. */
export abstract class PasswordStep<
  Name extends keyof PasswordWizard['routes'],
  State extends PasswordStepState,
> extends WizardStep<PasswordWizard, Name, State> {
  private readonly unconfirmed = new UnconfirmedChanges();

  /** `done` runs also after Back or a switch of child: the password is another one now, and it is the person's. */
  protected async sendPassword(
    operation: 'resetPassword' | 'updatePassword',
    proof: string,
    send: (client: Client) => Promise<ApiResponse<unknown>>,
    done: () => void,
  ): Promise<ApiResponse<unknown>> {
    const { client, isStale } = this.begin();
    this.showError('');
    const response = await this.whileBusy(() => this.unconfirmed.watch(proof, send(client)));
    logResponse(`${operation}Result`, response);
    if (response.ok) {
      // With nobody signed in, a failed sign-in already begins another person.
      if (client.isCurrent() || client.isSamePerson()) done();
      return response;
    }
    const mayHold = response.result !== timedOut && this.unconfirmed.includes(proof);
    const { passwordMayHold } = this.app._langPack[this.language];
    const exceptionText = mayHold ? passwordMayHold : this.failureText(operation, response);
    if (!isStale()) this.showError(exceptionText);
    else if (exceptionText) tellFailure(client, exceptionText);
    return response;
  }

  private showError(exceptionText: string): void {
    if (!this.closed) this.setState((state) => ({ ...state, exceptionText }));
  }
}
