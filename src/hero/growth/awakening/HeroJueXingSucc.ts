import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import type { AttrVO } from '../../attributes/AttrVO';
import { HeroEvent } from '../../lineup/HeroEvent';
import { HeroGrownView } from '../HeroGrownView';
import { attributeChanges, type Change } from '../HeroStarSuccItem';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
const ATTRIBUTES = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];

/** Shows that a battle position has reached the next awakening level. */
export class HeroJueXingSucc extends HeroGrownView {
  /** Attributes of the hero before the awakening. */
  private before: AttrVO | null = null;

  protected get sound(): string {
    return 'jueseshengji';
  }
  override f_show(hero?: ItemsModelInfo): void {
    super.f_show();
    // Make the awakening tab show the new level.
    models.f_hero.raise(HeroEvent.$_JUEXING_UPDATE);
    if (hero) this.f_setData(hero);
  }
  /** The view releases `before` when it closes. */
  f_setData(hero: ItemsModelInfo, before: AttrVO | null = null): void {
    this.before = this.own(before, this.before);
    this.show(hero);
  }
  protected override drawHero(): void {
    if (!models.f_hero.$_juexingData[this.$_info?.pos ?? 0]) return;
    super.drawHero();
    this.$_caption.text = word('heroAwakened');
  }
  protected changes(hero: ItemsModelInfo): Change[] {
    const { lv } = models.f_hero.f_getJueXingData(hero.pos);
    const level = { icon: 'juese_pj_png', name: word('heroIV265'), before: lv - 1, after: lv };
    // The attributes already include the percentage bonuses, which the default `read` would add again.
    const read = (attributes: AttrVO, id: number) => attributes.f_getAttrValue(id);
    return [level, ...attributeChanges(ATTRIBUTES, this.before, hero.f_getAttrVO(), read)];
  }
}
