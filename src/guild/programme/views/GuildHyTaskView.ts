import type { GainLossVO } from '../../../core/config/GainLossVO';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { type ClaimState, sortByClaimState } from '../../../tasks/claim';
import { GuildEvent } from '../../core/GuildConst';
import type { GuildHuoyueProCVO } from '../../core/tables';
import { GuildHyTaskItemSkin, GuildHyTaskViewSkin } from '../skins';
import { BoxBar } from './GuildBox';

/** Duration of the animation of a claimed task, in milliseconds. */
const ANIMATION_MS = 500;
const model = () => models.f_getGuild();
const table = () => GameManager.cvo.f_getGuild();
function stateOf(task: GuildHuoyueProCVO): ClaimState {
  if (task.f_isAlreadyGet) return 'claimed';
  return task.f_isCanGet ? 'ready' : 'open';
}
/** Sorts tasks by state. Open tasks are then sorted by type and `$_index`, the others only by `$_index`. */
function sortTasks(tasks: readonly GuildHuoyueProCVO[]): GuildHuoyueProCVO[] {
  const group = (task: GuildHuoyueProCVO) => (stateOf(task) === 'open' ? task.$_type : 0);
  const sorted = [...tasks].sort((a, b) => group(a) - group(b) || a.$_index - b.$_index);
  return sortByClaimState(sorted, stateOf);
}

/** Page with the daily tasks, the activity points that they bring, and the boxes that these points open. */
export class GuildHyTaskView extends skinned(EUIView_T, GuildHyTaskViewSkin) {
  declare private list: Rows<GuildHuoyueProCVO>;
  declare private bar: BoxBar;
  /** True while the animation of a claimed task runs. The bar keeps its old value until the animation ends. */
  private isAnimating = false;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, GuildHyTaskItem);
    const boxes = {
      row: (id: number) => table().f_getHyGainCVO(id),
      progress: () => model().$_huoyueVal,
      opened: () => model().$_huoyueGains,
      open: (id: number) => controls.$_guild.f_huoyueGain(id),
      showContent: ({ $_gain }: { $_gain: readonly GainLossVO[] }) =>
        open(ViewId.PRE_GAIN_TIP, $_gain, word('guildIV34')),
    };
    this.bar = new BoxBar(this.$_boxes, boxes, (box) => this.own(box));
    this.drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_GUILD_HUOYUE_VAL, $_GUILD_HUOYUE_GAIN, $_GUILD_HUOYUE_INFO, $_GUILD_MIDNIGHT } = GuildEvent;
    this.follow(model(), [$_GUILD_HUOYUE_VAL], this.f_drawPro);
    this.follow(model(), [$_GUILD_HUOYUE_GAIN], this.f_drawGain);
    this.follow(model(), [$_GUILD_MIDNIGHT], this.drawAll);
    this.f_addE(model(), $_GUILD_HUOYUE_INFO, (type: number, hasClaimed?: boolean) => {
      if (hasClaimed) this.playClaimAnimation(type);
      // A task that is now complete moves to the top.
      else this.drawLater(this.drawAll);
    });
  }
  private drawAll(): void {
    this.list.show(sortTasks(table().f_getHuoyueCvoList));
    this.f_drawPro();
  }
  private f_drawGain(): void {
    this.bar.draw();
  }
  private f_drawPro(): void {
    if (this.isAnimating) return;
    this.f_drawGain();
    this.$_value.text = `${model().$_huoyueVal}`;
    this.$_progress.width = this.bar.filledWidth;
  }

  /** Moves an icon from the claimed task to the end of the filled part of the bar. `type` is the type of the task. */
  private playClaimAnimation(type: number): void {
    const claimedStep = model().f_getHuoyueGainIdx(type).at(-1);
    const item = (this.list.f_showItems as unknown as GuildHyTaskItem[]).find(
      ({ $_data: task }) => task?.$_type === type && task.$_index === claimedStep,
    );
    if (!item) {
      this.drawLater(this.drawAll);
      return;
    }
    this.isAnimating = true;
    const start = item.f_moneyIcon.localToGlobal();
    const { x, y } = this.globalToLocal(start.x, start.y);
    Tween.removeTweens(this.$_effIcon);
    this.$_effIcon.x = x;
    this.$_effIcon.y = y;
    this.$_effIcon.visible = true;
    const end = { x: this.$_progress.x + this.$_progress.width - 20, y: this.$_progress.y - 9 };
    Tween.get(this.$_effIcon)
      .to(end, ANIMATION_MS)
      .call(() => {
        this.$_effIcon.visible = false;
        this.isAnimating = false;
        this.drawAll();
      });
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_effIcon);
    super.f_dispose();
  }
}

class GuildHyTaskItem extends skinned(ScrollerItem2<GuildHuoyueProCVO>, GuildHyTaskItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.claimOrGo, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_HUOYUE_INFO], this.drawTask);
  }
  override f_drawData(): void {
    this.drawTask();
  }
  private drawTask(): void {
    const task = this.$_data;
    if (!task) return;
    const { $_type, $_progress, $_icon, $_desc, $_addHuoyue } = task;
    const progress = Math.min(model().f_getHuoyueProgress($_type), $_progress);
    this.$_icon.source = $_icon;
    this.$_desc.html = $_desc.replace('{0}', `${progress}/${$_progress}`);
    this.$_value.text = `${$_addHuoyue}`;
    this.$_claim.state = stateOf(task);
  }
  /** Claims the activity points, or opens the screen on which the player can work on the task. */
  private claimOrGo(): void {
    const task = this.$_data;
    if (!task) return;
    if (task.f_isCanGet) controls.$_guild.f_huoyueVal(task.$_type, task.$_index);
    else ViewLinkCVO.f_gotoTo(task.$_viewLinkId);
  }
}
