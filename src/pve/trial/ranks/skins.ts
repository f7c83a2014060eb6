import { group, image, label, skin } from '../../../engine';
import { scrollerTT } from '../../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, touch, wideCloseButton } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';
import { player, portrait, power, powerParts } from '../../../login/portrait/player';
import { place } from '../../../social/rankings/place';

const yellow = { ...outlined, size: 24, textColor: GameColor.$_YELLOW };
const dark = { size: 24, bold: true, textColor: GameColor.$_DARK };
const middle = { textAlign: 'center' } as const;
const whole = { width: 720, height: 1120 };
const tab = (x: number) => image(Pic.TAB, { x, y: 84, width: 160, height: 54, ...touch });
const smallPower = powerParts(30, -2, 22);
const tabWord = (x: number) => image('', { x: x + 30, y: 90 });

export const NShilianRankPanelSkin = skin(whole, {
  _frame: image(Pic.DIALOG, fill),
  $_rankTitleImg: image('', { horizontalCenter: 0, y: 22 }),
  $_back: image(Pic.INSET, { x: 40, y: 144, width: 640 }),
  $_btnTab1Back: tab(190),
  $_btnTab1Label: tabWord(190),
  $_btnTab2Back: tab(370),
  $_btnTab2Label: tabWord(370),
  $_uiLayer: group(whole),
  $_btnCloseBack: wideCloseButton,
});

export const NShilianRankViewSkin = skin(whole, {
  $_scroller: scrollerTT({ x: 40, y: 154, width: 640, height: 800 }),
  _own: image(Pic.ROW, { x: 30, y: 968, width: 660, height: 124 }),
  $_txt0: label({ word: 'nShilianIV36', ...dark, x: 44, y: 980, width: 86, size: 20, ...middle }),
  $_myRank: place(
    { x: 50, y: 1006 },
    {
      $_rankIcon: image('', { width: 72, height: 76 }),
      $_myRankTxt: label({ ...dark, y: 20, width: 72, size: 30, ...middle }),
    },
  ),
  $_own: player(
    { x: 136, y: 968, width: 380, height: 124 },
    {
      $_iconBack: portrait({ x: 8, y: 16, width: 92 }),
      $_myName: label({ ...dark, x: 120, y: 26 }),
      $_myFightImg: power({ x: 118, y: 75 }, smallPower),
    },
  ),
  $_myLv: label({ ...dark, x: 500, y: 1016, width: 176, size: 22, ...middle }),
  $_txt1: label({ word: 'nShilianIV37', ...dark, y: 1016, width: 720, ...middle }),
});
export const NShilianRankItemSkin = skin(
  { width: 640, height: 138 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 134 }) }),
    _places: group(
      {},
      {
        $_place: place(
          { x: 14, y: 30 },
          {
            $_rankIcon: image('', { width: 72, height: 76 }),
            $_rankTxt: label({ ...dark, y: 20, width: 72, size: 30, ...middle }),
          },
        ),
      },
    ),
    _players: group(
      {},
      {
        $_userInfo: player(
          { x: 96, y: 0, width: 380, height: 134, from: 3 },
          {
            $_iconBack: portrait({ x: 8, y: 18, width: 100 }),
            $_playerName: label({ ...dark, x: 128, y: 28 }),
            $_fightImg: power({ x: 126, y: 81 }, smallPower),
          },
        ),
      },
    ),
    _texts: group({}, { $_lvDesc: label({ ...dark, x: 460, y: 54, width: 166, size: 22, ...middle }) }),
  },
);

export const NShilianRankRewardViewSkin = skin(whole, {
  $_bg: image(Pic.BAND, { x: 40, y: 150, width: 640, height: 36 }),
  $_txt0: label({ word: 'nShilianIV34', ...yellow, x: 40, y: 156, width: 150, size: 22, ...middle }),
  $_txt1: label({ word: 'nShilianIV35', ...yellow, x: 260, y: 156, width: 360, size: 22, ...middle }),
  $_scroller: scrollerTT({ x: 40, width: 640 }),
});
export const NShilianRankRewardItemSkin = skin(
  { width: 640, height: 138 },
  {
    _backs: group({}, { _back: image(Pic.ROW, { width: 640, height: 134 }) }),
    _places: group(
      {},
      {
        $_place: place(
          { x: 14, y: 30, width: 122 },
          {
            $_rankIcon: image('', { x: 25, width: 72, height: 76 }),
            $_rankTxt: label({ ...dark, y: 22, width: 122, size: 28, ...middle }),
          },
        ),
        $_levelTxt: label({ ...dark, x: 10, y: 52, width: 150, ...middle }),
      },
    ),
    _icons: group({}, { $_gains: gainRow({ x: 230, y: 18, width: 380, gap: 36 }) }),
  },
);
