import { GameConst } from '../../core/config/GameConst';
import type { Run } from './activities';
import { running, type TimedRow } from './running';

/** Like `running`, but only for rows that are scheduled by server days or dates. Ignores all others. */
export const runningOnDays = (rows: readonly TimedRow[]): Run[] =>
  running(
    rows.filter(({ $_timeType }) => $_timeType === GameConst.$_SERVER_TIME || $_timeType === GameConst.$_NORMAL_TIME),
  );
