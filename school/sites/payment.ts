/*
 * Takes a family from a sign-in form to a paid order. serveSignIn checks the form and redirects to
 * the order with a pass; the order page and the payment both ask for that pass through openOrder;
 * a payment marks the order's standing and redirects to a page that says how it ended. The
 * standing lives in the world, so a paid order shows the paid page when it is opened again. Forms
 * that differ from what is expected are reported through context.misunderstand, and planned faults
 * can break the sign-in and the order page.
 */
import { createHash } from 'node:crypto';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { sampleSettings } from '../../settings/sample';
import { formProblem } from '../core/call';
import type { Form } from '../core/form';
import type { SchoolContext } from '../core/context';
import { originOf, survives } from '../core/service';
import { valueProblem } from '../core/values';
import type { Site } from '../server';
import { book } from '../world/habits';
import { isPaid, orderOf, passFor } from '../world/orders';
import { issueReceipt } from '../world/receipts';
import { isLanguage, type Language } from '../world/words';
import { fpsPage, orderPage, type PaymentText, plainPage } from './paymentPages';
import { qrCode } from './qrCode';

type Asked = FastifyRequest<{ Params: { no: string }; Querystring: { lang?: string; pass?: string; by?: string } }>;

const signInPath = '/api/curl/backend/token_login';
const orderPath = '/payment/orders';
/**
 * In seconds, like the time field of the sign-in form.
 */
const quarterOfAnHour = 900;

/**
 * Falls back to zh for a missing or unknown language, so that there is a text to show whatever the
 * query holds.
 */
const languageOf = (value: unknown): Language => (isLanguage(value) ? value : 'zh');
const show = (reply: FastifyReply, html: string, status = 200) => reply.code(status).type('text/html').send(html);

/** The payment site: families pay there what a notice asks for. A test breaks its pages with `goWrong('/payment/orders', …)`. */
export const site: Site = (app, context) => {
  const { world, faults } = context;
  serveSignIn(app, context);

  /** The order that a url names, if its pass fits. */
  const openOrder = ({ params, query }: Asked) =>
    query.pass === passFor(world, params.no) ? orderOf(world, params.no) : undefined;

  // Faults are asked for under the path without the number, so a planned one is not tied to a
  // single order, and it strikes before the pass is looked at.
  app.get(`${orderPath}/:no`, async (request: Asked, reply) => {
    const fault = await faults.next(orderPath, request);
    if (fault !== undefined && !(await survives(fault, reply))) return reply;
    const order = openOrder(request);
    const lang = languageOf(request.query.lang);
    if (!order) return show(reply, plainPage(lang, 'signIn', '!'), 401);
    if (isPaid(order.standing)) return show(reply, plainPage(lang, 'paid', '✓'));
    return show(reply, orderPage(order, lang, originOf(request), request.query.pass!));
  });

  app.get(`${orderPath}/:no/qr.png`, async (_request, reply) => reply.type('image/png').send(await qrCode()));

  app.post(`${orderPath}/:no/pay`, (request: Asked, reply) => {
    const order = openOrder(request);
    const lang = languageOf(request.query.lang);
    if (!order) return show(reply, plainPage(lang, 'signIn', '!'), 401);
    // The receipt depends on the standing as it was before this payment, so the check has to come
    // before the writes below; paying a paid order again adds no receipt. Only by=fps names a way
    // of paying for it; the card, paypal and wallet leave it undefined.
    if (!isPaid(order.standing)) issueReceipt(world, order, request.query.by === 'fps' ? 'FPS' : undefined);
    order.standing.isPaid = true;
    // isPaid changes at once, while SUCCESS is handed to book as a function and is set when that
    // function is called.
    book(world, () => (order.standing.payment = 'SUCCESS'));
    // paypal and wallet have their own entries in resultPages; the card and fps fall through to
    // the success page.
    const end = resultPages(order.no)[request.query.by ?? ''] ?? 'school/notice/success';
    // The wallet's address already has a query, so the language is joined to it with an ampersand;
    // the others need a question mark. The 303 makes the browser fetch the result page by GET, so
    // that reloading it does not post the payment again.
    return reply.redirect(`/payment/${end}${end.includes('?') ? '&' : '?'}lang=${lang}`, 303);
  });

  app.get('/payment/fps/:no', (request: Asked, reply) => {
    const order = openOrder(request);
    if (!order) return show(reply, plainPage('english', 'signIn', '!'), 401);
    return show(reply, fpsPage(order, originOf(request), request.query.pass!));
  });

  // These pages ask for no pass, as they neither name nor read an order. The star takes in
  // whatever host and path resultPages puts after elsewhere.
  const ends: [string, PaymentText, '✓' | '–'][] = [
    ['school/notice/success', 'paid', '✓'],
    ['school/notice/cancel', 'cancelled', '–'],
    ['elsewhere/*', 'paid', '✓'],
  ];
  for (const [end, text, mark] of ends) {
    app.get(`/payment/${end}`, (request: Asked, reply) =>
      show(reply, plainPage(languageOf(request.query.lang), text, mark)),
    );
  }
};

