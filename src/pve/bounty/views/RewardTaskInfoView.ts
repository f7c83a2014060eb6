import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { ActivityEvent } from '../../../activity/framework/ActivityConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { RewardTaskConst, RewardTaskEvent } from '../RewardTaskConst';
import { candidateOf } from '../RewardTaskModel';
import { RewardChoiceSkin, xcrw03Skin } from '../skins';
import type { RewardTaskCVO } from '../tables';
import { type Candidate, choosePartOfTeam, chooseTeam, countMatching, meets, meetsAll } from '../team';
import { PlaceKind, RewardTaskDiamond } from './RewardTaskDiamond';

const COLUMNS = 5;
/** Distance between the places of the team and between the requirements, in pixels. */
const DISTANCE = { place: 118, need: 70 };

const model = () => models.f_getRewardTask();
/** Callbacks with which the rows of the list read and change the selection. `hero` is the id of a hero. */
interface Selection {
  isChosen(hero: number): boolean;
  toggle(hero: number): void;
}
type Row = readonly [hero: ItemsModelInfo, selection: Selection];

/** The player selects heroes for a task. */
export class RewardTaskInfoView extends skinned(ScreenView, xcrw03Skin) {
  /** Ids of all heroes in the team. `RewardTaskSelectView` does not offer them again. */
  static $_chooseList: readonly number[] = [];

