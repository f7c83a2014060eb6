/*
 * Requests the season ranking when the window is built and draws it when the model reports that it
 * has arrived. The first entry fills the large display at the top, and the remaining entries
 * become the rows of the list. The player's own rank and score come from the model and are drawn
 * once, without waiting for the reply.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { openPlayerCard } from '../../../login/portrait/player';
import { CrossPvpEvent, LOOK_CONTEXT } from '../CrossPvpConst';
import type { CrossPvpData } from '../records';
import { CrossPvpRankItemSkin, CrossPvpRankSkin } from '../skins';

const model = () => models.f_getCrossPvp();

/** Ranking of the season. The first player is shown above the list. */
export class CrossPvpRankView extends skinned(ScreenView, CrossPvpRankSkin) {
  declare private ranks: Rows<CrossPvpData>;

  override f_configUI(): void {
    super.f_configUI();
    this.ranks = rowsIn(this.$_scroller, CrossPvpRankItem);
    const { $_rank, $_score } = model().$_selfRankInfo;
    this.$_ownRank.text = `${word('kuafu1v1IV3')}:${$_rank || word('kuafu1v1IV4')}`;
    this.$_ownScore.text = word('kuafu1v1IV5') + $_score;
    this.button(() => {
      // The head gets its player in f_showView, so a press before the ranking has arrived does
      // nothing.
      const { player } = this.$_headBack;
      if (player) openPlayerCard(player, LOOK_CONTEXT);
    }, this.$_holder);
    this.button(this.close, this.$_close);
    controls.$_crossPvp.f_sendRank();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [CrossPvpEvent.$_CROSS_RANK], this.f_showView);
  }
  f_showView(): void {
    const [first, ...others] = model().$_rankList;
    // With an empty ranking, the window stays as it is, including rows from an earlier call.
    if (!first) return;
    // The rows begin with the second entry: a ranking of 10 players gives 9 rows, and a single
    // player gives an empty list.
    this.ranks.show(others);
    this.$_titleImg.title = first.title;
    this.$_figure.look = first.look;
    this.$_nameTxt.text = first.f_showRoleName;
    this.$_scoreTxt.text = `${first.$_score}`;
    this.$_headBack.player = first.player;
  }
}

class CrossPvpRankItem extends skinned(ScrollerItem2<CrossPvpData>, CrossPvpRankItemSkin) {
  override f_drawData(entry: CrossPvpData): void {
    this.$_place.rank = entry.$_rank;
    this.$_player.player = entry.player;
    this.$_titleImg.title = entry.title;
    this.$_scoreTxt.text = `${word('kuafu1v1IV2')}\n${entry.$_score}`;
  }
}
