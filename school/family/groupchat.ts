import { randomBytes } from 'node:crypto';
import { extname } from 'node:path';
import {
  type ApiResult,
  type AskedBy,
  type FormRule,
  memberCall,
  Misunderstanding,
  page,
  refusal,
  success,
} from '../core/call';
import {
  type ChatMessage,
  conversationsOf,
  groupName,
  groupsOf,
  membersOf,
  messagesIn,
  nextChatId,
  storedRecord,
  topicOf,
} from '../world/chats';
import { classes, type ClassName } from '../world/classes';
import { store } from '../world/habits';
import type { Member } from '../world/members';
import type { World } from '../world';
import { grantUpload, maxUploadSize, tooLarge } from '../world/storage';

const chat = '/api/app/school/instant_message';

const notInTheGroup = 0;
const nothingMore = 0;

/** A call about the group that `topic` names, which only its members may make. */
const groupCall = (name: string, form: FormRule, handle: (asked: AskedBy<Member>, inClass: ClassName) => ApiResult) =>
  memberCall(`${chat}/${name}`, form, (asked) => {
    const inClass = groupsOf(asked.session.holder.account).find((group) => topicOf(group) === asked.field('topic'));
    return inClass ? handle(asked, inClass) : refusal(notInTheGroup);
  });

/** The real back end stores any payload; here one that the app should never write fails the test. */
function readPayload(text: string): Record<string, unknown> {
  const payload = JSON.parse(text) as Record<string, unknown>;
  const keys = Object.keys(payload).join(' ');
  if (!/^(target )?message mediaMode mediaPaths mediaName status$/.test(keys)) {
    throw new Misunderstanding(`the payload has the keys "${keys}"`);
  }
  const needsQuote = ['reply', 'edit', 'delete'].includes(String(payload['status']));
  if (needsQuote !== (payload['message'] !== null)) throw new Misunderstanding('status and message do not fit');
  if (String(payload['mediaPaths']) === '' && payload['mediaMode'] !== '') throw new Misunderstanding('no files');
  return payload;
}

/** A new message reaches the others in its group for whom it is meant; what it changes of an earlier one does not. */
function announce(world: World, { id, inClass, from, text, payload }: ChatMessage) {
  if (typeof payload !== 'object' || !(payload['status'] === null || payload['status'] === 'reply')) return;
  const { zh, english } = classes[inClass].name;
  const target = payload['target'];
  for (const account of world.accounts) {
    const isMeant = !Array.isArray(target) || target.some((one) => String(one) === account.id);
    if (account === from || !isMeant || !groupsOf(account).includes(inClass)) continue;
    const data = { message_id: id, payload: JSON.stringify(payload), topic: topicOf(inClass), user_id: account.id };
    world.pushes.send(account, { id: `chat-${id}-${account.id}`, title: `${zh} ${english}`, body: text, data });
  }
}

const types = ['image/png', 'image/jpeg', 'video/mp4', 'jpeg'];

export const calls = [
  memberCall(`${chat}/get_list`, 'accessToken lang checksum', ({ session, lang }) =>
    success(conversationsOf(session.holder.account, lang)),
  ),

  groupCall('get', 'accessToken topic lang checksum', ({ world, lang, origin }, inClass) => {
    const name = `${classes[inClass].grade.name[lang]} ${groupName(inClass, lang)}`;
    return success({ name, group_member: membersOf(world, inClass, origin) });
  }),

  groupCall('get_msg', 'accessToken topic lang offset limit checksum', (asked, inClass) => {
    const { world, origin } = asked;
    const rows = page(messagesIn(world, inClass), asked).rows.map((row) => storedRecord(world, row, origin));
    if (rows.length > 0 || world.habits.emptyChatPage === 'empty') return success(rows);
    return world.habits.emptyChatPage === 'null' ? success(null) : refusal(nothingMore);
  }),

  groupCall('send_msg', 'accessToken topic msg payload lang checksum', ({ world, session, field }, inClass) => {
    if (field('msg') === '') throw new Misunderstanding('msg is empty');
    const payload = readPayload(field('payload'));
    const sentAt = world.now();
    store(world, () => {
      const [id, from, text] = [nextChatId(world, world.chats, inClass), session.holder.account, field('msg')];
      const message = { id, inClass, from, text, payload, sentAt };
      world.chats.push(message);
      announce(world, message);
    });
    return success();
  }),

  groupCall('delete_file', /^accessToken topic lang checksum( file\[\d+\])*$/, ({ world, fields }) => {
    const names = fields.slice(4).map(([, name]) => name);
    for (const file of world.storage.files.values()) if (names.includes(file.name)) file.isDeleted = true;
    return success();
  }),

  groupCall(
    'token/file',
    'accessToken lang meta[lastModified] meta[lastModifiedDate] meta[name] meta[size] meta[type] topic checksum',
    ({ world, field, origin }) => {
      const [type, size] = [field('meta[type]'), Number(field('meta[size]'))];
      if (!types.includes(type)) throw new Misunderstanding(`meta[type] is "${type}"`);
      if (!(size > 0)) throw new Misunderstanding(`meta[size] is "${field('meta[size]')}"`);
      if (size > maxUploadSize) return refusal(tooLarge);
      const name = randomBytes(8).toString('hex') + extname(field('meta[name]'));
      return success(grantUpload(world, origin, { name, type, size }, ({ path }) => success(origin + path)));
    },
  ),
];
