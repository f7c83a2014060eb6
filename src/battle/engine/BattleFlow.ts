import { GameConst } from '../../core/config/GameConst';
import { nextHashCode } from '../../engine/events';
import { FigureAction } from '../../framework/anim/FigureAction';
import { CardType } from '../../hero/cards/CardType';
import type { BattleCardItem } from '../units/BattleCardItem';
import { Battle } from './Battle';
import { BattleCamera } from './BattleCamera';
import { BattleEvent } from './BattleEvent';
import { TEAM_DISTANCE } from './BattleGround';

/** Distance between the front units of both sides when they have met. */
const MEETING_DISTANCE = 180;

/** Combatants of a battle. The enemies come in waves: the next ones appear when all enemies of a wave are dead. */
export interface BattleSides {
  readonly $_selfs: readonly BattleCardItem[];
  /** Enemies of the current wave. */
  readonly $_enemys: readonly BattleCardItem[];
  /** Number of the current wave, 1-based; 0 in the idle battle of the main line. */
  readonly f_bossLevel: number;
  /** Number of waves. */
  readonly f_maxBossLevel: number;
  /** Switches to another wave. */
  f_sebossLevel(wave: number): void;
}

export interface BattleRules {
  /** If true, each wave is a bout between new teams. The side that wins more bouts wins the battle. */
  isContest?: boolean;
  /** Time limit in milliseconds for all waves together, or for each bout of a contest. Undefined if there is none. */
  limit?: number;
}

/** HP and anger that a combatant has left. */
export interface Standing {
  readonly item: BattleCardItem;
  readonly hp: number;
  readonly hpMax: number;
  readonly anger: number;
}

/** Callbacks at the turning points of a battle. */
export interface BattleHost {
  /** Called when both sides begin to walk towards each other. */
  f_walk?(): void;
  /** Called when both sides have met. The callback calls `startFight` when they may begin to fight. */
  f_met?(startFight: () => void): void;
  /** Called when a wave has ended, except while a battle record is played back. */
  f_waveOver?(): void;
  /** Called when the next wave of enemies has appeared. */
  f_wave?(): void;
  /** Called when the battle is decided. `isTimeUp` is true if the time limit has ended it. */
  f_over?(isWin: boolean, isTimeUp: boolean): void;
}

/**
 * Runs a battle from beginning to end: both sides walk in, meet and fight. When all enemies are dead, the next wave
 * appears. The player wins when the last wave is dead, and loses when his own heroes are dead or the time is up. The
 * idle battle repeats the same wave endlessly. In a contest, all bouts take place, even if the player loses some.
 */
export class BattleFlow {
  readonly hashCode = nextHashCode();
  readonly camera: BattleCamera;
  /** Milliseconds that count towards the time limit. */
  $_challengePassTime = 0;
  /** True while the time counts towards the limit: from the first walk on, but not between two waves. */
  private $_canCaluTime = true;
  /** Results of the finished bouts; true for a victory. */
  readonly $_resultArr: boolean[] = [];
  /** Combatants of the player's side who have died. */
  private readonly dead = new Set<BattleCardItem>();
  isOver = false;
  isWin = false;
  /** Battle time in milliseconds at which the battle was decided. */
  endTime = 0;
  /** State of each combatant at the end of his last wave. */
  private readonly standings = new Map<BattleCardItem, Standing>();

  constructor(
    readonly battle: Battle,
    readonly sides: BattleSides,
    readonly rules: BattleRules = {},
    private readonly host: BattleHost = {},
  ) {
    this.camera = new BattleCamera(battle);
    battle.addListener(BattleEvent.$_CARD_DEAD, this.onDead, this);
  }
  private onDead(id: number): void {
    const unit = this.battle.f_objectList.f_getCardByID(id);
    const item = unit?.$_battleCardItem;
    if (unit?.$_isSelf && item && !item.$_isSummon) this.dead.add(item);
  }
  /** Number of combatants of the player's side who have died. */
  get $_deadCount(): number {
    return this.dead.size;
  }

