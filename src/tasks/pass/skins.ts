import { digits, effect, remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, touch } from '../../framework/ui/widgets/looks/styles';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { amountParts } from '../../items/shop/amountParts';
import { claim } from '../claim';
import { ROW_SIZE } from './BraveConst';

const button = { width: 146, height: 50 };
const pieces = {
  $_btnBack: image('', button),
  $_btnLabel: image('', { x: 18, y: 7 }),
  $_light: effect('btn_light'),
  $_got: image(Pic.CLAIMED, { x: 14, y: -12 }),
};
const dark = { textColor: GameColor.$_DARK, bold: true };
const middle = { textAlign: 'center' as const, verticalAlign: 'middle' as const };
const onGround = { size: 22, textColor: 0xfff4d8 };

// Panel

const tab = (i: number) => ({ x: 211 + 126 * i, y: 1176 });
const tabRed = (i: number) => image(Pic.RED, { x: 315 + 126 * i, y: 1168, visible: false });

/** At the top, the season and what can be bought; below it, the levels or tasks of the selected tab. */
export const BravePanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _title: image('yzzl_title_png', { x: 24, y: 92 }),
    $_infoBtn: group(
      { x: 300, y: 102, width: 50, height: 50 },
      { _help: image(Pic.HELP, fill), _question: label({ ...buttonTextStyle, ...centre, size: 30, text: '?' }) },
    ),
    $_hintTxt: label({
      word: 'braveIV3',
      x: 32,
      y: 182,
      width: 380,
      ...onGround,
      textColor: GameColor.$_DEF,
      lineSpacing: 6,
    }),
    $_expTxt: label({ x: 32, y: 252, width: 380, ...onGround, size: 26, bold: true }),
    $_timeTxt: timeLabel('braveIV2', { x: 32, y: 292, width: 380, ...onGround }),
    $_buyLvBack: image(Pic.BUTTON_BLUE, { x: 32, y: 334, width: 170, height: 54 }),
    $_buyLvTxt: label({ x: 32, y: 334, width: 170, height: 54, ...middle, ...buttonTextStyle }),

    $_vipIcon: image('yzzl_zhanlin_01_png', { x: 456, y: 100, width: 220, height: 220 }),
    $_vipEffect: effect('bravevip', { x: 566, y: 210, visible: false }),
    $_buyVIPBack: image(Pic.LARGE_BUTTON, { x: 453, y: 326, width: 227, height: 68 }),
    $_buyVIPTxt: label({
      word: 'braveIV4',
      x: 453,
      y: 326,
      width: 227,
      height: 66,
      ...middle,
      ...buttonTextStyle,
      size: 30,
    }),

    _frame: image(Pic.PAGE, { x: 16, y: 404, width: 688, height: 742 }),
    $_bodyLayer: group({ x: 40, y: 426 }),

    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    _tabs: group(
      {},
      {
        $_tab1: image(Pic.TAB, tab(0)),
        $_tab2: image(Pic.TAB, tab(1)),
        $_tab3: image(Pic.TAB, tab(2)),
        $_tab4: image(Pic.TAB, tab(3)),
        $_tabLabel1: tabName('label_tab_jiangli1_png', 'label_tab_jiangli2_png', tab(0)),
        $_tabLabel2: tabName('label_tab_mrrw1_png', 'label_tab_mrrw2_png', tab(1)),
        $_tabLabel3: tabName('label_tab_mzrw1_png', 'label_tab_mzrw2_png', tab(2)),
        $_tabLabel4: tabName('label_tab_sltz1_png', 'label_tab_sltz2_png', tab(3)),
        $_tabRed1: tabRed(0),
        $_tabRed2: tabRed(1),
        $_tabRed3: tabRed(2),
        $_tabRed4: tabRed(3),
      },
    ),
  },
);

// Levels

