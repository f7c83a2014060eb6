import { type Container, EventType, nextHashCode } from '../../../engine';
import { InvalidationType_T, isInvalid } from '../../InvalidationType_T';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import type { Container_T } from './Container_T';

/**
 * Component that is not a display object itself, but owns one or more display objects: its layers. The layers can be
 * added to different containers. In a list, for example, the backgrounds of all rows then lie below the texts of all
 * rows.
 *
 * Components come from the object pool. `f_start` initialises a component and its layers. The constructor calls it, and
 * so does the pool before each reuse. So subclasses must declare their fields without initial values and set them in
 * `f_start`.
 */
export class View_T {
  static f_create<T extends View_T>(type: new () => T): T {
    return Manager_T.$_pool.f_create(type);
  }

  /** Identifies the component as an event listener. */
  readonly hashCode = nextHashCode();

  declare $_layers: Container[];
  declare $_layerID: number;
  declare $_width: number;
  declare $_height: number;
  declare $_invalid: number;
  declare parent: Container_T | null;
  /** The `EUIView_T` that contains the component, set by its `f_addViewChild`. Null if there is none. */
  declare viewParent: unknown;
  declare name: string;
  /** If true, changes are drawn immediately instead of in the next frame. */
  declare $_repaintNow: boolean;
  /** If true, no error is logged when the component is released twice. */
  declare ___noLog: boolean;

  constructor(start = true) {
    if (start) this.f_start();
  }

  get f_layers(): readonly Container[] {
    return this.$_layers;
  }
  get f_layerID(): number {
    return this.$_layerID;
  }
  set f_layerID(v: number) {
    this.$_layerID = v;
  }

  // Initialisation

  f_start(): void {
    this.$_layers = [];
    this.$_layerID = 0;
    this.$_width = 0;
    this.$_height = 0;
    this.$_invalid = InvalidationType_T.$_EMPTY;
    this.parent = null;
    this.viewParent = null;
    this.name = '';
    this.$_repaintNow = false;
    this.___noLog = false;
    this.f_initLayer();
  }

  /** Override it to create the component's layers. */
  f_initLayer(): void {}

  f_createLayer(): Container {
    const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
    this.$_layers.push(layer);
    if (this.$_layers.length === 1) {
      layer.on(EventType.ADDED_TO_STAGE, this.f_addToStage, this);
      layer.on(EventType.REMOVED_FROM_STAGE, this.f_removeFromStage, this);
    }
    return layer;
  }

  f_autoCreateLayer(count: number): void {
    for (let i = 0; i < count; i++) this.f_createLayer();
  }

  f_addToStage(): void {}
  f_removeFromStage(): void {}

  // Position and appearance. Setters change all layers; getters return the value of the first one.

  get x(): number {
    return this.$_layers[0]?.x ?? 0;
  }
  set x(v: number) {
    for (const layer of this.$_layers) layer.x = v;
  }
  get y(): number {
    return this.$_layers[0]?.y ?? 0;
  }
  set y(v: number) {
    for (const layer of this.$_layers) layer.y = v;
  }
  get scaleX(): number {
    return this.$_layers[0]?.scaleX ?? 1;
  }
  set scaleX(v: number) {
    for (const layer of this.$_layers) layer.scaleX = v;
  }
  get scaleY(): number {
    return this.$_layers[0]?.scaleY ?? 1;
  }
  set scaleY(v: number) {
    for (const layer of this.$_layers) layer.scaleY = v;
  }
  get rotation(): number {
    return this.$_layers[0]?.rotation ?? 0;
  }
  set rotation(v: number) {
    for (const layer of this.$_layers) layer.rotation = v;
  }
  get anchorX(): number {
    return this.$_layers[0]?.anchorX ?? 0;
  }
  set anchorX(v: number) {
    for (const layer of this.$_layers) layer.anchorX = v;
  }
  get anchorY(): number {
    return this.$_layers[0]?.anchorY ?? 0;
  }
  set anchorY(v: number) {
    for (const layer of this.$_layers) layer.anchorY = v;
  }
  get alpha(): number {
    return this.$_layers[0]?.alpha ?? 1;
  }
  set alpha(v: number) {
    for (const layer of this.$_layers) layer.alpha = v;
  }
  get visible(): boolean {
    return this.$_layers[0]?.visible ?? true;
  }
  set visible(v: boolean) {
    for (const layer of this.$_layers) layer.visible = v;
  }
  get touchEnabled(): boolean {
    return this.$_layers[0]?.touchEnabled ?? false;
  }
  set touchEnabled(v: boolean) {
    for (const layer of this.$_layers) layer.touchEnabled = v;
  }
  get touchChildren(): boolean {
    return this.$_layers[0]?.touchChildren ?? false;
  }
  set touchChildren(v: boolean) {
    for (const layer of this.$_layers) layer.touchChildren = v;
  }
  get width(): number {
    return this.$_width;
  }
  set width(v: number) {
    this.f_setSize(v, this.$_height);
  }
  get height(): number {
    return this.$_height;
  }
  set height(v: number) {
    this.f_setSize(this.$_width, v);
  }

