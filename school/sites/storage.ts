import type { Received } from '../core/context';
import { spoilt } from '../core/spoil';
import { hangUp, survives } from '../core/service';
import type { Site } from '../server';
import { inOwnWords } from '../world/habits';
import { type Grant, maxUploadSize, tooLarge } from '../world/storage';

/** For a test that lets uploads go wrong: `school.goWrong(storagePath, { result: 110 })`. */
export const storagePath = '/storage';

/**
 * The object storage. It takes a file at a granted url with exactly the granted headers, calls the back end and
 * hands on what that says: HTTP 200 alone doesn't mean that the file is where it should be.
 */
export const site: Site = async (app, context) => {
  const { storage } = context.world;

  await app.register(async (scope) => {
    // Fastify refuses a content type such as the chat's "jpeg", which the storage takes: it never sees the real one.
    scope.addHook('onRequest', async (request) => {
      request.headers = { 'content-type': 'application/octet-stream' };
    });
    scope.removeAllContentTypeParsers();
    scope.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, body, done) => done(null, body));

    scope.put<{ Params: { key: string }; Querystring: { signature?: string } }>(
      '/storage/:key',
      async (request, reply) => {
        const bytes = Buffer.isBuffer(request.body) ? request.body : Buffer.alloc(0);
        const headers = request.raw.headers as Record<string, string>;
        const size = String(bytes.length);
        const received: Received = { host: 'storage', path: storagePath, fields: [['size', size]], headers };
        context.received.push(received);

        const grant = storage.grants.get(request.params.key);
        const problem = grant ? problemOf(grant, request.query.signature, headers, bytes) : 'nothing was granted here';
        if (!grant || problem !== undefined) {
          context.misunderstand(`PUT ${storagePath}: ${problem}`);
          return reply.code(403).type('application/xml').send('<Error><Code>SignatureDoesNotMatch</Code></Error>');
        }
        const fault = await context.faults.next(storagePath, request);
        if (fault !== undefined && !(await survives(fault, reply))) return reply;
        if (typeof fault === 'object' && 'result' in fault) return fault;
        if (bytes.length > maxUploadSize) return { result: tooLarge };

        const { name, type } = grant;
        const id = String(8001 + storage.files.size);
        const file = { id, name, type, bytes, path: `/stored/${id}/${encodeURIComponent(name)}` };
        storage.files.set(id, file);
        storage.grants.delete(request.params.key);
        received.response = inOwnWords(context.world, grant.whenStored(file));
        return fault === 'lost answer' ? hangUp(reply) : spoilt(received.response, fault);
      },
    );
  });

  app.get<{ Params: { id: string } }>('/stored/:id/:name', (request, reply) => {
    const file = storage.files.get(request.params.id);
    return file && !file.isDeleted ? reply.type(file.type).send(file.bytes) : reply.callNotFound();
  });
};

function problemOf(grant: Grant, signature: string | undefined, headers: Record<string, string>, bytes: Buffer) {
  if (signature !== grant.signature) return 'the url was changed';
  if (headers['content-type'] !== grant.type) {
    return `content-type is "${headers['content-type']}" in place of "${grant.type}"`;
  }
  if (headers['x-oss-callback'] !== grant.callback) return 'x-oss-callback is not the one that was granted';
  if (bytes.length !== grant.size) return `${bytes.length} bytes arrived where ${grant.size} were announced`;
  return undefined;
}
