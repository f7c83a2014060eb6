/*
 * Merges two task tables into one array of goals and draws each goal against the score it belongs
 * to. The view builds the array once in `f_configUI`. Each row reads both scores from the model
 * when it is drawn and uses `isOfGuild` to pick one.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { GwardTaskCVO } from '../../guard/tables';
import { GTradeAwardItemSkin, GTradeAwardViewSkin } from '../skins';

interface Goal {
  task: GwardTaskCVO;
  /** True if the guild's score counts, false if the player's own. */
  isOfGuild: boolean;
}

/** List of the rewards for the player's score, followed by those for the guild's score. */
export class GTradeAwardView extends skinned(ScreenView, GTradeAwardViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { f_roleTaskCvos, f_guildTaskCvos } = GameManager.cvo.f_getGTrade();
    // Index 0 is the player's table and index 1 the guild's, so `i === 1` marks the guild's goals.
    // Each table is sorted by itself in a fresh array: own scores 50 and 10 with a guild score 30
    // give 10, 50, 30.
    const goals = [f_roleTaskCvos, f_guildTaskCvos].flatMap((tasks, i): Goal[] =>
      [...tasks.f_values].sort((a, b) => a.$_score - b.$_score).map((task) => ({ task, isOfGuild: i === 1 })),
    );
    rowsIn(this.$_scroller, GTradeAwardItem).show(goals);
    this.button(this.close, this.$_imgClose);
  }
}

class GTradeAwardItem extends skinned(ScrollerItem2<Goal>, GTradeAwardItemSkin) {
  override f_drawData({ task, isOfGuild }: Goal): void {
    const { $_curScore, $_curGuildScore } = models.f_getGTrade();
    const score = isOfGuild ? $_curGuildScore : $_curScore;
    // Equality counts as reached: 100 of 100 is green, 99 of 100 is dark.
    const isReached = score >= task.$_score;
    this.$_text.text = word(isOfGuild ? 'escortGuildScore' : 'escortScore', score, task.$_score);
    this.$_gains.items = task.$_gains;
    this.$_state.text = word(isReached ? 'escortReached' : 'escortOpen');
    this.$_state.textColor = isReached ? GameColor.$_GREEN : GameColor.$_DARK;
  }
}
