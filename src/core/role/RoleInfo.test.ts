import { beforeEach, expect, it, vi } from 'vitest';
import { EventFunManager } from '../../framework/EventFunManager';
import { setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { LoginModel } from '../../login/LoginModel';
import { LoginHaiWaiCMD, MergeInfoCMD, RoleInfoUpdateInt32CMD, RoleInfoUpdateStrCMD } from '../../login/messages';
import { ExportConst } from '../../platform/PlatformConst';
import { GameManager } from '../GameManager';
import type { MessageClass } from '../net/message';
import { SocketManager_T } from '../net/SocketManager_T';
import { TCPPacketIn_T } from '../net/TCPPacketIn_T';
import { mockFeatures } from '../registry/fixture';
import { models } from '../registry/models';
import { tables } from '../registry/tables';
import { RoleEvent } from './RoleEvent';
import { RoleInfo } from './RoleInfo';

/** Effects of a change of the role: names of events and sounds, and reports to the channel. */
let effects: unknown[];
const log = vi.fn();

/** Checkpoints 11, 12 and 13, in this order. */
const checkPoints = [11, 12, 13].map((id, i, all) => ({ id, $_name: `1-${i + 1}`, $_nextID: all[i + 1] ?? 0 }));

beforeEach(() => {
  setUpBasics();
  effects = [];
  log.mockClear();
  Manager_T.$_log.f_trace = log;
  Manager_T.$_socket = new SocketManager_T();
  models.clear();
  models.register('f_getLogin', () => new LoginModel());
  models.$_role = new RoleInfo();
  GameManager.$_path = { f_getSoundPath: (name: string) => name } as never;
  GameManager.$_platform = {
    f_exportLevel: () => effects.push('level'),
    f_exporOther: (...event: unknown[]) => effects.push(event),
  } as never;
  Manager_T.$_sound = { f_playEffectSound: (name: string) => effects.push(name) } as never;
  tables.register('f_getCheckPoint', () => undefined as never);
  GameManager.cvo = {
    f_getOpen: () => ({ f_getAllCvo: () => ({ f_values: [] }) }),
    f_getCheckPoint: () => ({
      f_firstCVO: checkPoints[0],
      $_maxId: 13,
      f_getCVO: (id: number) => checkPoints.find((row) => row.id === id),
    }),
  } as never;
  for (const [name, event] of Object.entries(RoleEvent)) {
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, event, () => effects.push(name), $_roleDispatcher);
  }
});

const role = () => models.$_role as RoleInfo;

/** Encodes a message and lets the client read it. */
function receive<B extends object>(type: MessageClass<object, B>, values: B): void {
  const packet = new TCPPacketIn_T();
  type.answer.write(packet, values);
  packet.position = 0;
  new type().f_receive(packet);
}

it('setting the level for the first time does not count as a level-up', () => {
  role().f_level = 5;
  role().f_level = 5;
  expect(effects.splice(0)).toEqual(['$_UPDATE_LEVEL']);
  role().f_level = 6;
  expect(effects).toEqual(['levelup', 'level', '$_UPDATE_LEVEL']);
});

it('a completed checkpoint leads to the next one and is reported to the channel', () => {
  const places = () => [role().f_checkPoint, role().$_curBattleCheckPoint, role().$_nextBattleCheckPoint];
  role().f_checkPoint = 0;
  expect(places()).toEqual([0, 11, 12]);
  role().f_checkPoint = 12;
  expect(places()).toEqual([12, 13, 0]);
  role().f_checkPoint = 12;
  role().f_checkPoint = 13;
  // After the last checkpoint, the current one gets an id that does not exist.
  expect(places()).toEqual([13, 14, 0]);
  expect(effects.filter(Array.isArray)).toEqual([
    [ExportConst.$_CHECK_POINT_ONE_complete, '1-2'],
    [ExportConst.$_CHECK_POINT_ONE_complete, '1-3'],
  ]);
});

it('a role beyond the last checkpoint of this release does not start again at the first one', () => {
  role().f_checkPoint = 15;
  expect([role().$_curBattleCheckPoint, role().$_nextBattleCheckPoint]).toEqual([16, 0]);
});

it('applies updates of attributes in order and logs unknown ones', () => {
  mockFeatures({ $_attr: { f_getAttrName: () => '暴击' } });
  receive(RoleInfoUpdateStrCMD, [{ $_key: AttrType.$_NAME, $_value: '云' }]);
  receive(RoleInfoUpdateInt32CMD, [
    { $_key: AttrType.$_GOLD, $_value: 7 },
    { $_key: 9, $_value: 1 },
    { $_key: AttrType.$_EXP_MAX, $_value: 300 },
    { $_key: AttrType.$_XSLG, $_value: 4 },
  ]);
  expect(role()).toMatchObject({ f_showNickName: '云', f_gold: 7, $_expMax: 300, f_xslgCoin: 4 });
  expect(effects).toEqual(['$_UPDATE_NICK', '$_UPDATE_GOLD', '$_UPDATE_XSLG_COIN']);
  expect(log.mock.calls.map(([, line]) => line)).toEqual(['未保存的属性更新 key:9 value:1 name:暴击']);
  expect(RoleInfo.updates.size).toBe(30);
});

it.each([
  [1000, [5, 3, 9], true, 3],
  [1000, [5], false, 5],
  [1000, [], false, 0],
  [0, [5, 3], false, 3],
])(
  'a server merge at %i (0: never) of the servers %j sets f_isMerge to %s and the main server to %i',
  ($_time, $_srvIds, isMerge, main) => {
    receive(MergeInfoCMD, { $_time, $_srvIds });
    const login = models.f_getLogin();
    expect([login.f_isMerge, login.$_mergeMainSrvId]).toEqual([isMerge, main]);
  },
);

it('reports milestones to the channel', () => {
  for (let $_code = 0; $_code <= 10; $_code++) receive(LoginHaiWaiCMD, { $_code });
  const { $_SECONED_LGOIN, $_PAY_300, $_PAY_980, $_SEVENT_LGOIN, $_DIAMOND_2000, $_CZQG, $_XJHL, $_firstLogin } =
    ExportConst;
  const events = [$_SECONED_LGOIN, $_PAY_300, $_PAY_980, $_SEVENT_LGOIN, $_DIAMOND_2000, $_CZQG, $_XJHL, $_firstLogin];
  expect(effects).toEqual(events.map((event) => [event]));
});
