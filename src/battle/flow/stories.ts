/** Moments of a battle at which a story can be shown. Each checkpoint has its own stories. */
export const StoryType = {
  $_BATTLE_HOOK_ENTER: 1,
  $_BATTLE_BOSS_ENTER: 2,
  /** The first wave of enemies has reached the heroes. */
  $_BATTLE_BOSS_FIST_MEET: 3,
  /** The last wave of enemies has reached the heroes. */
  $_BATTLE_BOSS_LAST_MEET: 4,
  $_BATTLE_BOSS_WIN: 5,
} as const;

/**
 * Returns the id of the story that is shown at a moment, or 0 if there is none. `type` is the moment, a value of
 * `StoryType`. Each entry of `stories` has the form "type,id".
 */
export function storyOf(stories: readonly string[] | undefined, type: number): number {
  const entry = stories?.find((text) => Number.parseInt(text, 10) === type);
  return Number(entry?.split(',')[1]) || 0;
}
