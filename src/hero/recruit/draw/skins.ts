import { QuanMingConst } from '../../../activity/goalrace/QuanMingConst';
import { serverRaceButton } from '../../../activity/goalrace/raceButton';
import { background, digits, effect, remote, sequence } from '../../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../../engine';
import { NumImageConfig } from '../../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { BaseDiamond } from '../../../items/icons/BaseDiamond';
import { itemIcon } from '../../../items/icons/itemIcon';
import { heroStars } from '../../cards/heroStars';
import { skillIcon } from '../../screens/skills/skillIcon';

const screen = { width: 720, height: 1280 };
const text = { size: 22, textColor: GameColor.$_DEF };

// Screen

const large = { width: 272, height: 84 };
const price = { size: 28, ...outlined, textColor: 0xffffff };

const vip = { ...text, ...outlined, y: 114, size: 18, textColor: GameColor.$_YELLOW };

/** Returns the two parts of a button on the right side: its image and its label. */
const sideButton = (y: number, picture: string, text: string) =>
  [
    image(picture, { x: 626, y, width: 78, height: 78, ...touch }),
    label({ ...buttonTextStyle, size: 20, x: 606, y: y + 72, width: 118, textAlign: 'center', text }),
  ] as const;
const [help, helpLabel] = sideButton(250, 'zhaomu_help_png', '概率说明');
const [book, bookLabel] = sideButton(360, 'zhaomu_tujian_png', '英雄图鉴');
const [, lineupLabel] = sideButton(470, 'zhaomu_zhenrong_png', '推荐阵容');
/** Icon in the score box, and the point on which its effects are. */
const prize = { x: 27, y: 31, width: 68 };
const prizeScale = prize.width / BaseDiamond.W;
const prizePoint = { x: prize.x + 34, y: prize.y + 34 };

