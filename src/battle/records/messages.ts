import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { i8, i32, i64, list, text } from '../../framework/layout';

const key = { $_sceneType: i8, $_smallType: i64, $_reportId: i64 };
const part = {
  ...key,
  $_totalPath: i8,
  $_curPath: i8,
  $_roleId1: i64,
  $_roleName1: text,
  $_roleId2: i64,
  $_roleName2: text,
};

/** Uploads a part of a battle record for other players. */
export class RecordMsgCMD extends message(Protocol.$_CMD_BATTLE_RECORD, {
  ask: { ...part, $_param1: i32, $_lastRecord: list(text) },
  answer: key,
}) {}

/** Requests a record. The server responds with one message for each part. */
export class RecordReqMsgCMD extends message(Protocol.$_CMD_BATTLE_RECORD_REQ, {
  ask: key,
  answer: { ...part, $_lastRecord: list(text) },
}) {
  protected override f_onAnswer(part: Answer<this>): void {
    models.f_getRecord().f_receiveRecord(part);
  }
}

/** Response if the server does not have the record. */
export class RecordReqNotExistsCMD extends message(Protocol.$_CMD_BATTLE_RECORD_REQ_NOT_EXISTS, { answer: key }) {
  protected override f_onAnswer(record: Answer<this>): void {
    controls.$_record.f_onRecordReqNotExistsCMD(record);
  }
}
