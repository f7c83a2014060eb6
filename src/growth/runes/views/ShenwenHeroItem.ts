import { models } from '../../../core/registry/models';
import { HeroItem } from '../../../hero/screens/views/HeroItem';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenRedPoint } from '../ShenwenRedPoint';

const { $_HERO_SELECT, $_UPDATE_SINGLE_INFO, $_OPEN_XILIAN } = ShenwenEvent;

/** A position of the line-up, in the list on the left of the rune screen. A tap shows the rune that its hero wears. */
export class ShenwenHeroItem extends HeroItem {
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getShenwen();
    this.follow(model, [$_HERO_SELECT], this.f___onSelectHero);
    this.follow(model, [$_UPDATE_SINGLE_INFO, $_OPEN_XILIAN], this.f_checkShowRed);
  }
  protected override f_onClick(): void {
    const model = models.f_getShenwen();
    model.$_curHero = this.$_heroPos;
    model.raise($_HERO_SELECT, this.$_heroPos);
  }
  f___onSelectHero(): void {
    this.$_selectImg.visible = models.f_getShenwen().$_curHero === this.$_heroPos;
  }
  override f_drawSelected(): void {
    this.f___onSelectHero();
  }
  override f_isShowRed(): boolean {
    return !this.f_isLock() && ShenwenRedPoint.ins.f_getHeroRedByPos(this.$_heroPos);
  }
  /** Does not call the base method, which can also change the selected position. */
  override f_onHeroUpd(): void {
    this.f_dataChange(this.$_heroPos);
  }
}
