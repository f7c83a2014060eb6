/*
 * Runs a small battle with one unit on each side and checks that the views follow their units. The
 * stage passed to the battle builds a real `UnitView` for each unit it is asked to show, so
 * changes to name, HP and position can be read back from the view's fields. The steps build on
 * each other, so their order matters.
 */
import { beforeEach, expect, test } from 'vitest';
import { stage, Tween } from '../../engine';
import { addFigure, loaded, setUpAnimations } from '../../framework/anim/fixture';
import { noStage } from '../engine/BattleStage';
import { advance, combatant, createBattle, readTables } from './fixture';
import { UnitView } from './UnitView';

beforeEach(() => {
  setUpAnimations();
  readTables();
});

test('a figure shows the position, name and HP of its unit', async () => {
  const path = addFigure('prince-mailian');
  addFigure('guai-rat');
  const views: UnitView[] = [];
  // Counted before `createBattle`, because `f_showUnit` adds children to the stage; the last check
  // expects this number again.
  const before = stage.numChildren;
  const { battle, units } = createBattle([combatant(101)], [combatant(501)], {
    stage: {
      ...noStage,
      f_showUnit(unit) {
        const view = new UnitView();
        view.f_setView(unit);
        views.push(view);
        stage.addChild(view.f_layers[0]);
        return view;
      },
    },
  });
  const [hero, rat] = units;
  const [heroView, ratView] = views;
  await loaded(path);
  hero.f_showName('麦镰');
  expect(heroView.$__txtName).toMatchObject({ f_text: '麦镰', x: 0, y: -144, anchorX: 60, scaleX: 0.7 });
  // The hero falls from 840 to 800 HP. The rat is unhurt, so its bar stays transparent at 1500.
  hero.f_hp -= 40;
  expect(heroView.$__hpStrip).toMatchObject({ x: 0, y: -164, anchorX: 54, scaleX: 0.8, $_cur: 800, $_total: 840 });
  expect(ratView.$__hpStrip).toMatchObject({ scaleX: -0.8, alpha: 0, $_cur: 1500 });
  // A hidden bar follows the HP, but stays hidden until `f_showStrip`.
  rat.f_hideStrip();
  rat.f_hp -= 100;
  expect(ratView.$__hpStrip).toMatchObject({ visible: false, $_cur: 1400 });
  rat.f_showStrip();
  expect(ratView.$__hpStrip).toMatchObject({ visible: true, alpha: 1 });

  hero.f_moveDistance(30, 100);
  // Covers the whole 100 ms walk, so the hero has arrived before the views are compared.
  advance(battle, 100);
  for (const view of views) view.followUnit();
  expect(heroView.x).toBe(hero.x);
  expect(heroView.$__clothes?.scaleX).toBe(0.5);
  expect(ratView.$__clothes?.scaleX).toBe(-0.5);
  hero.f_doScale();
  expect(Tween.has((heroView as unknown as { $_scaleSp: object }).$_scaleSp)).toBe(true);

  battle.f_objectList.f_clear();
  expect([stage.numChildren, rat.$__elementShow]).toEqual([before, null]);
});
