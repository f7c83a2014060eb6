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
import { shrinkToFit } from '../../../framework/ui/widgets/looks/shrinkToFit';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { ItemIcon } from '../../../items/icons/itemIcon';
import type { ShenwenInfo } from '../records';
import { NextUpgrade, RANKS_PER_GRADE, ShenwenEvent } from '../ShenwenConst';
import { ShenwenRedPoint } from '../ShenwenRedPoint';
import { ShenwenShengjieSkin2 } from '../skins';
import { baseAttribute, RUNE_ATTRIBUTES } from './attributes';
import { RunePage } from './RunePage';

/**
 * Numbers in the names of the dot pictures, by the `$_quality` of the rune's grade. Quality 0 stands for an empty dot:
 * a rank that the rune has not reached.
 */
const DOT_PICTURES: Readonly<Record<number, number>> = { 0: 1, 3: 3, 6: 4, 10: 5, 13: 2, 15: 6, 16: 7 };
/** Width of the bar when it ends at the fifth dot (`ranks`), and when it ends at the sixth dot (`full`). */
const BAR_WIDTH = { ranks: 450, full: 548 };
/** Icons of the costs: position of the first one, distance to the next one, and width. */
const COST = { x: 38, y: 652, step: 100, width: 0.8 * BaseDiamond.W };
const EFFECT = { x: 265, y: 542 };

