import { expect, test, vi } from 'vitest';
import { setValues } from '../../../world/core/values';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { Scroller_TT } from '../../framework/ui/scroll/Scroller_TT';
import { type Game, play } from '../../testing/play';
import { HeadIcon2 } from './HeadIcon2';
import { IconConst } from './IconConst';
import { RoleIconActiveCMD, RoleIconSwitchCMD } from './messages';

const WARRIOR = 90001;
const KNIGHT = 90002;
const DRAGON = 90004;
const HERO = 1004;

let game: Game;

const model = () => models.f_icon;
const table = () => GameManager.cvo.f_getIcon();
/** Ids of the portraits or frames in the list, in order. */
const listedIds = () => game.part<Scroller_TT>('$_scroller').f_container?.f_getDataProvider() as number[];
const select = (id: number) => game.tap('$_clickGroup', listedIds().indexOf(id));
const visibleOf = (...parts: string[]) => parts.filter((part) => game.part<{ visible: boolean }>(part).visible);

/** Gives the player heroes. `heroes` contains the maximum level of each card, by card id. */
function giveHeroes(heroes: Record<number, number>): void {
  const card = (id: number) => ({ $_isHero: true, f_colorName: `英雄${id}`, $_levMax: heroes[id], f_imgId: 7 });
  Object.defineProperty(GameManager.cvo, 'f_getCardConfigDicCVO', {
    value: () => ({ f_getCVO: (id: number) => (id in heroes ? card(id) : undefined) }),
  });
  vi.spyOn(model(), 'f_getHeroIconList').mockReturnValue(Object.keys(heroes).map(Number));
}

test('the player can use each portrait that he has unlocked', async () => {
  game = await play({ level: 10 });
  game.open(ViewId.HEAD_LIST);
  game.run(100);
  expect(game.text('$_nameTxt')).toBe('少年勇者');

  select(KNIGHT);
  expect(game.text('$_nameTxt')).toBe('见习骑士');
  game.tap('$_useBack');
  expect(game.server.received(RoleIconSwitchCMD)).toEqual([{ $_type: 0, id: KNIGHT }]);
  expect(model().$_iconBase).toBe(KNIGHT);

  // Taking off a portrait selects the default one.
  game.tap('$_useBack');
  expect(game.server.received(RoleIconSwitchCMD).at(-1)).toEqual({ $_type: 0, id: WARRIOR });

  Object.assign(table().f_getIcon(DRAGON) ?? {}, {
    $_actType: IconConst.$_ICON_TYPE_ITEM,
    $_desc: '参加活动获得',
  });
  select(DRAGON);
  expect(game.text('$_getWay')).toBe('参加活动获得');

  // A portrait that another feature has unlocked is marked as new until the player looks at it.
  game.server.push(RoleIconActiveCMD, { $_type: 0, id: DRAGON });
  game.run(400);
  expect([model().$_redArr, model().f_isRed()]).toEqual([[DRAGON], true]);
  select(DRAGON);
  expect([model().$_redArr, model().f_isRed()]).toEqual([[], false]);
});

test('a portrait with a price is unlocked when the player pays for it', async () => {
  game = await play();
  const isEnough = vi.fn(() => false);
  const price = { num: 50, f_iconSource: 'comN1_money_gold_png', f_isEnough: isEnough };
  Object.assign(table().f_getIcon(DRAGON) ?? {}, { $_actLoss: price });
  setValues(game.world, game.role, { f_gold: 500 });
  game.open(ViewId.HEAD_LIST);
  select(DRAGON);
  expect([game.text('$_activeLabel'), visibleOf('$_activeBack', '$_useBack', '$_getWay')]).toEqual([
    '50',
    ['$_activeBack'],
  ]);
  game.tap('$_activeBack');
  expect([isEnough.mock.calls, game.server.received(RoleIconActiveCMD)]).toEqual([[[true, true]], []]);

  isEnough.mockReturnValue(true);
  game.tap('$_activeBack');
  expect(game.server.received(RoleIconActiveCMD)).toEqual([{ $_type: 0, id: DRAGON }]);
  expect(visibleOf('$_activeBack', '$_useBack', '$_getWay')).toEqual(['$_useBack']);
});

