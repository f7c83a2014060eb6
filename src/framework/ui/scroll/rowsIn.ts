import { Image, skins } from '../../../engine';
import { type WordKey, word } from '../../LangManager_T';
import { Manager_T } from '../../Manager_T';
import { Pic } from '../widgets/looks/Pic';
import { EmptyNotice } from '../widgets/parts/emptyNotice';
import type { Scroller_TT } from './Scroller_TT';
import { ScrollerContainer2 } from './ScrollerContainer2';
import type { ScrollerItem2 } from './ScrollerItem2';

/** Maximum height of a view that shows an emblem below its rows. Most higher views have a background picture. */
const MAX_HEIGHT_WITH_EMBLEM = 1000;
/** The emblem is shown if the free space below the rows is at least this high. */
const MIN_FREE_HEIGHT = 320;
/** Width and height of the emblem. */
const EMBLEM_SIZE = 240;

/** List or grid whose rows have the same class and size. A row is the renderer of one item. */
export class Rows<T> extends ScrollerContainer2 {
  /** Message for an empty list. */
  declare emptyNotice: EmptyNotice | null;
  /** Emblem below the rows. */
  declare emblem: Image | null;
  /** Returns what identifies a row; see the option `key` of `rowsIn`. */
  declare key: ((data: T) => unknown) | undefined;

  /** Shows a row for each element of `data`. A row for null shows only its skin, such as an empty cell of the bag. */
  show(data: readonly (T | null)[] | null | undefined): void {
    this.f_setDataProvider(data);
  }
  override isSameItem(a: T | null, b: T | null): boolean {
    const { key } = this;
    if (!key) return super.isSameItem(a, b);
    return a === b || (!!a && !!b && key(a) === key(b));
  }
  override f_setDataProvider(data: readonly unknown[] | null | undefined): void {
    super.f_setDataProvider(data);
    if (this.emptyNotice) this.emptyNotice.visible = !data?.length;
    if (this.emblem) this.emblem.visible = false;
    const { $_scroller: scroller } = this;
    if (scroller && data?.length && !this.$_isScrollerH) this.showEmblem(scroller);
  }
  /** Shows an emblem below the rows if a dialog has much free space there. */
  private showEmblem(scroller: Scroller_TT): void {
    const { parent } = scroller;
    const free = scroller.height - this.$_contentHeight;
    const isFree = !!parent && parent.height <= MAX_HEIGHT_WITH_EMBLEM && free >= MIN_FREE_HEIGHT;
    if (!isFree) return;
    if (!this.emblem) {
      this.emblem = Object.assign(new Image(), { source: Pic.EMBLEM, width: EMBLEM_SIZE, height: EMBLEM_SIZE });
      parent.addChildAt(this.emblem, parent.getChildIndex(scroller));
    }
    this.emblem.visible = true;
    this.emblem.x = scroller.x + (scroller.width - EMBLEM_SIZE) / 2;
    this.emblem.y = scroller.y + this.$_contentHeight + (free - EMBLEM_SIZE) / 2;
  }
}

/** Creates the message for an empty list. It has the size of the scroller. */
function createEmptyNotice(scroller: Scroller_TT, text: WordKey): EmptyNotice {
  const { x, y, width, height } = scroller;
  const notice = Object.assign(new EmptyNotice(), { x, y, width, height, visible: false, html: word(text) });
  scroller.parent?.addChildAt(notice, scroller.parent.getChildIndex(scroller));
  return notice;
}

interface RowsOptions<T> {
  /** Number of items in each line of the grid. In horizontal scrollers, the lines are vertical. */
  columns?: number;
  /** Distance between two lines of the grid. */
  gap?: number;
  /** Message for an empty list. */
  emptyText?: WordKey;
  /**
   * Returns what identifies a row, such as its id. If the data are replaced while a finger presses a row, the tap only
   * counts if the row with this key is still in the same place. By default, the key is guessed from the names of the
   * properties; see `sameItem.ts`.
   */
  key?: (data: T) => unknown;
}

/**
 * Fills a scroller with rows. Their size is that of their skin.
 *
 *   this.ranks = rowsIn(this.$_scroller, RankItem);
 *   this.ranks.show(model.ranks);
 *   this.friends = rowsIn(this.$_scroller, FriendItem, { emptyText: 'friendsNone', key: (friend) => friend.$_roleId });
 */
export function rowsIn<T>(
  scroller: Scroller_TT,
  Row: new () => ScrollerItem2<T>,
  { columns = 1, gap = 0, emptyText, key }: RowsOptions<T> = {},
): Rows<T> {
  const skin = (Row.prototype as ScrollerItem2<T>).ownSkin;
  const { width, height } = (typeof skin === 'string' ? skins.get(skin) : skin) ?? {};
  if (!width || !height) throw new Error(`The skin of ${Row.name} has no size: set width and height in skin({ … })`);
  const rows = Manager_T.$_pool.f_create(Rows<T>);
  const isH = scroller.scrollPolicyH === 'on';
  rows.f_initialize(Row, width + (isH ? gap : 0), height + (isH ? 0 : gap), columns);
  rows.emptyNotice = emptyText ? createEmptyNotice(scroller, emptyText) : null;
  rows.emblem = null;
  rows.key = key;
  scroller.f_container = rows;
  return rows;
}
