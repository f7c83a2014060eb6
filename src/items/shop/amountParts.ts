import { group, image, label, rect, textInput } from '../../engine';
import { buttonTextStyle, centre, fill } from '../../framework/ui/widgets/looks/styles';

const buttonSize = { width: 60, height: 50 };

// A minus sign is a horizontal bar; a plus sign also has a vertical one.
function horizontalBar() {
  return rect({ x: 20, y: 21, width: 20, height: 5, radius: 2, color: 0xfff4d8 });
}
function verticalBar() {
  return rect({ x: 28, y: 13, width: 5, height: 20, radius: 2, color: 0xfff4d8 });
}

/** Skin parts for choosing an amount: a text field with buttons for less, more and the maximum. */
export const amountParts = {
  $_decBtn: group({ x: 74, y: 318, ...buttonSize }, { _dec: image('comN1_btn7_1_png', fill), _minus: horizontalBar() }),
  $_inputBack: image('comS9_borad_04_png', { x: 144, y: 324, width: 172, height: 37 }),
  $_txtItemAmountInput: textInput({
    x: 148,
    y: 330,
    width: 164,
    height: 28,
    size: 20,
    maxChars: 5,
    restrict: '0-9',
    textAlign: 'center',
    textColor: 0xffffff,
    promptColor: 0xffffff,
  }),
  $_addBtn: group(
    { x: 326, y: 318, ...buttonSize },
    { _add: image('comN1_btn7_1_png', fill), _plus1: horizontalBar(), _plus2: verticalBar() },
  ),
  $_maxBtn: group(
    { x: 396, y: 318, width: 90, height: 50 },
    {
      _max: image('comN1_btn7_1_png', fill),
      _maxTxt: label({ ...buttonTextStyle, ...centre, size: 22, text: '最大' }),
    },
  ),
};
