import { background, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  centre,
  closeButton,
  fill,
  onLight,
  outlined,
  redMark,
  screenBackdrop,
  title,
  touch,
  wideCloseButton,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { RedId } from '../../home/red/RedId';
import { redDot } from '../../home/red/redDot';
import { gainRow, itemIcon } from '../../items/icons/itemIcon';
import { place } from '../../social/rankings/place';

const centred = { textAlign: 'center' as const };
const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 22, textColor: GameColor.$_YELLOW };
const dark = { size: 21, textColor: GameColor.$_DARK };
const frame = (name: string) => ({
  _frame: image(Pic.DIALOG, { ...fill, ...touch }),
  _title: label({ ...title, text: name }),
});

// Map

/** Y position of the area below the map, which contains information and buttons. */
const FOOT = 1026;
const icon = (n: number) => ({ x: 112 + 120 * n, y: 1146, width: 88, height: 88, ...touch });
const under = (n: number) => ({ ...buttonTextStyle, ...centred, x: 102 + 120 * n, y: 1213, width: 108, size: 20 });
export const GuildBattleMainSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: background() }),
    $_cities: group({}),
    $_focus: effect('guild_battle_focus', { visible: false }),

    _name: label({ ...buttonTextStyle, horizontalCenter: 0, y: 28, size: 34, text: '公会战' }),
    _timeBack: image(Pic.DARKNESS, { x: 170, y: 78, width: 380, height: 36, alpha: 0.5 }),
    $_actTime: label({ ...yellow, ...centred, x: 110, y: 85, width: 500 }),
    $_tipsBtn: image(Pic.HELP, { x: 650, y: 24, width: 54, height: 54, ...touch }),

    _foot: image(Pic.BOTTOM_BAR, { left: -80, right: -80, bottom: 0, height: 110 }),
    _state: image(Pic.DARKNESS, { x: 12, y: FOOT, width: 696, height: 86, alpha: 0.6 }),
    $_challengeCount: label({ ...light, x: 32, y: FOOT + 14 }),
    $_cdTxt: label({ ...yellow, x: 32, y: FOOT + 48, size: 20 }),
    $_focuBack: image(Pic.BUTTON_BLUE, { x: 386, y: FOOT + 18, width: 146, height: 50, ...touch }),
    $_focuLabel: label({ ...buttonTextStyle, ...centred, x: 386, y: FOOT + 28, width: 146, text: '集火' }),
    $_focusCd: label({ ...buttonTextStyle, ...centred, x: 386, y: FOOT + 30, width: 146, size: 22 }),
    $_addBack: image(Pic.BUTTON, { x: 548, y: FOOT + 18, width: 146, height: 50, ...touch }),
    $_addLabel: label({ ...buttonTextStyle, ...centred, x: 548, y: FOOT + 28, width: 146, text: '购买次数' }),

    $_closeBtn: image(Pic.BACK, { x: 12, bottom: 18, ...touch }),
    $_giftBtn: image('jtz_gifts_png', icon(0)),
    $_rankBtn: image('jtz_ranks_png', icon(1)),
    $_rankAwardBtn: image('jtz_awards_png', icon(2)),
    $_guildBtn: image('jtz_guilds_png', icon(3)),
    $_taxBtn: image('jtz_tax_png', icon(4)),
    _gift: label({ ...under(0), text: '宝箱' }),
    _rank: label({ ...under(1), text: '排行' }),
    _rankAward: label({ ...under(2), text: '排名奖励' }),
    _guild: label({ ...under(3), text: '参战公会' }),
    _tax: label({ ...under(4), text: '税收' }),
    $_redPoint: redMark(176, 1142),
    $_taxRedPoint: redDot(RedId.GUILD_WAR_TAX, { x: 656, y: 1142 }),
  },
);
/** A chapter: a place on the map for which the guilds fight. The view sets its size to that of the picture. */
export const GuildBattleCitySkin = skin(
  {},
  {
    $_cityIcon: image('', touch),
    $_cityBack: image('jtz_name_png', { horizontalCenter: 0, bottom: -14, width: 128, height: 32 }),
    $_cityLabel: label({ ...buttonTextStyle, ...centred, horizontalCenter: 0, bottom: -9, width: 160, size: 20 }),
    $_nameBack: image('jtz_qizi_png', { right: -34, top: -16 }),
    $_guildName: label({ ...buttonTextStyle, ...centred, right: -34, top: -4, width: 54, size: 28 }),
    $_server: label({ ...buttonTextStyle, ...centred, right: -39, top: 56, width: 64, size: 18 }),
    $_awardIcon: image('', { left: -40, bottom: 16, width: 46, height: 46, ...touch }),
    $_occupy: image('jtz_zhanling_png', { left: -34, top: -14 }),
  },
);

