import { languagePack } from '../../lib/languages';

export const hubTexts = languagePack({
  title: { zh: '相冊列表', cn: '相册列表', english: 'Album List' },
  genTokenError: {
    zh: '未能產生TAMSAPLUMO登錄令牌，請稍後再試。',
    cn: '未能生成TAMSAPLUMO登录令牌，请稍后再试。',
    english: 'Fail to generate TamsaPlumo Token.',
  },
  noData: { zh: '沒有相冊', cn: '没有相册', english: 'No Album' },
  groupAlbum: { zh: '公開相冊', cn: '公开相册', english: 'Public Albums' },
  personalAlbum: { zh: '個人相冊', cn: '个人相册', english: 'Personal Albums' },
  selectAlbumType: { zh: '相冊類型選項', cn: '相册类型选项', english: 'Album Type Options' },
  displayGroupAlbum: {
    zh: '包含活動的所有相片',
    cn: '包含活动的所有相片',
    english: 'Contains all photos of the event',
  },
  displayPersonalAlbum: {
    zh: '包含有你子女的相片',
    cn: '包含有你子女的相片',
    english: 'Contains photos with your child',
  },
  bookmark: { zh: '我的最愛', cn: '我的最爱', english: 'My Favorites' },
  initFaceProcess: {
    zh: '雲端系統仍在處理你上載的參考相片，暫時不能更改。',
    cn: '云端系统仍在处理你上传的参考相片，暂时不能更改。',
    english:
      'The cloud system is still processing the reference avatar you uploaded. You cannot change the reference avatar at this time.',
  },
  /** The wand mark stands between the two. */
  spotlight1: {
    zh: '設定「系統參考相片」後，Tamsa雲端系統會以「AI人臉識別」掃描學校指定的相冊（縮圖右上角標有［',
    cn: '设定「系统参考相片」后，Tamsa云端系统会以「AI人脸识别」扫描学校指定的相册（缩略图右上角标有［',
    english:
      'Once the "system reference photo" is set up, the Tamsa cloud system uses "AI facial recognition" to scan the school\'s designated albums (marked with [',
  },
  spotlight2: {
    zh: '］），辨認並篩選出有你子女的相片。',
    cn: '］），识别并筛选出有你子女的相片。',
    english: '] in the top-right corner of the album thumbnail), identify and filter photos that include your child.',
  },
});

/** The two kinds of albums, with the keys of their name and their line in the picker. */
export const albumTypes = {
  class: { name: 'groupAlbum', line: 'displayGroupAlbum' },
  personal: { name: 'personalAlbum', line: 'displayPersonalAlbum' },
} as const;

export type AlbumType = keyof typeof albumTypes;
