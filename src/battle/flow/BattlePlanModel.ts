import { GameManager } from '../../core/GameManager';
import { BaseModel_T } from '../../framework/BaseModel_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import type { CheckPointCVO } from '../../scene/campaign/tables';
import { BattleEvent } from '../engine/BattleEvent';
import type { BattleSides } from '../engine/BattleFlow';
import { BattleCardItem } from '../units/BattleCardItem';
import { createEnemy, ownLineUp } from './combatants';
import { lastScriptedBattle } from './DungeonConst';
import { FightRules } from './FightRules';
import { modes, type Plan } from './modes';
import { SceneType } from './SceneType';

type Team = readonly BattleCardItem[];
/** Columns of a checkpoint that battles use. */
export type CheckPointData = Pick<
  CheckPointCVO,
  | ('id' | '$_name' | '$_nextID' | '$_sceneID' | '$_monsters' | '$_bossIDs' | '$_time' | '$_challengeTime')
  | ('$_infoShow' | '$_story' | '$_gains' | '$_canNextFight' | '$_ling' | '$_pointType' | '$_ishow' | '$_destext')
  | ('$_canSkip' | '$_canExit' | '$_recommendPower')
>;

/** Default time limit in milliseconds. A fight that is not won by then is lost. */
const DEFAULT_TIME_LIMIT = 10 * 60 * 1000;
/** Returns the time limit in milliseconds. Some tables use seconds, so values below 1000 are multiplied by 1000. */
export const toTimeLimit = (time = 0) => (time < 1000 ? 1000 * time : time) || DEFAULT_TIME_LIMIT;

/**
 * Describes the battle on the screen or the next one: its mode, its combatants and its time limit. They come from the
 * `plan` method of the mode, see `modes.ts`.
 */
export class BattlePlanModel extends BaseModel_T implements BattleSides {
  /** Properties of the mode. They remain after the battle, because the result screen needs them. */
  declare f_fight: FightRules;
  /** Data with which the battle was entered; null outside of battles. */
  declare $_curData: unknown;
  declare $_selfs: Team;
  declare $_enemys: Team;
  /** True for a contest, in which each wave is a bout between new teams. */
  declare f_isContest: boolean;
  /** True for the endless idle battle of the main line. */
  declare $_isBattleHook: boolean;
  /** Time limit in milliseconds; 0 if there is none. */
  declare $_battleBossTime: number;
  declare $_battleBossTimeInit: number;
  /** Number of the current wave, 1-based; 0 in the idle battle. */
  declare f_bossLevel: number;
  declare f_maxBossLevel: number;

  /** Ids of the cards whose figures and skills must be loaded before the battle. */
  declare $_preloadIds: number[];
  /** Ids of the cards whose passive skills must be loaded before the battle. */
  declare $_preloadIds_psSkill: number[];

  /** Milliseconds for which the idle battle must run before the player can fight the boss of a checkpoint. */
  declare $_battleHookTimer: number;
  /** Value of `getTimer()` when the idle battle of the checkpoint began; -1 before that. */
  declare $_battleHookStartTimer: number;
  /** Checkpoint to which `$_battleHookTimer` and `$_battleHookStartTimer` belong. Other modes do not change it. */
  declare private idleCheckPoint: CheckPointData | null;
  /** Stories of the checkpoint, see `storyOf`. */
  declare $_storys: readonly string[];
  /** Id of the scripted battle, see `TutorialFlow`. */
  declare $_guideBattleId: number;
  /** Step of the battle's script that was started last, 1-based; 0 before the first one. */
  declare $_guideIndex1: number;
  /** Set this to the number of a step to start that step in the next frame. */
  declare f_guideIndex2: number;
  /** Number of the step after `$_guideIndex1`; 0 while no script is running. */
  declare $_guideIndex3: number;
  /** Values that decide how many stars the player gets for a battle, by their names in `DungeonConst`. */
  declare $_recConditionData: Record<string, number>;

  /** Role id of the attacker in a fight between players. */
  declare $_atkerRid: number;
  /** Role id of the defender. */
  declare $_deferRid: number;
  /** True for a fight that the player only watches: a past one, or one between other players. */
  declare $_isHisReport: boolean;
  /** Seed of the random numbers of the next battle; 0 for a random seed. */
  declare $_seed: number;

  // Teams by wave. The player's side has more than one team only in a contest
  declare private own: readonly Team[];
  declare private enemies: readonly Team[];

  override f_init(): void {
    this.f_fight = new FightRules(SceneType.$_NORMAL);
    this.$_curData = null;
    this.$_selfs = [];
    this.$_enemys = [];
    this.f_isContest = false;
    this.$_isBattleHook = true;
    this.$_battleBossTime = this.$_battleBossTimeInit = 0;
    this.f_bossLevel = this.f_maxBossLevel = 0;
    this.$_preloadIds = [];
    this.$_preloadIds_psSkill = [];
    this.$_battleHookTimer = 0;
    this.$_battleHookStartTimer = -1;
    this.idleCheckPoint = null;
    this.$_storys = [];
    this.$_guideBattleId = this.$_guideIndex1 = this.f_guideIndex2 = this.$_guideIndex3 = 0;
    this.$_recConditionData = {};
    this.$_atkerRid = this.$_deferRid = 0;
    this.$_isHisReport = false;
    this.$_seed = 0;
    this.own = [];
    this.enemies = [];
  }

