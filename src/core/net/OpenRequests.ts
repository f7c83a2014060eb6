import { clock } from '../../engine';
import type { BaseCMD_T } from './BaseCMD_T';
import { TCPPacketOut_T } from './TCPPacketOut_T';

/** So long an answer may take, in milliseconds: some refusals never come. */
const PATIENCE = 10_000;

interface OpenRequest {
  protocol: number;
  /** The messages that answer it. */
  answers: readonly number[];
  body: string;
  ask: Record<string, unknown>;
  /** Until it leaves. */
  packet: TCPPacketOut_T | null;
  until: number;
}

/**
 * Requests that spend or claim and wait for their answer. A second tap, or a button that is held, would send the same
 * again while the screen still shows what was there before.
 */
class OpenRequests {
  private requests: OpenRequest[] = [];

  /** False when the same is there already. */
  add(packet: TCPPacketOut_T, cmd: BaseCMD_T): boolean {
    const protocol = cmd.f_protocol;
    const body = new Uint8Array(packet.f_buffer).subarray(TCPPacketOut_T.$_COMMON_TOTAL_LEN).join();
    if (this.current.some((request) => request.protocol === protocol && request.body === body)) return false;
    const until = Number.POSITIVE_INFINITY;
    this.requests.push({ protocol, answers: cmd.f_once ?? [], body, ask: { ...cmd }, packet, until });
    return true;
  }
  /** Whether any request of a message waits. */
  has(protocol: number): boolean {
    return this.current.some((request) => request.protocol === protocol);
  }
  get f_isWaiting(): boolean {
    return this.current.length > 0;
  }
  private get current(): OpenRequest[] {
    this.requests = this.requests.filter(({ until }) => clock.now() < until);
    return this.requests;
  }

  /** A packet goes on its way. */
  leave(packet: TCPPacketOut_T): void {
    const request = this.requests.find((request) => request.packet === packet);
    if (request) Object.assign(request, { packet: null, until: clock.now() + PATIENCE });
  }
  /** A message has come: it answers the oldest request that it fits. */
  answer(protocol: number, answer: object): void {
    const i = this.requests.findIndex(
      ({ answers, ask, packet }) => !packet && answers.includes(protocol) && fits(ask, answer),
    );
    if (i >= 0) this.requests.splice(i, 1);
  }
  /** The line is lost, and no answer comes any more but for what has not left yet. */
  clear(waiting: readonly TCPPacketOut_T[] = []): void {
    this.requests = this.requests.filter(({ packet }) => packet && waiting.includes(packet));
  }
}

/** Of the one connection to the game server. */
export const openRequests = new OpenRequests();

/** Most answers repeat what was asked, its id first. The same message may also tell of something else unasked. */
function fits(ask: Record<string, unknown>, answer: object): boolean {
  const repeated = Object.entries(answer).find(([name, value]) => name in ask && typeof value !== 'object');
  return !repeated || repeated[1] === ask[repeated[0]];
}
