import { createEnemy, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { ConditionVO } from '../../core/config/ConditionVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverMilliseconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { RedId } from '../../home/red/RedId';
import { FfywConst, FyywEvent, SealMapConstant } from './FfywConst';
import type { FyywInfo } from './records';
import { maxHpOf } from './tables';

/** The remaining monsters of a point. */
export interface SealFight {
  /** Id of the point. */
  readonly id: number;
  readonly $_items: readonly BattleCardItem[];
}

const table = () => GameManager.cvo.f_getFyyw();

/** State of the seal map, and the player's challenges. */
export class FyywModel extends BaseModel_T {
  declare $_allInfo: readonly FyywInfo[];
  // Challenges used today, and those added by items
  declare $_count: number;
  declare $_addcount: number;
  /** Point at which the player has last asked for a fight. */
  declare $_chooseId: number;
  /** Id of the last comment that a player has sent to all others: see `comments` in `FfywConst.ts`. */
  declare $_danmuId: number;
  /** Whether the server allows the player to fight the monsters of the point `$_chooseId`. */
  declare $_isChallenge: boolean;
  /** Point that the player has just lost to another player, 0 if there is none. */
  declare $_beiqiangId: number;
  /** Lost HP of the monsters in the last fight, for example "35%". */
  declare $_hurtper: string;
  /** Whether fights against monsters can be skipped. */
  declare $_isCanEnd: boolean;
  /** An item has added a challenge, and the view has not shown the message yet. */
  declare $_ishowuse: boolean;

  override f_init(): void {
    this.$_allInfo = [];
    this.$_count = 0;
    this.$_addcount = 0;
    this.$_chooseId = 0;
    this.$_danmuId = 0;
    this.$_beiqiangId = 0;
    this.$_isChallenge = true;
    this.$_hurtper = '';
    this.$_isCanEnd = false;
    this.$_ishowuse = false;
    FfywConst.$_bossid = 0;
    // A new VIP level can unlock the map as well.
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_CHARGE_ALL]);
  }
  override f_afterLogin(): void {
    this.requestMap();
  }
  requestMap(): void {
    controls.$_fyyw.f_allInfo();
    controls.$_fyyw.f_countInfo();
  }

  get f_now(): number {
    return serverMilliseconds() / 1000;
  }
  f_getPoint(id: number): FyywInfo | undefined {
    return this.$_allInfo.find((point) => point.id === id);
  }

  // Updates from the server

  private changed(event: string): void {
    this.updateReds();
    this.raise(event);
  }
  f_setallInfo(points: readonly FyywInfo[]): void {
    this.$_allInfo = points;
    this.changed(FyywEvent.$_ALL_INFO);
  }
  f_setoneInfo(point: FyywInfo): void {
    this.$_allInfo = this.$_allInfo.map((one) => (one.id === point.id ? point : one));
    this.changed(FyywEvent.$_ONE_INFO);
  }
  f_setcountInfo(used: number, extra: number): void {
    this.$_count = used;
    this.$_addcount = extra;
    this.changed(FyywEvent.$_COUNT);
  }
  f_setisChallenge(isAllowed: boolean, id: number): void {
    // Ignore the response if the player has asked for a fight at another point since then.
    if (id !== this.$_chooseId) return;
    this.$_isChallenge = isAllowed;
    this.changed(FyywEvent.$_CHALLENGE);
  }
  f_setDanMuId(id: number): void {
    this.$_danmuId = id;
    this.raise(FyywEvent.$_DANMU);
  }
  /** Shows the rewards of the last fight against monsters. */
  f_setAward(gains: readonly [item: number, count: number][]): void {
    if (gains.length) modes.settle(SceneType.$_SEAL_MONSTER, undefined, gains);
  }
  /** Stores the point that the player has just lost. Call with 0 when he has seen the notice. */
  f_setBeiQiang(id: number): void {
    this.$_beiqiangId = id;
    this.changed(id ? FyywEvent.$_BEIQIANG : FyywEvent.$_FRESH_BEIQIANG);
  }
  /** Call when the `f_state` of a point has changed. */
  f_timeOver(): void {
    this.changed(FyywEvent.$_TIMEOVER);
  }

  // Fights

  f_getBattkeInfo(id: number): SealFight {
    const wounded = this.f_getPoint(id)?.$_bossInfo ?? [];
    const cards = table().f_getInfo(id)?.$_bosslist ?? [];
    const monsters = wounded.length ? wounded : cards.map((card) => ({ id: card, hp: maxHpOf(card) }));
    return { id, $_items: monsters.filter(({ hp }) => hp > 0).map((one) => createEnemy(one.id, { hp: one.hp })) };
  }
  /** Stores how much HP the monsters have lost in a fight. `before` and `left` are their total HP. */
  f_setHurt(before: number, left: number): void {
    this.$_hurtper = `${before > 0 ? Math.ceil((100 * (before - left)) / before) : 0}%`;
  }

  /** Number of challenges that the player has today, including used ones. */
  get f_total(): number {
    return table().f_getNumber(SealMapConstant.CHALLENGES_PER_DAY) + this.$_addcount;
  }
  get f_left(): number {
    return this.f_total - this.$_count;
  }
  /**
   * Number of reserved challenges: one for each point that the player holds but can still lose. The challenge is used
   * up when he gets the reward of the point.
   */
  get f_reserved(): number {
    const isReserved = (point: FyywInfo) => point.isOwn && point.f_hp > 0 && this.f_now <= point.ownedTime;
    return this.$_allInfo.filter(isReserved).length;
  }
  /** Returns whether the player has a challenge left. */
  f_getCount(): boolean {
    return this.f_isEnough() && this.f_left > 0;
  }

  // Points

  /** Returns whether the player has unlocked the seal map. */
  f_isEnough(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_FYYW);
  }
  /** Returns the ids of the unlocked points, hardest first. */
  f_selectEnoughArr(): number[] {
    return table()
      .f_getAllInfo()
      .filter(({ $_cond }) => ConditionVO.f_isAllSatisfy($_cond))
      .sort((a, b) => (b.$_cond[1]?.$_value ?? 0) - (a.$_cond[1]?.$_value ?? 0))
      .map(({ id }) => id);
  }
  /** Returns the recommended point: the hardest one that the player has unlocked. */
  f_selectTuijianId(): number {
    return this.f_selectEnoughArr()[0] ?? table().f_getAllInfo()[0]?.id ?? 0;
  }

  // Red dots

  /** Checks the red dots again after a short delay. */
  f_setData(): void {
    this.updateReds();
  }
  f_RedPoint(): boolean {
    // Whether the monsters of a point have not escaped yet, or the holder of a point can still lose it.
    const isOpen = (point: FyywInfo) => this.f_now < (point.$_roleid ? point.ownedTime : point.escapeTime);
    return this.f_left > 0 && this.$_allInfo.some(isOpen);
  }
  override get reds(): Reds {
    const isRobbed = () => this.f_isEnough() && this.$_beiqiangId !== 0;
    return {
      [RedId.SEAL_MAP_TIP]: isRobbed,
      [RedId.SEAL_MAP]: () => isRobbed() || (this.f_isEnough() && this.f_RedPoint()),
    };
  }
}
