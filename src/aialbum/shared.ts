import type { Id } from '../api';
import { type AIFaceInitStatus, type AIPhoto, type AIReferencePhoto, poses } from './records';

/** What the album list fetches and holds for all screens of the AI album. */
export interface SharedState {
  consent: boolean;
  /** Front, left and right, or none. */
  faceData: AIReferencePhoto[];
  faceIds: Id[];
  faceTotal: number;
  faceInitStatus: AIFaceInitStatus;
  bookmarkData: AIPhoto[];
  bookmarkIds: string[];
  bookmarkTotal: number;
}

export const withFaces = (faceData: AIReferencePhoto[]) => ({
  faceData,
  faceIds: faceData.map(({ photo_id }) => photo_id),
  faceTotal: faceData.length,
});

export const withBookmarks = (bookmarkData: AIPhoto[]) => ({
  bookmarkData,
  bookmarkIds: bookmarkData.map(({ id }) => id),
  bookmarkTotal: bookmarkData.length,
});

/** With this the set-up starts over. */
export const notSetUp = { consent: false, ...withFaces([]) };

export const initialShared: SharedState = { ...notSetUp, faceInitStatus: 'valid', ...withBookmarks([]) };

export const hasFaces = ({ faceData }: SharedState): boolean => faceData.length === poses.length;

/** Without a foundation photo the service finds the child nowhere, whatever other photos it holds. */
export const isSetUp = (shared: SharedState): boolean =>
  shared.consent && hasFaces(shared) && shared.faceInitStatus !== 'none';
