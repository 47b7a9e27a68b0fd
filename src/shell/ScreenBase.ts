import type { Component } from 'react';
import { orientation } from '../platform/orientation';
import { type Client, clientOf } from './client';
import type { AppHandle, HeaderOptions, ScreenContext, ScreenNavigation } from './contract';
import { onRefresh } from './refresh';
import { belongsToMember, declinesWhileCovered, type RouteName } from './routes/table';
import type { LiveScreens, Routes } from './routes/types';
import { Screen } from './Screen';

export interface ScreenProps<Name extends RouteName> {
  navigation: ScreenNavigation<Name>;
  screenProps: ScreenContext;
  /** The record as it was at this render; `this.params` is the one of now. */
  params: Routes[Name];
}

/** The class that serves a route: it takes the route's parameters, and has what its registry entry promises. */
export interface ScreenClass<Name extends RouteName> {
  new (
    props: ScreenProps<Name>,
  ): Component<ScreenProps<Name>> & (Name extends keyof LiveScreens ? LiveScreens[Name] : unknown);
  /** The header; null for none. Evaluated at each render of the header, so it may show shared state. */
  headerOptions(navigation: ScreenNavigation<Name>, context: ScreenContext): HeaderOptions | null;
}

/** A screen of the app's stack: `Screen` with the registry, the header, the orientation and its member. */
export abstract class ScreenBase<Name extends RouteName, State extends object = object> extends Screen<
  ScreenProps<Name>,
  State
> {
  /** The name in the registry, as a text since builds shorten class names. Null stays out of it and of `navigator`. */
  abstract readonly screenName: Name | null;

  /** "free" follows the device and returns to portrait on closing; "unchanged" leaves the orientation alone. */
  readonly orientation: 'portrait' | 'free' | 'unchanged' = 'portrait';

  /** The screen from which this one was opened: `prevScreen` changes once another has lain on top. */
  readonly openedFrom: string =
    this.root.currentScreen === this.navigation.routeName ? this.root.prevScreen : this.root.currentScreen;

  private readonly openedBy = clientOf(this.app);

  private cancelRefresh = (): void => undefined;

  static headerOptions(_navigation: never, _context: ScreenContext): HeaderOptions | null {
    return null;
  }

  /**
   * Loads anew what the screen shows, when the app has come back or a notification has come. It happens quietly: the rows
   * stay until the response comes, and so do the place, the filters, and whatever was typed, chosen or marked.
   */
  refresh(): void {}

  get app(): AppHandle {
    return this.props.screenProps.app;
  }

  get params(): Routes[Name] {
    return this.navigation.params;
  }

  /** What a member's screen still does after a switch or a sign-out, it does in that member's name. */
  override client(): Client {
    const outlived = belongsToMember(this.navigation.routeName) && !this.openedBy.isCurrent();
    return outlived ? this.openedBy : super.client();
  }

  override shouldRender(_nextProps: ScreenProps<Name>, _nextState: State): boolean {
    const { routeName } = this.navigation;
    return !declinesWhileCovered(routeName) || this.root.currentScreen === routeName;
  }

  protected enterRegistry(): void {
    if (this.screenName === null) return;
    Object.assign(this.root.references, { [this.screenName]: this });
    this.app.write({ navigator: this.navigation.unguarded });
  }

  override UNSAFE_componentWillMount(): void {
    if (this.orientation === 'portrait') void orientation.lockToPortrait();
    if (this.orientation === 'free') {
      void orientation.unlockAll();
      this.keep(() => void orientation.lockToPortrait());
    }
    this.keep(
      onRefresh(() => {
        this.cancelRefresh();
        this.cancelRefresh = this.keep(this.navigation.whenOnTop(() => this.refresh()));
      }),
    );
    super.UNSAFE_componentWillMount();
  }
}
