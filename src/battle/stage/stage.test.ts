import { beforeEach, expect, it, vi } from 'vitest';
import { enemiesOfWave } from '../../../world/content/curve';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Container, type DisplayObject, network, stage, Texture, TextureImage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { ButtonIcon_T } from '../../framework/ui/layered/ButtonIcon_T';
import { beginFight, closeResult, fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { PassiveSkillCVO } from '../skills/tables';
import { SCTType } from '../units/SCTType';
import { UnitView } from '../units/UnitView';
import type { BattleSceneView } from './BattleSceneView';
import { BattleShow } from './BattleShow';
import { ComposeSkillObject } from './ComposeSkillObject';
import { SkillEffectObject } from './effects';
import { GuideBattleEffView1 } from './GuideBattleEffView1';
import { SCTView2 } from './SCTView2';

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60 });
});

const model = () => models.f_getBattle();
const ground = () => controls.map.f_battleScene as BattleSceneView;
/** Returns the cards of two enemies. Their power is `powerRatio` times that of an average line-up at level 1. */
const rats = (powerRatio: number) => enemiesOfWave(1, powerRatio, [501, 502]);

/** Begins a battle against these waves of enemies. */
function fight(...waves: number[][]): void {
  model().$_seed = 7;
  beginFight(game, { enemies: waves, time: 60_000 });
}
/** Returns the layers of the ground: figures, effects, dust, floating numbers. */
const layers = () => ground().f_objectList.f_totalLayer.$children as Container[];
const counts = () => layers().map((layer) => layer.numChildren);

it('shows a battle and removes all its parts at the end', () => {
  const numbers = vi.spyOn(BattleShow.prototype, 'f_playSCT');
  fight(rats(0.3));
  expect(ground().f_isShow).toBe(true);
  const { f_battle } = model();
  const [unit] = f_battle?.f_objectList.f_selfObjects ?? [];
  const view = unit.$__elementShow as UnitView;
  game.runUntil(() => !!numbers.mock.calls.length, 'a unit has been hit');
  game.run(40);
  expect(view instanceof UnitView).toBe(true);
  expect(view.x).toBe(unit.x);
  expect(view.y).toBe(unit.y);
  expect(layers()[3].numChildren).toBeGreaterThan(0);

  game.runUntil(() => !!model().f_flow?.isOver, 'the battle is over');
  game.run(8000);
  // The layer of the figures contains another layer, which is for the effects behind them.
  expect(counts()).toEqual([1, 0, 0, 0]);
  controls.map.f_showMain(true);
  expect([ground().f_isShow, ground().f_objectList.f_totalLayer.parent]).toEqual([false, null]);
});

it('places all figures at the edges of the screen while a fight is announced', () => {
  fight(rats(0.3));
  model().f_playRate = 2;
  fightOut(game, 'own');
  closeResult();
  // Begins during the slow motion that follows the last hit of the first fight
  fight(rats(0.3));
  for (const unit of model().f_battle?.f_objectList.sides.flat() ?? []) {
    const { x, y } = unit.$__elementShow as UnitView;
    expect([x, y]).toEqual([unit.x, unit.y]);
  }
});

it('shows the effect of a passive skill in the middle of the units that it affects', () => {
  fight(rats(0.3));
  const [own = [], enemies = []] = model().f_battle?.f_objectList.sides ?? [];
  const row = Object.assign(new PassiveSkillCVO(), { $_psEffectResource: 'hit2_100301' });
  GameManager.cvo.f_getPassiveSkill().$_cvos.f_put(1, row);
  const effect = ground().f_objectList.f_playPassSkillEffect(own[0], 1, enemies);
  const { x, y } = own[0].f_objectList.f_getMiddlePosX2(enemies);
  const [shown] = layers()[1].$children;
  expect([shown.x, shown.y]).toEqual([x, y]);
  effect.f_pool();
  expect(layers()[1].numChildren).toBe(0);
});

