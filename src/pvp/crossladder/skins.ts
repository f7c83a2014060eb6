import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { digits, effect, figure, remote, sequence } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, rect, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, outlined, redMark, title, touch, wideCloseButton } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { wornTitle } from '../../growth/titles/wornTitle';
import { gainRow } from '../../items/icons/itemIcon';
import { player, portrait, power, powerParts } from '../../login/portrait/player';
import { place } from '../../social/rankings/place';
import { BAR, LOOK_CONTEXT } from './CrossPvpConst';

const { $_TYPE_FIGHT2 } = NumImageConfig;
const onDark = { size: 22, textColor: GameColor.$_DEF };
const dark = { size: 22, textColor: GameColor.$_DARK };
const centred = { textAlign: 'center' } as const;
const PANEL = 'kfyvy_panel_png';
const TICKET = 'kfyvy_ticket_png';

// The ladder

const top = { y: 7, width: 146, height: 44 };
const foot = { y: 1200, height: 56 };
export const CrossPvpViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_topGroup: group(
      { width: 720, height: 52 },
      {
        $_rank: wordButton('排行榜', { x: 14, ...top }),
        $_record: wordButton('战斗记录', { x: 170, ...top }),
        $_god: wordButton('上届三强', { x: 326, ...top }),
        $_redPoint: redMark(450, 4),
        $_award: wordButton('kuafu1v1IV14', { x: 482, ...top }),
        $_help: image(Pic.HELP, { x: 652, y: 6, width: 46, height: 46, ...touch }),
      },
    ),
    $_items: group({ width: 720, height: 620 }),

    // The player, and the reward for his rank
    _own: image(PANEL, { x: 14, y: 626, width: 692, height: 296 }),
    $_headBack: portrait({ x: 34, y: 646, width: 96 }),
    $_nameTxt: label({ ...outlined, ...onDark, x: 146, y: 650, width: 260, size: 26 }),
    $_fight: power({ x: 146, y: 696 }),
    $_rankTxt: label({ ...outlined, x: 430, y: 650, width: 264, size: 26, textColor: GameColor.$_YELLOW }),
    $_scoreTxt: label({ ...outlined, ...onDark, x: 430, y: 696, width: 264, size: 24 }),
    $_dailyTxt: label({ ...outlined, ...onDark, x: 34, y: 764, width: 656 }),
    $_weekTxt: label({ ...outlined, ...onDark, x: 34, y: 802, width: 656 }),
    $_timeTxt: timeLabel('kuafu1v1IV12', { ...outlined, ...onDark, x: 34, y: 868, width: 470, over: '' }),
    $_refresh: wordButton('kuafu1v1IV30', { x: 520, y: 850, width: 170, height: 54 }),

    // Number of attacks that the player has made in this season, and the chests that he gets for them
    $_countTxt: label({ ...outlined, ...onDark, x: 87, y: 942, width: 546 }),
    _track: image(Pic.TRACK, BAR),
    $_bar: image(Pic.BAR, BAR),
    $_gifts: group({ width: 720, height: 1120 }),

    $_bonus: sjjlTab(SjjlConst.$_ID_PVP_1v1, { x: 560, y: 1135 }),
    $_close: image(Pic.BACK, { x: 12, y: 1180, ...touch }),
    $_shop: wordButton('商店', { x: 130, ...foot }),
    _ticketIcon: image(TICKET, { x: 310, y: 1204, width: 48, height: 48 }),
    $_ticketTxt: label({ ...outlined, ...onDark, x: 364, y: 1215, width: 70, size: 26 }),
    $_add: image(Pic.ADD, { x: 430, y: 1205, width: 46, height: 46, ...touch }),

    $_guideGroup: group(
      { width: 720, height: 1280, touchEnabled: false, touchChildren: false },
      {
        _ring: sequence('guide_quan', { x: 370, y: 580 }),
        _hand: effect('zzxy_zhidao', { x: 630, y: 800 }),
      },
    ),
    $_guideRect: rect({ x: 297, y: 555, width: 146, height: 50, alpha: 0, color: 0, ...touch }),
  },
);

