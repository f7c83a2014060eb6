import { expect, test } from 'vitest';
import { MALE_COSTUME_OFFSET } from '../../../world/content/costumes';
import {
  costumeItem,
  costumeModel,
  heroItem,
  Owner,
  ownItem,
  petCostumeItem,
  titleItem,
} from '../../../world/content/ids';
import { lineup, player } from '../../../world/core/players';
import { reward } from '../../../world/core/values';
import { positionAttributes } from '../../../world/hero/lineup/strength';
import { ownLineUp } from '../../battle/flow/combatants';
import { combatant, createBattle } from '../../battle/units/fixture';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { type Game, isOpen, play } from '../../testing/play';
import { DressState } from './DressModel';
import { DressActiveCMD, DressUpgradeCMD } from './messages';

/** Cards of the female and the male main role, and of a hero. */
const [WOMAN, MAN, GUARD] = [1, 2, 103];
const [PIECE, THREAD] = [ownItem(Owner.COSTUMES, 1), ownItem(Owner.COSTUMES, 2)];
/**
 * Numbers of costumes. The first two are for the guard: a permanent one, and one that expires after a day. The third is
 * for the main role. It has a male and a female version.
 */
const [SAMURAI, TRIAL, FOX] = [5, 6, 3];
/** Designs of `SAMURAI` and `TRIAL`, as 1-based positions in the list `styles` of `world/content/costumes.ts`. */
const [SAMURAI_STYLE, TRIAL_STYLE] = [6, 1];
const rowId = (costume: number, star = 1) => 10 * costume + star;
const model = () => models.f_getDress();
const look = (card: number) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.f_getCardModel()?.id;
/** Values of `$_fromType` of a tip: the player has tapped an item that he holds, or a reward. */
const [HELD, REWARD] = [1, 2];

/** Starts the game and gives the player these items. */
async function playWith(...gains: string[]): Promise<Game> {
  // The server mails some costumes as rewards for the player's level or progress. `given` lists the costumes that have
  // already been mailed.
  const game = await play({ level: 60, costumes: { given: [1, 2, SAMURAI, 7, 14] } });
  for (const gain of gains) reward(game.world, game.role, gain);
  game.run();
  return game;
}
const item = (costume: number, count = 1) => `item,${costumeItem(costume)},${count}`;

test('a hero looks different while he wears a costume, unless the player hides it', async () => {
  const game = await playWith(item(SAMURAI));
  const { world, role } = game;
  game.tap('$_btnYes');
  expect([isOpen(ViewId.DRESS), game.text('$_name')]).toEqual([true, '赤武·麦盾']);
  const { f_fight, f_charm } = role.values;
  game.tap('$_mainBtn');
  game.tap('$_goBtn');
  expect([isOpen(ViewId.DRESS_SELECT), world.received(DressActiveCMD)]).toEqual([
    false,
    [{ id: rowId(SAMURAI), $_itemId: costumeItem(SAMURAI) }],
  ]);
  expect(role.values.f_fight).toBeGreaterThan(f_fight);
  expect(role.values.f_charm).toBe(f_charm + 25);
  expect([look(GUARD), model().f_redByHeroId(GUARD)]).toEqual([GUARD, true]);

  game.tap('$_mainBtn');
  const worn = costumeModel(GUARD, SAMURAI_STYLE);
  expect([look(GUARD), model().f_getDressBase(GUARD)]).toEqual([worn, rowId(SAMURAI)]);
  const inBattle = () => ownLineUp().find(({ id }) => id === GUARD)?.$_dressBase;
  expect(inBattle()).toBe(rowId(SAMURAI));
  const self = player(world, role, role.id);
  expect(self && lineup(world, self).find((hero) => hero.$_heroBase === GUARD)?.$_dressBase).toBe(rowId(SAMURAI));

  const hero = models.f_getItems().f_getHeroStore().f_getInfoListByBase(heroItem(GUARD), true)[0];
  /** Returns the looks of the hero on the screen with his details and on the large card. */
  const lookInDetails = () => {
    game.open(ViewId.HERO_INFO, hero);
    const figure = game.part<{ look: string }>('$_figure').look;
    game.open(ViewId.ZHAOMU_BIG_CARD, hero);
    const picture = game.part<{ url: PathInfo_T }>('$_pictureImg').url.$_key;
    for (const view of [ViewId.ZHAOMU_BIG_CARD, ViewId.HERO_INFO]) game.close(view);
    return [figure, picture];
  };
  expect(lookInDetails()).toEqual([`guard-maidun-${SAMURAI_STYLE}`, `res4/bigcard2/${worn}.png`]);
  game.tap('$_selectBack');
  expect(lookInDetails()).toEqual(['guard-maidun', `res4/bigcard2/${GUARD}.png`]);
  expect(look(GUARD)).toBe(GUARD);
  game.run(1000);
  // The server returns the setting like this at the next login.
  GameManager.$_save.f_parseCMD(
    `${SaveDataUtil.$_DRESS_HIDE_EFF},${GameManager.$_save.f_getValue(SaveDataUtil.$_DRESS_HIDE_EFF)};`,
  );
  expect(look(GUARD)).toBe(GUARD);
  game.tap('$_selectBack');
  expect(look(GUARD)).toBe(worn);

  // The guard of a team-mate does not wear the player's costume.
  const fighters = [true, false].map(($_isSelf) => Object.assign(combatant(GUARD), { $_isSelf }));
  expect(createBattle(fighters, []).units.map((unit) => unit.model?.id)).toEqual([worn, GUARD]);

  // Battles take the costume from the costume model, not from the attribute `$_EXATTR_DRESS` of the hero.
  const info = model().f_getDress(GUARD);
  model().f_initDressInfo([], 0, 0, []);
  expect(inBattle()).toBe(0);
  model().f_initDressInfo(info ? [info] : [], 0, 0, []);

  game.tap('$_mainBtn');
  expect([look(GUARD), model().f_getDressState(rowId(SAMURAI)).state]).toEqual([GUARD, DressState.OWNED]);
  expect(model().f_allRed).toBe(true);
  game.tap('$_closeBtn');
  expect([isOpen(ViewId.DRESS), model().f_redByHeroId(GUARD)]).toEqual([false, false]);
});

