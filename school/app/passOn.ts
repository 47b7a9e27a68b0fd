import http from 'node:http';
import net from 'node:net';
import type { Duplex } from 'node:stream';
import type { FastifyInstance } from 'fastify';

/**
 * Passes everything that the school does not answer itself on to another server on this machine, so that the app being
 * worked on and its back ends share one origin. Live reload comes through a web socket.
 */
export function passOn(app: FastifyInstance, server: string, changePage: (html: string) => string) {
  const [host, port] = server.split(':') as [string, string];
  const headersFor = (headers: http.IncomingHttpHeaders) => ({
    ...headers,
    host: server,
    ...(headers.origin && { origin: `http://${server}` }),
  });

  app.get('/*', (request, reply) => {
    reply.hijack();
    // Uncompressed, so that a page can be changed on its way.
    const headers = { ...headersFor(request.headers), 'accept-encoding': 'identity' };
    // Like all that the school serves, each response has a connection of its own.
    const begin = (status = 502, fields: http.OutgoingHttpHeaders) =>
      reply.raw.writeHead(status, { ...fields, connection: 'close' });
    http
      .get({ host, port, path: request.url, headers }, (response) => {
        const isPage = response.headers['content-type']?.startsWith('text/html');
        if (!isPage) {
          begin(response.statusCode, response.headers);
          response.pipe(reply.raw);
          return;
        }
        const parts: Buffer[] = [];
        response.on('data', (part: Buffer) => parts.push(part));
        response.on('end', () => {
          begin(response.statusCode, { 'content-type': 'text/html; charset=utf-8' });
          reply.raw.end(changePage(Buffer.concat(parts).toString()));
        });
      })
      .on('error', (error) => {
        begin(502, { 'content-type': 'text/plain' });
        reply.raw.end(`The app's own server does not answer: ${error.message}`);
      });
  });

  // The server knows nothing of a connection that has become a web socket, yet waits for its end.
  const webSockets = new Set<Duplex>();
  app.addHook('preClose', async () => webSockets.forEach((socket) => socket.destroy()));
  app.server.on('upgrade', (request, socket, head) => {
    webSockets.add(socket);
    const onward = net.connect(Number(port), host, () => {
      const lines = Object.entries(headersFor(request.headers)).map(([name, value]) => `${name}: ${String(value)}`);
      onward.write([`GET ${request.url} HTTP/1.1`, ...lines, '', ''].join('\r\n'));
      onward.write(head);
      socket.pipe(onward).pipe(socket);
    });
    onward.on('error', () => socket.destroy());
    socket.on('error', () => onward.destroy());
    socket.on('close', () => webSockets.delete(socket) && onward.destroy());
  });
}
