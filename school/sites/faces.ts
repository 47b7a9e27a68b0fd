/*
 * Draws faces and a logo as SVG text, with nothing left to chance. drawFace turns the account's id
 * into a number and picks skin, hair, clothes and wall with it from fixed lists, so the same
 * account gets the same face each time. Its kind and sex decide which hair cuts are open to it.
 * The parts are then laid over one another in a fixed order, as SVG paints later shapes on top.
 */
import type { Account } from '../world/accounts';

/**
 * Wraps the seed round the list: seed 9 in a list of four gives index 1. The seed has to be a
 * whole number from zero up and the list must not be empty; otherwise the result can be undefined,
 * which the ! hides from the type checker.
 */
const pick = <Choice>(choices: readonly Choice[], seed: number) => choices[seed % choices.length]!;

const skins = ['#f8d2b3', '#f3c4a0', '#fbdcc2', '#eab892'];
const hairs = ['#3b2a26', '#2b2326', '#4d342b', '#33262f'];
const clothes = ['#f2994a', '#5aa9a4', '#e9788a', '#7b93d1', '#8fbf6a', '#c58bc9'];
const walls = ['#fdebd3', '#d9eeec', '#fbdfe3', '#dfe6f6', '#e4f0d8', '#f0e1f1'];

/** Hair that lies behind the head, and hair that lies over it. */
type Hair = (colour: string) => { behind: string; over: string };

/**
 * Shared by the two child cuts under F, which differ only in what lies behind the head.
 */
const fringe = (colour: string) =>
  `<path d="M66 118c-6-52 24-78 54-78s60 26 54 78c-8-26-18-38-28-42-20 14-54 18-68 14-6 8-10 16-12 28z" fill="${colour}"/>`;

/**
 * Each list needs at least one cut, since pick divides by its length. A cut with nothing behind
 * the head gives an empty string there, which drawFace can put into the picture all the same.
 */
const hairCuts: Record<'child' | 'adult', Record<'F' | 'M', Hair[]>> = {
  child: {
    F: [
      (colour) => ({
        behind: `<circle cx="58" cy="92" r="22" fill="${colour}"/><circle cx="182" cy="92" r="22" fill="${colour}"/>`,
        over: fringe(colour),
      }),
      (colour) => ({
        behind: `<path d="M62 150c-10-70 20-112 58-112s68 42 58 112c-2 12-16 14-22 6H84c-6 8-20 6-22-6z" fill="${colour}"/>`,
        over: fringe(colour),
      }),
    ],
    M: [
      (colour) => ({
        behind: '',
        over: `<path d="M66 108c-4-44 22-70 56-70 32 0 58 26 52 70-6-14-10-24-18-30-12 6-26 2-36-6-10 8-30 12-38 8-8 8-12 16-16 28z" fill="${colour}"/>`,
      }),
      (colour) => ({
        behind: '',
        over: `<path d="M65 112c-6-46 20-74 55-74s61 28 55 74c-4-12-8-20-14-26H79c-6 6-10 14-14 26z" fill="${colour}"/>`,
      }),
    ],
  },
  adult: {
    F: [
      (colour) => ({
        behind: `<path d="M60 190c-10-90 10-154 60-154s70 64 60 154c-18 10-102 10-120 0z" fill="${colour}"/>`,
        over: `<path d="M70 112c-4-42 18-68 50-68s54 26 50 68c-6-24-20-40-36-44-14 16-44 26-64 44z" fill="${colour}"/>`,
      }),
      (colour) => ({
        behind: `<circle cx="120" cy="38" r="20" fill="${colour}"/>`,
        over: `<path d="M68 116c-6-46 18-74 52-74s58 28 52 74c-6-22-20-38-52-42-32 4-46 20-52 42z" fill="${colour}"/>`,
      }),
    ],
    M: [
      (colour) => ({
        behind: '',
        over: `<path d="M68 106c-6-42 20-66 54-66 32 0 56 22 50 66-4-12-8-20-14-26-28 4-52-2-66-12-10 6-18 18-24 38z" fill="${colour}"/>`,
      }),
    ],
  },
};

