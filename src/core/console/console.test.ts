import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Container, type KeyPress, keys, skins, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { GameManager } from '../GameManager';
import type { BaseCMD_T } from '../net/BaseCMD_T';
import { ServerTimeInfo } from '../net/ServerTimeInfo';
import { controls } from '../registry/controls';
import { mockFeatures } from '../registry/fixture';
import { models } from '../registry/models';
import type { Settings } from '../settings';
import { ViewId } from '../ViewId';
import { GM, GMCmdRequestCMD, type GMCommand } from './GM';
import { GMBtn } from './GMBtn';
import { KeyManager as Key } from './KeyManager';
import * as consoleSkins from './skins';
import { debugMessages, WXDebugView } from './WXDebugView';

const NOW = 1_700_000_000;
const login = { $_isLogin: true, $_serverTimeInfo: new ServerTimeInfo(), f_crossTimeInfo: new ServerTimeInfo() };
const f_show = vi.fn();
const f_hide = vi.fn();
const f_crossTime = vi.fn();
const sent: string[] = [];

function press(keyCode: number, options: Partial<KeyPress> = {}): void {
  keys.emit('keyUp', { keyCode, shift: false, fromInput: false, ...options });
}
function buttons(from: Container): GMBtn[] {
  return from.$children.flatMap((c) => (c instanceof GMBtn ? c : c instanceof Container ? buttons(c) : []));
}
const click = (name: string) => {
  const found = buttons(stage).find(({ $_data }) => (typeof $_data === 'string' ? $_data : $_data.cmd) === name);
  if (!found) throw new Error(`no button ${name}`);
  tap(found);
};
const output = () => GM.f_instance.$_contentList;

beforeEach(() => {
  setUpScreen();
  vi.clearAllMocks();
  sent.length = 0;
  skins.addAll(consoleSkins);
  globalThis.Config = {} as Settings;
  login.$_isLogin = true;
  login.$_serverTimeInfo.f_updateServerTime(NOW);
  login.f_crossTimeInfo.f_updateServerTime(0);
  const cmds = new Map<number, BaseCMD_T>();
  Manager_T.$_socket = {
    f_addCMD: (id: number, type: new () => BaseCMD_T) => void cmds.set(id, new type()),
    f_getCMD: (id: number) => cmds.get(id),
    f_send: () => {},
  } as unknown as typeof Manager_T.$_socket;
  GMCmdRequestCMD.prototype.f_send = function (this: GMCmdRequestCMD) {
    sent.push(this.str);
    return true;
  };
  Manager_T.$_view = {
    f_show,
    f_hide,
    f_getView: () => undefined,
    f_isOpenning: (view: number) => view === ViewId.CREATE_ROLE,
  } as unknown as typeof Manager_T.$_view;
  mockFeatures({
    $_login: { f_crossTime },
    f_getLogin: () => login,
    $_role: { f_chargeAll: 648 },
    $_roleDispatcher: stage,
  });
  keys.offAll(GameManager.$_keys);
  GameManager.$_keys = new Key();
});

describe('keyboard shortcuts', () => {
  it('run when the key is released', () => {
    const battle = { $_isTraceBattle: false };
    controls.register('$_battle', () => battle as never);
    const f_trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue(undefined);
    press(Key.NUM_1, { shift: true });
    press(Key.NUM_1, { shift: true });
    press(Key.NUM_5, { shift: true });
    expect([battle.$_isTraceBattle, Config.isBattleLog]).toEqual([false, true]);
    expect(f_trace.mock.calls.map((c) => c.slice(1))).toEqual([
      ['开启', '战斗日志'],
      ['关闭', '战斗日志'],
      ['开启', '战报'],
    ]);
    press(Key.H);
    expect(f_show).toHaveBeenCalledExactlyOnceWith(ViewId.DX_ZHAOMU);
    const f_showSysNotice = vi.fn();
    controls.register('$_chat', () => ({ f_showSysNotice }) as never);
    press(Key.NUM_6, { shift: true });
    expect(f_showSysNotice).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/^0\.\d+$/));
  });

  it('do nothing while text is being typed or the console is open', () => {
    press(Key.H, { fromInput: true });
    press(Key.ESC);
    press(Key.H);
    expect(f_show).not.toHaveBeenCalled();
    expect(GM.f_instance.$_view).not.toBeNull();
    press(Key.ESC);
    expect(GM.f_instance.$_view).toBeNull();
    models.$_role = null;
    press(Key.ESC);
    expect(GM.f_instance.$_view).toBeNull();
  });

  it('lead from the role creation back to the login screen', () => {
    login.$_isLogin = false;
    Config.sdkLogin = true;
    press(Key.X);
    expect(f_hide).toHaveBeenCalledWith(ViewId.CREATE_ROLE);
    expect(f_show).toHaveBeenCalledExactlyOnceWith(ViewId.LOGIN, [true]);
  });
});

