import type { Bitmap, Container } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { ComponentType_T, ScrollPolicy_T } from './ComponentConst';
import { Container_T } from './Container_T';
import type { ListContainer_T } from './ListContainer_T';
import { ScrollBar_T } from './ScrollBar_T';
import { clearParts } from './View_T';

/** Area in which the player sees and scrolls a list. `f_container` contains the items. */
export class List_T extends Container_T {
  static readonly $_VERTICAL: number = 1;
  static readonly $_HORIZONTAL: number = 2;

  override get f_type(): number {
    return ComponentType_T.$_LIST;
  }

  declare $_layer: Container;
  declare $_scroll: ScrollBar_T;
  declare $_scrollPolicyV: string;
  declare $_scrollPolicyH: string;
  declare $_container: ListContainer_T | null;
  declare $_layout: number;
  /** Invisible background that receives touches, so that a drag can also begin in the gaps between the items. */
  declare background: Bitmap;

  override f_initLayer(): void {
    this.$_layer = this.f_createLayer();
  }
  override f_start(): void {
    super.f_start();
    this.$_scrollPolicyV = ScrollPolicy_T.$_AUTO;
    this.$_scrollPolicyH = ScrollPolicy_T.$_OFF;
    this.$_container = null;
    this.$_layout = List_T.$_VERTICAL;
    this.touchChildren = true;
    this.background = this.$_layer.addChild(Manager_T.$_pool.f_createBitmap());
    this.background.touchEnabled = true;
    this.$_scroll = Manager_T.$_pool.f_create(ScrollBar_T);
    this.$_scroll.f_list = this;
  }

  get f_scrollPolicyV(): string {
    return this.$_scrollPolicyV;
  }
  set f_scrollPolicyV(v: string) {
    this.$_scrollPolicyV = v;
  }
  get f_scrollPolicyH(): string {
    return this.$_scrollPolicyH;
  }
  set f_scrollPolicyH(v: string) {
    this.$_scrollPolicyH = v;
  }
  /** Direction in which the items are arranged: `$_VERTICAL` or `$_HORIZONTAL`. */
  get f_layout(): number {
    return this.$_layout;
  }
  set f_layout(v: number) {
    this.$_layout = v;
    this.$_container?.rearrange();
  }
  /** If true, the content can be dragged beyond its ends and then moves back. */
  set f_bounces(v: boolean) {
    this.$_scroll.f_bounces = v;
  }

  get f_container(): ListContainer_T | null {
    return this.$_container;
  }
  set f_container(v: ListContainer_T) {
    if (v === this.$_container) return;
    this.$_container = v;
    v.f_setSize(this.$_width, this.$_height);
    this.f_addChild(v, this.$_layer);
  }

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_onSizeChange();
  }
  f_onSizeChange(): void {
    this.background.width = this.$_width;
    this.background.height = this.$_height;
    this.$_container?.f_setSize(this.$_width, this.$_height);
  }

  protected override release(): void {
    this.$_scroll?.f_pool();
    Manager_T.$_pool.f_pushBitmap(this.background);
    clearParts(this, '$_scroll', '$_container', '$_layer', 'background');
    super.release();
  }
}
