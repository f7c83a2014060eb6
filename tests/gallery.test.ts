/*
 * Operates the user interface on `tests/gallery.html` the way a player would, with taps, drags and
 * typed text. A test opens a page with `show`, finds objects by name with `positionOf` or `tap`,
 * and compares the messages that the controls have reported. `takeMessages` empties the list, so
 * each check covers what came since the previous one. All tests share a single browser page. In
 * the groups that call `show` once, field contents, scroll positions and open views carry over, so
 * a test must leave the page usable for the next one.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest';
import type { Label, TextInput } from '../src/engine';
import type { List_T } from '../src/framework/ui/layered/List_T';
import type { TextInput_T } from '../src/framework/ui/layered/TextInput_T';
import type { Scroller_TT } from '../src/framework/ui/scroll/Scroller_TT';
import type { ScrollerContainer2 } from '../src/framework/ui/scroll/ScrollerContainer2';
import type {} from './gallery/main';
import { type GamePage, openPage } from './harness';

let page: GamePage;

beforeAll(async () => {
  page = await openPage('tests/gallery.html');
  await page.waitFor('body[data-page=menu]');
});

/**
 * Setting the name that is already in the address causes no `hashchange` event, and the wait then
 * ends at once. Two tests in a row that show the same page can therefore meet state that the first
 * one has left.
 */
async function show(name: string): Promise<void> {
  await page.run((hash) => {
    location.hash = hash;
  }, name);
  await page.waitFor(`body[data-page=${name}]`);
  // Drops messages of earlier tests, which would otherwise appear in the first check after the
  // change of page.
  await page.run(() => gallery.messages.splice(0));
}
/** Returns the position at which a touch reaches an object of the page or of an open view. */
const positionOf = (name: string, index = 0) =>
  page.run(
    ([n, i]) => {
      // Throws if another object covers the requested one, which makes `positionOf` reject. `tap`
      // uses this to try again, and the test for tips expects the error.
      const { x, y } = gallery.touchPosition(n, i);
      return { x, y };
    },
    [name, index] as const,
  );
async function tap(name: string, index = 0): Promise<void> {
  // Wait until the pictures have loaded.
  const { x, y } = await vi.waitFor(() => positionOf(name, index), { timeout: 120_000 });
  // Touches the plain page position, so whatever lies on top there receives the tap. The wait
  // after it lets a newly opened view load before the next step looks for its parts.
  await page.tap(x, y);
  await page.run(() => gallery.waitUntilLoaded());
}
/** Returns the messages of the page since the last call. */
const takeMessages = () => page.run(() => gallery.messages.splice(0));

