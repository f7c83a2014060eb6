import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ArenaEvent } from '../ArenaConst';
import { challenge, offerAttempts } from '../challenge';
import { ReportList } from '../messages';
import type { ArenaZhanbaoInfo } from '../records';
import { ArenaZhanbaoItem0Skin, ArenaZhanbaoView0Skin } from '../skins';

/** Row for one of the player's past fights, with the change of his rank and buttons for replay and revenge. */
class ArenaZhanbaoItem0 extends skinned(ScrollerItem2<ArenaZhanbaoInfo>, ArenaZhanbaoItem0Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && controls.$_arena.f_seeCombat(ReportList.OWN, this.$_data.id), this.$_replay);
    this.button(this.takeRevenge, this.$_revenge);
  }
  override f_drawData(report: ArenaZhanbaoInfo): void {
    const { $_atker, $_defer, $_isWin, ts } = report;
    this.$_atker.player = $_atker?.player;
    this.$_defer.player = $_defer?.player;
    this.$_win.visible = $_isWin;
    this.$_loss.visible = !$_isWin;
    this.$_defence.source = $_isWin ? 'arena_loss_png' : 'arena_win_png';
    this.$_time.text = DateUtil_T.f_formatDate(ts, DateUtil_T.$_YYYY_MM_DD_HH_MM_SS);
    const isOwn = !!$_atker?.$_isSelf;
    const [wonText, lostText] = isOwn ? (['arenaIV21', 'arenaIV22'] as const) : (['arenaIV18', 'arenaIV19'] as const);
    this.$_text.text = word($_isWin ? wonText : lostText);
    this.$_revenge.visible = !isOwn;

    const from = $_atker?.$_rank ?? 0;
    const change = $_isWin ? from - Math.min(from, $_defer?.$_rank || from) : 0;
    this.$_arrow.visible = change > 0;
    this.$_arrow.source = isOwn ? 'arena_up_png' : 'arena_down_png';
    this.$_change.x = change > 0 ? this.$_arrow.x + 30 : this.$_arrow.x;
    this.$_change.text = change > 0 ? `${isOwn ? change : -change}` : word('arenaIV24');
    this.$_change.textColor = change > 0 && !isOwn ? GameColor.$_RED : GameColor.$_GREEN;
  }
  private takeRevenge(): void {
    if (!models.f_getArena().f_leftCnt) offerAttempts();
    else challenge(this.$_data?.rival);
  }
}

/** List of the player's own past fights. */
export class ArenaZhanbaoView0 extends skinned(ScreenView, ArenaZhanbaoView0Skin) {
  declare private list: Rows<ArenaZhanbaoInfo>;

  override f_configUI(): void {
    super.f_configUI();
    HtmlUtil_T.f_setHtml(this.$_link, word('arenaWatchOthers'));
    this.list = rowsIn(this.$_scroller, ArenaZhanbaoItem0, { emptyText: 'arenaNoReports' });
    this.button(() => goTo(ViewId.ARENA_ZHANBAO1), this.$_link);
    this.button(this.goBack, this.$_close);
    this.drawList();
    controls.$_arena.f_combatRecHis(ReportList.OWN);
    models.f_getArena().f_readReports();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getArena(), [ArenaEvent.$_ZHANBAO0], this.drawList);
  }
  private drawList(): void {
    const { $_zhanbaoList0: reports, f_isRecRed } = models.f_getArena();
    this.$_redLink.visible = f_isRecRed;
    this.list.show(reports);
  }
}
