import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { ReportType, ReportType2, reports } from '../../core/net/reports';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { BattleEvent } from '../engine/BattleEvent';
import { BattleFlow } from '../engine/BattleFlow';
import { BattleResultType } from '../flow/BattleResultType';
import { SceneType } from '../flow/SceneType';
import { State } from '../flow/State';
import type { CardGameObject } from '../units/CardGameObject';
import { FULL_ANGER, ScriptActions } from './ScriptActions';
import { type GuideBattleCVO, ScriptAction } from './tables';

/** Milliseconds between the end of a fight and the next step of the script. */
const END_DELAY = 1500;
/** Id of the first battle of a new player. */
const FIRST_BATTLE = 1;

/**
 * A battle that follows a script (`GuideBattleCVO`). The script consists of steps. All lines of a step run at the same
 * time, and the next step begins when the first of them has ended. After the last step, the result of the last fight is
 * the result of the battle.
 *
 * Each step needs a line that takes time, such as `WAIT` or `FIGHT`. Otherwise the next step only begins when a line of
 * an earlier step ends that is still running. A step with a fight must not contain other lines that take time, because
 * the next step could begin during the fight.
 *
 * The battle model stores the progress. `$_guideIndex1` is the step that was started last, and `$_guideIndex3` the one
 * after it. To start the next step, set `f_guideIndex2` to its number. Steps are numbered from 1.
 */
export class TutorialFlow extends BattleFlow {
  /** True while the script is running. */
  $_canGuideFight = false;
  /** True when the current fight has ended. */
  $_isGuideBattleEnd = false;
  /** Result of the last fight. */
  $_guideBattleResult: number = BattleResultType.WIN;
  /** If true, dead enemies stay on the ground after the fight. */
  private $_isDieLie = false;

  // A hero card shows a hint when the player should tap it to use the anger skill
  /** True while a hint is visible. The fight pauses meanwhile. */
  $_isAngerGuiding = false;
  /** True during the whole first battle: each card with full anger then shows a hint. */
  $_isToGuideAnger = false;
  /** True in the first battle until the player has followed the first hint. */
  $_isToGuideAngerFirst = false;
  /** Number of hints that are left for each hero, by `$_cardId` of the hero. */
  readonly $_angerGuideObj = new Map<number, number>();

  // For `HP_ANGER_GUIDE`: when enough heroes have few HP left, the anger of one hero is filled
  /** Card of this hero; 0 for none. */
  $_guideHpAngerHero = 0;
  /** A hero below this limit has few HP left: 3000 means 30 % of his maximum HP. */
  $_guideHpPer = 0;
  /** Required number of such heroes. */
  $_guideHpCnt = 0;
  /** True when the anger has been filled. */
  $_isToGuideHpAnger = false;

  /**
   * For `HP_CHECK`: if true, the script continues during the fight as soon as the HP of `$_checkHpCnt` heroes are below
   * the limit `$_checkHpPer`: 3000 means 30 % of the maximum HP.
   */
  $_isCheckHeroHp = false;
  $_checkHpPer = 0;
  $_checkHpCnt = 0;
  /** Number of movements by the script that have not ended. */
  $_guideMoveCount = 0;

  private readonly actions = new ScriptActions(this);
  private isStoryOpen = false;

  private get model() {
    return models.f_getBattle();
  }
  private get list() {
    return this.battle.f_objectList;
  }
  override get isRunning(): boolean {
    return this.model.$_curType === SceneType.$_GUIDE && this.model.$_guideIndex3 > 0;
  }

  /** Creates no units, because the script adds them. */
  override f_createSides(): void {
    this.model.$_selfs = [];
    this.model.$_enemys = [];
  }
  override f_begin(): void {
    this.f_startGuideBattle();
  }

  f_startGuideBattle(): void {
    const { model, battle, camera } = this;
    if (models.$_role?.$_curBattleCheckPoint === FIRST_BATTLE) {
      reports.send(ReportType.$_NewGuild, { subType: ReportType2.$_NewGuildFirstEnter });
    }
    if (this.isRunning) return;
    model.$_guideIndex1 = 0;
    model.f_guideIndex2 = model.$_guideIndex3 = 1;
    const isFirst = model.$_guideBattleId === FIRST_BATTLE;
    if (isFirst || model.$_isAuto2 === undefined) model.f_isAuto = false;
    model.$_isAuto2 = undefined;
    this.$_isToGuideAnger = this.$_isToGuideAngerFirst = isFirst;
    battle.f_canFight = false;
    this.$_canGuideFight = true;
    camera.$_isAuto = false;
    camera.$_isLock = true;
    battle.addListener(BattleEvent.$_USE_ANGER_SKILL, this.f_onAngerSkill, this);
  }

