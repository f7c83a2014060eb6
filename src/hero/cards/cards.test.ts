/*
 * Tests cards, their growth tables and the widgets that draw stars. Some cases query the game
 * state that `play` sets up before each test, through the helpers `cards` and `card`. Others build
 * a few rows in memory, write them to bytes and parse them again, so that writing and reading are
 * exercised together. Log spies show that bad data is reported and does not stop the parsing.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { heroes } from '../../../world/content/cast';
import { enemyId, heroItem } from '../../../world/content/ids';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { stage } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { play } from '../../testing/play';
import { CardConfigCVO, MonsterRow } from './CardConfigCVO';
import { CardConfigDicCVO } from './CardConfigDicCVO';
import { CardModelCVO } from './CardModelCVO';
import { CardPhaseDicCVO, CardTupoCVO } from './growthTables';
import { HeroConst } from './HeroConst';
import { HeroStarList } from './HeroStarList';
import { HeroStars } from './heroStars';
import { CardExchangeCVO, CardExchangeDicCVO, CardTupoColorDicCVO } from './tables';

const HERO = 106;
/**
 * A function instead of a constant, so that each use reads the table that `GameManager.cvo` holds
 * at that moment, after `play` has run.
 */
const cards = () => GameManager.cvo.f_getCardConfigDicCVO();
const card = (id: number) => cards().f_getCVO(id) as CardConfigCVO;

beforeEach(async () => {
  await play();
});

/** Writes the rows and lets the table parse them. */
function read<T extends { f_parse(b: ByteArrayExtend_T): void }>(
  table: T,
  ...rows: { f_write(b: ByteArrayExtend_T): void }[]
): T {
  // Mirrors the layout that the tables expect: a 16-bit row count, then the rows. Without rows the
  // count is 0, and the table is parsed as empty.
  const bytes = new ByteArrayExtend_T();
  bytes.writeShort(rows.length);
  for (const row of rows) row.f_write(bytes);
  // Writing leaves the position at the end, so parsing must start again from 0.
  bytes.position = 0;
  table.f_parse(bytes);
  return table;
}

describe("a monster's card", () => {
  it('has its own level and stats, and inherits growth and anger skill from its base card', () => {
    // `f_parse2` has only queued the monster's row. This first access combines it with the base
    // card 501 and stores the result.
    const rat = card(enemyId(501, 42));
    const base = card(501);
    expect(rat).toMatchObject({ $_isMonster: true, $_heroBase: 501, $_name: '灰牙鼠', $_levMax: 0, $_tupoMax: 0 });
    expect([rat.$_growAttr, rat.f_getAngerSkill()]).toEqual([base.$_growAttr, base.f_getAngerSkill()]);
    expect(rat.$_attackSpeed).toBe(1600);
    expect(rat.$_attack).toBeGreaterThan(50 * base.$_attack);
    expect(rat.lev).toBeGreaterThan(100);
    // The attribute object must report under 201 the same 1600 that `$_attackSpeed` holds.
    expect(rat.f_getAttrVO().f_getAttrValue(201)).toBe(1600);
  });

  it('is created even if the base card is unknown', () => {
    const log = vi.spyOn(Manager_T.$_log, 'f_trace').mockImplementation(() => {});
    // Starts from an empty table, so the base card 8 named by the monster below cannot be found.
    const table = read(new CardConfigDicCVO());
    const bytes = new ByteArrayExtend_T();
    bytes.writeShort(1);
    new MonsterRow({ id: 7, $_heroBase: 8, $_hpMax: 5 }).f_write(bytes);
    bytes.position = 0;
    table.f_parse2(bytes, 1);
    expect(table.f_getCVO(7)).toMatchObject({ $_name: '', $_hpMax: 5, $_isOpen: true, $_isHero: false });
    // One message and not two: `f_parse2` looks up the base card with `warn` set to false and then
    // logs its own line.
    expect(log.mock.calls.map(([, line]) => line)).toEqual(['找不到关联卡牌,8']);
    // Id 0 is not found and not logged even with warnings on, because `f_getCVO` reports only ids
    // other than 0. For id 9 the caller turns the warning off, so the count of messages stays at
    // 1.
    expect(table.f_getCVO(0)).toBeUndefined();
    expect(table.f_getCVO(9, false)).toBeUndefined();
    expect(log.mock.calls).toHaveLength(1);
  });
});

