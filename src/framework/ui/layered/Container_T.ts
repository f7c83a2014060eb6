import type { Container } from '../../../engine';
import { InvalidationType_T } from '../../InvalidationType_T';
import { LogType_T } from '../../LogType_T';
import { Manager_T } from '../../Manager_T';
import { ArrayUtil_T } from '../../util/ArrayUtil_T';
import { Component_T } from './Component_T';
import { ComponentDefault_T, ComponentType_T, LayerID_T } from './ComponentConst';
import { View_T } from './View_T';

const NOT_A_CHILD = '要删除的孩子不在当前容器中';

/**
 * Component with children. `f_addChild` adds the layers of a child to the display containers that the caller passes.
 * `f_addChild2` adds each of them to the layer of this component that has the same bit flag, see `LayerID_T`.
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

  /**
   * Adds a child. Its first layer is added to the first given container, and so on. Its remaining layers are not moved.
   */
  f_addChild<T extends View_T>(child: T, ...containers: Container[]): T {
    return this.f_addChildAt(child, this.f_numChildren, ...containers);
  }

  f_addChildAt<T extends View_T>(child: T, index: number, ...containers: Container[]): T {
    const layerPosition = this.insert(child, index);
    if (layerPosition >= 0) {
      for (const [i, container] of containers.entries()) placeLayer(child.f_layers[i], container, layerPosition);
    }
    return child;
  }

  /**
   * Adds the child to the list of children. Returns the index at which its layers must be added to their containers:
   *
   * - the index of the child, so that the layers have the same order as the children
   * - Infinity for a new last child, because its layers must be above all other objects in the containers
   * - -1 if the child already had this index, so its layers can stay where they are
   */
  private insert(child: View_T, index: number): number {
    const isOwnChild = child.parent === this;
    const lastIndex = isOwnChild ? this.f_numChildren - 1 : this.f_numChildren;
    const newIndex = Math.max(0, Math.min(index, lastIndex));
    if (isOwnChild) {
      const oldIndex = this.$_children.indexOf(child);
      if (oldIndex === newIndex) return -1;
      this.$_children.splice(oldIndex, 1);
    } else {
      child.parent?.f_removeChild(child);
      child.parent = this;
    }
    this.$_children.splice(newIndex, 0, child);
    this.f_invalidate(InvalidationType_T.$_LAYOUT);
    return !isOwnChild && newIndex === lastIndex ? Number.POSITIVE_INFINITY : newIndex;
  }

  f_addChildAtLayerIndex<T extends View_T>(child: T, layer: number): T {
    return this.f_addChild(child, this.$_layers[layer]);
  }

  /** Like `f_addChild`, but adds each layer to this container's layer with the same flag. */
  f_addChild2<T extends View_T>(child: T): T {
    return this.f_addChildAt2(child, this.f_numChildren);
  }
  f_addChildAt2<T extends View_T>(child: T, index: number): T {
    this.checkLayers(child);
    const layerPosition = this.insert(child, index);
    if (layerPosition >= 0) this.f_addChildAt2Imp(child, layerPosition);
    return child;
  }
  f_addChildAt2Imp(child: View_T, index: number): void {
    this.checkLayers(child);
    let childLayer = 0;
    for (const [ownLayer, flag] of LayerID_T.f_getLayers(this.$_layerID).entries()) {
      if (child.f_layerID & flag) placeLayer(child.f_layers[childLayer++], this.$_layers[ownLayer], index);
    }
  }
  /** Throws an error if the layers of the child do not match those of this component. */
  private checkLayers(child: View_T): void {
    const cls = this.constructor.name;
    if (!this.$_layerID) throw new Error(`${cls}未设置layerID值`);
    if (!child.f_layerID) throw new Error(`${child.name}未设置layerID值`);
    if (child.f_layers.length > this.$_layers.length) throw new Error(`${cls}与${child.name}层不匹配`);
  }

  /** Removes the child from the list of children, but leaves its layers where they are. */
  f_removeInChildren(child: View_T): void {
    if (ArrayUtil_T.f_deleteObject(this.$_children, child)) this.f_invalidate(InvalidationType_T.$_LAYOUT);
  }

  f_removeChild(child: View_T, pool = false): void {
    const index = child.parent ? this.$_children.indexOf(child) : -1;
    if (index >= 0) this.f_removeChildAt(index, pool);
  }

  f_removeChildAt(index: number, pool = false): void {
    const child = this.$_children[index];
    if (!child || child.parent !== this) throw new Error(NOT_A_CHILD);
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

  /** Finds a child by name, also inside the first nested container. Ignores all children after that container. */
  f_treeChildByName(name: string, container: Container_T): View_T | null {
    for (const child of container.$_children) {
      if (child.name === name) return child;
      if (child instanceof Container_T) return this.f_treeChildByName(name, child);
    }
    return null;
  }

  /** Returns true if the component is this container or one of its descendants. */
  f_contains(component: View_T): boolean {
    for (let ancestor: View_T | null = component; ancestor; ancestor = ancestor.parent) {
      if (ancestor === this) return true;
    }
    return false;
  }

  /** Called when all children have been read from a layout. */
  f_readDataComplete(): void {}

  /**
   * Stores a component of a layout as a property with this name. Logs an error if the class already has such a member.
   */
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
