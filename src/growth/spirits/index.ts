// Spirits (`JingLing`): magic creatures. The hero at each battle position can wear one, and one of the worn spirits
// fights beside the heroes. A spirit has three upgrades: levels, steps (each raises the level limit) and awakenings
// (they unlock anger skills). A fourth one is not available yet: cultivation, in which heroes make a spirit stronger.
// The slot of a spirit is a number that identifies the spirit among those of the player.

import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { MoneyConst } from '../../items/money/MoneyConst';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ExattrItemsinfo } from '../../items/stores/records';
import { itemTips } from '../../items/tips/itemTips';
import type { WornByOther } from '../../social/playercard/otherTeam';
import { JingLingControl } from './JingLingControl';
import { JingLingModel } from './JingLingModel';
import * as messages from './messages';
import { JingLingInfo } from './records';
import * as skins from './skins';
import { JingLingDicCVO } from './tables';
import { JingLingJueXingTip } from './views/JingLingJueXingTip';
import { JingLingPanel } from './views/JingLingPanel';
import { JingLingPeiYangTip } from './views/JingLingPeiYangTip';
import { JingLingSkillPreview } from './views/JingLingSkillPreview';
import { JingLingStepTip } from './views/JingLingStepTip';
import { JingLingTip } from './views/JingLingTip';
import { WearJingLingView } from './views/WearJingLingView';
import { words } from './words';

const classes = {
  controls: { $_jingLing: JingLingControl },
  models: { f_getJingLing: JingLingModel },
  tables: { f_getJingLing: JingLingDicCVO },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownParts {
    wornSpirit: typeof wornSpirit;
    /** Shows the result of a cultivation. No server supports cultivation yet. */
    JingLingPeiYangTip: typeof JingLingPeiYangTip;
  }
  interface KnownScreens extends ScreensOf<typeof views> {}
  interface KnownWords extends Readonly<typeof words> {}
}

/** Creates the spirit that another player's hero wears. */
function wornSpirit({ item, pos, extras }: WornByOther): JingLingInfo {
  const value = (type: number) => ExattrItemsinfo.f_findValue(type, extras, 0);
  const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_JUEXING, $_EXATTR_HERO_POS } = ItemsConst;
  const upgrades = {
    $_nowLv: value($_EXATTR_LEV),
    $_nowStepLv: value($_EXATTR_PHASE),
    $_jueXingLv: value($_EXATTR_JUEXING),
  };
  const id = GameManager.cvo.f_getItem().f_getCvo(item)?.$_mapId ?? 0;
  return Object.assign(new JingLingInfo({ id, pos, $_heroPos: pos, ...upgrades }), {
    $_isSelf: false,
    $_isBattle: value($_EXATTR_HERO_POS) === 1,
  });
}

itemTips.register('JingLingTip', () => JingLingTip);
const views = [
  {
    id: ViewId.JING_LING,
    view: JingLingPanel,
    link: LinkType.$_JINGLING,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_FULL,
    money: [MoneyConst.$_MONEY_GOLD, MoneyConst.$_MONEY_COIN],
  },
  { id: ViewId.JING_LING_JUE_XING_TIP, view: JingLingJueXingTip, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.JING_LING_STEP_TIP, view: JingLingStepTip, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.WEAR_JING_LING, view: WearJingLingView, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
  { id: ViewId.JING_LING_SKILL_PREVIEW, view: JingLingSkillPreview, data: 'f_setData', modal: ModalType_T.$_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({
  ...classes,
  parts: { wornSpirit, JingLingPeiYangTip },
  messages,
  skins,
  words,
  views,
});
