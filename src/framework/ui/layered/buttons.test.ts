/*
 * Checks how buttons look and react, from the plain image button to radio buttons and check boxes.
 * `show` puts a drawn button on the stage, and its tap callback adds the button to `taps`, which
 * the tests share and which is therefore emptied before each one. The state of a button changes at
 * once, but its pictures and positions follow when it is redrawn, so the tests run `frames` before
 * they compare them.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Rect, stage, Texture, TextureImage } from '../../../engine';
import { Manager_T } from '../../Manager_T';
import type { PathInfo_T } from '../../res/PathInfo_T';
import { RadioSelector_T } from '../RadioSelector_T';
import { frames, lift, press, setUpScreen, tap } from '../widgets/fixture';
import { ButtonIconSelected_T } from './ButtonIconSelected_T';
import { ButtonImage_T } from './ButtonImage_T';
import { ButtonImageSelected_T } from './ButtonImageSelected_T';
import { ButtonText_T } from './ButtonText_T';
import { CheckBox_T } from './CheckBox_T';
import { CheckBox1 } from './CheckBox1';
import { ButtonState_T, StyleName_T } from './ComponentConst';
import { RadioButtonImageSelected_T } from './RadioButtonImageSelected_T';
import { View_T } from './View_T';

const { $_UP, $_DOWN, $_DISANABLED, $_SELECTED } = ButtonState_T;
/** The buttons that have reported a tap. */
const taps: unknown[] = [];

beforeEach(() => {
  setUpScreen();
  taps.length = 0;
});

/** Creates a button of 100 × 40, adds all its layers to the stage, and draws it. */
function show<T extends ButtonImage_T>(type: new () => T, styles: Record<string, unknown> = {}): T {
  const button = View_T.f_create(type);
  button.f_setSize(100, 40);
  button.f_setStyle(StyleName_T.$_UP_BACK_SKIN, 'up');
  for (const [name, value] of Object.entries(styles)) button.f_setStyle(name, value);
  button.f_click((_e, b) => taps.push(b), null);
  // A button is not a display object, so its layers are added instead. They stay at the origin
  // unless a test moves them, so a button shown later covers an earlier one.
  for (const layer of button.f_layers) stage.addChild(layer);
  frames(1);
  return button;
}
/** Returns the picture of the background and its position. */
function back({ $_currentBack: { source, x, y } }: ButtonImage_T): unknown[] {
  return [source, x, y];
}

describe('an image button', () => {
  test('shows the background for its state, or the normal one if that is missing', () => {
    const grid = new Rect(1, 2, 3, 4);
    const button = show(ButtonImage_T, { upBackRect: grid, disenabledBackSkin: 'off' });
    button.f_setStyleOffset(StyleName_T.$_DOWN_BACK_SKIN, 1, 1);
    const seen = [$_DOWN, $_DISANABLED, $_UP].map((state) => {
      button.f_buttonState = state;
      frames(1);
      return [...back(button), button.$_currentBack.f_scale9Grid === grid];
    });
    // Without a picture of its own, the pressed state takes the normal picture with its grid, but
    // keeps its own offset of 1, 1. The disabled state has a picture, so the grid of the normal
    // one is not applied to it.
    expect(seen).toEqual([
      ['up', 1, 1, true],
      ['off', 0, 0, false],
      ['up', 0, 0, true],
    ]);
  });

  test('reports a tap only if the finger is lifted on it', () => {
    const [defaultSound, buttonSound] = ['default', 'button'] as unknown as PathInfo_T[];
    ButtonImage_T.$_defauClickSound = defaultSound;
    const button = show(ButtonImage_T);
    press(button.$_layer);
    expect(button.f_buttonState).toBe($_DOWN);
    // This point is far outside the button of 100 × 40, so the state returns to normal without a
    // tap or a sound.
    stage.input.end(0, 700, 1200);
    expect([button.f_buttonState, taps]).toEqual([$_UP, []]);
    tap(button.$_layer);
    // A second call replaces the callback, so two taps give two entries and not three. The sound
    // passed here is played instead of the default one.
    button.f_click((_e, b) => taps.push(b), null, buttonSound);
    tap(button.$_layer);
    expect([button.f_buttonState, taps]).toEqual([$_UP, [button, button]]);
    expect(vi.mocked(Manager_T.$_sound.f_playEffectSound).mock.calls).toEqual([[defaultSound], [buttonSound]]);
    // The default sound is a static field and would otherwise stay set for the tests that follow.
    ButtonImage_T.$_defauClickSound = null;
  });

  test('prevents touches from reaching objects below it, even while it is disabled', () => {
    const below = show(ButtonImage_T);
    const button = show(ButtonImage_T);
    press(button.$_layer);
    // Disabling the button during the touch cancels the tap. `below` lies under the button and
    // receives nothing either, until `f_pool` takes the covering layers away.
    button.f_setEnabled(false);
    lift(button.$_layer);
    tap(button.$_layer);
    expect([button.f_buttonState, taps]).toEqual([$_DISANABLED, []]);
    button.f_setEnabled(true);
    expect(button.f_buttonState).toBe($_UP);
    button.f_pool();
    tap(below.$_layer);
    expect(taps).toEqual([below]);
  });

  test('can be returned to the pool by the callback of its tap', () => {
    const button = show(ButtonImageSelected_T);
    // Releasing the button empties `f_layers`, so the layer is remembered beforehand. Whatever the
    // button does after its callback must work without layers.
    const layer = button.$_layer;
    button.f_click(() => button.f_pool(), null);
    tap(layer);
    expect([layer.parent, button.f_layers]).toEqual([null, []]);
  });
});

