/*
 * Verifies the code sent for a registration and leads on to Bind3. Mounting starts a countdown and
 * later focuses the code field; an accepted resend empties the field and does the same again.
 * Verifying and resending both go through BindGatewayCall with the reg1Data from the step's
 * params, and their failures end up in the error line. A code whose earlier attempt got no
 * response is remembered, so that a second attempt can still go on.
 */
import { createRef } from 'react';
import type { ScrollView } from 'react-native';
import { Countdown } from '../lib/countdown';
import { codeLength } from '../lib/emailRule';
import { type Client, UnconfirmedChanges } from '../shell';
import type { TextInputHandle } from '../ui';
import { codeInstruction } from '../wizard';
import { CodeField, ContinueButton, ErrorLine, PlainButton, ResendButton, StepBar, WizardPage } from '../wizard';
import { BindStep, type BindStepState } from './BindStep';
import { resend, verify } from './calls';
import { bind2APack, bindPack } from './texts';

interface Bind2AState extends BindStepState {
  vcode: string;
  /** Seconds until the code can be asked for again. */
  timeLeft: number;
}

/** There is none any more once its code was verified. */
const noRegistration = 21;

/** Takes the code that the platform has sent to a newly registered address or number. */
export class Bind2A extends BindStep<'Bind2A', Bind2AState> {
  readonly screenName = 'Bind2A';

  /**
   * timeLeft is 0 only until didMount starts the countdown, which then writes it through setState.
   */
  override state: Bind2AState = { vcode: '', timeLeft: 0, exceptionText: '' };

  private readonly page = createRef<ScrollView>();
  private readonly codeField = createRef<TextInputHandle>();
  private readonly unconfirmed = new UnconfirmedChanges();
  private readonly countdown = new Countdown((timeLeft) => this.setState({ timeLeft }));

  override didMount(): void {
    this.awaitCode();
  }

  /**
   * The countdown's callback sets state, so it must not outlive the step.
   */
  override willUnmount(): void {
    this._stopTimer();
  }

  _startTimer(): void {
    this.countdown.start(60);
  }

  _stopTimer(): void {
    this.countdown.stop();
  }

  /**
   * Runs on mounting and after each accepted resend, so both begin with a full 60 seconds and a
   * focused field.
   */
  private awaitCode(): void {
    this._startTimer();
    this.after(550, () => this.focus(this.codeField));
  }

  async _verify(): Promise<void> {
    const { vcode } = this.state;
    const { send, ...call } = verify(this.params.reg1Data, vcode);
    // Only send is wrapped; the rest of the call stays as it was, because BindGatewayCall and
    // showFailure read its tag, operation and username.
    const watched = { ...call, send: (client: Client) => this.unconfirmed.watch(vcode, send(client)) };
    // Without an argument, reg2Data reaches Bind3 as undefined: that attempt brought no data with
    // it.
    const goOn = (reg2Data?: unknown) => {
      this.showError('');
      this.navigation.navigate('Bind3', { ...this.params, reg2Data });
    };
    // Passing a handler replaces the default one, so the else branch has to show the failure
    // itself. After the handler has run, the result is null, and goOn isn't called a second time
    // below.
    const response = await this.BindGatewayCall(this.begin(), watched, (failure) => {
      // The code has arrived before, though without a response.
      if (failure.result === noRegistration && this.unconfirmed.includes(vcode)) goOn();
      else this.showFailure(watched, failure);
    });
    if (response) goOn(response.data);
  }

  async _resendVcode(): Promise<void> {
    // Null means no connection, a failure or a stale operation. The typed code and the running
    // countdown are then left alone.
    if (!(await this.BindGatewayCall(this.begin(), resend(this.params.reg1Data)))) return;
    // The field may have the focus still, and then isn't emptied by getting it.
    this.setState({ exceptionText: '', vcode: '' });
    this.awaitCode();
  }

  render() {
    const { vcode, timeLeft, exceptionText } = this.state;
    const { language } = this;
    return (
      <WizardPage
        ref={this.page}
        root={this.root}
        title={bindPack[language].mainTitle}
        subtitle={bind2APack[language].subTitle}
        instruction={codeInstruction(language, this.params)}
      >
        {this.wizardContext.initialView === 'Bind1' && <StepBar stages={4} current={2} />}
        <CodeField
          ref={this.codeField}
          value={vcode}
          onChange={(code) => this.setState({ vcode: code })}
          onEndEditing={(code) => code.length === codeLength && this.page.current?.scrollToEnd()}
        />
        <ErrorLine text={exceptionText} />
        <ContinueButton
          disabled={vcode.length !== codeLength}
          onPress={() => void this.unlessRunning('verify', () => this._verify())}
        />
        <ResendButton
          timeLeft={timeLeft}
          onPress={() => void this.unlessRunning('resend', () => this._resendVcode())}
        />
        <PlainButton faint={timeLeft > 0} onPress={() => this.navigation.navigate('Bind1')} />
      </WizardPage>
    );
  }
}