// Chapter window

/** Y position of the ranking. */
const LIST = 574;
const heading = (x: number, y: number, width: number) => label({ ...yellow, ...centred, x, y, width, size: 20 });
const rankTab = (x: number, y: number) => ({ x, y, width: 300, height: 57, ...touch });
const tabTxt = (x: number, y: number) => ({ ...buttonTextStyle, ...centred, x, y: y + 14, width: 300 });
/** Tabs for the rankings of guilds and of players. */
const tabs = (x: number, y: number) => ({
  $_guildBack: image('jtz_icon_bg1_png', rankTab(x, y)),
  $_roleBack: image('jtz_icon_bg2_png', rankTab(x + 320, y)),
  $_tab1Txt: label({ word: 'guildwarIV39', ...tabTxt(x, y) }),
  $_tab2Txt: label({ word: 'guildwarIV40', ...tabTxt(x + 320, y) }),
});
const chosen = { $_guildBack: { source: 'jtz_icon_bg2_png' }, $_roleBack: { source: 'jtz_icon_bg1_png' } };
export const GuildBattleChallengeSkin = skin(
  { width: 720, height: 1280 },
  {
    _night: screenBackdrop,
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: background() }),
    _shade: image('comN1_shadow_png', { x: 360, y: 400, anchorX: 43, anchorY: 19, scaleX: 3, scaleY: 2.4 }),
    $_boss: figure({ x: 360, y: 400, scaleX: 0.8, scaleY: 0.8 }),
    $_cityName: label({ ...buttonTextStyle, ...centred, x: 160, y: 84, width: 400, size: 32 }),
    _bossBack: image(Pic.DARKNESS, { x: 230, y: 424, width: 260, height: 36, alpha: 0.5 }),
    $_bossName: label({ ...light, ...centred, x: 160, y: 431, width: 400, size: 24 }),
    $_challengeBack: image(Pic.LARGE_BUTTON, { x: 246, y: 474, width: 228, height: 68, ...touch }),
    $_challengeLabel: image('label_btn_tiaozhan_png', { x: 305, y: 488 }),
    $_leftTime: label({ ...buttonTextStyle, ...centred, x: 246, y: 493, width: 228 }),

    _page: image(Pic.PAGE, { x: 12, y: LIST, width: 696, height: 582 }),
    ...tabs(50, LIST + 16),
    $_tag1Txt: heading(40, LIST + 84, 90),
    $_tag2Txt: heading(130, LIST + 84, 240),
    $_tag3Txt: heading(370, LIST + 84, 130),
    $_tag4Txt: heading(500, LIST + 84, 180),
    $_scroller: scrollerTT({ x: 40, y: LIST + 114, width: 640, height: 404 }),
    $_roleName: label({ ...light, x: 44, y: LIST + 534, size: 21 }),
    $_occupy: label({ ...light, x: 420, y: LIST + 534, size: 21 }),
    $_selfDamage: label({ ...yellow, x: 380, y: LIST + 534, width: 296, size: 21, textAlign: 'right' }),
    $_closeBtn: image(Pic.BACK, { left: 12, bottom: 14, ...touch }),
  },
  { states: { guild: {}, role: { ...chosen, $_tag3Txt: { visible: false } } } },
);
export const GuildBattleRankItemSkin = skin(
  { width: 640, height: 80 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 76 }) }),
    _places: group(
      {},
      {
        $_place: place(
          { x: 14, y: 5, width: 72, height: 76, scaleX: 0.86, scaleY: 0.86 },
          {
            _first: image('jtz_1_png'),
            _second: image('jtz_2_png'),
            _third: image('jtz_3_png'),
            _number: label({ ...dark, ...centre, size: 30, bold: true }),
          },
        ),
      },
    ),
    _texts: group(
      {},
      {
        $_name: label({ ...dark, x: 96, y: 14, size: 20, lineSpacing: 5 }),
        $_memberTxt: label({ ...dark, ...centred, x: 300, y: 28, width: 110 }),
        $_occupy: label({ ...dark, ...centred, x: 410, y: 28, width: 80 }),
        $_damageTxt: label({ ...dark, ...onLight, ...centred, x: 490, y: 27, width: 140 }),
      },
    ),
  },
  { states: { guild: {}, role: { $_memberTxt: { visible: false }, $_occupy: { visible: false } } } },
);

