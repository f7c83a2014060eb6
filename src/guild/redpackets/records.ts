import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { i8, i32, list, row, rows, text } from '../../framework/layout';
import type { GuildRedPacketCvo } from './tables';

const rowOf = (type: number, value: number) => GameManager.cvo.f_getGuildRP().f_getInfo(type, value);
/** Ids beyond 32 bits come as 0: then the name tells who it is. */
const isOwn = (id: number, name: string) => id === models.$_role?.id || name === models.$_role?.f_showNickName;

/** Somebody's share. */
export class GRPRecordData extends row({ $_getRId: i32, $_getName: text, $_reward: i32, $_ts: i32 }) {
  // Of the red packet
  $_type = 0;
  $_val = 0;
  /** Nobody has had more. */
  $_isBest = false;

  get f_gain(): GainLossVO | undefined {
    return rowOf(this.$_type, this.$_val)?.$_gain;
  }
  get f_isOwn(): boolean {
    return isOwn(this.$_getRId, this.$_getName);
  }
}

/** Money that a member has given for others to grab. */
export class GRPData extends row({
  $_rId: i32,
  $_name: text,
  $_redPId: i32,
  $_type: i8,
  $_val: i32,
  /** Until when it can be grabbed, in server seconds. */
  $_ts: i32,
  $_record: list(rows(GRPRecordData)),
}) {
  /** In the place of one where there is none. */
  static readonly NONE = -1;

  get cvo(): GuildRedPacketCvo | undefined {
    return rowOf(this.$_type, this.$_val);
  }
  get f_isGet(): boolean {
    return this.$_record.some(({ f_isOwn }) => f_isOwn);
  }
  get f_isOutTime(): boolean {
    return this.$_ts <= serverSeconds();
  }
  get f_left(): number {
    return (this.cvo?.$_count ?? 0) - this.$_record.length;
  }
  get f_isAllGet(): boolean {
    return this.f_left <= 0;
  }
  /** Shares say what they are of. */
  f_setRecords(records: readonly GRPRecordData[]): void {
    this.$_record = records.map((one) => Object.assign(one, { $_type: this.$_type, $_val: this.$_val }));
  }
}

/** How many of a type and value the guild has had. */
export class GRPSendData extends row({ type: i8, value: i32, count: i32 }) {}

/** One that the player may still give. */
export class GuildRedPacketExtraData extends row({
  id: i32,
  $_type: i8,
  val: i32,
  /** Until when, in server seconds. */
  ts: i32,
}) {}
