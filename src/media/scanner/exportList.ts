import type { LanguageCode } from '../../lib/languages';
import { files, uriOf } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { shareSheet } from '../../platform/shareSheet';
import { system } from '../../platform/system';
import { workbook } from '../../platform/workbook';
import { importList } from './importList';
import { importSheet } from './importSheet';

/** How an export ended; a failure is the key of its text. */
type Outcome = 'shared' | 'cancelled' | 'listEmptyAlert' | 'genFailAlert' | 'shareFailAlert';

/** Writes the import list into a new workbook among the app's documents, and hands that to the share sheet. */
export async function exportList(language: LanguageCode, isStale: () => boolean): Promise<Outcome> {
  const volumes = await importList.read();
  if (volumes.length === 0) return 'listEmptyAlert';

  const name = `LibraryImportList_${Date.now()}.xlsx`;
  try {
    await workbook.write(`${files.folders.documents}/${name}`, importSheet(volumes, language));
  } catch {
    return 'genFailAlert';
  }
  if (isStale()) return 'cancelled';

  try {
    const result = await shareSheet.open({
      files: [await shareable(name)],
      title: 'File Sharing',
      subject: 'File Sharing',
    });
    rnLog('res', result);
    return result.success ? 'shared' : 'cancelled';
  } catch {
    return 'shareFailAlert';
  }
}

/** Android's share sheet can't reach the documents. */
async function shareable(name: string): Promise<string> {
  const file = `${files.folders.documents}/${name}`;
  if (system.os === 'ios') return file;
  const copy = `${files.folders.cache}/${name}`;
  await files.copy(file, copy);
  return uriOf(copy);
}
