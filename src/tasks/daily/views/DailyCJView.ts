import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { playSound } from '../../../core/resources/playSound';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import { DailyTaskEvent } from '../DailyTaskConst';
import { chengjiu1Skin, chengjiu2Skin } from '../skins';
import { isDone } from '../tables';
import { SavedListView } from './SavedListView';
import { type ShownTask, sortTasks, TaskItem } from './TaskItem';

export class DailyCJItemView extends skinned(TaskItem, chengjiu2Skin) {
  override f_getTask(id: number): ShownTask | undefined {
    const table = GameManager.cvo.f_getDailyTask();
    const row = table.f_getCJCvo(id);
    const info = models.f_getDailyTask().f_getCJ(id);
    if (!row || !info) return undefined;
    return {
      text: StringUtil_T.f_format(table.f_getEnum(row.$_enumId)?.$_content ?? '', row.$_param),
      gains: row.$_exAward,
      progress: info.f_progress,
      target: row.$_param[0],
    };
  }
  override f_drawTask(): void {
    super.f_drawTask();
    const table = GameManager.cvo.f_getDailyTask();
    const title = table.f_getEnum(table.f_getCJCvo(this.$_data ?? 0)?.$_enumId ?? 0)?.$_resId;
    // Rows are reused, so also reset the title of an achievement without a picture.
    this.$_title.source = title ? `rcrenwu_event_${title}_png` : '';
    // The button takes the place of the progress, because achievements do not lead to a screen.
    const isOpen = this.$_claim.state === 'open';
    for (const part of [this.$_track, this.$_progress, this.$_count]) part.visible = isOpen;
    this.$_claim.visible = !isOpen;
  }
  override f_claim(id: number): void {
    controls.$_dailyTask.f_sendChengjiuSingle(id);
  }
  override f_goto(): void {
    FloatMsg.f_show(word('dailyTaskIV1'));
  }
}

/**
 * Tab with the achievements. The box at the top opens at a certain number of achievement points. Each box is a stage.
 * When the player has claimed one, the next one appears.
 */
export class DailyCJView extends skinned(SavedListView, chengjiu1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.f_initList(DailyCJItemView);
    this.button(this.f_boxClick, this.$_boxTouch, this.$_box);
    this.f_drawData();
    this.f_drawProgress();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [DailyTaskEvent.$_DAILY_CHENGJIU_INFO_UPDATE], this.f_drawData);
    this.follow(this.model, [DailyTaskEvent.$_DAILY_CHENGJIU_POINT], this.f_drawProgress);
  }

  f_drawData(): void {
    const progress = (id: number) => this.model.f_getCJ(id)?.f_progress ?? 0;
    const isReady = (id: number) => isDone(this.table.f_getCJCvo(id), progress(id));
    const known = [...this.model.$_cjData.keys()].filter((id) => this.table.f_getCJCvo(id));
    this.f_fillList(sortTasks(known, progress, isReady));
  }

  /** Number of points that opens the next stage, -1 if the player has claimed all stages. */
  get $_target(): number {
    return this.model.f_nextStage ?? -1;
  }
  private get canClaimStage(): boolean {
    return this.$_target > 0 && this.model.$_cjPoint >= this.$_target;
  }
  f_drawProgress(): void {
    const { $_cjPoint, $_cjStage } = this.model;
    // The number of the next stage: 1 for the first
    this.$_stage.value = this.table.$_cjStageList.indexOf($_cjStage) + 2;
    this.$_points.value = `${$_cjPoint}-${this.$_target > 0 ? this.$_target : $_cjStage}`;
    this.$_box.visible = !this.canClaimStage;
    this.$_boxLight.visible = this.canClaimStage;
    this.$_red.visible = this.canClaimStage;
  }
  f_boxClick(): void {
    playSound('btn_click');
    if (this.canClaimStage) controls.$_dailyTask.f_sendGetChengjiuStage();
    else if (this.$_target < 0) FloatMsg.f_show(word('dailyTaskIV2'));
    else {
      const gains = this.table.f_getCJStageInfo(this.$_target)?.$_award;
      open(ViewId.DAILY_ACT_BOX_TIPS, gains, ViewId.DAILY_ACT);
    }
  }
}
