import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, fill, outlined } from '../../framework/ui/widgets/looks/styles';
import { rays } from '../../framework/ui/widgets/parts/Rays';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { BAR } from './statisticsBars';

const hidden = { visible: false };
const small = { width: 76, height: 76 };
const wide = { width: 190, height: 62 };
const text = { size: 24, textColor: GameColor.$_DEF, textAlign: 'center' } as const;

/** Returns a large button and the position of its label. `buttonPositions.ts` can move both. */
const largeButton = (x: number, y: number, look: number) =>
  [image(`comN1_btn1_${look}_png`, { x, y, ...wide }), { x: x + 40, y: y + 14, width: 110, height: 36 }] as const;
const [exit, exitLabel] = largeButton(265, 966, 1);
const [next, nextLabel] = largeButton(419, 966, 2);
const [giveUp, giveUpLabel] = largeButton(111, 966, 1);
const [occupy, occupyLabel] = largeButton(419, 966, 2);

/** Animation of the headline: it appears enlarged and shrinks to its normal size. */
const headlineAnimation = <P extends string>(part: P, y: number) => [
  {
    part,
    from: { alpha: 0, scaleX: 2.2, scaleY: 2.2, y: y - 60 },
    to: { alpha: 1, scaleX: 1, scaleY: 1, y },
    ms: 320,
    ease: 'quadOut' as const,
  },
];
/** Position of the headline. The anchor is its centre, so that the animation scales it around this point. */
const headline = { x: 360, y: 300, anchorX: 300, anchorY: 170, ...hidden };

export const GameOverWinSkin = skin(
  { width: 720, height: 1280 },
  {
    $_rays: rays({ x: 360, y: 280, size: 1000, ...hidden }),
    $_guildMingLayer: group({}),
    $__commLayer: group(
      {},
      {
        $__itemBg: remote({ x: 40, y: 645 }),
        $__tip: image('label_battle_gains_png', { x: 180, y: 591 }),
        $__tipLeft: image(Pic.SHADE, { x: 40, y: 598, width: 180, height: 37 }),
        $__tipRight: image(Pic.SHADE, { x: 500, y: 598, width: 180, height: 37 }),
        $__tipCenter: image('', { x: 286, y: 596 }),
        $__tipTxt1: label({ ...text, x: 60, y: 668, width: 600 }),
        $__tipTxt2: label({ ...text, x: 60, y: 708, width: 600, size: 22 }),
        $__gainsRow: gainRow({ x: 92, y: 655, width: 536, gap: 9, align: 'center', isReduced: true }),
      },
    ),
    $__yaowangtext: label({ ...text, x: 60, y: 680, width: 600, size: 26, textColor: GameColor.$_YELLOW }),
    $__expLayer: group(
      {},
      {
        _expIcon: image('comN1_money_exp_png', { x: 152, y: 778, width: 44, height: 44 }),
        _expBack: image(Pic.TRACK, { x: 202, y: 787, width: 402, height: 26 }),
        $__mask: rect({ x: 204, y: 789, width: 1, height: 22 }),
        $__expV: image(Pic.BAR, { x: 204, y: 789, width: 398, height: 22, mask: '$__mask' }),
        $__value: label({ ...buttonTextStyle, x: 204, y: 788, width: 398, size: 19, textAlign: 'center' }),
      },
    ),
    $__btnReplayBack: image('comN1_item_04_png', { y: 864, ...small }),
    $__btnReplayLabel: image('label_btn_replay_png', { x: 13, y: 877, width: 50, height: 50 }),
    $__btnTongjiBack: image('comN1_item_04_png', { y: 864, ...small }),
    $__btnTongjiLabel: image('label_btn_tongji_png', { x: 13, y: 877, width: 50, height: 50 }),
    $__normalLayer: group(
      {},
      {
        $__btnExitBack: exit,
        $__btnExitLabel: image('label_btn_tuicu_png', exitLabel),
        $__btnNextBack: next,
        $__btnNextLabel: image('label_btn_next_png', nextLabel),
        $__clickDes: image('label_battle_goon_png', { x: 284, y: 1036 }),
        $__cdTxt: label({ ...buttonTextStyle, x: 424, y: 1034, size: 21 }),
      },
    ),
    $__molongLayer: group(
      {},
      {
        $__btnFangqiBack: giveUp,
        $__btnFangqiLabel: image('label_btn_fangqi_png', giveUpLabel),
        $__btnZhanlingBack: occupy,
        $__btnZhanlingLabel: image('label_btn_zhanling_png', occupyLabel),
        $__timeTxt: label({ ...buttonTextStyle, x: 60, y: 1034, width: 600, size: 21, textAlign: 'center' }),
      },
    ),
    $_shenglitu: image('battle_win_png', { ...headline, anchorX: 350 }),
    $_liziplay: effect('battle_win_sparks', { x: 360, y: 280, ...hidden }),
    $_shenglitu1: image('battle_lose_png', headline),
  },
  { timelines: { open: headlineAnimation('$_shenglitu', 300), open1: headlineAnimation('$_shenglitu1', 300) } },
);

