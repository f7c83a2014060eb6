import { getTimer } from '../../engine/clock';
import { type EngineEvent, EventType, faults } from '../../engine/events';
import { SocketClient } from '../../engine/net';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseCMD_T } from './BaseCMD_T';
import { openRequests } from './OpenRequests';
import { protocolName } from './Protocol';
import { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/** Agreed with the game server: the first frame of every connection. */
export const GREETING = 'QUORVALE/GAME-CLIENT/01';

/** After this many attempts in a row without success the player is told, and the next ones wait longer and longer. */
const PATIENCE = 10;
const RECONNECT_DELAY = 100;
const LONGEST_DELAY = 3000;
/** An attempt may take so long, and after one that ran out so long: far away there are four ways there and back to go. */
const OPEN_LIMIT = 10_000;
const LONGEST_OPEN_LIMIT = 20_000;
const ANSWER_LIMIT = 3000;
/** On lines with a long round trip, this many of them may pass before a heartbeat counts as unanswered … */
const ROUND_TRIPS = 2;
/** … but at most so many milliseconds. */
const LONGEST_HEART_WAIT = 10_000;
/** Applied to the measured round trip with each shorter one. */
const ROUND_TRIP_DECAY = 0.8;
/** So long the server's words may stand behind files that fill the line. */
const LONGEST_QUEUE = 60_000;
/** An answer that takes longer may never come. */
const SLOW = 1000;
/** So soon the server is asked for a sign: no button is dead for longer than a moment. */
const SILENT = 500;

/**
 * The one connection to the game server. Frames that arrive are queued and read on the next tick, in their order, each
 * packet by the message registered for its id. Silence is answered with heartbeats, and a lost connection is opened
 * again until it stands; `$_needReconnect` forbids that. After `f_close` only `f_connect` opens one.
 */
export class SocketManager_T {
  $_handContent = GREETING;
  $_isWss = false;
  /** Empty while the player is on no server. */
  $_ip = '';
  $_port = 0;
  $_socket: SocketClient | null = null;
  $_isConnected = false;
  /** Goes into the next packet: 0 to 127, then from 0 again. */
  $_verify = 0;
  readonly $_cmds = new Map<number, BaseCMD_T>();
  /** Frames that have arrived and wait for the next tick. */
  $_pkgs: TCPPacketIn_T[] = [];
  /** The requests that lead the role into the game, none where there are no roles. */
  private entryIds: readonly number[] = [];
  private isEntering = false;
  /** Requests that wait for the role. */
  private waiting: TCPPacketOut_T[] = [];
  /** When the first request left that no frame has followed; 0 without one. */
  private askedAt = 0;
  /** When the server has last said more than that it is there. */
  heardAt = 0;
  /** When the last frame has come, or the connection was asked for. */
  private quietSince = 0;
  private openLimit = OPEN_LIMIT;
  /** When the oldest unanswered heartbeat was sent, or 0. */
  private heartSentAt = 0;
  /** Milliseconds that heartbeats take to be answered: the longest of the latest ones. */
  private roundTrip = 0;

  $_isReconnecting = false;
  /** Attempts since the last connection that stood. */
  $_reConnectCount = 0;
  $_canAutoReconnect = true;
  $_needReconnect = true;
  /** A lost connection has been restored in this run. */
  $_isSocketReConnect = false;
  $_checkStateCount = 0;

  $_heartId: number | null = null;
  $_heartInterval = 5000;
  $_heartErroDealy = 2000;
  /** Heartbeats in a row that no frame followed. */
  $_heartErroCount = 0;
  $_ignoreProtocl: number | null = null;

  $_connnectFun: CallBackInfo_T | null = null;
  $_lossFun: CallBackInfo_T | null = null;
  $_breakNetCall: CallBackInfo_T | null = null;
  private slowFun: ((isSlow: boolean) => void) | null = null;
  private isSlow = false;

  constructor() {
    openRequests.clear();
  }

  set f_isWss(v: boolean) {
    this.$_isWss = v;
  }
  get f_isConnected(): boolean {
    return this.$_socket !== null && this.$_isConnected;
  }
  /** The server knows on this connection for which role it is asked. */
  get f_isEntered(): boolean {
    return this.f_isConnected && !this.isEntering;
  }
  /** Files come in: on a thin line what the server says waits behind them, and its silence tells nothing. */
  get f_isFull(): boolean {
    const now = getTimer();
    return now - Manager_T.$_loader.heardAt < this.$_heartErroDealy && now - this.quietSince < LONGEST_QUEUE;
  }
  /** Milliseconds to wait for the answer to a heartbeat. */
  private get heartWait(): number {
    return Math.max(this.$_heartErroDealy, Math.min(ROUND_TRIPS * this.roundTrip, LONGEST_HEART_WAIT));
  }
  /** What was asked may yet be answered. Some requests never are. */
  get f_isWaiting(): boolean {
    if (this.waiting.length || this.$_pkgs.length || openRequests.f_isWaiting) return true;
    return this.askedAt > 0 && getTimer() - this.askedAt < ANSWER_LIMIT;
  }

  /** Runs after each opening, right after the greeting. */
  f_onConnnectCB(fun: () => void, thisObject?: unknown): void {
    this.$_connnectFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /** Runs when the player should know that the connection is lost. */
  f_openReconnect(fun: () => void, thisObject?: unknown): void {
    this.$_lossFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /**
   * `fun` runs when something is sent without a connection, and with true when the connection is lost before the answer to
   * something that spends or claims has come.
   */
  f_addBreakNetSendFun(fun: (isCut?: boolean) => void, thisObject?: unknown): void {
    this.$_breakNetCall = CallBackInfo_T.f_create(fun, thisObject);
  }
  /** Runs when the answer to something that spends or claims is long in coming, and when nothing is awaited any more. */
  f_onSlow(fun: (isSlow: boolean) => void): void {
    this.slowFun = fun;
  }
  f_setAutoReconnect(v: boolean): void {
    this.$_canAutoReconnect = v;
  }
  /** Sending this bare id without a connection does not count as a loss. */
  f_setIgnoreId(protocol: number): void {
    this.$_ignoreProtocl = protocol;
  }
  /** Both times in milliseconds: the silence before a heartbeat, and the wait for any frame after it. */
  f_setHeart(protocol: number, interval = 5000, wait = 2000): void {
    this.$_heartId = protocol;
    this.$_heartInterval = interval;
    this.$_heartErroDealy = wait;
    this.$_heartErroCount = 0;
  }

  /**
   * On each connection only these requests go out until `f_enter`. All others wait for it, also over a further loss: a
   * player whose screens are still open does not notice that the line was gone for a moment.
   */
  f_setEntry(protocols: readonly number[]): void {
    this.entryIds = protocols;
  }
  f_enter(): void {
    this.isEntering = false;
    for (const packet of this.waiting.splice(0)) this.transmit(packet);
  }

  f_addCMD(protocol: number, type: new () => BaseCMD_T): void {
    if (this.$_cmds.has(protocol)) {
      log(LogType_T.$_WARNING, `协议号重复注册 protocol= ${protocol}`);
      return;
    }
    const cmd = new type();
    this.$_cmds.set(protocol, cmd);
    if (cmd.f_protocol !== protocol) {
      log(LogType_T.$_WARNING, `协议号不一致 protocol= ${protocol}, cmd.protocol=${cmd.f_protocol}`);
    }
  }
  f_getCMD(protocol: number): BaseCMD_T | undefined {
    return this.$_cmds.get(protocol);
  }
  f_removeCMD(protocol: number): void {
    this.$_cmds.delete(protocol);
  }

  f_addVerify(): void {
    this.$_verify = (this.$_verify + 1) % 128;
  }

  f_connect(ip: string, port: number): void {
    this.$_ip = ip;
    this.$_port = port;
    // A refusal or a kick has forbidden it.
    this.$_needReconnect = true;
    Manager_T.$_render.f_add(this.f_render, this);
    this.open();
  }

  f_close(stopTimers = true): void {
    if (stopTimers) {
      this.$_ip = '';
      for (const fun of [
        this.f_render,
        this.f_onopenHandler,
        this.f_renderReconnect,
        this.f_openLate,
        this.f_checkSystemHeart,
        this.f_heartReceviePass,
        this.f_checkSlow,
      ]) {
        Manager_T.$_render.f_remove(fun, this);
      }
      for (const packet of this.waiting.splice(0)) packet.f_pool();
    }
    const isCut = openRequests.clear(this.waiting);
    if (isCut && !stopTimers) this.$_breakNetCall?.f_runApart([true]);
    this.setSlow(false);
    const socket = this.$_socket;
    this.$_socket = null;
    this.$_isConnected = false;
    this.askedAt = 0;
    this.heartSentAt = 0;
    for (const frame of this.$_pkgs) frame.f_pool();
    this.$_pkgs = [];
    socket?.offAll(this);
    socket?.close();
  }

  /**
   * Whether it was sent; a bare id is a request without fields. Without a connection `failed` runs, and the request is
   * dropped. So is one of a message that spends or claims while the same waits for its answer.
   */
  f_send(request: TCPPacketOut_T | number, failed?: () => void, thisObject?: unknown, cmd?: BaseCMD_T): boolean {
    if (this.f_isConnected) {
      const packet = typeof request === 'number' ? TCPPacketOut_T.f_create(request) : request;
      if (cmd?.f_once) {
        const body = new Uint8Array(packet.f_buffer).subarray(TCPPacketOut_T.$_COMMON_TOTAL_LEN).join();
        if (!openRequests.add(packet, cmd.f_once, body)) {
          packet.f_pool();
          return false;
        }
        Manager_T.$_render.f_add(this.f_checkSilent, this, SILENT, 1);
        Manager_T.$_render.f_add(this.f_checkSlow, this, SLOW, 1);
      }
      if (request === this.$_heartId) openRequests.addSign(packet);
      if (this.isEntering && !this.entryIds.includes(packet.f_protocol)) this.waiting.push(packet);
      else this.transmit(packet);
      return true;
    }
    if (failed) CallBackInfo_T.f_create(failed, thisObject).f_runApart();
    // A feature may still ask after the player has left, who then misses nothing.
    if (this.$_ip) {
      if (request !== this.$_heartId) this.$_breakNetCall?.f_runApart();
      if (request !== this.$_ignoreProtocl) this.$_lossFun?.f_runApart();
      Manager_T.$_render.f_add(this.f_renderReconnect, this, RECONNECT_DELAY, 1, undefined, true, true);
    }
    if (typeof request !== 'number') request.f_pool();
    return false;
  }

  /** Runs `then` when the server has come to all that was asked before; never when the line breaks before that. */
  f_afterAll(then: () => void): void {
    if (!this.f_isConnected || this.$_heartId === null) return;
    const packet = TCPPacketOut_T.f_create(this.$_heartId);
    openRequests.addSign(packet, then);
    if (this.isEntering) this.waiting.push(packet);
    else this.transmit(packet);
  }
  /** Some requests are never answered. The sign of life that is asked for after them is. */
  private f_checkSilent(): void {
    if (openRequests.f_isWaiting) this.f_afterAll(() => {});
  }
  f_checkSlow(): void {
    if (openRequests.f_isWaiting) this.setSlow(true);
  }
  private setSlow(isSlow: boolean): void {
    if (isSlow === this.isSlow) return;
    this.isSlow = isSlow;
    this.slowFun?.(isSlow);
  }

  private transmit(packet: TCPPacketOut_T): void {
    openRequests.leave(packet);
    if (packet.f_protocol === this.$_heartId && !this.heartSentAt) this.heartSentAt = getTimer();
    if (!this.askedAt || getTimer() - this.askedAt >= ANSWER_LIMIT) this.askedAt = getTimer();
    try {
      packet.f_writePacketLenAndVerify();
      this.$_socket?.send(packet.f_buffer);
    } catch (error) {
      log(LogType_T.$_INFO, 'socket send ...', error);
    }
    packet.f_pool();
  }

  private open(): void {
    log(LogType_T.$_DEBUG, 'start connecting socket ...');
    if (this.$_socket) return;
    const url = `${this.$_isWss ? 'wss' : 'ws'}://${this.$_ip}:${this.$_port}`;
    log(LogType_T.$_DEBUG, '************ connect socket ', url);
    try {
      const socket = new SocketClient();
      this.quietSince = getTimer();
      this.$_socket = socket;
      socket.on('open', this.onOpen, this);
      socket.on('message', this.onMessage, this);
      socket.on('close', this.onClose, this);
      socket.on(EventType.IO_ERROR, this.onError, this);
      Manager_T.$_render.f_add(this.f_openLate, this, this.openLimit, 1, undefined, true);
      socket.connect(url);
    } catch (error) {
      // No event will tell of it.
      log(LogType_T.$_ERROR, 'socket error ...', error);
      this.lose();
    }
  }

  private onOpen(): void {
    log(LogType_T.$_DEBUG, 'socket connnect successful ...');
    Manager_T.$_render.f_remove(this.f_openLate, this);
    this.openLimit = OPEN_LIMIT;
    this.$_isConnected = true;
    this.isEntering = this.entryIds.length > 0;
    this.$_isReconnecting = false;
    if (this.$_reConnectCount > 0) this.$_isSocketReConnect = true;
    this.$_reConnectCount = 0;
    this.$_checkStateCount = 0;
    if (this.$_socket?.connected) this.greet();
    else Manager_T.$_render.f_add(this.f_onopenHandler, this, 100, 0, undefined, true);
  }

  /** Some platforms tell of the opening a little before the socket takes data. */
  f_onopenHandler(): void {
    this.$_checkStateCount++;
    if (this.$_checkStateCount <= 10 && !this.$_socket?.connected) return;
    Manager_T.$_render.f_remove(this.f_onopenHandler, this);
    this.greet();
  }

  private greet(): void {
    this.$_verify = 0;
    if (!this.$_socket?.connected) globalThis.alert?.('登录失败，请刷新重新登录。');
    else if (this.$_handContent) {
      const text = Manager_T.$_pool.f_createByteArray();
      text.writeUTFBytes(this.$_handContent);
      try {
        this.$_socket.send(text.f_buffer);
      } catch {
        // The close event that follows starts the next attempt.
      }
      Manager_T.$_pool.f_pushByteArray(text);
    }
    this.$_connnectFun?.f_runApart();
    this.resetHeart();
  }

  private onMessage(e: EngineEvent): void {
    const frame = Manager_T.$_pool.f_create(TCPPacketIn_T);
    frame.f_setArrayBuffer(e.data as ArrayBuffer);
    this.$_pkgs.push(frame);
    this.askedAt = 0;
    this.quietSince = getTimer();
    this.resetHeart();
  }
  private onClose(): void {
    log(LogType_T.$_ERROR, 'socket close ...');
    this.lose();
  }
  private onError(): void {
    log(LogType_T.$_ERROR, 'socket error ...');
    this.lose();
  }
  /** Begun while the line was dead, it would go on waiting long after the line's return. */
  f_openLate(): void {
    if (this.f_isFull) {
      Manager_T.$_render.f_add(this.f_openLate, this, this.$_heartErroDealy, 1, undefined, true);
      return;
    }
    log(LogType_T.$_DEBUG, 'socket late ...');
    this.openLimit = LONGEST_OPEN_LIMIT;
    this.loseSilentLine();
  }

  /** Reads what has arrived, once a tick. */
  f_render(): void {
    if (this.isSlow && !openRequests.f_isWaiting) this.setSlow(false);
    if (!this.f_isConnected || !this.$_pkgs.length) return;
    const frames = this.$_pkgs;
    this.$_pkgs = [];
    for (const frame of frames) {
      this.readFrame(frame);
      frame.f_pool();
    }
  }

  private readFrame(frame: TCPPacketIn_T): void {
    try {
      // A reader may close the connection; what is left then belongs to no one.
      while (this.f_isConnected && frame.position < frame.length) {
        const count = frame.readUnsignedShort();
        frame.f_protocol = frame.readShort();
        frame.f_end = frame.position + count;
        if (frame.f_end > frame.length) {
          throw new RangeError(`${protocolName(frame.f_protocol)}: ${frame.bytesAvailable} of ${count} bytes there`);
        }
        this.f_receive(frame);
        frame.position = frame.f_end;
      }
    } catch (error) {
      faults.report('socket frame', error);
    }
  }

  /** Hands the packet to its message, whose faults end here: the next packet is read all the same. */
  f_receive(packet: TCPPacketIn_T): void {
    openRequests.answer(packet.f_protocol);
    if (packet.f_protocol !== this.$_heartId) this.heardAt = getTimer();
    else if (this.heartSentAt) {
      this.roundTrip = Math.max(getTimer() - this.heartSentAt, ROUND_TRIP_DECAY * this.roundTrip);
      this.heartSentAt = 0;
    }
    const cmd = this.$_cmds.get(packet.f_protocol);
    if (!cmd) {
      log(LogType_T.$_WARNING, '服务器与客户端协议对不上 ', packet.f_protocol);
      return;
    }
    try {
      cmd.f_receive(packet);
      packet.f_checkEnd();
    } catch (error) {
      faults.report(`${cmd.constructor.name} ${protocolName(packet.f_protocol)}`, error);
    }
  }

  private resetHeart(): void {
    this.$_heartErroCount = 0;
    Manager_T.$_render.f_remove(this.f_heartReceviePass, this);
    Manager_T.$_render.f_add(this.f_checkSystemHeart, this, this.$_heartInterval, 1, undefined, true);
  }
  /** The server has been silent: ask for a sign of life. */
  f_checkSystemHeart(): void {
    if (this.$_heartId === null) return;
    Manager_T.$_render.f_add(this.f_heartReceviePass, this, this.heartWait, 1, undefined, true);
    this.f_send(this.$_heartId);
  }
  /** None has come. */
  f_heartReceviePass(): void {
    if (this.f_isFull) {
      Manager_T.$_render.f_add(this.f_heartReceviePass, this, this.$_heartErroDealy, 1, undefined, true);
      return;
    }
    this.$_heartErroCount++;
    if (this.$_heartErroCount < 2) {
      this.f_checkSystemHeart();
      return;
    }
    this.f_giveUp();
  }

  /** The connection stands but leads nowhere: tries another one. */
  f_giveUp(): void {
    this.$_lossFun?.f_runApart();
    this.loseSilentLine();
  }
  /** Files on their way over the same line are probably lost, too, and would keep the new connection waiting. */
  private loseSilentLine(): void {
    this.lose();
    Manager_T.$_loader.restartStalled(2 * this.heartWait);
  }

  private lose(): void {
    Manager_T.$_render.f_remove(this.f_checkSystemHeart, this);
    Manager_T.$_render.f_remove(this.f_heartReceviePass, this);
    Manager_T.$_render.f_remove(this.f_onopenHandler, this);
    Manager_T.$_render.f_remove(this.f_openLate, this);
    this.f_close(false);
    this.$_isReconnecting = false;
    if (!this.$_canAutoReconnect) return;
    const steps = Math.max(1, this.$_reConnectCount - PATIENCE + 1);
    const delay = Math.min(steps * RECONNECT_DELAY, LONGEST_DELAY);
    Manager_T.$_render.f_add(this.f_renderReconnect, this, delay, 1, undefined, true);
  }

  /** One attempt to open the connection again; `restart` counts the attempts from the beginning. */
  f_renderReconnect(_elapsed = 0, restart = false): void {
    if (this.f_isConnected || !this.$_ip || !this.$_needReconnect || this.$_isReconnecting) return;
    this.$_isReconnecting = true;
    if (restart) this.$_reConnectCount = 0;
    this.$_reConnectCount++;
    log(LogType_T.$_DEBUG, 'restart connecting socket ...', this.$_reConnectCount);
    this.open();
    if (this.$_reConnectCount > PATIENCE) this.$_lossFun?.f_runApart();
  }
}

function log(level: number, ...parts: unknown[]): void {
  Manager_T.$_log.f_trace(level, ...parts);
}
