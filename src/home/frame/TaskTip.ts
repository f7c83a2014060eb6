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

const FULL_BAR_WIDTH = 76;
/** Minimum width of a bar with any progress. */
const MIN_BAR_WIDTH = 12;
/** Milliseconds in which the bar grows to its new width. */
const GROWTH_TIME = 1000;
/** Milliseconds of one movement of the bubble up or down. */
const BOB_TIME = 500;
/** Position of the bubble relative to the task button. */
const BACK_X = 20;
const BACK_Y = -65;
const LABEL_Y = -51;
/** Id of the table row (`f_getAimTaskConst`) that contains the lowest level at which players see these tips. */
const MIN_LEVEL_ROW = 3;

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
  /** If true, the bar grows to its next value instead of jumping to it. */
  $_haveValue = false;
  $_tipsBack: Image_T | null = null;
  $_tipsLabel: Text_T | null = null;

  constructor(private readonly button: FuncButton) {}

  /** Returns the task, or undefined if the button should show no tip. */
  private findTask(id: number): Task | undefined {
    const task = models.f_getAimTask().$_allInfo.$_taskList.find((t) => t.id === id);
    if (!task) return undefined;
    const row = GameManager.cvo.f_getAimTaskModel().f_getInfo(id);
    const minLevel = Number(GameManager.cvo.f_getAimTaskConst().f_getInfo(MIN_LEVEL_ROW) ?? 0);
    if (!row || (models.$_role?.f_level ?? 0) < minLevel) return undefined;
    return { progress: task.$_progress, needed: row.$_param, kind: row.$_enumId };
  }
  private add<T extends View_T>(part: T): T {
    part.touchEnabled = part.touchChildren = false;
    return this.button.f_addChild(part, this.button.$_iconLayer);
  }

  /** Shows the progress as a bar, or an effect if the reward can be claimed. */
  f_showTips(id: number): void {
    this.f_hideTipsEff();
    const task = this.findTask(id);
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
    this.$_proImg ??= this.add($_component.f_createImage(Pic.BAR, 14, 11, FULL_BAR_WIDTH, 14));
    if (!this.$_proTxt) {
      this.$_proTxt = this.add($_component.f_createText(12, 8, 80, 20, GameColor.$_WHITE, 14, 'center', 2));
      this.$_proTxt.f_lineSpacing = 5;
    }
    const percent = (progress * 100) / needed;
    this.$_proTxt.f_text = `${Number.isInteger(percent) ? percent : percent.toFixed(2)}%`;
    const exactWidth = FULL_BAR_WIDTH * Math.min(progress / needed, 1);
    const width = exactWidth && Math.max(MIN_BAR_WIDTH, exactWidth);
    Tween.removeTweens(this.$_proImg);
    if (this.$_haveValue) Tween.get(this.$_proImg).to({ width }, GROWTH_TIME);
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

  /** Shows the remaining amount in a bubble. */
  f_showTips2(id: number): void {
    const task = this.findTask(id);
    this.$_haveValue = false;
    for (const part of [this.$_proBack, this.$_proImg, this.$_proTxt]) if (part) part.visible = false;
    this.showFinish(false);
    if (!task) {
      this.f_hideTipsEff();
      return;
    }
    const { $_component } = Manager_T;
    this.$_tipsBack ??= this.add($_component.f_createImage('xyc_yun_png', BACK_X, BACK_Y, 150, 110));
    if (!this.$_tipsLabel) {
      this.$_tipsLabel = this.add($_component.f_createText(BACK_X, LABEL_Y, 150, 90, GameColor.$_BLACK, 18));
      this.$_tipsLabel.f_lineSpacing = 5;
    }
    const { progress, needed, kind } = task;
    const remainingText = () =>
      GameManager.cvo
        .f_getAimTaskEnum()
        .f_getInfo(kind)
        ?.$_getRes(needed - progress) ?? '';
    this.$_tipsLabel.f_htmlText = progress >= needed ? word('aimTaskIV4') : remainingText();
    this.f_showTipsEff();
  }
  f_showTipsEff(): void {
    for (const [part, y] of [
      [this.$_tipsBack, BACK_Y],
      [this.$_tipsLabel, LABEL_Y],
    ] as const) {
      if (!part) continue;
      part.visible = true;
      bob(part, 10, BOB_TIME, y);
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
