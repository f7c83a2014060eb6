import { group, skin } from '../../engine';

/** Each group contains one of the four lower layers of the icon. The top layer is added to the cell itself. */
export const EUIGainDiamondSkin = skin(
  { width: 115, height: 120 },
  {
    $_commLayer: group({}, { $_iconBack: group({ x: 8, y: 8, width: 98, height: 103 }) }),
    $_iconLayer1: group({}),
    $_iconLayer2: group({}),
    $_iconLayer3: group({}),
  },
);
