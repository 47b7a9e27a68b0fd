import { wait } from '../../lib/wait';
import { appLifeCycle } from '../../platform/appState';
import type { PendingPupil } from './pupils';

export interface BatchProgress {
  /** A whole number from 0 to 100. */
  downloadRate: number;
  /** Names the pupil who was saved last. */
  studentDone: string;
}

interface Batch {
  /** Saves one pupil, and says whether that worked. */
  setAttendance(row: PendingPupil): Promise<boolean>;
  showProgress(progress: BatchProgress): Promise<void>;
  isStale(): boolean;
  /** The word for "done". */
  done: string;
}

const betweenRows = 250;
/** The full ring stays for a moment. */
const afterLastRow = 550;

/** Ends as the phone is locked: Android runs no timers then, and the rest would wait until the person is back. */
function pause(): Promise<void> {
  if (appLifeCycle.current() !== 'active') return Promise.resolve();
  return new Promise((resolve) => {
    const end = () => {
      stop();
      resolve();
    };
    const stop = appLifeCycle.onChange(end);
    void wait(betweenRows).then(end);
  });
}

/** Sends one row after the other, and says whether all were saved. It stops at a failure, and when it is stale. */
export async function sendBatch(rows: readonly PendingPupil[], batch: Batch): Promise<boolean> {
  for (const [index, row] of rows.entries()) {
    if (batch.isStale()) return false;
    const saved = await batch.setAttendance(row);
    await pause();
    if (!saved) return false;
    await batch.showProgress({
      downloadRate: Math.trunc(((index + 1) / rows.length) * 100),
      studentDone: `${row.name} ${batch.done}(${index + 1}/${rows.length})`,
    });
  }
  await wait(afterLastRow);
  return true;
}
