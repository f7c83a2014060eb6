import { digits, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, fill, outlined, screenBackdrop, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 22, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;

const MAP = { width: 1080, height: 1280 };

export const fyyw1Skin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_scroller: scrollerTT(
      { width: 720, height: MAP.height, scrollPolicyH: 'on', scrollPolicyV: 'off' },
      {
        _land: group(MAP, {
          $_bgLayer: group({ ...MAP, ...touch }, { $_back: remote() }),
          $_cityLayer: group(MAP),
        }),
      },
    ),
    _countBack: image(Pic.SHADE, { x: 140, y: 66, width: 440, height: 44 }),
    $_dextext: label({ ...yellow, y: 75, width: 720, ...middle }),
    $_tipbtn: image(Pic.HELP, { x: 650, y: 62, width: 54, height: 54, ...touch }),
    $_toLeftImg: image(Pic.ARROW, { x: 6, y: 470, width: 48, height: 46, scaleX: -1, anchorX: 48, ...touch }),
    $_toRightImg: image(Pic.ARROW, { x: 666, y: 470, width: 48, height: 46, ...touch }),

    _panel: image(Pic.DIALOG, { x: 4, y: 930, width: 712, height: 254 }),
    $_dragonboneLayer: group({ touchChildren: false }, { $_boss: figure() }),
    $_fightTitle: image(Pic.POWER, { x: 84, y: 1122, width: 32, height: 32 }),
    $_power: digits($_TYPE_FIGHT2, { x: 120, y: 1126, scaleX: 0.8, scaleY: 0.8 }),
    $_bosslevel: label({ ...light, x: 270, y: 962 }),
    $_bossname: label({ ...yellow, x: 270, y: 994, size: 28 }),
    $_timetext: label({ ...light, x: 270, y: 1042, width: 420 }),
    $_lookbtn: wordButton('奖励预览', { x: 274, y: 1088, width: 184, height: 64, back: Pic.BUTTON_BLUE }),
    $_btn0: image(Pic.BUTTON, { x: 511, y: 1088, width: 196, height: 64, ...touch }),
    $_btn1: image('', { y: 1100 }),
    $_closebtn: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
  },
);

const SLOT = { x: 22, y: 22, width: 80, height: 80 };
const stamp = (source: string) => image(source, { x: 20, y: 26, width: 84, height: 72, visible: false });
const badge = (source: string) => image(source, { x: 24, y: 24, width: 76, height: 28, visible: false });
/** A point of the map, which players take from monsters or from each other. */
export const fyyw3Skin = skin(
  { width: 124, height: 150 },
  {
    $_head: remote(SLOT),
    _frame: image('ffyw_frame_png', { x: 14, y: 14, width: 96, height: 96 }),
    $_grayImg: image(Pic.DARKNESS, { ...SLOT, alpha: 0.6, visible: false }),
    $_lock: image(Pic.LOCK, { x: 38, y: 28, width: 48, height: 52, visible: false }),
    $_yifengyin: stamp('ffyw_yifengyin_png'),
    $_yitaopao: stamp('ffyw_yitaopao_png'),
    $_yizhanlin: stamp('ffyw_yizhanlin_png'),
    $_zhanlinzhong: stamp('ffyw_zhanlinzhong_png'),
    $_wodezhanlin: stamp('ffyw_wodezhanlin_png'),
    $_xuanzhong: image(Pic.CHOSEN, { x: 12, y: 12, width: 100, height: 100, visible: false }),
    _levelBack: image(Pic.DARKNESS, { x: 22, y: 84, width: 80, height: 20, alpha: 0.6 }),
    $_leveltext: label({ ...outlined, x: 12, y: 84, width: 100, size: 18, textColor: GameColor.$_YELLOW, ...middle }),
    $_bloodbarbg: image(Pic.TRACK, { x: 25, y: 112, width: 74, height: 16 }),
    $_bloodbar: image('comS9_Progress_red_png', { x: 28, y: 114, width: 68, height: 12 }),
    $_bloodtext: label({ ...outlined, x: 12, y: 110, width: 100, size: 18, textColor: 0xffffff, ...middle }),
    $_viplevel: label({ ...outlined, x: -18, y: 110, width: 160, size: 18, textColor: GameColor.$_DEF, ...middle }),
    $_itemlayer: group(
      { y: -22 },
      {
        $_gain0: itemIcon({ x: 25, y: -20, width: 49, minCount: 0 }),
        $_gain1: itemIcon({ x: 75, y: -20, width: 49, minCount: 0 }),
      },
    ),
    $_tuijian: badge('ffyw_tuijian_png'),
    $_beiqiang: badge('ffyw_beiqiang_png'),
    $_touchLayer: image('', { width: 124, height: 132, ...touch }),
  },
);

// Challenge

