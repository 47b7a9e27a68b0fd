import type { Slice } from '.';
import type { ClassName } from './classes';
import { otherPupils, otherStaff } from './people';

/** A member account: a child, whose family uses it, or someone who works at the school. */
export interface Account {
  login: string;
  /** The member id; the id that a switch of accounts sends is made from it. */
  id: string;
  name: string;
  nameSimplified: string;
  nameEnglish: string;
  sex: 'F' | 'M';
  kind: 'STUDENT' | 'STAFF' | 'ADMIN';
  /** The registered address. All accounts with one address belong to one person. */
  email: string;
  /** A child's class. */
  inClass?: ClassName;
  /** The phone number of a child's parent, as the school has it on file: some are empty, some no number at all. */
  phone?: string;
  /** The classes that someone of the staff teaches, their own first. */
  teaches?: ClassName[];
  firstLogin?: boolean;
  /** The result code with which every sign-in is refused; 1 accepts it, but without a token. */
  refusal?: number;
  /** Says in the list of sample sign-ins what the account is for; the rest of the roll is not listed there. */
  about?: string;
}

/** Opens every sample account until it is changed (`passwordOf`); it holds what a form must encode. */
export const password = 'sun&moon';

type Names = [zh: string, cn: string, english: string];

const child = (
  id: string,
  login: string,
  [name, nameSimplified, nameEnglish]: Names,
  sex: 'F' | 'M',
  inClass: ClassName,
  more: Partial<Account>,
): Account => ({
  id,
  login,
  name,
  nameSimplified,
  nameEnglish,
  sex,
  kind: 'STUDENT',
  inClass,
  email: '',
  phone: `5550${id}`,
  ...more,
});

const staff = (
  id: string,
  login: string,
  [name, nameSimplified, nameEnglish]: Names,
  sex: 'F' | 'M',
  more: Partial<Account>,
): Account => ({
  id,
  login,
  name,
  nameSimplified,
  nameEnglish,
  sex,
  kind: 'STAFF',
  email: `${login}@school.example`,
  ...more,
});

const sampleAccounts: Account[] = [
  child('2101', 'lokyi', ['陳樂怡', '陈乐怡', 'Chan Lok Yi'], 'F', 'butterfly', {
    email: 'chan@family.example',
    about: 'a parent with two children',
  }),
  child('2102', 'lokhim', ['陳樂謙', '陈乐谦', 'Chan Lok Him'], 'M', 'duckling', {
    email: 'chan@family.example',
    phone: '55502101',
    about: "lokyi's little brother",
  }),
  child('2103', 'szelong', ['李思朗', '李思朗', 'Lee Sze Long'], 'M', 'dolphin', {
    email: 'lee@family.example',
    about: 'a parent with one child',
  }),
  staff('1101', 'mswong', ['黃敏儀', '黄敏仪', 'Wong Man Yee'], 'F', {
    teaches: ['butterfly', 'dolphin'],
    about: 'a teacher with two classes',
  }),
  staff('1102', 'msho', ['何嘉欣', '何嘉欣', 'Ho Ka Yan'], 'F', {
    teaches: ['duckling'],
    email: 'ho@family.example',
    about: 'a teacher with a child at the school',
  }),
  child('2104', 'tszching', ['林子晴', '林子晴', 'Lam Tsz Ching'], 'F', 'dolphin', {
    email: 'ho@family.example',
    about: "msho's daughter",
  }),
  staff('1001', 'principal', ['周曉嵐', '周晓岚', 'Chow Hiu Laam'], 'F', {
    kind: 'ADMIN',
    about: 'the head of the school',
  }),
  child('2105', 'newchild', ['吳凱晴', '吴凯晴', 'Ng Hoi Ching'], 'F', 'duckling', {
    firstLogin: true,
    about: "a parent's first sign-in",
  }),
  staff('1103', 'newteacher', ['郭俊傑', '郭俊杰', 'Kwok Chun Kit'], 'M', {
    email: '',
    teaches: ['dolphin'],
    firstLogin: true,
    about: "a teacher's first sign-in",
  }),
  child('2106', 'noaccess', ['方心悅', '方心悦', 'Fong Sum Yuet'], 'F', 'dolphin', {
    refusal: 21,
    about: 'refused: may not use the app (21)',
  }),
  child('2107', 'leftschool', ['高文博', '高文博', 'Ko Man Bok'], 'M', 'dolphin', {
    refusal: 107,
    about: 'refused: another problem',
  }),
  child('2108', 'notoken', ['鄭朗然', '郑朗然', 'Cheng Long Yin'], 'M', 'dolphin', {
    refusal: 1,
    about: 'accepted, but given no token',
  }),
];

/** A parent's own account on the kindergarten platform, opened by the address. */
export interface Parent {
  id: string;
  /** Or the phone number, for a parent who has registered with that. */
  email: string;
  name: string;
  sex: 'F' | 'M';
}

const baseParents: Parent[] = [
  { id: '7001', email: 'chan@family.example', name: '陳家明', sex: 'M' },
  { id: '7002', email: 'lee@family.example', name: '李婉雯', sex: 'F' },
  { id: '7003', email: 'ho@family.example', name: '何嘉欣', sex: 'F' },
];

declare module '.' {
  interface World {
    /** Everybody on the roll: the sample sign-ins first. */
    accounts: Account[];
    parents: Parent[];
  }
  interface Situation {
    /** Changed accounts by their login names; a new name adds an account. */
    accounts?: Record<string, Partial<Account>>;
    /** Further parents on the kindergarten platform. */
    parents?: Parent[];
  }
}

export const slice: Slice<'accounts' | 'parents'> = {
  accounts: (situation) => makeAccounts(situation.accounts ?? {}),
  parents: (situation) => [...baseParents, ...(situation.parents ?? [])],
};

function makeAccounts(changes: Record<string, Partial<Account>>): Account[] {
  const usual = [...sampleAccounts, ...otherStaff(), ...otherPupils(sampleAccounts)];
  const template = usual.find((account) => account.login === 'szelong')!;
  const added = Object.keys(changes)
    .filter((login) => !usual.some((account) => account.login === login))
    .map((login, index) => ({ ...template, login, id: String(2901 + index), email: '' }));
  return [...usual, ...added].map((account) => ({ ...account, ...changes[account.login] }));
}

/** The accounts that are offered to someone who tries the app out. */
export const sampleSignIns = (accounts: Account[]) =>
  accounts.flatMap(({ login, about }) => (about === undefined ? [] : [{ login, about }]));
