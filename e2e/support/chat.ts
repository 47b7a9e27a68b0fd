import type { Page } from '@playwright/test';
import type { School } from '../../school/server';
import { type ChatMessage, newPayload, nextChatId, topicOf } from '../../school/world/chats';
import { accountNamed } from '../../school/world/roll';
import { button } from './locators';
import { requestsTo } from './requests';
import { timeOf } from './time';

export { button };

export const chatPath = (call: string) => `/api/app/school/instant_message/${call}`;

export const butterfly = topicOf('butterfly');

/** Presses a button of the alert or the sheet that is open. */
export const choose = (page: Page, name: string) =>
  button(page.getByRole('alertdialog').or(page.getByRole('dialog')), name).click();

export const field = (page: Page) => page.getByRole('textbox', { name: 'Message', exact: true });

/** The newest first. */
export const bubbles = (page: Page) => page.getByRole('article');

/** The oldest message with this text: a reply that quotes it has the text too. */
export const bubble = (page: Page, text: string | RegExp) => bubbles(page).filter({ hasText: text }).last();

export const toast = (page: Page) => page.getByRole('status').last();

/** From the home screen to the list of groups, and into the butterfly class's room. */
export async function enterRoom(page: Page): Promise<void> {
  const tile = button(page, /^Group Messaging/);
  if (await tile.isVisible()) await tile.click();
  await button(page, /^Butterfly Class/).click();
  await timeOf(page).pass(500);
}

export async function leaveRoom(page: Page): Promise<void> {
  await button(page, 'Back').click();
  await timeOf(page).pass(700);
}

/** A long press on a message's sender, and the choice of an entry of its sheet. */
export async function longPress(page: Page, text: string | RegExp, entry?: string): Promise<void> {
  const time = timeOf(page);
  const sender = bubble(page, text)
    .getByText(/\((Self|Staff|Parent)\)$/)
    .first();
  await sender.scrollIntoViewIfNeeded();
  await time.pass(400);
  await sender.hover();
  await page.mouse.down();
  await time.pass(600);
  await page.mouse.up();
  await time.pass(400);
  if (entry) await choose(page, entry);
}

/** Types and sends; staff confirm a new message for so many recipients. */
export async function send(page: Page, text: string, recipients?: number): Promise<void> {
  await field(page).fill(text);
  await button(page, 'Send').click();
  if (recipients === undefined) return;
  await page.getByText(`send this message to ${recipients} user(s)?`).waitFor();
  await choose(page, 'Send');
}

/** Moves the list so far from its newest end, and lets it come to rest. */
export async function scrollBack(page: Page, offset: number): Promise<void> {
  await page.getByTestId('messages').evaluate((list, top) => void (list.scrollTop = top), offset);
  await timeOf(page).pass(500);
}

export interface SentMessage {
  msg: string;
  target?: string[] | string;
  message: { id: string; msg: string } | null;
  mediaMode: string;
  mediaPaths: string[];
  status: string | null;
}

/** What the school was sent, read logs aside: each text with its payload's fields. */
export const sentMessages = (school: School): SentMessage[] =>
  requestsTo(school, '/send_msg')
    .map(({ fields }) => Object.fromEntries(fields))
    .map(({ msg, payload = '' }) => ({ msg, ...JSON.parse(payload) }))
    .filter(({ status }) => status !== 'readlog');

/**
 * Somebody else writes in the butterfly class's group, with `about` on an earlier message. Returns the push that tells
 * `to` of it.
 */
export function writeInGroup(
  school: School,
  from: string,
  text: string,
  to = school.who,
  about?: { status: 'reply' | 'edit' | 'delete'; id: string },
) {
  const { world } = school;
  const id = nextChatId(world, world.chats, 'butterfly');
  const author = accountNamed(world, from);
  const payload = { ...newPayload, ...(about && { status: about.status, message: { id: about.id } }) };
  const message: ChatMessage = {
    id,
    inClass: 'butterfly',
    from: author,
    text,
    sentAt: world.now(),
    payload,
  };
  world.chats.push(message);
  const data = {
    message_id: id,
    payload: JSON.stringify(payload),
    topic: butterfly,
    user_id: accountNamed(world, to).id,
  };
  return { id, title: 'Butterfly Class', body: text, data };
}

export async function receive(page: Page, push: ReturnType<typeof writeInGroup>): Promise<void> {
  await page.evaluate((sent) => window.phone.push(sent), push);
  await timeOf(page).pass(1000);
}
