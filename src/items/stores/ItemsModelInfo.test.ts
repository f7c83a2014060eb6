/*
 * These tests fix the rules by which an item model derives its levels, stars, attributes, skills
 * and score, and by which the items model picks better equipment. Before each test the game starts
 * at role level 60 and several configuration tables are replaced by small fixtures with round
 * numbers, so that the expected sums can be worked out by hand. Items are built from a base id, a
 * position and extra attributes. Most of the checks read the attack, attribute 1, from the
 * calculated attributes. The last two tests put items into the stores and ask for the best pieces
 * of a position.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { equipment } from '../../../world/content/goods';
import { heroItem, piece } from '../../../world/content/ids';
import { GainLossVO } from '../../core/config/GainLossVO';
import { FULL_RATE } from '../../core/config/rates';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { RedId } from '../../home/red/RedId';
import { play } from '../../testing/play';
import { ItemsConst } from './ItemsConst';
import { ItemsModelInfo } from './ItemsModelInfo';

const { $_EXATTR_LEV, $_EXATTR_REFINE, $_EXATTR_ATTR, $_EXATTR_SKILL } = ItemsConst;
const { $_EXATTR_BAOWU_SKILL_DRESS, $_EXATTR_BAOWU_SKILL_OPEN } = ItemsConst;
const RING = piece(6, 4);
const SWORD = equipment(1, 3);
const AXE = equipment(1, 6);

/** Creates attributes from pairs of attribute id and value. 1 is the attack. */
const attributes = (values: Iterable<readonly [number, number]> = []) => {
  const result = new AttrVO();
  result.f_addList(values);
  return result;
};

/**
 * Card of hero 105. Its camp 1 and location 4 decide which treasure and pet skills suit him. He
 * starts with 4 stars and cannot exceed 6.
 */
const card = {
  id: 105,
  $_name: '晴矢',
  $_camp: 1,
  $_location: 4,
  $_levType: 4,
  $_tupoMax: 6,
  $_tupoType: 1,
  f_isMainRole: false,
  $_growAttr: attributes([[1, 100]]),
  $_tupoAttr: attributes([[1, 10]]),
  $_phaseAttr: attributes([[1, 1]]),
  $_passiveSkill: [71, 72, 73],
  f_getAttrVO: () => attributes([[1, 1000]]),
  f_getQuality: () => 4,
  f_getColor: () => 0xff00ff,
  f_getRealZizi: () => 60,
};
/**
 * Skill 73 of the card has no entry here, so a lookup of it yields undefined. Only 72 counts as a
 * battle passive, while both skills carry 5 attack.
 */
const passives = new Map([
  [71, { $_attrVO: attributes([[1, 5]]), f_isBattlePassive: false }],
  [72, { $_attrVO: attributes([[1, 5]]), f_isBattlePassive: true }],
]);
/**
 * A limit of 0 means no restriction: skill 33 keeps all three zeros and still works for hero 105.
 */
const anyHero = { $_attr: attributes(), $_skillId: 0, $_heroLimit: 0, $_campLimit: 0, $_locationLimit: 0 };
const treasureSkills: Record<number, object> = {
  31: { ...anyHero, $_skillId: 901, $_campLimit: 1 },
  32: { ...anyHero, $_skillId: 902, $_locationLimit: 3 },
  33: { ...anyHero, $_attr: attributes([[1, 7]]) },
};
/**
 * Each level adds 1000 to the rate, which is a tenth of the growth attributes. The level limit is
 * half the role level, so role level 60 allows level 30.
 */
const rates = {
  f_getAttrRate: (level: number) => 1000 * level,
  f_getMaxLev: () => 30,
  f_getLevLimit: (roleLevel: number) => Math.floor(roleLevel / 2),
  f_getLoss: () => GainLossVO.f_parse('coin,10'),
  f_getSelfCnt: (_: number, id: number) => new GainLossVO(`item,${id},1`),
};
const eqm = {
  $_eqmQhLoss: rates,
  $_eqmJlLoss: rates,
  $_bwQhLoss: rates,
  $_bwJlLoss: rates,
  f_qhGrowAttr: () => attributes([[1, 50]]),
  f_jlGrowAttr: () => attributes([[1, 20]]),
  f_qhLoss: (_: number, __: number, level: number) => GainLossVO.f_parse(`coin,${1000 * level}`),
  f_getBaseCVO: (id: number) => ({
    $_fcScore: id === RING ? 300 : id === AXE ? 200 : 100,
    $_qhMaxlev: 0,
    $_jlMaxlev: 5,
    f_skillList: [],
  }),
};

