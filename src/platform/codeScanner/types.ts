import type { ReactNode } from 'react';

/** The back camera as a reader of bar codes, on iOS only. It fills its parent, and asks for the camera by itself. */
export interface CodeScannerProps {
  /** Called again and again while a code is in sight. */
  onCode: (code: string) => void;
  /** Lies over the camera's picture. With the camera refused there is neither. */
  children?: ReactNode;
}
