import { models } from '../../../core/registry/models';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroGrownView } from '../HeroGrownView';
import { attributeChanges, type Change } from '../HeroStarSuccItem';
import { capChange, phaseAttributes, talentText } from './phases';

/** Shows that a hero has reached a new phase. */
export class HeroPhaseSucc extends HeroGrownView {
  $_phase = 0;

  protected get sound(): string {
    return 'jinjiechenggong';
  }
  protected override get titleEffect(): string {
    return 'jusese_jjcg_eff';
  }
  override f_show(hero?: ItemsModelInfo, phase?: number): void {
    super.f_show();
    if (hero && phase !== undefined) this.f_setData(hero, phase);
  }
  f_setData(hero: ItemsModelInfo, phase: number): void {
    this.$_phase = phase;
    this.show(hero);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info, this.$_phase];
  }
  protected changes(hero: ItemsModelInfo): Change[] {
    const card = hero.f_heroCVO;
    if (!card) return [];
    const { $_curAttrVO, $_nextAttrVO } = models.f_hero;
    const areSaved = $_curAttrVO && $_nextAttrVO;
    const [before, after] = areSaved ? [$_curAttrVO, $_nextAttrVO] : [hero.f_getAttrVO(), hero.f_getAttrVO()];
    return [capChange(card, this.$_phase - 1, this.$_phase), ...attributeChanges(phaseAttributes(card), before, after)];
  }
  protected override get talent(): string {
    const card = this.$_info?.f_heroCVO;
    return card ? talentText(card, this.$_phase) : '';
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // The hero's new phase can arrive after the server's answer, which opens this view.
    this.follow(models.f_getItems(), [ItemsEvent.$_HERO_UPDATE_EVENT], this.drawPhases);
  }
  protected override drawHero(): void {
    super.drawHero();
    this.drawPhases();
  }
  private drawPhases(): void {
    this.$_phaseLayer.hero = this.$_info;
    this.$_phaseLayer.x = Math.floor((this.width - this.$_phaseLayer.span) / 2);
  }
  /**
   * Deletes the saved attributes if `flag` is true, which means that the player has closed the view by a tap. Otherwise
   * the view may open again and still needs them.
   */
  override f_hide(flag = false): boolean {
    if (flag) models.f_hero.f_removeHeroAttrs();
    return super.f_hide(flag);
  }
}
