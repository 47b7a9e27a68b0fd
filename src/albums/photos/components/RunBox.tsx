import { ProgressBox } from '../../../ui';
import type { RunProgress } from '../runs';

interface RunBoxProps {
  run: RunProgress;
  /** Stands before the percentage. */
  label: string;
  backdrop?: string;
}

export function RunBox({ run: { picture, done, total }, label, ...look }: RunBoxProps) {
  const caption = `${label}${Math.floor((done * 100) / total)}%`;
  return <ProgressBox picture={picture} title={`${done}/${total}`} value={done / total} caption={caption} {...look} />;
}
