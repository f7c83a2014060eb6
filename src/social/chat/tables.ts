import { byKey, texts } from '../../core/config/columns';
import { i8, i32, row, text } from '../../framework/layout';

/** What a notice says, with placeholders. */
export class TextDataCVO extends row({
  id: i32,
  $_content: text,
  /** One of `NoticePosition`. */
  $_position: i8,
  /** With "1" first it also offers to buy diamonds. */
  $_showArgs: texts,
}) {}
export class TextDataDicCVO extends row({ $_rows: byKey(TextDataCVO, (r) => r.id) }) {
  f_getCVO(id: number): TextDataCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** Of how many pictures a face is. */
export class FaceCVO extends row({ id: i8, $_frame: i8 }) {}
export class FaceDicCVO extends row({ $_rows: byKey(FaceCVO, (r) => r.id) }) {
  f_getFrame(face: number): number | undefined {
    return this.$_rows.f_get(face)?.$_frame;
  }
}