/** A friendly face: children sit lower in the picture and have rounder cheeks. */
export function drawFace({ id, sex, kind }: Account): string {
  const seed = Number(id);
  // Every kind other than STUDENT is drawn as an adult.
  const age = kind === 'STUDENT' ? 'child' : 'adult';
  const skin = pick(skins, seed);
  // The shift drops the seed's lowest bit, so where there are two cuts, seeds 4 and 5 share one
  // and 6 and 7 take the other. Seed 5 has 5 >> 1 = 2, which gives cut 0, in hair colour 5 % 4 =
  // 1.
  const { behind, over } = pick(hairCuts[age][sex], seed >> 1)(pick(hairs, seed));
  // Half the width of the face, the height of the eyes, and a number for the curve of the
  // shoulders. In SVG y grows downwards, so 122 is lower than 114.
  const [face, eyes, shoulders] = age === 'child' ? [54, 122, 196] : [50, 114, 186];
  // Cheeks and mouth hang from the eyes: with a child's eyes at 122, the cheeks are at 138 and the
  // mouth starts at 141. The ears sit at the sides of the face, at 120 - 54 = 66 and 120 + 54 =
  // 174. They come before the face, which covers their inner sides. The front hair comes after the
  // face but before the eyes, so that it can't hide them.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="480" height="480" viewBox="0 0 240 240">
    <rect width="240" height="240" fill="${pick(walls, seed)}"/>
    ${behind}
    <path d="M40 240c0-${240 - shoulders + 10} 32-54 80-54s80 ${shoulders - 186} 80 54z" fill="${pick(clothes, seed)}"/>
    <rect x="104" y="150" width="32" height="46" rx="16" fill="${skin}"/>
    <path d="M104 166h32v6q-16 12-32 0z" fill="#a8483f" opacity=".18"/>
    <circle cx="${120 - face}" cy="118" r="10" fill="${skin}"/><circle cx="${120 + face}" cy="118" r="10" fill="${skin}"/>
    <ellipse cx="120" cy="112" rx="${face}" ry="${age === 'child' ? 54 : 58}" fill="${skin}"/>
    ${over}
    <circle cx="100" cy="${eyes}" r="5" fill="#33262a"/><circle cx="140" cy="${eyes}" r="5" fill="#33262a"/>
    <circle cx="88" cy="${eyes + 16}" r="9" fill="#f08a7e" opacity=".35"/>
    <circle cx="152" cy="${eyes + 16}" r="9" fill="#f08a7e" opacity=".35"/>
    <path d="M106 ${eyes + 19}q14 13 28 0" fill="none" stroke="#a8483f" stroke-width="4.5" stroke-linecap="round"/>
  </svg>`;
}

/** A little house with two leaves growing out of its roof. */
export const drawLogo = () => `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="320" viewBox="0 0 160 160">
  <circle cx="80" cy="80" r="78" fill="#fff4e2"/>
  <path d="M40 84l40-34 40 34v38a6 6 0 0 1-6 6H46a6 6 0 0 1-6-6z" fill="#f2994a"/>
  <path d="M32 90l48-41 48 41" fill="none" stroke="#c8553d" stroke-width="10" stroke-linecap="round" stroke-linejoin="round"/>
  <path d="M69 128v-22a11 11 0 0 1 22 0v22z" fill="#fff4e2"/>
  <path d="M80 46V32" stroke="#5c8a4a" stroke-width="5" stroke-linecap="round"/>
  <path d="M80 36c-4-14-14-18-26-17 2 12 12 20 26 17zM80 33c2-13 12-19 24-19 0 13-10 21-24 19z" fill="#8fbf6a"/>
</svg>`;
