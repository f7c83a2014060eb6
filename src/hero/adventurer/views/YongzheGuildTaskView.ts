import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { YongzheGuildTaskSkin } from '../skins';
import type { YongzheGuildTaskTypeCVO } from '../tables';
import { YongzheConst, YongzheEvent } from '../YongzheConst';
import { YongzheGuildTaskItem } from './YongzheGuildTaskItem';

/** Vertical position of this view in the panel that contains it, in pixels. */
const TOP = 247;

/** List of the commissions in the selected tab. */
export class YongzheGuildTaskView extends skinned(EUIView_T, YongzheGuildTaskSkin) {
  $_curTab: number = YongzheConst.$_TAB_TYPE_01;
  declare private list: Rows<YongzheGuildTaskTypeCVO>;

  override f_start(): void {
    super.f_start();
    this.y = TOP;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, YongzheGuildTaskItem, { emptyText: 'commissionsDone' });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const tasks = models.f_getYongzheGuildTask();
    this.follow(tasks, [YongzheEvent.$_GUILD_TASK], this.f_drawList);
  }
  f_setData(tab: number | undefined): void {
    this.$_curTab = tab ?? YongzheConst.$_TAB_TYPE_01;
    this.drawLater(this.f_drawList);
  }
  private f_drawList(): void {
    const tasks = models.f_getYongzheGuildTask();
    // Claimable commissions come first. Those for which the server has not sent any progress come last.
    const sortKey = ({ id, $_sortIndex }: YongzheGuildTaskTypeCVO) => {
      if (tasks.f_singleRed(id)) return $_sortIndex - 10_000;
      return tasks.f_getTask(id) ? $_sortIndex - 1000 : $_sortIndex;
    };
    const kinds = GameManager.cvo
      .f_getYongzheGTType()
      .f_getAllInfo()
      // Hide commissions whose tiers have all been claimed.
      .filter(({ id, $_showType }) => $_showType === this.$_curTab && tasks.f_getTier(id))
      .sort((a, b) => sortKey(a) - sortKey(b));
    this.list.show(kinds);
  }
}
