import { beforeEach, describe, expect, it, vi } from 'vitest';
import { heroItem } from '../../../../world/content/ids';
import { reward, setValues } from '../../../../world/core/values';
import { bookItem, FORGE_STONE, HOLE_STONE, LOCK_CHAIN, stoneItem } from '../../../../world/hero/growth/beyond/items';
import { changeItem, extraOf, giveItem, itemsOf, type Thing } from '../../../../world/items/stores/things';
import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { network, stage } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { type Game, isOpen, play } from '../../../testing/play';
import { type CardTupoCVO, CardTupoOtherCntCVO } from '../../cards/growthTables';
import { HeroTupoCMD } from '../../lineup/messages';
import { HeroViewConst } from '../../screens/HeroViewConst';
import type { HeroView } from '../../screens/views/HeroView';
import type { HeroMultiSelectView } from '../star/HeroMultiSelectView';
import { checkStarUp } from '../star/starUp';
import { HeroSantaConst, HeroSantaEvent } from './HeroSantaConst';
import type { HeroSantaMainView } from './main/HeroSantaMainView';
import {
  HeroSantaActiveCMD,
  HeroSantaComposeCMD,
  HeroSantaLockSkillCMD,
  HeroSantaStarMapCMD,
  HeroSantaStarMapOpenHoleCMD,
  HeroSantaUseSkillCMD,
  HeroSantaWeaponCMD,
} from './messages';
import { HeroSantaInfoData } from './records';

const { $_EXATTR_TUPO, $_EXATTR_LEV } = ItemsConst;
/** A card whose heroes begin with 5 stars and can reach 40. */
const CARD = 109;
let game: Game;
let hero: Thing;

/** The hero's state on the server. */
const serverState = () => game.role.beyond[hero.id];
/** The hero in the client. */
const clientHero = () => models.f_getItems().f_getHeroStore().f_getItemById(hero.id);
const give = (text: string) => reward(game.world, game.role, text);
const setStar = (star: number) => changeItem(game.world, game.role, hero, { extras: { [$_EXATTR_TUPO]: star - 5 } });

/** Starts a game in which `hero` is at position 2, has `star` stars, and has entered the growth beyond ten stars. */
async function start(star: number): Promise<void> {
  game = await play({ level: 80 });
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 2 && store === 1) as Thing;
  changeItem(game.world, game.role, hero, {
    item: heroItem(CARD),
    extras: { [$_EXATTR_LEV]: 100, [$_EXATTR_TUPO]: star - 5 },
  });
  game.run();
  controls.$_heroSanta.f_sendActive(hero.id);
  game.run();
}

describe('the growth beyond ten stars', () => {
  it.each([
    [[], 0, 1],
    [[1, 3], 0, 2],
    // Only the holes 1 to 3 are filled in order. Further books go into random holes.
    [[1, 2, 3], 0, 0],
    [[1], 7, 7],
  ])(
    'with books in holes %j of the skill wheel and hole %i chosen (0 = none), the next book fills hole %i (0 = random)',
    (holes, locked, next) => {
      const info = new HeroSantaInfoData({
        $_lockSkillHole: locked,
        $_skillList: new Map(holes.map((hole) => [hole, 1])),
      });
      expect(info.f_lockSkillHole).toBe(next);
    },
  );

  it('has six stars in each grade', async () => {
    await start(15);
    const table = GameManager.cvo.f_getSanTaUnlock();
    const rows = [10, 15, 16].map((star) => table.f_getInfo(star));
    expect(rows.map((row) => [row?.f_curSanta, row?.f_curGradeStar])).toEqual([
      [0, 0],
      [0, 5],
      [1, 0],
    ]);
  });

  it('requires 12 stars for level 4 of the weapon', async () => {
    await start(15);
    const table = GameManager.cvo.f_getSanTaUnlock();
    expect([table.f_getInfoByEqmLv(4)?.$_star, table.f_getInfoByEqmLv(999)]).toEqual([12, undefined]);
  });
});