  /** Whether the script of a tutorial battle is running. `TutorialFlow` overrides this. */
  get isRunning(): boolean {
    return false;
  }
  /** True during the last wave. */
  get f_isMaxBossLevel(): boolean {
    const { f_bossLevel, f_maxBossLevel } = this.sides;
    return f_bossLevel > 0 && f_bossLevel >= f_maxBossLevel;
  }
  /** Milliseconds until the time limit; undefined if there is none. */
  get $_challengeLeftTime(): number | undefined {
    const { limit } = this.rules;
    return limit ? Math.max(0, limit - this.$_challengePassTime) : undefined;
  }

  /** Creates the units of both sides. */
  f_createSides(): void {
    const { ground } = this.battle;
    ground.f_createSelfViews(this.sides.$_selfs);
    ground.f_createOtherViews(this.sides.$_enemys);
  }

  /** Begins the battle. The units are already on the ground. */
  f_begin(): void {
    const { battle } = this;
    // Special passive skills (`skills/passives/`) do not work in the idle battle.
    if (!battle.f_isOnHook) {
      battle.$_passSkill.f_init();
      battle.raise(BattleEvent.$_START_BATTLE);
    }
    this.f_warkToCenterBegin();
  }

  /** Makes both sides walk towards each other. */
  f_warkToCenterBegin(): void {
    const { battle } = this;
    const list = battle.f_objectList;
    battle.f_canFight = false;
    // An anger or combination skill pauses the other units. If such a skill has ended the previous wave, end the pause,
    // so that all units walk.
    battle.f_release();
    for (const unit of [...list.f_selfObjects, ...list.f_otherObjects]) {
      if (unit.f_aliveFlag) unit.f_beforeWalkToBattle(this.sides.f_bossLevel);
      else list.f_delObject(unit);
    }
    this.host.f_walk?.();
    // If one side is empty, the other side walks to its places. The idle battle of some checkpoints has no monsters.
    const gap = battle.attacks.f_getTwoDis() || TEAM_DISTANCE + MEETING_DISTANCE;
    const distance = gap / 2 - MEETING_DISTANCE / 2;
    // `TEAM_DISTANCE` is also the duration of the walk in milliseconds.
    list.f_selfMove(-distance, TEAM_DISTANCE, undefined, true);
    list.f_otherMove(-distance, TEAM_DISTANCE);
    // Use a timer instead of the end of a walk, because a side may consist only of pets and spirits, which do not walk.
    battle.timers.add(TEAM_DISTANCE, () => this.f_warkToCenterEnd());
  }
  private f_warkToCenterEnd(): void {
    const list = this.battle.f_objectList;
    this.camera.$_isLock = false;
    this.battle.record.f_setCamera(false);
    list.f_selfPlay(FigureAction.$_STAND, 0);
    list.f_otherPlay(FigureAction.$_STAND, 0);
    if (this.host.f_met) this.host.f_met(() => this.f_warkToCenterEndImp());
    else this.f_warkToCenterEndImp();
  }
  private f_warkToCenterEndImp(): void {
    this.battle.f_canFight = true;
    this.$_canCaluTime = true;
    // Speed buffs did not apply during the walk, so that all units arrived together.
    this.battle.$_buff.f_updateSpeeds();
    this.battle.$_passSkill.f_warkToCenterEndImp();
  }

  /** Runs one step of the battle. Ends the wave if all fighters of one side are dead or the time is up. */
  f_step(): void {
    const { battle } = this;
    this.camera.f_updateCamera();
    battle.f_step();
    if (this.$_canCaluTime) this.$_challengePassTime += Battle.STEP;
    if (!battle.f_canFight) return;
    // If the last fighters of both sides die in the same step, the player has lost.
    if (!battle.f_objectList.f_aliveCount(true)) this.endWave(false);
    else if (!battle.f_objectList.f_aliveCount(false)) this.endWave(true);
    else if (this.$_challengeLeftTime === 0) this.endWave(false, true);
    battle.f_passed = this.rules.limit ? Math.min(1, this.$_challengePassTime / this.rules.limit) : 1;
  }

