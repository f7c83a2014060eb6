import { fields } from '../../core/net/message';
import { bool, i8, i32 } from '../../framework/layout';
import { attributeList } from '../../hero/lineup/records';

/** A buff that the player has bought in this run. */
export interface DiLaoBuffInfo {
  /** Id of this purchase. The same buff can be bought in several shops. */
  id: number;
  $_buffId: number;
  $_isUse: boolean;
  /** Number of battles for which it still lasts. 0 means used up, negative means unlimited. */
  $_times: number;
}
export const buffInfo = fields({ id: i32, $_buffId: i32, $_isUse: bool, $_times: i8 });

/** A buff that a shop stage sells. */
export interface BuffOffer {
  $_buffId: number;
  /** Whether the player has already bought it. */
  $_isBuy: boolean;
}

/** A hero of the crawl team, with his attributes at the time when the team was saved. */
export const savedHero = fields({ id: i32, $_card: i32, $_attrs: attributeList });
export type SavedHero = ReturnType<(typeof savedHero)['read']>;
