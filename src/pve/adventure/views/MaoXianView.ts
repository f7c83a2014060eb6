import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ask } from '../../../core/ui/ask';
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
import { ItemIcon } from '../../../items/icons/itemIcon';
import { enterAdventure } from '../battle';
import { CELL, CELLS, CellAction, COLUMNS, MaoXianConst, MaoXianEvent, ROWS } from '../MaoXianConst';
import type { MaoXianEventInfo } from '../records';
import { mxwf014Skin } from '../skins';
import type { MaoXianMissionCVO } from '../tables';
import { type BottomMenu, bottomMenu, type ChoosesHeroes } from './bottomMenu';
import { findWay, type MaoXianPos } from './findWay';
import { MaoXianItem } from './MaoXianItem';
import { MaoXianMoveItem } from './MaoXianMoveItem';
import { MaoXianSpecBottomView } from './MaoXianSpecBottomView';

const Event = MaoXianConst;
const HEIGHT = 1280;
// Milliseconds
const STEP = 200;
const FLIGHT = 500;
const BAR = { first: 500, change: 200 };
/** Position of the bag button. */
const BAG = { x: 430, y: 1030 };
const FIRST_ROW = 30;
/** Highest number that fits into two digits. */
const MAX_TIME_SHOWN = 99;

const model = () => models.f_getMaoXian();
const held = (item: number) => models.f_getItems().f_getMaoXianStore().f_getCountByBase(item);
const middle = (column: number, row: number) => ({
  x: CELL.width * (column + 0.5),
  y: FIRST_ROW + CELL.height * (row + 0.5),
});
const randomOf = (all: readonly number[]) => all[Math.floor(Math.random() * all.length)] ?? 0;

