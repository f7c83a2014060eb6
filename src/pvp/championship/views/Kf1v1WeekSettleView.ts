import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import type { Kf1v1LastRank3Info } from '../records';
import { Kf1v1WeekSettleItemSkin, Kf1v1WeekSettleViewSkin } from '../skins';

/** Positions of the ranks 1 to 3. */
const PLACES = [
  [233, 0],
  [0, 100],
  [463, 100],
];

/** Window with the top three. It opens after the end of a championship. */
export class Kf1v1WeekSettleView extends skinned(ScreenView, Kf1v1WeekSettleViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_weekRank3List: best, $_weekSettleTs } = models.f_getCrossPvp();
    const { $_YYYY_MM_DD_HH_MM_SS } = DateUtil_T;
    this.$_timeTxt.html = word('kf1v1WeekIV34', DateUtil_T.f_formatDate($_weekSettleTs, $_YYYY_MM_DD_HH_MM_SS));
    for (const [i, [x, y]] of PLACES.entries()) {
      const item = this.$_items.addChild(this.own(new Kf1v1WeekSettleItem(i + 1, best[i])));
      item.f_move(x, y);
    }
  }
}

export class Kf1v1WeekSettleItem extends skinned(EUIView_T, Kf1v1WeekSettleItemSkin) {
  constructor(
    private readonly rank: number,
    private readonly info: Kf1v1LastRank3Info | undefined,
  ) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { rank, info } = this;
    for (const [i, back] of [this.$_back1, this.$_back2, this.$_back3].entries()) back.visible = i + 1 === rank;
    this.$_icon.visible = this.$_nameTxt.visible = this.$_nameBack.visible = !!info;
    if (!info) return;
    this.$_icon.player = info.player;
    this.$_nameTxt.text = info.f_showName;
    this.$_nameBack.width = Math.ceil(this.$_nameTxt.textWidth) + 10;
    this.$_nameBack.x = Math.floor((this.$_nameTxt.width - this.$_nameBack.width) / 2);
  }
}
