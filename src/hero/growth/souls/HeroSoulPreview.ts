/*
 * Lists the souls worn at one position, for the player or for someone else. `f_setData` collects
 * them from the hero model in socket order and hands them to the list that `f_configUI` has built.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { SoulItemInfo } from '../../lineup/SoulItemInfo';
import { HeroSoulPreviewItemSkin, HeroSoulPreviewSkin } from './skins';
import { SOCKETS } from './tables';

/** A soul that a position wears. */
export class HeroSoulPreviewItem extends skinned(ScrollerItem2<SoulItemInfo>, HeroSoulPreviewItemSkin) {
  override f_drawData(soul: SoulItemInfo): void {
    const { cvo } = soul;
    if (!cvo) return;
    this.$_frame.source = cvo.frame;
    this.$_icon.url = GameManager.$_path.f_getIconPath(cvo.$_resId);
    this.$_txt.html = `${cvo.f_itemsCVO?.f_colorName ?? cvo.$_name}<br/>${cvo.$_des}`;
  }
}

/** Lists all souls that a position wears. */
export class HeroSoulPreview extends skinned(ScreenView, HeroSoulPreviewSkin) {
  /**
   * `declare` emits no field, so a list assigned while a base constructor is still running would
   * not be reset to undefined.
   */
  declare private list: Rows<SoulItemInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroSoulPreviewItem, { emptyText: 'soulsNoneWorn' });
    this.button(this.close, this.$_closeBtn);
  }
  f_setData(position: number, isSelf = true): void {
    const team = models.f_getHero(isSelf);
    // Empty sockets become empty arrays and vanish when flattened: souls in sockets 1 and 4 give
    // two rows.
    const souls = SOCKETS.flatMap((socket) => team.f_getSoulWear(position, socket) ?? []).filter(({ cvo }) => cvo);
    // `this.list` is read only when the callback runs, because it does not exist before
    // `f_configUI`.
    this.drawLater(() => this.list.show(souls));
  }
}
