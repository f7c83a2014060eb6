import type { Container, DisplayObject } from '../../engine';
import { Manager_T } from '../Manager_T';
import { LayerSubIndex_T, RootLayer, subLayerNames } from './LayerSubIndex_T';

/** Sub-layers whose objects receive no touches, by root layer. */
const WITHOUT_TOUCH: Record<number, readonly number[]> = {
  [RootLayer.ELEMENT]: [
    LayerSubIndex_T.$_ELEMENT_EFFECT_BOTTOM,
    LayerSubIndex_T.$_ELEMENT_SHADOW,
    LayerSubIndex_T.$_ELEMENT_HEAD_VIP,
    LayerSubIndex_T.$_ELEMENT_HEAD_TXT,
    LayerSubIndex_T.$_ELEMENT_HEAD_TITLE,
    LayerSubIndex_T.$_ELEMENT_HEAD_BLOOD,
    LayerSubIndex_T.$_ELEMENT_EFFECT_TOP,
    LayerSubIndex_T.$_ELEMENT_SCT,
    LayerSubIndex_T.$_ELEMENT_FRONT_MAP,
  ],
  [RootLayer.UI]: [LayerSubIndex_T.$_UI_NUM],
};

/**
 * Creates the root layers of the screen and their sub-layers. Everything that is displayed is added to one of the
 * layers, which are addressed by the numbers in `RootLayer` and `LayerSubIndex_T`.
 */
export class LayerManager_T {
  readonly $_root: Container;
  readonly $_backLayer: Container;
  readonly $_mapLayer: Container;
  readonly $_elementLayer: Container;
  readonly $_uiLayer: Container;
  readonly $_elementLayers: Container[] = [];
  readonly $_uiLayers: Container[] = [];
  /** The root layers that `f_moveLayers` moves together: all except that of the user interface. */
  readonly $_moveLayers: Container[] = [];
  /** Containers that `f_addSub3View` has created. Their keys have the form "root_sub_key". */
  readonly $_elementSub3Layers = new Map<string, Container>();

  constructor(root: Container) {
    this.$_root = root;
    this.$_backLayer = this.f_createLayer(root, RootLayer.BACK, true, false, true);
    this.$_mapLayer = this.f_createLayer(root, RootLayer.MAP, true, false, true);
    this.$_elementLayer = this.f_createLayer(root, RootLayer.ELEMENT, false, true, true);
    this.$_uiLayer = this.f_createLayer(root, RootLayer.UI, false, true);
    this.$_backLayer.name = 'backLayer';
    this.$_mapLayer.name = 'mapLayer';
    this.$_elementLayer.name = 'elementLayer';
    this.$_uiLayer.name = 'uiLayer';
    this.f_initLayer();
  }

  get f_root(): Container {
    return this.$_root;
  }

  f_initLayer(): void {
    for (const root of [RootLayer.ELEMENT, RootLayer.UI]) {
      for (const [i, name] of subLayerNames[root].entries()) {
        this.f_initSubLayer(root, i, false, !WITHOUT_TOUCH[root].includes(i), name);
      }
    }
  }

  f_initSubLayer(root: number, index: number, touch = false, touchChildren = false, name = ''): void {
    const layers = this.layersOf(root);
    const parent = root === RootLayer.ELEMENT ? this.$_elementLayer : this.$_uiLayer;
    if (!layers || layers[index]) return;
    layers[index] = this.f_createLayer(parent, index, touch, touchChildren);
    layers[index].name = name;
  }

  private layersOf(root: number): Container[] | undefined {
    if (root === RootLayer.ELEMENT) return this.$_elementLayers;
    return root === RootLayer.UI ? this.$_uiLayers : undefined;
  }

  /** Creates a layer inside `parent`. If `moves` is true, `f_moveLayers` moves it. */
  f_createLayer(parent: Container, index: number, touch = false, touchChildren = false, moves = false): Container {
    const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
    layer.touchEnabled = touch;
    layer.touchChildren = touchChildren;
    parent.addChildAt(layer, index);
    if (moves) this.$_moveLayers.push(layer);
    return layer;
  }

  /** Adds the object to the sub-layer, at the given index or on top. */
  f_addSubView(root: number, sub: number, object: DisplayObject, index = -1): void {
    const layer = this.f_getSubLayer(root, sub);
    if (index >= 0) layer?.addChildAt(object, index);
    else layer?.addChild(object);
  }
  f_addElement(sub: number, object: DisplayObject, index = -1): void {
    this.f_addSubView(RootLayer.ELEMENT, sub, object, index);
  }
  f_addUI(sub: number, object: DisplayObject, index = -1): void {
    this.f_addSubView(RootLayer.UI, sub, object, index);
  }

  f_getSubLayer(root: number, sub: number): Container | undefined {
    return this.layersOf(root)?.[sub];
  }
  f_getElement(sub: number): Container {
    return this.$_elementLayers[sub];
  }
  f_getUI(sub: number): Container {
    return this.$_uiLayers[sub];
  }

  /**
   * Adds the object to a container inside a sub-layer of the element layer. There is one container for each key. It is
   * created when it is first used.
   */
  f_addSub3View(root: number, sub: number, key: string | number, object: DisplayObject): void {
    if (root !== RootLayer.ELEMENT) return;
    const id = `${root}_${sub}_${key}`;
    let group = this.$_elementSub3Layers.get(id);
    if (!group) {
      const parent = this.f_getElement(sub);
      group = this.f_createLayer(parent, parent.numChildren, false, parent.touchChildren);
      this.$_elementSub3Layers.set(id, group);
    }
    group.addChild(object);
  }

  /** Displays a sub-layer of the user interface after `f_removeChildUI` has hidden it. */
  f_addChildUI(sub: number, force = false): void {
    const layer = this.$_uiLayers[sub];
    if (!force && layer.parent) return;
    const below = this.$_uiLayers.slice(0, sub).filter((lower) => lower.parent);
    this.$_uiLayer.addChildAt(layer, below.length);
  }
  f_removeChildUI(sub: number): void {
    this.$_uiLayers[sub].removeFromParent();
  }

  f_moveLayers(x: number, y: number): void {
    for (const layer of this.$_moveLayers) {
      layer.x = x;
      layer.y = y;
    }
  }

  /**
   * Moves one of the root layers. If `which` is 1, the map layer returns to its original index. If it is 2, the element
   * layer returns to its original index. If it is 3, the element layer moves above the user interface.
   */
  f_showTopLayer(which: number): void {
    if (which === 1) this.$_root.addChildAt(this.$_mapLayer, RootLayer.MAP);
    else if (which === 2) this.$_root.addChildAt(this.$_elementLayer, RootLayer.ELEMENT);
    else if (which === 3) this.$_root.addChildAt(this.$_elementLayer, RootLayer.UI);
  }
}
