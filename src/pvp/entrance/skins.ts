import { remote } from '../../core/ui/componentParts';
import { group, image, label, rect, skin } from '../../engine';
import { scrollerTT } from '../../framework/ui/scroll/scrollerTT';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { outlined, redMark, title, touch } from '../../framework/ui/widgets/looks/styles';

export const PvpEntranceViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_backLayer: group({ width: 720, height: 1280, ...touch }, { $_back: remote() }),
    _title: label({ ...title, ...outlined, top: 34, size: 36, text: '竞技场' }),
    $_scroller: scrollerTT({ x: 0, top: 96, bottom: 104, width: 720 }),
    $_closeBtn: image(Pic.BACK, { x: -15, bottom: 35, ...touch }),
  },
);
export const PvpEntranceItemSkin = skin(
  { width: 720, height: 214 },
  {
    $_icon: group(touch, { $_picture: remote({ x: 16 }) }),
    _texts: group(
      {},
      {
        $_descBack: rect({ y: 164, height: 34, color: 0x0d0a20, alpha: 0.6, radius: 8 }),
        $_desc: label({ y: 169, size: 20, textColor: GameColor.$_DEF }),
        $_tip: image('map_icon_new_tips_png', { x: 250, visible: false }),
        $_red: redMark(676, 0),
      },
    ),
  },
);
