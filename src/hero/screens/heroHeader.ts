/*
 * Lays out the header as one group, with the name, camp and power above a row of four attributes.
 * `attribute` sets the columns for that row, and both the icons and the value labels take their x
 * from it, so they move together when the spacing changes.
 */
import { group, image, label } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, touch } from '../../framework/ui/widgets/looks/styles';

const text = { size: 22, textColor: GameColor.$_DEF };
/**
 * Place of the icon in column n, counted from 0, while the labels count from 1: `$_txtAttr1` uses
 * `attribute(0)`. The columns start at 52, 216, 380 and 544. Labels add 34, the icon's 28 plus a
 * gap of 6, but set their own y of 153, so a new y here moves only the icons.
 */
const attribute = (n: number) => ({ x: 52 + 164 * n, y: 151 });

/** Skin part at the top of the hero screens: name, camp, power and attributes of the hero. */
export const heroHeader = group(
  { width: 720 },
  {
    _headBack: image(Pic.DARKNESS, { x: -80, y: 60, width: 880, height: 124, alpha: 0.45 }),
    _headLine: image(Pic.LINE, { x: -80, y: 183, width: 880, height: 3 }),
    $_campEff: image(Pic.CAPTION, { x: 60, y: 74, width: 96, height: 72, alpha: 0.6 }),
    $_campImg: image('', { x: 74, y: 76, width: 68, height: 68, ...touch }),
    $_locationImg: image('', { x: 18, y: 86, width: 48, height: 48 }),
    $_nameTxt: label({ ...outlined, horizontalCenter: 0, y: 74, size: 30 }),
    $_power: group(
      { x: 285, y: 114 },
      { _powerIcon: image(Pic.POWER, { x: -34, y: -7, width: 34, height: 34 }), $_fightLayer: group({}) },
    ),
    $_BtnAttrBack: image('juese_btn_shuxing_png', { x: 634, y: 76, width: 66, height: 66, ...touch }),
    _hp: image('comN1_shuxing_sm_png', { ...attribute(0), width: 28, height: 28 }),
    _attack: image('comN1_shuxing_gj_png', { ...attribute(1), width: 28, height: 28 }),
    _armour: image('comN1_shuxing_wf_png', { ...attribute(2), width: 28, height: 28 }),
    _ward: image('comN1_shuxing_mf_png', { ...attribute(3), width: 28, height: 28 }),
    $_txtAttr1: label({ ...text, x: attribute(0).x + 34, y: 153 }),
    $_txtAttr2: label({ ...text, x: attribute(1).x + 34, y: 153 }),
    $_txtAttr3: label({ ...text, x: attribute(2).x + 34, y: 153 }),
    $_txtAttr4: label({ ...text, x: attribute(3).x + 34, y: 153 }),
  },
);
