import { ActivityDialog } from '../../../../activity/framework/ActivityDialog';
import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { JyzhEvent } from '../JyzhConst';
import { jyzh1Skin } from '../skins';
import { JyzhRewardItem } from './JyzhRewardItem';

const ITEM_WIDTH = 122;
const WIDTH = 596;
/** More rewards than these are reached by dragging. */
const FITTING = 5;
/** What moves the few that a strip would not fill, by their number. */
const OFFSETS: readonly number[] = [0, 476, 178];

/** How wide the strip of the rewards is, where each one stands, and how far the draws have filled it. */
export function layStrip(counts: readonly number[], drawn: number, stripX = 0) {
  const isLong = counts.length > FITTING;
  const width = isLong ? counts.length * ITEM_WIDTH - 2 * stripX : WIDTH;
  const step = isLong ? ITEM_WIDTH : Math.floor(width / counts.length);
  const offset = OFFSETS[counts.length] ?? 0;
  const places = counts.map((_, i) => step * i + offset);
  return { width, places, fill: fillOf(counts, drawn, width, step, offset) };
}
function fillOf(counts: readonly number[], drawn: number, width: number, step: number, offset: number): number {
  if (!counts.length) return 0;
  if (drawn >= counts[counts.length - 1]) return width - 5;
  return counts.reduce((sum, count, i) => {
    const before = counts[i - 1] ?? 0;
    const way = Math.min(1, Math.max(0, (drawn - before) / (count - before)));
    // The first stands half a step from the beginning.
    return sum + way * (i ? step : (step + offset) / 2);
  }, 0);
}

/** The rewards for draws at an event; they are claimed on its own page. */
export class Jyzh1View extends skinned(ActivityDialog, jyzh1Skin) {
  private cells: JyzhRewardItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closebtn);
    this.f_drawAward();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(
      models.f_getJyzh(),
      [JyzhEvent.$_UPDATE_BOX_GAIN, JyzhEvent.$_UPDATE_INFO, JyzhEvent.$_INFO],
      this.f_drawAward,
    );
  }
  f_drawAward(): void {
    const rewards = GameManager.cvo.f_getjyzh().f_getReward(this.id);
    const drawn = models.f_getJyzh().f_getInfo(this.id)?.$_totalCount ?? 0;
    const counts = rewards.map((reward) => reward.$_count);
    const { width, places, fill } = layStrip(counts, drawn, this.$_stripBack.x);
    this.$_stripBack.width = width;
    this.$_stripValImg.width = fill;
    this.cells = this.own(
      rewards.map(() => new JyzhRewardItem()),
      this.cells,
    );
    for (const [i, reward] of rewards.entries()) {
      const cell = this.$_cells.addChild(this.cells[i]);
      cell.f_move(places[i], 0);
      cell.f_initUI(reward);
    }
    this.$_count.text = `${word('jyzhIV7')}${drawn}`;
    this.$_des.text = word('jyzhIV8');
  }
}
