/*
 * Builds a receipt's PDF anew for each request, from plain lines of text that `pdfOf` sets.
 */
import { pdfOf } from '../core/pdf';
import type { Site } from '../server';
import { schoolName } from '../world/settings';

/** The receipts' PDFs, by their position: "/receipts/0.pdf". */
export const site: Site = (app, { world }) => {
  app.get<{ Params: { index: string } }>('/receipts/:index.pdf', (request, reply) => {
    // A word gives NaN and a number past the end finds nothing, so both end in the 404 below, as
    // does a receipt marked `withoutFile`.
    const receipt = world.receipts[Number(request.params.index)];
    if (!receipt || receipt.withoutFile) return reply.callNotFound();
    const { no, date, items, discount, total } = receipt;
    const lines = [
      schoolName.english,
      `Receipt ${no}, ${date}`,
      '',
      ...items.map(([name, price, quantity = 1]) => `${name}: ${quantity} x $${price.toFixed(2)}`),
      ...(discount ? [`Exemption: $${discount.toFixed(2)}`] : []),
      '',
      `Total: $${total.toFixed(2)}`,
    ];
    return reply.type('application/pdf').send(pdfOf(lines));
  });
};
