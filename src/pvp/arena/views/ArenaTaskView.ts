/*
 * Lists the arena tasks for the player's level, shows how many have been claimed and lets him
 * claim the rewards. The rows of the table work out their count and state from the arena model
 * whenever they are read, so nothing is stored here. A claim goes to the controller, and the whole
 * list is redrawn when the model raises `$_TASK_GAIN`.
 */
import { GameManager } from '../../../core/GameManager';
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
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { sortByClaimState } from '../../../tasks/claim';
import { ArenaEvent, ArenaTaskType } from '../ArenaConst';
import { ArenaTaskItemSkin, ArenaTaskViewSkin } from '../skins';
import type { ArenaTaskCVO } from '../tables';

/**
 * Width of the bar when all tasks have been claimed.
 */
const BAR_WIDTH = 193;
/**
 * A function, so that the model is looked up at each use and not while the module loads.
 */
const model = () => models.f_getArena();

class ArenaTaskItem extends skinned(ScrollerItem2<ArenaTaskCVO>, ArenaTaskItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.claim, this.$_claim);
  }
  override f_drawData(task: ArenaTaskCVO): void {
    const { $_progress: target, f_curProgress: count, state } = task;
    // The count is capped at the target. For a target of 5, a count of 3 gives 3/5 with an orange
    // 3, and a count of 8 gives 5/5.
    const countText = count < target ? HtmlUtil_T.f_addColorTag(`${count}`, GameColor.$_ORANGE) : `${target}`;
    const text = task.$_type === ArenaTaskType.CHALLENGES ? 'arenaIV33' : 'arenaIV34';
    HtmlUtil_T.f_setHtml(this.$_text, word(text, `${countText}/${target}`));
    this.$_gains.items = task.$_gain;
    this.$_claim.state = state;
    this.$_claim.visible = state !== 'claimed';
    this.$_done.visible = state === 'claimed';
  }
  private claim(): void {
    // The button is also visible while a task is still open, so the state is checked here.
    if (this.$_data?.state === 'ready') controls.$_arena.f_gainTask(this.$_data.id);
  }
}

/** List of the daily tasks: challenges and victories in the arena, with their rewards. */
export class ArenaTaskView extends skinned(ScreenView, ArenaTaskViewSkin) {
  declare private list: Rows<ArenaTaskCVO>;

  override f_configUI(): void {
    super.f_configUI();
    HtmlUtil_T.f_setHtml(this.$_link, word('arenaIV1'));
    this.list = rowsIn(this.$_scroller, ArenaTaskItem);
    this.button(() => goTo(ViewId.ARENA_ZHANBAO0), this.$_link);
    this.button(this.close, this.$_close);
    this.drawTasks();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ArenaEvent.$_TASK_GAIN], this.drawTasks);
  }
  private drawTasks(): void {
    const tasks = GameManager.cvo.f_getArena().f_getTaskCvos(model().$_taskLev);
    const claimed = tasks.filter(({ state }) => state === 'claimed').length;
    this.$_progress.text = `${claimed}/${tasks.length}`;
    // With 2 of 5 tasks claimed, the width is 193 * 2 / 5 = 77.2, rounded down to 77. Without
    // tasks the division would give NaN.
    this.$_bar.width = tasks.length ? Math.floor((BAR_WIDTH * claimed) / tasks.length) : 0;
    this.$_bar.visible = claimed > 0;
    // Sorting in place leaves the table alone, because `f_getTaskCvos` returns a new filtered
    // array.
    tasks.sort((a, b) => a.id - b.id);
    this.list.show(sortByClaimState(tasks, ({ state }) => state));
  }
}
