import { type AppHandle, noticeMark } from '../../shell';
import { IconButton } from '../../ui';
import { langPack } from '../texts';

/** Sets the member's bookmark on a notice, and takes it away. */
export function Bookmark({ app, noticeId }: { app: AppHandle; noticeId: string | number }) {
  const { noticeBookmarkArr, asyncStorage, language } = app.state;
  const marked = noticeBookmarkArr.includes(noticeMark(noticeId, asyncStorage.id));
  return (
    <IconButton
      name="star"
      label={langPack[language].bookmark}
      color={marked ? 'orange' : '#CCC'}
      onPress={() => app._setNoticeBookmarkAsyncStorage(noticeId)}
    />
  );
}
