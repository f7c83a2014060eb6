import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { sortByClaimState } from '../../../tasks/claim';
import { RankConst, RankEvent } from '../RankConst';
import type { RankAwardInfo } from '../records';
import { RankAwardItemSkin, RankAwardViewSkin } from '../skins';

const model = () => models.f_getRank();

/**
 * Opens the list of a ranking's stages. A stage is a value, such as a power of 100,000. Every player who reaches it can
 * claim a reward.
 */
export function showStages(type: number): void {
  model().$_awardType = type;
  open(ViewId.RANK_AWARD);
}

/** Shows the stages of a ranking, and claims their rewards. */
export class RankAwardView extends skinned(ScreenView, RankAwardViewSkin) {
  readonly staysClosed = true;
  declare $_type: number;
  declare private list: Rows<RankAwardInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, RankAwardItem);
    this.button(() => controls.$_rank.f_rankStageAward(this.$_type, RankConst.ALL), this.$_claimAll);
    this.button(this.close, this.$_closeBtn);
    this.$_type = model().$_awardType;
    controls.$_rank.f_rankStageAwardInfo(this.$_type);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO } = RankEvent;
    this.follow(model(), [$_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO], this.drawStages);
  }
  private drawStages(): void {
    this.$_type = model().$_awardType;
    this.$_title.source = GameManager.cvo.f_getRankType().f_getInfo(this.$_type)?.$_source2 ?? null;
    const stages = model().$_rankAwardList[this.$_type];
    const sorted = [...(stages?.$_info ?? [])].sort((a, b) => a.$_cond - b.$_cond);
    this.list.show(stages && sortByClaimState(sorted, (stage) => stages.stateOf(stage)));
  }
}

// Background of a stage before and after the player has reached it
const OPEN = 'pxb_di02_png';
const REACHED = 'pxb_di01_png';

class RankAwardItem extends skinned(ScrollerItem2<RankAwardInfo>, RankAwardItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.claim, this.$_claim);
    this.button(this.showWinners, this.$_detailBtn);
  }
  override f_drawData(stage: RankAwardInfo): void {
    const { $_awardType: type, $_rankAwardList } = model();
    const row = GameManager.cvo.f_getRankStageAward().f_getInfo(type, stage.$_cond);
    const ranking = GameManager.cvo.f_getRankType().f_getInfo(type);
    const text = row && ranking ? ranking.stageText(row.$_rank_cond) + word('rankIV10') : '';
    HtmlUtil_T.f_setHtml(this.$_condTxt, text);
    this.$_name.text = stage.$_name;
    this.$_portrait.player = stage.player;
    this.$_portrait.visible = !!stage.player;
    this.$_noRank.visible = !stage.player;
    this.$_gains.items = (row?.$_award ?? []).map(({ id, $_count }) => [id, $_count] as const);
    const state = $_rankAwardList[type]?.stateOf(stage) ?? 'open';
    this.$_claim.state = state;
    this.$_back.source = state === 'open' ? OPEN : REACHED;
  }
  private claim(): void {
    if (this.$_data && this.$_claim.state === 'ready')
      controls.$_rank.f_rankStageAward(model().$_awardType, this.$_data.$_cond);
  }
  private showWinners(): void {
    model().$_cond = this.$_data?.$_cond ?? 0;
    open(ViewId.RANK_WINNER);
  }
}
