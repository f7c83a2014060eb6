import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { QualityConst } from '../../../../core/config/QualityConst';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../../framework/ui/scroll/Scroller_TT';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import type { Winner } from '../records';
import { LuckyTableMsgItemSkin } from '../skins';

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
}
