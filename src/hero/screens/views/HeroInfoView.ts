import { models } from '../../../core/registry/models';
import { GuideConst } from '../../../home/guide/GuideConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import type { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroDetailView } from './HeroDetailView';

/** Details of any hero: one that a player owns, or one that is only known as an item, for example as a reward. */
export class HeroInfoView extends HeroDetailView {
  /** Null if the view was opened with the table row of an item. */
  private $_hero: ItemsModelInfo | null = null;
  $_itemsCVO: ItemsCVO | null = null;

  override f_show(hero?: ItemsModelInfo | ItemsCVO, roleName?: string): void {
    super.f_show();
    if (hero) this.f_setData(hero, roleName);
  }
  f_setData(hero: ItemsModelInfo | ItemsCVO, roleName?: string): void {
    this.$_hero = hero instanceof ItemsModelInfo ? hero : null;
    this.$_itemsCVO = (hero instanceof ItemsModelInfo ? hero.cvo : hero) ?? null;
    this.$_info = this.$_hero ?? ItemsModelInfo.from({ f_base_id: this.$_itemsCVO?.id ?? 0 });
    this.$_roleName = roleName;
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_hero ?? this.$_itemsCVO, this.$_roleName];
  }

  get f_heroCVO(): CardConfigCVO | undefined {
    return this.$_hero?.f_heroCVO ?? this.$_itemsCVO?.f_heroCVO;
  }
  get f_attrVO(): AttrVO | null {
    return this.$_hero?.f_getAttrVO() ?? this.f_heroCVO?.f_getAttrVO() ?? null;
  }
  get f_fight(): number {
    return this.$_hero?.f_fight ?? this.f_heroCVO?.f_getAttrVO().f_fight ?? 0;
  }
  get f_heroLev(): number {
    return this.$_hero?.f_level || 1;
  }
  get f_colorName(): string {
    const card = this.f_heroCVO;
    return card?.f_getColorName(this.$_roleName, this.$_hero?.f_getStar() ?? card.f_baseStar) ?? '';
  }
  get f_dressBase(): number {
    return this.$_hero?.f_dressBase ?? 0;
  }
  protected override get f_isOwn(): boolean {
    return !!this.$_hero?.isInHeroStore;
  }

  override f_resize(): void {
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }
  override f_drawData(): void {
    super.f_drawData();
    this.f_checkShowGuide();
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_HERO_INFO_BACK)) return;
    const { $_guideInfo: info } = guide;
    if (info) {
      const { $_closeBtn } = this;
      info.$_width = $_closeBtn.x + $_closeBtn.width;
      info.$_height = $_closeBtn.height;
      info.f_updateClickObj(() => $_closeBtn, this);
      info.f_nextCallBack(this.f_onClickClose, this);
    }
    guide.f_showGuide();
  }
  override f_onClickClose(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_HERO_INFO_BACK);
    this.close();
  }
}
