import { byKey } from '../../core/config/columns';
import { i32, row, text } from '../../framework/layout';

/** Template of a mail. Title and content contain placeholders, which the server's parameters replace. */
export class MailContentCVO extends row({ id: i32, $_title: text, $_content: text }) {}
export class MailContentDicCVO extends row({ $_rows: byKey(MailContentCVO, (r) => r.id) }) {
  f_getCVO(id: number): MailContentCVO | undefined {
    return this.$_rows.f_get(id);
  }
}
