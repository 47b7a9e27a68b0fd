import fastifyMultipart from '@fastify/multipart';
import type { FastifyInstance } from 'fastify';
import { emptyForm, readForm } from './form';

const largestFile = 200 * 1024 * 1024;

/** Makes every form, multipart or not, the request's body, with its fields in their order: a back end may insist on it. */
export async function receiveForms(app: FastifyInstance) {
  app.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
    done(null, readForm(String(body))),
  );
  await app.register(fastifyMultipart, { limits: { fileSize: largestFile } });
  app.addHook('preValidation', async (request) => {
    if (!request.isMultipart()) return;
    const form = emptyForm();
    for await (const part of request.parts()) {
      if (part.type === 'field') {
        form.fields.push([part.fieldname, String(part.value)]);
        continue;
      }
      const bytes = await part.toBuffer();
      form.fields.push([part.fieldname, part.filename]);
      form.files.push({ field: part.fieldname, name: part.filename, type: part.mimetype, bytes });
    }
    request.body = form;
  });
}
