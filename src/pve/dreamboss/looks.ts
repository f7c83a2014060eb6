import { GameManager } from '../../core/GameManager';
import { serverClock } from '../../core/net/serverTime';
import type { SxmjBossCVO } from './tables';

const path = (name: string) => GameManager.$_path.f_getSxmjPath(name, 'jpg');

/** Returns the images of a boss: its name, its figure, the background of its dream and the poster. */
export function dreamLook({ $_bossId, $_style }: SxmjBossCVO) {
  const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO($_bossId);
  return {
    name: `sxmj_bossName_${$_style}_png`,
    figure: card?.f_getCardModel(0, false)?.$_resource ?? '',
    back: path(`bg_${$_style}`),
    poster: path(`gsBg_${$_style}`),
  };
}
/** Returns the time of the next boss in server seconds. */
export function midnight(): number {
  const { f_serverSecond, f_nextDayLimitSeconds } = serverClock();
  return f_serverSecond + f_nextDayLimitSeconds;
}
