import { beforeAll, describe, expect, it } from 'vitest';
import { dataFile } from '../../../world/tables';
import { CVOManager } from '../../core/config/CVOManager';
import { CVOModel_T } from '../../core/config/CVOModel_T';
import { GameManager } from '../../core/GameManager';
import { setUpBasics } from '../../framework/fixture';
import { LangManager_T } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { Model_T } from '../../framework/Model_T';
import '../../game';
import { AttrControl } from './AttrControl';
import { AttrItem } from './AttrItem';
import { AttrUtil } from './AttrUtil';
import { AttrVO } from './AttrVO';
import { AttrVoInfo } from './AttrVoInfo';
import { fightingPower } from './fight';

beforeAll(() => {
  setUpBasics();
  Manager_T.$_lang = new LangManager_T();
  Model_T.$_cvo = new CVOModel_T();
  GameManager.cvo = new CVOManager();
  GameManager.cvo.f_loadDataComplete(dataFile());
});

const attrs = (...values: [id: number, value: number][]) => {
  const created = new AttrVO();
  for (const [id, value] of values) created.put(id, value);
  return created;
};

describe('AttrVO', () => {
  it('sorts ids as texts, unless all of them are negative', () => {
    expect(attrs([2, 1], [10, 1], [1, 1]).f_keys).toEqual([1, 10, 2]);
    const role = attrs([-9, 1], [-2, 1]);
    expect(role.f_keys).toEqual([-9, -2]);
    role.put(1, 1);
    expect(role.f_keys).toEqual([-2, -9, 1]);
    expect(JSON.stringify(attrs([-2, 1], [101, 2], [3, 4]).f_attrs)).toBe('{"3":4,"101":2,"-2":1}');
  });

  it('rounds each value down to an integer before storing it', () => {
    const sum = attrs([1, 12.7], [2, -0.5], [3, 10]);
    sum.f_addAttrVO(attrs([1, 3], [4, 3]), 5000);
    sum.f_addAttrVO(attrs([1, 100]), 0);
    expect(sum.f_attrs).toEqual({ 1: 13, 2: -1, 3: 10, 4: 1 });
    sum.f_subAttrVO(attrs([1, 20], [7, 5]));
    expect(sum.f_getAttrValue(1)).toBe(0);
    expect(sum.f_getAttrValue(1, 9)).toBe(9);
    expect(sum.f_keys).toEqual([1, 2, 3, 4, 7]);
  });

  it.each([
    ['raises the attack by its rate per 10,000', 1000, 2500, 1250],
    ['ignores a negative rate', 1000, -500, 1000],
    ['returns its second argument if there is no attack', 0, 2500, 7],
  ])('f_calcAttrValue %s', (_, value, rate, expected) => {
    expect(attrs([1, value], [5, rate]).f_calcAttrValue(1, 7)).toBe(expected);
  });

  it('accepts ids and keys, and ignores unknown keys', () => {
    const made = new AttrVO();
    made.f_addList([
      ['atk', 5],
      [1, 2],
      ['none', 3],
    ]);
    expect(made.f_attrs).toEqual({ 1: 7 });
    expect(made.f_getAttrValue('atk')).toBe(7);
    expect(made.f_getAttrValue('none', 4)).toBe(4);
  });

  it('is empty when it comes from the pool', () => {
    const used = Manager_T.$_pool.f_create(AttrVO);
    used.put(1, 5);
    used.f_pool();
    expect(Manager_T.$_pool.f_create(AttrVO).f_keys).toEqual([]);
  });

  it('has clones that keep their values when the original returns to the pool', () => {
    const original = Manager_T.$_pool.f_create(AttrVO);
    original.put(1, 5);
    const copy = original.f_clone();
    original.f_pool();
    expect(copy.f_attrs).toEqual({ 1: 5 });
  });
});

