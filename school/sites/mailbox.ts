/*
 * Shows the world's mails as a web page that loads itself again every five seconds. Each load
 * reads the mailbox afresh, so a new code appears without a tap, and nothing is kept here between
 * requests.
 */
import { escapeHtml } from '../../src/lib/escapeHtml';
import type { Site } from '../server';
import { mailbox } from '../world/mailbox';

/** The sample mailbox: the verification codes that the school has mailed, for whoever tries the app out. */
export const site: Site = (app, { world }) => {
  app.get('/mailbox', (_request, reply) => {
    // The time is written in the server's own locale and time zone, not the reader's.
    const mails = mailbox(world).map(
      ({ to, code, sentAt }) =>
        `<li><b>${code}</b><span>${escapeHtml(to)}</span><time>${sentAt.toLocaleTimeString()}</time>`,
    );
    // Without mails the joined text is empty and so falsy, and the sentence takes the list's
    // place.
    return reply
      .type('text/html')
      .send(page(mails.join('') || '<p>No mail yet. A verification code arrives here.</p>'));
  });
};

/**
 * A const may stand below its user here, because the handler first runs after the whole module has
 * loaded.
 */
const page = (mails: string) => `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width"><meta http-equiv="refresh" content="5">
<title>Sample mailbox</title>
<style>
  body { font: 15px/1.5 system-ui, sans-serif; color: #2b2b2e; background: #f3f3f6; max-width: 34em; margin: 3em auto; padding: 0 1em }
  h1 { font-size: 20px }
  ul { padding: 0 }
  li { display: flex; gap: 1em; align-items: baseline; background: #fff; border-radius: 10px; padding: 12px 16px; margin: 8px 0 }
  b { font-size: 22px; letter-spacing: 3px }
  span { flex: 1; overflow-wrap: anywhere }
  time, p { color: #6a6a70 }
</style>
<h1>Sample mailbox</h1>
<ul>${mails}</ul>`;
