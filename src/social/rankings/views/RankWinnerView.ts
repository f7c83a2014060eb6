import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { RankEvent } from '../RankConst';
import type { RankTypeInfo } from '../records';
import { RankWinnerItemSkin, RankWinnerViewSkin } from '../skins';

interface Winner {
  place: number;
  player: RankTypeInfo;
}
const model = () => models.f_getRank();

/** Shows the first players who reached a stage of a ranking, such as a power of 100,000. */
export class RankWinnerView extends skinned(ScreenView, RankWinnerViewSkin) {
  readonly staysClosed = true;
  declare $_type: number;
  declare $_cond: number;
  declare private list: Rows<Winner>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, RankWinnerItem, { emptyText: 'rankNobodyYet' });
    const { $_awardType, $_cond } = model();
    this.$_type = $_awardType;
    this.$_cond = $_cond;
    controls.$_rank.f_rankTop5($_awardType, $_cond);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_closeRect, EventType.TOUCH_TAP, this.close);
    this.follow(model(), [RankEvent.$_RANK_TOP5], this.drawWinners);
  }
  private drawWinners(): void {
    const top = model().$_rankTop5List[this.$_type]?.[this.$_cond];
    if (top) this.list.show(top.$_info.map((player, i) => ({ place: i + 1, player: player })));
  }
}

class RankWinnerItem extends skinned(ScrollerItem2<Winner>, RankWinnerItemSkin) {
  override f_drawData({ place, player }: Winner): void {
    this.$_place.rank = place;
    this.$_portrait.player = player.player;
    this.$_level.text = `${player.$_level}`;
    this.$_name.text = player.$_name;
    this.$_time.text = DateUtil_T.f_formatDate(player.$_time, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
  }
}
