/*
 * Checks how ModuleManager decides whether a view may open, which files it preloads, and what it
 * notifies when a view opens or closes. Before each test, `beforeEach` builds a new manager and an
 * empty rule table around fake features. The tests change the shared fakes (`role`, `clock`,
 * `adventure`, `cave`) or add rows with `rule`, call the manager, and compare its answer with the
 * recorded messages and calls. Only the level, the VIP level and the day are restored between
 * tests; other changed fields keep their last value.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import '../../game';
import { setUpBasics } from '../../framework/fixture';
import { LangManager_T } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { CVOManager } from '../config/CVOManager';
import { GameConst } from '../config/GameConst';
import { HideConst } from '../config/HideConst';
import { OpenCVO, OpenDicCVO } from '../config/OpenCVO';
import { GameManager } from '../GameManager';
import { mockFeatures } from '../registry/fixture';
import { models } from '../registry/models';
import { FloatMsg } from '../ui/FloatMsg';
import { ViewId } from '../ViewId';
import { ModuleManager } from './ModuleManager';

// Vitest moves this call above the imports, so the code under test also gets the fake `FloatMsg`.
vi.mock('../ui/FloatMsg', () => ({ FloatMsg: { f_show: vi.fn() } }));
/** Returns the messages that were shown since the last call: only their keys, because the test loads no texts. */
function newMessages(): string[] {
  const texts = vi.mocked(FloatMsg.f_show).mock.calls.map(([text]) => text);
  // Clearing the calls means that each message is returned once, so a second call shows only what
  // came after the first.
  vi.mocked(FloatMsg.f_show).mockClear();
  return texts;
}

/**
 * Checkpoint 3 belongs to scene 30 in the fake table below (id * 10), which is also the current
 * scene of the fake `f_getScene`.
 */
const role = { f_level: 5, f_vipLevel: 0, $_curBattleCheckPoint: 3 };
/**
 * The day is read when the function is called, so a test moves the clock just by assigning
 * `clock.day`.
 */
const clock = { day: 10, f_getServerOpenDay: () => clock.day, f_serverSecond: 1000 };
const adventure = { $_missionId: 0, f_mission: {} };
const cave = { $_endTs: 0, $_isCanEnter: false };
const map = { f_showMain: vi.fn(), f_showYewai: vi.fn(), f_showOnHook: vi.fn() };
const f_show = vi.fn();
let rules: OpenDicCVO;
let manager: ModuleManager;

/** Writes a row and reads it back the way the client does. */
function rule(id: number, conditions: string, vipExtra = '', $_serverDay = 0): OpenCVO {
  const b = new ByteArrayExtend_T();
  Object.assign(new OpenCVO({ id, $_serverDay }), { $_conds: conditions, $_vipCondLv: vipExtra }).f_write(b);
  // Reading must start at the first byte; after writing, the position is at the end of the row.
  b.position = 0;
  const read = new OpenCVO();
  read.f_parse(b);
  rules.$_data.f_put(id, read);
  return read;
}

beforeEach(() => {
  setUpBasics();
  newMessages();
  // The mocks of `map` and `f_show` live as long as the module, so calls from earlier tests would
  // otherwise be counted too.
  vi.clearAllMocks();
  Manager_T.$_lang = new LangManager_T();
  Manager_T.$_view = { f_show } as unknown as typeof Manager_T.$_view;
  Object.assign(role, { f_level: 5, f_vipLevel: 0 });
  clock.day = 10;
  // Rows last for one test only. `f_getOpen` returns the current value of `rules`, so rows that a
  // test adds later are found as well.
  rules = new OpenDicCVO();
  GameManager.cvo = {
    f_getOpen: () => rules,
    f_getCheckPoint: () => ({ f_getCVO: (id: number) => ({ $_sceneID: id * 10 }) }),
  } as unknown as CVOManager;
  mockFeatures({
    $_role: role,
    map,
    f_getLogin: () => ({ $_serverTimeInfo: clock }),
    f_getMaoXian: () => adventure,
    f_getMolong: () => cave,
    f_getScene: () => ({ f_sceneId: 30 }),
  });
  manager = GameManager.$_module = new ModuleManager();
});

