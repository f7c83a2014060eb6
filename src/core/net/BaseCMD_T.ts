import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/**
 * Base class of all messages. Each protocol id has one instance. To send a request, set the fields of the instance and
 * call `f_send`.
 */
export class BaseCMD_T {
  $_protocol = 0;

  get f_protocol(): number {
    return this.$_protocol;
  }
  /** While false, `f_send` does nothing. */
  get f_canSend(): boolean {
    return true;
  }

  /** Writes the body of the request. */
  f_processOut(_packet: TCPPacketOut_T): void {}
  /** Reads the body of a response or push message. The packet is positioned at the first byte of the body. */
  f_receive(_packet: TCPPacketIn_T): void {}

  /** Returns false if the request was dropped. `failed` is called if there is no connection. */
  f_send(failed?: () => void, thisObject?: unknown): boolean {
    if (!this.f_canSend) return false;
    const packet = TCPPacketOut_T.f_create(this.$_protocol);
    this.f_processOut(packet);
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '========== send: ', this.$_protocol);
    return Manager_T.$_socket.f_send(packet, failed, thisObject);
  }
}
