import type { RefObject } from 'react';
import { Keyboard } from 'react-native';
import { type Failed, isUnanswered, type Refused } from '../api';
import { wait } from '../lib/wait';
import { type AppHandle, type HeaderOptions, noResponseText, Screen, timedOut } from '../shell';
import { focusNext, showMessage, type TextInputHandle } from '../ui';
import { wizardPack } from './texts';
import type { StepName, StepProps, WizardContext, WizardHandle, WizardShape } from './types';

type ResultTables = AppHandle['_langPack']['english']['apiException']['user'];

/** A screen on a wizard's stack. `this.navigation` moves between the steps; `this.app` is the root component. */
export abstract class WizardStep<
  Shape extends WizardShape,
  Name extends StepName<Shape>,
  State extends object = object,
> extends Screen<StepProps<Shape, Name>, State> {
  static animated = true;

  /** The name in the wizard's registry. */
  abstract readonly screenName: Name;

  /** Whether its handle becomes the wizard's `navigator`. */
  protected readonly becomesNavigator: boolean = true;

  /** The hardware back key; true when the step takes it. */
  abstract _backPressed(): boolean;

  static headerOptions(_navigation: never, _context: never): HeaderOptions | null {
    return null;
  }

  /** What the wizard was opened with, and its place on the app's stack. */
  get wizardContext(): WizardContext<Shape> {
    return this.props.screenProps;
  }

  get wizard(): WizardHandle<Shape> {
    return this.wizardContext.app;
  }

  get app(): AppHandle {
    return this.wizard.app;
  }

  get params(): Shape['routes'][Name] {
    return this.navigation.params;
  }

  /** Neither another step nor another screen of the app covers it. */
  get isOnTop(): boolean {
    const wizardShows = this.root.currentScreen === this.wizardContext.navigation.routeName;
    return !this.closed && wizardShows && this.wizard.state.currentScreen === this.screenName;
  }

  override _handleBackPress(): boolean {
    return this._backPressed();
  }

  /** Editing also ends when something opens above the step, which then keeps the keyboard. */
  readonly focus = (field: RefObject<TextInputHandle | null>): void => {
    if (this.isOnTop) focusNext(field.current);
  };

  /** Does nothing once the wizard has closed. */
  readonly closeWizard = (): void => this.wizardContext.navigation.goBack();

  /** Closes all screens above the start-up screen, which then decides anew who is signed in. It outlives the step. */
  protected async startUpAgain(): Promise<void> {
    this.wizardContext.navigation.navigate('Router', { openedBy: this, fullscreen: false });
    await wait(350);
    this.root.references.Router?.didMount();
  }

  /** What the error line says to a failed call of the platform's user service; empty for a result without a text. */
  failureText(operation: keyof ResultTables, failure: Refused | Failed): string {
    const texts = this.app._langPack[this.language].apiException;
    if (isUnanswered(failure)) return noResponseText(texts, failure);
    if (failure.result === timedOut) return texts.timeout;
    return (texts.user[operation] as Record<string, string>)[`code_${failure.result}`] ?? '';
  }

  /** An outcome's alert. It stays when the step closes. */
  tell(text: string, onPress?: () => void): void {
    const { message, iGotIt } = wizardPack[this.language];
    Keyboard.dismiss();
    showMessage(message, text, iGotIt, onPress);
  }

  protected enterRegistry(): void {
    const { state } = this.wizard;
    Object.assign(state.references, { [this.screenName]: this });
    if (this.becomesNavigator) Object.assign(state, { navigator: this.navigation });
  }
}
