import type { DetectedFace } from '../../platform/faceCamera/types';
import type { SystemName } from '../../platform/system/types';
import type { Pose } from '../records';

/** What one frame says about the child's pose. Each verdict is also the key of its text. */
export interface Readings {
  tooManyPeople: boolean;
  distance: 'optimum' | 'tooFar' | 'tooClose' | 'unknown';
  yaw: 'optimum' | 'plsCenter' | 'tooLateral' | 'plsLateral' | 'otherSide' | 'unknown';
  pitch: 'optimum' | 'tooUp' | 'tooDown' | 'unknown';
  roll: 'optimum' | 'tooTilt' | 'unknown';
}

const verdicts = ['distance', 'yaw', 'pitch', 'roll'] as const;

const crowd: Readings = { tooManyPeople: true, distance: 'unknown', yaw: 'unknown', pitch: 'unknown', roll: 'unknown' };

/** Both ends belong to the window. */
const within = <Verdict>(value: number, from: number, to: number, below: Verdict, above: Verdict) =>
  value >= from && value <= to ? 'optimum' : value < from ? below : above;

function judgeYaw(yawAngle: number, pose: Pose, os: SystemName): Readings['yaw'] {
  const yaw = yawAngle > 180 ? yawAngle - 360 : yawAngle;
  if (pose === 'front') return within(yaw, -10, 10, 'plsCenter' as const, 'plsCenter');
  // The two systems count the same turn with opposite signs.
  const turn = (pose === 'left') === (os === 'ios') ? yaw : -yaw;
  return turn < 0 ? 'otherSide' : within<Readings['yaw']>(turn, 30, 45, 'plsLateral', 'tooLateral');
}

/** Nothing for a frame without a face. */
export function judge([face, ...others]: DetectedFace[], pose: Pose, os: SystemName): Readings | undefined {
  if (!face) return undefined;
  if (others.length > 0) return crowd;
  return {
    tooManyPeople: false,
    distance: within<Readings['distance']>(face.bounds.width, 0.4, 0.8, 'tooFar', 'tooClose'),
    yaw: judgeYaw(face.yawAngle, pose, os),
    pitch: within<Readings['pitch']>(face.pitchAngle, -10, 10, 'tooDown', 'tooUp'),
    roll: within<Readings['roll']>(face.rollAngle, -5, 5, 'tooTilt', 'tooTilt'),
  };
}

export const passes = (readings: Readings): boolean => verdicts.every((name) => readings[name] === 'optimum');

export const sameReadings = (one: Readings, other: Readings | null): boolean =>
  verdicts.every((name) => one[name] === other?.[name]);
