import type { Accepted, Failed, Refused } from '../api';
import { fillIn } from '../lib/languages';
import { rnLog } from '../platform/log';
import type { HeaderOptions, Operation } from '../shell';
import { logoHeader, WizardStep } from '../wizard';
import type { GatewayCall } from './calls';
import type { BindContext, BindWizard } from './shape';

export interface BindStepState {
  /** Why the last request was refused; empty for no error line. */
  exceptionText: string;
}

/** A step that talks to the platform's user service. It keeps the back key to itself. */
export abstract class BindStep<Name extends keyof BindWizard['routes'], State extends BindStepState> extends WizardStep<
  BindWizard,
  Name,
  State
> {
  static override headerOptions(_navigation: never, { app: wizard }: BindContext): HeaderOptions {
    return logoHeader(wizard.app.state);
  }

  _backPressed(): boolean {
    return true;
  }

  /**
   * Sends a request under the busy overlay. Returns the response when it is accepted and the operation still counts. A
   * failure goes to the error line, unless `onFailed` takes it.
   */
  protected async BindGatewayCall<Data>(
    { client, isStale }: Operation,
    call: GatewayCall<Data>,
    onFailed = (failure: Refused | Failed) => this.showFailure(call, failure),
  ): Promise<Accepted<Data> | null> {
    if (!this.root.isNetworkConnected) {
      this.showError(this.app._langPack[this.language].apiException.noNetwork);
      return null;
    }
    const response = await this.whileBusy(() => call.send(client));
    // Without `data`: it holds a token, or a whole family.
    if (response.whole) rnLog(call.tag, { ...response.whole, data: undefined });
    if (isStale()) return null;
    if (response.ok) return response;
    onFailed(response);
    return null;
  }

  protected showFailure({ operation, username = '' }: GatewayCall<unknown>, failure: Refused | Failed): void {
    this.showError(fillIn(this.failureText(operation, failure), { emailAddress: username }));
  }

  protected showError(exceptionText: string): void {
    if (!this.closed) this.setState((state) => ({ ...state, exceptionText }));
  }
}
