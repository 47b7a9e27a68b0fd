import type { Account } from './accounts';
import type { ClassName } from './classes';

/** How many pupils each class has, those with a sample sign-in included. */
const classSizes: Record<ClassName, number> = {
  duckling: 20,
  bunny: 12,
  butterfly: 25,
  ladybird: 14,
  dolphin: 24,
  penguin: 10,
  whale: 0,
};

/** Names as "traditional simplified English", with commas between them. */
const names = (list: string) =>
  list.split(/,\s*/).map((entry) => {
    const [zh = '', cn = '', ...english] = entry.split(' ');
    return { zh, cn, english: english.join(' ') };
  });

// 23 surnames and 13 given names a sex: as the counts share no factor, no two pupils get the same name.
const surnames =
  names(`張 张 Cheung, 梁 梁 Leung, 劉 刘 Lau, 楊 杨 Yeung, 黃 黄 Wong, 葉 叶 Yip, 蔡 蔡 Choi, 鄧 邓 Tang,
  曾 曾 Tsang, 馮 冯 Fung, 謝 谢 Tse, 歐陽 欧阳 Au Yeung, 羅 罗 Law, 許 许 Hui, 蘇 苏 So, 潘 潘 Poon, 麥 麦 Mak, 盧 卢 Lo,
  朱 朱 Chu, 譚 谭 Tam, 余 余 Yu, 鍾 钟 Chung, 袁 袁 Yuen`);

const givenNames = {
  F: names(`芷晴 芷晴 Tsz Ching, 曉彤 晓彤 Hiu Tung, 詠琳 咏琳 Wing Lam, 凱琪 凯琪 Hoi Ki, 雅雯 雅雯 Nga Man,
    欣妍 欣妍 Yan Yin, 嘉穎 嘉颖 Ka Wing, 思澄 思澄 Sze Ching, 樂瑤 乐瑶 Lok Yiu, 心怡 心怡 Sum Yi, 靖嵐 靖岚 Ching Laam,
    可兒 可儿 Ho Yi, 悅 悦 Yuet`),
  M: names(`梓軒 梓轩 Tsz Hin, 浩然 浩然 Ho Yin, 俊熙 俊熙 Chun Hei, 柏霖 柏霖 Pak Lam, 卓謙 卓谦 Cheuk Him,
    天佑 天佑 Tin Yau, 家朗 家朗 Ka Long, 宇恆 宇恒 Yu Hang, 皓文 皓文 Ho Man, 啟賢 启贤 Kai Yin, 逸峰 逸峰 Yat Fung,
    承希 承希 Shing Hei, 睿 睿 Yui`),
};

/** What stands in the place of a phone number for some pupils, by their place in a class. The app shows none of them. */
const noPhones: Record<number, string> = { 2: '', 5: 'N/A', 7: '20170901', 9: '20180012' };

/** The pupils who fill the classes up beside those that are there already: "pupil2201" and on. */
export function otherPupils(present: Account[]): Account[] {
  const seats = (Object.keys(classSizes) as ClassName[]).flatMap((inClass) => {
    const taken = present.filter((account) => account.inClass === inClass).length;
    return Array.from({ length: classSizes[inClass] - taken }, (_, place) => ({ inClass, place }));
  });
  return seats.map(({ inClass, place }, index) => {
    const id = String(2201 + index);
    const sex = index % 2 === 0 ? 'F' : 'M';
    const surname = surnames[index % surnames.length]!;
    const given = givenNames[sex][index % givenNames[sex].length]!;
    return {
      id,
      login: `pupil${id}`,
      name: surname.zh + given.zh,
      nameSimplified: surname.cn + given.cn,
      nameEnglish: `${surname.english} ${given.english}`,
      sex,
      kind: 'STUDENT',
      email: '',
      inClass,
      phone: noPhones[place] ?? `5550${id}`,
    };
  });
}

const staff: [login: string, name: string, sex: Account['sex'], teaches: ClassName[]][] = [
  ['msleung', '梁美玲 梁美玲 Leung Mei Ling', 'F', ['bunny', 'ladybird']],
  ['mscheung', '張慧珊 张慧珊 Cheung Wai Shan', 'F', ['ladybird']],
  ['mrlau', '劉志偉 刘志伟 Lau Chi Wai', 'M', ['penguin', 'whale']],
  ['msyip', '葉淑芬 叶淑芬 Yip Suk Fan', 'F', ['whale', 'duckling']],
  ['mstang', '鄧麗華 邓丽华 Tang Lai Wah', 'F', []],
  ['mrmak', '麥國強 麦国强 Mak Kwok Keung', 'M', []],
];

/** The staff without a sample sign-in; two of them teach no class. */
export const otherStaff = (): Account[] =>
  staff.map(([login, written, sex, teaches], index) => {
    const { zh, cn, english } = names(written)[0]!;
    return {
      id: String(1201 + index),
      login,
      name: zh,
      nameSimplified: cn,
      nameEnglish: english,
      sex,
      kind: 'STAFF',
      email: `${login}@school.example`,
      teaches,
    };
  });