it('the player can open the screen for growth beyond ten stars, and return to the hero screen', async () => {
  game = await play({ level: 80 });
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 2 && store === 1) as Thing;
  changeItem(game.world, game.role, hero, { item: heroItem(CARD), extras: { [$_EXATTR_TUPO]: 5 } });
  game.run();
  game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 2);
  game.run(300);
  game.tap('$_btnSantaBack');
  game.run(6000);
  expect(game.server.received(HeroSantaActiveCMD)).toEqual([{ $_heroId: hero.id }]);
  expect([isOpen(ViewId.HERO_SANTA_MAIN), clientHero()?.f_isClickSanta]).toEqual([true, true]);
  expect(game.text('$_gradeTxt')).toBe('0阶0星');
  // A tap on the title shows the next section. It skips the star map, which unlocks with the next grade.
  game.tap('$_titleBack');
  expect(game.text('$_levTxt')).toBe('神兵等级 0级');
  game.tap('$_titleBack');
  expect(game.text('$_gradeTxt')).toBe('0阶0星');
  // During the opening effect, the hero's figure was hidden and in another place. Now it must be back.
  game.tap('$_btnCloseBack');
  game.run(1000);
  const heroScreen = Manager_T.$_view.f_getView<HeroView>(ViewId.HERO);
  expect(heroScreen?.$_figure.visible).toBe(true);
  expect(heroScreen?.$_figure.y).toBe(530);
  expect(isOpen(ViewId.TOP_INFO)).toBe(true);
});

it('a hero outside the battle positions cannot enter the growth beyond ten stars', async () => {
  game = await play({ level: 80 });
  const [other] = giveItem(game.world, game.role, heroItem(CARD), 1, { extras: { [$_EXATTR_TUPO]: 5 } });
  game.run();
  game.open(ViewId.HERO2, models.f_getItems().f_getHeroItem(other.id), HeroViewConst.$_TAB_STAR);
  game.run(300);
  expect(game.sees('$_btnSantaBack')).toBe(false);
});

it('the screen for growth beyond ten stars opens even if the images of its opening effect are missing', async () => {
  game = await play({ level: 80 });
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 2 && store === 1) as Thing;
  changeItem(game.world, game.role, hero, { item: heroItem(CARD), extras: { [$_EXATTR_TUPO]: 5 } });
  const files = network.answer;
  network.answer = (url, request) => (url.includes('shengjie') ? null : (files?.(url, request) ?? null));
  game.run();
  game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 2);
  game.run(300);
  game.tap('$_btnSantaBack');
  game.runUntil(() => isOpen(ViewId.HERO_SANTA_MAIN), 'the main screen is open', 10_000);
});

it('the screen for growth beyond ten stars shows the selected hero even if its record arrives late', async () => {
  await start(12);
  const [other] = giveItem(game.world, game.role, heroItem(110), 1, { pos: 3, extras: { [$_EXATTR_TUPO]: 5 } });
  game.run();
  // The device remembers that the player has opened this growth for the hero, but the server has no record of the hero.
  models.f_getHeroSanta().f_sendSaveValue(other.id);
  game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 3);
  game.run(300);
  const release = game.server.hold();
  game.tap('$_btnSantaBack');
  game.run(1500);
  release();
  game.run();
  const view = Manager_T.$_view.f_getView<HeroSantaMainView>(ViewId.HERO_SANTA_MAIN);
  expect([view?.$_info?.id, models.f_hero.f_selectPos]).toEqual([other.id, 3]);
});

it.each([
  ['the figure', 700, [311, 310, 410], [0, 1, 0]],
  ['the name of the section', 770, [310, 410], [1, 0]],
])('a swipe over %s changes the section and does not count as a tap', async (_, y, ends, sections) => {
  await start(12);
  game.open(ViewId.HERO_SANTA_MAIN, 2);
  game.run(400);
  const view = Manager_T.$_view.f_getView<HeroSantaMainView>(ViewId.HERO_SANTA_MAIN);
  const swipe = (to: number) => {
    stage.input.begin(0, 360, y);
    stage.input.move(0, to, y);
    game.run(40);
    stage.input.end(0, to, y);
    game.run();
    return view?.$_curType;
  };
  expect(ends.map(swipe)).toEqual(sections);
});

it('the client calculates the same attributes as the server for a hero with weapon, skill and star stones', async () => {
  await start(22);
  const before = clientHero()?.f_fight ?? 0;
  Object.assign(serverState(), {
    weapon: 12,
    books: { 1: bookItem(1) },
    open: [1, 2, 3],
    stones: { 1: stoneItem(1, 4), 2: stoneItem(1, 5) },
  });
  controls.$_heroSanta.f_sendActive(hero.id);
  game.run(600);
  const info = clientHero();
  const model = models.f_getHeroSanta();
  expect(info?.f_santaInfo).toMatchObject({ $_weaponLv: 12, $_unlockHole: [1, 2, 3] });
  expect(info?.f_fight).toBeGreaterThan(before);
  if (!info) return;
  // Two stones of the same type add 5% of their attributes.
  expect([model.f_getStarMapAttr(info).f_getAttrValue(1), model.f_getStarMapLinkAttr(info).f_getAttrValue(1)]).toEqual([
    360, 18,
  ]);
  const [alone] = models.f_hero.f_calcHeroAddPosAttrs([info]);
  expect(alone.f_heroBaseAttr?.f_getAttrValue(1)).toBe(info.f_heroBaseAttr?.f_getAttrValue(1));
  expect(info.f_getPsSkillList()).toContain(model.f_getEqmSkill(info));
});

