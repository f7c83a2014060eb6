import { effect, remote, sequence } from '../../core/ui/componentParts';
import { image, label, skin } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { buttonTextStyle, closeButton, outlined, touch } from '../../framework/ui/widgets/looks/styles';

const line = { size: 26, textColor: 0xfff4d8, ...outlined };
const whole = { x: 30, width: 500, textAlign: 'center' } as const;
const vip = { y: 186 };

export const fftsSkin = skin(
  { width: 560, height: 800 },
  {
    $_back: remote(),
    $_iconEffect: effect('', { x: 280, y: 485, touchChildren: false }),
    $_icon: image('', { x: 170, y: 375, ...touch }),
    $_des0: label({ x: 44, y: 188, ...line }),
    $_vipImgae0: image('nums_vip1_v_png', { ...vip, width: 54, height: 29 }),
    $_vipImgae1: image('', vip),
    $_vipImgae2: image('', vip),
    $_des1: label({ ...whole, y: 240, ...line, size: 23, textColor: GameColor.$_YELLOW_3, ...touch }),
    $_advisedes0: label({ ...whole, y: 628, ...line, size: 23 }),
    $_btnBack: image(Pic.LARGE_BUTTON, { x: 154, y: 678, width: 252, height: 74, ...touch }),
    $_advisedes1: label({ ...whole, y: 699, ...buttonTextStyle, size: 30 }),
    $_close: closeButton,
  },
);

export const fftsGuideSkin = skin(
  { width: 720, height: 1280 },
  { $_ring: sequence('guide_quan'), $_finger: sequence('guide_finger') },
);
