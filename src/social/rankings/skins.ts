import { effect, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, closeButton, fill, outlined, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { wornTitle } from '../../growth/titles/wornTitle';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait } from '../../login/portrait/player';
import { claim } from '../../tasks/claim';
import { place } from './place';

const PAPER = 'comS9_bg_3_png';
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
/** Height of the currency bar. */
const TOP = 66;
const foot = { bottom: 14, left: 12, ...touch };

export const RankPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_body: group(fill),
    $_closeBtn: image(Pic.BACK, foot),
  },
);

// List of rankings

export const RankTypeViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _title: image('label_phb_png', { horizontalCenter: 0, top: TOP + 8 }),
    $_help: image(Pic.HELP, { right: 16, top: TOP + 2, width: 54, height: 54, ...touch }),
    $_scroller: scrollerTT({ x: 0, top: TOP + 66, bottom: 104, width: 720 }),
  },
);

const act = { y: 190 };
/** A row in the list of rankings, with the first player of the ranking. */
export const RankTypeItemSkin = skin(
  { width: 720, height: 259 },
  {
    $_layerGroup: group(touch, { $_back: remote({ x: 8 }) }),
    _texts: group(
      {},
      {
        $_title: image('', { x: 54, y: 12 }),
        $_name: label({ ...outlined, x: 166, y: 82, size: 26, textColor: GameColor.$_YELLOW }),
        $_value: label({ ...outlined, ...bright, x: 166, y: 118 }),
        $_guild: label({ ...outlined, ...bright, x: 166, y: 150, size: 20 }),
      },
    ),
    _portraits: group({}, { $_portrait: portrait({ x: 34, y: 76, width: 112 }) }),
    _buttons: group(
      {},
      {
        $_lookBtn: wordButton('查看', { ...act, x: 242, back: Pic.BUTTON_BLUE }),
        $_likeBtn: wordButton('点赞', { ...act, x: 396 }),
        $_redPoint0: redMark(522, 182),
        $_awardBtn: wordButton('奖励', { ...act, x: 550, back: Pic.BUTTON_BLUE }),
        $_redPoint: redMark(676, 182),
      },
    ),
    _locks: group(
      {},
      {
        $_lockGroup: group(
          { x: 8, width: 704, height: 250, ...touch },
          {
            _shade: rect({ width: 704, height: 250, radius: 14, color: 0x0d0a20, alpha: 0.72 }),
            _lock: image(Pic.LOCK, { ...centre, verticalCenter: -24 }),
            $_lockTxt: label({ ...outlined, ...bright, horizontalCenter: 0, y: 146, size: 24 }),
          },
        ),
      },
    ),
  },
);

// A single ranking

const HEAD = 100;
export const RankDetailViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _gift: effect('phb_gift', { x: 620, y: 154 }),
    $_title: image('', { horizontalCenter: 0, top: TOP + 8 }),
    $_myRank: label({ ...outlined, horizontalCenter: 0, top: TOP + 82, size: 26, textColor: GameColor.$_YELLOW }),
    $_myValue: label({ ...outlined, ...bright, horizontalCenter: 0, top: TOP + 122 }),
    $_awardGroup: group({ x: 570, y: 104, width: 100, height: 100, ...touch }),
    $_redPoint: redMark(650, 112),
    $_scroller: scrollerTT({ x: 2, top: TOP + 74 + HEAD, bottom: 104, width: 715 }),
    _foot: image(Pic.BOTTOM_BAR, { left: -80, right: -80, bottom: 0, height: 96 }),
    $_backBtn: image(Pic.BACK, foot),
  },
);
export const RankDetailItemSkin = skin(
  { width: 715, height: 148 },
  {
    _backs: group({}, { $_back: image(PAPER, { x: 10, y: 2, width: 695, height: 142 }) }),
    _places: group({}, { $_place: place({ x: 24, y: 36 }) }),
    _players: group(
      {},
      {
        $_userInfo: player(
          { x: 108, y: 2, width: 400, height: 142, from: 3 },
          {
            $_icon: portrait({ x: 6, y: 20, width: 100 }),
            $_name: label({ ...dark, x: 124, y: 20, size: 24, bold: true }),
          },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_value: label({ ...dark, x: 232, y: 60, bold: true, textColor: 0x9a4a10 }),
        $_guild: label({ ...dark, x: 232, y: 96, size: 20 }),
        $_titleImg: wornTitle({ x: 520, y: 26, scaleX: 0.7, scaleY: 0.7 }),
      },
    ),
  },
);

// Stages of a ranking: values, such as a power of 100,000. Every player who reaches one can claim a reward

const frame = image(Pic.DIALOG, { ...fill, ...touch });
export const RankAwardViewSkin = skin(
  { width: 680, height: 1060 },
  {
    _frame: frame,
    $_title: image('', { horizontalCenter: 0, top: 18 }),
    $_scroller: scrollerTT({ x: 40, y: 88, width: 600, height: 868 }),
    $_claimAll: wordButton('label_pxb_yjlq_png', { horizontalCenter: 0, bottom: 36 }),
    $_closeBtn: closeButton,
  },
);
const GAIN = 98;
export const RankAwardItemSkin = skin(
  { width: 600, height: 263 },
  {
    _backs: group({}, { $_back: image('', { width: 600, height: 255 }) }),
    _texts: group(
      {},
      {
        $_condTxt: label({ ...dark, x: 24, y: 18, size: 26, bold: true }),
        $_tagTxt: label({ word: 'rankIV11', ...dark, x: 24, y: 76, size: 20 }),
        $_noRank: image('pxb_noRank_png', { x: 132, y: 64, width: 150, height: 44 }),
        $_name: label({ ...dark, x: 202, y: 74, bold: true }),
      },
    ),
    _portraits: group({}, { $_portrait: portrait({ x: 135, y: 61, width: 50 }) }),
    _icons: group(
      {},
      {
        $_gains: gainRow({ x: 22, y: 132, width: 410, iconWidth: GAIN, gap: 103 - GAIN }),
      },
    ),
    _buttons: group(
      {},
      {
        $_detailBtn: wordButton('前五名', { x: 434, y: 58, back: Pic.BUTTON_BLUE }),
        $_claim: claim({ x: 434, y: 160, canGo: true, openLabel: 'label_btn_wwc_png' }),
      },
    ),
  },
);

// The first players who reached a stage of a ranking

export const RankWinnerViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_closeRect: rect({ ...fill, alpha: 0, ...touch }),
    _dialog: group(
      // Low enough to cover the button of the window behind it
      { horizontalCenter: 0, verticalCenter: 32, width: 640, height: 930 },
      {
        _frame: frame,
        _caption: label({ ...title, text: '最先达成的玩家' }),
        $_scroller: scrollerTT({ x: 30, y: 90, width: 580, height: 804 }),
      },
    ),
  },
);
export const RankWinnerItemSkin = skin(
  { width: 580, height: 160 },
  {
    _backs: group({}, { _back: image(PAPER, { width: 580, height: 152 }) }),
    _places: group({}, { $_place: place({ x: 18, y: 38 }) }),
    _portraits: group({}, { $_portrait: portrait({ x: 112, y: 22, width: 108 }) }),
    _texts: group(
      {},
      {
        _plate: image('comS9_bg_36_png', { x: 236, y: 30, width: 60, height: 34 }),
        $_level: label({ ...outlined, x: 236, y: 36, width: 60, textAlign: 'center', size: 20, textColor: 0xffffff }),
        $_name: label({ ...dark, x: 308, y: 34, size: 24, bold: true }),
        $_time: label({ ...dark, x: 238, y: 92, size: 20 }),
      },
    ),
  },
);
