import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill, outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { emptyNotice } from '../../framework/ui/widgets/parts/emptyNotice';
import { itemIcon } from '../../items/icons/itemIcon';
import { levelBadge } from '../../items/icons/levelBadge';
import { heroStars } from '../cards/heroStars';
import { FIGURE_POSITIONS, PROGRESS_WIDTH } from './places';

const screen = { width: 720, height: 1280 };
const text = { size: 22, textColor: GameColor.$_DEF };
const small = { ...text, size: 20 };
const help = image(Pic.HELP, { x: 640, y: 96, width: 54, height: 54, ...touch });
const helpSign = label({ ...buttonTextStyle, x: 640, y: 106, width: 54, textAlign: 'center', text: '?' });

// List of heroes

const campAt = (camp: number) => ({ x: 424 + 66 * camp, y: 14 });
const camp = (n: number) => image(`comN2_diamond_camp${n}_png`, { ...campAt(n), width: 54, height: 54, ...touch });
const campMark = (n: number) =>
  image(Pic.CHOSEN, { x: campAt(n).x - 6, y: campAt(n).y - 6, width: 66, height: 66, visible: n === 0 });
const campRed = (n: number) => redMark(campAt(n).x + 34, campAt(n).y - 6);

/** List of heroes in the lower part of each tab. */
export const HeroHouseItemSkin = skin(
  { width: 728, height: 380 },
  {
    _frame: image(Pic.PAGE, { x: 20, y: 4, width: 688, height: 376 }),
    $_itemType: label({ x: 64, y: 28, size: 24, bold: true, textColor: GameColor.$_YELLOW }),
    $_camp0: camp(0),
    $_camp1: camp(1),
    $_camp2: camp(2),
    $_camp3: camp(3),
    $_campSelect0: campMark(0),
    $_campSelect1: campMark(1),
    $_campSelect2: campMark(2),
    $_campSelect3: campMark(3),
    $_redPoint0: campRed(0),
    $_redPoint1: campRed(1),
    $_redPoint2: campRed(2),
    $_redPoint3: campRed(3),
    $_scroller: scrollerTT({ x: 64, y: 80, width: 600, height: 290 }),
    $_emptyTxt: emptyNotice({ x: 64, y: 80, width: 600, height: 290 }),
  },
);

export const HeroTupoItem2Skin = skin(
  { width: 120, height: 140 },
  {
    _click: group({}, { $_iconBack: group({ width: 120, height: 140, ...touch }) }),
    _icons: group(
      {},
      { $_icon: itemIcon({ x: 11, y: 4, hasTip: false, hasTag: true, minCount: Number.POSITIVE_INFINITY }) },
    ),
    _marks: group(
      {},
      {
        /** Frame around the selected hero. It is in the middle of a picture with 512 × 512 pixels. */
        $_chosenImg: remote({ x: 59 - 256, y: 61 - 256, visible: false }),
        $_selectLayer: group(
          { x: 11, y: 4, width: 98, height: 103, visible: false },
          {
            _shade: image(Pic.ICON_COVER, fill),
            _tick: image(Pic.TICK, centre),
          },
        ),
        $_nameTxt: label({ ...outlined, x: 0, y: 112, width: 120, size: 20, textAlign: 'center' }),
        $_proLayer: group(
          { x: 7, y: 111, width: 106, height: 24 },
          {
            _back: image(Pic.TRACK, fill),
            $_proImg: image(Pic.BAR, { x: 5, y: 5, width: PROGRESS_WIDTH, height: 14 }),
            $_proLabel: label({ ...centre, size: 18, textColor: GameColor.$_WHITE, stroke: 2 }),
          },
        ),
        $_lvLayer: levelBadge({ x: 6, y: 5 }),
        $_redImg: redMark(88, 0),
      },
    ),
  },
);

// Compose tab

const attribute = (n: number) => ({ x: 516, y: 302 + 40 * n });
const attrIcon = (n: number) => image('', { ...attribute(n), width: 30, height: 30 });
const attrText = (n: number) => label({ ...text, x: attribute(n).x + 40, y: attribute(n).y + 4 });

