import type { CalendarList } from './calendar/CalendarList';
import type { NewMessageList } from './inbox/NewMessageList';
import type { NewNoticeList } from './NewNoticeList';

declare module '../shell/routes/types' {
  interface Routes {
    NewNoticeList: { noticePutTop?: string[] };
    /** `tintColor` is that of an unread message's dot. */
    NewMessageList: { tintColor?: string };
    CalendarList: { displayCalendar: boolean; isDescending: boolean };
  }

  interface LiveScreens {
    NewNoticeList: Pick<NewNoticeList, 'setState' | '_fetchData' | '_handleBackPress' | '_noteSigned'>;
    NewMessageList: Pick<NewMessageList, '_fetchData'>;
    CalendarList: Pick<CalendarList, '_toggleOrder'>;
  }
}
