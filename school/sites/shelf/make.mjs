// Makes the files of the shelf: `node school/sites/shelf/make.mjs` after a change, then commit both. Wants Debian's
// chromium, ffmpeg, zip and fonts-noto-cjk; a test or a start needs none of them.
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';
import sharp from 'sharp';
import { balloons, kite, lunch } from './drawings.mjs';

/**
 * Taken from the script's own place, so it can be started from any directory.
 */
const shelf = dirname(fileURLToPath(import.meta.url));
const workshop = mkdtempSync(join(tmpdir(), 'shelf-'));
const on = (name) => join(shelf, name);
const aside = (name) => join(workshop, name);
/**
 * Overwrites without asking. A failing ffmpeg throws, which ends the whole run.
 */
const ffmpeg = (...words) => execFileSync('ffmpeg', ['-v', 'error', '-y', ...words]);

/** "Twinkle, twinkle": half notes are written twice as long. */
const tune = 'C1 C1 G1 G1 A1 A1 G2 F1 F1 E1 E1 D1 D1 C2';
/**
 * In hertz; a letter that the tune uses must have its entry here.
 */
const pitches = { C: 523.25, D: 587.33, E: 659.25, F: 698.46, G: 783.99, A: 880 };
const rate = 22050;

function musicBox() {
  const beat = 0.5;
  // Destructuring splits "G2" into "G" and "2", and the multiplication turns the latter into a
  // number: 22050 samples, one second. The tune's 16 beats last 8 seconds.
  const samples = tune.split(' ').flatMap(([name, beats]) =>
    Array.from({ length: Math.round(rate * beat * beats) }, (_, index) => {
      // Starts from 0 with each note, so that each is struck afresh and dies away.
      const time = index / rate;
      const wave = Math.sin(2 * Math.PI * pitches[name] * time) + 0.3 * Math.sin(6 * Math.PI * pitches[name] * time);
      // The two waves together stay within 1.3, so no sample passes 11,700, well inside the 16
      // bits.
      return wave * Math.exp(-4 * time) * 9000;
    }),
  );
  return Buffer.from(Int16Array.from(samples).buffer);
}

async function photos() {
  // The keys become the file names; the balloons are caught at 0.35 of their way.
  for (const [name, drawing] of Object.entries({ balloons: balloons(0.35), kite, lunch })) {
    await sharp(Buffer.from(drawing))
      .jpeg({ quality: 82, mozjpeg: true })
      .toFile(on(`${name}.jpg`));
  }
}

async function recordings() {
  writeFileSync(aside('tune.raw'), musicBox());
  // Raw samples carry no header, so format, rate and channel must stand before their `-i`.
  const sound = ['-f', 's16le', '-ar', String(rate), '-ac', '1', '-i', aside('tune.raw')];
  ffmpeg(...sound, '-b:a', '48k', on('song.mp3'));

  // At 12 frames a second these last 8 seconds, as long as the tune; change one and the other must
  // follow, or `-shortest` cuts the longer.
  const frames = 96;
  for (let frame = 0; frame < frames; frame++) {
    const picture = sharp(Buffer.from(balloons(frame / frames))).resize(640);
    // Three digits, to match the `%03d` by which ffmpeg finds the frames.
    await picture.png().toFile(aside(`${String(frame).padStart(3, '0')}.png`));
  }
  const film = ['-framerate', '12', '-i', aside('%03d.png'), ...sound];
  // `yuv420p` wants even sides, which 640 by 360 has; `+faststart` puts the index first, so that
  // playing can begin before the whole file is there.
  const form = ['-pix_fmt', 'yuv420p', '-crf', '28', '-b:a', '48k', '-shortest', '-movflags', '+faststart'];
  ffmpeg(...film, ...form, on('balloons.mp4'));
}

async function timetable() {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const page = await browser.newPage();
  await page.goto(`file://${on('timetable.html')}`);
  // Chromium leaves backgrounds out of a print unless told otherwise.
  await page.pdf({ path: on('timetable.pdf'), format: 'A4', printBackground: true });
  await browser.close();
}

/** The least that a word processor takes for a document. */
function packingList() {
  const lines = [
    '農莊旅行：要帶的東西',
    'Farm trip: what to bring',
    '水樽 Water bottle',
    '雨衣 Raincoat',
    '帽子 Sun hat',
  ];
  // The text goes into the XML as it is, so a line must not hold "&" or "<".
  const body = lines.map((line) => `<w:p><w:r><w:t>${line}</w:t></w:r></w:p>`).join('');
  const schemas = 'http://schemas.openxmlformats.org';
  const office = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document.main+xml';
  const parts = {
    '[Content_Types].xml': `<Types xmlns="${schemas}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="${office}"/></Types>`,
    '_rels/.rels': `<Relationships xmlns="${schemas}/package/2006/relationships"><Relationship Id="a" Type="${schemas}/officeDocument/2006/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
    'word/document.xml': `<w:document xmlns:w="${schemas}/wordprocessingml/2006/main"><w:body>${body}</w:body></w:document>`,
  };
  for (const [name, text] of Object.entries(parts)) {
    mkdirSync(dirname(aside(name)), { recursive: true });
    writeFileSync(aside(name), `<?xml version="1.0" encoding="UTF-8"?>${text}`);
  }
  // Run inside the workshop with relative names, so that the parts lie at the archive's root,
  // where a reader of docx looks for them.
  execFileSync('zip', ['-q', '-X', aside('list.docx'), ...Object.keys(parts)], { cwd: workshop });
  writeFileSync(on('packing list.docx'), readFileSync(aside('list.docx')));
}

await photos();
await recordings();
await timetable();
packingList();