it('the table of cards finds heroes by item and by quality letter', () => {
  // `toBe` demands the identical object, so both ways of lookup must end at the same card
  // instance.
  expect(cards().f_getCVOByItem(heroItem(HERO))).toBe(card(HERO));
  expect(card(HERO).f_itemBase).toBe(heroItem(HERO));
  // Monsters do not count here, because `f_parse2` does not add them to the indexes of heroes.
  expect(cards().f_getHeroIDs().length).toBe(heroes.length + 6);
  // The ids come in file order, as the index appends them while parsing.
  expect(cards().f_getIDType('SSS')).toEqual([111, 211, 311, 403]);
});

it('main roles have the name of their player', () => {
  expect(card(1).f_isMainRole).toBe(true);
  expect(card(HERO).f_isMainRole).toBe(false);
  expect(card(enemyId(501, 1)).f_isMainRole).toBe(false);
  // The name passed in applies to the main role alone. Another hero ignores it and keeps the name
  // from his row.
  expect([card(1).f_getName('云'), card(HERO).f_getName('云')]).toEqual(['云', '鹭锋']);
});

it('the rule of a combination skill decides which heroes activate it', () => {
  expect(card(HERO).f_combinationDesc()).toBe('S/SS/SSR/SSS 远程');
  // The card asked is the owner of the skill, and the argument is the candidate. Of these four,
  // only 109 satisfies the rule described above.
  expect([109, 209, 105, 107].map((id) => card(HERO).accepts(card(id)))).toEqual([true, false, false, false]);
  expect(card(105).accepts(card(106))).toBe(false);
});

it('an invalid rule of a combination skill is ignored', () => {
  const log = vi.spyOn(Manager_T.$_log, 'f_trace').mockImplementation(() => {});
  // The rule cannot be parsed, yet the card stays in the table. Just its rule is dropped, with one
  // message that names the card's id.
  const table = read(new CardConfigDicCVO(), new CardConfigCVO({ id: 5, $_combinationRule: 'S+1' }));
  expect(table.f_getCVO(5)?.$_combinationQuality).toBeUndefined();
  expect(log.mock.calls.map(([, line]) => line)).toEqual(['卡牌id5的组合技配置错误，已忽略']);
});

// For this hero the grade is 5 from 0 to 5 stars, rises to 6 at 6 stars and is 7 at 40.
it.each([
  [0, 5],
  [3, 5],
  [5, 5],
  [6, 6],
  [40, 7],
])('with %i stars, a hero has quality grade %i', (star, grade) => {
  expect(card(HERO).f_getQuality(star)).toBe(grade);
});

it("the player's own heroes wear the chosen costume, and the player can hide it", () => {
  // The player's chosen costume is 3. Costumes map to model 100 + id, so 103 in a result means the
  // chosen costume and 102 an explicitly requested costume 2.
  const own = vi.fn(() => ({ id: 3 }));
  models.register('f_getDress', () => ({ f_getDress: own }) as never);
  const looks = { f_getInfo: (id: number) => ({ $_modelId: 100 + id }) } as never;
  tables.register('f_getDress', () => looks);
  vi.spyOn(GameManager.cvo, 'f_getDress').mockReturnValue(looks);
  const look = (...args: [costume?: number, isOwn?: boolean]) => card(HERO).f_getCardModel(...args)?.id;
  // Returns a model with whatever id was requested, so that `look` reveals which model the card
  // asked for.
  vi.spyOn(GameManager.cvo.f_getCardModelCVO(), 'f_getCVO').mockImplementation((id) => new CardModelCVO({ id }));
  // In order: own hero with the chosen costume, own hero with costume 2, another player's hero
  // without a costume, and another player's hero with costume 2. The third falls back to the
  // hero's own model, whose id equals `HERO`.
  expect([look(), look(2), look(0, false), look(2, false)]).toEqual([103, 102, HERO, 102]);
  GameManager.$_save.f_parseCMD(`${SaveDataUtil.$_DRESS_HIDE_EFF},${heroItem(HERO)},1|${heroItem(1)},0;`);
  // With the value 1 saved for this hero's item, the own hero shows his plain model even if a
  // costume is requested. Another player's hero is not affected.
  expect([look(), look(2), look(2, false)]).toEqual([HERO, HERO, 102]);
});

