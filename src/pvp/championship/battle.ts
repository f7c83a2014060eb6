import { fight } from '../../battle/engine/fight';
import type { Plan } from '../../battle/flow/modes';
import { type PlayersFight, players } from '../../battle/flow/players';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import { CombatExtra } from '../arena/ArenaCombatInfo';
import { CHAMPIONSHIP, WeekLabel } from './ChampionshipConst';

interface LiveFights extends OpenView {
  f_isPlayBattle(): boolean;
}
/** Whoever comes so much later than the fight begins has missed nothing. */
const ON_TIME = 5;
const TRIES = 10;
const PER_TRY = 0.1;

/** So much more HP and attack. */
function strengthened(team: readonly BattleCardItem[], add: number) {
  for (const item of team) {
    item.$_add = add;
    item.f_setValue(item.id, item.$_heroAttr, item.$_buffs);
  }
  return team;
}
/**
 * The server has said who wins, and everybody is to see the same fight: the first one that ends so, from seeds that follow
 * from both players. Luck soon finds one; a winner against all odds grows from try to try.
 */
function staged(about: PlayersFight): Pick<Plan, 'seed' | 'enemies' | 'own'> {
  const first = 1 + ((about.f_atkRid * 31 + about.f_defRid) % 1e9);
  let course = { seed: first, own: about.f_selfs ?? [], enemies: [about.f_enemys] };
  for (let i = 0; i < TRIES; i++) {
    const add = PER_TRY * Math.max(0, i - 1) ** 2;
    const own = strengthened(about.f_selfs ?? [], about.$_isWin ? add : 0);
    const enemies = strengthened(about.f_enemys, about.$_isWin ? 0 : add);
    const seed = first + i;
    course = { seed, own, enemies: [enemies] };
    if (fight({ seed, own, enemies, limit: about.$_battleTime }).isWin === about.$_isWin) break;
  }
  return course;
}

/** The player has seen how the fight of the round ends. */
function tellWatched(): void {
  const cross = models.f_getCrossPvp();
  if (cross.f_isWeekStarting && cross.$_battleWheel === cross.$_weekWheel) {
    controls.$_crossPvp.f_battleEnd(cross.$_weekActType, cross.$_battleWheel);
  }
}

players.bring(SceneType.$_KUAFU_1V1_WEEK, {
  kind: CHAMPIONSHIP,
  set() {
    const table = GameManager.cvo.f_getKf1v1Week();
    return { time: 1000 * table.f_number(WeekLabel.TIME), scene: table.f_number(WeekLabel.SCENE) };
  },
  plan(about) {
    const late = about.f_getExattrInfo(CombatExtra.PASSED);
    const ground = { scene: about.$_sceneId, time: about.$_battleTime };
    return { ...ground, ...staged(about), passed: late > ON_TIME ? 1000 * late : 0 };
  },
  /** Only whoever watches the live fights sees one. */
  begins: () => !!Manager_T.$_view.f_getView<LiveFights>(ViewId.KF1V1_WEEK)?.f_isPlayBattle(),
  report({ data, isWin }) {
    tellWatched();
    if (data.$_combatId) controls.$_record.f_sedRecord(SceneType.$_KUAFU_1V1_WEEK, 0, data.$_combatId);
    return data.$_checkResult(isWin);
  },
  /** Those of the reports have an id, and are over for long. */
  watched: ({ $_combatId }) => void ($_combatId || tellWatched()),
  loss: 'result',
  header: true,
  back: ViewId.KF1V1_WEEK,
});
