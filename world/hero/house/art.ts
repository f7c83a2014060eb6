import * as frames from '../../art/frames';
import { type Draw, type Family, look } from '../../art/looks';

const goldenFrame = frames.hollow(['#fffbe0', '#ffd34d', '#f59a23'], 7, 16);
const FRAME = { width: 114, height: 119 };
/** Frame around the selected entry of a list. It is in the middle of its picture, which is much larger. */
const selectedFrame: Draw = (pen, width, height) => {
  pen.save();
  pen.translate((width - FRAME.width) / 2, (height - FRAME.height) / 2);
  goldenFrame(pen, FRAME.width, FRAME.height);
  pen.restore();
};
export const pictures: readonly Family[] = [[/^herohouse\/yxsd_xuanzhong/, () => look(512, 512, selectedFrame)]];
