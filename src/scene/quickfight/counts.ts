import { ActivityConst } from '../../activity/framework/ActivityConst';
import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { TequanConst } from '../../charge/privileges/TequanConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';

/** The constant that says how many quick fights can be bought in a day. */
const MOST = 6;
/** What a race of the server adds to. */
const QUICK_FIGHTS = 2;

export interface QuickCounts {
  free: number;
  /** The number of the next one that is bought, from 1 on; none is left beyond the limit. */
  next: number;
  limit: number;
  /** How many can still be bought, in the player's words. */
  left: string;
}

/** The server's race in quick fights runs. */
export function isServerRace(): boolean {
  return models.f_getQuanMing().f_isShowIcon(ActivityConst.$_QUANMING_ZUOZHAN);
}
/** The race of several servers; 0 while none runs. */
export function crossRace(): number {
  return models.f_getQuanMingCross().f_checkId(QuanMingConst.$_QUANMING_CROSS_ZUOZHAN);
}
/** The privilege that adds some. */
export function growthPrivilege() {
  return models.f_getTequan().f_getInfo(TequanConst.$_TYPE_CHENGZHANG);
}

export function quickCounts(): QuickCounts {
  const { $_quickFightFreeCount: free, $_quickFightBuyCount: bought } = models.f_getBattle();
  const usual = GameManager.cvo.f_getQuickFight().f_getLabel(MOST)?.f_getNumber() ?? 0;
  const own = usual + models.f_getTequan().f_getQuickBuyCnt();
  const cross = crossRace();
  const isRace = isServerRace();
  const more =
    (isRace ? models.f_getQuanMing().f_getQuanMingExtraCount(QUICK_FIGHTS) : 0) +
    (cross ? (GameManager.cvo.f_getQuanMingCross().f_getActRankEnum(cross)?.$_count ?? 0) : 0);
  const limit = own + more;
  // Those of the races come last.
  const left = own > bought ? `${own - bought}${isRace || cross ? `+${more}` : ''}` : `${limit - bought}`;
  return { free, next: bought + 1, limit, left };
}