describe('growth tables', () => {
  it('return the highest level of a phase and the highest phase of a card', () => {
    const levels = GameManager.cvo.f_getCardLev();
    // A combination without levels gives undefined, whereas the phase table below answers 0 when
    // it has no rows.
    expect([levels.f_getMaxLev(5, 0), levels.f_getMaxLev(5, 1), levels.f_getMaxLev(9, 0)]).toEqual([40, 60, undefined]);
    expect([levels.f_getMaxPhase(card(HERO), 0), levels.f_getMaxPhase(card(101), 0)]).toEqual([10, 2]);
    expect(new CardPhaseDicCVO().f_getMaxPhase(5)).toBe(0);
    expect(levels.f_getCVO(1, 5)?.f_getExpLoss(3)).toMatchObject({ $_type: 'hero_exp', num: 3 });
  });

  it('list the heroes that a star-up costs', () => {
    // Writes a step and parses it back, so the cost lists are read from the texts as they would be
    // from a file. The fixed text asks for two heroes with 5 stars and one with 6 stars from camp
    // 3.
    const row = (text: string) => {
      const bytes = new ByteArrayExtend_T();
      Object.assign(new CardTupoCVO(), { $_otherCnts: '5,2|6,1,3', $_starLoss: text }).f_write(bytes);
      bytes.position = 0;
      const step = new CardTupoCVO();
      step.f_parse(bytes);
      return step;
    };
    const list = (text: string, item: number) =>
      row(text)
        .f_getOtherCntList(item)
        .map((need) => [need.$_index, need.$_star, need.$_count, need.$_camp, need.$_itemBase]);
    // Expected needs from `$_otherCnts`, numbered from `from` on, because a need for the hero's
    // own item shifts them by one. An entry without a camp gets camp 0.
    const others = (from: number) => [
      [from, 5, 2, 0, 0],
      [from + 1, 6, 1, 3, 0],
    ];
    // '4,1' with item 77 puts one hero with 4 stars and that item at index 0, and the others
    // follow at 1 and 2.
    expect(list('4,1', 77)).toEqual([[0, 4, 1, 0, 77], ...others(1)]);
    // The own need is left out if the item is 0, the count is 0 or the count is absent. The others
    // then start at index 0.
    expect([list('4,1', 0), list('4,0', 77), list('4', 77)]).toEqual([others(0), others(0), others(0)]);
    expect(row('').f_loss2).toMatchObject({ $_type: 'gold', num: 0 });
    // Without an own need, index 1 is the entry '6,1,3', so the item shown stands for a hero with
    // 6 stars.
    expect(row('').f_getOtherCntList(0)[1].f_itemsCVO).toMatchObject({ f_name: '六星英雄', f_baseStar: 6 });
  });

  it('return a quality grade even for a number of stars that has no row', () => {
    const table = new CardTupoColorDicCVO();
    // Number of rows, then star and grade of each row. The last row is invalid, because 0xff is the grade -1.
    table.f_parse(new ByteArrayExtend_T(new Uint8Array([0, 4, 1, 2, 5, 4, 10, 6, 20, 0xff])));
    // Stars 1 and 5 have rows. 7 lies between two rows and gets 2, the grade of the first row, not
    // the 4 of the row for 5. 12 lies above the last valid row and gets its grade, 6.
    expect([1, 5, 7, 12].map((star) => table.f_getQuality(star))).toEqual([2, 4, 2, 6]);
  });

  it('rank unknown quality letters below all others', () => {
    const ranks = GameManager.cvo.f_getCardQuality();
    const pairs = [
      ['S', 'SS'],
      ['S', 'S'],
      ['x', 'C'],
      ['C', 'x'],
      ['x', 'y'],
    ];
    // The result is true if the second letter ranks higher than the first. Equal letters give
    // false, and so do two unknown ones, since neither outranks the other.
    expect(pairs.map(([a, b]) => ranks.f_isBest(a, b))).toEqual([true, false, true, false, false]);
    expect(ranks.f_isBestOrEquals('S', 'S')).toBe(true);
  });
});

