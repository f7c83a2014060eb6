import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { ScrollerBaseContainer } from '../../../framework/ui/scroll/ScrollerBaseContainer';
import type { SoulItemInfo } from '../../lineup/SoulItemInfo';
import { HeroSoulBagItemView } from './HeroSoulBagItemView';
import { SoulListView } from './SoulListView';
import { HeroSoulBagViewSkin } from './skins';
import type { SoulCVO } from './tables';

const ROW = { width: 640, height: 164, gap: 5 };

/**
 * A row of the bag: a soul, the position and socket for which the player is choosing it, and a number that identifies
 * the row. `$_soulBagViewRed` contains the numbers of the rows with a red dot.
 */
export type SoulOffer = readonly [soul: SoulItemInfo, position: number, socket: number, number: number];

/** Lists the souls that the player can put into a socket, including those that other positions wear. */
export class HeroSoulBagView extends skinned(SoulListView, HeroSoulBagViewSkin) {
  $_pos = 0;
  $_place = 0;

  protected makeList(): ScrollerBaseContainer {
    return rowsIn(this.$_scroller, HeroSoulBagItemView, { gap: ROW.gap, emptyText: 'soulsNone' });
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
    this.drawLater(this.f_scrollToFree);
  }
  f_setPos(position: number, socket: number): void {
    this.$_pos = position;
    this.$_place = socket;
    this.drawLater(this.f_drawList);
    this.drawLater(this.f_scrollToFree);
  }
  private get offers(): readonly SoulOffer[] {
    return (this.$_scroller.f_container?.$_datas ?? []) as SoulOffer[];
  }
  /**
   * Scrolls past the worn souls, which are at the top of the list. At least half of the last worn soul stays visible.
   */
  private f_scrollToFree(): void {
    const wornCount = this.offers.filter(([soul]) => soul.pos > 0).length;
    this.$_scroller.f_scrollTo(Math.max(0, ROW.height * wornCount - ROW.height / 2), false);
  }

  f_getList(category: number): SoulOffer[] {
    const { $_pos, $_place } = this;
    const team = models.f_hero;
    const worn = team.f_getSoulWear($_pos, $_place);
    const isBetter = (soul: SoulItemInfo, cvo: SoulCVO) => {
      if (soul.pos > 0 || !team.f_isSoulOnlyHero($_pos, cvo.$_onlyHero)) return false;
      if (!worn) return !team.f_getTypeIsWear($_pos, cvo.$_type);
      return cvo.$_type === worn.cvo?.$_type && cvo.$_fight > worn.cvo.$_fight;
    };
    const offers = team.$_soulItemList
      .filter((soul) => soul.cvo && !(soul.pos === $_pos && soul.$_place !== $_place))
      .filter(({ cvo }) => !category || cvo?.$_type2 === category)
      .map((soul, i): SoulOffer => [soul, $_pos, $_place, i + 1]);
    const red = offers.filter(([soul]) => soul.cvo && isBetter(soul, soul.cvo)).map(([, , , number]) => number);
    team.$_soulBagViewRed = red;
    // Worn souls come first, then those that would improve the socket.
    const rank = ([soul, , , number]: SoulOffer) => {
      if (soul.pos > 0) return 2;
      return red.includes(number) ? 1 : 0;
    };
    return offers.sort((a, b) => rank(b) - rank(a) || b[0].$_baseId - a[0].$_baseId);
  }
}
