import type { AppHandle } from '../contract';
import { noticeLink } from '../links/forms';
import { langPack } from '../texts';
import { handleChatPush } from './chatPush';
import { clearDelivered, mayPrompt, prompt } from './prompt';
import { kindOf, type ReceivedPush } from './readPush';
import { whenStarted } from './whenStarted';

/** Sorts a push by its kind and handles it. */
export function handlePush(app: AppHandle, push: ReceivedPush): void {
  const kind = kindOf(push.data);
  if (kind === 'chat') return handleChatPush(app, push);
  if (!mayPrompt(app)) return;
  if (kind === 'notice') void followNotice(app, push);
  else showPlain(app, push);
}

/** The link handling takes a notice from here and asks what there is to ask. */
async function followNotice(app: AppHandle, { title, body, data }: ReceivedPush): Promise<void> {
  const url = noticeLink({ noticeId: String(data['notice_id']), memberId: String(data['user_id']), title, body });
  await whenStarted(app);
  app._handleUrlScheme({ url });
}

function showPlain(app: AppHandle, { title, body }: ReceivedPush): void {
  const seen = () => {
    clearDelivered(app);
    app._getBadge();
  };
  prompt(app, title, body, [{ text: langPack[app.state.language].iGotIt, onPress: seen }]);
}
