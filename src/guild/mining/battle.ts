import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { GMingEvent, GMingLabel } from './GMingConst';
import { FIGHT } from './GMingModel';
import { GMingBattleEndHpItem } from './views/GMingBattleEndHpItem';

const model = () => models.f_getGMing();
const label = (id: number) => GameManager.cvo.f_getGMing().f_number(id);

/** Fights for a pit. The client starts them itself. */
players.register(SceneType.$_GMING, {
  kind: FIGHT,
  set: () => ({ time: 1000 * label(GMingLabel.FIGHT_TIME), scene: label(GMingLabel.FIGHT_SCENE) }),
  report({ isWin }) {
    model().f_battleEnd(isWin);
    return false;
  },
  gains: ({ isWin }) => (isWin ? model().f_point?.$_battleWinGain : model().f_point?.$_battleLoseGain),
  /** The remaining HP of both players arrives after the fight, usually when the result screen is already open. */
  draw(screen) {
    const rows = [0, 1].map((i) => {
      const row = screen.f_add(new GMingBattleEndHpItem(), 0, 0, screen.$_guildMingLayer);
      row.f_resize(i);
      return row;
    });
    const show = () => {
      const fight = model().f_lastFight;
      if (!fight) return;
      for (const [i, row] of rows.entries()) row.f_setData(fight[i]);
      screen.$_guildMingLayer.visible = true;
      screen.addChild(screen.$_guildMingLayer);
    };
    screen.f_addE(model(), GMingEvent.$_RECORD_CHANGE, show);
    show();
  },
  loss: 'result',
  afterDisconnect: 'notCounted',
  back: ViewId.G_MING_POINT,
});
