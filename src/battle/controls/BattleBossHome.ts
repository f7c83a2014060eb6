import { ActivityConst } from '../../activity/framework/ActivityConst';
import { GameConst } from '../../core/config/GameConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { goTo, open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import type { AlertPanel } from '../../core/ui/AlertPanel';
import { ask } from '../../core/ui/ask';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { Tween } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import type { ButtonIcon_T } from '../../framework/ui/layered/ButtonIcon_T';
import { StyleName_T } from '../../framework/ui/layered/ComponentConst';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import type { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { BaseHome } from '../../home/frame/BaseHome';
import { BattleTimer } from '../../home/frame/BattleTimer';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedId } from '../../home/red/RedId';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import { BattleEvent } from '../engine/BattleEvent';
import { BattleResultType } from '../flow/BattleResultType';
import { lastScriptedBattle } from '../flow/DungeonConst';
import type { FightRules } from '../flow/FightRules';
import { modes } from '../flow/modes';
import { SceneType } from '../flow/SceneType';
import { RecordEvent } from '../records/RecordEvent';
import { bob } from './bob';
import { CheckPointHint } from './CheckPointHint';

const BUTTON_SIZE = 75;
/** Distance of the upper edge of the buttons from the feet of the fighters. */
const ABOVE_FEET = 300;
/** X coordinate of the leftmost button. The buttons after it follow to the right. */
const LEFT = 19;
/** X coordinate of the rightmost button. The buttons after it follow to the left. */
const RIGHT = 635;
/** Distance between the x coordinates of neighbouring buttons. */
const BUTTON_DISTANCE = 78;
const BONDS_ICON_SCALE = 0.75;
/** Level of the player from which the skip button is visible. */
const SKIP_LEVEL = 7;
/** Y coordinate of the word "new" above a button. */
const NEW_MARK_Y = -26;
/** Background of a button that is switched on. */
const ON = 'comN1_item_04_png';
/** Background of a button that is switched off. */
const OFF = 'comN1_item_02_png';
/**
 * Values of `$_pointType` for checkpoints that stand out on the campaign map: 2 for a larger point, 3 for an animated
 * boss.
 */
const SPECIAL_POINT_TYPES = [2, 3];

/**
 * The row of buttons above the fighters, with the remaining time. The buttons switch automatic skills and speed, show
 * the bonds between the heroes, skip the fight and leave it.
 */
export class BattleBossHome extends BaseHome {
  declare $_auto: ButtonIcon_T;
  declare $_rate: ButtonIcon_T;
  declare $_zhenxin: ButtonIcon_T;
  declare $_skip: ButtonIcon_T;
  declare $_exit: ButtonIcon_T;
  /** Null until the first fight with a time limit. */
  declare $_timer: BattleTimer | null;
  /** Effect that circles the automatic button while automatic skills are on. */
  declare $_ani: Animation_T | null;
  declare $_isRateNew: boolean;
  declare $_isSkipNew: boolean;
  declare $_rateNewImg: Image_T | null;
  declare $_skipNewImg: Image_T | null;
  declare $_bossTipEff: Animation_T | null;
  /** True after the player has skipped a fight. The next fight then does not show `hint`. */
  declare $_isSkin: boolean;
  declare private hint: CheckPointHint | null;
  /** Additional parts that the `hud` method of the battle's mode has created. */
  declare private widgets: readonly EUIView_T[];
  /** The question of the skip or the escape button, while it is open. */
  declare private question: AlertPanel | null;
  /** The fight for which `widgets` were created. */
  declare private widgetsOf: FightRules | null;

  private get model() {
    return models.f_getBattle();
  }
  private get record() {
    return models.f_getRecord();
  }