const GAINS = { iconWidth: 78, gap: 12 };
/** Comments of players fly across the picture of the boss. They are visible only inside this area. */
const COMMENTS = { x: 44, y: 270, width: 632, height: 200, color: 0 };
const mark = (source: string) => image(source, { x: 486, y: 424, width: 170, height: 134, visible: false });
const row = (n: number) => image('', { x: 285, y: [843, 908, 975][n - 1], ...touch });
export const fyyw2Skin = skin(
  { width: 720, height: 1280 },
  {
    _touch: image('', { x: 28, y: 220, width: 664, height: 900 }),
    $_back: remote({ x: 28, y: 220 }),
    $_boss: figure({ x: 360, y: 525, scaleX: 0.8, scaleY: 0.8 }),
    $_bosstextbg: image(Pic.SHADE, { x: 190, y: 236, width: 340, height: 40 }),
    $_bosslevel: label({ ...light, x: 210, y: 245 }),
    $_bossname: label({ ...yellow, x: 290, y: 244, width: 230, ...middle }),
    $_fightTitle: image(Pic.POWER, { x: 300, y: 556, width: 34, height: 34 }),
    $_power: digits($_TYPE_FIGHT2, { x: 340, y: 562 }),
    $_bloodbarbg: image(Pic.TRACK, { x: 243, y: 528, width: 234, height: 24 }),
    $_bloodbar: image('comS9_Progress_red_png', { x: 247, y: 531, width: 226, height: 18 }),
    $_bloodtext: label({ ...outlined, x: 243, y: 530, width: 234, size: 19, textColor: 0xffffff, ...middle }),
    $_yifengyin: mark('ffyw_yifengyin_png'),
    $_yizhanlin: mark('ffyw_yizhanlin_png'),
    $_wodezhanlin: mark('ffyw_wodezhanlin_png'),
    $_yitaopao: mark('ffyw_yitaopao_png'),
    $_zhanlinzhong: mark('ffyw_zhanlinzhong_png'),

    $_des1: label({ word: 'ffywIV6', ...light, x: 62, y: 620, bold: true }),
    $_scrollerContain0: gainRow({ x: 62, y: 654, width: 280, ...GAINS }),
    $_des2: label({ word: 'ffywIV7', ...light, x: 376, y: 620, bold: true }),
    $_scrollerContain1: gainRow({ x: 376, y: 654, width: 280, ...GAINS }),
    _line: image(Pic.LINE, { x: 56, y: 756, width: 608 }),

    $_des0: label({ word: 'ffywIV5', ...light, x: 50, y: 790, width: 200, bold: true, ...middle }),
    // Portrait of an unknown player: its background and the head
    $_kong: group({ x: 86, y: 835 }, { $_hidden0: remote(), $_hidden1: remote({ x: 5, y: 5 }) }),
    $_holder: portrait({ x: 96, y: 845, width: 90 }),
    $_playername: label({ ...light, x: 50, y: 954, width: 200, ...middle }),
    $_playerlevel: label({ ...light, x: 50, y: 984, width: 200, size: 20, ...middle }),
    $_headLayer: image('', { x: 60, y: 830, width: 180, height: 180, ...touch }),
    _shoutTag: label({ ...light, x: 285, y: 790, width: 364, bold: true, text: '喊话', ...middle }),
    $_choose1: row(1),
    $_choose2: row(2),
    $_choose3: row(3),
    $_choosetext1: label({ ...dark, x: 300, y: 851, width: 340 }),
    $_choosetext2: label({ ...dark, x: 300, y: 916, width: 340 }),
    $_choosetext3: label({ ...dark, x: 300, y: 983, width: 340 }),

    $_btn0: wordButton('', { x: 262, y: 1036, width: 196, height: 66 }),
    $_itemBack: image(Pic.INSET, { x: 494, y: 1046, width: 160, height: 46 }),
    $_item: image('', { x: 500, y: 1049, width: 40, height: 40 }),
    $_itemcount: label({ ...light, x: 546, y: 1058, width: 64 }),
    $_jiabtn0: image(Pic.ADD, { x: 612, y: 1049, width: 40, height: 40, ...touch }),
    _comments: rect(COMMENTS),
    $_txtLayer: group({ y: 70, width: 720, height: 1280, touchChildren: false, mask: '_comments' }),
    $_closebtn: image(Pic.CLOSE, { x: 646, y: 204, ...touch }),
  },
);
export const fyywdanmuskin = skin({ height: 30 }, { $_txt: label({ ...yellow, size: 26 }) });

// Possible rewards of a point on the map

export const fyyw4Skin = skin(
  { width: 620, height: 460 },
  {
    _frame: image(Pic.DIALOG, fill),
    _caption: label({ ...title, text: '奖励预览' }),
    $_des1: label({ word: 'ffywIV6', ...light, x: 50, y: 84, bold: true }),
    $_scrollerContain0: gainRow({ x: 50, y: 116, width: 520, ...GAINS }),
    $_des2: label({ word: 'ffywIV7', ...light, x: 50, y: 216, bold: true }),
    $_scrollerContain1: gainRow({ x: 50, y: 248, width: 520, ...GAINS }),
    $_sureBtn: wordButton('label_btn_ok_png', { horizontalCenter: 0, y: 366 }),
    $_close: closeButton,
  },
);
