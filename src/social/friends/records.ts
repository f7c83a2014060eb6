import { fields } from '../../core/net/message';
import { type Codec, type Fields, flag, i8, i16, i32, i64, mapped, row, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';

const allFields = {
  $_role_id: i64,
  $_name: text,
  $_level: i16,
  $_role_fc: i32,
  $_is_online: flag,
  /** Time at which the player was last online, in server seconds. */
  $_online_time: i32,
  $_sex: i8,
  $_icon: i32,
  $_icon_back: i16,
  /** False if this player has sent a heart that our player has not collected yet. */
  $_is_get: flag,
  /** True if our player has sent him a heart today. */
  $_is_send: flag,
  $_req_time: i32,
  $_titleId: i32,
};
const { $_role_id, $_name, $_level, $_role_fc, $_is_online, $_online_time } = allFields;
const { $_sex, $_icon, $_icon_back, $_is_get, $_is_send, $_req_time, $_titleId } = allFields;

/** A player in the friend lists. Each message contains only some of the fields. */
export class FriendInfo extends row(allFields) {
  get player(): Player {
    const { $_role_id: id, $_name: name, $_sex: sex, $_icon: icon, $_icon_back: frame } = this;
    return { id, name, sex, icon, frame, level: this.$_level, power: this.$_role_fc };
  }
}

/**
 * Returns a codec for a message that contains only these fields of a player. Missing values are sent as zero values.
 */
function playerFields(layout: Fields): Codec<FriendInfo> {
  const codec = fields(layout);
  const zeroValues = codec.zero();
  return mapped(
    codec,
    (values) => new FriendInfo(values),
    (info) => ({ ...zeroValues, ...info }),
  );
}
const portrait = { $_sex, $_icon, $_icon_back };

/** A player in the friend list or the black list. */
export const friendRow = playerFields({
  $_role_id,
  unused1: i32,
  $_role_fc,
  $_name,
  $_level,
  $_is_online,
  $_online_time,
  unused2: text,
  unused3: i8,
  ...portrait,
  $_is_get,
  $_is_send,
  $_titleId,
});
/** A player whom the search has found. */
export const foundRow = playerFields({
  $_role_id,
  $_name,
  $_level,
  $_is_online,
  unused1: text,
  unused2: i8,
  $_role_fc,
  ...portrait,
  $_titleId,
});
/** A player who has sent a friend request. */
export const requestRow = playerFields({
  $_role_id,
  $_name,
  $_level,
  $_role_fc,
  ...portrait,
  unused1: i8,
  $_req_time,
  $_titleId,
});
