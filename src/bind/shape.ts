import type { NoParams } from '../shell';
import type { CodeRecipient, WizardContext } from '../wizard';

/** What the wizard is opened with. A field that is absent counts as null. */
export interface BindWizardParams {
  /**
   * "Bind1" registers a parent, "Bind3" adds one school account to the family, "Bind3A" shows the family's school
   * accounts as after a registration, "Bind4" lets the person choose a member.
   */
  initialView: 'Bind1' | 'Bind3' | 'Bind3A' | 'Bind4';
  /** With `kidToken`: a school account that joins the family as soon as the parent is registered or signed in. */
  kidData?: { name: string; sex: string } | null;
  kidToken?: string | null;
  /** An address or a number that is registered unasked. */
  parentEmail?: string | null;
  /** What the registration form holds at first; the address only together with `parentData`. */
  userAccPassport?: string | null;
  userAccPassword?: string | null;
  parentData?: { first_name?: string } | null;
  parentToken?: string | null;
}

/** `reg1Data` is the platform token with which a step acts. The rest is carried along from earlier steps. */
export interface FamilyParams extends Partial<CodeRecipient> {
  reg1Data: string;
  reg2Data?: unknown;
}

export interface BindWebViewParams {
  url: string;
  title: string;
  /** Only false shows the title. */
  fullscreen?: boolean;
}

export interface BindWizard {
  opening: BindWizardParams;
  routes: {
    BindRouter: NoParams;
    Bind1: NoParams;
    Bind2A: CodeRecipient & { reg1Data: string };
    Bind2B: CodeRecipient;
    Bind3: FamilyParams;
    Bind4: FamilyParams;
    BindWebView: BindWebViewParams;
  };
  /** No step calls another one. */
  liveSteps: object;
}

export type BindContext = WizardContext<BindWizard>;
