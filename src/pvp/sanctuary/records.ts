import { lineUp } from '../../battle/pvp/ArenaHeroCombat';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

/** State of a sanctuary's boss, and the holder of the sanctuary. */
export class BossPanelInfo extends row({
  id: i8,
  /** Role id of the holder. It is 0 and the name is empty if nobody holds the sanctuary. */
  $_rid: i64,
  $_name: text,
  sex: i8,
  $_icon: i32,
  $_iconBack: i16,
  /** Number of steps by which the boss has been strengthened. */
  $_times: i32,
}) {
  get player(): Player | null {
    const { $_rid: id, $_name: name, sex, $_icon: icon, $_iconBack: frame } = this;
    return name ? { id, name, sex, icon, frame } : null;
  }
}

/** A past victory over the boss. */
export class RecItemInfo extends row({
  id: i8,
  $_nick: text,
  $_time: i32,
  /** Power of the winner. */
  $_combat: i32,
  /** Number of steps by which the winner had strengthened the boss before the fight. */
  $_times: i32,
  $_recId: i32,
  $_heroList: lineUp('$_phase', '$_dressBase', '$_psSkills', '$_buffList'),
}) {}
