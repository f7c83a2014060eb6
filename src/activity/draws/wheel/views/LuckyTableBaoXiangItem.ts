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

/**
 * A box that the player can claim when he has reached a certain score. It stands at the end of its own section of the
 * progress bar, which shows the score from the previous box to this one.
 */
export class LuckyTableBaoXiangItem extends skinned(EUIView_T, LuckyTableBaoXiangItemSkin) {
  constructor(
    private readonly box: LuckyTableBoxCVO,
    /** Score of the previous box; 0 for the first one. */
    private readonly previousScore: number,
    private readonly sectionWidth: number,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.width = this.$_track.width = this.sectionWidth;
    this.$_place.x = this.sectionWidth - this.$_place.width;
    this.$_need.text = `${this.box.f_score}`;
    this.button(this.f_award, this.$_box);
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [LuckyTableEvent.$_RENEW_TEXY_OR_ICON], this.f_drawData);
  }
  f_drawData(): void {
    const { box, previousScore, sectionWidth } = this;
    const record = model().$_info.get(box.$_zhuanpanid);
    const score = record?.$_score ?? 0;
    const isReached = score >= box.f_score;
    const progress = isReached ? 1 : (score - previousScore) / (box.f_score - previousScore);
    this.$_bar.width = Math.floor(sectionWidth * Math.min(1, Math.max(0, progress)));
    const isReady = model().f_canClaim(box);
    const isOpened = isReached && !!record?.$_rewardArr.includes(box.id);
    const picture = isOpened ? box.$_bosOpenRes : box.$_boxRes;
    // The effect shows the box, too. The empty picture still receives the tap.
    this.$_box.source = isReady ? '' : picture;
    this.$_light.effect = isReady ? box.$_boxEff : '';
    this.$_red.visible = isReady;
  }
  private f_award(): void {
    const { $_zhuanpanid, id, $_gains } = this.box;
    if (model().f_canClaim(this.box)) controls.$_luckyTable.f_getLuckyTableAward($_zhuanpanid, id);
    else open(ViewId.DAILY_ACT_BOX_TIPS, $_gains, ViewId.LUCKY_TABLE);
  }
}
