import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { SceneType } from '../../../battle/flow/SceneType';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { type Image, type Label, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { NShilianEvent } from '../NShilianConst';
import type { RunRewards } from '../records';
import { NShilianBattleTopSkin } from '../skins';

/** After a victory, reward icons move from this area to the rewards of the run. `x` and `y` are its centre. */
const START_AREA = { x: 505, y: 820, width: 100, height: 60 };
/** Distance that the icons move at first, as x and y, for each of the two rewards. */
const FIRST_STEP = [
  [-70, 100],
  [-30, 90],
] as const;
/** Durations of the steps of this animation, in milliseconds. */
const TIMES = { first: 250, shrink: 50, wait: 170, middle: 100, pause: 10, near: 100, arrive: 50, pulse: 200 };
/** Scale of the icons after each step. */
const SCALES = { first: 2, shrink: 1.7, middle: 1.5, near: 1.3, arrive: 0.8 };
const ICONS_PER_REWARD = 10;

const trial = () => models.f_getNShilianModel();
const randomAround = (from: number, size: number) => from + Math.random() * size - size / 2;

/** Shows the level, the blessing and the rewards of the run during a fight, with the button to leave. */
export class NShilianBattleTop extends skinned(EUIView_T, NShilianBattleTopSkin) {
  private arrivedIcons = 0;

  override f_start(): void {
    super.f_start();
    trial().$_gxhdOpenType = 0;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.leaveRun, this.$_outImg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(trial(), [NShilianEvent.$_NOW_DATA_CHANGE], this.drawRun);
    this.f_addE(trial(), NShilianEvent.$_NOW_DATA_CHANGE_ANIM, this.f_fly);
  }
  f_setData(): void {
    this.drawLater(this.drawRun);
  }

  /** Icon and amount of each of the two rewards. */
  private get slots(): [icon: Image, amount: Label][] {
    return [
      [this.$_rewardIcon1, this.$_reward1],
      [this.$_rewardIcon2, this.$_reward2],
    ];
  }
  /** Returns the moving icons of one of the two rewards. */
  private movingIcons(row: 0 | 1): Image[] {
    const parts = this as unknown as Record<string, Image>;
    return Array.from({ length: ICONS_PER_REWARD }, (_, i) => parts[`$_rewardIconTween${row + 1}${i}`]);
  }

  private drawRun(): void {
    const table = GameManager.cvo.f_getNShilianCVO();
    const { f_battleType: type, $_buffId } = trial();
    // After midnight the type is 0, but the last fight continues.
    if (!type) return;
    // After a victory in the last level there is no next one, so keep its number.
    this.$_level.text = word('nShilianIV45', Math.min(trial().f_getNowLevel(type) + 1, table.f_maxLv(type)));
    this.$_level0.text = word('nShilianIV74', Math.max(trial().f_getMaxShowLv(type), table.f_maxCondLv(type)));
    const blessing = table.f_getBuffCVO($_buffId);
    if (!blessing) return;
    this.$_buffIcon.url = GameManager.$_path.f_getNShilianPath(blessing.$_icon, 'png');
    HtmlUtil_T.f_setHtml(this.$_buff, word('nShilianIV46', blessing.$_desc));
    HtmlUtil_T.f_setHtml(this.$_reward, word('nShilianIV47', ''));
    this.drawRewards(trial().f_getNowRewards);
  }
  /** Shows the rewards of the run. Before the first victory, all amounts are 0. */
  private drawRewards(rewards: RunRewards): void {
    const { f_battleType: type, $_inBattleLevel: level } = trial();
    const added = GameManager.cvo.f_getNShilianCVO().f_getLvCVO(type, level)?.$_rewardAdd ?? [];
    let shown = rewards.length ? rewards : added.map(({ $_baseId }) => [$_baseId, 0] as const);
    // Keep the order of the level's rewards.
    if (rewards.length === 2 && added.length && rewards[0][0] !== added[0].$_baseId) shown = shown.toReversed();
    const money = controls.$_money;
    for (const [i, [icon, amount]] of this.slots.entries()) {
      const entry = shown[i];
      icon.visible = amount.visible = !!entry;
      const source = entry ? money.f_getSource(money.f_getMoneyType(entry[0])) : '';
      icon.source = source;
      amount.text = entry ? `${entry[1]}` : '';
      for (const moving of this.movingIcons(i as 0 | 1)) Object.assign(moving, { source, visible: false });
    }
  }

  // Animation of the new rewards

  f_fly(): void {
    const next = trial().f_getNowRewardsNext(trial().f_battleType, trial().f_getNowLevel(trial().f_battleType) + 1);
    if (!next?.length) return;
    this.arrivedIcons = 0;
    this.stopAnimations();
    for (let i = 0; i < ICONS_PER_REWARD; i++) {
      const start = {
        x: randomAround(START_AREA.x, START_AREA.width),
        y: randomAround(START_AREA.y, START_AREA.height),
      };
      for (const row of [0, 1] as const) this.moveIcon(this.movingIcons(row)[i], start, row, next);
    }
  }
  private moveIcon(icon: Image, { x, y }: { x: number; y: number }, row: 0 | 1, next: RunRewards): void {
    const target = this.slots[row][0];
    const middle = { x: target.x + (x - target.x) / 2, y: target.y + (y - target.y) / 2 };
    const near = { x: target.x + (middle.x - target.x) / 3, y: target.y + (middle.y - target.y) / 3 };
    const sized = (scale: number) => ({ scaleX: scale, scaleY: scale });
    const [dx, dy] = FIRST_STEP[row];
    Object.assign(icon, { x, y, ...sized(1), visible: true });
    Tween.get(icon)
      .to({ x: x + dx, y: y + dy, ...sized(SCALES.first) }, TIMES.first)
      .to(sized(SCALES.shrink), TIMES.shrink)
      .wait(TIMES.wait)
      .to({ ...middle, ...sized(SCALES.middle) }, TIMES.middle)
      .wait(TIMES.pause)
      .to({ ...near, ...sized(SCALES.near) }, TIMES.near)
      .wait(TIMES.pause)
      .to({ x: target.x, y: target.y, ...sized(SCALES.arrive) }, TIMES.arrive)
      .call(() => {
        icon.visible = false;
        if (++this.arrivedIcons === 2 * ICONS_PER_REWARD) this.showTotal(next);
      });
  }
  /** Shows the new rewards of the run when all icons have arrived. */
  private showTotal(next: RunRewards): void {
    for (const part of this.slots.flat()) {
      Tween.get(part).to({ scaleX: 1.2, scaleY: 1.2 }, TIMES.pulse).to({ scaleX: 1, scaleY: 1 }, TIMES.pulse);
    }
    this.drawRewards(next);
  }
  private stopAnimations(): void {
    for (const part of [...this.slots.flat(), ...this.movingIcons(0), ...this.movingIcons(1)]) {
      Tween.removeTweens(part);
      Object.assign(part, { scaleX: 1, scaleY: 1 });
    }
  }

  private leaveRun(): void {
    const question = ask(word('nShilianIV59'), () => {
      const now = trial().f_getNowData(trial().f_battleType);
      const rewards = now?.$_nowLevel ? trial().f_nowRewardsShow(now.$_nowRewards, true) : [];
      if (trial().f_showRunRewards(rewards)) return;
      trial().f_endBattle(true);
      DungeonConst.f_backLastView(SceneType.$_NSHILIAN, true);
    });
    trial().$_alert = question;
    // The end of the fight closes the dialog in `$_alert`. Reset `$_alert` when the player closes the dialog, because
    // the next question may reuse the object.
    question.f_setRemoveFromStageCb(() => {
      trial().$_alert = null;
    }, this);
  }

  override f_dispose(): void {
    if (this.$_isDrawInit) this.stopAnimations();
    super.f_dispose();
  }
}