// Rankings and rewards

export const GuildBattleRankSkin = skin(
  { width: 700, height: 1060 },
  {
    ...frame('公会战排行'),
    ...tabs(40, 92),
    $_tag1Txt: heading(30, 160, 90),
    $_tag2Txt: heading(126, 160, 200),
    $_tag3Txt: heading(330, 160, 110),
    $_tag4Txt: heading(440, 160, 80),
    $_tag5Txt: heading(520, 160, 140),
    $_scroller: scrollerTT({ x: 30, y: 192, width: 640, height: 730 }),
    $_roleName: label({ ...light, x: 40, y: 942, size: 21 }),
    $_occupy: label({ ...light, x: 40, y: 978, size: 21 }),
    $_selfDamage: label({ ...yellow, x: 300, y: 978, width: 360, size: 21, textAlign: 'right' }),
    $_closeBtn: closeButton,
  },
  { states: { guild: {}, role: { ...chosen, $_tag3Txt: { visible: false }, $_tag4Txt: { visible: false } } } },
);
export const GuildBattleRankAwardSkin = skin(
  { width: 700, height: 1060 },
  {
    ...frame('排名奖励'),
    $_desc: label({ word: 'guildwarIV38', ...light, ...centred, x: 30, y: 92, width: 640, size: 20 }),
    $_scroller: scrollerTT({ x: 30, y: 130, width: 640, height: 790 }),
    $_roleName: label({ ...light, x: 40, y: 942, size: 21 }),
    $_occupy: label({ ...light, x: 40, y: 978, size: 21 }),
    $_selfDamage: label({ ...yellow, x: 300, y: 978, width: 360, size: 21, textAlign: 'right' }),
    $_closeBtn: closeButton,
  },
);
export const GuildBattleRankAwardItemSkin = skin(
  { width: 640, height: 135 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 130 }) }),
    _places: group(
      {},
      {
        $_medal: image('', { x: 46, y: 26, width: 72, height: 76 }),
        $_desc: label({ ...dark, ...centred, y: 49, width: 164, size: 30, bold: true }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 178, y: 16, gap: 13 }) }),
  },
);
export const GuildBattleGuildShowSkin = skin(
  { width: 700, height: 1100 },
  {
    ...frame('参战公会'),
    _throne: image('throne_png', { x: 30, y: 84 }),
    $_scroller: scrollerTT(
      { x: 30, y: 346, width: 640, height: 720 },
      {
        $_columns: group(
          { width: 640 },
          {
            $_leftPlates: group({}),
            $_rightPlates: group({}),
            $_leftName: label({ ...light, x: 58, y: 16, width: 246, size: 22, lineSpacing: 30 }),
            $_rightName: label({ ...light, x: 386, y: 16, width: 246, size: 22, lineSpacing: 30 }),
          },
        ),
      },
    ),
    $_closeBtn: closeButton,
  },
);