export const ZhaomuViewSkin = skin(screen, {
  $_bg: background({ x: -20 }),
  $_bgEffect: effect('', { x: 360, y: 640, offsetX: 180, offsetY: 320 }),
  /** Picture that advertises some heroes of the pool. */
  $_heroes: remote({ y: 150 }),
  _touch: group({ ...fill, ...touch }),
  $_tabScroller: scrollerTT({ x: 0, y: 76, width: 720, height: 150, scrollPolicyH: 'on', scrollPolicyV: 'off' }),

  $_btnCampBack: image('', { x: 24, y: 250, width: 84, height: 84, ...touch, visible: false }),
  $_campLabel: image('', { x: 16, y: 332, visible: false }),
  $_btnHelpBack: help,
  _helpLabel: helpLabel,
  $_btnTj: book,
  _bookLabel: bookLabel,
  $_zhengrong1: group(
    { x: 626, y: 460, width: 78, height: 88, ...touch },
    { _lineup: image('zhaomu_zhenrong_png', { y: 10, width: 78, height: 78 }) },
  ),
  $_zhengrong0: group({}, { _lineupLabel: lineupLabel }),
  $_zhengrongEff: effect('', { x: 665, y: 509 }),
  $_chongbang: serverRaceButton(QuanMingConst.$_QUANMING, 12_200, 'zhaomu_chongbang_eff', {
    x: 626,
    y: 580,
    picture: 'zhaomu_chongbang_png',
  }),

  $_boxLayer: group(
    { x: 56, y: 690 },
    {
      _boxBack: image(Pic.PAGE, { width: 250, height: 136 }),
      $_iconBack: itemIcon(prize),
      $_boxEff: effect('', { ...prizePoint, scaleX: prizeScale, scaleY: prizeScale }),
      $_iconTxt: label({ ...text, ...outlined, x: 110, y: 14, width: 132, textAlign: 'center' }),
      $_bideImg1: group({ x: 47, y: 41 }, { _bide1: label({ ...text, x: 69, y: 11, text: '还差' }) }),
      $_bide: digits(NumImageConfig.$_TYPE_ZM_BIDE, { x: 200, y: 44, textAlign: 'center' }),
      $_bideImg2: group(
        {},
        { _bide2: label({ ...text, x: 110, y: 84, width: 132, textAlign: 'center', text: '积分必得' }) },
      ),
      // To the right of the hand that points at the icon
      $_boxKlqImg: image('label_zhaomu_klq_png', { x: 144, y: 56, visible: false }),
      $_vipLine: group(
        {},
        {
          $_vipBack: image(Pic.DARKNESS, { x: 16, y: 112, width: 218, height: 24, alpha: 0.55 }),
          $_vipImg: label({ ...vip, x: 30, width: 50, textAlign: 'right', text: 'VIP' }),
          $_vip: digits(NumImageConfig.$_TYPE_CHONGZHI1, { x: 83, y: 110, scaleX: 0.9, scaleY: 0.9 }),
          _vipText: label({ ...vip, x: 126, text: '及以上可领取' }),
        },
      ),
      // The fingertip is at (15, 35) of its images, and (256, 256) is at the position of the part.
      $_finger: sequence('guide_finger', { x: prizePoint.x + 241, y: prizePoint.y + 221, visible: false }),
      $_boxTouch: group({ ...prize, height: 72, ...touch }),
    },
  ),

  $_rateUpImg: image('label_zhaomu_rateup_png', { x: 200, y: 838 }),
  $_bichuBack: image('comS9_borad_png', { y: 888, height: 32 }),
  $_bichuCnt: digits(NumImageConfig.$_TYPE_ZHAOMU, { y: 880 }),
  $_bichuTxt: label({ ...text, ...outlined, y: 889, size: 27 }),
  $_bichuStar: digits(NumImageConfig.$_TYPE_ZHAOMU, { y: 880 }),

  _one: group(
    { x: 68, y: 988, ...large },
    {
      $_btnOneBack: image(Pic.LARGE_BUTTON_BLUE, { ...fill, ...touch }),
      $_btnOneLabel1: image('label_btn_zhaomu1free_png', { ...centre, visible: false }),
      $_btnOneLabel2: image('label_btn_zhaomu1_png', centre),
      $_oneRedImg: redMark(252, -6),
    },
  ),
  _ten: group(
    { x: 380, y: 988, ...large },
    {
      $_btnTenBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
      $_btnTenLabel: image('label_btn_zhaomu10_png', { y: 10 }),
      $_tenRedImg: redMark(252, -6),
      $_dazeImg: image('zhaomu_daze_png', { x: -14, y: -56, width: 92, height: 58, visible: false }),
    },
  ),
  $_oneMoney: image('', { x: 150, y: 938, width: 44, height: 44 }),
  $_oneNumTxt: label({ ...price, x: 200, y: 946 }),
  $_tenMoney: image('', { x: 462, y: 938, width: 44, height: 44 }),
  $_tenNumTxt: label({ ...price, x: 512, y: 946 }),
  $_oneTxtBg: image('comS9_borad_png', { x: 84, y: 1080, width: 240, height: 40 }),
  $_oneFreeTxt: label({ ...text, x: 84, y: 1089, width: 240, textAlign: 'center' }),
  $_tenTxtBg: image('comS9_borad_png', { x: 396, y: 1080, width: 240, height: 40 }),
  $_tenFreeTxt: label({ ...text, x: 396, y: 1089, width: 240, textAlign: 'center' }),

  _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128 }),
  $_btnCloseBack: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
});

/** Tab for all hero pools of one type, with a picture. */
export const ZhaomuTabItemSkin = skin(
  { width: 340, height: 146 },
  {
    $_bgLayer: group(
      {},
      {
        $_banner: image('', { width: 340, height: 146, ...touch }),
        $_selectImg: image('comS9_select_kuang_png', { width: 340, height: 146, visible: false }),
        $_leftImg: image(Pic.ARROW, { x: 26, y: 50, width: 36, height: 46, scaleX: -1 }),
        $_rightImg: image(Pic.ARROW, { x: 314, y: 50, width: 36, height: 46 }),
        $_redImg: redMark(317, -2),
      },
    ),
  },
);

