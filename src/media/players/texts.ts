import { languagePack } from '../../lib/languages';

export const langPack = languagePack({
  title: { zh: '影片播放器', cn: '影片播放器', english: 'Video Player' },
});
