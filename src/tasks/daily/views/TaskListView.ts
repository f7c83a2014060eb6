import type { Group, Image, Label } from '../../../engine';
import { isDone } from '../tables';
import type { TaskList } from '../taskLists';
import { SavedListView } from './SavedListView';
import { TaskBox } from './TaskBox';
import { sortTasks, type TaskItem } from './TaskItem';

/** Base class of the tabs with daily and weekly tasks. Shows the points, the boxes that points open, and the tasks. */
export abstract class TaskListView extends SavedListView {
  declare $_pointIcon: Image;
  declare $_pointText: Label;
  declare $_progress: Image;
  declare $_boxes: Group;
  private boxes: TaskBox[] = [];
  declare private barWidth: number;

  protected abstract get tasks(): TaskList;
  protected abstract get row(): new () => TaskItem;

  override f_configUI(): void {
    super.f_configUI();
    this.barWidth = this.$_progress.width;
    this.$_pointIcon.source = this.tasks.icon;
    this.f_initList(this.row);
    this.f_drawAll();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { list, points, box, task } = this.tasks.events;
    this.follow(this.model, [list], this.f_drawAll);
    this.follow(this.model, [points, box], this.f_drawPoints);
    this.follow(this.model, [task], this.f_drawItemList);
  }

  f_drawAll(): void {
    this.f_drawItemList();
    this.f_drawPoints();
  }
  f_drawItemList(): void {
    const { tasks } = this;
    const isReady = (id: number) => isDone(tasks.task(id), tasks.progress(id));
    this.f_fillList(sortTasks(tasks.ids(), tasks.progress, isReady));
  }
  f_drawPoints(): void {
    const { tasks, barWidth } = this;
    const boxRows = tasks.boxes();
    const points = tasks.points();
    const maxPoints = Math.max(1, ...boxRows.map((box) => box.$_needPoint));
    this.$_pointText.text = `${points}/${maxPoints}`;
    this.$_progress.width = barWidth * Math.min(1, points / maxPoints);
    while (this.boxes.length < boxRows.length) {
      this.boxes.push(this.$_boxes.addChild(this.own(new TaskBox(tasks.claimBox))));
    }
    for (const [i, box] of this.boxes.entries()) {
      const row = boxRows[i];
      box.visible = !!row;
      if (!row) continue;
      box.x = (barWidth * row.$_needPoint) / maxPoints - box.width / 2;
      box.f_setData(row, tasks.look(i + 1), points, tasks.claimed().includes(row.$_needPoint));
    }
  }
}
