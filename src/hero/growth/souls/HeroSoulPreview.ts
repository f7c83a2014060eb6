import { GameManager } from '../../../core/GameManager';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/ScreenView';
import type { SoulItemInfo } from '../../lineup/SoulItemInfo';
import { HeroSoulPreviewItemSkin, HeroSoulPreviewSkin } from './skins';
import { SOCKETS } from './tables';

/** A soul that a position wears. */
export class HeroSoulPreviewItem extends skinned(ScrollerItem2<SoulItemInfo>, HeroSoulPreviewItemSkin) {
  override f_drawData(soul: SoulItemInfo): void {
    const item = soul.f_itemsInfo.cvo;
    this.$_icon.item = item;
    this.$_txt.html = `${item?.f_colorName ?? ''}<br/>${soul.cvo?.$_des ?? ''}`;
  }
}

/** All souls that a position wears, at a glance. */
export class HeroSoulPreview extends skinned(ScreenView, HeroSoulPreviewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(HeroSoulPreviewItem, 560, 140);
    this.$_scroller.f_container = list;
    this.$_emptyTxt.text = word('heroIV243');
    this.button(() => Manager_T.$_view.f_hide(ViewId.HERO_SOUL_PREVIEW), this.$_closeBtn);
  }
  f_setData(position: number, isSelf = true): void {
    const team = GameManager.$_model.f_getHero(isSelf);
    const souls = SOCKETS.flatMap((socket) => team.f_getSoulWear(position, socket) ?? []).filter(({ cvo }) => cvo);
    this.later(() => {
      this.$_scroller.f_container?.f_setDataProvider(souls);
      this.$_emptyTxt.visible = !souls.length;
    });
  }
}
