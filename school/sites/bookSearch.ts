/*
 * Answers book searches by ISBN from a fixed table, and shows a small page that lists the numbers
 * it knows. A search is first recorded in context.received, then its query is checked, then it is
 * answered; a query of another form is reported through context.misunderstand but still gets an
 * ordinary reply. The table feeds both routes, so a volume added there is found and listed at
 * once.
 */
import type { Site } from '../server';

const isbn = (identifier: string) => ({ type: identifier.length === 13 ? 'ISBN_13' : 'ISBN_10', identifier });

/**
 * The search knows this book by its ISBN-13 alone: 9620000013 stands in the record but is no key
 * of volumes, so a search for it finds nothing.
 */
const bear = {
  id: 'bear1',
  volumeInfo: {
    title: 'Little Bear Finds a Friend',
    subtitle: 'A bedtime story',
    authors: ['Ada Maple', 'Ben Lane'],
    publisher: 'Kite Press',
    publishedDate: '2019-04-02',
    description: 'Little Bear walks through the wood and asks everybody whom he meets to play with him.',
    industryIdentifiers: [isbn('9620000013'), isbn('9789620000011')],
    printType: 'BOOK',
    contentVersion: '1.2.0',
  },
  accessInfo: { country: 'HK' },
  saleInfo: { retailPrice: { amount: 1280.5, currencyCode: 'HKD' } },
};

/** What the search finds, by ISBN. */
export const volumes: Record<string, object[]> = {
  '9789620000011': [bear],
  '9789620000028': [
    {
      id: 'sums1',
      volumeInfo: {
        title: '=1+1 & <數一數>',
        authors: ['陳小明'],
        industryIdentifiers: [isbn('9789620000028')],
        printType: 'BOOK',
      },
    },
    { id: 'sums2', volumeInfo: { title: 'Counting Monthly', publishedDate: '2021', printType: 'MAGAZINE' } },
    { id: 'sums3', volumeInfo: { title: 'One, Two, Three', industryIdentifiers: [isbn('9620000021')] } },
  ],
};

/** Stands for the Google Books API and its page for developers. */
export const site: Site = (app, context) => {
  const path = '/books/v1/volumes';
  app.get<{ Querystring: Record<string, string> }>(path, (request) => {
    const fields = Object.entries(request.query);
    context.received.push({ host: 'books', path, fields, headers: request.headers as Record<string, string> });
    // isbn:9789620000011 gives the bare number. Without q, or without the prefix, code is
    // undefined.
    const code = /^isbn:(.*)$/s.exec(request.query['q'] ?? '')?.[1];
    if (code === undefined || fields.length > 1) context.misunderstand(`GET ${path}: expected only q=isbn:…`);
    // Goes through the table's own entries, so that a code such as constructor meets no inherited
    // property. Without a match items is undefined, which JSON leaves out, and totalItems is 0.
    const items = Object.entries(volumes).find(([known]) => known === code)?.[1];
    return { kind: 'books#volumes', totalItems: items?.length ?? 0, items };
  });

  app.get('/books', (_request, reply) =>
    reply
      .type('text/html')
      .send(`<!doctype html><title>Book search</title><p>This school knows ${Object.keys(volumes).join(' and ')}.</p>`),
  );
};
