import { GainLossVO } from '../../../core/config/GainLossVO';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroEvent } from '../../lineup/HeroEvent';
import { attributesOf, withChangedRate } from '../attributes';
import { attributeChanges, drawChanges } from '../HeroStarSuccItem';
import { HeroPhaseViewSkin } from '../skins';
import { capChange, phaseAttributes, phaseRowOf, talentAttributes, talentText } from './phases';

/** Item that most phases cost. */
const PHASE_STONE = 40_000_021;

/** Shows the cost and the attributes of a hero's next phase. */
export class HeroPhaseView extends skinned(ScreenView, HeroPhaseViewSkin) {
  $_info: ItemsModelInfo | null = null;

  override f_show(hero?: ItemsModelInfo): void {
    super.f_show();
    if (hero) this.f_setData(hero);
  }
  f_setData(hero: ItemsModelInfo): void {
    this.$_info = hero;
    this.drawLater(this.drawPhase);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    this.button(this.advance, this.$_btnBack, this.$_btnLabel).f_redImg = this.$_btnRed;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_hero, HeroEvent.$_UP_PHASE, this.onPhase);
  }

  private drawPhase(): void {
    const { $_info: hero } = this;
    const card = hero?.f_heroCVO;
    if (!hero || !card) return;
    const { f_phase: phase } = hero;
    const [now, next] = [phaseRowOf(phase, card), phaseRowOf(phase + 1, card)];
    const before = attributesOf(hero);
    const after = next ? withChangedRate(before, card.$_phaseAttr, now?.$_ratio ?? 0, next.$_ratio) : before.f_clone();
    after.f_addAttrVO(talentAttributes(card, phase + 1));
    const changes = attributeChanges(phaseAttributes(card), before, after);
    drawChanges(this.$_rowLayer, [capChange(card, phase, phase + 1), ...changes]);
    models.f_hero.f_saveHeroAttrs(before, after);
    this.$_talentTxt.html = word('heroIV213') + talentText(card, phase + 1);
    this.drawCosts();
  }
  private drawCosts(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    const now = hero.f_heroCVO && phaseRowOf(hero.f_phase, hero.f_heroCVO);
    this.$_btnRed.visible = models.f_hero.f_isCanPhase(hero, false);
    for (const [label, cost] of [
      [this.$_coinTxt, now?.$_lossCoin],
      [this.$_itemTxt, now?.$_lossItem],
    ] as const)
      label.html = cost ? GainLossVO.f_getLossLabelTxt(cost, label.textColor) : '0';
    const isStone = (now?.$_lossItem?.$_baseId ?? PHASE_STONE) === PHASE_STONE;
    this.$_itemImg.source = isStone ? 'juese_icon_jinjie_png' : 'juese_icon_shengshi_png';
  }

  private advance(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    if (!models.f_hero.f_isCanPhase(hero, true)) return;
    controls.$_hero.f_phase(hero.id);
  }
  private onPhase([id, phase]: [id: number, phase: number]): void {
    const { $_info: hero } = this;
    if (hero?.id !== id) return;
    this.close();
    open(ViewId.HERO_PHASE_SUCC, hero, phase);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