/** Position of button `i` of the four buttons that lead to screens where heroes become stronger. */
const positionOfWay = (i: number) => ({ x: 60 + (i % 2) * 305, y: 570 + Math.floor(i / 2) * 124 });
/** Content of such a button. */
const way = (i: number, icon: string) => ({
  [`_back${i}`]: image(Pic.ROW, { width: 295, height: 112 }),
  [`_icon${i}`]: image(icon, { x: 14, y: 14 }),
  [`_arrow${i}`]: image('battle_way_png', { x: 258, y: 40 }),
});
const clickable = group({ width: 295, height: 112 });
const wayName = label({ x: 102, y: 41, width: 150, size: 26, bold: true, textColor: GameColor.$_DARK });

export const GameOverFailSkin = skin(
  { width: 720, height: 1280 },
  {
    $_shenglitu1: image('battle_lose_png', { ...headline, visible: true }),
    $__descTxt: label({ ...buttonTextStyle, x: 40, y: 500, width: 640, size: 26, textAlign: 'center' }),
    $_way1: group(positionOfWay(0), {
      ...way(0, 'battle_way_hero_png'),
      $__content1: wayName,
      $__click1: clickable,
    }),
    $_way2: group(positionOfWay(1), {
      ...way(1, 'battle_way_recycle_png'),
      $__content2: wayName,
      $__click2: clickable,
    }),
    $_way3: group(positionOfWay(2), {
      ...way(2, 'battle_way_recruit_png'),
      $__content3: wayName,
      $__click3: clickable,
    }),
    $_way4: group(positionOfWay(3), {
      ...way(3, 'battle_way_rune_png'),
      $__content4: wayName,
      $__click4: clickable,
    }),
    $__btnReplayBack: image('comN1_item_04_png', { x: 279, y: 864, ...small }),
    $__btnReplayLabel: image('label_btn_replay_png', { x: 292, y: 877, width: 50, height: 50 }),
    $__btnTongjiBack: image('comN1_item_04_png', { x: 365, y: 864, ...small }),
    $__btnTongjiLabel: image('label_btn_tongji_png', { x: 378, y: 877, width: 50, height: 50 }),
    $__btnExitBack: exit,
    $__btnExitLabel: image('label_btn_tuicu_png', exitLabel),
    $__btnNextBack: next,
    $__btnNextLabel: image('label_btn_battle_again_png', nextLabel),
    $__clickDes: image('label_battle_goon_png', { x: 284, y: 1036 }),
    $__cdTxt: label({ ...buttonTextStyle, x: 424, y: 1034, size: 21 }),
  },
  { timelines: { open1: headlineAnimation('$_shenglitu1', 300) } },
);

// Statistics

const KINDS = ['red', 'green', 'gold'];
/** Texts and bars for damage, regained HP and damage taken. `step` is the vertical distance between them. */
const statistics = (x: number, y: number, step: number) =>
  Object.fromEntries(
    KINDS.flatMap((look, i) => [
      [`_track${i}`, image(Pic.TRACK, { x, y: y + i * step + 24, width: 100, height: 18 })],
      [`$__progress${i + 1}`, image(`battle_done_${look}_png`, { x: x + 2, y: y + i * step + 26, ...BAR })],
      [
        `$__txt${i + 1}`,
        // The text is wider than the bar, because the damage of strong heroes has nine digits.
        label({ x: x - 13, y: y + i * step, width: 126, size: 19, textAlign: 'center', textColor: GameColor.$_DARK }),
      ],
    ]),
  ) as Record<`$__progress${1 | 2 | 3}`, ReturnType<typeof image>> &
    Record<`$__txt${1 | 2 | 3}`, ReturnType<typeof label>>;
const tag = { x: 40, width: 116, size: 20, bold: true, textAlign: 'right', textColor: GameColor.$_DARK } as const;
const legend = { y: 610, size: 20, bold: true, textColor: GameColor.$_DARK };

