// The book of spirits shows all spirits in pairs. If the player has owned both spirits of a pair, he can activate it,
// which strengthens his line-up. The book is a tab of the collections screen.

import { activities } from '../../../activity/framework/activities';
import { OpenCVO } from '../../../core/config/OpenCVO';
import { register } from '../../../core/registry';
import { BookTabId, bookTabs } from '../../../hero/book/bookTabs';
import { DailyActivityId } from '../../../home/icons/IconConst';
import { RedId } from '../../../home/red/RedId';
import { JingLingBookView } from './JingLingBookView';
import * as skins from './skins';

register({ skins });
bookTabs.register(BookTabId.SPIRITS, {
  title: 'label_jltj_jltj_png',
  icon: 'jltj_icon_jltj_png',
  red: RedId.SPIRIT_BOOK,
  isShown: () => OpenCVO.f_isOpenOne(OpenCVO.$_JINGLING_BOOK),
  page: () => new JingLingBookView(),
});

activities.register({ icon: { id: DailyActivityId.$_JINGLING_BOOK, red: RedId.SPIRIT_BOOK } });
