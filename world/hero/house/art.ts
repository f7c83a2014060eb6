import * as frames from '../../art/frames';
import { type Draw, type Family, look } from '../../art/looks';

const goldenFrame = frames.hollow(['#fffbe0', '#ffd34d', '#f59a23'], 7, 16);
const FRAME = { width: 114, height: 119 };
/** Frame around the selected hero of a list. It is near the middle of its picture, which is much larger. */
const selectedFrame: Draw = (pen, width, height) => {
  pen.save();
  // The client places the middle of the picture one pixel left of the icon's middle, and five pixels below it.
  pen.translate((width - FRAME.width) / 2 + 1, (height - FRAME.height) / 2 - 5);
  goldenFrame(pen, FRAME.width, FRAME.height);
  pen.restore();
};
export const pictures: readonly Family[] = [[/^herohouse\/yxsd_xuanzhong/, () => look(512, 512, selectedFrame)]];
