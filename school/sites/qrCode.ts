import sharp from 'sharp';

/** Holds "https://payment.school.example/fps/maple": one number a row, one bit a square. */
const rows = `
  1fd3c57f 105d1c41 1747ae5d 1744ee5d 175e8c5d 10521541 1fd5557f 00173700 1cdc11f3 0a1caf63 06f2ae5d 150823b8 0acb2161
  10013363 1df1bf11 03934450 00dce141 0294bbe7 1ffa3a59 0504b600 1f6bb3fa 001d351d 1fc9ed51 10537310 1748d3fa 1744eb1d
  17522b93 105893c8 1fd7b1b1`
  .trim()
  .split(/\s+/)
  .map((row) => parseInt(row, 16));

/** The code in which the school's account stands, with its quiet zone. */
export function qrCode(): Promise<Buffer> {
  const size = rows.length;
  const squares = rows.flatMap((row, y) =>
    Array.from({ length: size }, (_, x) => ((row >> (size - 1 - x)) & 1 ? `M${x + 4} ${y + 4}h1v1h-1z` : '')),
  );
  const side = size + 8;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${side * 12}" height="${side * 12}" viewBox="0 0 ${side} ${side}">
    <rect width="${side}" height="${side}" fill="#fff"/><path d="${squares.join('')}" shape-rendering="crispEdges"/></svg>`;
  return sharp(Buffer.from(svg)).png().toBuffer();
}
