import { createContext, useContext } from 'react';
import type { ScreenContext as Value } from './contract';

/**
 * Hands `App` to screens and headers. Its value is new at each merge, so that they are asked whether to redraw while the
 * navigator around them stays as it is.
 */
export const ScreenContext = createContext<Value | null>(null);

export function useScreenContext(): Value {
  const context = useContext(ScreenContext);
  if (!context) throw new Error('There is no App around this screen.');
  return context;
}