  override f_start(): void {
    super.f_start();
    this.$_timer = null;
    this.$_ani = null;
    this.$_isRateNew = this.$_isSkipNew = false;
    this.$_rateNewImg = this.$_skipNewImg = null;
    this.$_bossTipEff = null;
    this.$_isSkin = false;
    this.hint = null;
    this.question = null;
    this.widgets = [];
    this.widgetsOf = null;
    this.$_auto = this.make('label_btn_auto_png', LEFT);
    this.$_rate = this.make(`label_btn_rate${this.model.f_playRate}_png`, LEFT + BUTTON_DISTANCE);
    this.$_zhenxin = this.make('juese_icon_kz_png', LEFT + 2 * BUTTON_DISTANCE);
    // This icon was drawn for larger buttons, so scale it down and move it to the centre of the button.
    this.$_zhenxin.$_iconLayer.scaleX = this.$_zhenxin.$_iconLayer.scaleY = BONDS_ICON_SCALE;
    const offset = Math.round((BUTTON_SIZE / 2) * (1 / BONDS_ICON_SCALE - 1));
    this.$_zhenxin.f_setIconOffset(offset, offset);
    this.$_skip = this.make('label_btn_skip_png', RIGHT);
    this.$_exit = this.make('label_btn_taopao_png', RIGHT);
    this.f_updateAuto();
    this.f_addEvent();
  }
  private make(icon: string, x: number): ButtonIcon_T {
    const button = Manager_T.$_component.f_createButtonIcon(ON, icon, x, 0, BUTTON_SIZE, BUTTON_SIZE);
    button.f_click((_e, which) => this.f_click(which), this);
    return this.f_addChild(button, this.$_uiLayer, this.$_uiLayer);
  }

  /** Called at the beginning of every fight. */
  f_addEvent(): void {
    const { model, record } = this;
    const listen = EventFunManager.f_addFun.bind(EventFunManager);
    listen(model, BattleEvent.$_BATTLE_AFTER_GAME_OVER, this.f_updateView, this);
    listen(model, BattleEvent.$_BATTLE_AFTER_GAME_OVER, this.f_updateAin, this);
    listen(model, BattleEvent.$_CHANGE_AUTO, this.f_updateAuto, this);
    listen(model, BattleEvent.$_SPEED_CHANGE, this.f_onSpeedChange, this);
    listen(model, BattleEvent.$_BATTLE_DECIDED, this.closeQuestion, this);
    listen(model, BattleEvent.$_BATTLE_WIN, this.f_onBattleWin, this);
    listen(model, BattleEvent.$_BATTLE_FAIL, this.f_onBattleFail, this);
    listen(record, RecordEvent.$_BATTLE_RECORD, this.f_onBattleRecord, this);
    this.f_onSpeedChange();
  }
  f_removeEvent(): void {
    EventFunManager.f_removeFunAll2(this);
    Manager_T.$_render.f_remove(this.f___render, this);
  }

  override f_show(): void {
    super.f_show();
    this.f_updateView();
    this.f_updateAin();
  }
  override f___resize(_width: number, height: number): void {
    const { y } = this;
    this.f_move(0, height - this.model.$_objectLocationY - ABOVE_FEET);
    if (this.y === y || !this.widgetsOf || !modes.of(this.widgetsOf.mode).hud?.length) return;
    // The mode's parts are at the top of the screen. Create them again, because the screen height may have changed.
    this.widgetsOf = null;
    this.f_updateWidgets();
  }

  // Appearance

  f_updateView(): void {
    const { $_role } = models;
    const { auto, rate, skip, exit } = this.model.f_fight.buttons;
    this.$_auto.visible = auto && !this.record.f_isReplayRecord;
    this.$_rate.visible = rate;
    this.$_zhenxin.visible = ($_role?.$_curBattleCheckPoint ?? 0) > lastScriptedBattle();
    this.$_exit.visible = exit;
    this.$_skip.visible = skip && ($_role?.f_level ?? 0) >= SKIP_LEVEL;
    const placeVisible = (buttons: readonly ButtonIcon_T[], firstX: number, distance: number) => {
      for (const [i, button] of buttons.filter((b) => b.visible).entries()) button.f_move(firstX + i * distance, 0);
    };
    placeVisible([this.$_auto, this.$_rate, this.$_zhenxin], LEFT, BUTTON_DISTANCE);
    placeVisible([this.$_exit, this.$_skip], RIGHT, -BUTTON_DISTANCE);
    // A replay runs at the speed that is stored in its record.
    if (rate && !this.record.f_isReplayRecord) this.model.f_playRate = this.model.savedRate;
    this.f_updateRate();
    this.f_updateAuto();
    this.f_updateWidgets();
    this.f_updateNew();
    this.f_showBossTipEff();
  }
  private f_updateWidgets(): void {
    const { f_fight: fight } = this.model;
    if (fight === this.widgetsOf) return;
    this.f_removeWidgets();
    this.widgetsOf = fight;
    if (fight.data !== undefined) this.widgets = modes.of(fight.mode).hud?.(this.y) ?? [];
    for (const widget of this.widgets) this.$_uiLayer.addChild(widget);
  }
  private f_removeWidgets(): void {
    for (const widget of this.widgets) {
      Tween.removeTweens(widget);
      widget.f_dispose();
    }
    this.widgets = [];
  }
  private f_updateRate(): void {
    this.$_rate.f_setStyle(StyleName_T.$_UP_ICON_SKIN, `label_btn_rate${this.model.f_playRate}_png`);
  }

