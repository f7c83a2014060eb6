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

/** Milliseconds in which the icons slide in or out. */
const SLIDE_TIME = 200;
/** y position of the first row. */
const TOP = 2;
/** Horizontal distance between the left edges of two icons. */
const ICON_DISTANCE = 92;
const ROW_HEIGHT = 100;
/** Distance by which red dots and other marks extend beyond the icons. */
const MARGIN = 8;

/** The area of an icon that the guide marks. */
const PICTURE = { x: 2, y: 2, width: 78, height: 78 };

/** Returns the height that an icon takes up in the column at the right edge. */
export function heightInColumn({ $_showType, f_countdown }: DailyActivityCVO): number {
  return $_showType === ShowType.TIMED && f_countdown > 0 ? 108 : 94;
}

/**
 * Holds the icons of one part of the home screen, such as the column at the right edge. `DailyActivityCVO.$_sort`
 * defines their rows and their order.
 */
export class ActIcons extends Container_T {
  /**
   * Contains all icons. The marks of all icons share a layer that lies above the layer with the pictures, so that no
   * icon covers the marks of another one.
   */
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

  /** Size of the visible area, and margin around it in which marks are still visible. */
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
        y += heightInColumn(icon.f_cvo);
      }
      return;
    }
    const rowOf = (icon: ActBaseIcon) => Math.max(Math.floor(icon.f_sort / 10) - 1, 0);
    const iconsInRow: number[] = [];
    for (const icon of icons) {
      const row = rowOf(icon);
      const column = iconsInRow[row] ?? 0;
      iconsInRow[row] = column + 1;
      icon.f_move(...this.positionOf(row, column));
    }
  }
  /** Returns the position of an icon. `row` and `column` count from 0. */
  protected positionOf(row: number, column: number): [x: number, y: number] {
    const offset = column * ICON_DISTANCE;
    const x = this.$_posType === ShowPos.TOP ? 460 - offset : 2 + offset;
    return [x, TOP + row * ROW_HEIGHT];
  }

  // Sliding in and out

  f_slow_show(x = 0, animated = true): void {
    const container = this.$_container;
    Tween.removeTweens(container);
    container.visible = true;
    if (animated) Tween.get(container).to({ x, alpha: 1 }, SLIDE_TIME).call(this.f_checkShowGuide, this);
    else Object.assign(container, { x, alpha: 1 });
  }
  f_slow_hide(x = -720, animated = true): void {
    const container = this.$_container;
    Tween.removeTweens(container);
    if (animated) Tween.get(container).to({ x, alpha: 0 }, SLIDE_TIME).set({ visible: false });
    else Object.assign(container, { x, alpha: 0, visible: false });
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    for (const { id, guide: target } of activities.icons) {
      const icon = target && this.f_getIcon(id);
      if (!icon || !guide.f_toCheckShowGuide(target.step)) continue;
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
  protected override positionOf(row: number, column: number): [x: number, y: number] {
    return [this.width - 85 * (column + 1), 85 * (1 - row)];
  }
}