beforeEach(async () => {
  await play({ level: 60 });
  const { cvo } = GameManager;
  const tables = {
    f_getEqm: eqm,
    f_getEqmRandomAttrDic: {
      f_get: (id: number) => (id === 4 ? { f_getFcScore1: () => 11, f_getFcScore2: () => 22 } : undefined),
    },
    f_getEqmBaowuSkillDic: {
      // Two sockets are open from the start, out of four in total.
      f_firstOpenCount: () => 2,
      f_getAllCellByQuality: () => 4,
      f_getCVOById: (id: number) => treasureSkills[id],
    },
    f_getCardConfigDicCVO: { f_getCVO: (id: number) => (id === 105 ? card : undefined) },
    f_getCardLev: { f_getCVO: (level: number) => ({ $_ratio: FULL_RATE * level }) },
    f_getCardTupo: { f_getCVO: (_: number, star: number) => ({ $_ratio: FULL_RATE * star }) },
    f_getCardPhase: { f_getCVO: () => undefined },
    f_getPassiveSkill: { f_getCvo: (id: number) => passives.get(id) },
  };
  for (const [name, table] of Object.entries(tables)) {
    // The cast only satisfies the type of `spyOn`, which wants one known method name. At run time
    // each table is mocked under its own name.
    vi.spyOn(cvo, name as 'f_getEqm').mockReturnValue(table as never);
  }
});

const extra = ($_type: number, $_value: number, $_target = 0, $_desc = '') => ({ $_type, $_target, $_value, $_desc });
/**
 * The id depends only on the position, so two items with the same `pos` share an id. Tests that
 * store several items must assign their own ids.
 */
const makeItem = (f_base_id: number, pos = 0, ...f_infoDict: ReturnType<typeof extra>[]) =>
  ItemsModelInfo.from({ id: 900 + pos, f_base_id, $_quantity: 1, pos, f_infoDict });
const attack = (info: ItemsModelInfo) => info.f_getAttrVO()?.f_getAttrValue(1);

it('the skills in the open sockets of a treasure work only for compatible heroes', () => {
  const ring = makeItem(
    RING,
    2,
    extra($_EXATTR_BAOWU_SKILL_OPEN, 1),
    ...[31, 32, 33, 31].map((skill, i) => extra($_EXATTR_BAOWU_SKILL_DRESS, skill, i + 1)),
  );
  // Two initial sockets plus the one opened by the extra attribute make three. Socket 4 is
  // reported as locked (-1) although an entry puts skill 31 into it.
  expect([...ring.f_getBaowuSkillMap()]).toEqual([
    [1, 31],
    [2, 32],
    [3, 33],
    [4, -1],
  ]);
  // No hero wears the ring yet.
  const attackOfRing = attack(ring);
  expect(ring.f_getBaowuPsSkill()).toEqual([]);
  const hero = makeItem(heroItem(105), 2);
  models.register(
    'f_hero',
    () => ({ f_getItemByPos: (position: number) => (position === 2 ? hero : undefined) }) as never,
  );
  // Skill 901 needs camp 1, which the hero has. Skill 902 needs location 3, but he has 4. The
  // third socket has skill id 0, so it adds no passive skill, only its 7 attack.
  expect(ring.f_getBaowuPsSkill()).toEqual([901]);
  // The ring itself has not changed since its attack was first read. The new value appears because
  // the wearer's base id is part of the cache key.
  expect(attack(ring)).toBe(Number(attackOfRing) + 7);
  ring.pos = 0;
  expect([ring.f_getBaowuPsSkill(), attack(ring)]).toEqual([[], attackOfRing]);
});

