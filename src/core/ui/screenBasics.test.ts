/*
 * Checks what a screen gets from its base classes: list rows, buttons, events, timers and closing.
 * Before each test, `HomeView` is opened and then left for `RankView`, whose counters record what
 * reaches it. Events do not call its handler at once but in the next frame, and the drawing that
 * the handler requests follows one frame later. The tests therefore advance the frames by hand
 * between an action and its expectation.
 */
import { beforeEach, expect, test } from 'vitest';
import { group, image, label, type PartsOf, skin, skinned } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { events } from '../../framework/events';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { ModalType_T, ViewLevel_T, ViewOpenType_T } from '../../framework/ui/ViewConst';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { AlertPanel } from './AlertPanel';
import { ask } from './ask';

const RankItemSkin = skin(
  { width: 300, height: 60 },
  { _texts: group({}, { $_name: label({}), $_leave: image('x_png', { width: 40, height: 40 }) }) },
);
class RankItem extends skinned(ScrollerItem2<string>, RankItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    // `close` called from a row closes the screen that contains the row, as the last test expects.
    this.button(this.close, this.$_leave);
  }
  override f_drawData(name: string): void {
    this.$_name.text = name;
  }
}

const size = { width: 40, height: 40 };
const RankSkin = skin(
  { width: 400, height: 400 },
  {
    $_scroller: scrollerTT({ width: 300, height: 200 }),
    $_claim: wordButton('领取', { y: 250 }),
    $_cross: image('comN1_btn_close_png', { ...size, y: 300 }),
    $_back: image('comN1_btn_back_png', { ...size, x: 100, y: 300 }),
  },
);
const Event = events('RANK', 'SCORE');
const [RANK, HOME] = [9, 3];
const model = new (class extends BaseModel_T {})();
class RankView extends skinned(ScreenView, RankSkin) {
  /**
   * `declare` produces no code for a field, so no initializer can overwrite what `f_configUI`
   * assigns.
   */
  declare list: Rows<string>;
  declare drawn: number;
  declare seconds: number;
  declare claimed: number;
  /** Whether `f_draw` has drawn the data. */
  declare isDataDrawn: boolean;

  override f_configUI(): void {
    super.f_configUI();
    this.drawn = 0;
    this.seconds = 0;
    this.claimed = 0;
    this.isDataDrawn = false;
    this.list = rowsIn(this.$_scroller, RankItem);
    this.list.show(['甲', '乙', '丙', '丁', '戊']);
    this.button(this.claim, this.$_claim);
    this.button(this.close, this.$_cross);
    this.button(this.goBack, this.$_back);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model, [Event.RANK, Event.SCORE], this.drawRanks);
    // The same handler is registered a second time, with null instead of a model. It still has to
    // run just once in a frame, however many events have come.
    this.follow(null, [Event.RANK], this.drawRanks);
    this.every(1000, this.tick);
  }
  private claim(): void {
    // The counter goes up in the callback, so `claimed` stays 0 while the question is open.
    ask('?', () => this.claimed++);
  }
  private drawRanks(): void {
    this.drawn++;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  private tick(): void {
    this.seconds++;
  }
  override f_draw(): void {
    super.f_draw();
    // The flag can still be read after `super.f_draw()`. It is set only in a draw that follows
    // `f_invalidate` with `$_DATA`.
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.isDataDrawn = true;
  }
}
class HomeView extends skinned(ScreenView, skin({ width: 10, height: 10 }, {})) {}

let view: RankView & PartsOf<typeof RankSkin>;

beforeEach(() => {
  setUpScreen();
  const { $_view } = Manager_T;
  $_view.f_registerView(HOME, HomeView, ViewLevel_T.$_VIEW1, ModalType_T.$_NONE, 0, undefined, 1);
  $_view.f_registerView(RANK, RankView, ViewLevel_T.$_VIEW1, ModalType_T.$_NONE, 0, undefined, 1);
  $_view.f_show(HOME);
  // `$_GOTO` closes the home screen but lets `goBack` find it again.
  view = $_view.f_show<RankView>(RANK, null, ViewOpenType_T.$_GOTO) as RankView;
  frames(3);
});

test('the rows of a list have the height of their skin', () => {
  // Rows are 60 high and the scroller 200, so the fourth row, at 180, is still partly visible. The
  // fifth would start at 240 and is not among the shown items.
  expect(view.list.f_showItems.map((row) => (row as RankItem).y)).toEqual([0, 60, 120, 180]);
});

test('several events redraw a view once, in the next frame', () => {
  model.raise(Event.RANK);
  model.raise(Event.SCORE);
  model.raise(Event.RANK);
  // Three events have been raised, but the handler waits for the next frame and then runs once for
  // all of them.
  expect(view.drawn).toBe(0);
  frames(1);
  expect(view.drawn).toBe(1);
  expect(view.seconds).toBe(0);
  expect(view.isDataDrawn).toBe(false);
  // `drawRanks` has called `f_invalidate`, which draws the data one frame later.
  frames(1);
  expect(view.isDataDrawn).toBe(true);
});

test('a closed view does not receive events and timer ticks any more', () => {
  // Ten frames of 500 ms make 5000 ms, which is five ticks of the 1000 ms timer.
  frames(10, 500);
  expect([view.drawn, view.seconds]).toEqual([0, 5]);
  view.f_hide();
  model.raise(Event.RANK);
  frames(10, 500);
  // Another 5000 ms have passed and an event was raised, yet both counters keep their values
  // because hiding the view ended its subscriptions and its timer.
  expect([view.drawn, view.seconds]).toEqual([0, 5]);
});

test('`ask` calls its callback when the player taps yes', () => {
  tap(view.$_claim);
  expect(view.claimed).toBe(0);
  // The button is fetched while the dialog is open, because `$_alert` is null again after the
  // answer.
  const { $_btnYesBgImg } = AlertPanel.$_alert as AlertPanel;
  frames(2);
  tap($_btnYesBgImg);
  expect([view.claimed, AlertPanel.$_alert]).toEqual([1, null]);
});

test('closing a screen opens the previous one only if the player has tapped the back button', () => {
  const { $_view } = Manager_T;
  const open = () => [HOME, RANK].filter((id) => $_view.f_isOpenning(id));
  expect(open()).toEqual([RANK]);
  // The row's button acts like the cross: the ranking closes and the home screen stays closed.
  tap((view.list.f_showItems[1] as RankItem).$_leave);
  expect(open()).toEqual([]);
  for (const [part, after] of [
    ['$_cross', []],
    ['$_back', [HOME]],
  ] as const) {
    // Both screens are opened anew in each round, since the previous step has closed the ranking.
    // `view` must then point to the newly shown one.
    $_view.f_show(HOME);
    view = $_view.f_show<RankView>(RANK, null, ViewOpenType_T.$_GOTO) as RankView;
    frames(3);
    tap(view[part]);
    expect(open()).toEqual(after);
    frames(1);
  }
});
