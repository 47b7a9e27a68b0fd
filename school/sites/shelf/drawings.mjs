/**
 * Builds the shelf's pictures as SVG text. Small helpers draw a cloud, a tree or a balloon around
 * its own origin, then shift and scale it into place, and the scenes join these pieces with
 * backgrounds of their own. The balloon scene is a function of time, so that it gives single
 * stills as well as the frames of a film; the kite and the lunch are fixed strings, made once on
 * import.
 */
const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

/**
 * The origin is the centre of the left puff, so the cloud reaches from there mostly to the right:
 * at size 1 from x - 34 to x + 124.
 */
const cloud = (x, y, size) =>
  `<g transform="translate(${x} ${y}) scale(${size})" fill="#fff" opacity=".92"><circle cx="0" cy="0" r="34"/><circle cx="42" cy="-16" r="44"/><circle cx="88" cy="0" r="36"/><rect x="-4" y="0" width="96" height="35" rx="17"/></g>`;

/**
 * The origin lies near the foot: the trunk goes 20 units below it, which sets the tree into the
 * hill instead of on its edge.
 */
const tree = (x, y, size, colour) =>
  `<g transform="translate(${x} ${y}) scale(${size})"><rect x="-7" y="-40" width="14" height="60" rx="5" fill="#8a5a3c"/><circle cx="0" cy="-78" r="46" fill="${colour}"/><circle cx="-30" cy="-52" r="30" fill="${colour}"/><circle cx="30" cy="-52" r="30" fill="${colour}"/></g>`;

/**
 * The origin is inside the envelope, with the basket 160 to 192 units below. The ropes come first,
 * so that envelope and basket cover their ends.
 */
const balloon = (x, y, size, [main, stripe]) => `<g transform="translate(${x} ${y}) scale(${size})">
  <path d="M-34 96l22 70M34 96l-22 70" stroke="#6b4a35" stroke-width="4"/>
  <path d="M0-110c66 0 104 46 104 100 0 52-44 86-66 110h-76c-22-24-66-58-66-110 0-54 38-100 104-100z" fill="${main}"/>
  <path d="M0-110c30 0 46 46 46 100 0 52-18 86-28 110h-36c-10-24-28-58-28-110 0-54 16-100 46-100z" fill="${stripe}"/>
  <rect x="-20" y="160" width="40" height="32" rx="6" fill="#b5793f"/><path d="M-22 168h44" stroke="#8a5a3c" stroke-width="5"/>
</g>`;

/** Balloons over the hills, from one side to the other as the time goes from 0 to 1. */
export function balloons(time) {
  // Each piece takes its own share of the drift, which gives depth: from time 0 to 1 the large
  // balloon goes 520 units, the smallest 260 and the clouds 78 to 130.
  const drift = time * 520;
  // One full wave from time 0 to 1, so a balloon ends at the height where it began. With phase 0
  // it is 26 units lower at 0.25, as y grows downwards, and 26 higher at 0.75.
  const bob = (phase) => Math.sin(2 * Math.PI * (time + phase)) * 26;
  // SVG paints in the order of the text: sky, clouds, hills with the trees between them, and the
  // balloons last, in front of everything.
  return svg(
    1600,
    900,
    `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#7cc4f0"/><stop offset="1" stop-color="#fdeed3"/></linearGradient></defs>
    <rect width="1600" height="900" fill="url(#sky)"/><circle cx="1340" cy="170" r="78" fill="#ffd45e"/>
    ${cloud(180 + drift * 0.2, 190, 1.3)}${cloud(900 + drift * 0.15, 120, 1)}${cloud(1180 + drift * 0.25, 330, 0.8)}
    <path d="M0 640q300-170 700-40t900-90v390H0z" fill="#b9dc8c"/>
    <path d="M0 740q420-150 860-30t740-60v250H0z" fill="#8cc563"/>
    ${tree(210, 730, 1.1, '#5fa04a')}${tree(340, 750, 0.8, '#74b455')}${tree(1330, 720, 1.2, '#5fa04a')}
    <path d="M0 830q500-90 1000-10t600-30v110H0z" fill="#6cae4c"/>
    ${balloon(300 + drift, 330 + bob(0), 1.25, ['#e9506a', '#f7a6b3'])}
    ${balloon(760 + drift * 0.7, 230 + bob(0.4), 0.8, ['#3c9cdc', '#a8d6f5'])}
    ${balloon(1010 + drift * 0.5, 420 + bob(0.7), 0.62, ['#f2a93b', '#fbdc9d'])}`,
  );
}

