import type { AppHandle } from '../contract';
import { noticeLink } from '../links/forms';
import { handleChatPush } from './chatPush';
import { tell, whenNoneAsks } from './prompt';
import { kindOf, type ReceivedPush } from './readPush';
import { whenStarted } from './whenStarted';

/** Sorts a push by its kind and handles it. */
export function handlePush(app: AppHandle, push: ReceivedPush): void {
  const kind = kindOf(push.data);
  if (kind === 'chat') handleChatPush(app, push);
  else whenNoneAsks(app, () => (kind === 'notice' ? void followNotice(app, push) : tell(app, push)));
}

/** The link handling takes a notice from here and asks what there is to ask. */
async function followNotice(app: AppHandle, { title, body, data }: ReceivedPush): Promise<void> {
  const url = noticeLink({ noticeId: String(data['notice_id']), memberId: String(data['user_id']), title, body });
  await whenStarted(app);
  app._handleUrlScheme({ url });
}
