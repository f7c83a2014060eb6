import { expect, test, vi } from 'vitest';
import { sideOf } from '../../../world/battle/pvp/fights';
import { opensAt } from '../../../world/content/curve';
import { enemyId, Owner, ownItem, spiritFragment, spiritItem } from '../../../world/content/ids';
import { player } from '../../../world/core/players';
import { reward, setValues } from '../../../world/core/values';
import { changeItem, itemsOf, type Thing } from '../../../world/items/stores/things';
import { wornBy } from '../../../world/social/playercard/server';
import { createEnemy } from '../../battle/flow/combatants';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { parts } from '../../core/registry/parts';
import { ViewId } from '../../core/ViewId';
import { type Group, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import type { HeroStarSuccItem } from '../../hero/growth/HeroStarSuccItem';
import type { SkillBaseDiamond } from '../../hero/screens/skills/SkillBaseDiamond';
import type { SkillIcon } from '../../hero/screens/skills/skillIcon';
import { RedId } from '../../home/red/RedId';
import { HuishouConst } from '../../items/recycle/HuishouConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { beginFight } from '../../testing/fights';
import { placeOf } from '../../testing/parts';
import { type Game, isOpen, play } from '../../testing/play';
import { JingLingConst } from './JingLingConst';
import { JingLingDressCMD, JingLingOnBattleCMD, JingLingUpgradeCMD, JingLingUpStepCMD } from './messages';

// Upgrades of a spirit cost these items: FRUIT for levels, FEATHER for steps, FEATHER and DUST for awakenings.
const FRUIT = 40_000_051;
const FEATHER = 40_000_052;
const DUST = ownItem(Owner.SPIRITS, 1);
const model = () => models.f_getJingLing();

/** Starts the game with these spirits. `ids` are their ids in the table. */
async function playWithSpirits(...ids: number[]): Promise<Game> {
  const game = await play({ level: 50, spirits: { isWelcome: true } });
  for (const id of ids) reward(game.world, game.role, `item,${spiritItem(id)},1`);
  game.run();
  return game;
}
const thingOf = (game: Game, id: number): Thing => itemsOf(game.role, spiritItem(id))[0];
function setLevels(game: Game, id: number, extras: Record<number, number>): void {
  changeItem(game.world, game.role, thingOf(game, id), { extras });
  game.run();
}
/** Touches a part for `ms` milliseconds. */
function hold(game: Game, name: string, ms: number): void {
  const { x, y } = placeOf(game.part(name), name);
  stage.input.begin(0, x, y);
  game.run(ms);
  stage.input.end(0, x, y);
  game.run();
}

test('the first spirit that a hero wears makes him stronger and takes part in battles', async () => {
  const game = await playWithSpirits(2, 7);
  const { f_fight } = game.role.values;
  expect(models.red.f_isRed(RedId.SPIRITS_WORN)).toBe(true);
  game.open(ViewId.JING_LING);
  expect([game.sees('$_add'), model().$_selectPos]).toEqual([true, JingLingConst.$_NOT_HAVE_POS]);
  game.tap('$_dressBtn');
  // The better spirit is first in the list.
  game.tap('$_btnBack1');
  const { id, pos } = thingOf(game, 7);
  expect(pos).toBe(1);
  expect(isOpen(ViewId.WEAR_JING_LING)).toBe(false);
  expect(model().$_selectPos).toBe(id);
  expect(model().$_onBattlePos).toBe(id);
  expect(game.server.received(JingLingOnBattleCMD)).toEqual([{ id }]);
  expect(game.role.values.f_fight).toBeGreaterThan(f_fight);

  // The skills of later awakenings can be previewed.
  game.open(ViewId.JING_LING_SKILL_PREVIEW, 7, 1);
  expect([game.text('$_skillName'), game.part<SkillIcon>('$_iconBg').skill]).toEqual([
    '潮汐之歌',
    expect.objectContaining({ f_skillName: '潮汐之歌' }),
  ]);
  game.close(ViewId.JING_LING_SKILL_PREVIEW);

  // A spirit that takes part in battles cannot be taken off, only replaced. The new spirit then takes part in battles.
  game.tap('$_btnXiexia');
  expect(game.toasts()).toEqual([expect.stringContaining('不能卸下')]);
  const replacement = thingOf(game, 2);
  controls.$_jingLing.f_wear(1, replacement.id);
  game.run();
  expect(replacement.pos).toBe(1);
  expect(thingOf(game, 7).pos).toBe(0);
  expect(model().$_onBattlePos).toBe(replacement.id);
  game.tap('$_upBtn');
  expect(model().$_onBattlePos).toBe(0);
  game.tap('$_btnXiexia');
  expect([replacement.pos, game.server.received(JingLingDressCMD).length]).toEqual([0, 3]);
});

test('the hero screen shows a red dot if the selected hero wears no spirit and the player has one for him', async () => {
  const game = await playWithSpirits(2);
  const hero = models.f_hero.f_getItemByPos(2)?.id ?? 0;
  controls.$_hero.f_changePos(hero, 0);
  game.run();
  game.open(ViewId.HERO);
  game.run(300);
  expect(game.sees('$_btnJLRed')).toBe(true);
  controls.$_jingLing.f_wear(1, thingOf(game, 2).id);
  reward(game.world, game.role, `item,${spiritItem(1)},1`);
  game.run(300);
  expect(game.sees('$_btnJLRed')).toBe(false);
  game.tap('$_commonLayer', 1);
  game.tap('$_clickLayer', 0);
  game.run(300);
  expect([models.f_hero.f_selectPos, game.sees('$_btnJLRed')]).toEqual([2, true]);
});

test('a spirit that the player receives before spirits are unlocked causes no red dot until they are', async () => {
  const level = opensAt(OpenCVO.$_JINGLING);
  const game = await play({ level: level - 1 });
  reward(game.world, game.role, `item,${spiritItem(2)},1`);
  game.run();
  // Called whenever a hero changes.
  model().f_checkHeroRed();
  expect(models.red.f_isRed(RedId.SPIRITS_WORN)).toBe(false);
  setValues(game.world, game.role, { f_level: level });
  game.run();
  expect(models.red.f_isRed(RedId.SPIRITS_WORN)).toBe(true);
});

test('while the player holds the upgrade button, the spirit rises by one level after each response', async () => {
  const game = await playWithSpirits(7);
  controls.$_jingLing.f_wear(1, thingOf(game, 7).id);
  reward(game.world, game.role, `item,${FRUIT},5|coin,1000000`);
  game.open(ViewId.JING_LING);
  game.run();
  const release = game.server.hold();
  hold(game, '$_upLvBtnBg', 3000);
  expect(game.server.received(JingLingUpgradeCMD)).toHaveLength(1);
  release();
  hold(game, '$_upLvBtnBg', 8000);
  const { $_nowLv: level } = model().f_selectInfo ?? {};
  expect(game.server.received(JingLingUpgradeCMD)).toHaveLength((level ?? 0) - 1);
  expect([level, itemsOf(game.role, FRUIT)]).toEqual([6, []]);

  // The player has been told which item is missing. Close that tip.
  Manager_T.$_tip.f_hide();
  setLevels(game, 7, { [ItemsConst.$_EXATTR_LEV]: 20 });
  reward(game.world, game.role, `item,${FEATHER},50`);
  game.run();
  hold(game, '$_upLvBtnBg', 3000);
  expect(game.server.received(JingLingUpStepCMD)).toEqual([]);
  game.tap('$_upLvBtnBg');
  game.tap('$_upLvBtnBg');
  game.run(3000);
  expect([game.server.received(JingLingUpStepCMD).length, isOpen(ViewId.JING_LING_STEP_TIP)]).toEqual([1, true]);
  expect([model().f_selectInfo?.$_nowStepLv, model().f_selectInfo?.f_nowLvBig]).toEqual([1, 40]);
});

test('a rebirth returns the costs of an awakening', async () => {
  const game = await playWithSpirits(7);
  const { id } = thingOf(game, 7);
  controls.$_jingLing.f_wear(1, id);
  reward(game.world, game.role, `item,${DUST},10|item,${FEATHER},20|gold,100`);
  game.run();
  const { f_fight } = game.role.values;
  game.open(ViewId.JING_LING, JingLingConst.$_TAB_JUEXING);
  game.tap('$_btnBg');
  expect([isOpen(ViewId.JING_LING_JUE_XING_TIP), model().f_selectInfo?.$_jueXingLv]).toEqual([true, 1]);
  // The icon of each skill shows a star for the awakening.
  const iconOf = (name: string): SkillBaseDiamond => Reflect.get(game.part<SkillIcon>(name), 'component');
  const stars = ['$_skillIcon1', '$_skillIcon2'].map((name) => iconOf(name).$_starList?.$_starImgs.length);
  expect(stars).toEqual([1, 1]);
  expect(game.role.values.f_fight).toBeGreaterThan(f_fight);
  const dustCount = () => itemsOf(game.role, DUST).reduce((sum, { count }) => sum + count, 0);
  expect(dustCount()).toBeLessThan(10);
  controls.$_items.f_huishouCs(true, HuishouConst.$_VIEW_TYPE_JINGLING, id);
  controls.$_items.f_huishouCs(false, HuishouConst.$_VIEW_TYPE_JINGLING, id);
  game.run();
  expect(dustCount()).toBe(10);
  expect(model().f_selectInfo?.$_jueXingLv).toBe(0);
  expect(thingOf(game, 7).pos).toBe(1);
  expect(model().$_onBattlePos).toBe(id);
});

test('the places for heroes who help a spirit are locked, because the game does not support such helpers yet', async () => {
  const game = await playWithSpirits(7);
  controls.$_jingLing.f_wear(1, thingOf(game, 7).id);
  game.run();
  game.open(ViewId.JING_LING, JingLingConst.$_TAB_PEIYANG);
  game.run();
  const rows = () => game.part<Group>('$_rowLayer').$children.map((row) => (row as HeroStarSuccItem).$_txt1.text);
  const locked = new Array(5).fill('未开启');
  expect(rows()).toEqual(locked);
  expect(game.text('$_nowLv')).toBe('0');
  expect(game.text('$_nextLv')).toBe('1');

  const Tip = parts.get('JingLingPeiYangTip');
  const info = model().f_selectInfo;
  if (!info) throw new Error('No spirit is selected');
  info.$_peiYangLv = 1;
  new Tip().f_show(info);
  game.run();
  expect(rows()).toEqual(['培养等级：', ...locked]);
  game.tap('$_panel');
  expect(game.sees('$_helpTxt')).toBe(false);
});

test('the spirit that takes part in battles attacks the enemies', async () => {
  const game = await playWithSpirits(3, 11);
  controls.$_jingLing.f_wear(1, thingOf(game, 11).id);
  game.run();
  const { id } = thingOf(game, 11);
  // When other players attack this player, the spirit fights for him, too.
  const self = player(game.world, game.role, game.role.id);
  if (!self) throw new Error('The player is missing');
  const fighter = sideOf(game.world, self).$_heroCombats.find((unit) => unit.f_isJingling ?? unit.$_pos === 6);
  expect(fighter).toMatchObject({ $_heroId: id, $_heroBase: 11, $_pos: 6 });
  const [wearer] = sideOf(game.world, self).$_heroCombats;
  expect(wornBy(game.world, self, wearer as never)).toContainEqual(expect.objectContaining({ $_item: spiritItem(11) }));

  const enemyAttributes = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(enemyId(501, 1))?.f_getAttrVO().f_clone();
  enemyAttributes?.put(AttrType.$_hp_Max, 1_000_000);
  beginFight(game, { enemies: [[createEnemy(enemyId(501, 1), { attrs: enemyAttributes })]] });
  const spirit = models.f_getBattle().f_battle?.f_objectList.f_getSelfJingLing();
  expect(spirit?.f_cvo?.$_name).toBe('焰凰');
  if (!spirit) return;
  const attack = vi.spyOn(spirit, 'f_playJinglingAtk');
  game.run(9000);
  const attacks = attack.mock.calls.length;
  expect(attacks).toBeGreaterThan(1);

  // A spirit that the hero puts on during the battle replaces the old one.
  controls.$_jingLing.f_wear(1, thingOf(game, 3).id);
  game.run();
  expect(spirit.f_cvo?.$_name).toBe('绒尾');
  // If no spirit is selected for battles, the attacks stop.
  controls.$_jingLing.f_onBattle(0);
  game.run(9000);
  expect(attack.mock.calls.length).toBeLessThan(attacks + 2);
});

test('a spirit that the player already owns is converted into dust', async () => {
  const game = await playWithSpirits(5, 5);
  expect([itemsOf(game.role, spiritItem(5)).length, itemsOf(game.role, DUST)[0]?.count]).toEqual([1, 8]);
  // This also happens if he composes it from fragments. The client then shows the dust, not the spirit.
  const shownGain = vi.spyOn(controls.$_items, 'f_onItemCombine');
  reward(game.world, game.role, `item,${spiritFragment(5)},100|item,${spiritFragment(6)},100`);
  controls.$_items.f_hecheng(spiritItem(5), 2);
  game.run();
  controls.$_items.f_hecheng(spiritItem(6), 2);
  game.run();
  expect(shownGain.mock.calls).toEqual([
    [DUST, 16],
    [spiritItem(6), 1],
  ]);
});

test('the client ignores spirits that its tables do not contain', async () => {
  await playWithSpirits(5);
  const [known] = [...model().$_myJingLingData.values()];
  const unknown = Object.assign(Object.create(Object.getPrototypeOf(known)), known, { id: 999, pos: 77 });
  model().f_initData([known, unknown], [5], 0, []);
  expect(model().f_getArrData).toEqual([known.pos]);
  expect(model().f_cardInfoCVO2(999, 1, 0, 0, false)).toMatchObject({ id: -222, $_heroBase: 999 });
});

test('a step without levels has the level limit of the step directly before it, if that has one', async () => {
  await playWithSpirits();
  const table = GameManager.cvo.f_getJingLing();
  expect([0, 4, 5, 6].map((step) => table.f_getBigLv(4, step))).toEqual([20, 100, 100, 0]);
});

test('the number of awakenings decides which anger skill a spirit has', async () => {
  await playWithSpirits();
  const row = GameManager.cvo.f_getJingLing().f_getCVO(1);
  if (!row) throw new Error('The table contains no spirit 1');
  Object.assign(row, { $_angerSkillList: [0, 51, 0, 52], $_unLockAngerSkillLv: 2 });
  expect([0, 2, 4, 9].map((awakenings) => row.f_getAngerSkill(awakenings))).toEqual([0, 51, 52, 52]);
  expect([0, 1, 2].map((awakenings) => row.f_getAngerSkillShow(awakenings))).toEqual([51, 51, 51]);
  expect(row.f_getAngerList(2)).toEqual([
    [2, 51, 2, 0, 1],
    [4, 52, 4, 1, 0],
  ]);
});

test('the spirit book also opens spirits that the player does not own, but they cannot be upgraded', async () => {
  const game = await playWithSpirits(2);
  game.open(ViewId.JING_LING, JingLingConst.$_TAB_UPGRADE, 0, 7, true);
  game.run(500);
  game.tap('$_upLvBtnBg');
  hold(game, '$_upLvBtnBg', 2000);
  expect([game.toasts(), game.server.received(JingLingUpgradeCMD)]).toEqual([[], []]);
});
