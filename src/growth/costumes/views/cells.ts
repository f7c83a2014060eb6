import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HeroConst } from '../../../hero/cards/HeroConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { DressEvent } from '../DressEvent';
import { DressHeroItemSkin, DressItemSkin } from '../skins';
import type { DressCVO } from '../tables';

const model = () => models.f_getDress();

/** Returns true if the hero fights for the player, and is not only an assistant or in reserve. */
export function isInLineup(hero: ItemsModelInfo): boolean {
  const position = models.f_getItems().f_getHeroStore().f_getHeroPos(hero.f_base_id);
  return position >= 1 && position <= HeroConst.$_BATTLE_HERO_CNT;
}

/** A hero in the list of the costume screen. */
export class DressHeroItem extends skinned(ScrollerItem2<ItemsModelInfo>, DressHeroItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_tap, EventType.TOUCH_TAP, () => this.f_setSelectData(this.$_data));
    this.follow(model(), [DressEvent.$_DRESS], this.f_drawRed);
  }
  override f_drawData(hero: ItemsModelInfo): void {
    this.$_icon.item = hero;
    this.$_tag.visible = isInLineup(hero);
    this.f_drawRed();
    this.f_onItemSelected();
  }
  private f_drawRed(): void {
    this.$_red.visible = model().f_redByHeroId(this.$_data?.f_heroCVO?.id ?? 0);
  }
  override f_onItemSelected(): void {
    this.$_select.visible = this.f_selectData === this.$_data;
  }
}

/** A costume in the list of the costume screen. */
export class DressItem extends skinned(ScrollerItem2<DressCVO>, DressItemSkin) {
  override f_initUI(): void {
    super.f_initUI();
    this.f_canSelected = true;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_tap, EventType.TOUCH_TAP, () => this.f_setSelectData(this.$_data));
    this.follow(model(), [DressEvent.$_DRESS], this.f_drawMarks);
  }
  /** Table row for the costume's present number of stars, or `$_data` if the player does not own the costume. */
  private get currentStar(): DressCVO | null {
    const { $_data: costume } = this;
    if (!costume) return null;
    const owned = [...model().f_dressInfo.keys()].find((id) => model().f_isSameDress(costume.id, id));
    return (owned && GameManager.cvo.f_getDress().f_getInfo(owned)) || costume;
  }
  override f_drawData(): void {
    const { currentStar } = this;
    this.$_img.source = currentStar?.$_dressImg;
    this.$_kuang.source = currentStar?.$_dressKuang;
    this.$_name.text = currentStar?.$_name ?? '';
    this.f_drawMarks();
    this.f_onItemSelected();
  }
  private f_drawMarks(): void {
    const { currentStar } = this;
    if (!currentStar) return;
    const info = model().f_dressInfo.get(currentStar.id);
    this.$_red.visible = model().f_redByDressId(currentStar.id, model().$_selectHeroId);
    this.$_dressing.visible = !!info?.$_isWear && !info.f_isOutTime;
    this.$_new.visible = model().$_newMap.has(currentStar.id) || model().f_singleActiveRed(currentStar.id);
  }
  override f_onItemSelected(): void {
    this.$_select.visible = this.f_selectData === this.$_data;
  }
}
