import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import type { Answer } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { word } from '../../framework/LangManager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import type { SpiritTreasureInfoCMD, SpTreaDigData } from './messages';
import { DigConstant, SpiritTreasureConst, SpiritTreasureEvent, SpotStatus } from './SpiritTreasureConst';
import type { SpiritTreasureEventCVO, SpiritTreasureMapCVO, SpiritTreasurePhaseCVO } from './tables';

const { $_EVENT_TYPE_NORMAL, $_EVENT_TYPE_AWARD, $_EVENT_TYPE_FIGHT, $_EVENT_TYPE_BOOM } = SpiritTreasureConst;
/**
 * A figure stands beside one spot, gives a hint about it and comments on each dig. These are its comments if the player
 * has dug at that spot, by event type.
 */
const COMMENTS_ON_HINTED_SPOT: Readonly<Record<number, string>> = {
  [$_EVENT_TYPE_NORMAL]: 'spiritTreasureIV14',
  [$_EVENT_TYPE_AWARD]: 'spiritTreasureIV15',
  [$_EVENT_TYPE_FIGHT]: 'spiritTreasureIV16',
  [$_EVENT_TYPE_BOOM]: 'spiritTreasureIV17',
};
/** Its comments if he has dug at another spot, and found a reward there (`good`) or not (`bad`). */
const COMMENTS_ON_OTHER_SPOT = { good: 'spiritTreasureIV18', bad: 'spiritTreasureIV19' };

const randomOf = <T>(all: readonly T[]): T => all[Math.floor(Math.random() * all.length)];

/** State of the treasure dig: the current map with its spots, the hint, the score and its gifts. */
export class SpiritTreasureModel extends BaseModel_T {
  /** The player's level in the treasure dig, as sent by the server. */
  declare $_phase: number;
  /** Id of the row for this level in the phase table. */
  declare mId: number;
  declare private $_mapId: number;
  /** Spots in display order, undefined until the server has sent them. */
  declare $_digInfo: readonly SpTreaDigData[] | undefined;
  /** The player cannot dig before this time in server seconds. */
  declare $_breakTime: number;
  /** Ids of the claimed gifts. */
  declare $_getGiftArr: readonly number[];
  declare $_giftScore: number;
  declare private $_mapCount: number;
  /** Spot with the figure that gives hints, for each map. The key is the number of maps finished before. */
  declare $_tipsPos: Map<number, number>;
  /** The words of the figure. */
  declare $_tipsDesc: string;
  /** Whether the screen of the treasure dig is open. */
  declare $_isInView: boolean;
  /** False if the server has refused the reward of the last fight. */
  declare $_hasAward: boolean;
  /** Spot in the dig request that the server has not answered yet. */
  declare private requestedSpot: SpTreaDigData | undefined;

  override f_init(): void {
    this.$_phase = 0;
    this.mId = 0;
    this.$_mapId = 0;
    this.$_digInfo = undefined;
    this.$_breakTime = 0;
    this.$_getGiftArr = [];
    this.$_giftScore = 0;
    this.$_mapCount = 0;
    this.$_tipsPos = new Map();
    this.$_tipsDesc = '';
    this.$_isInView = false;
    this.$_hasAward = true;
    this.requestedSpot = undefined;
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
  }
  /**
   * If the player has found a monster, but the response to the dig was lost with the connection, claims the reward
   * without a fight. Otherwise he would not get it.
   */
  override f_afterLogin(): void {
    const { requestedSpot } = this;
    this.requestedSpot = undefined;
    const spot = requestedSpot && this.f_getSpot(requestedSpot.$_posId);
    if (spot?.$_eventId !== requestedSpot?.$_eventId || spot?.$_status !== SpotStatus.DUG) return;
    if (this.f_getType(spot) === $_EVENT_TYPE_FIGHT) controls.$_spTrea.f_sendBattFinish(spot.$_posId);
  }

  // Map

