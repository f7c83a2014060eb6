import { Container, Texture } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '../stage';
import { Leaf } from './Leaf';
import { clipRects, coveredBranches, isVisible } from './visibility';

// PixiJS reads `navigator` when it is imported.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: '' }));

let below: Container;
let above: Container;
let figure: Leaf;
let screen: Leaf;

/** Adds a leaf that is a filled rectangle. */
function addRect(to: Container, x: number, y: number, width: number, height: number): Leaf {
  const leaf = to.addChild(new Leaf());
  leaf.texture = Texture.WHITE;
  leaf.drawing = [
    { path: [{ op: 'rect', x, y, width, height, radius: 0 }], fill: { color: 0, alpha: 1, thickness: 0 }, line: null },
  ];
  leaf.mesh.setRect(x, y, width, height);
  leaf.changed();
  return leaf;
}

beforeEach(() => {
  const root = new Container({ isRenderGroup: true });
  const scene = root.addChild(new Container());
  [below, above] = [scene.addChild(new Container()), scene.addChild(new Container())];
  figure = addRect(below, 100, 100, 80, 200);
  screen = addRect(above, 0, 0, stage.width, stage.height);
});

test.each<[string, () => unknown]>([
  ['behind a full-screen view', () => {}],
  ['off the stage', () => Object.assign(below, { x: -500 }) && above.removeFromParent()],
  ['in a hidden container', () => Object.assign(below, { visible: false }) && above.removeFromParent()],
  ['in a container that has faded out', () => Object.assign(below, { alpha: 0 }) && above.removeFromParent()],
  [
    'that has been scrolled out of its list',
    () => clipRects.set(below, addRect(new Container(), 0, 300, 500, 500)) && above.destroy(),
  ],
  ['that is not in the scene', () => below.removeFromParent()],
])('a figure %s counts as invisible', (_, change) => {
  change();
  expect([isVisible(figure), isVisible(below)]).toEqual([false, false]);
});

test.each<[string, () => unknown]>([
  ['is only partly covered by a view', () => Object.assign(screen, { y: 150 })],
  ['is behind a translucent view', () => Object.assign(above, { alpha: 0.9 })],
  ['is in front of the view', () => above.addChild(below)],
  ['is behind a hidden view', () => Object.assign(screen, { visible: false })],
  ['is behind a rotated view', () => Object.assign(screen, { rotation: 0.1 })],
])('a figure that %s counts as visible', (_, change) => {
  change();
  expect([isVisible(figure), isVisible(below)]).toEqual([true, true]);
});

test('objects behind a full-screen view are skipped, but not those in front of it or beside it', () => {
  const scene = above.parent as Container;
  const window = above.addChild(new Container());
  const skipped = () => {
    const covered = coveredBranches(scene);
    return [below, screen, window].map((branch) => covered.has(branch));
  };
  expect(skipped()).toEqual([true, false, false]);
  // On tall phones, there is a margin above and below the view.
  above.y = 90;
  expect(skipped()).toEqual([true, false, false]);
  figure.y = -50;
  expect(skipped()).toEqual([false, false, false]);
  above.y = 0;
  addRect(window, 0, 0, stage.width, stage.height);
  expect(skipped()).toEqual([true, true, false]);
  above.alpha = 0.9;
  expect(skipped()).toEqual([false, false, false]);
});
