import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { ConditionVO } from '../../core/config/ConditionVO';
import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { CardConfigCVO, commonStats, reach } from '../../hero/cards/CardConfigCVO';
import { CardType } from '../../hero/cards/CardType';
import { EqmEvent } from '../../hero/equipment/EqmConst';
import { BATTLE_POSITIONS } from '../../hero/lineup/IHeroModel';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { JingLingConst, JingLingEvent } from './JingLingConst';
import { JingLingInfo } from './records';

const { $_NOT_HAVE_POS, $_UPGRADE_LV, $_UPGRADE_STEP, $_UPGRADE_NONE } = JingLingConst;
const { $_RED_NONE, $_RED_UPGRADE, $_RED_JUEXING } = JingLingConst;
/** If a function unlocks above this role level, it is not part of the game yet. */
const MAX_EXISTING_LEVEL = 666;
/** Default time between two normal attacks, in milliseconds. */
const ATTACK_SPACE = 1000;
/** Invalidation flag: an item or currency that upgrades cost has changed. */
const COSTS_CHANGED = 1;
/** Invalidation flag: the red dots have been recalculated. */
const REDS_CHANGED = 2;
const STATS = [
  ...(Object.keys(commonStats) as (keyof typeof commonStats)[]),
  ...(['$_attackSpeed', '$_ignoreDefense', '$_ignoreDec', '$_location'] as const),
  ...(Object.keys(reach) as (keyof typeof reach)[]),
];

/** The next possible upgrade, and for a level-up whether the player can pay for it (1 or 0). */
export type UpgradeState = [state: number, levels?: number];

/** The player's spirits. */
export class JingLingModel extends BaseModel_T {
  /** Playback speed of most figures on the spirit screen. */
  get $_speed(): number {
    return 0.7;
  }

  /** By place, in ascending order. */
  declare $_myJingLingData: Map<number, JingLingInfo>;
  /** Places in display order. */
  declare $_myJingLingArr: number[];
  /** By the battle position that wears them. */
  declare $_onHeroMap: Map<number, JingLingInfo>;
  /** Place of the spirit that takes part in battles, 0 for none. */
  declare $_onBattlePos: number;
  /** Ids of all spirits that the player has ever owned, and of the activated pairs. */
  declare $_bookIdList: number[];
  declare $_bookActiveIdList: number[];

  /** Place of the spirit on the spirit screen: 0 for none, -1 for a spirit that the player does not own. */
  declare $_selectPos: number;
  declare $_noneJingLingInfo: JingLingInfo | undefined;
  /** True if the spirit screen was opened from the book. */
  declare $_fromBookLink: boolean;
  /** Place of the spirit that the rebirth screen selects first, 0 for none. */
  declare $_csSelectPos: number;

  /** Possible upgrades by place, as a sum of the `$_RED_` constants. */
  declare $_jingLingRedList: Map<number, number>;
  /** Battle positions whose spirit can be upgraded, and those for which there is a better spirit. */
  declare private heroReds: Set<number>;
  declare private betterReds: Set<number>;
  declare private isRed: boolean;
  declare private isHeroRed: boolean;
  declare $_jingLingBookRed: boolean;

  override f_init(): void {
    this.$_selectPos = this.$_onBattlePos = this.$_csSelectPos = 0;
    this.$_myJingLingData = new Map();
    this.$_onHeroMap = new Map();
    this.$_jingLingRedList = new Map();
    this.heroReds = new Set();
    this.betterReds = new Set();
    this.$_myJingLingArr = [];
    this.$_bookIdList = [];
    this.$_bookActiveIdList = [];
    this.$_noneJingLingInfo = undefined;
    this.$_fromBookLink = this.isRed = this.isHeroRed = this.$_jingLingBookRed = false;

    const { $_ITEM_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT } = ItemsEvent;
    for (const event of [$_ITEM_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT, EqmEvent.$_EQM_WEAR_CHANGE]) {
      EventFunManager.f_addFun(models.f_getItems(), event, this.markCostsChanged, this);
    }
    EventFunManager.f_addFun(models.$_roleDispatcher, RoleEvent.$_UPDATE_COIN, this.markCostsChanged, this);
  }
  private markCostsChanged(): void {
    this.f_invalidate(COSTS_CHANGED);
  }
  override f_newLevel(): void {
    this.f_invalidate(COSTS_CHANGED);
  }
  override f_draw(): void {
    if (this.f_isInvalid(COSTS_CHANGED)) this.f_checkRed();
  }

