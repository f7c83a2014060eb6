import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { type BattleWidgets, battleWidgets, type SxmjTongjiView, type YxslListView } from '../../core/upcoming';
import { Ease, Tween } from '../../engine';
import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { BaseHome } from '../../home/frame/BaseHome';
import type { BattleHurtStatistics } from '../engine/Battle';
import type { DreamData } from '../flow/modeData';
import { SceneType } from '../flow/SceneType';

const SLIDE = 500;
/** From the top of the screen to the state of the endless trial. */
const TRIAL_TOP = 43;
/** What the dream boss is measured by. */
const BY_DAMAGE = 1;

type Name = keyof BattleWidgets;

/** What some modes show beside the buttons of a fight. Their features bring it. */
export class ModeWidgets {
  private readonly made = new Map<Name, EUIView_T>();

  constructor(private readonly owner: BaseHome) {}

  private get model() {
    return GameManager.$_model.f_getBattle();
  }
  /** Each once, however often it is asked for. */
  private take<N extends Name>(name: N, x: number, y: number): InstanceType<BattleWidgets[N]> | undefined {
    let widget = this.made.get(name);
    if (!widget) {
      const Widget = battleWidgets.find(name);
      if (!Widget) return undefined;
      widget = new Widget();
      widget.f_move(x, y);
      this.owner.$_uiLayer.addChild(widget);
      this.made.set(name, widget);
    }
    return widget as InstanceType<BattleWidgets[N]>;
  }
  private get $_yxslList(): YxslListView | undefined {
    return this.made.get('YxslListView') as YxslListView | undefined;
  }
  private get $_sxmjTongJi(): SxmjTongjiView | undefined {
    return this.made.get('SxmjTongjiView') as SxmjTongjiView | undefined;
  }

  /** Those of the current mode, as they stand now. */
  f_update(): void {
    const { $_curType: mode } = this.model;
    if (mode === SceneType.$_NSHILIAN) {
      const $_nShilianTop = this.take('NShilianBattleTop', 35, TRIAL_TOP - this.owner.y);
      const $_nShilianRight = this.take('NShilianBattleRight', 592, -164);
      $_nShilianTop?.f_setData();
      $_nShilianRight?.f_setData();
    }
    if (mode === SceneType.$_HERO_TRIAL) this.take('YxslListView', 85, -150)?.f_setViewBg(true);
    if (mode === SceneType.$_SXMJ) this.take('SxmjTongjiView', 85, -220)?.f_setViewBg(true);
  }

  /** The members of both sides of a contest come in from the sides of the screen. */
  f_showMembers(): void {
    if (this.model.$_curType !== SceneType.$_TOP_TEAM || this.made.has('TopTeamBattleSelfItem')) return;
    const $_selfIconItem = this.take('TopTeamBattleSelfItem', -268, -200);
    const $_enemyIconItem = this.take('TopTeamBattleEnemyItem', 720, -200);
    if ($_selfIconItem) Tween.get($_selfIconItem).to({ x: 0 }, SLIDE, Ease.quadOut);
    if ($_enemyIconItem) Tween.get($_enemyIconItem).to({ x: 452 }, SLIDE, Ease.quadOut);
  }

  /** What the line-up has done to a card so far, and the unit that fights under it. */
  private damageOf(card: number): { damage: number; unit?: number } {
    let damage = 0;
    let unit: number | undefined;
    for (const [id, done] of this.model.$_hurtStatistics as ReadonlyMap<number, BattleHurtStatistics>) {
      if (done.$_cvoId !== card) continue;
      damage += done.$_hurt;
      unit = id;
    }
    return { damage, unit };
  }

  /** The level that the damage has reached in the hero trial, and how far the next one is. */
  f_updateYxsl(): void {
    const trial = models.find('f_getYxsl');
    if (this.model.$_curType !== SceneType.$_HERO_TRIAL || !trial || !tables.has('f_getYxsl')) return;
    const table = GameManager.cvo.f_getYxsl();
    const rows = table.f_getSinglyHurtInfo(trial.$_chooseId);
    if (!rows.length) return;
    const { damage } = this.damageOf(table.f_getSinglyInfo(trial.$_chooseId)?.$_monsterid ?? 0);
    const { level, goal, progress } = trialLevel(rows, damage);
    trial.$_score = damage;
    trial.per = progress;
    trial.$_chooseLv = level;
    this.$_yxslList?.f_setViewData(damage, goal, String(level), progress);
  }

  /** The reward that the fight against the dream boss has reached. */
  f_onBattleStatistics(): void {
    const dream = models.find('f_getSxmj');
    const data = this.model.$_curData as DreamData | null;
    if (this.model.$_curType !== SceneType.$_SXMJ || !dream || !data) return;
    const widget = this.$_sxmjTongJi;
    const { damage, unit } = this.damageOf(data.$_bossId);
    const isByDamage = data.$_type === BY_DAMAGE;
    const ms = this.model.$_battlePassTime;
    const value = isByDamage ? damage : Math.floor(ms / 1000);
    const tier = dream.f_hurtTongji(value);
    if (tier) {
      const [from, top] = isByDamage ? [tier.$_hurt, tier.$_hurtTop] : [tier.$_time, tier.$_timeTop];
      const progress = top <= 0 ? 1 : Math.max(0, value - from) / (top - from);
      if (isByDamage) {
        dream.$_totalHurt = damage;
        widget?.f_setViewData(damage, top, String(tier.$_lvl), progress);
      } else {
        dream.$_totalTime = value;
        widget?.f_setViewData2(ms, top, tier.$_lvl, progress);
      }
      dream.$_cvoTongji = tier;
    }
    if (unit !== undefined) {
      const count = this.model.f_battle?.$_buff.f_getSuperposBy(unit, data.$_yzBuff) ?? 0;
      widget?.f_updateYazhi(count);
    }
  }

  f_dispose(): void {
    for (const widget of this.made.values()) {
      Tween.removeTweens(widget);
      widget.f_dispose();
    }
    this.made.clear();
  }
}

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
