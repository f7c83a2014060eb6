import { ActivityConst } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ask, explain } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { Diamond } from '../../../items/icons/Diamond';
import { RewardTaskConst, RewardTaskEvent } from '../RewardTaskConst';
import { xcrw01Skin } from '../skins';
import { RewardTaskItem, type TaskSlot } from './RewardTaskItem';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 209;
/** The player must confirm a refresh that would remove a task with at least this many stars. */
const VALUABLE_STARS = 4;
/** Button of the first task, at which the guide for new players points. The position is relative to the list. */
const FIRST_BUTTON = { x: 462, y: 92, width: 146, height: 50 };

const model = () => models.f_getRewardTask();

/** Page with the tasks of one of the two bounty boards: the board for the player's own heroes, or the team board. */
export class RewardTaskPersonalView extends skinned(EUIView_T, xcrw01Skin) {
  /** Item that pays for a refresh. */
  static readonly $_ITEM_ID = 40_000_067;
  /** Price of a refresh in diamonds, if the player has no such item. */
  static readonly $_REFRESH_COST = 30;

  /** One of `RewardTaskConst`. */
  declare $_board: number;
  declare private list: Rows<TaskSlot>;

  private get isTeam(): boolean {
    return this.$_board === RewardTaskConst.$_REWARD_TASK_TEAM;
  }
  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.list = rowsIn(this.$_scroller, RewardTaskItem, { emptyText: 'bountyAllDone' });
    this.$_side.source = this.isTeam ? 'xcrw_icon_zz_png' : 'xcrw_icon_yltq_png';
    this.$_sideLabel.source = this.isTeam ? 'label_xcrw_zzsz_png' : 'label_xcrw_yltq_png';
    this.$_banner.source = this.isTeam ? 'xcrw_bannerlb1_png' : 'xcrw_bannerlb2_png';
    this.button(this.refresh, this.$_refresh);
    this.button(this.claimAll, this.$_getAll);
    this.button(this.f_onSide, this.$_side, this.$_sideLabel);
    this.button(() => explain(word('rewardTaskIV27')), this.$_help);
    this.button(() => open(ViewId.REWARD_TASK_LEVEL), this.$_level);
    this.button(() => {
      const item = GameManager.cvo.f_getItem().f_getCvo(RewardTaskPersonalView.$_ITEM_ID);
      if (item) Diamond.f_showItemInfoTips(item);
    }, this.$_item);
    this.drawList();
    this.drawLevel();
    this.drawCoins();
    this.drawRefresh();
    this.$_sideRed.visible = this.isTeam && model().f_isHelpRed();
    controls.$_rewardTask.f_sendSort(this.$_board);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASL_ALL_LIST], this.drawList);
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_LEVEL_UPDATE], this.drawLevel);
    this.follow(
      model(),
      [RewardTaskEvent.$_REWARD_FREE_UPDATE, RewardTaskEvent.$_REWARD_TASL_ALL_LIST],
      this.drawRefresh,
    );
    this.followHoldings(this.drawRefresh);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_REWARD_COIN], this.drawCoins);
  }

  private drawList(): void {
    // Wait until the tasks have arrived, because an empty list says that all tasks are done.
    if (model().f_isKnown(this.$_board)) this.list.show(this.unclaimed);
    this.f_checkShowGuide();
  }
  /** Tasks whose reward the player has not claimed. */
  private get unclaimed(): TaskSlot[] {
    const slots = model().f_getTaskIdList(this.$_board);
    return slots.flatMap((slot) => (model().f_getTask(this.$_board, slot)[1] < 0 ? [] : [[this.$_board, slot]]));
  }
  private drawLevel(): void {
    this.$_level.word = word('bountyLevel', model().$_levelData.$_level || 1);
  }
  private drawCoins(): void {
    const max = GameManager.cvo.f_getRewardTask().$_maxCoin;
    const coins = models.$_role?.f_rewardCoin ?? 0;
    this.$_coins.text = `${coins}/${max}`;
    this.$_bar.width = 330 * Math.min(1, coins / max);
  }
  private get itemCount(): number {
    return models.f_getItems().f_getCountByBase(RewardTaskPersonalView.$_ITEM_ID);
  }
  private drawRefresh(): void {
    const isFree = model().f_getFree(this.$_board) > 0;
    const hasItem = this.itemCount > 0;
    this.$_free.visible = this.$_refreshRed.visible = isFree;
    this.$_costIcon.visible = this.$_cost.visible = !isFree;
    this.$_costIcon.source = hasItem ? 'xcrw_xsl_png' : 'comN1_money_gold_png';
    this.$_cost.text = hasItem ? '1' : `${RewardTaskPersonalView.$_REFRESH_COST}`;
    this.$_itemCount.text = `${this.itemCount}`;
  }

  private refresh(): void {
    const { $_board: board } = this;
    const send = () => controls.$_rewardTask.f_sendRefresh(board);
    const offered = model().f_getOffered(board, -1);
    if (offered.some(({ row }) => row.$_star >= VALUABLE_STARS)) ask(word('rewardTaskIV29'), send);
    else send();
  }
  private claimAll(): void {
    if (this.isTeam ? model().f_haveTeamAward() : model().f_havePerAward())
      controls.$_rewardTask.f_sendGetAll(this.$_board);
  }
  /** The button at the side opens the list of lent heroes on the team board, and the privileges on the other board. */
  private f_onSide(): void {
    if (this.isTeam) {
      this.$_sideRed.visible = false;
      open(ViewId.REWARD_TASK_HELP);
    } else goTo(ViewId.CHONGZHI, ActivityConst.$_GUIZU_TEQUAN);
  }

  // Guide for new players. It points at the first task, so the list must not scroll meanwhile

  f_setScrollerOn(): void {
    this.$_scroller.scrollPolicyV = 'on';
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    const { $_TYPE_XSRW_PT_BTN, $_TYPE_XSRW_PT_BTN2 } = GuideConst;
    const first = this.$_scroller && this.unclaimed[0]?.[1];
    if (
      first === undefined ||
      ![$_TYPE_XSRW_PT_BTN, $_TYPE_XSRW_PT_BTN2].some((step) => guide.f_toCheckShowGuide(step))
    )
      return;
    this.$_scroller.scrollPolicyV = 'off';
    guide.pointAt(this, this.$_scroller, () => RewardTaskItem.f_click(this.$_board, first), FIRST_BUTTON);
  }
  override f_dispose(): void {
    model().raise(RewardTaskEvent.$_REWARD_REFLASH_RED);
    super.f_dispose();
  }
}
