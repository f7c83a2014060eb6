import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { TopTeamAwardSkin, TopTeamPhaseItemSkin, TopTeamRankItemSkin } from '../skins';
import type { TopTeamPhaseAwardCVO, TopTeamRankAwardCVO } from '../tables';

const model = () => models.f_getTopTeam();
const TIERS = 0;
const RANKS = 1;
const NONE = -1;
/** The ranks up to this one have a badge. */
const BADGES = 3;

/** Window with the rewards that teams get at the end of the contest, by tier and by rank. */
export class TopTeamAwardView extends skinned(ScreenView, TopTeamAwardSkin) {
  $_viewType: number = NONE;
  declare private tiers: Rows<TopTeamPhaseAwardCVO>;
  declare private ranks: Rows<TopTeamRankAwardCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.tiers = rowsIn(this.$_tiers, TopTeamPhaseItem);
    this.ranks = rowsIn(this.$_ranks, TopTeamRankItem);
    this.button(() => this.f_drawTab(TIERS), this.$_tab0);
    this.button(() => this.f_drawTab(RANKS), this.$_tab1);
    this.button(this.close, this.$_close);
  }
  override f_show(tab = TIERS): void {
    super.f_show();
    this.f_drawTab(tab);
  }
  override f_getBackData(): unknown[] {
    return [this.$_viewType];
  }

  private f_drawTab(tab: number): void {
    if (tab === this.$_viewType) return;
    this.$_viewType = tab;
    this.$_tab0.back = tab === TIERS ? Pic.BUTTON : Pic.BUTTON_BLUE;
    this.$_tab1.back = tab === RANKS ? Pic.BUTTON : Pic.BUTTON_BLUE;
    // The names of the states are misleading: 'rank' shows the list of tiers, and 'score' the list of ranks.
    this.currentState = tab === TIERS ? 'rank' : 'score';
    const { cvo } = GameManager;
    if (tab === TIERS) this.tiers.show(cvo.f_getTopTeamPhase().f_getAllInfo());
    // The whole list stays empty if the team's rank is too low for a reward. A team that is not in the ranking has
    // rank 0 and sees all rewards.
    else if (cvo.f_getTopTeamRank().f_getInfo(model().f_teamRank))
      this.ranks.show(cvo.f_getTopTeamRank().f_getAllInfo());
    this.drawOwn();
  }
  /** Shows the team's present tier or rank and its reward. */
  private drawOwn(): void {
    const { f_teamRank: rank, f_teamScore: score } = model();
    this.$_text1.text = word('topTeamIV7', score);
    if (this.$_viewType === TIERS) {
      const tier = GameManager.cvo.f_getTopTeamPhase().f_getInfoByScore(score);
      this.$_text0.text = word('topTeamIV6', tier?.$_name ?? '');
      this.$_gains.items = tier?.$_gain;
    } else {
      this.$_text0.text = word('topTeamIV8', rank || word('topTeamIV9'));
      this.$_gains.items = rank ? GameManager.cvo.f_getTopTeamRank().f_getInfo(rank)?.$_gain : [];
    }
  }
}

class TopTeamPhaseItem extends skinned(ScrollerItem2<TopTeamPhaseAwardCVO>, TopTeamPhaseItemSkin) {
  override f_drawData(tier: TopTeamPhaseAwardCVO): void {
    const below = GameManager.cvo.f_getTopTeamPhase().f_getInfo(tier.$_rank - 1);
    this.$_icon.source = tier.icon;
    this.$_name.text = tier.$_name;
    this.$_score.text = word('topTeamIV13', below?.$_nextScore ?? 0);
    this.$_gains.items = tier.$_gain;
  }
}

class TopTeamRankItem extends skinned(ScrollerItem2<TopTeamRankAwardCVO>, TopTeamRankItemSkin) {
  override f_drawData({ $_rank, $_lastRank, $_gain }: TopTeamRankAwardCVO): void {
    const isRange = !!$_lastRank && $_lastRank !== $_rank;
    const team = isRange ? undefined : model().$_rankList.get($_rank);
    const [first, second] = team?.$_mate ?? [];
    this.$_badge.visible = $_rank <= BADGES;
    this.$_badge.source = $_rank <= BADGES ? `gonghui_bqian0${$_rank}_png` : null;
    this.$_rank.text = isRange ? `${$_lastRank}-${$_rank}` : `${$_rank}`;
    this.$_mate1.text = first ? word('topTeamIV14', first.f_showName) : '';
    this.$_mate2.text = second ? word('topTeamIV14', second.f_showName) : '';
    this.$_score.text = team ? word('topTeamIV15', team.$_score) : '';
    this.$_gains.items = $_gain;
  }
}
