/*
 * Holds notice seeds about money, each with another mix of signing state, fee state, way of paying
 * and deadlines. The records treat a notice as payable through its fee field alone, so prices on
 * answers and sums in a body have no effect there. Amounts are repeated in the bodies and have to
 * be changed in both places.
 */
import { words } from '../../words';
import type { NoticeSeed } from '../seed';

/**
 * No fee is set, since payment happens on collection. The reply must repeat the English titles
 * exactly, or the records find no match. Its quantities follow the chosen products in order: 1
 * Sweater, 2 Trousers. The "105 cm" belongs to "Another", the answer with a text.
 */
export const winterUniform: NoticeSeed = {
  title: words('冬季校服及毛衣', '冬季校服及毛衣', 'Winter uniform and sweaters'),
  daysAgo: 6,
  endsIn: 8,
  state: 'signed',
  replyCanChange: true,
  body: words(
    `<p>各位家長：</p><p>天氣轉涼，學生可開始穿着冬季校服。如需添置，請於下表填寫數量，校服會於 {weekday+21} 派發，費用於領取時繳付。</p>`,
    `<p>各位家长：</p><p>天气转凉，学生可开始穿着冬季校服。如需添置，请于下表填写数量，校服会于 {weekday+21} 派发，费用于领取时缴付。</p>`,
    `<p>Dear parents,</p><p>It is getting cold: the children may wear their winter uniforms from now on. If you need more, tell us how many. We hand them out on {weekday+21}, and you pay when you collect them.</p>`,
  ),
  questions: [
    {
      title: words('需要哪些校服？', '需要哪些校服？', 'What do you need?'),
      several: true,
      answers: [
        { title: words('毛衣', '毛衣', 'Sweater'), price: 88.5, quantity: [1, 1, 5] },
        { title: words('長褲', '长裤', 'Trousers'), price: 72, quantity: [1, 2, 5] },
        { title: words('頸巾', '围巾', 'Scarf'), price: 25, quantity: [1, 1, 3] },
      ],
    },
    {
      title: words('孩子穿甚麼尺碼？', '孩子穿什么尺码？', 'Which size does your child wear?'),
      answers: [
        { title: words('100 厘米', '100 厘米', '100 cm') },
        { title: words('110 厘米', '110 厘米', '110 cm') },
        { title: words('其他', '其他', 'Another'), withText: true },
      ],
    },
  ],
  reply: [
    { question: 'What do you need?', answers: ['Sweater', 'Trousers'], quantities: [1, 2] },
    { question: 'Which size does your child wear?', answers: ['Another'], text: '105 cm' },
  ],
};

/**
 * Signing closed a day ago while payment stays open for 6 more days, so the two deadlines can be
 * told apart. Paying by 'order' gives is_select_payment 'Y' in the detail record.
 */
export const schoolBus: NoticeSeed = {
  title: words('下學期校車費用', '下学期校车费用', 'School bus fee for next term'),
  category: 'fees',
  daysAgo: 9,
  endsIn: -1,
  state: 'signed',
  fee: 'unpaid',
  amount: 1260,
  paidBy: 'order',
  payEndsIn: 6,
  body: words(
    `<p>各位家長：</p><p>下學期的校車路線不變。已登記的學生請於限期前繳付費用港幣 1,260 元，以保留座位。</p>`,
    `<p>各位家长：</p><p>下学期的校车路线不变。已登记的学生请于限期前缴付费用港币 1,260 元，以保留座位。</p>`,
    `<p>Dear parents,</p><p>The school bus keeps its route next term. If your child rides with us, please pay the fee of HK$1,260 in time to keep the seat.</p>`,
  ),
};

/**
 * Any paidBy other than 'order' gives 'N' in the detail record, as here, while the list still says
 * 'Y'.
 */
export const classPhotos: NoticeSeed = {
  title: words('班級照片', '班级照片', 'Class photos'),
  category: 'fees',
  daysAgo: 10,
  endsIn: 5,
  state: 'unsign',
  fee: 'unpaid',
  amount: 45,
  paidBy: 'FPS app',
  body: words(
    `<p>各位家長：</p><p>班級照片已經印好。每套三張，港幣 45 元，可用轉數快付款，照片會由孩子帶回家。</p>`,
    `<p>各位家长：</p><p>班级照片已经印好。每套三张，港币 45 元，可用转数快付款，照片会由孩子带回家。</p>`,
    `<p>Dear parents,</p><p>The class photos are printed. A set of three costs HK$45, paid by FPS; your child brings it home.</p>`,
  ),
};

/**
 * The settled case: signed, paid and past its deadline, which lay 25 - 11 = 14 days after
 * publication.
 */
export const artMaterials: NoticeSeed = {
  title: words('美勞材料費', '美劳材料费', 'Art materials'),
  category: 'fees',
  daysAgo: 25,
  endsIn: -11,
  state: 'signed',
  fee: 'paid',
  amount: 60,
  body: words(
    `<p>各位家長：</p><p>本學期的顏料、黏土和畫紙費用為港幣 60 元。</p>`,
    `<p>各位家长：</p><p>本学期的颜料、黏土和画纸费用为港币 60 元。</p>`,
    `<p>Dear parents,</p><p>Paint, clay and paper for this term come to HK$60.</p>`,
  ),
};

/**
 * A cancelled fee is still a non-empty value, so the records go on treating this as a notice with
 * a payment.
 */
export const swimming: NoticeSeed = {
  title: words('游泳班（課程取消）', '游泳班（课程取消）', 'Swimming lessons (called off)'),
  category: 'fees',
  daysAgo: 28,
  endsIn: -14,
  state: 'signed',
  fee: 'cancelled',
  amount: 480,
  body: words(
    `<p>各位家長：</p><p>因泳池維修，游泳班須取消，毋須付款。我們希望春天再開班。</p>`,
    `<p>各位家长：</p><p>因泳池维修，游泳班须取消，毋须付款。我们希望春天再开班。</p>`,
    `<p>Dear parents,</p><p>The pool is being repaired, so the swimming lessons are called off and nothing is to be paid. We hope to start again in spring.</p>`,
  ),
};

/**
 * Both deadlines are past and the fee is still unpaid; payment closed two days after signing, at
 * -18 against -20.
 */
export const puppetShow: NoticeSeed = {
  title: words('木偶劇門票', '木偶剧门票', 'Tickets for the puppet show'),
  category: 'fees',
  daysAgo: 35,
  endsIn: -20,
  state: 'signed',
  fee: 'unpaid',
  amount: 50,
  payEndsIn: -18,
  body: words(
    `<p>各位家長：</p><p>木偶劇團將於 {weekday+20} 到校演出《小蝸牛找朋友》，門票港幣 50 元。</p>`,
    `<p>各位家长：</p><p>木偶剧团将于 {weekday+20} 到校演出《小蜗牛找朋友》，门票港币 50 元。</p>`,
    `<p>Dear parents,</p><p>The puppet theatre plays "The snail who looked for a friend" at school on {weekday+20}. Tickets are HK$50.</p>`,
  ),
};
