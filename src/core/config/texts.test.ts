import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { setUpBasics } from '../../framework/fixture';
import { LangManager_T, writeLang } from '../../framework/LangManager_T';
import { i8, row } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { GameManager } from '../GameManager';
import { CMDUtil } from '../net/CMDUtil';
import { mockFeatures } from '../registry/fixture';
import { models } from '../registry/models';
import { tables } from '../registry/tables';
import { FloatMsg } from '../ui/FloatMsg';
import type { ConditionConst } from './ConditionConst';
import { ConditionVO } from './ConditionVO';
import type { CVOManager } from './CVOManager';
import { CVOUtil } from './CVOUtil';
import { attrs } from './columns';
import { GainLossVO } from './GainLossVO';
import { LabelCVO } from './LabelCVO';
import { TimeRuleVO } from './TimeRuleVO';

vi.mock('../ui/FloatMsg', () => ({ FloatMsg: { f_show: vi.fn() } }));
const messages = () => vi.mocked(FloatMsg.f_show).mock.calls.map(([text]) => text);

const role = { f_level: 30, f_vipLevel: 3, f_fight: 5000, f_chargeAll: 59, f_checkPoint: 12 };
const clock = {
  f_getServerOpenDay: () => 4,
  f_serverOpenDays: 4,
  f_serverTime: 0,
  f_svrOpenTime: 1000,
  f_severOpenZeroTime: 400,
};
/** How many of an item the player has, by item id. */
const itemCounts: Record<number, number> = { 1: 50, 7: 2 };
const f_showNotEnoughTips = vi.fn();
const trace = vi.fn();
const logged = () => trace.mock.calls.map(([, text]) => text);

beforeEach(() => {
  setUpBasics();
  vi.mocked(FloatMsg.f_show).mockClear();
  f_showNotEnoughTips.mockClear();
  trace.mockClear();
  Manager_T.$_log.f_trace = trace;
  Manager_T.$_lang = new LangManager_T();
  Manager_T.$_lang.f_parse(
    writeLang({
      commonIV: { 5: '亿', 6: '万' },
      conditionIV: {
        1: '不足',
        2: '敬请期待',
        1000: '{0}级',
        1001: '公会{0}级',
        1007: '建筑{0}级',
        5000: 'VIP{0}',
        8000: '击败{0}',
      },
    }),
  );
  Manager_T.$_sound = { f_playEffectSound: vi.fn() } as unknown as typeof Manager_T.$_sound;
  GameManager.$_path = { f_getSoundPath: (name: string) => name } as unknown as typeof GameManager.$_path;
  const passes = new KeysObject<number, { $_isPass: boolean }>();
  passes.f_put(1, { $_isPass: true });
  passes.f_put(2, { $_isPass: false });
  mockFeatures({
    $_role: role,
    $_money: { f_showNotEnoughTips },
    f_zhaomu: { f_score: 100 },
    f_getArena: () => ({ $_rank: 100 }),
    f_getDungeon: () => ({ f_towerId: 9 }),
    f_getGuide: () => ({ f_isPass: (step: number) => step === 5 }),
    f_getGuild: () => ({ id: 1, lev: 2 }),
    f_getItems: () => ({ f_getUseCount: () => 2, f_getSelfCount: (id: number) => itemCounts[id] ?? 0 }),
    f_getLogin: () => ({ $_serverTimeInfo: clock }),
    f_getMaoXian: () => ({ $_level: 6 }),
    f_getVivo: () => ({ $_passInfos: passes }),
  });
  const gold = { $_itemId: 1, $_moneyType: 10, $_source: 'gold_png' };
  tables.register('f_getMoneyIcon', () => ({}) as never);
  GameManager.cvo = {
    f_getAttr: () => ({ f_getNumberKey: (key: string) => ({ atk: 1, hp: 2 })[key] }),
    f_getItem: () => ({ f_getCvo: (id: number) => (id === 7 ? { f_name: '剑', f_colorName: '蓝剑' } : undefined) }),
    f_getMoneyIcon: () => ({
      f_getByLabel: (label: string) => (label === 'gold' ? gold : undefined),
      f_getByItem: (id: number) => (id === 1 ? gold : undefined),
    }),
    f_getVivo: () => ({ f_getCVO: () => ({ $_name: '巨龙' }) }),
  } as unknown as CVOManager;
});

