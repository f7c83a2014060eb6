import { PoolObject } from './PoolObject';

const decoder = new TextDecoder();
const encoder = new TextEncoder();
const TWO_32 = 4294967296;
const EMPTY = new Uint8Array(0);

/**
 * Growable buffer of binary data with a cursor. All numbers are big-endian. Reading beyond the end throws a RangeError,
 * so a truncated message or table never produces invented values.
 */
export class ByteArrayExtend_T extends PoolObject {
  #bytes: Uint8Array = EMPTY;
  #view: DataView = new DataView(EMPTY.buffer);
  #length = 0;
  #position = 0;

  constructor(content?: ArrayBuffer | Uint8Array) {
    super();
    if (content) this.f_setArrayBuffer(content);
  }

  get length(): number {
    return this.#length;
  }
  get position(): number {
    return this.#position;
  }
  /** A position beyond the end extends the content with zeros. */
  set position(v: number) {
    if (v > this.#length) this.extendTo(v);
    this.#position = v;
  }
  get bytesAvailable(): number {
    return this.#length - this.#position;
  }

  /** Replaces the content with a copy of this data and moves the cursor to the start. */
  f_setArrayBuffer(content: ArrayBuffer | Uint8Array): void {
    // `slice` of a Node buffer does not copy, so use the constructor.
    this.f_wrap(content instanceof Uint8Array ? new Uint8Array(content) : content.slice(0));
  }
  /** Like `f_setArrayBuffer`, but does not copy the data, so the caller must not modify the data later. */
  f_wrap(content: ArrayBuffer | Uint8Array): void {
    const { buffer, byteOffset, length } = content instanceof Uint8Array ? content : new Uint8Array(content);
    this.#bytes = new Uint8Array(buffer, byteOffset, length);
    this.#view = new DataView(buffer, byteOffset, length);
    this.#length = this.#bytes.length;
    this.#position = 0;
  }
  /** Reads the next bytes. The result shares its memory with this buffer. */
  f_readPart(count: number): Uint8Array {
    const at = this.startRead(count);
    return this.#bytes.subarray(at, at + count);
  }
  /** A copy of the content. */
  get f_buffer(): ArrayBuffer {
    return this.#bytes.slice(0, this.#length).buffer as ArrayBuffer;
  }
  set f_buffer(content: ArrayBuffer | Uint8Array) {
    this.f_setArrayBuffer(content);
  }
  clear(): void {
    this.#bytes = EMPTY;
    this.#view = new DataView(EMPTY.buffer);
    this.#length = 0;
    this.#position = 0;
  }

  override f_disposeSelf(): void {
    this.clear();
  }

  /** Extends the content to a length of `end` bytes if it is shorter. */
  private extendTo(end: number): void {
    if (end > this.#bytes.length) {
      const grown = new Uint8Array(Math.max(end, this.#bytes.length * 2, 64));
      grown.set(this.#bytes.subarray(0, this.#length));
      this.#bytes = grown;
      this.#view = new DataView(grown.buffer);
    }
    if (end > this.#length) this.#length = end;
  }
  /** Moves the cursor past the next `width` bytes and returns where they begin. Throws if the content ends earlier. */
  private startRead(width: number): number {
    const at = this.#position;
    if (width < 0 || at + width > this.#length) {
      throw new RangeError(`cannot read ${width} bytes at ${at}: the content has ${this.#length}`);
    }
    this.#position = at + width;
    return at;
  }
  /** Like `startRead`, but extends the content if it ends earlier. */
  private startWrite(width: number): number {
    const at = this.#position;
    this.extendTo(at + width);
    this.#position = at + width;
    return at;
  }

  readByte(): number {
    return this.#view.getInt8(this.startRead(1));
  }
  readUnsignedByte(): number {
    return this.#view.getUint8(this.startRead(1));
  }
  readBoolean(): boolean {
    return this.#view.getUint8(this.startRead(1)) !== 0;
  }
  readShort(): number {
    return this.#view.getInt16(this.startRead(2));
  }
  readUnsignedShort(): number {
    return this.#view.getUint16(this.startRead(2));
  }
  readInt(): number {
    return this.#view.getInt32(this.startRead(4));
  }
  readUnsignedInt(): number {
    return this.#view.getUint32(this.startRead(4));
  }
  /** Reads an integer from 0 to 2^53 - 1. */
  f_readInt64(): number {
    const at = this.startRead(8);
    return this.#view.getUint32(at) * TWO_32 + this.#view.getUint32(at + 4);
  }
  /** Reads the number of bytes (u16) and then the text in UTF-8. */
  readUTF(): string {
    return this.readUTFBytes(this.readUnsignedShort());
  }
  readUTFBytes(count: number): string {
    return decoder.decode(this.f_readPart(count));
  }
  /** Reads `count` bytes, or all remaining ones if `count` is 0, and copies them into `target` at `offset`. */
  readBytes(target: ByteArrayExtend_T, offset = 0, count = 0): void {
    target.overwrite(offset, this.f_readPart(count || this.bytesAvailable));
  }

  writeByte(v: number): void {
    const at = this.startWrite(1);
    this.#view.setInt8(at, v);
  }
  writeBoolean(v: boolean): void {
    this.writeByte(v ? 1 : 0);
  }
  writeShort(v: number): void {
    const at = this.startWrite(2);
    this.#view.setInt16(at, v);
  }
  writeInt(v: number): void {
    const at = this.startWrite(4);
    this.#view.setInt32(at, v);
  }
  writeUnsignedInt(v: number): void {
    const at = this.startWrite(4);
    this.#view.setUint32(at, v);
  }
  f_writeInt64(v: number): void {
    const at = this.startWrite(8);
    this.#view.setUint32(at, Math.floor(v / TWO_32));
    this.#view.setUint32(at + 4, v % TWO_32);
  }
  writeUTF(v: string): void {
    const bytes = encoder.encode(v);
    if (bytes.length > 65535) throw new RangeError(`the text has ${bytes.length} bytes, but the maximum is 65535`);
    this.writeShort(bytes.length);
    this.writeRaw(bytes);
  }
  /** Like `writeUTF`, but accepts null and undefined as an empty text. */
  f_writeUTF(v: string | null | undefined): void {
    this.writeUTF(v ?? '');
  }
  writeUTFBytes(v: string): void {
    this.writeRaw(encoder.encode(v));
  }
  /** Writes `count` bytes of `source`, or all if `count` is 0, beginning at its byte `offset`. */
  writeBytes(source: ByteArrayExtend_T, offset = 0, count = 0): void {
    this.writeRaw(source.#bytes.subarray(offset, count ? Math.min(offset + count, source.#length) : source.#length));
  }

  private writeRaw(bytes: Uint8Array): void {
    const at = this.startWrite(bytes.length);
    this.#bytes.set(bytes, at);
  }
  private overwrite(offset: number, bytes: Uint8Array): void {
    this.extendTo(offset + bytes.length);
    this.#bytes.set(bytes, offset);
  }
}
