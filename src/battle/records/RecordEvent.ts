/** Raised on the record model: whether a battle of the past shows has changed. */
export const RecordEvent = { $_BATTLE_RECORD: 'A' } as const;
