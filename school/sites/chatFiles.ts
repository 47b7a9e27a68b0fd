import { pdfOf } from '../core/pdf';
import type { Site } from '../server';

const menus = { 'menu-1.pdf': 'Week 1: noodles, rice, dumplings', 'menu-2.pdf': 'Week 2: congee, pasta, fish' };

/** The documents of the sample chat, which its teacher sent under one name. */
export const site: Site = (app) => {
  for (const [name, line] of Object.entries(menus)) {
    app.get(`/chat-files/${name}`, (_request, reply) => reply.type('application/pdf').send(pdfOf([line])));
  }
};