/** Others have their own result pages; here these stand on the school's origin, with the real host in their path. */
const resultPages = (no: string): Record<string, string> => ({
  paypal: `elsewhere/${sampleSettings.paypalHost}/checkout/done`,
  wallet: `elsewhere/${sampleSettings.walletCashierHost}/cashier/result.htm?sessionId=1&orderId=${no}`,
});

/** The key proves that a sign-in form comes from the app. */
export const signInKey = (time: string, token: string) =>
  createHash('sha256')
    .update(`${sampleSettings.paymentSignInPrefix}${time}${token}${sampleSettings.paymentSignInConstant}`)
    .digest('hex')
    .slice(4, 24);

/** The app's web view posts the sign-in form, and is sent on to the page that the form names. */
function serveSignIn(app: FastifyInstance, context: SchoolContext) {
  const { world, faults } = context;
  app.post<{ Params: { region: string } }>(`/family/:region${signInPath}`, async (request, reply) => {
    const { fields, problem } = request.body as Form;
    const host = `family/${request.params.region}`;
    const headers = request.headers as Record<string, string>;
    // If a name comes twice, the Map keeps its last value, while the list given to formProblem
    // still holds both. A missing field reads as an empty string.
    const values = new Map(fields);
    const field = (name: string) => values.get(name) ?? '';
    const session = world.tokens.family.find(field('accessToken'));
    // Recorded before the checks, so refused forms are kept too; member is undefined when the
    // token has no session.
    context.received.push({ host, path: signInPath, fields, headers, member: session?.holder.account.login });

    // Each ?? goes on only while no problem has been found, so just the first one is reported: the
    // field names come first, the key last.
    const confusion =
      formProblem(
        'accessToken lang redirect app_id time key',
        fields.map(([name]) => name),
      ) ??
      valueProblem(fields) ??
      problem ??
      headerProblem(headers) ??
      signInProblem(field, world.now());
    if (confusion !== undefined) context.misunderstand(`POST ${host}${signInPath}: ${confusion}`);
    const fault = await faults.next(signInPath, request);
    if (fault !== undefined && !(await survives(fault, reply))) return reply;
    if (confusion !== undefined || !session)
      return show(reply, plainPage(languageOf(field('lang')), 'refused', '!'), 403);

    // Only an order can be asked for, and it opens for its own family alone.
    const page = new URL(field('redirect'), `${originOf(request)}/`);
    // Only the last part of the path counts: /payment/orders/7?lang=cn gives 7. The host in the
    // redirect field plays no part, since the answer below is built from orderPath and the order's
    // own number.
    const order = orderOf(world, page.pathname.split('/').at(-1)!);
    // Accounts are compared as objects, not by login, so both have to come from the same world. A
    // number without an order is refused here as well.
    if (order?.account !== session.holder.account)
      return show(reply, plainPage(languageOf(field('lang')), 'refused', '!'));
    const pass = passFor(world, order.no);
    return reply.redirect(`${orderPath}/${order.no}?lang=${field('lang')}&pass=${pass}`, 303);
  });
}

function headerProblem(headers: Record<string, string>): string | undefined {
  const wrong = Object.entries({ accept: 'text/html', 'accept-language': 'US-en' }).find(
    ([name, value]) => headers[name] !== value,
  );
  return wrong && `${wrong[0]} is "${headers[wrong[0]]}" in place of "${wrong[1]}"`;
}

function signInProblem(field: (name: string) => string, now: Date): string | undefined {
  if (field('app_id') !== 'PLGOQHG') return `app_id is "${field('app_id')}"`;
  // The field counts seconds and getTime milliseconds, hence the division. A time 900 seconds
  // early or late still passes, 901 does not.
  if (Math.abs(Number(field('time')) - now.getTime() / 1000) > quarterOfAnHour) return `time is "${field('time')}"`;
  // Made again from the form's own time and token, so a change to either after the key was made
  // shows here. signInKey keeps 20 of the hash's 64 hex digits, from the fifth to the 24th.
  if (field('key') !== signInKey(field('time'), field('accessToken'))) return 'the key is wrong';
  return undefined;
}
