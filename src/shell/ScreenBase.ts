import type { ReactNode } from 'react';
import { Component } from 'react';
import type { LanguageCode } from '../lib/languages';
import { hardwareBack } from '../platform/hardwareBack';
import { orientation } from '../platform/orientation';
import type { AppHandle, HeaderOptions, RouteParams, ScreenContext, ScreenNavigation } from './contract';
import type { LiveScreens } from './liveScreens';
import type { RootState } from './rootState';
import { declinesWhileCovered } from './routes/table';

export interface ScreenProps<Params extends object = RouteParams> {
  navigation: ScreenNavigation;
  screenProps: ScreenContext;
  params: Partial<Params>;
}

/** A screen's class, with what it says for every instance. */
export interface ScreenClass {
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each screen names its own parameters
  new (props: any): ScreenBase<any, any>;
  /** The header; null for none. Evaluated at each redraw of the header, so it may show shared state. */
  headerOptions(navigation: ScreenNavigation, context: ScreenContext): HeaderOptions | null;
}

/**
 * What every screen does the same way: it enters itself in the registry, takes the hardware back key, keeps its timers
 * and stops them when it closes. A screen overrides willMount, didMount, shouldRender, didUpdate and willUnmount in
 * place of React's own.
 */
export abstract class ScreenBase<Params extends object = RouteParams, State extends object = object> extends Component<
  ScreenProps<Params>,
  State
> {
  /** The name in the registry. A text, since builds shorten class names. */
  abstract readonly screenName: keyof LiveScreens | (string & {});

  /** Screens that follow the device's orientation set this; all others stay in portrait. */
  readonly rotates: boolean = false;

  /** The screen has left the stack: what still arrives for it changes nothing. */
  closed = false;

  private readonly timers = new Set<ReturnType<typeof setTimeout>>();
  private readonly subscriptions: (() => void)[] = [];

  static headerOptions(_navigation: ScreenNavigation, _context: ScreenContext): HeaderOptions | null {
    return null;
  }

  get app(): AppHandle {
    return this.props.screenProps.app;
  }

  /** The shared state as it is now. */
  get root(): Readonly<RootState> {
    return this.app.state;
  }

  get language(): LanguageCode {
    return this.root.language;
  }

  get navigation(): ScreenNavigation {
    return this.props.navigation;
  }

  willMount(): void {}
  didMount(): void {}
  didUpdate(): void {}
  willUnmount(): void {}

  shouldRender(_nextProps: ScreenProps<Params>, _nextState: State): boolean {
    const { routeName } = this.navigation;
    return !declinesWhileCovered(routeName) || this.root.currentScreen === routeName;
  }

  _handleBackPress(): boolean {
    if (this.rotates) void orientation.lockToPortrait();
    this.navigation.goBack();
    return true;
  }

  /** Runs a step later, unless the screen has closed by then. */
  after(milliseconds: number, step: () => void): void {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      step();
    }, milliseconds);
    this.timers.add(timer);
  }

  /** Keeps a subscription until the screen closes. */
  keep(unsubscribe: () => void): void {
    this.subscriptions.push(unsubscribe);
  }

  override UNSAFE_componentWillMount(): void {
    void (this.rotates ? orientation.unlockAll() : orientation.lockToPortrait());
    this.willMount();
  }

  override componentDidMount(): void {
    (this.root.references as Record<string, unknown>)[this.screenName] = this;
    this.app.write({ navigator: this.navigation });
    this.keep(hardwareBack.onPress(() => this._handleBackPress()));
    this.didMount();
  }

  override shouldComponentUpdate(nextProps: ScreenProps<Params>, nextState: State): boolean {
    return this.shouldRender(nextProps, nextState);
  }

  override componentDidUpdate(): void {
    this.didUpdate();
  }

  override componentWillUnmount(): void {
    this.closed = true;
    this.timers.forEach(clearTimeout);
    this.subscriptions.forEach((unsubscribe) => unsubscribe());
    if (this.rotates) void orientation.lockToPortrait();
    this.willUnmount();
  }

  abstract override render(): ReactNode;
}
