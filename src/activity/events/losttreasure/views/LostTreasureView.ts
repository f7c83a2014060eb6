import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { ViewId } from '../../../../core/ViewId';
import { Ease, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { LostTreasureConst, LostTreasureEvent } from '../LostTreasureConst';
import { LostTreasureSkin } from '../skins';
import { LostTreasureItem } from './LostTreasureItem';
import { chargeText } from './progress';

const model = () => models.f_getLostTreasure();
/** Positions of the tasks on the map, in order. */
const TASK_POSITIONS: readonly (readonly [x: number, y: number])[] = [
  [240, 170],
  [10, 270],
  [400, 300],
  [150, 380],
  [20, 550],
  [300, 520],
];
/** Position of the clue counter. Clues are the rewards of the tasks, and fly there when the player claims them. */
const COUNTER_POSITION = { x: 580, y: 280 };
/** Duration of the flight in milliseconds. */
const FLIGHT_DURATION = 700;
const SECOND = 1000;

/** The map with today's tasks, and the next recharge reward below it. */
export class LostTreasureView extends skinned(ScreenView, LostTreasureSkin) {
  private tasks: LostTreasureItem[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getLostTreasure('bg', 'png');
    this.button(this.goBack, this.$_closeBtn);
    this.button(() => explain(word('lostTreasureIV6'), true), this.$_help);
    this.button(() => openDetails(LostTreasureConst.VIEW_TYPE_GRADE), this.$_gift);
    this.button(() => openDetails(LostTreasureConst.VIEW_TYPE_CHARGE), this.$_more);
    this.button(this.f_onCharge, this.$_charge);
    this.f_drawTasks();
    this.f_drawCharge();
    this.f_drawClues();
    this.f_checkEnd();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [LostTreasureEvent.$_CHARGE_INFO], this.f_drawCharge);
    this.follow(model(), [LostTreasureEvent.$_GRADE_INFO], this.f_drawClues);
    // Only redraw the counter if clues have been spent. New clues are added when they have flown to the counter.
    this.followHoldings(() => {
      if (model().f_clues < Number(this.$_clues.value)) this.f_drawClues();
    });
    this.follow(model(), [LostTreasureEvent.$_MID_NIGHT], this.f_drawTasks);
    this.f_addE(model(), LostTreasureEvent.$_MAIN_VIEW_EFF, this.f_fly);
    this.every(SECOND, this.f_checkEnd);
  }

  /** Today's tasks, each with its id and target. */
  private get taskList(): readonly number[][] {
    return model().f_getOpenCvo()?.$_taskList ?? [];
  }
  f_drawTasks(): void {
    this.tasks = this.own(
      this.taskList.map(() => new LostTreasureItem()),
      this.tasks,
    );
    for (const [i, item] of this.tasks.entries()) {
      item.f_move(...(TASK_POSITIONS[i] ?? [0, 0]));
      item.f_setData(this.taskList[i]);
      this.$_tasks.addChild(item);
    }
  }
  f_drawClues(): void {
    this.$_clues.value = model().f_clues;
    this.$_redPoint.visible = model().f_gradeRed();
  }
  f_drawCharge(): void {
    const reward = model().f_getCurChargeShow();
    if (!reward) return;
    this.$_desc.html = chargeText(reward);
    this.$_gains.items = reward.$_gain;
    this.$_gains.effects = reward.$_eff;
    this.$_charge.state = model().f_getChargeState(reward);
  }
  f_checkEnd(): void {
    if (!model().f_getOpenCvo()) this.goBack();
    else this.$_time.end = model().f_runs[0]?.end;
  }

  f_onCharge(): void {
    if (this.$_charge.state === 'ready') controls.$_lostTreasure.f_sendChargeGet();
    else models.f_getCharge().f_openChargeView();
  }
  /** Moves the clue of a task to the clue counter. */
  f_fly(task: number): void {
    const from = this.tasks[this.taskList.findIndex(([id]) => id === task)];
    if (!from) return;
    // Blocks all taps until the clue has arrived.
    this.$_effRect.visible = true;
    this.$_flying.x = from.x + 131;
    this.$_flying.y = from.y + 16;
    this.$_flying.alpha = 1;
    this.$_flying.visible = true;
    Tween.removeTweens(this.$_flying);
    Tween.get(this.$_flying)
      .to({ ...COUNTER_POSITION, alpha: 0.3 }, FLIGHT_DURATION, Ease.cubicInOut)
      .call(() => {
        this.$_flying.visible = false;
        this.f_drawClues();
      })
      .wait(100)
      .call(() => {
        this.$_effRect.visible = false;
      });
  }

  override f_dispose(): void {
    if (this.$_flying) Tween.removeTweens(this.$_flying);
    super.f_dispose();
  }
}

const openDetails = (kind: number) => open(ViewId.LOST_TREASURE_DETAIL, kind);
