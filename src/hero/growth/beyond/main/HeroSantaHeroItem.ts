import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { word } from '../../../../framework/LangManager_T';
import { HeroItem } from '../../../screens/views/HeroItem';
import { HeroSantaEvent } from '../HeroSantaConst';

/** A hero in the strip on the left. Heroes who have not started the growth beyond ten stars are grey. */
export class HeroSantaHeroItem extends HeroItem {
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    const { $_SINGLE_HERO_UPDATE, $_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO } = HeroSantaEvent;
    this.follow(model, [$_SINGLE_HERO_UPDATE, $_SANTA_ALL_INFO, $_SANTA_SINGLE_INFO], this.f_drawData);
  }
  override f_drawData(): void {
    super.f_drawData();
    if (this.$_icon) this.$_icon.f_gray = !this.$_info?.f_santaInfo;
  }
  override f_isShowRed(): boolean {
    if (this.f_isLock() || !this.$_info) return false;
    return models.f_getHeroSanta().f_getRedByHero(this.$_info.id);
  }
  protected override f_onClick(): void {
    if (!this.$_info) FloatMsg.f_show(word('heroSantaIV7'));
    else if (!this.$_info.f_santaInfo) FloatMsg.f_show(word('heroSantaIV8'));
    else super.f_onClick();
  }
}
