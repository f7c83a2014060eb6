import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import {
  battleWidgets,
  FyywEvent,
  type GMingBattleEndHpItem,
  GMingEvent,
  NShilianConst,
  SxmjEvent,
  WarCollegeEvent,
  type YxslListView,
} from '../../core/upcoming';
import { ViewId } from '../../core/ViewId';
import { skinned } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { EUIButton } from '../../framework/ui/widgets/EUIButton';
import { FloatMsg } from '../../framework/ui/widgets/FloatMsg';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { MoneyConst } from '../../items/money/MoneyConst';
import { BattleEvent } from '../engine/BattleEvent';
import { DungeonConst } from '../flow/DungeonConst';
import { SceneType } from '../flow/SceneType';
import { ExpBar } from './ExpBar';
import { GameOverBase } from './GameOverBase';
import { exitPlace, labelIn, pictureRow } from './places';
import { GameOverWinSkin } from './skins';
import { type Gains, isTrialOver, winContent } from './winContent';

/** Says which hole of the dragon cave was fought for. */
const HOLE = 3;
const EXIT = 'label_btn_tuicu_png';
const REST = 'label_btn2_xxyx_png';
const TO_GOALS = 'label_btn_qianwang4_png';

/** A victory, and in some modes any outcome: what it has brought, and what to do next. */
export class GameOverWin extends skinned(GameOverBase, GameOverWinSkin) {
  declare $__gains: Gains;
  declare $__btnExit: EUIButton;
  declare $__btnNext: EUIButton;
  declare $__btnReplay: EUIButton;
  declare $__btnTongji: EUIButton;
  declare $__btnFangqi: EUIButton;
  declare $__btnZhanling: EUIButton;
  declare $__yxslList: YxslListView | null;
  declare $__paramImg: Image_T | null;
  declare $_gMingBattleItemUp: GMingBattleEndHpItem | null;
  declare $_gMingBattleItemDown: GMingBattleEndHpItem | null;
  declare private bar: ExpBar | null;

  override f_start(): void {
    super.f_start();
    this.$__gains = null;
    this.$__yxslList = null;
    this.$__paramImg = null;
    this.$_gMingBattleItemUp = this.$_gMingBattleItemDown = null;
    this.bar = null;
  }
  private get trial() {
    return this.$__sceneType === SceneType.$_NSHILIAN ? models.find('f_getNShilianModel') : undefined;
  }
  /** Whose damage statistics are those of a victory. */
  get f_isWin(): boolean {
    return this.model.$_isBattleWin;
  }

  override f_show(): void {
    super.f_show();
    const trial = models.find('f_getNShilianModel');
    if (trial) {
      trial.$_gxhdOpenType = 0;
      trial.$_clickRest = trial.$_clickExit = false;
    }
  }
  /** What the server gives takes the place of what the mode has promised. */
  f_setData(gains?: Gains): void {
    if (this.isReport || this.model.$_curType === SceneType.$_NSHILIAN || !gains) return;
    this.$__gains = gains;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  override f_configUI(): void {
    super.f_configUI();
    const mode = this.$__sceneType;
    Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath('win'));
    this.$__btnExit = this.choice(this.$__btnExitBack, this.$__btnExitLabel);
    this.$__btnNext = this.choice(this.$__btnNextBack, this.$__btnNextLabel);
    this.$__btnReplay = this.choice(this.$__btnReplayBack, this.$__btnReplayLabel);
    this.$__btnTongji = this.choice(this.$__btnTongjiBack, this.$__btnTongjiLabel);
    this.$__btnFangqi = this.choice(this.$__btnFangqiBack, this.$__btnFangqiLabel);
    this.$__btnZhanling = this.choice(this.$__btnZhanlingBack, this.$__btnZhanlingLabel);
    // A tap anywhere leaves; only in the endless trial there is a choice.
    this.$__btnExit.f_touchEnabled = mode === SceneType.$_NSHILIAN;

    const isLost = !this.f_isWin && !DungeonConst.f_isShowWinAni(mode);
    this.$_shenglitu.visible = this.$_liziplay.visible = !isLost;
    this.$_shenglitu1.visible = isLost;
    (isLost ? this.open1 : this.open).play();

    this.$__itemBg.url = GameManager.$_path.f_getCommPath('comm_overBg');
    this.f_initData();
    this.f_showTime();
    GameManager.$_model.f_getGame().f_afterBattle(true);
    this.f_showWidget();
    this.f_showScoreChange(this.f_isWin);
  }
  private f_showTime(): void {
    const isCounting = this.$__count > 0;
    const mode = this.$__sceneType;
    this.$__clickDes.x = isCounting ? 263 : 284;
    this.$__cdTxt.visible = isCounting;
    this.$__cdTxt.text = `${this.$__count}S`;
    const hole = mode === SceneType.$_MOLONG_PVP ? this.model.f_arenaData.f_getExattrInfo(HOLE) : 0;
    const isForeign = mode === SceneType.$_MOLONG_PVP && !models.find('f_getMolong')?.f_isSelfHole(hole);
    this.$__normalLayer.visible = !isForeign;
    this.$__molongLayer.visible = isForeign;
    if (mode === SceneType.$_QX_DILAO) this.$__commLayer.visible = false;
  }

