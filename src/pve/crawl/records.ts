import { fields } from '../../core/net/message';
import { bool, i8, i32 } from '../../framework/layout';
import { attributeList } from '../../hero/lineup/records';

/** One of the buffs that the player has bought in this run. */
export interface DiLaoBuffInfo {
  /** Of the entry itself. */
  id: number;
  $_buffId: number;
  $_isUse: boolean;
  /** Battles that it still lasts: 0 is used up, below 0 it has no end. */
  $_times: number;
}
export const buffInfo = fields({ id: i32, $_buffId: i32, $_isUse: bool, $_times: i8 });

/** What a shop stage sells. */
export interface BuffOffer {
  $_buffId: number;
  /** Bought already. */
  $_isBuy: boolean;
}

/** A hero of the saved team, as he was then. */
export const savedHero = fields({ id: i32, $_card: i32, $_attrs: attributeList });
export type SavedHero = ReturnType<(typeof savedHero)['read']>;
