import * as frames from '../../art/frames';
import { type Draw, type Family, look } from '../../art/looks';

const rim = frames.hollow(['#fffbe0', '#ffd34d', '#f59a23'], 7, 16);
const [width, height] = [114, 119];
/** Golden frame around the selected entry of a list, in the middle of its image. */
const chosen: Draw = (pen, w, h) => {
  pen.save();
  pen.translate((w - width) / 2, (h - height) / 2);
  rim(pen, width, height);
  pen.restore();
};
export const pictures: readonly Family[] = [[/^herohouse\/yxsd_xuanzhong/, () => look(512, 512, chosen)]];
