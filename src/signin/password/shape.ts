import type { HeaderOptions, NoParams } from '../../shell';
import { type CodeRecipient, logoHeader, type WizardContext, wizardPack } from '../../wizard';

export interface PasswordWizardParams {
  /** "Password1" resets a forgotten password, "Password3" changes that of the signed-in member. */
  initialView: 'Password1' | 'Password3';
  /** What the first step's field holds at first. */
  emailPhone: string;
}

export type ResetCodeParams = CodeRecipient;

export interface PasswordWizard {
  opening: PasswordWizardParams;
  routes: { PasswordRouter: NoParams; Password1: NoParams; Password2: ResetCodeParams; Password3: NoParams };
  liveSteps: { Password1: { _sendReset(done: () => void, emailPhone: string): Promise<string> } };
}

export type PasswordContext = WizardContext<PasswordWizard>;

export const minPasswordLength = 6;

/** The header of all three steps. */
export function stepHeader({ app: wizard }: PasswordContext, onBack: () => void): HeaderOptions {
  const root = wizard.app.state;
  return logoHeader(root, { text: wizardPack[root.language].back, onPress: onBack });
}
