import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { LuckyTableEvent } from '../LuckyTableConst';
import { LuckyTableBaoXiangItemSkin } from '../skins';
import type { LuckyTableBoxCVO } from '../tables';

const model = () => models.f_getLuckyTable();

/** A box that can be claimed at a certain score, at the end of its part of the progress bar. */
export class LuckyTableBaoXiangItem extends skinned(EUIView_T, LuckyTableBaoXiangItemSkin) {
  constructor(
    private readonly box: LuckyTableBoxCVO,
    /** Score of the previous box, at which this part of the bar begins. */
    private readonly from: number,
    private readonly room: number,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.width = this.$_track.width = this.room;
    this.$_place.x = this.room - this.$_place.width;
    this.$_need.text = `${this.box.f_score}`;
    this.button(this.f_award, this.$_box);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [LuckyTableEvent.$_RENEW_TEXY_OR_ICON], this.f_drawData);
  }
  f_drawData(): void {
    const { box, from, room } = this;
    const record = model().$_info.get(box.$_zhuanpanid);
    const filledPart = ((record?.$_score ?? 0) - from) / Math.max(1, box.f_score - from);
    this.$_bar.width = Math.floor(room * Math.min(1, Math.max(0, filledPart)));
    const isReady = model().f_canClaim(box);
    const isOpened = !!record?.$_rewardArr.includes(box.id);
    this.$_box.source = `${isOpened ? box.$_bosOpenRes : box.$_boxRes}_png`;
    this.$_light.effect = isReady ? box.$_boxEff : '';
    this.$_red.visible = isReady;
  }
  private f_award(): void {
    const { $_zhuanpanid, id, $_gains } = this.box;
    if (model().f_canClaim(this.box)) controls.$_luckyTable.f_getLuckyTableAward($_zhuanpanid, id);
    else open(ViewId.DAILY_ACT_BOX_TIPS, $_gains, ViewId.LUCKY_TABLE);
  }
}
