import { GuideBattleCVO, ScriptAction } from '../../battle/tutorial/tables';
import { ConditionVO } from '../../core/config/ConditionVO';
import { LabelCVO } from '../../core/config/LabelCVO';
import { models } from '../../core/registry/models';
import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { i8, i16, i32, list, row, rows, text } from '../../framework/layout';

const FORCED = 1;
const TIPS: readonly number[] = [2, 3];

/** All guides that explain the same function are in one group. */
export class GuideGroupCVO extends row({ id: i16, $_forceType: i8, $_name: text }) {
  /** True if guides of this group start automatically. */
  get f_isForceGuide(): boolean {
    return this.$_forceType === FORCED;
  }
  /** True if guides of this group are tips, which mark a function as new: see `GuideModel`. */
  get f_isTipsGuide(): boolean {
    return TIPS.includes(this.$_forceType);
  }
}

/** One step of a guide. All steps with the same id form one guide. */
export class GuideCVO extends row({
  id: i16,
  /** Position in the guide, from 1. */
  $_index: i8,
  $_sort: i16,
  $_groupId: i16,
  $_guideType: i16,
  /** 1 if the guide counts as completed after this step, even if more steps follow. */
  $_isMainStep: i8,
  /** Meaning depends on the type of the step, for example a position in the line-up. */
  $_args: text,
  /** Checkpoint to which the step belongs, or 0. */
  $_guanqiaId: i32,
  $_condStr: text,
  /** 1 if the screen is darkened around the target. */
  $_isGray: i8,
  /** 1 if the figure is mirrored. */
  $_isTurn: i8,
  /** Position of the figure, relative to the centre of the target. */
  $_posList: text,
  /** Text that the figure says. */
  msg: text,
  /** 1 if a hand points at the target. */
  $_isFinger: i8,
}) {
  $_maxIndex = 0;
  $_allCondStr = '';
  /** True if the guide may change the scene before this step. */
  $_autoOpen = true;
  private conds?: ConditionVO[];
  private numbers?: number[];
  private positions?: number[];

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    this.$_allCondStr = this.$_condStr;
  }
  f_appendCondStr(more: string): void {
    if (!more) return;
    this.$_allCondStr = this.$_allCondStr ? `${this.$_allCondStr}|${more}` : more;
    this.conds = undefined;
  }
  /** Conditions of this step. The first step has the conditions of all steps. */
  get f_conds(): ConditionVO[] {
    this.conds ??= ConditionVO.f_parse(this.$_allCondStr);
    return this.conds;
  }
  f_isAllSatisfy(): boolean {
    return !this.f_conds.length || ConditionVO.f_isAllSatisfy(this.f_conds);
  }

  get f_argNumber(): number {
    return Number.parseInt(this.$_args, 10) || 0;
  }
  get f_argNumArr(): number[] {
    this.numbers ??= toNumbers(this.$_args);
    return this.numbers;
  }
  get f_posArr(): number[] {
    this.positions ??= toNumbers(this.$_posList);
    return this.positions;
  }
  get f_isFirst(): boolean {
    return this.$_index === 1;
  }
  get f_isLast(): boolean {
    return this.$_index === this.$_maxIndex;
  }
  get f_isShowChat(): boolean {
    return this.msg !== '';
  }
  get f_isCurGuanqia(): boolean {
    return this.$_guanqiaId !== 0 && this.$_guanqiaId === models.$_role?.$_curBattleCheckPoint;
  }
}
const toNumbers = (list: string): number[] =>
  list ? list.split(',').map((part) => Number.parseInt(part, 10) || 0) : [];

/** Text for players of certain levels, said by the figure beside a button of the home screen. */
export class GuideChatCVO extends row({ id: i8, $_minLev: i16, $_maxLev: i16, $_isFinger: i8, $_chatStr: text }) {
  f_isSatisfyLev(): boolean {
    const level = models.$_role?.f_level ?? 0;
    return level >= this.$_minLev && level <= this.$_maxLev;
  }
}