const campIcon = (n: number, x: number) => image(`zhaomu_camp_s${n}_png`, { x, y: 234, anchorX: 42, anchorY: 42 });
/** Returns the parts of a camp: its picture, the mark of the chosen camp, and the name. */
const campTab = (n: number, x: number) =>
  [
    image(`zhaomu_camp_tab${n}_png`, { x, y: 234, width: 200, height: 270, anchorX: 100, anchorY: 135, ...touch }),
    image(Pic.TICK, { x, y: 400, width: 40, height: 36, anchorX: 20, anchorY: 18 }),
    image(`label_zhaomu_camp${n}_png`, { x, y: 340, anchorX: 50, anchorY: 17 }),
  ] as const;
const [tab1, mark1, name1] = campTab(1, 135);
const [tab2, mark2, name2] = campTab(2, 360);
const [tab3, mark3, name3] = campTab(3, 585);

export const ZhaomuCampSelectSkin = skin(
  { width: 720, height: 560 },
  {
    _back: image(Pic.PAGE, fill),
    _title: label({ ...buttonTextStyle, horizontalCenter: 0, y: 24, size: 30, text: '选择招募的阵营' }),
    // Behind the pictures, which are hidden for the camps that are not chosen.
    _icon1: campIcon(1, 135),
    _icon2: campIcon(2, 360),
    _icon3: campIcon(3, 585),
    $_btnTab1Back: tab1,
    $_btnTab1Label: mark1,
    $_btnTab1Label2: name1,
    $_btnTab2Back: tab2,
    $_btnTab2Label: mark2,
    $_btnTab2Label2: name2,
    $_btnTab3Back: tab3,
    $_btnTab3Label: mark3,
    $_btnTab3Label2: name3,
    $_selectEff: effect('zm_camp_eff', { x: 360, y: 234, scaleX: 0.9, scaleY: 0.9 }),
    _sure: group(
      { horizontalCenter: 0, y: 460, width: 227, height: 68 },
      {
        $_btnBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
        $_btnLabel: image('label_btn_ok_png', centre),
      },
    ),
  },
  { timelines: { $_open: [{ part: '_title', from: { alpha: 0 }, to: { alpha: 1 }, ms: 300 }] } },
);

const small = { width: 190, height: 64 };
export const ZhaomuSureTipsSkin = skin(
  { width: 600, height: 400 },
  {
    _back: image(Pic.PAGE, fill),
    _title: label({ ...buttonTextStyle, horizontalCenter: 0, y: 24, size: 30, text: '招募确认' }),
    $_descTxt: label({ ...text, x: 50, y: 96, width: 500, size: 26, lineSpacing: 12, textAlign: 'center' }),
    $_btnCheckImg: image(Pic.CHECK_OFF, { x: 196, y: 240, width: 36, height: 36, ...touch }),
    $_checkTxt: label({ word: 'commonIV119', ...text, x: 242, y: 246, ...touch }),
    _no: group(
      { x: 80, y: 304, ...small },
      {
        $_btnNoBgImg: image(Pic.LARGE_BUTTON_BLUE, { ...fill, ...touch }),
        $_btnNoLabelImg: image('label_btn_cancel_png', centre),
      },
    ),
    $_yes: group(
      { x: 330, y: 304, ...small },
      {
        $_btnYesBgImg: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
        $_btnYesLabelImg: image('label_btn_ok_png', centre),
      },
    ),
    $_btnCloseImg: image(Pic.CLOSE, { right: -6, top: -6, ...touch }),
  },
);

// Reveal

export const ZhaomuResultViewSkin = skin(screen, {
  _night: rect({ x: -360, y: -400, width: 1440, height: 2080, color: 0x0a1030, ...touch }),
  $_aniLayer: group(
    { ...screen, x: 360, y: 700, anchorX: 360, anchorY: 700, scaleX: 1.45, scaleY: 1.45 },
    {
      $_bg: remote({ x: -20 }),
      $_effLayer: group({ x: 360, y: 640 }),
      $_flash: rect({ x: -40, y: -550, width: 800, height: 2500, color: 0xffffff, visible: false }),
    },
  ),
  $_uiLayer: group({ ...screen }),
  $_goOn: group(
    { visible: false },
    { _goOnText: label({ ...text, y: 1248, width: 720, textAlign: 'center', text: '点击屏幕继续' }) },
  ),
  /**
   * The button that skips the reveal. It is far away from the buttons of the result that cost something, so that a late
   * tap does not hit them. The banner for a finished goal stands above it.
   */
  $_btnLayer: group(
    { x: 540, y: 130, width: 160, height: 56, visible: false },
    {
      $_btnBack: image(Pic.BUTTON_BLUE, { ...fill, ...touch }),
      $_btnLabel: image('label_btn_skip_png', centre),
    },
  ),
});

