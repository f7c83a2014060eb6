import type { ByteArrayExtend_T } from '../ByteArrayExtend_T';
import { LogType_T } from '../LogType_T';
import { bool, i8, i16, list, mapped, row, rows, text } from '../layout';
import { Manager_T } from '../Manager_T';
import { ArrayUtil_T } from '../util/ArrayUtil_T';

/**
 * Configuration row of an effect, which is an animation of several pictures. They are in the sheet with the same name.
 */
export class AnimationCVO extends row({
  $_id: text,
  /**
   * Key frames: the numbers of the frames (1-based, ascending) at which the picture changes. At the first one, the
   * first picture of the sheet appears.
   */
  $_frames: mapped(text, ArrayUtil_T.f_parseStringToArray, (frames) => frames.join()),
  /** Duration of the animation in frames. */
  $_totalFrame: i16,
  /** How many times the animation is played. 0 or less means forever. */
  $_wrapMode: i8,
  $_type: i8,
  $_scale: mapped(
    i16,
    (percent) => percent / 100,
    (scale) => Math.round(scale * 100),
  ),
  $_isInFeet: bool,
  /** Determines how long the sheet stays in memory: see `f_getAnimationGCType` of `AnimationManager`. */
  $_stayMemory: i8,
}) {
  /** Anchor of the animation, in pixels from its top left corner. Set by the code that shows the effect. */
  $_offsetX = 0;
  $_offsetY = 0;
  private $_frames2?: readonly number[];

  get f_lastFrame(): number | undefined {
    return this.$_frames.at(-1);
  }
  /** The key frames in reverse order. */
  get f_frames2(): readonly number[] {
    this.$_frames2 ??= this.$_frames.toReversed();
    return this.$_frames2;
  }
}

const rowList = list(rows(AnimationCVO));

/** Configuration table of all effects. */
export class AnimationDicCVO {
  private readonly $_cvos = new Map<string, AnimationCVO>();

  /** Reads the table, which is stored as several lists of rows. `lists` is the number of lists. */
  f_parse(b: ByteArrayExtend_T, lists: number): void {
    for (let n = lists; n > 0; n--) for (const cvo of rowList.read(b)) this.$_cvos.set(cvo.$_id, cvo);
  }

  /**
   * Returns the row of an effect; all callers share it. If the effect is missing, logs an error and returns a new row
   * without frames.
   */
  f_getCVO(id: string): AnimationCVO {
    const cvo = this.$_cvos.get(id);
    if (cvo) return cvo;
    Manager_T.$_log.f_trace(LogType_T.$_ERROR, `重要报错：特效表没有[${id}]的对应数据！`);
    return new AnimationCVO({ $_id: id, $_frames: [], $_wrapMode: 1, $_scale: 1 });
  }
}
