import { once } from 'node:events';
import http from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { startSchool } from '../server';

test("the app's own server answers through the school, which ends its web sockets when it closes", async () => {
  const devServer = http.createServer((_request, response) => response.end('bundle'));
  devServer.on('upgrade', (_request, socket) => {
    socket.write('HTTP/1.1 101 Switching Protocols\r\nconnection: upgrade\r\nupgrade: websocket\r\n\r\n');
    socket.pipe(socket);
  });
  await once(devServer.listen(0, '127.0.0.1'), 'listening');
  const school = await startSchool({ devServer: `127.0.0.1:${(devServer.address() as AddressInfo).port}` });

  const response = await fetch(`${school.address}/index.bundle`);
  expect([await response.text(), response.headers.get('connection')]).toEqual(['bundle', 'close']);

  const request = http.get(`${school.address}/hot`, { headers: { connection: 'upgrade', upgrade: 'websocket' } });
  const [, socket] = (await once(request, 'upgrade')) as [http.IncomingMessage, Socket];
  const ended = once(socket, 'close');
  socket.on('error', () => {});
  await school.close();
  await ended;
  devServer.closeAllConnections();
  await new Promise((resolve) => devServer.close(resolve));
});
