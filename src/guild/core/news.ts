import { GameManager } from '../../core/GameManager';
import { NoticeParam } from '../../core/links/notices';
import { fields } from '../../core/net/message';
import { i16, i32, list, rows } from '../../framework/layout';

/** What has happened, as messages tell it: the id of a text, what fills it, and when. */
export const news = list(fields({ id: i16, $_params: list(rows(NoticeParam)), ts: i32 }));

export interface News {
  /** Of its text. */
  id: number;
  /** As markup. */
  $_content: string;
  /** Server seconds. */
  ts: number;
}
/** In words. What has no text is left out. */
export function inWords(all: ReturnType<(typeof news)['zero']>): News[] {
  const texts = GameManager.cvo.f_getTextData();
  return all.flatMap(({ id, $_params, ts }) => {
    const template = texts.f_getCVO(id);
    if (!template) return [];
    return { id, $_content: GameManager.$_link.f_parseLink(template.$_content, $_params, false), ts };
  });
}