  /** Missing if the view was opened without a task. It is empty then, but its buttons can be tapped. */
  declare $_task: RewardTaskCVO;
  declare $_board: number;
  declare $_slot: number;
  /** The player's own heroes in the team, in the order in which he selected them. */
  $_choosingList: readonly number[] = [];
  private places: RewardTaskDiamond[] = [];
  declare private list: Rows<Row>;
  /** The list only shows heroes of this camp, or of all camps if it is 0. */
  private camp = 0;
  private canStart = false;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, RewardChoice, { columns: COLUMNS, emptyText: 'rewardTaskIV17' });
    for (const [camp, tab] of this.tabs.entries()) this.button(() => this.showCamp(camp), tab);
    this.button(() => this.chooseAutomatically(true), this.$_add);
    this.button(this.startTask, this.$_btn2);
    this.button(this.close, this.$_close);
  }
  private get tabs() {
    return [this.$_tab0, this.$_tab1, this.$_tab2, this.$_tab3];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), RewardTaskEvent.$_REWARD_TASK_SELECT, this.f_onSelect);
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASL_ALL_LIST], this.checkTask);
    this.follow(model(), [RewardTaskEvent.$_REWARD_TASK_INFO_UPDATE], this.checkTask);
    this.followHoldings(this.drawCost);
    this.follow(models.f_getSjjl(), [ActivityEvent.$_SJJL_LIST_CHANGE], this.drawCost);
  }
  override f_show(...args: Parameters<RewardTaskInfoView['f_setData']>): void {
    super.f_show();
    if (args[0]) this.f_setData(...args);
  }
  override f_getBackData(): unknown[] {
    return [this.$_task, this.$_board, this.$_slot, this.initialTeam];
  }
  declare private initialTeam: readonly ItemsModelInfo[] | undefined;

  f_setData(task: RewardTaskCVO, board: number, slot: number, initialTeam?: readonly ItemsModelInfo[]): void {
    this.$_task = task;
    this.$_board = board;
    this.$_slot = slot;
    this.$_choosingList = [];
    this.initialTeam = initialTeam;
    this.createPlaces();
    const [award] = task.$_award;
    this.$_title.text = task.$_name;
    this.$_award.item = award;
    this.$_time.text = DateUtil_T.f_formatStr(task.$_time, DateUtil_T.$_DD_HH_MM_SS);
    this.drawCost();
    this.$_add.visible = !this.isTeam;
    this.$_btn2.x = this.isTeam ? (this.width - this.$_btn2.width) / 2 : 367;
    this.showCamp(0);
    this.drawNeeds();
    this.f_checkShowGuide();
  }
  private drawCost(): void {
    this.$_cost.text = `${this.coins}/${this.cost}`;
  }
  private get isTeam(): boolean {
    return this.$_board === RewardTaskConst.$_REWARD_TASK_TEAM;
  }
  private get coins(): number {
    return models.$_role?.f_rewardCoin ?? 0;
  }
  private get cost(): number {
    return models.f_getSjjl().f_changeCount(this.$_task?.$_consume ?? 0, SjjlConst.$_ID_XUANSHANG);
  }
  /** Closes the view if a refresh has replaced the task or the task has begun. */
  private checkTask(): void {
    const [task, start] = model().f_getTask(this.$_board, this.$_slot);
    if (task !== this.$_task?.id || start) this.close();
  }

  /** Creates the places of the team. In team tasks, the last ones are for heroes of other players. */
  private createPlaces(): void {
    const { $_count, $_helpCount } = this.$_task;
    const count = $_count + (this.isTeam ? $_helpCount : 0);
    const left = (this.$_slots.width - DISTANCE.place * count + DISTANCE.place - 98) / 2;
    const places = Array.from({ length: count }, (_, i) => {
      const isLent = i >= $_count;
      const place = new RewardTaskDiamond();
      Object.assign(place, { x: left + DISTANCE.place * i, $_index: i, $_view: ViewId.REWARD_TASK_INFO });
      Object.assign(place, { $_kind: isLent ? PlaceKind.LENT : PlaceKind.OWN, $_board: this.$_board });
      place.$_isShowSelect = isLent;
      place.f_setTaskcvo(this.$_task);
      place.f_info = isLent ? null : (this.initialTeam?.[i] ?? null);
      return this.$_slots.addChild(place);
    });
    this.places = this.own(places, this.places);
  }
  private get team(): ItemsModelInfo[] {
    return this.places.flatMap(({ f_info }) => f_info ?? []);
  }
  /** Called when the player has selected a hero that another player lends. */
  f_onSelect([hero, place]: readonly [hero: ItemsModelInfo, place: number]): void {
    if (this.places[place]) this.places[place].f_info = hero;
    this.drawNeeds();
  }

  private drawNeeds(): void {
    const team = this.team.map(candidateOf);
    RewardTaskInfoView.$_chooseList = team.map(({ id }) => id);
    this.canStart = meetsAll(this.$_task.$_condition, team);
    // A required card has no icon. The name of the task tells the player which hero it needs.
    const needs = this.$_task.$_condition.filter(({ kind }) => kind !== 'card');
    this.$_camp.visible = this.$_star.visible = false;
    const left = (this.$_needs.width - DISTANCE.need * needs.length) / 2;
    for (const [i, need] of needs.entries()) {
      const isCamp = need.kind === 'camp';
      const [box, count, tick] = isCamp
        ? [this.$_camp, this.$_campCount, this.$_campTick]
        : [this.$_star, this.$_starCount, this.$_starTick];
      Object.assign(box, { x: left + DISTANCE.need * i, visible: true });
      count.text = `${need.count}`;
      tick.visible = countMatching(need, team) >= need.count;
      if (isCamp) this.$_campIcon.source = HeroConst.f_campSource(need.value);
      else {
        this.$_starIcon.source = 'xcrw_star_png';
        this.$_starValue.text = `${need.value}`;
      }
    }
  }

  // Manual selection

  private showCamp(camp: number): void {
    this.$_scroller.f_scrollTo(0, false);
    this.camp = camp;
    for (const [i, tab] of this.tabs.entries()) tab.back = i === camp ? Pic.TAB_CHOSEN : Pic.TAB;
    const selection: Selection = {
      isChosen: (hero) => this.$_choosingList.includes(hero),
      toggle: (hero) => this.toggle(hero),
    };
    const heroes = this.f_getDatas().filter((hero) => !camp || hero.f_heroCVO?.$_camp === camp);
    heroes.sort((a, b) => a.f_sortQua - b.f_sortQua || a.f_sort - b.f_sort);
    this.list.show(heroes.map((hero): Row => [hero, selection]));
  }
  /** Returns the heroes who are free and meet at least one requirement of the task. */
  f_getDatas(): ItemsModelInfo[] {
    return model()
      .f_getFreeHeroes(this.$_board)
      .filter((hero) => this.$_task?.$_condition.some((need) => meets(candidateOf(hero), need)));
  }
  private toggle(hero: number): void {
    const isChosen = this.$_choosingList.includes(hero);
    if (!isChosen && this.$_choosingList.length >= this.$_task.$_count) {
      FloatMsg.f_show(word('rewardTaskIV31'));
      return;
    }
    this.choose(isChosen ? this.$_choosingList.filter((id) => id !== hero) : [...this.$_choosingList, hero]);
  }
  /** Puts these heroes of the player into the team, instead of those that he had selected before. */
  private choose(heroes: readonly number[]): void {
    this.$_choosingList = heroes;
    const store = models.f_getItems().f_getHeroStore();
    for (const [i, place] of this.places.entries()) {
      if (i < this.$_task.$_count) place.f_info = store.f_getItemById(heroes[i]) ?? null;
    }
    this.drawNeeds();
    model().raise(RewardTaskEvent.$_CHOICE);
  }

  /**
   * Selects a team automatically. Prefers heroes whom the other tasks do not need. If the player cannot do the task,
   * selects heroes for the requirements that are not met yet. `isTap` is false if the guide calls this method.
   */
  private chooseAutomatically(isTap: boolean): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_XSRW_YJXD_BTN);
    if (this.canStart || !this.$_task) return;
    const { $_condition: needs, $_count: places } = this.$_task;
    const heroes: Candidate[] = model().f_getFreeHeroes(this.$_board).map(candidateOf);
    const present = this.team.map(candidateOf);
    const unmet = needs.filter((need) => countMatching(need, present) < need.count);
    const team =
      chooseTeam({ needs, places }, heroes, model().f_getOffered(this.$_board, this.$_slot)) ??
      choosePartOfTeam({ needs: unmet, places }, heroes);
    this.choose(team.map(({ id }) => id));
    if (!team.length) FloatMsg.f_show(word('rewardTaskIV17'));
    if (isTap) this.showCamp(this.camp);
  }

  private startTask(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_XSRW_PT2_BTN);
    const { team } = this;
    const lent = team.filter(({ $_playerName }) => $_playerName).length;
    if (!this.canStart) FloatMsg.f_show(word('rewardTaskIV5'));
    else if (this.coins < this.cost) {
      const item = controls.$_money.f_getItemBase(MoneyConst.$_MONEY_REWARD_COIN);
      FloatMsg.f_show(word('rewardTaskIV26', GameManager.cvo.f_getItem().f_getCvo(item)?.f_name ?? ''));
    } else if (this.isTeam && (!lent || lent === team.length)) FloatMsg.f_show(word('rewardTaskIV13'));
    else {
      const ids = team.map(({ id }) => id);
      controls.$_rewardTask.f_sendStart(this.$_board, this.$_slot, ids);
      this.close();
    }
  }

  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!this.$_task) return;
    if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_XSRW_YJXD_BTN))
      guide.pointAt(this, this.$_add, () => this.chooseAutomatically(false));
    else if (guide.f_toCheckShowGuide(GuideConst.$_TYPE_XSRW_PT2_BTN))
      guide.pointAt(this, this.$_btn2, () => this.startTask());
  }
  override f_dispose(): void {
    RewardTaskInfoView.$_chooseList = [];
    super.f_dispose();
  }
}

/** A hero in the list. */
class RewardChoice extends skinned(ScrollerItem2<Row>, RewardChoiceSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_area, EventType.TOUCH_TAP, () => this.$_data?.[1].toggle(this.$_data[0].id));
    this.follow(model(), [RewardTaskEvent.$_CHOICE], this.drawSelection);
  }
  override f_drawData([hero]: Row): void {
    this.$_hero.item = hero;
    this.drawSelection();
  }
  private drawSelection(): void {
    const [hero, selection] = this.$_data ?? [];
    this.$_mark.visible = !!hero && !!selection?.isChosen(hero.id);
  }
}
