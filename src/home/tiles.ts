import type { RegionCode } from '../platform/settings';
import type { Destination, FamilySession, RouteName, Routes } from '../shell';
import { isParent, isSwitchedOn } from '../shell';
import type { TileKey } from '../ui/editionPictures';

/** Whom the tiles are for. */
export interface Whom {
  member: FamilySession;
  region: RegionCode;
  /** The installed package is the maker's own edition. */
  ownEdition: boolean;
}

/** The route that a tap opens; some are told whether the person shows the calendars. */
type Opening = (displayCalendar: boolean) => Destination<Routes>;

type Shown = (whom: Whom) => boolean;

const on =
  (...switches: string[]): Shown =>
  ({ member }) =>
    switches.some((name) => isSwitchedOn(member, name));
const parents: Shown = ({ member }) => isParent(member);
const staff: Shown = ({ member }) => !isParent(member);
const both =
  (...conditions: Shown[]): Shown =>
  (whom) =>
    conditions.every((holds) => holds(whom));

/** Schools that chat in groups whatever their switch says. */
const chattingSchools = [
  ...['99958696', '99958760', '54575485', '170', '169', '99958686', '305', '13965710', '99958870', '425', '99958892'],
  '71748592',
];
const aiAlbumSchool = '99958892';
/** The grades whose children apply for a primary school. */
const applyingGrades = ['303', '304'];

const applies: Shown = ({ region, member }) =>
  region === 'hk' && member.user_type === 'STUDENT' && applyingGrades.includes(String(member.grade_type_id));

/** A route, or a word for what takes more than that. */
type Tap = Opening | 'siblingApp' | 'notices' | 'albums' | 'attendanceImage' | 'FormWebView';

const tile = <Name extends string>(name: Name, picture: TileKey | 'kindergartenApp', shown: Shown, tap: Tap) => ({
  name,
  picture,
  shown,
  tap,
});

/** Each opening gets a record of its own: screens write into theirs. */
const opens =
  (...[route, params]: Destination<Routes>): Opening =>
  () =>
    [route, { ...params }] as Destination<Routes>;

const withCalendar =
  <Name extends RouteName>(route: Name, params: Omit<Routes[Name], 'displayCalendar'>): Opening =>
  (displayCalendar) =>
    [route, { ...params, displayCalendar }] as Destination<Routes>;

const leaveParams = { displayForm: false, submitMode: 'insert', attendRequest: 'ON' } as const;
const health = { viewMode: 'calendar', displayHealthForm: false, operationMode: 'temperature' } as const;
export const albumsOf = (viewBy: 'STUDENT' | 'SCHOOL') => ({
  viewBy,
  showCreateDialog: false,
  editAlbumMode: false,
  removeAlbumMode: false,
});

/** All tiles in their order, named like their titles. */
const tiles = [
  tile('siblingApp', 'kindergartenApp', (whom) => whom.ownEdition && whom.member.resource_status !== '-', 'siblingApp'),
  tile('form', 'form', both(applies, on('schoolForm')), 'FormWebView'),
  tile(
    'chatting',
    'chatting',
    (whom) => chattingSchools.includes(String(whom.member.school_id)) || on('group_communication')(whom),
    opens('GroupChatMain'),
  ),
  tile('instant_message', 'message', on('instant_messaging'), opens('NewMessageList')),
  tile('notice', 'notice', on('notice'), 'notices'),
  tile('noticeReceipt', 'paymentHistory', on('payment_receipts'), opens('NewNoticeReceipt')),
  tile('noticeReport', 'noticeReport', both(staff, on('notice')), withCalendar('NoticeReportNoticeList', {})),
  tile(
    'newNoticeReport',
    'newNoticeReport',
    both(staff, on('new_notice_report_t')),
    withCalendar('NewNoticeReportNoticeList', {}),
  ),
  tile('calendar', 'calendar', on('calendar'), withCalendar('CalendarList', { isDescending: true })),
  tile(
    'attendance',
    'attendance',
    both(parents, on('attendance')),
    withCalendar('AttendanceList', { attendRequest: 'OFF' }),
  ),
  tile('applyLeave', 'leave', both(parents, on('attend_request')), withCalendar('AttendanceApplyLeave', leaveParams)),
  tile('approveLeave', 'leave', both(staff, on('attend_request')), withCalendar('AttendanceApproveLeave', leaveParams)),
  tile('attendanceImage', 'attendanceImage', on('attend_img'), 'attendanceImage'),
  tile('bodyTemperature', 'rat', on('temperature', 'rat'), withCalendar('HealthList', health)),
  tile(
    'attendanceReport',
    'attendanceReport',
    both(staff, on('attendance_report_t')),
    withCalendar('AttendanceReportClassList', { displayKnowMore: false }),
  ),
  tile('album', 'album', on('album'), 'albums'),
  tile(
    'aialbum',
    'aialbum',
    (whom) => String(whom.member.school_id) === aiAlbumSchool || both(parents, on('ai_photo_album_p'))(whom),
    opens('AIAlbumList', albumsOf('STUDENT')),
  ),
  tile('video', 'video', on('video'), opens('VideoList')),
  tile('member', 'memberList', on('people_list'), opens('MemberList')),
  tile('library', 'library', on('library'), opens('Library')),
  tile('schoolInfo', 'schoolInfo', () => true, opens('SchoolInfo')),
] as const;

export type Tile = (typeof tiles)[number];
export type TileName = Tile['name'];

/** The tiles that the school has switched on for this kind of member. */
export const tilesFor = (whom: Whom): Tile[] => tiles.filter(({ shown }) => shown(whom));
