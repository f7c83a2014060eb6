// Recycling (`Huishou`). The player can decompose items into materials, or let an item be reborn: a rebirth undoes the
// upgrades of the item and returns the materials that were spent on them. A reborn hero keeps his star-ups. Another
// button undoes all upgrades of a hero, including his star-ups. The screen also has a tab for composing equipment.

import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../money/MoneyConst';
import { HuishouModel } from './HuishouModel';
import * as skins from './skins';
import { HuishouDicCVO } from './tables';
import { HuishouCsSelectView } from './views/HuishouCsSelectView';
import { HuishouFjSelectView } from './views/HuishouFjSelectView';
import { HuishouPanel } from './views/HuishouPanel';
import { HuishouPreview } from './views/HuishouPreview';
import { words } from './words';

const classes = {
  models: { f_huishou: HuishouModel },
  tables: { f_getHuishou: HuishouDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const modal = ModalType_T.$_ALERT1;

const views = [
  {
    id: ViewId.HUISHOU,
    view: HuishouPanel,
    link: LinkType.$_HUISHOU_PANEL,
    rule: OpenCVO.$_ALL_COMPOSE,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.HUISHOU_CS_SELECT, view: HuishouCsSelectView, modal },
  { id: ViewId.HUISHOU_FJ_SELECT, view: HuishouFjSelectView, modal },
  { id: ViewId.HUISHOU_PREVIEW, view: HuishouPreview, modal },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, words, views });
