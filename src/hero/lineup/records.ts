import { fields } from '../../core/net/message';
import { type Codec, i8, i32, list } from '../../framework/layout';

const pair: Codec<readonly [id: number, value: number]> = {
  read: (b) => [i32.read(b), i32.read(b)],
  write(b, [id, value]) {
    i32.write(b, id);
    i32.write(b, value);
  },
  zero: () => [0, 0],
};
/** Attributes of a hero: pairs of id and value. All messages use this format. */
export const attributeList = list(pair);

/** Opened sockets, and all war souls with the position and socket in which they are worn. */
export const soulState = fields({
  $_open: list(fields({ pos: i8, $_place: i8 })),
  $_souls: list(fields({ id: i32, $_baseId: i32, pos: i8, $_place: i8 })),
});
export type SoulState = ReturnType<(typeof soulState)['read']>;
