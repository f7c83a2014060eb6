import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { serverSeconds } from '../../../../core/net/serverTime';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { ask } from '../../../../core/ui/ask';
import { ViewId } from '../../../../core/ViewId';
import { Ease, type Image, skinned, Tween } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { Manager_T } from '../../../../framework/Manager_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { coverScreen } from '../../../../framework/ui/widgets/screens/coverScreen';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { CELLS, COLUMNS, MaoXianConst, MaoXianEvent } from '../../MaoXianConst';
import { CARD_POSITION, mxwfCardBoardSkin } from '../skins';
import { MaoXianBottomMenuView1 } from './MaoXianBottomMenuView1';
import { MaoXianItem2 } from './MaoXianItem2';

const SCREEN_HEIGHT = 1280;
// Durations in milliseconds
const SECOND = 1000;
const MENU_SLIDE_DURATION = 500;
const NUMBER_FLIGHT_DURATION = 2000;
// Causes of a change of the time limit. If a card is the cause, the value is its index, 0 to 19
/** The first prop, which adds time. */
const SOURCE_PROP = 20;
/** The change is not displayed. */
const SOURCE_HIDDEN = 21;
/** Positions of the effects that play when the player uses a prop. */
const PROP_EFFECTS = { first: { x: 145, y: 1050 }, second: { x: 270, y: 1050 } };
// When the time limit changes, the number of seconds flies from the card or prop to the clock
const PROP_POSITION = { x: 138, y: 1055 };
const CLOCK_POSITION = { x: 350, y: 45 };
/** Changes of this many seconds or more are not displayed. */
const HIDDEN_FROM = 100;
/** Number of final seconds that the countdown for memorizing the cards shows in large digits. */
const FINAL_SECONDS = 3;
const SMALL_DIGIT = { scaleX: 0.8, scaleY: 0.8, y: -5 };
const LARGE_DIGIT = { scaleX: 1, scaleY: 1, y: -8 };

const model = () => models.f_getMaoXian();
const digitPicture = (digit: number) => `nums_mxwf_${digit}_png`;

/** The memory board. The player turns over cards one by one and must find all pairs before the time is up. */
export class MaoXianView2 extends skinned(ScreenView, mxwfCardBoardSkin) {
  private cards: MaoXianItem2[] = [];
  declare private menu: MaoXianBottomMenuView1;
  declare private effects: Effects;
  /** Remaining seconds when the clock was last updated. */
  private seconds = 0;

