import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { ArenaEvent } from '../ArenaConst';
import { ReportList } from '../messages';
import type { ArenaZhanbaoInfo } from '../records';
import { ArenaZhanbaoItem0Skin, ArenaZhanbaoView0Skin } from '../skins';

/** Row for one of the player's past fights, with the change of his rank. */
class ArenaZhanbaoItem0 extends skinned(ScrollerItem2<ArenaZhanbaoInfo>, ArenaZhanbaoItem0Skin) {
  override f_drawData(report: ArenaZhanbaoInfo): void {
    const { $_atker, $_defer, $_isWin, ts } = report;
    this.$_atker.player = $_atker?.player;
    this.$_defer.player = $_defer?.player;
    this.$_win.visible = $_isWin;
    this.$_loss.visible = !$_isWin;
    this.$_time.text = DateUtil_T.f_formatDate(ts, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    const isOwn = !!$_atker?.$_isSelf;
    const [wonText, lostText] = isOwn ? (['arenaIV21', 'arenaIV22'] as const) : (['arenaIV18', 'arenaIV19'] as const);
    this.$_text.text = word($_isWin ? wonText : lostText);

    const from = $_atker?.$_rank ?? 0;
    const change = $_isWin ? from - Math.min(from, $_defer?.$_rank || from) : 0;
    this.$_arrow.visible = change > 0;
    this.$_arrow.source = isOwn ? 'arena_up_png' : 'arena_down_png';
    this.$_change.x = change > 0 ? this.$_arrow.x + 30 : this.$_arrow.x;
    this.$_change.text = change > 0 ? `${isOwn ? change : -change}` : word('arenaIV24');
    this.$_change.textColor = change > 0 && !isOwn ? GameColor.$_RED : GameColor.$_GREEN;
  }
}

/** List of the player's own past fights. */
export class ArenaZhanbaoView0 extends skinned(ScreenView, ArenaZhanbaoView0Skin) {
  declare private list: Rows<ArenaZhanbaoInfo>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, ArenaZhanbaoItem0);
    this.button(this.goBack, this.$_close);
    this.drawList();
    controls.$_arena.f_combatRecHis(ReportList.OWN);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getArena(), [ArenaEvent.$_ZHANBAO0], this.drawList);
  }
  private drawList(): void {
    this.list.show(models.f_getArena().$_zhanbaoList0);
  }
}