export const HeroComposeSkin = skin(screen, {
  _altar: image('huishou_altar_png', { x: 170, y: 232 }),
  $_dragonGroup: group({ x: 360, y: 530 }, { $_figure: figure() }),
  _nameBack: image(Pic.SHADE, { x: 170, y: 100, width: 380, height: 46 }),
  $_camp: image('', { x: 186, y: 98, width: 50, height: 50 }),
  $_heroName: label({ x: 170, y: 109, width: 380, textAlign: 'center', size: 26, bold: true, stroke: 2 }),
  $_starBack: heroStars({ x: 360, y: 160 }),
  _plate: image(Pic.INSET, { x: 490, y: 196, width: 206, height: 276 }),
  _plateTitle: label({ ...small, x: 490, y: 210, width: 206, textAlign: 'center', text: '满级属性' }),
  $_lvImg: image(Pic.BAND, { x: 500, y: 242, width: 186, height: 44 }),
  _lvTxt: label({ ...small, x: 516, y: 254, text: '等级' }),
  $_lvNum: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 564, y: 250 }),
  $_attrImg0: attrIcon(0),
  $_attrImg1: attrIcon(1),
  $_attrImg2: attrIcon(2),
  $_attrImg3: attrIcon(3),
  $_attr0: attrText(0),
  $_attr1: attrText(1),
  $_attr2: attrText(2),
  $_attr3: attrText(3),
  _costs: image(Pic.PAGE, { x: 16, y: 574, width: 688, height: 190 }),
  $_scroller: scrollerTT({ x: 72, y: 592, width: 614, height: 160, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
  _button: group(
    { x: 495, y: 492, width: 196, height: 62 },
    {
      $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
      $_btnLabel: label({ ...buttonTextStyle, ...centre, text: '合成' }),
    },
  ),
  $_tips: help,
  _help: helpSign,
});

// Exchange tab

const side = (x: number) => ({
  back: image(Pic.SHADE, { x: x - 160, y: 160, width: 320, height: 46 }),
  camp: image('', { x: x - 150, y: 158, width: 50, height: 50 }),
  name: label({ x: x - 160, y: 169, width: 320, textAlign: 'center', size: 24, bold: true, stroke: 2 }),
  stars: heroStars({ x, y: 214 }),
  altar: image('huishou_altar_png', { x: x - 140, y: 340, width: 280, height: 280 }),
});
const [left, right] = FIGURE_POSITIONS.map(({ x }) => side(x));

export const HeroExchangeSkin = skin(screen, {
  _altar0: left.altar,
  _altar1: right.altar,
  _nameBack0: left.back,
  _nameBack1: right.back,
  $_camp0: left.camp,
  $_camp1: right.camp,
  $_heroName0: left.name,
  $_heroName1: right.name,
  $_starBack0: left.stars,
  $_starBack1: right.stars,
  _arrow: image(Pic.ARROW, { x: 332, y: 400, width: 56, height: 48 }),
  $_baseEff: effect('yxsd_dizuo', { x: 510, y: 570, visible: false }),
  $_figure0: figure(FIGURE_POSITIONS[0]),
  $_figure1: figure(FIGURE_POSITIONS[1]),
  $_effLayer: group({}),
  _costs: image(Pic.PAGE, { x: 16, y: 588, width: 688, height: 180 }),
  $_matGroup: group(
    { x: 82, y: 578 },
    {
      $_selectBack: image('comN2_diamond_png', { y: 30, width: 98, height: 103, ...touch }),
      _add: image(Pic.ADD, { x: 27, y: 59 }),
      $_matIcon: itemIcon({ y: 30, hasTip: false, visible: false }),
      $_matCount: label({ ...text, x: 110, y: 70 }),
      $_priceImg: image('', { x: 30, y: 138, width: 32, height: 32 }),
      $_priceNum: digits(NumImageConfig.$_TYPE_NORMAL, { x: 70, y: 145 }),
    },
  ),
  _button: group(
    { x: 490, y: 654, width: 196, height: 60 },
    {
      $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
      $_btnLabel0: label({ ...buttonTextStyle, ...centre, text: '置换' }),
    },
  ),
  $_tipsBtn: help,
  _help: helpSign,
});
