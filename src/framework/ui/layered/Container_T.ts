import type { Container } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import { ArrayUtil_T } from '../../util/ArrayUtil_T';
import { Component_T } from './Component_T';
import { ComponentDefault_T, ComponentType_T, LayerID_T } from './ComponentConst';
import { View_T } from './View_T';

const NOT_HERE = '要删除的孩子不在当前容器中';

/**
 * Component with children. It adds the layers of its children either to given containers or to its own layers with the same
 * flags.
 */
export class Container_T extends Component_T {
  override get f_type(): number {
    return ComponentType_T.$_CONTAINER;
  }

  declare $_children: View_T[];

  get $_numChildren(): number {
    return this.$_children.length;
  }
  get f_numChildren(): number {
    return this.$_children.length;
  }

  override f_start(): void {
    this.$_children = [];
    super.f_start();
    this.$_width = ComponentDefault_T.$_CONTAINER_WIDTH;
    this.$_height = ComponentDefault_T.$_CONTAINER_HEIGHT;
  }

  /** Adds a child. Its layers are added to the given containers in order; remaining layers are not moved. */
  f_addChild<T extends View_T>(child: T, ...containers: Container[]): T {
    return this.f_addChildAt(child, this.f_numChildren, ...containers);
  }

  f_addChildAt<T extends View_T>(child: T, index: number, ...containers: Container[]): T {
    const at = this.insert(child, index);
    if (at >= 0) for (const [i, c] of containers.entries()) placeLayer(child.f_layers[i], c, at);
    return child;
  }

  /**
   * Adds the child to the list. Returns the index for its layers, or -1 if its position has not changed. The containers are
   * expected to hold the children's layers in the same order; the layers of the last child are placed on top.
   */
  private insert(child: View_T, index: number): number {
    const here = child.parent === this;
    const last = here ? this.f_numChildren - 1 : this.f_numChildren;
    const at = Math.max(0, Math.min(index, last));
    if (here) {
      const old = this.$_children.indexOf(child);
      if (old === at) return -1;
      this.$_children.splice(old, 1);
    } else {
      child.parent?.f_removeChild(child);
      child.parent = this;
    }
    this.$_children.splice(at, 0, child);
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
    return at === last ? Number.POSITIVE_INFINITY : at;
  }

  f_addChildAtLayerIndex<T extends View_T>(child: T, layer: number): T {
    return this.f_addChild(child, this.$_layers[layer]);
  }

  /** Like `f_addChild`, but adds each layer to this container's layer with the same flag. */
  f_addChild2<T extends View_T>(child: T): T {
    return this.f_addChildAt2(child, this.f_numChildren);
  }
  f_addChildAt2<T extends View_T>(child: T, index: number): T {
    this.checkPlanes(child);
    const at = this.insert(child, index);
    if (at >= 0) this.f_addChildAt2Imp(child, at);
    return child;
  }
  f_addChildAt2Imp(child: View_T, index: number): void {
    this.checkPlanes(child);
    let own = 0;
    let next = 0;
    for (const bit of LayerID_T.f_getLayers(this.$_layerID)) {
      if (child.f_layerID & bit) placeLayer(child.f_layers[next++], this.$_layers[own], index);
      own++;
    }
  }
  private checkPlanes(child: View_T): void {
    const cls = this.constructor.name;
    if (!this.$_layerID) throw new Error(`${cls}未设置layerID值`);
    if (!child.f_layerID) throw new Error(`${child.name}未设置layerID值`);
    if (child.f_layers.length > this.$_layers.length) throw new Error(`${cls}与${child.name}层不匹配`);
  }

  f_removeInChildren(child: View_T): void {
    if (ArrayUtil_T.f_deleteObject(this.$_children, child)) this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  f_removeChild(child: View_T, pool = false): void {
    const at = child.parent ? this.$_children.indexOf(child) : -1;
    if (at >= 0) this.f_removeChildAt(at, pool);
  }

  f_removeChildAt(index: number, pool = false): void {
    const child = this.$_children[index];
    if (!child || child.parent !== this) throw new Error(NOT_HERE);
    this.f_removeInChildren(child);
    child.parent = null;
    if (pool) child.f_pool();
    else child.f_removeFromParent();
  }

  f_removeChildren(): void {
    for (const child of [...this.$_children]) {
      if (child.parent === this) this.f_removeChild(child, true);
      else this.f_removeInChildren(child);
    }
  }

  f_getChildAt(index: number): View_T | null {
    return this.$_children[index] ?? null;
  }

  f_getChildByName(name: string): View_T | null {
    return this.f_treeChildByName(name, this);
  }

  /** Finds a child by name. Only the first child container is searched recursively, and its result is final. */
  f_treeChildByName(name: string, container: Container_T): View_T | null {
    for (const child of container.$_children) {
      if (child.name === name) return child;
      if (child instanceof Container_T) return this.f_treeChildByName(name, child);
    }
    return null;
  }

  /** Returns true if the component is this container or one of its descendants. */
  f_contains(component: View_T): boolean {
    for (let p: View_T | null = component; p; p = p.parent) if (p === this) return true;
    return false;
  }

  /** Called when a layout file has been read completely. */
  f_readDataComplete(): void {}

  /** Stores a named component of a layout as a property. Names from files must not overwrite members of the class. */
  f_setProperty(name: string, value: unknown): void {
    const old = Object.hasOwn(this, name) ? Reflect.get(this, name) : undefined;
    if (name in this && old !== null && !(old instanceof View_T)) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `布局部件不能使用名称[${name}]`);
      return;
    }
    Object.assign(this, { [name]: value });
  }

  protected override release(): void {
    // Avoid a redraw for each removed child.
    this.$_repaintNow = false;
    this.f_removeChildren();
    super.release();
  }
}

function placeLayer(layer: Container | undefined, into: Container, index: number): void {
  if (layer) into.addChildAt(layer, index);
}