  // Server messages

  f_initData(spirits: JingLingInfo[], collected: number[], onBattle: number, pairs: number[]): void {
    const isOther = onBattle !== this.$_onBattlePos;
    // The server may have spirits that the client's tables do not contain.
    const known = spirits.filter(({ cvo }) => cvo);
    for (const info of known) info.$_isMy = true;
    this.$_onHeroMap = new Map(known.flatMap((info) => (info.$_heroPos ? [[info.$_heroPos, info]] : [])));
    this.$_myJingLingData = new Map([...known].sort((a, b) => a.pos - b.pos).map((info) => [info.pos, info]));
    this.$_bookIdList = collected;
    this.$_onBattlePos = onBattle;
    this.$_bookActiveIdList = pairs;
    this.f_sortData();
    this.f_checkRed();
    this.raise(JingLingEvent.$_DATA_UPDATE);
    this.raise(JingLingEvent.$_FLUSH_BOOK);
    if (isOther) this.f_changeJingLingModel();
  }
  /** Spirits that are worn come first, then the ones with more power. */
  f_sortData(): void {
    const fights = new Map(this.all.map((info) => [info, info.f_fight]));
    const strength = (info: JingLingInfo) => fights.get(info) ?? 0;
    this.$_myJingLingArr = this.all
      .sort((a, b) => Number(b.$_heroPos > 0) - Number(a.$_heroPos > 0) || strength(b) - strength(a))
      .map(({ pos }) => pos);
  }

  // Queries