// Boxes

export const GuildBattleGiftSkin = skin(
  { width: 720, height: 1110 },
  {
    _frame: image(Pic.DIALOG, fill),
    _title: label({ ...title, text: '战利品宝箱' }),
    $_banner: remote({ x: 46, y: 82, width: 629 }),
    $_desc: label({ word: 'guildwarIV31', ...light, ...centred, x: 66, y: 118, width: 589, lineSpacing: 8 }),
    // The scroller hides everything to the left of its first group, but the shelves begin to the left of `$_boxes`.
    $_scroller: scrollerTT(
      { x: 72, y: 224, width: 576, height: 756 },
      { _content: group({}, { $_boxes: group({ x: 2 }) }) },
    ),
    $_awardBtn: wordButton('奖励预览', { x: 190, y: 994 }),
    $_tipsBtn: wordButton('规则', { x: 384, y: 994, back: Pic.BUTTON_BLUE }),
    $_closeBtn: wideCloseButton,
  },
);
export const GuildBattleGiftItemSkin = skin(
  { width: 142, height: 147 },
  {
    $_box: image('', { x: 11, y: 0, width: 120, height: 110, ...touch }),
    $_icon: itemIcon({ x: 30, y: 2, width: 68.6, minCount: 0 }),
    $_nameBack: image(Pic.DARKNESS, { x: 6, y: 98, width: 130, height: 26, alpha: 0.6 }),
    $_nickName: label({ ...light, ...centred, x: 0, y: 101, width: 142, size: 18 }),
  },
);
export const GuildWarAwardSkin = skin(
  { width: 700, height: 1080 },
  {
    ...frame('奖励预览'),
    $_scroller: scrollerTT({ x: 28, y: 92, width: 643, height: 940 }),
    $_closeBtn: closeButton,
  },
);
export const GuildWarAwardItemSkin = skin(
  { width: 643, height: 310 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 304 }) }),
    _texts: group({}, { $_desc: label({ ...dark, ...onLight, x: 30, y: 20, width: 590, size: 23 }) }),
    _icons: group({}, { $_awardImg: group({ x: 34, y: 66 }) }),
  },
);

// Taxes

const lineBack = (y: number) => image(Pic.DARKNESS, { x: 244, y, width: 390, height: 46, alpha: 0.45 });
export const GuildTaxViewSkin = skin(
  { width: 680, height: 530 },
  {
    ...frame('领地税收'),
    _inset: image(Pic.INSET, { x: 26, y: 84, width: 628, height: 274 }),
    $_icon: image('', { x: 62, y: 126, width: 135, height: 152 }),
    $_name: label({ ...buttonTextStyle, ...centred, x: 30, y: 296, width: 200, size: 24 }),
    $_gainBack1: lineBack(98),
    $_gainBack2: lineBack(148),
    $_gainIcon1: remote({ x: 252, y: 101, width: 40, height: 40 }),
    $_gainIcon2: remote({ x: 252, y: 151, width: 40, height: 40 }),
    $_gainTxt1: label({ ...light, x: 304, y: 110 }),
    $_gainTxt2: label({ ...light, x: 304, y: 160 }),
    $_icons: group(
      { x: 292, y: 195 },
      { $_award1: itemIcon({ width: 98, minCount: 0 }), $_award2: itemIcon({ x: 130, width: 98, minCount: 0 }) },
    ),
    $_gainDesc: label({ ...yellow, ...centred, x: 244, y: 312, width: 390 }),
    $_desc: label({ ...light, ...centred, x: 244, y: 236, width: 390, lineSpacing: 8 }),
    $_btn: wordButton('label_btn_lingqu_png', { horizontalCenter: 0, y: 404 }),
    $_redPoint: redDot(RedId.GUILD_WAR_TAX, { x: 392, y: 396 }),
  },
);