it('parses numbers, lists and attributes', () => {
  expect(CVOUtil.f_toIntArr('3||5')).toEqual([3, 5]);
  expect(CVOUtil.f_toIntArr('')).toEqual([]);
  expect(CVOUtil.f_toIntArr2('1,2||3')).toEqual([[1, 2], [3]]);
  expect(Object.fromEntries(CVOUtil.f_toIntKeyVal('1,5|7|2,6,9'))).toEqual({ 1: 5, 2: 6 });
  expect(CVOUtil.f_toNormalString('<b>a</b> < b')).toBe('a < b');
  expect(CVOUtil.f_toAttrObj('hp,20||none,3|atk,5|hp,7', true)).toEqual([{ 1: 5, 2: 7 }, [2, 1, 2]]);
});

it('creates the attributes of a row when they are first used', () => {
  class Gem extends row({ id: i8, $_attr: attrs }) {}
  const init = vi.fn();
  CMDUtil.$_attrType = class {
    f_init = init;
  } as unknown as typeof CMDUtil.$_attrType;
  const gem = new Gem();
  gem.f_parse(new ByteArrayExtend_T(new Uint8Array([7, 0, 5, ...new TextEncoder().encode('atk,5')])));
  expect(init).not.toHaveBeenCalled();
  const bag = gem.$_attr;
  expect([gem.id, gem.$_attr === bag]).toEqual([7, true]);
  expect(init).toHaveBeenCalledExactlyOnceWith({ 1: 5 }, [1]);
  expect(['', 'atk,5|hp,-7', 'atk', '5'].map((t) => attrs.fault(t) === undefined)).toEqual([true, true, false, false]);
});

describe('conditions', () => {
  it.each([
    ['', true],
    ['lev,30', true],
    ['lev,31', false],
    ['lev,10,29', false],
    ['lev,10,30', true],
    ['lev,20,10', true],
    ['lev,0', true],
    ['lev,x', false],
    ['lev_max,30', true],
    ['lev_max,29', false],
    ['fc,5000', true],
    ['zhaomu_score,101', false],
    ['vip,3', true],
    ['checkpoints,13', false],
    ['new_hand,5', true],
    ['new_hand,6', false],
    ['vivo_pass,1', true],
    ['vivo_pass,2', false],
    ['vivo_pass,3', false],
    ['open_day,4', true],
    ['open_day,5', false],
    ['open_day,1,3', false],
    ['open_day,1,4', true],
    ['adventure_lev,6', true],
    ['xyzp_score,0', false],
    ['arena_rank,100', true],
    ['arena_rank,99', false],
    ['charge,6', false],
    ['charge_gold,59', true],
    ['tower_cell,10', false],
    ['use_count,7,3', true],
    ['use_count,7,2', false],
    ['use_count,7', false],
    ['guild_level,2', true],
    ['guild_level,3', false],
  ])('"%s" is met: %s', (text, met) => {
    expect(new ConditionVO(text).f_isSatisfy()).toBe(met);
  });

  it('are never met if their type is not supported', () => {
    expect(ConditionVO.f_parse('tupo,1|acc_charge,1|other').map((c) => c.f_isSatisfy(undefined, true))).not.toContain(
      true,
    );
    expect(logged()).toEqual(['tupo', 'acc_charge', 'other'].map((type) => `ConditionVO: 没有条件类型 ${type}`));
    expect(messages()).toEqual([]);
  });

  it('tell the player why they are not met', () => {
    const list = ConditionVO.f_parse('lev,40||vip,9|fc,1');
    expect(ConditionVO.f_isAllSatisfy(list, null, true)).toBe(false);
    const place: (typeof ConditionConst)['$_TIPS_MAP_ICON'] = 7;
    list[0].f_isSatisfy(undefined, place);
    list[1].f_isSatisfy(undefined, place);
    new ConditionVO('guild_level,9').f_isSatisfy(undefined, true);
    new ConditionVO('arena_rank,9').f_isSatisfy(undefined, true);
    new ConditionVO('lev,999').f_isSatisfy(undefined, true);
    new ConditionVO('vivo_pass,3').f_isSatisfy(undefined, true);
    expect(messages()).toEqual(['VIP9', '建筑40级', 'VIP9', '公会9级', '不足', '敬请期待', '击败巨龙']);

    const failed = vi.fn();
    expect(ConditionVO.f_isAllSatisfy2(list, failed)).toBe(false);
    expect(failed.mock.calls).toEqual([[list[1]]]);
  });

  it('are parsed from a list', () => {
    expect(ConditionVO.f_parse('')).toEqual([]);
    expect(ConditionVO.f_parse('0')).toEqual([]);
    expect(ConditionVO.f_parseOne('0')).toBeUndefined();
    expect([ConditionVO.f_isAllSatisfy([]), ConditionVO.f_isAllSatisfy(null)]).toEqual([true, true]);
    const list = ConditionVO.f_parse('vip,1|lev,10,20|vip,2');
    expect(list.join('|')).toBe('vip,1|lev,10,20|vip,2');
    expect(ConditionVO.f_getCondVoByType(list, 'vip')).toBe(list[2]);
  });

  it('are never met without a role', () => {
    models.$_role = null;
    expect(new ConditionVO('').f_isSatisfy(undefined, true)).toBe(false);
    expect(messages()).toEqual([]);
  });
});

