import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { i8, i32, list, row, rows, text } from '../../framework/layout';
import type { GuildRedPacketCvo } from './tables';

const rowOf = (type: number, value: number) => GameManager.cvo.f_getGuildRP().f_getInfo(type, value);
/**
 * Returns true if the id or name is the player's own. The name is needed because the server sends 0 for role ids with
 * more than 32 bits.
 */
const isOwn = (id: number, name: string) => id === models.$_role?.id || name === models.$_role?.f_showNickName;

/** A share that a player has taken. */
export class GRPRecordData extends row({ $_getRId: i32, $_getName: text, $_reward: i32, $_ts: i32 }) {
  // Type and value of the red packet
  $_type = 0;
  $_val = 0;
  /** True for the largest share. */
  $_isBest = false;

  get f_gain(): GainLossVO | undefined {
    return rowOf(this.$_type, this.$_val)?.$_gain;
  }
  get f_isOwn(): boolean {
    return isOwn(this.$_getRId, this.$_getName);
  }
}

/** A red packet that the guild has received. Each member can take one share of it. */
export class GRPData extends row({
  $_rId: i32,
  $_name: text,
  $_redPId: i32,
  $_type: i8,
  $_val: i32,
  /** Time at which it expires, in server seconds. */
  $_ts: i32,
  $_record: list(rows(GRPRecordData)),
}) {
  /** Value of `$_redPId` for the row that is shown if there are no red packets. */
  static readonly NONE = -1;

  get cvo(): GuildRedPacketCvo | undefined {
    return rowOf(this.$_type, this.$_val);
  }
  /** True if the player has taken a share. */
  get f_isGet(): boolean {
    return this.$_record.some(({ f_isOwn }) => f_isOwn);
  }
  get f_isOutTime(): boolean {
    return this.$_ts <= serverSeconds();
  }
  /** Number of shares that are left. */
  get f_left(): number {
    return (this.cvo?.$_count ?? 0) - this.$_record.length;
  }
  get f_isAllGet(): boolean {
    return this.f_left <= 0;
  }
  /** Stores the shares that have been taken. They get the type and value of the red packet, which `f_gain` needs. */
  f_setRecords(records: readonly GRPRecordData[]): void {
    this.$_record = records.map((record) => Object.assign(record, { $_type: this.$_type, $_val: this.$_val }));
  }
}

/** Number of red packets of a type and value that the guild has received today. */
export class GRPSendData extends row({ type: i8, value: i32, count: i32 }) {}

/** A red packet that the player was granted and can give. */
export class GuildRedPacketExtraData extends row({
  id: i32,
  $_type: i8,
  val: i32,
  /** Time at which it expires, in server seconds. */
  ts: i32,
}) {}
