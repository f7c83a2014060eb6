/*
 * Shows one hero in the swap list and lets the player select him by tapping. The selection is kept
 * in the shared recruiting model: a tap writes it there, and the model's event makes the cells
 * redraw their marks, so the previous one loses its frame.
 */
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { Diamond } from '../../../../items/icons/Diamond';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { ZhaomuEvent } from '../../draw/ZhaomuConst';
import { DxChangeDiamondSkin } from '../skins';

/** A hero in the list of heroes who can be swapped. */
export class DxChangeDiamond extends skinned(ScrollerItem2<ItemsModelInfo>, DxChangeDiamondSkin) {
  static readonly W = 130;
  static readonly H = 140;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_clickLayer, EventType.TOUCH_TAP, this.f_onTap);
    this.f_addE(models.f_zhaomu, ZhaomuEvent.$_DX_SELECTED, this.f_drawMark);
  }
  override f_drawData(hero: ItemsModelInfo): void {
    this.$_icon.item = hero;
    this.$_nameTxt.html = hero.cvo?.f_colorName ?? '';
    this.f_drawMark();
  }
  private f_drawMark(): void {
    // The event can also arrive while the cell holds no hero. Then the frame stays hidden.
    this.$_selectImg.visible = !!this.$_data && models.f_zhaomu.f_dxSelectId === this.$_data.id;
  }
  private f_onTap(): void {
    const model = models.f_zhaomu;
    if (!this.$_data) return;
    // An open offer locks the selection. Otherwise the first tap selects the hero, and a tap on
    // the selected hero opens his details.
    if (model.$_dxNewBase > 0) FloatMsg.f_show(word('dingxiangIV6'));
    else if (model.f_dxSelectId !== this.$_data.id) model.f_dxSelectId = this.$_data.id;
    else if (this.$_data.cvo) Diamond.f_showItemInfoTips(this.$_data.cvo, this.$_data);
  }
}
