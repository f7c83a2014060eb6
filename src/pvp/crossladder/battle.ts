import { players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { CrossPvpLabel, ScoreExtra } from './CrossPvpConst';
import { LADDER } from './records';
import { showScores } from './scores';

players.register(SceneType.$_KUAFU_1V1, {
  kind: LADDER,
  tableValues() {
    const table = GameManager.cvo.f_getCrossPvpConst();
    return {
      time: table.f_number(CrossPvpLabel.TIME),
      scene: table.f_number(CrossPvpLabel.SCENE),
      buffs: table.f_getInfo(CrossPvpLabel.BUFFS).split(',').filter(Boolean).map(Number),
    };
  },
  report({ data, isWin }) {
    // Save the record of the fight, so that it can be replayed.
    const role = models.$_role?.id ?? 0;
    if (data.$_combatId) controls.$_record.f_sedRecord(SceneType.$_KUAFU_1V1, role, data.$_combatId);
    return data.$_checkResult(isWin);
  },
  draw(screen, { data }) {
    // If the season ended during the fight, the server has sent no scores.
    if (data.f_getExattrInfo(ScoreExtra.OWN, -1) < 0) return;
    const score = (kind: number) => data.f_getExattrInfo(kind);
    const name = models.$_role?.f_showNickName ?? '';
    showScores(screen, [
      { $_nickName: name, $_lastScore: score(ScoreExtra.OWN_BEFORE), $_curScore: score(ScoreExtra.OWN) },
      {
        $_nickName: data.f_defName ?? '',
        $_curScore: score(ScoreExtra.OTHER),
        $_lastScore: score(ScoreExtra.OTHER_BEFORE),
      },
    ]);
  },
  defeatScreen: 'result',
  back: ViewId.CROSS_PVP,
});
