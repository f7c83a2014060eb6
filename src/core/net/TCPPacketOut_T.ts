import { unprotectText } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { Manager_T } from '../../framework/Manager_T';

/**
 * One request: the length of its body in bytes (u16), the id of the message (i16), the number of the packet (i8, called
 * `verify`) and the body.
 */
export class TCPPacketOut_T extends ByteArrayExtend_T {
  static readonly $_LENGTH_LEN = 2;
  static readonly $_PROTOCOL_LEN = 2;
  static readonly $_VERIFY_LEN = 1;
  static readonly $_COMMON_TOTAL_LEN = 5;

  f_protocol = 0;

  /** Creates a packet that is positioned at the start of its body. */
  static f_create(protocol: number): TCPPacketOut_T {
    const packet = Manager_T.$_pool.f_create(TCPPacketOut_T);
    packet.f_protocol = protocol;
    packet.position = TCPPacketOut_T.$_LENGTH_LEN;
    packet.writeShort(protocol);
    packet.position = TCPPacketOut_T.$_COMMON_TOTAL_LEN;
    return packet;
  }

  override writeUTF(v: string): void {
    super.writeUTF(unprotectText(v));
  }

  /**
   * Writes the length of the body and the number of the packet. Call immediately before sending, because the packets
   * are numbered in the order in which they are sent.
   */
  f_writePacketLenAndVerify(): void {
    const count = this.length - TCPPacketOut_T.$_COMMON_TOTAL_LEN;
    if (count > 65535) throw new RangeError(`the body of a request has ${count} bytes; the maximum is 65535`);
    this.position = 0;
    this.writeShort(count);
    this.position = TCPPacketOut_T.$_LENGTH_LEN + TCPPacketOut_T.$_PROTOCOL_LEN;
    this.writeByte(Manager_T.$_socket.$_verify);
    Manager_T.$_socket.f_addVerify();
    this.position = 0;
  }
}
