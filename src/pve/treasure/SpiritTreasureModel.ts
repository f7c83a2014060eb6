import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import type { Answer } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import type { SpiritTreasureInfoCMD, SpTreaDigData } from './messages';
import { DigLabel, SpiritTreasureConst, SpiritTreasureEvent, SpotStatus } from './SpiritTreasureConst';
import type { SpiritTreasureEventCVO, SpiritTreasureMapCVO, SpiritTreasurePhaseCVO } from './tables';

const { $_EVENT_TYPE_NORMAL, $_EVENT_TYPE_AWARD, $_EVENT_TYPE_FIGHT, $_EVENT_TYPE_BOOM } = SpiritTreasureConst;
/** Text of the hint if the player has dug at the hinted spot, by event type. */
const RIGHT_HINTS: Readonly<Record<number, string>> = {
  [$_EVENT_TYPE_NORMAL]: 'spiritTreasureIV14',
  [$_EVENT_TYPE_AWARD]: 'spiritTreasureIV15',
  [$_EVENT_TYPE_FIGHT]: 'spiritTreasureIV16',
  [$_EVENT_TYPE_BOOM]: 'spiritTreasureIV17',
};
const WRONG_HINTS = { good: 'spiritTreasureIV18', bad: 'spiritTreasureIV19' };

const pick = <T>(all: readonly T[]): T => all[Math.floor(Math.random() * all.length)];

