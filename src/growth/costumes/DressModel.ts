import type { GainLossVO } from '../../core/config/GainLossVO';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { RoleEvent } from '../../core/role/RoleEvent';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { ItemsConst, ItemsEvent } from '../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { DressEvent } from './DressEvent';
import type { DressInfoData } from './records';
import { type DressCVO, DressType } from './tables';

/**
 * State of a costume. `NONE`: the player has neither the costume nor an item that unlocks it. `UNLOCK`: he has only the
 * item.
 */
export const DressState = { NONE: 0, UNLOCK: 1, WORN: 2, OWNED: 3 } as const;

/** The player's costumes and charm level. */
export class DressModel extends BaseModel_T {
  /** The player's costumes by the id of their table row, which changes with every star. */
  declare f_dressInfo: Map<number, DressInfoData>;
  declare $_charmAll: number;
  declare $_charmLv: number;
  /** Charm levels whose reward has been claimed. */
  declare $_charmAward: number[];
  /** Row ids of new costumes that the player has not worn yet. */
  declare $_newMap: Set<number>;
  /**
   * True from the time when the player closes the costume screen until he gets another costume or costume item. During
   * this time, costumes that he can unlock or put on have no red dots. When a costume item arrives,
   * `items/stores/HeldItems.ts` sets this field to false.
   */
  declare $_haveOpenView: boolean;
  /** Card of the hero who is selected on the costume screen. */
  declare $_selectHeroId: number;
  declare $_openItemId: number;

