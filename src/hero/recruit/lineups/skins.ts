import { background, figure, remote } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, redMark, touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow, itemIcon } from '../../../items/icons/itemIcon';
import { claim } from '../../../tasks/claim';
import { skillIcon } from '../../screens/skills/skillIcon';

const screen = { width: 720, height: 1280 };
const text = { size: 22, textColor: GameColor.$_DEF };
const bar = image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128, ...touch });
const back = image(Pic.BACK, { x: -15, y: 1166, ...touch });

/** Screen on which the player selects one of the three levels of line-ups. */
export const TuijianTeamSkin = skin(screen, {
  $_bg: background(),
  _touch: group({ ...fill, ...touch }),
  $_imgGroup: group(
    {},
    {
      $_level1: remote({ x: 6, y: 90, ...touch }),
      $_level2: remote({ x: 6, y: 380, ...touch }),
      $_level3: remote({ x: 6, y: 740, ...touch }),
    },
  ),
  $_redPoint0: redMark(676, 88),
  $_redPoint1: redMark(676, 378),
  $_redPoint2: redMark(676, 738),
  _bar: bar,
  $_closeBtn: back,
});

const arrow = { y: 270, width: 50, height: 64, ...touch };

/** A line-up: its first hero as a large figure, and the details below. */
export const TuijianTeamSkin2 = skin(screen, {
  $_bg: background(),
  _touch: group({ ...fill, ...touch }),
  $_figure: figure({ x: 350, y: 430 }),
  $_leftBtn: image(Pic.ARROW, { x: 80, scaleX: -1, ...arrow }),
  $_rightBtn: image(Pic.ARROW, { x: 640, ...arrow }),
  _nameBack: image(Pic.SHADE, { x: 170, y: 80, width: 380, height: 50 }),
  $_heroQuality: image('', { x: 130, y: 66, width: 88, height: 77 }),
  $_heroName: label({ ...outlined, x: 210, y: 88, width: 300, size: 32, textAlign: 'center' }),
  $_scroller: scrollerTT(
    { x: 14, y: 452, width: 692, height: 692 },
    { $_scrollerGroup: group({ width: 692, layout: 'vertical', gap: 20, align: 'center' }) },
  ),
  _bar: bar,
  $_tabs: group({}),
  $_closeBtn: back,
});

export const TuijianTeamTabSkin = skin(
  { width: 126, height: 57 },
  {
    $_back: image(Pic.TAB, { width: 126, height: 57, ...touch }),
    $_title: image('', centre),
    $_redPoint: redMark(98, -8),
  },
  { states: { down: { $_back: { source: Pic.TAB_CHOSEN } } } },
);

// Sections of the scroller. Their heights depend on what they contain

const WIDTH = 680;
const plate = image(Pic.PAGE, { ...fill, left: -6, right: -6 });
const heading = { ...buttonTextStyle, x: 0, y: 10, width: WIDTH, size: 26, textAlign: 'center' } as const;

const place = (i: number) => group({ x: 18 + 130 * i });
const [item0, item1, item2, item3, item4] = [0, 1, 2, 3, 4].map(place);
const link = (y: number) => image(Pic.LINE, { y, height: 4, visible: false });
const mark = (y: number) => image('tjzr_link_png', { y, width: 44, height: 44, visible: false, ...touch });

/** Five heroes, lines that connect the partners of a combination skill, and a text about the heroes' talents. */
export const TuijianHeroComponentSkin = skin(
  { width: WIDTH, height: 320 },
  {
    _plate: plate,
    $_title: label(heading),
    $_item0: item0,
    $_item1: item1,
    $_item2: item2,
    $_item3: item3,
    $_item4: item4,
    $_heroes: group({ y: 44 }),
    $_line0: link(242),
    $_line1: link(282),
    $_skill0: mark(222),
    $_skill1: mark(262),
    $_desc: label({ ...text, x: 28, y: 320, width: WIDTH - 56, lineSpacing: 10 }),
  },
);

export const TuijianHeroItemSkin = skin(
  { width: 124, height: 170 },
  {
    $_layer: itemIcon({ x: 13, y: 0 }),
    $_isGet: image(Pic.TICK, { x: 78, y: 68, width: 40, height: 36, visible: false }),
    $_heroName: label({ ...outlined, x: -3, y: 108, width: 130, size: 20, textAlign: 'center' }),
    $_typeIcon: image('', { x: 22, y: 138, width: 28, height: 28 }),
    $_typeLabel: label({ ...text, x: 54, y: 141, size: 20 }),
  },
);

export const TuijianTeamAwardItemSkin = skin(
  { width: WIDTH, height: 160 },
  {
    _plate: plate,
    $_desc: label({ ...buttonTextStyle, x: 14, y: 12, size: 24 }),
    $_gains: gainRow({ x: 10, y: 44, gap: 11 }),
    $_claim: claim(
      { x: 476, y: 74, canGo: true, openLabel: 'label_btn_lingqu_png' },
      {
        $_btnBack: image('', { width: 146, height: 50 }),
        $_btnLabel: image('', { x: 18, y: 7 }),
        $_yilingqu: image('label_herobook_yijinqu_png', { x: 27, y: 7 }),
      },
    ),
    $_redPoint: redMark(604, 64),
  },
);

export const TuijianTeamSkillSkin = skin({ width: WIDTH, height: 60 }, { _plate: plate, $_tagTxt: label(heading) });

export const TuijianTeamSkillItemSkin = skin(
  { width: WIDTH, height: 120 },
  {
    $_skillIcon: skillIcon({ x: 28 }),
    $_skillName: label({ ...outlined, x: 124, y: 6, width: 530, size: 24, textColor: GameColor.$_YELLOW }),
    $_skillDesc: label({ ...text, x: 124, y: 48, width: 530, lineSpacing: 6 }),
    $_line: image(Pic.LINE, { x: 28, width: WIDTH - 56, height: 3 }),
  },
);

export const TuijianTeamWaySkin = skin(
  { width: WIDTH, height: 180 },
  {
    _plate: plate,
    $_tagTxt: label(heading),
    $_icons: group({ y: 45 }),
    $_mark: image(Pic.CHOSEN, { y: 39, width: 114, height: 116 }),
    $_ways: group({ x: 40, y: 162 }),
  },
);

export const TuijianTeamWayItemSkin = skin(
  { width: 600, height: 110 },
  {
    _back: image(Pic.ROW, { width: 600, height: 100 }),
    $_titleTxt: label({ x: 24, y: 36, width: 330, size: 24, bold: true, textColor: GameColor.$_DARK }),
    $_condTxt: label({ x: 380, y: 38, width: 200, size: 20, textAlign: 'center', textColor: GameColor.$_DARK }),
    $_btnBack: image(Pic.BUTTON, { x: 424, y: 25, width: 146, height: 50, ...touch }),
    $_btnLabel: image('label_btn_qianwang_png', { x: 442, y: 32 }),
  },
);
