import { goTo } from '../../core/links/open';
import { ViewId } from '../../core/ViewId';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { HeroConst } from '../cards/HeroConst';
import { IHeroModel } from './IHeroModel';
import type { SoulItemInfo } from './SoulItemInfo';

/** A hero on a player card (`ArenaLookRole`). A tap on him opens the hero screen. */
export interface ShownHero {
  $_pos: number;
  f_getItemsModelInfo(): ItemsModelInfo;
}

/** Line-up of another player, for the hero screen. */
export class HeroOtherModel extends IHeroModel {
  declare $_rid: number;
  declare $_name: string;
  declare lv: number;
  declare $_title: number;
  declare $_srvId: number;

  // Heroes, runes and spirits. Index 0 is position 1
  declare $_heroList: (ItemsModelInfo | undefined)[];
  declare $_shenwenList: unknown[];
  declare $_jinglingList: unknown[];
  /** Equipment by position and item type. */
  declare $_eqmList: Record<number, Record<number, ItemsModelInfo>>;
  /** War souls by position and socket. */
  declare $_soulList: Record<number, Record<number, SoulItemInfo>>;

  declare $_otherSelectHero: ItemsModelInfo | null;
  /** The heroes on the player card from which the hero screen has been opened. */
  declare $_showCombats: readonly ShownHero[] | null;
  /** The hero that the player tapped on that card. */
  declare $_curHeroCombat: ShownHero | null;
  /** Position that the hero screen selects when it opens. */
  declare $_showPos: number;

  override f_init(): void {
    super.f_init();
    this.$_rid = 0;
    this.$_name = '';
    this.lv = 100;
    this.$_title = 0;
    this.$_srvId = 0;
    this.$_otherSelectHero = null;
    this.$_showPos = HeroConst.$_HERO_POS_MASTER;
    this.clear();
    this.f_clearLastDetail();
  }
  clear(): void {
    this.$_heroList = [];
    this.$_shenwenList = [];
    this.$_jinglingList = [];
    this.$_eqmList = {};
    this.$_soulList = {};
  }

  get f_roleName(): string {
    return this.$_name;
  }
  get f_level(): number {
    return this.lv;
  }
  get f_title(): number {
    return this.$_title;
  }

  /** Opens the hero screen with these heroes, without equipment. The first hero is shown at position 1. */
  f_showHeroCombats(heroes: readonly ShownHero[]): void {
    this.clear();
    this.$_heroList = heroes.map((hero) => hero.f_getItemsModelInfo());
    goTo(ViewId.HERO_VIEW_OTHER);
  }
  /** Call before requesting the details of another player. */
  f_clearLastDetail(): void {
    this.$_showCombats = null;
    this.$_curHeroCombat = null;
  }
  f_updHeroCombats(heroes: readonly ShownHero[], current: ShownHero | null): void {
    this.$_showCombats = heroes;
    this.$_curHeroCombat = current;
  }
  /** Makes the hero screen open with the tapped hero. */
  f_checkUpdHeroList(): void {
    this.$_showPos = this.$_curHeroCombat?.$_pos || HeroConst.$_HERO_POS_MASTER;
  }

  f_getItemByPos(position: number): ItemsModelInfo | undefined {
    return this.$_heroList[position - 1];
  }
  f_getEqmItem(position: number, type: number): ItemsModelInfo | undefined {
    return this.$_eqmList[position]?.[type];
  }
  f_getShenwenInfo(position: number): unknown {
    return this.$_shenwenList[position - 1];
  }
  f_getJinglingInfo(position: number): unknown {
    return this.$_jinglingList[position - 1];
  }
  f_getSoulWear(position: number, socket: number): SoulItemInfo | undefined {
    return this.$_soulList[position]?.[socket];
  }
}