describe("the tester's console", () => {
  const commands = ['a', 'b', 'a'].map((type, i): GMCommand => {
    return { type, cmd: `cmd${i}`, desc: `desc${i}`, example: `cmd${i} 1` };
  });

  it('lists the commands of the server by group', () => {
    press(Key.ESC);
    GM.f_instance.f_getCMDList(commands);
    click('一级菜单');
    frames(1);
    expect(buttons(GM.f_instance.$_view?.$_types as Container).map((b) => b.$_data)).toEqual(['a', 'b']);
    click('a');
    frames(1);
    const cmds = buttons(GM.f_instance.$_view?.$_cmds as Container);
    expect(cmds.map((b) => [b.$_data, b.y])).toEqual([
      [commands[0], 0],
      [commands[2], 40],
    ]);
    click('cmd2');
    expect(output()).toEqual(['desc2', '例子：cmd2 1', '='.repeat(26)]);
    click('Send');
    expect(sent).toEqual(['cmd2 1']);
    GM.f_instance.f_updateRequest('one\n\ntwo');
    expect(output().slice(3)).toEqual(['已提交', 'one', 'two']);
    frames(1);
    expect(GM.f_instance.$_view?.$_lines.renderers.map((r) => r.data)).toEqual(output());
    click('clear');
    expect(output()).toEqual([]);
  });

  it('shows the clocks and the total recharge while it is open', () => {
    press(Key.ESC);
    const view = GM.f_instance.$_view;
    expect(view?.$_charge.text).toBe('充值元宝数 当天：0, 总共:648');
    expect(view?.$_clocks.numLines).toBe(1);
    login.f_crossTimeInfo.f_updateServerTime(NOW);
    frames(2);
    expect(view?.$_clocks.text.split('\n')[1]).toMatch(/^跨服时间: \d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
    expect(f_crossTime).toHaveBeenCalledOnce();
    press(Key.ESC);
    expect(Manager_T.$_layer.f_getUI(LayerSubIndex_T.$_UI_GM).numChildren).toBe(0);
    const error = vi.spyOn(Manager_T.$_log, 'f_trace');
    frames(3);
    expect(error).not.toHaveBeenCalled();
  });

  it('shows the figure whose number the tester enters', () => {
    const $_figure = { f_path: null as unknown, f_play: vi.fn() };
    f_show.mockReturnValue({ $_figure });
    const models: Record<number, object> = { 7: { $_resource: 'elf' } };
    GameManager.cvo = { f_getCardModelCVO: () => ({ f_getCVO: (id: number) => models[id] }) } as never;
    GM.f_instance.f_submit('英雄模型 8');
    expect(f_show).not.toHaveBeenCalled();
    GM.f_instance.f_submit('英雄模型 7');
    GM.f_instance.f_submit('英雄动作 run');
    expect($_figure.f_path).toBe(GameManager.$_path.f_getClothesPath('elf'));
    expect($_figure.f_play).toHaveBeenCalledWith('run', true, 0);
    expect([output(), sent]).toEqual([['已提交', '已提交', '已提交'], []]);
  });

  it('counts fragments and the heroes outside the line-up by quality', () => {
    const hero = (pos: number, $_quality: string) => ({ pos, cvo: { f_quality: 3, f_heroCVO: { $_quality } } });
    const items: Record<number, object> = {
      1: hero(0, 'SSR'),
      2: hero(2, 'SSR'),
      3: hero(0, 'SSR'),
      4: hero(0, ''),
      5: { f_base_id: 50, $_quantity: 7 },
      6: { f_base_id: 60, $_quantity: 2, cvo: { f_quality: 5 } },
    };
    const store = { f_heroIdList: [1, 2, 3, 4], f_heroClipIdList: [5, 6], f_getItemById: (id: number) => items[id] };
    Object.assign(models, { f_getItems: () => ({ f_getHeroStore: () => store }) });
    GameManager.cvo = {
      f_getItem: () => ({ f_getCvo: (id: number) => (id ? { f_heroCVO: { $_quality: 'A' } } : undefined) }),
      f_getHecheng: () => ({ f_clipToItemBase: (id: number) => (id === 50 ? 500 : 0) }),
    } as never;
    GM.f_instance.f_countHeroes();
    expect(output()).toEqual(['英雄品质统计：3, {"3":1,"SSR":2}', '英雄碎片品质统计：9, {"5":2,"A":7}']);
    store.f_heroIdList = store.f_heroClipIdList = [];
    GM.f_instance.f_countHeroes();
    expect(output()).toEqual(['英雄品质统计：0, {}', '英雄碎片品质统计：0, {}']);
  });
});

it("shows the log of the channel's login above everything else", () => {
  debugMessages.push('first', 'second');
  WXDebugView.f_show();
  WXDebugView.f_show();
  const view = stage.$children.at(-1) as WXDebugView;
  frames(1);
  expect(stage.$children.filter((c) => c instanceof WXDebugView)).toHaveLength(1);
  expect(view.$_text.text).toBe('1: first\n2: second');
  expect(view.$_text.width).toBe(stage.width - 10);
  frames(10);
  expect(view.$_text.height).toBe(view.$_text.textHeight + 10);
  tap(view.$_close);
  expect(view.parent).toBeNull();
});
