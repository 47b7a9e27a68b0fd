import type { NewNoticeList } from './NewNoticeList';

declare module '../shell/routes/types' {
  interface Routes {
    NewNoticeList: { noticePutTop?: string[] };
    NewMessageList: NoParams;
    CalendarList: { displayCalendar: boolean; isDescending: boolean };
  }

  interface LiveScreens {
    NewNoticeList: Pick<NewNoticeList, 'setState' | '_fetchData' | '_handleBackPress'>;
    NewMessageList: { _fetchData(): void };
  }
}