describe('an unlock rule', () => {
  it('is met if one condition is met; a VIP condition also needs all conditions of `$_vipCondLv`', () => {
    // "|" separates alternatives here. Level 30 is enough alone, and VIP 3 is enough from level
    // 10. So (29, 2) fails both, and (5, 3) fails because 5 is below the extra level 10.
    const speed = rule(63, 'lev,30|vip,3', 'lev,10');
    const open = (f_level: number, f_vipLevel: number) => {
      Object.assign(role, { f_level, f_vipLevel });
      return speed.f_isOpen(true);
    };
    expect([open(30, 0), open(10, 3)]).toEqual([true, true]);
    expect(newMessages()).toEqual([]);
    expect([open(29, 2), open(5, 3)]).toEqual([false, false]);
    expect(newMessages()).toEqual(['{-conditionIV1000-}', '{-conditionIV1000-}']);
    // The limit is the number in the condition of that type, or 0 if the rule has no such
    // condition.
    expect([speed.f_getOpenLimit('vip'), speed.f_getOpenLimit('fc')]).toEqual([3, 0]);
  });

  it('tells a VIP which conditions of `$_vipCondLv` he does not meet', () => {
    // In the third argument "|" joins conditions that must all be met. At level 5 both fail, so
    // there are two messages.
    const skip = rule(68, 'vip,3|lev,30', 'lev,10|fc,1');
    role.f_vipLevel = 3;
    expect(skip.f_isOpen(true)).toBe(false);
    expect(newMessages()).toEqual(['{-conditionIV1000-}', '{-conditionIV3000-}']);
  });

  it('is not met before its server day, whatever its conditions', () => {
    const war = rule(84, '', '', 7);
    clock.day = 6;
    expect(war.f_isOpen(true)).toBe(false);
    expect(war.f_getOpenDesc(true)).toBe('{-conditionIV9000-}');
    expect(newMessages()).toEqual(['{-conditionIV9000-}']);
    clock.day = 7;
    expect([war.f_isOpen(true), war.f_getOpenDesc(true)]).toEqual([true, '']);
    // No row 85 exists here, and this function then answers false, whereas
    // `ModuleManager.f_isOpen` treats a missing row as open.
    expect(OpenCVO.f_isOpenOne(85)).toBe(false);
  });
});

describe('the check before a view opens', () => {
  it('only refuses views whose unlock rule is not met', () => {
    rule(22, 'lev,6');
    expect(manager.f_openCheck(ViewId.HERO)).toBe(false);
    expect(manager.f_openCheck(ViewId.MAIL)).toBe(true);
    expect(manager.f_openCheck(ViewId.CHAT)).toBe(true);
    expect(newMessages()).toHaveLength(1);
  });

  it('switches to the scene instead of opening a scene view', () => {
    for (const view of [ViewId.CITY_SCENE, ViewId.FIELD_SCENE, ViewId.IDLE_SCENE]) {
      // False does not mean a refusal here: `f_openCheck` has already entered the scene, so no
      // view is left to open.
      expect(manager.f_openCheck(view)).toBe(false);
    }
    expect([map.f_showMain, map.f_showYewai, map.f_showOnHook].map((f) => f.mock.calls.length)).toEqual([1, 1, 0]);
    // Checkpoint 4 belongs to scene 40, which differs from the current scene 30, so the switch now
    // happens. With checkpoint 3 there was nothing to switch.
    role.$_curBattleCheckPoint = 4;
    manager.f_openCheck(ViewId.IDLE_SCENE);
    expect(map.f_showOnHook).toHaveBeenCalledWith(true);
  });

  it('opens the adventure board while a mission is running, and the mission list otherwise', () => {
    rule(9, 'lev,99');
    expect([manager.f_openCheck(ViewId.MAO_XIAN), manager.f_openCheck(ViewId.MAO_XIAN_ENTER1)]).toEqual([false, false]);
    adventure.$_missionId = 7;
    expect([manager.f_openCheck(ViewId.MAO_XIAN), manager.f_openCheck(ViewId.MAO_XIAN_ENTER1)]).toEqual([true, false]);
    // Four checks cause only two calls: each view is replaced by the other one when the mission
    // state does not fit it. `f_show` is a mock, so the replacement is not checked again.
    expect(f_show.mock.calls).toEqual([
      [ViewId.MAO_XIAN_ENTER1, null, ViewOpenType_T.$_GOTO],
      [ViewId.MAO_XIAN, null, ViewOpenType_T.$_GOTO],
    ]);
  });

  it('opens the dragon cave only while a round is running that the player may enter', () => {
    const open = (end: number, mayEnter: boolean) => {
      Object.assign(cave, { $_endTs: end, $_isCanEnter: mayEnter });
      return manager.f_openCheck(ViewId.MOLONG);
    };
    // The end must be later than the server time of 1000, so a round that ends exactly at 1000 is
    // over.
    expect(open(1000, true)).toBe(false);
    expect(open(1001, false)).toBe(false);
    expect(open(1001, true)).toBe(true);
    expect(newMessages()).toEqual(['{-molongkuIV48-}', '{-molongkuIV14-}']);
  });

  it('refuses the recharge hub while the app is being reviewed', () => {
    GameConst.$_minGame_verify = true;
    expect(manager.f_openCheck(ViewId.CHONGZHI)).toBe(false);
    // The flag is static and `beforeEach` does not restore it, so it must be reset here.
    GameConst.$_minGame_verify = false;
    expect(manager.f_openCheck(ViewId.CHONGZHI)).toBe(true);
  });
});