  override f_addEvent(): void {
    super.f_addEvent();
    const [college, seal, dream, mining] = [
      models.find('f_getWarCollege'),
      models.find('f_getFyyw'),
      models.find('f_getSxmj'),
      models.find('f_getGMing'),
    ];
    if (college) this.f_addE(college, WarCollegeEvent.$_FIGHT_AWARD, this.f_updateAward);
    if (seal) this.f_addE(seal, FyywEvent.$_AWARD, this.f_updateAward2);
    if (dream) this.f_addE(dream, SxmjEvent.$_SXMJ_FIGHT_GIFT_RET, this.f_updateSxmjReward);
    if (mining) this.f_addE(mining, GMingEvent.$_RECORD_CHANGE, this.f_gMingBattleEnd);
  }

  // What it has brought

  f_initData(): void {
    const isTrial = this.$__sceneType === SceneType.$_NSHILIAN;
    this.$__tip.visible = !isTrial;
    for (const part of [this.$__tipLeft, this.$__tipRight, this.$__tipCenter]) part.visible = isTrial;
    this.$__tipCenter.source = isTrial ? 'label_wjsl_ljjl_png' : '';
    this.$__expLayer.visible = false;
    this.$__yaowangtext.visible = false;
    this.f_label(EXIT);
    if (this.isReport) return;

    const content = winContent(this.model, this.record.f_isReplayRecord);
    if (!content) Manager_T.$_log.f_trace(LogType_T.$_ERROR, '该场景没有对应的奖励数据');
    const { gains, hasNext = true, text, level } = content ?? {};
    this.$__gains = gains ?? [];
    this.$__btnNext.f_visible = hasNext;
    if (isTrial && hasNext) this.f_label(REST);
    if (text) this.f_showText(text);
    if (level !== undefined) {
      this.$__paramImg = this.put(
        Manager_T.$_component.f_createImage(`shengdian_ch${level}_png`, 237, 653),
        this.$__normalLayer,
      );
    }
    if (!DungeonConst.f_showExpBar(this.$__sceneType)) return;
    this.$__expLayer.visible = true;
    this.bar = this.own(new ExpBar(this));
    this.bar.f_doAnim(countOf(this.$__gains, MoneyConst.$_ITEM_EXP));
  }
  private f_label(source: string): void {
    this.$__btnExitLabel.source = source;
    labelIn(this.$__btnExitBack, this.$__btnExitLabel);
  }
  private f_showText(text: string): void {
    this.$__yaowangtext.visible = !!text;
    HtmlUtil_T.f_setHtml(this.$__yaowangtext, text);
    this.$__tip.visible = this.$__itemBg.visible = !text;
  }