  f_updateAuto(): void {
    const { f_isAuto } = this.model;
    this.$_auto.f_setStyle(StyleName_T.$_UP_BACK_SKIN, f_isAuto ? ON : OFF);
    if (!f_isAuto || this.record.f_isReplayRecord || !this.$_auto.visible) {
      this.$_ani?.f_pool();
      this.$_ani = null;
      return;
    }
    this.$_ani ??= this.f_addChild(GameManager.$_animation.f_createEffect('zhidongZhanDou', false), this.$_txtLayer);
    this.$_ani.f_move(this.$_auto.x + BUTTON_SIZE / 2 - 1, this.$_auto.y + BUTTON_SIZE / 2 - 2);
  }
  /** Hides the automatic button during a replay, because its skills come from the record. */
  f_onBattleRecord(): void {
    this.$_auto.visible = this.model.f_fight.buttons.auto && !this.record.f_isReplayRecord;
    this.f_updateAuto();
  }

  /** Shows "new" on buttons that the guide has not explained yet. */
  f_updateNew(): void {
    const { red } = models;
    this.$_isRateNew = red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_BATTLE_JIASU);
    this.$_isSkipNew = red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_BATTLE_TIAOGUO);
    this.$_rateNewImg = this.mark(this.$_rateNewImg, this.$_rate, this.$_isRateNew);
    this.$_skipNewImg = this.mark(this.$_skipNewImg, this.$_skip, this.$_isSkipNew);
  }
  private mark(old: Image_T | null, button: ButtonIcon_T, isNew: boolean): Image_T | null {
    const isShown = isNew && button.visible;
    if (old && !isShown) {
      Tween.removeTweens(old);
      old.f_pool();
    }
    if (!isShown) return null;
    const mark = old ?? this.f_addChild(Manager_T.$_component.f_createImage('comN1_new_png'), this.$_txtLayer);
    mark.x = button.x + 6;
    if (!old) bob(mark, GameConst.$_NEW_Y_OFFSET, GameConst.$_NEW_DELAY_CD, NEW_MARK_Y);
    return mark;
  }

  private checkPoint(id: number): CheckPointCVO | undefined {
    return GameManager.cvo.f_getCheckPoint().f_getCVO(id);
  }
  /** Shows the hint of the checkpoint for which the player fights, if it has one. */
  f_updateAin(): void {
    if (this.model.$_curType !== SceneType.$_CHECKPOINT) return;
    const row = this.checkPoint(models.$_role?.$_curBattleCheckPoint ?? 0);
    if (row?.$_ishow === 1) {
      this.hint ??= new CheckPointHint(this);
      this.hint.f_show(!this.$_isSkin, row.$_destext);
    } else this.hint?.f_show(false, '');
    this.$_isSkin = false;
  }
  /** Shows an effect above the buttons if the next checkpoint stands out on the campaign map. */
  f_showBossTipEff(): void {
    const next = this.checkPoint((models.$_role?.f_checkPoint ?? 0) + 1);
    if (this.model.$_curType === SceneType.$_CHECKPOINT && next && SPECIAL_POINT_TYPES.includes(next.$_pointType)) {
      if (this.$_bossTipEff) return;
      this.$_bossTipEff = GameManager.$_animation.f_createEffect('cp_boss_tip', false);
      this.$_bossTipEff.f_move(375, -50);
      this.f_addChild(this.$_bossTipEff, this.$_txtLayer);
    } else {
      this.$_bossTipEff?.f_pool();
      this.$_bossTipEff = null;
    }
  }

  // Remaining time

  f_onSpeedChange(): void {
    this.f_updateRate();
    if (this.model.$_battleBossTime > 0) {
      // Once per second of battle time
      Manager_T.$_render.f_add(this.f___render, this, 1000 / this.model.f_playSpeed, 0, null, true);
      this.f___render();
    } else {
      this.f_onBattleWin();
      if (this.$_timer) this.$_timer.visible = false;
    }
  }
  /** Updates the remaining time. `BattleFlow` ends the battle when no time is left. */
  f___render(): void {
    const left = this.model.$_challengeLeftTime;
    if (!(left > 0)) {
      if (this.$_timer) this.$_timer.visible = false;
      return;
    }
    if (!this.$_timer) {
      this.$_timer = this.f_addChild(Manager_T.$_pool.f_create(BattleTimer), this.$_uiLayer, this.$_txtLayer);
      this.$_timer.f_move(299, 15);
    }
    this.$_timer.visible = true;
    this.$_timer.f_text = left;
  }
  /** Stops the clock. The time that was left remains visible. */
  f_onBattleWin(): void {
    Manager_T.$_render.f_remove(this.f___render, this);
  }
  f_onBattleFail(): void {
    this.f_onBattleWin();
    // Hides the clock if the time was up.
    if (this.$_timer) this.f___render();
  }

  // Buttons

  f_click(button: ButtonIcon_T): void {
    if (button === this.$_auto) this.f_switchAuto();
    else if (button === this.$_rate) this.f_switchRate();
    else if (button === this.$_skip) this.f_skip();
    else if (button === this.$_exit) this.f_escape();
    else open(ViewId.HERO_CAMP_KZ);
  }
  private f_switchAuto(): void {
    const isAuto = !this.model.f_isAuto;
    this.model.$_isAuto2 = isAuto;
    this.model.f_isAuto = isAuto;
    // The endless trial keeps its own copy of this setting.
    models.f_getNShilianModel().$_storageData.f_setAutoFight(isAuto);
  }
  private f_switchRate(): void {
    this.f_passTip(this.$_isRateNew, GuideConst.$_GROUP_BATTLE_JIASU);
    this.model.f_playRate++;
    this.f_updateRate();
    // If double speed is still locked, `f_playRate` has shown the reason and is 1 again.
    FloatMsg.f_show(word('commonIV112', this.model.f_playRate));
  }
  private f_skip(): void {
    this.f_passTip(this.$_isSkipNew, GuideConst.$_GROUP_BATTLE_TIAOGUO);
    if (OpenCVO.f_isOpenOne(OpenCVO.$_BATTLE_SKIP)) {
      controls.$_battle.f_sendResult(BattleResultType.$_SKIP);
      this.$_isSkin = true;
    } else this.askDuringFight('commonIV82', () => goTo(ViewId.CHONGZHI, ActivityConst.$_VIP));
  }
  private f_passTip(isNew: boolean, group: number): void {
    if (!isNew) return;
    models.f_getGuide().f_doGuideTipsPass(group);
    this.f_updateNew();
  }

  private f_escape(): void {
    this.askDuringFight('commonIV83', () => modes.leave(this.model.$_curType, false));
  }
  /** Asks a question that closes when the fight is decided. Does nothing if it is already decided. */
  private askDuringFight(textKey: string, yes: () => void): void {
    if (this.model.f_flow?.isOver !== false) return;
    this.question = ask(word(textKey), yes);
    // Another question may reuse the dialog afterwards.
    this.question.f_setRemoveFromStageCb(() => {
      this.question = null;
    }, this);
  }
  private closeQuestion(): void {
    this.question?.f_dispose();
  }

  protected override release(): void {
    this.f_removeEvent();
    // The fight can also end without an outcome, for example after a reconnection.
    this.closeQuestion();
    for (const mark of [this.$_rateNewImg, this.$_skipNewImg]) if (mark) Tween.removeTweens(mark);
    this.hint?.f_dispose();
    this.hint = null;
    this.f_removeWidgets();
    super.release();
    clearParts(this, '$_auto', '$_rate', '$_zhenxin', '$_skip', '$_exit', '$_timer', '$_ani');
    clearParts(this, '$_rateNewImg', '$_skipNewImg', '$_bossTipEff');
  }
}
