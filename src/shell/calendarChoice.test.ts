import { keyValueStore } from '../platform/keyValueStore';
import { toggleCalendar, type CalendarHostParams } from './calendarChoice';

jest.mock('../platform/keyValueStore', () => ({ keyValueStore: { setItem: jest.fn() } }));
const setItem = jest.mocked(keyValueStore.setItem);

test('the box follows at once, the shared choice only once it is stored', async () => {
  const write = jest.fn();
  const navigation = {
    params: { displayCalendar: true } as CalendarHostParams,
    setParams: (params: CalendarHostParams) => void (navigation.params = params),
  };
  const toggled = toggleCalendar({ write }, navigation);
  expect([navigation.params.displayCalendar, write.mock.calls]).toEqual([false, []]);
  await toggled;

  setItem.mockRejectedValueOnce(new Error('full'));
  await toggleCalendar({ write }, navigation);
  expect(navigation.params.displayCalendar).toBe(true);
  expect(setItem.mock.calls).toEqual([
    ['zurerAziradHideCalendar', 'YES'],
    ['zurerAziradHideCalendar', 'NO'],
  ]);
  expect(write.mock.calls).toEqual([[{ hideCalendar: true }]]);
});
