import { remote } from '../../core/ui/componentParts';
import { timeLabel } from '../../core/ui/timeLabel';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { gainRow } from '../../items/icons/itemIcon';
import { claim } from '../../tasks/claim';

const dark = { size: 22, textColor: GameColor.$_DARK };

export const sxyl1Skin = skin(
  { width: 720, height: 892 },
  {
    $_banner: remote({ x: 10, y: 2 }),
    _page: image(Pic.PAGE, { x: 10, y: 186, width: 700, height: 698 }),
    $_time: timeLabel('activityIV12', {
      x: 30,
      y: 202,
      width: 660,
      textAlign: 'center',
      size: 22,
      textColor: GameColor.$_DEF,
    }),
    $_scroller: scrollerTT({ x: 0, y: 236, width: 720, height: 634 }),
  },
);

export const sxylItemSkin = skin(
  { width: 720, height: 180 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { x: 28, width: 664, height: 174 }) }),
    _icons: group({}, { $_gains: gainRow({ x: 52, y: 58, width: 448 }) }),
    _texts: group(
      {},
      {
        $_desc: label({ ...dark, x: 52, y: 18, size: 24, bold: true }),
        $_count: label({ ...dark, x: 506, y: 48, width: 178, textAlign: 'center' }),
      },
    ),
    _buttons: group({}, { $_claim: claim({ x: 522, y: 86, canGo: true, openLabel: 'label_btn_qianwan1_png' }) }),
  },
);
