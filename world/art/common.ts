/*
 * Maps the names of shared interface pictures to the way each is drawn. An entry pairs a pattern
 * with a function that takes the picture's name, then the groups the pattern captured, and returns
 * a picture description, mostly a size with a drawing function. Order matters: narrow patterns
 * stand above broad ones such as `/^comS9_/` or `/^comN1_item/`, which would otherwise claim the
 * same names. Most drawing is left to shared helpers; the inline functions get the pen and the
 * picture's width and height, and once they move the pen, their later coordinates count from the
 * new origin.
 */
import { findGood, findMoney, type Good } from '../content/goods';
import { type Colors, GRADES, glow, style, symbol } from './canvas';
import { paintFigure } from './figures';
import * as frames from './frames';
import { niche } from './halls';
import { corner, type Family, look, sign, sliced, stamp, thing } from './looks';
import { campIcon, dot, gradeByColor, isLit, locationIcon, medal, star, thingOf } from './marks';
import { wordOf } from './words';

/**
 * Icon and gradient by the letters captured after `comN1_shuxing_`. Each pair is spread into the
 * arguments of `sign` after the size, so the icon must come before the colours. Letters without an
 * entry fall back to `gj`, so that key has to stay.
 */
const ATTRIBUTES: Record<string, readonly [string, Colors]> = {
  gj: ['broadsword', ['#ffd9a0', '#e8662a']],
  sm: ['hearts', ['#ffc0c0', '#e23b3b']],
  wf: ['shield', ['#cfe6ff', '#3f7fd8']],
  mf: ['crystal-shine', ['#ecc9ff', '#9a48d8']],
};

/** Currencies and tickets whose pictures are not named after them. */
const OTHER_NAMES: Record<string, Good | undefined> = { diamond: findMoney('gold'), zhaomu: findGood(40_000_001) };

/**
 * Light to dark, from the top of the icon to its bottom. The ticked box and `comN1_select_right`
 * share it, so their check marks match.
 */
const GREEN = ['#d6ff9a', '#5fc434'];

