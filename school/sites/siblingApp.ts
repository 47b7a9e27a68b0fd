import type { Site } from '../server';

/** Where the kids app would be to be had: its tile leads here from a phone that doesn't have it. */
export const site: Site = (app) => {
  app.get('/kids-app', (_request, reply) =>
    reply.type('text/html').send(`<!doctype html>
<html lang="en">
<meta charset="utf-8"><meta name="viewport" content="width=device-width,initial-scale=1">
<title>The kids app</title>
<style>
  body { margin: 0; min-height: 100vh; display: grid; place-content: center; justify-items: center; padding: 24px;
    font: 16px/1.5 system-ui, sans-serif; color: #43383a; background: linear-gradient(#fdf6ec, #f6e8dc); text-align: center }
  img { width: 72px }
  h1 { font-size: 20px; margin: 16px 0 4px }
  p { max-width: 24em; margin: 0 }
</style>
<img src="/pictures/logo.png" alt="">
<h1>兒童應用程式 The kids app</h1>
<p>A phone that has it goes on there, already signed in. For all others this page stands in the place of its page in the store.</p>`),
  );
};
