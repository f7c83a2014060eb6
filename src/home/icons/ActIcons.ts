import { activities } from '../../activity/framework/activities';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Rect, Tween } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { Container_T } from '../../framework/ui/layered/Container_T';
import { clearParts } from '../../framework/ui/layered/View_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { ActBaseIcon } from './ActBaseIcon';
import { ShowPos, ShowType } from './IconConst';
import type { DailyActivityCVO } from './tables';

/** Duration in milliseconds in which the icons slide in or out. */
const SLIDE = 200;
/** y position of the first row. */
const TOP = 2;
/** Horizontal distance between two icons. */
const STEP = 92;
/** Height of a row. */
const ROW = 100;
/** Additional height of a row with a countdown. */
const COUNT_DOWN = 14;
/** Height of an icon in the column at the right edge. */
const CELL = 94;
/** Height of an icon with a countdown in that column. */
const TIMED_CELL = 108;
/** Marks extend beyond the icon by this much. */
const MARGIN = 8;

/** The area of an icon that the guide marks. */
const PICTURE = { x: 2, y: 2, width: 78, height: 78 };

/** Holds the icons of one place and sorts them by `$_sort` of the table, whose tens digit is the row. */
export class ActIcons extends Container_T {
  /** The layers of all icons lie over each other, so that no icon covers the marks of another. */
  declare $_container: Container_T;
  declare $_icons: KeysObject<number, ActBaseIcon>;
  /** One of `ShowPos`. */
  declare $_posType: number;

  static f_createIcon(row: DailyActivityCVO | number, type: new () => ActBaseIcon = ActBaseIcon): ActBaseIcon {
    const icon = Manager_T.$_pool.f_create(type);
    const cvo = typeof row === 'number' ? GameManager.cvo.f_getDailyActivity().f_getCvo(row) : row;
    if (cvo) icon.f_cvo = cvo;
    return icon;
  }
  static f_showFriend(): void {
    open(ViewId.FRIENDS);
  }

  protected get size(): [width: number, height: number, margin: number] {
    return [650, 600, MARGIN];
  }
  override f_initLayer(): void {
    this.f_autoCreateLayer(1);
    this.touchChildren = true;
  }
  override f_start(): void {
    super.f_start();
    const [width, height, margin] = this.size;
    this.f_setSize(width, height);
    this.$_posType = 0;
    this.$_icons = new KeysObject();
    this.$_icons.$_arrProperty = ['f_sort'];
    const [layer] = this.$_layers;
    layer.mask = new Rect(-margin, -margin, width + 2 * margin, height + 2 * margin);
    this.$_container = Manager_T.$_component.f_createContainer(4);
    this.$_container.touchChildren = true;
    this.f_addChild(this.$_container, layer, layer, layer, layer);
  }
  f_setType(position: number): void {
    this.$_posType = position;
    // A column grows with its icons, so it is not clipped.
    if (position === ShowPos.RIGHT) this.$_layers[0].mask = null;
  }

  get f_icons(): ActBaseIcon[] {
    return this.$_icons.f_values;
  }
  f_getIcon(row: DailyActivityCVO | number): ActBaseIcon | undefined {
    return this.$_icons.f_get(typeof row === 'number' ? row : row.id);
  }
  f_containsIcon(id: number): boolean {
    return this.$_icons.f_contains(id);
  }
  f_addIcon(icon: ActBaseIcon | null | undefined): void {
    if (!icon) return;
    this.$_container.f_addChild(icon, ...this.$_container.f_layers);
    this.$_icons.f_put(icon.f_cvo.id, icon);
    this.f_layerIcons();
  }
  f_removeIcon(id: number): void {
    const icon = this.$_icons.f_remove(id);
    if (!icon) return;
    this.$_container.f_removeChild(icon, true);
    this.f_layerIcons();
  }
  f_delAllIcons(): void {
    for (const icon of this.f_icons) this.$_container.f_removeChild(icon, true);
    this.$_icons.f_removeAll();
  }

  f_layerIcons(): void {
    const icons = this.$_icons.f_getSortValues(undefined, true);
    if (this.$_posType === ShowPos.RIGHT) {
      let y = TOP;
      for (const icon of icons) {
        icon.f_move(0, y);
        y += icon.f_cvo.$_showType === ShowType.TIMED && icon.f_cvo.f_countdown > 0 ? TIMED_CELL : CELL;
      }
      return;
    }
    const rowOf = (icon: ActBaseIcon) => Math.max(Math.floor(icon.f_sort / 10) - 1, 0);
    const timed = new Set(icons.filter(({ f_cvo }) => f_cvo.$_showType === ShowType.TIMED).map(rowOf));
    const counts: number[] = [];
    for (const icon of icons) {
      const row = rowOf(icon);
      const at = counts[row] ?? 0;
      counts[row] = at + 1;
      icon.f_move(...this.placeOf(row, at, [...timed].filter((above) => above < row).length));
    }
  }
  /** Returns the position of an icon. `timed` is the number of rows above it with a countdown, which are higher. */
  protected placeOf(row: number, at: number, timed: number): [x: number, y: number] {
    return [this.$_posType === ShowPos.TOP ? 460 - at * STEP : 2 + at * STEP, TOP + row * ROW + timed * COUNT_DOWN];
  }

  // Sliding in and out

  f_slow_show(x = 0, animated = true): void {
    const container = this.$_container;
    Tween.removeTweens(container);
    container.visible = true;
    if (animated) Tween.get(container).to({ x, alpha: 1 }, SLIDE).call(this.f_checkShowGuide, this);
    else Object.assign(container, { x, alpha: 1 });
  }
  f_slow_hide(x = -720, animated = true): void {
    const container = this.$_container;
    Tween.removeTweens(container);
    if (animated) Tween.get(container).to({ x, alpha: 0 }, SLIDE).set({ visible: false });
    else Object.assign(container, { x, alpha: 0, visible: false });
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    for (const { id, guide: leads } of activities.icons) {
      const icon = leads && this.f_getIcon(id);
      if (!icon || !guide.f_toCheckShowGuide(leads.step)) continue;
      guide.pointAt(this, icon, () => icon.f_onClick(), PICTURE);
      return;
    }
  }

  protected override release(): void {
    Tween.removeTweens(this.$_container);
    this.$_layers[0].mask = null;
    this.$_icons.f_removeAll();
    super.release();
    clearParts(this, '$_container');
  }
}

/** Two rows that start at the right edge, the first one at the bottom. */
export class ActIcons2 extends ActIcons {
  protected override get size(): [width: number, height: number, margin: number] {
    return [620, 190, 0];
  }
  protected override placeOf(row: number, at: number): [x: number, y: number] {
    return [this.width - 85 * (at + 1), 85 * (1 - row)];
  }
}
