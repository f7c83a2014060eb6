/*
 * Describes the show-off window as data: a tree of named parts on an area of 720 by 1060, and two
 * timelines that animate these parts by name. Small helpers turn an index into `places` into the
 * stand, hero, touch area, worn title, plates, name and power of that place. The index starts at 0
 * but the part names start at 1, so `$_figure1` is `hero(0)`, the middle one. Moving an entry of
 * `places` therefore moves everything that belongs to it.
 */
import { digits, effect, figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { closeHint } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { wornTitle } from '../../growth/titles/wornTitle';

/** Positions of the heroes. The first one stands in the middle. The other two are only visible if there are three. */
const places = [
  { x: 360, y: 700, plates: 360 },
  { x: 96, y: 660, plates: 146 },
  { x: 624, y: 660, plates: 574 },
];
/**
 * Shifts from the hero's point to the corner of the image: the middle stand is at x 360 - 110 =
 * 250, y 700 - 46 = 654.
 */
const stand = (n: number) => image('xuanyao_stand_png', { x: places[n].x - 110, y: places[n].y - 46 });
const hero = (n: number) => figure({ x: places[n].x, y: places[n].y });
/**
 * Reaches from 300 above the hero's point to 10 below it. The widths leave gaps between the areas:
 * the left one ends at x 206, the middle one covers 250 to 470, and the right one starts at 514.
 */
const area = (n: number) => group({ x: places[n].x - 110, y: places[n].y - 300, width: 220, height: 310, ...touch });
const worn = (n: number) => wornTitle({ x: places[n].x - 122, y: places[n].y - 430 });
/**
 * Place 0 stands lower than the others, so its plates start lower too.
 */
const under = (n: number) => (n ? 716 : 750);
/**
 * `plates` is the centre of the plate, separate from the hero's `x`: around x 96, a plate 210 wide
 * would start at -9, outside the window. `dy` selects the row: 0 for the name, 38 for the power,
 * which leaves 2 between rows 36 high.
 */
const plate = (n: number, dy: number) =>
  image(Pic.SHADE, { x: places[n].plates - 105, y: under(n) + dy, width: 210, height: 36 });
/**
 * Has the same left edge and width as the plate, so the centred text stays in its middle.
 */
const name = (n: number) =>
  label({ ...outlined, x: places[n].plates - 105, y: under(n) + 6, width: 210, size: 20, textAlign: 'center' });
/**
 * Takes the centre of the plate as `x`, without the 105 that `name` subtracts. The 42 is 4 below
 * the top of the second plate.
 */
const power = (n: number) =>
  digits(NumImageConfig.$_TYPE_FIGHT2, { x: places[n].plates, y: under(n) + 42, textAlign: 'center' });
/**
 * Shared start state of the parts that fade in without moving.
 */
const hidden = { alpha: 0 };

/**
 * A part that is renamed here must also be renamed in the timelines and in the code that uses it.
 * In `open`, each figure starts 40 ms after its stand, and the last step ends at 820 + 200 = 1020
 * ms. The title ends at y 34, which must match its position in the layout. In `stand`, the step
 * listed second comes first: the title copy brightens to 0.6 until 900 ms, then fades back to 0 by
 * 1800 ms.
 */
export const xuanyao1Skin = skin(
  { width: 720, height: 1060 },
  {
    $_bg: remote(),
    _touch: group({ width: 720, height: 1060, ...touch }),
    $_kuang: group(
      { width: 720, height: 1060 },
      {
        $_guang: effect('', { x: 360, y: 430, scaleX: 0.8, scaleY: 0.8 }),
        $_yanhua: effect('', { x: 360, y: 230, scaleX: 0.9, scaleY: 0.9 }),
      },
    ),
    $_qita2: group({ width: 720, height: 1060 }, { $_stand2: stand(1), $_stand3: stand(2), $_stand1: stand(0) }),
    $_longgu2: group(
      { width: 720, height: 1060 },
      {
        $_figure2: hero(1),
        $_figure3: hero(2),
        $_figure1: hero(0),
        $_area2: area(1),
        $_area3: area(2),
        $_area1: area(0),
      },
    ),
    $_titleLayer: group({ width: 720, height: 1060 }, { $_worn1: worn(0), $_worn2: worn(1), $_worn3: worn(2) }),
    $_plates: group(
      { width: 720, height: 1060 },
      {
        $_namePlate1: plate(0, 0),
        $_namePlate2: plate(1, 0),
        $_namePlate3: plate(2, 0),
        $_powerPlate1: plate(0, 38),
        $_powerPlate2: plate(1, 38),
        $_powerPlate3: plate(2, 38),
        $_name1: name(0),
        $_name2: name(1),
        $_name3: name(2),
        $_power1: power(0),
        $_power2: power(1),
        $_power3: power(2),
      },
    ),
    $_title: image('', { horizontalCenter: 0, y: 34 }),
    // A second copy of the title, which makes it flash
    $_titleadd: image('', { horizontalCenter: 0, y: 34, alpha: 0, blendMode: 'add' }),
    $_kaifu: image('xuanyao_kaifu_png', { x: 36, y: 50, width: 96, height: 42 }),
    $_des1: label({
      x: 80,
      y: 840,
      width: 560,
      size: 24,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
      lineSpacing: 6,
    }),
    $_btn0: image(Pic.LARGE_BUTTON, { horizontalCenter: 0, y: 920, ...touch }),
    $_btn1: image('', { horizontalCenter: 0, y: 936 }),
    $_gou: image(Pic.CHECK_OFF, { x: 264, y: 1004, width: 34, height: 34, ...touch }),
    $_des0: label({ word: 'xuanyaoIV1', x: 306, y: 1010, size: 20, textColor: GameColor.$_DEF, ...touch }),
    _goOn: closeHint({ y: 1072 }),
  },
  {
    timelines: {
      open: [
        { part: '$_bg', from: hidden, to: { alpha: 1 }, ms: 200 },
        { part: '$_stand1', at: 120, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_figure1', at: 160, from: hidden, to: { alpha: 1 }, ms: 240 },
        { part: '$_title', at: 160, from: { alpha: 0, y: -20 }, to: { alpha: 1, y: 34 }, ms: 300, ease: 'quadOut' },
        { part: '$_stand2', at: 360, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_figure2', at: 400, from: hidden, to: { alpha: 1 }, ms: 240 },
        { part: '$_stand3', at: 440, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_figure3', at: 480, from: hidden, to: { alpha: 1 }, ms: 240 },
        { part: '$_titleLayer', at: 600, from: hidden, to: { alpha: 1 }, ms: 200 },
        { part: '$_plates', at: 640, from: hidden, to: { alpha: 1 }, ms: 200 },
        { part: '$_des1', at: 720, from: hidden, to: { alpha: 1 }, ms: 200 },
        { part: '$_kaifu', at: 760, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_gou', at: 800, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_des0', at: 800, from: hidden, to: { alpha: 1 }, ms: 160 },
        { part: '$_btn1', at: 820, from: hidden, to: { alpha: 1 }, ms: 200 },
      ],
      stand: [
        { part: '$_titleadd', at: 900, to: { alpha: 0 }, ms: 900, ease: 'quadInOut' },
        { part: '$_titleadd', from: { alpha: 0 }, to: { alpha: 0.6 }, ms: 900, ease: 'quadInOut' },
      ],
    },
  },
);
