import { useEffect, useState } from 'react';
import { useCameraPermission } from 'react-native-vision-camera';
import { rnLog } from '../log';
import type { UseCameraAccess } from './types';

export const useCameraAccess: UseCameraAccess = (delay = 0, onRefused) => {
  const { hasPermission, canRequestPermission, requestPermission } = useCameraPermission();
  // Android may be asked once more after a first refusal, and calls that undecided.
  const [isDeclined, setIsDeclined] = useState(false);
  useEffect(() => {
    if (!canRequestPermission) return undefined;
    const ask = () =>
      void requestPermission().then(
        (isGranted) => setIsDeclined(!isGranted),
        (error) => rnLog('cameraAccess', String(error)),
      );
    if (delay === 0) return ask();
    const timer = setTimeout(ask, delay);
    return () => clearTimeout(timer);
  }, [canRequestPermission, requestPermission, delay]);
  const isRefused = !hasPermission && (isDeclined || !canRequestPermission);
  useEffect(() => {
    if (isRefused) onRefused?.();
  }, [isRefused, onRefused]);
  return hasPermission;
};
