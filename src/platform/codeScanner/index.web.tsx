import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { phone, signals } from '../browserPhone';
import type { CodeScannerProps } from './types';

export type * from './types';

function isCameraAllowed(): boolean {
  const status = phone.permissions.CAMERA ?? 'granted';
  return (status === 'denied' ? phone.permissionReplies.CAMERA : status) === 'granted';
}

/** A grey picture, in which `phone.scan(code)` finds a code. */
export function CodeScanner({ onCode, children }: CodeScannerProps) {
  const [allowed] = useState(isCameraAllowed);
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
