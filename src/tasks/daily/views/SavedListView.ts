import { GameManager } from '../../../core/GameManager';
import { Manager_T } from '../../../framework/Manager_T';
import type { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import type { DailyTaskModel } from '../DailyTaskModel';
import type { DailyTaskDictCVO } from '../tables';
import type { TaskItem } from './TaskItem';

const ROW = { width: 640, height: 160 };

/** A tab with a list that stands where the player left it when he comes back. */
export abstract class SavedListView extends EUIView_T {
  declare $_scroller: Scroller_TT;
  declare private savedPlace: number;

  protected get model(): DailyTaskModel {
    return GameManager.$_model.f_getDailyTask();
  }
  protected get table(): DailyTaskDictCVO {
    return GameManager.cvo.f_getDailyTask();
  }
  protected f_initList(row: new () => TaskItem): void {
    const list = Manager_T.$_pool.f_create(ScrollerContainer2);
    list.f_initialize(row, ROW.width, ROW.height);
    this.$_scroller.f_container = list;
  }
  protected f_fillList(ids: readonly number[]): void {
    this.$_scroller.f_container?.f_setDataProvider(ids);
  }

  f_setScrollerV(place: number): void {
    this.savedPlace = place;
    this.later(this.f_restore);
  }
  private f_restore(): void {
    this.$_scroller.f_scrollTo(this.savedPlace, false);
  }
  override f_dispose(): void {
    this.model.$_scrollerV = this.$_scroller?.viewport.scrollV ?? 0;
    super.f_dispose();
  }
}
