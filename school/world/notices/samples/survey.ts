/*
 * Builds one long questionnaire by crossing a list of subjects with a fixed set of question
 * patterns. Each pattern has a gap that the subject's words fill in the same language, and the
 * answers come from shared lists. The result is flat and goes subject by subject, so questions 1
 * to 5 are about lunch and question 6 opens the garden.
 */
import { type Words, words } from '../../words';
import type { NoticeSeed, QuestionSeed } from '../seed';

/**
 * The letter in the survey promises 60 questions in each language, which is 12 subjects times 5;
 * adding or dropping a subject means changing those texts too.
 */
const subjects: Words[] = [
  words('午餐', '午餐', 'lunch'),
  words('花園', '花园', 'the garden'),
  words('音樂課', '音乐课', 'music'),
  words('美勞課', '美劳课', 'art lessons'),
  words('圖書角', '图书角', 'the book corner'),
  words('午睡時間', '午睡时间', 'nap time'),
  words('體能活動', '体能活动', 'sports'),
  words('英語遊戲', '英语游戏', 'English games'),
  words('校車', '校车', 'the school bus'),
  words('家長日', '家长日', "parents' days"),
  words('戶外參觀', '户外参观', 'outings'),
  words('課室佈置', '课室布置', 'the classrooms'),
];

const answers = {
  howGood: [
    words('很滿意', '很满意', 'Very happy'),
    words('滿意', '满意', 'Happy'),
    words('一般', '一般', 'So-so'),
    words('不滿意', '不满意', 'Not happy'),
  ],
  howOften: [
    words('每天', '每天', 'Every day'),
    words('有時', '有时', 'Sometimes'),
    words('很少', '很少', 'Hardly ever'),
  ],
  what: [
    words('更多時間', '更多时间', 'More time'),
    words('更多老師', '更多老师', 'More teachers'),
    words('更多選擇', '更多选择', 'More to choose from'),
  ],
};

/**
 * Fills the gap in each language: "How happy are you with …?" and lunch give "How happy are you
 * with lunch?". A replace with a string changes the first match alone, so a pattern can have just
 * one gap.
 */
const about = (subject: Words, zh: string, cn: string, english: string) =>
  words(zh.replace('…', subject.zh), cn.replace('…', subject.cn), english.replace('…', subject.english));
const titled = (titles: Words[]) => titles.map((title) => ({ title }));

/**
 * The English titles must differ from each other, since signing finds a question by its English
 * title. Where kind is absent the question is a choice.
 */
const questionsAbout = (subject: Words): QuestionSeed[] => [
  {
    title: about(subject, '你對…滿意嗎？', '你对…满意吗？', 'How happy are you with …?'),
    required: true,
    answers: titled(answers.howGood),
  },
  {
    title: about(subject, '孩子在家會談起…嗎？', '孩子在家会谈起…吗？', 'Does your child talk about … at home?'),
    answers: titled(answers.howOften),
  },
  {
    title: about(subject, '…可以怎樣更好？', '…可以怎样更好？', 'What would make … better?'),
    several: true,
    answers: titled(answers.what),
  },
  {
    title: about(subject, '你希望多了解…嗎？', '你希望多了解…吗？', 'Would you like to hear more about …?'),
    answers: titled([words('希望', '希望', 'Yes'), words('不用了', '不用了', 'No')]),
  },
  { title: about(subject, '對…還有甚麼意見？', '对…还有什么意见？', 'Anything else about …?'), kind: 'text' },
];

/** Five questions about each of twelve things: the longest questionnaire that the school has. */
export const survey: NoticeSeed = {
  title: words('家長意見調查', '家长意见调查', "The parents' survey"),
  daysAgo: 12,
  endsIn: 30,
  state: 'unsign',
  body: words(
    `<p>各位家長：</p><p>你們的意見幫助我們做得更好。問卷共 60 題，約需 15 分鐘。</p>`,
    `<p>各位家长：</p><p>你们的意见帮助我们做得更好。问卷共 60 题，约需 15 分钟。</p>`,
    `<p>Dear parents,</p><p>What you think helps us to do better. There are 60 questions; they take about a quarter of an hour.</p>`,
  ),
  questions: subjects.flatMap(questionsAbout),
};