  f_updateAward(): void {
    const gains = models.find('f_getWarCollege')?.$_fightAward;
    if (gains?.length) this.f_setData(gains);
  }
  f_updateAward2(): void {
    const gains = models.find('f_getFyyw')?.$_senreward;
    if (!gains?.length) return;
    this.f_showText('');
    this.f_setData(gains);
  }
  f_updateSxmjReward(gains: Gains): void {
    this.f_setData(gains);
  }
  /** The HP that both sides of a fight for a mine have left. */
  f_gMingBattleEnd(): void {
    const Row = battleWidgets.find('GMingBattleEndHpItem');
    const last = models.find('f_getGMing')?.$_recordData.at(-1);
    const isMining = this.$__sceneType === SceneType.$_GMING;
    this.$_guildMingLayer.visible = isMining;
    if (!isMining || !last || !Row) return;
    const show = (old: GMingBattleEndHpItem | null, fighter: unknown, y: number) => {
      const row = old ?? this.$_guildMingLayer.addChild(this.own(new Row()));
      row.f_setData(fighter);
      row.f_move(83, y);
      return row;
    };
    this.$_gMingBattleItemUp = show(this.$_gMingBattleItemUp, last[0], 498);
    this.$_gMingBattleItemDown = show(this.$_gMingBattleItemDown, last[1], 545);
    this.addChild(this.$_guildMingLayer);
  }

  private get hasWidget(): boolean {
    return this.$__sceneType === SceneType.$_SXMJ || this.$__sceneType === SceneType.$_HERO_TRIAL;
  }
  /** The damage that a trial is about, with its reward below. */
  private f_showWidget(): void {
    if (!this.hasWidget) return;
    this.$__btnReplay.f_visible = this.$__btnNext.f_visible = false;
    this.$__gainsRow.y = 748;
    this.$__itemBg.y = 735;
    const isDream = this.$__sceneType === SceneType.$_SXMJ;
    const Widget = battleWidgets.find(isDream ? 'SxmjTongjiView' : 'YxslListView');
    if (!Widget) return;
    this.$__yxslList = this.$__commLayer.addChild(this.own(new Widget()));
    this.$__yxslList.f_move(85, 620);
    this.$__yxslList.f_setViewBg(false);
    this.$__yxslList.touchEnabled = this.$__yxslList.touchChildren = false;
    this.$__yxslList.f_showAinm();
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
  }
  private f_drawData(): void {
    this.$__gainsRow.items = this.$__gains ?? [];
    this.$__itemBg.visible = !!this.$__gains?.length;
    this.$__tip.visible = this.$__itemBg.visible && !this.trial && !this.hasWidget;
    const { trial } = this;
    const isEmpty = !!trial && !this.$__gains?.length;
    this.$__tipTxt1.visible = this.$__tipTxt2.visible = isEmpty;
    if (trial && isEmpty) {
      HtmlUtil_T.f_setHtml(this.$__tipTxt1, word('nShilianIV62', trial.f_getHighLevel()));
      HtmlUtil_T.f_setHtml(this.$__tipTxt2, word('nShilianIV65'));
    }
    if (this.isReport) this.f_hideRecordUI();
    else this.f_hideButtons();
    exitPlace(this.$__btnExit, this.$__btnNext.f_visible);
    this.f_checkGoal();
    this.f_drawLayout();
  }
  private f_hideRecordUI(): void {
    this.$__molongLayer.visible = this.$__expLayer.visible = this.$__commLayer.visible = false;
    this.$__normalLayer.visible = true;
    for (const button of [this.$__btnNext, this.$__btnTongji, this.$__btnReplay]) button.f_visible = false;
  }
  private f_hideButtons(): void {
    const hidden = DungeonConst.f_hideTypeTag(this.$__sceneType) ?? 0;
    if (hidden & DungeonConst.$_HIDE_NEXT) this.$__btnNext.f_visible = false;
    if (hidden & DungeonConst.$_HIDE_REPLAY) this.$__btnReplay.f_visible = false;
    if (hidden & DungeonConst.$_HIDE_TONGJI) this.$__btnTongji.f_visible = false;
  }
  f_drawLayout(): void {
    pictureRow([
      [this.$__btnReplay, this.$__btnReplayLabel],
      [this.$__btnTongji, this.$__btnTongjiLabel],
    ]);
  }

