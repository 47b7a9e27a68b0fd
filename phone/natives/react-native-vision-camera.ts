import { listeners } from '../../src/lib/listeners';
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
export const cameraDevices = ['back', 'front'].map((position) => ({ id: position, position, physicalDevices: [] }));

function sessionEvent() {
  const { add, emit } = listeners<void>();
  return Object.assign((listener: () => void) => ({ remove: add(listener) }), { emit });
}

class Session {
  isRunning = false;
  connections: Connection[] = [];

  async configure(connections: Connection[]) {
    if (connections.length > 0 && camera.cameraPermissionStatus !== 'authorized') throw new Error('No permission.');
    this.connections = connections;
    return connections.map(() => ({ addSubjectAreaChangedListener: subscribe, dispose() {} }));
  }
  async start() {
    this.isRunning = true;
    this.addOnStartedListener.emit();
  }
  async stop() {
    if (this.isRunning) this.addOnStoppedListener.emit();
    this.isRunning = false;
  }
  dispose() {}
  addOnStartedListener = sessionEvent();
  addOnStoppedListener = sessionEvent();
  addOnErrorListener = subscribe;
  addOnInterruptionStartedListener = sessionEvent();
  addOnInterruptionEndedListener = sessionEvent();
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

/** The system takes the camera away, as for a call, or gives it back. */
export function interruptCamera(interrupted: boolean): void {
  sessions.at(-1)![interrupted ? 'addOnInterruptionStartedListener' : 'addOnInterruptionEndedListener'].emit();
}

/** Holds a book's bar code before the cameras that are on. */
export function showBarCode(value: string): void {
  for (const { output } of runningCameras().flatMap(({ outputs }) => outputs)) {
    if (output.types?.includes('ean-13')) output.onObjectsScanned?.([{ type: 'ean-13', value }]);
  }
}
