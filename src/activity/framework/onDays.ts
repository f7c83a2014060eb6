import { GameConst } from '../../core/config/GameConst';
import type { Run } from './activities';
import { running, type TimedRow } from './running';

/** Those that run now, where only days of the server and dates count: rows of other times never run. */
export const runningOnDays = (rows: readonly TimedRow[]): Run[] =>
  running(
    rows.filter(({ $_timeType }) => $_timeType === GameConst.$_SERVER_TIME || $_timeType === GameConst.$_NORMAL_TIME),
  );
