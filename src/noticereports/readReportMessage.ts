import { type Id, read } from '../api';

const reportPageMessage = read.record({ notice_id: read.required(read.id) });

/** The notice that the report page asks to be shown; nothing for any other message. */
export function readReportMessage(text: string): Id | undefined {
  try {
    return reportPageMessage(JSON.parse(text)).notice_id;
  } catch {
    return undefined;
  }
}
