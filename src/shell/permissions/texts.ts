import { languagePack } from '../../lib/languages';

/** What the alert about refused permissions says. */
export const refusalTexts = languagePack({
  noPermission: {
    zh: '"%funcType%"功能需要以下裝置權限。\n\n',
    cn: '"%funcType%"功能需要以下装置权限。\n\n',
    english: 'The "%funcType%" function requires the following device permissions.\n\n',
  },
  kinds: {
    photoCamera: { zh: '相機', cn: '相机', english: 'Photo Camera' },
    photoLibrary: { zh: '相片庫', cn: '相片库', english: 'Photo Library' },
    videoCamera: { zh: '攝錄機', cn: '摄录机', english: 'Video Camera' },
    videoLibrary: { zh: '影片庫', cn: '影片库', english: 'Video Library' },
    voiceRecorder: { zh: '錄音', cn: '录音', english: 'Voice Recorder' },
    qrcodeCamera: { zh: '二維碼掃描器', cn: '二维码扫描器', english: 'QRCode Scanner' },
  },
  permissions: {
    CAMERA: { zh: '相機', cn: '相机', english: 'Camera' },
    READ_MEDIA_IMAGES: { zh: '讀取相片', cn: '读取相片', english: 'Read Photos' },
    READ_MEDIA_VIDEO: { zh: '讀取影片', cn: '读取影片', english: 'Read Videos' },
    RECORD_AUDIO: { zh: '咪高峰', cn: '咪高峰', english: 'Microphone' },
    READ_EXTERNAL_STORAGE: { zh: '讀取檔案及媒體', cn: '读取档案及媒体', english: 'Read Files & Media' },
    WRITE_EXTERNAL_STORAGE: { zh: '寫入檔案及媒體', cn: '写入档案及媒体', english: 'Write Files & Media' },
  },
});
