// Draws the app's pictures: assets/svg/ holds the sources, everything else in assets/ is made from them here.
// Run `node scripts/pictures.mjs` after a change to a drawing and commit both.
import { mkdir, readFile, readdir, rm } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

const assets = join(dirname(fileURLToPath(import.meta.url)), '..', 'assets');

/** Each edition's drawing, its theme colour, and the drawing's other colours: eyes, pale parts. */
const editions = {
  TAMSA_APP: { drawing: 'icon_tamsa_transparent', theme: '#e23050', eyes: '#b2213b', pale: ['#f9c3cd'] },
  FENROW_APP: { drawing: 'icon_fenrow_transparent', theme: '#2f6cc6', pale: ['#90b9f5'] },
  OD_APP: { drawing: 'icon_oduna_transparent', theme: '#3c9cdc', pale: ['#c5e5fa', '#87c4ed'] },
  KV_APP: { drawing: 'icon_kv_transparent', theme: '#da2128', pale: ['#f7b9bb', '#ee8286'] },
  WB_APP: { drawing: 'icon_wbkg_transparent', theme: '#8bc34a', pale: ['#c0e398'] },
};

/** The colours of the home banner in each edition: sky, roof, side roofs, mast. */
const bannerColours = ['#fadee4', '#e23050', '#f7b7c3', '#b2213b'];
const banners = {
  TAMSA_APP: bannerColours,
  FENROW_APP: ['#cbddf7', '#2f6cc6', '#90b9f5', '#11438e'],
  OD_APP: ['#c5e5fa', '#3c9cdc', '#87c4ed', '#1369a3'],
  KV_APP: ['#ffe0e1', '#da2128', '#f0a3a6', '#ba0b12'],
  WB_APP: ['#ebfcd7', '#6fa62f', '#bfdb9e', '#578522'],
};

/** The tiles that the OD_APP edition shows in its own blue: ground, main colour, dark colour, accent. */
const odColours = ['#cfe9fb', '#3c9cdc', '#1369a3', '#ffc24b'];
const odTiles = {
  message: ['#dfeffe', '#4a9be8', '#2767ad', '#f2637e'],
  notice: ['#fff0d2', '#ffb83d', '#d9830a', '#f2637e'],
  calendar: ['#ffe4e9', '#f2637e', '#c43a58', '#ffb83d'],
  album: ['#ece6fd', '#9a80e8', '#6447bd', '#ffb83d'],
  video: ['#ece6fd', '#9a80e8', '#6447bd', '#ffb83d'],
  schoolInfo: ['#dfeffe', '#4a9be8', '#2767ad', '#f2637e'],
};

/** The drawing with colours exchanged, all at once, so that two of them can change places. */
const recolour = (svg, from, to) => svg.replace(/#[0-9a-f]{3,6}\b/g, (colour) => to[from.indexOf(colour)] ?? colour);

const source = (name) => readFile(join(assets, 'svg', `${name}.svg`), 'utf8');

async function save(picture, name) {
  const file = join(assets, `${name}.png`);
  await mkdir(dirname(file), { recursive: true });
  await picture.png({ compressionLevel: 9 }).toFile(file);
}

/** A drawing comes out as wide as it says itself. */
const draw = (svg, name) => save(sharp(Buffer.from(svg)), `pictures/${name}`);

/** The drawing in the middle of a square, `share` of its width. */
const framed = (svg, size, share, ground = 'none') => {
  const inner = svg.replace(/<svg [^>]*>/, (tag) => {
    const place = `x="${(size * (1 - share)) / 2}" y="${(size * (1 - share)) / 2}"`;
    return tag.replace(/width="\d+"/, `${place} width="${size * share}" height="${size * share}"`);
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
    <path d="M0 0h${size}v${size}H0z" fill="${ground}"/>${inner}</svg>`;
};

/** White alone, as opaque as the given drawing is bright. */
async function silhouette(svg) {
  const { data, info } = await sharp(Buffer.from(svg))
    .flatten({ background: '#000' })
    .extractChannel(0)
    .raw()
    .toBuffer({ resolveWithObject: true });
  const size = { width: info.width, height: info.height };
  return sharp({ create: { ...size, channels: 3, background: '#fff' } }).joinChannel(data, {
    raw: { ...size, channels: 1 },
  });
}

/** What the phone shows of an edition: its place in the launcher, and its sign beside a notification. */
async function drawLauncher(edition, { drawing, theme, eyes, pale }) {
  const svg = await source(`editions/${drawing}`);
  const onTheme = recolour(svg, [theme, '#fff'], ['#fff', theme]);
  const holes = ['#fff', eyes];
  const mask = svg.replace(/#[0-9a-f]{3,6}\b/g, (colour) =>
    holes.includes(colour) ? '#000' : pale.includes(colour) ? '#aaa' : '#fff',
  );
  const folder = `editions/${edition}`;
  await save(sharp(Buffer.from(svg)), `${folder}/splash`);
  await save(sharp(Buffer.from(framed(onTheme, 1024, 0.8, theme))).removeAlpha(), `${folder}/icon`);
  // Android cuts any shape out of the middle two thirds.
  await save(sharp(Buffer.from(framed(onTheme, 1024, 0.52))), `${folder}/adaptive_foreground`);
  await save(await silhouette(framed(mask, 1024, 0.52)), `${folder}/adaptive_monochrome`);
  await save(await silhouette(framed(mask, 96, 1)), `${folder}/notification`);
}

/** The drawing holds each text twice, marked with its `lang`. */
async function drawInBothLanguages(name) {
  const svg = await source(name);
  for (const [suffix, other] of Object.entries({ zh: 'en', eng: 'zh' })) {
    const own = svg.replace(new RegExp(`<text lang="${other}".*?</text>`, 'g'), '');
    await draw(own, name.replace('walkthrough_', `walkthrough_${suffix}_`));
  }
}

await rm(join(assets, 'pictures'), { recursive: true, force: true });

for (const folder of await readdir(join(assets, 'svg'))) {
  for (const file of await readdir(join(assets, 'svg', folder))) {
    const name = `${folder}/${file.replace('.svg', '')}`;
    if (name.startsWith('aialbum/walkthrough_')) await drawInBothLanguages(name);
    else if (name !== 'scenes/home_banner') await draw(await source(name), name);
  }
}
for (const [edition, colours] of Object.entries(banners)) {
  await draw(recolour(await source('scenes/home_banner'), bannerColours, colours), `scenes/home_banner_${edition}`);
}
for (const [tile, colours] of Object.entries(odTiles)) {
  await draw(recolour(await source(`tiles/appIcon_${tile}_default`), colours, odColours), `tiles/appIcon_${tile}_od`);
}
for (const [edition, parts] of Object.entries(editions)) await drawLauncher(edition, parts);
