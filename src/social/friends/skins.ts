import { group, image, label, skin, textInput } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { redMark, touch } from '../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../framework/ui/widgets/parts/wordButton';
import { wornTitle } from '../../growth/titles/wornTitle';
import { player, portrait, power } from '../../login/portrait/player';
import { LookContext } from '../playercard/ArenaLookRole';

const page = { width: 720, height: 994 };
const bright = { size: 22, textColor: GameColor.$_DEF };
const dark = { textColor: GameColor.$_DARK };
const band = image(Pic.INSET, { x: 24, y: 106, width: 672, height: 70 });
const list = (y: number, bottom: number) => scrollerTT({ x: 60, y, width: 600, height: bottom - y });
const FOOT = 908;

export const FriendListSkin = skin(page, {
  _band: band,
  _heart: image('comN1_money_friend_xin_png', { x: 48, y: 119, width: 44, height: 44 }),
  $_heartTxt: label({ ...bright, x: 102, y: 129 }),
  $_numTxt: label({ ...bright, right: 48, y: 129 }),
  $_scroller: list(190, FOOT - 14),
  $_delete: wordButton('label_btn_schy_png', { x: 140, y: FOOT, back: Pic.BUTTON_BLUE }),
  $_collectAll: wordButton('一键领取', { x: 434, y: FOOT }),
  $_red: redMark(566, FOOT - 8),
});
export const FriendAddSkin = skin(page, {
  _band: band,
  _field: image(Pic.ROW, { x: 48, y: 117, width: 444, height: 48 }),
  $_input: textInput({ x: 64, y: 122, width: 412, height: 40, size: 24, ...dark, promptColor: 0xa08a6c, maxChars: 20 }),
  $_search: wordButton('查找', { x: 520, y: 116 }),
  $_titleImg: image('label_haoyou_tuijianhaoyou01_png', { horizontalCenter: 0, y: 188 }),
  $_scroller: list(226, FOOT - 14),
  $_refresh: wordButton('换一批', { x: 140, y: FOOT, back: Pic.BUTTON_BLUE }),
  $_addAll: wordButton('全部添加', { x: 434, y: FOOT }),
});
export const FriendReqSkin = skin(page, {
  $_scroller: list(112, FOOT - 14),
  $_refuseAll: wordButton('全部拒绝', { x: 140, y: FOOT, back: Pic.BUTTON_BLUE }),
  $_acceptAll: wordButton('全部同意', { x: 434, y: FOOT }),
});
export const FriendBlackSkin = skin(page, {
  _band: band,
  $_numTxt: label({ ...bright, horizontalCenter: 0, y: 129 }),
  $_scroller: list(190, 968),
});

const row = { width: 600, height: 128 };
/** The player whom a row shows. The buttons of the row are to his right. */
const playerParts = (powerScale = 1) => ({
  _backs: group({}, { _back: image(Pic.ROW, { width: 600, height: 120 }) }),
  _players: group(
    {},
    {
      $_player: player(
        { width: 340, height: 120 },
        {
          $_portrait: portrait({ x: 14, y: 14, width: 92, from: LookContext.FRIENDS }),
          $_name: label({ x: 124, y: 16, size: 24, bold: true, ...dark }),
          $_power: power({ x: 122, y: 51, scaleX: powerScale, scaleY: powerScale }),
        },
      ),
      $_title: wornTitle({ x: 246, y: 2, scaleX: 0.4, scaleY: 0.4 }),
      $_state: label({ x: 124, y: 88, size: 18, ...dark }),
    },
  ),
});
const icon = { y: 24, width: 70, height: 70, ...touch };

export const FriendItemSkin = skin(row, {
  ...playerParts(),
  _buttons: group(
    {},
    {
      $_send: image('haoyou_btn_zengsong_png', { ...icon, x: 350 }),
      $_collect: image('haoyou_btn_lingqu_png', { ...icon, x: 432 }),
      $_chat: image('haoyou_btn_liaotian_png', { ...icon, x: 514 }),
      $_red: redMark(566, 20),
      $_part: wordButton('删除', { x: 424, y: 36, back: Pic.BUTTON_BLUE }),
    },
  ),
});
export const FriendAddItemSkin = skin(row, {
  ...playerParts(0.8),
  _buttons: group({}, { $_add: wordButton('label_haoyou_jiaweihaoyou01_png', { x: 424, y: 39 }) }),
});
const small = { y: 37, width: 116, height: 46 };
export const FriendReqItemSkin = skin(row, {
  ...playerParts(),
  _buttons: group(
    {},
    {
      $_refuse: wordButton('拒绝', { ...small, x: 340, back: Pic.BUTTON_BLUE }),
      $_accept: wordButton('同意', { ...small, x: 468 }),
    },
  ),
});
export const FriendBlackItemSkin = skin(row, {
  ...playerParts(),
  _buttons: group({}, { $_forgive: wordButton('移出', { x: 424, y: 36 }) }),
});