describe('the fighting power', () => {
  const scored = [
    { id: 1, score: 10 },
    { id: 2, score: 1 },
    { id: 102, score: 20 },
    { id: 106, score: 5000 },
  ];
  it.each([
    // The attack is raised by 20% and has the score 10. The HP have the score 1. The sum is divided by 10. The critical
    // rate (102) raises it by only 0.03%, so the rounded result is the same.
    [{ 1: 100, 5: 2000, 2: 500, 102: 1500 }, 170],
    // A hit rate of 10,000 is normal, so it changes nothing. A lower one reduces the power.
    [{ 1: 100, 106: 10_000 }, 100],
    [{ 1: 100, 106: 9000 }, 95],
    // These attributes have no score.
    [{ 9: 100, [-2]: 5 }, 0],
    // 0.5 is rounded up
    [{ 2: 5 }, 1],
    [{ 2: -5 }, -0],
  ])('of %o is %d', (values, power) => {
    expect(fightingPower(values, scored)).toBe(power);
  });

  it('is the value from the server if there is one, even 0', () => {
    expect([attrs([1, 100]).f_fight, attrs([1, 100], [-7, 0]).f_fight]).toEqual([100, 0]);
  });

  it('uses the last value of each id in a list of pairs', () => {
    const power = AttrVO.f_getFight([
      [1, 50],
      [1, 100],
    ]);
    expect(power).toBe(100);
  });
});

it('f_getTotalAttr applies the percentages of all arguments only to the base stats of the first one', () => {
  const total = AttrUtil.f_getTotalAttr(attrs([1, 1000], [5, 1000]), attrs([1, 500], [5, 1000], [102, -300]));
  expect(total.f_attrs).toEqual({ 1: 1700, 2: 0, 3: 0, 4: 0, 5: 2000, 102: 0 });
  // In floating point, 1.15 * 100 is 114.99999999999999.
  expect(AttrUtil.f_getTotalAttr(attrs([1, 100], [5, 1500])).f_getAttrValue(1)).toBe(115);
});

it.each([
  ['crit', 1500, '15%'],
  ['crit', 1234, '12.34%'],
  ['crit', 29, '0.29%'],
  ['crit', 5, '0.05%'],
  ['crit', 0, '0%'],
  ['atk', 1234, '1234'],
  [999, 7, '7'],
])('the attribute %s with the value %i is shown as %s', (key, value, shown) => {
  expect(new AttrControl().f_getValueShowStr(key, value)).toBe(shown);
});

it('attributes are formatted as texts for the player', () => {
  const made = attrs([102, 1235], [1, 10], [999, 3]);
  expect(made.f_getAttrShowStr('|', '+')).toBe('暴击率+12.35%|攻击+10');
  expect(made.f_getValueShowStr(102, 0.5)).toBe('6.17%');
  expect(`${made}`).toBe('{攻击:atk:10, 暴击率:crit:1235, 999:3}');
  const info = new AttrVoInfo();
  info.f_setInfo(1, 30);
  expect([info.f_desc(false, 0xff0000, '+'), new AttrVoInfo().f_desc()]).toEqual([
    "攻击：<font color='#ff0000'>+30</font>",
    '',
  ]);
  expect(GameManager.cvo.f_getAttr().f_getInfo(102)?.f_getShow(50, null, '+')).toBe('暴击率+0.5%');
});

it.each([
  ['atk,150+20', true, [150, 20]],
  ['atk,150+20', false, [0, 0]],
  ['atk', true, [0, 0]],
  ['atk,x', false, [0, 0]],
])('from the text "%s" with `withFixed` %s, AttrItem reads the values %o', (text, withFixed, values) => {
  const item = new AttrItem(text, withFixed);
  expect([item.$_attrValue, item.$_fixedValue]).toEqual(values);
  expect(item.f_attrKeyNum).toBe(1);
});
it('AttrUtil parses attribute texts', () => {
  expect(AttrUtil.f_getAttrItems('')).toBeUndefined();
  expect(AttrUtil.f_getAttrItems('|')?.map((item) => [item.$_attrKey, item.$_attrValue])).toEqual([
    ['', 0],
    ['', 0],
  ]);
  expect(AttrUtil.f_getAttrVoByItems(AttrUtil.f_getAttrItems('atk,5|hp,7|atk,1')).f_attrs).toEqual({ 1: 6, 2: 7 });
});
