import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import type { SxmjBossCVO } from './tables';

const path = (name: string) => GameManager.$_path.f_getSxmjPath(name, 'jpg');

/**
 * Returns the pictures of a boss: his name, his figure, and the backgrounds of the main screen (`back`) and of the
 * dialogs with his story or his preview (`poster`).
 */
export function dreamLook({ $_bossId, $_style }: SxmjBossCVO) {
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO($_bossId);
  return {
    name: `sxmj_bossName_${$_style}_png`,
    figure: card?.f_getCardModel(0, false)?.$_resource ?? '',
    back: path(`bg_${$_style}`),
    poster: path(`gsBg_${$_style}`),
  };
}
/** Returns the time at which the next boss appears, in server seconds. */
export function nextMidnight(): number {
  const { f_serverSecond, f_nextDayLimitSeconds } = serverClock();
  return f_serverSecond + f_nextDayLimitSeconds;
}
