import type { ByteArrayExtend_T } from '../ByteArrayExtend_T';
import { LogType_T } from '../LogType_T';
import { bool, i8, i16, list, mapped, row, rows, text } from '../layout';
import { Manager_T } from '../Manager_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';

/** How an effect plays. Its pictures are in a sheet of the same name. */
export class AnimationCVO extends row({
  $_id: text,
  /** The frames at which the picture changes, from 1 and ascending: the first shows the sheet's first picture. */
  $_frames: mapped(text, ArrayUtil_T.f_parseStringToArray, (frames) => frames.join()),
  /** The length of a cycle, in frames. */
  $_totalFrame: i16,
  /** The number of cycles; 0 or less is for ever. */
  $_wrapMode: i8,
  $_type: i8,
  $_scale: mapped(
    i16,
    (percent) => percent / 100,
    (scale) => Math.round(scale * 100),
  ),
  $_isInFeet: bool,
  /** Decides the release class of the sheet. */
  $_stayMemory: i8,
}) {
  /** The point of the pictures' canvas that lies on the player's own; whoever shows the effect writes it here. */
  $_offsetX = 0;
  $_offsetY = 0;
  private $_frames2?: readonly number[];

  get f_lastFrame(): number | undefined {
    return this.$_frames.at(-1);
  }
  /** The key frames backwards. */
  get f_frames2(): readonly number[] {
    this.$_frames2 ??= this.$_frames.toReversed();
    return this.$_frames2;
  }
}

const block = list(rows(AnimationCVO));

/** The effect table. */
export class AnimationDicCVO {
  private readonly $_cvos = new Map<string, AnimationCVO>();

  f_parse(b: ByteArrayExtend_T, blocks: number): void {
    for (let n = blocks; n > 0; n--) for (const cvo of block.read(b)) this.$_cvos.set(cvo.$_id, cvo);
  }

  f_has(id: string): boolean {
    return this.$_cvos.has(id);
  }
  /** Everyone who asks for an effect shares its row; one that the table lacks gets a new row that shows nothing. */
  f_getCVO(id: string): AnimationCVO {
    const cvo = this.$_cvos.get(id);
    if (cvo) return cvo;
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `重要报错：特效表没有[${id}]的对应数据！`);
    return new AnimationCVO({ $_id: id, $_frames: [], $_wrapMode: 1, $_scale: 1 });
  }
}