it('the attributes of equipment change when it is strengthened or refined', () => {
  const sword = makeItem(SWORD, 0, extra($_EXATTR_LEV, 4), extra($_EXATTR_REFINE, 5));
  const plain = sword.cvo?.$_attr.f_getAttrValue(1) ?? 0;
  // Level 4 gives 4/10 of 50, which is 20, and refinement 5 gives 5/10 of 20, which is 10.
  expect(attack(sword)).toBe(plain + 20 + 10);
  // The second call must return the cached object, not an equal one.
  expect(sword.f_getAttrVO()).toBe(sword.f_getAttrVO());
  // The new list replaces the old one, so the refinement is gone and only 10/10 of 50 remains. The
  // setter has to clear the cache, because the key of ordinary equipment does not contain its
  // level.
  sword.f_infoDict = [extra($_EXATTR_LEV, 10)];
  expect([attack(sword), sword.f_isUpGrown]).toEqual([plain + 50, true]);
});

it('the attributes of a hero outside the line-up depend on his level, stars and passive skills', () => {
  const hero = makeItem(heroItem(105));
  expect(hero.f_level).toBe(1);
  expect(hero.f_getStar()).toBe(4);
  // 1000 from the card, 100 for level 1 and 10 for each of the 4 stars.
  expect(attack(hero)).toBe(1000 + 100 + 40);
  // `Object.assign` runs the setters, which store overrides and discard the star count cached
  // above. Stars are then min(4 + 5, 6) = 6, and the last 10 attack comes from passive skills 71
  // and 72.
  Object.assign(hero, { f_level: 3, f_tupo: 5, f_phase: 2 });
  expect([hero.f_getStar(), attack(hero)]).toEqual([6, 1000 + 300 + 60 + 10]);
});

it('the attributes of a hero in the line-up are those that the server has sent', () => {
  const fighter = makeItem(heroItem(105), 1);
  // Attribute 5 raises the attack by 50 %. Attribute -2 is the level, and attribute -20 the number of star-ups.
  fighter.f_updateHeroBaseAttr(
    attributes([
      [1, 200],
      [5, 5000],
      [-2, 30],
    ]) as never,
  );
  // 200 raised by 50 % is 300. The level comes from attribute -2, because the hero stands in
  // position 1.
  expect([fighter.f_level, attack(fighter)]).toEqual([30, 300]);
  fighter.f_updateHeroBaseAttrOne(-20, 1);
  fighter.f_updateHeroBaseAttrOne(1, 400);
  expect([fighter.f_getStar(), attack(fighter)]).toEqual([5, 600]);
  // The copy gets its own base attributes, including the 50 %, so an attack of 10 becomes 15.
  const copy = fighter.f_cloneHeroBase();
  copy.pos = 3;
  copy.f_updateHeroBaseAttrOne(1, 10);
  expect(attack(copy)).toBe(15);
  expect(attack(fighter)).toBe(600);
  expect(fighter.pos).toBe(1);
  // Final attributes take precedence over the base attributes and are used as they are, without
  // the 50 %.
  copy.f_heroAttr = attributes([[1, 9]]) as never;
  expect([attack(copy), copy.f_fight]).toEqual([9, 9]);
});

it('the passive skills of a hero are in the order in which they take effect', () => {
  models.register(
    'f_hero',
    () => ({ f_getSoulWear: (_: number, socket: number) => ({ cvo: { $_skillId: socket - 7 } }) }) as never,
  );
  models.register('f_getPetDress', () => ({ f_nowPetDressCVO: { $_location: 4, $_skill: 81 } }) as never);
  models.register('f_getStarPlate', () => ({ f_getActiveSkillId: (camp: number) => [90 + camp] }) as never);
  const hero = makeItem(heroItem(105));
  hero.f_phase = 2;
  // 71 is missing because it is no battle passive. 1 comes from soul socket 8 (8 - 7), 81 from the
  // pet costume for location 4, and 91 from camp 1.
  expect(hero.f_getPsSkillList()).toEqual([72, 1, 81, 91]);
});

it('the score of a treasure includes the attributes and skills that were rolled for it', () => {
  const rolled = [extra($_EXATTR_ATTR, 50, 1, '4'), extra($_EXATTR_SKILL, 0, 0, '4'), extra($_EXATTR_ATTR, 50, 1, '5')];
  // The ring scores 300 + 11 + 22. The entry with '5' adds nothing, as only row 4 exists, and the
  // sword ignores all rolled entries.
  expect([makeItem(RING, 0, ...rolled).f_baseFcScore, makeItem(SWORD, 0, ...rolled).f_baseFcScore]).toEqual([333, 100]);
  expect(makeItem(heroItem(105)).f_baseFcScore).toBe(0);
});

