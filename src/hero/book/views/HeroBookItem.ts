import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem } from '../../../framework/ui/scroll/ScrollerItem';
import { Hero_location_type } from '../../cards/Hero_location_type';
import type { CardHeroBookCVO } from '../../cards/tables';
import { HeroBookItemSkin } from '../skins';
import { HeroBookCard } from './HeroBookCard';

/** Number of cards in a row. */
export const CARDS_PER_ROW = 3;

/**
 * A row of the list: the header of a section, or up to three cards. For a header, `content` is `CLAIMABLE_HEADER` or
 * one of `Hero_location_type`. `isFirst` is true for the first header of the list, and `isRed` for a header with
 * claimable rewards below it.
 */
export type BookRow = readonly [content: number | readonly CardHeroBookCVO[], isFirst: boolean, isRed: boolean];

/** Header of the section with claimable rewards. */
export const CLAIMABLE_HEADER = 0;
const headers: Partial<Record<number, readonly [text: string, icon: string]>> = {
  [CLAIMABLE_HEADER]: ['heroIV26', ''],
  [Hero_location_type.$_FRONT]: ['heroIV207', 'herobook_roudun_png'],
  [Hero_location_type.$_CENTER]: ['heroIV208', 'herobook_gongji_png'],
  [Hero_location_type.$_BACK]: ['heroIV210', 'herobook_yuangong_png'],
  [Hero_location_type.$_BACK2]: ['heroIV211', 'herobook_fuzhu_png'],
};
/** Horizontal position of the text in headers with an icon. */
const TEXT_AFTER_ICON = 80;
/** Horizontal position of the text in headers without an icon. */
const TEXT_ALONE = 65;

const CARD_HEIGHT = 325;
const CARD_DISTANCE = 234;
const FIRST_CARD = [16, 10] as const;
/** Milliseconds before the first row may load its portraits. */
const PORTRAIT_DELAY = 300;
/** Each row waits this many milliseconds longer than the row above it. */
const ROW_DELAY = 50;

/** A row of the hero book: a header or up to three cards. */
export class HeroBookItem extends skinned(ScrollerItem<BookRow>, HeroBookItemSkin) {
  static readonly $_CARD_SCALE = 1;

  private cards: HeroBookCard[] = [];
  /** The row's cards are created when it first becomes visible, because most rows are never scrolled to. */
  private pendingCards: readonly CardHeroBookCVO[] | null = null;
  private canLoadPortraits = false;

  override f_dataChange(data: BookRow): void {
    super.f_dataChange(data);
    this.canLoadPortraits = false;
    Manager_T.$_render.f_add(this.allowPortraits, this, PORTRAIT_DELAY, 1, null, true);
  }
  override f_clearData(): void {
    Manager_T.$_render.f_remove(this.allowPortraits, this);
    this.pendingCards = null;
    this.removeCards();
    super.f_clearData();
  }
  private removeCards(): void {
    for (const card of this.cards.splice(0)) card.f_dispose();
  }

  override f_itemRepaint(): void {
    const [content, isFirst] = this.$_data ?? [[], false];
    const isHeader = typeof content === 'number';
    this.$_width = 720;
    const headerHeight = isFirst ? 60 : 90;
    this.$_height = isHeader ? headerHeight : 14 + CARD_HEIGHT * HeroBookItem.$_CARD_SCALE;
    this.$_titleLayer.visible = isHeader;
    this.$_titleTxtLayer.visible = isHeader;
    this.$_image1.visible = isHeader && !isFirst;
    this.$_titleLayer.y = isFirst ? 10 : 22;
    this.$_titleTxtLayer.y = isFirst ? 10 : 22;
  }
  override f_drawData([content, , isRed]: BookRow): void {
    this.pendingCards = typeof content === 'number' ? null : content;
    if (typeof content === 'number') this.drawHeader(content, isRed);
    else if (this.f_itemVisible) this.drawCards(content);
  }
  private drawHeader(kind: number, isRed: boolean): void {
    this.removeCards();
    const [text, icon] = headers[kind] ?? ['', ''];
    this.$_txt.text = word(text);
    this.$_txt.x = icon ? TEXT_AFTER_ICON : TEXT_ALONE;
    this.$_icon.visible = !!icon;
    this.$_icon.source = icon;
    this.$_red.visible = isRed || kind === CLAIMABLE_HEADER;
    this.$_red.x = this.$_txt.x + this.$_txt.width + 4;
  }
  private drawCards(entries: readonly CardHeroBookCVO[]): void {
    this.pendingCards = null;
    for (let column = 0; column < CARDS_PER_ROW; column++) {
      const row = entries[column] ?? null;
      if (row) this.cards[column] ??= this.makeCard(column);
      this.cards[column]?.f_setData(row, ROW_DELAY * this.f_index);
    }
    this.updateCards();
  }
  private makeCard(column: number): HeroBookCard {
    const card = new HeroBookCard();
    const layers = [
      this.$_card0,
      this.$_card1,
      this.$_card2,
      this.$_card3,
      this.$_card4,
      this.$_card5,
      this.$_card6,
      this.$_card7,
      this.$_card8,
    ];
    for (const [i, layer] of card.f_layers.entries()) layers[i].addChild(layer);
    this.$_card0.addChild(card);
    card.f_move(FIRST_CARD[0] + CARD_DISTANCE * column, FIRST_CARD[1]);
    card.f_updateScale(HeroBookItem.$_CARD_SCALE);
    return card;
  }

  override f_setItemVisible0(v: boolean): void {
    super.f_setItemVisible0(v);
    if (v && this.pendingCards) this.drawCards(this.pendingCards);
    else this.updateCards();
  }
  private allowPortraits(): void {
    this.canLoadPortraits = true;
    this.updateCards();
  }
  private updateCards(): void {
    for (const card of this.cards) {
      card.$_isDrawRemote = this.canLoadPortraits;
      card.f_setVisible(this.f_itemVisible && !!card.cvo);
      card.f_drawRemote();
    }
  }

  override f_dispose(): void {
    this.f_clearData();
    super.f_dispose();
  }
}