describe('costs and rewards', () => {
  it('are parsed from a list of items and currencies', () => {
    const [item, gold, unknown] = GainLossVO.f_parse('item, 7 ,5|gold,0|shell,3');
    expect(item.$_baseId).toBe(7);
    expect(item.num).toBe(5);
    expect(item.f_isMoney).toBe(false);
    expect(item.f_colorName).toBe('蓝剑');
    expect(item.f_iconSource).toBe('');
    expect(gold.$_baseId).toBe(1);
    expect(gold.num).toBe(0);
    expect(gold.f_isMoney).toBe(true);
    expect(gold.f_name).toBe('');
    expect(gold.f_iconSource).toBe('gold_png');
    expect(unknown.$_baseId).toBe(0);
    expect(unknown.num).toBe(3);
    expect(unknown.f_isMoney).toBe(false);
    expect(logged()).toEqual(['--------------------------- 未定义的资产类型:shell']);
    expect([GainLossVO.f_parse(''), GainLossVO.f_parse('0')]).toEqual([[], []]);
    expect(GainLossVO.f_parse('|').map((entry) => [entry.$_type, entry.f_isEnough()])).toEqual([
      [undefined, true],
      [undefined, true],
    ]);
  });

  it('tell the player about the first item of which he has too few', () => {
    const list = GainLossVO.f_parse('item,7,2|gold,51|item,7,3');
    expect(GainLossVO.f_isAllEnough(list, true, true)).toBe(false);
    expect(f_showNotEnoughTips.mock.calls).toEqual([[list[1], true]]);
    expect(list[0].f_isEnough(false, false, 2)).toBe(false);
    list[0].f_showItemTips();
    list[2].f_showItemTips();
    expect(f_showNotEnoughTips.mock.calls.slice(1)).toEqual([
      [list[0], false],
      [list[2], true],
    ]);
  });

  it('are added to a list, where entries of the same item are merged', () => {
    const target = GainLossVO.f_parse('item,1001,10');
    const added = GainLossVO.f_parse('item,1001,3|item,1002,2|item,1002,1');
    added[1].$_showEffectPath = 'shine';
    added[1].$_showUpIcon = 'badge';
    expect(GainLossVO.f_addGains(target, added, 2)).toBe(target);
    expect(target.map((t) => [t.$_baseId, t.num, t.$_showEffectPath, t.$_showUpIcon])).toEqual([
      [1001, 16, '', ''],
      [1002, 6, 'shine', ''],
    ]);
    expect(added[1].num).toBe(2);
  });

  it("show the player's amount in red only if it is less than the price of one purchase", () => {
    const [cheap, dear] = GainLossVO.f_parse('gold,30|gold,51');
    // The label shows the price of three purchases: 90. The player has 50, which is enough for one.
    expect(GainLossVO.f_getLossLabelTxt(cheap, 0x00ff00, 3)).toMatch(/#00ff00.*>50<\/font>\/90$/i);
    expect(GainLossVO.f_getLossLabelTxt(dear)).toMatch(/#ff2524.*>50<\/font>\/51$/i);
  });
});

it('each method of `LabelCVO` returns the result of its first call, even if a later call passes another separator', () => {
  const label = (text: string) => new LabelCVO({ id: 1, $_valueStr: text });
  expect(label(' 12abc').f_getNumber()).toBe(12);
  expect(label('3.9').f_getNumber()).toBe(3);
  expect(label('x').f_getNumber()).toBe(Number.NaN);
  const l = label('1,2|3');
  expect([l.f_getStrArr('|'), l.f_getStrArr(',')]).toEqual([
    ['1,2', '3'],
    ['1,2', '3'],
  ]);
  expect(l.f_getNumArr2()).toEqual([[1, 2], [3]]);
  expect(label('gold,5').f_getLoss()?.num).toBe(5);
  expect(label('lev,5|vip,1').f_getCondArr()).toHaveLength(2);
});

describe('activity times', () => {
  const rule = (text: string) => {
    const r = new TimeRuleVO();
    r.f_init(text);
    return r;
  };
  /** Returns the elements of `days` on which the activity is running. */
  const runningDays = (text: string, days: number[]) =>
    days.filter((day) => {
      clock.f_serverOpenDays = day;
      return rule(text).f_isEnough();
    });

  it('a rule with dates applies from 0:00 on the first date to 0:00 on the second', () => {
    const r = rule('{date, {2021,1,1}, {2021,1,7}}');
    const at = (...date: [number, number, number, number?, number?, number?, number?]) => {
      clock.f_serverTime = new Date(...date).getTime();
      return r.f_isEnough();
    };
    expect(at(2020, 11, 31, 23, 59)).toBe(false);
    expect(at(2021, 0, 1)).toBe(true);
    expect(at(2021, 0, 7)).toBe(true);
    expect(at(2021, 0, 7, 0, 0, 0, 1)).toBe(false);
    expect([r.f_getBeginTime(), r.f_getEndTime()]).toEqual([undefined, new Date(2021, 0, 7).getTime()]);
  });

  it("a rule for days since the server's opening includes the first and the last day", () => {
    expect(runningDays('{open,{3,5}}', [2, 3, 5, 6])).toEqual([3, 5]);
    expect(runningDays('{open,{3,}}', [2, 3, 99])).toEqual([3, 99]);
    const r = rule('open,3,5');
    expect([r.f_getBeginTime(), r.f_getEndTime()]).toEqual([1000 + 2 * 86400, 400 + 5 * 86400]);
    expect(rule('{open,{3,}}').f_getEndTime()).toBeUndefined();
  });

  it('a cycle begins again after the closed days', () => {
    // From day 1 on: 2 days closed after every 5 open days
    expect(runningDays('{cycle,{1,2,5}}', [1, 5, 6, 7, 8, 12, 13, 15])).toEqual([1, 5, 8, 12, 15]);
    expect(runningDays('{cycle,{10,2,5}}', [9, 10])).toEqual([10]);
  });

  it('a rule that receives a text of an unsupported type keeps the result of its previous text', () => {
    const r = rule('{open,{1}}');
    r.f_init('{merge,{9}}');
    expect(r.f_isEnough()).toBe(true);
    expect(rule('merge,1').f_isEnough()).toBe(false);
    expect(new TimeRuleVO().f_getEndTime()).toBeUndefined();
  });
});
