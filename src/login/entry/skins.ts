import { custom, group, image, label, scroller, skin, textInput } from '../../engine';
import { BaseVScrollerList } from '../../framework/ui/widgets/lists/BaseVScrollerList';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, title } from '../../framework/ui/widgets/looks/styles';
import { portrait } from '../portrait/player';

const onScenery = { textColor: GameColor.$_WHITE, stroke: 2, strokeColor: 0x1a1030 };

/** The view aligns `$_layoutGroup` with the bottom of the screen. */
export const LoginViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_bgLayer: group({}, {}),
    $_mainGroup: group({ width: 720, height: 1280 }, {}),
    $_noticGroup: group(
      { x: 624, y: 240 },
      {
        $_btn0Back: image('login_icon_notice_png'),
        $_btn0Label: image(Pic.BAND, { x: -6, y: 68, width: 90, height: 26 }),
        $_btn0Label1: image('label_login_notice_png', { x: 9, y: 64, width: 60, height: 32 }),
      },
    ),
    _home: group(
      { x: 624, y: 350 },
      {
        $_btn1Back: image('login_icon_home_png'),
        $_btn1Label: image(Pic.BAND, { x: -6, y: 68, width: 90, height: 26 }),
        $_btn1Label1: image('label_login_home_png', { x: 9, y: 64, width: 60, height: 32 }),
      },
    ),
    _account: group(
      { x: 624, y: 460 },
      {
        $_btn2Back: image('login_icon_account_png'),
        $_btn2Label: image(Pic.BAND, { x: -6, y: 68, width: 90, height: 26 }),
        $_btn2Label1: image('label_login_account_png', { x: 9, y: 64, width: 60, height: 32 }),
      },
    ),
    $_layoutGroup: group(
      { width: 720, height: 440 },
      {
        $_groupDebug: group(
          { x: 130, y: 0, width: 460, height: 56 },
          {
            _inputBack: image('comS9_login_di_png', { ...fill, alpha: 0.8 }),
            $_tagTxt: label({ word: 'loginIV10', ...onScenery, left: 24, verticalCenter: 0, size: 24 }),
            $_inputClient: textInput({
              x: 100,
              y: 8,
              width: 330,
              height: 40,
              size: 26,
              textColor: GameColor.$_WHITE,
            }),
          },
        ),
        $_serverListGroup: group(
          { x: 130, y: 68, width: 460, height: 60 },
          {
            $_serverBack: image('comS9_login_di_png', { ...fill, touchEnabled: true }),
            $_icon: image('', { x: 22, y: 18, width: 24, height: 24 }),
            $_txtServer: label({ x: 60, verticalCenter: 0, size: 26, textColor: GameColor.$_WHITE }),
            $_txtClick: label({ right: 24, verticalCenter: 0, size: 22, textColor: GameColor.$_YELLOW }),
          },
        ),
        $_btnEnter: image('login_enterchoose_btnStart_png', { horizontalCenter: 0, y: 150, touchEnabled: true }),
        _consent: group(
          { horizontalCenter: 0, y: 262, layout: 'horizontal', gap: 10, verticalAlign: 'middle' },
          {
            $_gou: image('', { width: 44, height: 44, touchEnabled: true }),
            $_des: label({ ...onScenery, size: 22 }),
          },
        ),
      },
    ),
  },
);

export const ServerSelectViewSkin = skin(
  { width: 640, height: 926 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '选择服务器' }),
    $_groupList: custom(BaseVScrollerList, { x: 26, y: 90 }),
    $_itemList: custom(BaseVScrollerList, { x: 200, y: 90 }),
    $_none: label({ word: 'loginNoRoles', x: 200, y: 250, width: 411, size: 24, textAlign: 'center', visible: false }),
    $_btnClose: image(Pic.CLOSE, { right: -8, top: -12, touchEnabled: true }),
  },
);

export const ServerGroupItemSkin = skin(
  { width: 158, height: 64 },
  {
    $_back: image(Pic.STRETCHED_BUTTON, fill),
    $_name: label({ ...centre, size: 22, bold: true, textColor: GameColor.$_WHITE }),
  },
  { states: { down: { $_back: { source: 'comS9_btn1_2_png' }, $_name: { textColor: GameColor.$_DARK } } } },
);

export const ServerItemSkin = skin(
  { width: 411, height: 78 },
  {
    _back: image(Pic.ROW, fill),
    $_icon: image('', { x: 256, verticalCenter: 0 }),
    $_txtServer: label({ x: 20, verticalCenter: 0, size: 24, bold: true, textColor: GameColor.$_DARK }),
    $_txtServer1: label({ x: 76, y: 12, size: 22, bold: true, textColor: GameColor.$_DARK }),
    $_txtName: label({ x: 76, y: 44, size: 18, textColor: GameColor.$_DARK }),
    $_txtLevel: label({ right: 18, y: 44, size: 18, textColor: GameColor.$_DARK }),
    $_has: image('login2_has_png', { x: 332, y: 21 }),
    $_head: portrait({ x: 5, y: 8, width: 60 }),
  },
);

export const ServerNoticeSkin = skin(
  { width: 600, height: 840 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_tagTxt: label({ ...title, word: 'commonIV146' }),
    _paper: image(Pic.ROW, { left: 28, right: 28, top: 82, bottom: 110 }),
    $_scroller: scroller(
      { x: 48, y: 100, width: 504, height: 612 },
      {
        _page: group(
          {},
          { $_noticeLabel: label({ width: 504, size: 22, lineSpacing: 8, textColor: GameColor.$_DARK }) },
        ),
      },
    ),
    $_itemGroup: group({ x: 28, y: 560, width: 544, height: 170 }, { _itemBack: image('comS9_login_di_png', fill) }),
    $_item0: group({ x: 52, y: 594 }, {}),
    $_closeNoticeBtn: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, bottom: 28, touchEnabled: true }),
    _close: image('label_btn_zhidaole_png', { horizontalCenter: 0, bottom: 44 }),
    $_closeBtn: image(Pic.CLOSE, { right: -8, top: -12, touchEnabled: true }),
  },
);

export const YinsiSkin = skin(
  { width: 640, height: 960 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_title: label(title),
    _paper: image(Pic.ROW, { left: 28, right: 28, top: 82, bottom: 110 }),
    _scroller: scroller(
      { x: 48, y: 100, width: 544, height: 732 },
      { _page: group({}, { $_des: label({ width: 544, size: 22, lineSpacing: 8, textColor: GameColor.$_DARK }) }) },
    ),
    $_button: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, bottom: 28 }),
    $_text: label({ word: 'pelaskIV7', ...buttonTextStyle, horizontalCenter: 0, bottom: 48 }),
  },
);

export const YinsiTipSkin = skin(
  { width: 560, height: 300 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_txtDesc1: label({
      left: 50,
      right: 50,
      top: 60,
      size: 26,
      lineSpacing: 10,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    $_btn1Back: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, bottom: 36 }),
    $_btn1Label: image('label_btn_tongyi_png', { horizontalCenter: 0, bottom: 52 }),
  },
);