  override f_show(): void {
    const isOpening = !this.parent;
    super.f_show();
    const { f_mission: mission } = model();
    if (!mission) return;
    this.showTask();
    if (isOpening && model().f_getIsFirstTime(mission.$_type)) this.showTips();
  }
  /**
   * Shows the task until the game has begun. When the player has confirmed the task, he first memorizes the cards. The
   * time limit may arrive only after that.
   */
  private showTask(): void {
    const { $_missionId, $_boxTime, $_showTime } = model();
    const { $_view } = Manager_T;
    if ($_boxTime > 0 || $_showTime > 0) $_view.f_hide(ViewId.MAO_XIAN_TASK);
    else if ($_missionId > 0 && !$_view.f_isOpenning(ViewId.MAO_XIAN_TASK)) open(ViewId.MAO_XIAN_TASK);
  }
  override f_configUI(): void {
    super.f_configUI();
    const { f_mission: mission, $_showTime } = model();
    this.$_back.url = GameManager.$_path.f_getMaoXian('bg1', 'jpg');
    this.$_name.text = mission?.f_title ?? '';
    this.effects = this.own(new Effects(() => this.$_effects));
    this.menu = this.own(new MaoXianBottomMenuView1());
    this.menu.y = SCREEN_HEIGHT;
    this.$_bar.addChild(this.menu);
    Tween.get(this.menu).to({ y: SCREEN_HEIGHT - this.menu.height }, MENU_SLIDE_DURATION, Ease.quadInOut);
    // If the player left while all cards were shown face up, show them for the rest of the time.
    if ($_showTime > 0) this.startMemory();
    else model().$_isInMemoryTime = false;
    this.f_updateView();
    this.f_updateTime();
    this.button(() => ask(word('maoXianIV37'), () => controls.$_maoXian.f_sendQuit()), this.$_quit);
    this.button(this.goBack, this.$_close);
    this.button(this.showTips, this.$_tips);
    this.button(this.f_taskClick, this.$_taskClick, this.$_tag, this.$_arrow);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_MXWF_EVENT_LIST, $_MXWF_TASK_UPDATE, $_MXWF_SEARCH_UPDATE } = MaoXianEvent;
    this.follow(model(), [$_MXWF_EVENT_LIST], this.f_updateView);
    // After a lost connection, the server may not have received that the player has confirmed the task.
    this.follow(model(), [$_MXWF_EVENT_LIST], this.showTask);
    this.follow(model(), [$_MXWF_TASK_UPDATE, $_MXWF_SEARCH_UPDATE], this.f_taskUpdate);
    this.f_addE(model(), MaoXianEvent.$_MXWF_BOX_ALL_INFO, this.onCards);
    this.f_addE(model(), MaoXianEvent.$_MXWF_BOX_TIME, this.f_onTime);
    this.f_addE(model(), MaoXianEvent.$_MXWF_SHOW_TIME, this.startMemory);
    this.f_addE(model(), MaoXianEvent.$_MXWf_ITEM_USE, (prop: number) => {
      if (prop === MaoXianConst.$_BOX_ITEM_TYPE2) this.effects.play('qxdl_click_eff', PROP_EFFECTS.second);
    });
    this.every(SECOND, this.f_updateTime);
  }
  override f_removeEvent(): void {
    super.f_removeEvent();
    Manager_T.$_render.f_remove(this.f_countMemory, this);
  }
  override f_resize(): void {
    super.f_resize();
    coverScreen(this, this.$_backLayer);
  }

  // Cards

  f_updateView(): void {
    if (model().$_missionId <= 0) return;
    this.createCards();
    this.f_taskUpdate();
  }
  private createCards(): void {
    if (this.cards.length || !model().$_boxAllInfo.size) return;
    model().$_boxAniComplete = true;
    const sparks = this.own(new Effects(() => this.$_iconGroup0));
    const indices = [...model().$_boxAllInfo.keys()].sort((a, b) => a - b).slice(0, CELLS);
    // The group contains the backs of all cards first, then the faces.
    const pictures = this.$_boxes.$children as unknown as readonly Image[];
    this.cards = this.own(indices.map((index, i) => new MaoXianItem2(pictures[i], pictures[CELLS + i], index, sparks)));
  }
  private onCards(): void {
    // If the player left and returned before the cards arrived, the task may be open again.
    this.showTask();
    this.f_updateTime();
    this.createCards();
  }

  // Time

  f_updateTime(): void {
    const { $_boxTime } = model();
    if (!$_boxTime) return;
    const left = $_boxTime - Math.floor(serverSeconds());
    const hasGained = this.seconds !== 0 && left > this.seconds;
    this.seconds = left;
    // The added seconds are still flying to the clock, so show them at the next update.
    if (hasGained) return;
    if (left <= 0) {
      controls.$_maoXian.f_sendQuit();
      return;
    }
    this.$_num1.source = digitPicture(Math.floor(left / 10) % 10);
    this.$_num2.source = digitPicture(left % 10);
  }
  private f_onTime([source, seconds]: readonly [source: number, seconds: number]): void {
    this.showTask();
    this.f_updateTime();
    if (seconds >= HIDDEN_FROM) return;
    if (source !== SOURCE_HIDDEN) this.flyNumber(source, seconds);
    if (source === SOURCE_PROP) this.effects.play('qxdl_click_eff', PROP_EFFECTS.first);
  }
  /** Shows how many seconds were added or lost. The number flies from the card or prop to the clock. */
  private flyNumber(source: number, seconds: number): void {
    const isGain = seconds > 0;
    const amount = Math.abs(seconds);
    const picture = (digit: number) => `${isGain ? 'nums_addblood' : 'nums_baoji'}${digit % 10}_png`;
    this.$_sign.source = isGain ? 'nums_addblood+_png' : 'mxwf_jian_png';
    this.$_move1.source = picture(amount < 10 ? amount : Math.floor(amount / 10));
    this.$_move2.source = amount < 10 ? null : picture(amount);
    const card = {
      x: CARD_POSITION.x + CARD_POSITION.step * (source % COLUMNS),
      y: 248 + CARD_POSITION.step * Math.floor(source / COLUMNS),
    };
    Tween.removeTweens(this.$_moveGroup);
    Object.assign(this.$_moveGroup, source === SOURCE_PROP ? PROP_POSITION : card, { alpha: 1 });
    Tween.get(this.$_moveGroup).to(CLOCK_POSITION, NUMBER_FLIGHT_DURATION).set({ alpha: 0 });
  }

  // Countdown while all cards are shown face up, so that the player can memorize them

  private startMemory(): void {
    Manager_T.$_render.f_add(this.f_countMemory, this, SECOND, 0, null, true);
    this.f_countMemory();
  }
  f_countMemory(): void {
    const left = model().$_showTime;
    const tens = Math.floor((left % 100) / 10);
    this.$_memoryTime.source = digitPicture(Math.max(0, left) % 10);
    Object.assign(this.$_memoryTime, left > FINAL_SECONDS ? SMALL_DIGIT : LARGE_DIGIT);
    this.$_memoryTime0.source = tens > 0 ? digitPicture(tens) : null;
    Object.assign(this.$_memoryTime0, SMALL_DIGIT);
    model().$_showTime--;
    this.setMemory(left > 0);
    if (left <= 0) Manager_T.$_render.f_remove(this.f_countMemory, this);
  }
  private setMemory(isOn: boolean): void {
    this.$_memoryGroup.visible = isOn;
    if (model().$_isInMemoryTime === isOn) return;
    model().$_isInMemoryTime = isOn;
    for (const card of this.cards) card.f_follow();
  }

  // Task

  f_taskUpdate(): void {
    const { f_mission: mission, $_taskProgress, $_search } = model();
    if (!mission) return;
    const { $_taskDesc, f_taskTarget } = mission;
    const color = $_taskProgress >= f_taskTarget ? GameColor.$_GREEN : GameColor.$_RED;
    this.$_task.html = $_taskDesc + HtmlUtil_T.f_addColorTag(`(${$_taskProgress}/${f_taskTarget})`, color);
    this.$_task0.text = word('maoXianIV53', `${$_search}%`);
  }
  f_taskClick(): void {
    const isShown = !this.$_task.visible;
    for (const part of [this.$_task, this.$_task0, this.$_taskBack]) part.visible = isShown;
    this.$_arrow.rotation = isShown ? 0 : 180;
    if (isShown) this.f_taskUpdate();
  }
  private showTips(): void {
    open(ViewId.MAO_XIAN_TECH_T_IPS, MaoXianConst.$_TYPE_CARD);
  }
  override f_dispose(): void {
    for (const part of [this.menu, this.$_moveGroup, this.$_boxes]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}
