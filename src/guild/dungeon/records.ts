import { i8, i16, i32, i64, mapped, pair, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** A level of the dungeon with its boss. */
export class GuildCopyLevelInfo extends row({
  id: i32,
  $_monsterId: i64,
  /** Remaining HP. */
  $_monsterHp: i64,
  /** Number of bonuses that members have bought for all. The server sends the bonuses only for the present level. */
  $_buffCount: i8,
  /** End of these bonuses in server seconds. The message contains their start and duration instead. */
  $_buffEndTime: mapped<[number, number], number>(
    pair(i32, i32),
    ([start, seconds]) => start + seconds,
    (end) => [end, 0],
  ),
  /** Player who has defeated the boss; 0 while the boss is alive. */
  $_playerId: i64,
  $_playerName: text,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
}) {
  get player(): Player | null {
    const { $_playerId: id, $_playerName: name, sex, $_icon: icon, $_iconBack: frame } = this;
    return id ? { id, name, sex, icon, frame } : null;
  }
}