test('a star of a costume costs thread and either another copy or the item that can replace it', async () => {
  const game = await playWith(item(SAMURAI, 2), `item,${PIECE},1`, `item,${THREAD},25`);
  // Each item has its own question.
  game.tap('$_btnNo');
  game.tap('$_btnNo');
  controls.$_dress.f_active(rowId(SAMURAI), costumeItem(SAMURAI));
  game.run();
  expect([model().f_singleUpStarRed(rowId(SAMURAI)), model().f_getMaxStar(rowId(SAMURAI))]).toEqual([true, 5]);
  game.open(ViewId.DRESS_STAR, GUARD, rowId(SAMURAI));
  game.run();
  game.tap('$_item1');
  expect(isOpen(ViewId.DRESS_BAG_TIPS)).toBe(true);
  game.close(ViewId.DRESS_BAG_TIPS);
  game.tap('$_goBtn');
  expect([...model().f_dressInfo.keys()]).toEqual([rowId(SAMURAI, 2)]);
  // The player has 15 threads left, and the next star costs 20.
  game.tap('$_goBtn');
  expect([...model().f_dressInfo.keys()]).toEqual([rowId(SAMURAI, 2)]);
  Manager_T.$_tip.f_hide();
  expect(game.sees('$_redPoint')).toBe(false);
  reward(game.world, game.role, `item,${THREAD},5`);
  game.run();
  expect(game.sees('$_redPoint')).toBe(true);
  game.tap('$_goBtn');
  expect([
    model().f_getCurActiveId(rowId(SAMURAI)),
    game.role.items.things.some((thing) => thing.item === PIECE),
  ]).toEqual([rowId(SAMURAI, 3), false]);
});

test('lost responses do not stop the player from unlocking a costume and buying its stars', async () => {
  const game = await playWith(item(SAMURAI, 2), `item,${PIECE},1`, `item,${THREAD},30`);
  game.tap('$_btnNo');
  game.tap('$_btnYes');
  game.tap('$_mainBtn');
  game.server.breakAfter(DressActiveCMD);
  game.tap('$_goBtn');
  game.run(5000);
  expect(model().f_dressInfo.has(rowId(SAMURAI))).toBe(true);
  game.close(ViewId.DRESS_SELECT);
  game.tap('$_starBtn');
  game.server.breakAfter(DressUpgradeCMD);
  game.tap('$_goBtn');
  game.run(5000);
  game.tap('$_goBtn');
  expect([...model().f_dressInfo.keys()]).toEqual([rowId(SAMURAI, 3)]);
});

test('an expired costume no longer changes the appearance and the strength of its hero', async () => {
  const game = await playWith(item(TRIAL));
  const { world, role } = game;
  const { f_fight } = role.values;
  controls.$_dress.f_active(rowId(TRIAL), costumeItem(TRIAL));
  controls.$_dress.f_wear(rowId(TRIAL));
  game.run();
  expect([look(GUARD), role.values.f_fight > f_fight]).toEqual([costumeModel(GUARD, TRIAL_STYLE), true]);
  const { now } = world;
  world.now = () => now() + (24 * 60 * 60 - 5) * 1000;
  game.run(2000);
  expect(role.costumes.owned).toHaveLength(1);
  game.run(40_000);
  expect(role.costumes.owned).toEqual([]);
  expect(look(GUARD)).toBe(GUARD);
  expect(role.values.f_fight).toBe(f_fight);
});