  /** The goal stars that the next checkpoint asks for; 0 when the player has them. */
  private get missingStars(): number {
    const { $_curType } = this.model;
    if ($_curType !== SceneType.$_CHECKPOINT && $_curType !== SceneType.$_GUIDE) return 0;
    const stars = models.get('f_getAimTask').f_lingLv;
    const table = GameManager.cvo.f_getCheckPoint();
    const next = table.f_getCVO(this.model.f_checkPointData.$_nextID);
    return next && next.$_ling > stars ? next.$_ling : 0;
  }
  private f_checkGoal(): void {
    const stars = this.$__btnNext.f_visible ? this.missingStars : 0;
    if (!stars || this.$__btnNextLabel.source === TO_GOALS) return;
    this.$__btnNextLabel.source = TO_GOALS;
    labelIn(this.$__btnNextBack, this.$__btnNextLabel);
    FloatMsg.f_show(word('aimTaskIV5', stars));
  }

  // What the player does

  override f_onBtnClick(button: EUIButton): void {
    if (button === this.$__btnNext) {
      if (!this.f_next()) return;
    } else if (button === this.$__btnReplay) this.f_replay(ViewId.GAME_OVER_WIN, true);
    else if (button === this.$__btnTongji) this.f_showDamage(this.f_isWin);
    else if (button === this.$__btnExit) this.f_exit();
    else this.f_backToCave(button === this.$__btnZhanling);
    models.get('f_getGongnengYugao').f_checkShowLevUp();
  }
  /** False when the player has to look after his goals first. */
  private f_next(): boolean {
    const mode = this.$__sceneType;
    if (mode === SceneType.$_NSHILIAN) this.f_trialOn(true);
    else if (mode === SceneType.$_WUJIN) this.f_autoNextTower();
    else if (mode === SceneType.$_CHECKPOINT) {
      const { model } = this;
      const isStopped = this.missingStars > 0;
      this.f_goOn(ViewId.GAME_OVER_WIN);
      if (isStopped) {
        this.f_backToIdle();
        Manager_T.$_view.f_show(ViewId.AIM_TASK, null, ViewOpenType_T.$_GOTO);
        return false;
      }
      this.f_fightOn(mode);
      model.raise(BattleEvent.$_BATTLE_AFTER_GAME_OVER);
    }
    return true;
  }
  private f_autoNextTower(): void {
    const dungeons = models.find('f_getDungeon');
    const floor = (dungeons?.f_towerId ?? 0) + 1;
    const next = tables.has('f_getDungeonTower') && GameManager.cvo.f_getDungeonTower().f_getCVO(floor);
    if (next && dungeons?.f_isCanEnterTower(floor)) {
      this.f_goOn(ViewId.GAME_OVER_WIN);
      this.f_fightOn(SceneType.$_WUJIN);
    } else DungeonConst.f_backLastView(SceneType.$_WUJIN, true);
  }
  private f_backToCave(isTaken: boolean): void {
    const hole = this.model.f_arenaData.f_getExattrInfo(HOLE);
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN);
    Manager_T.$_view.f_show(ViewId.MOLONG, null, ViewOpenType_T.$_MANUAL_BACK);
    if (isTaken) models.find('f_getMolong')?.f_showHole(hole);
  }

  // The endless trial

  /** On to its next fight. */
  private f_trialOn(isAsked: boolean): void {
    const { trial } = this;
    if (!trial || (isAsked && this.f_tellWhyNot())) return;
    trial.$_isContinue = true;
    this.f_goOn(ViewId.GAME_OVER_WIN);
    this.f_fightOn(SceneType.$_NSHILIAN);
  }
  private f_tellWhyNot(): boolean {
    const { trial } = this;
    if (!trial?.$_notDoThat) return false;
    trial.$_notDoThat = false;
    trial.f_onEnterClickFalse();
    return true;
  }
  private f_exit(): void {
    const { trial } = this;
    if (!trial) return;
    if (!this.f_tellWhyNot()) {
      trial.$_isContinue = false;
      trial.$_clickRest = true;
      if (!this.$__btnNext.f_visible) trial.$_clickExit = true;
    }
    Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN);
  }
  private f_trialTimeOut(): void {
    const { trial } = this;
    if (!trial || this.f_tellWhyNot()) return;
    if (isTrialOver()) {
      trial.$_isContinue = false;
      trial.$_clickRest = trial.$_clickExit = true;
      Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN);
    } else if (this.$__btnNext.f_visible) this.f_trialOn(false);
    else {
      trial.$_isContinue = false;
      this.f_goOn(ViewId.GAME_OVER_WIN);
      this.f_fightOn(SceneType.$_NSHILIAN);
    }
  }

  // Leaving

  override f____render(): void {
    if (this.$__molongLayer.visible) this.$__timeTxt.text = word('molongkuIV7', this.$__count);
    else this.$__cdTxt.text = `${this.$__count}S`;
    const isOver = this.$__count-- <= 0;
    if (!isOver) return;
    if (this.$__sceneType === SceneType.$_NSHILIAN) this.f_trialTimeOut();
    else if (this.$__sceneType === SceneType.$_WUJIN && !this.isReport) this.f_autoNextTower();
    else {
      this.record.f_isReplayRecord = false;
      Manager_T.$_view.f_hide(ViewId.GAME_OVER_WIN, false, true);
    }
  }

  override f_hide(flag = false): boolean {
    const trial = models.find('f_getNShilianModel');
    if (trial) trial.$_gameOverWinHide = false;
    if (!trial || this.$__sceneType !== SceneType.$_NSHILIAN) return super.f_hide(flag);
    // A tap beside the screen neither rests nor goes on.
    if (flag && !trial.$_clickRest) return false;
    if (isTrialOver()) trial.$_gameOverWinHide = true;
    return super.f_hide(true);
  }

  override f_callWhenDisposeImp(): void {
    const mode = this.$__sceneType;
    const { model } = this;
    if (mode === SceneType.$_CHECKPOINT) {
      Manager_T.$_view.f_hideAll();
      this.f_backToIdle();
      model.raise(BattleEvent.$_BATTLE_AFTER_GAME_OVER);
    } else if (mode === SceneType.$_NEWYEAR_BOSS) this.f_backToHoliday();
    else if (mode === SceneType.$_NSHILIAN) this.f_backToTrial();
    else if (mode === SceneType.$_HERO_TRIAL && !this.isTrialOpen) Manager_T.$_view.f_hideAll();
    else DungeonConst.f_backLastView(mode);
  }
  private get isTrialOpen(): boolean {
    const trial = models.find('f_getYxsl');
    return !!trial?.f_getActIDArr().includes(trial.$_chooseId);
  }
  private f_backToHoliday(): void {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_show(ViewId.ACTIVITY_TITLE2, null, ViewOpenType_T.$_MANUAL_BACK);
    const boss = models.find('f_getNewYearBoss');
    if (!boss?.$_award) return;
    boss.$_award = false;
    Manager_T.$_view.f_show(ViewId.GONG_XI_HUO_DE, [boss.$_gain, SceneType.$_NEWYEAR_BOSS, boss.$_myRank]);
  }
  private f_backToTrial(): void {
    const trial = models.find('f_getNShilianModel');
    if (!trial || trial.$_isContinue) return;
    if (trial.$_clickExit && trial.$_gameOverRewards.length) {
      this.$__notBackLastScene = true;
      trial.$_gxhdOpenType = NShilianConst.$_GXHD_TYPE_CLIENT;
      Manager_T.$_view.f_show(ViewId.GONG_XI_HUO_DE, [trial.$_gameOverRewards, SceneType.$_NSHILIAN]);
      return;
    }
    // Nothing else clears the ground of a run that is over.
    if (trial.$_gameOverWinHide) this.f_backToScene();
    DungeonConst.f_backLastView(SceneType.$_NSHILIAN);
  }

  override f_dispose(): void {
    models.get('f_getAimTask').raise(BattleEvent.$_GAME_OVER_WIN_DISPOSE);
    this.bar = null;
    this.$__gains = null;
    super.f_dispose();
  }
}

function countOf(gains: Gains, item: number): number {
  for (const gain of gains ?? []) {
    if (Array.isArray(gain) && gain[0] === item) return gain[1];
    if (gain instanceof GainLossVO && gain.$_baseId === item) return gain.num;
  }
  return 0;
}
