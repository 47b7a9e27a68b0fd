import { pathOf, sampleFile } from '../support/disk';
import { isIos } from '../support/native';
import { hybridObjects } from './react-native-nitro-modules';

interface Output {
  onObjectsScanned?: (objects: object[]) => void;
  onFacesDetected?: (faces: object[]) => void;
  types?: string[];
}

interface Connection {
  input: { position: string } | string;
  outputs: { output: Output }[];
}

const subscribe = () => ({ remove() {} });
const cameraDevices = ['back', 'front'].map((position) => ({ id: position, position, physicalDevices: [] }));

class Session {
  isRunning = false;
  connections: Connection[] = [];

  async configure(connections: Connection[]) {
    if (connections.length > 0 && camera.cameraPermissionStatus !== 'authorized') throw new Error('No permission.');
    this.connections = connections;
    return connections.map(() => ({ addSubjectAreaChangedListener: subscribe, dispose() {} }));
  }
  start = async () => void (this.isRunning = true);
  stop = async () => void (this.isRunning = false);
  dispose() {}
  addOnStartedListener = subscribe;
  addOnStoppedListener = subscribe;
  addOnErrorListener = subscribe;
  addOnInterruptionStartedListener = subscribe;
  addOnInterruptionEndedListener = subscribe;
}

const sessions: Session[] = [];

/** Gives a path, not a URI. */
export const capturePhotoToFile = jest.fn(async (_settings: object, _callbacks: object) => ({
  filePath: pathOf(sampleFile('kite.jpg')),
}));

export const camera = {
  cameraPermissionStatus: 'not-determined',
  requestCameraPermission: jest.fn(async (): Promise<boolean> => {
    camera.cameraPermissionStatus = 'authorized';
    return true;
  }),
  createDeviceFactory: async () => ({
    cameraDevices,
    getDefaultCamera: (position: string) => cameraDevices.find((device) => device.position === position),
    addOnCameraDevicesChangedListener: subscribe,
  }),
  createCameraSession: async () => sessions[sessions.push(new Session()) - 1],
  createOrientationManager: () => ({
    currentOrientation: 'up',
    startOrientationUpdates() {},
    stopOrientationUpdates() {},
  }),
  createPreviewOutput: () => ({}),
  createPhotoOutput: () => ({ capturePhotoToFile }),
  createObjectOutput({ enabledObjectTypes }: { enabledObjectTypes: string[] }) {
    if (!isIos) throw new Error('CameraObjectOutput is not available on Android!');
    const output: Output = { types: enabledObjectTypes };
    return Object.assign(output, {
      setOnObjectsScannedCallback: (callback: Output['onObjectsScanned']) =>
        Object.assign(output, { onObjectsScanned: callback }),
    });
  },
};

hybridObjects.set('CameraFactory', camera);
hybridObjects.set('FrameConverter', {});

/** The cameras that are on, each with its outputs. */
export const runningCameras = () => sessions.flatMap((session) => (session.isRunning ? session.connections : []));

/** Holds a book's bar code before the cameras that are on. */
export function showBarCode(value: string): void {
  for (const { output } of runningCameras().flatMap(({ outputs }) => outputs)) {
    if (output.types?.includes('ean-13')) output.onObjectsScanned?.([{ type: 'ean-13', value }]);
  }
}
