import { figure, remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { redMark } from '../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../items/icons/itemIcon';

const size = { width: 720, height: 1280 };
const parts = {
  _titleBack: image(Pic.RIBBON, { horizontalCenter: 0, y: 4 }),
  $_title: label({ horizontalCenter: 0, y: 34, size: 30, bold: true, textColor: GameColor.$_YELLOW }),
  /** The player's figure, which stands below the list if there is enough space. */
  $_own: figure({ x: 360, visible: false }),
  /** Five rows are visible at a time. */
  $_scroller: scrollerTT({ y: 96, width: 720, height: 1070 }),
};
const close = image(Pic.BACK, { x: -15, y: 1166, touchEnabled: true });

export const FubenEntranceViewSkin = skin(size, { ...parts, $_btnCloseBack: close });
export const GuildEnterViewSkin = skin(size, { ...parts, $__btnCloseBack: close });
export const StarPlateEnterViewSkin = skin(size, { ...parts, $__btnCloseBack: close });
export const GScienceEnterViewSkin = skin(size, { ...parts, $__btnCloseBack: close });

/** An entrance in the list. The groups are moved to layers that all entrances share: see `ScrollerItem2`. */
export const FubenEntranceItemSkin = skin(
  { width: 720, height: 214 },
  {
    _pictures: group({}, { $_bgLayer: remote({ x: 16, touchEnabled: true }) }),
    _gains: group({}, { $_gains: gainRow({ x: 28, y: 16, width: 660, iconWidth: 73.5, gap: 6.5, minCount: 2 }) }),
    _texts: group(
      {},
      {
        $_txtBack: image('comS9_bg_line3_png'),
        $_descTxt: label({ size: 22, textColor: GameColor.$_DEF }),
        $_red: redMark(672, 2),
      },
    ),
    $_sxmjLayer: group({}),
  },
);
