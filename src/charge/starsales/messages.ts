import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, list, row, rows, u8 } from '../../framework/layout';

/** A running sale. */
export class QianggouExtraInfo extends row({
  id: i32,
  /** How often the pack can be bought. */
  $_max: i16,
  /** End in server seconds. */
  $_endTime: i32,
}) {}

/** Pushed at login and after changes: the running sales. */
export class QiangGouExtraCMD extends message(Protocol.$_CMD_QIANGGOU_EXTRA_LIST, {
  answer: { $_list: list(rows(QianggouExtraInfo)) },
}) {
  protected override f_onAnswer({ $_list }: Answer<this>): void {
    models
      .f_getQianggou()
      .f_setExtra(
        new Map($_list.map(({ id, $_endTime }) => [id, $_endTime])),
        new Map($_list.map(({ id, $_max }) => [id, $_max])),
      );
  }
}

/** Pushed when a sale begins: its id. */
export class QiangGouExtraOpenCMD extends message(Protocol.$_CMD_QIANGGOU_EXTRA_OPEN, { answer: { id: u8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getQianggou().f_openExtra(id);
  }
}
