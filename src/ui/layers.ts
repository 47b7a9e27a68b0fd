import type { ReactNode } from 'react';

/** From the lowest to the highest. Within a level the newest layer lies on top. */
export const layerLevels = ['screen', 'update', 'alert', 'toast'] as const;

export interface LayerOptions {
  /** Whose layer it is: an overlay of a screen (the default), the update dialog, an alert or a toast. */
  level?: (typeof layerLevels)[number];
  /** Where the content stands: all over, in the middle, or as a sheet along the bottom edge. */
  place?: 'fill' | 'center' | 'bottom';
  enter?: 'fade' | 'rise' | 'none';
  /** Darkens what lies beneath and takes every touch beside the content. */
  dim?: boolean;
  onPressOutside?: () => void;
  /** While it is given, the hardware back key ends here, whatever lies beneath. */
  onBack?: () => void;
  onShown?: () => void;
  /** Runs once the layer has moved out and is no longer drawn. */
  onGone?: () => void;
}

export interface Layer extends LayerOptions {
  id: number;
  content: ReactNode;
  leaving: boolean;
}

export interface LayerHandle {
  update(options: LayerOptions, content: ReactNode): void;
  close(): void;
}

let layers: readonly Layer[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

function replace(next: readonly Layer[]) {
  layers = next;
  listeners.forEach((listener) => listener());
}

const change = (id: number, part: Partial<Layer>) =>
  replace(layers.map((layer) => (layer.id === id ? { ...layer, ...part } : layer)));

const levelOf = ({ level = 'screen' }: LayerOptions) => layerLevels.indexOf(level);

/** Puts content above the screens, from anywhere in the code. Components take `Portal`. */
export function openLayer(options: LayerOptions, content: ReactNode): LayerHandle {
  const id = ++lastId;
  replace([...layers, { ...options, content, id, leaving: false }].sort((a, b) => levelOf(a) - levelOf(b)));
  return {
    update: (newOptions, newContent) => change(id, { ...newOptions, content: newContent }),
    close: () => change(id, { leaving: true }),
  };
}

export const layerStore = {
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
  current: () => layers,
  /** The layer has moved out. */
  remove: (id: number) => replace(layers.filter((layer) => layer.id !== id)),
};
