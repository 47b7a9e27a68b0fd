import type { ApiResponse } from '../api';
import { compactMonth } from '../lib/days';
import type { DayMarkMap } from '../ui';
import { type ApprovalState, type LeaveRequest, type ListedRequest, period, type RequestPage } from './records';

interface Paging {
  getPage(offset: number): Promise<ApiResponse<RequestPage>>;
  isStale(): boolean;
  onPage?(): void;
  /** Earlier requests are dropped, and the page that holds one is the last. */
  since?: string;
}

const latestFirst = (one: LeaveRequest, other: LeaveRequest) =>
  Number(other.date > one.date) - Number(other.date < one.date);

/** The requests of all pages, the latest first. Where a page fails, its response. */
export async function fetchAllPages(paging: Paging): Promise<ApiResponse<{ rows: LeaveRequest[] }>> {
  const { getPage, isStale, onPage, since = '' } = paging;
  const held: LeaveRequest[] = [];
  for (let offset = 0; ;) {
    const response = await getPage(offset);
    if (!isStale()) onPage?.();
    if (!response.ok) return response;

    const { total, rows, received } = response.data;
    if (total === 0) return { ...response, data: { rows: [] } };
    // Requests were cancelled between two pages: this one's rows are no longer those that follow.
    const follows = total === null || total > offset;
    const retained = follows ? rows.filter(({ date }) => date >= since) : [];
    // A request that has come between two pages moves the others down.
    const known = new Set(held.map(({ _id }) => String(_id)));
    held.push(...retained.filter(({ _id }) => !known.has(String(_id))));
    offset += received;
    const goesOn = total !== null && total > offset && received > 0 && retained.length === rows.length;
    if (!goesOn || isStale()) return { ...response, data: { rows: held.sort(latestFirst) } };
  }
}

export type Tab = ApprovalState | 'all';

export interface ListView {
  applySource: ListedRequest[];
  /** The first days of the tab's requests, in every month. */
  dataJson: DayMarkMap;
  counter: Record<Tab, number>;
}

export const isListed = (request: LeaveRequest): request is ListedRequest =>
  request.approval_status !== null && request.date_type !== period.fewHours;

/** What a tab shows of the requests: those that begin in a month, "202403", or without one all. */
export function buildView(requests: readonly LeaveRequest[], tab: Tab, month?: string): ListView {
  const isOfTab = ({ approval_status }: ListedRequest) => tab === 'all' || tab === approval_status;
  const listed = requests.filter(isListed);
  const inScope = listed.filter(({ date }) => month === undefined || compactMonth(date) === month);
  const counter = { all: inScope.length, accept: 0, pending: 0, reject: 0 };
  for (const { approval_status } of inScope) counter[approval_status] += 1;
  return {
    applySource: inScope.filter(isOfTab),
    dataJson: Object.fromEntries(listed.filter(isOfTab).map(({ date }) => [date, {}])),
    counter,
  };
}
