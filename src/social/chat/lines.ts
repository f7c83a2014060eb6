import { ChatConst } from './ChatConst';

/** So much is shown of a line that somebody has written. */
const SHOWN = 120;
const NAME = 20;
/** Accents and tints that pile up, and run into the lines around. */
const PILED = /([\p{M}\p{EMod}]{2})[\p{M}\p{EMod}]+/gu;
/** What turns the direction of a text, joins letters to endless ones, or does not show at all. */
const HIDDEN = /[\p{Cf}\p{Co}]/gu;

/** What somebody has written, so that it keeps to its own place: one short line of letters that can be seen. */
export function tamed(text: string, longest = SHOWN): string {
  const letters = text
    .slice(0, 10 * longest)
    .replace(/[\p{Cc}\s]+/gu, ' ')
    .replace(HIDDEN, '')
    .replace(PILED, '$1')
    .trim();
  return Array.from(letters).slice(0, longest).join('');
}
export const tamedName = (name: string): string => tamed(name, NAME);

const NOT_SENT = /[\s!-/:-@[-`{-~·—‘“”…、。《》【】！（），：；？￥]/g;
/** What is sent of a text that the player has typed: neither blanks nor punctuation. */
export function typed(text: string): string {
  return text.replace(NOT_SENT, '');
}

const COLOR = /#[\da-f]{6}/gi;
const FACE = /#(\d\d)/;
/** The number of the face that shows in place of a text; a colour is none. */
export function faceIn(text: string): string | undefined {
  const [, code] = FACE.exec(text.replace(COLOR, '')) ?? [];
  return code && `${Number(code)}`;
}

// The lines by which guilds look for members

const DIGITS = 'qazwsxedcr';

export function f_encodeZhaomuId(guild: number): string {
  return [...`${guild}`].map((digit) => DIGITS[Number(digit)]).join('');
}
/** NaN for a text that names no guild. */
export function f_decodeZhaomuId(text: string): number {
  return text ? Number([...text].map((letter) => DIGITS.indexOf(letter)).join('')) : Number.NaN;
}
/** The guild that a line to the world names as the one that looks for members; none for any other line. */
export function recruiter(text: string): number | undefined {
  const { $_CHAT_GM_GUILD_ZHAOMU: first, $_CHAT_GM_GUILD_ZHAOMU2: second } = ChatConst;
  const mark = [first, second].find((one) => text.includes(one));
  return mark && f_decodeZhaomuId(text.split(mark)[0]);
}
