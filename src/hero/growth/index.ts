// Growth of heroes: levels, phases, stars (`Tupo`) and awakening (`JueXing`). A talent is a passive skill that a hero
// learns with a new phase. Awakening levels belong to a battle position and strengthen the hero who stands there.
// `beyond/` contains the growth after the tenth star, `souls/` the war souls.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { heroTabs } from '../screens/heroTabs';
import { HeroJueXingSucc } from './awakening/HeroJueXingSucc';
import { HeroJueXingView } from './awakening/HeroJueXingView';
import * as awakeningSkins from './awakening/skins';
import { HeroJueXingDicCVO } from './awakening/tables';
import { HeroLevView } from './level/HeroLevView';
import { HeroPhaseSucc } from './level/HeroPhaseSucc';
import { HeroPhaseView } from './level/HeroPhaseView';
import { HeroTfAttr } from './level/HeroTfAttr';
import * as levelSkins from './level/skins';
import * as skins from './skins';
import { HeroMultiSelectView } from './star/HeroMultiSelectView';
import { HeroStarBgView } from './star/HeroStarBgView';
import { HeroStarSucc } from './star/HeroStarSucc';
import { HeroStarView } from './star/HeroStarView';
import * as starSkins from './star/skins';
import { words } from './words';

const classes = {
  tables: { f_getHeroJueXing: HeroJueXingDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

heroTabs.register('HeroLevView', () => HeroLevView);
heroTabs.register('HeroJueXingView', () => HeroJueXingView);
heroTabs.register('HeroStarView', () => HeroStarView);
heroTabs.register('HeroStarBgView', () => HeroStarBgView);

const views = [
  { id: ViewId.HERO_TF_ATTR, view: HeroTfAttr, data: 'f_setData', modal: ModalType_T.$_TIP },
  { id: ViewId.HERO_PHASE, view: HeroPhaseView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_PHASE_SUCC, view: HeroPhaseSucc, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_JUE_XING_SUCC, view: HeroJueXingSucc, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_STAR_SUCC, view: HeroStarSucc, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_MULTI_SELECT, view: HeroMultiSelectView, modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  skins: { ...skins, ...levelSkins, ...starSkins, ...awakeningSkins },
  views,
  words,
});
