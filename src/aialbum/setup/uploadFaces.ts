import { logResponse, read, signedUpload } from '../../api';
import { wait } from '../../lib/wait';
import { rnLog } from '../../platform/log';
import { type AlbumService, type FaceUpload, grantFaceUpload } from '../calls';
import { type Pose, poses } from '../records';
import { normalisedUri, overallPercent } from './uploadRules';

const turns: FaceUpload[] = [
  ...poses.map((position) => ({ position, type: 'addition' as const })),
  { position: 'front', type: 'foundation' },
];

const tooLarge = 110;

export interface UploadRun {
  service: AlbumService;
  /** Empty where there is none. */
  photoOf(pose: Pose): string;
  /** How many turns the run has; it may change on the way. */
  count(): number;
  onProgress(percent: number): void;
}

/** The key of a failure's text. */
export type UploadError = 'uploadError1' | 'uploadError2';

/** Sends the reference photos one after the other, until one fails. */
export async function uploadFaces(run: UploadRun): Promise<UploadError | undefined> {
  for (const [turn, upload] of turns.entries()) {
    if (turn >= run.count()) break;
    const uri = run.photoOf(upload.position);
    if (uri === '') return 'uploadError2';
    const response = await signedUpload(
      normalisedUri(uri),
      (meta) => grantFaceUpload(run.service, meta, upload),
      read.anything,
      { accept: [0, 1], onProgress: (sent) => run.onProgress(overallPercent(turn, sent, run.count())) },
    );
    rnLog('_fetchPutFace', { ...upload, stored: response.ok });
    logResponse('putFile', response);
    if (!response.ok) return response.result === tooLarge ? 'uploadError1' : 'uploadError2';
    await wait(500);
  }
  run.onProgress(100);
  await wait(1000);
  return undefined;
}
