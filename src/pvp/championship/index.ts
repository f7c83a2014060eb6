// The weekly championship (`Kf1v1Week`). The best players of the cross-server ladder (`pvp/crossladder`) take part. On
// Saturday they play for score, and on Sunday the best 64 of them meet in a knock-out. Each of these two stages has six
// rounds. In each round, every remaining player fights once. All players can watch the fights, and bet on them with
// betting coins. In each round, a player can watch one fight while it takes place: the live fight. This is his own
// fight if he has one. Otherwise, the server selects a fight. After the final, unused betting coins are exchanged for
// shop coins, a currency of the cross-server shop.
//
// The ladder and the championship share one control and one model: `CrossPvpControl` and `CrossPvpModel`. Their base
// classes, `ChampionshipControl` and `ChampionshipModel`, contain the part for the championship.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import * as messages from './messages';
import * as skins from './skins';
import * as tables from './tables';
import { Kf1v1PushGuess } from './views/Kf1v1PushGuess';
import { Kf1v1WeekGuessSure } from './views/Kf1v1WeekGuessSure';
import { Kf1v1WeekPanel } from './views/Kf1v1WeekPanel';
import { Kf1v1WeekSettleView } from './views/Kf1v1WeekSettleView';
import { Kf1v1WeekJcPanel, Kf1v1WeekRank64Panel, Kf1v1WeekRecordPanel, Kf1v1WeekRwdPanel } from './views/lists';
import './battle';
import { words } from './words';

const classes = {
  tables: { f_getKf1v1Week: tables.Kf1v1WeekDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const list = { modal: ModalType_T.$_ALERT1, level: ViewLevel_T.$_VIEW4 };
const views = [
  {
    id: ViewId.KF1V1_WEEK,
    view: Kf1v1WeekPanel,
    link: LinkType.$_KF1V1ZS_PANEL,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
  },
  { id: ViewId.KF1V1_WEEK_JC, view: Kf1v1WeekJcPanel, ...list },
  { id: ViewId.KF1V1_WEEK_RECORD, view: Kf1v1WeekRecordPanel, ...list },
  { id: ViewId.KF1V1_WEEK_RANK64, view: Kf1v1WeekRank64Panel, ...list },
  { id: ViewId.KF1V1_WEEK_RWD, view: Kf1v1WeekRwdPanel, ...list },
  { id: ViewId.KF1V1_WEEK_GUESS_SURE, view: Kf1v1WeekGuessSure, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.KF1V1_WEEK_SETTLE, view: Kf1v1WeekSettleView, modal: ModalType_T.$_ALERT3 },
  { id: ViewId.KF1V1_PUSH_GUESS, view: Kf1v1PushGuess, data: 'f_setData', modal: ModalType_T.$_ALERT3 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, words, views });

activities.register({ icon: { id: DailyActivityId.$_KF1V1WEEK, view: ViewId.KF1V1_WEEK } });
