import type { FastifyInstance } from 'fastify';
import type { World } from '../world';

/** Hands each push that reaches this page's phone to the app, as the phone's system would. */
const listen = `<script>
  addEventListener('load', () => {
    const pushes = new EventSource('/pushes?device=' + encodeURIComponent(phone.pushToken));
    pushes.onmessage = ({ data }) => phone.push(JSON.parse(data), document.hidden ? 'background' : 'foreground');
  });
</script>`;

export const withPushes = (page: string) => page.replace('</head>', `${listen}</head>`);

export function servePushes(app: FastifyInstance, { pushes }: World) {
  app.get<{ Querystring: { device: string } }>('/pushes', (request, reply) => {
    reply.hijack();
    reply.raw.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-store' });
    reply.raw.write('\n');
    const disconnect = pushes.connect(request.query.device, (push) =>
      reply.raw.write(`data: ${JSON.stringify(push)}\n\n`),
    );
    request.raw.on('close', disconnect);
  });
}
