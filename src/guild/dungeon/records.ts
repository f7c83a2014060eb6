import { i8, i16, i32, i64, mapped, pair, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** A level as the whole guild sees it. */
export class GuildCopyLevelInfo extends row({
  id: i32,
  $_monsterId: i64,
  $_monsterHp: i64,
  /** Of the level that is fought, as the next one. */
  $_buffCount: i8,
  /** Comes as its beginning and its length. */
  $_buffEndTime: mapped<[number, number], number>(
    pair(i32, i32),
    ([start, seconds]) => start + seconds,
    (end) => [end, 0],
  ),
  /** Who has struck the last blow; 0 while the boss lives. */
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