it('each tap levels up the weapon as long as there are enough stones', async () => {
  await start(12);
  // Three levels cost 4, 5 and 6 stones.
  give(`item,${FORGE_STONE},16`);
  setValues(game.world, game.role, { f_coin: 1_000_000 });
  game.run(600);
  game.open(ViewId.HERO_SANTA_EQM_LV);
  game.run(300);
  for (let i = 0; i < 4; i++) {
    game.tap('$_btnBack');
    game.run(500);
  }
  game.run(10_000);
  expect([serverState().weapon, game.server.received(HeroSantaWeaponCMD).length]).toEqual([3, 3]);
  expect(game.text('$_now0')).not.toBe('0');
  expect(game.text('$_costTxt0')).toBe('1/7');
});

it('each tap levels up the weapon, even during the success effect', async () => {
  await start(12);
  give(`item,${FORGE_STONE},22`);
  setValues(game.world, game.role, { f_coin: 1_000_000 });
  game.run(600);
  game.open(ViewId.HERO_SANTA_EQM_LV);
  game.run(300);
  for (let tap = 0; tap < 3; tap++) game.tap('$_btnBack');
  expect([serverState().weapon, game.server.received(HeroSantaWeaponCMD).length]).toEqual([3, 3]);
});

describe('if the connection drops before the response arrives, the player still sees', () => {
  beforeEach(async () => {
    await start(20);
    give(`item,${FORGE_STONE},99|item,${HOLE_STONE},99|item,${bookItem(1)},1|coin,1000000`);
    models.f_hero.f_setSelectPos(2, false);
    game.run();
  });
  const lose = (type: Parameters<typeof game.server.breakAfter>[0], request: () => void) => {
    game.server.breakAfter(type);
    request();
    game.runUntil(() => game.world.sessions.size > 0, 'the connection is back');
    game.run(3000);
  };
  const { $_heroSanta } = controls;

  it('the new level of the weapon', () => {
    game.open(ViewId.HERO_SANTA_EQM_LV);
    lose(HeroSantaWeaponCMD, () => $_heroSanta.f_sendWeapon(hero.id));
    expect(game.text('$_nameTxt')).toContain('lv.1');
  });
  it('the new book in the skill wheel', () => {
    game.open(ViewId.HERO_SANTA_SKILL);
    expect(game.sees('$_icon')).toBe(false);
    lose(HeroSantaUseSkillCMD, () => $_heroSanta.f_sendUseSkill(hero.id, bookItem(1)));
    expect(game.sees('$_icon')).toBe(true);
  });
  it('the bonus of a new stone in the star map', () => {
    const stone = stoneItem(1, 4);
    give(`item,${stone},1`);
    $_heroSanta.f_sendOpenHole(hero.id, 1);
    game.run();
    game.open(ViewId.HERO_SANTA_MAIN, 2, HeroSantaConst.$_VIEW_TYPE_2);
    game.run(1000);
    expect(game.sees('$_group0')).toBe(false);
    lose(HeroSantaStarMapCMD, () => $_heroSanta.f_sendStarMap(hero.id, stone, 1));
    expect(game.sees('$_group0')).toBe(true);
  });
});

