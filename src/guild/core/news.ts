import { GameManager } from '../../core/GameManager';
import { NoticeParam } from '../../core/links/notices';
import { fields } from '../../core/net/message';
import { i16, i32, list, rows } from '../../framework/layout';

/** Codec for news: the id of the text, its parameters, and the time. */
export const news = list(fields({ id: i16, $_params: list(rows(NoticeParam)), ts: i32 }));

export interface News {
  /** Id of the text. */
  id: number;
  /** The text as markup. */
  $_content: string;
  /** Time in server seconds. */
  ts: number;
}
/** Converts news from the server to markup. Skips news whose text the client does not have. */
export function toNews(received: ReturnType<(typeof news)['zero']>): News[] {
  const texts = GameManager.cvo.f_getTextData();
  return received.flatMap(({ id, $_params, ts }) => {
    const template = texts.f_getCVO(id);
    if (!template) return [];
    return { id, $_content: GameManager.$_link.f_parseLink(template.$_content, $_params, false), ts };
  });
}
