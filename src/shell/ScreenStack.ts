import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';

/** How the screens of every stack are shown. */
export const stackOptions: StackNavigationOptions = {
  headerMode: 'screen',
  gestureEnabled: false,
  // In a browser a card is else as high as its content.
  cardStyle: { flex: 1, backgroundColor: 'transparent' },
  cardOverlayEnabled: false,
  detachPreviousScreen: false,
};

/** A route's name with its parameters, which may be left out where none of them is required. */
export type Destination<Routes> = {
  [Name in keyof Routes]: Partial<Routes[Name]> extends Routes[Name]
    ? [name: Name, params?: Routes[Name]]
    : [name: Name, params: Routes[Name]];
}[keyof Routes];

/** One screen's handle on its stack. It goes on working when the screen has closed. */
export interface StackNavigation<Routes, Params> {
  readonly routeName: string;
  /** The entry's own record, as it is now. `setParams` and `navigate` put a new one in its place. */
  readonly params: Params;
  /** False from the moment the entry leaves the stack, while its screen is still sliding out. */
  readonly isOpen: boolean;
  /** False from the moment another entry is added, while a slow phone still shows this screen and takes its taps. */
  readonly isOnTop: boolean;
  /** Calls back once, when the entry leaves the stack. Returns the unsubscribe function. */
  onClose(callback: () => void): () => void;
  /** Calls back at once when the entry is on top, else as soon as it is again. Returns the unsubscribe function. */
  whenOnTop(callback: () => void): () => void;
  /**
   * Returns to the route when it is on the stack (merging the parameters), else adds it. While an entry that this handle
   * added is open, it only leads back beneath that one: a second tap would change or cover what the first has opened.
   */
  navigate(...destination: Destination<Routes>): void;
  /** The same handle, whose `navigate` always acts: for what doesn't come from this screen, such as a push or a link. */
  readonly unguarded: StackNavigation<Routes, Params>;
  /** Always adds an entry. */
  push(...destination: Destination<Routes>): void;
  /** Puts a new entry in the place of the top one; does nothing once this screen has closed. */
  replace(...destination: Destination<Routes>): void;
  /** Removes this screen and all above it; does nothing once it has closed. */
  goBack(): void;
  /** Removes this screen alone; those above it stay. */
  leave(): void;
  /** Removes so many entries from the top; does nothing once this screen has closed. */
  pop(count: number): void;
  /** Merges into the screen's own parameters and renders its header again. */
  setParams(params: Partial<Params>): void;
}

interface Entry {
  key: string;
  name: string;
  params?: object | undefined;
}

/** A stack of screens: the app's one, or the inner stack of a wizard. `ref` goes to its `NavigationContainer`. */
export class ScreenStack<Routes> {
  readonly ref = createNavigationContainerRef();

  private readonly listeners = new Set<{ isDue: () => boolean; callback: () => void }>();

  private ended = false;

  constructor(private readonly routeNames: readonly string[]) {}

  get entries(): readonly Entry[] {
    return (this.ref.isReady() ? this.ref.getRootState()?.routes : undefined) ?? [];
  }

  has(name: keyof Routes): boolean {
    return this.entries.some((entry) => entry.name === name);
  }

  dispatch(action: Parameters<typeof this.ref.dispatch>[0]): void {
    if (this.ended || !this.ref.isReady()) return;
    this.ref.dispatch(action);
    this.notifyChanged();
  }

  /** Removes the entry at this position and all above it. */
  popFrom(index: number): void {
    if (index > 0) this.dispatch(StackActions.pop(this.entries.length - index));
  }

  /** A wizard's stack ends with the wizard: all its entries count as closed, and stay as they are while it slides out. */
  end(): void {
    this.ended = true;
    this.notifyChanged();
  }

  /** Calls back once, after the change that makes `isDue` true. Returns the unsubscribe function. */
  private onceDue(isDue: () => boolean, callback: () => void): () => void {
    const listener = { isDue, callback };
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Calls back once, when the entry leaves the stack. Returns the unsubscribe function. */
  onClose(key: string, callback: () => void): () => void {
    return this.onceDue(() => !this.isOpen(key), callback);
  }

  /** The same, when the entry that is on top now has closed or is covered by another. */
  onTopChange(callback: () => void): () => void {
    const top = () => this.entries.at(-1)?.key;
    const before = top();
    return this.onceDue(() => top() !== before, callback);
  }

  /** Tells those who wait for a change of the stack. The container calls it on each change too. */
  notifyChanged(): void {
    for (const listener of [...this.listeners]) {
      if (listener.isDue() && this.listeners.delete(listener)) listener.callback();
    }
  }

  /** The first screen mounts before the container is ready. */
  private isOpen(key: string): boolean {
    if (this.ended) return false;
    return !this.ref.isReady() || this.entries.some((entry) => entry.key === key);
  }

  /** The handle of one entry. */
  navigationOf<Params>(route: Entry): StackNavigation<Routes, Params> {
    const { key } = route;
    const indexOf = () => this.entries.findIndex((entry) => entry.key === key);
    const isOpen = () => this.isOpen(key);
    const isOnTop = () => isOpen() && indexOf() === this.entries.length - 1;
    let lastParams = route.params ?? {};
    const params = () => (lastParams = this.entries[indexOf()]?.params ?? lastParams) as Params;
    const named = ([name, record]: Destination<Routes>) => [name as string, record as object | undefined] as const;
    const navigate = (...destination: Destination<Routes>) => {
      const [name, given] = named(destination);
      if (!this.routeNames.includes(name)) return;
      // A new entry always gets a record, so that what its screen writes there lasts.
      const record = given ?? (this.has(destination[0]) ? undefined : {});
      this.dispatch(CommonActions.navigate(name, record, { merge: true, pop: true }));
    };
    let addedKey: string | undefined;
    const handle: StackNavigation<Routes, Params> = {
      routeName: route.name,
      get params() {
        return params();
      },
      get isOpen() {
        return isOpen();
      },
      get isOnTop() {
        return isOnTop();
      },
      onClose: (callback) => this.onClose(key, callback),
      whenOnTop: (callback) => {
        if (!isOnTop()) return this.onceDue(isOnTop, callback);
        callback();
        return () => undefined;
      },
      navigate: (...destination) => {
        const { entries } = this;
        const added = entries.findIndex((entry) => entry.key === addedKey);
        if (added >= 0 && !entries.slice(0, added).some((entry) => entry.name === destination[0])) return;
        navigate(...destination);
        addedKey = this.entries[entries.length]?.key;
      },
      get unguarded() {
        return Object.create(handle, { navigate: { value: navigate } }) as typeof handle;
      },
      push: (...destination) => {
        const [name, record = {}] = named(destination);
        this.dispatch(StackActions.push(name, record));
      },
      replace: (...destination) => {
        const [name, record = {}] = named(destination);
        if (isOpen()) this.dispatch(StackActions.replace(name, record));
      },
      goBack: () => this.popFrom(indexOf()),
      leave: () => {
        const rest = this.entries.filter((entry) => entry.key !== key);
        if (isOpen()) this.dispatch(CommonActions.reset({ index: rest.length - 1, routes: rest as never[] }));
      },
      pop: (count) => {
        if (isOpen()) this.dispatch(StackActions.pop(count));
      },
      setParams: (change) => {
        if (isOpen()) this.dispatch({ ...CommonActions.setParams(change), source: key });
      },
    };
    return handle;
  }
}
