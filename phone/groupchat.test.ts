import { type Dirent, readdirSync, readFileSync } from 'node:fs';
import { StyleSheet } from 'react-native';
import { readWorkbook } from '../e2e/support/workbook';
import { type ChatMessage, newPayload, topicOf } from '../school/world/chats';
import { files } from '../src/platform/files';
import { permissions } from '../src/platform/permissions';
import { audioPlayers } from './natives/expo-audio';
import { clipboard } from './natives/expo-clipboard';
import { imagePicker } from './natives/expo-image-picker';
import { compressor } from './natives/react-native-compressor';
import { sharedUri } from './natives/react-native-share';
import {
  act,
  app,
  eventually,
  expectScreen,
  fireEvent,
  isIos,
  letTimePass,
  nativeViews,
  open,
  pathOf,
  press,
  school,
  screen,
  see,
  setUpApp,
  within,
} from './support';
import { home } from './support/disk';

setUpApp({ situation: 'staff member' });

async function enterRoom() {
  await open('GroupChatMain', {});
  await press(/^Butterfly Class Parents/);
  await expectScreen('GroupChatRoom');
  await see('收到，謝謝！');
}

async function sendWaitingFile() {
  await press('Send');
  await press('Send');
  await see('Message is sent.');
  await letTimePass(3000);
  return [...school.world.storage.files.values()].at(-1);
}

test('a message is copied, its video opens from the cache, and the room is exported', async () => {
  await enterRoom();
  await nativeViews('ExpoVideo');
  fireEvent(await see('收到，謝謝！'), 'longPress');
  await press('Copy');
  expect(clipboard.setStringAsync.mock.lastCall?.[0]).toBe('收到，謝謝！');

  await press('Export');
  await press('Yes');
  const file = sharedUri();
  expect(file).toMatch(isIos ? /\/Library\/GroupChatExport_/ : /\/Caches\/GroupChatExport_/);
  expect(readWorkbook(readFileSync(pathOf(file))).rows[1]).toContain('收到，謝謝！');

  await press('Play video');
  await expectScreen('GroupChatVideoPlayer');
  await open('GroupChatDownloadList', { topic: topicOf('butterfly') });
  await see(isIos ? /_balloons\.mov$/ : /_balloons\.mp4$/);
  await press('Clear cache');
  await press('Yes');
  await see('No Media File Cache');
});

/** The phone's files, but for the group's own cache. */
const filesOnPhone = () =>
  (readdirSync(home, { recursive: true, withFileTypes: true }) as Dirent[])
    .filter((entry) => entry.isFile() && !entry.name.startsWith(topicOf('butterfly')))
    .map(({ name }) => name);

test("the camera's photo and its video are reduced and sent, and no copy stays", async () => {
  const before = filesOnPhone();
  await enterRoom();
  await press('Attach photo or video');
  await press('1.Take Photo');
  expect(await sendWaitingFile()).toMatchObject({ type: 'image/jpeg' });

  await press('Attach photo or video');
  await press('3.Take Video');
  expect(imagePicker.launchCameraAsync.mock.lastCall?.[0]).toMatchObject({ videoMaxDuration: 40, videoQuality: 1 });
  expect(await sendWaitingFile()).toMatchObject({ type: 'video/mp4' });
  const [source = '', options] = compressor.compress.mock.lastCall ?? [];
  expect(source).toContain('/ImagePicker/');
  expect(options?.compressionMethod).toBe(isIos ? 'manual' : 'auto');
  expect(filesOnPhone()).toEqual(before);
});

test('a video that cannot be compressed goes up as it was picked', async () => {
  await enterRoom();
  await press('Attach photo or video');
  await press('4.Video Library');
  const { assets } = await imagePicker.launchImageLibraryAsync.mock.results.at(-1)!.value;
  compressor.compress.mockRejectedValueOnce(new Error('The disk is full'));
  const upload = jest.spyOn(files, 'upload');
  expect(await sendWaitingFile()).toMatchObject({ type: 'video/mp4' });
  expect(upload.mock.lastCall?.[0]).toBe(assets[0].uri);
});

test('a voice message is recorded and sent, with a sound', async () => {
  await enterRoom();
  await press('Record voice message');
  await letTimePass(2000);
  await see('00:28');
  await press('Stop recording');
  await eventually(() => screen.getByLabelText('Discard voice message'));
  expect(await sendWaitingFile()).toMatchObject({ type: 'video/mp4' });
  const packaged = audioPlayers.filter(({ source }) => !/^(http|file)/.test(source.uri));
  expect(packaged.at(-1)).toMatchObject({ playing: true });
});

test('a room opens when the permission for notifications cannot be read; recipients are picked, and listed', async () => {
  const asking = jest.spyOn(permissions, 'notifications').mockRejectedValueOnce(new Error('No such service'));
  await enterRoom();
  expect(asking).toHaveBeenCalledTimes(1);
  await press('26 recipients');
  await press('3.陳樂怡(Student)');
  await press('Confirm');
  await eventually(() => screen.getByLabelText('25 recipients'));

  const userJson = { staff: [{ user_id: 1, name: 'Ms Wong', photo_url: '' }] };
  await open('GroupChatUsers', { title: 'Trip', userJson, userIds: [1] });
  await see('教職員(1)');
});

test('a message that comes or goes moves none that is read, not even at the end of a short list', async () => {
  const { chats } = school.world;
  const write = (text: string, change: object = {}) =>
    chats.push({ ...sample, id: String(9000 + chats.length), text, payload: { ...newPayload, ...change } });
  const [sample] = chats.splice(0) as [ChatMessage];
  for (const text of [1, 2, 3, 4, 5, 6, 7, '收到，謝謝！']) write(`${text}`);
  await enterRoom();
  const list = screen.getByTestId('messages');
  const viewsIn = (parent: typeof list) =>
    parent.findAll((view) => view !== parent && typeof view.type === 'string', { deep: false });

  // Does with the list's views what the phones do: content that has become shorter moves the list back to its end, and
  // then the list follows its first child.
  let [offset, followed] = [0, 0];
  const layOut = async () => {
    const [first, ...views] = viewsIn(viewsIn(list)[0]!);
    const heights = views.map(({ props }) => StyleSheet.flatten(props.style)?.height ?? 100);
    const sumOf = (values: number[]) => values.reduce((sum, height) => sum + height, 0);
    const end = sumOf(heights) - 800;
    const { top } = first!.props.style;
    offset = Math.min(offset, end) + top - followed;
    followed = top;
    fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: offset } } });
    await letTimePass(1000);
    const read = views.findIndex((view) => within(view).queryByText('4'));
    return { end, place: sumOf(heights.slice(0, read)) - offset };
  };
  const receive = async (change?: object) => {
    write('8', change);
    act(() => void app.state.references.GroupChatRoom!._axiosDataSource('newMessage'));
    await letTimePass(1000);
    return layOut();
  };

  offset = (await layOut()).end;
  const { end, place } = await layOut();
  expect(end).toBeGreaterThan(0);
  expect(await receive()).toEqual({ end: end + 100, place });
  expect((await receive({ status: 'delete', message: { id: chats.at(-1)!.id } })).place).toBe(place);
  expect(await layOut()).toEqual({ end, place });
});