/** An opponent. */
export const CrossPvpAtkItemSkin = skin(
  { width: 250, height: 506 },
  {
    _back: image('kfyvy_card_png', { x: 13, width: 226, height: 506 }),
    $_nameTxt: label({ ...outlined, ...onDark, x: 16, y: 16, width: 220, ...centred }),
    $_holder: group({ x: 22, y: 50, ...touch }, { $_area: rect({ width: 206, height: 290, alpha: 0, color: 0 }) }),
    $_figure: figure({ x: 120, y: 310, scaleX: 0.9, scaleY: 0.9, touchEnabled: false, touchChildren: false }),
    _shade: image(Pic.SHADE, { x: 20, y: 346, width: 210, height: 84 }),
    $_fight: power({ x: 66, y: 360 }, powerParts(20, -1, 20)),
    $_scoreTxt: label({ ...outlined, ...onDark, x: 16, y: 394, width: 220, ...centred }),
    $_btn: group(
      { x: 35, y: 443, touchEnabled: true },
      {
        $_btnBack: image(Pic.BUTTON, { width: 180, height: 54 }),
        $_btnLabel: image('', { y: 10, width: 84, height: 32 }),
        $_btnLabel0: group(
          { x: 17, y: 6 },
          {
            _costIcon: image(TICKET, { width: 38, height: 38 }),
            $_costTxt: label({ ...outlined, ...onDark, x: 40, y: 8 }),
          },
        ),
      },
    ),
  },
);

/** A chest that the player can open after a number of attacks. */
export const CrossPvpGiftSkin = skin(
  { width: 80, height: 100 },
  {
    $_gift: image('', { width: 80, height: 70, ...touch }),
    $_effGroup: group({ width: 80, height: 70, ...touch }, { $_effect: effect('', { x: 40, y: 35 }) }),
    $_red: redMark(58, -6),
    $_countTxt: label({ ...outlined, ...onDark, x: -20, y: 72, width: 120, size: 20, ...centred }),
  },
);

/** Message on the home screen that the player has lost ranks. */
export const CrossPvpMainTipsSkin = skin(
  { width: 380, height: 96 },
  {
    $_btn: group(touch, {
      _back: image(PANEL, { width: 380, height: 96 }),
      _text: label({ ...outlined, ...onDark, x: 24, y: 34, width: 300, text: '你的天梯排名下降了' }),
    }),
    $_close: image(Pic.CLOSE, { x: 334, y: -10, width: 50, height: 50, ...touch }),
  },
);

/** Change of a player's score, on the result screen. */
export const CrossPvpOverItemSkin = skin(
  { width: 560, height: 34 },
  {
    _back: image(Pic.SHADE, fill),
    $_nameTxt: label({ ...outlined, ...onDark, x: 24, y: 5, width: 200 }),
    $_scoreTxt: label({ ...outlined, ...onDark, x: 236, y: 5, width: 180 }),
    $_arrow: image('', { x: 424, y: 3, width: 28, height: 28 }),
    $_changeTxt: label({ ...outlined, ...onDark, x: 458, y: 5 }),
  },
);

// Rewards

const tab = { y: 1000, back: Pic.TAB };
export const CrossPvpAwardSkin = skin(
  { width: 720, height: 1080 },
  {
    _frame: image(Pic.DIALOG, { x: 12, y: 0, width: 696, height: 996 }),
    _caption: label({ ...title, text: '天梯赛奖励' }),
    $_rankTxt: label({ ...outlined, ...onDark, x: 46, y: 84, width: 300 }),
    $_descTxt: label({ ...outlined, ...onDark, x: 300, y: 84, width: 376, textAlign: 'right' }),
    _band: image(Pic.SHADE, { x: 40, y: 118, width: 640, height: 36 }),
    $_head0: label({ word: 'kuafu1v1IV23', ...outlined, ...onDark, x: 60, y: 124, width: 120, ...centred }),
    $_head1: label({ word: 'kuafu1v1IV24', ...outlined, ...onDark, x: 360, y: 124, width: 290, ...centred }),
    $_scroller: scrollerTT({ x: 40, y: 160, width: 640, height: 650 }),
    _own: image(Pic.INSET, { x: 30, y: 826, width: 660, height: 146 }),
    $_head2: label({ word: 'kuafu1v1IV25', ...outlined, ...onDark, x: 50, y: 884, width: 200 }),
    $_gains: gainRow({ x: 218, y: 844, width: 422, gap: 10, align: 'right' }),
    $_tab0: wordButton('label_tab_rcjl1_png', { x: 455, ...tab }),
    $_tab1: wordButton('label_tab_sjjl1_png', { x: 586, ...tab }),
    $_close: wideCloseButton,
  },
);
export const CrossPvpAwardItemSkin = skin(
  { width: 640, height: 137 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 640, height: 131 }) }),
    _icons: group(
      {},
      {
        $_gains: gainRow({ x: 178, y: 14, width: 422, gap: 10, align: 'right' }),
      },
    ),
    _texts: group(
      {},
      {
        $_place: place(
          { x: 14, y: 28 },
          {
            $_rankImg: image('', { x: 36, width: 72, height: 76 }),
            $_rankTxt: label({ ...dark, y: 26, width: 156, bold: true, ...centred }),
          },
        ),
      },
    ),
  },
);