/**
 * Bows on the kite's string, each 92 lower than the one before; the odd ones are pushed 30 to the
 * right to follow its curve. The centres come to (600, 730), (568, 822), (476, 914) and (444,
 * 1006). A further knot needs a further colour in the list below.
 */
const tail = [0, 1, 2, 3].map((knot) => {
  const [x, y] = [600 - knot * 62 + (knot % 2) * 30, 730 + knot * 92];
  return `<path d="M${x - 30} ${y - 14}l60 28v-28l-60 28z" fill="${['#e9506a', '#f2a93b', '#3c9cdc', '#7fbf58'][knot]}"/>`;
});

/** A picture that stands upright. */
export const kite = svg(
  1200,
  1600,
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="#4ea3dd"/><stop offset="1" stop-color="#d8f0fb"/></linearGradient></defs>
  <rect width="1200" height="1600" fill="url(#sky)"/>${cloud(160, 300, 1.6)}${cloud(820, 820, 1.2)}${cloud(90, 1010, 0.9)}
  <path d="M640 640C560 760 640 830 560 900s-30 120-90 200 60 130 20 260" fill="none" stroke="#fff" stroke-width="5"/>
  ${tail.join('')}
  <path d="M700 180L900 400 640 650 480 380z" fill="#e9506a"/><path d="M700 180L690 395 480 380z" fill="#f7c548"/>
  <path d="M900 400L690 395 640 650z" fill="#3c9cdc"/><path d="M700 180L640 650M480 380l420 20" stroke="#fff" stroke-width="7"/>
  <path d="M0 1400q330-110 640-40t560-60v300H0z" fill="#8cc563"/><path d="M0 1500q420-80 760-20t440-30v150H0z" fill="#6cae4c"/>
  ${tree(980, 1440, 1.5, '#5fa04a')}`,
);

/**
 * A sunflower spiral: 2.4 radians is close to the golden angle, and the square root keeps the peas
 * evenly dense from the middle outwards. The last one, 21, lies about 78 from the centre.
 */
const peas = Array.from({ length: 22 }, (_, pea) => {
  const [turn, far] = [pea * 2.4, 17 * Math.sqrt(pea)];
  return `<circle cx="${930 + far * Math.cos(turn)}" cy="${430 + far * Math.sin(turn)}" r="17" fill="${pea % 3 ? '#7fbf58' : '#93cf6b'}"/>`;
});

/** What there was for lunch, seen from above. */
export const lunch = svg(
  1600,
  1200,
  `<rect width="1600" height="1200" fill="#f6d9b4"/>
  <path d="M0 150h1600M0 450h1600M0 750h1600M0 1050h1600" stroke="#eecb9e" stroke-width="10"/>
  <circle cx="800" cy="612" r="452" fill="#000" opacity=".09"/><circle cx="800" cy="600" r="450" fill="#fff"/><circle cx="800" cy="600" r="360" fill="#eef4f8"/>
  <circle cx="660" cy="520" r="170" fill="#fffdf6"/><circle cx="618" cy="490" r="15" fill="#3b2a26"/><circle cx="706" cy="490" r="15" fill="#3b2a26"/>
  <path d="M622 556q40 40 82 0" fill="none" stroke="#3b2a26" stroke-width="11" stroke-linecap="round"/><circle cx="586" cy="538" r="18" fill="#f7a6a0"/><circle cx="736" cy="538" r="18" fill="#f7a6a0"/>
  ${peas.join('')}
  <path d="M690 800q110-130 290-60-40 140-170 140-90 0-120-80z" fill="#f08a4b"/><path d="M980 740l90-50-20 80 30 60z" fill="#f08a4b"/><circle cx="760" cy="790" r="11" fill="#3b2a26"/>
  <rect x="170" y="300" width="44" height="620" rx="22" fill="#b9c4cc"/><ellipse cx="192" cy="300" rx="62" ry="92" fill="#c9d3da"/>
  <circle cx="1420" cy="260" r="120" fill="#7cc4f0"/><circle cx="1420" cy="260" r="92" fill="#ffe9b0"/>`,
);
