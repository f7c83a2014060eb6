import * as frames from '../../art/frames';
import { type Family, look } from '../../art/looks';

/** A golden rim around whoever is chosen in a list. */
export const art: readonly Family[] = [
  [/^yxsd_xuanzhong/, () => look(114, 119, frames.hollow(['#fffbe0', '#ffd34d', '#f59a23'], 7, 16))],
];
