import { browserTab } from '../../platform/browserTab';
import { links } from '../../platform/links';
import type { ScreenNavigation } from '../../shell';
import { idOfEmbedUrl } from '../players/youtube';
import { playerParams, type SchoolVideo, videoType } from './schoolVideo';

export function openVideo(video: SchoolVideo, navigation: ScreenNavigation<'VideoList'>): void {
  switch (video.video_type) {
    case videoType.youtube:
      return navigation.navigate('YoutubePlayer', { ...navigation.params, videoId: idOfEmbedUrl(video.embed_url) });
    case videoType.file:
      return navigation.navigate('AVPlayerWithDownload', playerParams(video));
    case videoType.link:
      return void openPage(video.video_url).catch(() => undefined);
  }
}

const openPage = async (url: string) =>
  (await browserTab.isAvailable()) ? browserTab.open(url, 'sheet') : links.open(url);
