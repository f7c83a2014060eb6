import { group, image, label, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { closeButton, title, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { itemIcon } from '../../items/icons/itemIcon';
import { portrait, power, powerParts } from '../../login/portrait/player';

const dark = { size: 22, textColor: GameColor.$_DARK };

/** The view sets the height of the frame. */
export const ArenaLookRoleViewSkin = skin(
  { width: 620, height: 621 },
  {
    $_back: image(Pic.DIALOG, { left: 0, right: 0, top: 0, height: 590, touchEnabled: true }),
    _caption: label({ ...title, text: '玩家信息' }),
    _paper: image('comS9_bg_3_png', { x: 28, y: 84, width: 564, height: 188 }),
    $_iconBack: portrait({ x: 52, y: 108 }),
    $_text: label({ ...dark, x: 200, y: 108, width: 260, size: 24, lineSpacing: 8 }),
    $_fight: power({ x: 198, y: 226 }, powerParts(35, 7)),
    $_titleImg: image('', { x: 356, y: 63, width: 242, height: 130 }),
    $_scroller: scrollerTT({
      x: 32,
      y: 296,
      width: 556,
      height: 112,
      scrollPolicyH: 'on',
      scrollPolicyV: 'off',
    }),
    $_addFriend: wordButton('加为好友', { x: 48, y: 436 }),
    $_chat: wordButton('私聊', { x: 237, y: 436 }),
    $_spar: wordButton('切磋', { x: 426, y: 436 }),
    $_black: wordButton('加黑名单', { x: 237, y: 508, back: Pic.BUTTON_BLUE }),
    $_close: closeButton,
  },
);
export const ArenaLookRoleItemSkin = skin(
  { width: 111, height: 110 },
  {
    _backs: group({}, { $_iconBack: image(Pic.SLOT, { x: 10, y: 7, width: 90, height: 95, ...touch }) }),
    _icons: group({}, { $_icon: itemIcon({ x: 10, y: 7, width: 90, hasTip: false }) }),
  },
);
