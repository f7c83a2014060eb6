import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { GMingEvent, GMingLabel } from './GMingConst';
import { FIGHT_KIND } from './GMingModel';
import { GMingBattleEndHpItem } from './views/GMingBattleEndHpItem';

const model = () => models.f_getGMing();
const setting = (id: number) => GameManager.cvo.f_getGMing().f_number(id);

/**
 * Fights for a pit. The client simulates them and reports the result. If the connection is lost, the server decides the
 * fight and informs the player.
 */
players.register(SceneType.$_GMING, {
  kind: FIGHT_KIND,
  tableValues: () => ({ time: 1000 * setting(GMingLabel.FIGHT_TIME), scene: setting(GMingLabel.FIGHT_SCENE) }),
  place: () => [model().$_selectPointId, model().$_selectPitId],
  report({ isWin }) {
    model().f_battleEnd(isWin);
    return false;
  },
  gains: ({ isWin }) => (isWin ? model().f_point?.$_battleWinGain : model().f_point?.$_battleLoseGain),
  /**
   * Shows the remaining HP of both players on the result screen. The server usually sends it after the screen has
   * opened.
   */
  draw(screen) {
    const rows = [0, 1].map((i) => {
      const row = screen.f_add(new GMingBattleEndHpItem(), 0, 0, screen.$_guildMingLayer);
      row.f_resize(i);
      return row;
    });
    const showHp = () => {
      const fight = model().f_lastFight;
      if (!fight) return;
      for (const [i, row] of rows.entries()) row.f_setData(fight[i]);
      screen.$_guildMingLayer.visible = true;
      screen.addChild(screen.$_guildMingLayer);
    };
    screen.f_addE(model(), GMingEvent.$_RECORD_CHANGE, showHp);
    showHp();
  },
  defeatScreen: 'result',
  back: ViewId.G_MING_POINT,
});
