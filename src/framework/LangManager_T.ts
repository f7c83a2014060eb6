import type { KnownWords } from '../core/registry/known';
import { faults, language } from '../engine';
import { ByteArrayExtend_T } from './ByteArrayExtend_T';
import { LogType_T } from './LogType_T';
import { i8, i16, list, row, rows, text } from './layout';
import { Manager_T } from './Manager_T';
import { StringUtil_T } from './util/StringUtil_T';

class LangEntry extends row({ id: i16, text }) {}
class LangGroup extends row({ name: text, entries: list(rows(LangEntry)) }) {}

/** Maximum number of groups in a table, because the count is a signed byte. */
const MAX_GROUPS = 127;

/**
 * The language table: texts that the player sees. A key consists of a group name and a number, such as "commonIV88".
 */
export class LangManager_T {
  $_dic = new Map<string, string>();
  /** The text numbers of each group, in the order of the table. */
  $_idLists = new Map<string, number[]>();

  /** Reads a language table: the number of groups, then the groups. If a group is damaged, those before it are kept. */
  f_parse(bytes: ByteArrayExtend_T): void {
    try {
      for (let n = i8.read(bytes); n > 0; n--) {
        const group = new LangGroup();
        group.f_parse(bytes);
        for (const { id, text } of group.entries) this.$_dic.set(group.name + id, text);
        this.$_idLists.set(
          group.name,
          group.entries.map((e) => e.id),
        );
      }
    } catch (error) {
      faults.report('language table', error);
    }
  }

  /**
   * Returns a text with the placeholders {0}, {1} … filled in. If the text is missing, logs an error and returns the
   * key in the form `{-commonIV88-}`.
   */
  f_getContent(key: string, ...args: unknown[]): string {
    const content = this.f_getContent2(key, ...args);
    if (content !== undefined) return content;
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `语言表没有[${key}]`);
    return `{-${key}-}`;
  }
  /** Like `f_getContent`, but returns undefined if the text is missing. */
  f_getContent2(key: string, ...args: unknown[]): string | undefined {
    const content = this.$_dic.get(key) ?? featureTexts.get(key);
    return content === undefined || !args.length ? content : StringUtil_T.f_substitute(content, ...args);
  }
  /** Returns the text numbers of a group in the order of the table. */
  f_getIdList(group: string): number[] | undefined {
    return this.$_idLists.get(group);
  }
}

/** Names of the groups in the language table. */
type Group = `${string}IV` | `${string}WX` | 'attr' | 'jinjie';
/** Key of a text in the language table, or name of a text that a feature has registered. */
export type WordKey = `${Group}${number}` | keyof KnownWords;

/**
 * Returns a text of the game. The compiler checks literal keys; keys of type `string` come from tables and are not
 * checked.
 */
export function word(key: WordKey, ...values: unknown[]): string;
export function word<K extends string>(key: string extends K ? K : never, ...values: unknown[]): string;
export function word(key: string, ...values: unknown[]): string {
  return Manager_T.$_lang.f_getContent(key, ...values);
}
language.textOf = word;

/** Texts that features have registered in addition to the language table. */
export const featureTexts = new Map<string, string>();

/** Registers texts. Their names must not end in a digit, because that is how the keys of the language table end. */
export function addWords(texts: Readonly<Record<string, string>>): void {
  for (const [name, text] of Object.entries(texts)) {
    if (/\d$/.test(name))
      throw new Error(`"${name}" must not end in a digit, because it could then be a key of the language table`);
    if ((featureTexts.get(name) ?? text) !== text)
      throw new Error(`Two features register the text "${name}": rename one of them`);
    featureTexts.set(name, text);
  }
}

/** Creates a binary language table. `groups` contains the texts by group name and number. */
export function writeLang(groups: Record<string, Record<number, string>>): ByteArrayExtend_T {
  const all = Object.entries(groups).map(([name, texts]) => {
    const entries = Object.entries(texts).map(([id, text]) => new LangEntry({ id: +id, text }));
    return new LangGroup({ name, entries });
  });
  if (all.length > MAX_GROUPS)
    throw new RangeError(`The language table has ${all.length} groups, but the maximum is ${MAX_GROUPS}`);
  const bytes = new ByteArrayExtend_T();
  list(rows(LangGroup), i8).write(bytes, all);
  bytes.position = 0;
  return bytes;
}
