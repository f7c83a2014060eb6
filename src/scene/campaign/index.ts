// The campaign: the map of checkpoints, its windows, and the buttons over the idle battle. Three of these buttons lead
// to quick fights, bounties and adventures. A quick fight immediately brings two hours of idle income. Bounties are
// tasks on which the player sends heroes. They cost bounty coins. Adventures are missions that the player explores.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import * as skins from './skins';
import { CheckPointDicCVO } from './tables';
import { BossBtnTips } from './views/BossBtnTips';
import { CheckPointBossView } from './views/CheckPointBossView';
import { CheckPointBoxAnimView } from './views/CheckPointBoxAnimView';
import { CheckPointEffectView } from './views/CheckPointEffectView';
import { CheckPointInfoView } from './views/CheckPointInfoView';
import { CheckPointOtherPlayerView } from './views/CheckPointOtherPlayerView';
import { CheckPointShareView } from './views/CheckPointShareView';
import { CheckPointTaskView } from './views/CheckPointTaskView';
import { ZhengZhanShiLianTip } from './views/ZhengZhanShiLianTip';
import { words } from './words';

const classes = {
  tables: { f_getCheckPoint: CheckPointDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

const { $_PANEL, $_ALERT1, $_ALERT2, $_TIP } = ModalType_T;

const views = [
  { id: ViewId.CHECK_POINT_EFFECT, view: CheckPointEffectView },
  { id: ViewId.CHECK_POINT_INFO, view: CheckPointInfoView, modal: $_PANEL },
  { id: ViewId.CHECK_POINT_OTHER_PLAYER, view: CheckPointOtherPlayerView, data: 'f_setCvo', modal: $_PANEL },
  { id: ViewId.CHECK_POINT_BOX_ANIM, view: CheckPointBoxAnimView, modal: $_ALERT1 },
  { id: ViewId.CHECK_POINT_SHARE, view: CheckPointShareView, modal: $_TIP },
  { id: ViewId.CHECK_POINT_TASK, view: CheckPointTaskView, link: LinkType.$_CHECK_POINT_TEM, modal: $_ALERT2 },
  { id: ViewId.CHECK_POINT_BOSS, view: CheckPointBossView, modal: $_ALERT1 },
  { id: ViewId.BOSS_BTN_TIPS, view: BossBtnTips, modal: $_ALERT1 },
  { id: ViewId.ZHENG_ZHAN_SHI_LIAN_TIP, view: ZhengZhanShiLianTip, modal: $_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views, words });