/** The steps of all guides, and the scripts of the first fights of a new player. */
export class GuideDicCVO extends row({
  groups: list(rows(GuideGroupCVO)),
  steps: list(rows(GuideCVO)),
  labels: list(rows(LabelCVO)),
  scripts: list(rows(GuideBattleCVO)),
  chats: list(rows(GuideChatCVO)),
}) {
  /** Steps by guide id and index. */
  private readonly guides = new Map<number, GuideCVO[]>();
  /** Lines of the scripts by id of the fight and position in the script. */
  private readonly battles = new Map<number, GuideBattleCVO[][]>();
  private readonly ids: number[] = [];

  override f_parse(b: ByteArrayExtend_T): void {
    super.f_parse(b);
    for (const step of this.steps) {
      listOf(this.guides, step.id)[step.$_index] = step;
      if (step.f_isFirst) this.ids.push(step.id);
    }
    for (const steps of this.guides.values()) {
      const [, first, ...others] = steps;
      for (const step of steps) if (step) step.$_maxIndex = steps.length - 1;
      for (const step of others) first?.f_appendCondStr(step?.$_condStr ?? '');
    }
    for (const line of this.scripts) {
      const positions = listOf(this.battles, line.$_battleId);
      positions[line.$_battleIndex] ??= [];
      positions[line.$_battleIndex].push(line);
    }
  }

  // Guides

  get f_idList(): readonly number[] {
    return this.ids;
  }
  f_get(guide: number, index: number): GuideCVO | undefined {
    return this.guides.get(guide)?.[index];
  }
  f_getGroupCVO(id: number): GuideGroupCVO | undefined {
    return this.groups.findLast((group) => group.id === id);
  }
  /** Returns the index of the first step of that type, or 0 if there is none. */
  f_guideTypeIndex(guide: number, type: number): number {
    for (let i = 1, step = this.f_get(guide, i); step; step = this.f_get(guide, ++i)) {
      if (step.$_guideType === type) return i;
    }
    return 0;
  }
  f_hasGuideType(guide: number, type: number): boolean {
    return this.f_guideTypeIndex(guide, type) > 0;
  }
  f_getLabel(id: number): LabelCVO | undefined {
    return this.labels.findLast((label) => label.id === id);
  }
  f_getChatCVO(id: number): GuideChatCVO | undefined {
    return this.chats.findLast((chat) => chat.id === id);
  }

  // Scripted battles

  get f_maxBattleId(): number {
    return Math.max(0, ...this.battles.keys());
  }
  f_battleMaxIndex(battle: number): number {
    return Math.max(0, (this.battles.get(battle)?.length ?? 0) - 1);
  }
  f_battleActions(battle: number, position: number): readonly GuideBattleCVO[] | undefined {
    return this.battles.get(battle)?.[position];
  }
  f_getBattleSceneId(battle: number): number {
    const scene = this.f_battleActions(battle, 1)?.findLast((line) => line.$_action === ScriptAction.SCENE);
    return scene?.f_getSceneId ?? 0;
  }
  /** Returns the ids of all cards that appear in the fight. */
  f_getHeroIdList(battle: number): number[] {
    // Some lines contain two cards: one for female main roles and one for male ones.
    const isMale = models.$_role?.$_career === 1;
    const found = new Set<number>();
    for (let i = 1, lines = this.f_battleActions(battle, i); lines; lines = this.f_battleActions(battle, ++i)) {
      for (const line of lines) for (const card of cardsOf(line, isMale)) if (card) found.add(card);
    }
    return [...found];
  }
}

/** Returns the list for the key. Adds an empty one if it is missing. */
function listOf<T>(map: Map<number, T[]>, key: number): T[] {
  const existing = map.get(key) ?? [];
  map.set(key, existing);
  return existing;
}
function cardsOf(line: GuideBattleCVO, isMale: boolean): readonly number[] {
  switch (line.$_action) {
    case ScriptAction.ADD_MAIN_ROLE:
      return [line.f_getNumbers(1)[isMale ? 1 : 0]];
    case ScriptAction.TRANSFORM: {
      // The hero turns into one of these two cards (`f_doAction12Bianshen`). Both are preloaded.
      const cards = line.f_getNumbers(1).slice(0, 2);
      return isMale ? cards : cards.reverse();
    }
    case ScriptAction.ADD_HERO:
    case ScriptAction.ADD_ENEMY:
      return [line.f_getNumber(0)];
    default:
      return [];
  }
}