export const zhandou4Skin = skin(
  { width: 690, height: 680 },
  {
    _frame: image(Pic.DIALOG, fill),
    $__title1: image('label_battle_done_png', { horizontalCenter: 0, y: 22 }),
    _top: image(Pic.ROW, { x: 24, y: 96, width: 642, height: 206 }),
    $__icon: itemIcon({ x: 68, y: 135, hasTip: false, hasLevel: false }),
    $__name: label({
      x: 38,
      y: 252,
      width: 160,
      size: 22,
      bold: true,
      textAlign: 'center',
      textColor: GameColor.$_DARK,
    }),
    $_tag1Txt: label({ word: 'commonIV147', ...tag, x: 220, y: 132 }),
    $_tag2Txt: label({ word: 'commonIV148', ...tag, x: 220, y: 192 }),
    $_tag3Txt: label({ word: 'commonIV149', ...tag, x: 220, y: 252 }),
    ...statistics(350, 110, 60),
    _low: image(Pic.ROW, { x: 24, y: 314, width: 642, height: 334 }),
    // The main role is shown above this list. The other four heroes and the spirit fit into it without scrolling.
    $__scroller: scrollerTT({ x: 27, y: 340, width: 636, height: 250, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    // Captions of the bars above
    _chip0: image('battle_done_red_png', { x: 91, y: 614, width: 24, height: 14 }),
    _chip1: image('battle_done_green_png', { x: 289, y: 614, width: 24, height: 14 }),
    _chip2: image('battle_done_gold_png', { x: 487, y: 614, width: 24, height: 14 }),
    _caption0: label({ word: 'commonIV147', ...legend, x: 123 }),
    _caption1: label({ word: 'commonIV148', ...legend, x: 321 }),
    _caption2: label({ word: 'commonIV149', ...legend, x: 519 }),
    $__closeBtn: image(Pic.CLOSE, { right: -10, top: -14, width: 65, height: 65 }),
  },
);

export const zhandou4ItemSkin = skin(
  { width: 127, height: 250 },
  {
    _all: group(
      {},
      { $__icon: itemIcon({ x: 13, y: 13, hasTip: false, hasLevel: false }), ...statistics(13, 118, 43) },
    ),
  },
);

/**
 * List of the damage during a fight. In the war college (`pve/warcollege`), `$_harmGroup` shows the bonus for the
 * line-up's stars.
 */
export const BattleDmgTongjiSkin = skin(
  { width: 420, height: 400 },
  {
    // The list stands above its own position, because the buttons for speed and combination skills are there.
    $_back: image(Pic.DARKNESS, { y: -128, width: 270, height: 60, alpha: 0.6 }),
    $_titleBack: image('label_battle_damage_png', { y: -124, width: 189, height: 40 }),
    $_txt: label({ ...outlined, x: 15, y: -82, size: 20, lineSpacing: 2 }),
    $_harmGroup: group(
      { ...hidden, y: -188 },
      {
        _harmBack: image(Pic.DARKNESS, { width: 270, height: 58, alpha: 0.6 }),
        _star: image('comN2_diamond_star1_png', { x: 16, y: 15 }),
        $_starTxt: label({ ...buttonTextStyle, x: 50, y: 16, size: 24 }),
        $_harmRatio: label({ ...buttonTextStyle, x: 120, y: 16, size: 24, textColor: GameColor.$_YELLOW_3 }),
      },
    ),
  },
);

// Reports of the championship

const side = (x: number) =>
  ({ x, width: 280, size: 24, bold: true, textAlign: 'center', textColor: GameColor.$_DARK }) as const;
const caption = (y: number) =>
  label({ x: 283, y, width: 154, size: 21, bold: true, textAlign: 'center', textColor: GameColor.$_DARK });

export const BattleTongjiViewSkin = skin(
  { width: 720, height: 1164 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: image('label_battle_done_png', { horizontalCenter: 0, y: 22 }),
    _plate: image(Pic.ROW, { x: 30, y: 90, width: 660, height: 944 }),
    $_nameTxt0: label({ ...side(40), y: 106 }),
    $_nameTxt1: label({ ...side(400), y: 106 }),
    $_winImg0: image('label_battle_won_png', { x: 40, y: 130 }),
    $_winImg1: image('label_battle_won_png', { x: 604, y: 130 }),
    _chip0: image('battle_done_red_png', { x: 290, y: 276, width: 24, height: 14 }),
    _chip1: image('battle_done_green_png', { x: 290, y: 322, width: 24, height: 14 }),
    _chip2: image('battle_done_gold_png', { x: 290, y: 368, width: 24, height: 14 }),
    $_valTxt0: caption(272),
    $_valTxt1: caption(318),
    $_valTxt2: caption(364),
    $_scroller1: scrollerTT({ x: 130, y: 140, width: 125, height: 884 }),
    $_scroller2: scrollerTT({ x: 465, y: 140, width: 125, height: 884 }),
    $_btnReplayBack: image(Pic.LARGE_BUTTON, { x: 265, y: 1050, ...wide }),
    $_btnReplayLabel: image('label_btn_battle_watch_png', { x: 305, y: 1063, width: 110, height: 36 }),
    $_btnCloseBack: image(Pic.CLOSE, { right: 2, top: -14, width: 65, height: 65 }),
  },
);

const statisticsBar = (i: number) => ({
  [`_track${i}`]: image(Pic.TRACK, { x: 13, y: 134 + i * 46, width: 98, height: 18 }),
  [`$_stripVal${i}`]: image(`battle_done_${KINDS[i]}_png`, { x: 15, y: 136 + i * 46, width: 94, height: 14 }),
  [`$_valTxt${i}`]: label({
    x: 13,
    y: 112 + i * 46,
    width: 98,
    size: 19,
    textAlign: 'center',
    textColor: GameColor.$_DARK,
  }),
});
export const BattleTongjiItemSkin = skin(
  { width: 125, height: 260 },
  {
    _all: group(
      {},
      {
        $_iconBack: itemIcon({ x: 14, y: 6, hasTip: false }),
        ...(Object.assign({}, statisticsBar(0), statisticsBar(1), statisticsBar(2)) as Record<
          `$_stripVal${0 | 1 | 2}`,
          ReturnType<typeof image>
        > &
          Record<`$_valTxt${0 | 1 | 2}`, ReturnType<typeof label>>),
      },
    ),
  },
);
