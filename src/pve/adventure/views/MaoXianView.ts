import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { Remote } from '../../../core/ui/componentParts';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Ease, EventType, type Group, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { coverScreen } from '../../../framework/ui/widgets/screens/coverScreen';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { enterAdventure } from '../battle';
import { CELL, CELLS, CellAction, COLUMNS, MaoXianConst, MaoXianEvent, ROWS } from '../MaoXianConst';
import type { MaoXianEventInfo } from '../records';
import { mxwf014Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';
import { type BottomMenu, bottomMenu, type ChoosesHeroes } from './bottomMenu';
import { findPath, type MaoXianPos } from './findPath';
import { MaoXianItem } from './MaoXianItem';
import { MaoXianMoveItem } from './MaoXianMoveItem';
import { MaoXianSpecBottomView } from './MaoXianSpecBottomView';

/** Events of cells. */
const Event = MaoXianConst;
const SCREEN_HEIGHT = 1280;
// Durations in milliseconds
/** Time that the explorer needs for one cell. */
const STEP_DURATION = 200;
const ITEM_FLIGHT_DURATION = 500;
/** Time in which the bottom menu slides in: when the board opens, and when the menu changes. */
const SLIDE_DURATION = { first: 500, change: 200 };
/** Position of the bag button. */
const BAG = { x: 430, y: 1030 };
const FIRST_ROW_Y = 30;
/** Highest number of seconds that fits into two digits. */
const MAX_TIME_SHOWN = 99;

const model = () => models.f_getMaoXian();
const countOf = (item: number) => models.f_getItems().f_getMaoXianStore().f_getCountByBase(item);
const centreOf = (column: number, row: number) => ({
  x: CELL.width * (column + 0.5),
  y: FIRST_ROW_Y + CELL.height * (row + 0.5),
});
const randomOf = (all: readonly number[]) => all[Math.floor(Math.random() * all.length)] ?? 0;

/** Board of a mission. The explorer, who represents the player, walks to the cell that the player taps. */
export class MaoXianView extends skinned(PersistentView, mxwf014Skin) {
  declare $_cvo: MaoXianMissionCVO;
  /** Cells by index. */
  $_itemList: MaoXianItem[] = [];
  /** The explorer. */
  $_icon: MaoXianMoveItem | null = null;
  /** Remaining cells of the explorer's path. */
  $_resList: MaoXianPos[] = [];
  /** True while the magic item is active. A tap on a cell then removes its monsters. */
  $_isSpec = false;
  /** Replaces the bottom menu while the magic item is active. */
  $_spec: MaoXianSpecBottomView | null = null;
  $_bottom: BottomMenu | null = null;

  override f_configUI(): void {
    super.f_configUI();
    const { f_mission: mission, $_currentIndex } = model();
    if (!mission) {
      this.close();
      return;
    }
    this.$_cvo = mission;
    this.$_back.url = GameManager.$_path.f_getMaoXian('bg1', 'jpg');
    this.$_name.text = mission.f_title;
    const menu = bottomMenu.make?.();
    if (menu) {
      this.$_bottom = this.own(menu);
      this.$_bar.addChild(menu);
      this.slideIn(menu, SLIDE_DURATION.first);
    }
    this.$_itemList = this.own(Array.from({ length: CELLS }, (_, cell) => this.makeCell(cell)));
    if ($_currentIndex >= 0) this.$_icon = this.$_board.addChild(this.own(new MaoXianMoveItem()));
    this.f_updateView();
    this.f_updateTime();
    const guide = models.f_getGuide();
    guide.f_continueGuide(GuideConst.$_TYPE_QINGBAO_BTN);
    guide.f_continueGuide(GuideConst.$_TYPE_MX_ENTER_BTN);
    if (model().f_getIsFirstTime(mission.$_type)) this.showTips();
    this.button(this.f_closeHandler, this.$_close);
    this.button(this.showTips, this.$_tips);
    this.button(this.f_taskClick, this.$_taskClick);
    this.button(this.f_quitHandler, this.$_quit);
  }
  private makeCell(cell: number): MaoXianItem {
    const item = new MaoXianItem();
    const [column, row] = [cell % COLUMNS, Math.floor(cell / COLUMNS)];
    const { x, y } = centreOf(column, row);
    Object.assign(item, { x: x - CELL.width / 2, y: y - CELL.height / 2 });
    item.f_setData(this.$_cvo.$_diff, column, row);
    this.$_board.addChild(item);
    return item;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const item of this.$_itemList) {
      this.f_addE(item.f_getEmpty(), EventType.TOUCH_TAP, () => this.f_walkTo(item.$_posX, item.$_posY));
    }
    this.follow(model(), [MaoXianEvent.$_MXWF_EVENT_LIST], this.f_updateView);
    this.follow(model(), [MaoXianEvent.$_MXWF_PROGRESS_UPDATE], this.checkEnd);
    this.follow(model(), [MaoXianEvent.$_MXWF_TASK_UPDATE, MaoXianEvent.$_MXWF_SEARCH_UPDATE], this.f_taskUpdate);
    this.f_addE(model(), MaoXianEvent.$_MXWF_ITEM_GET, this.f_playInBag);
    this.f_addE(model(), MaoXianEvent.$_MXWF_BOTTOM_SHOW, this.f_showSpec);
    if (model().$_time > 0) this.every(1000, this.f_updateTime);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  // Board

  f_updateView(): void {
    this.checkEnd();
    if (model().$_missionId <= 0) return;
    for (const item of this.$_itemList) item.f_updateView();
    const { $_icon: icon } = this;
    if (icon) {
      const { $_currentIndex: at } = model();
      this.$_resList = [];
      icon.f_stop();
      icon.f_setPos(at % COLUMNS, Math.floor(at / COLUMNS));
      Object.assign(icon, centreOf(icon.$_posX, icon.$_posY));
      icon.f_setWalk(false);
      this.$_board.addChild(icon);
    }
    this.f_taskUpdate();
  }
  /** Ends a mission of the monster type when all of its monsters are beaten. */
  private checkEnd(): void {
    const { $_curProgress, $_allProgress } = model();
    const isMonsterMission = this.$_cvo.$_type === Event.$_TYPE_MONSTER;
    if (isMonsterMission && $_allProgress > 0 && $_curProgress === $_allProgress) controls.$_maoXian.f_sendQuit();
  }
  f_getMap(column: number, row: number): MaoXianEventInfo {
    return model().f_getEventInfo(column + COLUMNS * row);
  }
  f_getItemByGridId(cell: number): MaoXianItem | undefined {
    return this.$_itemList[cell];
  }
  /** Returns the first cell with this event. Searches column by column. */
  f_getItemByEventId(event: number): MaoXianItem | undefined {
    const byColumn = [...this.$_itemList].sort((a, b) => a.$_posX - b.$_posX);
    return byColumn.find((item) => item.f_getEventType() === event);
  }

  // Movement

  /** Starts the explorer's walk to a cell. */
  f_refreshPos(column: number, row: number): void {
    const { $_icon: icon } = this;
    if (!icon) return;
    const isFree = (x: number, y: number) => this.f_getMap(x, y).$_eventId === Event.$_WALK;
    const path = findPath(isFree, [icon.$_posX, icon.$_posY], [column, row]);
    if (!path) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, 'no path!!!!!!!!!!');
      return;
    }
    icon.f_stop();
    this.$_resList = path;
    this.f_moveTo(true);
  }
  /**
   * Moves the explorer to the next cell of his path, and so on until its end. The path begins with the cell on which he
   * stands or to which he is already moving.
   */
  private f_moveTo(isFirst = false): void {
    const { $_icon: icon } = this;
    const next = this.$_resList.shift();
    if (!icon) return;
    if (!next) {
      icon.f_setWalk(false);
      return;
    }
    const cell = next.X + COLUMNS * next.Y;
    if (!this.$_resList.length) controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.ARRIVED);
    if (next.X !== icon.$_posX) icon.f_face(next.X - icon.$_posX);
    if (!isFirst) icon.f_setWalk(true);
    icon.f_setPos(next.X, next.Y);
    model().$_currentIndex = cell;
    Tween.get(icon)
      .to(centreOf(next.X, next.Y), STEP_DURATION)
      .call(() => this.f_moveTo());
  }

  // Events

  /** Called when the player taps a cell. Starts what its event requires: a walk, a fight, a dialogue and so on. */
  f_walkTo(column: number, row: number): void {
    const { $_icon: icon, $_cvo: mission } = this;
    if (icon?.$_posX === column && icon.$_posY === row) return;
    const cell = column + COLUMNS * row;
    const event = this.f_getMap(column, row).$_eventId;
    const handler = GameManager.cvo.f_getMaoXianHandler().f_getCVO(mission.$_diff, event);
    const params = handler?.$_params ?? [];
    switch (event) {
      case Event.$_WALK:
        this.f_refreshPos(column, row);
        break;
      case Event.$_CAN_NOT_OPEN:
        FloatMsg.f_show(word('maoXianIV41'));
        break;
      case Event.$_CAN_OPEN: {
        const price = mission.$_openNeed?.num ?? 0;
        if ((models.$_role?.f_qingbao ?? 0) < price) FloatMsg.f_show(word('maoXianIV12', price));
        else controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.OPENED);
        break;
      }
      case Event.$_FIRE_MONTAIN:
        FloatMsg.f_show(word('maoXianIV6'));
        break;
      case Event.$_TALK:
        controls.$_story.f_showStory(randomOf(params), () => this.f_sendHandler(cell));
        break;
      case Event.$_TALK_FIGHT:
        controls.$_story.f_showStory(randomOf(params), () => this.f_fightHandler(cell));
        break;
      case Event.$_PORTAL_OUT:
        this.usePortal(column, row, handler?.$_itemId ?? 0);
        break;
      case Event.$_BOX_COPPER:
      case Event.$_BOX_SILVER:
      case Event.$_BOX_GOLD:
      case Event.$_ROADBLOCK:
      case Event.$_ANIM_1:
      case Event.$_ANIM_2: {
        const view = open(ViewId.MAO_XIAN_EVENT);
        if (handler) view?.setCvo(handler, cell);
        this.offerTeamTo(view);
        break;
      }
      case Event.$_CHECK: {
        const view = open(ViewId.MAO_XIAN_CHECK);
        if (handler) view?.f_setCvo(handler, cell);
        this.offerTeamTo(view);
        break;
      }
      case Event.$_FIGHT:
        this.startFight(cell);
        break;
      case Event.$_SHOP:
        this.f_goShop();
        this.f_sendHandler(cell);
        break;
      case Event.$_A_NO_OPEN:
        this.countTap(column, row);
        break;
      case Event.$_A_MAGIC:
        open(ViewId.MAO_XIAN_MAGIC, cell);
        break;
      case Event.$_BUFF:
      case Event.$_A_SPOOF:
        break;
      default:
        this.f_sendHandler(cell);
    }
  }
  f_sendHandler(cell: number): void {
    controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.HANDLED);
  }
  f_goShop(): void {
    open(ViewId.MAO_XIAN_SHOP1);
  }
  /** Connects a view to the bottom menu, in which the player can then choose a hero for that view. */
  private offerTeamTo(view: ChoosesHeroes | null | undefined): void {
    if (view) this.$_bottom?.f_conectView(view, 1);
  }
  /** Uses the portal on a cell. Asks for confirmation if the board still has closed cells. */
  private usePortal(column: number, row: number, key: number): void {
    if (!countOf(key)) {
      FloatMsg.f_show(word('maoXianIV45'));
      return;
    }
    const leave = () => {
      const neighbours = [
        [column - 1, row],
        [column + 1, row],
        [column, row - 1],
        [column, row + 1],
      ].filter(([x, y]) => x >= 0 && y >= 0 && x < COLUMNS && y < ROWS);
      const isReachable = neighbours.some(([x, y]) => this.f_getMap(x, y).$_eventId === Event.$_WALK);
      if (isReachable) this.f_sendHandler(column + COLUMNS * row);
      else FloatMsg.f_show(word('maoXianIV7'));
    };
    const hasClosedCell = this.$_itemList.some(
      (item) => model().f_getEventInfo(item.f_getGridId()).$_eventId < Event.$_WALK,
    );
    const isLastBoard = model().$_page >= this.$_cvo.$_page;
    if (hasClosedCell) ask(word(isLastBoard ? 'maoXianIV44' : 'maoXianIV43'), leave);
    else leave();
  }
  /** Counts taps on a cell that needs several taps to open. */
  private countTap(column: number, row: number): void {
    const key = `${model().$_missionId}_${column}_${row}`;
    const { $_clickCount: taps } = model();
    const cell = column + COLUMNS * row;
    const needed = randomOf(this.$_cvo.$_clickCount);
    taps[key] = (taps[key] ?? 0) + 1;
    const isOpen = taps[key] >= needed;
    this.f_getItemByGridId(cell)?.f_showShake(!isOpen);
    if (isOpen) this.f_sendHandler(cell);
  }

  // Monsters

  private startFight(cell: number): void {
    if (this.$_isSpec) {
      if (!countOf(Event.$_ITEM_MAGIC)) return;
      controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.MAGIC);
      this.f_showSpec();
      return;
    }
    const group = GameManager.cvo.f_getMaoXianMonster().f_getCVO(model().f_getMonsterGroup(cell) ?? 0);
    if (group) open(ViewId.MAO_XIAN_FIGHT, group, cell);
  }
  /** Starts the fight that follows a talk, against random monsters. All heroes who have HP left take part. */
  f_fightHandler(cell: number): void {
    const row = GameManager.cvo.f_getMaoXianMonster().f_getRandomGroup(this.$_cvo.$_diff);
    const team = model().$_saveData.filter(({ id }) => model().f_getHp(id) > 0);
    if (!team.length) FloatMsg.f_show(word('maoXianIV26'));
    else if (row) enterAdventure({ row, cell, team });
  }

  // Found items

  /** Lets a key fly to the portal and all other items to the bag. */
  f_playInBag([cell, item]: readonly [cell: number, item: number]): void {
    const isKey = item === Event.$_ITEM_KEY;
    const portal = this.f_getItemByEventId(Event.$_PORTAL_OUT);
    const { x, y } = this.$_board;
    const positionOf = (target: MaoXianItem) => ({
      x: x + target.x + CELL.width / 2,
      y: y + target.y + CELL.height / 2,
    });
    const from = this.f_getItemByGridId(cell);
    const to = isKey ? portal && positionOf(portal) : BAG;
    if (!from || !to) return;
    const icon = Object.assign(new Remote(), { isCentred: true, ...positionOf(from) });
    icon.url = GameManager.$_path.f_getIconPath(GameManager.cvo.f_getItem().f_getCvo(item)?.f_imgId ?? 0);
    this.addChild(icon);
    Tween.get(icon)
      .to(to, ITEM_FLIGHT_DURATION)
      .call(() => {
        icon.removeFromParent();
        if (isKey) portal?.f_updatePortal();
        else this.f_sendHandler(cell);
      });
  }

  // Magic item. While it is active, only monsters can be tapped

  /** Switches the magic item on or off. The current bar at the bottom slides out, then the other one slides in. */
  f_showSpec(): void {
    this.$_isSpec = !this.$_isSpec;
    this.f_specMaskShow(this.$_isSpec);
    if (!this.$_spec) this.$_spec = this.$_magicBar.addChild(this.own(new MaoXianSpecBottomView()));
    const [current, next] = this.$_isSpec ? [this.$_bottom, this.$_spec] : [this.$_spec, this.$_bottom];
    // A quick second tap must not let the bar that is still sliding out hide itself later.
    if (next) {
      Tween.removeTweens(next);
      next.visible = false;
    }
    if (!current) {
      if (next) this.slideIn(next, SLIDE_DURATION.change);
      return;
    }
    Tween.removeTweens(current);
    Tween.get(current)
      .to({ y: SCREEN_HEIGHT }, SLIDE_DURATION.change)
      .call(() => {
        current.visible = false;
        if (next) this.slideIn(next, SLIDE_DURATION.change);
      });
  }
  private slideIn(bar: EUIView_T, ms: number): void {
    Tween.removeTweens(bar);
    Object.assign(bar, { y: SCREEN_HEIGHT, visible: true });
    Tween.get(bar).to({ y: SCREEN_HEIGHT - bar.height }, ms, Ease.quadInOut);
  }
  /** Darkens the board except for the monsters, which move to a layer above the dark one. */
  f_specMaskShow(isOn: boolean): void {
    this.$_mask.visible = isOn;
    const layer: Group = isOn ? this.$_lifted : this.$_board;
    for (const item of this.$_itemList) {
      if (!isOn || item.f_getEventType() === Event.$_FIGHT) layer.addChild(item);
    }
    if (!isOn && this.$_icon) this.$_board.addChild(this.$_icon);
  }

  // Time and task

  f_updateTime(): void {
    const { $_time } = model();
    const left = Math.max(0, Math.floor($_time - serverSeconds()));
    // Until the time fits into two digits, show none, because a standing clock would be wrong.
    const isShown = $_time > 0 && left <= MAX_TIME_SHOWN;
    this.$_num1.source = isShown ? `nums_mxwf_${Math.floor(left / 10)}_png` : null;
    this.$_num2.source = isShown ? `nums_mxwf_${left % 10}_png` : null;
  }
  f_taskUpdate(): void {
    const { $_taskType, $_taskProgress, $_search } = model();
    const key = { 1: 'maoXianIV23', 2: 'maoXianIV24', 3: 'maoXianIV24' }[$_taskType];
    if (!key) return;
    const { f_taskTarget } = this.$_cvo;
    const color = $_taskProgress >= f_taskTarget ? GameColor.$_GREEN : GameColor.$_RED;
    const progress = HtmlUtil_T.f_addColorTag(`（${$_taskProgress}/${f_taskTarget}）`, color);
    this.$_task.html = word(key, progress, `${$_search}%`);
  }
  f_taskClick(): void {
    const isShown = !this.$_task.visible;
    this.$_task.visible = isShown;
    this.$_taskBack.visible = isShown;
    this.$_arrow.rotation = isShown ? 0 : 180;
    if (isShown) this.f_taskUpdate();
  }
  f_quitHandler(): void {
    ask(word('maoXianIV37'), () => controls.$_maoXian.f_sendQuit());
  }
  private showTips(): void {
    open(ViewId.MAO_XIAN_TECH_T_IPS, this.$_cvo.$_type);
  }
  private f_closeHandler(): void {
    if (this.$_isSpec) this.f_showSpec();
    else this.goBack();
  }

  override f_dispose(): void {
    for (const part of [...this.$children, this.$_bottom, this.$_spec]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}
