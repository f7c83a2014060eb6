/*
 * Builds a reward window with two tabs over one table of rank bands. Control runs through
 * selectTab, which stores the tab, restyles both buttons, marks the bands with the tab, fills the
 * list and redraws the player's own line and the time text. A timer refreshes the time text each
 * second, while a change of the player's rank redraws just his own line. The stored tab is also
 * what the view hands out as its return data.
 */
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { timeLeft } from '../../../core/role/timeLeft';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { CrossPvpEvent } from '../CrossPvpConst';
import { CrossPvpAwardItemSkin, CrossPvpAwardSkin } from '../skins';
import type { CrossPvpRankAwardCVO } from '../tables';

const model = () => models.f_getCrossPvp();
const DAILY = 0;
const SEASON = 1;
const SECOND = 1000;
/** Labels of the two tabs: normal and selected. */
const TAB_LABELS = [
  ['label_tab_rcjl1_png', 'label_tab_rcjl2_png'],
  ['label_tab_sjjl1_png', 'label_tab_sjjl2_png'],
];
/** Number of ranks that are shown as a medal. */
const MEDALS = 3;

/** Window with the daily rewards and the season rewards for each band of ranks. */
export class CrossPvpAwardView extends skinned(ScreenView, CrossPvpAwardSkin) {
  /** Selected tab: 0 daily, 1 season. */
  $_type: number = DAILY;
  declare private bands: Rows<CrossPvpRankAwardCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.bands = rowsIn(this.$_scroller, CrossPvpAwardItem);
    this.button(() => this.selectTab(DAILY), this.$_tab0);
    this.button(() => this.selectTab(SEASON), this.$_tab1);
    this.button(this.close, this.$_close);
    this.every(SECOND, this.drawTime);
    this.selectTab(this.$_type);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // When a new season begins, the rank of the last one would otherwise stay.
    this.follow(model(), [CrossPvpEvent.$_SELF_RANK], this.drawOwnRank);
  }
  /**
   * The tab is stored before the base class shows the view, because f_configUI starts from $_type.
   * A view that is already loaded is switched here directly.
   */
  override f_show(tab = DAILY): void {
    this.$_type = tab;
    super.f_show();
    if (this.$_loadComplete) this.selectTab(tab);
  }
  override f_getBackData(): unknown[] {
    return [this.$_type];
  }

  private selectTab(tab: number): void {
    this.$_type = tab;
    for (const [i, button] of [this.$_tab0, this.$_tab1].entries()) {
      button.back = i === tab ? Pic.TAB_CHOSEN : Pic.TAB;
      button.word = TAB_LABELS[i][i === tab ? 1 : 0];
    }
    this.drawTime();
    const table = GameManager.cvo.f_getCrossPvpRankAward();
    const all = [...(table.f_getAllInfo()?.values() ?? [])];
    // The bands must carry the tab before the rows are shown and before drawOwnRank reads `gains`
    // from the same table.
    for (const band of all) band.$_viewIndex = tab;
    this.bands.show(all);
    this.drawOwnRank();
  }
  private drawOwnRank(): void {
    // Rank 0 gives the fallback text, and a rank without a band gives an empty reward list.
    const { $_rank } = model().$_selfRankInfo;
    this.$_rankTxt.text = `${word('kuafu1v1IV3')}:${$_rank || word('kuafu1v1IV4')}`;
    this.$_gains.items = GameManager.cvo.f_getCrossPvpRankAward().f_getInfo($_rank)?.gains ?? [];
  }
  private drawTime(): void {
    const { $_endTime } = model().$_baseInfo;
    // The season counts as over from the exact second of its end time; the season tab then shows
    // no countdown.
    const isOver = $_endTime <= serverSeconds();
    if (this.$_type === DAILY) this.$_descTxt.text = word('kuafu1v1IV16');
    else this.$_descTxt.text = isOver ? '' : `${word('kuafu1v1IV17')}:${timeLeft($_endTime)}`;
  }
}

class CrossPvpAwardItem extends skinned(ScrollerItem2<CrossPvpRankAwardCVO>, CrossPvpAwardItemSkin) {
  override f_drawData(band: CrossPvpRankAwardCVO): void {
    const { $_beginRank, $_rank, $_desc } = band;
    // A band of exactly one rank up to 3 passes its number, so 2 to 2 gives 2. Bands such as 5 to
    // 5 or 4 to 10 pass their text instead.
    this.$_place.rank = $_beginRank === $_rank && $_rank <= MEDALS ? $_rank : $_desc;
    this.$_gains.items = band.gains;
  }
}
