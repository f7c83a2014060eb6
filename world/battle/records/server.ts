import { RecordMsgCMD, RecordReqMsgCMD, RecordReqNotExistsCMD } from '../../../src/battle/records/messages';
import type { Feature } from '../../server/GameServer';

interface StoredRecord {
  /** See `keyOf`. */
  key: string;
  /** Id of the role that has uploaded the record. */
  role: number;
  /** Name of this role. */
  name: string;
  /** Lines of each part. Parts that have not arrived are empty. */
  parts: string[][];
}
declare module '../../server/World' {
  interface World {
    /** Battle records of all players, oldest first. */
    records?: StoredRecord[];
  }
}

/** Maximum number of records. The oldest ones are deleted; clients compute a fight again if its record is missing. */
const MAX_RECORDS = 50;

interface RecordKey {
  $_sceneType: number;
  $_smallType: number;
  $_reportId: number;
}
/** Identifies a record by its mode, its report id, and a number that the mode chooses. */
const keyOf = ({ $_sceneType, $_smallType, $_reportId }: RecordKey) => [$_sceneType, $_smallType, $_reportId].join('_');

export const recordKeeping: Feature = ({ answer, push, world }) => {
  world.records ??= [];
  const records = world.records;

  answer(RecordMsgCMD, (role, ask) => {
    const { $_sceneType, $_smallType, $_reportId, $_totalPath, $_curPath } = ask;
    const key = keyOf(ask);
    let record = records.find((r) => r.key === key);
    if (!record) {
      const parts = Array.from({ length: Math.max(0, $_totalPath) }, () => []);
      record = { key, role: role.id, name: role.name, parts };
      records.push(record);
      records.splice(0, records.length - MAX_RECORDS);
    }
    // Only the player who has uploaded the record can add parts.
    if (record.role === role.id && record.parts[$_curPath - 1]) record.parts[$_curPath - 1] = ask.$_lastRecord;
    return { $_sceneType, $_smallType, $_reportId };
  });

  answer(RecordReqMsgCMD, (role, ask) => {
    const record = records.find((r) => r.key === keyOf(ask));
    if (!record?.parts.every((lines) => lines.length)) {
      push(RecordReqNotExistsCMD, ask, role);
      return;
    }
    for (const [i, $_lastRecord] of record.parts.entries()) {
      push(
        RecordReqMsgCMD,
        {
          ...ask,
          $_totalPath: record.parts.length,
          $_curPath: i + 1,
          $_roleId1: record.role,
          $_roleName1: record.name,
          $_roleId2: 0,
          $_roleName2: '',
          $_lastRecord,
        },
        role,
      );
    }
  });
};
