import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemIcon } from '../../../items/icons/itemIcon';
import type { ShenwenInfo } from '../records';
import { ShenwenEvent, STEPS, Step } from '../ShenwenConst';
import { ShenwenRedPoint } from '../ShenwenRedPoint';
import { ShenwenShengjieSkin2 } from '../skins';
import { ownAttribute, RUNE_ATTRIBUTES } from './attributes';
import { RunePage } from './RunePage';

/** Numbers of the dot pictures by the quality of the rune. 0 is an empty dot. */
const PIPS: Readonly<Record<number, number>> = { 0: 1, 3: 3, 6: 4, 10: 5, 13: 2, 15: 6, 16: 7 };
/** Length of the bar up to the last rank, and up to the next grade. */
const BAR = { steps: 450, whole: 548 };
const COST = { x: 38, y: 652, step: 100, width: 78 };
const EFFECT = { x: 265, y: 542 };

/** Raises the rank of a rune, and its grade after five ranks. */
export class ShenwenShengjieView2 extends skinned(RunePage, ShenwenShengjieSkin2) {
  $_itemId = 0;
  /** One of `Step`. */
  $_type: number = Step.LEVEL;
  /** The new item of the rune while the upgrade effect plays. */
  $_tempId = 0;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_aniLayer));
  }
  private get pips() {
    return [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_shengjie, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ShenwenEvent.$_SHENGPIN, this.f_openShengpin);
    this.followHoldings(this.f_showMaterial);
  }

  protected override drawRune(): void {
    this.$_type = this.model.f_getShengjieState(this.$_curPos);
    this.f_showShengjieInfo();
    this.f_showMaterial();
  }
  f_showShengjieInfo(): void {
    const { line, model, $_curPos: kind, $_type: type } = this;
    const base = line?.base;
    if (!line || !base) return;
    const { $_jieLv: level } = line;
    const { next } = base;
    const nextLevel = GameManager.cvo.f_getShenwenLV().f_getInfo(level + 1);
    const isLevel = type === Step.LEVEL;
    this.$_itemId = line.$_itemId;
    this.$_lv.text = word('shenwenIV50', base.$_grade, isLevel ? level % STEPS : STEPS);
    this.drawSkills(line);
    this.$_proGroup.visible = kind > 0;

    this.$_curQuality.source = gradeImage(base.letter);
    this.$_xilianOpen.visible = !!next;
    this.$_nextQuality.source = next ? gradeImage(next.letter) : '';
    this.$_xilianOpenLabel.text = next ? GameUtil.f_numToChina(next.$_xilianNum) : '';

    const now = [this.$_curHp, this.$_curAtk, this.$_curDef, this.$_curMdef];
    const then = [this.$_nextHp, this.$_nextAtk, this.$_nextDef, this.$_nextMdef];
    const [item, wanted] = isLevel ? [base.id, level + 1] : [next?.id ?? base.id, level];
    for (const [i, attribute] of RUNE_ATTRIBUTES.entries()) {
      now[i].text = `${ownAttribute(base.id, attribute) + model.f_getShengjieAttr(kind, attribute)}`;
      then[i].text = `${ownAttribute(item, attribute) + model.f_getShengjieAttr(kind, attribute, wanted, item)}`;
    }

    const isTop = isLevel ? !nextLevel : !next;
    this.$_maxIcon.visible = isTop;
    this.$_nextGroup.visible = this.$_nextLv.visible = !isTop;
    if (isTop) {
      this.f_showCurMax();
      return;
    }
    if (isLevel) this.$_nextLv.text = word('shenwenIV50', base.$_grade, (level % STEPS) + 1);
    else this.$_nextLv.text = next ? word('shenwenIV50', next.$_grade, level % STEPS) : '';
    const steps = isLevel ? level % STEPS : STEPS;
    this.$_pro.width = (BAR.steps * steps) / STEPS;
    for (const [i, pip] of this.pips.entries()) {
      pip.source = this.f_getProIcon(i < steps ? base.$_quality : 0, i === STEPS);
    }
  }
  /** Draws the current skill and the next one. */
  private drawSkills({ $_jieLv: level, base }: ShenwenInfo): void {
    // The last skill of a grade is unlocked by the next grade.
    const isToCome = this.$_type !== Step.LEVEL && !!base?.next;
    const reached = Math.floor(level / STEPS) - (isToCome ? 1 : 0);
    const coming = skillAt(STEPS * (reached + 1));
    this.$_skillDesc.html = coming;
    this.$_skillLine.visible = !!coming;
    const isThere = !!GameManager.cvo.f_getShenwenLV().f_getInfo(STEPS * reached);
    this.$_unlockDesc.html = isThere
      ? skillAt(STEPS * reached) || skillAt(STEPS * Math.floor((level - 1) / STEPS))
      : '';
  }
  f_getProIcon(quality: number, isBig: boolean): string {
    return `shenwen_biaoji${isBig ? 2 : 1}_0${PIPS[quality] ?? 1}_png`;
  }
  f_showCurMax(): void {
    const quality = GameManager.cvo.f_getShenwenBase().f_getInfo(this.$_itemId)?.$_quality ?? 0;
    this.$_pro.width = BAR.whole;
    for (const [i, pip] of this.pips.entries()) pip.source = this.f_getProIcon(quality, i === STEPS);
  }

  private get costs(): readonly GainLossVO[] {
    const { line } = this;
    if (!line) return [];
    if (this.$_type === Step.LEVEL)
      return GameManager.cvo.f_getShenwenLV().f_getInfo(line.$_jieLv + 1)?.$_material ?? [];
    const next = line.base?.next;
    return (next && GameManager.cvo.f_getShenwenQuality().f_getInfo(next.$_quality)?.$_material) ?? [];
  }
  f_showMaterial(): void {
    const { costs } = this;
    const labels = [this.$_needLabel0, this.$_needLabel1, this.$_needLabel2];
    this.$_iconLayer.removeChildren();
    for (const text of labels) text.html = '';
    for (const [i, cost] of costs.entries()) {
      const icon = this.$_iconLayer.addChild(new ItemIcon());
      icon.width = COST.width;
      icon.x = this.$_needIcon.x + COST.x + COST.step * i;
      icon.y = this.$_needIcon.y + COST.y;
      icon.item = cost.$_baseId;
      if (!labels[i]) continue;
      const held = GameUtil.f_getNumShortStr3(models.f_getItems().f_getCountByBase(cost.$_baseId));
      const isShort = !cost.f_isEnough();
      const needed = GameUtil.f_getNumShortStr3(cost.num);
      labels[i].html = `${isShort ? HtmlUtil_T.f_addColorTag(held, GameColor.$_RED) : held}/${needed}`;
    }
    this.f_showBtnState();
  }
  private f_showBtnState(): void {
    const isLevel = this.$_type === Step.LEVEL;
    const { ins } = ShenwenRedPoint;
    this.$_btnLabel.text = word(isLevel ? 'shenwenIV51' : 'shenwenIV43');
    this.$_redPoint.visible = isLevel ? ins.f_singleJie(this.$_curPos) : ins.f_singleShengpin(this.$_curPos);
  }

  f_shengjie(): void {
    const { ins } = ShenwenRedPoint;
    const control = controls.$_shenwen;
    if (this.$_type === Step.LEVEL) {
      if (ins.f_singleJie(this.$_curPos, true)) control.f_jie(this.$_itemId);
    } else if (ins.f_singleShengpin(this.$_curPos, true)) control.f_shengpin(0, this.$_itemId);
  }
  /** Plays the effect, then shows the new grade. */
  f_openShengpin(item: number): void {
    this.$_tempId = item;
    this.f_showCurMax();
    this.effects.play('shenwen_shengpin', EFFECT, () => this.f_aniComplete());
  }
  private f_aniComplete(): void {
    const { $_tempId: item } = this;
    this.$_tempId = 0;
    this.f_reInfo();
    if (item) open(ViewId.SHENWEN_SHENGPIN2, item);
  }
}

const gradeImage = (letter: string): string => `label_shenwen2_${letter}_png`;
function skillAt(level: number): string {
  const id = GameManager.cvo.f_getShenwenLV().f_getInfo(level)?.$_skillId ?? 0;
  return (id && GameManager.cvo.f_getPassiveSkill().f_getCvo(id)?.f_desc) || '';
}
