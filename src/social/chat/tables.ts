import { byKey, texts } from '../../core/config/columns';
import { i8, i32, row, text } from '../../framework/layout';

/** A notice: a text that the server can show to players. It contains placeholders for names and items. */
export class TextDataCVO extends row({
  id: i32,
  $_content: text,
  /** A value of `NoticePosition`. */
  $_position: i8,
  /** If the first entry is "1", the notice also offers to buy diamonds. */
  $_showArgs: texts,
}) {}
export class TextDataDicCVO extends row({ $_rows: byKey(TextDataCVO, (r) => r.id) }) {
  f_getCVO(id: number): TextDataCVO | undefined {
    return this.$_rows.f_get(id);
  }
}

/** Number of frames of an animated emoji. */
export class FaceCVO extends row({ id: i8, $_frame: i8 }) {}
export class FaceDicCVO extends row({ $_rows: byKey(FaceCVO, (r) => r.id) }) {
  f_getFrame(face: number): number | undefined {
    return this.$_rows.f_get(face)?.$_frame;
  }
}
