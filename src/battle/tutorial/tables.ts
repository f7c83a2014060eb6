import { LabelCVO } from '../../core/config/LabelCVO';
import { GameManager } from '../../core/GameManager';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';

/** What a step of a battle's script does. */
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

/** The effects that a staged effect plays, by its kind. */
const STAGED: Readonly<Record<string, readonly string[]>> = {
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

/** A line of a battle's script. Lines of one step run together. */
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
  /** An argument that is a list of whole numbers. */
  f_getNumbers(index: number): number[] {
    return (this.f_getArgs()[index] ?? '').split(',').flatMap((part) => (part ? Math.round(Number(part)) || 0 : []));
  }
  f_getNumber(index: number): number {
    return this.f_getNumbers(index)[0] ?? 0;
  }
  get f_getSceneId(): number {
    return this.f_getNumber(0);
  }

  /** What is to be loaded before it runs. */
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
        return first === FLYING ? [$_path.f_getBattleSkillPath('buff_3016')] : effects(STAGED[first]);
      case ScriptAction.MARKS:
        return effects(['guide_hehe']);
      case ScriptAction.ESCAPE:
        return first === '501' || first === '601' ? effects(['guide_bianfu']) : null;
      default:
        return null;
    }
  }
}

export class GuideGroupCVO extends row({ id: i16, $_forceType: i8 }) {}

/** A step of the new player's guide. */
export class GuideCVO extends row({
  id: i16,
  $_index: i8,
  $_sort: i16,
  $_groupId: i16,
  $_guideType: i16,
  $_isMainStep: i8,
  $_args: text,
  $_guanqiaId: i32,
  $_condStr: text,
  $_isGray: i8,
  $_isTurn: i8,
  $_posList: text,
  msg: text,
  $_isFinger: i8,
}) {}

export class GuideChatCVO extends row({ id: i8, $_minLev: i16, $_maxLev: i16, $_isFinger: i8, $_chatStr: text }) {
  f_isSatisfyLev(): boolean {
    const level = GameManager.$_model.$_role?.f_level ?? 0;
    return level >= this.$_minLev && level <= this.$_maxLev;
  }
}

/** The new player's guide, and the scripts of the first battles. */
export class GuideDicCVO extends row({
  groups: list(rows(GuideGroupCVO)),
  steps: list(rows(GuideCVO)),
  labels: list(rows(LabelCVO)),
  scripts: list(rows(GuideBattleCVO)),
  chats: list(rows(GuideChatCVO)),
}) {
  /** By battle and step. */
  private readonly battles = new Map<number, GuideBattleCVO[][]>();

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const line of this.scripts) {
      const steps = this.battles.get(line.$_battleId) ?? [];
      this.battles.set(line.$_battleId, steps);
      steps[line.$_battleIndex] ??= [];
      steps[line.$_battleIndex].push(line);
    }
  }

  get f_maxBattleId(): number {
    return Math.max(0, ...this.battles.keys());
  }
  f_battleMaxIndex(battle: number): number {
    return Math.max(0, (this.battles.get(battle)?.length ?? 0) - 1);
  }
  f_battleActions(battle: number, step: number): readonly GuideBattleCVO[] | undefined {
    return this.battles.get(battle)?.[step];
  }
  f_getBattleSceneId(battle: number): number {
    const first = this.f_battleActions(battle, 1)?.find((line) => line.$_action === ScriptAction.SCENE);
    return first?.f_getSceneId ?? 0;
  }
  /** The cards that a battle brings in. */
  f_getHeroIdList(battle: number): number[] {
    const isEven = GameManager.$_model.$_role?.$_career === 1;
    const found = new Set<number>();
    for (let step = 1; this.f_battleActions(battle, step); step++) {
      for (const line of this.f_battleActions(battle, step) ?? []) {
        if (line.$_action === ScriptAction.ADD_MAIN_ROLE || line.$_action === ScriptAction.TRANSFORM) {
          found.add(line.f_getNumbers(1)[isEven ? 1 : 0] ?? 0);
        }
        if (line.$_action === ScriptAction.ADD_HERO || line.$_action === ScriptAction.ADD_ENEMY) {
          found.add(line.f_getNumber(0));
        }
      }
    }
    found.delete(0);
    return [...found];
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.labels.find((label) => label.id === id);
  }
  f_getChatCVO(id: number): GuideChatCVO | undefined {
    return this.chats.find((chat) => chat.id === id);
  }
}
