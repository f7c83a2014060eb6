import * as frames from '../../art/frames';
import { type Draw, type Family, look } from '../../art/looks';

const rim = frames.hollow(['#fffbe0', '#ffd34d', '#f59a23'], 7, 16);
const [width, height] = [114, 119];
/** A golden rim around whoever is chosen in a list, in the middle of its picture. */
const chosen: Draw = (pen, w, h) => {
  pen.save();
  pen.translate((w - width) / 2, (h - height) / 2);
  rim(pen, width, height);
  pen.restore();
};
export const pictures: readonly Family[] = [[/^herohouse\/yxsd_xuanzhong/, () => look(512, 512, chosen)]];
