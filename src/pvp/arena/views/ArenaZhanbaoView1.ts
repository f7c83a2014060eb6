import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { ArenaEvent, ArenaLabel } from '../ArenaConst';
import { ReportList } from '../messages';
import type { ArenaZhanbaoInfo } from '../records';
import { ArenaZhanbaoItem1Skin, ArenaZhanbaoView1Skin } from '../skins';

const BAR_WIDTH = 192;
const model = () => models.f_getArena();
const requiredWatches = () => GameManager.cvo.f_getArena().f_number(ArenaLabel.WATCHES);

/** Row for a past fight between other players, with a button to watch it. */
class ArenaZhanbaoItem1 extends skinned(ScrollerItem2<ArenaZhanbaoInfo>, ArenaZhanbaoItem1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.$_data && controls.$_arena.f_seeCombat(ReportList.OTHERS, this.$_data.id), this.$_play);
    this.button(() => this.look(this.$_data?.$_atker), this.$_look0);
    this.button(() => this.look(this.$_data?.$_defer), this.$_look1);
  }
  private look(side: ArenaZhanbaoInfo['$_atker']): void {
    if (side) openPlayerCard(side.player, LookContext.RIVALS);
  }
  override f_drawData({ $_atker, $_defer, $_isWin }: ArenaZhanbaoInfo): void {
    for (const [side, icon, rank, name, power, look] of [
      [$_atker, this.$_icon0, this.$_rank0, this.$_name0, this.$_power0, this.$_look0],
      [$_defer, this.$_icon1, this.$_rank1, this.$_name1, this.$_power1, this.$_look1],
    ] as const) {
      icon.player = side?.player;
      rank.text = word('arenaIV3', side?.$_rank ?? 0);
      name.text = side?.$_name ?? '';
      power.value = side?.fc ?? 0;
      look.visible = !side?.$_isSelf;
    }
    this.$_win.visible = $_isWin;
    this.$_loss.visible = !$_isWin;
    this.$_red.visible = model().$_seeCount < requiredWatches();
  }
}

/** List of past fights between other players. There is one reward for watching a certain number of them. */
export class ArenaZhanbaoView1 extends skinned(ScreenView, ArenaZhanbaoView1Skin) {
  declare private list: Rows<ArenaZhanbaoInfo>;

  override f_configUI(): void {
    super.f_configUI();
    HtmlUtil_T.f_setHtml(this.$_link, word('arenaIV1'));
    this.list = rowsIn(this.$_scroller, ArenaZhanbaoItem1);
    this.button(() => goTo(ViewId.ARENA_ZHANBAO0), this.$_link);
    this.button(this.openBox, this.$_box);
    this.button(this.goBack, this.$_close);
    this.drawList();
    controls.$_arena.f_combatRecHis(ReportList.OTHERS);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ArenaEvent.$_ZHANBAO1], this.drawList);
    this.follow(model(), [ArenaEvent.$_SEE_COUNT, ArenaEvent.$_SEE_GAIN], this.drawCount);
  }
  private drawList(): void {
    const { $_zhanbaoList1: reports } = model();
    this.list.show(reports);
    this.drawCount();
  }
  private drawCount(): void {
    const { $_seeCount: count, $_isSeeGain: isClaimed } = model();
    this.$_progress.text = `${count}/${requiredWatches()}`;
    this.$_bar.width = Math.min(BAR_WIDTH, Math.floor((BAR_WIDTH * count) / Math.max(1, requiredWatches())));
    this.$_bar.visible = count > 0;
    this.$_box.source = isClaimed ? 'rcfuben_bxk_png' : 'rcfuben_bxg_png';
    this.$_redBox.visible = !isClaimed && count >= requiredWatches();
  }
  private openBox(): void {
    if (model().$_isSeeGain) return;
    const gains = GameManager.cvo.f_getArena().f_labelObj.f_get(ArenaLabel.WATCH_GAINS)?.f_getLossArr();
    if (model().$_seeCount >= requiredWatches()) controls.$_arena.f_seeGain();
    else open(ViewId.PRE_GAIN_TIP, gains ?? [], '');
  }
}
