import { expect, test } from 'vitest';
import { type Bitmap, network, stage } from '../../engine';
import { setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { StageManager_T } from '../../framework/StageManager_T';
import { GameContainer } from './GameContainer';
import { ScreenAdapter } from './ScreenAdapter';

/** Area of the screen that a border covers: left, top, right, bottom. */
function covered(border: Bitmap): number[] {
  const a = border.localToGlobal(0, 0);
  const b = border.localToGlobal(border.width, border.height);
  return [Math.min(a.x, b.x), Math.min(a.y, b.y), Math.max(a.x, b.x), Math.max(a.y, b.y)].map((n) => +n.toFixed(3));
}

function open(width: number, height: number): GameContainer {
  setUpBasics();
  network.fetch = () => Promise.reject(new Error('no network'));
  globalThis.Config = { resourceUrl: '', apiHttpUrl: '', apiHttpsUrl: '', platform: 'def' };
  stage.adapter = new ScreenAdapter();
  const container = stage.addChild(new GameContainer());
  Manager_T.$_stage = new StageManager_T(stage);
  stage.screenResized(width, height);
  return container;
}
function close(container: GameContainer): void {
  stage.removeChildren();
  stage.offAll(container);
}

test.each([
  // Width and height of the screen; position and scale of the content; its visible height; the areas of the borders
  [720, 1280, { x: 0, y: 0, scale: 1, height: 1280, borders: [] }],
  [1080, 2340, { x: 0, y: 210, scale: 1.5, height: 1280, borders: [0, 0, 1080, 211, 0, 2130, 1080, 2340] }],
  [750, 1334, { x: 0, y: 0, scale: 750 / 720, height: 1280, borders: [0, 0, 750, 1, 0, 1334, 750, 1334] }],
  [1080, 1600, { x: 0, y: 0, scale: 1.5, height: 1066, borders: [] }],
  [1536, 2048, { x: 192, y: 0, scale: 1.6, height: 1280, borders: [0, 0, 192, 2048, 1343, 0, 1537, 2048] }],
  [677, 1000, { x: 57.25, y: 0, scale: 1000 / 1280, height: 1280, borders: [0, 0, 57.25, 1000, 618.75, 0, 678, 1000] }],
])('scales the content to a screen of %i × %i', (width, height, expected) => {
  const container = open(width, height);
  const { x, y, scaleX: scale } = container.$_content;
  const borders = (container.$_border.$children as Bitmap[]).flatMap(covered);
  expect({ x, y, scale, height: Manager_T.$_stage.$_contentHeight, borders }).toEqual(expected);
  expect(Manager_T.$_stage.$_uiScale).toBe(expected.height / 1280);
  expect([stage.width, stage.height]).toEqual([width, height]);
  close(container);
});