  /**
   * Returns the HP and anger that these combatants have left. Those who have not fought yet have their initial values.
   * Leaves out pets and spirits, because they cannot be hurt.
   */
  f_standings(items: readonly BattleCardItem[]): Standing[] {
    if (!this.isOver) this.storeStandings();
    return items.filter(isFighter).map((item) => {
      const { $_curHp: hp, $_lastHpMax: hpMax, $_curAng: anger } = item;
      return this.standings.get(item) ?? { item, hp, hpMax, anger };
    });
  }
  private storeStandings(): void {
    for (const unit of this.battle.f_objectList.sides.flat()) {
      const { $_battleCardItem: item } = unit;
      if (!item || item.$_isSummon) continue;
      // Leaves out the HP that initial buffs have added, because the next fight adds them again.
      const hpMax = item.$_lastHpMax;
      const hp = Math.ceil(Math.max(0, unit.f_hp) * (hpMax / unit.$_lastHpMax));
      this.standings.set(item, { item, hp, hpMax, anger: hp ? unit.f_anger : 0 });
    }
  }

  private endWave(isWin: boolean, isTimeUp = false): void {
    const { battle, sides } = this;
    const isLast = this.f_isMaxBossLevel;
    this.$_canCaluTime = false;
    battle.f_canFight = false;
    this.storeStandings();
    for (const unit of [...battle.f_objectList.f_selfObjects, ...battle.f_objectList.f_otherObjects]) {
      if (!unit.f_aliveFlag) continue;
      unit.f_battleEnd(isLast);
      unit.f_setBuffSpeed(1);
    }
    if (battle.record.f_isReplayTotal) return;
    this.host.f_waveOver?.();
    if (this.rules.isContest) this.$_resultArr.push(isWin);
    if (isLast || !(isWin || this.rules.isContest)) {
      this.isOver = battle.isDecided = true;
      this.endTime = battle.$_battlePassTime;
      this.isWin = this.rules.isContest ? 2 * this.$_resultArr.filter(Boolean).length > sides.f_maxBossLevel : isWin;
      this.host.f_over?.(this.isWin, isTimeUp);
    } else {
      battle.timers.add(isTimeUp ? 0 : GameConst.f_TO_NEXT_TIME, () => this.startNextWave());
    }
  }

  private startNextWave(): void {
    const { battle, sides } = this;
    // A projectile may have done damage after the end of the wave.
    this.storeStandings();
    if (sides.f_bossLevel > 0) sides.f_sebossLevel(sides.f_bossLevel + 1);
    if (this.rules.isContest) {
      this.$_challengePassTime = 0;
      // After a lost bout, the walk counts as well.
      this.$_canCaluTime = !this.$_resultArr.at(-1);
      this.f_createSides();
    } else {
      battle.ground.f_createOtherViews(sides.$_enemys);
    }
    this.host.f_wave?.();
    this.f_warkToCenterBegin();
  }

  /** Removes all units and listeners. */
  f_leave(): void {
    const { battle } = this;
    battle.f_canFight = false;
    battle.removeListener(BattleEvent.$_CARD_DEAD, this.onDead, this);
    battle.$_passSkill.f_clear();
    battle.f_objectList.f_clear();
    battle.timers.clear();
  }
}

const COMPANIONS: readonly (number | undefined)[] = [CardType.$_PET, CardType.$_JINGLING];
/** Returns true for combatants who can be hurt and die: all except pets and spirits. */
const isFighter = ({ f_cvo }: BattleCardItem): boolean => !COMPANIONS.includes(f_cvo?.$_type);
