import type { Conversation } from '../conversation';
import { roomTexts, updateRemind } from '../texts/room';
import { draftOf, maySend, outgoing } from './draft';
import * as events from './recipients';
import { type Change, initialState, type RoomState } from './state';
import { amy, ben, fold, head, record, seenBy, teacher } from './testGroup';

const audience = seenBy(teacher);
const [fromBen, own] = fold(teacher, [record('b', ben), record('own', teacher, { target: [amy] })]).dataSource;

const steps = {
  'untick ben': (state) => events.parentToggled(state, ben),
  'deselect all': () => events.allToggled('deselect', audience),
  'select all': () => events.allToggled('select', audience),
  'open picker': events.pickerOpened,
  'cancel picker': events.pickerCancelled,
  'only amy': (state) => events.modeChosen(state, amy, audience),
  'all parents': (state) => events.modeChosen(state, null, audience),
  'reply to ben': () => ({ selectedRowData: fromBen!, ...events.replyBegun(fromBen!, audience) }),
  edit: () => ({ selectedRowData: own!, actionMode: 'edit', editedText: 'Well again' }),
  delete: () => ({ selectedRowData: own!, actionMode: 'delete' }),
  remind: (state) => ({
    ...events.reminderBegun(state, [ben]),
    selectedRowData: own!,
    displayReadlog: true,
  }),
  type: () => ({ content: 'He is ill' }),
  erase: () => ({ content: '' }),
  release: (state) => events.messageReleased(state, audience),
  sent: (state) => events.messageSent(state, audience),
  'two photos': () => ({ mediaMode: 'photo', tempUploadedFileUrl: ['a.jpg', 'b.jpg'] }),
} satisfies Record<string, (state: RoomState) => Change>;

type Step = keyof typeof steps;

const after = (...names: Step[]) =>
  names.reduce((state, name) => ({ ...state, ...steps[name](state) }), initialState({} as Conversation, audience));

const draftAfter = (...names: Step[]) => draftOf(after(...names), roomTexts.english);

test.each<[Step[], unknown[]]>([
  [[], [head, amy, ben]],
  [['untick ben'], [head, amy]],
  [['deselect all'], [head]],
  [
    ['deselect all', 'untick ben', 'open picker', 'select all', 'cancel picker'],
    [head, ben],
  ],
  [
    ['untick ben', 'sent'],
    [head, amy, ben],
  ],
  [
    ['untick ben', 'release'],
    [head, amy],
  ],
  [
    ['untick ben', 'delete', 'release'],
    [head, amy],
  ],
  [['reply to ben'], [head, '12']],
  [
    ['reply to ben', 'release'],
    [head, amy, ben],
  ],
  [
    ['only amy', 'sent'],
    [amy, head],
  ],
  [
    ['only amy', 'reply to ben', 'sent'],
    [amy, head],
  ],
  [
    ['only amy', 'reply to ben', 'release'],
    [amy, head],
  ],
  [
    ['only amy', 'edit', 'release'],
    [amy, head],
  ],
  [
    ['only amy', 'remind', 'release'],
    [amy, head],
  ],
  [
    ['only amy', 'all parents'],
    [head, amy, ben],
  ],
  // What was written for a few stays with them.
  [
    ['reply to ben', 'type', 'release'],
    [head, '12'],
  ],
  [
    ['reply to ben', 'type', 'release', 'erase', 'release'],
    [head, amy, ben],
  ],
  [
    ['untick ben', 'two photos', 'remind', 'remind', 'sent'],
    [head, amy],
  ],
  [
    ['reply to ben', 'two photos', 'release', 'remind', 'release'],
    [head, '12'],
  ],
  [
    ['untick ben', 'remind', 'sent'],
    [head, amy, ben],
  ],
  [['edit', 'all parents'], [amy]],
  [['delete'], [amy]],
])('after %j a message goes to %j', (names, target) => {
  expect(draftAfter(...names).target).toEqual(target);
});

test('a parent writes to the staff, also in a reply', () => {
  const parent = seenBy(amy);
  const state = { ...initialState({} as Conversation, parent), ...events.replyBegun(own!, parent) };
  expect(state.userIds).toEqual([teacher, head]);
});

test.each<Step>(['all parents', 'only amy'])("a parent's words are not quoted to others after %j", (step) => {
  expect(draftAfter('reply to ben', step)).toMatchObject({ status: null, quote: null });
});

test.each<Step>(['edit', 'delete', 'remind'])('%s leaves alone what waits in the composer', (step) => {
  const { text, files, mediaMode } = draftAfter('type', 'two photos', step);
  expect([text === 'He is ill', files, mediaMode]).toEqual([false, [], '']);
  for (const end of ['release', 'sent'] as const) {
    expect(after('untick ben', 'type', 'two photos', step, end)).toMatchObject({
      actionMode: null,
      content: 'He is ill',
      mediaMode: 'photo',
      userIds: [head, amy],
    });
  }
});

test('an edit needs no recipients, a new message does', () => {
  expect(maySend({ ...after('edit'), userIds: [] })).toBe(true);
  expect(maySend({ ...after('type'), userIds: [] })).toBe(false);
});

test('a media message without a text names its kind', () => {
  const { msg } = outgoing(draftAfter('two photos'), [], roomTexts.english);
  expect(msg).toBe(`Photo Message\n${updateRemind}`);
});