test('the list of portraits contains the heroes of the player', async () => {
  game = await play({ level: 10 });
  giveHeroes({ [HERO]: 100, 1005: 200 });
  model().f_updateIcon(HERO, 1);
  game.open(ViewId.HEAD_LIST);
  expect(listedIds()).toEqual([HERO, ...table().f_iconShowList.filter((id) => id !== DRAGON), 1005, DRAGON]);
  expect(game.text('$_nameTxt')).toBe(`英雄${HERO}`);
  expect(game.text('$_getWay')).toBe('正在使用中');
  expect(visibleOf('$_useLabel', '$_useLabel1')).toEqual(['$_useLabel1']);
  // The preview shows the current portrait.
  const preview = game.part<HeadIcon2>('$_headIcon');
  game.tap('$_useBack');
  expect([preview.$__iconId, game.text('$_nameTxt')]).toEqual([WARRIOR, '少年勇者']);
});

test('a new portrait does not change the frames tab', async () => {
  game = await play();
  const view = game.open(ViewId.HEAD_LIST, IconConst.$_ICON_BACK_INDEX);
  expect(listedIds()).toEqual([1, 2, 3, 4, 5, 6]);
  expect(game.text('$_nameTxt')).toBe('木纹头像框');
  expect(view.f_getBackData?.()).toEqual([1]);
  select(2);
  game.server.push(RoleIconActiveCMD, { $_type: 0, id: DRAGON });
  expect(game.text('$_nameTxt')).toBe('翡翠头像框');
  game.tap('$_useBack');
  expect(game.server.received(RoleIconSwitchCMD)).toEqual([{ $_type: 1, id: 2 }]);
});

test('every portrait id has an image', async () => {
  game = await play();
  // Monsters share the icon of their base card.
  expect(model().f_getIconPath(1, 501_000)).toBe(GameManager.$_path.f_getIconPath(501));
  giveHeroes({ [HERO]: 100 });
  const portrait = (sex: number, id: number) => model().f_getIconPath(sex, id)?.$_key;
  const { $_path } = GameManager;
  const [boy, girl] = ['role_boy', 'role_girl'].map((name) => $_path.f_getHeadPath(name).$_key);
  expect([portrait(1, WARRIOR), portrait(2, WARRIOR), portrait(0, 0), portrait(2, 5)]).toEqual([boy, girl, boy, girl]);
  expect(portrait(1, KNIGHT)).toBe(portrait(2, KNIGHT));
  expect(portrait(1, HERO)).toBe($_path.f_getIconPath(7).$_key);

  expect(model().f_getIconBackPath(1, 999)).toBe($_path.f_getHeadPath('frame_wood'));
  Object.assign(table().f_getIconBack(2) ?? {}, { $_iconList: [''] });
  expect(model().f_getIconBackPath(1, 2)).toBeNull();
});

test('a portrait can change between images and animations', async () => {
  game = await play();
  Object.assign(table().f_getIcon(KNIGHT) ?? {}, { $_dragon: 'knight', $_eff: 'btn_light' });
  Object.assign(table().f_getIconBack(2) ?? {}, { $_keff: 'btn_light' });
  const icon = Manager_T.$_pool.f_create(HeadIcon2);
  for (const layer of icon.f_layers) stage.addChild(layer);
  const pictures = () => {
    game.run(400);
    return icon.$_children.filter((c) => c.visible).map((c) => c.constructor.name);
  };
  icon.f_setData(WARRIOR, 1);
  expect(pictures()).toEqual(['ImageRemote_T', 'ImageRemote_T', 'ImageRemote_T']);
  icon.f_setData(KNIGHT, 2);
  icon.f_setLev(12);
  expect(pictures()).toEqual(['ImageRemote_T', 'SkeletalAnimation', 'Animation_T', 'Image_T', 'Text_T']);
  icon.f_clearIcon();
  expect(pictures()).toEqual(['ImageRemote_T']);
  icon.f_setData(WARRIOR, 1);
  expect(pictures()).toEqual(['ImageRemote_T', 'ImageRemote_T', 'ImageRemote_T']);

  const tapped = vi.fn();
  icon.f___click(tapped, null);
  stage.input.begin(0, 50, 50);
  stage.input.end(0, 50, 50);
  expect(tapped).toHaveBeenCalledWith(expect.anything(), icon);
  icon.f_pool();
});
