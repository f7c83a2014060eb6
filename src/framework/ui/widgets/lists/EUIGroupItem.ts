import type { DisplayObject, SkinData } from '../../../../engine';
import { EUIView_T } from '../parts/EUIView_T';

/**
 * Item of an `EUIGroup`. Its top-level parts are moved to containers that all items share, so that the backgrounds of
 * all items lie below the icons of all items. When the item moves, its parts follow it.
 */
export class EUIGroupItem extends EUIView_T {
  /** If true, the parts are moved to shared containers. */
  declare $__isGroups: boolean;
  /** The top-level parts from bottom to top, if they are moved, followed by the item itself. */
  declare $__groups: DisplayObject[];

  constructor(skinName?: string | SkinData | null) {
    super();
    this.skinName = skinName ?? this.ownSkin;
    this.f_initGroups();
  }
  override f_start(): void {
    super.f_start();
    this.$__isGroups = true;
    this.$__groups = [];
  }

  set f_isGroups(v: boolean) {
    this.$__isGroups = v;
    this.f_initGroups();
  }
  f_initGroups(): void {
    for (const part of this.parts) this.addChild(part);
    this.$__groups = this.$__isGroups ? [...this.$children, this] : [this];
  }
  get f_groups(): readonly DisplayObject[] {
    return this.$__groups;
  }
  private get parts(): DisplayObject[] {
    return this.$__groups.filter((g) => g !== this);
  }

  f_removeFromParent(): void {
    for (const g of this.$__groups) g.removeFromParent();
    this.f_removeEvent();
  }

  /** All parts if they are in shared containers. If they are children of the item, the list is empty. */
  private get sharedParts(): DisplayObject[] {
    const { parts } = this;
    return parts[0]?.parent === this ? [] : parts;
  }
  override get x(): number {
    return super.x;
  }
  override set x(v: number) {
    for (const part of this.sharedParts) part.x = v;
    super.x = v;
  }
  override get y(): number {
    return super.y;
  }
  override set y(v: number) {
    for (const part of this.sharedParts) part.y = v;
    super.y = v;
  }
  f_setVisible(visible: boolean): void {
    for (const g of this.$__groups) g.visible = visible;
  }

  override f_dispose(): void {
    super.f_dispose();
    for (const part of this.sharedParts) part.removeFromParent();
    this.$__groups = [];
  }
}
