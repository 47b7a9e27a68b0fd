import { isIos } from '../support/native';
import { hybridObjects } from './react-native-nitro-modules';
import { runningCameras } from './react-native-vision-camera';

interface Options {
  onFacesDetected: (faces: object[]) => void;
}

export const faceDetector = {
  createFaceDetectorOutput: jest.fn(({ onFacesDetected }: Options) => ({ onFacesDetected })),
};

hybridObjects.set('FaceDetectorFactory', faceDetector);
hybridObjects.set('ImageFaceDetectorFactory', {});

/** Holds a face before the cameras that are on, half as wide as the upright frame. The frame of iOS lies on its side. */
export function showFace(yawAngle: number): void {
  const [frameWidth, frameHeight] = isIos ? [1280, 720] : [720, 1280];
  const bounds = { x: 180, y: 180, width: 360, height: 360 };
  for (const { output } of runningCameras().flatMap(({ outputs }) => outputs)) {
    output.onFacesDetected?.([{ bounds, frameWidth, frameHeight, yawAngle, pitchAngle: 0, rollAngle: 0 }]);
  }
}
