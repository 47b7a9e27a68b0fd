import type { LanguageCode } from '../../lib/languages';
import { browserTab } from '../../platform/browserTab';
import { links } from '../../platform/links';
import { system } from '../../platform/system';
import type { ScreenNavigation } from '../../shell';
import { showQuestion } from '../../ui';
import { playerParams, type SchoolVideo, videoType } from '../videos/schoolVideo';
import { langPack } from './texts';

const quietly = (opening: Promise<void>) => void opening.catch(() => undefined);

/** A file plays in the app. For a page the member chooses the browser, where the phone has more than one. */
export async function openVideo(
  video: SchoolVideo,
  navigation: ScreenNavigation<'Video'>,
  language: LanguageCode,
): Promise<void> {
  const type = video.video_type;
  if (type === videoType.file) return navigation.navigate('AVPlayerWithDownload', playerParams(video));
  if (type !== videoType.youtube && type !== videoType.link) return;

  const url = type === videoType.youtube ? video.embed_url : video.video_url;
  const outside = () => quietly(links.open(url));
  const inside = () =>
    system.os === 'ios' ? quietly(browserTab.open(url, 'titled')) : navigation.push('InAppBrowser', { url, title: '' });
  if (!(await browserTab.isAvailable().catch(() => false))) return outside();
  if (!navigation.isOnTop) return;

  const texts = langPack[language];
  showQuestion({
    title: texts.confirmation,
    message: type === videoType.youtube ? texts.pleaseSelectYoutubeOption : texts.pleaseSelectVideoOption,
    buttons: [
      { text: texts.internalBrowser, onPress: inside },
      { text: texts.externalBrowser, onPress: outside },
      { text: texts.cancel },
    ],
    dismissable: true,
  });
}