describe('buttons', () => {
  test('report their taps, unless they are disabled', async () => {
    await show('layeredButtons');
    // Five taps give four messages, because the disabled button reports nothing. The messages have
    // their own texts: `picture` reports `back`.
    for (const name of ['picture', 'pressed style', 'disabled', 'icon', 'text']) await tap(name);
    expect(await takeMessages()).toEqual(['back', 'pressed', 'icon', 'text']);
  });

  test('can stay selected, but only one in each group', async () => {
    await show('layeredButtons');
    // The check box changes with each tap, so it reports true and then false. A second tap on the
    // selected `radio 2` reports nothing, which leaves five messages for six taps.
    for (const name of ['stays selected', 'check box', 'check box', 'radio 2', 'radio 2', 'radio 3']) await tap(name);
    expect(await takeMessages()).toEqual(['selected true', 'ticked true', 'ticked false', 'radio 2', 'radio 3']);
    await page.shot('gallery-layeredButtons');
  });

  test('can be pressed at the same time with two fingers', async () => {
    await show('skinButtons');
    const [pressed, other] = [await positionOf('pressed style'), await positionOf('group 3')];
    // Reads the colour 60 pixels to the left of the touch position. The test uses it to see
    // whether the button currently has its pressed look.
    const edge = async () => (await page.shot('gallery-skinButtons')).at(pressed.x - 60, pressed.y);
    const before = await edge();
    await page.touch('touchStart', [pressed]);
    // The new look appears with a later frame, so the colour is polled.
    await expect.poll(edge).not.toEqual(before);
    await page.touch('touchStart', [pressed, other]);
    // Lifts the first finger while the second stays down. `buy` must arrive now and `group 3`
    // after the second finger has been lifted, which shows that the touches are handled
    // separately.
    await page.touch('touchEnd', [pressed]);
    expect(await takeMessages()).toEqual(['buy']);
    await page.touch('touchEnd', []);
    expect(await takeMessages()).toEqual(['group 3']);
    await expect.poll(edge).toEqual(before);
  });

  test('are not pressed when the finger leaves them', async () => {
    await show('skinButtons');
    const from = await positionOf('pressed style');
    // Ends 400 pixels below the button. The touch began on it, but that alone must not count as a
    // tap.
    await page.drag(from, { x: from.x, y: from.y + 400 });
    expect(await takeMessages()).toEqual([]);
  });

  test('report a long press instead of a tap', async () => {
    await show('skinButtons');
    await page.touch('touchStart', [await positionOf('long press')]);
    // The finger is still down here, so the button reports during the press and not when it ends.
    await expect.poll(takeMessages).toContain('level: 2');
    await page.touch('touchEnd', []);
    // Discards reports that came between the last poll and the end of the touch. After the pause
    // the list must still be empty, so neither a late repetition nor a tap has followed.
    await takeMessages();
    await page.page.waitForTimeout(200);
    expect(await takeMessages()).toEqual([]);
    // A short tap afterwards gives the plain message, so the long press has not left the button in
    // a changed state.
    await tap('long press');
    expect(await takeMessages()).toEqual(['level']);
  });
});

test('a tap on a tab selects it, unless it is locked', async () => {
  await show('tabs');
  // Five taps give two messages. The locked tab and the repeated taps on a selected tab report
  // nothing.
  for (const name of ['heroes', 'locked', 'heroes', 'picture 2', 'picture 2']) await tap(name);
  expect(await takeMessages()).toEqual(['from tab 0 to 1', 'picture 2']);
  await page.shot('gallery-tabs');
});

test('the player can type into a field, up to its maximum length', async () => {
  await show('texts');
  await tap('input');
  await page.page.keyboard.type('abc');
  // Inserts the text in one piece without key events, as an input method does. The field already
  // holds 3 characters and accepts 3 of these 5, so it ends with 6.
  await page.page.keyboard.insertText('冒险者公会');
  await tap('input of a skin');
  await page.page.keyboard.type('gift');
  // A tap away from the fields ends the typing before the texts are read.
  await page.tap(360, 1100);
  const texts = await page.run(() => [
    (gallery.find('input') as TextInput_T).f_text,
    (gallery.find('input of a skin') as TextInput).text,
  ]);
  expect(texts).toEqual(['abc冒险者', 'gift']);
  await page.shot('gallery-texts');
});

