import { digits, figure } from '../../core/ui/componentParts';
import { custom, group, image, label, rect, skin, textInput, type Values } from '../../engine';
import { FigureAction } from '../../framework/anim/FigureAction';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { closeHint } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, fill, onLight, title, touch } from '../../framework/ui/widgets/looks/styles';
import { tabName } from '../../framework/ui/widgets/parts/tabName';
import { heroDetailParts } from '../../hero/screens/heroDetailParts';
import { itemIcon } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';
import { LookContext } from '../playercard/ArenaLookRole';
import { ChatConst } from './ChatConst';
import { Face } from './views/Face';

const face = (set: Values<Face>) => custom(Face, set);

// Main screen

const PAGE = { y: 51, height: 1040 };
const FOOT = PAGE.y + PAGE.height - 11;
const TAB = 126;
const tabPosition = (n: number) => ({ x: 85 + TAB * n, y: FOOT });
const tab = { width: TAB, height: 50, ...touch };
const count = { y: FOOT - 10, width: 30, size: 18, bold: true, textAlign: 'center', textColor: 0xffffff } as const;
const mark = { y: FOOT - 16, width: 30, height: 30 };
const INPUT = FOOT - 80;

export const ChatViewSkin = skin(
  { width: 720, height: FOOT + 74 },
  {
    _page: image(Pic.PAGE, { x: 0, ...PAGE, width: 719 }),
    _ribbon: image(Pic.RIBBON, { x: 189, y: 10 }),
    _title: image('label_chat_biaoti_png', { horizontalCenter: 0, y: 38 }),
    $_nobody: group(
      { x: 0, y: 340, width: 720, height: 220 },
      {
        _nobody: image(Pic.NOBODY, { horizontalCenter: 0, y: 0 }),
        _text: label({ word: 'chatQuiet', horizontalCenter: 0, y: 170, size: 22, textColor: GameColor.$_DEF }),
      },
    ),
    $_msgScroll: scrollerTT({ x: 10, y: 112, width: 700, height: INPUT - 130 }, { $_msgGroup: group({}) }),

    _field: image(Pic.INSET, { x: 12, y: INPUT - 10, width: 696, height: 76 }),
    $_faceButton: image('main_chatFace_png', { x: 24, y: INPUT, ...touch }),
    _inputBack: image(Pic.ROW, { x: 90, y: INPUT + 2, width: 460, height: 52 }),
    $_input: textInput({
      x: 106,
      y: INPUT + 7,
      width: 428,
      height: 42,
      size: 24,
      textColor: GameColor.$_DARK,
      promptColor: 0xa08a6c,
      maxChars: ChatConst.MAX_LENGTH,
    }),
    $_sendBack: image('main_chatButtonBack_png', { x: 562, y: INPUT + 2, ...touch }),
    $_sendIcon: image('main_chatButtonSkin_png', { x: 606, y: INPUT + 6 }),

    $_closeBtn: image('comN1_btn_back_01_png', { x: -9, y: FOOT, ...touch }),
    _tabs: group(
      {},
      {
        $_btnTab1: image(Pic.TAB, { ...tabPosition(0), ...tab }),
        $_btnTab2: image(Pic.TAB, { ...tabPosition(1), ...tab }),
        $_btnTab3: image(Pic.TAB, { ...tabPosition(2), ...tab }),
        $_btnTab4: image(Pic.TAB, { ...tabPosition(3), ...tab }),
        $_btnTab5: image(Pic.TAB, { ...tabPosition(4), ...tab }),
        $_btnLabel1: tabName('label_tab_chat_xitong_1_png', 'label_tab_chat_xitong_2_png', tabPosition(0)),
        $_btnLabel2: tabName('label_tab_chat_shijie_1_png', 'label_tab_chat_shijie_2_png', tabPosition(1)),
        $_btnLabel3: tabName('label_tab_chat_juntuan_1_png', 'label_tab_chat_juntuan_2_png', tabPosition(2)),
        $_btnLabel4: tabName('label_tab_chat_shiliao_1_png', 'label_tab_chat_shiliao_2_png', tabPosition(3)),
        $_btnLabel5: tabName('label_tab_chat_kuafu_1_png', 'label_tab_chat_kuafu_2_png', tabPosition(4)),
      },
    ),
    $_redGroup: group(
      { touchChildren: false },
      {
        $_red1: image(Pic.RED, mark),
        $_red2: image(Pic.RED, mark),
        $_red3: image(Pic.RED, mark),
        $_red4: image(Pic.RED, mark),
        $_red5: image(Pic.RED, mark),
        $_txt1: label(count),
        $_txt2: label(count),
        $_txt3: label(count),
        $_txt4: label(count),
        $_txt5: label(count),
      },
    ),
    $_boxLayer: group({}),
  },
);

// Messages

const BUBBLE = 28;
const nick = { y: 6, size: 20, textColor: 0xffe2a8 };
const time = { y: 8, size: 18, textColor: 0x93a7d6 };
const { $_TYPE_VIP1, $_TYPE_VIP_LABEL } = NumImageConfig;
const vip = digits($_TYPE_VIP1, { y: 8, sign: $_TYPE_VIP_LABEL });
const messageStyle = { size: 22, textColor: GameColor.$_DARK };

