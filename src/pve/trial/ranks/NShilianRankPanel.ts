import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { ownPlayer } from '../../../login/portrait/player';
import { NShilianConst, NShilianEvent } from '../NShilianConst';
import type { NShilianRankData } from '../records';
import { NShilianRankRewardView } from './NShilianRankRewardView';
import { NShilianRankItemSkin, NShilianRankPanelSkin, NShilianRankViewSkin } from './skins';

const { $_RANK_TAB_RANK, $_RANK_TAB_REWARD, $_REWARD_RANK } = NShilianConst;
const trial = () => models.f_getNShilianModel();

/** Ranking of the selected trial (normal or camp trial), and its rewards. */
export class NShilianRankPanel extends skinned(PersistentView, NShilianRankPanelSkin) {
  $_tab: number = $_RANK_TAB_RANK;
  private ranks: NShilianRankView | null = null;
  private rewards: NShilianRankRewardView | null = null;

  override f_show(tab?: number): void {
    super.f_show();
    this.f_setData(tab);
  }
  f_setData(tab?: number): void {
    if (tab) this.$_tab = tab;
    this.drawLater(this.drawTab);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tab];
  }
  override f_configUI(): void {
    super.f_configUI();
    const choose = (tab: number) => () => {
      this.$_tab = tab;
      this.drawTab();
    };
    this.button(choose($_RANK_TAB_RANK), this.$_btnTab1Back, this.$_btnTab1Label);
    this.button(choose($_RANK_TAB_REWARD), this.$_btnTab2Back, this.$_btnTab2Label);
    this.button(this.goBack, this.$_btnCloseBack);
  }

  private drawTab(): void {
    const isRanks = this.$_tab === $_RANK_TAB_RANK;
    this.$_rankTitleImg.source = NShilianConst.f_getNowRankTabSource();
    this.$_btnTab1Back.source = isRanks ? Pic.TAB_CHOSEN : Pic.TAB;
    this.$_btnTab1Label.source = `label_tab_phb${isRanks ? 2 : 1}_png`;
    this.$_btnTab2Back.source = isRanks ? Pic.TAB : Pic.TAB_CHOSEN;
    this.$_btnTab2Label.source = `label_tab_jlyl${isRanks ? 1 : 2}_png`;
    this.$_back.height = isRanks ? 820 : 350;
    if (isRanks) {
      this.ranks ??= this.addPage(new NShilianRankView());
      this.ranks.f_setData();
    } else {
      this.rewards ??= this.addPage(new NShilianRankRewardView());
      this.rewards.f_setData($_REWARD_RANK);
    }
    if (this.ranks) this.ranks.visible = isRanks;
    if (this.rewards) this.rewards.visible = !isRanks;
  }
  private addPage<T extends EUIView_T>(page: T): T {
    this.$_uiLayer.addChild(page);
    return this.own(page);
  }
}

class NShilianRankView extends skinned(EUIView_T, NShilianRankViewSkin) {
  declare private list: Rows<NShilianRankData>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NShilianRankItem, { emptyText: 'trialNobodyPassed' });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(trial(), [NShilianEvent.$_RANK_CHANGE], this.drawRanks);
  }
  f_setData(): void {
    this.drawLater(this.drawRanks);
  }
  private drawRanks(): void {
    const type = trial().f_nowSelectType;
    // Until the ranking has arrived, the list is empty, without its text that nobody has passed the trial.
    const ranks = trial().$_rankData.get(type)?.values();
    if (ranks) this.list.show([...ranks].sort((a, b) => a.$_rank - b.$_rank));
    const own = trial().$_myRankMap.get(type) ?? 0;
    for (const part of [this.$_myRank, this.$_own, this.$_myLv]) part.visible = !!own;
    this.$_txt1.visible = !own;
    this.$_myRank.rank = own;
    const player = ownPlayer();
    this.$_own.player = player && { ...player, level: undefined };
    this.$_myLv.text = word('nShilianIV33', trial().f_getHighLevel());
  }
}

class NShilianRankItem extends skinned(ScrollerItem2<NShilianRankData>, NShilianRankItemSkin) {
  override f_drawData(entry: NShilianRankData): void {
    this.$_place.rank = entry.$_rank;
    this.$_userInfo.player = entry.player;
    this.$_lvDesc.text = word('nShilianIV33', entry.$_level);
  }
}
