import { skinned } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { AlignType_T } from '../../../../framework/ui/widgets/looks/AlignType_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { HeroStarList } from '../../../cards/HeroStarList';
import { jyzhheroItemSkin } from '../skins';

/** Name and stars of a featured hero. */
export class JyzhHeroItem extends skinned(EUIView_T, jyzhheroItemSkin) {
  private info: ItemsModelInfo | null = null;

  f_setData(info: ItemsModelInfo): void {
    this.info = info;
    this.drawLater(this.drawHero);
  }
  private drawHero(): void {
    const { info } = this;
    if (!info) return;
    const stars = this.own(Manager_T.$_pool.f_create(HeroStarList));
    stars.f_initialize(this.$_starLayer);
    stars.f_updateStar(info.f_getStar(), 0, 0, 30, AlignType_T.$_MIDDLE);
    this.$_heroname.text = info.cvo?.f_name ?? '';
    this.$_tagImg2.source = info.f_heroCVO?.f_campSource ?? '';
  }
}
