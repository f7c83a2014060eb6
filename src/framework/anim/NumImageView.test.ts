/*
 * Checks where the pictures of a number are placed, how large the view becomes, and which pictures
 * are chosen. Table rows hold the value, digit set, label, expected positions and expected size.
 * Each row runs on a view that has already shown another number, so it also covers clearing.
 */
import { beforeEach, expect, test } from 'vitest';
import { setUpAnimations } from './fixture';
import { NumImageConfig } from './NumImageConfig';
import { NumImageView } from './NumImageView';

beforeEach(setUpAnimations);

const { $_TYPE_FIGHT2, $_TYPE_PRICE, $_TYPE_BARJI, $_TYPE_BAOJI_LABEL, $_TYPE_VIP1 } = NumImageConfig;

// In the label row, the first digit starts at 135 - 14 = 121, the label width plus the negative
// padding of the digits. Its y of 19 centres it in the label height of 76.
test.each<[unknown, string, string, number[][], number[]]>([
  [
    12,
    $_TYPE_FIGHT2,
    '',
    [
      [0, 0],
      [20, 0],
    ],
    [44, 24],
  ],
  [
    '12.5',
    $_TYPE_PRICE,
    '',
    [
      [0, 0],
      [14, 0],
      [28, 0],
      [34, 0],
    ],
    [62, 28],
  ],
  [
    123,
    $_TYPE_BARJI,
    $_TYPE_BAOJI_LABEL,
    [
      [0, 0],
      [121, 19],
      [137, 19],
      [153, 19],
    ],
    [183, 76],
  ],
  [
    'v  3',
    $_TYPE_VIP1,
    '',
    [
      [0, 0],
      [14, 0],
      [28, 0],
      [42, 0],
    ],
    [56, 20],
  ],
  [0, $_TYPE_FIGHT2, '', [[0, 0]], [24, 24]],
  ['', $_TYPE_FIGHT2, $_TYPE_BAOJI_LABEL, [[0, 0]], [135, 76]],
  [5, '', $_TYPE_BAOJI_LABEL, [[0, 0]], [135, 76]],
  [
    77,
    'nums_unknown_',
    '',
    [
      [0, 0],
      [0, 0],
    ],
    [0, 0],
  ],
])('shows %j with the digit set "%s" after the label picture "%s"', (value, set, label, places, size) => {
  const view = new NumImageView();
  view.f_update(88888, $_TYPE_PRICE);
  view.f_update(value as string, set, label);
  expect(view.$__images.map((i) => [i.x, i.y])).toEqual(places);
  expect([view.width, view.height]).toEqual(size);
  expect(view.$__layer.numChildren).toBe(places.length);
});

test('a space in a number has no picture', () => {
  const view = new NumImageView();
  view.f_update('v 3', $_TYPE_VIP1);
  expect(view.$__images.map((i) => i.source)).toEqual(['nums_vip1_v_png', '', 'nums_vip1_3_png']);
});
