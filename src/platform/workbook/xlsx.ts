// The spreadsheet libraries need a `Blob` made of bytes or a worker, and a phone has neither.
import { strToU8, zipSync } from 'fflate';
import { escapeHtml } from '../../lib/escapeHtml';
import type { Sheet } from './types';

const schemas = 'http://schemas.openxmlformats.org';
const main = `${schemas}/spreadsheetml/2006/main`;
const relations = `${schemas}/officeDocument/2006/relationships`;
const contentType = 'application/vnd.openxmlformats-officedocument.spreadsheetml';

/** A longer cell makes the whole file count as damaged. */
const maxTextLength = 32_767;

/** What XML can't hold, and an underscore that would read as the format's own escape. */
const unwritable = /[\0-\x08\v\f\r\x0e-\x1f\ud800-\udfff\ufffe\uffff]|_(?=x[0-9a-fA-F]{4}_)/gu;

const escaped = (text: string): string =>
  escapeHtml(
    text.replace(
      unwritable,
      (character) => `_x${character.charCodeAt(0).toString(16).toUpperCase().padStart(4, '0')}_`,
    ),
  );

/** "A" for 0, "AA" for 26. */
const columnName = (index: number): string =>
  index < 0 ? '' : columnName(Math.floor(index / 26) - 1) + String.fromCharCode(65 + (index % 26));

const cell = (value: string | number, place: string): string =>
  typeof value === 'number'
    ? `<c r="${place}"><v>${value}</v></c>`
    : `<c r="${place}" t="inlineStr"><is><t xml:space="preserve">${escaped(value.slice(0, maxTextLength))}</t></is></c>`;

const row = (values: Sheet['rows'][number], index: number): string =>
  `<row r="${index + 1}">${values.map((value, column) => cell(value, columnName(column) + (index + 1))).join('')}</row>`;

const relationship = (type: string, target: string): string =>
  `<Relationships xmlns="${schemas}/package/2006/relationships">` +
  `<Relationship Id="rId1" Type="${relations}/${type}" Target="${target}"/></Relationships>`;

/** The bytes of an .xlsx file with one sheet. */
export function xlsxBytes({ name, rows }: Sheet): Uint8Array {
  const entries = {
    '[Content_Types].xml':
      `<Types xmlns="${schemas}/package/2006/content-types">` +
      '<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>' +
      '<Default Extension="xml" ContentType="application/xml"/>' +
      `<Override PartName="/xl/workbook.xml" ContentType="${contentType}.sheet.main+xml"/>` +
      `<Override PartName="/xl/worksheets/sheet1.xml" ContentType="${contentType}.worksheet+xml"/></Types>`,
    '_rels/.rels': relationship('officeDocument', 'xl/workbook.xml'),
    'xl/workbook.xml':
      `<workbook xmlns="${main}" xmlns:r="${relations}">` +
      `<sheets><sheet name="${escaped(name)}" sheetId="1" r:id="rId1"/></sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': relationship('worksheet', 'worksheets/sheet1.xml'),
    'xl/worksheets/sheet1.xml': `<worksheet xmlns="${main}"><sheetData>${rows.map(row).join('')}</sheetData></worksheet>`,
  };
  const declaration = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n';
  return zipSync(Object.fromEntries(Object.entries(entries).map(([path, xml]) => [path, strToU8(declaration + xml)])));
}