  get f_mapId(): number {
    return this.$_mapId;
  }
  set f_mapId(v: number) {
    if (this.$_mapId && this.$_mapId !== v) this.raise(SpiritTreasureEvent.$_NEXT_MAP);
    this.$_mapId = v;
  }
  /** Number of finished maps. */
  get f_mapCount(): number {
    return this.$_mapCount;
  }
  set f_mapCount(v: number) {
    const before = this.$_mapCount;
    this.$_mapCount = v;
    if (before && this.f_getLvByMapCount(v) > this.f_getLvByMapCount(before)) open(ViewId.SP_TREA_LV_UP);
  }
  get f_map(): SpiritTreasureMapCVO | undefined {
    return GameManager.cvo.f_getSptreaMap().f_getInfo(this.$_mapId);
  }
  get f_phaseRow(): SpiritTreasurePhaseCVO | undefined {
    return GameManager.cvo.f_getSptreaPhase().f_getInfo(this.mId);
  }
  f_getSpot(pos: number): SpTreaDigData | undefined {
    return this.$_digInfo?.find(({ $_posId }) => $_posId === pos);
  }
  f_getEvent(spot: SpTreaDigData | undefined): SpiritTreasureEventCVO | undefined {
    return spot && GameManager.cvo.f_getSptreaEvent().f_getInfo(spot.$_eventId);
  }
  /** Unknown events count as normal spots. */
  f_getType(spot: SpTreaDigData | undefined): number {
    return this.f_getEvent(spot)?.$_type ?? $_EVENT_TYPE_NORMAL;
  }
  /** Number of spots at which the player can still dig on this map. */
  get f_digsLeft(): number {
    const dug = this.$_digInfo?.filter(({ $_status }) => $_status === SpotStatus.DUG).length ?? 0;
    return Math.max(0, (this.f_phaseRow?.num ?? 0) - dug);
  }
  get f_isFinished(): boolean {
    return !this.$_mapId || !this.f_digsLeft;
  }
  f_showFinish(): void {
    if (this.f_isFinished) open(ViewId.SP_TREA_FINISH);
  }

  f_updateInfo({ f_mapId, f_mapCount, ...info }: Answer<SpiritTreasureInfoCMD>): void {
    const { $_phase, mId } = info;
    const couldScan = this.$_mapId === f_mapId && !this.f_haveScan;
    this.$_phase = $_phase;
    this.mId = mId;
    this.f_mapId = f_mapId;
    Object.assign(this, info);
    this.f_mapCount = f_mapCount;
    this.raise(SpiritTreasureEvent.$_UPDATE_INFO);
    // The response to the scan was lost with the connection. Show the result now, because the player has paid for it.
    if (couldScan && this.f_haveScan) this.raise(SpiritTreasureEvent.$_SCAN_POST);
    this.updateReds();
    if (!this.f_map || this.$_tipsPos.has(f_mapCount)) return;
    this.$_tipsPos.set(f_mapCount, this.randomSpot());
    // On the open screen, the figure keeps its comment on the last dig.
    if (!this.$_isInView || this.f_isFinished) this.$_tipsDesc = randomHint();
  }
  /** Call before the request for a dig is sent. */
  f_expectDig(pos: number): void {
    const spot = this.f_getSpot(pos);
    this.requestedSpot = spot?.$_status === SpotStatus.DUG ? undefined : spot;
  }
  f_onDig(pos: number, breakTime: number): void {
    const spot = this.f_getSpot(pos);
    this.requestedSpot = undefined;
    if (spot) spot.$_status = SpotStatus.DUG;
    this.$_breakTime = breakTime;
    this.$_hasAward = true;
    const score = this.f_getEvent(spot)?.$_score ?? 0;
    if (score > 0) {
      this.$_giftScore += score;
      this.raise(SpiritTreasureEvent.$_SCORE_CHANGE);
    }
    this.raise(SpiritTreasureEvent.$_DIG_POST, pos);
    this.f_postTipsChange(pos);
    this.updateReds();
  }
  f_onBattleAward(pos: number): void {
    const spot = this.f_getSpot(pos);
    if (spot) spot.$_status = SpotStatus.DUG;
    this.raise(SpiritTreasureEvent.$_BATTLE_AWARD_POST);
    this.updateReds();
  }
  /** Called when the server refuses the reward of a fight. */
  f_onNoAward(): void {
    this.$_hasAward = false;
  }
  f_onDouble(): void {
    this.raise(SpiritTreasureEvent.$_DOUBLE_POST);
    this.updateReds();
  }

  // Scan: see `SpotStatus`

  f_onScan(): void {
    for (const spot of this.$_digInfo ?? [])
      if (this.f_getType(spot) === $_EVENT_TYPE_AWARD) spot.$_status = SpotStatus.REVEALED;
    this.raise(SpiritTreasureEvent.$_SCAN_POST);
  }
  get f_haveScan(): boolean {
    return !!this.$_digInfo?.some(({ $_status }) => $_status === SpotStatus.REVEALED);
  }
  get f_haveGetAward(): boolean {
    return !!this.$_digInfo?.some(
      (spot) => spot.$_status === SpotStatus.DUG && this.f_getType(spot) === $_EVENT_TYPE_AWARD,
    );
  }

