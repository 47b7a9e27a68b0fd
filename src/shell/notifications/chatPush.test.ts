import type { AppHandle } from '../contract';
import type { RootState } from '../rootState';
import { handleChatPush } from './chatPush';

jest.mock('../../platform/system', () => ({ system: { os: 'ios' } }));
jest.mock('../../platform/push', () => ({ push: { apple: { removeAllDelivered: () => {}, setBadge: () => {} } } }));
jest.mock('../../platform/haptics', () => ({ haptics: {} }));
jest.mock('../../ui/toast', () => ({ showToast: ({ text }: { text: string }) => mockHappened.push(text) }));
jest.mock('../client', () => ({ clientOf: () => ({ isCurrent: () => true }) }));
jest.mock('../texts', () => ({
  langPack: { english: { youHaveOtherMessage1: 'toast: other room', youHaveOtherMessage2: 'toast: other account' } },
}));

let mockHappened: string[] = [];

const room = {
  closed: false,
  state: { rowData: { topic: 12 } },
  _axiosDataSource: () => mockHappened.push('room reloads'),
};

function handle(state: object, push: object) {
  mockHappened = [];
  const app = {
    state: { language: 'english', asyncStorage: { id: '7' }, ...state },
    write: (change: Partial<RootState>) => Object.assign(app.state, change),
    _alert: (title: string) => mockHappened.push(`asks: ${title}`),
    _handleChatRoomSwapAccount: (member: string) => mockHappened.push(`offers account ${member}`),
    _setChatRoomAsyncStorage: () => mockHappened.push('kept'),
  };
  const data = { message_id: '1', payload: '{}', topic: '12', user_id: 7, ...push };
  handleChatPush(app as unknown as AppHandle, { title: 'Class', body: 'Hello', data });
  return mockHappened;
}

const inRoom = { currentScreen: 'GroupChatRoom', references: { GroupChatRoom: room } };
const overRoom = { ...inRoom, currentScreen: 'GroupChatPhotoCarousel' };
const atHome = { currentScreen: 'MainScreen', references: { GroupChatRoom: { ...room, closed: true } } };

test.each([
  ['for the open room', inRoom, {}, ['room reloads']],
  ['for the room beneath a photo', overRoom, {}, ['room reloads', 'asks: Class', 'kept']],
  ['for another room', inRoom, { topic: '13' }, ['toast: other room', 'kept']],
  ['for another room and account', inRoom, { topic: '13', user_id: 8 }, ['toast: other account', 'kept']],
  ['elsewhere', atHome, {}, ['asks: Class', 'kept']],
  ['while another notification asks', { ...atHome, apnAlertIsShown: true }, {}, ['kept']],
  ['for another account', atHome, { user_id: 8 }, ['offers account 8', 'kept']],
  ['while nobody is signed in', { ...atHome, asyncStorage: {} }, {}, ['kept']],
])('a chat push %s', (_, state, push, expected) => {
  expect(handle(state, push)).toEqual(expected);
});
