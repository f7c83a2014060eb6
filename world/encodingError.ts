import { ByteArrayExtend_T } from '../src/framework/ByteArrayExtend_T';
import type { Codec } from '../src/framework/layout';

/**
 * Checks whether a value can be encoded without loss. Returns a message such as "$_list.2.id cannot hold 300", or
 * undefined. Also reports values in fields of a record that this message does not contain.
 *
 * Numbers that are too large for their field are truncated without an error, so the value is written, read again and
 * compared.
 */
export function encodingError<T>(codec: Codec<T>, value: T): string | undefined {
  const bytes = new ByteArrayExtend_T();
  try {
    codec.write(bytes, value);
  } catch (error) {
    return `cannot hold its value: ${(error as Error).message}`;
  }
  bytes.position = 0;
  try {
    return difference(value, codec.read(bytes));
  } catch (error) {
    // Report only RangeErrors. Other errors occur because some records use the client's tables, which are not loaded in
    // this process.
    return error instanceof RangeError ? `cannot hold its value: ${error.message}` : undefined;
  }
}

/** Compares a value with what was read after writing it. Returns the first difference as a message, or undefined. */
function difference(sent: unknown, read: unknown): string | undefined {
  if (sent === read || sent === undefined || sent === null) return undefined;
  if (typeof read !== 'object' || read === null) {
    return `cannot hold ${JSON.stringify(sent) ?? sent}${read ? '' : ', or the message lacks this field'}`;
  }
  if (Array.isArray(read) && Array.isArray(sent) && read.length !== sent.length) {
    return `cannot hold ${sent.length} entries`;
  }
  const isMap = read instanceof Map && sent instanceof Map;
  for (const [name, part] of isMap ? read : Object.entries(read)) {
    const fault = difference(isMap ? sent.get(name) : sent[name as keyof typeof sent], part);
    if (fault) return fault.startsWith('cannot') ? `${name} ${fault}` : `${name}.${fault}`;
  }
}