it('lists the files that a view needs before it opens', () => {
  // Turns a path request into readable text, such as "dx eff_back3 jpg". Without a type, `join`
  // leaves a space at the end, which `trim` removes.
  const path = (kind: string) => (name: string, type?: string) => [kind, name, type].join(' ').trim();
  GameManager.$_path = {
    f_getZhaomuPath: path('zhaomu'),
    f_getDxPath: path('dx'),
    f_getBigTexturePath: path('sheet'),
    f_getEffectPath: path('effect'),
  } as unknown as typeof GameManager.$_path;
  expect(manager.f_preloadPaths(ViewId.ZHAOMU)).toHaveLength(12);
  expect(manager.f_preloadPaths(ViewId.DX_ZHAOMU)).toEqual(
    expect.arrayContaining(['sheet dxzm', 'dx eff_back3 jpg', 'effect dx_eff_ball']),
  );
  // The mobile web version preloads a single background instead of the twelve files.
  GameConst.$_isMobilWeb = true;
  expect(manager.f_preloadPaths(ViewId.ZHAOMU)).toEqual(['zhaomu beijing_low jpg']);
  GameConst.$_isMobilWeb = false;
  expect(manager.f_preloadPaths(ViewId.MAIL)).toBeUndefined();
});

it('notifies the scene, home screen and guide when a view opens or closes', () => {
  // With tracing on, `f_onViewShow` would ask the view manager for class and level names, which
  // the fake one lacks.
  GameManager.$_config = { f_isTrace: false } as unknown as typeof GameManager.$_config;
  const calls: string[] = [];
  const record = (name: string) => () => calls.push(name);
  const scene = {
    f_doDelayCheckScene: record('check'),
    f_backToSceneDisevent: record('back'),
    f_backToSceneDisevent2: record('back2'),
  };
  models.register('f_getScene', () => scene as never);
  models.register('f_getGame', () => ({ $_home: { f_bottom: { f_closePanel: record('panel') } } }) as never);
  models.register('f_getGuide', () => ({ f_checkShowMxGuide: record('guide') }) as never);
  manager.f_onViewShow(ViewId.BAG, true);
  manager.f_onViewShow(ViewId.BAG, false);
  manager.f_onViewShow(ViewId.MAIL, false);
  // Opening only triggers the scene check. Closing adds the guide and both scene calls, in this
  // order; "panel" appears for the bag alone, because its entry sets `closesBottom`.
  expect(calls.join(' ')).toBe('check check panel guide back back2 check guide back back2');
});

it('stores which parts of the home screen a view hides', () => {
  manager.f_addHide(39, HideConst.$_HEAD, HideConst.$_TOP);
  // The bits are combined with OR, so 5 is 4 | 1, one bit for each of the two parts.
  expect(manager.$_hideBitObj.f_get(39)).toBe(5);
  expect(HideConst.$_MULTI_HOME).toBe(335);
  expect(HideConst.$_MULTI_HOME2).toBe(334);
  expect(HideConst.$_ALL).toBe(479);
});
