import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MolongkuEvent } from '../MolongConst';
import { MolongRankItemSkin, MolongRankViewSkin } from '../skins';
import type { MolongkuRankGainCVO } from '../tables';

const model = () => models.f_getMolong();

/**
 * Ranking of the season, with the rewards for each place. The first player is the one who has occupied holes of the
 * dragon cave for the longest time.
 */
export class MolongRankPanel extends Panel4 {
  constructor() {
    super(ViewId.MOLONG_RANK, true);
  }
  override f_start(): void {
    this.$__addToAlert = true;
    super.f_start();
    this.f_start2(false);
    this.f_setBackSize(720, 970);
    this.f_setTitle('label_mlk_ckpm_png', 147, 41);
  }
  override f_show(): void {
    super.f_show();
    this.$__currentView ??= this.$__commonLayer1.addChild(new MolongRankView());
  }
}

class MolongRankView extends skinned(EUIView_T, MolongRankViewSkin) {
  declare private ranks: Rows<MolongkuRankGainCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.ranks = rowsIn(this.$_scroller, MolongRankItem);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [MolongkuEvent.$_RANK_LIST], this.drawRanks);
    controls.$_molong.f_ownRank();
  }
  private drawRanks(): void {
    const { $_selfRank, $_selfMin } = model();
    const place = $_selfRank > 0 ? word('molongkuIV36', $_selfRank) : word('molongkuIV43');
    this.$_rank1Txt.text = word('molongkuIV42', place);
    this.$_rank2Txt.text = word('molongkuIV44', $_selfMin);
    this.ranks.show(GameManager.cvo.f_getMolong().f_rankGains);
  }
}

/** A place in the ranking with its reward and its player. If the place is free, shows how much time it requires. */
class MolongRankItem extends skinned(ScrollerItem2<MolongkuRankGainCVO>, MolongRankItemSkin) {
  override f_drawData({ $_rank, $_gains, $_minutes }: MolongkuRankGainCVO): void {
    const entry = model().f_getRankInfo($_rank);
    this.$_place.rank = $_rank;
    this.$_gains.items = $_gains;
    this.$_nameTxt.html = entry
      ? `${HtmlUtil_T.f_escape(entry.f_showName)}\n${word('molongkuIV38', entry.$_minute)}`
      : word('molongkuIV37', $_minutes);
  }
}
