import { i8, i16, row } from '../../framework/layout';

/** A difficulty of a daily dungeon that the player has cleared. */
export class DailyDunInfo extends row({
  $_dun_type: i8,
  $_diff_type: i16,
  /** Number of sweeps today. A sweep gives the rewards again without a fight. */
  $_enter_count: i16,
}) {}
