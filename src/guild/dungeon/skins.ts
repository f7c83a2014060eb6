import { SjjlConst } from '../../activity/bonuswindows/SjjlConst';
import { sjjlTab } from '../../activity/bonuswindows/sjjlTab';
import { effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import {
  buttonTextStyle,
  closeButton,
  fill,
  outlined,
  redMark,
  title,
  touch,
} from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { gainRow } from '../../items/icons/itemIcon';
import { portrait } from '../../login/portrait/player';
import { LookContext } from '../../social/playercard/ArenaLookRole';

const light = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const yellow = { ...outlined, size: 22, textColor: GameColor.$_YELLOW };
const centred = { textAlign: 'center' as const };
const hidden = { visible: false };
const rewards = { width: 300, gap: 30, align: 'center', minCount: 0 } as const;

export const jtfb1Skin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _all: group(
      { bottom: 0, width: 720, height: 1280 },
      {
        $_dragon: figure({ x: 360, y: 690 }),
        $_killedImg: image('jtfb_killed_png', { x: 260, y: 500, ...hidden }),
        $_fireLayer: group(
          { touchEnabled: false },
          {
            $_fire2: effect('guildCopy_fire2', { x: 380, y: 747, ...hidden }),
            $_fire1: effect('guildCopy_fire1', { x: 141, y: 743, ...hidden }),
          },
        ),
        $_scroller: scrollerTT({
          x: 3,
          y: 84,
          width: 714,
          height: 140,
          scrollPolicyH: 'on',
          scrollPolicyV: 'off',
          bounces: false,
        }),

        $_gpHp: group(
          { x: 258, y: 240 },
          {
            _hpBack: image(Pic.TRACK, { width: 204, height: 28 }),
            $_hpBar: image('comS9_Progress_red_png', { x: 3, y: 3, width: 198, height: 22 }),
            $_hpTxt: label({ ...buttonTextStyle, ...centred, size: 20, y: 4, width: 204 }),
          },
        ),
        $_gpKill: group(
          { x: 14, y: 240, ...hidden },
          {
            _killerShade: image(Pic.DARKNESS, { width: 164, height: 160, alpha: 0.45 }),
            _killerTag: label({ ...yellow, ...centred, y: 6, width: 164, size: 20, text: '最后一击' }),
            $_head: portrait({ x: 37, y: 34, width: 90, from: LookContext.FRIENDS }),
            $_killerName: label({ ...light, ...centred, y: 130, width: 164, size: 20 }),
          },
        ),
        $_helpBtn: image(Pic.HELP, { x: 652, y: 242, width: 54, height: 54, ...touch }),

        $_buffBtn: image('jtfb_buff_png', { x: 623, y: 373, width: 64, height: 64, ...touch }),
        $_buffEff: effect('guildcopyskill', { x: 655, y: 405, touchEnabled: false }),
        _buffWord: label({ ...light, ...centred, x: 595, y: 444, width: 120, size: 20, text: '公会鼓舞' }),
        $_passBtn: image(Pic.SLOT, { x: 610, y: 488, width: 90, height: 90, ...touch }),
        $_passLayer: group(
          { x: 610, y: 488, width: 90, height: 90 },
          {
            $_passIcon: remote({ x: 5, y: 5, width: 80, height: 80 }),
            _passCount: group(
              { right: 5, bottom: 5, scaleX: 0.85, scaleY: 0.85 },
              {
                _passCountBack: image('comN2_diamond_num_back_png', { left: -1, right: -1, top: -1, bottom: -1 }),
                $_passCountTxt: label({ size: 22, textColor: GameColor.$_WHITE }),
              },
            ),
          },
        ),
        $_passRed: redMark(680, 478),
        _passWord: label({ ...light, ...centred, x: 595, y: 584, width: 120, size: 20, text: '通关奖励' }),
        $_prev: image(Pic.ARROW, { x: 12, y: 600, width: 48, height: 48, scaleX: -1, anchorX: 48, ...touch }),
        $_next: image(Pic.ARROW, { x: 660, y: 600, width: 48, height: 48, ...touch }),

        $_buffBg: image(Pic.SHADE, { x: 168, y: 722, width: 384, height: 44 }),
        $_buffIcon: image('jtfb_buff_png', { x: 176, y: 724, width: 40, height: 40 }),
        $_buffTxt: label({ ...light, x: 226, y: 733, width: 320 }),

        _tagBack1: image(Pic.CAPTION, { x: 20, y: 778, width: 330, height: 42 }),
        $_tag1: label({ word: 'guildIV194', ...yellow, ...centred, x: 20, y: 787, width: 330 }),
        _inset1: image(Pic.INSET, { x: 20, y: 820, width: 330, height: 128 }),
        $_challengeGains: gainRow({ x: 35, y: 832, ...rewards }),
        _tagBack2: image(Pic.CAPTION, { x: 370, y: 778, width: 330, height: 42 }),
        $_tag2: label({ word: 'guildIV195', ...yellow, ...centred, x: 370, y: 787, width: 330 }),
        _inset2: image(Pic.INSET, { x: 370, y: 820, width: 330, height: 128 }),
        $_killGains: gainRow({ x: 385, y: 832, ...rewards }),

        _countBack: image(Pic.SHADE, { x: 20, y: 962, width: 680, height: 72 }),
        $_countTxt: label({ ...light, x: 44, y: 972 }),
        $_buyTxt: label({ ...light, x: 250, y: 972 }),
        $_buyBtn: image(Pic.ADD, { x: 372, y: 960, width: 48, height: 48, ...touch }),
        $_backTxt: label({ ...light, x: 44, y: 1002, size: 20, textColor: GameColor.$_GREEN3 }),

        $_quickBtn: wordButton('一键挑战', { x: 110, y: 1052, back: Pic.LARGE_BUTTON_BLUE }),
        $_fightBtn: wordButton('挑战', { x: 382, y: 1052, back: Pic.LARGE_BUTTON }),
        $_fightRed: redMark(590, 1044),
        $_bonus: sjjlTab(SjjlConst.$_ID_GCOPY, { x: 570, y: 1120 }),
        $_close: image(Pic.BACK, { x: 12, bottom: 14, ...touch }),
      },
    ),
  },
);