/** Page of the rune screen that raises the rank of a rune, and its grade after five ranks. */
export class ShenwenShengjieView2 extends skinned(RunePage, ShenwenShengjieSkin2) {
  $_itemId = 0;
  /** Action of the button: a value of `NextUpgrade`. */
  $_type: number = NextUpgrade.RANK;
  /** Item of the new grade while the effect of the upgrade plays, otherwise 0. */
  $_tempId = 0;
  declare private effects: Effects;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_aniLayer));
  }
  private get dots() {
    return [this.$_star0, this.$_star1, this.$_star2, this.$_star3, this.$_star4, this.$_star5];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_shengjie, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, ShenwenEvent.$_SHENGPIN, this.f_openShengpin);
    // The server may send the new amounts after the rune.
    this.followHoldings(this.f_showMaterial);
  }

  protected override drawRune(): void {
    this.$_type = this.model.f_getShengjieState(this.$_curPos);
    this.f_showShengjieInfo();
    this.f_showMaterial();
  }
  f_showShengjieInfo(): void {
    const { rune, model, $_curPos: kind, $_type: type } = this;
    const base = rune?.base;
    if (!rune || !base) return;
    const { $_jieLv: rank } = rune;
    const { next } = base;
    const nextRankRow = GameManager.cvo.f_getShenwenLV().f_getInfo(rank + 1);
    const isRankNext = type === NextUpgrade.RANK;
    this.$_itemId = rune.$_itemId;
    this.$_lv.text = word('shenwenIV50', base.$_grade, isRankNext ? rank % RANKS_PER_GRADE : RANKS_PER_GRADE);
    this.drawSkills(rune);
    this.$_proGroup.visible = kind > 0;

    this.$_curQuality.source = gradeImage(base.letter);
    this.$_xilianOpen.visible = !!next;
    this.$_nextQuality.source = next ? gradeImage(next.letter) : '';
    this.$_xilianOpenLabel.text = next ? GameUtil.f_numToChina(next.$_xilianNum) : '';

    const currentLabels = [this.$_curHp, this.$_curAtk, this.$_curDef, this.$_curMdef];
    const nextLabels = [this.$_nextHp, this.$_nextAtk, this.$_nextDef, this.$_nextMdef];
    // Compare the present attributes with those after the upgrade.
    const [nextItem, nextRank] = isRankNext ? [base.id, rank + 1] : [next?.id ?? base.id, rank];
    for (const [i, attribute] of RUNE_ATTRIBUTES.entries()) {
      currentLabels[i].text = `${baseAttribute(base.id, attribute) + model.f_getShengjieAttr(kind, attribute)}`;
      nextLabels[i].text =
        `${baseAttribute(nextItem, attribute) + model.f_getShengjieAttr(kind, attribute, nextRank, nextItem)}`;
    }

    this.$_maxIcon.visible = !nextRankRow;
    this.$_nextGroup.visible = this.$_nextLv.visible = isRankNext ? !!nextRankRow : !!next;
    if (isRankNext) this.$_nextLv.text = word('shenwenIV50', base.$_grade, (rank % RANKS_PER_GRADE) + 1);
    else this.$_nextLv.text = next ? word('shenwenIV50', next.$_grade, rank % RANKS_PER_GRADE) : '';
    if (!nextRankRow) {
      this.f_showCurMax();
      return;
    }
    const reachedRanks = isRankNext ? rank % RANKS_PER_GRADE : RANKS_PER_GRADE;
    this.$_pro.width = (BAR_WIDTH.ranks * reachedRanks) / RANKS_PER_GRADE;
    for (const [i, dot] of this.dots.entries()) {
      dot.source = this.f_getProIcon(i < reachedRanks ? base.$_quality : 0, i === RANKS_PER_GRADE);
    }
  }
  /** Shows the present skill and the next one. There is a skill for every fifth rank. */
  private drawSkills({ $_jieLv: rank, base }: ShenwenInfo): void {
    // The last rank of a grade unlocks its skill only when the rune reaches the next grade.
    const waitsForGrade = this.$_type !== NextUpgrade.RANK && !!base?.next;
    const unlockedSkills = Math.floor(rank / RANKS_PER_GRADE) - (waitsForGrade ? 1 : 0);
    const nextSkill = skillAt(RANKS_PER_GRADE * (unlockedSkills + 1));
    this.$_skillDesc.html = nextSkill;
    this.$_skillLine.visible = !!nextSkill;
    const skillRank = RANKS_PER_GRADE * unlockedSkills;
    this.$_unlockDesc.html = GameManager.cvo.f_getShenwenLV().f_getInfo(skillRank)
      ? skillAt(skillRank) || skillAt(RANKS_PER_GRADE * Math.floor((rank - 1) / RANKS_PER_GRADE))
      : '';
    // The player may have scrolled through the longer descriptions of another rune.
    this.$_skillScroller.f_scrollTo(0, false);
  }
  /** Returns the picture of a dot. The last dot, which stands for the next grade, is bigger. */
  f_getProIcon(quality: number, isBig: boolean): string {
    return `shenwen_biaoji${isBig ? 2 : 1}_0${DOT_PICTURES[quality] ?? 1}_png`;
  }
  /** Shows a full bar with all dots lit. */
  f_showCurMax(): void {
    const quality = GameManager.cvo.f_getShenwenBase().f_getInfo(this.$_itemId)?.$_quality ?? 0;
    this.$_pro.width = BAR_WIDTH.full;
    for (const [i, dot] of this.dots.entries()) dot.source = this.f_getProIcon(quality, i === RANKS_PER_GRADE);
  }

  /** Costs of the next rank or grade. */
  private get costs(): readonly GainLossVO[] {
    const { rune } = this;
    if (!rune) return [];
    if (this.$_type === NextUpgrade.RANK)
      return GameManager.cvo.f_getShenwenLV().f_getInfo(rune.$_jieLv + 1)?.$_material ?? [];
    const next = rune.base?.next;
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
      const held = `${models.f_getItems().f_getCountByBase(cost.$_baseId)}`;
      labels[i].html = `${cost.f_isEnough() ? held : HtmlUtil_T.f_addColorTag(held, GameColor.$_RED)}/${cost.num}`;
      // Amounts of money can be long.
      shrinkToFit(labels[i], labels[i].textWidth, labels[i].width);
    }
    this.f_showBtnState();
  }
  private f_showBtnState(): void {
    const isRankNext = this.$_type === NextUpgrade.RANK;
    const { ins } = ShenwenRedPoint;
    this.$_btnLabel.text = word(isRankNext ? 'shenwenIV51' : 'shenwenIV43');
    this.$_redPoint.visible = isRankNext ? ins.f_singleJie(this.$_curPos) : ins.f_singleShengpin(this.$_curPos);
  }

  f_shengjie(): void {
    const { ins } = ShenwenRedPoint;
    const control = controls.$_shenwen;
    if (this.$_type === NextUpgrade.RANK) {
      if (ins.f_singleJie(this.$_curPos, true)) control.f_jie(this.$_itemId);
    } else if (ins.f_singleShengpin(this.$_curPos, true)) control.f_shengpin(0, this.$_itemId);
  }
  /** Plays the effect of the upgrade, then opens the window that compares the two grades. */
  f_openShengpin(item: number): void {
    this.$_tempId = item;
    this.f_showCurMax();
    this.effects.play('shenwen_shengpin', EFFECT, () => this.f_aniComplete()).scaleX = 1.1;
  }
  private f_aniComplete(): void {
    const { $_tempId: item } = this;
    this.$_tempId = 0;
    this.f_reInfo();
    if (item) open(ViewId.SHENWEN_SHENGPIN2, item);
  }
}

const gradeImage = (letter: string): string => `label_shenwen2_${letter}_png`;
/** Returns the description of the skill that a rank unlocks, or an empty text. */
function skillAt(rank: number): string {
  const id = GameManager.cvo.f_getShenwenLV().f_getInfo(rank)?.$_skillId ?? 0;
  return (id && GameManager.cvo.f_getPassiveSkill().f_getCvo(id)?.f_desc) || '';
}
