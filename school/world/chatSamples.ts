/*
 * Supplies the seeds from which `makeChats` builds the messages of the class groups: a usual
 * conversation, a set of broken and forged records, and mixed chats of any length. A seed names
 * itself by `key`, and later ones point to it by `about`. `makeChats` goes through them in order,
 * so a key must come before its use. Only types are imported from the chats module, which needs
 * these values while it loads, so there is no cycle at run time.
 */
import type { ChatSeed } from './chats';
import type { ClassName } from './classes';

/** Two families of the butterfly class who have one name in the chat. */
export const namesakes: Record<string, string> = { pupil2232: '李梓晴', pupil2233: '李梓晴' };

type Seed = Omit<ChatSeed, 'inClass'>;

/**
 * Copies each seed rather than changing it, and sets the class last.
 */
const inGroup = (inClass: ClassName, seeds: Seed[]): ChatSeed[] => seeds.map((seed) => ({ ...seed, inClass }));

/**
 * In minutes, as `minutesAgo` is. A smaller number is later: `3 * day - 5` is five minutes after
 * `3 * day`.
 */
const day = 24 * 60;
/**
 * Login names, to which parents address their messages; `makeChats` turns them into account ids.
 */
const staff = ['mswong', 'principal'];
/**
 * Without a host: `makeChats` puts a placeholder before each path, and `storedRecord` replaces it
 * with the origin of the request.
 */
const pictures = ['/shelf/kite.jpg', '/shelf/balloons.jpg', '/shelf/lunch.jpg'];

/**
 * `as const` keeps the mode a literal; as a plain string it wouldn't fit the type of `media`.
 */
const photos = { mode: 'photo' as const, paths: pictures };
const video = { mode: 'video' as const, paths: ['/shelf/balloons.mp4'] };
const voice = { mode: 'audio' as const, paths: ['/shelf/song.mp3'] };
/**
 * The path depends on the week but the name doesn't, so two different files arrive under one name.
 */
const menu = (week: number) => ({
  mode: 'document' as const,
  paths: [`/chat-files/menu-${week}.pdf`],
  name: 'Lunch Menu.pdf',
});

// prettier-ignore
const butterfly: Seed[] = [
  { from: 'mswong', text: '各位家長早安！今天我們做了紙蝴蝶。', minutesAgo: 3 * day },
  { from: 'mswong', text: '第一周的餐單', media: menu(1), minutesAgo: 3 * day - 5 },
  { from: 'lokyi', status: 'readlog', minutesAgo: 3 * day - 40 },
  { from: 'lokyi', to: staff, text: '謝謝老師，樂怡很喜歡！', minutesAgo: 3 * day - 42 },
  { from: 'pupil2232', to: staff, key: 'allergy', text: '梓晴對花生敏感，請老師留意。', minutesAgo: 2 * day },
  { from: 'mswong', to: ['principal', 'pupil2232'], status: 'reply', about: 'allergy', text: '收到，已通知廚房。', minutesAgo: 2 * day - 10 },
  { from: 'mswong', key: 'outing', text: '今天的戶外活動', media: photos, minutesAgo: day + 30 },
  { from: 'mswong', text: '影片訊息', media: video, minutesAgo: day + 25 },
  { from: 'mswong', key: 'mistake', text: '明天停課。', minutesAgo: day + 20 },
  { from: 'lokyi', to: staff, status: 'reply', about: 'mistake', text: '請問是全日停課嗎？', minutesAgo: day + 18 },
  { from: 'mswong', status: 'delete', about: 'mistake', text: '訊息被刪除', minutesAgo: day + 15 },
  { from: 'mswong', status: 'readlog', minutesAgo: day + 10 },
  { from: 'pupil2233', status: 'readlog', minutesAgo: day },
  { from: 'lokyi', to: staff, status: 'reply', about: 'outing', text: '小朋友玩得真開心！', minutesAgo: day - 20 },
  { from: 'principal', text: '第二周的餐單', media: menu(2), minutesAgo: 130 },
  { from: 'mswong', text: '語音訊息', media: voice, minutesAgo: 120 },
  { from: 'mswong', key: 'sports', text: '星期四請穿運動服回校。', minutesAgo: 100 },
  { from: 'mswong', status: 'edit', about: 'sports', text: '星期五請穿運動服回校。詳情：https://school.example/sports', minutesAgo: 95 },
  { from: 'mswong', to: ['lokyi', 'principal'], text: '樂怡今早有點咳嗽，請留意。', minutesAgo: 60 },
  { from: 'lokyi', status: 'readlog', minutesAgo: 46 },
  { from: 'lokyi', to: staff, text: '收到，謝謝！', minutesAgo: 45 },
];

