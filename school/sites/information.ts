/*
 * Serves two agreements, each in every entry of languages, and a contact file. A route is made for
 * each agreement and language when the site is set up, and its page is put together anew on each
 * request. fileOf names both the routes and the links between the two pages, so that a link leads
 * to a route that exists.
 */
import type { Site } from '../server';
import { type Language, languages, words, type Words } from '../world/words';

export interface Agreement {
  title: Words;
  /**
   * Pairs of heading and text, shown in this order. With an empty list the page has just its title
   * and the sample line.
   */
  sections: [heading: Words, text: Words][];
}

const agreements: Record<'privacy' | 'disclaimer', Agreement> = {
  privacy: {
    title: words('私隱政策', '隐私政策', 'Privacy Policy'),
    sections: [
      [
        words('我們收集的資料', '我们收集的资料', 'What we collect'),
        words(
          '學校向我們提供學生的姓名、班別及家長的聯絡方法。你在通告及訊息中填寫的內容，會交給學校。',
          '学校向我们提供学生的姓名、班别及家长的联络方法。你在通告及讯息中填写的内容，会交给学校。',
          "The school gives us each pupil's name and class, and how to reach the family. What you write in replies and messages goes to the school.",
        ),
      ],
      [
        words('資料的用途', '资料的用途', 'What we use it for'),
        words(
          '資料只用於學校與家庭之間的聯絡，不會出售，亦不會用於廣告。',
          '资料只用于学校与家庭之间的联络，不会出售，也不会用于广告。',
          'Only to keep school and family in touch. It is never sold, and never used for advertising.',
        ),
      ],
      [
        words('你的權利', '你的权利', 'Your rights'),
        words(
          '你可隨時向學校要求查閱、更正或刪除資料。',
          '你可随时向学校要求查阅、更正或删除资料。',
          'You may ask the school at any time to show, correct or delete your data.',
        ),
      ],
    ],
  },
  disclaimer: {
    title: words('免責聲明', '免责声明', 'Disclaimer'),
    sections: [
      [
        words('內容', '内容', 'Content'),
        words(
          '通告、相片及訊息由學校發佈，並由學校負責。',
          '通告、照片及讯息由学校发布，并由学校负责。',
          'Notices, photos and messages are published by the school, which answers for them.',
        ),
      ],
      [
        words('服務', '服务', 'Service'),
        words(
          '推送訊息可能延遲或遺失。如有緊急事項，請致電學校。',
          '推送讯息可能延迟或遗失。如有紧急事项，请致电学校。',
          'A notification may arrive late or not at all. In an emergency, please ring the school.',
        ),
      ],
    ],
  },
};

const sample = words('示範文本', '示范文本', 'A sample text');

/**
 * fileOf('privacy', 'english') gives zurerazirad_privacy_english.html. A change here moves the
 * routes and the links together.
 */
const fileOf = (name: string, language: Language) => `zurerazirad_${name}_${language}.html`;

/**
 * The texts go into the page as written, so an angle bracket or ampersand in them has to be valid
 * HTML already. The page ends without closing its body, which lets page() add a paragraph after
 * it.
 */
export function agreementPage({ title, sections }: Agreement, language: Language): string {
  return `<!doctype html>
<meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title[language]}</title>
<style>body { font: 16px/1.6 system-ui, sans-serif; color: #2b2b2e; margin: 24px } h1 { font-size: 22px } h2 { font-size: 17px }</style>
<h1>${title[language]}</h1>
<p><i>${sample[language]}</i></p>
${sections.map(([heading, text]) => `<h2>${heading[language]}</h2><p>${text[language]}</p>`).join('')}`;
}

function page(name: keyof typeof agreements, language: Language): string {
  // This works for two agreements only; a third would need a choice of its own, as it would link
  // to privacy here.
  const other = name === 'privacy' ? 'disclaimer' : 'privacy';
  return `${agreementPage(agreements[name], language)}
<p><a href="${fileOf(other, language)}">${agreements[other].title[language]}</a></p>`;
}

/** Not every region is in it. */
const contacts = {
  hk: { hotline: '+852 0000 1111' },
  mo: { hotline: '+853 0000 1111' },
  cn: { hotline: '+86 000 0000 1111' },
  my: { hotline: '+60 0 0000 1111' },
};

/** The maker's pages about the app, and its contact file: JSON inside a JSON string. */
export const site: Site = (app) => {
  // The const assertion keeps the two names as literal types, which page() asks for; plain strings
  // would not pass the type check.
  for (const name of ['privacy', 'disclaimer'] as const) {
    for (const language of languages) {
      app.get(`/agreement/${fileOf(name, language)}`, (_, reply) => reply.type('text/html').send(page(name, language)));
    }
  }
  // The inner stringify turns the contacts into text, and the outer one makes a JSON string of
  // that text. A reader has to parse twice: the first pass gives a string, the second the regions.
  app.get('/json/contactUs.json', (_, reply) =>
    reply.type('application/json').send(JSON.stringify(JSON.stringify(contacts))),
  );
};