test('the server refuses to unlock or wear a costume to which the player has no right', async () => {
  const game = await playWith(item(SAMURAI, 2), item(FOX));
  const unlock = (costume: number, itemOf = costume) => {
    controls.$_dress.f_active(rowId(costume), costumeItem(itemOf));
    game.run();
    return model().f_dressInfo.size;
  };
  /** The male version if the main role is female, and the other way round. */
  const otherVersion = game.role.values.$_career === 1 ? FOX : FOX + MALE_COSTUME_OFFSET;
  expect([unlock(7), unlock(7, SAMURAI), unlock(otherVersion, FOX), unlock(SAMURAI), unlock(SAMURAI)]).toEqual([
    0, 0, 0, 1, 1,
  ]);
  expect(game.role.items.things.filter(({ item: id }) => id === costumeItem(SAMURAI))).toHaveLength(1);
  expect(GameManager.cvo.f_getDress().f_getInfoByItemId(costumeItem(FOX))).toHaveLength(1);
  controls.$_dress.f_wear(rowId(7));
  game.run();
  expect(game.toasts().join()).toContain('已经过期了');
});

test('charm levels give attributes and rewards', async () => {
  const game = await playWith('charm,40');
  const { role } = game;
  const attack = () => positionAttributes(role, 3).f_getAttrValue('atk');
  const before = attack();
  game.open(ViewId.DRESS_CHARM);
  game.run();
  for (let i = 0; i < 3; i++) {
    game.tap('$_goBtn');
  }
  expect(model().$_charmLv).toBe(2);
  expect(attack()).toBeGreaterThan(before);
  expect(model().f_charmAwardRed()).toBe(true);
  const rewards = GameManager.cvo
    .f_getDressCharm()
    .f_getAllInfo()
    .filter(({ $_award }) => $_award.length);
  // The charm is not enough for a third level, so the last tap has opened a tip.
  Manager_T.$_tip.f_hide();
  // The view draws the first reward last, so its `$_tap` has the highest index.
  game.tap('$_tap', rewards.length - 1);
  controls.$_dress.f_charmAward(3);
  game.run();
  expect([model().$_charmAward, model().f_charmAwardRed()]).toEqual([[1], true]);
  controls.$_dress.f_charmAward(2);
  game.run();
  expect(model().f_allRed).toBe(false);
});

test('going back to the costume screen selects the same hero, who has lost his red dot and his place in the list', async () => {
  // The red dot of the second hero puts him before the first one.
  const game = await playWith(`item,${heroItem(204)},1`, `item,${heroItem(403)},1`, item(21));
  game.tap('$_btnYes');
  const hero = model().$_selectHeroId;
  game.tap('$_charmBtn');
  game.tap('$_closeBtn');
  expect([isOpen(ViewId.DRESS), hero, model().$_selectHeroId]).toEqual([true, 403, 403]);
});

test('the costume screen shows the male or the female version of a costume, depending on the main role', async () => {
  const game = await playWith(item(FOX));
  game.tap('$_btnYes');
  expect(game.text('$_name')).toBe('九尾·勇者');
  game.tap('$_tap', 1);
  expect(game.text('$_name')).toMatch(/·麦盾/);
  const mainRole = game.role.values.$_career === 1 ? MAN : WOMAN;
  expect([mainRole, MAN + WOMAN - mainRole, 101].map((card) => model().f_isHaveDressByHeroId(card))).toEqual([
    true,
    true,
    false,
  ]);
  expect(GameManager.cvo.f_getDress().f_getInfoByItemId(costumeItem(FOX))[0].f_heroIds).toContain(mainRole);
});

test.each([
  ['costume', costumeItem(SAMURAI), ViewId.DRESS_BAG_TIPS, ViewId.DRESS],
  ['title', titleItem(9), ViewId.TITLE_BAG_TIP, ViewId.TITLE],
  ['pet', petCostumeItem(3), ViewId.PET_DRESS_BAG_TIP, ViewId.IDLE_PETS],
])(
  'the tip of a %s has a button to the screen where the player can use the item; the tip of a reward has none',
  async (_, id, tip, screen) => {
    const game = await playWith(`item,${id},1`);
    game.tap('$_btnNo');
    const cvo = GameManager.cvo.f_getItem().f_getCvo(id);
    game.open(tip, cvo, REWARD);
    game.run();
    expect([game.text('$_name'), game.sees('$_btnBack')]).toEqual([cvo?.f_name, false]);
    game.open(tip, cvo, HELD);
    game.run();
    game.tap('$_btnBack');
    expect([isOpen(tip), isOpen(screen)]).toEqual([false, true]);
  },
);

test('closing the title screen leads back to the bag from which it was opened', async () => {
  const game = await playWith(`item,${titleItem(9)},1`);
  game.tap('$_btnNo');
  game.open(ViewId.BAG);
  game.run();
  game.open(ViewId.TITLE_BAG_TIP, GameManager.cvo.f_getItem().f_getCvo(titleItem(9)), HELD);
  game.run();
  game.tap('$_btnBack');
  expect([isOpen(ViewId.BAG), isOpen(ViewId.TITLE)]).toEqual([false, true]);
  game.tap('$_closeBtn');
  expect(isOpen(ViewId.BAG)).toBe(true);
});
