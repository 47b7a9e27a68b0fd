import type { ReactNode } from 'react';
import { Component, createElement } from 'react';
import type { LanguageCode } from '../lib/languages';
import { wait } from '../lib/wait';
import { hardwareBack } from '../platform/hardwareBack';
import { layerTakesBack } from '../ui/layers';
import { type Sending, SendingContext } from '../ui/sending';
import { type BusyFlag, holdBusy, releaseAfter } from './busy';
import { type Client, clientOf } from './client';
import type { AppHandle } from './contract';
import type { RootState } from './rootState';
import type { StackNavigation } from './ScreenStack';
import { askToDrop, watchUnsent } from './unsent';

/** Something that a screen has begun, such as a fetch or a send. */
export interface Operation {
  /** For all its calls. */
  client: Client;
  /** Its outcome no longer concerns the screen: that has closed, the member has changed, or a newer one has begun. */
  isStale(): boolean;
}

/** After an outcome is rendered: by then a slow phone shows it, and the second half of a double tap has gone by. */
export const doubleTapTime = 300;
/** By then a school lists what it has just stored. */
export const listTime = 10_000;

/**
 * The life cycle that a screen of any stack has, a wizard's step too: it takes the hardware back key, and its timers,
 * subscriptions and busy overlay end when it closes. Subclasses override willMount, didMount, shouldRender, didUpdate
 * and willUnmount in place of React's own. Screens of the app's stack extend `ScreenBase`.
 */
export abstract class Screen<
  Props extends { navigation: Pick<StackNavigation<unknown, unknown>, 'isOpen' | 'onClose' | 'goBack'> },
  State extends object,
> extends Component<Props, State> {
  private ended = false;
  private readonly cleanUps = new Set<() => void>();
  private readonly newest = new Map<string, object>();
  private readonly running = new Set<string | object>();
  private sending: Sending = { isSending: false };

  constructor(props: Props) {
    super(props);
    const render = this.render.bind(this);
    this.render = () => createElement(SendingContext, { value: this.sending }, render());
  }

  abstract get app(): AppHandle;

  /** Enters the screen in its stack's registry. */
  protected abstract enterRegistry(): void;

  /** The shared state as it is now. */
  get root(): Readonly<RootState> {
    return this.app.state;
  }

  get language(): LanguageCode {
    return this.root.language;
  }

  get navigation(): Props['navigation'] {
    return this.props.navigation;
  }

  /** The route has left the stack: what still arrives for the screen changes nothing. */
  get closed(): boolean {
    return this.ended || !this.navigation.isOpen;
  }

  willMount(): void {}
  didMount(): void {}
  didUpdate(): void {}
  /** Runs as the route leaves the stack, before the screen has slid out. */
  willUnmount(): void {}

  shouldRender(_nextProps: Props, _nextState: State): boolean {
    return true;
  }

  /** The screen holds something that was typed, chosen or taken, and would be lost with it: whatever closes it asks. */
  get hasUnsent(): boolean {
    return false;
  }

  _handleBackPress(): boolean {
    const close = () => this.navigation.goBack();
    if (this.hasUnsent) askToDrop(this.language, close);
    else close();
    return true;
  }

  /** A client for one operation. Most callers want `begin`. */
  client(): Client {
    return clientOf(this.app);
  }

  /** Begins an operation. Of those that name the same `kind`, only the one begun last counts. */
  begin(kind?: string): Operation {
    const client = this.client();
    const operation: Operation = {
      client,
      isStale: () => this.closed || !client.isCurrent() || (kind !== undefined && this.newest.get(kind) !== operation),
    };
    if (kind !== undefined) this.newest.set(kind, operation);
    return operation;
  }

  /**
   * Runs a send, unless one of the same `kind`, or for the same form, is still under way, until its outcome stands on
   * the screen. Meanwhile the screen's fields can't be changed, and the button that was pressed shows that it works.
   * The busy overlay is no such guard: a tap takes it away. Nothing that only follows the outcome, such as a reload,
   * belongs into `send`.
   */
  async unlessRunning(kind: string | object, send: () => Promise<unknown>): Promise<void> {
    if (this.running.has(kind)) return;
    this.running.add(kind);
    this.showSending();
    const end = () => {
      this.running.delete(kind);
      this.showSending();
    };
    await releaseAfter(end, async () => {
      await send();
      await this.setStateAsync({});
      await wait(doubleTapTime);
    });
  }

  /** Something that the screen sends is still under way. */
  get isSending(): boolean {
    return this.sending.isSending;
  }

  /** The same of one kind, or for one form. */
  isRunning(kind: string | object): boolean {
    return this.running.has(kind);
  }

  private showSending(): void {
    const isSending = this.running.size > 0;
    if (isSending === this.sending.isSending) return;
    this.sending = { ...this.sending, isSending };
    if (!this.closed) this.setState({});
  }

  /** Shows the busy overlay until the returned function is called, or the screen closes. */
  holdBusy(flag?: BusyFlag): () => void {
    return this.closed ? () => undefined : this.keep(holdBusy(this.app, flag));
  }

  /** Shows the busy overlay while `work` runs and the screen is open. */
  whileBusy<T>(work: () => Promise<T>, flag?: BusyFlag): Promise<T> {
    return releaseAfter(this.holdBusy(flag), work);
  }

  /** Runs a step later, unless the screen has closed by then. The returned function cancels it. */
  after(milliseconds: number, step: () => void): () => void {
    const timer = setTimeout(() => {
      cancel();
      step();
    }, milliseconds);
    const cancel = this.keep(() => clearTimeout(timer));
    return cancel;
  }

  /** Runs `cleanUp` when the screen closes, at once if it has. The returned function runs it earlier. */
  keep(cleanUp: () => void): () => void {
    const once = () => {
      if (this.cleanUps.delete(once)) cleanUp();
    };
    this.cleanUps.add(once);
    if (this.closed) once();
    return once;
  }

  /** `setState` to be awaited. On a closed screen it changes nothing and resolves at once. */
  setStateAsync<Key extends keyof State>(change: Pick<State, Key>): Promise<void> {
    return new Promise((resolve) => {
      const done = this.keep(resolve);
      if (!this.closed) this.setState(change, done);
    });
  }

  private close(): void {
    if (this.ended) return;
    this.ended = true;
    this.cleanUps.forEach((cleanUp) => cleanUp());
    this.willUnmount();
  }

  override UNSAFE_componentWillMount(): void {
    this.keep(this.navigation.onClose(() => this.close()));
    this.keep(watchUnsent(this));
    this.willMount();
  }

  override componentDidMount(): void {
    if (this.closed) return this.close();
    this.enterRegistry();
    // A dialog that was open before this screen keeps the key.
    this.keep(hardwareBack.onPress(() => !layerTakesBack() && this._handleBackPress()));
    this.didMount();
  }

  override shouldComponentUpdate(nextProps: Props, nextState: State): boolean {
    return !this.ended && this.shouldRender(nextProps, nextState);
  }

  override componentDidUpdate(): void {
    this.didUpdate();
  }

  override componentWillUnmount(): void {
    this.close();
  }

  abstract override render(): ReactNode;
}