  // The figure that gives hints, which may be wrong

  private get undugSpots(): readonly SpTreaDigData[] {
    return this.$_digInfo?.filter(({ $_status }) => $_status !== SpotStatus.DUG) ?? [];
  }
  private randomSpot(): number {
    const spots = this.undugSpots;
    return spots.length ? randomOf(spots).$_posId : 1 + Math.floor(Math.random() * (this.f_map?.f_posLen ?? 1));
  }
  /** Spot with the figure. If the player has already dug at this spot, the figure moves to another one. */
  get f_tipsPos(): number {
    const current = this.$_tipsPos.get(this.$_mapCount);
    const isDug = this.undugSpots.length > 0 && this.undugSpots.every(({ $_posId }) => $_posId !== current);
    const pos = current && !isDug ? current : this.randomSpot();
    this.$_tipsPos.set(this.$_mapCount, pos);
    return pos;
  }
  get f_tipsDesc(): string {
    this.$_tipsDesc ||= randomHint();
    return this.$_tipsDesc;
  }
  f_setNextTipPos(): void {
    const spots = this.undugSpots;
    if (spots.length) this.$_tipsPos.set(this.$_mapCount, randomOf(spots).$_posId);
    else this.$_tipsPos.delete(this.$_mapCount);
  }
  /** Lets the figure comment on a dig. If the player has dug at its spot, it moves to another one. */
  f_postTipsChange(pos: number): void {
    const type = this.f_getType(this.f_getSpot(pos));
    if (pos === this.$_tipsPos.get(this.$_mapCount)) {
      this.f_setNextTipPos();
      this.$_tipsDesc = word(COMMENTS_ON_HINTED_SPOT[type] ?? COMMENTS_ON_HINTED_SPOT[$_EVENT_TYPE_NORMAL]);
    } else {
      const isGood = type === $_EVENT_TYPE_NORMAL || type === $_EVENT_TYPE_AWARD;
      this.$_tipsDesc = word(isGood ? COMMENTS_ON_OTHER_SPOT.good : COMMENTS_ON_OTHER_SPOT.bad);
    }
    this.raise(SpiritTreasureEvent.$_TIPS_UPDATE);
  }

  // Gifts and levels

  f_onGift(id: number): void {
    this.$_getGiftArr = [...this.$_getGiftArr, id];
    this.raise(SpiritTreasureEvent.$_GIFT_GET, id);
    this.updateReds();
  }
  /** Returns whether the player can claim a gift. */
  f_giftRed(): boolean {
    const isReady = ({ id, $_need }: { id: number; $_need: number }) =>
      $_need <= this.$_giftScore && !this.$_getGiftArr.includes(id);
    return GameManager.cvo.f_getSptreaGift().f_getAllInfo().some(isReady);
  }
  /** Returns the group of the next unclaimed gift. */
  f_getCurGiftGroup(): number {
    if (!this.$_getGiftArr.length) return 0;
    const gifts = GameManager.cvo.f_getSptreaGift();
    const next = gifts.f_getAllInfo().find(({ id }) => !this.$_getGiftArr.includes(id));
    return next?.$_group ?? gifts.f_getMaxGroup();
  }
  f_getLvByMapCount(count: number): number {
    const levels = GameManager.cvo.f_getSptreaLimit();
    const level = levels.f_getAllInfo().find(({ $_need }) => $_need > count) ?? levels.f_getMaxCvo();
    return level?.$_phase ?? 0;
  }
  /** The player's level in the treasure dig, calculated from the number of finished maps. */
  get f_level(): number {
    return this.f_getLvByMapCount(this.$_mapCount);
  }

  /** Number of map items that the player owns. */
  get f_mapsHeld(): number {
    const [map] = GameManager.cvo.f_getSptreaConst().f_getCosts(DigConstant.MAP);
    return map ? models.f_getItems().f_getCountByBase(map.$_baseId) : 0;
  }
  f_allRed(): boolean {
    if (!this.$_digInfo || (!this.f_mapsHeld && (!this.$_mapId || !this.$_digInfo.length))) return false;
    return this.f_digsLeft > 0 || this.f_giftRed();
  }
  override get reds(): Reds {
    return { [RedId.TREASURE_DIG]: () => this.f_allRed() };
  }
}

const randomHint = () => randomOf(word('spiritTreasureIV1').split('|'));
