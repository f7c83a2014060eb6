import { type Group, group, type Image, image, type Label, label, type Values } from '../../engine';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';

const DIGIT_WIDTH = 15;
/** Right edge of the badge. It is wide enough for up to three digits. */
const RIGHT = 102;

/** Parts of a badge with the level of a hero, for the skin of a list item. */
export const levelBadge = (set: Values<Group>) =>
  group(set, {
    $_lvImg: image('comN2_diamond_num_back_png', { height: 24 }),
    $_lvLabel: label({ y: 1, size: 22, textColor: GameColor.$_WHITE }),
  });

type BadgeParts = { $_lvLayer: Group; $_lvImg: Image; $_lvLabel: Label };
/** Shows the level, or hides the badge if the level is 1 or 0. */
export function drawLevelBadge({ $_lvLayer, $_lvImg, $_lvLabel }: BadgeParts, level: number): void {
  const width = DIGIT_WIDTH * Math.min(3, `${level}`.length);
  $_lvLayer.visible = level > 1;
  $_lvLabel.text = `${level}`;
  $_lvLabel.x = RIGHT - width + 3;
  $_lvImg.x = RIGHT - width;
  $_lvImg.width = width;
}
