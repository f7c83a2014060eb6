/*
 * Declares the layouts of the windows for gained items and of the cells in their lists. The view
 * classes extend these skins and fill the parts by name. Some numbers are repeated in the views,
 * so both places must change together. The scroller of `PreGainTipSkin` has no x or width here,
 * because the view derives them from the number of rewards.
 */
import { remote } from '../../core/ui/componentParts';
import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, centre, fill } from '../../framework/ui/widgets/looks/styles';
import { itemIcon } from '../icons/itemIcon';

/**
 * Both windows centre this width by a fixed x: (260 - 146) / 2 = 57 and (700 - 146) / 2 = 277.
 */
const button = { width: 146, height: 50 };

/**
 * The cell size equals `GongxihuodeItem.SIZE`, and the icon's x, y and width are repeated in
 * `ICON` there, where the drop animation ends.
 */
export const GongxihuodeItemSkin = skin(
  { width: 113, height: 113 },
  { _icons: group({}, { $_icon: itemIcon({ x: 11, y: 9, width: 90, hasInfoTip: true, minCount: 0 }) }) },
);

/** Small window for red packets that have just arrived, in a corner of the screen. */
export const GainItemsTipSkin = skin(
  { width: 260, height: 262 },
  {
    _frame: image('comS9_bg24_png', { ...fill, touchEnabled: true }),
    $_nameTxt: label({ horizontalCenter: 0, y: 20, size: 22, bold: true, textColor: GameColor.$_DARK }),
    $_icon: itemIcon({ horizontalCenter: 0, y: 57, width: 83.3, height: 87.55, minCount: 0 }),
    $_btnUseBack: image(Pic.BUTTON, { x: 57, y: 176, ...button }),
    $_btnUseTxt: label({ ...buttonTextStyle, x: 57, y: 186, width: 146, size: 24, textAlign: 'center' }),
    $_btnCloseBack: image(Pic.CLOSE, { right: -16, top: -18, width: 50, height: 50 }),
  },
);

/** Window that shows rewards in advance. */
export const PreGainTipSkin = skin(
  { width: 700, height: 410 },
  {
    $_person: remote({ x: 230, y: -150 }),
    _frame: image(Pic.DIALOG, fill),
    $_banner: remote({ x: 3, y: -24 }),
    $__txtDesc: label({
      horizontalCenter: 0,
      y: 108,
      width: 620,
      size: 22,
      textAlign: 'center',
      textColor: GameColor.$_DEF,
    }),
    $_scroller: scrollerTT({ y: 160, height: 153 }),
    $__btnBack: image(Pic.BUTTON, { x: 277, y: 330, ...button }),
    $__btnLabel: image('label_btn_ok_png', { ...centre, verticalCenter: undefined, y: 337 }),
  },
);

/**
 * The width must equal `PreGainTipItem.W`, from which the list width is calculated.
 */
export const PreGainTipItemSkin = skin(
  { width: 133, height: 138 },
  { _icons: group({}, { $_icon: itemIcon({ x: 17, y: 16, minCount: 0 }) }) },
);
