import { endLongPresses } from '../../framework/longPresses';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

/** `once` for requests that spend or claim something, `change` for others that change something. See `message.ts`. */
export type RequestKind = 'once' | 'change';

interface OpenRequest {
  protocol: number;
  /** Ids of the messages that count as a response. */
  answers: readonly number[];
  /** Undefined for heartbeats. */
  kind?: RequestKind;
  /** The encoded request, to recognise a repetition. Undefined for heartbeats. */
  body?: string;
  /** The packet while it waits to be sent, then null. */
  packet: TCPPacketOut_T | null;
  /** Called when the server has processed the request. */
  onProcessed?: () => void;
}

/**
 * Requests that spend, claim or change something and wait for their response. Those that spend or claim are not sent
 * again meanwhile: a second tap, or a button that is held down, would repeat them while the screen still shows the old
 * state.
 *
 * The server processes the requests of a connection in order. So a response also completes all requests that were sent
 * earlier. The server does not answer some requests. The response to the next heartbeat completes these, so heartbeats
 * are listed here as well.
 */
class OpenRequests {
  private requests: OpenRequest[] = [];

  /** Returns false if the kind is `once` and the same request is already waiting. */
  add(packet: TCPPacketOut_T, answers: readonly number[], body: string, kind: RequestKind): boolean {
    const protocol = packet.f_protocol;
    const isWaiting = this.requests.some((request) => request.protocol === protocol && request.body === body);
    if (kind === 'once' && isWaiting) return false;
    this.requests.push({ protocol, answers, kind, body, packet });
    return true;
  }
  /** `onProcessed` is called when the server has processed the heartbeat and all requests before it. */
  addHeartbeat(packet: TCPPacketOut_T, onProcessed?: () => void): void {
    const protocol = packet.f_protocol;
    this.requests.push({ protocol, answers: [protocol], packet, onProcessed });
  }
  /** Whether any request with this protocol id is waiting. */
  has(protocol: number): boolean {
    return this.requests.some((request) => request.protocol === protocol);
  }
  /** Whether any request except heartbeats is waiting. */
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
   * Call when the server has refused a request by sending a `ChatNoticeCMD` with an error code. This message does not
   * name the request, so the oldest request is completed.
   */
  noticeArrived(): void {
    endLongPresses();
    this.complete(this.requests.findIndex(({ body, packet }) => !packet && body !== undefined));
  }
  /** Completes the request with this index and all that were sent before it. Does nothing for -1. */
  private complete(index: number): void {
    if (index < 0) return;
    const completed = this.requests.filter(({ packet }, i) => !packet && i <= index);
    this.requests = this.requests.filter((request) => !completed.includes(request));
    for (const { onProcessed } of completed) onProcessed?.();
  }
  /**
   * Call when the connection is lost. Removes all requests except those whose packets are in `waiting`, because these
   * will be sent on the next connection. Returns the kind of the requests that had been sent and were still unanswered:
   * `once` if at least one was of this kind. Returns undefined if there were none.
   */
  connectionLost(waiting: readonly TCPPacketOut_T[] = []): RequestKind | undefined {
    const kinds = this.requests.filter(({ packet }) => !packet).map(({ kind }) => kind);
    this.requests = this.requests.filter(({ packet }) => packet && waiting.includes(packet));
    return (['once', 'change'] as const).find((kind) => kinds.includes(kind));
  }
}

/** The requests of the single connection to the game server. */
export const openRequests = new OpenRequests();
