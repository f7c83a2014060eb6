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
/** Attributes of a hero or a position: pairs of id and value. */
export const attributeList = list(pair);

/** State of the player's war souls. `pos` is a battle position, and `$_place` one of its eight sockets. */
export const soulState = fields({
  /** Sockets that the player has opened. */
  $_open: list(fields({ pos: i8, $_place: i8 })),
  /** All souls. `pos` and `$_place` are 0 if the soul is not worn. */
  $_souls: list(fields({ id: i32, $_baseId: i32, pos: i8, $_place: i8 })),
});
export type SoulState = ReturnType<(typeof soulState)['read']>;
