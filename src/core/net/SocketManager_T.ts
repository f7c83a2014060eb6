import { getTimer } from '../../engine/clock';
import { type EngineEvent, EventType, faults } from '../../engine/events';
import { SocketClient } from '../../engine/net';
import { CallBackInfo_T } from '../../framework/CallBackInfo_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BaseCMD_T } from './BaseCMD_T';
import { protocolName } from './Protocol';
import { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/** Text that the client sends first on every connection. The game server expects it. */
export const GREETING = 'QUORVALE/GAME-CLIENT/01';

/** After this many failed attempts in a row, the player is told. */
const ATTEMPTS_BEFORE_MESSAGE = 10;
/** Milliseconds between two attempts. */
const RECONNECT_DELAY = 100;
/** While files are being downloaded, the server's messages may arrive late by up to this number of milliseconds. */
const MAX_DOWNLOAD_DELAY = 60_000;

/**
 * The single connection to the game server. Incoming frames (`TCPPacketIn_T`) are queued, and read in their order on
 * the next tick; each packet is read by the message class that is registered for its id. If the server is silent,
 * heartbeats are sent. A lost connection is reopened until that succeeds, unless `$_needReconnect` is false.
 */
export class SocketManager_T {
  $_handContent = GREETING;
  $_isWss = false;
  $_ip = '';
  $_port = 0;
  $_socket: SocketClient | null = null;
  $_isConnected = false;
  /** Number of the next packet: 0 to 127, then 0 again. */
  $_verify = 0;
  readonly $_cmds = new Map<number, BaseCMD_T>();
  /** Frames that have arrived and are read on the next tick. */
  $_pkgs: TCPPacketIn_T[] = [];
  /** When the last frame arrived or the connection was opened, in milliseconds since the engine started. */
  lastFrameAt = 0;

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
  /** Milliseconds to wait for an answer to a heartbeat. */
  $_heartErroDealy = 2000;
  /** Number of heartbeats in a row without an answer. */
  $_heartErroCount = 0;
  /** Number of heartbeats on this connection. */
  heartbeats = { sent: 0, answered: 0 };
  /**
   * Whether the role has entered the game on this connection. Before that, the server answers heartbeats, but may ignore
   * the requests of features.
   */
  isInGame = false;
  /** See `f_setIgnoreId`. */
  $_ignoreProtocl: number | null = null;

  $_connnectFun: CallBackInfo_T | null = null;
  $_lossFun: CallBackInfo_T | null = null;
  $_breakNetCall: CallBackInfo_T | null = null;

  set f_isWss(v: boolean) {
    this.$_isWss = v;
  }
  get f_isConnected(): boolean {
    return this.$_socket !== null && this.$_isConnected;
  }

  /** `fun` is called each time that a connection has opened, immediately after the greeting has been sent. */
  f_onConnnectCB(fun: () => void, thisObject?: unknown): void {
    this.$_connnectFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /** `fun` is called when the player should be told that the connection is lost. */
  f_openReconnect(fun: () => void, thisObject?: unknown): void {
    this.$_lossFun = CallBackInfo_T.f_create(fun, thisObject);
  }
  /** `fun` is called when something is sent without a connection. */
  f_addBreakNetSendFun(fun: () => void, thisObject?: unknown): void {
    this.$_breakNetCall = CallBackInfo_T.f_create(fun, thisObject);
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
   * Turns on heartbeats. `interval` is the silence in milliseconds after which one is sent. `wait` is the time in
   * milliseconds to wait for its answer.
   */
  f_setHeart(protocol: number, interval = 5000, wait = 2000): void {
    this.$_heartId = protocol;
    this.$_heartInterval = interval;
    this.$_heartErroDealy = wait;
    this.$_heartErroCount = 0;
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

  /** Sends a heartbeat and returns its number. When `heartbeats.answered` reaches it, the server has answered it. */
  sendHeartbeat(): number {
    if (this.$_heartId === null) return Infinity;
    this.f_send(this.$_heartId);
    return this.heartbeats.sent;
  }

  /** Counts a packet that is being sent. */
  f_addVerify(): void {
    this.$_verify = (this.$_verify + 1) % 128;
  }

  f_connect(ip: string, port: number): void {
    this.$_ip = ip;
    this.$_port = port;
    // An earlier refusal by the server has set it to false.
    this.$_needReconnect = true;
    Manager_T.$_render.f_add(this.f_render, this);
    this.open();
  }

  f_close(stopTimers = true): void {
    if (stopTimers) {
      const { f_render, f_onopenHandler, f_renderReconnect, f_checkSystemHeart, f_heartReceviePass } = this;
      for (const fun of [f_render, f_onopenHandler, f_renderReconnect, f_checkSystemHeart, f_heartReceviePass]) {
        Manager_T.$_render.f_remove(fun, this);
      }
    }
    const socket = this.$_socket;
    this.$_socket = null;
    this.$_isConnected = false;
    for (const frame of this.$_pkgs) frame.f_pool();
    this.$_pkgs = [];
    socket?.offAll(this);
    socket?.close();
  }

  /**
   * Sends a packet, or the id of a message without fields. Without a connection, `failed` is called, the request is
   * dropped and false is returned.
   */
  f_send(request: TCPPacketOut_T | number, failed?: () => void, thisObject?: unknown): boolean {
    if (!this.f_isConnected) {
      if (failed) CallBackInfo_T.f_create(failed, thisObject).f_callSafely();
      if (request !== this.$_heartId) this.$_breakNetCall?.f_callSafely();
      if (request !== this.$_ignoreProtocl) this.$_lossFun?.f_callSafely();
      Manager_T.$_render.f_add(this.f_renderReconnect, this, RECONNECT_DELAY, 1, undefined, true, true);
      if (typeof request !== 'number') request.f_pool();
      return false;
    }
    if (request === this.$_heartId) this.heartbeats.sent++;
    const packet = typeof request === 'number' ? TCPPacketOut_T.f_create(request) : request;
    try {
      packet.f_writePacketLenAndVerify();
      this.$_socket?.send(packet.f_buffer);
    } catch (error) {
      log(LogType_T.$_INFO, 'socket send ...', error);
    }
    packet.f_pool();
    return true;
  }

  private open(): void {
    log(LogType_T.$_DEBUG, 'start connecting socket ...');
    if (this.$_socket) return;
    const url = `${this.$_isWss ? 'wss' : 'ws'}://${this.$_ip}:${this.$_port}`;
    log(LogType_T.$_DEBUG, '************ connect socket ', url);
    const socket = new SocketClient();
    socket.on('open', this.onOpen, this);
    socket.on('message', this.onMessage, this);
    socket.on('close', this.onClose, this);
    socket.on(EventType.IO_ERROR, this.onError, this);
    socket.connect(url);
    this.$_socket = socket;
  }

  private onOpen(): void {
    log(LogType_T.$_DEBUG, 'socket connnect successful ...');
    this.$_isConnected = true;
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
    this.heartbeats = { sent: 0, answered: 0 };
    this.isInGame = false;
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

  /** Called every tick. Reads the frames that have arrived. */
  f_render(): void {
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
        this.f_receive(frame);
        frame.position = frame.f_end;
      }
    } catch (error) {
      faults.report('socket frame', error);
    }
  }

  /** Passes the packet to its message class. Errors are caught, so that the next packet is still read. */
  f_receive(packet: TCPPacketIn_T): void {
    const { sent, answered } = this.heartbeats;
    if (packet.f_protocol === this.$_heartId && answered < sent) this.heartbeats.answered++;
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
    this.lastFrameAt = getTimer();
    this.$_heartErroCount = 0;
    Manager_T.$_render.f_remove(this.f_heartReceviePass, this);
    Manager_T.$_render.f_add(this.f_checkSystemHeart, this, this.$_heartInterval, 1, undefined, true);
  }
  /** Called when the server has been silent. Sends a heartbeat. */
  f_checkSystemHeart(): void {
    if (this.$_heartId === null) return;
    Manager_T.$_render.f_add(this.f_heartReceviePass, this, this.$_heartErroDealy, 1, undefined, true);
    this.f_send(this.$_heartId);
  }
  /** Called when a heartbeat was not answered in time. */
  f_heartReceviePass(): void {
    const isDownloading = getTimer() - Manager_T.$_loader.lastDataAt < this.$_heartErroDealy;
    if (!isDownloading || getTimer() - this.lastFrameAt > MAX_DOWNLOAD_DELAY) this.$_heartErroCount++;
    if (this.$_heartErroCount < 2) {
      this.f_checkSystemHeart();
      return;
    }
    this.$_lossFun?.f_callSafely();
    this.connectionLost();
  }

  private connectionLost(): void {
    const socket = this.$_socket;
    // Read the last messages now, because `f_close` drops them. They may tell why the server has closed the connection,
    // such as a kick or a refused login. The client must not reconnect then.
    this.f_render();
    if (this.$_socket !== socket) return;
    for (const fun of [this.f_checkSystemHeart, this.f_heartReceviePass, this.f_onopenHandler]) {
      Manager_T.$_render.f_remove(fun, this);
    }
    this.f_close(false);
    this.$_isReconnecting = false;
    if (this.$_canAutoReconnect) {
      Manager_T.$_render.f_add(this.f_renderReconnect, this, RECONNECT_DELAY, 1, undefined, true);
    }
  }

  /** Makes one attempt to reopen the connection. `restart` first resets the number of attempts. */
  f_renderReconnect(_elapsed = 0, restart = false): void {
    if (this.f_isConnected || !this.$_needReconnect || this.$_isReconnecting) return;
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
