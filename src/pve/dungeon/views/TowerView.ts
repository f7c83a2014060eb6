import { GameConst } from '../../../core/config/GameConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, EventType, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { FullHeightView } from '../../../framework/ui/widgets/screens/FullHeightView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { TuisongTipConst } from '../../../home/push/TuisongTipConst';
import { TuisongTipModel } from '../../../home/push/TuisongTipModel';
import { RedId } from '../../../home/red/RedId';
import { DungeonEvent } from '../DungeonConst';
import { TowerViewSkin } from '../skins';
import type { DungeonTowerCVO } from '../tables';
import { FLOORS_PER_GROUP, f_wujin } from '../tower';
import { TowerItemView } from './TowerItemView';
import { TowerTipView } from './TowerTipView';

/** Id with which a visit to the tower is reported to the server, because some goals require a visit. */
const REPORTED_PAGE = 204;
/** The tower's tab in the rankings. */
const RANKING_TAB = 4;
/** Link to the tower fund, which the player buys once to get rewards for completed floors. */
const FUND_LINK = 13_000;
/** Positions of the floors in a group, from bottom to top. */
const FLOOR_POSITIONS = [
  { x: 543, y: 1050 },
  { x: 177, y: 780 },
  { x: 543, y: 510 },
] as const;
/** Vertical distance between two floors. */
const FLOOR_DISTANCE = 270;
const SKIN_HEIGHT = 1280;
/** Position of the panel with the rewards relative to the selected floor. It is above the figure. */
const REWARDS = { x: -156, y: -410 };
/** Position of the speech bubble beside the special reward, or below it if the rewards of the top floor need the space. */
const SPEECH = { beside: { x: 204, top: 112 }, below: { x: 16, top: 316 } };
/**
 * Change to the next group of floors, in milliseconds: when the completed floors disappear, when the next ones begin to
 * move, and how long they move.
 */
const CHANGE = { removal: 500, start: 1000, ms: 1000 };
/** Movement of the speech bubble: distance in pixels and duration in milliseconds. */
const BOB = { distance: 5, ms: 500 };

const { $_GROUP_WUJIN_COMBAT, $_TYPE_MAP_WUJIN, $_TYPE_TOWER_BACK, $_TYPE_WUJIN_COMBAT } = GuideConst;
const model = () => models.f_getDungeon();
const table = () => GameManager.cvo.f_getDungeonTower();

