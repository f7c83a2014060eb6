import { GameConst } from '../../core/config/GameConst';
import { nextHashCode } from '../../engine/events';
import { FigureAction } from '../../framework/anim/FigureAction';
import { CardType } from '../../hero/cards/CardType';
import type { BattleCardItem } from '../units/BattleCardItem';
import { Battle } from './Battle';
import { BattleCamera } from './BattleCamera';
import { BattleEvent } from './BattleEvent';
import { TEAM_DISTANCE } from './BattleGround';

/** Between the front units of the two sides when they have met. */
const MEETING = 200;

/** Who fights, wave by wave. */
export interface BattleSides {
  readonly $_selfs: readonly BattleCardItem[];
  /** Of the current wave. */
  readonly $_enemys: readonly BattleCardItem[];
  /** From 1 on; 0 in the endless battle of the main line. */
  readonly f_bossLevel: number;
  readonly f_maxBossLevel: number;
  /** Makes a wave the current one. */
  f_sebossLevel(wave: number): void;
}

export interface BattleRules {
  /** Each wave is a bout between new teams, and whoever wins more of them wins. */
  isContest?: boolean;
  /** Milliseconds of fighting for all waves, or for each bout; without it there is no limit. */
  limit?: number;
}

/** What a combatant has left of himself. */
export interface Standing {
  readonly item: BattleCardItem;
  readonly hp: number;
  readonly hpMax: number;
  readonly anger: number;
}

/** Whoever lets a battle take place may act at its turning points. */
export interface BattleHost {
  /** Both sides have met; the fight begins with `go`. */
  f_met?(go: () => void): void;
  /** The next wave comes. */
  f_wave?(): void;
  /** The battle is decided. */
  f_over?(isWin: boolean): void;
}

/**
 * The course of a battle: both sides walk in, meet and fight until one has nobody left; then the next wave comes, and the
 * last one decides. In the endless battle the same enemies come again and again. It ends with the own side or the time.
 */
export class BattleFlow {
  readonly hashCode = nextHashCode();
  readonly camera: BattleCamera;
  /** Fighting time of the wave or bout, which a limit counts. */
  $_challengePassTime = 0;
  /** The results of finished bouts. */
  readonly $_resultArr: boolean[] = [];
  /** Own combatants who have died. */
  private readonly fallen = new Set<BattleCardItem>();
  isOver = false;
  isWin = false;
  /** Battle time at which it was decided. */
  endTime = 0;
  /** Everybody who has fought, as the end of his last wave has left him. */
  private readonly stood = new Map<BattleCardItem, Standing>();

  constructor(
    readonly battle: Battle,
    readonly sides: BattleSides,
    readonly rules: BattleRules = {},
    private readonly host: BattleHost = {},
  ) {
    this.camera = new BattleCamera(battle);
    battle.hear(BattleEvent.$_CARD_DEAD, this.onDead, this);
  }
  private onDead(id: number): void {
    const unit = this.battle.f_objectList.f_getCardByID(id);
    const item = unit?.$_battleCardItem;
    if (unit?.$_isSelf && item && !item.$_isSummon) this.fallen.add(item);
  }
  /** How many of the own side have fallen; who has come back and fallen again is one. */
  get $_deadCount(): number {
    return this.fallen.size;
  }

  /** It does not begin anew when its ground is shown again. */
  get isRunning(): boolean {
    return false;
  }
  get f_isMaxBossLevel(): boolean {
    const { f_bossLevel, f_maxBossLevel } = this.sides;
    return f_bossLevel > 0 && f_bossLevel >= f_maxBossLevel;
  }
  /** Milliseconds of the limit that are left; none without one. */
  get $_challengeLeftTime(): number | undefined {
    const { limit } = this.rules;
    return limit ? Math.max(0, limit - this.$_challengePassTime) : undefined;
  }

  /** Puts both sides on the ground. */
  f_createSides(): void {
    const { ground } = this.battle;
    ground.f_createSelfViews(this.sides.$_selfs);
    ground.f_createOtherViews(this.sides.$_enemys);
  }

  /** The units stand on the ground; it begins. */
  f_begin(): void {
    const { battle } = this;
    // No special passive skill acts while idling.
    if (!battle.f_isOnHook) {
      battle.$_passSkill.f_init();
      battle.raise(BattleEvent.$_START_BATTLE);
    }
    this.f_warkToCenterBegin();
  }

