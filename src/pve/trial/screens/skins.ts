import { background, digits, effect } from '../../../core/ui/componentParts';
import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { outlined, redMark, screenBackdrop, touch } from '../../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../../../items/icons/itemIcon';

const white = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const middle = { textAlign: 'center' } as const;

const tab = (x: number) => image('', { x, y: 142, width: 189, height: 56, ...touch });
const tabWord = (x: number) => label({ ...outlined, x, y: 157, width: 189, size: 24, stroke: 0, ...middle });
type Three = 1 | 2 | 3;
const row = (n: Three) => 470 + 58 * (n - 1);
const head = (n: Three) => image(`gonghui_bqian0${n}_png`, { x: 30, y: row(n), width: 48, height: 50 });
const name = (n: Three) => label({ ...white, x: 92, y: row(n) + 14, width: 200 });
const level = (n: Three) => label({ ...yellow, x: 282, y: row(n) + 14, width: 110, size: 22, textAlign: 'right' });
const gain = { width: 92, height: 97 };
const slot = (x: number, y: number) => image(Pic.SLOT, { x, y, ...gain });
const icon = (x: number, y: number) => itemIcon({ x, y, ...gain, minCount: 0 });
const cloud = { x: 465, y: 1090, width: 190, height: 110 };

export const NShilianMainViewSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_remoteBack: background(),
    _title: image('label_wjsl_title_png', { horizontalCenter: 0, y: 74 }),
    $_msgImg: image(Pic.HELP, { x: 650, y: 70, width: 54, height: 54, ...touch }),
    $_tabImg1: tab(171),
    $_tabImg2: tab(360),
    $_leftTabTxt: tabWord(171),
    $_rightTabTxt: tabWord(360),
    $_yugaoIcon: image('', { x: 556, y: 134, width: 72, height: 72 }),
    $_timeTxt: timeLabel('nShilianIV13', { ...white, y: 212, width: 720, ...middle, over: '' }),
    $_yugaoImg: image('wjsl_btn_yugao_png', { x: 612, y: 246, ...touch }),

    // Below the gate in the background picture
    _panels: group(
      { y: 10 },
      {
        // Ranking
        _ranks: image(Pic.DIALOG, { y: 402, width: 720, height: 258 }),
        $_rankTitleImg: image('', { x: 30, y: 416 }),
        $_clickDescImg: image(Pic.BUTTON_BLUE, { x: 548, y: 414, width: 146, height: 46, ...touch }),
        $_clickDescTxt: label({ ...white, x: 548, y: 426, width: 146, ...middle }),
        $_rankHead1: head(1),
        $_rankHead2: head(2),
        $_rankHead3: head(3),
        $_rankNameTxt1: name(1),
        $_rankNameTxt2: name(2),
        $_rankNameTxt3: name(3),
        $_rankLvTxt1: level(1),
        $_rankLvTxt2: level(2),
        $_rankLvTxt3: level(3),
        $_nobody: label({ ...white, x: 30, y: 540, width: 370, ...middle }),
        $_myRankTxt: label({ ...yellow, x: 430, y: 476, size: 22 }),
        $_txt2: label({ ...white, x: 430, y: 510, size: 20 }),
        $_rankRewardBg1: slot(430, 542),
        $_rankRewardBg2: slot(536, 542),
        $_rankGain1: icon(430, 542),
        $_rankGain2: icon(536, 542),
        $_noRankTxt: label({ ...white, x: 430, y: 560, width: 264, size: 20, lineSpacing: 6 }),

        // Progress and rewards
        _own: image(Pic.DIALOG, { y: 672, width: 720, height: 304 }),
        $_txt0: label({ ...yellow, x: 76, y: 710 }),
        $_txt1: label({ ...yellow, x: 400, y: 710, width: 190, textAlign: 'right' }),
        $_pinNum: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 647, y: 712, textAlign: 'center' }),
        $_rewardDescTxt: label({ ...white, x: 30, y: 752, size: 22 }),
        $_rewardBg: slot(30, 790),
        $_rewardBg2: slot(136, 790),
        $_gain1: icon(30, 790),
        $_gain2: icon(136, 790),
        $_rewardDetailTxt: label({ ...white, x: 30, y: 924, ...touch }),
        $_txt3: label({ ...white, x: 284, y: 806, width: 410, size: 20 }),
        $_txt4: label({ ...white, x: 284, y: 840, width: 410, size: 20 }),
        $_btnBack: image(Pic.BUTTON, { x: 595, y: 901, width: 108, height: 46, ...touch }),
        $_btnEff: effect('btn_light', { x: 649, y: 924, scaleX: 0.74, scaleY: 0.92, touchChildren: false }),
        $_btnLabel: image(''),
      },
    ),

    $_fightFromTxt: label({ ...yellow, y: 998, width: 732, ...middle }),
    $_fightBtnBg: image(Pic.LARGE_BUTTON, { x: 267, y: 1034, width: 198, height: 76, ...touch }),
    $_fightBtnLabel: image('', { x: 289, y: 1047 }),
    $_fightRed: redMark(446, 1026),
    $_friendImg: image('wjsl_btn_friend_png', { x: 614, y: 1168, ...touch }),
    // The speech bubble points at the button for borrowed heroes.
    $_duihua1: image('xyc_yun_png', { ...cloud, scaleX: -1, anchorX: cloud.width }),
    $_desTxt: label({
      word: 'nShilianIV66',
      x: 501,
      y: 1110,
      width: 130,
      height: 70,
      size: 20,
      lineSpacing: 3,
      textColor: GameColor.$_DARK,
      ...middle,
      verticalAlign: 'middle',
    }),
    $_closeImg: image(Pic.BACK, { x: 12, y: 1196, ...touch }),
  },
);
