import { ActivityDialog } from '../../../../activity/framework/ActivityDialog';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { jyzh1Skin } from '../skins';
import { JyzhRewardItem } from './JyzhRewardItem';

const ITEM_WIDTH = 122;
const MIN_BAR_WIDTH = 596;
/** The row of rewards scrolls if it contains more rewards than this. */
const MAX_WITHOUT_SCROLLING = 5;
/**
 * X position of the first reward, by number of rewards. One or two rewards are moved so that the last one is at the
 * right end of the bar. Three or more begin at 0.
 */
const FIRST_REWARD_X: readonly number[] = [0, 476, 178];

/**
 * Computes the width of the bar below the rewards, the x position of each reward, and the width of the filled part.
 * `counts` are the numbers of draws that the rewards require, `drawn` is how often the player has drawn.
 */
export function layOutRewards(counts: readonly number[], drawn: number, barX = 0) {
  const isScrolling = counts.length > MAX_WITHOUT_SCROLLING;
  const width = isScrolling ? counts.length * ITEM_WIDTH - 2 * barX : MIN_BAR_WIDTH;
  const step = isScrolling ? ITEM_WIDTH : Math.floor(width / counts.length);
  const offset = FIRST_REWARD_X[counts.length] ?? 0;
  const places = counts.map((_, i) => step * i + offset);
  return { width, places, fill: progressWidth(counts, drawn, width, step, offset) };
}
function progressWidth(counts: readonly number[], drawn: number, width: number, step: number, offset: number): number {
  if (!counts.length) return 0;
  if (drawn >= counts[counts.length - 1]) return width - 5;
  return counts.reduce((sum, count, i) => {
    const previous = counts[i - 1] ?? 0;
    // Two rewards can require the same number of draws.
    const progress = drawn >= count ? 1 : Math.min(1, Math.max(0, (drawn - previous) / (count - previous)));
    // The bar reaches the first reward after `(step + offset) / 2` pixels, and each further reward after another
    // `step`.
    return sum + progress * (i ? step : (step + offset) / 2);
  }, 0);
}

/**
 * Dialog with the rewards that players get after a certain number of draws. The player claims them on the page of the
 * event.
 */
export class Jyzh1View extends skinned(ActivityDialog, jyzh1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closebtn);
    this.f_drawAward();
  }
  f_drawAward(): void {
    const rewards = GameManager.cvo.f_getjyzh().f_getReward(this.id);
    const drawn = models.f_getJyzh().f_getInfo(this.id)?.$_totalCount ?? 0;
    const counts = rewards.map((reward) => reward.$_count);
    const { width, places, fill } = layOutRewards(counts, drawn, this.$_stripBack.x);
    this.$_stripBack.width = width;
    this.$_stripValImg.width = fill;
    for (const [i, { $_gains, $_count, $_gains_effect }] of rewards.entries()) {
      const cell = this.$_cells.addChild(this.own(new JyzhRewardItem()));
      cell.f_move(places[i], 0);
      cell.f_initUI($_gains[0].$_baseId, $_gains[0].num, $_count, $_gains_effect);
    }
    this.$_count.text = `${word('jyzhIV7')}${drawn}`;
    this.$_des.text = word('jyzhIV8');
  }
}
