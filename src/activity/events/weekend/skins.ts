import { effect } from '../../../core/ui/componentParts';
import { group, image, label, skin } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { touch } from '../../../framework/ui/widgets/looks/styles';
import { gainRow } from '../../../items/icons/itemIcon';

const BAG = { y: 414, width: 170, height: 150 };
/** Horizontal positions of the three bags. */
const [FIRST, SECOND, THIRD] = [59, 269, 488];
/** The background of a bag and its content. */
const plate = (x: number) => image(Pic.ROW, { x: x - 18, y: 384, width: 206, height: 400 });
const gains = (x: number) => gainRow({ x: x - 17, y: 650, width: 203, gap: 7, align: 'center', isReduced: true });
const light = (x: number) => effect('', { x: x + BAG.width / 2, y: BAG.y + BAG.height / 2 });
/** Receives the taps on a bag, because its picture is transparent while the bag can be claimed. */
const area = (x: number) => group({ x, ...BAG, ...touch });

/** A bag for each of the three days, with its content. */
export const zmfl1Skin = skin(
  { width: 720, height: 892 },
  {
    _banner: image('zmfl_banner_png', { x: 10, y: 2 }),
    _page: image(Pic.PAGE, { x: 10, y: 306, width: 700, height: 578 }),
    $_date: label({ x: 30, y: 332, width: 660, textAlign: 'center', size: 24, textColor: GameColor.$_YELLOW }),
    _plate1: plate(FIRST),
    _plate2: plate(SECOND),
    _plate3: plate(THIRD),
    $_bag1: image('zmfl_bag1_png', { x: FIRST, ...BAG }),
    $_bag2: image('zmfl_bag2_png', { x: SECOND, ...BAG }),
    $_bag3: image('zmfl_bag3_png', { x: THIRD, ...BAG }),
    $_eff1: light(FIRST),
    $_eff2: light(SECOND),
    $_eff3: light(THIRD),
    $_state1: image(''),
    $_state2: image(''),
    $_state3: image(''),
    $_touch1: area(FIRST),
    $_touch2: area(SECOND),
    $_touch3: area(THIRD),
    $_scroller1: gains(FIRST),
    $_scroller2: gains(SECOND),
    $_scroller3: gains(THIRD),
  },
);
