import { ConditionConst } from '../../core/config/ConditionConst';
import { GameConst } from '../../core/config/GameConst';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { serverSeconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { EventFunManager } from '../../framework/EventFunManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import type { Battle, BattleHurtStatistics } from '../engine/Battle';
import { BattleEvent } from '../engine/BattleEvent';
import type { BattleFlow } from '../engine/BattleFlow';
import { TEAM_DISTANCE } from '../engine/BattleGround';
import type { CardGameObject } from '../units/CardGameObject';
import { BattlePlanModel } from './BattlePlanModel';
import { lastScriptedBattle } from './DungeonConst';
import type { Plan } from './modes';
import { PvpBattleViewData } from './PvpBattleViewData';
import { SceneType } from './SceneType';
import { State } from './State';

const EIGHT_HOURS = 8 * 60 * 60;
/** Factor by which the slow motion after the last hit changes the playback speed that the player has chosen. */
const SLOW_MOTION_FACTOR = 0.4;

const NO_STATISTICS: ReadonlyMap<number, BattleHurtStatistics> = new Map();

/** Picture that covers the screen while a battle is skipped. */
export interface SkipScene {
  f_dispose(): void;
}

/**
 * State of the battle on the screen: playback speed, times and statistics. Also holds the progress of the main line and
 * the rewards of the idle battle.
 */
export class BattleModel extends BattlePlanModel {
  static readonly $_TeemDis = TEAM_DISTANCE;

  /** Undefined while no battle runs. */
  declare f_battle?: Battle;
  declare f_flow?: BattleFlow;

  /** Id of the map of the battle that is being entered; 0 if there is none. */
  declare $_needToEnterMapId: number;
  declare $_isBattleWin: boolean;
  /** Seed of the random numbers of the last battle. */
  declare $_lastSeed: number;
  /** The role's level when the battle began. */
  declare $_startLv: number;
  /** The role's experience when the battle began. */
  declare $_startExp: number;

  declare private $__isBattle: boolean;
  declare private $__battleType: number;
  declare private $__isAuto: boolean;
  /**
   * The player's last choice: true for automatic anger skills, false for manual ones. When a battle begins, `f_isAuto`
   * is set to this value. Each tutorial battle sets this field to undefined; `f_isAuto` then stays unchanged until the
   * player chooses again.
   */
  declare $_isAuto2: boolean | undefined;
  declare private usesPvpBonus: boolean;

  declare private $_playRate: number;
  declare private $_isSlow: boolean;
  /** True while the battle runs to its end as fast as possible, because the player has skipped it. */
  declare $_isSkiping: boolean;
  declare $_skipDrawScene: SkipScene | null;
  /** Creates the picture that covers the screen during a skip. Set by `BattleSceneView`. */
  declare f_createSkipDraw: (() => SkipScene) | null;

  declare private $_pvpViewData: PvpBattleViewData;

  // The main line
  /** Outcome of the last boss battle; 1 for a victory. */
  declare $_checkPointResult: number;
  /**
   * Id of the checkpoint that the player had before his last victories. `CheckPointEffectView` shows how the idle
   * income has risen since that checkpoint, and then sets this field to -1.
   */
  declare $_formCPId: number;
  // Values of the last `BattleCheckPointShareCMD`
  declare $_checkPointShareStage: number;
  declare $_checkPointSharePer: number;
  // Values of the last `BattleCheckPointInfoCMD`
  /** Number of players who have passed the requested checkpoint. */
  declare $_checkPointPassCount: number;
  /** Players who passed it most recently, by role id: the item id of a hero, and the player's name. */
  declare $_checkPointPlayerList: Map<number, [item: number, name: string]>;
  declare private $__stageAward: readonly number[];
  /** Server time in seconds since which the idle rewards accumulate. */
  declare $_hookTime: number;
  declare $_rewards: readonly (readonly [item: number, count: number])[];
  /** Amounts of coins, experience and the currency "intelligence" (情报) among the rewards, by item id. */
  declare $_moneyData: Record<number, number>;
  /** True after `f_popUp` has asked the player to claim the idle rewards. */
  declare $_isHookTip: boolean;
  /** True until the countdown `f_autoHookTime` has ended. */
  declare $_hasShouYi: boolean;
  /** Remaining seconds of a countdown of eight hours. No screen shows this countdown, and no reward depends on it. */
  declare f_autoHookTime: number;
  /** Number of quick fights per day. A quick fight brings the idle rewards of two hours at once. */
  declare f_fastOnHookCount: number;
  /** Number of free quick fights that are left today. */
  declare $_quickFightFreeCount: number;
  /** Number of quick fights that the player has bought today. */
  declare $_quickFightBuyCount: number;
  /** The idle battle brings no more intelligence (a currency) when the role has this amount. */
  declare f_totalQingBao: number;

  override f_init(): void {
    super.f_init();
    this.$_needToEnterMapId = 0;
    this.$_isBattleWin = false;
    this.$_lastSeed = 0;
    this.$_startLv = this.$_startExp = 0;
    this.$__isBattle = false;
    this.$__battleType = State.$_AUTO_HOOK;
    this.$__isAuto = true;
    this.$_isAuto2 = true;
    this.usesPvpBonus = true;
    this.$_playRate = 1;
    this.$_isSlow = false;
    this.$_isSkiping = false;
    this.$_skipDrawScene = null;
    this.f_createSkipDraw ??= null;
    this.$_pvpViewData = new PvpBattleViewData();
    this.$_checkPointResult = 0;
    this.$_formCPId = -1;
    this.$_checkPointShareStage = this.$_checkPointSharePer = this.$_checkPointPassCount = 0;
    this.$_checkPointPlayerList = new Map();
    this.$__stageAward = [];
    this.$_hookTime = 0;
    this.$_rewards = [];
    this.$_moneyData = {};
    this.$_isHookTip = false;
    this.$_hasShouYi = true;
    this.f_autoHookTime = EIGHT_HOURS;
    this.f_fastOnHookCount = 2;
    this.$_quickFightFreeCount = this.$_quickFightBuyCount = 0;
    this.f_totalQingBao = 10_000;
  }

  /** Prepares a battle. Removes the players of the previous fight from the player bar (`PvpBattleView`). */
  override f_plan(mode: number, data: unknown): Plan | undefined {
    this.$_pvpViewData.f_clear();
    this.$_atkerRid = this.$_deferRid = 0;
    return super.f_plan(mode, data);
  }

  // The battle

  get f_isBattle(): boolean {
    return this.$__isBattle;
  }
  set f_isBattle(isOn: boolean) {
    if (isOn === this.$__isBattle) return;
    this.$__isBattle = isOn;
    const line = `--------------------------${isOn ? '进入' : '退出'}战斗`;
    Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
    models.find('f_getChat')?.f_checkShow();
    if (isOn) return;
    const record = models.f_getRecord();
    record.$_isPlayOtherRecord = false;
    record.f_isReplayRecord = false;
    record.$_curRecordItem = null;
    record.$_lastSceneId = record.$_lastViewId = 0;
    // Restore the player's speed after a replay. Do not save it again: after a logout, his settings are already unloaded,
    // and the default value would be saved.
    this.setRate(this.savedRate);
    this.$_isHisReport = false;
    this.$_pvpViewData.f_clear();
    this.$_atkerRid = this.$_deferRid = 0;
    this.$_curData = null;
    Manager_T.$_view.f_hide(ViewId.PVP_BATTLE);
  }

  /** Value of `State`: decides which buttons the home screen shows. */
  get f_battleType(): number {
    return this.$__battleType;
  }
  set f_battleType(state: number) {
    this.$__battleType = state;
    if (state !== State.$_AUTO_HOOK) this.f_isBattle = true;
    this.raise(BattleEvent.$_CHANGE_STATE, state);
  }
  /** True for the idle battle of the main line. */
  get f_isOnHook(): boolean {
    return this.$_isBattleHook;
  }

  /** True if the player's side uses its anger skills automatically. */
  get f_isAuto(): boolean {
    return this.$__isAuto;
  }
  set f_isAuto(isAuto: boolean) {
    this.$__isAuto = isAuto;
    if (this.f_battle) this.f_battle.f_isAuto = isAuto;
    this.raise(BattleEvent.$_CHANGE_AUTO);
  }
  /** True if the damage bonus and reduction for fights between players apply. Developers can switch them off. */
  get $_isPH(): boolean {
    return this.usesPvpBonus;
  }
  set $_isPH(isOn: boolean) {
    this.usesPvpBonus = isOn;
    if (this.f_battle) this.f_battle.$_isPH = isOn;
  }

  /** True if the player is the defender of the fight that he watches. His heroes are then on the right. */
  get isDefender(): boolean {
    return this.$_deferRid > 0 && this.$_deferRid === models.$_role?.id;
  }
  get f_pvpViewData(): PvpBattleViewData {
    return this.$_pvpViewData;
  }

  // Times in milliseconds of battle time

  /**
   * Time since the battle began. It stops when the battle is decided, although the units still finish their actions.
   */
  get $_battlePassTime(): number {
    return this.f_flow?.isOver ? this.f_flow.endTime : (this.f_battle?.$_battlePassTime ?? 0);
  }
  /** Time of fighting that counts towards the time limit. */
  get $_challengePassTime(): number {
    return this.f_flow?.$_challengePassTime ?? 0;
  }
  /** Time until the time limit; NaN if there is none. */
  get $_challengeLeftTime(): number {
    return this.f_flow?.$_challengeLeftTime ?? Number.NaN;
  }
  /** Result of each finished wave of a contest (`f_isContest`); true for a victory. */
  get $_resultArr(): readonly boolean[] {
    return this.f_flow?.$_resultArr ?? [];
  }

  /** Statistics of all units, by unit id. */
  get $_hurtStatistics(): ReadonlyMap<number, BattleHurtStatistics> {
    return this.f_battle?.$_hurtStatistics ?? NO_STATISTICS;
  }
  /** Returns the statistics of the player's heroes who have used a skill on a target or have been hit or healed. */
  get f_ownDone(): BattleHurtStatistics[] {
    const { isDefender } = this;
    return [...this.$_hurtStatistics.values()].filter((unit) => unit.$_isSelf !== isDefender);
  }

  /** Distance of the units' feet from the lower edge of the screen. */
  get $_objectLocationY(): number {
    return GameConst.f_BATTLE_OFFECT_Y;
  }
  /**
   * Returns the Y offset of an effect from the unit's feet. `position` is 1 for the feet, 2 for the body and 3 for the
   * head.
   */
  f_getHitEffectY(position: number, unit: CardGameObject): number {
    return -([0, unit.f_bodyHit, unit.f_bodyH][position - 1] ?? 0);
  }

  // Playback speed

  get f_playRate(): number {
    return this.$_playRate;
  }
  /** Playback speed that the player has chosen: 1 or 2. It is saved for later battles. */
  set f_playRate(rate: number) {
    this.setRate(rate);
    // During a replay, the speed comes from the record and not from the player, so do not save it.
    if (!models.f_getRecord().f_isReplayRecord) {
      GameManager.$_save.put(SaveDataUtil.$_FIGHT_SPEED, this.$_playRate);
    }
  }
  private setRate(rate: number): void {
    const isOpen = rate !== 2 || OpenCVO.f_isOpenOne(OpenCVO.$_BATTLE_SPEED_2, ConditionConst.$_TIPS_JIASU2);
    this.$_playRate = isOpen && (rate <= 2 || rate === GameConst.f_BATTLE_SKIP_SPEED) ? rate : 1;
    this.speedChanged(true);
  }
  /** Playback speed that the player has chosen last. */
  get savedRate(): number {
    const saved = Number(GameManager.$_save.f_getValue(SaveDataUtil.$_FIGHT_SPEED));
    return saved > 0 ? saved : 1;
  }
  /** Current playback speed as a factor, including slow motion and skipping. */
  get f_playSpeed(): number {
    if (this.$_isSkiping) return GameConst.f_BATTLE_SKIP_SPEED;
    return this.$_playRate * (this.$_isSlow ? SLOW_MOTION_FACTOR : 1);
  }
  /** Switches the slow motion after the last hit on or off. */
  f_setSlow(isSlow: boolean): void {
    if (isSlow === this.$_isSlow) return;
    this.$_isSlow = isSlow;
    this.speedChanged();
  }
  private speedChanged(isRecorded = false): void {
    if (this.f_battle) this.f_battle.f_playSpeed = this.f_playSpeed;
    if (isRecorded) models.f_getRecord().f_speedRate(this.$_playRate, this.$_isSlow);
    this.raise(BattleEvent.$_SPEED_CHANGE);
  }

  /** Skips the battle: it runs to its end as fast as possible, hidden by a picture. */
  f_skip(): void {
    const { GAME_OVER_WIN, DI_LAO_OVER_WIN, GAME_OVER_FAIL } = ViewId;
    const results = [GAME_OVER_WIN, DI_LAO_OVER_WIN, GAME_OVER_FAIL];
    if (this.$_isSkiping || results.some((view) => Manager_T.$_view.f_isOpenning(view))) return;
    this.$_skipDrawScene = this.f_createSkipDraw?.() ?? null;
    this.$_isSkiping = true;
    this.speedChanged(true);
  }
  f_skipEnd(): void {
    this.f_removeSkipDraw();
    if (!this.$_isSkiping) return;
    this.$_isSkiping = false;
    this.speedChanged();
  }
  f_removeSkipDraw(): void {
    this.$_skipDrawScene?.f_dispose();
    this.$_skipDrawScene = null;
  }

  // Values that decide how many stars the player gets for a battle, by their names in `DungeonConst`

  f_setBattleCondition(key: string, value: number): void {
    this.$_recConditionData[key] = value;
  }
  f_getBattleCondition(key: string): number {
    return this.$_recConditionData[key] ?? 0;
  }

  // The main line

  get f_stageAward(): readonly number[] {
    return this.$__stageAward;
  }
  /** Ids of the checkpoints whose award the role has claimed. */
  set f_stageAward(ids: readonly number[]) {
    this.$__stageAward = ids;
    this.raise(BattleEvent.$_BATTLE_CP_STAGE_AWARD);
  }

  /** Sets the idle rewards. `since` is the server time in seconds at which they began to accumulate. */
  f_updateReward(checkPoint: number, since: number, rewards: BattleModel['$_rewards']): void {
    const role = models.$_role;
    if (role) role.f_checkPoint = checkPoint;
    this.$_hookTime = since;
    this.$_rewards = rewards;
    this.$_moneyData = {};
    const moneys: readonly number[] = [MoneyConst.$_ITEM_COIN, MoneyConst.$_ITEM_INTELLI, MoneyConst.$_ITEM_EXP];
    for (const [item, count] of rewards) if (moneys.includes(item)) this.$_moneyData[item] = count;
    this.raise(BattleEvent.$_BATTLE_HOOK_REWARD);
    if (!rewards.length) models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_HOOK_GAIN);
  }

  override f_popUp(): boolean {
    if (this.askToClaim()) return true;
    this.compareIncome();
    // Another pop-up can open at the same time, because the comparison disappears by itself.
    return false;
  }
  /** On the idle map, shows once after victories how much the idle income has risen. */
  private compareIncome(): void {
    const { $_formCPId: before, f_checkPointData: now } = this;
    const hasRisen = before > 0 && before < (now?.id ?? 0);
    if (hasRisen && models.f_getScene().f_isShowHook) open(ViewId.CHECK_POINT_EFFECT);
  }
  /**
   * If the player has not claimed his idle rewards for eight hours, asks him whether to do it now, once after each
   * login. Returns true if it has asked.
   */
  private askToClaim(): boolean {
    if (this.$_isHookTip || !this.$_hookTime) return false;
    const now = serverSeconds();
    if (now - this.$_hookTime < EIGHT_HOURS) return false;
    this.$_isHookTip = true;
    const answers = AlertPanel.YES | AlertPanel.NO;
    const text = Manager_T.$_lang.f_getContent('commonIV86');
    AlertPanel.f_show(text, this, () => controls.map.f_showOnHook(), null, answers);
    return true;
  }

  /**
   * Call when the server has responded to the report of a boss battle. `result` is 1 for a victory, `checkPoint` the
   * last checkpoint that the role has passed, and `fought` the checkpoint of the battle.
   */
  f_updateMainDun(result: number, checkPoint: number, fought = checkPoint): void {
    const { $_role: role, $_roleDispatcher } = models;
    if (!role) return;
    this.$_checkPointResult = result;
    // After a victory, the server may have sent the role's next checkpoint before this response.
    const current = Math.min(role.$_curBattleCheckPoint, result === 1 ? fought : Number.POSITIVE_INFINITY);
    this.$_formCPId = this.$_formCPId < 0 ? current : Math.min(this.$_formCPId, current);
    role.f_checkPoint = checkPoint;
    const guide = models.f_getGuide();
    guide.f_checkSaveGuide(GuideConst.$_TYPE_MAINLINE_BOSS);
    EventFunManager.f_dispatchFun($_roleDispatcher, BattleEvent.$_BATTLE_CHECKPOINT_UPDATE);
    const control = controls.$_battle;
    if (checkPoint !== 1) {
      control.f_settle(fought > lastScriptedBattle() ? SceneType.$_CHECKPOINT : SceneType.$_GUIDE, result === 1);
      return;
    }
    // At the first checkpoint, the story continues at once, without a result screen. The idle battle follows, so stop
    // skipping. Close all views except the two that show the story. They may already be open, because the server can
    // send the next checkpoint before this response, and the story begins then.
    this.f_skipEnd();
    Manager_T.$_view.f_hideAll([ViewId.GUIDE_GUOCHANG, ViewId.NPC_TALK]);
    controls.map.f_showOnHook(true);
    models.f_getGongnengYugao().f_checkShowLevUp();
    if (guide.f_isGuiding(GuideConst.$_TYPE_MAINLINE_BOSS)) guide.f_continueGuide(GuideConst.$_TYPE_MAINLINE_BOSS);
    else if (guide.f_isInGuiding) guide.f_showGuide();
  }
}
