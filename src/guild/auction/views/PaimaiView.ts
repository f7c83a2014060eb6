/*
 * Lists the items of one auction, narrowed by two filters that can be combined. `PaimaiPanel`
 * chooses the auction through `f_setData`, and `drawList` reads its records from the model,
 * filters them and hands them to the rows. The filters are kept here and stay as they are when the
 * auction changes. Events of the model redraw the list or only the guild's share.
 */
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PaimaiConst, PaimaiEvent } from '../PaimaiConst';
import type { PaimaiInfo } from '../records';
import { PaimaiViewSkin } from '../skins';
import { PaimaiItem } from './PaimaiItem';

const { $_TYPE_GUILD } = PaimaiConst;
const model = () => models.f_getPaimai();

/** List of the items in one auction. */
export class PaimaiView extends skinned(EUIView_T, PaimaiViewSkin) {
  $_tabType: number = $_TYPE_GUILD;
  /** Filter for the items that the player watches. */
  $_isOnlyGuanzhu = false;
  /** Filter for the items of which the player is the highest bidder. */
  $_isOnlyMyJoin = false;
  declare private list: Rows<PaimaiInfo>;

  override f_configUI(): void {
    super.f_configUI();
    // The rows must exist before `drawList` at the end of this method fills them.
    this.list = rowsIn(this.$_scroller, PaimaiItem);
    this.$_fenhongIcon.source = GameManager.cvo.f_getPaimai().f_costCoin.f_iconSource;
    this.button(this.f_onGuanzhu, this.$_guanzhuBack, this.$_guanzhuLabel);
    this.button(this.f_onMyJoin, this.$_myJoin).f_closeOffset = true;
    this.button(this.f_onRecord, this.$_record);
    this.button(() => explain(word('paimaiIV1')), this.$_help);
    this.drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_LIST_UPDATE, $_GUANZHU_UPDATE, $_FENHONG_UPDATE } = PaimaiEvent;
    this.follow(model(), [$_LIST_UPDATE], this.drawList);
    this.follow(model(), [$_FENHONG_UPDATE], this.drawShare);
    // A change of the watched items alters the selection only while that filter is on. Otherwise
    // the rows redraw their own watch buttons.
    this.f_addE(model(), $_GUANZHU_UPDATE, () => {
      if (this.$_isOnlyGuanzhu) this.drawLater(this.drawList);
    });
  }
  f_setData(type: number): void {
    this.$_tabType = type;
    this.drawLater(this.drawList);
  }

  private f_onGuanzhu(): void {
    this.$_isOnlyGuanzhu = !this.$_isOnlyGuanzhu;
    this.drawList();
  }
  private f_onMyJoin(): void {
    this.$_isOnlyMyJoin = !this.$_isOnlyMyJoin;
    this.drawList();
  }
  private f_onRecord(): void {
    // The view opens without waiting for the records. It follows `$_RECORD_UPDATE` and fills
    // itself when they arrive.
    controls.$_paimai.f_record();
    open(ViewId.PAIMAI_RECORD);
  }

  private drawList(): void {
    // The share depends on the selected auction too, so it is redrawn with each change of the list
    // or the tab.
    this.drawShare();
    const all = [...model().f_getInfos(this.$_tabType).values()];
    // This message is about the whole auction, so it depends on `all` and not on what the filters
    // leave.
    this.$_talk.visible = !all.length;
    this.$_talkTxt.text = word(this.$_tabType === $_TYPE_GUILD ? 'paimaiIV30' : 'paimaiIV31');
    // The picture is requested only when the auction is empty and the message is visible.
    if (!all.length) this.$_ren.url = GameManager.$_path.f_getPetDressPath('ren', 'png');
    // A filter that is off lets every item pass. With both on, an item must be watched and led by
    // the player: of 5 items with 2 watched, one of them led, 1 remains.
    const shown = all.filter(
      (info) => (!this.$_isOnlyGuanzhu || info.f_isGuanzhu) && (!this.$_isOnlyMyJoin || info.f_isJoin),
    );
    this.list.show(shown);
    this.$_myJoin.source = checkBoxPicture(this.$_isOnlyMyJoin);
    this.$_guanzhuLabel.source = this.$_isOnlyGuanzhu ? 'label_btn2_qbpm_png' : 'label_btn2_wdgz_png';
  }
  private drawShare(): void {
    // Only the guild's auction has a share to show.
    this.$_fenhong.visible = this.$_tabType === $_TYPE_GUILD;
    this.$_fenhongTxt.text = `${model().f_fenHongCount}`;
  }
}
