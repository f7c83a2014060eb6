import { endLongPresses } from '../../framework/longPresses';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

interface OpenRequest {
  protocol: number;
  /** Ids of the messages that count as a response. */
  answers: readonly number[];
  /** The encoded request, to recognise a repetition. Undefined for heartbeats, which may be repeated. */
  body?: string;
  /** Null once the packet has been sent. */
  packet: TCPPacketOut_T | null;
  /** Called when the server has processed the request. */
  then?: () => void;
}

/**
 * Requests that spend or claim something and wait for their response. They prevent a second tap, or a button that is
 * held down, from sending the same request again while the screen still shows the old state.
 *
 * The server processes the requests of a connection in order. So a response also completes all requests that were sent
 * earlier, including those that the server never answers.
 */
class OpenRequests {
  private requests: OpenRequest[] = [];

  /** Returns false if the same request is already waiting. */
  add(packet: TCPPacketOut_T, answers: readonly number[], body: string): boolean {
    const protocol = packet.f_protocol;
    if (this.requests.some((request) => request.protocol === protocol && request.body === body)) return false;
    this.requests.push({ protocol, answers, body, packet });
    return true;
  }
  /** Adds a heartbeat, which the server always answers. */
  addHeartbeat(packet: TCPPacketOut_T, then?: () => void): void {
    const protocol = packet.f_protocol;
    this.requests.push({ protocol, answers: [protocol], packet, then });
  }
  /** Whether any request with this protocol id is waiting. */
  has(protocol: number): boolean {
    return this.requests.some((request) => request.protocol === protocol);
  }
  get f_isWaiting(): boolean {
    return this.requests.some(({ body }) => body !== undefined);
  }

  /** Call when the packet is sent. */
  markSent(packet: TCPPacketOut_T): void {
    const request = this.requests.find((request) => request.packet === packet);
    if (request) request.packet = null;
  }
  /** Call when a message has arrived. It completes the oldest request that it can answer. */
  messageArrived(protocol: number): void {
    this.complete(this.requests.findIndex(({ answers, packet }) => !packet && answers.includes(protocol)));
  }
  /**
   * Call when the server has refused a request with a notice. A notice does not name the request, so this completes the
   * oldest one.
   */
  noticeArrived(): void {
    endLongPresses();
    this.complete(this.requests.findIndex(({ body, packet }) => !packet && body !== undefined));
  }
  private complete(i: number): void {
    if (i < 0) return;
    const over = this.requests.filter(({ packet }, at) => !packet && at <= i);
    this.requests = this.requests.filter((request) => !over.includes(request));
    for (const { then } of over) then?.();
  }
  /**
   * Call when the connection is lost. Removes all requests except those whose packets are still waiting to be sent.
   * Returns true if a request that had been sent was still unanswered.
   */
  connectionLost(waiting: readonly TCPPacketOut_T[] = []): boolean {
    const { requests } = this;
    this.requests = requests.filter(({ packet }) => packet && waiting.includes(packet));
    return requests.some(({ body, packet }) => body !== undefined && !packet);
  }
}

/** The requests of the single connection to the game server. */
export const openRequests = new OpenRequests();
