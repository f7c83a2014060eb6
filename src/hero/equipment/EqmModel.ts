import { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import { ItemsConst, ItemsEvent } from '../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroConst } from '../cards/HeroConst';
import { EqmEvent } from './EqmConst';

/** Slots whose pieces can be composed. */
const COMPOSABLE_SLOTS = ItemsConst.$_EQM_TYPE_LIST_EQM;
/** Key of the coins in the result of `f_equipPartComposeGain`. */
const COINS = -1;
/** Value of a locked socket in `f_getBaowuSkillMap()`. */
const LOCKED = -1;

/**
 * Master levels of a battle position. A master level is a bonus that depends on the lowest level in a group of slots.
 * There are two groups: the equipment (1 to 4) and the treasures (5 and 6). Each group has a master level for
 * strengthening and one for refining.
 */
export interface EqmDashiInfo {
  // `eqm` is the equipment, `bw` are the treasures, `Qh` is strengthening, and `Jl` is refining.
  $_eqmQhDashiId: number;
  $_bwQhDashiId: number;
  $_eqmJlDashiId: number;
  $_bwJlDashiId: number;
  /** Increased with every change. */
  $_version: number;
}
type Master = Exclude<keyof EqmDashiInfo, '$_version'>;

const items = () => models.f_getItems();

/** Master levels of the positions, composing of equipment, and sockets of treasures. */
export class EqmModel extends BaseModel_T {
  /** Master levels by position, cached by `f_getDashiInfo`. */
  declare $_dashiDic: Map<number, EqmDashiInfo>;
  /** Whether the player has disabled the confirmation for removing skills with diamonds. */
  declare $_dropGoldBuyTip: boolean;
  /** The treasure on the screen with the treasure skills. */
  declare $_selectBaowuInfo: ItemsModelInfo | null;
  /** Number of the selected socket on this screen. */
  declare $_selectPosition: number;
  /** Id of the item with the selected skill. */
  declare $_selectSkillPos: number | null;
  /** Item id of the piece that is selected on the compose screen. */
  declare $_composeSelectId: number;
  /** True if the window of gained items opens again when the player closes the tip of a treasure. */
  declare $_backToGxhd: boolean;
  /** Arguments with which the window of gained items opens again. */
  declare $_gxhdData: readonly ItemEntry[] | null;
  declare $_gxhdType?: number;
  declare $_gxhdExtData: unknown;

  override f_init(): void {
    this.$_dashiDic = new Map();
    this.$_dropGoldBuyTip = false;
    this.$_selectBaowuInfo = null;
    this.$_selectPosition = 0;
    this.$_selectSkillPos = null;
    this.$_composeSelectId = 0;
    this.clearGainedItems();
    EventFunManager.f_addFun(items(), ItemsEvent.$_EQUIP_UPDATE_EVENT, this.f_onItemsChange, this);
    EventFunManager.f_addFun(items(), ItemsEvent.$_ITEM_UPDATE_EVENT, this.f_onItemsChange, this);
    EventFunManager.f_addFun(items(), EqmEvent.$_EQM_WEAR_CHANGE, this.f_onItemsChange, this);
  }
  f_onItemsChange(): void {
    this.refreshMasters();
    this.updateReds();
  }
  override get reds(): Reds {
    return { [RedId.EQUIPMENT_COMPOSE]: () => this.f_equipComposeRed() };
  }

  // Master levels

  f_getDashiInfo(position: number): EqmDashiInfo {
    let info = this.$_dashiDic.get(position);
    if (!info) {
      info = {
        $_eqmQhDashiId: this.f_getEqmQhDashiLev(position),
        $_bwQhDashiId: this.f_getBwQhDashiLev(position),
        $_eqmJlDashiId: this.f_getEqmJlDashiLev(position),
        $_bwJlDashiId: this.f_getBwJlDashiLev(position),
        $_version: 0,
      };
      this.$_dashiDic.set(position, info);
    }
    return info;
  }
  /** Updates all cached master levels. */
  refreshMasters(): void {
    for (const position of this.$_dashiDic.keys()) {
      this.f_updEqmQhDashiLev(position);
      this.f_updBwQhDashiLev(position);
      this.f_updEqmJlDashiLev(position);
      this.f_updBwJlDashiLev(position);
    }
  }
  // Each of these four methods updates one master level of a position, and returns true if it has changed.
  f_updEqmQhDashiLev(position: number): boolean {
    return this.saveLevel(position, '$_eqmQhDashiId', this.f_getEqmQhDashiLev(position));
  }
  f_updBwQhDashiLev(position: number): boolean {
    return this.saveLevel(position, '$_bwQhDashiId', this.f_getBwQhDashiLev(position));
  }
  f_updEqmJlDashiLev(position: number): boolean {
    return this.saveLevel(position, '$_eqmJlDashiId', this.f_getEqmJlDashiLev(position));
  }
  f_updBwJlDashiLev(position: number): boolean {
    return this.saveLevel(position, '$_bwJlDashiId', this.f_getBwJlDashiLev(position));
  }
  private saveLevel(position: number, master: Master, level: number): boolean {
    const info = this.f_getDashiInfo(position);
    if (info[master] === level) return false;
    info[master] = level;
    info.$_version++;
    return true;
  }

  f_getEqmQhDashiLev(position: number): number {
    return this.f_getDashiLev(position, true, true);
  }
  f_getBwQhDashiLev(position: number): number {
    return this.f_getDashiLev(position, false, true);
  }
  f_getEqmJlDashiLev(position: number): number {
    return this.f_getDashiLev(position, true, false);
  }
  f_getBwJlDashiLev(position: number): number {
    return this.f_getDashiLev(position, false, false);
  }
  f_getDashiLev(position: number, isEqm: boolean, isStrengthen: boolean): number {
    const lowest = Math.min(...levels(position, isEqm, isStrengthen));
    if (lowest <= 0) return 0;
    const table = GameManager.cvo.f_getEqm();
    const [slot] = slotsOf(isEqm);
    const masters = isStrengthen ? table.qhDashiOf(slot) : table.jlDashiOf(slot);
    for (let id = 1; id <= masters.$_maxDashiId; id++) {
      if ((masters.f_getNeedEqmLev(id) ?? 0) > lowest) return id - 1;
    }
    return masters.$_maxDashiId;
  }
  /** Returns how many slots of the group have reached a level. */
  f_getDashiEqmCnt(position: number, isEqm: boolean, isStrengthen: boolean, level: number): number {
    return levels(position, isEqm, isStrengthen).filter((reached) => reached >= level).length;
  }

  // Composing

  f_composeAllRed(): boolean {
    return [...GameManager.cvo.f_getEqmCompose().f_getAllInfo().keys()].some((slot) => this.f_composePartRed(slot));
  }
  /**
   * Returns whether the player can compose any piece for the slot. If not, and if `show` is true, a message tells the
   * player what is missing.
   */
  f_composePartRed(slot: number, show = false): boolean {
    const steps = [...(GameManager.cvo.f_getEqmCompose().f_getPartInfo(slot)?.values() ?? [])];
    if (steps.some((step) => this.f_composeItemRed(step.$_nextId))) return true;
    const nearest = steps.findLast((step) => items().f_getCountByBase(step.$_itemId) >= step.$_costNum) ?? steps[0];
    if (nearest) this.f_composeItemRed(nearest.$_nextId, show);
    return false;
  }
  /** Returns whether the player can pay for composing this piece. */
  f_composeItemRed(product: number, show = false): boolean {
    const step = GameManager.cvo.f_getEqmCompose().f_getInfoByNextId(product);
    return !!step && GainLossVO.f_isAllEnough(step.$_cost, show);
  }

  /**
   * Calculates the result if the player composes pieces for a slot until his pieces or coins run out. Returns the
   * number of new pieces that he will have, by item id, and the cost in coins under the key -1.
   */
  f_equipPartComposeGain(slot: number): Map<number, number> {
    const result = new Map([[COINS, 0]]);
    const table = GameManager.cvo.f_getEqmCompose();
    const coinsHeld = models.$_role?.f_coin ?? 0;
    const visitedItems = new Set<number>();
    let spent = 0;
    /** Number of pieces that the previous step produces. */
    let composed = 0;
    /** Item id of these pieces. */
    let product = 0;
    let step = table.f_getPartInitInfo(slot);
    while (step && !visitedItems.has(step.$_itemId)) {
      const { $_itemId, $_nextId, $_costNum, coins } = step;
      visitedItems.add($_itemId);
      const byPieces = Math.floor((items().f_getCountByBase($_itemId) + composed) / Math.max(1, $_costNum));
      const count = Math.min(byPieces, coins ? Math.floor((coinsHeld - spent) / coins) : Number.POSITIVE_INFINITY);
      if (product) result.set($_itemId, Math.max(composed - count * $_costNum, 0));
      spent += count * coins;
      composed = count;
      product = $_nextId;
      step = table.f_getItemInfo($_nextId);
    }
    if (product) result.set(product, composed);
    return result.set(COINS, spent);
  }
  f_equipComposeRed(): boolean {
    return COMPOSABLE_SLOTS.some((slot) => this.f_equipPartComposeRed(slot));
  }
  /** Returns whether the player can compose a piece that improves this slot of at least one hero in the line-up. */
  f_equipPartComposeRed(slot: number): boolean {
    const gains = [...this.f_equipPartComposeGain(slot)].filter(([, count]) => count > 0);
    const best = Math.max(...gains.map(([item]) => rank(item)), 0);
    if (!best) return false;
    for (let position = 1; position <= HeroConst.$_BATTLE_CNT; position++) {
      if (!items().f_getHeroStore().f_getItemByPos(position)) continue;
      const worn = items().f_getEqmStore().f_getItem(position, slot);
      if (!worn || rank(worn.f_base_id) < best) return true;
    }
    return false;
  }

  // Sockets of treasures

  get f_selectSkillInfo(): ItemsModelInfo | undefined {
    return this.$_selectSkillPos === null ? undefined : items().f_getBagItem(this.$_selectSkillPos);
  }
  f_checkBaowuSkillRed(): void {
    this.raise(EqmEvent.$_BAOWU_SKILL_RED);
  }
  /** In spite of the name, returns true if the socket is still locked. */
  f_isUnlock(treasure: ItemsModelInfo | null | undefined, socket: number): boolean {
    return !treasure || treasure.f_getBaowuSkillMap().get(socket) === LOCKED;
  }
  /** Returns whether the socket is open and empty. */
  f_isNull(treasure: ItemsModelInfo | null | undefined, socket: number): boolean {
    return !treasure || treasure.f_getBaowuSkillMap().get(socket) === 0;
  }
  /**
   * Returns true if the treasure has no skill of the same type as `skill`. Ignores the skill in the socket `except`,
   * because `skill` will replace it.
   */
  f_isTypeOk(treasure: ItemsModelInfo | null | undefined, skill: number, except = 0): boolean {
    const table = GameManager.cvo.f_getEqmBaowuSkillDic();
    const type = table.f_getCVOById(skill)?.$_type;
    const dressed = [...(treasure?.f_getBaowuSkillMap() ?? [])];
    return !dressed.some(([socket, id]) => socket !== except && id > 0 && table.f_getCVOById(id)?.$_type === type);
  }
  f_isCanDress(treasure: ItemsModelInfo | null | undefined, skill: number, except = 0): boolean {
    const limit = GameManager.cvo.f_getEqmBaowuSkillDic().f_getCVOById(skill)?.$_typeLimit;
    return (!limit || limit === treasure?.cvo?.$_type) && this.f_isTypeOk(treasure, skill, except);
  }
  /** Returns the number of the socket that the server opens next, or 0 if all are open. */
  nextSocket(treasure: ItemsModelInfo): number {
    return [...treasure.f_getBaowuSkillMap()].find(([, skill]) => skill === LOCKED)?.[0] ?? 0;
  }
  openCost(treasure: ItemsModelInfo): GainLossVO {
    return GameManager.cvo.f_getEqmBaowuSkillDic().f_openCost(this.nextSocket(treasure), treasure.f_quality);
  }

  /**
   * Returns whether the player can open the socket, fill it, or replace its skill by a better one. If `skipLocked` is
   * true, returns false for locked sockets.
   */
  f_isRed(treasure: ItemsModelInfo | null | undefined, socket: number, skipLocked = false): boolean {
    if (!treasure) return false;
    if (this.f_isUnlock(treasure, socket)) return !skipLocked && this.openCost(treasure).f_isEnough();
    const table = GameManager.cvo.f_getEqmBaowuSkillDic();
    const held = [...items().f_getBagStore().f_getBaowuSkillMap().keys()];
    if (this.f_isNull(treasure, socket)) return held.some((skill) => this.f_isCanDress(treasure, skill));
    const now = table.f_getCVOById(treasure.f_getBaowuSkillMap().get(socket) ?? 0);
    return held.some((id) => {
      const skill = table.f_getCVOById(id);
      const isBetter = !!skill && (!now || skill.$_color > now.$_color || skill.fc > now.fc);
      return isBetter && this.f_isCanDress(treasure, id, socket);
    });
  }
  /** Returns whether `f_isRed` is true for any socket. */
  f_isRed2(treasure: ItemsModelInfo | null | undefined, skipLocked = false): boolean {
    return !!treasure && socketsOf(treasure).some((socket) => this.f_isRed(treasure, socket, skipLocked));
  }
  /** Returns whether any socket is open and empty. */
  f_isRed3(treasure: ItemsModelInfo | null | undefined): boolean {
    return !!treasure && socketsOf(treasure).some((socket) => this.f_isNull(treasure, socket));
  }
  /** Called when the player has agreed to open a socket. The server always opens the next one. */
  f_unLock(_isCheck: boolean, [[treasure]]: [[treasure: ItemsModelInfo, socket?: number]]): void {
    if (this.openCost(treasure).f_isEnough(true)) controls.$_equip.f_baowuSkillOpen(treasure);
  }
  /** Logs the skills of the treasures in the bag, for developers. */
  f_baowuSkillLog(): void {
    const log = (...line: unknown[]) => Manager_T.$_log.f_trace(LogType_T.$_INFO, ...line);
    log('--(^人^)--配饰技能数据输出');
    for (const id of items().f_getBagStore().f_equipIdList) {
      const piece = items().f_getBagItem(id);
      if (piece?.f_isBaowu()) log(piece.id, piece.f_getName(), JSON.stringify([...piece.f_getBaowuSkillMap()]));
    }
  }

  // When the player taps a treasure in the window of gained items, the window closes and a tip describes the treasure.
  // The window opens again when the player closes the tip.

  /** Saves the content of the window. */
  f_gxhdData(data: readonly ItemEntry[] | null, type: number | undefined, extra: unknown): void {
    this.$_gxhdData = data;
    this.$_gxhdType = type;
    this.$_gxhdExtData = extra;
    this.$_backToGxhd = true;
  }
  /** Opens the window again if its content has been saved. */
  f_checkGxhdBack(): void {
    if (!this.$_backToGxhd || Manager_T.$_view.f_isOpenning(ViewId.GONG_XI_HUO_DE)) return;
    const { $_gxhdData, $_gxhdType, $_gxhdExtData } = this;
    this.clearGainedItems();
    open(ViewId.GONG_XI_HUO_DE, $_gxhdData ?? [], $_gxhdType, $_gxhdExtData);
  }
  private clearGainedItems(): void {
    this.$_backToGxhd = false;
    this.$_gxhdData = null;
    this.$_gxhdType = undefined;
    this.$_gxhdExtData = null;
  }
}

const slotsOf = (isEqm: boolean): readonly number[] =>
  isEqm ? ItemsConst.$_EQM_TYPE_LIST_EQM : ItemsConst.$_EQM_TYPE_LIST_BW;

/** Returns the levels of the pieces in a group of slots, with 0 for empty slots. */
function levels(position: number, isEqm: boolean, isStrengthen: boolean): number[] {
  return slotsOf(isEqm).map((slot) => {
    const piece = items().f_getEqmStore().f_getItem(position, slot);
    return (isStrengthen ? piece?.f_level : piece?.f_refine) ?? 0;
  });
}

/** Returns a number that is higher for better pieces: by quality, then by the last digit of the item id. */
function rank(item: number): number {
  const cvo = item > 0 ? GameManager.cvo.f_getItem().f_getCvo(item) : undefined;
  return cvo ? 10 * cvo.f_quality + (item % 10) : 0;
}

const socketsOf = (treasure: ItemsModelInfo) => [...treasure.f_getBaowuSkillMap().keys()];
