/*
 * Turns a section of a byte buffer into readable text, one line per 16 bytes, under an optional
 * title.
 */
import type { ByteArrayExtend_T } from '../ByteArrayExtend_T';

const BYTES_PER_LINE = 16;

export class ByteUtil_T {
  /** Formats bytes as lines of 16, in hexadecimal and as characters. */
  static f_toHexDump(title: string | null, buffer: ByteArrayExtend_T, offset: number, length: number): string {
    // `subarray` clamps the range, so a `length` beyond the end gives a shorter dump.
    const bytes = new Uint8Array(buffer.f_buffer).subarray(offset, offset + length);
    let dump = title ? `${title}\n` : '';
    for (let at = 0; at < bytes.length; at += BYTES_PER_LINE) {
      const line = [...bytes.subarray(at, at + BYTES_PER_LINE)];
      const hex = line.map((b) => `${b.toString(16).padStart(2, '0')} `).join('');
      const characters = line.map((b) => (b >= 32 && b <= 127 ? String.fromCharCode(b) : '.')).join('');
      // Pads a short last line, so its characters stay aligned: 3 bytes fill only 9 of 48 columns.
      dump += `${hex.padEnd(BYTES_PER_LINE * 3)}  ${characters.padEnd(BYTES_PER_LINE)}\n`;
    }
    return dump;
  }
}
