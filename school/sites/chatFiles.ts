import type { Site } from '../server';

/** One page with one line of Latin text. */
function pdfOf(line: string): string {
  const content = `BT /F 20 Tf 60 760 Td (${line}) Tj ET`;
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${content.length}>>stream\n${content}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ];
  let pdf = '%PDF-1.4\n';
  let table = 'xref\n0 6\n0000000000 65535 f \n';
  objects.forEach((object, index) => {
    table += `${String(pdf.length).padStart(10, '0')} 00000 n \n`;
    pdf += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  return `${pdf}${table}trailer<</Size 6/Root 1 0 R>>\nstartxref\n${pdf.length}\n%%EOF\n`;
}

const menus = { 'menu-1.pdf': 'Week 1: noodles, rice, dumplings', 'menu-2.pdf': 'Week 2: congee, pasta, fish' };

/** The documents of the sample chat, which its teacher sent under one name. */
export const site: Site = (app) => {
  for (const [name, line] of Object.entries(menus)) {
    app.get(`/chat-files/${name}`, (_request, reply) => reply.type('application/pdf').send(Buffer.from(pdfOf(line))));
  }
};
