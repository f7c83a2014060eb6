import { beforeEach, expect, it, vi } from 'vitest';
import { frames, setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import type { CardConfigCVO } from '../../hero/cards/CardConfigCVO';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { mockFeatures } from '../registry/fixture';
import { tables } from '../registry/tables';
import type { RoleInfo } from '../role/RoleInfo';
import type { Settings } from '../settings';
import { AlertPanel } from '../ui/AlertPanel';
import { ViewId } from '../ViewId';
import { PathManager } from './PathManager';
import { type PreloadArguments, PreloadManager } from './PreloadManager';

const show = vi.fn();
const hide = vi.fn();
const loadBatch = vi.fn();
const gc = vi.fn();

const skill = (art: string, more = {}) => ({
  $_flyEffectResources: art,
  $_hitEffectResources: '',
  $_relationBuff: [],
  ...more,
});
function card(id: number, more: object = {}): CardConfigCVO {
  const row = {
    $_angerSkill: 0,
    $_combinationSkill: 0,
    $_passiveSkill: [id],
    f_getCardModel: () => ({ $_resource: `figure${id}` }),
    f_getNormalSkill: () => skill(`skill${id}`),
    ...more,
  };
  return row as unknown as CardConfigCVO;
}
const mainRole = (id: number) => card(id, { $_location: 3, sex: id });

/**
 * Scene 10 is the city, scene 20 the map of an idle battle. The battles of checkpoints 1 and 2 are scripted by the
 * guide.
 */
const rows: Record<string, object> = {
  f_getScene: {
    f_getSceneId: (type: number) => type * 10,
    f_getCVO: (id: number) => ({ $_type: id / 10, $_farResArr: [id], $_midResArr: [], $_forntResArr: [id + 1] }),
    f_getRes: (id: number) => ({ $_source: `${id}.jpg` }),
  },
  f_getCheckPoint: {
    $_maxId: 3,
    f_getCVO: (id: number) =>
      id > 0 && id < 4 ? { id, $_sceneID: 20, $_monsters: [5], $_bossIDs: [[6], [1, 2]] } : undefined,
  },
  f_getGuide: {
    f_maxBattleId: 2,
    f_battleMaxIndex: (id: number) => (id === 1 ? 1 : 0),
    f_battleActions: () => [{ f_getPath: () => null }, { f_getPath: () => [{ $_key: 'script' }] }],
    f_getHeroIdList: () => [7],
  },
  f_getCardConfigDicCVO: { f_getCVO: (id: number) => (id < 3 ? mainRole(id) : card(id)) },
  f_getSkillTigger: { f_getCVO: (id: number) => (id ? { $_behavior: id } : undefined) },
  f_getBuff: { f_getCVO: (id: number) => ({ $_effectId: `buff${id}`, $_doEffectResource: '' }) },
  f_getSummon: { f_getCVO: (id: number) => ({ $_effectId: `summon${id}` }) },
  f_getPassiveSkill: { f_getCvo: (id: number) => ({ $_psEffectResource: `passive${id}` }) },
};

const role = { $_career: 2 } as RoleInfo;
const battle = {
  $_needToEnterMapId: 30,
  $_preloadIds: [8, -1],
  $_preloadIds_psSkill: [8],
  f_getCardCVO: () => card(100),
};
let preload: PreloadManager;

beforeEach(() => {
  setUpBasics();
  vi.resetAllMocks();
  Object.assign(Manager_T, { $_view: { f_show: show, f_hide: hide }, $_loader: { f_loadBatch: loadBatch } });
  for (const [name, table] of Object.entries(rows)) tables.register(name as 'f_getScene', () => table as never);
  Object.assign(GameManager, {
    cvo: { f_getTable: (name: 'f_getScene') => tables.get(name) },
    $_path: new PathManager(($_key) => ({ $_key })),
  });
  mockFeatures({
    $_role: role,
    $_game: { f_gc: gc },
    f_getBattle: () => battle,
    f_getScene: () => ({ f_sceneId: 20 }),
  });
  vi.spyOn(GameConst, 'f_checkPointBigCard', 'get').mockReturnValue([[41], [42]]);
  GameConst.$_isMobilWeb = false;
  globalThis.Config = { sdkLogin: true } as Settings;
  role.$_curBattleCheckPoint = 1;
  role.$_nextBattleCheckPoint = 2;
  role.$_combatBases = [2];
  preload = new PreloadManager();
});

/** The arguments with which the preload screen was last opened, with names instead of paths. */
function opened() {
  const [view, args] = show.mock.calls.at(-1) as [number, PreloadArguments];
  expect(view).toBe(ViewId.PRELOAD);
  const [done, failed, target, required, optional, hidesScene, limit] = args;
  const names = (list: typeof required) => list.map((p) => p.$_key.replace(/^(res4\/)?\w+\/|(_ske)?\.\w+$/g, ''));
  return {
    done: () => done.call(target),
    failed: () => failed.call(target),
    required: names(required),
    optional: names(optional),
    hidesScene,
    limit,
  };
}
const MAIN_SHEETS = 'main main_icon comS9 comN1 comN2 comN3 label label1 nums map_icon guide';
const MAIN_FILES = [
  'loading',
  'dxcl_dxcl',
  ...MAIN_SHEETS.split(' ').map((s) => `sheet/${s}`),
  '10',
  '11',
  'sheet/mapPic1',
];

it('loads the main screens and the first scripted battle for a new player', () => {
  const done = vi.fn();
  preload.f_preloadStart(done, null, null);
  const { required, optional, limit, done: finish } = opened();
  expect(required).toEqual([...MAIN_FILES, '20', '21', 'figure2', 'figure5', 'script', '41', 'figure1', 'skill1']);
  expect(optional).toEqual(['skill2', 'skill5', 'figure6', 'skill6', 'figure7', 'skill7']);
  expect(limit).toBe(60_000);
  finish();
  expect(done).toHaveBeenCalledOnce();
  expect(preload.$_hasPreload).toBe(true);
});

it('returns to the login screen if loading fails, unless the player has entered the game meanwhile', () => {
  const alert = vi.spyOn(AlertPanel, 'f_show').mockReturnValue({} as AlertPanel);
  const $_layer = { f_addUI: vi.fn() };
  Object.assign(Manager_T, { $_layer, $_lang: { f_getContent: (key: string) => key } });
  const done = vi.fn();
  const confirm = () => alert.mock.lastCall?.[2]?.call(alert.mock.lastCall[1], false, []);
  preload.f_preloadStart(done, null, null);
  opened().failed();
  expect([alert.mock.lastCall?.[0], $_layer.f_addUI.mock.calls.length]).toEqual(['commonIV88', 1]);
  confirm();
  expect([show.mock.lastCall, preload.$_succeeFun]).toEqual([[ViewId.LOGIN, [true]], null]);

  preload.f_preloadStart(done, null, null);
  opened().failed();
  // The connection is lost and restored before the player has closed the dialog.
  preload.f_preloadStart(done, null, null);
  opened().done();
  expect(done).toHaveBeenCalledOnce();
  confirm();
  expect(show.mock.lastCall?.[0]).toBe(ViewId.PRELOAD);
});

it('loads only the main screens for a player who has completed the scripted battles', () => {
  for (const checkPoint of [3, 99]) {
    role.$_curBattleCheckPoint = checkPoint;
    preload.f_preloadStart(null, null, null);
    expect(opened()).toMatchObject({ required: MAIN_FILES, optional: [] });
  }
});

it('loads the files of a battle before it begins', () => {
  const done = vi.fn();
  preload.f_preloadBattle(done, null, null);
  preload.f_preloadBattle(done, null, null);
  expect(show).toHaveBeenCalledOnce();
  const { required, optional, hidesScene, failed } = opened();
  expect(required.slice(0, 7)).toEqual([
    '30',
    '31',
    'sheet/battle',
    'composeBg',
    'composeLabel',
    'figure8',
    'figure100',
  ]);
  expect(optional.slice(0, 4)).toEqual(['skill8', 'skill100', 'passive8', 'figure6']);
  expect(hidesScene).toBe(true);
  // A battle begins even if some of its images could not be loaded.
  failed();
  failed();
  expect(done).toHaveBeenCalledOnce();
  expect(gc).toHaveBeenCalledOnce();
  frames(9, 100);
  expect(hide).not.toHaveBeenCalled();
  frames(1, 100);
  expect(hide).toHaveBeenCalledExactlyOnceWith(ViewId.PRELOAD);
});

it('loads the effects of a skill together with those of its buffs and summons', () => {
  const list: never[] = [];
  const of = skill('fly', {
    $_hitEffectResources: 'fly',
    $_relationBuff: [0, 4],
    f_isSummonSkill: true,
    $_summonId: 9,
  });
  preload.f_addSkill(of as never, list, new Set());
  expect(list).toEqual(['fly', 'buff4', 'summon9'].map((name) => ({ $_key: `skill/${name}_ske.dbbin` })));
});

it('loads the files of the next battle once per scene, but not on slow devices (`$_isMobilWeb`)', () => {
  GameConst.$_isMobilWeb = true;
  preload.f_enterMapPreload();
  expect(loadBatch).not.toHaveBeenCalled();
  GameConst.$_isMobilWeb = false;
  preload.f_enterMapPreload();
  preload.f_enterMapPreload();
  expect(loadBatch).toHaveBeenCalledOnce();
});