/** Shows the group of floors that the player has reached. */
export class TowerView extends skinned(FullHeightView, TowerViewSkin) {
  private items: TowerItemView[] = [];

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getTowerPath('towerBg', 'jpg');
    this.button(() => explain(word('dungeonIV3'), true), this.$_help);
    this.button(this.leaveTower, this.$_close);
    this.button(this.openRanking, this.$_rank);
    this.button(() => ViewLinkCVO.f_gotoTo(FUND_LINK), this.$_fundBtn);
    this.$_fund.visible = !!models.f_getTowerfun().f_isopen() && !GameConst.$_minGame_verify;
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    Tween.get(this.$_bubble, { loop: true }).to({ anchorY: -BOB.distance }, BOB.ms).to({ anchorY: 0 }, BOB.ms);
    this.drawFloors();
    this.drawAward();
    this.offerFund();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_award, EventType.TOUCH_TAP, this.tapAward);
    this.follow(model(), [DungeonEvent.$_TOWER_AWARD_UPDATE], this.drawAward);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  /** Centres the floors vertically. */
  override f_resize(): void {
    super.f_resize();
    this.$_floors.y = Math.max(0, (this.height - SKIN_HEIGHT) / 2);
    models.f_getGuide().f_afterResize(this);
  }
  override f_dispose(): void {
    Tween.removeTweens(this.$_floors);
    Tween.removeTweens(this.$_bubble);
    for (const item of this.items.splice(0)) item.f_dispose();
    super.f_dispose();
  }

  // Floors

  private drawFloors(): void {
    Tween.removeTweens(this.$_floors);
    for (const item of this.items) item.f_dispose();
    const { $_missionIds: floors } = table();
    const { f_towerId, f_isTowerFinish, $_haveAnim } = model();
    // If the server has more floors than this client, `f_towerId` may be missing from `floors`.
    const lastPassed = floors.findLastIndex((id) => id <= f_towerId);
    const selected = f_isTowerFinish ? lastPassed : lastPassed + 1;
    const first = FLOORS_PER_GROUP * Math.floor(selected / FLOORS_PER_GROUP);
    // If the player has just passed the last floor of a group, draw this group as well and let the next one replace it.
    const isChanging = $_haveAnim && first > 0;
    const lowest = isChanging ? first - FLOORS_PER_GROUP : first;
    this.items = floors.slice(lowest, first + FLOORS_PER_GROUP).flatMap((id, i) => {
      const row = table().f_getCVO(id);
      if (!row) return [];
      const item = new TowerItemView(row, (floor) => this.tapFloor(floor));
      const groupsBelow = Math.floor(i / FLOORS_PER_GROUP);
      const { x, y } = FLOOR_POSITIONS[i % FLOORS_PER_GROUP];
      item.f_move(x, y - FLOOR_DISTANCE * FLOORS_PER_GROUP * groupsBelow);
      this.$_floors.addChild(item);
      return [item];
    });
    this.$_floors.anchorY = 0;
    this.$_prize.visible = !isChanging;
    if (isChanging) this.showNextGroup(floors[selected]);
    else this.select(floors[selected]);
  }
  /** Removes the completed group of floors, then moves the next one into view. */
  private showNextGroup(next: number): void {
    for (const item of this.items) item.select(false);
    Tween.get(this.$_floors)
      .wait(CHANGE.removal)
      .call(() => {
        model().$_haveAnim = false;
        for (const item of this.items.splice(0, FLOORS_PER_GROUP)) item.f_dispose();
      })
      .wait(CHANGE.start - CHANGE.removal)
      .to({ anchorY: -FLOOR_DISTANCE * FLOORS_PER_GROUP }, CHANGE.ms, Ease.quadInOut)
      .call(() => {
        for (const item of this.items) item.y += FLOOR_DISTANCE * FLOORS_PER_GROUP;
        this.$_floors.anchorY = 0;
        this.select(next);
      });
  }
  /** Highlights a floor and shows its rewards. */
  private select(floor: number): void {
    for (const item of this.items) item.select(item.row.id === floor);
    const selected = this.items.find((item) => item.row.id === floor);
    this.$_prize.visible = !!selected;
    if (selected) {
      this.$_gains.items = selected.row.$_gain;
      this.$_prize.x = selected.x + REWARDS.x;
      this.$_prize.y = this.$_floors.y + selected.y + REWARDS.y;
      Object.assign(this.$_speech, selected.y === FLOOR_POSITIONS[2].y ? SPEECH.below : SPEECH.beside);
    }
    this.f_checkShowGuide();
  }
  private tapFloor(row: DungeonTowerCVO): void {
    const { f_towerId, f_isTowerFinish } = model();
    const missing = row.f_missing;
    const guide = models.f_getGuide();
    if (f_isTowerFinish) {
      FloatMsg.f_show(word('dungeonIV2'));
      return;
    }
    if (row.id > f_towerId + 1) FloatMsg.f_show(word('dungeonIV1'));
    else if (missing !== undefined) Manager_T.$_tip.f_show(TowerTipView).f_setData(word('dungeonIV31', missing));
    else if (row.id === f_towerId + 1) {
      f_wujin(row.id);
      guide.f_checkHideGuide($_TYPE_WUJIN_COMBAT);
      return;
    }
    guide.f_continueGuide($_TYPE_WUJIN_COMBAT);
  }

  // Special reward

  private drawAward(): void {
    const { floor, canClaim } = model().f_nextAward;
    const row = table().f_getCVO(floor);
    this.$_award.visible = !!row;
    this.$_awardIcon.item = row?.$_specAward[0];
    this.$_awardName.text = row?.$_name ?? '';
    this.$_awardName.visible = !canClaim;
    this.$_canClaim.visible = this.$_awardLight.visible = canClaim;
    const { f_towerId } = model();
    // There is no speech bubble if the player has passed the last floor.
    const passed = table().f_getCVO(f_towerId + 1) && table().f_getCVO(f_towerId);
    this.$_speech.visible = this.$_ring.visible = canClaim && passed?.$_ishow === 1;
    HtmlUtil_T.f_setHtml(this.$_des, passed?.$_des ?? '');
  }
  private tapAward(): void {
    const { floor, canClaim } = model().f_nextAward;
    if (canClaim) controls.$_dungeon.f_getTowerSpecAward(floor);
    else open(ViewId.TOWER_SHOW);
  }

  // Navigation

  private leaveTower(): void {
    models.f_getGuide().f_continueGuide($_TYPE_TOWER_BACK);
    this.goBack();
  }
  private openRanking(): void {
    model().$_IS_BACK_TO = RANKING_TAB;
    goTo(ViewId.RANK, RANKING_TAB);
  }
  private offerFund(): void {
    const { $_prrShowTipId } = model();
    if ($_prrShowTipId && !model().f_getTowerhaveTips()) {
      TuisongTipModel.ins().f_openView(TuisongTipConst.TYPE_TOWER_FUND);
    }
  }
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (models.red.f_isRed2(RedId.NEW, $_GROUP_WUJIN_COMBAT)) {
      guide.f_checkToGuideTips($_GROUP_WUJIN_COMBAT, $_TYPE_MAP_WUJIN);
    }
    const [first] = this.items;
    if (guide.f_toCheckShowGuide($_TYPE_WUJIN_COMBAT)) {
      const area = { x: 83, y: 30, width: 100, height: 100 };
      if (first?.row.f_isNotPass) guide.pointAt(this, first.$_base, () => this.tapFloor(first.row), area);
      else guide.f_continueGuide($_TYPE_WUJIN_COMBAT);
    } else if (guide.f_toCheckShowGuide($_TYPE_TOWER_BACK)) {
      guide.pointAt(this, this.$_close, () => this.leaveTower(), { width: 82, height: 64 });
    }
  }
}
