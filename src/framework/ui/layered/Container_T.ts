import type { Container } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import { ArrayUtil_T } from '../../util/ArrayUtil_T';
import { Component_T } from './Component_T';
import { ComponentDefault_T, ComponentType_T, LayerID_T } from './ComponentConst';
import { View_T } from './View_T';

const NOT_HERE = '要删除的孩子不在当前容器中';

/** Holds layered components in order and places their layers, either into given containers or plane by plane. */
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

  /** Puts the child's layers, in order, into the given containers; what is left of them stays where it is. */
  f_addChild<T extends View_T>(child: T, ...containers: Container[]): T {
    return this.f_addChildAt(child, this.f_numChildren, ...containers);
  }

  f_addChildAt<T extends View_T>(child: T, index: number, ...containers: Container[]): T {
    const at = this.insert(child, index);
    if (at >= 0) for (const [i, c] of containers.entries()) placeLayer(child.f_layers[i], c, at);
    return child;
  }

  /**
   * Enters the child into the list and gives the index for its layers, or -1 when it stood there before. That is the
   * child's own, as the containers are expected to hold the layers of the children in order; those of the last child go
   * on top of whatever else is there.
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

  /** As `f_addChild`, with each layer going into this container's layer of the same plane. */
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

  /** Looks among the children; the first child container is searched through and settles the answer. */
  f_treeChildByName(name: string, container: Container_T): View_T | null {
    for (const child of container.$_children) {
      if (child.name === name) return child;
      if (child instanceof Container_T) return this.f_treeChildByName(name, child);
    }
    return null;
  }

  /** Whether this is the component itself or lies above it. */
  f_contains(component: View_T): boolean {
    for (let p: View_T | null = component; p; p = p.parent) if (p === this) return true;
    return false;
  }

  /** A layout has read all children of this container. */
  f_readDataComplete(): void {}

  /** Keeps a named part of a layout under its name. That comes from a file and must not hide a member of the class. */
  f_setProperty(name: string, value: unknown): void {
    const old = Object.hasOwn(this, name) ? Reflect.get(this, name) : undefined;
    if (name in this && old !== null && !(old instanceof View_T)) {
      Manager_T.$_log.f_trace(LogType_T.$_ERROR, `布局部件不能使用名称[${name}]`);
      return;
    }
    Object.assign(this, { [name]: value });
  }

  protected override release(): void {
    // The loss of its children is nothing to draw any more.
    this.$_repaintNow = false;
    this.f_removeChildren();
    super.release();
  }
}

function placeLayer(layer: Container | undefined, into: Container, index: number): void {
  if (layer) into.addChildAt(layer, index);
}
