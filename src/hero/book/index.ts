// The hero book shows all heroes and gives a reward for each one that the player has had. It is a tab of the
// collections screen, to which other features add tabs with `bookTabs.register(…)`. `ZhaomuModel` remembers the
// selected camp, the scroll position and the opened hero.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { RedId } from '../../home/red/RedId';
import { MoneyConst } from '../../items/money/MoneyConst';
import { BookTabId, bookTabs } from './bookTabs';
import * as skins from './skins';
import { HeroBookInfoView } from './views/HeroBookInfoView';
import { HeroBookView, HeroBookView2 } from './views/HeroBookView';
import { JingLingBookPanel } from './views/JingLingBookPanel';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const size = ViewSizeType_T.$_FULL;

const views = [
  {
    id: ViewId.HERO_BOOK,
    view: HeroBookView,
    link: LinkType.$_HERO_BOOK,
    level: ViewLevel_T.$_VIEW1,
    size,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.HERO_BOOK_INFO, view: HeroBookInfoView, level: ViewLevel_T.$_VIEW2, size },
  {
    id: ViewId.JING_LING_BOOK,
    view: JingLingBookPanel,
    link: LinkType.$_JINGLING_BOOK,
    level: ViewLevel_T.$_VIEW1,
    size,
  },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
});

bookTabs.register(BookTabId.HEROES, {
  title: 'label_jltj_tj_png',
  icon: 'jltj_icon_tj_png',
  red: RedId.HERO_BOOK,
  isShown: () => true,
  page: () => new HeroBookView2(),
});

activities.register({ icon: { id: DailyActivityId.$_TUJIAN, red: [RedId.HERO_BOOK, RedId.SPIRIT_BOOK] } });
