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
import { GoalsView } from '../goalrace/views/GoalsView';
import { RankBoard, type Ranking } from '../goalrace/views/RankBoard';
import { QuanMingCrossEvent } from './QuanMingCrossModel';

const model = () => models.f_getQuanMingCross();
const table = () => GameManager.cvo.f_getQuanMingCross();

/** Hub of the cross-server races. */
export class QuanMingCrossPanel extends EUIActBasePanel {
  constructor() {
    super(ViewId.QUAN_MING_CROSS, ActivityConst.$_PANEL_CROSS_QUANMING);
  }
  protected override get closesWithoutTabs(): boolean {
    return true;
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
