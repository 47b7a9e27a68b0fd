import type { Conversation } from './conversation';
import type { GroupChatDownloadList } from './GroupChatDownloadList';
import type { GroupChatMain } from './GroupChatMain';
import type { GroupChatRoom } from './GroupChatRoom';
import type { RecipientsParams } from './users/sections';

export interface RoomParams {
  title: string;
  rowData: Conversation;
  /** Follows the room's flag when the picker has slid in or out. */
  displayUserPicker: boolean;
  /** "2024-03-09 07:05:03", or empty when the member has never been here. */
  lastReadTime: string;
  /** Only bookmarked messages are shown. */
  bookmark?: boolean;
}

declare module '../shell/routes/types' {
  interface Routes {
    GroupChatMain: NoParams;
    GroupChatRoom: RoomParams;
    GroupChatUsers: RecipientsParams;
    GroupChatDownloadList: { topic: string };
  }

  interface LiveScreens {
    GroupChatMain: Pick<GroupChatMain, 'state' | 'setStateAsync' | '_fetchConversationInfo' | '_goChatRoomForNotif'>;
    GroupChatRoom: GroupChatRoom;
    GroupChatDownloadList: Pick<GroupChatDownloadList, '_emptyDownload'>;
  }
}
