import { type Colors, type Pen, shade, style } from './canvas';

// Draws the clothes, arms and legs of people. Their head and upper body are an icon (see `figures.ts`). All lengths are
// for a figure with a height of 180.

export interface Outfit {
  cloth: string;
  /** Colour of the cloth in the shade. */
  shadow: string;
  sleeve: string;
  skin: string;
  cloak: readonly [light: string, dark: string];
  /** True for a robe, false for a short coat. */
  isLong: boolean;
  /** Colour of the upper edge, then the colours of the boot itself. */
  boots?: Colors;
}

/** Draws a cloak, 104 wide, that hangs from the shoulders. */
export function cloak(pen: Pen, { cloak: [light, dark] }: Outfit): void {
  const drawCloth = (left: number, right: number, hem: number) => {
    pen.beginPath();
    pen.moveTo(30, 0);
    pen.lineTo(74, 0);
    pen.quadraticCurveTo(right - 6, 40, right, hem);
    pen.quadraticCurveTo((left + right) / 2, hem + 12, left, hem);
    pen.quadraticCurveTo(left + 6, 40, 30, 0);
    pen.fill();
  };
  pen.fillStyle = shade(pen, 0, 92, [light, dark]);
  drawCloth(2, 102, 88);
  pen.fillStyle = dark;
  drawCloth(20, 84, 84);
}

/** Draws a coat. The centre of its belt is at (0, 0). */
export function coat(pen: Pen, { cloth, shadow, isLong }: Outfit): void {
  const [hem, flare] = isLong ? [62, 43] : [40, 37];
  pen.fillStyle = shade(pen, 0, hem, [cloth, shadow]);
  pen.beginPath();
  pen.moveTo(-29, 0);
  pen.lineTo(29, 0);
  pen.quadraticCurveTo(32, hem / 2, flare, hem - 4);
  pen.quadraticCurveTo(0, hem + 6, -flare, hem - 4);
  pen.quadraticCurveTo(-32, hem / 2, -29, 0);
  pen.fill();
  // Fold at the front
  pen.fillStyle = shadow;
  pen.beginPath();
  pen.moveTo(-2, 6);
  pen.lineTo(2, 6);
  pen.lineTo(9, hem + 1);
  pen.lineTo(-9, hem + 1);
  pen.fill();
  pen.fillStyle = shade(pen, 0, 8, style.gold);
  pen.fillRect(-30, 0, 60, 7);
  pen.fillStyle = '#6fc3ff';
  pen.fillRect(-5, 1, 10, 5);
}

/** Draws a leg with a boot that points to the right. */
export function leg(pen: Pen, { shadow, boots }: Outfit): void {
  pen.fillStyle = shadow;
  pen.fillRect(5, 0, 15, 32);
  pen.fillStyle = shade(pen, 20, 48, boots?.slice(1) ?? ['#96633a', '#56351c']);
  pen.beginPath();
  pen.roundRect(3, 20, 19, 27, [4, 4, 6, 6]);
  pen.roundRect(3, 36, 23, 11, [4, 8, 5, 5]);
  pen.fill();
  pen.fillStyle = boots?.[0] ?? '#c58b52';
  pen.fillRect(3, 20, 19, 4);
}

/** Draws a forearm from the elbow at (0, 0) down to the hand, whose x coordinate is `handX`. */
export function forearm(pen: Pen, { sleeve, skin }: Outfit, handX: number): void {
  pen.lineCap = 'round';
  pen.lineWidth = 18;
  pen.strokeStyle = sleeve;
  pen.beginPath();
  pen.moveTo(0, 0);
  pen.lineTo(handX * 0.7, 22);
  pen.stroke();
  pen.fillStyle = skin;
  pen.beginPath();
  pen.arc(handX, 34, 8.5, 0, 7);
  pen.fill();
  pen.fillStyle = shade(pen, 22, 30, style.gold);
  pen.beginPath();
  pen.roundRect(handX * 0.85 - 10, 24, 20, 6, 3);
  pen.fill();
}
