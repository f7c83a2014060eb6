import { beforeEach, describe, expect, test, vi } from 'vitest';
import { faults, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { models } from '../registry/models';
import { AlertPanel } from './AlertPanel';

const { YES, NO, $_CHECK, $_CLOSE, $_SUER, ALL } = AlertPanel;
const yes = vi.fn();
const no = vi.fn();
/** Stands for the model of the endless trial, in which `AlertPanel` stores whether a dialog is open. */
const trial = { $_alertPanelOpened: false };
models.register('f_getNShilianModel', () => trial as never);

beforeEach(() => {
  setUpScreen();
  vi.clearAllMocks();
  AlertPanel.$_alert = null;
});
/** Shows a dialog and waits until it is laid out. */
function show(flags: number | null, ...more: unknown[]): AlertPanel {
  // Wait, because a tap directly after the one that closed the last dialog would count as a double tap.
  frames(1, 300);
  const alert = AlertPanel.f_show('确定吗', null, yes, no, flags, 1, ...(more as [boolean]));
  frames(2);
  return alert;
}
const tapBeside = () => {
  stage.input.begin(0, 5, 5);
  stage.input.end(0, 5, 5);
};
const isOpen = () => AlertPanel.$_alert !== null;

describe('the callback of an answer', () => {
  test('receives the state of the check box and the extra arguments', () => {
    const alert = show(YES | NO | $_CHECK, true, 7, 'x');
    tap(alert.$_btnCheckImg);
    tap(alert.$_btnYesBgImg);
    expect(yes.mock.calls).toEqual([[true, [7, 'x']]]);
    expect(isOpen()).toBe(false);
    expect(alert.stage).toBeNull();
    tap(show(YES | NO | $_CHECK).$_btnNoBgImg);
    show(YES | NO | $_CHECK);
    tapBeside();
    expect(no.mock.calls).toEqual([
      [false, []],
      [false, [], true],
    ]);
  });

  test('is not called if a dialog without a check box closes without a choice', () => {
    tap(show($_CLOSE).$_btnCloseImg);
    show(YES | NO);
    tapBeside();
    show(null);
    tapBeside();
    expect(isOpen()).toBe(false);
    expect(yes.mock.calls).toEqual([]);
    expect(no.mock.calls).toEqual([]);
    show($_SUER, false);
    tapBeside();
    expect(isOpen()).toBe(true);
    AlertPanel.f_hide();
    AlertPanel.f_hide();
    expect(isOpen()).toBe(false);
  });

  test('may throw an error without keeping the dialog open', () => {
    const report = vi.spyOn(faults, 'report').mockReturnValue();
    yes.mockImplementationOnce(() => {
      throw new Error('no data');
    });
    tap(show(YES, false).$_btnYesBgImg);
    expect([isOpen(), report.mock.calls.length]).toEqual([false, 1]);
  });

  test('may open the next dialog', () => {
    yes.mockImplementationOnce(() => AlertPanel.f_show('再来'));
    const first = show(YES);
    tap(first.$_btnYesBgImg);
    expect(AlertPanel.$_alert?.msg).toBe('再来');
    expect(AlertPanel.$_alert).not.toBe(first);
    expect(first.stage).toBeNull();
  });

  test('may close the dialog itself and open the next one', () => {
    const again = () => {
      AlertPanel.f_hide();
      AlertPanel.f_show('再来');
    };
    yes.mockImplementationOnce(again);
    tap(show(YES).$_btnYesBgImg);
    expect([AlertPanel.$_alert?.msg, AlertPanel.$_alert?.stage]).toEqual(['再来', stage]);
    no.mockImplementationOnce(again);
    show(YES | $_CHECK);
    tapBeside();
    expect([AlertPanel.$_alert?.msg, AlertPanel.$_alert?.stage]).toEqual(['再来', stage]);
  });
});

test('a dialog blocks taps on the screen behind it even before its dark backdrop has loaded', () => {
  const before = stage.hit(5, 5);
  const alert = AlertPanel.f_show('确定吗', null, yes, no, YES | NO);
  expect([before?.takesTouch ?? false, stage.hit(5, 5)]).toEqual([false, alert]);
});

describe('the layout', () => {
  test('shows the buttons that the flags name', () => {
    const shown = (a: AlertPanel) =>
      [a.$_btnClose, a.$_btnSure, a.$_btnYes, a.$_btnNo, a.$_btnCheck].map((b) => b?.f_visible);
    expect(shown(show(null))).toEqual([false, false, false, false, false]);
    expect(shown(show(YES | $_CHECK))).toEqual([false, false, true, false, true]);
    expect(shown(show(ALL))).toEqual([true, true, true, true, true]);
  });

  test('resets labels and the check box when a dialog is reused', () => {
    // Close the dialogs of earlier tests.
    AlertPanel.f_hide();
    const alert = show(YES | NO);
    alert.f_setYesBtnLabel('去<b>充值</b>', false);
    alert.f_setTitleLabel('label_btn_help_png', true);
    alert.f_setCheckPoint(365, 200, '今日不再提示', 164, 'center');
    frames(1);
    const words = () => [
      alert.$_btnYesTxt.visible && alert.$_btnYesTxt.text,
      alert.$_titleImg.source,
      alert.$_checkTxt.text,
      alert.$_checkTxt.x,
    ];
    expect(words()).toEqual(['去充值', 'label_btn_help_png', '今日不再提示', 236]);
    alert.$_scrollerGroup.scrollV = 50;
    AlertPanel.f_hide();
    expect(show(YES | NO)).toBe(alert);
    expect([...words(), alert.$_scrollerGroup.scrollV]).toEqual([
      false,
      'label_btn_tishi_png',
      '{-commonIV119-}',
      427,
      0,
    ]);
  });

  test('keeps the message, the check box and the buttons apart, even if the message is long', () => {
    const foot = (lines: number) => {
      const alert = AlertPanel.f_show('规则\n'.repeat(lines), null, null, null, ALL, AlignType_T.$_LEFT);
      frames(2);
      const { $_scroller, $_checkTxt, $_btnYesBgImg, $_mainGroup } = alert;
      const bottom = $_scroller.y + $_scroller.height;
      const row = $_btnYesBgImg.parent?.y ?? 0;
      expect($_checkTxt.y).toBeGreaterThanOrEqual(bottom);
      expect(row).toBeGreaterThanOrEqual($_checkTxt.y + $_checkTxt.height);
      expect($_mainGroup.y).toBeGreaterThanOrEqual(0);
      return [$_scroller.height, $_mainGroup.height - bottom];
    };
    expect(foot(1)[1]).toBe(150);
    expect(foot(20)).toEqual([677, 100]);
    expect(foot(60)).toEqual([700, 100]);
  });
});

test('the yes button can be disabled for some seconds', () => {
  const alert = show(YES | NO);
  const label = () => {
    frames(1, 1);
    return [alert.$_btnYesTxt.text, alert.$_btnYes?.f_touchEnabled];
  };
  alert.f_setTimeoutBtn(2, '好', false);
  const seen = [label()];
  frames(1, 1000);
  seen.push(label());
  frames(1, 1000);
  seen.push(label());
  expect(seen).toEqual([
    ['2S', false],
    ['1S', false],
    ['好', true],
  ]);
  alert.f_setTimeoutBtn(2, '好', false);
  alert.f_dispose();
  expect(show(YES)).toBe(alert);
  frames(3, 1000);
  expect(alert.$_btnYesTxt.visible).toBe(false);
  alert.f_dispose();
  alert.f_setTimeoutBtn(2, '好', false);
});

test('the close callback is called even if the player has not closed the dialog himself', () => {
  const closed = vi.fn();
  show(YES).f_setRemoveFromStageCb(closed, null);
  expect(trial.$_alertPanelOpened).toBe(true);
  AlertPanel.f_hide();
  expect([closed.mock.calls.length, trial.$_alertPanelOpened]).toEqual([1, false]);
});

test('a closed dialog releases its parts even if the pool is full', () => {
  vi.spyOn(Manager_T.$_lang, 'f_getContent').mockReturnValue('');
  const trace = vi.spyOn(Manager_T.$_log, 'f_trace').mockReturnValue();
  Object.assign(Manager_T.$_pool, { $_MAX_NUM: 1 });
  const open = [show(ALL), show(ALL)];
  for (const alert of open) alert.f_dispose();
  frames(3);
  expect([trace.mock.calls, open.map((a) => a.$_btnYes)]).toEqual([[], [null, null]]);
});
