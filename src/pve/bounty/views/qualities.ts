import { type Group, Image } from '../../../engine';

/** Part of an image name, by quality of the task. */
const NAMES = ['putong', 'xiyou', 'jingying', 'shishi', 'shenhua', 'chaunshuo'];
const STEP = 38;
const HEIGHT = 33;
const GAP = 5;

export const qualitySource = (grade: number): string => (NAMES[grade - 1] ? `label_xcrw_${NAMES[grade - 1]}_png` : '');

/** Shows labels for the qualities below each other, either centred in the group or from its top. */
export function drawQualities(place: Group, grades: readonly number[] = [], isCentred = true): void {
  const height = HEIGHT * grades.length + GAP * (grades.length - 1);
  const first = isCentred ? (place.height - height) / 2 : 0;
  place.removeChildren();
  for (const [i, grade] of grades.entries())
    place.addChild(
      Object.assign(new Image(), { source: qualitySource(grade), y: first + STEP * i, horizontalCenter: 0 }),
    );
}
