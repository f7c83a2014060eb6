import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../../home/guide/GuideConst';
import { RedId } from '../../../../home/red/RedId';
import { QiandaoConst, QiandaoEvent } from '../QiandaoConst';
import type { QiandaoModel } from '../QiandaoModel';
import { QiandaoViewSkin } from '../skins';
import type { QiandaoCVO } from '../tables';
import { QiandaoAccItem } from './QiandaoAccItem';
import { QiandaoItem, tapDay } from './QiandaoItem';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 8;
const COLUMNS = 5;
/** Distance from one day to the next one in a row or column. */
const CELL_SIZE = 126;
/** If the current day is later than `day`, the list is scrolled down by `rows` rows when the page opens. */
const SCROLLED_ROWS: readonly (readonly [day: number, rows: number])[] = [
  [24, 6],
  [12, 3],
];

/** One of the two tracks of the daily sign-in. Each track has its own rewards: see `QiandaoConst`. */
export class QiandaoView extends skinned(EUIView_T, QiandaoViewSkin) {
  private track: number = QiandaoConst.$_SIGN_NORMAL;
  declare private days: Rows<readonly [track: number, row: QiandaoCVO]>;
  private countRewards: QiandaoAccItem[] = [];

  private get model(): QiandaoModel {
    return models.f_getQiandao();
  }
  f_setData(track: number): void {
    this.track = track;
    this.drawLater(this.f_drawData);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.days = rowsIn(this.$_scroller, QiandaoItem, { columns: COLUMNS });
    this.button(() => explain(word('fuliIV3'), true), this.$_help);
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [QiandaoEvent.$_UPDATE_INFO], this.f_drawData);
    this.follow(this.model, [QiandaoEvent.$_UPDATE_SIGN, QiandaoEvent.$_UPDATE_ACC_GAIN], this.f_drawSign);
  }

  f_drawData(): void {
    const { model, track } = this;
    this.days.show(model.days.map((row) => [track, row] as const));
    const [, rows = 0] = SCROLLED_ROWS.find(([day]) => model.$_curDay > day) ?? [];
    this.$_scroller.f_scrollTo(rows * CELL_SIZE, false);
    this.f_drawSign();
    const ready = model.countRewards.findIndex((reward) => model.f_canGain(track, reward));
    const notReached = model.countRewards.findIndex(({ day }) => day > model.f_getSignCount(track));
    const next = ready < 0 ? notReached : ready;
    if (next >= 0) this.$_accScroller.f_scrollTo(next * QiandaoAccItem.W, false);
    this.f_checkShowGuide();
  }
  f_drawSign(): void {
    const { model, track } = this;
    this.$_scroller.scrollPolicyV = 'auto';
    const missed = HtmlUtil_T.f_addColorTag(`${model.f_getMissed(track)}`, GameColor.$_ORANGE);
    this.$_missed.html = word('fuliIV1', `${missed}/${model.$_curDay}`);
    this.$_missedBack.width = this.$_missed.textWidth + 16;
    const count = model.f_getSignCount(track);
    this.$_signed.html = word('fuliIV2', count);

    this.countRewards = this.own(
      model.countRewards.map(() => new QiandaoAccItem()),
      this.countRewards,
    );
    for (const [i, cell] of this.countRewards.entries()) {
      this.$_accs.addChild(cell);
      cell.f_move(i * QiandaoAccItem.W, 0);
      cell.f_setData(track, model.countRewards[i]);
    }
    const width = this.countRewards.length * QiandaoAccItem.W;
    // Centre the rewards if they fit. Otherwise the player can scroll them.
    this.$_accStrip.x = Math.max(0, (this.$_accScroller.width - width) / 2);
    this.$_stripBack.width = width - 2 * this.$_stripBack.x;
    const points = [...model.countRewards.map(({ day }) => day), model.days.length];
    this.$_strip.width = filledWidth(points, count, this.$_strip.x);
  }

  f_checkShowGuide(): void {
    const { $_GROUP_QIANDAO, $_TYPE_HOME_FULI, $_TYPE_QIANDAO_GAIN } = GuideConst;
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_QIANDAO)) guide.f_checkToGuideTips($_GROUP_QIANDAO, $_TYPE_HOME_FULI);
    if (!guide.f_toCheckShowGuide($_TYPE_QIANDAO_GAIN)) return;
    const { model, track } = this;
    const index = model.$_curDay - 1;
    const today = model.days[index];
    if (!today || model.f_isSign(track, model.$_curDay)) guide.f_continueGuide($_TYPE_QIANDAO_GAIN);
    else {
      const tap = () => {
        this.$_scroller.scrollPolicyV = 'auto';
        tapDay(track, today);
      };
      this.$_scroller.scrollPolicyV = 'off';
      const y = Math.floor(index / COLUMNS) * CELL_SIZE - this.$_scroller.viewport.scrollV;
      guide.pointAt(this, this.$_scroller, tap, { x: (index % COLUMNS) * CELL_SIZE, y, width: 115, height: 115 });
    }
  }
}

/**
 * Returns the width of the filled part of the progress strip. After `points[i]` sign-ins, the strip is filled up to the
 * middle of reward cell `i`. The last entry of `points` is the number of sign-ins for the full strip. The strip is as
 * wide as all cells together, minus `margin` pixels at each end.
 */
export function filledWidth(points: readonly number[], signIns: number, margin: number): number {
  return points.reduce((width, point, i) => {
    const previous = points[i - 1] ?? 0;
    const isEnd = i === 0 || i === points.length - 1;
    const length = isEnd ? QiandaoAccItem.W / 2 - margin : QiandaoAccItem.W;
    const progress = (signIns - previous) / Math.max(1, point - previous);
    return width + length * Math.min(1, Math.max(0, progress));
  }, 0);
}
