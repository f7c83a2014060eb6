import { skinned } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { NumImageView } from '../../../framework/anim/NumImageView';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import type { JingLingInfo } from '../../../growth/spirits/records';
import { Diamond } from '../../../items/icons/Diamond';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { WearEqmItemSkin } from '../skins';

/** Position of the score, relative to `$_pfImg`. */
const SCORE_X = 60;
const SCORE_Y = 2;

/** Base class for the entries of an `ItemSelectView`: an item or spirit, its score, and a button that chooses it. */
export abstract class ItemSelectItem extends skinned(ScrollerItem2<ItemsModelInfo | JingLingInfo>, WearEqmItemSkin) {
  // One of these is set, and the other one is null.
  $_info: ItemsModelInfo | null = null;
  $_jingLingInfo: JingLingInfo | null = null;
  private score: NumImageView | null = null;

  abstract f_onClickBtn(): void;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClickBtn, this.$_btnBack1, this.$_btnLabel1);
    this.$_txtBack.visible = false;
    this.$_numLayer.visible = false;
  }
  override f_dataChange(data: ItemsModelInfo | JingLingInfo): void {
    super.f_dataChange(data);
    this.$_info = data instanceof ItemsModelInfo ? data : null;
    this.$_jingLingInfo = data instanceof ItemsModelInfo ? null : data;
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_info = null;
    this.$_jingLingInfo = null;
  }

  /** Creates the icon at the position of `$_iconBack`. A tap on it opens the tip of the item. */
  protected makeIcon(): Diamond {
    const icon = this.own(Manager_T.$_pool.f_create(Diamond));
    const { $_commonLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconBack } = this;
    this.f_addViewChild(icon, $_commonLayer, $_iconLayer1, $_iconLayer2, $_iconLayer3, $_iconLayer3);
    icon.f_move($_iconBack.x, $_iconBack.y);
    icon.f_isShowTip = true;
    return icon;
  }
  f_updateFcScore(score: number, quality: number): void {
    if (!this.score) {
      this.score = this.own(Manager_T.$_pool.f_create(NumImageView));
      this.f_addViewChild(this.score, this.$_numLayer);
      this.score.f_move(this.$_pfImg.x + SCORE_X, this.$_pfImg.y + SCORE_Y);
    }
    this.$_numLayer.visible = true;
    this.score.f_update(score, scoreDigits(quality));
  }
}

/** Returns the style of the digits that show the score of an item with this quality. */
export function scoreDigits(quality: number): string {
  const { $_TYPE_SCORE2, $_TYPE_SCORE3, $_TYPE_SCORE4, $_TYPE_SCORE5, $_TYPE_SCORE6 } = NumImageConfig;
  if (quality <= 2) return $_TYPE_SCORE2;
  return [$_TYPE_SCORE3, $_TYPE_SCORE4, $_TYPE_SCORE5][quality - 3] ?? $_TYPE_SCORE6;
}
