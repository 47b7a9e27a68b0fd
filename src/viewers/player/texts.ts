import { languagePack } from '../../lib/languages';

const stream = { zh: '否，以串流播放。', cn: '否，以串流播放。', english: 'No, play by streaming.' };

export const langPack = languagePack({
  confirmation: { zh: '詢問', cn: '询问', english: 'Confirmation' },
  doYouDownload: {
    zh: '是否先下載媒體檔案，使播放更流暢？',
    cn: '是否先下载媒体档案，使播放更流畅？',
    english: 'Do you download the media file first to make the playback smoother?',
  },
  yes: { zh: '是，先下載。', cn: '是，先下载。', english: 'Yes, download it first.' },
  no: stream,
  doYouRedownload: {
    zh: '裝置內有早前下載的檔案，是否使用？',
    cn: '装置内有之前下载的档案，是否使用？',
    english: 'There is a previous downloaded file in the device storage. Do you want to use it?',
  },
  useDownload: { zh: '是，使用已下載的檔案。', cn: '是，使用已下载的档案。', english: 'Yes, use the downloaded file.' },
  downloadAgain: { zh: '否，重新下載檔案。', cn: '否，重新下载档案。', english: 'No, download the file again.' },
  useHLS: stream,
  close: { zh: '關閉', cn: '关闭', english: 'Close' },
});