  f_warkToCenterBegin(): void {
    const { battle } = this;
    const list = battle.f_objectList;
    battle.f_canFight = false;
    // A great skill may have ended the last wave: who waits for it would not walk.
    battle.f_release();
    for (const unit of [...list.f_selfObjects, ...list.f_otherObjects]) {
      if (unit.f_aliveFlag) unit.f_beforeWalkToBattle(this.sides.f_bossLevel);
      else list.f_delObject(unit);
    }
    const way = Math.max(0, battle.attacks.f_getTwoDis() / 2 - MEETING / 2);
    list.f_selfMove(-way, TEAM_DISTANCE, undefined, true);
    list.f_otherMove(-way, TEAM_DISTANCE);
    // Whoever walks: a side of pets and spirits comes too.
    battle.timers.add(TEAM_DISTANCE, () => this.f_warkToCenterEnd());
  }
  private f_warkToCenterEnd(): void {
    const list = this.battle.f_objectList;
    this.camera.$_isLock = false;
    list.f_selfPlay(FigureAction.$_STAND, 0);
    list.f_otherPlay(FigureAction.$_STAND, 0);
    if (this.host.f_met) this.host.f_met(() => this.f_warkToCenterEndImp());
    else this.f_warkToCenterEndImp();
  }
  private f_warkToCenterEndImp(): void {
    this.battle.f_canFight = true;
    // All have walked at the same speed.
    this.battle.$_buff.f_updateSpeeds();
    this.battle.$_passSkill.f_warkToCenterEndImp();
  }

  /** A step of the battle, and the end of the wave when it brings that. */
  f_step(): void {
    const { battle } = this;
    this.camera.f_updateCamera();
    battle.f_step();
    if (!battle.f_canFight) return;
    this.$_challengePassTime += Battle.STEP;
    // Both at once is a loss.
    if (!battle.f_objectList.f_aliveCount(true)) this.waveEnds(false);
    else if (!battle.f_objectList.f_aliveCount(false)) this.waveEnds(true);
    else if (this.$_challengeLeftTime === 0) this.waveEnds(false);
    battle.f_passed = this.rules.limit ? Math.min(1, this.$_challengePassTime / this.rules.limit) : 1;
  }

  /**
   * What these have left; those of waves that have not come are as they would have come. Pets and spirits do not count:
   * nobody can hurt them.
   */
  f_standings(items: readonly BattleCardItem[]): Standing[] {
    if (!this.isOver) this.noteStandings();
    return items.filter(isFighter).map((item) => {
      const { $_curHp: hp, $_lastHpMax: hpMax, $_curAng: anger } = item;
      return this.stood.get(item) ?? { item, hp, hpMax, anger };
    });
  }
  private noteStandings(): void {
    for (const unit of this.battle.f_objectList.sides.flat()) {
      const { $_battleCardItem: item } = unit;
      if (!item || item.$_isSummon) continue;
      // What buffs from birth have added comes anew with the next fight.
      const hpMax = item.$_lastHpMax;
      const hp = Math.ceil(Math.max(0, unit.f_hp) * (hpMax / unit.$_lastHpMax));
      this.stood.set(item, { item, hp, hpMax, anger: hp ? unit.f_anger : 0 });
    }
  }

  private waveEnds(isWin: boolean): void {
    const { battle, sides } = this;
    const isLast = this.f_isMaxBossLevel;
    battle.f_canFight = false;
    this.noteStandings();
    for (const unit of [...battle.f_objectList.f_selfObjects, ...battle.f_objectList.f_otherObjects]) {
      if (!unit.f_aliveFlag) continue;
      unit.f_battleEnd(isLast);
      unit.f_setBuffSpeed(1);
    }
    if (battle.record.f_isReplayTotal) return;
    if (this.rules.isContest) this.$_resultArr.push(isWin);
    if (isLast || !(isWin || this.rules.isContest)) {
      this.isOver = battle.isDecided = true;
      this.endTime = battle.$_battlePassTime;
      this.isWin = this.rules.isContest ? 2 * this.$_resultArr.filter(Boolean).length > sides.f_maxBossLevel : isWin;
      this.host.f_over?.(this.isWin);
    } else {
      battle.timers.add(GameConst.f_TO_NEXT_TIME, () => this.nextWave());
    }
  }

  private nextWave(): void {
    const { battle, sides } = this;
    // A last blow may still have been on its way.
    this.noteStandings();
    if (sides.f_bossLevel > 0) sides.f_sebossLevel(sides.f_bossLevel + 1);
    if (this.rules.isContest) {
      this.$_challengePassTime = 0;
      this.f_createSides();
    } else {
      battle.ground.f_createOtherViews(sides.$_enemys);
    }
    this.host.f_wave?.();
    this.f_warkToCenterBegin();
  }

  /** Everybody leaves the ground. */
  f_leave(): void {
    const { battle } = this;
    battle.f_canFight = false;
    battle.ignore(BattleEvent.$_CARD_DEAD, this.onDead, this);
    battle.$_passSkill.f_clear();
    battle.f_objectList.f_clear();
    battle.timers.clear();
  }
}

const COMPANIONS: readonly (number | undefined)[] = [CardType.$_PET, CardType.$_JINGLING];
const isFighter = ({ f_cvo }: BattleCardItem): boolean => !COMPANIONS.includes(f_cvo?.$_type);
