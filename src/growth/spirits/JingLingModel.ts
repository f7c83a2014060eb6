import { BattleCardItem } from '../../battle/units/BattleCardItem';
import { ConditionVO } from '../../core/config/ConditionVO';
import { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { CardConfigCVO, commonStats, movement } from '../../hero/cards/CardConfigCVO';
import { CardType } from '../../hero/cards/CardType';
import { EqmEvent } from '../../hero/equipment/EqmConst';
import { BATTLE_POSITIONS } from '../../hero/lineup/IHeroModel';
import { RedId } from '../../home/red/RedId';
import { ItemsEvent } from '../../items/stores/ItemsConst';
import { JingLingConst, JingLingEvent } from './JingLingConst';
import { JingLingInfo } from './records';

const { $_NOT_HAVE_POS, $_UPGRADE_LV, $_UPGRADE_STEP, $_UPGRADE_NONE } = JingLingConst;
const { $_RED_NONE, $_RED_UPGRADE, $_RED_JUEXING } = JingLingConst;
/** A function that unlocks above this role level does not exist yet in this version of the game. */
const MAX_ROLE_LEVEL = 666;
/** Default time between two normal attacks, in milliseconds. */
const ATTACK_INTERVAL = 1000;
/** Invalidation flag: the player's items, equipment or level have changed, so the red dots must be computed again. */
const COSTS_CHANGED = 1;
/** Columns that spirits and cards have in common. */
const COMMON_COLUMNS = [
  ...(Object.keys(commonStats) as (keyof typeof commonStats)[]),
  '$_attackSpeed',
  '$_ignoreDefense',
  '$_ignoreDec',
  '$_location',
  ...(Object.keys(movement) as (keyof typeof movement)[]),
] as const;

/**
 * The next upgrade of a spirit, an `$_UPGRADE_` constant. With `$_UPGRADE_LV`, the second value is 1 if the player can
 * pay for the next level, otherwise 0.
 */
export type UpgradeState = [state: number, levels?: number];

/**
 * The player's spirits, and the spirit book. The book contains pairs of spirits. If the player has owned both spirits
 * of a pair, he can activate the pair, which strengthens his line-up.
 */
export class JingLingModel extends BaseModel_T {
  /** Playback speed of the figures that are slowed down on the spirit screen. */
  get $_speed(): number {
    return 0.7;
  }

  /** The player's spirits by slot (`JingLingInfo.pos`), in ascending order. */
  declare $_myJingLingData: Map<number, JingLingInfo>;
  /** Slots of the player's spirits in the order in which the spirit screen shows them. */
  declare $_myJingLingArr: number[];
  /** The worn spirits by the battle position of their wearer. */
  declare $_onHeroMap: Map<number, JingLingInfo>;
  /** Slot of the spirit that takes part in battles, 0 for none. */
  declare $_onBattlePos: number;
  /** Table ids of all spirits that the player has ever owned. */
  declare $_bookIdList: number[];
  /** Ids of the pairs of spirits that the player has activated in the book of spirits. */
  declare $_bookActiveIdList: number[];

  /** Slot of the spirit on the spirit screen: 0 for none, -1 for `$_noneJingLingInfo`. */
  declare $_selectPos: number;
  /** A spirit on the spirit screen that the player does not own. */
  declare $_noneJingLingInfo: JingLingInfo | undefined;
  /** True if the spirit screen was opened from the book. */
  declare $_fromBookLink: boolean;
  /** Slot of the spirit that the rebirth screen selects first, 0 for none. */
  declare $_csSelectPos: number;

  /** Possible upgrades of each spirit by slot, as a sum of `$_RED_` constants. */
  declare $_jingLingRedList: Map<number, number>;
  /** Battle positions for which there is something to do: a better spirit, an upgrade or, if all spirits are worn, equipment. */
  declare private heroReds: Set<number>;
  /** Battle positions for which the player has a better spirit that no hero wears. */
  declare private betterReds: Set<number>;
  /** True if a worn spirit can be upgraded. */
  declare private canUpgradeWorn: boolean;
  /** True if there is a better spirit for one of the heroes. */
  declare private hasBetterSpirit: boolean;
  /** True if a pair in the book can be activated. */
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
    this.$_fromBookLink = this.canUpgradeWorn = this.hasBetterSpirit = this.$_jingLingBookRed = false;

    const { $_ITEM_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT } = ItemsEvent;
    for (const event of [$_ITEM_UPDATE_EVENT, $_EQUIP_UPDATE_EVENT, EqmEvent.$_EQM_WEAR_CHANGE]) {
      EventFunManager.f_addFun(models.f_getItems(), event, this.markCostsChanged, this);
    }
  }
  private markCostsChanged(): void {
    this.f_invalidate(COSTS_CHANGED);
  }
  /** The new level may have unlocked spirits. */
  override f_newLevel(): void {
    this.markCostsChanged();
  }
  override f_draw(): void {
    if (this.f_isInvalid(COSTS_CHANGED)) this.f_checkRed();
  }

  // Server messages

  /**
   * Stores the spirits that the server has sent. `collected` contains the ids of all spirits that the player has ever
   * owned, `onBattle` is the slot of the spirit that takes part in battles, and `pairs` are the activated pairs.
   */
  f_initData(spirits: JingLingInfo[], collected: number[], onBattle: number, pairs: number[]): void {
    const hasNewFighter = onBattle !== this.$_onBattlePos;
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
    if (hasNewFighter) this.f_changeJingLingModel();
  }
  /** Sorts the spirits for the spirit screen: worn ones first, then by power. */
  f_sortData(): void {
    // Calculate the power of each spirit only once, because that is slow.
    const powers = new Map(this.all.map((info) => [info, info.f_fight]));
    const powerOf = (info: JingLingInfo) => powers.get(info) ?? 0;
    this.$_myJingLingArr = this.all
      .sort((a, b) => Number(b.$_heroPos > 0) - Number(a.$_heroPos > 0) || powerOf(b) - powerOf(a))
      .map(({ pos }) => pos);
  }

  // Queries

  private get all(): JingLingInfo[] {
    return [...this.$_myJingLingData.values()];
  }
  /** True if spirits exist in this version of the game. */
  get f_isShow(): boolean {
    const conditions = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_JINGLING)?.$_conds ?? [];
    return !conditions.some(({ $_type, $_value }) => $_type === ConditionVO.$_LEVEL && $_value > MAX_ROLE_LEVEL);
  }
  get f_getArrData(): readonly number[] {
    return this.$_myJingLingArr;
  }
  f_getJingLingInfoByPos(slot: number): JingLingInfo | undefined {
    return slot === $_NOT_HAVE_POS ? this.$_noneJingLingInfo : this.$_myJingLingData.get(slot);
  }
  get f_selectInfo(): JingLingInfo | undefined {
    return this.f_getJingLingInfoByPos(this.$_selectPos);
  }
  f_getInfoByHeroPos(position: number): JingLingInfo | undefined {
    return this.$_onHeroMap.get(position);
  }
  /**
   * Returns the player's spirit with this table id. If he does not own it, creates an object for it. With `isStored`,
   * that object also becomes `$_noneJingLingInfo`.
   */
  f_getInfoByJingLingId(spirit: number, isStored = false): JingLingInfo {
    const owned = spirit && this.all.find(({ id }) => id === spirit);
    return owned || (isStored ? this.f_createNoneInfo(spirit) : this.f_createInfoByJingLingId(spirit));
  }
  f_getInfoByItemId(item: number): JingLingInfo {
    return this.f_getInfoByJingLingId(GameManager.cvo.f_getItem().f_getCvo(item)?.$_mapId ?? 0);
  }
  f_createInfoByJingLingId(id: number): JingLingInfo {
    return new JingLingInfo({ pos: $_NOT_HAVE_POS, id, $_nowLv: 1 });
  }
  /**
   * Creates the object for a spirit that the player does not own. Without an id, uses the first spirit of the table.
   */
  f_createNoneInfo(spirit = 0): JingLingInfo {
    this.$_noneJingLingInfo = this.f_createInfoByJingLingId(spirit || GameManager.cvo.f_getJingLing().f_noneId);
    return this.$_noneJingLingInfo;
  }
  /**
   * Returns the slot of the spirit with this table id. If the player does not own it, stores an object for it in
   * `$_noneJingLingInfo` and returns -1.
   */
  f_getFirstPos(spirit = 0): number {
    return this.f_getInfoByJingLingId(spirit, true).pos;
  }
  /** Returns the player's spirits, best quality first. */
  f_getWearList(): JingLingInfo[] {
    const quality = ({ cvo }: JingLingInfo) => cvo?.$_quality ?? 0;
    return this.all.sort((a, b) => quality(b) - quality(a) || b.$_heroPos - a.$_heroPos);
  }
  /** Returns the spirits that can be reborn: those that have been upgraded. */
  f_getCsData(): JingLingInfo[] {
    return this.f_getWearList().filter((info) => info.canHuiShou);
  }
  /** Returns true if an unworn spirit is stronger than `info`. */
  f_checkFight(info: JingLingInfo): boolean {
    return this.maxUnwornPower > info.f_fight;
  }
  /** Power of the strongest spirit that nobody wears. */
  private get maxUnwornPower(): number {
    return Math.max(...this.all.flatMap((info) => (info.$_heroPos ? [] : info.f_fight)));
  }
  f_getUpgradeBtnState(info: JingLingInfo): UpgradeState {
    const levelsLeft = info.f_nowLvBig - info.$_nowLv;
    if (levelsLeft > 0) return [$_UPGRADE_LV, Math.min(info.f_getMetrialLv(), info.f_getMoneyLv(), 1)];
    const hasNextStep = levelsLeft === 0 && info.$_nowStepLv < (info.cvo?.$_stepBigLv ?? 0);
    return [hasNextStep ? $_UPGRADE_STEP : $_UPGRADE_NONE];
  }
  /** Shows the next or the previous spirit on the spirit screen. */
  f_changeShowId(isBackwards = false): void {
    const { $_myJingLingArr: slots } = this;
    if (slots.length < 2) return;
    const index = slots.indexOf(this.$_selectPos);
    if (isBackwards) this.$_selectPos = slots.at(index > 0 ? index - 1 : -1) as number;
    else this.$_selectPos = slots[(index + 1) % slots.length];
    this.raise(JingLingEvent.$_CHANGE_ID);
  }

  // Battles

  /** Creates the battle object of a spirit. Returns undefined if `$_onBattlePos` is 0. */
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
  /** Same as `f_getBattleItemByInfo`, but takes a table id. The player does not have to own the spirit. */
  f_getBattleItemById(spirit: number): BattleCardItem | undefined {
    return this.f_getBattleItemByInfo(this.f_getInfoByJingLingId(spirit));
  }
  /** Creates the card that represents a spirit in a battle. `isSelf` is true for the player's spirit. */
  f_cardInfoCVO2(spirit: number, _level: number, _step: number, awakenings: number, isSelf: boolean): CardConfigCVO {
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
        $_normalSkillCd: row.$_normalSkillCd || ATTACK_INTERVAL,
        $_angerSkill: row.f_getAngerSkill(awakenings),
        $_angerSkillPer: row.f_getSkillAddPer(awakenings),
        ...Object.fromEntries(COMMON_COLUMNS.map((name) => [name, row[name]])),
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
  /** Replaces the spirit in the current battle with the one that now takes part in battles. */
  f_changeJingLingModel(): void {
    controls.$_battle.f_objectList?.f_getSelfJingLing()?.f_changeModel(this.f_getBattleItem());
  }

  // Red dots

  /** True if the player has unlocked spirits. He can receive some before. */
  private get isUnlocked(): boolean {
    return this.f_isShow && OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING);
  }
  f_checkRed(): void {
    if (!this.isUnlocked) {
      this.heroReds.clear();
      this.betterReds.clear();
      this.$_jingLingRedList.clear();
      return;
    }
    this.$_jingLingRedList = new Map(this.all.map((info) => [info.pos, this.f_checkOneRed(info)]));
    this.updateHeroReds();
    this.canUpgradeWorn = this.all.some(({ $_heroPos, pos }) => $_heroPos && this.f_getJingLingRed(pos));
    this.$_jingLingBookRed =
      OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING_BOOK) &&
      GameManager.cvo
        .f_getJingLing()
        .$_bookData.f_keys.some((id) => this.f_getBookState(id) === JingLingConst.$_JINGLING_BOOK_CAN_ACTIVE);
    this.updateReds();
    this.raise(JingLingEvent.$_CHANGE_RED);
  }
  override get reds(): Reds {
    return {
      [RedId.SPIRITS]: () => this.canUpgradeWorn || this.heroReds.size > 0 || models.f_getSpiritEquip().f_allRed,
      [RedId.SPIRITS_WORN]: () => this.hasBetterSpirit,
      [RedId.SPIRIT_BOOK]: () => this.$_jingLingBookRed,
    };
  }
  /** Returns the upgrades that the player can pay for, as a sum of `$_RED_` constants. */
  f_checkOneRed(info: JingLingInfo): number {
    let red: number = $_RED_NONE;
    const [state, levels] = this.f_getUpgradeBtnState(info);
    const canPayStep = () => GainLossVO.f_isAllEnough([...info.f_getUpStepCostMoney(), ...info.f_getUpStepCost()]);
    if ((state === $_UPGRADE_LV && levels) || (state === $_UPGRADE_STEP && canPayStep())) red += $_RED_UPGRADE;
    const isFullyAwakened = info.$_jueXingLv >= (info.cvo?.$_jueXingBigLv ?? 0);
    if (!isFullyAwakened && GainLossVO.f_isAllEnough(info.f_getJueXingCost())) red += $_RED_JUEXING;
    return red;
  }
  /** Updates the red dots of the heroes. Called after the bag or the line-up has changed. */
  f_checkHeroRed(): void {
    if (!this.isUnlocked) return;
    this.updateHeroReds();
    this.raise(JingLingEvent.$_CHANGE_RED);
  }
  private updateHeroReds(): void {
    this.heroReds.clear();
    this.betterReds.clear();
    const hasUnworn = this.$_onHeroMap.size < this.$_myJingLingData.size;
    const maxUnwornPower = this.maxUnwornPower;
    const heroes = models.f_getItems().f_getHeroStore();
    for (const position of BATTLE_POSITIONS) {
      const hero = heroes.f_getItemByPos(position);
      if (!hero) continue;
      const worn = this.f_getInfoByHeroPos(position);
      if (hasUnworn && (!worn || maxUnwornPower > worn.f_fight)) this.betterReds.add(position);
      const canUpgrade = !!worn && this.f_getJingLingRed(worn.pos) !== $_RED_NONE;
      const canEquip = !hasUnworn && models.f_getSpiritEquip().f_heroRed(hero);
      if (this.betterReds.has(position) || canUpgrade || canEquip) this.heroReds.add(position);
    }
    this.hasBetterSpirit = this.betterReds.size > 0;
    this.updateReds();
  }
  f_getHeroRed(position: number): boolean {
    return this.heroReds.has(position);
  }
  f_getHeroBetterRed(position: number): boolean {
    return this.betterReds.has(position);
  }
  /** Returns the possible upgrades of the spirit in a slot, as a sum of `$_RED_` constants. */
  f_getJingLingRed(slot: number): number {
    return this.$_jingLingRedList.get(slot) ?? $_RED_NONE;
  }

  // Book

  /** Returns the state of a pair, a `$_JINGLING_BOOK_` constant. */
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
   * Tells the player why the server has refused a request. The text of the code can be in the notice table or in the
   * error table. If there is none, the player sees the code.
   */
  f_checkErrMsg(code: number): void {
    const notice = GameManager.cvo.f_getTextData().f_getCVO(code)?.$_content;
    FloatMsg.f_show(notice || GameManager.cvo.f_getErrorCode().f_getContent(code) || `${code}`);
  }
}
