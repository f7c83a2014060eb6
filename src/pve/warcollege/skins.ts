import { QuanMingConst } from '../../activity/goalrace/QuanMingConst';
import { raceButton } from '../../activity/goalrace/raceButton';
import { background, effect, figure } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const middle = { textAlign: 'center' } as const;
const right = { textAlign: 'right' } as const;
const large = { width: 227, height: 68 };
/** Background of the page that a tab opens. `x` and `y` are the position of the page in the panel. */
const backgroundArea = (x: number, y: number) => ({ x: -x, y: -y, width: 720, height: 1280 });

const tab = (i: number) => ({ x: 211 + 126 * i, y: 1176 });
const tabWord = (i: number) => ({ x: 224 + 126 * i, y: 1180 });
export const WarCollegePanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_body: group({ width: 720, height: 1280 }),
    $_tipsBtn: image(Pic.HELP, { x: 650, y: 66, width: 54, height: 54, ...touch }),
    $_chongbang: raceButton(QuanMingConst.$_QUANMING_CROSS_DAOSHI, 12_501, 'daoshi_chongbang_eff', {
      x: 613,
      y: 640,
      picture: 'zzxy_chongbang_png',
    }),
    _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
    $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
    $_zhBack: image(Pic.TAB, { ...tab(0), ...touch }),
    $_zhSelect: image('', tabWord(0)),
    $_zhRed: redMark(315, 1168),
    $_dsBack: image(Pic.TAB, { ...tab(1), ...touch }),
    $_dsSelect: image('', tabWord(1)),
    $_dsRed: redMark(441, 1168),
  },
);

// Labels of both tabs: the hours in which double attacks are cheaper (`times`), and the number of defeated teachers
// (bosses) with the closing time (`state`)
const times = (x: number, y: number) => ({
  _times: image(Pic.INSET, { x: x - 10, y: y - 36, width: 194, height: 98 }),
  $_actTime0: label({ ...light, x, y: y - 30 }),
  $_actTime1: label({ ...light, x, y }),
  $_actTime2: label({ ...light, x, y: y + 30 }),
});
const state = (y: number) => ({
  $_successCount: label({ ...light, x: 380, y, width: 320, ...right }),
  $_leftTime: timeLabel('zzxyIV8', { ...light, x: 300, y: y + 32, width: 400, ...right, timeColor: 0x00ff00 }),
});

