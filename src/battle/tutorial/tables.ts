import { GameManager } from '../../core/GameManager';
import { i8, row, text } from '../../framework/layout';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';

/**
 * Kinds of lines in the script of a battle. After the colon, each comment lists the arguments. A position is
 * "x,y,direction": x from the left edge of the screen, y on the ground, and -1 for a figure that faces left.
 */
export const ScriptAction = {
  /** Sets the scene in which the battle takes place: its id. Only in the first step. */
  SCENE: 1,
  /** Adds the main role: position; optionally two cards, the first for women and the second for men. */
  ADD_MAIN_ROLE: 2,
  /** Adds a hero to the player's side: card, position. */
  ADD_HERO: 3,
  /** Adds an enemy: card, position; optionally his entrance, see `f_showOtherAddEff`. */
  ADD_ENEMY: 4,
  /** Moves figures of the player's side, see `f_doSelfMove`. */
  MOVE: 5,
  /** Shows a story: its id. */
  STORY: 6,
  /** Starts a fight: 1 if dead enemies stay on the ground after it, otherwise 0. */
  FIGHT: 7,
  /** Plays an effect: its kind, then arguments of this kind, see `f_doAction8ShowEff`. */
  EFFECT: 8,
  /** Shows a mark above each of the player's heroes: milliseconds. */
  MARKS: 9,
  /** Lets dead enemies who lie on the ground get up and escape, see `f_doAction10OtherEscape`. */
  ESCAPE: 10,
  /**
   * Switches full anger for the player's heroes on or off: 1 or 0. While it is on, heroes join the battle with full
   * anger, and any increase of a hero's anger fills it completely.
   */
  ANGER_FULL: 11,
  /** Turns a hero into another one, see `f_doAction12Bianshen`. */
  TRANSFORM: 12,
  /** Waits: milliseconds. */
  WAIT: 13,
  /**
   * Fills the anger of one hero when enough heroes are below a limit of HP: his card, the limit (3000 means 30 % of the
   * maximum HP), the number of heroes.
   */
  HP_ANGER_GUIDE: 14,
  /**
   * Interrupts the next fight and continues the script when enough heroes are below a limit of HP: kind of check
   * (always 401), the limit (3000 means 30 % of the maximum HP), the number of heroes.
   */
  HP_CHECK: 15,
  /** Continues a fight that `HP_CHECK` has interrupted. */
  FIGHT_ON: 16,
  /**
   * Shows a hint each time a hero can use his anger skill: his card, number of uses after which the hints end (by
   * default 1).
   */
  ANGER_GUIDE: 17,
  /** Removes figures, see `f_doAction18RemoveHero`. */
  REMOVE: 18,
} as const;

/** Names of the effects that `ScriptAction.EFFECT` needs. The keys are the kinds of effects, its first argument. */
const EFFECTS_BY_KIND: Readonly<Record<string, readonly string[]>> = {
  101: ['guide_heidong'],
  102: ['guide_eff_eye2', 'guide_eff_eye'],
  105: ['guide_shikong'],
  501: ['guide_bianfu'],
  601: ['guide_bianfu'],
  502: ['guide_bianshen'],
  602: ['guide_sandian'],
  603: ['guide_huoyan'],
};
export const DUST = 'guide_huichen';
/** Kind of an effect: a picture that covers the screen. */
const PICTURE = '103';
/** Kind of an effect: a projectile. */
const FLYING = '401';

/** A line in the script of a battle. Lines with the same `$_battleIndex` are one step: they run at the same time. */
export class GuideBattleCVO extends row({ $_battleId: i8, $_battleIndex: i8, $_action: i8, $_argStr: text }) {
  private separator = '';
  private args: readonly string[] = [];

  /** Returns the arguments. */
  f_getArgs(separator = '|'): readonly string[] {
    if (separator !== this.separator) {
      this.separator = separator;
      this.args = this.$_argStr.split(separator);
    }
    return this.args;
  }
  /** Returns an argument that is a list of integers. */
  f_getNumbers(index: number): number[] {
    return (this.f_getArgs()[index] ?? '').split(',').flatMap((part) => (part ? Math.round(Number(part)) || 0 : []));
  }
  /** Returns the first integer of an argument; 0 if there is none. */
  f_getNumber(index: number): number {
    return this.f_getNumbers(index)[0] ?? 0;
  }
  get f_getSceneId(): number {
    return this.f_getNumber(0);
  }

  /** Returns the files to load before the line runs. */
  f_getPath(): PathInfo_T[] | null {
    const { $_path } = GameManager;
    const [first] = this.f_getArgs();
    const effects = (names: readonly string[] = []) => names.map((name) => $_path.f_getEffectPath(name));
    switch (this.$_action) {
      case ScriptAction.ADD_ENEMY:
        return [401, 502].includes(this.f_getNumber(2)) ? effects([DUST]) : null;
      case ScriptAction.MOVE:
        return this.f_getNumber(1) === 401 ? effects([DUST]) : null;
      case ScriptAction.EFFECT:
        if (first === PICTURE) return [$_path.f_getXinshou('xinshou1', 'jpg')];
        return first === FLYING ? [$_path.f_getBattleSkillPath('buff_3016')] : effects(EFFECTS_BY_KIND[first]);
      case ScriptAction.MARKS:
        return effects(['guide_hehe']);
      case ScriptAction.ESCAPE:
        return first === '501' || first === '601' ? effects(['guide_bianfu']) : null;
      default:
        return null;
    }
  }
}
