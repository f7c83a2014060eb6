import { fields } from '../../core/net/message';
import { i8, i32, i64, list, text } from '../../framework/layout';

/** A player in a presentation (a window that shows the best players), with his guild and one of his heroes. */
const playerFields = fields({
  $_roleid: i64,
  $_rolename: text,
  $_guildjob: i8,
  $_guilname: text,
  $_herobase: i32,
  $_herostar: i8,
  fc: i32,
  $_title: i32,
});
export type XuanyaoInfo = ReturnType<(typeof playerFields)['read']>;

/** The players of one presentation. For type and group, see `XuanyaoCVO`. */
export const entryFields = fields({ $_typeId: i8, $_groupId: i32, $_players: list(playerFields) });
export type XuanyaoEntry = ReturnType<(typeof entryFields)['read']>;
