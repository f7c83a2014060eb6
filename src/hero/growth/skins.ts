/*
 * Describes four layouts for hero growth: two rows that set an old value and a new one on either
 * side of an arrow, a celebration with a figure and stars, and a dialog that shows costs above a
 * button. Each `skin` call pairs a size with a tree of named parts, and a key such as `$_rowLayer`
 * marks an empty group for rows. Positions inside a group are relative to that group. In the
 * celebration, the silk extends 80 beyond both sides of the 560 wide panel, so it covers the full
 * 720.
 */
import { effect, figure } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { celebratedFigure, celebrationTitle, closeHint } from '../../framework/ui/widgets/looks/celebration';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton, fill, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';
import { heroStars } from '../cards/heroStars';
import { phaseRow } from './level/HeroLevPhaseItem';

/**
 * Shared base for labels here. It is spread first, so keys written after it win: `$_talentTxt`
 * ends with size 20 and yellow, not 22 and the default colour.
 */
const text = { size: 22, textColor: GameColor.$_DEF };

/** Row that compares a value before and after an upgrade. */
export const HeroStarSuccItemSkin = skin(
  { width: 520, height: 40 },
  {
    $_back: image('', { width: 520 }),
    $_icon: image('', { x: 24, y: 6, width: 28, height: 28 }),
    $_txt1: label({ ...text, x: 62, y: 9 }),
    $_txt2: label({ ...text, x: 200, y: 9, width: 110, textAlign: 'right' }),
    $_arrow: image(Pic.ARROW, { x: 332, y: 10, width: 24, height: 20 }),
    $_txt3: label({ x: 378, y: 8, size: 24, bold: true, textColor: GameColor.$_GREEN3 }),
  },
);

/** Present value of an attribute, and its value after the next upgrade. */
export const AttrStepSkin = skin(
  { width: 300, height: 28 },
  {
    $_icon: image('', { width: 28, height: 28 }),
    $_now: label({ x: 38, y: 3, size: 20, textColor: GameColor.$_DEF }),
    $_arrow: image(Pic.ARROW, { x: 178, y: 4, width: 22, height: 20 }),
    $_next: label({ x: 208, y: 3, size: 20, bold: true, textColor: GameColor.$_GREEN3 }),
  },
);

/** Skin of `HeroGrownView`. */
export const HeroGrownSkin = skin(
  { width: 720, height: 790 },
  {
    ...celebratedFigure(32, 380),
    $_figure: figure({ x: 360, y: 380 }),
    $_title: effect('', { x: 363, y: 32 }),
    $_caption: label({ ...celebrationTitle, y: 0 }),
    $_starLayer: heroStars({ x: 360, y: 434 }),
    $_phaseLayer: phaseRow({ y: 436 }),
    $_panel: group(
      { x: 80, y: 480, width: 560 },
      {
        $_panelBack: image(Pic.SILK, { left: -80, right: -80, top: 0, bottom: 0 }),
        $_rowLayer: group({ x: 20, y: 20 }),
        $_talentTxt: label({ ...text, x: 30, width: 500, size: 20, lineSpacing: 4, textColor: GameColor.$_YELLOW }),
        _goOn: closeHint({ bottom: -54 }),
      },
    ),
  },
);

/**
 * Dialog for a phase upgrade, laid out from top to bottom: rows from y 86, talent box from 300 to
 * 384, costs at 408, button from 466 to 528 of 560. The box is 520 wide at x 40, which leaves 40
 * on both sides. Its text keeps 16 from the box edges, since 56 + 488 = 544 and the box ends at
 * 560.
 */
export const HeroPhaseViewSkin = skin(
  { width: 600, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_titleTxt: label({ ...title, word: 'heroIV212' }),
    $_rowLayer: group({ x: 40, y: 86 }),
    $_talentBack: image(Pic.INSET, { x: 40, y: 300, width: 520, height: 84 }),
    $_talentTxt: label({ ...text, x: 56, y: 314, width: 488, size: 20, lineSpacing: 6, textColor: GameColor.$_YELLOW }),
    $_coinImg: image('comN1_money_coin_png', { x: 70, y: 408, width: 34, height: 34 }),
    $_coinTxt: label({ ...text, x: 112, y: 413 }),
    $_itemImg: image('juese_icon_jinjie_png', { x: 330, y: 408, width: 34, height: 34 }),
    $_itemTxt: label({ ...text, x: 372, y: 413 }),
    _button: group(
      { horizontalCenter: 0, y: 466, width: 196, height: 62 },
      {
        $_btnBack: image(Pic.BUTTON, { ...fill, ...touch }),
        $_btnLabel: label({ word: 'heroIV204', ...buttonTextStyle, horizontalCenter: 0, verticalCenter: 0 }),
        $_btnRed: redMark(176, -8),
      },
    ),
    $_btnCloseBack: closeButton,
  },
);
