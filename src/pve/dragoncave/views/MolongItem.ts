/*
 * Draws one hole of the map from its table row and from the model's record of its holder.
 * `f_setData` supplies the row, `f_updateView` draws what changes with the holder, and `f_tick`
 * updates only what depends on the time. The record is looked up anew at each use, so the item
 * keeps no copy that could become stale.
 */
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HoleDetail } from '../MolongConst';
import type { MolongHoleInfo } from '../records';
import { MolongItemSkin } from '../skins';
import type { MolongkuCVO } from '../tables';

const MAN = 1;
/** Width of the full bar with the remaining time, in pixels. */
const BAR_WIDTH = 146;
/** Horizontal position of that bar. In the player's own hole, there is a button next to it. */
const BAR_X = { own: 7, others: 32 };

/** A hole of the dragon cave on the map, with the name and the remaining time of its holder. */
export class MolongItem extends skinned(EUIView_T, MolongItemSkin) {
  /**
   * Needed by `hole`, so `f_setData` must come before the first drawing.
   */
  declare $_cvo: MolongkuCVO;

  private get hole(): MolongHoleInfo {
    return models.f_getMolong().f_getHole(this.$_cvo.id);
  }
  f_setData(row: MolongkuCVO): void {
    this.$_cvo = row;
    this.f_move(row.$_posx, row.$_posy);
    // Does nothing if the parts are not created yet; `f_configUI` then draws the row.
    this.f_updateView();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.showDetails, this.$_clickLayer);
    this.button(() => open(ViewId.MOLONG_DONGKU, this.hole), this.$_btnAddBack);
    this.f_updateView();
  }
  private showDetails(): void {
    controls.$_molong.f_holeDetail(HoleDetail.SHOW, this.$_cvo.id);
  }

  f_updateView(): void {
    if (!this.$_isDrawInit) return;
    const { hole, $_cvo: row } = this;
    // The numbers run in opposite directions: type 1 shows picture 3, and type 3 shows picture 1.
    this.$_type3Img.visible = row.$_type === 1;
    this.$_type2Img.visible = row.$_type === 2;
    this.$_type1Img.visible = row.$_type === 3;
    this.$_nameTxt.text = hole.f_showOwnName;
    this.$_nameBack.visible = !!hole.f_showOwnName;
    // Measured after the text is set. A name 100 wide gets a back of 110, placed at (214 - 110) /
    // 2 = 52.
    this.$_nameBack.width = this.$_nameTxt.textWidth + 10;
    this.$_nameBack.x = (this.$_nameTxt.width - this.$_nameBack.width) / 2;
    this.$_iconImg.visible = hole.f_isSelf;
    this.$_iconImg.source = models.$_role?.$_career === MAN ? 'guanqia_self_nan_png' : 'guanqia_self_nv_png';
    this.$_aniLayer.effect = hole.f_isRoleOwn ? 'molong_wa' : '';
    this.$_safeCdTxt.end = hole.$_safeTs;
    this.$_stripTxt.end = hole.$_ownEndTs;
    this.$_strip.x = hole.f_isSelf ? BAR_X.own : BAR_X.others;
    this.$_btnAddBack.visible = hole.f_isSelf;
    // Sets the shield and the bar now instead of at the next second.
    this.f_tick();
  }
  /** Called every second. */
  f_tick(): void {
    const { $_ownStartTs, $_ownEndTs, $_safeTs } = this.hole;
    const left = $_ownEndTs - serverSeconds();
    this.$_huzhaoImg.visible = this.$_safeCdTxt.visible = $_safeTs >= serverSeconds();
    this.$_strip.visible = left >= 0;
    // With 1800 of 3600 seconds left, the bar is 73 wide. The limits keep it between 1 and 146.
    this.$_stripValImg.width = Math.max(1, BAR_WIDTH * Math.min(1, left / ($_ownEndTs - $_ownStartTs)));
  }
}
