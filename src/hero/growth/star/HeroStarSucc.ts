import { GameManager } from '../../../core/GameManager';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { attributesOf, withChangedRate } from '../attributes';
import { HeroGrownView } from '../HeroGrownView';
import { attributeChanges, type Change } from '../HeroStarSuccItem';

/** Shows that a hero has gained a star. */
export class HeroStarSucc extends HeroGrownView {
  // Attributes before and after the star-up. The view calculates them if they are null
  private before: AttrVO | null = null;
  private after: AttrVO | null = null;

  protected get sound(): string {
    return 'jueseshengji';
  }
  protected override get titleEffect(): string {
    return 'jusese_sxcg_eff';
  }
  override f_show(hero?: ItemsModelInfo): void {
    super.f_show();
    if (hero) this.f_setData(hero);
  }
  /**
   * If only `before` is given, the attributes are shown as unchanged. The view releases `before` and `after` when it
   * closes.
   */
  f_setData(
    hero: ItemsModelInfo,
    before: AttrVO | null = null,
    after: AttrVO | null = before?.f_clone() ?? null,
  ): void {
    this.before = this.own(before, this.before);
    this.after = this.own(after, this.after);
    this.show(hero);
  }
  private stepOf(card: CardConfigCVO, star: number) {
    return GameManager.cvo.f_getCardTupo().f_getCVO(card.$_tupoType, star);
  }
  protected changes(hero: ItemsModelInfo): Change[] {
    const card = hero.f_heroCVO;
    if (!card) return [];
    const star = hero.f_getStar();
    const [previous, current] = [this.stepOf(card, star - 1), this.stepOf(card, star)];
    this.after ??= this.own(attributesOf(hero));
    this.before ??= this.own(
      withChangedRate(this.after, card.$_tupoAttr, current?.$_ratio ?? 0, previous?.$_ratio ?? 0),
    );
    const maxPhase: Change = {
      icon: 'juese_pj_png',
      name: word('heroIV215') + word('commonIV47'),
      before: previous?.$_toPhase ?? 1,
      after: current?.$_toPhase ?? 1,
    };
    const rows = attributeChanges(card.$_phaseAttr?.f_keys ?? [], this.before, this.after);
    return card.f_isMainRole ? rows : [maxPhase, ...rows];
  }
  protected override drawHero(): void {
    super.drawHero();
    this.$_starLayer.stars = this.$_info?.f_getStar() ?? 0;
  }
}