  override f_step(): void {
    this.f_guideEnterFrame();
    this.camera.f_updateCamera();
    this.battle.f_step();
    // `battle.f_step` does not update the enemies who lie on the ground after a fight. The script can let them get up
    // and escape.
    for (const unit of [...this.list.$_otherCaches]) unit.f_enterFrame();
    if (!this.battle.f_canFight) return;
    this.checkAnger();
    this.checkHp();
    // While the script helps the heroes, the fight is not over, even if the last hero has just died.
    if (this.battle.f_canFight) this.f_checkGuideBattleEnd();
  }

  // The script

  /** Runs the next step of the script if it is due. */
  f_guideEnterFrame(): void {
    const { model } = this;
    const step = model.f_guideIndex2;
    if (!model.$_guideIndex3 || step === model.$_guideIndex1) return;
    if (!models.f_getItems().f_getHeroStore().f_getBattleList()[0]) return;
    model.$_guideIndex1 = step;
    const { $_guideBattleId: battle } = model;
    if (GameManager.$_config.f_isTrace) {
      const line = `新手战斗----------------------battleId:${battle}, index1:${step}`;
      Manager_T.$_log.f_trace(LogType_T.$_DEBUG, line);
    }
    const lines = GameManager.cvo.f_getGuide().f_battleActions(battle, step);
    if (!lines) {
      this.endScript();
      return;
    }
    const report = { subType: ReportType2.$_NewGuildBattle, checkpointId: battle, guideIndex: step };
    reports.send(ReportType.$_NewGuild, report);
    for (const line of lines) this.runLine(line);
    const { ADD_MAIN_ROLE, ADD_HERO, ADD_ENEMY, TRANSFORM } = ScriptAction;
    const addingActions: readonly number[] = [ADD_MAIN_ROLE, ADD_HERO, ADD_ENEMY, TRANSFORM];
    if (lines.some((line) => addingActions.includes(line.$_action))) this.battle.stage.f_sortAll();
  }

  /**
   * Call when a line begins that takes time. The returned function begins the next step of the script. If another line
   * or the end of a fight has already done so, it only does this for a step that waits for nothing else.
   */
  waitForLine(): () => void {
    const { model } = this;
    const step = model.$_guideIndex1;
    model.$_guideIndex3 = step + 1;
    return () => {
      const { $_guideIndex1: current, $_guideIndex3: next } = model;
      if ((current === step || next <= current) && !this.isOver) model.f_guideIndex2 = current + 1;
    };
  }

  private runLine(line: GuideBattleCVO): void {
    const { actions, battle, model } = this;
    const [first] = line.f_getArgs();
    switch (line.$_action) {
      case ScriptAction.ADD_MAIN_ROLE: {
        const ownCard = models.f_getItems().f_getHeroStore().f_getBattleList()[0]?.f_heroCVO?.id ?? 1;
        const card = line.f_getNumbers(1)[ownCard % 2 ? 0 : 1] || ownCard;
        actions.f_addSelfObj(card, card, line.f_getNumbers(0));
        break;
      }
      case ScriptAction.ADD_HERO:
        actions.f_addSelfObj(line.f_getNumber(0), line.f_getNumber(0), line.f_getNumbers(1));
        break;
      case ScriptAction.ADD_ENEMY: {
        const unit = actions.f_addOtherObj(line.f_getNumber(0), line.f_getNumber(0), line.f_getNumbers(1));
        actions.f_showOtherAddEff(unit, line.f_getNumbers(2));
        break;
      }
      case ScriptAction.MOVE:
        actions.f_doSelfMove(line);
        break;
      case ScriptAction.STORY: {
        const end = this.waitForLine();
        this.isStoryOpen = true;
        controls.$_story.f_showStory(line.f_getNumber(0), () => {
          this.isStoryOpen = false;
          end();
        });
        break;
      }
      case ScriptAction.FIGHT:
        this.startFight(first === '1');
        break;
      case ScriptAction.EFFECT:
        actions.f_doAction8ShowEff(line);
        break;
      case ScriptAction.MARKS:
        actions.f_doAction9ShowEff(line);
        break;
      case ScriptAction.ESCAPE:
        actions.f_doAction10OtherEscape(line);
        break;
      case ScriptAction.ANGER_FULL:
        battle.$_isAngerFull = first === '1';
        // After `TRANSFORM`, these heroes have full anger, even if the argument is 0.
        for (const item of model.$_selfs) item.$_curAng = FULL_ANGER;
        break;
      case ScriptAction.TRANSFORM:
        actions.f_doAction12Bianshen(line);
        break;
      case ScriptAction.WAIT:
        battle.timers.add(line.f_getNumber(0), this.waitForLine());
        break;
      case ScriptAction.HP_ANGER_GUIDE:
        this.$_guideHpAngerHero = line.f_getNumber(0);
        this.$_guideHpPer = line.f_getNumber(1);
        this.$_guideHpCnt = line.f_getNumber(2);
        break;
      case ScriptAction.HP_CHECK:
        // The first argument is the kind of the check. The client only knows the kind 401.
        if (first !== '401') break;
        this.$_isCheckHeroHp = true;
        this.$_checkHpPer = line.f_getNumber(1);
        this.$_checkHpCnt = line.f_getNumber(2);
        break;
      case ScriptAction.FIGHT_ON:
        this.continueFight();
        break;
      case ScriptAction.ANGER_GUIDE:
        this.$_angerGuideObj.set(line.f_getNumber(0), line.f_getNumber(1) || 1);
        break;
      case ScriptAction.REMOVE:
        actions.f_doAction18RemoveHero(line);
        break;
    }
  }

