import { makeWorld } from '.';

test('a slice is built when it is first read, once, and as of the opening', () => {
  let today = new Date('2026-01-14T10:00:00');
  const chats = jest.fn(() => [{ inClass: 'dolphin' as const, from: 'szelong', text: 'Hello', minutesAgo: 60 }]);
  const world = makeWorld(Object.defineProperty({}, 'chats', { get: chats }), () => today);
  expect(chats).not.toHaveBeenCalled();

  today = new Date('2026-10-01T10:00:00');
  expect(world.chats[0]!.sentAt).toEqual(new Date('2026-01-14T09:00:00'));
  expect(world.chats).toBe(world.chats);
  expect(world.year.id).toBe('2025');
});

test('what a test changes stays in its own world', () => {
  const [one, other] = [makeWorld({}, () => new Date()), makeWorld({}, () => new Date())];
  one.notices = [];
  one.messages.length = 0;
  one.accounts[0]!.email = 'changed';
  expect(one.notices).toEqual([]);
  expect(other.notices).not.toEqual([]);
  expect(other.messages).not.toEqual([]);
  expect(other.accounts[0]!.email).not.toBe('changed');
});