/** Pictures that all screens share: backgrounds, buttons, marks, and parts of the item and hero icons. */
export const common: readonly Family[] = [
  // Backgrounds that can be stretched
  [/^comS9_fill_(black|white)/, (_, color) => look(16, 16, frames.filled(color))],
  [/^comS9_ProgressBar/, () => sliced(80, 22, 11, 10, frames.track)],
  [/^comS9_Progress_(red|green)/, (_, color) => sliced(40, 14, 7, 6, frames.bar(color as frames.FrameColor))],
  [/^comS9_line(\d+)/, (_, n) => sliced(40, 6, 4, 2, frames.bar(n === '9' ? 'grey' : 'gold'))],
  [/^comS9_bg_line/, () => look(168, 44, frames.band())],
  // Texts can be almost as wide as the next two backgrounds, so only 24 pixels fade out at each end.
  [/^comS9_borad_04/, () => sliced(600, 37, 24, 2, frames.band('52,20,92', 0.95, 0.04))],
  [/^comS9_borad/, () => sliced(600, 37, 24, 2, frames.band('8,14,34', 0.86, 0.04))],
  [
    /^comS9_chatArrow_/,
    () =>
      look(20, 13, (pen, w, h) => {
        // A triangle that points down, with corners at (0, 0), (20, 0) and (10, 13). Filling
        // closes the path, so the third side needs no line.
        pen.fillStyle = '#f3e4c6';
        pen.beginPath();
        pen.moveTo(0, 0);
        pen.lineTo(w, 0);
        pen.lineTo(w / 2, h);
        pen.fill();
      }),
  ],
  [/^comS9_(?:chat|talk)/, () => sliced(160, 72, 18, 18, frames.bubble)],
  [/^comS9_bg27/, () => look(72, 128, frames.filled('#22396f', '#14234a', '#0d1731'))],
  [/^comS9_bg(?:2|11)_/, () => sliced(160, 140, 34, 34, frames.windowFrame)],
  [/^comS9_bg_?(?:tab1|liang\d*|3|24)_/, () => sliced(100, 60, 14, 14, frames.lightPlate)],
  [/^comS9_btn\d*_(\d)/, (_, n) => sliced(110, 44, 20, 14, frames.button(frames.colorOfButton(n)))],
  [/red_di/, () => sliced(160, 44, 16, 14, frames.colored('#b03a42', '#6b1b28'))],
  [/blue_di/, () => sliced(160, 44, 16, 14, frames.colored('#3668b8', '#1b3a78'))],
  [/^comS9_\w*(?:kuang|select)/, () => sliced(100, 100, 18, 18, frames.hollow(style.gold))],
  [/^comS9_/, () => sliced(100, 60, 14, 14, frames.darkPlate)],

  // Buttons, marks and small icons
  [/^comN1_btn1_(\d)/, (_, n) => look(227, 68, frames.button(frames.colorOfButton(n)))],
  [/^comN1_btn[24]_(\d)/, (_, n) => look(146, 50, frames.button(frames.colorOfButton(n)))],
  [/^comN1_btn6_/, () => look(26, 27, frames.redDot)],
  [
    /^comN1_btn_back/,
    () =>
      // Keep the left side empty, because some screens place this button partly outside their left edge.
      look(95, 79, async (pen, w, h) => {
        pen.translate(14, 0);
        // The button is 95 - 14 = 81 wide. Wait until it is finished: anything it drew later would
        // be shifted and turned by the pen moves below, and could cover the arrow.
        await frames.button('blue')(pen, w - 14, h);
        // Puts the origin at the middle of the button, 2 pixels higher, so that the arrow turns
        // around its own centre.
        pen.translate((w - 14) / 2, h / 2 - 2);
        // `plain-arrow` points down when it is not turned, as `comN1_img_down` shows. A quarter
        // turn clockwise makes it point left.
        pen.rotate(Math.PI / 2);
        // The offset of -25 is half the size of 50, which centres the arrow on the origin.
        symbol(pen, 'plain-arrow', -25, -25, 50);
      }),
  ],
  [/^comN1_btn_wenhao/, () => look(54, 54, frames.badge('blue', 'help'))],
  [/^comN1_btn_close/, () => look(65, 65, frames.badge('red', 'cancel'))],
  [/^comN1_btn\d+_(\d)/, (_, n) => look(112, 44, frames.button(frames.colorOfButton(n)))],
  [/^comN1_lock/, () => thing(48, 48, ['padlock', 'gold'])],
  [/^comN1_add/, () => look(45, 45, frames.badge('green', 'health-normal'))],
  [/^comN1_tab_0?(\d)/, (_, n) => look(126, 57, frames.tab(n === '1'))],
  [
    /^comN1_title/,
    () =>
      look(342, 97, (pen, w, h) => {
        // The ribbon is 97 - 18 = 79 high, so it spans y = 14 to 93 and leaves 14 pixels free
        // above and 4 below.
        pen.translate(0, 14);
        return frames.ribbon(pen, w, h - 18);
      }),
  ],
  [/^comN1_new/, (name) => corner(wordOf(name), ['#ff8a5c', '#cf3030'])],
  // Narrow enough to stay within the column of its icon on the home screen, and low enough to leave the red dot visible.
  [/^comN1_tuijian/, (name) => corner(wordOf(name), ['#ff8a5c', '#cf3030'], 40, 22)],
  [
    /^comN1_select_(on|off)/,
    (_, state) =>
      look(36, 36, async (pen, w, h) => {
        // Both states share this box and differ just in the check mark. The box must be finished
        // first, or its fill could cover the mark.
        await frames.plated({ radius: 7, fill: ['#0c1634', '#24396e'], rim: style.gold, shine: 0 })(pen, w, h);
        if (state === 'on') symbol(pen, 'check-mark', 3, 2, 32, GREEN);
      }),
  ],
  [/^comN1_select_right/, () => sign(46, 46, 'check-mark', GREEN)],
  [/^comN1_jiantou/, () => sign(64, 60, 'play-button')],
  // Covers an icon and a margin of 8 pixels around it.
  [/^comN1_select_hero/, () => look(114, 119, frames.cover(18))],
  [/^comN2_diamond8/, () => look(98, 103, frames.cover(12))],
  [/^comN1_xuanzhong/, () => sliced(114, 119, 30, 30, frames.hollow(['#ffffff', '#ffe27a', '#ffb52e'], 7, 16))],
  [/^comN1_item_time/, () => sliced(46, 18, 8, 7, frames.darkPlate)],
  [/^comN1_item_03/, () => look(97, 100, frames.plated({ radius: 14, fill: ['#3a5fa8', '#1c3468'], rim: style.gold }))],
  [/^comN1_item_04/, () => look(75, 75, frames.plated({ radius: 14, fill: ['#ffe9a3', '#d08a2a'], rim: style.gold }))],
  [/^comN1_item/, () => look(75, 75, frames.plated({ radius: 14, fill: ['#3a5fa8', '#1c3468'], rim: style.gold }))],
  [
    /^comN1_money_(\w+)_png/,
    (name, money) => thing(44, 44, thingOf(findMoney(money) ?? OTHER_NAMES[money] ?? findGood(Number(money)), name)),
  ],
  [/^comN1_num_0?(\d)/, (_, place) => medal(place)],
  [/^comN1_shuxing_([a-z]+)/, (_, kind) => sign(32, 32, ...(ATTRIBUTES[kind] ?? ATTRIBUTES.gj))],
  [/^(?:com\w+_tag_|shop_yi)/, (name) => stamp(wordOf(name))],
  [
    /^comN1_img_(up|down)/,
    (_, direction) =>
      look(22, 26, (pen, w, h) => {
        // Moving to the lower right corner before the half turn keeps the arrow inside the
        // picture: a point (a, b) lands at (w - a, h - b).
        if (direction === 'up') {
          pen.translate(w, h);
          pen.rotate(Math.PI);
        }
        // The gradient turns with the pen, so the green pair is listed dark to light and both
        // arrows end up light at the top. The size of 26 exceeds the width of 22, hence x = -2 to
        // centre it. `null` leaves out the outline, whereas `undefined` would select the default
        // one.
        symbol(
          pen,
          'plain-arrow',
          -2,
          0,
          26,
          direction === 'up' ? ['#4fae42', '#d6ff9a'] : ['#ff8a70', '#a52323'],
          null,
        );
      }),
  ],
  [
    /^comN1_shadow/,
    () =>
      look(86, 38, (pen, w, h) => {
        // Opacity at the centre, at half the radius and at the edge. The last must be 0, or the
        // shadow would have a visible rim.
        const colors = ['rgba(0,0,0,0.55)', 'rgba(0,0,0,0.4)', 'rgba(0,0,0,0)'];
        // Squeezes a circle 86 wide to a height of 38. The gradient is squeezed too, so it still
        // reaches the edge all round.
        pen.scale(1, h / w);
        frames.disc(pen, w / 2, w / 2, w / 2, glow(pen, w / 2, w / 2, w / 2, colors));
      }),
  ],
  [
    // The client does not scale this picture. It writes the loading progress on it.
    /^comN1_viewLoading/,
    () =>
      look(109, 117, (pen, w, h) => {
        const [x, y] = [w / 2, h / 2];
        frames.disc(pen, x, y, 52, 'rgba(8,14,34,0.82)');
        // The stroke is centred on radius 44 and covers 40.5 to 47.5, which keeps it within the
        // disc of radius 52.
        pen.lineWidth = 7;
        pen.strokeStyle = 'rgba(255,255,255,0.16)';
        pen.beginPath();
        pen.arc(x, y, 44, 0, Math.PI * 2);
        pen.stroke();
        // Sixty short arcs form a tail from transparent (0 / 59) to opaque (59 / 59). They start
        // at the right and run clockwise for 60 × 0.08 = 4.8 radians, to just past the top. In the
        // remaining gap, the faint ring stays visible.
        for (let i = 0; i < 60; i++) {
          pen.strokeStyle = `rgba(255,212,106,${i / 59})`;
          pen.beginPath();
          // The extra 0.01 makes neighbouring arcs overlap, so that no seams show between them.
          pen.arc(x, y, 44, i * 0.08, (i + 1) * 0.08 + 0.01);
          pen.stroke();
        }
      }),
  ],
  [/^comN1_zhanli/, () => sign(30, 30, 'crossed-swords', ['#fff0c0', '#ff9d3c'])],
  [/^comN1_icon_tianxie/, () => thing(38, 38, ['pencil', 'gold'])],

  // Parts of item and hero icons; bars, lines and other parts of screens
  [/^comN2_nobody/, () => look(130, 130, (pen, w, h) => paintFigure(pen, 'guai-owl', w / 2, h - 8, 0.8))],
  [
    /^comN2_emblem/,
    () =>
      look(240, 240, (pen, w) => {
        // Applies to the swords as well, because `symbol` keeps the pen's current opacity.
        pen.globalAlpha = 0.2;
        pen.strokeStyle = '#9fc0ff';
        // The outer ring reaches 114 + 2.5 = 116.5 from the centre, within the 120 available. Half
        // the width serves for both axes, so the picture must stay square.
        for (const [width, radius] of [
          [5, 114],
          [2, 102],
        ]) {
          pen.lineWidth = width;
          pen.beginPath();
          pen.arc(w / 2, w / 2, radius, 0, Math.PI * 2);
          pen.stroke();
        }
        symbol(pen, 'crossed-swords', w / 2 - 66, w / 2 - 66, 132, ['#c4d8ff', '#7c9ff0'], null);
      }),
  ],
  // This picture has a sheet of its own, so that only the views that show it load it.
  [/^niche_png/, () => look(640, 250, niche)],
  [/^comN2_bg45/, () => look(297, 37, frames.band())],
  [/^comN2_bg02/, () => sliced(720, 128, 0, 10, frames.bottomBar)],
  [/^comN2_bg01/, () => sliced(720, 72, 0, 14, frames.topBar)],
  [/^comN2_diamond_camp(?:_s)?(\d)/, (_, n) => campIcon(n)],
  // The upper part stays empty, because the icon shows the badge of the camp there.
  [
    /^comN2_diamond_location_(\d)/,
    (_, n) =>
      look(34, 62, (pen) => {
        // The icon fills the rest exactly: 28 + 34 = 62. Its drawing function is called directly
        // with 34 × 34, so it paints on this canvas.
        pen.translate(0, 28);
        return locationIcon(n).draw(pen, 34, 34);
      }),
  ],
  [/^comN2_diamond_star(\d?)/, (_, n) => star(28, n !== '1', Number(n) > 2 ? GRADES[6] : undefined)],
  // Dark enough for red numbers on a red icon
  [/^comN2_diamond_num_back/, () => sliced(24, 24, 8, 8, frames.cover(7, 0.88))],
  [/^comN2_diamond_suipian/, () => thing(34, 34, ['jigsaw-piece', 'teal'])],
  [/^comN2_diamond_skill/, () => look(81, 87, frames.tile(3, 18))],
  [/^comN2_diamond(?:_(\d))?_png/, (_, grade = '0') => look(98, 103, frames.tile(Number(grade)))],
  [/^comN2_(?:diamond_|yuanzhu)/, (name) => corner(wordOf(name))],
  [/^comN2_line/, () => look(397, 3, frames.band('233,185,92', 0.8))],
  [/^comN2_titleBg/, () => look(397, 36, frames.band('60,94,170', 0.9))],
  [/^comN3_spkuang/, (name) => look(110, 110, frames.tile(gradeByColor(name) ?? 1, 26))],
  [/^comN\d_point/, (name) => dot(20, isLit(name))],
  [/^comN3_back/, () => sliced(260, 70, 24, 20, frames.darkPlate)],
];