export const ChatOtherRoleContentSkin = skin(
  { width: 700, height: 100 },
  {
    $_head: portrait({ x: 10, y: 10, width: 70, from: LookContext.CHAT }),
    $_vipImg: image('', { x: 97, y: 4 }),
    $_nicktxt: label(nick),
    $_vipNum: vip,
    $_timeTxt: label(time),
    $_back2: image('main_chatSaid_png', { x: 97, y: BUBBLE }),
    $_txt: label(messageStyle),
    $_face: face({ x: 102, y: 35, scaleX: 0.6, scaleY: 0.6 }),
  },
);
export const ChatSelfRoleContentSkin = skin(
  { width: 700, height: 100 },
  {
    $_head: portrait({ x: 620, y: 10, width: 70 }),
    $_vipImg: image('', { y: 4 }),
    $_nicktxt: label(nick),
    $_vipNum: vip,
    $_timeTxt: label(time),
    $_back2: image('main_chatOwn_png', { y: BUBBLE }),
    $_txt: label(messageStyle),
    $_face: face({ x: 530, y: 35, scaleX: 0.6, scaleY: 0.6 }),
  },
);

/** A message from the server. */
export const ChatContentItemSkin = skin(
  { width: 700, height: 50 },
  {
    $_back: image('main_chatNotice_png', { x: 10, width: 680, height: 45 }),
    $_tip: image('', { x: 22, y: 9 }),
    $_txt: label({ x: 94, y: 11, width: 584, size: 20, lineSpacing: 4, textColor: GameColor.$_DARK }),
  },
);

/** A row in the list of private conversations. */
export const ChatPrivateContentSkin = skin(
  { width: 700, height: 122 },
  {
    $_back: image(Pic.ROW, { x: 10, width: 680, height: 114, ...touch }),
    $_back3: portrait({ x: 32, y: 22, width: 70 }),
    $_vipImg: image('', { x: 126, y: 5 }),
    $_nicktxt: label({ ...onLight, y: 5, size: 24, textColor: GameColor.$_ORANGE }),
    $_vipNum: vip,
    $_timeTxt: label({ y: 10, size: 18, textColor: 0x8a7558 }),
    $_mask: rect({ x: 126, y: 38, width: 550, height: 72 }),
    _texts: group(
      { mask: '$_mask' },
      {
        $_txt2: label({ x: 126, y: 44, size: 18, textColor: 0x8a7558 }),
        $_txt1: label({ x: 126, y: 74, size: 20, textColor: GameColor.$_DARK }),
      },
    ),
  },
);

// Parts outside the chat screen

/** The chat button. The positions of its parts are relative to its upper left corner. */
export const ChatIconSkin = skin(
  {},
  {
    $_touchGroup: group(
      { width: 67, height: 67, ...touch, touchChildren: false },
      {
        $_figure: figure({ x: 35, y: 65, look: 'liaotianrukou', rest: FigureAction.$_XINGXIAOXI }),
        _word: label({ ...buttonTextStyle, x: 0, y: 45, width: 70, size: 18, textAlign: 'center', text: '聊天' }),
        $_red: image(Pic.RED, { x: 42, y: -18, width: 30, height: 30, visible: false }),
        $_chatNumText: label({ ...count, x: 42, y: -12 }),
      },
    ),
  },
);

export const SysNoticeViewSkin = skin(
  { width: 640, height: 44 },
  {
    $_ani: group({}),
    _bar: image('main_chatNews_png', { x: 16, width: 590, height: 44 }),
    $_maskLayer: rect({ x: 64, width: 576, height: 44 }),
    // At the left edge of the mask, because the bar disappears when the text has scrolled past x 0.
    _texts: group(
      { x: 64, mask: '$_maskLayer' },
      { $_txt: label({ y: 10, size: 22, bold: true, textColor: GameColor.$_DARK }) },
    ),
  },
);

export const GMNoticeViewSkin = skin(
  { width: 640, height: 620 },
  {
    $_back: image(Pic.DIALOG, { ...fill, ...touch }),
    $_txtTitle: label(title),
    _paper: image(Pic.INSET, { x: 36, y: 84, width: 568, height: 492 }),
    $_scroller: scrollerTT(
      { x: 56, y: 104, width: 528, height: 452 },
      {
        _texts: group(
          {},
          { $_txtContent: label({ width: 528, size: 22, lineSpacing: 8, textColor: GameColor.$_DEF }) },
        ),
      },
    ),
    $_bottomLayer: closeHint({ y: 620 }),
  },
);

/** An item of the hero's equipment, which is in two columns beside him. */
const worn = (x: number, n: number) => itemIcon({ x, y: 206 + 96 * n, scaleX: 0.86, scaleY: 0.86 });
export const SharedHeroViewSkin = skin(
  { width: 720, height: 1280 },
  {
    ...heroDetailParts,
    $_items: group(
      {},
      {
        $_item1: worn(26, 0),
        $_item2: worn(26, 1),
        $_item3: worn(26, 2),
        $_item4: worn(608, 0),
        $_item5: worn(608, 1),
        $_item6: worn(608, 2),
      },
    ),
  },
);