  private get all(): JingLingInfo[] {
    return [...this.$_myJingLingData.values()];
  }
  /** True if spirits exist in this version of the game. */
  get f_isShow(): boolean {
    const conditions = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_JINGLING)?.$_conds ?? [];
    return !conditions.some(({ $_type, $_value }) => $_type === ConditionVO.$_LEVEL && $_value > MAX_EXISTING_LEVEL);
  }
  get f_getArrData(): readonly number[] {
    return this.$_myJingLingArr;
  }
  f_getJingLingInfoByPos(place: number): JingLingInfo | undefined {
    return place === $_NOT_HAVE_POS ? this.$_noneJingLingInfo : this.$_myJingLingData.get(place);
  }
  get f_selectInfo(): JingLingInfo | undefined {
    return this.f_getJingLingInfoByPos(this.$_selectPos);
  }
  f_getInfoByHeroPos(position: number): JingLingInfo | undefined {
    return this.$_onHeroMap.get(position);
  }
  /**
   * Returns the player's spirit with this id. If there is none, returns a new object, which is stored in the model with
   * `isKept`.
   */
  f_getInfoByJingLingId(spirit: number, isKept = false): JingLingInfo {
    const own = spirit && this.all.find(({ id }) => id === spirit);
    return own || (isKept ? this.f_createNoneInfo(spirit) : this.f_createInfoByJingLingId(spirit));
  }
  f_getInfoByItemId(item: number): JingLingInfo {
    return this.f_getInfoByJingLingId(GameManager.cvo.f_getItem().f_getCvo(item)?.$_mapId ?? 0);
  }
  f_createInfoByJingLingId(id: number): JingLingInfo {
    return new JingLingInfo({ pos: $_NOT_HAVE_POS, id, $_nowLv: 1 });
  }
  /** Without an id, uses the first spirit of the table. */
  f_createNoneInfo(spirit = 0): JingLingInfo {
    this.$_noneJingLingInfo = this.f_createInfoByJingLingId(spirit || GameManager.cvo.f_getJingLing().f_noneId);
    return this.$_noneJingLingInfo;
  }
  /**
   * Returns the place of the spirit with this id. If the player does not own it, the place is -1 and the model stores
   * an object for it.
   */
  f_getFirstPos(spirit = 0): number {
    return this.f_getInfoByJingLingId(spirit, true).pos;
  }
  /** Sorted by quality, best first. */
  f_getWearList(): JingLingInfo[] {
    const quality = ({ cvo }: JingLingInfo) => cvo?.$_quality ?? 0;
    return this.all.sort((a, b) => quality(b) - quality(a) || b.$_heroPos - a.$_heroPos);
  }
  /** Returns the spirits that have been upgraded, which are the ones that can be reborn. */
  f_getCsData(): JingLingInfo[] {
    return this.f_getWearList().filter((info) => info.canHuiShou);
  }
  /** Returns true if an unused spirit has more power. */
  f_checkFight(info: JingLingInfo): boolean {
    return this.bestSpare > info.f_fight;
  }
  /** Power of the strongest unused spirit. */
  private get bestSpare(): number {
    return Math.max(...this.all.flatMap((info) => (info.$_heroPos ? [] : info.f_fight)));
  }
  f_getUpgradeBtnState(info: JingLingInfo): UpgradeState {
    const rest = info.f_nowLvBig - info.$_nowLv;
    if (rest > 0) return [$_UPGRADE_LV, Math.min(info.f_getMetrialLv(), info.f_getMoneyLv(), 1)];
    return [rest === 0 && info.$_nowStepLv < (info.cvo?.$_stepBigLv ?? 0) ? $_UPGRADE_STEP : $_UPGRADE_NONE];
  }
  /** Shows the next or the previous spirit on the spirit screen. */
  f_changeShowId(isBackwards = false): void {
    const { $_myJingLingArr: places } = this;
    if (places.length < 2) return;
    const at = places.indexOf(this.$_selectPos);
    if (isBackwards) this.$_selectPos = places.at(at > 0 ? at - 1 : -1) as number;
    else this.$_selectPos = places[(at + 1) % places.length];
    this.raise(JingLingEvent.$_CHANGE_ID);
  }

  // Battles

  f_getBattleItemByInfo(info: JingLingInfo | undefined): BattleCardItem | undefined {
    if (!this.f_isShow || !this.$_onBattlePos || !info?.cvo) return undefined;
    const item = new BattleCardItem();
    item.$_serverId = JingLingConst.$_JINGLING_MY_ITEM_ID;
    item.f_setValue(info.id, info.f_attr);
    item.f_setIsJingling(info.id, true, info.$_nowLv, info.$_nowStepLv, info.$_jueXingLv);
    return item;
  }
  /** Returns the spirit that takes part in battles. */
  f_getBattleItem(): BattleCardItem | undefined {
    return this.f_getBattleItemByInfo(this.f_getJingLingInfoByPos(this.$_onBattlePos));
  }
  /** Returns a battle object for any spirit, even if the player does not own it. */
  f_getBattleItemById(spirit: number): BattleCardItem | undefined {
    return this.f_getBattleItemByInfo(this.f_getInfoByJingLingId(spirit));
  }
  f_cardInfoCVO2(spirit: number, _level: number, _step: number, awakened: number, isSelf: boolean): CardConfigCVO {
    const row = GameManager.cvo.f_getJingLing().f_getCVO(spirit);
    const { $_JINGLING_MY_CARD_ID, $_JINGLING_OTHER_CARD_ID } = JingLingConst;
    return new CardConfigCVO({
      id: isSelf ? $_JINGLING_MY_CARD_ID : $_JINGLING_OTHER_CARD_ID,
      $_heroBase: spirit,
      $_type: CardType.$_JINGLING,
      $_skillModel: true,
      ...(row && {
        $_name: row.$_name,
        $_modelID: row.$_mode_ID,
        $_scale: row.$_scale,
        $_quality: GameManager.cvo.f_getJingLing().f_getQualityStr(row.$_quality),
        $_normalSkill: row.f_normalSkill,
        $_normalSkillCd: row.$_normalSkillCd || ATTACK_SPACE,
        $_angerSkill: row.f_getAngerSkill(awakened),
        $_angerSkillPer: row.f_getSkillAddPer(awakened),
        ...Object.fromEntries(STATS.map((name) => [name, row[name]])),
      }),
    });
  }
  f_cardInfoCVO({ id, $_nowLv, $_nowStepLv, $_jueXingLv }: JingLingInfo, isSelf: boolean): CardConfigCVO {
    return this.f_cardInfoCVO2(id, $_nowLv, $_nowStepLv, $_jueXingLv, isSelf);
  }
  get f_myOnBattleCardCVO(): CardConfigCVO | undefined {
    const info = this.f_getJingLingInfoByPos(this.$_onBattlePos);
    return info && this.f_cardInfoCVO(info, true);
  }
  /** Replaces the spirit in the current battle. */
  f_changeJingLingModel(): void {
    controls.$_battle.f_objectList?.f_getSelfJingLing()?.f_changeModel(this.f_getBattleItem());
  }

  // Red dots

  f_checkRed(): void {
    if (!this.f_isShow || !OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING)) {
      this.heroReds.clear();
      this.betterReds.clear();
      this.$_jingLingRedList.clear();
      return;
    }
    this.$_jingLingRedList = new Map(this.all.map((info) => [info.pos, this.f_checkOneRed(info)]));
    this.updateHeroReds();
    this.isRed = this.all.some(({ $_heroPos, pos }) => $_heroPos && this.f_getJingLingRed(pos));
    this.$_jingLingBookRed =
      OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING_BOOK) &&
      GameManager.cvo
        .f_getJingLing()
        .$_bookData.f_keys.some((id) => this.f_getBookState(id) === JingLingConst.$_JINGLING_BOOK_CAN_ACTIVE);
    this.f_invalidate(REDS_CHANGED);
    this.raise(JingLingEvent.$_CHANGE_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.SPIRITS]: () => this.isRed || this.heroReds.size > 0 || models.f_getSpiritEquip().f_allRed,
      [RedId.SPIRITS_WORN]: () => this.isHeroRed,
      [RedId.SPIRIT_BOOK]: () => this.$_jingLingBookRed,
    };
  }
  /** Returns the possible upgrades of a spirit. */
  f_checkOneRed(info: JingLingInfo): number {
    let red: number = $_RED_NONE;
    const [state, levels] = this.f_getUpgradeBtnState(info);
    const canStep = () => GainLossVO.f_isAllEnough([...info.f_getUpStepCostMoney(), ...info.f_getUpStepCost()]);
    if (state === $_UPGRADE_LV ? levels : state === $_UPGRADE_STEP && canStep()) red += $_RED_UPGRADE;
    const isMaxed = info.$_jueXingLv >= (info.cvo?.$_jueXingBigLv ?? 0);
    if (!isMaxed && GainLossVO.f_isAllEnough(info.f_getJueXingCost())) red += $_RED_JUEXING;
    return red;
  }
  /** Called after the bag or the line-up has changed. */
  f_checkHeroRed(): void {
    if (!this.f_isShow) return;
    this.updateHeroReds();
    this.raise(JingLingEvent.$_CHANGE_RED);
  }
  private updateHeroReds(): void {
    this.heroReds.clear();
    this.betterReds.clear();
    const hasSpare = this.$_onHeroMap.size < this.$_myJingLingData.size;
    const best = this.bestSpare;
    const heroes = models.f_getItems().f_getHeroStore();
    for (const position of BATTLE_POSITIONS) {
      const hero = heroes.f_getItemByPos(position);
      if (!hero) continue;
      const worn = this.f_getInfoByHeroPos(position);
      if (hasSpare && (!worn || best > worn.f_fight)) this.betterReds.add(position);
      const canGrow = !!worn && this.f_getJingLingRed(worn.pos) !== $_RED_NONE;
      const canEquip = models.f_getSpiritEquip().f_heroRed(hero);
      if (this.betterReds.has(position) || canGrow || canEquip) this.heroReds.add(position);
    }
    this.isHeroRed = this.betterReds.size > 0;
    this.f_invalidate(REDS_CHANGED);
  }
  f_getHeroRed(position: number): boolean {
    return this.heroReds.has(position);
  }
  f_getHeroBetterRed(position: number): boolean {
    return this.betterReds.has(position);
  }
  f_getJingLingRed(place: number): number {
    return this.$_jingLingRedList.get(place) ?? $_RED_NONE;
  }

  // Book

  f_getBookState(pair: number): number {
    if (this.$_bookActiveIdList.includes(pair)) return JingLingConst.$_JINGLING_BOOK_ACTIVED;
    const row = GameManager.cvo.f_getJingLing().f_getBookCVO(pair);
    // Some entries consist of only one spirit.
    const ids = [row?.$_leftId, row?.$_rightId].filter(Boolean) as number[];
    const collected = ids.filter((id) => this.$_bookIdList.includes(id)).length;
    if (!collected) return JingLingConst.$_JINGLING_BOOK_CANT_ACTIVE;
    return collected === ids.length
      ? JingLingConst.$_JINGLING_BOOK_CAN_ACTIVE
      : JingLingConst.$_JINGLING_BOOK_CAN_ACTIVE_ONE;
  }

  /**
   * Shows why the server refused. The code can belong to the notice table or to the error table; unknown codes are
   * shown as numbers.
   */
  f_checkErrMsg(code: number): void {
    const notice = GameManager.cvo.f_getTextData().f_getCVO(code)?.$_content;
    FloatMsg.f_show(notice || GameManager.cvo.f_getErrorCode().f_getContent(code) || `${code}`);
  }
}
