import { getTimer } from '../../engine/clock';
import { type EngineEvent, EventType, faults } from '../../engine/events';
import { SocketClient } from '../../engine/net';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseCMD_T } from './BaseCMD_T';
import { openRequests, type RequestKind } from './OpenRequests';
import { protocolName } from './Protocol';
import { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/** Text that the client sends first on every connection. The game server expects it. */
export const GREETING = 'QUORVALE/GAME-CLIENT/01';

/** After this many failed attempts in a row, the player is told and the delay between attempts grows. */
const ATTEMPTS_BEFORE_MESSAGE = 10;
/** Milliseconds between two attempts. */
const RECONNECT_DELAY = 100;
const MAX_RECONNECT_DELAY = 3000;
/** Time limit in milliseconds for opening a connection. */
const OPEN_TIMEOUT = 10_000;
/**
 * Time limit in milliseconds for opening a connection if the previous attempt has timed out. A handshake takes four
 * round trips, which is long if the server is far away.
 */
const LONG_OPEN_TIMEOUT = 20_000;
/** Milliseconds after which a request without a response no longer counts as waiting. */
const RESPONSE_TIMEOUT = 3000;
/** The measured round trip is multiplied by this factor to get the timeout of a heartbeat. */
const HEARTBEAT_TIMEOUT_FACTOR = 2;
/** Maximum timeout of a heartbeat in milliseconds. */
const MAX_HEARTBEAT_TIMEOUT = 10_000;
/** The stored round trip falls by at most 20 % per heartbeat. */
const ROUND_TRIP_DECAY = 0.8;
/** While files are being downloaded, the server's messages may arrive late by up to this number of milliseconds. */
const MAX_DOWNLOAD_DELAY = 60_000;
/** If more than this many milliseconds pass between two ticks, the client was suspended. */
const MAX_TICK_TIME = 1000;
/** A response that takes longer than this many milliseconds may never arrive, so the player is told. */
const SLOW_RESPONSE = 1000;
/**
 * Milliseconds between a request that spends, claims or changes something and the heartbeat after it. If the server
 * does not answer the request, its answer to the heartbeat shows that it has processed the request.
 */
const HEARTBEAT_DELAY = 500;

/**
 * The single connection to the game server. Incoming frames (`TCPPacketIn_T`) are queued, and read in their order on
 * the next tick; each packet is read by the message class that is registered for its id. If the server is silent,
 * heartbeats are sent. A lost connection is reopened until that succeeds, unless `$_needReconnect` is false. After
 * `f_close`, only `f_connect` opens a connection.
 */
export class SocketManager_T {
  $_handContent = GREETING;
  $_isWss = false;
  /** Address of the server. Empty while the player is not on a server. */
  $_ip = '';
  $_port = 0;
  $_socket: SocketClient | null = null;
  $_isConnected = false;
  /** Number of the next packet: 0 to 127, then 0 again. */
  $_verify = 0;
  readonly $_cmds = new Map<number, BaseCMD_T>();
  /** Frames that have arrived and are read on the next tick. */
  $_pkgs: TCPPacketIn_T[] = [];
  /** Ids of the requests with which the role enters the game. If empty, all requests are sent immediately. */
  private entryIds: readonly number[] = [];
  /** True from the opening of a connection until the role has entered the game on it. */
  private isEntering = false;
  /** Packets that wait until the role has entered the game. */
  private waitingPackets: TCPPacketOut_T[] = [];

  // Times are in milliseconds on the engine's timer.

  /** When the first request since the last frame was sent, or 0. Ignores requests older than `RESPONSE_TIMEOUT`. */
  private unansweredSince = 0;
  /** When the last message other than a heartbeat arrived. */
  lastMessageAt = 0;
  /** When the last frame arrived or, if later, when the client began to connect. */
  private lastFrameAt = 0;
  /** Whether a frame has arrived on the current connection. */
  private hasReceived = false;
  private openTimeout = OPEN_TIMEOUT;
  /**
   * Milliseconds for which the client has been running. Stands still while the page is hidden or the device sleeps.
   * Begins with 1, because 0 means "none" in `heartSentAt`.
   */
  private runningTime = 1;
  /** Value of `runningTime` when the oldest unanswered heartbeat was sent, or 0. */
  private heartSentAt = 0;
  /** The longest of the latest round trips of heartbeats, in milliseconds. */
  roundTrip = 0;

  /** True during an attempt to reopen the connection. */
  $_isReconnecting = false;
  /** Attempts since the last successful connection. */
  $_reConnectCount = 0;
  /** If false, a lost connection is not reopened before the client sends something. */
  $_canAutoReconnect = true;
  /** If false, a lost connection is not reopened at all, for example after a kick. */
  $_needReconnect = true;
  /** Becomes true when a repeated attempt to connect succeeds, and then stays true. */
  $_isSocketReConnect = false;
  /** Number of times that `f_onopenHandler` has run for this connection. */
  $_checkStateCount = 0;

  /** Message id of the heartbeats. Without it, none are sent. */
  $_heartId: number | null = null;
  /** Silence of the server, in milliseconds, after which a heartbeat is sent. */
  $_heartInterval = 5000;
  /** Minimum timeout of a heartbeat in milliseconds. */
  $_heartErroDealy = 2000;
  /** Number of heartbeats in a row without an answer. */
  $_heartErroCount = 0;
  /** See `f_setIgnoreId`. */
  $_ignoreProtocl: number | null = null;

  $_connnectFun: CallBackInfo_T | null = null;
  $_lossFun: CallBackInfo_T | null = null;
  $_breakNetCall: CallBackInfo_T | null = null;
  private slowFun: ((isSlow: boolean) => void) | null = null;
  private isSlow = false;

  constructor() {
    openRequests.connectionLost();
  }

  set f_isWss(v: boolean) {
    this.$_isWss = v;
  }
  get f_isConnected(): boolean {
    return this.$_socket !== null && this.$_isConnected;
  }
  /** True if the connection is open and the role has entered the game on it. */
  get f_isEntered(): boolean {
    return this.f_isConnected && !this.isEntering;
  }
  /**
   * True while files are being downloaded. On a slow network, they delay the messages of the server, so its silence
   * does not mean that the connection is lost.
   */
  get isDownloading(): boolean {
    const now = getTimer();
    return now - Manager_T.$_loader.lastDataAt < this.$_heartErroDealy && now - this.lastFrameAt < MAX_DOWNLOAD_DELAY;
  }
  /** Milliseconds to wait for the answer to a heartbeat. */
  private get heartbeatTimeout(): number {
    return Math.max(this.$_heartErroDealy, Math.min(HEARTBEAT_TIMEOUT_FACTOR * this.roundTrip, MAX_HEARTBEAT_TIMEOUT));
  }
  /** True while responses may still arrive. The server does not answer some requests, so this ends after a timeout. */
  get f_isWaiting(): boolean {
    if (this.waitingPackets.length || this.$_pkgs.length || openRequests.f_isWaiting) return true;
    return this.unansweredSince > 0 && getTimer() - this.unansweredSince < RESPONSE_TIMEOUT;
  }

  /** `fun` is called each time that a connection has opened, immediately after the greeting has been sent. */
  f_onConnnectCB(fun: () => void, thisObject?: unknown): void {
    this.$_connnectFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /** `fun` is called when the player should be told that the connection is lost. */
  f_openReconnect(fun: () => void, thisObject?: unknown): void {
    this.$_lossFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /**
   * `fun` is called when something is sent without a connection. It is also called when the connection is lost before
   * the response to a request that spends, claims or changes something has arrived. Its argument is then the kind of
   * the request.
   */
  f_addBreakNetSendFun(fun: (unanswered?: RequestKind) => void, thisObject?: unknown): void {
    this.$_breakNetCall = CallBackInfo_T.f_create(fun, thisObject);
  }
  /**
   * `fun` is called with true if the response to a request that spends, claims or changes something takes long, and
   * with false when no such response is awaited any more.
   */
  f_onSlow(fun: (isSlow: boolean) => void): void {
    this.slowFun = fun;
  }
  f_setAutoReconnect(v: boolean): void {
    this.$_canAutoReconnect = v;
  }
  /**
   * Sets the id of one message, normally the heartbeat. If this message is sent without a connection, the player is not
   * told that the connection is lost.
   */
  f_setIgnoreId(protocol: number): void {
    this.$_ignoreProtocl = protocol;
  }
  /**
   * Turns on heartbeats. `interval` is the silence in milliseconds after which one is sent. `wait` is the minimum time
   * in milliseconds to wait for its answer.
   */
  f_setHeart(protocol: number, interval = 5000, wait = 2000): void {
    this.$_heartId = protocol;
    this.$_heartInterval = interval;
    this.$_heartErroDealy = wait;
    this.$_heartErroCount = 0;
  }

  /**
   * Sets the ids of the requests with which the role enters the game. On each new connection, only these are sent until
   * `f_enter` is called. All others wait, even if the connection is lost again in between, so a player with open
   * screens does not notice a short interruption.
   */
  f_setEntry(protocols: readonly number[]): void {
    this.entryIds = protocols;
  }
  /** Call when the role has entered the game. Sends the requests that have waited for this. */
  f_enter(): void {
    this.isEntering = false;
    for (const packet of this.waitingPackets.splice(0)) this.transmit(packet);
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

  /** Counts a packet that is being sent. */
  f_addVerify(): void {
    this.$_verify = (this.$_verify + 1) % 128;
  }

  f_connect(ip: string, port: number): void {
    this.$_ip = ip;
    this.$_port = port;
    // An earlier refusal or kick by the server may have set it to false.
    this.$_needReconnect = true;
    Manager_T.$_render.f_add(this.f_render, this);
    this.open();
  }

  /** Closes the connection. If `stopTimers` is false, the waiting requests are kept for the next connection. */
  f_close(stopTimers = true): void {
    if (stopTimers) {
      this.$_ip = '';
      for (const fun of [
        this.f_render,
        this.f_onopenHandler,
        this.f_renderReconnect,
        this.f_openTimedOut,
        this.f_checkSystemHeart,
        this.f_heartReceviePass,
        this.f_checkSlow,
      ]) {
        Manager_T.$_render.f_remove(fun, this);
      }
      for (const packet of this.waitingPackets.splice(0)) packet.f_pool();
    }
    const unanswered = openRequests.connectionLost(this.waitingPackets);
    if (unanswered && !stopTimers) this.$_breakNetCall?.f_callSafely([unanswered]);
    this.setSlow(false);
    const socket = this.$_socket;
    this.$_socket = null;
    this.$_isConnected = false;
    this.unansweredSince = 0;
    this.heartSentAt = 0;
    for (const frame of this.$_pkgs) frame.f_pool();
    this.$_pkgs = [];
    socket?.offAll(this);
    socket?.close();
  }

  /**
   * Returns false if the request was dropped. `request` is a packet, or the id of a message without fields. Without a
   * connection, `failed` is called and the request is dropped. A request that spends or claims is also dropped while
   * the same request waits for its response.
   */
  f_send(request: TCPPacketOut_T | number, failed?: () => void, thisObject?: unknown, cmd?: BaseCMD_T): boolean {
    if (this.f_isConnected) {
      const packet = typeof request === 'number' ? TCPPacketOut_T.f_create(request) : request;
      const answers = cmd?.f_once ?? (cmd?.f_isChange ? [cmd.f_protocol] : null);
      if (answers) {
        const body = new Uint8Array(packet.f_buffer).subarray(TCPPacketOut_T.$_COMMON_TOTAL_LEN).join();
        if (!openRequests.add(packet, answers, body, cmd?.f_once ? 'once' : 'change')) {
          packet.f_pool();
          return false;
        }
        Manager_T.$_render.f_add(this.f_sendExtraHeartbeat, this, HEARTBEAT_DELAY, 1);
        Manager_T.$_render.f_add(this.f_checkSlow, this, SLOW_RESPONSE, 1);
      }
      if (request === this.$_heartId) openRequests.addHeartbeat(packet);
      if (this.isEntering && !this.entryIds.includes(packet.f_protocol)) this.waitingPackets.push(packet);
      else this.transmit(packet);
      return true;
    }
    if (failed) CallBackInfo_T.f_create(failed, thisObject).f_callSafely();
    // A feature may still send something after the player has left the server. Then there is no connection to restore.
    if (this.$_ip) {
      if (request !== this.$_heartId) this.$_breakNetCall?.f_callSafely();
      if (request !== this.$_ignoreProtocl) this.$_lossFun?.f_callSafely();
      Manager_T.$_render.f_add(this.f_renderReconnect, this, RECONNECT_DELAY, 1, undefined, true, true);
    }
    if (typeof request !== 'number') request.f_pool();
    return false;
  }

  /**
   * Calls `fun` when the server has processed all requests so far. Does not call it if the connection is lost before
   * that.
   */
  f_whenProcessed(fun: () => void): void {
    if (!this.f_isConnected || this.$_heartId === null) return;
    const packet = TCPPacketOut_T.f_create(this.$_heartId);
    openRequests.addHeartbeat(packet, fun);
    if (this.isEntering) this.waitingPackets.push(packet);
    else this.transmit(packet);
  }
  /** Sends a heartbeat after a request, because the server may not answer the request itself. */
  private f_sendExtraHeartbeat(): void {
    if (openRequests.f_isWaiting) this.f_whenProcessed(() => {});
  }
  /**
   * Called `SLOW_RESPONSE` milliseconds after a request that spends, claims or changes something. Reports if a response
   * is still missing.
   */
  f_checkSlow(): void {
    if (openRequests.f_isWaiting) this.setSlow(true);
  }
  private setSlow(isSlow: boolean): void {
    if (isSlow === this.isSlow) return;
    this.isSlow = isSlow;
    this.slowFun?.(isSlow);
  }

  private transmit(packet: TCPPacketOut_T): void {
    openRequests.markSent(packet);
    if (packet.f_protocol === this.$_heartId && !this.heartSentAt) this.heartSentAt = this.runningTime;
    if (!this.unansweredSince || getTimer() - this.unansweredSince >= RESPONSE_TIMEOUT)
      this.unansweredSince = getTimer();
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
      this.lastFrameAt = getTimer();
      this.$_socket = socket;
      socket.on('open', this.onOpen, this);
      socket.on('message', this.onMessage, this);
      socket.on('close', this.onClose, this);
      socket.on(EventType.IO_ERROR, this.onError, this);
      Manager_T.$_render.f_add(this.f_openTimedOut, this, this.openTimeout, 1, undefined, true);
      socket.connect(url);
    } catch (error) {
      // The socket raises no event after this error.
      log(LogType_T.$_ERROR, 'socket error ...', error);
      this.connectionLost();
    }
  }

  private onOpen(): void {
    log(LogType_T.$_DEBUG, 'socket connnect successful ...');
    Manager_T.$_render.f_remove(this.f_openTimedOut, this);
    this.openTimeout = OPEN_TIMEOUT;
    this.$_isConnected = true;
    this.hasReceived = false;
    this.isEntering = this.entryIds.length > 0;
    this.$_isReconnecting = false;
    if (this.$_reConnectCount > 0) this.$_isSocketReConnect = true;
    this.$_reConnectCount = 0;
    this.$_checkStateCount = 0;
    if (this.$_socket?.connected) this.sendGreeting();
    else Manager_T.$_render.f_add(this.f_onopenHandler, this, 100, 0, undefined, true);
  }

  /** Waits until the socket accepts data. On some platforms, it raises the `open` event too early. */
  f_onopenHandler(): void {
    this.$_checkStateCount++;
    if (this.$_checkStateCount <= 10 && !this.$_socket?.connected) return;
    Manager_T.$_render.f_remove(this.f_onopenHandler, this);
    this.sendGreeting();
  }

  private sendGreeting(): void {
    this.$_verify = 0;
    if (!this.$_socket?.connected) globalThis.alert?.('登录失败，请刷新重新登录。');
    else if (this.$_handContent) {
      const text = Manager_T.$_pool.f_createByteArray();
      text.writeUTFBytes(this.$_handContent);
      try {
        this.$_socket.send(text.f_buffer);
      } catch {
        // A close event follows and starts the next attempt.
      }
      Manager_T.$_pool.f_pushByteArray(text);
    }
    this.$_connnectFun?.f_callSafely();
    this.resetHeart();
  }

  private onMessage(e: EngineEvent): void {
    const frame = Manager_T.$_pool.f_create(TCPPacketIn_T);
    frame.f_setArrayBuffer(e.data as ArrayBuffer);
    this.$_pkgs.push(frame);
    this.hasReceived = true;
    this.unansweredSince = 0;
    this.lastFrameAt = getTimer();
    this.resetHeart();
  }
  private onClose(): void {
    log(LogType_T.$_ERROR, 'socket close ...');
    this.connectionLost();
  }
  private onError(): void {
    log(LogType_T.$_ERROR, 'socket error ...');
    this.connectionLost();
  }
  /**
   * Gives up an attempt to open the connection that takes too long. An attempt that began while the network was down
   * would otherwise keep waiting long after the network is available again.
   */
  f_openTimedOut(): void {
    if (this.isDownloading) {
      Manager_T.$_render.f_add(this.f_openTimedOut, this, this.$_heartErroDealy, 1, undefined, true);
      return;
    }
    log(LogType_T.$_DEBUG, 'socket late ...');
    this.openTimeout = LONG_OPEN_TIMEOUT;
    this.dropDeadConnection();
  }

  /** Called every tick. Reads the frames that have arrived. */
  f_render(elapsed = 0): void {
    if (elapsed <= MAX_TICK_TIME) this.runningTime += elapsed;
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
      // A message may close the connection. The rest of the frame is ignored then.
      while (this.f_isConnected && frame.position < frame.length) {
        const count = frame.readUnsignedShort();
        frame.f_protocol = frame.readShort();
        frame.f_end = frame.position + count;
        if (frame.f_end > frame.length) {
          throw new RangeError(
            `${protocolName(frame.f_protocol)}: the frame has only ${frame.bytesAvailable} of ${count} bytes`,
          );
        }
        this.f_receive(frame);
        frame.position = frame.f_end;
      }
    } catch (error) {
      faults.report('socket frame', error);
    }
  }

  /** Passes the packet to its message class. Errors are caught, so that the next packet is still read. */
  f_receive(packet: TCPPacketIn_T): void {
    openRequests.messageArrived(packet.f_protocol);
    if (packet.f_protocol !== this.$_heartId) this.lastMessageAt = getTimer();
    else if (this.heartSentAt) {
      this.roundTrip = Math.max(this.runningTime - this.heartSentAt, ROUND_TRIP_DECAY * this.roundTrip);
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
      // This is normal if the server is newer than the client. Otherwise the server sends other fields than declared.
      const unread = packet.f_end - packet.position;
      if (unread) log(LogType_T.$_DEBUG, `${protocolName(packet.f_protocol)}: ${unread} bytes were not read`);
    } catch (error) {
      faults.report(`${cmd.constructor.name} ${protocolName(packet.f_protocol)}`, error);
    }
  }

  private resetHeart(): void {
    this.$_heartErroCount = 0;
    Manager_T.$_render.f_remove(this.f_heartReceviePass, this);
    Manager_T.$_render.f_add(this.f_checkSystemHeart, this, this.$_heartInterval, 1, undefined, true);
  }
  /** Called when the server has been silent. Sends a heartbeat. */
  f_checkSystemHeart(): void {
    if (this.$_heartId === null) return;
    Manager_T.$_render.f_add(this.f_heartReceviePass, this, this.heartbeatTimeout, 1, undefined, true);
    this.f_send(this.$_heartId);
  }
  /** Called when a heartbeat was not answered in time. */
  f_heartReceviePass(): void {
    if (this.isDownloading) {
      Manager_T.$_render.f_add(this.f_heartReceviePass, this, this.$_heartErroDealy, 1, undefined, true);
      return;
    }
    this.$_heartErroCount++;
    if (this.$_heartErroCount < 2) {
      this.f_checkSystemHeart();
      return;
    }
    this.f_reconnectNow();
  }

  /** Closes a connection that does not work any more, and opens another one. */
  f_reconnectNow(): void {
    // The server may be slow instead of dead. Wait longer on the next connection, because the player could otherwise
    // never log in. The next answers to heartbeats correct this value.
    if (!this.hasReceived && this.heartSentAt) {
      this.roundTrip = Math.max(this.roundTrip, this.runningTime - this.heartSentAt);
    }
    this.$_lossFun?.f_callSafely();
    this.dropDeadConnection();
  }
  /**
   * Closes the connection and starts the next attempt. Also repeats file requests that no longer receive data, because
   * their connections are probably dead, too.
   */
  private dropDeadConnection(): void {
    this.connectionLost();
    Manager_T.$_loader.restartStalled(2 * this.heartbeatTimeout);
  }

  private connectionLost(): void {
    Manager_T.$_render.f_remove(this.f_checkSystemHeart, this);
    Manager_T.$_render.f_remove(this.f_heartReceviePass, this);
    Manager_T.$_render.f_remove(this.f_onopenHandler, this);
    Manager_T.$_render.f_remove(this.f_openTimedOut, this);
    this.f_close(false);
    this.$_isReconnecting = false;
    if (!this.$_canAutoReconnect) return;
    const steps = Math.max(1, this.$_reConnectCount - ATTEMPTS_BEFORE_MESSAGE + 1);
    const delay = Math.min(steps * RECONNECT_DELAY, MAX_RECONNECT_DELAY);
    Manager_T.$_render.f_add(this.f_renderReconnect, this, delay, 1, undefined, true);
  }

  /** Makes one attempt to reopen the connection. `restart` first resets the number of attempts. */
  f_renderReconnect(_elapsed = 0, restart = false): void {
    if (this.f_isConnected || !this.$_ip || !this.$_needReconnect || this.$_isReconnecting) return;
    this.$_isReconnecting = true;
    if (restart) this.$_reConnectCount = 0;
    this.$_reConnectCount++;
    log(LogType_T.$_DEBUG, 'restart connecting socket ...', this.$_reConnectCount);
    this.open();
    if (this.$_reConnectCount > ATTEMPTS_BEFORE_MESSAGE) this.$_lossFun?.f_callSafely();
  }
}

function log(level: number, ...parts: unknown[]): void {
  Manager_T.$_log.f_trace(level, ...parts);
}