it("HeroStarList draws a hero's stars with at most five images", () => {
  const list = Manager_T.$_pool.f_create(HeroStarList);
  const layer = Manager_T.$_pool.f_createDisplayObjectContainer();
  list.f_initialize(layer);
  // One list goes through all star counts in turn, so it must also give back surplus images, as in
  // the step from 15 to 16.
  const shown = [5, 10, 11, 15, 16, 22, 0].map((star) => {
    list.f_updateStar(star, 100, 0, 30, AlignType_T.$_MIDDLE);
    // For the tiers drawn here, `$_starType` is 2 higher than the tier, so 2 is subtracted. The
    // fallback 2 yields 0 when no image is left.
    return [list.$_starImgs.length, (list.$_starImgs[0]?.$_starType ?? 2) - 2, list.$_starImgs[0]?.x];
  });
  // Columns: number of images, tier, x of the first image. Five images span 36 + 4 * 30 = 156, and
  // half of that left of 100 is 22. One image gives 100 - 18 = 82, and two span 66, which gives
  // 100 - 33 = 67.
  expect(shown).toEqual([
    [5, 0, 22],
    [5, 1, 22],
    [5, 2, 22],
    [5, 2, 22],
    [1, 3, 82],
    [2, 3, 67],
    [0, 0, undefined],
  ]);
  list.f_pool();
});

it('stars in a skin are centred, and remain when the view leaves the stage and returns', () => {
  const part = Object.assign(new HeroStars(), { stars: 3 });
  const positions = () => part.$children.map(({ x }) => x);
  // The second pass adds the same part again after its removal, which must bring back the stars
  // that were dropped with the stage.
  for (const returned of [false, true]) {
    stage.addChild(part);
    // Three stars of 36 with a step of 30 span 96, so they run from -48 to 48.
    expect(positions(), `returned: ${returned}`).toEqual([-48, -18, 12]);
    part.removeFromParent();
    expect(positions()).toEqual([]);
  }
  stage.addChild(Object.assign(part, { align: 'right', gap: 10, isFirstInFront: true, stars: 2 }));
  // Two stars span 36 + 10 = 46 and end at 0. The first star, at -46, is the last child and is
  // therefore drawn in front.
  expect(positions()).toEqual([-36, -46]);
  part.removeFromParent();
});

// Grade 1 separates the two functions: monsters below grade 2 get 'a' instead of 'c'. Grade 9 is
// beyond the list of suffixes and takes the last one.
it.each([
  [1, 'c', 'a'],
  [2, 'c', 'c'],
  [4, 'a', 'a'],
  [6, 'sss', 'sss'],
  [9, 'ss', 'ss'],
])('for grade %i, heroes have background %s and monsters %s', (grade, hero, monster) => {
  expect(HeroConst.f_getDiamondColorBgSource(grade)).toBe(`comN2_diamond_herobg_${hero}_png`);
  expect(HeroConst.f_getDiamondColorBgSource3(grade)).toBe(`comN2_diamond_moster_${monster}_png`);
});

it('HeroConst returns the names and images of camps and locations', () => {
  expect([3, 4, 9].map((camp) => HeroConst.f_campName(camp, '?'))).toEqual(['混沌', '?', '?']);
  // Camp 4 has no name but does have a small image. Camp 9 has neither and falls back to the image
  // for all camps.
  expect([4, 9].map((camp) => HeroConst.f_campSource2(camp))).toEqual([
    'comN2_diamond_camp_s4_png',
    'comN2_diamond_camp_s0_png',
  ]);
  expect([HeroConst.f_campSource2(0, false), HeroConst.f_locationName(5)]).toEqual([null, '辅助']);
});

it('the cost of exchanging a hero for another one can depend on which hero the player gives away', () => {
  const exchange = (from: number, material: string) =>
    new CardExchangeCVO({ $_targetBaseId: 9, $_starMatId: from, $_targetMaterial: material });
  // Three rows for the same target 9: the one with 0 applies to heroes without a row of their own,
  // the others to heroes 1 and 2.
  const table = read(new CardExchangeDicCVO(), exchange(0, ''), exchange(1, '9,5,1'), exchange(2, '9,5,2'));
  // Hero 3 has no row, so he gets the one with 0.
  const materials = [1, 2, 3].map((from) => table.f_getInfo(9, from)?.$_targetMaterial);
  expect(materials).toEqual(['9,5,1', '9,5,2', '']);
  // Target 9 is in both lists, because it has a row for hero 1 as well as the general one. The
  // three rows still yield it once per list.
  expect(table.f_getLimitInfo(1)).toEqual([9]);
  expect(table.f_getNoLimitInfo()).toEqual([9]);
});
