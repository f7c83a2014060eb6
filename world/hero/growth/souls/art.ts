import * as frames from '../../../art/frames';
import { type Family, thing } from '../../../art/looks';

export const art: readonly Family[] = [
  [/^zhanling_btn_book/, () => thing(84, 84, ['book-cover', 'purple'], frames.badge('blue'))],
  [/^zhanling_btn_preview/, () => thing(84, 84, ['magnifying-glass', 'gold'], frames.badge('blue'))],
];