  f_setSize(width: number, height: number): void {
    this.$_width = width;
    this.$_height = height;
    this.f_invalidate(InvalidationType_T.$_SIZE);
  }
  f_move(x: number, y: number): void {
    this.x = x;
    this.y = y;
  }

  // Drawing

  set f_repaintNow(v: boolean) {
    this.$_repaintNow = v;
  }
  /** Marks changes and schedules a redraw. Changes that are made while drawing do not cause another redraw. */
  f_invalidate(bits: number): void {
    const isScheduled = this.$_invalid !== InvalidationType_T.$_EMPTY;
    this.$_invalid |= bits;
    if (this.$_repaintNow) this.f_repaint();
    else if (!isScheduled) Manager_T.$_render.f_add(this.f_repaint, this);
  }
  f_isInvalid(...bits: number[]): boolean {
    return isInvalid(this.$_invalid, ...bits);
  }
  f_draw(): void {}
  f_repaint(): void {
    Manager_T.$_render.f_remove(this.f_repaint, this);
    try {
      this.f_draw();
    } finally {
      this.$_invalid = InvalidationType_T.$_EMPTY;
    }
  }

  // Releasing

  /** Removes the layers from their parents. If `pool` is true, also returns the component to the pool. */
  f_removeFromParent(pool = false): void {
    for (const layer of this.$_layers) layer.removeFromParent();
    if (pool) this.f_pool();
  }
  f_pool(): void {
    Manager_T.$_pool.f_push(this);
  }
  /** Called by the pool when a used component is taken from it. */
  f_reuse(): void {
    this.f_start();
  }
  /** Called by the pool when it takes the component back. */
  f_unuse(): void {
    this.release();
  }
  f_dispose(): void {
    this.release();
  }

  /**
   * Releases everything that the component uses. Subclasses release their own parts first and then call this method.
   */
  protected release(): void {
    Manager_T.$_render.f_remove(this.f_repaint, this);
    this.f_removeEventImp();
    this.parent?.f_removeInChildren(this);
    this.parent = null;
    this.viewParent = null;
    for (const layer of this.$_layers) Manager_T.$_pool.f_pushDisplayObjectContainer(layer);
    this.$_layers = [];
  }

  f_removeEventImp(): void {
    const first = this.$_layers[0];
    if (first) {
      first.off(EventType.ADDED_TO_STAGE, this.f_addToStage, this);
      first.off(EventType.REMOVED_FROM_STAGE, this.f_removeFromStage, this);
    } else if (!this.___noLog) {
      const parent = this.parent?.constructor.name ?? '';
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `对象[${this.constructor.name}]多次释放, parent[${parent}]`);
    }
  }
}

/**
 * Sets these properties to null, because the parts in them have been returned to the pool and will be reused elsewhere.
 */
export function clearParts<T extends View_T>(component: T, ...parts: (keyof T)[]): void {
  for (const part of parts) component[part] = null as never;
}
