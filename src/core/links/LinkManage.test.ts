import { beforeEach, describe, expect, it, vi } from 'vitest';
import '../../game';
import { setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { OpenCVO } from '../config/OpenCVO';
import { ViewLinkCVO } from '../config/ViewLinkCVO';
import { GameManager } from '../GameManager';
import { mockFeatures } from '../registry/fixture';
import { ViewId } from '../ViewId';
import { LinkManage } from './LinkManage';
import { LinkType } from './LinkType';
import { addLink } from './linkTargets';
import { NoticeParam, SysNoticeParamType as Param } from './notices';

vi.mock('../ui/FloatMsg', () => ({ FloatMsg: {} }));

const { $_GOTO } = ViewOpenType_T;
const rows: Record<number, ViewLinkCVO> = {
  901: new ViewLinkCVO({ $_openId: 2, $_viewId: LinkType.$_SHOP_ITEM_PANEL, $_params: ['1'] }),
  7000: new ViewLinkCVO({ $_viewId: LinkType.$_AIM_TASK, $_params: ['1'] }),
};
const items: Record<number, object> = {
  5: { f_colorName: '金币' },
  6: { f_colorName: '英雄', f_heroCVO: { f_getColorName: (role: string) => `<${role}>` } },
};
const f_setData = vi.fn();
const f_show = vi.fn((..._args: unknown[]) => ({ f_setData }));
const f_hideAll = vi.fn();
const f_trace = vi.fn();
const f_openCheck = vi.fn();
const f_isOpenOne = vi.spyOn(OpenCVO, 'f_isOpenOne');
let link: LinkManage;

beforeEach(() => {
  vi.clearAllMocks();
  setUpBasics();
  f_isOpenOne.mockReturnValue(true);
  f_openCheck.mockReturnValue(true);
  GameManager.$_module = { f_openCheck } as unknown as typeof GameManager.$_module;
  Manager_T.$_log.f_trace = f_trace;
  Manager_T.$_view = { f_show, f_hideAll, f_getViewClsName: () => 'Screen' } as unknown as typeof Manager_T.$_view;
  Manager_T.$_lang = { f_getContent: (key: string) => key } as typeof Manager_T.$_lang;
  const tabs = [{ id: 11 }, { id: 12 }, { id: 13 }];
  GameManager.cvo = {
    f_getViewLink: () => ({ f_getCvo: (id: number) => rows[id] }),
    f_getItem: () => ({ f_getCvo: (id: number) => items[id] }),
    f_getViewIndex: () => ({ f_getInfoArr: () => tabs, f_getInfo: () => ({ $_belongView: 8 }) }),
    f_getGPoint: () => ({
      f_getPointCVO: (id: number) => (id === 1 ? { $_name: '要塞' } : undefined),
      f_getDiffCVO: (id: number) => (id === 1 ? { $_upPercent: 12550 } : undefined),
    }),
  } as unknown as typeof GameManager.cvo;
  mockFeatures({ red: { f_isRed: (id: number) => id >= 12 } });
  link = GameManager.$_link = new LinkManage();
});

describe('a link', () => {
  it.each<[link: string, shown: unknown[][]]>([
    ['panel|1|7000|2', [[ViewId.AIM_TASK, [2], $_GOTO]]],
    ['1|7000|2', [[ViewId.AIM_TASK, [2], $_GOTO]]],
    ['1|7000', [[ViewId.AIM_TASK, [1], $_GOTO]]],
    ['1|7000|', [[ViewId.AIM_TASK, [''], $_GOTO]]],
    ['20', [[ViewId.ARENA, null, $_GOTO]]],
    ['', []],
    ['abc|1', []],
    ['6', []],
  ])('%s opens %o', (text, shown) => {
    link.f_linkStr(text, $_GOTO);
    expect(f_show.mock.calls).toEqual(shown);
    expect(f_trace).not.toHaveBeenCalled();
  });

  it('has a target, whatever its type', () => {
    const { $_VIEW_LINK, ...types } = LinkType;
    for (const type of Object.values(types)) expect(() => addLink(type, () => {}), `${type}`).toThrow();
  });

  it('logs an error if its table row does not exist', () => {
    link.f_linkStr('1|5', $_GOTO);
    expect(ViewLinkCVO.f_gotoTo(5)).toBe(false);
    expect(f_trace.mock.calls.map((c) => c[1])).toEqual(['未实现的界面链接类型:1', '未实现的界面链接id:5']);
    expect(ViewLinkCVO.f_gotoTo(0)).toBe(false);
    expect(f_trace).toHaveBeenCalledTimes(2);
  });

  it('opens only if its unlock rule is met or if it has no rule', () => {
    f_isOpenOne.mockReturnValue(false);
    expect(ViewLinkCVO.f_gotoTo(901, ['2'])).toBe(false);
    expect(f_isOpenOne).toHaveBeenCalledWith(2, true);
    expect(ViewLinkCVO.f_gotoTo(7000, [])).toBe(true);
    expect(f_show.mock.calls).toEqual([[ViewId.AIM_TASK, [1], $_GOTO]]);
  });

  it('closes all open views if it leads to a scene', () => {
    expect(link.f_link(LinkType.$_YEWAI_SCENE, $_GOTO)).toBe(true);
    expect(f_hideAll).toHaveBeenCalledBefore(f_show);
    expect(f_show).toHaveBeenCalledWith(ViewId.FIELD_SCENE, null, $_GOTO);
  });

  it('opens an activity hub at the tab that it names, or at the first visible tab with a red dot', () => {
    const params: Record<number, { $_isShow: boolean; $_redId: number }> = {
      11: { $_isShow: true, $_redId: 11 },
      12: { $_isShow: false, $_redId: 12 },
      13: { $_isShow: true, $_redId: 13 },
    };
    LinkManage.$_hubTabs = {
      f_getParams: (tab) => params[tab],
      f_getParentViewIdByView: () => 0,
    };
    link.f_link(LinkType.$_TITLE_ACTIVITY2, $_GOTO);
    expect(f_setData.mock.calls).toEqual([[13, 0]]);
    params[13].$_isShow = false;
    link.f_link(LinkType.$_TITLE_ACTIVITY2, $_GOTO);
    link.f_link(LinkType.$_TITLE_ACTIVITY2, $_GOTO, '12');
    link.f_link(LinkType.$_XSTH, $_GOTO);
    expect(f_setData).toHaveBeenCalledTimes(1);
    expect(f_show.mock.calls.map((c) => c.slice(0, 2))).toEqual([
      [ViewId.ACTIVITY_TITLE2, null],
      [ViewId.ACTIVITY_TITLE2, null],
      [ViewId.ACTIVITY_TITLE2, [12]],
      [ViewId.ACTIVITY_TITLE2, [45]],
    ]);
  });
});

describe('a notice', () => {
  const fill = (type: number, content: string, withLinks = true) =>
    link.f_parseLink('{0}', [new NoticeParam({ $_type: type, $_content: content })], withLinks);

  it.each<[type: number, content: string, filled: string, plain?: string]>([
    [
      Param.$_PLAYER,
      '7,2,张三',
      "<u><a href='event:human|张三|2|7'><font color='#1a850f'>张三</font></a></u>",
      "<font color='#1a850f'>张三</font>",
    ],
    [
      Param.$_PLAYER,
      "7,2,<b>',5",
      "<u><a href='event:human|&lt;b&gt;&apos;|2|7'><font color='#ff6c00'>&lt;b&gt;&apos;</font></a></u>",
    ],
    [Param.$_PLAYER, '7,2', "<u><a href='event:human||2|7'><font color='#1a850f'></font></a></u>"],
    [Param.$_GOODS, '5,0,1', "<u><a href='event:prop|5|0|1'>金币</a></u>", '金币'],
    [Param.$_GOODS, '5,0,3', "<u><a href='event:prop|5|0|3'>金币</a></u>*3", '金币*3'],
    [Param.$_GOODS_LIST, '5,0,1,99,0,2', "<u><a href='event:prop|5|0|1'>金币</a></u>，good_id:99", '金币，good_id:99'],
    [Param.$_STRING, 'a,b', 'a,b', 'a,b'],
    [
      Param.$_WAR_COLLEGE_TEACHER,
      '3',
      "<u><font color='#12bb01'><a href='event:warcollege|3'>zzxyIV19</a></font></u>",
      "<u><font color='#12bb01'><a href='event:warcollege|3'>zzxyIV19</a></font></u>",
    ],
    [Param.$_GJUDIAN_ID, '1', '要塞'],
    [Param.$_GJUDIAN_ID, '2', ''],
    [Param.$_GJUDIAN_DEGREE, '1', '125%'],
    [Param.$_GJUDIAN_DEGREE, '2', '100%'],
  ])('shows a value of type %i with the content %s as %s', (type, content, filled, plain) => {
    expect(fill(type, content)).toBe(filled);
    if (plain !== undefined) expect(fill(type, content, false)).toBe(plain);
  });

  it("does not replace placeholders that are part of a player's name", () => {
    const params = ['7,2,{1}', '8,2,李四'].map((name) => new NoticeParam({ $_type: Param.$_PLAYER, $_content: name }));
    expect(link.f_parseLink('{0}{1}', params, false).replace(/<[^>]*>/g, '')).toBe('{1}李四');
  });

  it("shows the player's name for a main role, and a colour parameter fills two placeholders", () => {
    const params = [
      // {0}
      { $_type: Param.$_PLAYER, $_content: '7,2,张三' },
      // {1} is the colour, {2} the same text as {0}.
      { $_type: Param.$_COLOR_ITEM, $_content: '5' },
      // {3}
      { $_type: Param.$_GOODS, $_content: '6,0,1' },
      // {4}: a parameter of an unknown type repeats the previous text.
      { $_type: 99, $_content: 'x' },
    ].map((p) => new NoticeParam(p));
    const name = "<font color='#1a850f'>张三</font>";
    expect(link.f_parseLink('{0} {1} {2} {3} {4}', params, false)).toBe(`${name} #ff6c00 ${name} <张三> <张三>`);
    expect(link.$_linkRoleName).toBe('张三');
    link.f_parseLink('', []);
    expect(link.$_linkRoleName).toBeNull();
  });
});
