import { effect } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { centre, fill, outlined, redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

const button = { width: 232, height: 70 };

/** Leaves the top of the screen free for the row of daily offers (`../offers`). */
export const MrscSkin = skin(
  { width: 720, height: 1280 },
  {
    _panel: image(Pic.DIALOG, { x: 18, y: 360, width: 684, height: 700 }),
    $_back: image('', { x: 36, y: 378 }),
    $_today: label({
      x: 60,
      y: 604,
      width: 600,
      size: 24,
      textAlign: 'center',
      textColor: GameColor.$_YELLOW,
      ...outlined,
    }),
    $_tabs: group({ x: 36, y: 650, width: 648, height: 60 }),
    _gifts: image(Pic.PAGE, { x: 36, y: 712, width: 648, height: 326 }),
    $_need: label({ x: 60, y: 734, width: 600, size: 24, textAlign: 'center', textColor: GameColor.$_DEF }),
    $_gains: gainRow({ x: 60, y: 786, width: 600, align: 'center', gap: 24 }),
    $_claim: claim(
      { x: 244, y: 932, ...button, readyLabel: 'label_mrsc_ljlq_png', openLabel: 'label_czsc_lijcz_png', canGo: true },
      {
        _claimBack: image(Pic.LARGE_BUTTON, button),
        _claimLabel: image('', { ...centre, verticalCenter: -2 }),
        _claimLight: effect('btn_light', { scaleX: 1.6, scaleY: 1.4 }),
        _claimGot: image(Pic.CLAIMED, centre),
      },
    ),
  },
);

export const MrscTabSkin = skin(
  { width: 160, height: 60 },
  {
    $_tabBack: image(Pic.TAB, { ...fill, ...touch }),
    $_title: image('', centre),
    $_red: redMark(134, -6),
  },
  { states: { down: { $_tabBack: { source: Pic.TAB_CHOSEN } } } },
);
