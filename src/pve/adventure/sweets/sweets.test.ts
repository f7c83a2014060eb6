import { beforeEach, expect, it } from 'vitest';
import { giveItem } from '../../../../world/items/stores/things';
import { likedBy, SWEET_HEROES, sweets } from '../../../../world/pve/adventure/sweets/goods';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type Game, isOpen, play } from '../../../testing/play';
import { MaoXianSweetGiveCMD, MaoXianSweetInfoCMD } from '../messages';

let game: Game;
const HERO = SWEET_HEROES[0];
const [LIKED] = likedBy(HERO);

beforeEach(async () => {
  game = await play({ level: 38, openDay: 3, sweets: { given: { [HERO]: 98, [SWEET_HEROES[2]]: 300 } } });
  for (const { id } of sweets) giveItem(game.world, game.role, id, 2);
  game.run(300);
});

it('a tap on a sweet gives it to the hero', () => {
  const release = game.server.hold(MaoXianSweetInfoCMD);
  game.open(ViewId.MAO_XIAN_SWEET1);
  game.tap('$_bg');
  release();
  expect([isOpen(ViewId.MAO_XIAN_SWEET_INFO1), game.text('$_valueLb')]).toEqual([true, '98/999']);
  game.tap('$_sweet');
  expect([game.server.received(MaoXianSweetGiveCMD), game.text('$_valueLb')]).toEqual([
    [{ $_heroId: HERO, $_itemId: LIKED }],
    '103/999',
  ]);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
});

it('a player cannot give a hero more sweets after their total value has reached the maximum', () => {
  const disliked = sweets.find(({ id }) => !likedBy(HERO).includes(id))?.id ?? 0;
  const control = controls.$_maoXian;
  control.f_sendGift(HERO, disliked);
  game.run(300);
  game.role.sweets.given[HERO] = 997;
  control.f_sendGift(HERO, LIKED);
  game.run(300);
  expect(game.role.sweets.given[HERO]).toBe(999);
  control.f_sendGift(HERO, LIKED);
  game.run(300);
  expect(models.f_getItems().f_getMaoXianStore().f_getCountByBase(LIKED)).toBe(1);
});

it('the player can sort the heroes by the value of the sweets that he has given them', () => {
  game.open(ViewId.MAO_XIAN_SWEET1);
  game.tap('$_btn');
  expect(game.text('$_value')).toBe('300/999');
  expect(game.text('$_value', 1)).toBe('98/999');
  expect(game.text('$_value', 2)).toBe('0/999');
});

it('each hero has a ranking of the players who gave him sweets', () => {
  game.open(ViewId.MAO_XIAN_WEEK_SWEET);
  expect(game.text('$_txt2')).toBe(`2/${SWEET_HEROES.length}`);
  game.tap('$_click', 2);
  expect([models.f_getMaoXian().$_rankList[0].$_nick, game.text('$_value')]).toEqual([game.role.name, '300']);
});
