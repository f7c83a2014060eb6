import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { Effect } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { type Container, Ease, EventType, Image, skinned, stage, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { AimTaskEvent, GoalLabel } from '../AimTaskConst';
import { BAR, ROWS } from '../layout';
import { isFinished } from '../records';
import { Mbxt1Skin } from '../skins';
import { AimTaskItem1 } from './AimTaskItem1';

// All durations are in milliseconds.
/** Duration of one rotation of the rings. */
const TURN = 30_000;
/** Duration in which a finished goal moves out of the list. */
const SLIDE = 500;
/** Duration in which the goals below it move up. */
const RISE = 300;
/** Duration in which a star flies to its place. */
const FLY = 1000;
/** Duration in which the bar grows. */
const FILL = 1000;
/**
 * Milliseconds for which taps are ignored after new goals have moved into place, because the player was still aiming at
 * the old ones.
 */
const IGNORE_TAPS_MS = 400;
/** Width of the star in the grade effects. */
const STAR = 84;
/** Grades from this 0-based index on use the second set of star pictures. */
const SECOND_STYLE_GRADE = 5;
/** Width of the last mark on the bar. The others are half as wide. */
const MARK = 34;
/** Width of a digit of the star count. */
const DIGIT = 17;

/** The goal stars, the price of the next one, and the goals whose rewards pay for it. */
export class AimTaskStarView extends skinned(EUIView_T, Mbxt1Skin) {
  /** From top to bottom. */
  private rows: AimTaskItem1[] = [];
  /** Number of rows that still have to be replaced by new goals. */
  $_effLen = 0;
  /** The goal that is pointed out to the idle player, 0 for none. */
  $_guideId = 0;
  /** Does nothing: all data comes from the model. */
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
  /** The completed grades, the stars in the current grade, and the number of stars it has. */
  private get gradeProgress(): { grades: number; done: number; steps: number } {
    const { f_starId, f_star } = this.model.$_allInfo;
    const now = this.table.f_getInfo(f_starId);
    const isSameGrade = !!now && this.next?.$_grade === now.$_grade;
    const grades = now ? now.$_grade - (isSameGrade ? 1 : 0) : 0;
    const steps = this.table.f_getGradeInfo(grades + 1).length || this.table.f_getGradeInfo(grades).length;
    return { grades, done: !now || (this.next && !isSameGrade) ? 0 : f_star, steps };
  }
  private get grade(): Image[] {
    const first = [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4];
    return [...first, this.$_star5, this.$_star6, this.$_star7, this.$_star8, this.$_star9];
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_path } = GameManager;
    this.$_ring1.url = $_path.f_getAimTask('5-2');
    this.$_ring2.url = $_path.f_getAimTask('5-1');
    this.$_role.url = $_path.f_getAimTask(`main_icon_${models.$_role?.$_career === 1 ? 1 : 2}`);
    this.$_flying.url = $_path.f_getAimTask('eff_item');
    Tween.get(this.$_ring1, { loop: true }).to({ rotation: 360 }, TURN);
    Tween.get(this.$_ring2, { loop: true }).to({ rotation: -360 }, TURN);
    this.button(() => open(ViewId.AIM_TASK_ATTR), this.$_attrBack, this.$_attrLabel);
    // Buy further stars while the button is held, because medals have no other use.
    const buy = (isHeld: boolean) => {
      if (!isHeld || this.next?.$_loss[0]?.f_isEnough()) this.f_onClickUpBtn();
    };
    this.repeatingButton(buy, this.$_upBack, this.$_upLabel);
    this.drawRows();
    this.drawCost();
    this.drawGrades();
    this.drawWay();
    if (Manager_T.$_view.f_isOpenning(ViewId.AIM_TASK_GUIDE)) Manager_T.$_view.f_hide(ViewId.AIM_TASK_GUIDE);
    this.restartPointer();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_TASK, this.f_onTasks);
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_STAR, this.f_onStar);
    this.f_addE(this.model, AimTaskEvent.$_UPDATE_TASK_SINGLE, this.restartPointer);
    this.f_addE(this.model, AimTaskEvent.$_SHOW_STAR_UP, () => this.play('mbxt_gxsj', 360, 200));
    this.followHoldings(this.drawCost);
    this.f_addE(this, EventType.TOUCH_BEGIN, this.restartPointer, this, true);
  }
  private play(name: string, x: number, y: number, ended?: () => void): void {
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
    const { grades } = this.gradeProgress;
    this.$_starEffects.removeChildren();
    for (const [i, picture] of this.grade.entries()) {
      const isEarned = i < grades;
      picture.visible = !isEarned;
      picture.alpha = 0.6;
      picture.source = i < SECOND_STYLE_GRADE ? 'mbxt_star_03_png' : 'mbxt_star_01_png';
      if (isEarned)
        this.light(
          this.$_starEffects,
          `aim_task_star${i < SECOND_STYLE_GRADE ? 1 : 2}`,
          middleOf(picture),
          picture.width / STAR,
        );
    }
  }
  private light(layer: Container, name: string, [x, y]: readonly number[], scale = 1): void {
    const light = new Effect();
    light.effect = name;
    Object.assign(light, { x, y, scaleX: scale, scaleY: scale });
    layer.addChild(light);
  }
  private drawLevel(): void {
    const { f_starId } = this.model.$_allInfo;
    this.$_lingLv.text = `${word('aimTaskIV2')}:${this.model.f_lingLv}`;
    const next = this.model.f_getNextGradeLv(f_starId);
    this.$_nextLv.value = next;
    this.$_unlockDesc.x = this.$_nextLv.x + 10 + DIGIT * `${next}`.length;
  }
  private drawWay(): void {
    const { done, steps } = this.gradeProgress;
    this.drawLevel();
    Tween.removeTweens(this.$_lingPro);
    this.$_lingPro.width = Math.floor((done / steps) * BAR.width);
    this.$_marks.removeChildren();
    for (let i = 1; i <= steps; i++) {
      const x = BAR.x + Math.floor((BAR.width / steps) * i);
      if (done >= i) {
        this.light(this.$_marks, 'aim_task_star0', [x, 0]);
        continue;
      }
      const source = `shenwen_biaoji${i === steps ? 2 : 1}_01_png`;
      const size = i === steps ? MARK : MARK / 2;
      const place = { x: x - size / 2, y: -size / 2, width: size, height: size };
      this.$_marks.addChild(Object.assign(new Image(), { source, ...place }));
    }
  }
  f_onStar(): void {
    this.drawCost();
    if (!this.model.$_showEff) {
      this.drawGrades();
      this.drawWay();
      return;
    }
    const { grades, done, steps } = this.gradeProgress;
    const isUnfinished = done > 0 && !!this.next;
    const width = Math.floor((done / steps) * BAR.width) || BAR.width;
    this.drawLevel();
    Tween.removeTweens(this.$_lingPro);
    const bar = Tween.get(this.$_lingPro);
    if (width < this.$_lingPro.width)
      bar
        .to({ width: BAR.width }, 100)
        .to({ width: 0 }, 100)
        .to({ width }, FILL - 200);
    else bar.to({ width }, FILL);
    bar.call(() => {
      if (!isUnfinished) {
        this.completeGrade(grades);
        return;
      }
      this.drawWay();
      // If the player buys stars quickly, the effect of the last completed grade was skipped.
      if (this.$_starEffects.numChildren !== grades) this.drawGrades();
    });
  }
  /** Plays the effect in which the star of the grade flies to its place. */
  private completeGrade(grades: number): void {
    const target = this.grade[grades - 1];
    const [x, y] = [360, 250];
    this.play('aimtask_xingxing', x, y, () => {
      this.drawWay();
      this.$_flying.x = x;
      this.$_flying.y = y;
      this.$_flying.visible = true;
      const [toX, toY] = middleOf(target);
      Tween.get(this.$_flying)
        .to({ x: toX, y: toY }, FLY, Ease.quadInOut)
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
    this.stopTurning();
    const shown = new Set(this.rows.map((row) => row.f_getData()?.id));
    if (!this.rows.length || this.tasks.some(({ id }) => shown.has(id))) {
      this.drawRows();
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
    this.restartPointer();
  }
  /** Moves the top row out to the right and back in below the others, with a new goal. */
  private replaceNextRow(): void {
    const task = this.$_effLen ? this.tasks[this.rows.length - this.$_effLen] : undefined;
    this.touchChildren = !task;
    if (!task) {
      if (this.$_effLen < this.rows.length) stage.input.ignoreFor(IGNORE_TAPS_MS);
      this.$_effLen = 0;
      this.drawRows();
      this.f_checkShowGuide();
      return;
    }
    this.$_effLen--;
    const [top, ...others] = this.rows;
    this.rows = [...others, top];
    Tween.get(top)
      .to({ x: top.width }, SLIDE)
      .call(() => {
        Object.assign(top, { x: 0, y: ROWS.height * this.rows.length });
        top.f_setData(task);
        for (const [i, row] of this.rows.entries()) {
          const move = Tween.get(row).to({ y: ROWS.height * i }, RISE);
          if (!i) move.call(() => this.replaceNextRow());
        }
      });
  }
  private stopTurning(): void {
    for (const row of this.rows) Tween.removeTweens(row);
    this.$_effLen = 0;
    this.touchChildren = true;
  }

  // Pointer

  private restartPointer(): void {
    this.$_pointer.visible = false;
    this.$_guideId = 0;
    const labels = GameManager.cvo.f_getAimTaskConst();
    const { $_render } = Manager_T;
    if (!labels.f_isAtLevel(GoalLabel.POINTER_LEVELS)) $_render.f_remove(this.showPointer, this);
    else $_render.f_add(this.showPointer, this, 1000 * labels.f_getNumber(GoalLabel.POINTER_IDLE), 1, null, true);
  }
  private showPointer(): void {
    const row = this.rows.find((one) => {
      const task = one.f_getData();
      return task && !task.f_isLingqu() && !isFinished(task);
    });
    if (!row || this.$_effLen) return;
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
    this.stopTurning();
    for (const part of [this.$_ring1, this.$_ring2, this.$_lingPro, this.$_flying]) if (part) Tween.removeTweens(part);
    Manager_T.$_render.f_remove(this.showPointer, this);
    super.f_dispose();
  }
}

const middleOf = ({ x, y, width, height }: Image): [number, number] => [x + width / 2, y + height / 2];