  /** Ends the battle after the last step. */
  private endScript(): void {
    const { model, battle } = this;
    this.$_isAngerGuiding = this.$_isToGuideAnger = this.$_isToGuideAngerFirst = false;
    battle.f_canFight = false;
    this.$_canGuideFight = false;
    Manager_T.$_view.f_hide(ViewId.GUIDE_BATTLE_EFF1);
    model.$_guideIndex3 = 0;
    this.isOver = true;
    this.isWin = this.$_guideBattleResult === BattleResultType.WIN;
    this.endTime = battle.$_battlePassTime;
    controls.$_battle.f_sendResult(this.$_guideBattleResult);
    if (model.$_guideBattleId !== FIRST_BATTLE) return;
    model.f_battleType = State.$_AUTO_HOOK;
  }

  // A fight

  /** Starts a fight. If `isDieLie` is true, dead enemies stay on the ground after it. */
  private startFight(isDieLie: boolean): void {
    const { battle, model, camera } = this;
    this.$_isDieLie = isDieLie;
    for (const group of [model.$_selfs, model.$_enemys].flatMap((items) => battle.ground.f_updatePos(items))) {
      for (const [i, item] of group.entries()) {
        const unit = this.list.f_getCardByItem(item);
        if (!unit) continue;
        unit.$_isAutoAnger = false;
        unit.f_battlePos = [group.length, i + 1];
      }
    }
    battle.attackKeys.f_clearAttackKey();
    camera.$_isAuto = true;
    camera.$_isLock = false;
    camera.$_selfFastObj = null;
    this.$_isAngerGuiding = false;
    this.continueFight();
  }
  /** Starts or continues a fight. */
  private continueFight(): void {
    this.model.$_guideIndex3 = this.model.$_guideIndex1 + 1;
    this.$_isGuideBattleEnd = false;
    this.battle.f_canFight = true;
    // The script may have added or transformed heroes, so every hero looks for a partner for a combination skill again.
    this.battle.raise(BattleEvent.$_BATTLE_UPDATE_COMBINATION);
    // Setting the state also updates the hero cards.
    this.model.f_battleType = State.$_BOSS;
  }

