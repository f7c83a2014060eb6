// The hero screen and the details of a single hero. Features add tabs to the hero screen with `heroTabs.register(…)`.
// One tab is for awakening: each battle position has an awakening level, which strengthens the hero in that position.
// The folder also has the pop-ups and screens about combination skills and bonds. A combination skill replaces a hero's
// anger skill while a suitable partner is in the line-up. A bond gives attributes to the line-up if enough of its
// heroes belong to certain camps.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { files } from '../../core/resources/files';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { heroParts } from '../lineup/heroParts';
import { CombineSkillActive } from './skills/CombineSkillActive';
import { CombineSkillTips, CombineSkillTips2 } from './skills/CombineSkillTips';
import { SkillTip } from './skills/SkillTip';
import * as skins from './skins';
import { HeroCampKzView } from './views/HeroCampKzView';
import { HeroChangeFc } from './views/HeroChangeFc';
import { HeroFxView } from './views/HeroFxView';
import { HeroInfoView } from './views/HeroInfoView';
import { HeroJibanActiveView } from './views/HeroJibanActiveView';
import { HeroSelectView } from './views/HeroSelectView';
import { HeroView } from './views/HeroView';
import { HeroView2 } from './views/HeroView2';
import { HeroViewOther } from './views/HeroViewOther';
import { words } from './words';

declare module '../../core/registry/known' {
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

heroParts.register('HeroChangeFc', () => HeroChangeFc);
heroParts.register('HeroFxView', () => HeroFxView);
heroParts.register('HeroJibanActiveView', () => HeroJibanActiveView);
heroParts.register('SkillTip', () => SkillTip);

const { $_MONEY_GOLD, $_MONEY_COIN, $_MONEY_HERO_EXP } = MoneyConst;
const money = [$_MONEY_GOLD, $_MONEY_COIN, $_MONEY_HERO_EXP];
const fullScreen = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL, money };
const { $_ALERT1, $_ALERT2, $_ALERT3, $_TIP_0, $_TIP } = ModalType_T;

const views = [
  {
    id: ViewId.HERO,
    view: HeroView,
    link: LinkType.$_HERO_VIEW,
    rule: OpenCVO.$_HERO,
    closesBottom: true,
    ...fullScreen,
  },
  {
    id: ViewId.HERO2,
    view: HeroView2,
    ...fullScreen,
    preload: files(
      'f_getHeroPath',
      'back1.jpg',
      'back1.jpg juese_star_bg1 juese_star_bg2 juese_star_baoza juese_star_eff',
    ),
  },
  { id: ViewId.HERO_VIEW_OTHER, view: HeroViewOther, ...fullScreen },
  { id: ViewId.HERO_CHOOSER, view: HeroSelectView, modal: $_ALERT1 },
  { id: ViewId.HERO_CAMP_KZ, view: HeroCampKzView, modal: $_TIP },
  { id: ViewId.HERO_INFO, view: HeroInfoView, data: 'f_setData', modal: $_TIP_0, isTip: true },
  { id: ViewId.HERO_CHANGE_FC, view: HeroChangeFc, data: 'f_setData' },
  { id: ViewId.COMBINE_SKILL_TIPS, view: CombineSkillTips, modal: $_ALERT2, isTip: true },
  { id: ViewId.COMBINE_SKILL_TIPS2, view: CombineSkillTips2, modal: $_TIP },
  { id: ViewId.COMBINE_SKILL, view: CombineSkillActive, data: 'f_setData', modal: $_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({
  skins,
  views,
  words,
});
