/** Keys of the device's key-value store that more than one file uses. */
export const storedKeys = {
  token: 'zurerAziradToken',
  platformToken: 'tamsaPlumoToken',
  language: 'zurerAziradLanguage',
  region: 'zurerAziradRegion',
  uuid: 'zurerAziradUUID',
  hideCalendar: 'zurerAziradHideCalendar',
  /** Chat notifications kept until their room is opened. */
  chatStore: 'zurerAziradChatRoomAsyncStorage',
  /** When each member last read each class group: "topic_member id" to a time. */
  chatReadLog: 'GroupChatReadlog',
  /** Android messages that arrived while the app wasn't active. */
  notifications: 'notifs',
  laEnabled: '@AsyncStorage:laEnabled',
  noticeBookmark: 'noticeBookmark',
  noticePutTop: 'noticePutTop',
} as const;
