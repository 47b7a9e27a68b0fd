import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { strFromU8, unzipSync } from 'fflate';

const unescaped = (xml: string) =>
  xml
    .replace(/&#(\d+);/g, (_, code: string) => String.fromCharCode(Number(code)))
    .replace(/_x([0-9A-F]{4})_/g, (_, code: string) => String.fromCharCode(parseInt(code, 16)));

/** The one sheet of an .xlsx file that the app wrote: text cells as texts, number cells as numbers. */
export function readWorkbook(bytes: Uint8Array): { name: string; rows: (string | number)[][] } {
  const entries = unzipSync(bytes);
  const [, name = ''] = /<sheet name="(.*?)"/.exec(strFromU8(entries['xl/workbook.xml']!)) ?? [];
  const rows = [...strFromU8(entries['xl/worksheets/sheet1.xml']!).matchAll(/<row .*?<\/row>/gs)].map(([row]) =>
    [...row.matchAll(/<v>(.*?)<\/v>|<t [^>]*>(.*?)<\/t>/gs)].map(([, number, text = '']) =>
      number === undefined ? unescaped(text) : Number(number),
    ),
  );
  return { name: unescaped(name), rows };
}

/** The workbook that these steps hand to the share sheet. */
export async function exported(page: Page, steps: () => Promise<unknown>) {
  const download = page.waitForEvent('download');
  await steps();
  return readWorkbook(readFileSync(await (await download).path()));
}
