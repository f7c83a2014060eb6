import { shade, style } from '../../art/canvas';
import { type Family, look } from '../../art/looks';

export const stageArt: readonly Family[] = [
  // Background of the banner that appears when a hero uses his combination skill, which needs a suitable partner in
  // the line-up. The client adds the portraits of both heroes on the left and the name of the skill on the right.
  [
    /^battle_compose_png/,
    () =>
      look(540, 163, (pen, w, h) => {
        const dark = pen.createLinearGradient(190, 0, w, 0);
        dark.addColorStop(0, 'rgba(58,24,62,0)');
        dark.addColorStop(0.2, 'rgb(58,24,62)');
        pen.fillStyle = dark;
        pen.fillRect(190, 0, w - 190, h);
        for (const y of [0, h - 6]) {
          pen.fillStyle = style.edge;
          pen.fillRect(0, y, w, 6);
          pen.fillStyle = shade(pen, y, y + 6, style.gold);
          pen.fillRect(0, y + 1, w, 4);
        }
        // Only the right end is transparent, because the banner must hide the name on that of the other side, which can be
        // at the same height.
        const opacity = pen.createLinearGradient(0, 0, w, 0);
        opacity.addColorStop(0.96, '#000');
        opacity.addColorStop(1, 'transparent');
        pen.globalCompositeOperation = 'destination-in';
        pen.fillStyle = opacity;
        pen.fillRect(0, 0, w, h);
      }),
  ],
];