it('all layers follow the camera until the ground is hidden', () => {
  fight(rats(0.3));
  const front = Manager_T.$_layer.f_getElement(LayerSubIndex_T.$_ELEMENT_FRONT_MAP);
  ground().f_setCanmerX(150);
  expect(front.x).toBe(-150);
  expect(ground().f_objectList.f_totalLayer.x).toBe(-150);
  expect(ground().f_objectList.f_jilinLayer.x).toBe(-150);
  controls.map.f_showMain(true);
  expect(front.x + 0).toBe(0);
});

it('draws a unit in front of others if it stands lower on the screen or uses its anger skill, and behind them if it is dead', () => {
  fight(rats(0.3));
  const units = [...(model().f_battle?.f_objectList.f_selfObjects ?? [])];
  const drawingPositions = () => {
    const list = layers()[0].$children;
    return units.map((unit) => list.indexOf((unit.$__elementShow as UnitView).f_layers[0]));
  };
  expect(units.length).toBeGreaterThan(1);
  for (const [i, unit] of units.entries()) unit.y = 900 - i;
  ground().f_objectList.f_sortAll();
  expect(drawingPositions()).toEqual([...drawingPositions()].sort((a, b) => b - a));
  const far = units[units.length - 1];
  far.$__action = 'atk2';
  ground().f_objectList.f_showFaceMask(far);
  expect(drawingPositions().at(-1)).toBe(layers()[0].numChildren - 1);
  game.run(1400);
  // The mask that darkened the ground behind the unit is hidden again.
  expect(layers()[0].$children.filter((child) => !child.visible)).toHaveLength(1);
  for (const unit of units) unit.y = 900;
  far.f_hp = 0;
  game.run(1000);
  expect(drawingPositions().at(-1)).toBe(Math.min(...drawingPositions()));
});

it('removes hit effects whose pictures cannot be loaded', () => {
  const files = network.answer;
  network.answer = (url, request) => (url.includes('/skill/') ? null : (files?.(url, request) ?? null));
  const createEffect = vi.spyOn(SkillEffectObject, 'f_createSelf');
  fight(rats(30));
  game.run(10_000);
  expect(createEffect.mock.calls.length).toBeGreaterThan(5);
  expect(layers()[1].numChildren).toBeLessThan(5);
});

it('newer floating numbers of a figure push the older ones up', () => {
  const place = { x: 0, y: 0 };
  const show = (kind: number, value: number) => SCTView2.f_createSelf(kind, value, 1, place);
  expect(show(SCTType.$_TYPE_NORMAL, 0)).toBeUndefined();
  const numbers = [show(SCTType.$_TYPE_SHANBI, 0), show(SCTType.$_TYPE_BAGJI, 900), show(SCTType.$_TYPE_ZHILIAO, -250)];
  expect(numbers.map((number) => number?.y)).toEqual([-80, -40, 0]);
  expect(numbers.map((number) => !!number?.$_back)).toEqual([false, true, false]);
  const pictures = numbers[2]?.$_number?.$__images.map((image) => image.source);
  expect(pictures).toEqual(['+', '2', '5', '0'].map((c) => `nums_addblood${c}_png`));
  game.run(1200);
  expect(SCTView2.f_createSelf(SCTType.$_TYPE_NORMAL, 5, 1, place)?.y).toBe(0);
  SCTView2.f_clearAll();
});

it('shows the whole boss on the screen', () => {
  fight(enemiesOfWave(60, 1, [601]));
  game.runUntil(() => !!model().f_battle?.f_canFight, 'both sides have met');
  game.run(3000);
  const boss = model().f_battle?.f_objectList.f_getLeftObj(false);
  const x = (boss?.x ?? Number.NaN) - (model().f_battle?.f_cameraX ?? 0);
  expect(x + (boss?.f_bodyHit ?? 0)).toBeLessThanOrEqual(720);
});

