// Growth beyond the tenth star (`HeroSanta`): further stars, a weapon (`Eqm`), a skill wheel with holes for skill
// books (`Skill`), and a star map with holes for stones (`StarMap`). Six further stars make a grade. The main screen
// shows the six stars of the current grade and, around the hero, one large star for each grade.

import { LinkType } from '../../../core/links/LinkType';
import { type Instances, register } from '../../../core/registry';
import type { ScreensOf, ViewEntry } from '../../../core/registry/views';
import { ViewId } from '../../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../../framework/ui/ViewConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { HeroSantaControl } from './HeroSantaControl';
import { HeroSantaModel } from './HeroSantaModel';
import { HeroSantaMainView } from './main/HeroSantaMainView';
import { HeroSantaUnlockView } from './main/HeroSantaUnlockView';
import * as mainSkins from './main/skins';
import { HeroSantaComposeView } from './map/HeroSantaComposeView';
import { HeroSantaMapChangeView } from './map/HeroSantaMapChangeView';
import * as mapSkins from './map/skins';
import * as messages from './messages';
import { HeroSantaSkillView } from './skills/HeroSantaSkillView';
import * as skillSkins from './skills/skins';
import { HeroSantaStarLvView } from './stars/HeroSantaStarLvView';
import * as starSkins from './stars/skins';
import {
  HeroSantaComposeDicCVO,
  HeroSantaConstDicCVO,
  HeroSantaEqmDicCVO,
  HeroSantaEqmLvDicCVO,
  HeroSantaEqmSkillDicCVO,
  HeroSantaSkillDicCVO,
  HeroSantaStarMapDicCVO,
  HeroSantaUnlockDicCVO,
} from './tables';
import { HeroSantaEqmInfoView } from './weapon/HeroSantaEqmInfoView';
import { HeroSantaEqmLvView } from './weapon/HeroSantaEqmLvView';
import * as weaponSkins from './weapon/skins';
import { words } from './words';

const classes = {
  controls: { $_heroSanta: HeroSantaControl },
  models: { f_getHeroSanta: HeroSantaModel },
  tables: {
    f_getSanTaUnlock: HeroSantaUnlockDicCVO,
    f_getSanTaSkill: HeroSantaSkillDicCVO,
    f_getSanTaEqm: HeroSantaEqmDicCVO,
    f_getSanTaEqmLv: HeroSantaEqmLvDicCVO,
    f_getSanTaStarMap: HeroSantaStarMapDicCVO,
    f_getSanTaConst: HeroSantaConstDicCVO,
    f_getSanTaCompose: HeroSantaComposeDicCVO,
    f_getSanTaEqmSkill: HeroSantaEqmSkillDicCVO,
  },
};
declare module '../../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const views = [
  {
    id: ViewId.HERO_SANTA_MAIN,
    view: HeroSantaMainView,
    link: LinkType.$_HERO_SANTA,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.HERO_SANTA_EQM_LV, view: HeroSantaEqmLvView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_STAR_LV, view: HeroSantaStarLvView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_COMPOSE, view: HeroSantaComposeView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_MAP_CHANGE, view: HeroSantaMapChangeView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_SKILL, view: HeroSantaSkillView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_UNLOCK, view: HeroSantaUnlockView, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.HERO_SANTA_EQM_INFO, view: HeroSantaEqmInfoView, modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  messages,
  skins: { ...mainSkins, ...weaponSkins, ...skillSkins, ...mapSkins, ...starSkins },
  words,
  views,
});
