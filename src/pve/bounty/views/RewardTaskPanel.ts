import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { SjjlTab } from '../../../activity/bonuswindows/sjjlTab';
import { models } from '../../../core/registry/models';
import { Panel4 } from '../../../core/ui/Panel4';
import { ViewId } from '../../../core/ViewId';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { followRed } from '../../../home/red/redDot';
import { RewardTaskConst } from '../RewardTaskConst';
import { RewardTaskPersonalView } from './RewardTaskPersonalView';

const { $_REWARD_TASK_PERSON, $_REWARD_TASK_TEAM } = RewardTaskConst;
const model = () => models.f_getRewardTask();

/**
 * Panel of the bounties. Each of the two boards with tasks has a tab. The tab for team tasks is only there if the
 * server has sent such tasks.
 */
export class RewardTaskPanel extends Panel4 {
  /** Button that shows the current bonus of bounties. */
  declare $_bonus: SjjlTab | undefined;

  constructor() {
    super(ViewId.REWARD_TASK, true);
  }
  override f_start(): void {
    super.f_start();
    this.f_start2();
    this.f_setBackSize(720, 899);
    this.f_setTitle('label_xcrw_title_png', 140, 40);
    this.f_add($_REWARD_TASK_PERSON, 'label_tab_xsTask1_png', 'label_tab_xsTask2_png');
    if (model().f_hasBoard($_REWARD_TASK_TEAM))
      this.f_add($_REWARD_TASK_TEAM, 'label_tab_xsTeam1_png', 'label_tab_xsTeam2_png');
    this.$_bonus = Object.assign(new SjjlTab(), { x: 600, y: 990, bonusId: SjjlConst.$_ID_XUANSHANG });
    this.$__commonLayer1.addChild(this.$_bonus);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    followRed(this, RedId.BOUNTY, (isRed) => this.f_switchTabRed($_REWARD_TASK_PERSON, isRed));
  }

  override f_show(board?: unknown): void {
    super.f_show();
    if (board !== undefined || !this.$__currentView) this.f_setData(board);
  }
  f_setData(board?: unknown): void {
    this.f_setTabByType(typeof board === 'number' ? board : $_REWARD_TASK_PERSON);
  }
  f_getBackData(): unknown[] {
    return [this.$__tabType];
  }
  override f_createSubView(board = $_REWARD_TASK_PERSON as number): void {
    super.f_createSubView(board);
    this.$__currentView = this.$__commonLayer.addChild(Object.assign(new RewardTaskPersonalView(), { $_board: board }));
    const { $_GROUP_XSRW, $_TYPE_MAP_XSRW } = GuideConst;
    if (board === $_REWARD_TASK_PERSON && models.red.f_isRed2(RedId.NEW, $_GROUP_XSRW))
      models.f_getGuide().f_checkToGuideTips($_GROUP_XSRW, $_TYPE_MAP_XSRW);
  }

  private get board(): RewardTaskPersonalView | null {
    return this.$__currentView as RewardTaskPersonalView | null;
  }
  /** Enables scrolling again. Call this when the guide for new players no longer points at a task. */
  f_setScrollerOn(): void {
    this.board?.f_setScrollerOn();
  }
  override f_checkShowGuide(): void {
    this.board?.f_checkShowGuide();
  }
  override f_dispose(): void {
    this.$_bonus?.removeFromParent();
    this.$_bonus = undefined;
    super.f_dispose();
  }
}
