import { foe, modes } from '../../battle/flow/modes';
import { SceneType } from '../../battle/flow/SceneType';
import type { BattleCardItem } from '../../battle/units/BattleCardItem';
import { ConditionVO } from '../../core/config/ConditionVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { serverClock, serverMilliseconds } from '../../core/net/serverTime';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { FfywConst, FfywLabel, FyywEvent } from './FfywConst';
import type { FyywInfo } from './records';
import { hpOf } from './tables';
import { untilReset } from './untilReset';

/** The monsters of a point, as they fight. */
export interface SealFight {
  /** The point. */
  readonly id: number;
  readonly $_items: readonly BattleCardItem[];
}

const table = () => GameManager.cvo.f_getFyyw();

/** The points where monsters are sealed, and who holds them. */
export class FyywModel extends BaseModel_T {
  declare $_allInfo: readonly FyywInfo[];
  // Challenges of today: used, and those that items have added
  declare $_count: number;
  declare $_addcount: number;
  /** The point of the fight that is asked for or under way. */
  declare $_chooseId: number;
  /** The comment that was heard last. */
  declare $_danmuId: number;
  /** Whether the monsters of the point may be fought. */
  declare $_isChallenge: boolean;
  /** The point that somebody has taken from the player; 0 for none. */
  declare $_beiqiangId: number;
  /** How much HP the last fight has taken, as a text. */
  declare $_hurtper: string;
  /** Fights against monsters can be skipped. */
  declare $_isCanEnd: boolean;
  /** An item has just added a challenge, and the player is yet to hear of it. */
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
    // A VIP level can open the map, too.
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_CHARGE_ALL, this.f_setData, this);
  }
  /** Also when the map begins anew, several times a day. */
  override f_ask(): void {
    controls.$_fyyw.f_allInfo();
    controls.$_fyyw.f_countInfo();
    const seconds = untilReset(serverClock().f_todaySeconds);
    Manager_T.$_render.f_add(this.f_ask, this, 1000 * (seconds + 1), 1, null, true);
  }

  get f_now(): number {
    return serverMilliseconds() / 1000;
  }
  f_getPoint(id: number): FyywInfo | undefined {
    return this.$_allInfo.find((point) => point.id === id);
  }

  // What the server tells

  private changed(event: string): void {
    this.f_setData();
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
    this.$_ishowuse = extra > this.$_addcount;
    this.$_count = used;
    this.$_addcount = extra;
    this.changed(FyywEvent.$_COUNT);
  }
  f_setisChallenge(isAllowed: boolean, id: number): void {
    // Another point has been opened meanwhile.
    if (id !== this.$_chooseId) return;
    this.$_isChallenge = isAllowed;
    this.changed(FyywEvent.$_CHALLENGE);
  }
  f_setDanMuId(id: number): void {
    this.$_danmuId = id;
    this.raise(FyywEvent.$_DANMU);
  }
  /** What the last fight against monsters has brought. */
  f_setAward(gains: readonly [item: number, count: number][]): void {
    if (gains.length) modes.settle(SceneType.$_SEAL_MONSTER, undefined, gains);
  }
  /** 0 once the player has taken note of it. */
  f_setBeiQiang(id: number): void {
    this.$_beiqiangId = id;
    this.changed(id ? FyywEvent.$_BEIQIANG : FyywEvent.$_FRESH_BEIQIANG);
  }
  /** Called when the time of a point has run out. Asks the server, because a point that is now owned takes a challenge. */
  f_timeOver(): void {
    this.changed(FyywEvent.$_TIMEOVER);
    this.f_ask();
  }

  // Fights

  f_getBattkeInfo(id: number): SealFight {
    const known = this.f_getPoint(id)?.$_bossInfo ?? [];
    const cards = table().f_getInfo(id)?.$_bosslist ?? [];
    const monsters = known.length ? known : cards.map((card) => ({ id: card, hp: hpOf(card) }));
    return { id, $_items: monsters.filter(({ hp }) => hp > 0).map((one) => foe(one.id, { hp: one.hp })) };
  }
  f_setHurt(before: number, left: number): void {
    this.$_hurtper = `${before > 0 ? Math.ceil((100 * (before - left)) / before) : 0}%`;
  }

  /** Challenges a day. */
  get f_total(): number {
    return table().f_getNumber(FfywLabel.CHALLENGES) + this.$_addcount;
  }
  get f_left(): number {
    return this.f_total - this.$_count;
  }
  /** Points that the player is about to make his own: each takes a challenge when it is. */
  get f_reserved(): number {
    const isReserved = (point: FyywInfo) => point.isOwn && point.f_hp > 0 && this.f_now <= point.f_isHis;
    return this.$_allInfo.filter(isReserved).length;
  }
  f_getCount(): boolean {
    return this.f_isEnough() && this.f_left > 0;
  }

  // Points

  f_isEnough(): boolean {
    return OpenCVO.f_isOpenOne(OpenCVO.$_FYYW);
  }
  f_selectEnoughArr(): number[] {
    return table()
      .f_getAllInfo()
      .filter(({ $_cond }) => ConditionVO.f_isAllSatisfy($_cond))
      .sort((a, b) => (b.$_cond[1]?.$_value ?? 0) - (a.$_cond[1]?.$_value ?? 0))
      .map(({ id }) => id);
  }
  /** The hardest one that is open to the player. */
  f_selectTuijianId(): number {
    return this.f_selectEnoughArr()[0] ?? table().f_getAllInfo()[0]?.id ?? 0;
  }

  // Red dots

  f_setData(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_RedPoint(): boolean {
    return this.f_left > 0 && this.ends.length > 0;
  }
  /** When the points end that can be fought for now. */
  private get ends(): number[] {
    const ends = this.$_allInfo.map((point) => (point.$_roleid ? point.f_isHis : point.f_escapes));
    return ends.filter((end) => this.f_now < end);
  }
  override f_draw(): void {
    const { $_render } = Manager_T;
    const { ends } = this;
    $_render.f_remove(this.f_setData, this);
    // With the last of them the red dot goes out.
    if (ends.length) $_render.f_add(this.f_setData, this, 1000 * (Math.max(...ends) - this.f_now + 1), 1);
  }
  override get reds(): Reds {
    const isRobbed = () => this.f_isEnough() && this.$_beiqiangId !== 0;
    return {
      [RedId.SEAL_MAP_TIP]: isRobbed,
      [RedId.SEAL_MAP]: () => isRobbed() || (this.f_isEnough() && this.f_RedPoint()),
    };
  }
}