// The player can lock a hole of the wheel, so that the next book goes into it.
describe('the skill wheel', () => {
  beforeEach(async () => {
    await start(17);
    give(`item,${bookItem(1)},1|item,${bookItem(4)},3|item,${LOCK_CHAIN},1`);
    game.run(600);
    game.open(ViewId.HERO_SANTA_SKILL);
    game.run(300);
  });
  const select = (skill: number) => {
    models.f_getHeroSanta().raise(HeroSantaEvent.$_SKILL_SELECT_BOTTOM, skill);
    game.run(100);
  };

  it('accepts no other book before the server has answered', () => {
    const release = game.server.hold();
    for (const skill of [1, 4]) {
      select(skill);
      game.tap('$_btnUseBack');
    }
    expect(game.server.received(HeroSantaUseSkillCMD)).toHaveLength(1);
    release();
    game.run(4000);
    expect(serverState().books).toEqual({ 1: bookItem(1) });
  });

  it('puts the next book into another hole if the hero has too few stars for the chosen one, and keeps the choice', () => {
    controls.$_heroSanta.f_sendUseSkill(hero.id, bookItem(1));
    game.run(4000);
    controls.$_heroSanta.f_sendLockSkill(hero.id, 9);
    game.run();
    controls.$_heroSanta.f_sendUseSkill(hero.id, bookItem(4));
    game.run(4000);
    expect([serverState().locked, Object.keys(serverState().books).length]).toEqual([9, 2]);
  });

  it('puts a book into the first hole with a single request, however often the player taps', () => {
    game.tap('$_btnUseBack');
    select(1);
    game.tap('$_btnUseBack');
    game.tap('$_btnUseBack');
    game.run(4000);
    expect(game.server.received(HeroSantaUseSkillCMD)).toEqual([{ $_heroId: hero.id, $_baseId: bookItem(1) }]);
    expect([serverState().books, game.toasts()[0]]).toEqual([{ 1: bookItem(1) }, '请选择一本拥有的技能书']);
  });

  it('lets the player lock the hole whose skill he wants to replace', () => {
    models.f_getHeroSanta().raise(HeroSantaEvent.$_SKILL_SELECT_TOP, 2);
    game.tap('$_btnLockBack');
    expect(game.toasts()).toContain('技能书将优先镶入指针所指的空孔，无需指定');
    serverState().books = { 1: bookItem(1), 2: bookItem(1), 3: bookItem(1) };
    controls.$_heroSanta.f_sendActive(hero.id);
    game.run();
    game.tap('$_btnLockBack');
    game.tap('$_btnYes');
    expect(game.server.received(HeroSantaLockSkillCMD)).toEqual([{ $_heroId: hero.id, $_pos: 2 }]);
    select(4);
    game.tap('$_btnUseBack');
    expect(game.server.received(HeroSantaUseSkillCMD)).toEqual([]);
    game.tap('$_btnYes');
    game.run(4000);
    expect([serverState().books[2], serverState().locked]).toEqual([bookItem(4), 0]);
  });
});

it('the player sees a learned skill and an opened hole even if the server sends only the responses', async () => {
  await start(18);
  game.open(ViewId.HERO_SANTA_MAIN, 2);
  game.run(400);
  Object.assign(serverState(), { books: { 1: bookItem(1) }, open: [1] });
  game.server.push(HeroSantaUseSkillCMD, { $_heroId: hero.id, $_baseId: bookItem(1), $_pos: 1 });
  game.server.push(HeroSantaStarMapOpenHoleCMD, { $_heroId: hero.id, $_pos: 1 });
  game.run();
  expect(clientHero()?.f_santaInfo?.$_unlockHole).toEqual([1]);
  expect(game.text('$_skillTxt')).toBe('已领悟技能 1/4');
});

it('a stone that is replaced in the star map returns to the bag', async () => {
  await start(18);
  give(`item,${HOLE_STONE},50|item,${stoneItem(1, 3)},1|item,${stoneItem(2, 4)},1`);
  game.run(600);
  game.open(ViewId.HERO_SANTA_MAIN, 2, 2);
  game.run(400);
  game.tap('$_click', 0);
  game.tap('$_btnYes');
  game.run(2500);
  expect(serverState().open).toHaveLength(1);
  for (const [stone, times] of [
    [stoneItem(2, 4), 1],
    [stoneItem(1, 3), 2],
  ]) {
    controls.$_heroSanta.f_sendStarMap(hero.id, stone, serverState().open[0]);
    game.run(600);
    expect([serverState().stones[serverState().open[0]], game.server.received(HeroSantaStarMapCMD)]).toEqual([
      stone,
      expect.objectContaining({ length: times }),
    ]);
  }
  expect(itemsOf(game.role, stoneItem(2, 4))).toHaveLength(1);
});

it('the player composes as many stones at once as he can pay for', async () => {
  await start(12);
  give(`item,${stoneItem(1, 3)},3|item,${stoneItem(1, 4)},7`);
  setValues(game.world, game.role, { f_coin: 70_000 });
  game.run(600);
  game.open(ViewId.HERO_SANTA_COMPOSE);
  game.run(300);
  models.f_getHeroSanta().raise(HeroSantaEvent.$_COMPOSE_SELECT, stoneItem(1, 4));
  game.run(100);
  game.tap('$_btnBack');
  game.run(4000);
  expect(game.server.received(HeroSantaComposeCMD)).toEqual([{ $_baseId: stoneItem(1, 4), $_count: 6 }]);
  expect(itemsOf(game.role, stoneItem(1, 5))[0].count).toBe(2);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  game.close(ViewId.GONG_XI_HUO_DE);
  expect(game.text('$_needTxt')).toBe('1/3');
});

