import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ownPlayer } from '../../../login/portrait/player';
import type { SxmjTzjlInfo } from '../records';
import { DreamType, SxmjEvent } from '../SxmjConst';
import { SxmjTzjlItemSkin, SxmjTzjlViewSkin } from '../skins';

/** Portrait in all rows. */
const PORTRAIT = 6_000_000;
const model = () => models.f_getSxmj();

/** Results of the player's fights today. */
export class SxmjTzjlView extends skinned(ScreenView, SxmjTzjlViewSkin) {
  declare private list: Rows<SxmjTzjlInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scrollList, SxmjTzjlItem, { gap: 8, emptyText: 'sxmjIV28' });
    this.button(this.close, this.$_imgClose);
    this.f_drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [SxmjEvent.$_SXMJ_INFO_UPDATE], this.f_drawList);
  }
  private f_drawList(): void {
    this.list.show(model().f_getTzjlList());
  }
}

/** Result of a fight. */
class SxmjTzjlItem extends skinned(ScrollerItem2<SxmjTzjlInfo>, SxmjTzjlItemSkin) {
  override f_drawData({ $_hurt, $_timeInterval }: SxmjTzjlInfo): void {
    const player = ownPlayer();
    this.$_iconBack.player = player && { ...player, icon: PORTRAIT, frame: 0, level: undefined };
    this.$_lbName.text = models.$_role?.f_showNickName ?? '';
    this.$_lbshangHai.text =
      model().f_typeJieSuan === DreamType.DAMAGE ? word('sxmjIV7', $_hurt) : word('sxmjIV30', $_timeInterval);
  }
}
