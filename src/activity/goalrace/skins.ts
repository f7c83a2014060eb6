import { effect, figure, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  fill,
  outlined,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';
import { claim } from '../../tasks/claim';

const dark = { size: 22, textColor: GameColor.$_DARK };
const bright = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const VALUE = 0x9a4a10;

// Goals

export const qmzm1Skin = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote(),
    $_leftTime: timeLabel('activityIV12', { ...bright, x: 24, y: 8 }),
    $_tips: group(
      { x: 660, y: 0, width: 44, height: 44 },
      {
        _help: image(Pic.HELP, { ...fill, ...touch }),
        _question: label({ ...buttonTextStyle, ...centre, size: 26, text: '?' }),
      },
    ),
    $_rankEff: effect('quanming_rank_eff', { x: 652, y: 110, scaleX: 0.9, scaleY: 0.9 }),
    $_rankBtn: image('qmzm_rank_png', { x: 613, y: 70, ...touch }),
    $_ranktext: label({ ...buttonTextStyle, x: 600, y: 146, width: 104, size: 22, textAlign: 'center' }),
    _frame: image(Pic.PAGE, { x: 10, y: 206, width: 700, height: 680 }),
    $_scroller: scrollerTT({ x: 28, y: 220, width: 665, height: 652 }),
  },
);

export const qmzm2Skin = skin(
  { width: 665, height: 172 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 664, height: 166 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 24, y: 54, width: 448 }) }),
    _texts: group(
      {},
      {
        $_configLabel: label({ ...dark, x: 24, y: 16, size: 24, bold: true }),
        $_progressLabel: label({ ...dark, x: 484, y: 40, width: 166, textAlign: 'center' }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 494, y: 80, canGo: true, openLabel: 'label_btn_qianwan1_png' }) }),
  },
);

// Ranking

/** Area of a player on the podium: his figure, with his name below it. */
const podiumPosition = (x: number, y: number) => ({ x: x - 100, y: y - 170, width: 200, height: 206, from: 0 });
const feet = figure({ x: 100, y: 166, scaleX: 0.5, scaleY: 0.5 });
const name = label({ ...outlined, y: 174, width: 200, textAlign: 'center', size: 22, textColor: GameColor.$_YELLOW });
const heading = (x: number, y: number) => label({ ...bright, x, y, size: 20 });

/**
 * Podium in front of a banner of the given height. The list of ranks with their rewards and the player's own rank are
 * below it.
 */
const board = (height: number) => ({
  $_second: player(podiumPosition(160, height - 52), { _second: feet, $_secondname: name }),
  $_third: player(podiumPosition(558, height - 52), { _third: feet, $_thirdname: name }),
  $_first: player(podiumPosition(365, height - 62), { _first: feet, $_firstname: name }),
  _page: image(Pic.PAGE, { x: 10, y: height + 4, width: 700, height: 514 }),
  $_des1: heading(56, height + 18),
  $_des2: heading(208, height + 18),
  $_des3: heading(268, height + 18),
  $_des4: heading(490, height + 18),
  $_scroller: scrollerTT({ x: 40, y: height + 46, width: 640, height: 464 }),
  _ownBack: image(Pic.BRIGHT, { x: 10, y: height + 520, width: 700, height: 96 }),
  $_myrankImage: place(
    { x: 14, y: height + 530, width: 96, height: 76, none: 'qmzmIV8' },
    { _medal: image('', centre), _rank: label({ ...dark, ...centre, size: 26, bold: true }) },
  ),
  $_myIcon: portrait({ x: 116, y: height + 532, width: 72 }),
  $_des0: label({ ...dark, x: 200, y: height + 536, size: 20 }),
  $_myname: label({ ...dark, x: 200, y: height + 566, bold: true }),
  $_myGains: gainRow({ x: 410, y: height + 522, width: 285, iconWidth: 88, gap: 7 }),
  $_rankdes0: label({ ...dark, x: 404, y: height + 536, size: 20 }),
  $_rankdes1: label({ ...dark, x: 404, y: height + 566, width: 290, size: 20 }),
});

export const qmzmRankSkin = skin(
  { width: 720, height: 980 },
  {
    _dialog: image(Pic.DIALOG, fill),
    _inside: group({ y: 26, width: 720, height: 930 }, { $_banner: remote({ x: 16 }), ...board(300) }),
    $_closetbtn: wideCloseButton,
  },
);
export const qmzmRankSkin1 = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote({ x: 10 }),
    ...board(270),
    $_timetext: timeLabel('activityIV12', { ...bright, x: 24, y: 8 }),
  },
);

export const qmzmRankItemSkin = skin(
  { width: 640, height: 116 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 112 }) }),
    _places: group({}, { $_rankImage: place({ x: 4, y: 18 }) }),
    _players: group(
      {},
      {
        $_player: player(
          { width: 640, height: 112, from: 0, emptyText: 'qmzmIV10' },
          {
            _portrait: portrait({ x: 80, y: 16, width: 80 }),
            $_rankname: label({ ...dark, x: 168, y: 26, size: 20, bold: true }),
          },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_rankscore: label({ ...dark, x: 168, y: 62, bold: true, textColor: VALUE }),
        $_destext: label({ ...dark, x: 86, y: 0, width: 216, height: 112, verticalAlign: 'middle', size: 19 }),
        $_rest: label({
          ...dark,
          x: 4,
          y: 0,
          width: 76,
          height: 112,
          textAlign: 'center',
          verticalAlign: 'middle',
          bold: true,
        }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 310, y: 15, width: 322, iconWidth: 78, gap: 44 }) }),
  },
);

export const qmzmMainTipsSkin = skin(
  { width: 262, height: 52 },
  {
    // Further up than the position of the message, where it would cover the main-line task
    _message: group(
      { y: -106, width: 262, height: 52 },
      {
        $_btnBack: image(Pic.INSET, { ...fill, ...touch }),
        $_btnLabel: label({ ...bright, left: 18, verticalCenter: 0 }),
        $_closeBtn: image(Pic.CLOSE, { right: -8, top: -4, width: 44, height: 44, ...touch }),
      },
    ),
  },
);
