import { datetimeText, dateText } from '../../src/lib/dates';
import { addDays, eachDay, parseDay } from '../../src/lib/days';
import type { Slice, World } from '.';
import { clearStatus, setStatus } from './attendance';
import { accountNamed, allPupils } from './roll';

export const decisions = ['pending', 'accept', 'reject'] as const;

export interface LeavePhoto {
  name: string;
  type: string;
  /** Absent for the sample doctor's note, which is drawn when it is asked for. */
  bytes?: Buffer;
  /** A new photo gets a new url. */
  version: number;
}

/** One set of requests serves the parents and the staff. */
export interface LeaveRequest {
  id: number;
  /** The child's login name. */
  member: string;
  type: 'sick_leave' | 'personal_leave';
  date: string;
  endDate: string;
  hours?: [start: string, end: string] | undefined;
  sickIds: string;
  place: string;
  remark: string;
  photo?: LeavePhoto | undefined;
  state: (typeof decisions)[number] | 'pre_accept';
  created: string;
}

export interface LeaveSeed extends Partial<Pick<LeaveRequest, 'member' | 'state' | 'hours' | 'place' | 'remark'>> {
  /** Its first day, counted from today. */
  on: number;
  days?: number;
  /** Makes it a sick leave: the ids of its reasons. */
  sick?: string;
  photo?: boolean;
}

declare module '.' {
  interface World {
    leaveRequests: LeaveRequest[];
  }
  interface Situation {
    /** These in place of the usual ones; Lok Yi's and pending where they don't say. */
    leaveRequests?: LeaveSeed[];
  }
}

export const slice: Slice<'leaveRequests'> = {
  leaveRequests: (situation, world) =>
    (situation.leaveRequests ?? [...ofSampleFamilies, ...ofOtherPupils(world)]).map((seed, index) =>
      makeRequest(world, seed, 6001 + index),
    ),
};

/** Whole days of leave stand in the register for as long as they are granted. */
export function decide(world: World, request: LeaveRequest, state: LeaveRequest['state']): void {
  const pupil = accountNamed(world, request.member);
  for (const date of request.hours ? [] : eachDay(request.date, request.endDate)) {
    if (state === 'accept') setStatus(world, pupil, date, request.type);
    else if (request.state === 'accept') clearStatus(world, pupil, date);
  }
  request.state = state;
}

/** So many pending requests, `perDay` on each day from `first` on. */
export const manyRequests = (count: number, { first = 1, perDay = 1 } = {}): LeaveSeed[] =>
  Array.from({ length: count }, (_, index) => ({
    on: first + Math.floor(index / perDay),
    remark: `No. ${index + 1}`,
    ...(index % 3 === 2 && { sick: '1,14' }),
  }));

function makeRequest({ openedAt }: World, seed: LeaveSeed, id: number): LeaveRequest {
  const { on, days = 1, member = 'lokyi', state = 'pending', hours, place = '0', remark = '', sick } = seed;
  const today = dateText(openedAt);
  const created = parseDay(addDays(today, Math.min(on, 0) - 1));
  created.setHours(19, (id * 7) % 60, (id * 13) % 60);
  return {
    id,
    member,
    type: sick === undefined ? 'personal_leave' : 'sick_leave',
    date: addDays(today, on),
    endDate: addDays(today, on + days - 1),
    hours,
    sickIds: sick ?? '',
    place,
    remark,
    photo: seed.photo ? { name: 'note.jpg', type: 'image/jpeg', version: 1 } : undefined,
    state,
    created: datetimeText(created),
  };
}

// Lok Yi's temperatures are those that were declared on these days.
const ofSampleFamilies: LeaveSeed[] = [
  { on: 26, days: 3, remark: '回鄉探望祖父母' },
  { on: 12, state: 'pre_accept', remark: '小學面試，時間待定' },
  { on: 9, state: 'accept', hours: ['09:00:00', '11:00:00'], remark: '牙科檢查' },
  { on: 7, remark: '到母嬰健康院注射疫苗' },
  { on: -1, sick: '14,15', place: '2', photo: true, remark: '體溫:36.6°C;醫生建議在家休息一天' },
  { on: -5, state: 'reject', remark: '家庭旅行' },
  { on: -12, days: 2, state: 'accept', sick: '1,14,16', place: '1', photo: true, remark: '體溫:38.4°C;半夜開始發燒' },
  { on: -30, state: 'accept', remark: '出席親戚婚禮' },
  { on: -370, state: 'accept', sick: '23', place: '1', remark: '體溫:37.8°C' },
  { member: 'lokhim', on: 26, days: 3, remark: '回鄉探望祖父母' },
  { member: 'lokhim', on: -8, state: 'accept', sick: '10,12', remark: '體溫:37.0°C' },
  { member: 'szelong', on: 2, state: 'accept', remark: 'Primary school interview' },
];

function ofOtherPupils(world: World): LeaveSeed[] {
  const reasons: Omit<LeaveSeed, 'on'>[] = [
    { sick: '1,21', place: '1', days: 3, photo: true, remark: '體溫:38.9°C;醫生證明需休息三天' },
    { remark: '辦理旅行證件' },
    { sick: '11,12', remark: 'Body Temperature:37.2°C;Was sick twice in the night' },
    { days: 2, remark: '随家人出门' },
    { sick: '22', place: '2', days: 5, photo: true, remark: '体温:37.6°C' },
  ];
  const pupils = allPupils(world).filter(({ about }, index) => about === undefined && index % 5 === 1);
  return pupils.map(({ login }, index) => ({
    ...reasons[index % reasons.length],
    member: login,
    on: -(((index % 3) * index) % 40),
    state: index % 3 === 0 || index < 3 ? 'pending' : index % 7 === 1 ? 'reject' : 'accept',
  }));
}