/** Board of a mission. The explorer walks to the cell that the player taps. */
export class MaoXianView extends skinned(PersistentView, mxwf014Skin) {
  declare $_cvo: MaoXianMissionCVO;
  $_itemList: MaoXianItem[] = [];
  $_icon: MaoXianMoveItem | null = null;
  /** Remaining cells of the explorer's way. */
  $_resList: MaoXianPos[] = [];
  $_isSpec = false;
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
      this.raise(menu, BAR.first);
    }
    this.$_itemList = this.own(Array.from({ length: CELLS }, (_, cell) => this.makeCell(cell)));
    if ($_currentIndex >= 0) this.$_icon = this.$_board.addChild(this.own(new MaoXianMoveItem()));
    this.f_updateView();
    this.f_updateTime();
    this.drawIntel();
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
    const { x, y } = middle(column, row);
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
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_QINGBAO], this.drawIntel);
    this.f_addE(model(), MaoXianEvent.$_MXWF_ITEM_GET, this.f_playInBag);
    this.f_addE(model(), MaoXianEvent.$_MXWF_BOTTOM_SHOW, this.f_showSpec);
    this.every(1000, this.f_updateTime);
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
      Object.assign(icon, middle(icon.$_posX, icon.$_posY));
      icon.f_setWalk(false);
      this.$_board.addChild(icon);
    }
    this.f_taskUpdate();
  }
  /** Ends a mission of the monster type when all of its monsters are beaten. */
  private checkEnd(): void {
    const { $_curProgress, $_allProgress } = model();
    const isHunt = this.$_cvo.$_type === Event.$_TYPE_MONSTER;
    if (isHunt && $_allProgress > 0 && $_curProgress === $_allProgress) controls.$_maoXian.f_sendQuit();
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

  f_refreshPos(column: number, row: number): void {
    const { $_icon: icon } = this;
    if (!icon) return;
    const isFree = (x: number, y: number) => this.f_getMap(x, y).$_eventId === Event.$_WALK;
    const way = findWay(isFree, [icon.$_posX, icon.$_posY], [column, row]);
    if (!way) {
      Manager_T.$_log.f_trace(LogType_T.$_WARNING, 'no path!!!!!!!!!!');
      return;
    }
    icon.f_stop();
    this.$_resList = way;
    this.f_moveTo(true);
  }
  /**
   * Moves the explorer along the rest of its way. The way begins with the cell on which it stands, or to which it is
   * already moving.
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
      .to(middle(next.X, next.Y), STEP)
      .call(() => this.f_moveTo());
  }

  // Events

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
        this.leavePage(column, row, handler?.$_itemId ?? 0);
        break;
      case Event.$_BOX_COPPER:
      case Event.$_BOX_SILVER:
      case Event.$_BOX_GOLD:
      case Event.$_ROADBLOCK:
      case Event.$_ANIM_1:
      case Event.$_ANIM_2: {
        const view = open(ViewId.MAO_XIAN_EVENT);
        if (handler) view?.setCvo(handler, cell);
        this.lendHeroes(view);
        break;
      }
      case Event.$_CHECK: {
        const view = open(ViewId.MAO_XIAN_CHECK);
        if (handler) view?.f_setCvo(handler, cell);
        this.lendHeroes(view);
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
  private lendHeroes(view: ChoosesHeroes | null | undefined): void {
    if (view) this.$_bottom?.f_conectView(view, 1);
  }
  private leavePage(column: number, row: number, key: number): void {
    if (!held(key)) {
      FloatMsg.f_show(word('maoXianIV45'));
      return;
    }
    const go = () => {
      const near = [
        [column - 1, row],
        [column + 1, row],
        [column, row - 1],
        [column, row + 1],
      ].filter(([x, y]) => x >= 0 && y >= 0 && x < COLUMNS && y < ROWS);
      const isNear = near.some(([x, y]) => this.f_getMap(x, y).$_eventId === Event.$_WALK);
      if (isNear) this.f_sendHandler(column + COLUMNS * row);
      else FloatMsg.f_show(word('maoXianIV7'));
    };
    const isLeft = this.$_itemList.some((item) => model().f_getEventInfo(item.f_getGridId()).$_eventId < Event.$_WALK);
    const isLast = model().$_page >= this.$_cvo.$_page;
    if (isLeft) ask(word(isLast ? 'maoXianIV44' : 'maoXianIV43'), go);
    else go();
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
      if (!held(Event.$_ITEM_MAGIC)) return;
      controls.$_maoXian.f_sendHandlerEvent(cell, CellAction.MAGIC);
      this.f_showSpec();
      return;
    }
    const group = GameManager.cvo.f_getMaoXianMonster().f_getCVO(model().f_getMonsterGroup(cell) ?? 0);
    if (this.settleBeaten(cell)) return;
    if (group) open(ViewId.MAO_XIAN_FIGHT, group, cell);
  }
  /**
   * If the server knows that all monsters of the cell have fallen, the report of that victory got lost. Sends it again,
   * so that the server clears the cell.
   */
  private settleBeaten(cell: number): boolean {
    const isBeaten = model().f_isBeaten(cell);
    if (isBeaten) controls.$_maoXian.f_sendMaoXianBattle();
    return isBeaten;
  }
  /** After a talk, all heroes with HP left fight. Monsters that were met here before appear again. */
  f_fightHandler(cell: number): void {
    if (this.settleBeaten(cell)) return;
    const table = GameManager.cvo.f_getMaoXianMonster();
    const known = model().f_getMonsterGroup(cell);
    const row = known ? table.f_getCVO(known) : table.f_getRandomGroup(this.$_cvo.$_diff);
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
    const placeOf = (one: MaoXianItem) => ({ x: x + one.x + CELL.width / 2, y: y + one.y + CELL.height / 2 });
    const from = this.f_getItemByGridId(cell);
    const to = isKey ? portal && placeOf(portal) : BAG;
    if (!from || !to) return;
    const icon = new ItemIcon();
    icon.hasTip = false;
    icon.item = item;
    Object.assign(icon, { anchorX: 49, anchorY: 51, scaleX: 0.7, scaleY: 0.7, ...placeOf(from) });
    this.addChild(icon);
    Tween.get(icon)
      .to(to, FLIGHT)
      .call(() => {
        icon.removeFromParent();
        if (isKey) portal?.f_updatePortal();
        else this.f_sendHandler(cell);
      });
  }

  // Magic item. While it is active, only monsters can be tapped

  f_showSpec(): void {
    this.$_isSpec = !this.$_isSpec;
    this.f_specMaskShow(this.$_isSpec);
    if (!this.$_spec) this.$_spec = this.$_magicBar.addChild(this.own(new MaoXianSpecBottomView()));
    const [now, next] = this.$_isSpec ? [this.$_bottom, this.$_spec] : [this.$_spec, this.$_bottom];
    if (next) next.visible = false;
    if (!now) {
      if (next) this.raise(next, BAR.change);
      return;
    }
    Tween.removeTweens(now);
    Tween.get(now)
      .to({ y: HEIGHT }, BAR.change)
      .call(() => {
        now.visible = false;
        if (next) this.raise(next, BAR.change);
      });
  }
  private raise(bar: EUIView_T, ms: number): void {
    Tween.removeTweens(bar);
    Object.assign(bar, { y: HEIGHT, visible: true });
    Tween.get(bar).to({ y: HEIGHT - bar.height }, ms, Ease.quadInOut);
  }
  f_specMaskShow(isOn: boolean): void {
    this.$_mask.visible = isOn;
    const place: Group = isOn ? this.$_lifted : this.$_board;
    for (const item of this.$_itemList) {
      if (!isOn || item.f_getEventType() === Event.$_FIGHT) place.addChild(item);
    }
    if (!isOn && this.$_icon) this.$_board.addChild(this.$_icon);
  }

  // Time, intelligence and task

  f_updateTime(): void {
    const { $_time } = model();
    const left = Math.floor($_time - serverSeconds());
    const shown = Math.min(MAX_TIME_SHOWN, Math.max(0, left));
    this.$_num1.source = $_time > 0 ? `nums_mxwf_${Math.floor(shown / 10)}_png` : null;
    this.$_num2.source = $_time > 0 ? `nums_mxwf_${shown % 10}_png` : null;
  }
  /** Shows the player's intelligence, which pays for opening cells. */
  private drawIntel(): void {
    this.$_intel.text = GameUtil.f_getNumShortStr3(models.$_role?.f_qingbao ?? 0);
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
