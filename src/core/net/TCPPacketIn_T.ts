import { protectText } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';

/**
 * One WebSocket frame from the server. It consists of whole packets, each with the length of its body in bytes (u16),
 * the id of the message (i16) and the body.
 */
export class TCPPacketIn_T extends ByteArrayExtend_T {
  /** Id of the message that is being read. */
  f_protocol = 0;
  /** Position after the last byte of the body that is being read. */
  f_end = Number.POSITIVE_INFINITY;

  /**
   * Reads a text and escapes its markup, because players write names, chat and notices. Fields that may contain markup
   * use the `markup` codec, which does not call this method.
   */
  override readUTF(): string {
    return protectText(super.readUTF());
  }
  /** Throws an error if the message class has read bytes that belong to the next packet. */
  f_checkEnd(): void {
    if (this.position > this.f_end)
      throw new RangeError(`the message has read ${this.position - this.f_end} bytes beyond its body`);
  }
}
