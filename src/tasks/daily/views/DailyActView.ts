import { skinned } from '../../../engine';
import { renwu1Skin, renwu2Skin } from '../skins';
import { daily } from '../taskLists';
import { PointTaskItem } from './PointTaskItem';
import { TaskListView } from './TaskListView';

export class DailyActItemView extends skinned(PointTaskItem, renwu2Skin) {
  protected get tasks() {
    return daily;
  }
}

/** Tab with the daily tasks. */
export class DailyActView extends skinned(TaskListView, renwu1Skin) {
  protected get tasks() {
    return daily;
  }
  protected get row() {
    return DailyActItemView;
  }
}
