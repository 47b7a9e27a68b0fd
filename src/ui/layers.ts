import type { ReactNode } from 'react';
import { listeners } from '../lib/listeners';

/** From the lowest to the highest. Within a level the newest layer lies on top. */
const layerLevels = ['screen', 'update', 'alert', 'toast'] as const;

export interface LayerOptions {
  /** Whose layer it is: an overlay of a screen (the default), the update dialog, an alert or a toast. */
  level?: (typeof layerLevels)[number];
  /** Where the content stands: all over, in the middle, or as a sheet along the bottom edge. */
  place?: 'fill' | 'center' | 'bottom';
  enter?: 'fade' | 'rise' | 'none';
  /** Darkens what lies beneath and takes every touch beside the content. */
  dim?: boolean;
  /** In place of the usual shade. */
  dimColor?: string;
  /** Its content covers everything by itself: what lies beneath is out of reach, as with `dim`. */
  modal?: boolean;
  onPressOutside?: () => void;
  /** While it is given, the hardware back key ends here, whatever lies beneath. */
  onBack?: () => void;
  /** It brings a text input of its own, to which the keyboard goes over. */
  hasInput?: boolean;
  /** It asks something for the screen that is on top when it opens, and closes unanswered when that screen does. */
  closesWithScreen?: boolean;
  onShown?: () => void;
  /** Runs once the layer is no longer drawn: it has moved out, or its content has thrown. */
  onGone?: () => void;
}

export interface Layer extends LayerOptions {
  id: number;
  content: ReactNode;
  leaving: boolean;
}

export interface LayerHandle {
  update(options: LayerOptions, content: ReactNode): void;
  /** False when it was closed already: an answer counts only when it is the one that closes the layer. */
  close(): boolean;
}

let layers: readonly Layer[] = [];
let lastId = 0;
const changes = listeners<void>();

function replace(next: readonly Layer[]) {
  layers = next;
  changes.emit();
}

const change = (id: number, part: Partial<Layer>) =>
  replace(layers.map((layer) => (layer.id === id ? { ...layer, ...part } : layer)));

const levelOf = ({ level = 'screen' }: LayerOptions) => layerLevels.indexOf(level);

/** Each calls back once, when that happens to the screen that is on top now, and returns the unsubscribe function. */
interface TopScreenEvents {
  onClose(callback: () => void): () => void;
  onCovered(callback: () => void): () => void;
}

let topScreen: TopScreenEvents | undefined;

/** Layers know no screens: the navigator tells them what happens to the one on top. */
export function setTopScreenEvents(events: TopScreenEvents): void {
  topScreen = events;
}

/** Puts content above the screens, from anywhere in the code. Components take `Portal`. */
export function openLayer(options: LayerOptions, content: ReactNode): LayerHandle {
  const id = ++lastId;
  let open = true;
  const close = () => {
    if (!open) return false;
    open = false;
    unbind?.();
    change(id, { leaving: true });
    return true;
  };
  const unbind = options.closesWithScreen ? topScreen?.onClose(close) : undefined;
  replace([...layers, { ...options, content, id, leaving: false }].sort((a, b) => levelOf(a) - levelOf(b)));
  return { update: (newOptions, newContent) => change(id, { ...newOptions, content: newContent }), close };
}

/** Calls back once, when the screen that is on top now has closed or is covered. Returns the unsubscribe function. */
export const whenCovered = (callback: () => void): (() => void) => topScreen?.onCovered(callback) ?? (() => undefined);

let endOpenQuestion: (() => void) | undefined;

/**
 * Opens a layer that asks something for the screen on top, one at a time: the second half of a double tap opens no other.
 * `unanswered` runs when it can't open, and when it ends without an answer: the screen has closed, another covers it,
 * another member has signed in, or its content has thrown. The returned function says whether it was the one that ended
 * the question.
 */
export function openQuestion(options: LayerOptions, content: ReactNode, unanswered: () => void): () => boolean {
  if (endOpenQuestion) {
    unanswered();
    return () => false;
  }
  const layer = openLayer({ ...options, closesWithScreen: true, onGone: () => end() }, content);
  const close = () => {
    if (endOpenQuestion !== end) return false;
    endOpenQuestion = undefined;
    unsubscribe();
    layer.close();
    return true;
  };
  const end = () => void (close() && unanswered());
  endOpenQuestion = end;
  const unsubscribe = whenCovered(end);
  return close;
}

/** Another member has signed in: what the last one was asked is nobody's question now. */
export const endQuestion = (): void => endOpenQuestion?.();

/** Takes all layers away at once. */
export const clearLayers = (): void => {
  endOpenQuestion = undefined;
  replace([]);
};

/** While such a layer is open, nothing beneath it can be used. */
export const isModal = ({ dim, modal, level, leaving }: Layer): boolean =>
  (dim === true || modal === true || level === 'update') && !leaving;

/** It has buttons of its own. */
const isDialog = ({ dim, level, closesWithScreen }: Layer): boolean =>
  dim === true || level === 'update' || closesWithScreen === true;

/** The second half of a double tap on a dialog's button is meant neither for the screen nor for the next dialog. */
export const holdsTouches = (layer: Layer): boolean => isDialog(layer) && layer.leaving;

/** The layer asks or says something: screen readers and the keyboard turn from the screen to it. */
export const takesFocus = (layer: Layer): boolean =>
  isModal(layer) || (layer.closesWithScreen === true && !layer.leaving);

export const isFocusTaken = (): boolean => layers.some(takesFocus);

/** Whether the hardware back key is an open layer's, whichever screen has opened beneath it since. */
export const layerTakesBack = (): boolean => layers.some(({ onBack, leaving }) => onBack && !leaving);

export const layerStore = {
  subscribe: changes.add,
  current: () => layers,
  /** Stops drawing a layer. */
  remove(id: number) {
    const gone = layers.find((layer) => layer.id === id);
    replace(layers.filter((layer) => layer !== gone));
    gone?.onGone?.();
  },
};