it('a piece takes over the levels of the worn one only if it is better and can have the same levels', () => {
  const worn = makeItem(SWORD, 1, extra($_EXATTR_LEV, 20), extra($_EXATTR_REFINE, 5));
  const better = makeItem(AXE);
  expect(better.f_needTransferUp(worn)).toBe(true);
  // Each case breaks one condition: nothing worn, a worn piece without levels, own levels already
  // present, no better piece, level 31 above the limit of 30, refinement 6 above the limit of 5.
  const cases = [
    [better, null],
    [better, makeItem(SWORD, 1)],
    [makeItem(AXE, 0, extra($_EXATTR_LEV, 1)), worn],
    [makeItem(SWORD), worn],
    [better, makeItem(SWORD, 1, extra($_EXATTR_LEV, 31))],
    [better, makeItem(SWORD, 1, extra($_EXATTR_REFINE, 6))],
  ] as const;
  expect(cases.map(([piece, old]) => piece.f_needTransferUp(old))).toEqual(cases.map(() => false));
});

it('the items model finds all ways to improve the equipment of the line-up', () => {
  const items = models.f_getItems();
  const put = (store: 1 | 2, ...infos: ItemsModelInfo[]) => items.f_updateToStore(store, infos);
  const withId = (id: number, info: ItemsModelInfo) => Object.assign(info, { id });
  const best = (position: number) => items.f_getBestEqms(position).map(({ id }) => id);
  put(
    1,
    withId(901, makeItem(SWORD)),
    withId(902, makeItem(AXE)),
    withId(903, makeItem(AXE, 0, extra($_EXATTR_LEV, 2))),
  );
  // The two axes have the same score. The one with the higher level is better, because it gives more power.
  // No hero has enough stars for the ring.
  put(1, withId(904, makeItem(RING)));
  expect([best(1), best(2), best(3)]).toEqual([[903], [903], []]);
  const worn = withId(905, makeItem(AXE, 1, extra($_EXATTR_LEV, 9)));
  put(2, worn);
  // The worn axe of level 9 beats the one of level 2 in the bag, so position 1 has nothing to
  // gain, while position 2 still does.
  expect(best(1)).toEqual([]);
  expect(items.f_hasBestEqm(1, 1)).toBe(false);
  expect(items.f_hasBestEqm(2, 1)).toBe(true);
  expect(items.f_bestEqmTypes(2)).toEqual([1]);

  items.f_onLevUp();
  const { [RedId.EQUIPMENT_STRENGTHEN]: strengthen, [RedId.EQUIPMENT_BETTER]: better, ...others } = items.reds;
  // Only position 1 wears a piece that can be strengthened.
  expect(strengthen?.()).toEqual({ 1: true, 2: false, 3: false, 4: false, 5: false });
  expect(others[RedId.TREASURE_STRENGTHEN]?.()).toEqual({ 1: false, 2: false, 3: false, 4: false, 5: false });
  expect(better?.()).toBe(true);
  // The role's level does not allow a higher level of the piece, so there is no red dot although the player can pay.
  worn.f_infoDict = [extra($_EXATTR_LEV, 30)];
  expect(items.f_isEqmQhRed(worn)).toBe(false);
  expect(items.f_isEqmQhRed(null)).toBe(false);
});

it('a better treasure in the bag does not replace a worn treasure of orange or higher quality', () => {
  const items = models.f_getItems();
  const hero = Object.assign(makeItem(heroItem(105), 1, extra($_EXATTR_LEV, 100)), { id: 910 });
  items.f_updateToStore(ItemsConst.$_HERO, [hero]);
  const treasure = (id: number, quality: number, pos = 0) => Object.assign(makeItem(piece(5, quality), pos), { id });
  const wear = (quality: number) => items.f_updateToStore(ItemsConst.$_EQUIE, [treasure(911, quality, 1)]);
  items.f_updateToStore(ItemsConst.$_BAG, [treasure(912, 5), treasure(913, 6)]);
  const best = () => items.f_getBestEqms(1).map(({ id }) => id);
  wear(4);
  // Over a worn treasure of quality 4, the better of the two in the bag is proposed.
  expect(best()).toEqual([913]);
  wear(5);
  expect(best()).toEqual([]);
});
