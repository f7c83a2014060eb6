/*
 * Checks the layer tree that `LayerManager_T` builds under a root container: creation order, touch
 * flags, insertion, movement and reordering. `setUpBasics` has to run before the constructor,
 * which takes its containers from `Manager_T.$_pool`. Each test gets a new tree.
 */
import { beforeEach, expect, test } from 'vitest';
import { Container } from '../../engine';
import { setUpBasics } from '../fixture';
import { LayerManager_T } from './LayerManager_T';
import { LayerSubIndex_T } from './LayerSubIndex_T';

let root: Container;
let layers: LayerManager_T;
beforeEach(() => {
  setUpBasics();
  root = new Container();
  layers = new LayerManager_T(root);
});
const names = (c: Container) => c.$children.map((o) => o.name);

test('the layers are created in a fixed order', () => {
  expect(names(root)).toEqual(['backLayer', 'mapLayer', 'elementLayer', 'uiLayer']);
  expect([layers.$_elementLayer.numChildren, layers.$_uiLayer.numChildren]).toEqual([11, 25]);
  expect(names(layers.$_uiLayer).indexOf('UI_MASSAGE')).toBe(LayerSubIndex_T.$_UI_MASSAGE);
  // Sub-layer 0 of the user interface already exists, so this call returns early and neither
  // replaces nor renames it.
  layers.f_initSubLayer(3, 0, true, true, 'another');
  expect(names(layers.$_uiLayer)[0]).toBe('UI_HOME_IMAGE');
  // Ten in total: nine sub-layers of the element layer and one of the user interface, as listed in
  // `WITHOUT_TOUCH`.
  const withoutTouch = [...layers.$_elementLayers, ...layers.$_uiLayers].filter((l) => !l.touchChildren);
  expect([withoutTouch.length, root.$children.map((l) => [l.touchEnabled, (l as Container).touchChildren])]).toEqual([
    10,
    [
      [true, false],
      [true, false],
      [false, true],
      [false, true],
    ],
  ]);
});

test('objects are added on top unless an index is given', () => {
  const [a, b, c] = [new Container(), new Container(), new Container()];
  layers.f_addUI(LayerSubIndex_T.$_UI_TIP, a);
  layers.f_addUI(LayerSubIndex_T.$_UI_TIP, b);
  layers.f_addUI(LayerSubIndex_T.$_UI_TIP, c, 0);
  expect(layers.f_getUI(LayerSubIndex_T.$_UI_TIP).$children).toEqual([c, a, b]);
  // Both objects use the key "hero", so they share one container, and adding them there takes them
  // out of the tip layer.
  for (const o of [a, b]) layers.f_addSub3View(2, LayerSubIndex_T.$_ELEMENT1, 'hero', o);
  expect([a.parent, layers.f_getElement(LayerSubIndex_T.$_ELEMENT1).numChildren]).toEqual([b.parent, 1]);
});

test('the user interface stays in place when the map moves', () => {
  layers.f_moveLayers(-100, 50);
  expect(root.$children.map((l) => l.x)).toEqual([-100, -100, -100, 0]);
});

test('a layer returns to its original position after it has been on top or hidden', () => {
  layers.f_showTopLayer(3);
  expect(names(root)).toEqual(['backLayer', 'mapLayer', 'uiLayer', 'elementLayer']);
  layers.f_showTopLayer(2);
  expect(names(root)).toEqual(['backLayer', 'mapLayer', 'elementLayer', 'uiLayer']);
  for (const sub of [1, 3]) layers.f_removeChildUI(sub);
  // Layer 3 comes back first, at index 2, because only 0 and 2 are displayed below it. Layer 1
  // then goes in at index 1 and pushes it back to 3.
  for (const sub of [3, 1]) layers.f_addChildUI(sub);
  expect(names(layers.$_uiLayer)[3]).toBe('UI_PANEL_DARK');
});
