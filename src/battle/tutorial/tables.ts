import { GameManager } from '../../core/GameManager';
import { i8, row, text } from '../../framework/layout';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';

/** Kinds of lines in the script of a battle. */
export const ScriptAction = {
  SCENE: 1,
  ADD_MAIN_ROLE: 2,
  ADD_HERO: 3,
  ADD_ENEMY: 4,
  MOVE: 5,
  STORY: 6,
  FIGHT: 7,
  EFFECT: 8,
  MARKS: 9,
  ESCAPE: 10,
  ANGER_FULL: 11,
  TRANSFORM: 12,
  WAIT: 13,
  HP_ANGER_GUIDE: 14,
  HP_CHECK: 15,
  FIGHT_ON: 16,
  ANGER_GUIDE: 17,
  REMOVE: 18,
} as const;

/** Effects that a line of kind `EFFECT` plays, by its first argument. */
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
const PICTURE = '103';
const FLYING = '401';

/** A line in the script of a battle. Lines with the same `$_battleIndex` run at the same time. */
export class GuideBattleCVO extends row({ $_battleId: i8, $_battleIndex: i8, $_action: i8, $_argStr: text }) {
  private separator = '';
  private args: readonly string[] = [];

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
