import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { signals } from '../browserPhone';
import { useCameraAccess } from '../cameraAccess';
import type { CodeScannerProps } from './types';

export type * from './types';

/** A grey picture, in which `phone.scan(code)` finds a code. */
export function CodeScanner({ onCode, children }: CodeScannerProps) {
  const allowed = useCameraAccess();
  useEffect(() => (allowed ? signals.code.add(onCode) : undefined), [allowed, onCode]);
  if (!allowed) return null;
  return (
    <>
      <View testID="scanner" style={[StyleSheet.absoluteFill, styles.picture]} />
      {children}
    </>
  );
}

const styles = StyleSheet.create({ picture: { backgroundColor: '#77777f' } });
