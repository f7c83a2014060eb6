import { ActivityConst } from '../../activity/framework/ActivityConst';
import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { TequanConst } from '../../charge/privileges/TequanConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';

/** Id of the constant that limits how many quick fights a player can buy per day. */
const MAX_BOUGHT_ID = 6;

/** Free and paid quick fights of the player today. */
export interface QuickCounts {
  /** Number of free quick fights that are left. */
  free: number;
  /** 1 if the player has not bought a quick fight today, 2 if he has bought one, and so on. */
  next: number;
  /** Maximum number that he can buy today. If `next` is greater, none is left. */
  limit: number;
  /** Number that he can still buy, as a text. During a race it can be "2+2": the race adds the second number. */
  left: string;
}

/** Returns true while a race is running in which the players of this server compete for the most quick fights. */
export function isServerRaceRunning(): boolean {
  return models.f_getQuanMing().f_isShowIcon(ActivityConst.$_QUANMING_ZUOZHAN);
}
/** Returns the id of the cross-server race; 0 while none is running. */
export function crossRaceId(): number {
  return models.f_getQuanMingCross().f_checkId(QuanMingConst.$_QUANMING_CROSS_ZUOZHAN);
}
/** Returns the privilege that adds quick fights. */
export function growthPrivilege() {
  return models.f_getTequan().f_getInfo(TequanConst.$_TYPE_CHENGZHANG);
}

export function quickCounts(): QuickCounts {
  const { $_quickFightFreeCount: free, $_quickFightBuyCount: bought } = models.f_getBattle();
  const normalLimit = GameManager.cvo.f_getQuickFight().f_getLabel(MAX_BOUGHT_ID)?.f_getNumber() ?? 0;
  const ownLimit = normalLimit + models.f_getTequan().f_getQuickBuyCnt();
  const raceId = crossRaceId();
  const isRace = isServerRaceRunning();
  const raceBonus =
    (isRace ? models.f_getQuanMing().f_getQuanMingExtraCount(QuanMingConst.$_QUANMING_ZUOZHAN) : 0) +
    (raceId ? (GameManager.cvo.f_getQuanMingCross().f_getActRankEnum(raceId)?.$_count ?? 0) : 0);
  const limit = ownLimit + raceBonus;
  // The player uses the additional quick fights of the races last.
  const left =
    ownLimit > bought ? `${ownLimit - bought}${isRace || raceId ? `+${raceBonus}` : ''}` : `${limit - bought}`;
  return { free, next: bought + 1, limit, left };
}
