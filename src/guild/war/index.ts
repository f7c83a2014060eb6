// Guild war (`GuildBattle`): the guilds of all servers fight for nine chapters, which are places on a map. When the
// boss of a chapter falls, the guild that has done the most damage to him takes the chapter. A new boss appears, so
// another guild can take the chapter later. The master of a guild can mark a chapter in which all members should fight.
// After the war, members open boxes and collect taxes from the most valuable chapter that their guild holds.

import './battle';
import { activities } from '../../activity/framework/activities';
import { OpenCVO } from '../../core/config/OpenCVO';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { GuildBattleConst } from './GuildBattleConst';
import { GuildBattleControl } from './GuildBattleControl';
import { GuildBattleModel } from './GuildBattleModel';
import * as messages from './messages';
import * as skins from './skins';
import {
  GuildWarAwardShowDicCVO,
  GuildWarChaCountDicCVO,
  GuildWarChapterDicCVO,
  GuildWarConstDicCVO,
  GuildWarDamageAwardDicCVO,
  GuildWarRankAwardDicCVO,
} from './tables';
import { GuildBattleChallengeView } from './views/GuildBattleChallengeView';
import { GuildBattleAwardShowView, GuildBattleGiftView } from './views/GuildBattleGiftView';
import { GuildBattleGuildShowView } from './views/GuildBattleGuildShowView';
import { GuildBattleMainView } from './views/GuildBattleMainView';
import { GuildBattleRankAwardView, GuildBattleRankView } from './views/GuildBattleRankView';
import { GuildTaxView } from './views/GuildTaxView';
import { words } from './words';

const classes = {
  controls: { $_guildBattle: GuildBattleControl },
  models: { f_getGuildBattle: GuildBattleModel },
  tables: {
    f_getGuildWarChapter: GuildWarChapterDicCVO,
    f_getGuildWarRankAward: GuildWarRankAwardDicCVO,
    GuildWarDamageAwardDicCVO,
    f_getGuildWarChaCount: GuildWarChaCountDicCVO,
    f_getGuildWarConst: GuildWarConstDicCVO,
    f_getGuildWarAwardShow: GuildWarAwardShowDicCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const full = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL, forMembers: true } as const;
const dialog = { modal: ModalType_T.$_ALERT1, forMembers: true } as const;

const views = [
  {
    id: ViewId.GUILD_BATTLE_MAIN,
    view: GuildBattleMainView,
    link: LinkType.$_GUILD_BATTLE,
    rule: OpenCVO.$_GUILD_BATTLE,
    ...full,
  },
  {
    id: ViewId.GUILD_BATTLE_CHALLENGE,
    view: GuildBattleChallengeView,
    ...full,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.GUILD_BATTLE_GIFT, view: GuildBattleGiftView, ...dialog },
  { id: ViewId.GUILD_BATTLE_AWARD_SHOW, view: GuildBattleAwardShowView, ...dialog },
  { id: ViewId.GUILD_BATTLE_RANK, view: GuildBattleRankView, ...dialog },
  { id: ViewId.GUILD_BATTLE_RANK_AWARD, view: GuildBattleRankAwardView, ...dialog },
  { id: ViewId.GUILD_BATTLE_GUILD_SHOW, view: GuildBattleGuildShowView, ...dialog },
  { id: ViewId.GUILD_TAX, view: GuildTaxView, ...dialog },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({ icon: { id: GuildBattleConst.$_ACT_ID, view: ViewId.GUILD_BATTLE_MAIN } });
