import { events } from '../../framework/events';

/** Raised on the record model: whether a battle of the past shows has changed. */
export const RecordEvent = events('$_BATTLE_RECORD');