/** Size of the selected dungeon level in the strip. The others are scaled down. */
const selectedSize = { width: 219, height: 136 };
export const jtfb2Skin = skin(
  { width: 165, height: 102 },
  {
    _backs: group(
      {},
      {
        $_backs: group(
          {},
          {
            $_bg: image('', { ...selectedSize, ...touch }),
            $_iconImg: image('', { x: 10, y: 6, width: 199, height: 100 }),
            $_blackBg: image(Pic.DARKNESS, { ...selectedSize, alpha: 0.6 }),
            $_redBlackBg: image('jtfb_fallen_png', selectedSize),
          },
        ),
      },
    ),
    _marks: group(
      {},
      {
        $_marks: group(
          {},
          {
            $_unLock: image(Pic.LOCK, { x: 80, y: 26, width: 60, height: 60 }),
            $_die: image('jtfb_die_png', { x: 50, y: 20, width: 120, height: 76 }),
            $_selectImg: image(Pic.CHOSEN, selectedSize),
            $_red: redMark(186, -2),
          },
        ),
      },
    ),
    _texts: group(
      {},
      { $_texts: group({}, { $_name: label({ ...buttonTextStyle, ...centred, size: 24, y: 104, width: 219 }) }) },
    ),
  },
);

/** Dialog that shows the damage of an attack, or sells a buff that strengthens the attacks of all guild members. */
export const jtfb4Skin = skin(
  { width: 628, height: 480 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_tag: label({ ...title, word: 'guildIV196' }),
    $_txt: label({ ...centred, size: 24, lineSpacing: 10, textColor: GameColor.$_DEF, x: 60, y: 100, width: 508 }),
    _inset: image(Pic.INSET, { x: 50, y: 192, width: 528, height: 140 }),
    $_gains: gainRow({ x: 64, y: 210, width: 500, gap: 23, align: 'center' }),
    $_yes: wordButton('label_btn_queding_png', { x: 340, y: 372 }),
    $_no: wordButton('label_btn_quxiao_png', { x: 142, y: 372, back: Pic.BUTTON_BLUE }),
    $_close: closeButton,
  },
);
