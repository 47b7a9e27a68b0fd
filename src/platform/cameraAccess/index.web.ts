import { useEffect, useState } from 'react';
import { phone } from '../browserPhone';
import type { UseCameraAccess } from './types';

function isCameraAllowed(): boolean {
  const status = phone.permissions.CAMERA ?? 'granted';
  return (status === 'denied' ? phone.permissionReplies.CAMERA : status) === 'granted';
}

/** The person at the browser's phone replies at once. */
export const useCameraAccess: UseCameraAccess = (_delay, onRefused) => {
  const [allowed] = useState(isCameraAllowed);
  useEffect(() => {
    if (!allowed) onRefused?.();
  }, [allowed, onRefused]);
  return allowed;
};
