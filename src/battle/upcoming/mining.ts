import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { tables } from '../../core/registry/tables';
import { ViewId } from '../../core/ViewId';
import { GMingEvent } from '../../guild/mining/GMingConst';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';

const mining = () => models.find('f_getGMing');
const point = () =>
  tables.has('f_getGMing') ? GameManager.cvo.f_getGMing().f_getCvo(mining()?.$_selectPointId ?? 0) : undefined;

/** For a mine. The client itself makes the fight. */
players.bring(SceneType.$_GMING, {
  report({ isWin }) {
    mining()?.f_battleEnd(isWin);
    return false;
  },
  gains: ({ isWin }) => (isWin ? point()?.$_battleWinGain : point()?.$_battleLoseGain),
  /** The HP that both have left comes after the fight. */
  draw(screen) {
    const model = mining();
    const Row = parts.find('GMingBattleEndHpItem');
    if (!model || !Row) return;
    const rows = [498, 545].map((y) => screen.f_add(new Row(), 83, y, screen.$_guildMingLayer));
    screen.f_addE(model, GMingEvent.$_RECORD_CHANGE, () => {
      const last = model.$_recordData.at(-1);
      if (!last) return;
      for (const [i, row] of rows.entries()) row.f_setData(last[i]);
      screen.$_guildMingLayer.visible = true;
      screen.addChild(screen.$_guildMingLayer);
    });
  },
  loss: 'result',
  back: ViewId.G_MING_POINT,
});
