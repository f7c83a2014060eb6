/*
 * Runs the screen of the recharge wheel: it draws awards, price, winners and tasks from the model
 * and plays the spin. A click on the button sends a request; when the model raises
 * `$_PAY_TABLE_TURN`, the light runs to the slot of `$_itemID`, and `f_landed` then redraws the
 * awards and has the model show what was won. Between request and landing the awards stay as they
 * were, while the other parts keep following the model. `$_Choose` carries the chosen page of
 * tasks through redraws and back navigation.
 */
import { GameManager } from '../../../../core/GameManager';
import { isPending } from '../../../../core/net/message';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { explain } from '../../../../core/ui/ask';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { hideMoneyBar, showTopBar } from '../../../../core/ui/moneyBar';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { ScrollerContainer5 } from '../../../../framework/ui/scroll/ScrollerContainer5';
import { ScrollerEvent } from '../../../../framework/ui/scroll/ScrollerEvent';
import { PersistentView } from '../../../../framework/ui/widgets/screens/PersistentView';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { sortByClaimState } from '../../../../tasks/claim';
import { DrawAnimation, RING_SLOTS } from '../../DrawAnimation';
import { LuckyTableEvent } from '../../wheel/LuckyTableConst';
import { Winners } from '../../wheel/views/LuckyTableMsgItem';
import { WheelFace } from '../../wheel/views/WheelFace';
import { PayTableZhuanCMD } from '../messages';
import { paytableItemSkin, paytableSkin } from '../skins';
import { PayTableTaskItem, TASKS_PER_PAGE } from './PayTableTaskItem';

/** Number of steps in ten full turns of the light. After these turns, the light moves on to the slot of the award. */
const FULL_TURNS = 10 * RING_SLOTS;
/** Duration of a spin in milliseconds. */
const DURATION = 2000;
/** Spins stop this number of seconds before the event ends. */
const NO_SPIN_SECONDS = 60;
/** The screen closes this number of seconds before the event ends. */
const SCREEN_CLOSE_SECONDS = 3;
const DOT = 'comN1_point_01_png';
/** The dot that stands for the visible page of tasks. */
const CURRENT_DOT = 'comN3_point_03_png';

const model = () => models.f_getPaytable();

/** The recharge wheel and its tasks. The player pays for a spin with the rewards of the tasks. */
export class PayTableView extends skinned(PersistentView, paytableSkin) {
  /** Index of the visible page of tasks. */
  $_Choose = 0;
  /**
   * These four are assigned in `f_configUI` and stay undefined before that, or if the model has no
   * row. `declare` keeps the class from emitting a field that would reset them.
   */
  declare private face: WheelFace;
  declare private animation: DrawAnimation;
  declare private winners: Winners;
  declare private pages: ScrollerContainer5;

  override f_show(page?: number): void {
    // Set before `super.f_show()`, so that whatever is drawn from there on finds the requested
    // page. A missing or non-numeric page becomes 0.
    this.$_Choose = Number(page) || 0;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    // Has the form of the arguments of `f_show`, so that the screen can open again on the same
    // page.
    return [this.$_Choose];
  }

