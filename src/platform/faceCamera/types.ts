import type { ReactNode, Ref } from 'react';

export type CameraPosition = 'front' | 'back';

export interface Bounds {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Angles are in degrees. Which turn of the head gives a positive yaw differs between the systems. */
export interface DetectedFace {
  /** From 0 to 1 of the upright frame. */
  bounds: Bounds;
  yawAngle: number;
  pitchAngle: number;
  rollAngle: number;
}

export interface FaceCameraHandle {
  /** Returns the path of a JPEG file, or nothing while no camera runs. Rejects when the capture fails. */
  capture(): Promise<string | undefined>;
}

/** A live camera that looks for faces. It fills its parent and runs while it is rendered and the app is in front. */
export interface FaceCameraProps {
  ref?: Ref<FaceCameraHandle>;
  position: CameraPosition;
  /** Milliseconds until it asks for the camera, where the person hasn't decided yet. */
  askAfter: number;
  /** The camera may not be used: nothing shows. */
  onRefused: () => void;
  /** Called for each analysed frame, also for one without a face. */
  onFaces: (faces: DetectedFace[]) => void;
  /** Stands there while the phone has no camera at that position. */
  fallback: ReactNode;
}
