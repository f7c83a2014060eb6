import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { YongzheTopItemSkin } from '../skins';
import { YongzheConst } from '../YongzheConst';

/** Entry for a page of the adventurers' guild, in the strip at the top. */
export interface YongzheTopData {
  $_viewType: number;
  $_icon: string;
  $_label: string;
  $_labelWidth: number;
  $_redId: number;
  /** Role level at which the page unlocks. */
  $_openLv: number;
}

export class YongzheTopItem extends skinned(ScrollerItem2<YongzheTopData>, YongzheTopItemSkin) {
  static readonly W = 135;
  static readonly H = 185;

  override f_initUI(): void {
    this.f_canSelected = true;
    this.button(this.f_onTap, this.$_iconBack);
  }
  override f_drawData(data: YongzheTopData): void {
    this.$_iconImg.source = data.$_icon;
    this.$_titleImg.source = data.$_label;
    this.$_titleImg.x = Math.floor((YongzheTopItem.W + 1 - data.$_labelWidth) / 2);
    this.$_redImg.reds = data.$_redId;
    for (const part of [this.$_iconImg, this.$_iconBack]) {
      if (this.isLocked) FilterUtil_T.f_setGrayFilter(part);
      else part.filters = null;
    }
    this.$_openLv.text = this.isLocked ? word('yongzheIV9', data.$_openLv) : '';
    this.f_onItemSelected();
  }
  private get isLocked(): boolean {
    return (this.$_data?.$_openLv ?? 0) > (models.$_role?.f_level ?? 0);
  }
  override f_onItemSelected(): void {
    this.$_selectImg.visible = this.f_selectData === this.$_data;
  }
  f_onTap(): void {
    if (!this.$_data || this.isLocked) return;
    if (this.f_selectData !== this.$_data) this.f_setSelectData(this.$_data);
    // The guide also asks for a tap on the rank if its page is open already.
    if (this.$_data.$_viewType !== YongzheConst.$_VIEW_TYPE_MAOXIANZHE) return;
    const guide = models.f_getGuide();
    if (guide.f_isGuiding(GuideConst.$_TYPE_YONGZHE_JIE)) guide.f_continueGuide(GuideConst.$_TYPE_YONGZHE_JIE);
  }
}
