import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { QualityConst } from '../../../../core/config/QualityConst';
import { Ease, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../../framework/ui/scroll/Scroller_TT';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { Winner } from '../records';
import { LuckyTableMsgItemSkin } from '../skins';

/** If there are more winners than this, their list scrolls to the latest ones. */
const STATIC_WINNERS = 3;
const SCROLL_DURATION = 500;
/** Lists with at least `length` winners begin to scroll at `start` and stop `gap` pixels before their end. */
const LONG_LIST = { length: 10, start: 250, gap: 6 };

interface Line {
  winner: Winner;
  gain: GainLossVO;
  /** Key of the text in the language table. */
  wordKey: string;
}

/** A line such as "player X has won item Y". */
export class LuckyTableMsgItem extends skinned(ScrollerItem2<Line>, LuckyTableMsgItemSkin) {
  override f_drawData({ winner: { $_nickname, $_star }, gain, wordKey }: Line): void {
    const name = HtmlUtil_T.f_addColorTag($_nickname, QualityConst.f_getColor($_star));
    this.$_text.html = word(wordKey, name, `${gain.f_colorName}*${gain.num}`);
  }
}

/** List of the winners of a wheel. */
export class Winners {
  private readonly rows: Rows<Line>;

  constructor(
    private readonly scroller: Scroller_TT,
    private readonly wordKey: string,
  ) {
    this.rows = rowsIn(scroller, LuckyTableMsgItem);
  }
  /** Shows the winners. Leaves out those whose award is not in the table. */
  show(winners: readonly Winner[], gainOf: (award: number) => GainLossVO | undefined): void {
    const { wordKey } = this;
    const lines = winners.flatMap((winner) => {
      const gain = gainOf(winner.$_onlyid);
      return gain ? { winner, gain, wordKey } : [];
    });
    this.rows.show(lines);
    this.scroller.f_scrollTo(0, false);
  }
  scrollToLatest(): void {
    const { scroller, rows } = this;
    const { length } = rows.f_getDataProvider();
    if (length <= STATIC_WINNERS) return;
    const isLong = length >= LONG_LIST.length;
    if (isLong) scroller.f_scrollTo(LONG_LIST.start, false);
    const scrollV = scroller.viewport.contentHeight - scroller.height - (isLong ? LONG_LIST.gap : 0);
    // The list reuses its rows while it scrolls, so draw them in the same frame.
    Tween.get(scroller.viewport, { onChange: () => scroller.f_container?.drawNow() }).to(
      { scrollV },
      SCROLL_DURATION,
      Ease.circOut,
    );
  }
}
