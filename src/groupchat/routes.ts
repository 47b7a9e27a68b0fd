import type { ChatPushData } from '../shell';

declare module '../shell/routes/types' {
  interface Routes {
    GroupChatMain: NoParams;
    GroupChatRoom: NoParams;
    GroupChatUsers: NoParams;
    GroupChatDownloadList: NoParams;
  }

  interface LiveScreens {
    GroupChatRoom: {
      state: Readonly<{ rowData: { topic?: unknown } }>;
      _axiosDataSource(reason: 'newMessage'): void;
    };
    GroupChatMain: {
      _fetchConversationInfo(record: ChatPushData, done: (record: ChatPushData) => void): void;
      _goChatRoomForNotif(record: ChatPushData): void;
    };
  }
}
