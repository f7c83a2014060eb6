import { beforeEach, describe, expect, it, vi } from 'vitest';
import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { Group, skin, skinned, stage } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import type { MapBuildCVO, MapDicCVO } from '../../scene/buildings/tables';
import { SceneConst } from '../../scene/scenes/SceneConst';
import { play } from '../../testing/play';
import { RedEvent } from './RedConst';
import type { RedModel } from './RedModel';
import { followRed, redDot } from './redDot';

let red: RedModel;
let raised: number[][];

beforeEach(async () => {
  await play();
  vi.spyOn(activities, 'f_getCurPanelRelaRedId').mockImplementation((hub) => [hub * 1000, 77]);
  red = models.red;
  red.f_init();
  raised = [];
  EventFunManager.f_addFun(red, RedEvent.$_RED_CHANGE, (...args: number[]) => raised.push(args), red);
});

it('a red dot raises an event only if its state changes', () => {
  red.f_setRed(107, true);
  red.f_setRed(107, true);
  red.f_setRed(193, true);
  red.f_setRed(107, false);
  red.f_setRed(50, false);
  expect(raised).toEqual([[107], [104], [193], [107]]);
  expect([red.f_isRed(104), red.f_isRed(107)]).toEqual([true, false]);
});

it('a change of a red dot also updates the red dots that depend on it', () => {
  red.f_setRed(77, true);
  expect(raised).toEqual([[77], [75], [92], [201], [203], [211], [235]]);
});

it('red dots that share an id have a separate state for each key', () => {
  red.f_setRed(9, true);
  red.f_setRed2(9, 2, true);
  red.f_setRed2(9, 3, false);
  expect([1, 2, 3].map((key) => red.f_isRed2(9, key))).toEqual([false, true, false]);
  expect([red.f_isRed(9), raised]).toEqual([true, [[9], [9, 2]]]);
  red.f_setRed2(9, 2, false);
  expect(red.f_isRed(9)).toBe(false);
  red.f_setRed(9, false);
  expect([red.f_isRed2(9, 2), raised.at(-1)]).toEqual([false, [9]]);
});

it('the red dot of a locked function is hidden', () => {
  red.f_setRed(43, true);
  expect(red.f_isRed(43)).toBe(false);
  const rule = GameManager.cvo.f_getOpen().f_getCVO(OpenCVO.$_VIVO);
  if (rule) Object.assign(rule, { f_isOpen: () => true });
  expect(red.f_isRed(43)).toBe(true);
});

describe('building marks', () => {
  const building = (id: number, f_isOpen = true) => ({ id, f_isOpen }) as MapBuildCVO;
  it('are hidden if the building is locked or belongs to another scene', () => {
    red.f_setRed(45, true);
    red.f_setRed(54, true);
    const { $_SCENE_TYPE_MAIN, $_SCENE_TYPE_GUILD, $_SCENE_TYPE_YEWAI } = SceneConst;
    const marked = (scene: number, id: number, isOpen?: boolean) => [
      red.f_isBuildShowRed(scene, building(id, isOpen)),
      red.f_isBuildShowTips(scene, building(id, isOpen)),
    ];
    expect(marked($_SCENE_TYPE_GUILD, 1)).toEqual([true, true]);
    expect([marked($_SCENE_TYPE_GUILD, 1, false), marked($_SCENE_TYPE_MAIN, 1), marked($_SCENE_TYPE_YEWAI, 1)]).toEqual(
      Array(3).fill([false, false]),
    );
    expect([marked(2, 1), marked($_SCENE_TYPE_GUILD, 99)]).toEqual(Array(2).fill([false, false]));
  });
  it('do not count for the guild button while the player has no guild', () => {
    const table = { f_getCvos: () => [building(1)] } as unknown as MapDicCVO;
    tables.register('f_getMap', () => table);
    Object.defineProperty(GameManager.cvo, 'f_getMap', { value: () => table });
    models.register('f_getGuild', () => ({ id: 0 }) as never);
    red.f_setRed(45, true);
    const isRed = () => [red.f_isMainRed(), red.f_isGuildRed(), red.f_isYewaiRed()];
    expect(isRed()).toEqual([false, false, false]);
    models.register('f_getGuild', () => ({ id: 7 }) as never);
    expect(isRed()).toEqual([false, true, false]);
  });
});

it('the red dots of a view follow the model until the view is disposed', () => {
  const Skin = skin({ width: 10, height: 10 }, { $_red: redDot([14, 213]), $_place: redDot(3, { redKey: 2 }) });
  class View extends skinned(EUIView_T, Skin) {
    readonly tab = new Group();
    override f_addEvent(): void {
      followRed(this, 14, this.tab);
    }
  }
  const view = new View();
  const shown = () => [view.$_red.visible, view.$_place.visible, view.tab.visible];
  red.f_setRed(213, true);
  stage.addChild(view);
  expect(shown()).toEqual([true, false, false]);
  red.f_setRed(14, true);
  red.f_setRed2(3, 2, true);
  expect(shown()).toEqual([true, true, true]);
  red.f_setRed(14, false);
  red.f_setRed(213, false);
  expect(shown()).toEqual([false, true, false]);
  const { $_red, tab } = view;
  view.f_dispose();
  red.f_setRed(14, true);
  expect([$_red.visible, tab.visible]).toEqual([false, false]);
});
