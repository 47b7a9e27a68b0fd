// Makes the app's sounds: `node scripts/sounds.mjs` after a change, then commit both. Wants ffmpeg.
import { execFileSync } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** A soft bell at this pitch, struck after so many seconds. */
const bell = (hertz, at) =>
  `gte(t,${at})*0.35*sin(2*PI*${hertz}*(t-${at}))*(1-exp(-400*abs(t-${at})))*exp(-12*abs(t-${at}))`;

const sounds = {
  sounds_messagein: `${bell(1175, 0)}+${bell(880, 0.12)}`,
  sounds_messageout: `${bell(659, 0)}+${bell(988, 0.07)}`,
  beep: bell(1976, 0),
};

for (const [name, wave] of Object.entries(sounds)) {
  const file = fileURLToPath(new URL(`../assets/sounds/${name}.mp3`, import.meta.url));
  const source = ['-f', 'lavfi', '-i', `aevalsrc='${wave}':s=22050:d=0.6`];
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...source, '-b:a', '48k', '-bitexact', file]);
}
