export { GroupChatDownloadList } from './GroupChatDownloadList';
export { GroupChatMain } from './GroupChatMain';
export { GroupChatRoom } from './GroupChatRoom';
export { GroupChatUsers } from './GroupChatUsers';