  override f_configUI(): void {
    super.f_configUI();
    const { f_row: row } = model();
    // Without a row there is no wheel to draw or to request winners for, so this must come before
    // the setup below.
    if (!row) {
      this.close();
      return;
    }
    this.animation = this.own(new DrawAnimation(() => this.f_landed(), Math.ceil));
    this.face = this.own(this.$_wheel.addChild(new WheelFace()));
    this.face.$_glow.effect = 'luckytable_middle_effect';
    this.face.$_middle.url = GameManager.$_path.f_getLuckyTablePath('paytable_middle_bg');
    this.$_back.url = GameManager.$_path.f_getLuckyTablePath('paytable_bg', 'jpg');
    this.winners = new Winners(this.$_winners, 'xyzpIV9');
    const { width, height } = paytableItemSkin;
    this.pages = Manager_T.$_pool.f_create(ScrollerContainer5);
    this.pages.f_initialize(PayTableTaskItem, Number(width), Number(height), 1, 1, true);
    this.$_tasks.f_container = this.pages;
    this.button(this.f_onBtnClick, this.$_turn);
    this.button(() => explain(word('xyzpIV8'), true), this.$_help);
    this.button(this.goBack, this.$_close);
    showTopBar(ViewId.PAY_TABLE, (bar) => {
      bar.f_addBtn(MoneyConst.$_MONEY_GOLD);
      bar.f_addBtn(MoneyConst.$_MONEY_COIN);
      bar.f_addBtn(MoneyConst.$_MONEY_HEART_STONE, false);
    });
    controls.$_payTable.f_getPayTableMsg(row.$_id);
    this.$_time.end = model().f_end;
    // Must come after the setup above, since the drawing methods use the animation, the face, the
    // winners and the pages.
    this.f_drawData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_tasks, ScrollerEvent.$_ITEM_SELECTED, this.f_updateDian);
    this.f_addE(model(), LuckyTableEvent.$_PAY_TABLE_TURN, this.f_setZhuanAnim);
    const { $_PAY_INFO, $_PAY_MSG_INFO, $_PAY_TASK_INFO } = LuckyTableEvent;
    this.follow(model(), [$_PAY_INFO, $_PAY_MSG_INFO, $_PAY_TASK_INFO], this.f_drawData);
    // A change in the player's items affects the price button alone, so the task list is not
    // rebuilt and does not scroll.
    this.followHoldings(this.f_drawInfo);
    this.every(1000, this.f_updateTime);
  }

  private get secondsLeft(): number {
    // Becomes negative after the end, so callers compare with `<=` and not with equality.
    return model().f_end - serverSeconds();
  }
  private f_updateTime(): void {
    if (this.secondsLeft <= SCREEN_CLOSE_SECONDS) this.goBack();
  }

  f_drawData(): void {
    this.f_drawInfo();
    this.f_updateTaskList();
    this.f_updateMsgGroup();
    this.f_updateIcon();
  }
  /** Draws the awards. Does nothing during a spin, because an award that turns grey would reveal the result. */
  f_updateIcon(): void {
    // The first check covers the turning light, the second the wait for the server's answer before
    // it. `f_landed` makes up for the skipped drawing.
    if (this.animation.isRunning || isPending(PayTableZhuanCMD)) return;
    // Ring slots alternate between two backgrounds: index 0 gets `luckytable_pan1_png`, index 1
    // `luckytable_pan2_png`. The slot in the middle, which follows the ring, gets none.
    this.face.show(
      model().f_awards.map((award, i) => ({
        gain: award.$_gains[0],
        back: i < RING_SLOTS ? `luckytable_pan${(i % 2) + 1}_png` : '',
        isGone: model().f_isGone(award),
      })),
    );
  }
  f_drawInfo(): void {
    this.$_turn.price = model().f_row?.$_lossItem;
    this.$_turn.isRed = model().f_isRemain() && model().f_isItemEnough();
  }
  f_updateMsgGroup(): void {
    const { f_awards } = model();
    // Winners come with the id of an award, which is looked up in the current pool. An id that is
    // not there gives undefined.
    this.winners.show(model().$_paytableMsgInfo, (award) => f_awards.find(({ $_id }) => $_id === award)?.$_gains[0]);
  }

  // Tasks

  f_updateTaskList(): void {
    const tasks = sortByClaimState(model().f_tasks, (task) => model().f_getTaskState(task));
    // Nine tasks give three pages, because 9 / 4 is rounded up; the last slice, from 8 to 12,
    // holds one task. No tasks give no pages.
    const pages = Array.from({ length: Math.ceil(tasks.length / TASKS_PER_PAGE) }, (_, i) =>
      tasks.slice(TASKS_PER_PAGE * i, TASKS_PER_PAGE * (i + 1)),
    );
    const page = pages[this.$_Choose] ? this.$_Choose : 0;
    this.pages.f_setDataProvider(pages);
    // The pages are new arrays after every update, so the selection must be set again.
    // `f_updateDian` finds it by identity and would fall back to page 0 with an old array.
    this.pages.f_selectData = pages[page];
    // Page 2 starts at 604 * 2 = 1208.
    this.$_tasks.f_scrollTo(Number(paytableItemSkin.width) * page, false);
    this.f_updateDian();
  }
  private f_updateDian(): void {
    const pages = this.pages.f_getDataProvider();
    // `indexOf` returns -1 if no page is selected, for example when the list is empty; this counts
    // as page 0.
    this.$_Choose = Math.max(0, pages.indexOf(this.pages.f_selectData));
    for (const [i, dot] of [this.$_dot0, this.$_dot1, this.$_dot2].entries()) {
      dot.visible = i < pages.length;
      dot.source = i === this.$_Choose ? CURRENT_DOT : DOT;
    }
  }

  // Spin

  private f_onBtnClick(): void {
    const { f_row: row } = model();
    // The order of the checks matters. A click during a spin is ignored before the items are
    // checked, so a player who has just spent his last ones gets no message about missing items.
    // It also prevents a second request while one is pending.
    if (!row || this.secondsLeft <= NO_SPIN_SECONDS) FloatMsg.f_show(word('xyzpIV13'));
    else if (!model().f_isRemain()) FloatMsg.f_show(word('xyzpIV10'));
    else if (this.animation.isRunning || isPending(PayTableZhuanCMD)) return;
    else if (!model().f_isItemEnough()) FloatMsg.f_show(word('xyzpIV4'));
    else controls.$_payTable.f_payTableTurn(row.$_id);
  }
  f_setZhuanAnim(): void {
    const slot = model().f_awards.findIndex(({ $_id }) => $_id === model().$_itemID);
    // With no slot to land on, the light does not run. The awards are redrawn here instead, since
    // `f_landed` will not do it.
    if (slot < 0) {
      this.drawLater(this.f_updateIcon);
      return;
    }
    // With ten ring slots, slot 3 gives 103, and 103 % 10 lights slot 3 at the end. The middle
    // slot gives 110, which would light slot 0 without the special case in `onStep`.
    const to = FULL_TURNS + slot;
    this.animation.run({
      from: 0,
      to,
      ms: DURATION,
      // The slot in the middle has no light.
      onStep: (step) => this.face.light(step === FULL_TURNS + RING_SLOTS ? [] : [step % RING_SLOTS]),
      // Takes the slot itself and not the remainder of the step, so that the burst also works for
      // the middle slot.
      onLanded: () => this.face.burst(slot),
    });
  }
  private f_landed(): void {
    // Skip this if the player has closed the screen during the spin.
    if (this.$_isDrawInit) this.f_updateIcon();
    // Stands outside the condition, so the rewards are passed on even if the screen is already
    // closed.
    model().f_showWon();
  }

  override f_hide(flag = false): boolean {
    // If the base class refuses to hide the screen, the money bar must stay as well.
    if (!super.f_hide(flag)) return false;
    hideMoneyBar(ViewId.PAY_TABLE);
    return true;
  }
}