describe('on a phone', () => {
  beforeAll(() => show('texts'));

  /**
   * Returns the state of the text input: whether it has the focus, its lower edge, and the y position of the canvas.
   */
  const typing = () =>
    page.run(() => {
      // While a field is being edited, an HTML input lies on the page. Without it, `isOpen` is
      // false and `bottom` is 0.
      const box = document.querySelector<HTMLInputElement>('input.typing');
      const { y } = document.querySelector('canvas')?.getBoundingClientRect() ?? { y: 0 };
      return { isOpen: !!box && document.activeElement === box, bottom: box?.getBoundingClientRect().bottom ?? 0, y };
    });

  test('a tap on a button confirms a word that is still being composed', async () => {
    await page.run(() => {
      // The test before this group has filled the field to its maximum length, so without clearing
      // it there would be no room for the new word.
      (gallery.find('input') as TextInput_T).f_text = '';
    });
    await tap('input');
    await page.page.keyboard.insertText('小');
    // Leaves the word unconfirmed. The tap on `read` must first take it over, so the message
    // contains `小Alex` and not just `小`.
    await page.compose('Alex');
    await tap('read');
    expect(await takeMessages()).toEqual(['小Alex']);
  });

  test('a tap selects the complete prefilled text', async () => {
    await page.run(() => {
      (gallery.find('input of a skin') as TextInput).text = 'traveller';
    });
    await tap('input of a skin');
    // Typing replaces the selection. If the tap had merely placed the cursor, the old text would
    // still be part of the result.
    await page.page.keyboard.type('Anna');
    await tap('read');
    // Removes the message of `read`, because a later test counts the messages.
    await takeMessages();
    expect(await page.run(() => (gallery.find('input of a skin') as TextInput).text)).toBe('Anna');
  });

  test('a tap on the frame of an input opens it and keeps it open', async () => {
    const { x, y } = await positionOf('input of a skin');
    // Touches 21 pixels above and below the middle. The second tap happens while the input is
    // already open and must not close it.
    for (const edge of [-21, 21]) {
      await page.tap(x, y + edge);
      await page.run(() => gallery.waitUntilLoaded());
      expect(await typing()).toMatchObject({ isOpen: true });
    }
  });

  test('if a touch closes the keyboard, the canvas does not move back until the touch has ended', async () => {
    await tap('near the bottom');
    // The smaller height imitates a keyboard that covers the lower part of the screen. The input
    // must then end above 700, which requires the canvas to move up.
    await page.page.setViewportSize({ width: 720, height: 700 });
    await expect.poll(async () => (await typing()).bottom).toBeLessThan(700);
    // The tap has selected the old number, so typing replaces it.
    await page.page.keyboard.type('5');
    const { y: lifted } = await typing();
    const button = await positionOf('read');
    // The canvas is shifted by `lifted`, so the finger needs the same shift to hit the button.
    const finger = { x: button.x, y: button.y + lifted };
    await page.touch('touchStart', [finger]);
    await page.run(() => gallery.waitUntilLoaded());
    // The input has lost the focus, but the canvas still has its old position. If it moved now,
    // another part of the game would lie under the finger and the tap would miss the button.
    expect(await typing()).toMatchObject({ isOpen: false, y: lifted });
    await page.touch('touchEnd', []);
    await page.page.setViewportSize({ width: 720, height: 1280 });
    await expect.poll(async () => (await typing()).y).toBe(0);
    // The button has reported the text of another input.
    expect(await takeMessages()).toHaveLength(1);
    expect(await page.run(() => (gallery.find('near the bottom') as TextInput).text)).toBe('5');
  });
});

describe('dialogs', () => {
  beforeAll(() => show('dialogs'));

  // Each row gives the dialog, the parts to tap in order, and the expected messages. The second
  // word of a message is the state of the check box: a tap on `$_checkTxt` turns false into true.
  // Closing with `$_btnCloseImg` reports nothing.
  test.each([
    ['yes and no', ['$_btnYesBgImg'], ['yes false more']],
    ['yes and no', ['$_btnNoBgImg'], ['no false more']],
    ['check', ['$_checkTxt', '$_btnYesBgImg'], ['yes true more']],
    ['check', ['$_btnCloseImg'], []],
    ['sure', ['$_btnSureBgImg'], ['yes false more']],
  ])('the dialog "%s" reports the answer after taps on %j', async (dialog, parts, answers) => {
    await tap(dialog);
    // The last part must close the dialog, because the next row looks for a button on the page
    // below it.
    for (const part of parts) await tap(part);
    expect(await takeMessages()).toEqual(answers);
  });

  test('a tap outside a dialog closes it', async () => {
    for (const [dialog, answers] of [
      ['check', ['outside false more']],
      ['plain', []],
    ] as const) {
      await tap(dialog);
      // Wait, because an immediate tap would count as the second tap of a double tap and be ignored.
      await new Promise((done) => setTimeout(done, 400));
      await page.tap(360, 1200);
      expect(await takeMessages()).toEqual(answers);
    }
    // Succeeds only if nothing covers the button any more, so it confirms that the second dialog,
    // which reports nothing, has closed as well.
    await tap('toast');
  });

  test('toasts disappear by themselves, but tips stay until a tap', async () => {
    const views = () => page.run(() => gallery.views());
    await tap('toasts');
    expect(await views()).toEqual(['FloatMsg']);
    await page.shot('gallery-toasts');
    // No tap happens in between, so the list can become empty only if the toasts end by
    // themselves.
    await expect.poll(views).toEqual([]);
    await tap('long tip');
    await page.shot('gallery-tip');
    // Calls `positionOf` directly, because `tap` would repeat the failing search for up to two
    // minutes.
    await expect(positionOf('toast')).rejects.toThrow('lies on top of toast');
    await page.tap(360, 1200);
    // Resolves now that the tip no longer covers the button.
    await positionOf('toast');
  });
});

