import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { skinned } from '../../engine';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { StringUtil_T } from '../../framework/util/StringUtil_T';
import { ActivityConst } from '../framework/ActivityConst';
import { EUIActBasePanel } from '../framework/EUIActBasePanel';
import type { Goal } from '../goalrace/goals';
import { qmzmRankSkin1 } from '../goalrace/skins';
import { GoalRow, GoalsView } from '../goalrace/views/GoalsView';
import { RankBoard, type Ranking } from '../goalrace/views/RankBoard';
import { QuanMingCrossEvent } from './QuanMingCrossModel';

const model = () => models.f_getQuanMingCross();
const table = () => GameManager.cvo.f_getQuanMingCross();

/** Hub of the cross-server races. */
export class QuanMingCrossPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.QUAN_MING_CROSS, ActivityConst.$_PANEL_CROSS_QUANMING);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), QuanMingCrossEvent.$_INFO, this.f_restart);
  }
  protected override get closesWithoutTabs(): boolean {
    return true;
  }
}

/**
 * Horizontal position of the progress behind the description of a goal, by the number of digits of the target. Longer
 * targets use the last one.
 */
const PROGRESS_X = [232, 238, 245, 250, 256, 260];

class CrossGoalRow extends GoalRow {
  override f_initUI(): void {
    super.f_initUI();
    this.$_claim.openLabel = 'label_btn_qianwang_png';
    Object.assign(this.$_progressLabel, { y: this.$_configLabel.y + 1, textAlign: 'left' });
  }
  override f_drawData(goal: Goal): void {
    super.f_drawData(goal);
    this.$_progressLabel.x = PROGRESS_X[Math.min(`${goal.target}`.length, PROGRESS_X.length) - 1];
  }
}

/** Goals of a race. */
export class QuanMingCrossView extends GoalsView {
  declare private race: number;

  f_setData(race: number): void {
    this.race = race;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [QuanMingCrossEvent.$_INFO], this.f_drawData);
  }
  protected override get rowClass(): typeof GoalRow {
    return CrossGoalRow;
  }
  protected get goals(): Goal[] {
    return model().f_sortlist(this.race);
  }
  protected get end(): number {
    return model().f_getEndTime(this.race);
  }
  protected get banner(): string {
    return table().f_getActRes(this.race)?.$_banner ?? '';
  }
}

/** Ranking of a race. */
export class QuanMingCrossRankView extends skinned(EUIView_T, qmzmRankSkin1) {
  declare private race: number;
  declare private board: RankBoard;

  f_setData(race: number): void {
    this.race = race;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_timetext.end = model().f_getEndTime(this.race);
    this.board = new RankBoard(this, 'Extrabanner', () => this.ranking);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [QuanMingCrossEvent.$_RANK_INFO], () => this.board.draw());
  }
  private get ranking(): Ranking {
    const condition = table().f_getActRankEnum(this.race);
    return {
      players: model().f_selectIndex_rank(this.race),
      awards: table().f_getActRank(this.race),
      cond: StringUtil_T.f_format(condition?.$_cond ?? '', [condition?.$_num]),
      isCross: true,
    };
  }
}
