import { models } from '../../../core/registry/models';
import type { Container, TouchEvent } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { PoolObject } from '../../../framework/PoolObject';
import type { Image_T } from '../../../framework/ui/layered/Image_T';

/** Value of `$_career` for a female role. */
const WOMAN = 2;

/** Marker of a player on the checkpoint map. Its lower end points to the checkpoint. */
export class CheckPointPlayerView extends PoolObject {
  private readonly $_iconBg: Image_T;

  constructor(
    private readonly $_parent: Container,
    private readonly $_isSelf = false,
  ) {
    super();
    this.$_iconBg = Manager_T.$_component.f_createImage(this.source);
    this.$_iconBg.f_setCompleteFun(this.anchor, this);
    this.$_parent.addChild(this.$_iconBg.f_layers[0]);
  }
  private get source(): string {
    if (!this.$_isSelf) return 'guanqia_icon_nan_png';
    return models.$_role?.$_career === WOMAN ? 'guanqia_self_nv_png' : 'guanqia_self_nan_png';
  }
  private anchor(): void {
    this.$_iconBg.anchorX = this.$_iconBg.width / 2;
    this.$_iconBg.anchorY = this.$_iconBg.height;
  }

  get x(): number {
    return this.$_iconBg.x;
  }
  set x(v: number) {
    this.$_iconBg.x = v;
  }
  get y(): number {
    return this.$_iconBg.y;
  }
  set y(v: number) {
    this.$_iconBg.y = v;
  }
  f_move(x: number, y: number): void {
    this.$_iconBg.f_move(x, y);
  }
  f_click(fun: (e: TouchEvent) => void, thisObject: unknown): void {
    this.$_iconBg.f_click(fun, thisObject);
  }

  override f_disposeSelf(): void {
    this.$_iconBg.f_pool();
  }
}