describe('panels', () => {
  beforeAll(() => show('panels'));
  const title = () => page.run(() => (gallery.find('$_text') as Label).text);

  test('open other panels and lead back to the previous ones', async () => {
    await tap('full');
    // `$__tab` is the whole tab bar, so this taps the tab in its middle.
    await tap('$__tab');
    expect(await title()).toBe('全屏界面 2');
    await tap('$_go');
    // `$_go` opens the framed panel from the second tab of the full one. Closing it leads back to
    // the full panel, which then shows its first tab again. Closing that one uncovers the page, as
    // the search for `full` confirms.
    expect(await title()).toBe('框架界面 1');
    await page.shot('gallery-framed');
    await tap('$__closeBtn');
    expect(await title()).toBe('全屏界面 1');
    await tap('$__closeBtn');
    await positionOf('full');
  });

  test('stay open when a tap outside closes the result view above them', async () => {
    await tap('framed');
    await tap('$_go');
    await page.shot('gallery-result');
    // Wait, because an immediate tap would count as the second tap of a double tap and be ignored.
    await new Promise((done) => setTimeout(done, 400));
    await page.tap(360, 1200);
    // The panel must have been drawn again before it accepts taps.
    await page.run(() => gallery.waitUntilLoaded());
    // The tap must close the upper view alone. If it also reached the panel below, the list would
    // be empty.
    expect(await page.run(() => gallery.views())).toEqual(['FramedPanel']);
    await tap('$__closeBtn');
  });

  test('show the page for the selected entry and tab', async () => {
    await tap('hub');
    // The name stands for the whole scroller, so the tap selects the entry that lies at its touch
    // position.
    await tap('$__scroller');
    expect(await title()).toBe('等级 1');
    await tap('$__tab');
    expect(await title()).toBe('等级 2');
    await page.shot('gallery-hub');
  });
});

