import { memberCall, success } from '../core/call';
import { schoolName } from '../world/settings';
import { nameRecord, words } from '../world/words';

const sections = [
  [
    words('辦學宗旨', '办学宗旨', 'Our mission'),
    words(
      '我們相信每個孩子都愛探索。學校以遊戲和故事陪伴孩子學習，讓他們在愉快的環境中學會關心別人、照顧自己。',
      '我们相信每个孩子都爱探索。学校以游戏和故事陪伴孩子学习，让他们在愉快的环境中学会关心别人、照顾自己。',
      'Every child loves to explore. We teach through play and stories, so that children learn to care for others and to look after themselves in a happy place.',
    ),
  ],
  [
    words('上課時間', '上课时间', 'School hours'),
    words(
      '上午班 9:00–12:00\n下午班 13:30–16:30\n全日班 9:00–16:30',
      '上午班 9:00–12:00\n下午班 13:30–16:30\n全日班 9:00–16:30',
      'Morning 9:00–12:00\nAfternoon 13:30–16:30\nWhole day 9:00–16:30',
    ),
  ],
  [
    words('校園設施', '校园设施', 'Facilities'),
    words(
      '七個課室、圖書角、音樂室和天台菜園。',
      '七个教室、图书角、音乐室和天台菜园。',
      'Seven classrooms, a reading corner, a music room and a vegetable garden on the roof.',
    ),
  ],
] as const;

export const calls = [
  memberCall('/api/app/school/info/get_info', 'accessToken lang checksum', ({ origin, lang }) =>
    success({
      banner: `${origin}/shelf/balloons.jpg`,
      school_photo: [{ photo: `${origin}/shelf/lunch.jpg` }, { photo: `${origin}/shelf/kite.jpg` }],
      logo: `${origin}/pictures/logo.png`,
      all_name: nameRecord(schoolName),
      all_address: {
        address_zh: '楓林里 8 號地下',
        address_cn: '枫林里 8 号地下',
        address_english: 'Ground Floor, 8 Maple Lane',
      },
      website: 'https://maple.school.example',
      email: 'office@school.example; head@school.example',
      tel: '5550 0100;5550 0101',
      fax: '5550 0199',
      ...Object.fromEntries(
        sections.flatMap(([title, body], index) => [
          [`column${index + 1}`, title[lang]],
          [`column${index + 1}_value`, body[lang]],
        ]),
      ),
    }),
  ),
];
