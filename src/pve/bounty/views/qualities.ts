import { type Group, Image } from '../../../engine';

/** Part of a picture's name, by quality of a task. */
const NAMES = ['putong', 'xiyou', 'jingying', 'shishi', 'shenhua', 'chaunshuo'];
// Pixels
const HEIGHT = 33;
const GAP = 5;

/** Returns the picture with the name of a quality. `quality` is from 1 to 6. */
export const qualitySource = (quality: number): string =>
  NAMES[quality - 1] ? `label_xcrw_${NAMES[quality - 1]}_png` : '';

/** Shows the names of qualities below each other, either centred in the group or from its top. */
export function drawQualities(group: Group, qualities: readonly number[] = [], isCentred = true): void {
  const height = HEIGHT * qualities.length + GAP * (qualities.length - 1);
  const top = isCentred ? (group.height - height) / 2 : 0;
  group.removeChildren();
  for (const [i, quality] of qualities.entries())
    group.addChild(
      Object.assign(new Image(), { source: qualitySource(quality), y: top + (HEIGHT + GAP) * i, horizontalCenter: 0 }),
    );
}
