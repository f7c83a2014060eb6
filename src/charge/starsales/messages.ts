import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, list, row, rows, u8 } from '../../framework/layout';

/** An open sale: its purchase limit, and its end in server seconds. */
export class QianggouExtraInfo extends row({ id: i32, $_max: i16, $_endTime: i32 }) {}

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

/** Pushed: a new sale. */
export class QiangGouExtraOpenCMD extends message(Protocol.$_CMD_QIANGGOU_EXTRA_OPEN, { answer: { id: u8 } }) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getQianggou().f_openExtra(id);
  }
}