/**
 * Used when a situation brings no chats of its own. An edit or a deletion among them is a further
 * record that quotes the earlier one, which itself stays unchanged.
 */
export const usualChats: ChatSeed[] = [
  ...inGroup('butterfly', butterfly),
  { inClass: 'dolphin', from: 'szelong', to: staff, text: '請問明天幾點放學？', minutesAgo: 90 },
  { inClass: 'duckling', from: 'msho', text: '小鴨班今天學會了自己穿鞋子！', minutesAgo: 1500 },
];

/** Of these a parent is to see "First" and "Last", as they were written. */
export const brokenChats = inGroup('butterfly', [
  { from: 'mswong', key: 'first', text: 'First', minutesAgo: 90 },
  { from: 'mswong', text: 'No JSON', rawPayload: '{"target":', minutesAgo: 80 },
  { from: 'mswong', text: 'Odd target', rawPayload: '{"target":7}', minutesAgo: 75 },
  { from: 'mswong', text: 'No payload', rawPayload: '', minutesAgo: 70 },
  { from: 'mswong', status: 'edit', text: 'An edit of nothing', minutesAgo: 65 },
  { from: 'mswong', status: 'delete', text: 'A deletion of nothing', minutesAgo: 60 },
  { from: 'pupil2232', status: 'edit', about: 'first', text: 'Forged edit', minutesAgo: 55 },
  { from: 'pupil2232', status: 'delete', about: 'first', text: 'Forged deletion', minutesAgo: 50 },
  { from: 'pupil2232', text: 'A parent to everybody', minutesAgo: 45 },
  { from: 'pupil2232', to: ['pupil2233'], status: 'readlog', minutesAgo: 40 },
  { from: 'pupil2232', status: 'readlog', text: 'soon', minutesAgo: 35 },
  { from: 'mswong', text: 'Last', minutesAgo: 30 },
]);

/**
 * Chosen by `index % 3`, as the sender is too: the second line is always lokyi's, the others are
 * mswong's. Another line here would break that match.
 */
const lines = [
  '明天請帶水樽和帽子。',
  '謝謝老師！',
  '下星期三是親子活動日，早上九時在禮堂集合，請家長預早十分鐘到達，並帶同回條。',
];
/**
 * Places within each run of 25, counted from 0, so the photos come with #4, #29 and so on. A chat
 * of 20 messages has no video, which first comes with #24.
 */
const mediaByPlace: Record<number, ChatSeed['media']> = { 3: photos, 11: voice, 17: menu(1), 23: video };

/** So many messages of all kinds, numbered from the oldest: "#1 …". */
export const mixedChats = (count: number): ChatSeed[] =>
  Array.from({ length: count }, (_, index): ChatSeed => {
    const media = mediaByPlace[index % 25];
    // Every tenth message answers the one two before it: #10 has index 9 and quotes key "7", which
    // is #8. The messages are 90 minutes apart; of 20, the oldest is 1800 minutes old and the
    // newest 90. Spreading `false` or `undefined` adds no field.
    return {
      inClass: 'butterfly',
      key: String(index),
      text: `#${index + 1} ${lines[index % lines.length]}`,
      minutesAgo: (count - index) * 90,
      ...(index % 3 === 1 ? { from: 'lokyi', to: staff } : { from: 'mswong' }),
      ...(index % 10 === 9 && { status: 'reply', about: String(index - 2) }),
      ...(media && { media }),
    };
  });
