/*
 * Checks how a combatant derives HP, anger and level from given attributes or its card, and how it
 * survives conversion to text and back. The tests reuse one object for several calls, so they also
 * show which fields a later call replaces and which it leaves alone.
 */
import { beforeEach, expect, test } from 'vitest';
import { AttrType } from '../../hero/attributes/AttrType';
import { AttrVO } from '../../hero/attributes/AttrVO';
import { BattleCardItem } from './BattleCardItem';
import { combatant, setUpBattles } from './fixture';

beforeEach(setUpBattles);

/**
 * Fields are split at "+", so their order is fixed. In the attributes, key 1 is attack, 2 maximum
 * HP and -2 the level.
 */
const TEXT = '7+101+900+0+[31]+{"1":120,"2":900,"-2":60}+[21,22]+0+0+0+0+true+900';

test('a combatant can be written to a battle record and read back', () => {
  const attributes = new AttrVO();
  attributes.f_addList([
    [AttrType.$_hp_Max, 900],
    [AttrType.$_LEVEL, 60],
    [AttrType.$_attack, 120],
  ]);
  const item = new BattleCardItem();
  item.f_setValue(101, attributes, [31]);
  Object.assign(item, { $_serverId: 7, $_psSkillList: [21, 22], $_isSelf: true });
  expect(item.f_getValue()).toBe(TEXT);

  const read = new BattleCardItem();
  read.f_parse(TEXT);
  expect(read.f_getValue()).toBe(TEXT);
  expect([read.f_lev, read.$_heroAttrBase?.f_getAttrValue(AttrType.$_attack)]).toEqual([60, 120]);
  // Parsing into the used object shows that old values go: unreadable or absent numbers become 0
  // and absent lists empty.
  read.f_parse('undefined+501+x');
  expect(read.$_serverId).toBeUndefined();
  expect(read.$_curHp).toBe(0);
  expect(read.$_buffs).toEqual([]);
  expect(read.f_getAttr(1)).toBe(0);
  expect(read.$_isSelf).toBe(false);
});

test('a combatant has the attributes of its card unless others are given', () => {
  const item = new BattleCardItem();
  item.$_add = 0.15;
  item.f_setValue(101);
  const own = [item.f_getAttr(AttrType.$_attack), item.$_curHp, item.$_lastHpMax, item.f_lev, item.f_tupo];
  // HP are 840 + 840 * 0.15 = 966.
  expect(own).toEqual([85, 966, 966, 1, 0]);

  const attributes = new AttrVO();
  attributes.f_addList([
    [AttrType.$_hp_Max, 1200],
    [AttrType.$_hp_Add, 2000],
    [AttrType.$_anger, 100],
  ]);
  // Otherwise the 1200 HP given below would be raised too.
  item.$_add = 0;
  item.f_setValue(101, attributes, null, 0, 250);
  // An HP of 0 counts as given, so the maximum doesn't replace it.
  expect(item.$_curHp).toBe(0);
  expect(item.$_curAng).toBe(350);
  expect(item.$_lastHpMax).toBe(1200);
  expect(item.f_lev).toBe(1);
  // The base is 1200 / (1 + 2000 / 10000) = 1000.
  expect([item.$_heroAttrBase?.f_getAttrValue(AttrType.$_hp_Max), item.f_getAttr_hp()]).toEqual([1000, 1200]);
  const buffs = new AttrVO();
  buffs.put(AttrType.$_hp_Add, 1000);
  // Percentages are summed before they apply: 1000 * (1 + 0.2 + 0.1) = 1300, not 1200 * 1.1 =
  // 1320.
  expect(item.f_getTotalAttr(buffs).f_getAttrValue(AttrType.$_hp_Max)).toBe(1300);

  item.f_setIsJingling(2, false, 30, 1, 4);
  expect(item.id).toBe(-222);
  expect(item.f_isJingling).toBe(true);
  expect(item.$_curHp).toBe(999);
  expect(item.f_lev).toBe(30);
  expect(item.f_phase).toBe(1);
  expect(item.f_tupo).toBe(4);
  // Becoming a spirit sets maximum HP to 999 without refreshing this field.
  expect(item.$_lastHpMax).toBe(1200);
});

test('when its card changes, a combatant gets full HP, but keeps its anger and `$_lastHpMax`', () => {
  const item = combatant(101);
  item.$_curAng = 400;
  item.id = 103;
  // The card is looked up by `id`, which must therefore be set first.
  item.f_updateHeroBaseAttr();
  expect(item.$_curHp).toBe(3000);
  expect(item.$_curAng).toBe(400);
  expect(item.$_lastHpMax).toBe(840);
});
