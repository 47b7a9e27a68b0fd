import { datetimeText } from '../../lib/dates';
import { files, uriOf } from '../../platform/files';
import { rnLog } from '../../platform/log';
import { shareSheet } from '../../platform/shareSheet';
import { system } from '../../platform/system';
import { workbook } from '../../platform/workbook';
import { safeFileName } from '../../viewers';
import { exportRows } from './exportRows';
import type { Room } from './state';

/** Writes the loaded messages to a workbook and offers it to other apps. It fails silently. */
export async function exportSheet(room: Room): Promise<void> {
  const time = datetimeText(new Date()).replace(/\D/g, '');
  const name = safeFileName(`GroupChatExport_${room.params.title}_${time}.xlsx`);
  const file = `${files.folders.library}/${name}`;
  // Android shares only from the cache folder.
  const shared = system.os === 'ios' ? file : uriOf(`${files.folders.cache}/${name}`);
  try {
    const rows = exportRows(room.state.folded.dataSource, room.audience);
    await workbook.write(file, { name: 'GroupChatExport', rows });
    if (shared !== file) await files.copy(file, shared);
    await shareSheet.open({ files: [shared], title: 'File Sharing', subject: 'File Sharing' });
  } catch (error) {
    rnLog('exportExcel', String(error));
  }
}
