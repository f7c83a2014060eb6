import { group, skin } from '../../engine';

/** Each group contains one layer of the item icon. `EUIGainDiamond` adds the fifth layer above the groups. */
export const EUIGainDiamondSkin = skin(
  { width: 115, height: 120 },
  {
    $_commLayer: group({}, { $_iconBack: group({ x: 8, y: 8, width: 98, height: 103 }) }),
    $_iconLayer1: group({}),
    $_iconLayer2: group({}),
    $_iconLayer3: group({}),
  },
);
