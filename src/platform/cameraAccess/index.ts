import { useEffect } from 'react';
import { useCameraPermission } from 'react-native-vision-camera';
import { rnLog } from '../log';
import type { UseCameraAccess } from './types';

export const useCameraAccess: UseCameraAccess = (delay = 0, onRefused) => {
  const { hasPermission, canRequestPermission, requestPermission } = useCameraPermission();
  useEffect(() => {
    if (!canRequestPermission) return undefined;
    const ask = () => void requestPermission().catch((error) => rnLog('cameraAccess', String(error)));
    if (delay === 0) return ask();
    const timer = setTimeout(ask, delay);
    return () => clearTimeout(timer);
  }, [canRequestPermission, requestPermission, delay]);
  const isRefused = !hasPermission && !canRequestPermission;
  useEffect(() => {
    if (isRefused) onRefused?.();
  }, [isRefused, onRefused]);
  return hasPermission;
};
