import { useEffect, useImperativeHandle, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { Camera, type CameraDevice, useCameraDevice, usePhotoOutput } from 'react-native-vision-camera';
import { createFaceDetectorOutput, type Face } from 'react-native-vision-camera-face-detector';
import { listeners } from '../../lib/listeners';
import { appLifeCycle } from '../appState';
import { useCameraAccess } from '../cameraAccess';
import { rnLog } from '../log';
import { system } from '../system';
import type { CameraPosition, DetectedFace, FaceCameraProps } from './types';
import { uprightBounds } from './uprightBounds';

export type * from './types';

const logError = (error: Error) => rnLog('faceCamera', error.message);

/**
 * The library's own hook makes a new output at each render, and the camera is set up again for each. The output is left
 * to the garbage collector: Android's `dispose` blocks the thread until the frame in work is done.
 */
function createDetector(position: CameraPosition) {
  const reports = listeners<DetectedFace[]>();
  const plain = (face: Face): DetectedFace => ({
    bounds: uprightBounds(face, system.os, position),
    yawAngle: face.yawAngle,
    pitchAngle: face.pitchAngle,
    rollAngle: face.rollAngle,
  });
  const output = createFaceDetectorOutput({
    cameraFacing: position,
    performanceMode: 'accurate',
    onFacesDetected: (faces) => reports.emit(faces.map(plain)),
    onError: logError,
  });
  return { output, reports };
}

export function FaceCamera({ askAfter, onRefused, fallback, ...props }: FaceCameraProps) {
  const allowed = useCameraAccess(askAfter, onRefused);
  const camera = useCameraDevice(props.position);
  if (!camera) return fallback;
  return allowed && <RunningCamera camera={camera} {...props} />;
}

interface RunningCameraProps extends Pick<FaceCameraProps, 'ref' | 'position' | 'onFaces'> {
  camera: CameraDevice;
}

/** Only with a camera: the build for iOS's simulators lacks the detector, and its library throws as soon as it is used. */
function RunningCamera({ ref, position, onFaces, camera }: RunningCameraProps) {
  // "balanced" lets the system steady the photo by itself; the library has no switch for that alone.
  const photo = usePhotoOutput({ containerFormat: 'jpeg', qualityPrioritization: 'balanced' });
  const [detector] = useState(() => createDetector(position));
  const outputs = useMemo(() => [photo, detector.output], [photo, detector]);
  // On Android the library keeps the camera open behind other apps.
  const isActive = useSyncExternalStore(appLifeCycle.onChange, appLifeCycle.current) !== 'background';
  // The library captures without asking whether the camera runs, which iOS may answer with an exception that ends the app.
  const halted = useRef(false);
  const halt = () => void (halted.current = true);
  const resume = () => void (halted.current = false);

  useEffect(() => detector.reports.add(onFaces), [detector, onFaces]);
  useImperativeHandle(ref, () => ({
    async capture() {
      if (!isActive || halted.current) return undefined;
      return (await photo.capturePhotoToFile({ flashMode: 'off', enableShutterSound: true }, {})).filePath;
    },
  }));

  return (
    <Camera
      isActive={isActive}
      device={camera}
      outputs={outputs}
      // The screen is locked upright, and so are frames and photos however the phone is tilted.
      orientationSource="interface"
      onStarted={resume}
      onStopped={halt}
      onInterruptionStarted={halt}
      onInterruptionEnded={resume}
      onError={logError}
      style={StyleSheet.absoluteFill}
    />
  );
}
