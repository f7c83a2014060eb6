import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { ViewId } from '../../../core/ViewId';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { AlignType_T } from '../../../framework/ui/widgets/looks/AlignType_T';
import type { Goal } from '../goals';
import { QuanMingCMD } from '../messages';
import { QuanMingConst, QuanMingEvent } from '../QuanMingConst';
import type { RaceRun } from '../QuanMingModel';
import type { QuanMingCVO } from '../tables';
import { GoalsView } from './GoalsView';

const model = () => models.f_getQuanMing();
const requestRaces = () => void send(QuanMingCMD);
const SECOND = 1000;
/**
 * By kind of race: the id with which the client tells the server that the player has visited the page. Some tasks
 * require such a visit.
 */
const reportedPages: Readonly<Record<number, number>> = {
  [QuanMingConst.$_QUANMING]: 100,
  [QuanMingConst.$_QUANMING_XUYUAN]: 101,
  [QuanMingConst.$_QUANMING_SHILIAN]: 102,
};
/** Banner position of the spending race, whose picture is larger. */
const SPENDING_BANNER_POSITION = { x: 0, y: 0 };

/** Goals of a single-server race. */
export class QuanMingView extends GoalsView {
  declare private race: RaceRun;

  f_setData(race: RaceRun): void {
    this.race = race;
    const pageId = reportedPages[race.kind];
    if (pageId) controls.$_aimTask.f_sendOpenView(pageId);
    Manager_T.$_view.f_hide(ViewId.QUAN_MING_MAIN_TIPS);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_tips.visible = true;
    this.button(
      () => AlertPanel.f_show(word('activityIV22'), null, null, null, AlertPanel.$_SUER, AlignType_T.$_LEFT),
      this.$_tips,
    );
    const { kind } = this.race;
    if (kind === QuanMingConst.$_QUANMING_XIAOFEI) Object.assign(this.$_banner, SPENDING_BANNER_POSITION);
    this.$_ranktext.text = word('goalRaceRanks');
    this.button(() => open(ViewId.QUAN_MING_RANK, this.firstTask?.$_group, kind), this.$_rankBtn);
  }
  override f_drawData(): void {
    super.f_drawData();
    // Offer the ranking only while a race of this kind is running in the main activity hub (`$_viewIndex0`).
    const isRanked =
      model().f_checkisExtra(this.race.kind, QuanMingConst.$_viewIndex0) &&
      GameManager.cvo.f_getQuanMing().$_rankConds.has(this.firstTask?.$_group ?? 0);
    for (const part of this.rankParts) part.visible = isRanked;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [QuanMingEvent.$_QUANMING_UPDATE], this.f_drawData);
  }
  /**
   * Requests the next races if this one has ended. The hub removes the page then. Waits for a second, because the server
   * may need a moment to begin them.
   */
  override f_dispose(): void {
    // The timer belongs to the model, so that a logout cancels it.
    if (this.end <= serverSeconds()) Manager_T.$_render.f_add(requestRaces, model(), SECOND, 1);
    super.f_dispose();
  }
  protected get goals(): Goal[] {
    return model().goalsOf(this.race);
  }
  protected get end(): number {
    return model().endOf(this.race);
  }
  protected get banner(): string {
    return this.firstTask?.$_bannerImg ?? '';
  }
  /** Table row of the first goal in the list. */
  private get firstTask(): QuanMingCVO | undefined {
    const [first] = this.goals;
    return first && GameManager.cvo.f_getQuanMing().f_getCvo(first.id);
  }
}
