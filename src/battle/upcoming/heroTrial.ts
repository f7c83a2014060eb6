import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { tables } from '../../core/registry/tables';
import { Manager_T } from '../../framework/Manager_T';
import { BattleEvent } from '../engine/BattleEvent';
import { DungeonConst } from '../flow/DungeonConst';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { addTally } from './tally';

const SCENE = 5;

interface DamageLevel {
  readonly lv: number;
  readonly $_hurtdown: number;
  readonly $_hurtup: number;
}
/** Whoever fills a level is on his way to the next; the last one stays full. */
export function trialLevel(
  rows: readonly DamageLevel[],
  damage: number,
): { level: number; goal: number; progress: number } {
  const passed = rows.findLastIndex((row) => damage >= row.$_hurtup);
  const { lv: level, $_hurtup: goal } = rows[Math.min(passed + 1, rows.length - 1)];
  const at = rows.findLastIndex((row) => damage >= row.$_hurtdown);
  if (at < 0) return { level, goal, progress: 0 };
  const from = rows[at - 1]?.$_hurtup ?? 0;
  const part = (damage - from) / (rows[at].$_hurtup - from);
  return { level, goal, progress: damage >= rows[at].$_hurtup ? 1 : Math.max(0, Math.min(part, 1)) };
}

const battle = () => models.f_getBattle();
const trial = () => models.find('f_getYxsl');

/** The level that the damage has reached, and how far the next one is. */
function count(damage: number): ReturnType<typeof trialLevel> | undefined {
  const model = trial();
  const rows = tables.has('f_getYxsl') ? GameManager.cvo.f_getYxsl().f_getSinglyHurtInfo(model?.$_chooseId ?? 0) : [];
  if (!model || !rows.length) return undefined;
  const reached = trialLevel(rows, damage);
  Object.assign(model, { $_score: damage, per: reached.progress, $_chooseLv: reached.level });
  return reached;
}

/** The boss of a hero's trial: what counts is the damage. */
export const enterHeroTrial = modes.bring(SceneType.$_HERO_TRIAL, {
  plan: ({ $_monsterid }: { readonly $_monsterid: number }) => ({
    scene: GameManager.cvo.f_getYxsl().f_getSinglyOtherInfo(SCENE)?.num ?? 0,
    enemies: [[$_monsterid]],
  }),
  buttons: { auto: true, skip: false, replay: false },
  auto: true,
  report({ data, damage }) {
    // The form on the result tells the server.
    count(damage(data.$_monsterid));
    return false;
  },
  gains: () => (trial()?.$_score ? trial()?.f_getAward() : null),
  draw: (screen) => addTally(screen, parts.find('YxslListView')),
  hud() {
    const Widget = parts.find('YxslListView');
    if (!Widget) return [];
    const widget = new Widget();
    widget.f_move(85, -150);
    widget.f_setViewBg(true);
    widget.f_addE(battle(), BattleEvent.$_BATTLE_STATISTICS, () => {
      const { $_monsterid } = battle().$_curData as { $_monsterid: number };
      const damage = battle().f_battle?.f_damageTo($_monsterid) ?? 0;
      const reached = count(damage);
      if (reached) widget.f_setViewData(damage, reached.goal, String(reached.level), reached.progress);
    });
    return [widget];
  },
  loss: 'victory',
  leave() {
    const model = trial();
    if (model && !model.f_getActIDArr().includes(model.$_chooseId)) Manager_T.$_view.f_hideAll();
    else DungeonConst.f_backLastView(SceneType.$_HERO_TRIAL);
  },
});
