import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import {
  Camera,
  isScannedCode,
  type ScannedObject,
  type ScannedObjectType,
  useCameraDevice,
  useObjectOutput,
} from 'react-native-vision-camera';
import { useCameraAccess } from '../cameraAccess';
import { rnLog } from '../log';
import type { CodeScannerProps } from './types';

export type * from './types';

/** One array for good: the library sets the camera up again for each new one. */
const types: ScannedObjectType[] = ['ean-13', 'ean-8', 'upc-e', 'code-39', 'code-93', 'code-128', 'qr'];

const logError = (error: Error) => rnLog('codeScanner', error.message);

export function CodeScanner({ onCode, children }: CodeScannerProps) {
  const allowed = useCameraAccess();
  const onObjectsScanned = useCallback(
    (objects: ScannedObject[]) => {
      const code = objects.filter(isScannedCode).find(({ value }) => value)?.value;
      if (code) onCode(code);
    },
    [onCode],
  );
  const output = useObjectOutput({ types, onObjectsScanned });
  const camera = useCameraDevice('back');

  if (!allowed || !camera) return null;
  return (
    <>
      <Camera isActive device={camera} outputs={[output]} onError={logError} style={StyleSheet.absoluteFill} />
      {children}
    </>
  );
}
