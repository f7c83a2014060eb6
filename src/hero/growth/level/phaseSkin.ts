import { image, skin } from '../../../engine';

export const HeroLevPhaseItemSkin = skin(
  { width: 44, height: 40 },
  {
    $_phaseImg: image('juese_wjh1_png', { x: 3, width: 38, height: 38, touchEnabled: true }),
    $_skillImg: image('juese_tf_png', { x: 24, y: -6, width: 20, height: 20 }),
  },
);
