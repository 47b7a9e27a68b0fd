export type { AppHandle, HeaderOptions, RootAccess, RouteParams, ScreenContext, ScreenNavigation } from './contract';
export { accountFields, checksum, familyHost, gatewayOf } from './backEnds';
export { toggleCalendar, type CalendarHostParams } from './calendarChoice';
export { confirmOwner } from './confirmOwner';
export type { ChatPushData, FamilyPermit, FamilySession, MemberEntry, NameRecord, TamsaPlumoSession } from './records';
export { emptyFamilySession, isSignedIn, isStaff, isSwitchedOn } from './records';
export type { RootState } from './rootState';
export { ScreenBase, type ScreenClass, type ScreenProps } from './ScreenBase';
export { storedKeys } from './storedKeys';