const attack = (x: number) => ({
  back: { x, y: 890, ...large, ...touch },
  icon: { x: x + 26, y: 900, width: 44, height: 44 },
});
const [single, double] = [attack(116), attack(377)];
export const WarCollegeChallengeSkin = skin(
  { width: 714, height: 1030 },
  {
    _background: group({ ...backgroundArea(3, 125), ...touch }, { $_back: background() }),
    $_scroller: scrollerTT({ x: 12, y: -16, width: 690, height: 210, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $_tag2Txt: label({ word: 'zzxyIV26', ...yellow, x: 18, y: 204 }),
    ...times(18, 267),
    ...state(206),
    $_bossBack: image('zzxy_boss_none_png', { x: 245, y: 330, width: 220, height: 270 }),
    $_bossLayer: group({ x: 355, y: 600, touchChildren: false }, { $_boss: figure({ scaleX: 0.8, scaleY: 0.8 }) }),
    $_bossQuality: image('', { x: 18, y: 380 }),
    $_bossBuff: image('', { x: 18, y: 440 }),
    $_shareBtn: image('zzxy_share_png', { x: 612, y: 290, ...touch }),
    $_awardBack: image('zzxy_award_png', { x: 612, y: 400, ...touch }),
    $_redPoint: redMark(684, 396),
    $_materGroup: group(
      { width: 714, height: 900 },
      {
        _hp: group(
          { x: 255, y: 612 },
          {
            $_proBack: image(Pic.TRACK, { width: 206, height: 26 }),
            $_proImg: image('comS9_Progress_red_png', { x: 4, y: 4, width: 198, height: 18 }),
            $_proLabel: label({ ...outlined, y: 3, width: 206, size: 19, textColor: 0xffffff, ...middle }),
          },
        ),
        $_starDesc: label({ ...light, y: 648, width: 714, size: 21, ...middle }),
        $_tag1Txt: label({ word: 'zzxyIV25', ...yellow, y: 682, width: 714, ...middle }),
        $_killGains: gainRow({ x: 28, y: 714, width: 662, gap: 25, align: 'center' }),
      },
    ),
    $_goSummonBack: image(Pic.LARGE_BUTTON, { x: 243, y: 690, ...large, ...touch }),
    $_goSummonLabel: image('label_btn2_qwzh_png', { horizontalCenter: 0, y: 704 }),
    _ticketPlate: image(Pic.SHADE, { x: 130, y: 834, width: 460, height: 44 }),
    $_challengeCount: label({ ...yellow, x: 160, y: 843 }),
    $_addCountBack: image(Pic.ADD, { x: 326, y: 834, width: 44, height: 44, ...touch }),
    $_ticketBack: image(Pic.DARKNESS, { x: 380, y: 842, width: 104, height: 28, alpha: 0.4 }),
    $_ticketTime: timeLabel('', { ...light, x: 388, y: 845, size: 20, textColor: 0x00ff00 }),
    $_buy: wordButton('购买', { x: 490, y: 834, width: 90, height: 44, ...touch }),
    $_leftBack: image(Pic.LARGE_BUTTON_BLUE, single.back),
    $_leftIcon: image('', single.icon),
    $_leftNeed: label({ ...buttonTextStyle, x: 186, y: 906, size: 24 }),
    $_leftLabel: label({ word: 'collegeFight', ...buttonTextStyle, x: 222, y: 905, width: 110, ...middle }),
    $_rightBack: image(Pic.LARGE_BUTTON, double.back),
    $_rightIcon: image('', double.icon),
    $_rightNeed: label({ ...buttonTextStyle, x: 447, y: 906, size: 24 }),
    $_rightLabel: label({ word: 'collegeDouble', ...buttonTextStyle, x: 483, y: 905, width: 110, ...middle }),
  },
);

/** A teacher in the list. */
export const WarCollegeChaItemSkin = skin(
  { width: 164, height: 140 },
  {
    _pictures: group(
      {},
      {
        $_back: image(Pic.DARKNESS, { x: 32, y: 4, width: 100, height: 100, alpha: 0.6 }),
        $_iconImg: image('', { x: 35, y: 7, width: 94, height: 94 }),
        $_shangBack: image(Pic.DARKNESS, { x: 35, y: 7, width: 94, height: 94, alpha: 0.45 }),
        $_quality: image('', { x: 29, y: 1, width: 106, height: 106 }),
        $_selectImg: image(Pic.CHOSEN, { x: 26, y: -2, width: 112, height: 112 }),
        $_shang: image('zzxy_shang_png', { x: 52, y: 36, width: 60, height: 36 }),
      },
    ),
    _texts: group(
      {},
      {
        $_lv: label({ ...outlined, x: 32, y: 84, width: 100, size: 18, textColor: 0xffffff, ...middle }),
        $_name: label({ ...outlined, y: 110, width: 164, size: 18, textColor: GameColor.$_DEF, ...middle }),
      },
    ),
  },
);

// Buttons that select the blue or the red door. The player summons teachers at these doors.
const doorButton = (i: number) => ({ x: 148 + 216 * i, y: 8, width: 200, height: 62, ...touch });
const doorButtonLabel = (i: number) => ({ x: 148 + 216 * i, y: 24, width: 200, size: 24, bold: true, ...middle });
export const WarCollegeSummonSkin = skin(
  { width: 706, height: 1030 },
  {
    _scene: group({ ...backgroundArea(7, 120), ...touch }, { $_scene: background() }),
    $_door: effect('', { x: 353, y: 460, touchChildren: false, blendMode: 'add' }),
    _frame: group({ ...backgroundArea(7, 120), touchChildren: false }, { $_back: background() }),
    $_men: image('', { x: 193, y: 250, width: 320, height: 390, ...touch }),
    $_teacherGroup: group(
      { x: 350, y: 490, touchChildren: false },
      { $_teacher: effect('zzxy_teacher', { visible: false }) },
    ),
    $_normalBack: image('', doorButton(0)),
    $_normalLabel: label({ ...doorButtonLabel(0), word: 'zzxyIV30' }),
    $_extraBack: image('', doorButton(1)),
    $_extraLabel: label({ ...doorButtonLabel(1), word: 'zzxyIV31' }),
    $_tag1Txt: label({ word: 'zzxyIV26', ...yellow, x: 14, y: 208 }),
    ...times(14, 272),
    ...state(94),
    $_tips: image('', { horizontalCenter: 0, y: 196 }),
    $_zhidao0: image('zzxy_path_png', { x: 338, y: 430, width: 30, height: 260, touchEnabled: false }),
    $_zhidao: image('zzxy_finger_png', { x: 332, y: 430 }),
    _need: image(Pic.SHADE, { x: 213, y: 746, width: 280, height: 56 }),
    $_needIcon: image('', { x: 232, y: 746, width: 56, height: 56, ...touch }),
    $_needLabel: label({ ...light, x: 300, y: 760, size: 24 }),
    $_addBack: image(Pic.ADD, { x: 424, y: 751, width: 46, height: 46, ...touch }),
    $_redPointSummon: redMark(470, 738),
    $_tag2Txt: label({ word: 'zzxyIV29', ...yellow, y: 826, width: 706, ...middle }),
    $_gains: gainRow({ x: 28, y: 870, width: 662, gap: 25, align: 'center', minCount: 2 }),
  },
);

// Tasks, tickets and invitations

const RECORD = { width: 640, height: 180 };
export const WarCollegeRankSkin = skin(
  { width: 720, height: 1080 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_tag1Txt: label({ word: 'zzxyIV27', ...title }),
    $_tag2Txt: label({ word: 'zzxyIV28', ...light, y: 82, width: 720, ...middle }),
    $_scroller: scrollerTT({ x: 40, y: 120, width: 640, height: 816 }),
    $_btnBack: image(Pic.LARGE_BUTTON, { x: 246, y: 970, ...large, ...touch }),
    $_btnLabel: image('label_btn2_yjlq_png', { horizontalCenter: 0, y: 984 }),
    $_tabGroup: group(
      { x: 587, y: 998 },
      {
        _tabBack: image(Pic.TAB_CHOSEN, { width: 126, height: 57 }),
        _tabLabel: image('label_tab_zzsl2_png', { x: 13, y: 4 }),
      },
    ),
    $_closeBtn: closeButton,
  },
);
export const WarCollegeRankItemSkin = skin(RECORD, {
  _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 172 }) }),
  _texts: group(
    {},
    { $_taskLabel: label({ x: 26, y: 20, width: 590, size: 22, textColor: GameColor.$_DARK, bold: true }) },
  ),
  $_warRecordGroup: group({}, { $_gains: gainRow({ x: 37, y: 55, width: 422, gap: 10 }) }),
  _claims: group(
    {},
    {
      $_claim: claim(
        { x: 452, y: 83 },
        {
          $_btnBack: image('', { width: 146, height: 50 }),
          $_btnLabel: image('', { x: 18, y: 7 }),
          $_yilingqu: image(Pic.CLAIMED, { x: 14, y: -12 }),
        },
      ),
      $_redPoint: redMark(582, 75),
    },
  ),
});