describe('scrollers', () => {
  beforeAll(() => show('scrollers'));

  /** Returns the scroll position. */
  const position = (name: string) =>
    page.run((n) => {
      const { viewport } = gallery.find(n) as Scroller_TT;
      // One expression serves both directions: a list that scrolls vertically gives `scrollV`, and
      // a horizontal one has 0 there and gives `scrollH`. At the start both are 0.
      return viewport.scrollV || viewport.scrollH;
    }, name);
  /** Waits until the scroller has stopped. Returns its position. */
  async function waitForPosition(name: string): Promise<number> {
    // NaN equals no number, so the loop reads the position at least twice before it can return.
    let last = Number.NaN;
    for (;;) {
      const now = await position(name);
      if (now === last) return now;
      last = now;
      await page.run(() => gallery.waitUntilLoaded());
    }
  }

  test('follow the finger without reporting a tap', async () => {
    const { x, y } = await positionOf('10,000 rows');
    await page.touch('touchStart', [{ x, y }]);
    // A movement of 3 pixels is too small to count as dragging, so the content stays at 0. After
    // 150 pixels the content has moved by the full 150, including those first 3.
    await page.touch('touchMove', [{ x, y: y - 3 }]);
    expect(await position('10,000 rows')).toBe(0);
    await page.touch('touchMove', [{ x, y: y - 150 }]);
    expect(await position('10,000 rows')).toBe(150);
    // After a pause, lifting the finger does not throw the content.
    await page.page.waitForTimeout(200);
    await page.touch('touchEnd', []);
    expect([await waitForPosition('10,000 rows'), await takeMessages()]).toEqual([150, []]);
    // An ordinary tap still reports one message, so the drag has not blocked the list.
    await tap('10,000 rows');
    expect(await takeMessages()).toHaveLength(1);
  });

  test('continue to move after a throw until they are touched', async () => {
    const { x, y } = await positionOf('10,000 rows');
    const before = await position('10,000 rows');
    await page.drag({ x, y: y + 150 }, { x, y: y - 150 }, 6);
    // The finger itself covers 300 pixels. More than 400 therefore means that the content went on
    // moving after the release.
    expect(await waitForPosition('10,000 rows')).toBeGreaterThan(before + 400);
    // The last argument makes the finger touch the content again before the content has stopped.
    await page.drag({ x, y: y + 150 }, { x, y: y - 150 }, 6, { x, y });
    const heldPosition = await position('10,000 rows');
    await page.page.waitForTimeout(100);
    // Two equal readings 100 ms apart show that the finger holds the content. Lifting it must not
    // report a tap either, although the finger has not moved since it touched the list.
    expect(await position('10,000 rows')).toBe(heldPosition);
    await page.touch('touchEnd', []);
    expect(await takeMessages()).toEqual([]);
  });

  test('return when they are dragged beyond their ends', async () => {
    const { x, y } = await positionOf('grid');
    await page.touch('touchStart', [{ x, y }]);
    await page.touch('touchMove', [{ x, y: y + 100 }]);
    const pulled = await position('grid');
    // The content follows a pull beyond its start, but by less than the 100 pixels that the finger
    // has moved. After the release it goes back to 0.
    expect([pulled < 0, pulled > -100]).toEqual([true, true]);
    await page.touch('touchEnd', []);
    expect(await waitForPosition('grid')).toBe(0);
  });

  test('only create renderers for the visible rows of a long list', async () => {
    const shown = await page.run(() => {
      const scroller = gallery.find('10,000 rows') as Scroller_TT;
      scroller.f_scrollTo(320_000, false);
      // Returns just the number, because the renderers themselves cannot leave the browser. Fewer
      // than 10 must exist even this far down the list.
      return (scroller.f_container as ScrollerContainer2).f_showItems.length;
    });
    expect(shown).toBeLessThan(10);
    await page.shot('gallery-scrollers');
  });

  test.each([
    ['carousel', '第4名'],
    ['pager', '第4名'],
  ])('the %s stops at the next item', async (name, next) => {
    const { x, y } = await positionOf(name);
    // Moves 140 pixels to the left. The expected list has a single entry, so the movement must
    // stop at the neighbouring item and not report further ones.
    await page.drag({ x: x + 70, y }, { x: x - 70, y }, 5);
    await expect.poll(takeMessages).toEqual([next]);
  });
});

test('a layered list can be scrolled by dragging and with its scroll bar', async () => {
  await show('layeredLists');
  const position = () => page.run(() => (gallery.find('10,000 rows') as List_T).f_container?.$_scrollV);
  const { x, y } = await positionOf('10,000 rows');
  await page.touch('touchStart', [{ x, y }]);
  await page.touch('touchMove', [{ x, y: y - 150 }]);
  expect([await position(), await takeMessages()]).toEqual([150, []]);
  await page.touch('touchEnd', []);
  // A single tap on the scroll bar takes the list from 150 to beyond 300,000, a distance that
  // dragging the rows could not cover in one movement.
  await tap('slider');
  expect(await position()).toBeGreaterThan(300_000);
  await page.shot('gallery-layeredLists');
});

// These pages are opened and captured without further checks. The test fails if a page does not
// report that it is shown.
test.each(['pictures', 'skinLists'])('shows the page %s', async (name) => {
  await show(name);
  await page.shot(`gallery-${name}`);
});
