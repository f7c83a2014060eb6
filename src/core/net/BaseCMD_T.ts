import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { TCPPacketIn_T } from './TCPPacketIn_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/**
 * The base of every message. One instance a protocol id sends all its requests and reads all its answers: set the
 * request's fields on it, then `f_send`.
 */
export class BaseCMD_T {
  $_protocol = 0;

  get f_protocol(): number {
    return this.$_protocol;
  }
  /** Set on what spends or claims: the ids of the messages by which the server answers it. */
  get f_once(): readonly number[] | null {
    return null;
  }
  /** While false, `f_send` does nothing. */
  get f_canSend(): boolean {
    return true;
  }

  /** Writes the body of the request. */
  f_processOut(_packet: TCPPacketOut_T): void {}
  /** Reads the body of an answer or push; the packet stands at its first byte. */
  f_receive(_packet: TCPPacketIn_T): void {}

  /** Whether it was sent. `failed` runs when there is no connection at the moment. */
  f_send(failed?: () => void, thisObject?: unknown): boolean {
    if (!this.f_canSend) return false;
    const packet = TCPPacketOut_T.f_create(this.$_protocol);
    this.f_processOut(packet);
    Manager_T.$_log.f_trace(LogType_T.$_DEBUG, '========== send: ', this.$_protocol);
    return Manager_T.$_socket.f_send(packet, failed, thisObject, this);
  }
}
