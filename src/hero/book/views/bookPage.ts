import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, type Group, type Image } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { CardHeroBookCVO } from '../../cards/tables';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { ZhaomuModel } from '../../recruit/draw/ZhaomuModel';
import { bookState } from '../bookState';
import { type BookRow, CARDS_PER_ROW, CLAIMABLE_HEADER, HeroBookItem } from './HeroBookItem';

/** Values of `Hero_location_type` by which a page groups its heroes. Main roles (3) are not in the book. */
const LOCATIONS = [1, 2, 4, 5];

const qualityRank = (row: CardHeroBookCVO): number =>
  GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(row.$_card_id)?.f_getRealZizi() ?? 0;
/** Sorts the best heroes first. Heroes of the same quality keep their order. */
const byQuality = (a: CardHeroBookCVO, b: CardHeroBookCVO) => qualityRank(b) - qualityRank(a);
const isClaimable = (row: CardHeroBookCVO) => bookState(row.$_card_id) === 'claimable';

function* cardRows(rows: readonly CardHeroBookCVO[]): Generator<BookRow> {
  for (let i = 0; i < rows.length; i += CARDS_PER_ROW) yield [rows.slice(i, i + CARDS_PER_ROW), false, false];
}

/**
 * Returns the rows of the list for a camp, or for all camps if `camp` is 0: first the heroes with claimable rewards,
 * then all heroes by location. `claimable` contains the heroes with claimable rewards.
 */
export function bookPage(camp: number): { rows: BookRow[]; claimable: CardHeroBookCVO[] } {
  const table = GameManager.cvo.f_getCardHeroBook();
  const groups = LOCATIONS.map((location) => [location, table.f_getCVOs(camp, location).sort(byQuality)] as const);
  const claimable = groups.flatMap(([, rows]) => rows.filter(isClaimable)).sort(byQuality);
  const sections = [[CLAIMABLE_HEADER, claimable] as const, ...groups].filter(([, rows]) => rows.length);
  const rows = sections.flatMap(([header, cards], i): BookRow[] => [
    [header, i === 0, cards.some(isClaimable)],
    ...cardRows(cards),
  ]);
  return { rows, claimable };
}

/** Base class of both views of the hero book: the list of cards, and a tab for each camp. */
export abstract class HeroBookPage extends ScreenView {
  // Defined by the skins of both subclasses
  declare $_all: Group;
  declare $_camp1: Group;
  declare $_camp2: Group;
  declare $_camp3: Group;
  declare $_choiceIconBack: Image;
  declare $_heroScroll: Scroller_TT;

  /** Horizontal distance of the frame from the left edge of the selected tab, in pixels. */
  protected abstract get frameOffset(): number;
  protected get state(): ZhaomuModel {
    return models.f_zhaomu;
  }
  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer);
    list.f_initialize(HeroBookItem);
    this.$_heroScroll.f_container = list;
    this.f_drawHeros();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const [camp, tab] of this.tabs.entries()) this.f_addE(tab, EventType.TOUCH_TAP, () => this.f_choose(camp));
    this.f_addE(this.$_heroScroll, EventType.SCROLL_END, () => {
      this.state.f_heroBookScrollV = this.$_heroScroll.viewport.scrollV;
    });
    this.follow(models.f_hero, [HeroEvent.$_UPDATE_HERO_ONE], this.f_drawHeros);
  }
  private get tabs(): readonly Group[] {
    return [this.$_all, this.$_camp1, this.$_camp2, this.$_camp3];
  }
  f_choose(camp: number): void {
    this.state.f_heroBookIndex = camp;
    this.state.f_heroBookScrollV = 0;
    this.drawLater(this.f_drawHeros);
  }

  f_drawHeros(): void {
    const { state } = this;
    this.$_choiceIconBack.x = this.tabs[state.f_heroBookIndex].x + this.frameOffset;
    const { rows, claimable } = bookPage(state.f_heroBookIndex);
    // Create a new array, because an open `HeroBookInfoView` still uses the old one.
    state.$_heroBookActiveIdArrTemp = claimable.map((row) => row.$_card_id);
    if (claimable.length) state.f_heroBookScrollV = 0;
    this.$_heroScroll.f_container?.f_setDataProvider(rows);
    this.$_heroScroll.f_scrollTo(state.f_heroBookScrollV, false);
  }
}