// Ranking and records

const frame = (height: number) => image(Pic.DIALOG, { x: 12, y: 0, width: 696, height, ...touch });
export const CrossPvpRankSkin = skin(
  { width: 720, height: 1120 },
  {
    _frame: frame(1110),
    _caption: label({ ...title, text: '天梯排行榜' }),
    _stage: image('kfyvy_stage_png', { x: 36, y: 80, width: 648, height: 350 }),
    _first: group(
      {},
      {
        _medal: image('gonghui_bqian01_png', { x: 92, y: 190, width: 108, height: 114 }),
        $_titleImg: wornTitle({ x: 241, y: 140, scaleX: 0.9, scaleY: 0.9 }),
        $_holder: group(
          { x: 270, y: 120, ...touch },
          { $_area: rect({ width: 170, height: 290, alpha: 0, color: 0 }) },
        ),
        $_figure: figure({ x: 350, y: 400, scaleX: 0.7, scaleY: 0.7, touchEnabled: false, touchChildren: false }),
        $_headBack: portrait({ x: 560, y: 110, width: 96 }),
        $_nameTxt: label({
          ...outlined,
          x: 470,
          y: 226,
          width: 200,
          size: 24,
          textColor: GameColor.$_YELLOW,
          ...centred,
        }),
        _scoreWord: label({ ...outlined, ...onDark, x: 470, y: 270, width: 200, text: '积分', ...centred }),
        $_scoreTxt: label({ ...outlined, x: 470, y: 300, width: 200, size: 32, textColor: 0xffffff, ...centred }),
      },
    ),
    $_scroller: scrollerTT({ x: 40, y: 440, width: 640, height: 570 }),
    _own: image(Pic.INSET, { x: 30, y: 1020, width: 660, height: 68 }),
    $_ownRank: label({ ...outlined, ...onDark, x: 54, y: 1042, width: 300, size: 24 }),
    $_ownScore: label({ ...outlined, ...onDark, x: 360, y: 1042, width: 300, size: 24, textAlign: 'right' }),
    $_close: wideCloseButton,
  },
);
export const CrossPvpRankItemSkin = skin(
  { width: 640, height: 140 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 640, height: 134 }) }),
    _texts: group(
      {},
      {
        $_place: place({ x: 14, y: 28 }),
        $_player: player(
          { x: 92, y: 10, width: 290 },
          {
            $_headBack: portrait({ x: 8, y: 10, width: 94, from: LOOK_CONTEXT }),
            $_nameTxt: label({ ...dark, x: 112, y: 44, width: 190, size: 24, bold: true }),
          },
        ),
        $_titleImg: wornTitle({ x: 376, y: 32, scaleX: 0.64, scaleY: 0.64 }),
        $_scoreTxt: label({ ...dark, x: 530, y: 36, width: 96, lineSpacing: 8, bold: true, ...centred }),
      },
    ),
  },
);