  /** Returns the number of living fighters of a side. */
  private countFighters(isSelf: boolean): number {
    let count = 0;
    for (const unit of this.list.f_getObjects(isSelf)) {
      if (unit.f_aliveFlag && !unit.f_aliveLimit && !unit.f_isJingLing && !unit.f_isPet) count++;
    }
    return count;
  }
  f_checkGuideBattleEnd(): void {
    const { battle, list } = this;
    if (this.$_isGuideBattleEnd) return;
    const isWin = !this.countFighters(false);
    if (!isWin && this.countFighters(true)) return;
    battle.f_canFight = false;
    for (const unit of [...list.f_selfObjects, ...list.f_otherObjects]) if (unit.f_aliveFlag) unit.f_battleEnd(false);
    if (this.$_isDieLie) {
      for (const unit of [...list.f_otherObjects]) {
        list.f_cacheEnemyObj(unit);
        unit.f_hideStrip();
      }
    }
    this.$_isGuideBattleEnd = true;
    this.$_guideBattleResult = isWin ? BattleResultType.WIN : BattleResultType.$_FAIL;
    battle.timers.add(END_DELAY, () => this.f_delayCloseBattle());
  }
  /** Continues the script after a fight. */
  f_delayCloseBattle(): void {
    const { model, battle } = this;
    // Do not use `$_guideIndex3`: steps that take no time, but begin during a fight, do not change it.
    model.f_guideIndex2 = this.$_isCheckHeroHp ? this.stepAfterRescue() : model.$_guideIndex1 + 1;
    this.$_isCheckHeroHp = false;
    if (this.$_isDieLie) return;
    model.$_enemys = [];
    battle.stage.f_hideFaceMask();
    battle.stage.f_clearEffectList();
    for (const unit of [...this.list.f_otherObjects]) if (!unit.f_aliveFlag) this.list.f_delObject(unit);
  }
  /**
   * Returns the step after the next `FIGHT_ON`. The steps up to `FIGHT_ON` help the heroes during a fight. If the fight
   * ends before the heroes need help, the script skips these steps.
   */
  private stepAfterRescue(): number {
    const table = GameManager.cvo.f_getGuide();
    const { $_guideBattleId: battle, $_guideIndex3 } = this.model;
    let step = $_guideIndex3;
    for (let lines = table.f_battleActions(battle, step); lines; lines = table.f_battleActions(battle, ++step)) {
      if (lines.some((line) => line.$_action === ScriptAction.FIGHT_ON)) return step + 1;
    }
    return step;
  }

  /** If enough heroes have few HP left, fills the anger of a hero or continues the script. */
  private checkHp(): void {
    const units = this.list.f_selfObjects;
    const hero = units.find((unit) => unit.$_cardId === this.$_guideHpAngerHero);
    if (!hero && !this.$_isCheckHeroHp) return;
    // If the script uses both limits at the same time, a hero below one of them counts for both.
    const limit = Math.max(hero ? this.$_guideHpPer : 0, this.$_isCheckHeroHp ? this.$_checkHpPer : 0);
    const weak = units.filter((unit) => unit.f_hp * FULL_RATE < limit * unit.$_lastHpMax).length;
    const isDue = (count: number) => weak >= Math.min(units.length, count);
    if (hero && isDue(this.$_guideHpCnt)) {
      this.$_isToGuideHpAnger = true;
      if (hero.f_isAngerMax) this.battle.raise(BattleEvent.$_UPDATE_ANGER, hero);
      else hero.f_anger = hero.f_angerMax;
    } else if (units.length && this.$_isCheckHeroHp && isDue(this.$_checkHpCnt)) this.f_afterCheckHeroHp();
  }
  /** Pauses the fight and continues the script, which helps the heroes. */
  private f_afterCheckHeroHp(): void {
    this.$_isCheckHeroHp = false;
    this.battle.f_canFight = false;
    this.list.f_stopSelfMove();
    for (const unit of this.list.f_otherObjects) unit.f_stopMove();
    this.model.f_guideIndex2 = this.model.$_guideIndex1 + 1;
  }

  // Anger

  /** Returns true if hints are left for the hero with this `$_cardId`. */
  f_isFullAngerGuide(card: number, _flag?: boolean): boolean {
    return (this.$_angerGuideObj.get(card) ?? 0) > 0;
  }
  /** Call when a hint appears. Pauses the fight. */
  f_beginGuideAnter(): void {
    this.$_isAngerGuiding = true;
    this.battle.f_canFight = false;
  }
  /** Call when the hint disappears. Continues the fight. */
  f_closeGuideAnter(): void {
    if (!this.$_isAngerGuiding) return;
    this.$_isAngerGuiding = this.$_isToGuideAngerFirst = false;
    this.battle.f_canFight = !this.$_isGuideBattleEnd;
  }
  private f_onAngerSkill(unit: CardGameObject): void {
    const left = this.$_angerGuideObj.get(unit.$_cardId);
    if (left && unit.$_isSelf) this.$_angerGuideObj.set(unit.$_cardId, left - 1);
  }
  /** Shows the hints that are due for heroes with full anger. */
  private checkAnger(): void {
    for (const unit of this.list.f_selfObjects) {
      const hasHint = this.$_isToGuideAnger || this.f_isFullAngerGuide(unit.$_cardId);
      if (hasHint && unit.f_aliveFlag && unit.f_isAngerMax) this.battle.raise(BattleEvent.$_UPDATE_ANGER, unit);
    }
  }

  override f_leave(): void {
    this.battle.removeListener(BattleEvent.$_USE_ANGER_SKILL, this.f_onAngerSkill, this);
    this.actions.effects.f_clear();
    if (this.isStoryOpen) controls.$_story.f_close();
    super.f_leave();
  }
}