test('the label of a text button is centred and moves when the button is pressed', () => {
  const button = show(ButtonText_T);
  button.f_text = '确定';
  button.f_setLabelOffset(2, 3);
  frames(1);
  const { f_label } = button;
  // The label is as wide as the button, so `x` is just the offset. With a label height of 20, for
  // example, `y` would be 10 + 3 = 13. Pressing adds 1 to both.
  const normalPosition = [2, ((40 - f_label.height) >> 1) + 3];
  expect(f_label.width).toBe(100);
  expect([f_label.x, f_label.y]).toEqual(normalPosition);
  press(button.$_layer);
  frames(1);
  expect([f_label.x - 1, f_label.y - 1]).toEqual(normalPosition);
});

describe('an icon button', () => {
  // In these tests, pictures that are loaded by name are 40 × 40.
  const wide = new Texture(new TextureImage(null, 60, 20));

  test('centres icons of different sizes', () => {
    const button = Manager_T.$_component.f_createButtonIcon('up', 'icon', 10, 20, 100, 50);
    frames(2);
    expect([button.$_icon.x, button.$_icon.y]).toEqual([30, 5]);
    button.f_setStyle(StyleName_T.$_DOWN_ICON_SKIN, wide);
    button.f_buttonState = $_DOWN;
    frames(2);
    // A picture of 60 × 20 in a button of 100 × 50 is centred at 20, 15, and the pressed state
    // adds 1 to each coordinate.
    expect(button.$_icon.x).toBe(21);
    expect(button.$_icon.y).toBe(16);
    expect(button.$_icon.width).toBe(60);
  });

  test('changes its background and moves its icon when it is selected', () => {
    const button = show(ButtonIconSelected_T, { upIconSkin: 'icon', selectBackSkin: 'on' });
    button.f_setStyleOffset(StyleName_T.$_SELECT_BACK_SKIN, 0, -3);
    button.f_setStyleOffset(StyleName_T.$_SELECT_ICON_SKIN, 5, 6);
    button.f_common.f_selected = true;
    frames(2);
    expect(back(button)).toEqual(['on', 0, -3]);
    expect(button.$_icon.source).toBe('icon');
    // There is no icon picture for the selected state, so the normal one stays but gets the offset
    // of the selected state: (100 - 40) / 2 + 5 = 35 and (40 - 40) / 2 + 6 = 6.
    expect(button.$_icon.x).toBe(35);
    expect(button.$_icon.y).toBe(6);
  });
});

test('disabling a toggle button with an icon makes it ignore taps, but does not change its look', () => {
  const button = show(ButtonIconSelected_T);
  tap(button.$_layer);
  button.f_setEnabled(false);
  tap(button.$_layer);
  // While the button is disabled, this has no effect, just like the tap before it. The button is
  // therefore still selected when it is enabled again, and the next tap deselects it.
  button.f_common.f_selected = false;
  expect([button.f_buttonState, taps.length]).toEqual([$_SELECTED, 1]);
  button.f_setEnabled(true);
  tap(button.$_layer);
  expect([button.f_buttonState, taps.length]).toEqual([$_UP, 2]);
});

test('a toggle button stays selected until the next tap', () => {
  const button = show(ButtonImageSelected_T, { selectBackSkin: 'on' });
  tap(button.$_layer);
  // Pressing a selected button does not show the pressed look. The selection changes only when the
  // finger is lifted.
  press(button.$_layer);
  frames(1);
  expect(back(button)).toEqual(['on', 0, 0]);
  lift(button.$_layer);
  expect(button.f_getSelected()).toBe(false);
  tap(button.$_layer);
  button.f_setEnabled(false);
  button.f_setSelected(false);
  button.f_setEnabled(true);
  expect([button.f_getSelected(), taps.length]).toEqual([true, 3]);
});

test('selecting a radio button deselects the previous one', () => {
  const selector = new RadioSelector_T();
  const [first, second] = [0, 1].map(() => {
    const button = show(RadioButtonImageSelected_T);
    selector.f_add(button);
    button.f_setSelector(selector);
    return button;
  });
  // At the same place, `second` would cover `first` and receive its taps.
  second.f_layers[0].x = 200;
  for (const button of [first, first, second]) tap(button.$_layer);
  expect(first.f_buttonState).toBe($_UP);
  expect(second.f_buttonState).toBe($_SELECTED);
  // The second tap on `first` is not reported, because that button is already selected.
  expect(taps).toEqual([first, second]);
});

test.each([CheckBox_T, CheckBox1])('a tap on the box or its label toggles a %o', (type) => {
  const box = show(type, { selectIconSkin: 'tick' });
  box.f_text = '今日不再提示';
  box.f_label.f_setSize(150, 20);
  frames(2);
  // The label begins 5 to the right of the box, which is 100 wide, and is centred vertically: (40
  // - 20) / 2 = 10.
  expect([box.f_label.x, box.f_label.y]).toEqual([105, 10]);
  tap(box.$_layer);
  frames(2);
  const mark = box.$_icon;
  expect(mark.parent).toEqual(box);
  expect(mark.x).toBe(30);
  expect(mark.y).toBe(0);
  expect(back(box)).toEqual(['up', 0, 0]);
  box.f_setEnabled(false);
  frames(1);
  // Disabling removes the mark but keeps the selection, so the tap on the label further down
  // deselects the box and the mark stays away.
  expect(mark.parent).toBe(null);
  box.f_setEnabled(true);
  tap(box.$_txtLayer);
  frames(1);
  expect([mark.parent, taps.length]).toEqual([null, 2]);
  box.f_pool();
  // The mark is a component of its own. Its empty layer list shows that it was released together
  // with the box.
  expect(mark.f_layers).toEqual([]);
});
