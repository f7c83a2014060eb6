import { Image, skins } from '../../../engine';
import { type WordKey, word } from '../../LangManager_T';
import { Manager_T } from '../../Manager_T';
import { Pic } from '../widgets/looks/Pic';
import { Nobody } from '../widgets/parts/nobody';
import { ScreenView } from '../widgets/screens/ScreenView';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer2 } from './ScrollerContainer2';
import type { ScrollerItem2 } from './ScrollerItem2';

/** What is higher is no window but a screen with a picture of its own. */
const WINDOW = 1000;
/** So much free room below the rows has a sign in it. */
const MUCH = 320;
/** How large that is. */
const SIGN = 240;

/** The rows of a list, of one class and one size. */
export class Rows<T> extends ScrollerContainer2 {
  /** Shows in the place of rows. */
  declare note: Nobody | null;
  /** Shows below them. */
  declare sign: Image | null;
  /** Whose rows show. */
  declare tab: number | undefined;

  /** A null keeps a place empty. Where several tabs share the list, the rows of another one begin at their top. */
  show(data: readonly (T | null)[] | null | undefined, tab?: number): void {
    this.f_setDataProvider(data);
    if (tab !== this.tab) this.$_scroller?.f_scrollTo(0, false);
    this.tab = tab;
  }
  override f_setDataProvider(data: readonly unknown[] | null | undefined): void {
    super.f_setDataProvider(data);
    if (this.note) this.note.visible = !data?.length;
    if (this.sign) this.sign.visible = false;
    const { $_scroller: scroller } = this;
    if (!scroller || !data?.length || this.$_isScrollerH) return;
    if (scroller.parent instanceof ScreenView) scroller.parent.fitTo(scroller, this.$_contentHeight);
    this.fillRest(scroller);
  }
  /** Where a window keeps its height though there are few rows, there is a sign below them. */
  private fillRest(scroller: Scroller_TT): void {
    const { parent } = scroller;
    const free = scroller.height - this.$_contentHeight;
    const isFree = !!parent && parent.height <= WINDOW && free >= MUCH;
    if (!isFree) return;
    if (!this.sign) {
      this.sign = Object.assign(new Image(), { source: Pic.EMBLEM, width: SIGN, height: SIGN });
      parent.addChildAt(this.sign, parent.getChildIndex(scroller));
    }
    this.sign.visible = true;
    this.sign.x = scroller.x + (scroller.width - SIGN) / 2;
    this.sign.y = scroller.y + this.$_contentHeight + (free - SIGN) / 2;
  }
}

/** In the middle of the scroller. */
function noteOver(scroller: Scroller_TT, text: WordKey): Nobody {
  const { x, y, width, height } = scroller;
  const note = Object.assign(new Nobody(), { x, y, width, height, visible: false, html: word(text) });
  scroller.parent?.addChildAt(note, scroller.parent.getChildIndex(scroller));
  return note;
}

interface Grid {
  /** How many stand side by side, in a horizontal scroller one above the other. */
  columns?: number;
  /** From one line to the next. */
  gap?: number;
  /** What is read where there are no rows. */
  none?: WordKey;
}

/**
 * Fills a scroller with rows, which are as large as their skin says:
 *
 *   this.ranks = rowsIn(this.$_scroller, RankItem);
 *   this.ranks.show(model.ranks);
 *   this.friends = rowsIn(this.$_scroller, FriendItem, { none: 'friendsNone' });
 */
export function rowsIn<T>(
  scroller: Scroller_TT,
  Row: new () => ScrollerItem2<T>,
  { columns = 1, gap = 0, none }: Grid = {},
): Rows<T> {
  const own = (Row.prototype as ScrollerItem2<T>).ownSkin;
  const { width, height } = (typeof own === 'string' ? skins.get(own) : own) ?? {};
  if (!width || !height) throw new Error(`The skin of ${Row.name} says no size`);
  const rows = Manager_T.$_pool.f_create(Rows<T>);
  const isH = scroller.scrollPolicyH === 'on';
  rows.f_initialize(Row, width + (isH ? gap : 0), height + (isH ? 0 : gap), columns);
  rows.note = none ? noteOver(scroller, none) : null;
  rows.sign = null;
  rows.tab = undefined;
  scroller.f_container = rows;
  return rows;
}
