import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { ViewId } from '../../core/ViewId';
import { GwardLabel } from './GwardConst';

const setting = (id: number) => GameManager.cvo.f_getGward().f_number(id);

players.register(SceneType.$_GWARD, {
  kind: 1,
  tableValues: () => ({ time: setting(GwardLabel.BATTLE_TIME), scene: setting(GwardLabel.BATTLE_SCENE) }),
  back: ViewId.GWARD,
});
