import { ChatConst } from './ChatConst';

/** Maximum length of a displayed message. */
const MAX_LENGTH = 120;
const MAX_NAME_LENGTH = 20;
/** More than two accents or skin tones on one letter. They would overlap the neighbouring lines. */
const STACKED_MARKS = /([\p{M}\p{EMod}]{2})[\p{M}\p{EMod}]+/gu;
/** Characters that are invisible, change the text direction, or join other characters. */
const INVISIBLE = /[\p{Cf}\p{Co}]/gu;

/** Returns a player's text as one short line of visible characters, so that it cannot cover other messages. */
export function cleanText(text: string, maxLength = MAX_LENGTH): string {
  const letters = text
    .slice(0, 10 * maxLength)
    .replace(/[\p{Cc}\s]+/gu, ' ')
    .replace(INVISIBLE, '')
    .replace(STACKED_MARKS, '$1')
    .trim();
  return Array.from(letters).slice(0, maxLength).join('');
}
export const cleanName = (name: string): string => cleanText(name, MAX_NAME_LENGTH);

const PUNCTUATION = /[\s!-/:-@[-`{-~·—‘“”…、。《》【】！（），：；？￥]/g;
/** Removes spaces and punctuation from the player's input before it is sent. */
export function withoutPunctuation(text: string): string {
  return text.replace(PUNCTUATION, '');
}

const COLOR = /#[\da-f]{6}/gi;
const FACE = /#(\d\d)/;
/**
 * Returns the number of the emoji that the message shows instead of its text, or undefined. "#05" stands for an emoji,
 * but a colour code such as "#ff0512" does not.
 */
export function faceNumber(text: string): string | undefined {
  const [, code] = FACE.exec(text.replace(COLOR, '')) ?? [];
  return code && `${Number(code)}`;
}

// Recruiting messages of guilds

/** Letters that stand for the digits 0 to 9 in a guild id. */
const DIGITS = 'qazwsxedcr';

export function f_encodeZhaomuId(guild: number): string {
  return [...`${guild}`].map((digit) => DIGITS[Number(digit)]).join('');
}
/** Returns NaN or a negative number if the text is not an encoded guild id. */
export function f_decodeZhaomuId(text: string): number {
  return text ? Number([...text].map((letter) => DIGITS.indexOf(letter)).join('')) : Number.NaN;
}
/** Returns the id of the guild if the text is a recruiting message, otherwise undefined. */
export function recruitingGuild(text: string): number | undefined {
  const { $_CHAT_GM_GUILD_ZHAOMU: first, $_CHAT_GM_GUILD_ZHAOMU2: second } = ChatConst;
  const mark = [first, second].find((one) => text.includes(one));
  return mark && f_decodeZhaomuId(text.split(mark)[0]);
}
