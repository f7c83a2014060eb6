/*
 * Offers the next purchase of arena attempts, with its price, the attempts it adds and the number
 * of purchases left. The texts are drawn once when the window is set up, and each of its buttons
 * closes it.
 */
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { maxPurchases } from '../purchases';
import { ArenaBuyViewSkin } from '../skins';

/** Window that sells attempts. */
export class ArenaBuyView extends skinned(ScreenView, ArenaBuyViewSkin) {
  /**
   * Looked up anew at each use. After two purchases this is row 3, or the last row if the table is
   * shorter.
   */
  private get row() {
    return GameManager.cvo.f_getArena().f_getBuyCVO(models.f_getArena().$_buyCnt + 1);
  }
  override f_configUI(): void {
    super.f_configUI();
    const maxCount = maxPurchases();
    const vip = models.$_role?.f_vipLevel ?? 0;
    HtmlUtil_T.f_setHtml(
      this.$_text,
      word('arenaIV16', this.row?.$_loss?.num ?? 0, this.row?.$_addCnt ?? 0, vip, maxCount),
    );
    // Never negative: with a maximum of 3 and 4 purchases made, it shows 0.
    const left = Math.max(0, maxCount - models.f_getArena().$_buyCnt);
    HtmlUtil_T.f_setHtml(this.$_left, word('arenaIV17', left));
    this.button(this.buy, this.$_yes);
    this.button(this.close, this.$_no);
    this.button(this.close, this.$_close);
  }
  private buy(): void {
    if (this.row?.$_loss?.f_isEnough(true)) controls.$_arena.f_buyCnt();
    this.close();
  }
}
