import { skinned } from '../../../engine';
import { Weeklyrenwu1Skin, Weeklyrenwu2Skin } from '../skins';
import { weekly } from '../taskLists';
import { PointTaskItem } from './PointTaskItem';
import { TaskListView } from './TaskListView';

export class WeeklyActItemView extends skinned(PointTaskItem, Weeklyrenwu2Skin) {
  protected get tasks() {
    return weekly;
  }
}

/** Tab with the weekly tasks. */
export class WeeklyActView extends skinned(TaskListView, Weeklyrenwu1Skin) {
  protected get tasks() {
    return weekly;
  }
  protected get row() {
    return WeeklyActItemView;
  }
}