  /** Value of `SceneType`. */
  get $_curType(): number {
    return this.f_fight.mode;
  }

  /** Prepares a battle with this data. Returns undefined if the battle cannot take place. */
  f_plan(mode: number, data: unknown): Plan | undefined {
    const plan = modes.of(mode).plan?.(data);
    if (plan) this.prepare(mode, data, plan);
    return plan;
  }
  private prepare(mode: number, data: unknown, plan: Plan): void {
    const { own = [], ownBuffs = [], time, isContest = false, seed } = plan;
    this.f_watch(mode, data);
    if (seed) this.$_seed = seed;
    this.$_isBattleHook = false;
    this.$_isHisReport = false;
    this.$_storys = [];
    this.f_isContest = isContest;
    const teams = isTeam(own) ? [own] : own;
    this.own = (teams.length ? teams : [[]]).map((team) => (team.length ? team : ownLineUp()));
    for (const item of this.own.flat()) item.f_addSceneBuffs(ownBuffs);
    this.enemies = plan.enemies.map((wave) =>
      wave.map((enemy) => (typeof enemy === 'number' ? createEnemy(enemy) : enemy)),
    );
    this.f_maxBossLevel = this.enemies.length;
    this.f_sebossLevel(1);
    this.f_setBattleBossTime(toTimeLimit(time));
    this.$_preloadIds = this.f_getIdByCardItem([...this.own, ...this.enemies].flat());
    this.$_preloadIds_psSkill = [...this.$_preloadIds];
  }
  /**
   * Sets the mode without changing the combatants. `data` is undefined for a replay from the server, which does
   * not contain the data of the fight.
   */
  f_watch(mode: number, data?: unknown): void {
    this.f_fight = new FightRules(mode, data ?? undefined);
    this.$_curData = data ?? null;
  }
  /** Combatants of all waves. */
  get f_everybody(): { own: Team; enemies: Team } {
    return { own: this.own.flat(), enemies: this.enemies.flat() };
  }

  // The main line

  /** Prepares the idle battle or the boss battle of a checkpoint. */
  f_setCheckPointData(row: CheckPointData, isIdle: boolean): void {
    this.f_plan(SceneType.$_CHECKPOINT, row);
    this.$_storys = row.$_story;
    if (isIdle) {
      this.$_isBattleHook = true;
      this.f_setBattleBossTime(0);
      this.f_bossLevel = 0;
      this.f_maxBossLevel = 1;
      this.$_battleHookTimer = row.$_time;
      if (row !== this.idleCheckPoint) this.$_battleHookStartTimer = -1;
      this.idleCheckPoint = row;
      this.$_enemys = row.$_monsters.map((card) => createEnemy(card));
    }
    this.$_preloadIds.push(...row.$_monsters);
    if (row.id <= lastScriptedBattle()) this.$_preloadIds.push(...GameManager.cvo.f_getGuide().f_getHeroIdList(row.id));
    this.raise(BattleEvent.$_BATTLE_ON_HOOK);
  }

  /** Prepares the scripted battle with this id. */
  f_setGuideData(battle: number, row: CheckPointData | null | undefined): void {
    const { $_preloadIds: idleIds } = this;
    this.f_plan(SceneType.$_GUIDE, row);
    // `f_setCheckPointData` has listed the cards that the script adds when the idle battle of the checkpoint began.
    this.$_preloadIds.push(...idleIds);
    this.f_setBattleBossTime(0);
    this.$_storys = row?.$_story ?? [];
    this.$_guideBattleId = battle;
    this.$_guideIndex1 = 0;
    this.f_guideIndex2 = 1;
    this.$_guideIndex3 = 0;
    this.$_recConditionData = {};
  }

  /** Checkpoint of the current boss battle or idle battle; null in other modes. */
  get f_checkPointData(): CheckPointData | null {
    const isMainLine = this.$_curType === SceneType.$_CHECKPOINT || this.$_curType === SceneType.$_GUIDE;
    return isMainLine ? (this.$_curData as CheckPointData | null) : null;
  }

  // Waves and time

  /** True during the last wave. */
  get f_isMaxBossLevel(): boolean {
    return this.f_bossLevel > 0 && this.f_bossLevel >= this.f_maxBossLevel;
  }
  f_sebossLevel(wave: number): void {
    this.f_bossLevel = wave;
    this.$_enemys = this.enemies[wave - 1] ?? [];
    const own = this.own[this.f_isContest ? wave - 1 : 0];
    if (own) this.$_selfs = own;
  }
  f_setBattleBossTime(ms: number): void {
    this.$_battleBossTime = this.$_battleBossTimeInit = ms;
  }

  // Combatants

  /** Returns the ids of the cards of these combatants, each once. */
  f_getIdByCardItem(items: readonly BattleCardItem[]): number[] {
    return [...new Set(items.map(({ id }) => id))];
  }
  /** Returns the combatant whose unit has this id in the battle. */
  f_getCardItemById(id: number): BattleCardItem | undefined {
    return [...this.$_selfs, ...this.$_enemys].find((item) => item.$_objId === id);
  }
  /** Returns the card with this id from the combatants. The card table lacks some cards, such as those of spirits. */
  f_getCardCVO(id: number): CardConfigCVO | undefined {
    return [...this.$_selfs, ...this.$_enemys].find((item) => item.id === id)?.f_cvo;
  }
}

const isTeam = (own: Team | readonly Team[]): own is Team => own[0] instanceof BattleCardItem;
