import { beforeEach, expect, it } from 'vitest';
import { frames, setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { ServerTimeInfo } from '../net/ServerTimeInfo';
import { serverClock } from '../net/serverTime';
import { mockFeatures } from '../registry/fixture';
import { GameUtil as G } from './GameUtil';

const NUMERALS = '零一二三四五六七八九十';
const WORDS: Record<string, string> = { commonIV5: '亿', commonIV6: '万' };
for (const [i, numeral] of [...NUMERALS].entries()) WORDS[`commonIV${10 + i}`] = numeral;

beforeEach(() => {
  setUpBasics();
  Manager_T.$_lang = {
    f_getContent: (key: string, ...values: unknown[]) => [WORDS[key] ?? key, ...values].join(' '),
  } as typeof Manager_T.$_lang;
  const login = { $_mergeMainSrvId: 10007, $_serverTimeInfo: new ServerTimeInfo() };
  mockFeatures({ f_getLogin: () => login });
});

it.each<[name: keyof typeof G, values: unknown[], expected: string]>([
  ['f_fixNumber', [0.004, 2], '0'],
  ['f_fixNumber', [0.004, 2, true], '0.01'],
  ['f_fixNumber', [-0.004, 2], '-0.01'],
  ['f_fixNumber', [2.999, 2], '2.99'],
  ['f_fixNumber', [1.15, 2], '1.15'],
  ['f_fixNumber', [2.5, 0], '2.5'],
  ['f_fixHpPer', [0, 2], '0%'],
  ['f_fixHpPer', [0.00001, 2], '0.01%'],
  ['f_fixHpPer', [0.005, 0], '1%'],
  ['f_fixHpPer', [0.29, 0], '29%'],
  ['f_fixHpPer', [0.99999, 2], '99.99%'],
  ['f_fixHpPer', [1.2, 2], '100%'],
  ['f_numToLetter', [26], 'Z'],
  ['f_numToLetter', [27], 'a'],
  ['f_crossName', ['名', 20003], 'S3.名'],
  ['f_crossName', ['名', 10000], '名'],
  ['f_crossName', ['', 20003], ''],
])('%s with %j returns %s', (name, values, expected) => {
  expect((G[name] as (...args: unknown[]) => string)(...values)).toBe(expected);
});

it('shortens large numbers', () => {
  const short = [99999, 123456, 120000, 1234567, 100000000, 123456789].map(G.f_getNumShortStr3);
  expect(short).toEqual(['99999', '12.3万', '12万', '123万', '1亿', '1.2亿']);
  expect(G.f_getBigNum(99999)).toBe('99999');
  expect([G.f_getBigNum(123456), G.f_getBigNum(123456, 2), G.f_getBigNum(12e7, 2)]).toEqual([
    '12万',
    '12.35万',
    '1.20亿',
  ]);
});

it('writes numbers up to 99 in Chinese numerals', () => {
  expect([0, 10, 15, 20, 23, 100].map(G.f_numToChina)).toEqual(['零', '十', '十五', '二十', '二十三', '100']);
});

it('shows how long a player has been offline', () => {
  const now = 1_700_000_000;
  serverClock().f_updateServerTime(now);
  frames(1, 500);
  const shown = [-5, 59, 3599, 3600, 86399, 86400, 30 * 86400, 31 * 86400].map((s) => G.f_getOfflineShow(now - s));
  // The texts commonIV52, 53 and 54 are for days, hours and minutes.
  expect(shown.map((s) => s.replace('commonIV', ''))).toEqual([
    '54 1',
    '54 1',
    '54 59',
    '53 1',
    '53 23',
    '52 1',
    '52 30',
    '52 30',
  ]);
});

it('shows the server number in front of a name: the server in the role id, or else the current server', () => {
  const role = 200030000001;
  expect([G.f_ridToSrvId(role), G.f_ridToSrvIndex(role)]).toEqual([20003, 3]);
  expect([G.f_crossNameByRid('名', role), G.f_crossNameByRid('名', 5)]).toEqual(['S3.名', 'S7.名']);
});

it('finds the icon of a currency by label or item', () => {
  const coin = { $_source: 'coin_png' };
  GameManager.cvo = {
    f_getMoneyIcon: () => ({
      f_getByLabel: (label: string) => (label === 'coin' ? coin : undefined),
      f_getByItem: (id: number) => (id === 8 ? coin : undefined),
    }),
  } as unknown as typeof GameManager.cvo;
  const icons = ['coin', 'gold', '8', 8, 9].map(G.f_get_icon_by_label);
  expect(icons).toEqual(['coin_png', 'comN1_money_gold_png', 'coin_png', 'coin_png', '']);
});

it('the hyperbolic tangent of a very large number is 1 or -1', () => {
  expect([-1000, 0, 1000, Number.NaN].map(G.f_tanh)).toEqual([-1, 0, 1, 1]);
});
