import { players } from '../../battle/flow/players';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { GTradeLabel } from './GTradeConst';

/** By which the server tells these fights from others. */
export const ESCORT_FIGHT = 10;
/** After those of `SceneType`. */
const MODE = 32;
const label = (id: number) => GameManager.cvo.f_getGTrade().f_number(id);

players.bring(MODE, {
  kind: ESCORT_FIGHT,
  set: () => ({ time: label(GTradeLabel.BATTLE_TIME), scene: label(GTradeLabel.BATTLE_SCENE) }),
  back: ViewId.G_TRADE,
});
