import { expect, it, vi } from 'vitest';
import { GameServer } from '../../../world/server/GameServer';
import { MemorySocket } from '../../../world/server/MemorySocket';
import { network } from '../../engine/net';
import { frames, setUpBasics } from '../../framework/fixture';
import { Manager_T } from '../../framework/Manager_T';
import type { ViewManager_T } from '../../framework/ui/ViewManager_T';
import { models } from '../registry/models';
import { Protocol } from './Protocol';
import { ServerTimeInfo } from './ServerTimeInfo';
import { SocketManager_T } from './SocketManager_T';
import { SystemHeartCMD, SystemTimeCMD } from './systemMessages';

it('sets the clock when the server answers a heartbeat or sends its time', () => {
  setUpBasics();
  const f_hide = vi.fn();
  const f_heartPost = vi.fn();
  const login = { $_serverTimeInfo: new ServerTimeInfo(), $_reconnectServer: true };
  Manager_T.$_view = { f_hide } as unknown as ViewManager_T;
  models.register('f_getLogin', () => login as never);
  models.register('f_getTriShop', () => ({ f_heartPost }) as never);

  const server = new GameServer();
  server.now = () => new Date('2024-05-12T08:00:00').getTime() + 999;
  network.openSocket = () => new MemorySocket(server);
  const socket = new SocketManager_T();
  Manager_T.$_socket = socket;
  socket.f_addCMD(SystemHeartCMD.protocol, SystemHeartCMD);
  socket.f_addCMD(SystemTimeCMD.protocol, SystemTimeCMD);
  socket.f_setHeart(Protocol.$_SYSTEM_HEART);
  socket.f_connect('game', 1);
  frames(100, 51);
  expect(login.$_serverTimeInfo.f_serverSecond).toBe(server.seconds);
  expect(login.$_reconnectServer).toBe(false);
  expect(f_hide).toHaveBeenCalledExactlyOnceWith(238);
  expect(f_heartPost).toHaveBeenCalledOnce();

  const log = vi.spyOn(Manager_T.$_log, 'f_trace');
  const [session] = server.sessions;
  const role = server.newRole('a', 10001, 'A');
  role.openTime = new Date('2024-05-10T20:00:00').getTime() / 1000;
  server.enter(session, role);
  frames(1);
  expect(login.$_serverTimeInfo.f_svrOpenTime).toBe(role.openTime);
  expect(log.mock.calls.map(([, line]) => line)).toContain('服务器时间: 2024-05-12 08:00:00, open_day: 3');
  socket.f_close();
});
