// The spirits that the player has ever had, in pairs: a page beside the hero book.

import { OpenCVO } from '../../../core/config/OpenCVO';
import { bring } from '../../../core/registry';
import { BookTabId, bookTabs } from '../../../hero/book/bookTabs';
import { RedId } from '../../../home/red/RedId';
import { JingLingBookView } from './JingLingBookView';
import * as skins from './skins';

bring({ skins });
bookTabs.bring(BookTabId.SPIRITS, {
  title: 'label_jltj_jltj_png',
  icon: 'jltj_icon_jltj_png',
  red: RedId.SPIRIT_BOOK,
  isShown: () => OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING_BOOK),
  page: () => new JingLingBookView(),
});