/** Collects the pictures that cover the screen while a battle is skipped. */
function collectSkipPictures(): Texture[] {
  const pictures: Texture[] = [];
  stage.snapshot = (_, width, height) => {
    pictures.push(new Texture(new TextureImage(null, width, height)));
    return pictures[pictures.length - 1];
  };
  return pictures;
}

it('a picture covers the screen while a battle is skipped, which takes at most a second', () => {
  const pictures = collectSkipPictures();
  fight(rats(0.3), rats(0.5));
  game.run(2000);
  model().f_skip();
  model().f_skip();
  expect([pictures.length, pictures[0].freed]).toEqual([1, false]);
  game.run(1000);
  expect(model().f_flow?.isOver).toBe(true);
  game.run();
  expect([pictures[0].freed, model().$_skipDrawScene]).toEqual([true, null]);
});

it('removes the picture of a skipped battle if the connection is lost', () => {
  const pictures = collectSkipPictures();
  fight(rats(300));
  game.run(1500);
  model().f_skip();
  game.world.isOpen = false;
  game.world.drop();
  game.run(100);
  expect([pictures.length, pictures[0].freed]).toEqual([1, true]);
});

it('the callback of a flash in a scripted battle runs when the flash ends', () => {
  const done = vi.fn();
  const show = (type: number) => open(ViewId.GUIDE_BATTLE_EFF1, type) as GuideBattleEffView1;
  const view = show(GuideBattleEffView1.$_TYPE_EFF_EYE);
  game.run(1200);
  expect(isOpen(ViewId.GUIDE_BATTLE_EFF1)).toBe(true);
  show(GuideBattleEffView1.$_TYPE_WHITE).f_setCallback(done, view);
  expect(view.$_ani).toBeNull();
  expect(view.$_modal.alpha).toBe(1);
  expect(view.f_hide(true)).toBe(false);
  game.run(900);
  expect(done).not.toHaveBeenCalled();
  game.run(200);
  expect([done.mock.calls.length, isOpen(ViewId.GUIDE_BATTLE_EFF1)]).toEqual([1, false]);
});

/**
 * Returns the child index of each ancestor, from the root down to the object itself. Of two objects, the one with the
 * higher number at the first difference is drawn in front.
 */
function drawingOrder(part: DisplayObject): number[] {
  const { parent } = part;
  return parent ? [...drawingOrder(parent), parent.getChildIndex(part)] : [];
}
const isAbove = (one: DisplayObject, other: DisplayObject) => {
  const [a, b] = [one, other].map(drawingOrder);
  const i = a.findIndex((index, depth) => index !== b[depth]);
  return a[i] > b[i];
};

it('banners of combination skills stand above each other, in front of the buttons, which still react to taps', () => {
  fight(rats(0.3));
  game.runUntil(() => !!model().f_battle?.f_canFight, 'both sides have met');
  const made = vi.spyOn(ComposeSkillObject, 'f_createSelf');
  for (const isSelf of [true, false, true]) ground().f_objectList.f_createComposeEff(1, 2, 1, isSelf);
  // The pool may return a banner that has been used before.
  const banners = () =>
    [...new Set(made.mock.results.map(({ value }) => value as ComposeSkillObject))]
      .flatMap((banner) => banner.f_layers[1] ?? [])
      .filter((layer) => layer.stage);
  const [button] = game.part<ButtonIcon_T>('$_rate').f_layers;
  expect(banners().map((banner) => isAbove(banner, button))).toEqual([true, true, true]);
  const bottom = Manager_T.$_stage.$_contentHeight - 600;
  expect(banners().map(({ y }) => y)).toEqual([bottom - 328, bottom - 164, bottom - 164]);
  const rate = model().f_playRate;
  game.tap('$_rate');
  expect(model().f_playRate).not.toBe(rate);
  game.run(2500);
  expect(banners()).toEqual([]);
});