const button = { width: 146, height: 50 };
export const WarCollegeBuyViewSkin = skin(
  { width: 560, height: 340 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '购买挑战券' }),
    $_txtDesc1: label({ ...light, y: 116, width: 560, ...middle }),
    $_txtDesc2: label({ ...light, y: 168, width: 560, ...middle }),
    _cancel: group(
      { x: 90, bottom: 50, ...button },
      { $_btn1Back: image(Pic.BUTTON_BLUE, { ...fill, ...touch }), $_btn1Label: image('label_btn_cancel_png', centre) },
    ),
    _buy: group(
      { x: 324, bottom: 50, ...button },
      { $_btn2Back: image(Pic.BUTTON, { ...fill, ...touch }), $_btn2Label: image('label_btn_buy_png', centre) },
    ),
    $_btnCloseBack: closeButton,
  },
);
export const WarCollegeShareSkin = skin(
  { width: 420, height: 304 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '分享导师' }),
    $_guild: wordButton('label_btn_fxgh_png', { x: 96, y: 96, back: Pic.LARGE_BUTTON_BLUE, ...large, ...touch }),
    $_world: wordButton('label_btn_fxsj_png', { x: 96, y: 186, back: Pic.LARGE_BUTTON_BLUE, ...large, ...touch }),
  },
);
