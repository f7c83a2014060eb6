import { foreignText } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';

/**
 * One frame from the server: whole packets back to back, each the count of its body's bytes (u16), its protocol id
 * (i16) and the body.
 */
export class TCPPacketIn_T extends ByteArrayExtend_T {
  /** The id of the message being read. */
  f_protocol = 0;
  /** Where the body being read ends. */
  f_end = Number.POSITIVE_INFINITY;

  /** Players write names, chat and notices: what comes from the server is no markup unless its field says so. */
  override readUTF(): string {
    return foreignText(super.readUTF());
  }
  /** Throws when a reader has taken bytes that belong to the next packet. */
  f_checkEnd(): void {
    if (this.position > this.f_end) throw new RangeError(`body is ${this.position - this.f_end} bytes short`);
  }
}
