import { HeroEvent } from './HeroEvent';
import { type HeroJueXingInfo, IHeroModel } from './IHeroModel';
import type { SoulState } from './records';
import { SoulItemInfo } from './SoulItemInfo';

/** War souls and awakening. Both belong to the positions of the player's line-up rather than to heroes. */
export abstract class TeamSouls extends IHeroModel {
  /** Opened sockets, by position. */
  declare $_soulOpenData: Record<number, Record<number, 1>>;
  /** All of the player's souls, in the order of the server's list. */
  declare $_soulItemList: SoulItemInfo[];
  /** Index of each soul in that list, by soul id. */
  declare $_soulIdMap: Map<number, number>;
  /** Worn souls by position and socket. The key `2_1` stands for position 2, socket 1. */
  declare $_soulWearData: Map<string, SoulItemInfo>;
  /** True if the player has a soul that he can put on, because it is not worn yet. */
  declare $_haveSoulWear: boolean;

  override f_init(): void {
    super.f_init();
    this.applyState({ $_open: [], $_souls: [] });
  }

  f_updateSoulInfo(state: SoulState): void {
    this.applyState(state);
    this.raise(HeroEvent.$_SOUL_WEAR_UPDATE);
  }
  private applyState({ $_open, $_souls }: SoulState): void {
    this.$_soulOpenData = {};
    for (const { pos, $_place } of $_open) this.$_soulOpenData[pos] = { ...this.$_soulOpenData[pos], [$_place]: 1 };
    this.$_soulItemList = $_souls.map(({ id, $_baseId, pos, $_place }) => new SoulItemInfo(id, $_baseId, pos, $_place));
    this.$_soulIdMap = new Map(this.$_soulItemList.map((soul, i) => [soul.id, i]));
    const isWorn = (soul: SoulItemInfo) => soul.pos > 0 && soul.$_place > 0;
    this.$_soulWearData = new Map(
      this.$_soulItemList.filter(isWorn).map((soul) => [`${soul.pos}_${soul.$_place}`, soul]),
    );
    this.$_haveSoulWear = !this.$_soulItemList.every(isWorn);
  }
  f_getSoulWear(position: number, socket: number): SoulItemInfo | undefined {
    return this.$_soulWearData.get(`${position}_${socket}`);
  }
  f_getSoulById(id: number): SoulItemInfo | undefined {
    return this.$_soulItemList[this.$_soulIdMap.get(id) ?? -1];
  }

  // Awakening

  f_juexingDataInit(byPosition: Record<number, HeroJueXingInfo>): void {
    this.$_juexingData = byPosition;
    this.f_checkJuexingRed();
  }
  f_getJueXingData(position: number): HeroJueXingInfo {
    this.$_juexingData[position] ??= { $_pos: position, lv: 0, $_num: 0 };
    return this.$_juexingData[position];
  }
  f_juexingDataChange(info: HeroJueXingInfo, isLevelled: boolean): void {
    const gained = info.$_num - (this.$_juexingData[info.$_pos]?.$_num ?? 0);
    this.$_juexingData[info.$_pos] = info;
    this.f_checkJuexingRed();
    if (isLevelled) this.raise(HeroEvent.$_JUEXING_SUCCESS);
    else {
      this.raise(HeroEvent.$_JUEXING_VALUE_UPDATE, [gained]);
      this.raise(HeroEvent.$_JUEXING_UPDATE);
    }
  }
  /** Updates the red dots of awakening. Call it when a cost or condition of awakening has changed. */
  abstract f_checkJuexingRed(): void;
}
