import { skinned } from '../../../engine';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { NShilianConst } from '../NShilianConst';
import { NShilianRankRewardView } from '../ranks/NShilianRankRewardView';
import { NShilianRewardPanelSkin } from './skins';

const { $_REWARD_TAB_ADD, $_REWARD_ADD, $_REWARD_RANK, $_REWARD_FIRST } = NShilianConst;
/** For each tab: the kind of rewards, and the image of its label while it is selected and while it is not. */
const TABS = [
  [$_REWARD_ADD, 'label_tab_rcjl_01_png', 'label_tab_rcjl_02_png'],
  [$_REWARD_RANK, 'label_tab_phjl_01_png', 'label_tab_phjl_02_png'],
  [$_REWARD_FIRST, 'label_tab_zhjl_01_png', 'label_tab_zhjl_02_png'],
] as const;

/** Rewards of the selected trial: for clearing a level each day, for ranks, and for clearing a level the first time. */
export class NShilianRewardPanel extends skinned(PersistentView, NShilianRewardPanelSkin) {
  $_tabType: number = $_REWARD_TAB_ADD;
  declare private list: NShilianRankRewardView;

  override f_show(tab?: number): void {
    super.f_show();
    this.f_setData(tab);
  }
  f_setData(tab?: number): void {
    if (tab) this.$_tabType = tab;
    this.drawLater(this.drawTab);
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabType];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = this.own(new NShilianRankRewardView());
    this.$_uiLayer.addChild(this.list);
    for (const [i, parts] of this.tabs.entries()) {
      this.button(
        () => {
          this.$_tabType = i;
          this.drawTab();
        },
        ...parts,
      );
    }
    this.button(this.goBack, this.$_btnCloseBack);
  }
  private get tabs() {
    return [
      [this.$_btnTab1Back, this.$_btnTab1Label],
      [this.$_btnTab2Back, this.$_btnTab2Label],
      [this.$_btnTab3Back, this.$_btnTab3Label],
    ] as const;
  }
  private drawTab(): void {
    for (const [i, [back, label]] of this.tabs.entries()) {
      const isChosen = i === this.$_tabType;
      back.source = isChosen ? Pic.TAB_CHOSEN : Pic.TAB;
      label.source = TABS[i][isChosen ? 1 : 2];
    }
    this.list.f_setData(TABS[this.$_tabType][0]);
  }
}
