/*
 * Serves the photos of the AI album, a consent page in each language, and the address that the
 * face service is pinged at. Photos are looked up in the world and drawn by the album photos' own
 * code, while the consent text below is turned into a page on each request.
 */
import type { Form } from '../core/form';
import type { Site } from '../server';
import { findAiPhoto } from '../world/aiAlbums';
import { languages, words } from '../world/words';
import { drawnPhoto } from './albumPhotos';
import { type Agreement, agreementPage } from './information';

const consent: Agreement = {
  title: words('面部資料收集協議', '面部信息收集协议', 'Face Collection Agreement'),
  sections: [
    [
      words('我們收集的資料', '我们收集的信息', 'What we collect'),
      words(
        '您子女的三張面部相片：正面、左側面及右側面。',
        '您孩子的三张面部照片：正面、左侧面和右侧面。',
        "Three photos of your child's face: from the front, from the left and from the right.",
      ),
    ],
    [
      words('資料的用途', '信息的用途', 'What we use them for'),
      words(
        '只用於在學校指定的相簿中找出您的子女。其他家庭不會看到。',
        '只用于在学校指定的相册中找出您的孩子。其他家庭不会看到。',
        'Only to find your child in the albums that the school has marked. No other family sees them.',
      ),
    ],
    [
      words('撤回同意', '撤回同意', 'Changing your mind'),
      words(
        '您可隨時在此頁拒絕，相片會隨即刪除。',
        '您可随时在此页拒绝，照片会随即删除。',
        'You may decline on this page at any time. The photos are then deleted.',
      ),
    ],
  ],
};

/**
 * Shared by the route, the record of the request and the complaint, so that all three name the
 * same path.
 */
const pingPath = '/face-ai/ping';

/** What the AI album needs beside its calls: its photos, the consent pages, and the face service's ping. */
export const site: Site = (app, context) => {
  app.get<{ Params: { size: string; id: string } }>('/ai-photos/:size/:id/:name', async ({ params }, reply) => {
    const photo = findAiPhoto(context.world, params.id)?.photo;
    // An unknown id, a lost photo and an unknown size all leave nothing here, and the reply is
    // then "not found". The name in the address is not compared.
    const picture = photo && !photo.lost && (await drawnPhoto(photo.id, params.size));
    return picture ? reply.type('image/jpeg').send(picture) : reply.callNotFound();
  });

  for (const language of languages) {
    app.get(`/zurerazirad/disclaimer/FaceCollectionAgreement_${language}.html`, (_, reply) =>
      reply.type('text/html').send(agreementPage(consent, language)),
    );
  }

  app.post(pingPath, async (request) => {
    // A request without a form counts as one with no fields.
    const fields = (request.body as Form | undefined)?.fields ?? [];
    const headers = request.headers as Record<string, string>;
    // Recorded before the check, so a ping with fields appears among the received requests as well
    // as the misunderstood ones; it is still answered with 1.
    context.received.push({ host: 'face-ai', path: pingPath, fields, headers });
    if (fields.length > 0) context.misunderstand(`POST ${pingPath}: the form is not empty`);
    return { result: 1 };
  });
};
