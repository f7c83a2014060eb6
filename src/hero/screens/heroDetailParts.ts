/*
 * Builds the tree of parts once, when the module loads, for screens 720 wide. The groups for the
 * hero, the skills and the attributes have no x or y of their own, so the coordinates inside them
 * can be read as positions in the whole layout. The third skill sits in a group nested in the
 * skill layer: it can be hidden alone, but hiding the skill layer hides it too. Small helpers keep
 * repeated labels and icons alike, while their positions are written out by hand and must be kept
 * in step.
 */
import { background, digits, effect, figure } from '../../core/ui/componentParts';
import { group, image, label } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { fill, outlined, touch } from '../../framework/ui/widgets/looks/styles';
import { skillIcon } from './skills/skillIcon';

/**
 * Base style, spread first so that properties written after it win: the attribute names keep size
 * 22, the attribute values replace it with 26.
 */
const text = { size: 22, textColor: GameColor.$_DEF };
/**
 * Centres the name in a box 160 wide, so x is the left edge and not the middle: 81 gives a centre
 * of 161. Each name lies 40 left of its skill icon and 92 below it, as 121 and 512 lead to 81 and
 * 604. Move both together.
 */
const skillName = (x: number, y: number) =>
  label({ ...text, x, y, width: 160, textAlign: 'center', size: 20, stroke: 2 });
/**
 * Attribute icon, 32 by 32. In each cell the name starts 44 to the right of the icon and the value
 * 104, so an icon at 100 goes with 144 and 204. The second column is 300 further right, the second
 * row 50 lower.
 */
const stat = (x: number, y: number, icon: string) => image(icon, { x, y, width: 32, height: 32 });

/** Skin parts of the screens that show the details of a single hero. Each screen can add its own parts. */
export const heroDetailParts = {
  $_bg: background(),
  _touch: group({ ...fill, ...touch }),
  $_back1Image: image('', { x: 60, y: 250, width: 600, height: 600 }),
  $_back2Image: image('', { x: 130, y: 600, width: 460, height: 190 }),
  $_uiLayer: group(
    { width: 720 },
    {
      _nameBack: image(Pic.SHADE, { x: 110, y: 84, width: 500, height: 56 }),
      $_levelImage: image('', { x: 40, y: 66, width: 110, height: 96 }),
      $_cardName: label({ ...outlined, x: 160, y: 94, width: 400, textAlign: 'center', size: 34 }),
      $_campImg: image('', { x: 590, y: 78, width: 68, height: 68 }),
      $_locationImg: image('', { x: 600, y: 156, width: 48, height: 48 }),
      $_lvImage: image('label_herobook_lv_png', { y: 157 }),
      $_level: digits(NumImageConfig.$_TYPE_FIGHT2, { y: 157 }),
      $_figure: figure({ x: 360, y: 711 }),
    },
  ),
  $_skillLayer: group(
    {},
    {
      $_skill1: skillIcon({ x: 121, y: 512 }),
      $_skillTxt1: skillName(81, 604),
      $_skill2: skillIcon({ x: 524, y: 512 }),
      $_skillTxt2: skillName(484, 604),
      $_hetiLayer: group(
        {},
        {
          $_hetiImage1: image(Pic.LINE, { x: 57, y: 780, width: 230, height: 3 }),
          $_hetiImage2: image(Pic.LINE, { x: 427, y: 780, width: 230, height: 3 }),
          $_hetiImage3: effect('cskill_eff', { x: 357, y: 785 }),
          $_skill3: skillIcon({ x: 317, y: 742 }),
          $_skillTxt3: skillName(277, 834),
        },
      ),
    },
  ),
  $_bottomLayer: group(
    { width: 720 },
    {
      _plate: image(Pic.PAGE, { x: 20, y: 968, width: 680, height: 182 }),
      _power: image('label_juese_zhanli_png', { x: 208, y: 992 }),
      $_fight: digits(NumImageConfig.$_TYPE_FIGHT2, { x: 313, y: 1000 }),
      _stat1: stat(100, 1042, 'attr_icon_1_png'),
      _stat2: stat(400, 1042, 'attr_icon_2_png'),
      _stat3: stat(100, 1092, 'attr_icon_3_png'),
      _stat4: stat(400, 1092, 'attr_icon_4_png'),
      _name1: label({ ...text, x: 144, y: 1046, text: '攻击' }),
      _name2: label({ ...text, x: 444, y: 1046, text: '生命' }),
      _name3: label({ ...text, x: 144, y: 1096, text: '物防' }),
      _name4: label({ ...text, x: 444, y: 1096, text: '法防' }),
      $_attrTxt1: label({ ...text, x: 204, y: 1044, size: 26, bold: true }),
      $_attrTxt2: label({ ...text, x: 504, y: 1044, size: 26, bold: true }),
      $_attrTxt3: label({ ...text, x: 204, y: 1094, size: 26, bold: true }),
      $_attrTxt4: label({ ...text, x: 504, y: 1094, size: 26, bold: true }),
    },
  ),
  _bar: image(Pic.BOTTOM_BAR, { x: -80, y: 1152, width: 880, height: 128, ...touch }),
  $_btnLhBack: image('juese_icon_lh_png', { x: 610, y: 226, width: 78, height: 78, ...touch }),
  $_closeBtn: image(Pic.BACK, { x: -15, y: 1166, ...touch }),
};
