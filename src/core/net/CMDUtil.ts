import { type Codec, i8, i16, i32, i64, list, map, pair, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import type { AttrVO } from '../../hero/attributes/AttrVO';
import type { TCPPacketIn_T } from './TCPPacketIn_T';
import type { TCPPacketOut_T } from './TCPPacketOut_T';

/** Types of the values that `CMDUtil` reads and writes. Messages do not contain the numbers of this enum. */
export enum CMDDataType {
  INT8 = 1,
  INT16,
  INT32,
  INT64,
  STRING,
}
type Value<T extends CMDDataType> = T extends CMDDataType.STRING ? string : number;

const codecs = new Map<CMDDataType, Codec<unknown>>([
  [CMDDataType.INT8, i8],
  [CMDDataType.INT16, i16],
  [CMDDataType.INT32, i32],
  [CMDDataType.INT64, i64],
  [CMDDataType.STRING, text],
]);
const none: Codec<unknown> = { read: () => undefined, write() {}, zero: () => undefined };

/** Returns the codec of a type. The codec of an unknown type reads and writes no bytes. */
function codec<T extends CMDDataType>(type: T): Codec<Value<T>> {
  return (codecs.get(type) ?? none) as Codec<Value<T>>;
}

/**
 * Reads and writes typed values, lists and maps for messages with a hand-written layout. Every list starts with its
 * length as an i16; a length below 1 means an empty list.
 */
export class CMDUtil {
  /** The class `AttrVO`. Set by the feature that contains it, because `core` must not import features. */
  static $_attrType: new () => AttrVO;

  static f_readValue<T extends CMDDataType>(packet: TCPPacketIn_T, type: T): Value<T> {
    return codec(type).read(packet);
  }
  static f_writeValue<T extends CMDDataType>(packet: TCPPacketOut_T, value: Value<T>, type: T): void {
    codec(type).write(packet, value);
  }

  static f_readArray<T extends CMDDataType>(packet: TCPPacketIn_T, type: T): Value<T>[] {
    return list(codec(type)).read(packet);
  }
  /** Writes null and undefined as an empty list. */
  static f_writeArray<T extends CMDDataType>(
    packet: TCPPacketOut_T,
    values: Value<T>[] | null | undefined,
    type: T,
  ): void {
    list(codec(type)).write(packet, values ?? []);
  }

  static f_readKvs<K extends CMDDataType, V extends CMDDataType>(
    packet: TCPPacketIn_T,
    keyType: K,
    valueType: V,
  ): Map<Value<K>, Value<V>> {
    return map(codec(keyType), codec(valueType)).read(packet);
  }

  /** Reads a list of pairs: attribute id and value. */
  static f_readAttrVO(
    packet: TCPPacketIn_T,
    keyType: CMDDataType = CMDDataType.INT16,
    valueType: CMDDataType = CMDDataType.INT32,
  ): AttrVO {
    return CMDUtil.f_attrVO(CMDUtil.f_readInt2(packet, keyType, valueType) as [number, number][]);
  }
  static f_attrVO(values: Iterable<readonly [id: number, value: number]>): AttrVO {
    const attrs = Manager_T.$_pool.f_create(CMDUtil.$_attrType);
    for (const [id, value] of values) attrs.put(id, value);
    return attrs;
  }

  /** Reads a list of pairs. */
  static f_readInt2<A extends CMDDataType, B extends CMDDataType>(
    packet: TCPPacketIn_T,
    firstType: A,
    secondType: B,
  ): [Value<A>, Value<B>][] {
    return list(pair(codec(firstType), codec(secondType))).read(packet);
  }
}
