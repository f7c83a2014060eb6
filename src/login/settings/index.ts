// The settings screen: sound, name, gift codes and feedback.

import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T, ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';
import { ConfigControl } from './ConfigControl';
import { ConfigDuiHuanMaView } from './ConfigDuiHuanMaView';
import { ConfigFeedback } from './ConfigFeedback';
import { ConfigModel } from './ConfigModel';
import { ConfigPanel } from './ConfigPanel';
import { ConfigRename } from './ConfigRename';
import * as messages from './messages';
import * as skins from './skins';

/**
 * The keys are the names by which other code reaches these classes: `messages.ts` calls
 * `models.f_getConfig()` and `HostAppSDK` calls `controls.$_config.f_exitCB()`. Renaming a key
 * means changing those calls too.
 */
const classes = {
  controls: { $_config: ConfigControl },
  models: { f_getConfig: ConfigModel },
};
/**
 * Merges the classes and screens below into the shared interfaces. The types are derived from
 * `classes` and `views`, so a new entry there needs no change here.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const { $_ALERT1, $_PANEL } = ModalType_T;

/**
 * `as const` keeps the exact type of each id and view for `ScreensOf`, while `satisfies` checks
 * the entries against `ViewEntry` without widening them.
 */
const views = [
  {
    id: ViewId.CONFIG,
    view: ConfigPanel,
    link: LinkType.$_SETTING,
    level: ViewLevel_T.$_VIEW1,
    size: ViewSizeType_T.$_PART,
    modal: $_PANEL,
  },
  { id: ViewId.CONFIG_RENAME, view: ConfigRename, link: LinkType.$_RENAME, modal: $_ALERT1 },
  { id: ViewId.CONFIG_FEEDBACK, view: ConfigFeedback, modal: $_ALERT1 },
  { id: ViewId.CONFIG_DUI_HUAN_MA, view: ConfigDuiHuanMaView, modal: $_ALERT1 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });
