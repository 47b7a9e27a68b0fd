export { NewNoticeList } from './NewNoticeList';
export { CalendarList } from './calendar/CalendarList';
export { NewMessageList } from './inbox/NewMessageList';