it('the star-up screen closes when a grade is complete', async () => {
  await start(14);
  give(`coin,10000000|item,40000022,500|item,${heroItem(CARD)},4`);
  setValues(game.world, game.role, { f_coin: 1e9 });
  game.run(600);
  // Players open `HERO_SANTA_MAIN` from the hero screen.
  game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 2);
  game.run(600);
  goTo(ViewId.HERO_SANTA_MAIN, 2);
  game.run(600);
  for (const [star, isStillOpen] of [
    [15, true],
    [16, false],
  ] as const) {
    game.tap('$_btnUpBack');
    game.tap('$_btnBack');
    // Spending heroes of this quality requires a confirmation.
    if (game.sees('$_btnYes')) game.tap('$_btnYes');
    game.run(6000);
    expect([extraOf(hero, $_EXATTR_TUPO) + 5, isOpen(ViewId.HERO_SANTA_STAR_LV)]).toEqual([star, isStillOpen]);
    expect(isOpen(ViewId.HERO_STAR_SUCC)).toBe(false);
    if (isStillOpen) game.close(ViewId.HERO_SANTA_STAR_LV);
    game.run(300);
  }
  expect(game.server.received(HeroTupoCMD)).toHaveLength(2);
  expect([itemsOf(game.role, heroItem(CARD)).length, game.text('$_gradeTxt')]).toEqual([1, '1阶0星']);
});

it('the screen for growth beyond ten stars shows a star that arrives after the star-up screen has closed', async () => {
  await start(11);
  give(`coin,100000000|item,40000022,500|item,${heroItem(CARD)},4`);
  game.run(600);
  game.open(ViewId.HERO_SANTA_MAIN, 2);
  game.tap('$_btnUpBack');
  const release = game.server.hold();
  game.tap('$_btnBack');
  if (game.sees('$_btnYes')) game.tap('$_btnYes');
  game.tap('$_btnCloseBack');
  expect(game.text('$_gradeTxt')).toBe('0阶1星');
  release();
  expect(game.text('$_gradeTxt')).toBe('0阶2星');
});

it('a star-up does not count the same hero both as a copy of the upgraded hero and as other material', async () => {
  await start(14);
  const table = GameManager.cvo.f_getCardTupo();
  const step = table.f_getCVO(clientHero()?.f_heroCVO?.$_tupoType ?? 0, 14) as CardTupoCVO;
  Object.assign(step, { $_needStar: 2, $_selfCnt: 1 });
  const twoStarsGained = { extras: { [$_EXATTR_TUPO]: 2 } };
  const [copy] = giveItem(game.world, game.role, heroItem(CARD), 1, twoStarsGained);
  const [other] = giveItem(game.world, game.role, heroItem(CARD), 1, twoStarsGained);
  game.run();
  game.open(ViewId.HERO_SANTA_STAR_LV, hero.id);
  game.run(300);
  const needed = new CardTupoOtherCntCVO(7, 1);
  vi.spyOn(step, 'f_getOtherCntList').mockReturnValue([needed]);
  const selection = game.open<HeroMultiSelectView>(ViewId.HERO_MULTI_SELECT, needed);
  const candidates = selection.f_getItemsInfo();
  expect(candidates.map(({ id }) => id)).toEqual([other.id]);

  // Remove `copy`. The hero `other` is also a copy of the upgraded hero, but it is selected as other material. So the
  // star-up lacks the required copy.
  const store = models.f_getItems().f_getHeroStore();
  const team = models.f_hero;
  const sendRequest = vi.fn();
  const current = clientHero();
  if (!current) throw new Error('the hero is gone');
  changeItem(game.world, game.role, copy, { count: 0 });
  game.run();
  team.$_tupoSelectList.push(...candidates);
  checkStarUp(current, step, 2, sendRequest);
  expect([sendRequest.mock.calls, store.f_getItemById(copy.id)]).toEqual([[], undefined]);
});

it('a hero that loses its stars returns its books and stones to the bag', async () => {
  await start(20);
  Object.assign(serverState(), { books: { 1: bookItem(1) }, open: [1], stones: { 1: stoneItem(1, 4) } });
  setStar(5);
  expect(game.role.beyond[hero.id]).toBeUndefined();
  expect([itemsOf(game.role, bookItem(1)).length, itemsOf(game.role, stoneItem(1, 4)).length]).toEqual([1, 1]);
  game.run();
  expect(clientHero()?.f_santaInfo).toBeUndefined();
});
