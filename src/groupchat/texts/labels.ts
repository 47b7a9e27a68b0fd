import { languagePack } from '../../lib/languages';

/** What screen readers call the chat's glyphs and marks. */
export const labels = languagePack({
  newCount: { zh: '%count%個新訊息', cn: '%count%个新讯息', english: '%count% new' },
  bookmarks: { zh: '書籤', cn: '书签', english: 'Bookmarks' },
  bookmarked: { zh: '已加入書籤', cn: '已加入书签', english: 'Bookmarked' },
  unread: { zh: '未讀', cn: '未读', english: 'New' },
  actions: { zh: '訊息選項', cn: '讯息选项', english: 'Message options' },
  export: { zh: '匯出', cn: '导出', english: 'Export' },
  clearCache: { zh: '清空緩存', cn: '清空缓存', english: 'Clear cache' },
  clearKeyword: { zh: '清除關鍵字', cn: '清除关键字', english: 'Clear keyword' },
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
  toNewest: { zh: '前往最新訊息', cn: '前往最新讯息', english: 'Go to newest message' },
  recipients: { zh: '%count%位發送對象', cn: '%count%位发送对象', english: '%count% recipients' },
  attach: { zh: '加入相片或影片', cn: '加入相片或影片', english: 'Attach photo or video' },
  removeFiles: { zh: '移除附件', cn: '移除附件', english: 'Remove attachment' },
  dropQuote: { zh: '取消回覆或修改', cn: '取消回复或修改', english: 'Cancel reply or edit' },
  record: { zh: '錄音', cn: '录音', english: 'Record voice message' },
  stopRecording: { zh: '停止錄音', cn: '停止录音', english: 'Stop recording' },
  discardVoice: { zh: '刪除錄音', cn: '删除录音', english: 'Discard voice message' },
  photo: { zh: '相片%number%', cn: '相片%number%', english: 'Photo %number%' },
  video: { zh: '播放影片', cn: '播放影片', english: 'Play video' },
  play: { zh: '播放', cn: '播放', english: 'Play' },
  pause: { zh: '暫停', cn: '暂停', english: 'Pause' },
  position: { zh: '播放位置', cn: '播放位置', english: 'Position' },
});
