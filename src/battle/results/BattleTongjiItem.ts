import { GameUtil } from '../../core/role/GameUtil';
import { skinned } from '../../engine';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import type { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { BattleTongjiItemSkin } from './skins';

/** A hero in the statistics of a fight. */
export interface ReportHero {
  f_getItemsModelInfo(): ItemsModelInfo;
  /** Damage, regained HP and damage taken (kinds 1 to 3). A kind can occur several times. */
  readonly $_tongjiList: readonly (readonly [kind: number, value: number])[];
}

/** Width in pixels of a bar with the maximum value. */
const BAR_WIDTH = 94;

/** Shows a hero with bars for damage, regained HP and damage taken. The bars are relative to `$_tongjiMax`. */
export class BattleTongjiItem extends skinned(ScrollerItem2<ReportHero>, BattleTongjiItemSkin) {
  /** Highest single value of each kind among all heroes of the fight. */
  static $_tongjiMax: ReadonlyMap<number, number> = new Map();
  static f_getTongjiMax(kind: number): number {
    return BattleTongjiItem.$_tongjiMax.get(kind) ?? 0;
  }

  override f_drawData(hero: ReportHero): void {
    this.$_iconBack.item = hero.f_getItemsModelInfo();
    const bars = [
      [this.$_stripVal0, this.$_valTxt0],
      [this.$_stripVal1, this.$_valTxt1],
      [this.$_stripVal2, this.$_valTxt2],
    ] as const;
    for (const [i, [strip, text]] of bars.entries()) {
      const sum = hero.$_tongjiList.reduce((total, [kind, value]) => (kind === i + 1 ? total + value : total), 0);
      const max = BattleTongjiItem.f_getTongjiMax(i + 1);
      const isShown = sum > 0 && max > 0;
      strip.visible = isShown;
      if (isShown) strip.width = (BAR_WIDTH * sum) / max;
      text.text = isShown ? GameUtil.f_getNumShortStr3(sum) : '0';
    }
  }
}