/** State of the treasure dig: the current map with its spots, the hint, the score and its gifts. */
export class SpiritTreasureModel extends BaseModel_T {
  declare $_phase: number;
  /** Row of the phase table. */
  declare mId: number;
  declare private $_mapId: number;
  /** Spots in display order, undefined until the server has sent them. */
  declare $_digInfo: readonly SpTreaDigData[] | undefined;
  declare $_breakTime: number;
  declare $_getGiftArr: readonly number[];
  declare $_giftScore: number;
  declare private $_mapCount: number;
  /** Spot of the hint, by the number of maps that were finished before. */
  declare $_tipsPos: Map<number, number>;
  declare $_tipsDesc: string;
  /** Whether the map is open. */
  declare $_isInView: boolean;
  /** Whether the server has given the reward of the last fight. */
  declare $_hasAward: boolean;
  /** Spot in the dig request that the server has not answered yet. */
  declare private digging: SpTreaDigData | undefined;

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
    this.digging = undefined;
    EventFunManager.f_addFun(models.f_getItems(), ItemsEvent.$_ITEM_UPDATE_EVENT, this.f_invalidRed, this);
  }
  /** If the response to a dig was lost, the player does not fight the monster but still claims its reward. */
  override f_afterLogin(): void {
    const { digging: before } = this;
    this.digging = undefined;
    if (!before) return;
    // Wait, because the current state of the map can arrive after the login.
    Manager_T.$_socket.f_whenProcessed(() => {
      const spot = this.f_getSpot(before.$_posId);
      if (spot?.$_eventId !== before.$_eventId || spot.$_status !== SpotStatus.DUG) return;
      if (this.f_getType(spot) === $_EVENT_TYPE_FIGHT) controls.$_spTrea.f_sendBattFinish(spot.$_posId);
    });
  }
  private f_invalidRed(): void {
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  // Map

  get f_mapId(): number {
    return this.$_mapId;
  }
  set f_mapId(v: number) {
    const before = this.$_mapId;
    this.$_mapId = v;
    if (before && before !== v) this.raise(SpiritTreasureEvent.$_NEXT_MAP);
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
  /** Number of spots that can still be dug on this map. */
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
    this.$_phase = $_phase;
    this.mId = mId;
    this.f_mapId = f_mapId;
    Object.assign(this, info);
    this.f_mapCount = f_mapCount;
    this.raise(SpiritTreasureEvent.$_UPDATE_INFO);
    this.f_invalidRed();
    if (!this.f_map || this.$_tipsPos.has(f_mapCount)) return;
    this.$_tipsPos.set(f_mapCount, this.randomSpot());
    this.$_tipsDesc = randomHint();
  }
  f_expectDig(pos: number): void {
    const spot = this.f_getSpot(pos);
    this.digging = spot?.$_status === SpotStatus.DUG ? undefined : spot;
  }
  f_onDig(pos: number, breakTime: number): void {
    const spot = this.f_getSpot(pos);
    this.digging = undefined;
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
    this.f_invalidRed();
  }
  f_onBattleAward(pos: number): void {
    const spot = this.f_getSpot(pos);
    if (spot) spot.$_status = SpotStatus.DUG;
    this.raise(SpiritTreasureEvent.$_BATTLE_AWARD_POST);
    this.f_invalidRed();
  }
  f_onNoAward(): void {
    this.$_hasAward = false;
  }
  f_onDouble(): void {
    this.raise(SpiritTreasureEvent.$_DOUBLE_POST);
    this.f_invalidRed();
  }

  // Scan, which reveals the big reward

  f_onScan(): void {
    for (const spot of this.$_digInfo ?? [])
      if (this.f_getType(spot) === $_EVENT_TYPE_AWARD) spot.$_status = SpotStatus.SEEN;
    this.raise(SpiritTreasureEvent.$_SCAN_POST);
  }
  get f_haveScan(): boolean {
    return !!this.$_digInfo?.some(({ $_status }) => $_status === SpotStatus.SEEN);
  }
  get f_haveGetAward(): boolean {
    return !!this.$_digInfo?.some(
      (spot) => spot.$_status === SpotStatus.DUG && this.f_getType(spot) === $_EVENT_TYPE_AWARD,
    );
  }

  // Hint, which may be wrong

  private get undug(): readonly SpTreaDigData[] {
    return this.$_digInfo?.filter(({ $_status }) => $_status !== SpotStatus.DUG) ?? [];
  }
  private randomSpot(): number {
    const left = this.undug;
    return left.length ? pick(left).$_posId : 1 + Math.floor(Math.random() * (this.f_map?.f_posLen ?? 1));
  }
  /** Spot of the hint. It is never a spot that has been dug, even if the response to the dig was lost. */
  get f_tipsPos(): number {
    const before = this.$_tipsPos.get(this.$_mapCount);
    const isDug = this.undug.length > 0 && this.undug.every(({ $_posId }) => $_posId !== before);
    const pos = before && !isDug ? before : this.randomSpot();
    this.$_tipsPos.set(this.$_mapCount, pos);
    return pos;
  }
  get f_tipsDesc(): string {
    this.$_tipsDesc ||= randomHint();
    return this.$_tipsDesc;
  }
  f_setNextTipPos(): void {
    const left = this.undug;
    if (left.length) this.$_tipsPos.set(this.$_mapCount, pick(left).$_posId);
    else this.$_tipsPos.delete(this.$_mapCount);
  }
  f_postTipsChange(pos: number): void {
    const type = this.f_getType(this.f_getSpot(pos));
    if (pos === this.$_tipsPos.get(this.$_mapCount)) {
      this.f_setNextTipPos();
      this.$_tipsDesc = word(RIGHT_HINTS[type] ?? RIGHT_HINTS[$_EVENT_TYPE_NORMAL]);
    } else {
      const isGood = type === $_EVENT_TYPE_NORMAL || type === $_EVENT_TYPE_AWARD;
      this.$_tipsDesc = word(isGood ? WRONG_HINTS.good : WRONG_HINTS.bad);
    }
    this.raise(SpiritTreasureEvent.$_TIPS_UPDATE);
  }

  // Gifts and levels

  f_onGift(id: number): void {
    this.$_getGiftArr = [...this.$_getGiftArr, id];
    this.raise(SpiritTreasureEvent.$_GIFT_GET, id);
    this.f_invalidRed();
  }
  f_giftRed(): boolean {
    const isReady = ({ id, $_need }: { id: number; $_need: number }) =>
      $_need <= this.$_giftScore && !this.$_getGiftArr.includes(id);
    return GameManager.cvo.f_getSptreaGift().f_getAllInfo().some(isReady);
  }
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
  get f_level(): number {
    return this.f_getLvByMapCount(this.$_mapCount);
  }

  /** Number of map items that the player owns. */
  get f_mapsHeld(): number {
    const [map] = GameManager.cvo.f_getSptreaConst().f_getCosts(DigLabel.MAP);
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

const randomHint = () => pick(word('spiritTreasureIV1').split('|'));
