import { GameManager } from '../../../core/GameManager';
import { send } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { StringUtil_T } from '../../../framework/util/StringUtil_T';
import { QuanMingRankCMD } from '../messages';
import { QuanMingEvent } from '../QuanMingConst';
import type { RaceRun } from '../QuanMingModel';
import { qmzmRankSkin, qmzmRankSkin1 } from '../skins';
import { RankBoard, type Ranking } from './RankBoard';

function rankingOf(group: number, kind: number): Ranking {
  const table = GameManager.cvo.f_getQuanMing();
  const row = table.f_getRankCondCvo(group, kind);
  return {
    players: models.f_getQuanMing().f_selectIndex_rank(kind),
    awards: table.f_getRankCvo(group, kind),
    cond: StringUtil_T.f_format(row?.$_cond ?? '', [row?.$_num]),
  };
}

/** Ranking of a single-server race, as a window above the race's page. */
export class QuanMingRankView extends skinned(PersistentView, qmzmRankSkin) {
  declare private group: number;
  declare private kind: number;
  declare private board: RankBoard;

  override f_show(group = this.group, kind = this.kind): void {
    this.group = group;
    this.kind = kind;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.group, this.kind];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closetbtn);
    this.board = new RankBoard(this, 'banner', () => rankingOf(this.group, this.kind));
    send(QuanMingRankCMD);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getQuanMing(), [QuanMingEvent.$_QUANMING_RANK_INFO], () => this.board.draw());
  }
}

/** The ranking of a race as a separate tab, next to the tab with the goals. */
export class QuanMingRankView1 extends skinned(EUIView_T, qmzmRankSkin1) {
  declare private race: RaceRun;
  declare private board: RankBoard;

  f_setData(race: RaceRun): void {
    this.race = race;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_timetext.whenOver = () => this.drawLater(this.drawTime);
    this.drawTime();
    this.board = new RankBoard(this, 'Extrabanner', () => rankingOf(this.race.id, this.race.kind));
    send(QuanMingRankCMD);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getQuanMing(), [QuanMingEvent.$_QUANMING_RANK_INFO], () => this.board.draw());
    this.follow(models.f_getQuanMing(), [QuanMingEvent.$_QUANMING_UPDATE], this.drawTime);
  }
  private drawTime(): void {
    this.$_timetext.end = models.f_getQuanMing().endOf(this.race);
  }
}
