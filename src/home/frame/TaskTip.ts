import { bob } from '../../battle/controls/bob';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import type { View_T } from '../../framework/ui/layered/View_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { FuncButton } from './FuncButton';

/** Width of the full bar. */
const BAR = 76;
/** Minimum width of a bar with any progress. */
const MIN_BAR_WIDTH = 12;
/** Duration in milliseconds in which the bar grows to its new width. */
const GROW = 1000;
/** Duration in milliseconds of one movement of the bubble up or down. */
const RISE = 500;
/** Position of the bubble: beside the button to the boss, with its tail at the task button. */
const BACK_X = 88;
const BACK_Y = -86;
const LABEL_Y = -84;
/** Row of the goal task constants that contains the minimum level for these tips. */
const FROM_LEVEL = 3;

interface Task {
  progress: number;
  needed: number;
  kind: number;
}

/**
 * Shows the progress of a goal task on the button that leads to the tasks, as a bar or as a bubble with the remaining
 * amount.
 */
export class TaskTip {
  $_proBack: Image_T | null = null;
  $_proImg: Image_T | null = null;
  $_proTxt: Text_T | null = null;
  $_aimtaskFinish: Animation_T | null = null;
  /** True if the bar already shows a value, from which the next one grows. */
  $_haveValue = false;
  $_tipsBack: Image_T | null = null;
  $_tipsLabel: Text_T | null = null;

  constructor(private readonly button: FuncButton) {}

  /** Returns the task, or undefined if no tip should be shown. */
  private find(show: boolean, id: number): Task | undefined {
    const task = models.f_getAimTask().$_allInfo.$_taskList.find((t) => t.id === id);
    if (!show || !task) return undefined;
    const row = GameManager.cvo.f_getAimTaskModel().f_getInfo(id);
    const level = Number(GameManager.cvo.f_getAimTaskConst().f_getInfo(FROM_LEVEL) ?? 0);
    if (!row || (models.$_role?.f_level ?? 0) < level) return undefined;
    return { progress: task.$_progress, needed: row.$_param, kind: row.$_enumId };
  }
  private add<T extends View_T>(part: T): T {
    part.touchEnabled = part.touchChildren = false;
    return this.button.f_addChild(part, this.button.$_iconLayer);
  }

  f_showTips(show: boolean, id: number): void {
    this.f_hideTipsEff();
    const task = this.find(show, id);
    this.$_haveValue &&= !!task;
    this.showFinish(!!task && task.progress >= task.needed);
    const isBar = !!task && task.progress < task.needed;
    if (isBar) this.drawBar(task);
    else if (task) this.$_haveValue = true;
    for (const part of [this.$_proBack, this.$_proImg, this.$_proTxt]) if (part) part.visible = isBar;
  }
  private drawBar({ progress, needed }: Task): void {
    const { $_component } = Manager_T;
    this.$_proBack ??= this.add($_component.f_createImage(Pic.TRACK, 12, 9, 80, 18));
    this.$_proImg ??= this.add($_component.f_createImage(Pic.BAR, 14, 11, 0, 14));
    if (!this.$_proTxt) {
      this.$_proTxt = this.add($_component.f_createText(12, 6, 80, 24, GameColor.$_WHITE, 18, 'center', 2));
      this.$_proTxt.f_lineSpacing = 5;
    }
    const percent = (progress * 100) / needed;
    this.$_proTxt.f_text = `${Number.isInteger(percent) ? percent : percent.toFixed(2)}%`;
    const part = BAR * Math.min(progress / needed, 1);
    const width = part && Math.max(MIN_BAR_WIDTH, part);
    Tween.removeTweens(this.$_proImg);
    if (this.$_haveValue) Tween.get(this.$_proImg).to({ width }, GROW);
    else this.$_proImg.width = width;
    this.$_haveValue = true;
  }
  private showFinish(on: boolean): void {
    if (on) {
      this.$_aimtaskFinish ??= this.add(GameManager.$_animation.f_createEffect('aimtask_kelingqu', false));
      this.$_aimtaskFinish.f_move(248, 195);
      this.$_aimtaskFinish.f_play();
    } else this.$_aimtaskFinish?.f_stop();
    if (this.$_aimtaskFinish) this.$_aimtaskFinish.visible = on;
  }

  f_showTips2(show: boolean, id: number): void {
    const task = this.find(show, id);
    this.$_haveValue = false;
    for (const part of [this.$_proBack, this.$_proImg, this.$_proTxt]) if (part) part.visible = false;
    this.showFinish(false);
    if (!task) {
      this.f_hideTipsEff();
      return;
    }
    const { $_component } = Manager_T;
    this.$_tipsBack ??= this.add($_component.f_createImage('xyc_yun_png', BACK_X, BACK_Y, 102, 110));
    if (!this.$_tipsLabel) {
      this.$_tipsLabel = this.add($_component.f_createText(BACK_X + 8, LABEL_Y, 86, 84, GameColor.$_BLACK, 18));
      this.$_tipsLabel.f_lineSpacing = 5;
    }
    const { progress, needed, kind } = task;
    const left = () =>
      GameManager.cvo
        .f_getAimTaskEnum()
        .f_getInfo(kind)
        ?.$_getRes(needed - progress) ?? '';
    this.$_tipsLabel.f_htmlText = progress >= needed ? word('aimTaskIV4') : left();
    this.f_showTipsEff();
  }
  f_showTipsEff(): void {
    for (const [part, y] of [
      [this.$_tipsBack, BACK_Y],
      [this.$_tipsLabel, LABEL_Y],
    ] as const) {
      if (!part) continue;
      part.visible = true;
      bob(part, 8, RISE, y);
    }
  }
  f_hideTipsEff(): void {
    for (const part of [this.$_tipsBack, this.$_tipsLabel]) {
      if (!part) continue;
      Tween.removeTweens(part);
      part.visible = false;
    }
  }

  /** Stops the tweens. The parts are released with the button. */
  f_dispose(): void {
    for (const part of [this.$_proImg, this.$_tipsBack, this.$_tipsLabel]) if (part) Tween.removeTweens(part);
  }
}