export const CrossPvpRecordSkin = skin(
  { width: 720, height: 700 },
  {
    _frame: frame(690),
    _caption: label({ ...title, text: '战斗记录' }),
    $_scroller: scrollerTT({ x: 40, y: 84, width: 640, height: 580 }),
    $_close: wideCloseButton,
  },
);
const side = { y: 10, width: 112, height: 140 };
const sideName = label({ ...dark, y: 100, width: 112, size: 18, ...centred });
export const CrossPvpRecordItemSkin = skin(
  { width: 640, height: 160 },
  {
    _backs: group({}, { _paper: image(Pic.ROW, { width: 640, height: 154 }) }),
    _players: group(
      {},
      {
        $_atker: player({ x: 14, ...side }, { $_head1Back: portrait({ x: 12, width: 88 }), $_name1Txt: sideName }),
        $_defer: player({ x: 186, ...side }, { $_head2Back: portrait({ x: 12, width: 88 }), $_name2Txt: sideName }),
      },
    ),
    _texts: group(
      {},
      {
        $_vs: label({
          ...outlined,
          x: 126,
          y: 46,
          width: 60,
          size: 28,
          textColor: GameColor.$_YELLOW,
          text: 'VS',
          ...centred,
        }),
        $_winImg: image('kfyvy_won_png', { x: 16, y: 8, width: 44, height: 44 }),
        $_resultImg: image('', { x: 314, y: 14, width: 44, height: 44 }),
        $_resultLabel: image('', { x: 362, y: 16, width: 160, height: 40 }),
        $_infoTxt: label({ ...dark, x: 318, y: 74, width: 232, size: 20, lineSpacing: 8 }),
      },
    ),
    _buttons: group(
      {},
      {
        $_btnPlay: image('kfyvy_play_png', { x: 552, y: 46, width: 66, height: 66, ...touch }),
      },
    ),
  },
);

// Top three of last season

export const CrossPvpGodSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    $_caption: label({ word: 'kuafu1v1IV29', ...title, ...outlined, top: 70, size: 34 }),
    $_items: group({ width: 720, height: 760 }),

    _own: image(PANEL, { x: 14, y: 806, width: 692, height: 300 }),
    $_text0: label({ word: 'kuafu1v1IV26', ...outlined, ...onDark, x: 40, y: 828, width: 150, size: 24 }),
    $_rankTxt: label({ ...outlined, x: 180, y: 828, width: 170, size: 24, textColor: GameColor.$_YELLOW }),
    $_text1: label({ word: 'kuafu1v1IV27', ...outlined, ...onDark, x: 380, y: 828, width: 150, size: 24 }),
    $_highTxt: label({ ...outlined, x: 520, y: 828, width: 170, size: 24, textColor: GameColor.$_YELLOW }),
    $_text2: label({ word: 'kuafu1v1IV28', ...outlined, ...onDark, x: 40, y: 876, width: 300, size: 24 }),
    $_awardIcon: image('kfyvy_award_png', { x: 500, y: 866, width: 44, height: 44, ...touch }),
    $_awardTxt: label({
      word: 'kuafu1v1IV14',
      ...outlined,
      x: 550,
      y: 876,
      size: 24,
      textColor: GameColor.$_YELLOW,
      ...touch,
    }),
    $_gains: gainRow({ x: 40, y: 926, width: 430, gap: 10 }),
    $_light: effect('btn_light', { x: 570, y: 1015, touchEnabled: false, touchChildren: false }),
    $_claim: wordButton('label_btn_lingqu_png', { x: 497, y: 990, width: 146, height: 50 }),
    $_claimed: image(Pic.CLAIMED, { x: 510, y: 980 }),
    $_close: image(Pic.BACK, { x: 12, y: 1180, ...touch }),
  },
);
export const CrossPvpGodItemSkin = skin(
  { width: 250, height: 590 },
  {
    _pedestal: image('kfyvy_pedestal_png', { x: 5, y: 426, width: 230, height: 170 }),
    $_figure: figure({ x: 120, y: 450, scaleX: 0.8, scaleY: 0.8, touchEnabled: false, touchChildren: false }),
    $_holder: group({ x: 30, y: 160, ...touch }, { $_area: rect({ width: 180, height: 290, alpha: 0, color: 0 }) }),
    $_medal: image('', { x: 88, y: 98, width: 64, height: 68 }),
    $_titleImg: wornTitle({ x: 30, y: 150, scaleX: 0.75, scaleY: 0.75 }),
    $_nameTxt: label({ ...outlined, ...onDark, x: 0, y: 470, width: 240, ...centred }),
    $_btn: group(
      { x: 47, y: 504, ...touch },
      {
        $_btnBack: image(Pic.BUTTON_BLUE, { width: 146, height: 50 }),
        $_btnLabel: image('kfyvy_like_png', { x: 21, y: 6, width: 36, height: 36 }),
        $_count: digits($_TYPE_FIGHT2, { y: 15 }),
      },
    ),
    $_red: redMark(176, 492),
  },
);