const BODY = { width: 640, height: 698 };
const HEAD = 46;
const head = { y: 4, height: 36, size: 22, ...middle, textColor: GameColor.$_YELLOW, bold: true };
const paid = { x: 252, width: 216 };

export const BraveRewardViewSkin = skin(BODY, {
  _head: image(Pic.INSET, { width: 640, height: HEAD - 2 }),
  $_expHead: label({ word: 'braveIV7', x: 0, width: 112, ...head }),
  $_freeHead: label({ word: 'braveIV8', x: 112, width: 134, ...head }),
  $_vipHead: label({ word: 'braveIV9', ...paid, ...head }),
  $_lock: image(Pic.LOCK, { x: 436, y: 7, width: 26, height: 30 }),
  $_scroller: scrollerTT({ y: HEAD, width: 640, height: BODY.height - HEAD }),
});

const slot = (x: number) => ({ x, y: 25, width: 86, height: 90 });
const slots = [slot(136), slot(266), slot(368)] as const;
const slotEffect = ({ x, y, width, height }: (typeof slots)[number]) =>
  effect('', { x: x + width / 2, y: y + height / 2, scaleX: 0.88, scaleY: 0.88, visible: false });
const lock = ({ x, y }: (typeof slots)[number]) =>
  image(Pic.LOCK, { x: x + 56, y: y - 6, width: 36, height: 42, ...touch });

/**
 * A level: the experience it needs, the free reward, and the rewards of the paid track. The outer groups are moved to
 * layers that all items of the list share: see `ScrollerItem2`.
 */
export const BraveRewardItemSkin = skin(ROW_SIZE, {
  _backs: group(
    {},
    {
      _back: image('comS9_bg_3_png', { x: 108, y: 3, width: 532, height: 137 }),
      _paidBack: image('yzzl_jinjie_png', { ...paid, y: 9, height: 125 }),
      $_barBack: image('yzzl_jdt_01_png', { x: 46, width: 16 }),
      $_bar: image('yzzl_jdt_02_png', { x: 49, width: 10 }),
    },
  ),
  _badges: group(
    {},
    {
      $_badge: image('yzzl_zldj_02_png', { x: 10, y: 24, width: 88, height: 88 }),
      $_badgeEffect: effect('bravelv', { x: 54, y: 68, visible: false }),
      $_item1: itemIcon({ ...slots[0], hasInfoTip: true, minCount: 0 }),
      $_item2: itemIcon({ ...slots[1], hasInfoTip: true, minCount: 0 }),
      $_item3: itemIcon({ ...slots[2], hasInfoTip: true, minCount: 0 }),
    },
  ),
  _lights: group(
    {},
    { $_effect1: slotEffect(slots[0]), $_effect2: slotEffect(slots[1]), $_effect3: slotEffect(slots[2]) },
  ),
  _buttons: group(
    {},
    {
      $_lock1: lock(slots[1]),
      $_lock2: lock(slots[2]),
    },
  ),
  _texts: group(
    {},
    {
      $_needTxt: label({ x: 4, y: 112, width: 100, textAlign: 'center', size: 20, textColor: 0xfff4d8, stroke: 3 }),
    },
  ),
  _claim: group({}, { $_claim: claim({ x: 482, y: 46, canGo: true }, pieces) }),
});

// Tasks

export const BraveTaskViewSkin = skin(BODY, {
  _head: image(Pic.INSET, { width: 640, height: HEAD - 2 }),
  $_timeTxt: timeLabel('braveIV10', { ...head, x: 20, width: 600 }),
  $_scroller: scrollerTT({ y: HEAD, width: 640, height: BODY.height - HEAD }),
});

