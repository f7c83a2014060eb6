import { events } from '../../framework/events';

/** Raised on the record model when a replay begins or ends. */
export const RecordEvent = events('$_BATTLE_RECORD');
