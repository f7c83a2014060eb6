import { Image, skins } from '../../../engine';
import { type WordKey, word } from '../../LangManager_T';
import { Manager_T } from '../../Manager_T';
import { Pic } from '../widgets/looks/Pic';
import { Nobody } from '../widgets/parts/nobody';
import { ScreenView } from '../widgets/screens/ScreenView';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer2 } from './ScrollerContainer2';
import type { ScrollerItem2 } from './ScrollerItem2';

/** Maximum height of a dialog. Higher views are full screens with a background picture. */
const WINDOW = 1000;
/** An emblem fills the free space below the rows if it is at least this high … */
const MUCH = 320;
/** … and has this size. */
const SIGN = 240;

/** List of rows with the same class and size. */
export class Rows<T> extends ScrollerContainer2 {
  /** Message for an empty list. */
  declare note: Nobody | null;
  /** Emblem below the rows. */
  declare sign: Image | null;
  /** Tab whose rows are shown. */
  declare tab: number | undefined;

  /**
   * Shows the rows. Null leaves an empty space. If several tabs share the list, pass the tab: another one then starts at the
   * top.
   */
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
  /** Shows an emblem below the rows if a dialog has much free space there. */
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

/** Creates the message for an empty list, centred in the scroller. */
function noteOver(scroller: Scroller_TT, text: WordKey): Nobody {
  const { x, y, width, height } = scroller;
  const note = Object.assign(new Nobody(), { x, y, width, height, visible: false, html: word(text) });
  scroller.parent?.addChildAt(note, scroller.parent.getChildIndex(scroller));
  return note;
}

interface Grid {
  /** Rows side by side; in horizontal scrollers, one above the other. */
  columns?: number;
  /** Distance between two lines. */
  gap?: number;
  /** Message for an empty list. */
  none?: WordKey;
}

/**
 * Fills a scroller with rows. Their size is that of their skin.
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