export const BraveTaskItemSkin = skin(ROW_SIZE, {
  _backs: group({}, { _back: image('comS9_bg_3_png', { y: 3, width: 640, height: 137 }) }),
  _state: group(
    {},
    {
      $_track: image(Pic.TRACK, { x: 136, y: 80, width: 316, height: 26 }),
      $_progress: image(Pic.BAR, { x: 139, y: 83, width: 310, height: 20 }),
    },
  ),
  _icons: group({}, { $_gains: gainRow({ x: 22, y: 22, width: 94, iconWidth: 94 }) }),
  _texts: group(
    {},
    {
      $_title: image(''),
      $_text: label({ x: 138, y: 38, width: 326, size: 24, ...dark }),
      $_count: label({ x: 136, y: 83, width: 316, textAlign: 'center', ...buttonTextStyle, size: 18 }),
    },
  ),
  _buttons: group({}, { $_claim: claim({ x: 478, y: 46 }, pieces) }),
});

// Purchase dialogs

const list = { x: 48, width: 564, iconWidth: 92, gap: 18, align: 'center' as const };

export const BraveBuyVIPTipSkin = skin(
  { width: 660, height: 752 },
  {
    _frame: image(Pic.PAGE, fill),
    $_back: remote({ x: 14, y: 14 }),
    $_title: image('yzzl_biaoti_png', { x: 190, y: 40 }),
    $_vipTxt: label({ x: 40, y: 134, width: 580, textAlign: 'center', ...onGround, size: 24 }),
    $_nowTxt: label({ word: 'braveIV14', x: 40, y: 212, width: 580, textAlign: 'center', ...onGround, size: 24 }),
    _nowFrame: image('comS9_yzzl_jlgkuang_png', { x: 30, y: 246, width: 600, height: 130 }),
    $_nowGains: gainRow({ ...list, y: 262, isReduced: true }),
    $_allTxt: label({ word: 'braveIV15', x: 40, y: 396, width: 580, textAlign: 'center', ...onGround, size: 24 }),
    _allFrame: image('comS9_yzzl_jlgkuang_png', { x: 30, y: 430, width: 600, height: 130 }),
    $_allGains: gainRow({ ...list, y: 446, isReduced: true }),
    $_noteTxt: label({
      word: 'braveIV16',
      x: 40,
      y: 586,
      width: 580,
      textAlign: 'center',
      size: 22,
      textColor: GameColor.$_DEF,
    }),
    $_buyBack: image(Pic.LARGE_BUTTON, { x: 200, y: 646, width: 260, height: 76 }),
    $_price: digits(NumImageConfig.$_TYPE_PRICE, { x: 332, y: 662, scaleX: 1.5, scaleY: 1.5, textAlign: 'right' }),
    $_buyLabel: image('label_btn2_goumai_png', { horizontalCenter: 0, y: 664 }),
    $_closeBtn: image(Pic.CLOSE, { x: 612, y: -16 }),
  },
);

export const BraveBuyLvTipSkin = skin(
  { width: 560, height: 540 },
  {
    _frame: image(Pic.PAGE, fill),
    $_title: label({
      word: 'braveIV5',
      y: 24,
      width: 560,
      textAlign: 'center',
      size: 30,
      bold: true,
      textColor: GameColor.$_YELLOW,
    }),
    _plate: image(Pic.ROW, { x: 28, y: 76, width: 504, height: 212 }),
    $_targetTxt: label({ x: 40, y: 96, width: 480, textAlign: 'center', size: 24, ...dark }),
    $_gains: gainRow({ x: 48, y: 146, width: 464, iconWidth: 92, gap: 12, align: 'center' }),
    ...amountParts,
    $_costIcon: remote({ x: 216, y: 390, width: 38, height: 38 }),
    $_costTxt: label({ x: 262, y: 396, width: 200, size: 24, textColor: GameColor.$_DEF }),
    $_buyBack: image(Pic.BUTTON, { x: 207, y: 450, ...button }),
    $_buyLabel: image('label_btn_goumai_png', { x: 225, y: 457, width: 110, height: 36 }),
    $_closeBtn: image(Pic.CLOSE, { x: 510, y: -16 }),
  },
);
