import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { WarCollegePanelSkin } from '../skins';
import { WarCollegeConst, WarCollegeEvent } from '../WarCollegeConst';
import { WarCollegeChallengeView } from './WarCollegeChallengeView';
import { WarCollegeSummonView } from './WarCollegeSummonView';

const { $_TAB_CHALLENGE, $_TAB_SUMMON } = WarCollegeConst;
const { $_GROUP_MAP_WAR_COLLEGE, $_TYPE_MAP_WAR_COLLEGE } = GuideConst;
const model = () => models.f_getWarCollege();
// Pictures with the name of each tab. The second picture is shown while the tab is selected
const SUMMON_LABELS = ['label_tab_zzzh1_png', 'label_tab_zzzh2_png'];
const CHALLENGE_LABELS = ['label_tab_zzds1_png', 'label_tab_zzds2_png'];

/** Panel of the war college, with a tab for summoning teachers and one for fighting them. */
export class WarCollegePanel extends skinned(PersistentView, WarCollegePanelSkin) {
  /** The selected tab. */
  $_index = 0;
  private view: WarCollegeChallengeView | WarCollegeSummonView | null = null;

  override f_show(tab?: number | string): void {
    // Before the base class builds the panel, so that only this tab is created.
    this.f_setData(Number(tab ?? 0));
    super.f_show();
  }
  /** Pass 0 to open the default tab. */
  f_setData(tab = 0): void {
    const next = tab || this.f_getDefaultTab();
    if (this.$_isDrawInit) this.f_changeTab(next);
    else this.$_index = next;
  }
  f_getDefaultTab(): number {
    return model().f_haveSelfTeacher() ? $_TAB_CHALLENGE : $_TAB_SUMMON;
  }
  override f_getBackData(): unknown[] {
    return [this.$_index];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.onTab($_TAB_SUMMON), this.$_zhBack, this.$_zhSelect);
    this.button(() => this.onTab($_TAB_CHALLENGE), this.$_dsBack, this.$_dsSelect);
    this.button(() => explain(word('zzxyIV7')), this.$_tipsBtn);
    this.button(this.goBack, this.$_closeBtn);
    this.f_changeTab(this.$_index);
    this.f_showRed();
    model().requestState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [WarCollegeEvent.$_UPDATE_INFO, WarCollegeEvent.$_UPDATE_LIST], this.f_showRed);
    this.f_checkShowGuide();
  }

  private onTab(tab: number): void {
    if (tab !== this.$_index) this.f_changeTab(tab);
  }
  /** Creates the view of this tab anew, even if the tab is selected already. */
  f_changeTab(tab: number): void {
    if (!tab) return;
    this.$_index = tab;
    const isSummon = tab === $_TAB_SUMMON;
    const next = isSummon
      ? new WarCollegeSummonView(() => this.f_setData($_TAB_CHALLENGE))
      : new WarCollegeChallengeView(() => this.f_setData());
    this.view = this.own(next, this.view);
    next.x = isSummon ? 7 : 3;
    next.y = isSummon ? 120 : 125;
    this.$_body.addChild(next);
    this.$_zhBack.source = isSummon ? Pic.TAB_CHOSEN : Pic.TAB;
    this.$_dsBack.source = isSummon ? Pic.TAB : Pic.TAB_CHOSEN;
    this.$_zhSelect.source = SUMMON_LABELS[isSummon ? 1 : 0];
    this.$_dsSelect.source = CHALLENGE_LABELS[isSummon ? 0 : 1];
  }
  f_showRed(): void {
    this.$_zhRed.visible = model().f_summonRed();
    this.$_dsRed.visible = model().f_challengeRed();
  }

  f_checkShowGuide(): void {
    if (!models.red.f_isRed2(RedId.NEW, $_GROUP_MAP_WAR_COLLEGE)) return;
    models.f_getGuide().f_checkToGuideTips($_GROUP_MAP_WAR_COLLEGE, $_TYPE_MAP_WAR_COLLEGE);
  }
}