  override f_init(): void {
    this.f_dressInfo = new Map();
    this.$_charmAll = this.$_charmLv = this.$_selectHeroId = this.$_openItemId = 0;
    this.$_charmAward = [];
    this.$_newMap = new Set();
    this.$_haveOpenView = false;
    this.redsDependOn(this, [DressEvent.$_DRESS, DressEvent.$_DRESS_UPGRADE, DressEvent.$_ENTER_VIEW]);
    EventFunManager.f_addFun(this, DressEvent.$_ITEM_ADD, this.f_itemAdd, this);
    this.redsDependOn(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT]);
    this.redsDependOn(models.$_roleDispatcher, [RoleEvent.$_UPDATE_LEVEL]);
  }
  override get reds(): Reds {
    return { [RedId.COSTUMES]: () => this.f_allRed, [RedId.COSTUME_ITEMS]: () => this.f_itemRed() };
  }

  // Server messages

  f_initDressInfo(infos: readonly DressInfoData[], charm: number, level: number, awards: readonly number[]): void {
    this.f_dressInfo = new Map(infos.map((info) => [info.id, info]));
    this.$_charmAll = charm;
    this.$_charmLv = level;
    this.$_charmAward = [...awards];
    this.raise(DressEvent.$_DRESS);
  }
  f_activePost(id: number): void {
    this.$_haveOpenView = false;
    this.$_newMap.add(id);
    Manager_T.$_view.f_hide(ViewId.DRESS_SELECT);
    this.raise(DressEvent.$_DRESS);
  }
  f_wearPost(id: number): void {
    this.$_newMap.delete(id);
    this.raise(DressEvent.$_DRESS);
  }
  f_stripPost(_id: number): void {
    this.raise(DressEvent.$_DRESS);
  }
  f_upgradePost(id: number): void {
    this.raise(DressEvent.$_DRESS_UPGRADE, rowOf(id)?.$_nextId);
    this.raise(DressEvent.$_DRESS);
  }
  f_charmUpPost(): void {
    this.raise(DressEvent.$_DRESS);
  }
  f_charmAwardPost(): void {
    this.raise(DressEvent.$_DRESS);
  }

  /** Offers to show the costumes that belong to new costume items. */
  private f_itemAdd(items: readonly ItemsModelInfo[]): void {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_DRESS) || Manager_T.$_view.f_isOpenning(ViewId.DRESS)) return;
    for (const { cvo } of items) {
      const [costume] = cvo?.$_group === ItemsConst.$_GROUP_DRESS ? table().f_getInfoByItemId(cvo.id) : [];
      if (!costume || !cvo) continue;
      this.$_openItemId = cvo.id;
      const hero = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(costume.f_heroIds[0])?.$_name;
      const { YES, NO } = AlertPanel;
      const showCostume = () => this.showNew(cvo.id, costume);
      AlertPanel.f_show(word('dressIV8', hero, cvo.f_colorName), null, showCostume, null, YES | NO);
    }
  }
  /** Selects the costume on the costume screen if the player has a hero who can wear it. */
  private showNew(item: number, costume: DressCVO): void {
    Manager_T.$_view.f_hideAll();
    if (costume.f_heroIds.some((hero) => models.f_hero.f_isHaveHero(hero))) {
      controls.$_dress.f_showDressById(item);
    } else FloatMsg.f_show(word('dressIV9'));
  }

  // Queries

  /** Returns the costume that a hero wears. */
  f_getDress(hero: number): DressInfoData | undefined {
    if (!this.f_dressInfo.size) return undefined;
    for (const { id } of table().f_getInfoByHeroId(hero)) {
      const info = this.f_dressInfo.get(id);
      if (info?.$_isWear && !info.f_isOutTime) return info;
    }
  }
  f_getDressBase(hero: number): number {
    return this.f_getDress(hero)?.id ?? 0;
  }
  f_isHaveDressByHeroId(hero: number): boolean {
    return table().f_getInfoByHeroId(hero).length > 0;
  }

  f_getDressState(id: number): { state: number; itemId: number } {
    const items = rowOf(id)?.$_itemId ?? [];
    const held = items.find((item) => countOf(item) > 0);
    const itemId = held ?? items[0] ?? 0;
    const info = this.f_dressInfo.get(id);
    if (!info || info.f_isOutTime) return { state: held ? DressState.UNLOCK : DressState.NONE, itemId };
    return { state: info.$_isWear ? DressState.WORN : DressState.OWNED, itemId };
  }
  /**
   * Returns the row id for the costume's present number of stars. If the player does not own it, returns the row with
   * one star.
   */
  f_getCurActiveId(id: number): number {
    const group = table().f_getSameDressByIndex(rowOf(id)?.$_index ?? 0);
    return group.find((one) => this.f_dressInfo.has(one)) ?? group.findLast((one) => rowOf(one)?.$_star === 1) ?? id;
  }
  f_getMaxStar(id: number): number {
    let top = rowOf(id);
    while (top?.$_nextId) top = rowOf(top.$_nextId);
    return top?.$_star ?? 0;
  }
  /** Returns true if both are rows of the same costume and `other` has at least as many stars as `id`. */
  f_isSameDress(id: number, other: number): boolean {
    for (let at = id; at; at = rowOf(at)?.$_nextId ?? 0) if (at === other) return true;
    return false;
  }

  // Red dot conditions

  f_singleActiveRed(id: number): boolean {
    if (this.$_haveOpenView || this.f_dressInfo.has(this.f_getCurActiveId(id))) return false;
    return !!rowOf(id)?.$_itemId.some((item) => countOf(item) > 0);
  }
  f_singleWearRed(id: number, hero: number): boolean {
    if (this.$_haveOpenView) return false;
    const current = this.f_getCurActiveId(id);
    const wearsOther = table()
      .f_getInfoByHeroId(hero)
      .some((one) => one.id !== current && this.f_dressInfo.get(one.id)?.$_isWear);
    const info = this.f_dressInfo.get(current);
    return !wearsOther && !!info && !info.$_isWear && !info.f_isOutTime;
  }
  f_singleUpStarRed(id: number): boolean {
    const next = this.f_dressInfo.has(id) ? rowOf(rowOf(id)?.$_nextId ?? 0) : undefined;
    return !!next?.$_cost.every((cost) => cost.f_isEnough()) && next.$_itemId.some((item) => countOf(item) > 0);
  }
  f_redByDressId(id: number, hero: number): boolean {
    return this.f_singleActiveRed(id) || this.f_singleWearRed(id, hero) || this.f_singleUpStarRed(id);
  }
  f_redByHeroId(hero: number): boolean {
    const current = new Set(
      table()
        .f_getInfoByHeroId(hero)
        .map(({ id }) => this.f_getCurActiveId(id)),
    );
    return [...current].some((id) => this.f_redByDressId(id, hero));
  }
  f_charmUpgradeRed(): boolean {
    const next = GameManager.cvo.f_getDressCharm().f_getInfo(this.$_charmLv + 1);
    return !!next && (models.$_role?.f_charm ?? 0) >= next.$_cost;
  }
  f_charmAwardRed(): boolean {
    return GameManager.cvo.f_getDressCharm().f_getAllInfo().some(this.canClaim, this);
  }
  canClaim({ lv, $_award }: { lv: number; $_award: readonly GainLossVO[] }): boolean {
    return lv > 0 && lv <= this.$_charmLv && $_award.length > 0 && !this.$_charmAward.includes(lv);
  }
  get f_allRed(): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_DRESS)) return false;
    const owned = table()
      .f_getRoleIdArr()
      .filter((hero) => models.f_hero.f_isHaveHero(hero));
    return owned.some((hero) => this.f_redByHeroId(hero)) || this.f_charmUpgradeRed() || this.f_charmAwardRed();
  }
  /** Returns true if any costume item in the bag can still be used. */
  f_itemRed(): boolean {
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_DRESS)) return false;
    return models
      .f_getItems()
      .f_getBagStore()
      .f_itemList.some(({ cvo }) => cvo?.$_group === ItemsConst.$_GROUP_DRESS && this.isUseful(cvo.id));
  }
  /** Returns true if the item can unlock a costume or add a star to it. */
  private isUseful(item: number): boolean {
    return !table()
      .f_getInfoByItemId(item)
      .some(({ id, $_type, $_nextId }) => {
        const info = this.f_dressInfo.get(id);
        return !!info && ($_type === DressType.TEMPORARY ? !info.f_isOutTime : !$_nextId);
      });
  }
}

const table = () => GameManager.cvo.f_getDress();
const rowOf = (id: number) => table().f_getInfo(id);
/** Returns how many copies of an item the player has. */
const countOf = (item: number) => models.f_getItems().f_getCountByBase(item);
