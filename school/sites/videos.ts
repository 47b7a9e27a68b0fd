/*
 * Serves two bare pages around the same film from the shelf. One plays the part of an embedded
 * player and shows its state as text; the other is the target of a video's link and exists only
 * for ids in the world.
 */
import { escapeHtml } from '../../src/lib/escapeHtml';
import type { Site } from '../server';

/**
 * Escapes the title but takes the body as markup, so callers must escape any text they put there.
 */
const page = (title: string, body: string) => `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { margin: 0; height: 100vh; background: #000; color: #fff; font: 14px sans-serif }
  video { display: block; width: 100%; height: 100% }
  p { position: absolute; top: 0; margin: 0; padding: 4px 8px; background: #000a }
</style>
${body}`;

const video = (attributes = '') =>
  `<video src="/shelf/balloons.mp4" poster="/shelf/balloons.jpg" controls playsinline ${attributes}></video>`;

/** Stands for YouTube's embedded player, and for the pages elsewhere to which videos link. */
export const site: Site = (app, { world }) => {
  app.get<{ Params: { id: string }; Querystring: { autoplay?: string } }>('/youtube/embed/:id', (request, reply) => {
    // Browsers commonly refuse to start a film with sound unasked, hence `muted`. The handlers
    // reach the caption's `output` through its id, `state`, so the two must keep the same name.
    const player = video(
      `${request.query.autoplay === '1' ? 'autoplay muted' : 'preload="none"'} onplay="state.value = 'playing'" onpause="state.value = 'paused'"`,
    );
    const caption = `<p>${escapeHtml(request.params.id)}: <output id="state">paused</output></p>`;
    return reply.type('text/html').send(page('Player', caption + player));
  });

  app.get<{ Params: { id: string } }>('/videos/:id', (request, reply) => {
    // The url gives text, so the id is compared as text.
    const linked = world.videos.find(({ id }) => String(id) === request.params.id);
    return linked ? reply.type('text/html').send(page(linked.title.english, video())) : reply.callNotFound();
  });
};
