import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { Effect } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { type Container, Ease, EventType, Image, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { AimTaskEvent, GoalSetting } from '../AimTaskConst';
import { BAR, ROWS } from '../layout';
import { isFinished } from '../records';
import { Mbxt1Skin } from '../skins';
import { AimTaskItem1 } from './AimTaskItem1';

// All durations are in milliseconds.
/** Duration of one rotation of the rings behind the hero. */
const ROTATION_TIME = 30_000;
/** Duration in which a finished goal moves out of the list. */
const SLIDE_TIME = 500;
/** Duration in which the goals below the finished one move up. */
const RISE_TIME = 300;
/** Duration in which a star flies to its place. */
const FLIGHT_TIME = 1000;
/** Duration in which the progress bar grows after a star has been bought. */
const FILL_TIME = 1000;
/** Width of the star in the effects for completed grades. */
const STAR_WIDTH = 84;
/** Grades from this 0-based index on use the second set of star pictures. */
const SECOND_STYLE_GRADE = 5;
/** Width of the last mark on the progress bar. The others are half as wide. */
const LAST_MARK_WIDTH = 34;
/** Width of a digit in `$_nextLv`. */
const DIGIT_WIDTH = 17;

/**
 * Goal stars, the price of the next one, and the goals whose rewards pay for it. The progress bar shows the stars of
 * the current grade. The arch above it has a large star for each grade.
 */
export class AimTaskStarView extends skinned(EUIView_T, Mbxt1Skin) {
  /** Rows of the list of goals, from top to bottom. */
  private rows: AimTaskItem1[] = [];
  /** Number of rows that still have to be replaced by new goals. */
  $_effLen = 0;
  /** Id of the goal that the pointer marks, 0 if the pointer is hidden. */
  $_guideId = 0;
  /** Effect that announces a completed grade. */
  private gradeEffect: Animation_T | null = null;
  /** Called by the panel for each tab. Does nothing, because this tab gets all data from the model. */
  f_setData(): void {}

  private get model() {
    return models.f_getAimTask();
  }
  private get table() {
    return GameManager.cvo.f_getAimTaskStar();
  }
  private get next() {
    return this.table.f_getNext(this.model.$_allInfo.f_starId);
  }
  /**
   * Number of completed grades, number of stars bought in the current grade, and number of stars that complete it.
   * After the last star of all, the last grade stays the current one.
   */
  private get gradeProgress(): { completedGrades: number; bought: number; total: number } {
    const { f_starId, f_star } = this.model.$_allInfo;
    const lastStar = this.table.f_getInfo(f_starId);
    const isSameGrade = !!lastStar && this.next?.$_grade === lastStar.$_grade;
    const completedGrades = lastStar ? lastStar.$_grade - (isSameGrade ? 1 : 0) : 0;
    const total =
      this.table.f_getGradeInfo(completedGrades + 1).length || this.table.f_getGradeInfo(completedGrades).length;
    const isNewGrade = !lastStar || (!!this.next && !isSameGrade);
    return { completedGrades, bought: isNewGrade ? 0 : f_star, total };
  }
  /** Pictures of the large stars, one for each grade. */
  private get gradeStars(): Image[] {
    const first = [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4];
    return [...first, this.$_star5, this.$_star6, this.$_star7, this.$_star8, this.$_star9];
  }

  override f_configUI(): void {
    super.f_configUI();
    // Touches between the buttons also count as activity, see `restartPointer`.
    this.touchEnabled = true;
    const { $_path } = GameManager;
    this.$_ring1.url = $_path.f_getAimTask('5-2');
    this.$_ring2.url = $_path.f_getAimTask('5-1');
    this.$_role.url = $_path.f_getAimTask(`main_icon_${models.$_role?.$_career === 1 ? 1 : 2}`);
    this.$_flying.url = $_path.f_getAimTask('eff_item');
    Tween.get(this.$_ring1, { loop: true }).to({ rotation: 360 }, ROTATION_TIME);
    Tween.get(this.$_ring2, { loop: true }).to({ rotation: -360 }, ROTATION_TIME);
    this.button(() => open(ViewId.AIM_TASK_ATTR), this.$_attrBack, this.$_attrLabel);
    this.button(this.f_onClickUpBtn, this.$_upBack, this.$_upLabel);
    this.drawRows();
    this.drawCost();
    this.drawGrades();
    this.drawBar();
    if (Manager_T.$_view.f_isOpenning(ViewId.AIM_TASK_GUIDE)) Manager_T.$_view.f_hide(ViewId.AIM_TASK_GUIDE);
    this.restartPointer();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_TASK, this.f_onTasks);
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_STAR, this.f_onStar);
    this.f_addE(this.model, AimTaskEvent.$_SHOW_STAR_UP, this.f_onGrade);
    this.followHoldings(this.drawCost);
    this.f_addE(this, EventType.TOUCH_BEGIN, this.restartPointer, this, true);
  }
  f_onGrade(): void {
    this.own(null, this.gradeEffect);
    this.gradeEffect = this.play('mbxt_gxsj', 150, 60, () => {
      this.gradeEffect = null;
    });
  }
  private play(name: string, x: number, y: number, ended?: () => void): Animation_T {
    const effect = this.own(
      playEffect(
        name,
        this.$_effects,
        x,
        y,
        () => {
          this.own(null, effect);
          ended?.();
        },
        this,
      ),
    );
    return effect;
  }

  // Stars

  private drawCost(): void {
    const cost = this.next?.$_loss[0];
    const isReady = !!cost?.f_isEnough();
    for (const part of [this.$_upBack, this.$_upLabel, this.$_needIcon, this.$_upNeed]) part.visible = !!cost;
    this.$_redPoint.visible = this.$_upLight.visible = isReady;
    if (!cost) return;
    this.$_upBack.source = isReady ? Pic.LARGE_BUTTON : Pic.LARGE_BUTTON_BLUE;
    this.$_needIcon.url = GameManager.$_path.f_getIconPath(cost.cvo?.$_imgId1 ?? 0);
    this.$_upNeed.html = GainLossVO.f_getLossLabelTxt(cost, this.$_upNeed.textColor);
  }
  private drawGrades(): void {
    const { completedGrades } = this.gradeProgress;
    this.$_starEffects.removeChildren();
    for (const [i, picture] of this.gradeStars.entries()) {
      const isEarned = i < completedGrades;
      picture.visible = !isEarned;
      FilterUtil_T.f_setGrayFilter(picture);
      picture.source = i < SECOND_STYLE_GRADE ? 'mbxt_star_03_png' : 'mbxt_star_01_png';
      if (isEarned)
        this.addEffect(
          this.$_starEffects,
          `aim_task_star${i < SECOND_STYLE_GRADE ? 1 : 2}`,
          middleOf(picture),
          picture.width / STAR_WIDTH,
        );
    }
  }
  private addEffect(layer: Container, name: string, [x, y]: readonly number[], scale = 1): void {
    const effect = new Effect();
    effect.effect = name;
    Object.assign(effect, { x, y, scaleX: scale, scaleY: scale });
    layer.addChild(effect);
  }
  private drawLevel(): void {
    const { f_starId } = this.model.$_allInfo;
    this.$_lingLv.text = `${word('aimTaskIV2')}:${this.model.f_lingLv}`;
    const next = this.model.f_getNextGradeLv(f_starId);
    this.$_nextLv.value = next;
    this.$_unlockDesc.x = this.$_nextLv.x + 10 + DIGIT_WIDTH * `${next}`.length;
  }
  private drawBar(): void {
    const { bought, total } = this.gradeProgress;
    this.drawLevel();
    Tween.removeTweens(this.$_lingPro);
    this.$_lingPro.width = Math.floor((bought / total) * BAR.width);
    this.$_marks.removeChildren();
    for (let i = 1; i <= total; i++) {
      const x = BAR.x + Math.floor((BAR.width / total) * i);
      if (bought >= i) {
        this.addEffect(this.$_marks, 'aim_task_star0', [x, 0]);
        continue;
      }
      const source = `shenwen_biaoji${i === total ? 2 : 1}_01_png`;
      const size = i === total ? LAST_MARK_WIDTH : LAST_MARK_WIDTH / 2;
      const bounds = { x: x - size / 2, y: -size / 2, width: size, height: size };
      this.$_marks.addChild(Object.assign(new Image(), { source, ...bounds }));
    }
  }
  f_onStar(): void {
    this.drawCost();
    if (!this.model.$_showEff) {
      this.drawGrades();
      this.drawBar();
      return;
    }
    const { completedGrades, bought, total } = this.gradeProgress;
    const isGradeComplete = bought === 0 || !this.next;
    const width = Math.floor((bought / total) * BAR.width) || BAR.width;
    this.drawLevel();
    Tween.removeTweens(this.$_lingPro);
    const bar = Tween.get(this.$_lingPro);
    if (width < this.$_lingPro.width)
      // The bought star is the first of the next grade, so the bar fills up and then starts again from 0.
      bar
        .to({ width: BAR.width }, 100)
        .to({ width: 0 }, 100)
        .to({ width }, FILL_TIME - 200);
    else bar.to({ width }, FILL_TIME);
    bar.call(() => {
      if (isGradeComplete) {
        this.completeGrade(completedGrades);
        return;
      }
      this.drawBar();
      // If the player buys stars quickly, the animation of the last completed grade is skipped. Draw its star now.
      if (this.$_starEffects.numChildren !== completedGrades) this.drawGrades();
    });
  }
  /** Plays the animation in which the large star of a completed grade (1-based) flies to its place in the arch. */
  private completeGrade(grade: number): void {
    const target = this.gradeStars[grade - 1];
    const [x, y] = [360, 250];
    this.play('aimtask_xingxing', x, y, () => {
      this.drawBar();
      this.$_flying.x = x;
      this.$_flying.y = y;
      this.$_flying.visible = true;
      const [toX, toY] = middleOf(target);
      Tween.get(this.$_flying)
        .to({ x: toX, y: toY }, FLIGHT_TIME, Ease.quadInOut)
        .call(() => {
          this.$_flying.visible = false;
          this.play('aimtask_lizi', toX, toY);
          this.drawGrades();
        });
    });
  }
  f_onClickUpBtn(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_AIM_UP_BTN);
    if (this.next?.$_loss[0]?.f_isEnough(true)) controls.$_aimTask.f_sendGetStar();
  }

  // Goals

  private get tasks() {
    return [...this.model.$_allInfo.$_taskList].sort((a, b) => a.id - b.id);
  }
  f_onTasks(): void {
    this.stopReplacingRows();
    const shown = new Set(this.rows.map((row) => row.f_getData()?.id));
    if (!this.rows.length || this.tasks.some(({ id }) => shown.has(id))) {
      this.drawRows();
      if (this.tasks.some((task) => task.f_isLingqu() || isFinished(task))) this.restartPointer();
      return;
    }
    this.$_effLen = this.rows.length;
    this.restartPointer();
    this.replaceNextRow();
  }
  private drawRows(): void {
    const { tasks } = this;
    while (this.rows.length > tasks.length) this.own(null, this.rows.pop());
    for (const [i, task] of tasks.entries()) {
      if (!this.rows[i]) {
        this.rows[i] = this.own(new AimTaskItem1());
        this.$_rows.addChild(this.rows[i]);
      }
      Object.assign(this.rows[i], { x: 0, y: ROWS.height * i });
      this.rows[i].f_setData(task);
    }
  }
  /** Moves the top row out to the right and in again below the others, with a new goal. Then replaces the next row. */
  private replaceNextRow(): void {
    const task = this.$_effLen ? this.tasks[this.rows.length - this.$_effLen] : undefined;
    this.touchChildren = !task;
    if (!task) {
      this.$_effLen = 0;
      this.drawRows();
      return;
    }
    this.$_effLen--;
    const [top, ...others] = this.rows;
    this.rows = [...others, top];
    Tween.get(top)
      .to({ x: top.width }, SLIDE_TIME)
      .call(() => {
        Object.assign(top, { x: 0, y: ROWS.height * this.rows.length });
        top.f_setData(task);
        for (const [i, row] of this.rows.entries()) {
          const move = Tween.get(row).to({ y: ROWS.height * i }, RISE_TIME);
          if (!i) move.call(() => this.replaceNextRow());
        }
      });
  }
  private stopReplacingRows(): void {
    for (const row of this.rows) Tween.removeTweens(row);
    this.$_effLen = 0;
    this.touchChildren = true;
  }

  // Pointer and guide

  private restartPointer(): void {
    this.$_pointer.visible = false;
    this.$_guideId = 0;
    const settings = GameManager.cvo.f_getAimTaskConst();
    const { $_render } = Manager_T;
    if (!settings.f_isAtLevel(GoalSetting.POINTER_LEVELS)) $_render.f_remove(this.showPointer, this);
    else $_render.f_add(this.showPointer, this, 1000 * settings.f_getNumber(GoalSetting.POINTER_IDLE), 1, null, true);
  }
  /** Points at an unfinished goal. Called when the player has not touched this tab for a while. */
  private showPointer(): void {
    // Wait until the rows have stopped moving.
    if (!this.touchChildren) {
      this.restartPointer();
      return;
    }
    const row = this.rows.find((one) => {
      const task = one.f_getData();
      return task && !task.f_isLingqu() && !isFinished(task);
    });
    if (!row) return;
    this.$_guideId = row.f_getData()?.id ?? 0;
    const { x, y } = row.$_getBack.localToGlobal(row.$_getBack.width / 2, row.$_getBack.height / 2);
    Object.assign(this.$_pointer, this.globalToLocal(x, y), { visible: true });
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_AIM_ITEM_BTN)) {
      const row = this.rows[Math.max(0, (guide.f_nextCVO?.f_argNumber ?? 0) - 1)];
      if (!row) return;
      if (row.f_getData()?.f_isLingqu()) guide.f_continueGuide(GuideConst.$_TYPE_AIM_ITEM_BTN);
      else guide.pointAt(this, row.$_getBack, () => row.f_lingqu());
    } else if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_AIM_UP_BTN)) {
      guide.pointAt(this, this.$_upBack, () => this.f_onClickUpBtn());
    }
  }

  override f_dispose(): void {
    this.stopReplacingRows();
    for (const part of [this.$_ring1, this.$_ring2, this.$_lingPro, this.$_flying]) if (part) Tween.removeTweens(part);
    Manager_T.$_render.f_remove(this.showPointer, this);
    super.f_dispose();
  }
}

const middleOf = ({ x, y, width, height }: Image): [number, number] => [x + width / 2, y + height / 2];
