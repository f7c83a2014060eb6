import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { DailyTaskModel } from '../DailyTaskModel';
import type { DailyTaskDictCVO } from '../tables';
import type { TaskItem } from './TaskItem';

/**
 * Base class of the tabs with a list. The list keeps its scroll position when the player leaves the panel and returns.
 */
export abstract class SavedListView extends EUIView_T {
  declare $_scroller: Scroller_TT;
  declare private savedPosition: number;
  declare private list: Rows<number>;

  protected get model(): DailyTaskModel {
    return models.f_getDailyTask();
  }
  protected get table(): DailyTaskDictCVO {
    return GameManager.cvo.f_getDailyTask();
  }
  protected f_initList(row: new () => TaskItem): void {
    this.list = rowsIn(this.$_scroller, row);
  }
  protected f_fillList(ids: readonly number[]): void {
    this.list.show(ids);
  }

  f_setScrollerV(position: number): void {
    this.savedPosition = position;
    this.drawLater(this.f_restore);
  }
  private f_restore(): void {
    this.$_scroller.f_scrollTo(this.savedPosition, false);
  }
  override f_dispose(): void {
    this.model.$_scrollerV = this.$_scroller?.viewport.scrollV ?? 0;
    super.f_dispose();
  }
}
