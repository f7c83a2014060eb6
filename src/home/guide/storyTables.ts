import { byKey } from '../../core/config/columns';
import { i8, i32, mapped, row, text } from '../../framework/layout';

/**
 * An answer that the player can choose. `next` is the id of the next line, 0 at the end. `trigger` is the id of a
 * `StoryTriggerCVO`, 0 for none.
 */
export type StoryChoice = readonly [label: string, next: number, trigger: number];

const choices = mapped(
  text,
  (all): readonly StoryChoice[] =>
    all
      ? all.split('|').map((one) => {
          const [label, next, trigger] = one.split('_');
          return [label, Number.parseInt(next, 10) || 0, Number.parseInt(trigger, 10) || 0] as const;
        })
      : [],
  (all) => (all ?? []).map((one) => one.join('_')).join('|'),
);

/** One line of a dialogue. */
export class StoryTalkCVO extends row({
  id: i32,
  $_content: text,
  /** The speaker's name. "{hero}" stands for the player's name. */
  $_name: text,
  /** Id of the speaker's card. "1" stands for the main role. */
  $_headImg: text,
  /** 1 if the portrait is on the left. */
  pos: i8,
  $_select: choices,
  $_canSkip: i8,
  /** Id of the next line, 0 at the end. */
  $_turnTo: i32,
}) {}
export class StoryTalkDictCVO extends row({ lines: byKey(StoryTalkCVO, (line) => line.id) }) {
  f_getCVO(id: number): StoryTalkCVO | undefined {
    return this.lines.f_get(id);
  }
}

export const TriggerType = { VIEW: 1 } as const;
/** The effect of an answer, such as opening a screen. */
export class StoryTriggerCVO extends row({
  id: i32,
  $_type: i8,
  $_param: mapped(
    text,
    (all): number[] => (all ? all.split(',').map(Number) : []),
    (all) => (all ?? []).join(),
  ),
}) {}
export class StoryTriggerDictCVO extends row({ triggers: byKey(StoryTriggerCVO, (trigger) => trigger.id) }) {
  f_getCVO(id: number): StoryTriggerCVO | undefined {
    return this.triggers.f_get(id);
  }
}
