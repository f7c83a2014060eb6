import { group, label, rect, skin } from '../../engine';

// These skins contain only rectangles and texts, so that the screens are visible before any picture has been loaded.

const NIGHT = 0x101c36;
const TRACK = 0x26375f;
const GOLD = 0xe9b95c;
const PLATE = 0xf3e7cf;

/** Some devices cut off the lower end of this panel, so all texts and the progress bar are above y = 1060. */
export const PreloadPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    _back: rect({ left: 0, right: 0, top: 0, bottom: 0, color: NIGHT }),
    $_name: label({ size: 76, bold: true, textColor: GOLD, horizontalCenter: 0, top: 380 }),
    $_track: rect({ x: 110, y: 850, width: 500, height: 14, radius: 7, color: TRACK }),
    $_bar: rect({ x: 110, y: 850, width: 0, height: 14, radius: 7, color: GOLD }),
    $_text: label({ size: 26, textColor: PLATE, left: 60, right: 60, textAlign: 'center', top: 884 }),
    $_hint: label({ size: 22, textColor: PLATE, left: 60, right: 60, textAlign: 'center', top: 960, visible: false }),
  },
);

export const PreloadViewSkin = skin(
  { width: 720, height: 1280 },
  {
    $_cover: rect({ left: 0, right: 0, top: 0, bottom: 0, color: NIGHT }),
    $_picture: group({ left: 0, top: 0 }),
    $_foot: group(
      { left: 0, right: 0, height: 200 },
      {
        $_plate: rect({ x: 70, y: 30, width: 580, height: 120, radius: 20, color: NIGHT, alpha: 0.9 }),
        $_track: rect({ x: 110, y: 60, width: 500, height: 14, radius: 7, color: TRACK }),
        $_bar: rect({ x: 110, y: 60, width: 0, height: 14, radius: 7, color: GOLD }),
        $_text: label({ size: 26, textColor: PLATE, stroke: 2, horizontalCenter: 0, top: 94 }),
      },
    ),
  },
);

export const CheckNewPanelSkin = skin(
  { width: 720, height: 1280 },
  {
    $_nvZhuLayer: group({}),
    $_mainGroup: group(
      { width: 720, height: 1280 },
      {
        $_loadGroup: group(
          { x: 60, y: 1060, width: 600, height: 90 },
          {
            $_progressLabel: label({ size: 24, textColor: PLATE, stroke: 2, horizontalCenter: 0, top: 0 }),
            $_bottomBar: rect({ x: 0, y: 48, width: 600, height: 18, radius: 9, color: TRACK }),
            $_mainBar: rect({ x: 0, y: 48, width: 0, height: 18, radius: 9, color: GOLD }),
          },
        ),
      },
    ),
  },
);