const skillName = { ...outlined, x: 146, width: 400, size: 24, textColor: GameColor.$_YELLOW };
const skillText = { x: 146, width: 536, size: 20, lineSpacing: 4, textColor: GameColor.$_DEF };

export const ZhaomuBigCardSkin = skin(screen, {
  $_uiLayer: group(
    { ...screen },
    {
      $_remoteLayer: group(
        {},
        {
          $_back: group({ ...screen, x: 360, y: 640, anchorX: 360, anchorY: 640 }, { $_bg: background({ x: -20 }) }),
          $_circle1: group({ x: 360 }, { $_circleImg1: remote() }),
          $_circle2: group({ x: 360, y: 520 }, { $_circleImg2: remote({ x: -200, y: -236, width: 400, height: 472 }) }),
          $_picture: group({ x: -22 }, { $_pictureImg: remote() }),
        },
      ),
      _shade: image('zhaomu_shade_png', { x: -20, y: 700, width: 760, height: 580 }),
      $_tapArea: group({ x: -360, y: -400, width: 1440, height: 2080 }),
      $_tagImg1: image('', { x: 24, y: 76 }),
      $_locationImg: image('', { x: 620, y: 96, width: 54, height: 54 }),
      $_locationTxt: label({ ...text, ...outlined, x: 600, y: 152, width: 94, textAlign: 'center' }),
      // Keep the stars, name and description between the hero's hands and y = 960, where long skill texts begin.
      $_starLayer: heroStars({ x: 360, y: 806 }),
      $_nameBack: image('comS9_borad_png', { x: 110, y: 848, width: 500, height: 56 }),
      $_tagImg2: image('', { y: 854, width: 44, height: 44 }),
      $_nameTxt: label({ ...outlined, y: 856, size: 38 }),
      $_descTxt: label({ ...text, x: 60, y: 912, width: 600, textAlign: 'center', textColor: 0xffe9b8 }),
      $_skillBack: image(Pic.DARKNESS, { x: 20, width: 680, alpha: 0.5 }),
      $_iconLayer: group(
        {},
        {
          $_iconBack1: skillIcon({ x: 40, hasTip: false }),
          $_iconBack2: skillIcon({ x: 40, hasTip: false }),
          /** Replaces `$_iconBack2` for combination skills. */
          $_iconCombined: skillIcon({ x: 40, hasTip: false, isCombined: true }),
        },
      ),
      $_skill11Txt: label(skillName),
      $_skill12Txt: label(skillText),
      $_skill21Txt: label(skillName),
      $_skill22Txt: label(skillText),
    },
  ),
});

// Result

/** Button that draws again from the same pool. */
export const ZhaomuCostBtnSkin = skin(
  { width: 227, height: 126 },
  {
    _back: image('comS9_bg_line4_png', { x: 11, width: 204, height: 35 }),
    $_money: image('', { width: 50, height: 50 }),
    $_numTxt: label({ ...outlined, y: 5, size: 24, textColor: 0xffffff }),
    _btn: group(
      { y: 45, width: 227, height: 68 },
      {
        $_btnBack: image(Pic.LARGE_BUTTON, { ...fill, ...touch }),
        $_btnLabel: image('label_btn_zaichou1ci_png', centre),
      },
    ),
  },
);

export const ZhaomuSummarySkin = skin(screen, {
  _night: rect({ x: -360, y: -400, width: 1440, height: 2080, color: 0x0a1030, ...touch }),
  $_back: group(
    { ...screen, x: 360, y: 640, anchorX: 360, anchorY: 640 },
    { $_bg: background({ x: -20 }), $_bgEffect: effect('', { x: 360, y: 640, offsetX: 180, offsetY: 320 }) },
  ),
  $_cards: group({ ...screen }),
  $_commonLayer: group({ ...screen }),
  $_btnClose: image('comN1_btn_back_01_png', { x: -1, y: 1183, width: 95, height: 79, ...touch }),
});
