import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { players } from '../flow/players';
import { SceneType } from '../flow/SceneType';
import { showScores } from './scores';

// Extra values: the scores of both.
const OWN_NOW = 2;
const OWN_BEFORE = 6;
const OTHER_NOW = 7;
const OTHER_BEFORE = 8;

const constant = (id: number) => GameManager.cvo.f_getCrossPvpConst().f_getInfo(id);

players.bring(SceneType.$_KUAFU_1V1, {
  kind: 5,
  set: () => ({
    ...{ time: Number(constant(19)), scene: Number(constant(20)) },
    buffs: constant(25).split(',').filter(Boolean).map(Number),
  }),
  report({ data, isWin }) {
    // Others can watch it.
    const role = models.$_role?.id ?? 0;
    if (data.$_combatId) GameManager.$_control.$_record.f_sedRecord(SceneType.$_KUAFU_1V1, role, data.$_combatId);
    return data.$_checkResult(isWin);
  },
  draw(screen, { data }) {
    if (!data.$_exattrInfos?.length) return;
    const score = (kind: number) => data.f_getExattrInfo(kind);
    const name = models.$_role?.f_showNickName ?? '';
    showScores(screen, [
      { $_nickName: name, $_lastScore: score(OWN_BEFORE), $_curScore: score(OWN_NOW) },
      { $_nickName: data.f_defName ?? '', $_lastScore: score(OTHER_BEFORE), $_curScore: score(OTHER_NOW) },
    ]);
  },
  loss: 'result',
  back: ViewId.CROSS_PVP,
});
