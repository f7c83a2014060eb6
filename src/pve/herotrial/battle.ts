import { BattleEvent } from '../../battle/engine/BattleEvent';
import { DungeonConst } from '../../battle/flow/DungeonConst';
import { modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Manager_T } from '../../framework/Manager_T';
import { trialLevel } from './levels';
import type { YxslResCVO } from './tables';
import { addTally } from './tally';
import { YxslListView } from './views/YxslListView';
import { YxslNumber } from './YxslConst';

const battle = () => models.f_getBattle();
const trial = () => models.f_getYxsl();
const table = () => GameManager.cvo.f_getYxsl();

/** Updates the damage, its level and the progress to the next level in the model, and returns level and progress. */
function updateResult(damage: number): ReturnType<typeof trialLevel> | undefined {
  const model = trial();
  const rows = table().f_getSinglyHurtInfo(model.$_chooseId);
  if (!rows.length) return undefined;
  const reached = trialLevel(rows, damage);
  Object.assign(model, { $_score: damage, per: reached.progress, $_chooseLv: reached.level });
  return reached;
}

/** Fight against the boss of a trial. Only the damage counts. */
const enterHeroTrial = modes.register(SceneType.$_HERO_TRIAL, {
  plan: ({ $_monsterid }: YxslResCVO) => ({ scene: table().f_number(YxslNumber.SCENE), enemies: [[$_monsterid]] }),
  buttons: { auto: true, skip: false, replay: false },
  auto: true,
  report({ data, damage }) {
    // `YxslListView.f_showAinm` sends the damage to the server when the result screen opens.
    updateResult(damage(data.$_monsterid));
    return false;
  },
  gains: () => (trial().$_score ? trial().f_getAward() : null),
  draw: (screen) => addTally(screen, YxslListView),
  hud() {
    const widget = new YxslListView();
    widget.f_move(85, -150);
    widget.f_setViewBg(true);
    widget.f_addE(battle(), BattleEvent.$_BATTLE_STATISTICS, () => {
      const { $_monsterid } = battle().$_curData as YxslResCVO;
      const damage = battle().f_battle?.f_damageTo($_monsterid) ?? 0;
      const reached = updateResult(damage);
      if (reached) widget.f_setViewData(damage, reached.goal, String(reached.level), reached.progress);
    });
    return [widget];
  },
  defeatScreen: 'victory',
  leave() {
    if (trial().f_getActIDArr().includes(trial().$_chooseId)) DungeonConst.f_backLastView(SceneType.$_HERO_TRIAL);
    else Manager_T.$_view.f_hideAll();
  },
});

/** Starts the fight against the boss of a trial. */
export function f_heroTrial(id: number): void {
  const row = table().f_getSinglyInfo(id);
  if (!row) return;
  Object.assign(trial(), { $_chooseId: id, $_score: 0, $_chooseLv: 0, per: 0 });
  enterHeroTrial(row);
}
