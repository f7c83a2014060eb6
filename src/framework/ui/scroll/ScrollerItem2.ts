import { type DisplayObject, type SkinData, stage } from '../../../engine';
import { EventFunManager } from '../../EventFunManager';
import { InvalidationType_T } from '../../InvalidationType_T';
import { EUIView_T } from '../widgets/parts/EUIView_T';
import type { Scroller_TT } from './Scroller_TT';
import type { ScrollerBaseContainer } from './ScrollerBaseContainer';
import { ScrollerEvent } from './ScrollerEvent';
import { isSameItem } from './sameItem';

/**
 * View of one item (its renderer) in a list whose items have the same size (`ScrollerContainer2`). The top-level parts
 * of its skin are moved to layers that all renderers share. Their positions in the skin are ignored.
 *
 * A renderer is reused for different data. `f_drawData` shows them. Its event listeners are only active while it has
 * data.
 */
export abstract class ScrollerItem2<T = unknown> extends EUIView_T {
  /** Top-level parts of the skin from bottom to top, followed by this object. */
  declare $_groups: DisplayObject[];
  $_parentScroller: Scroller_TT | null = null;
  declare $_canSelected: boolean;
  $_isAddEvent = false;
  declare $_data: T | null;
  /** The latest data. Unlike `$_data`, they are kept when the renderer is removed and reused. */
  private lastData: T | null = null;

  constructor(skinName?: string | SkinData | null) {
    super();
    this.skinName = skinName ?? this.ownSkin;
    this.f_initGroups();
    this.f_initUI();
  }
  override f_start(): void {
    super.f_start();
    this.$_groups = [];
    this.$_canSelected = false;
    this.$_data = null;
  }
  f_initGroups(): void {
    this.$_groups = [...this.$children, this];
  }
  get f_groups(): readonly DisplayObject[] {
    return this.$_groups;
  }

  /** Called once, when the parts have been created. */
  f_initUI(): void {}
  /** Sets the data and schedules a redraw for the next frame. Can be called with the same data again. */
  f_dataChange(data: T): void {
    this.$_data = data;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Removes the data. Override it to release everything that was created for them. */
  f_clearData(): void {
    this.$_data = null;
  }
  override f_draw(): void {
    super.f_draw();
    if (this.$_data !== null && this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData(this.$_data);
  }
  /** Override it to show the data. */
  f_drawData(_data: T): void {}

  /** Called by the container to set the data. Cancels a press on the renderer if the data represent another item. */
  f_dataChange0(data: T): void {
    const isSame = this.f_container?.isSameItem(this.lastData, data) ?? isSameItem(this.lastData, data);
    if (!isSame) for (const part of this.$_groups) stage.input.cancelPressOn(part);
    this.lastData = data;
    this.f_dataChange(data);
    this.f_checkAddEvent();
  }
  /** Called by the container when the renderer is no longer needed. It may be reused later. */
  f_removeFromParent(): void {
    for (const part of this.$_groups) part.removeFromParent();
    this.f_removeEvent();
    this.f_clearValidate();
    this.f_clearData();
    this.$_parentScroller = null;
  }

  /** Calls `f_configUI`. Unlike in other views, the listeners are only added with the first data. */
  override f_drawInit(): void {
    if (this.$_isDrawInit) return;
    this.$_isDrawInit = true;
    this.f_configUI();
  }
  f_checkAddEvent(): void {
    if (!this.$_isAddEvent) this.f_addEvent();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.$_isAddEvent = true;
    if (this.$_canSelected) this.listenForSelection(true);
  }
  override f_removeEvent(): void {
    this.$_isAddEvent = false;
    super.f_removeEvent();
  }

  // Selection

  f_setScroller(scroller: Scroller_TT): void {
    if (scroller === this.$_parentScroller) return;
    if (this.$_canSelected) this.listenForSelection(false);
    this.$_parentScroller = scroller;
    if (this.$_canSelected) this.listenForSelection(true);
  }
  /** If true, `f_onItemSelected` is called when the selection changes. */
  get f_canSelected(): boolean {
    return this.$_canSelected;
  }
  set f_canSelected(v: boolean) {
    this.$_canSelected = v;
    this.listenForSelection(v);
  }
  private listenForSelection(on: boolean): void {
    const scroller = this.$_parentScroller;
    if (!scroller) return;
    if (on) EventFunManager.f_addFun(scroller, ScrollerEvent.$_ITEM_SELECTED, this.f_onItemSelected, this);
    else EventFunManager.f_removeFun(scroller, ScrollerEvent.$_ITEM_SELECTED, this.f_onItemSelected, this);
  }
  f_onItemSelected(_data: unknown): void {}

  get f_container(): ScrollerBaseContainer | null {
    return this.$_parentScroller?.f_container ?? null;
  }
  get f_selectData(): unknown {
    return this.f_container?.f_selectData ?? null;
  }
  /**
   * Selects an item of the list. In `ScrollerContainer3` and its subclasses, `flag` tells whether to scroll with an
   * animation. In all other containers, `flag` tells whether to raise an event.
   */
  f_setSelectData(data: unknown, flag = true): void {
    this.f_container?.f_setSelectData(data, flag);
  }

  // Position

  override f_move(x: number, y: number): void {
    this.f_move0(x, y);
  }
  /** Moves the parts and, unless `skipSelf` is set, this object. */
  f_move0(x: number, y: number, skipSelf = false): void {
    for (const part of this.$_groups) if (part !== this) this.placePart(part, x, y);
    if (skipSelf) return;
    super.x = x;
    super.y = y;
  }
  protected placePart(part: DisplayObject, x: number, y: number): void {
    part.x = x;
    part.y = y;
  }
  /** True if the parts have been moved to the common layers, so that they do not follow this object. */
  private get hasMovedParts(): boolean {
    return this.$_groups.length > 1 && this.$_groups[0].parent !== this;
  }
  override get x(): number {
    return super.x;
  }
  override set x(v: number) {
    if (this.hasMovedParts) this.f_move0(v, this.y, true);
    super.x = v;
  }
  override get y(): number {
    return super.y;
  }
  override set y(v: number) {
    if (this.hasMovedParts) this.f_move0(this.x, v, true);
    super.y = v;
  }

  override f_dispose(): void {
    super.f_dispose();
    for (const part of this.$_groups) part.removeFromParent();
    this.$_groups = [];
    this.$_parentScroller = null;
    this.$_data = null;
    this.lastData = null;
  }
}
