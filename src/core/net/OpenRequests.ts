import { endLongPresses } from '../../framework/longPresses';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

interface OpenRequest {
  protocol: number;
  /** The messages that answer it. */
  answers: readonly number[];
  /** A question for a sign of life spends nothing and has none. */
  body?: string;
  /** Until it leaves. */
  packet: TCPPacketOut_T | null;
  /** Runs when the server has come to it. */
  then?: () => void;
}

/**
 * Requests that spend or claim and wait for their answer. A second tap, or a button that is held, would send the same
 * again while the screen still shows what was there before.
 *
 * The server answers one connection in order: what it has answered ends all that left before, also what it never answers.
 */
class OpenRequests {
  private requests: OpenRequest[] = [];

  /** False when the same is there already. */
  add(packet: TCPPacketOut_T, answers: readonly number[], body: string): boolean {
    const protocol = packet.f_protocol;
    if (this.requests.some((request) => request.protocol === protocol && request.body === body)) return false;
    this.requests.push({ protocol, answers, body, packet });
    return true;
  }
  /** A heartbeat, whose answer comes for sure. */
  addSign(packet: TCPPacketOut_T, then?: () => void): void {
    const protocol = packet.f_protocol;
    this.requests.push({ protocol, answers: [protocol], packet, then });
  }
  /** Whether any request of a message waits. */
  has(protocol: number): boolean {
    return this.requests.some((request) => request.protocol === protocol);
  }
  get f_isWaiting(): boolean {
    return this.requests.some(({ body }) => body !== undefined);
  }

  /** A packet goes on its way. */
  leave(packet: TCPPacketOut_T): void {
    const request = this.requests.find((request) => request.packet === packet);
    if (request) request.packet = null;
  }
  /** A message has come: it answers the oldest request that it can. */
  answer(protocol: number): void {
    this.end(this.requests.findIndex(({ answers, packet }) => !packet && answers.includes(protocol)));
  }
  /** The server has refused something by a notice, which does not say what. */
  refuse(): void {
    endLongPresses();
    this.end(this.requests.findIndex(({ body, packet }) => !packet && body !== undefined));
  }
  private end(i: number): void {
    if (i < 0) return;
    const over = this.requests.filter(({ packet }, at) => !packet && at <= i);
    this.requests = this.requests.filter((request) => !over.includes(request));
    for (const { then } of over) then?.();
  }
  /** The line is lost, and no answer comes any more but for what has not left yet. True when one was awaited. */
  clear(waiting: readonly TCPPacketOut_T[] = []): boolean {
    const { requests } = this;
    this.requests = requests.filter(({ packet }) => packet && waiting.includes(packet));
    return requests.some(({ body, packet }) => body !== undefined && !packet);
  }
}

/** Of the one connection to the game server. */
export const openRequests = new OpenRequests();
