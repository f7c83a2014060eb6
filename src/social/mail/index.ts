// Mails from the server. They can have attachments, which the player claims.

import { activities } from '../../activity/framework/activities';
import { LinkType } from '../../core/links/LinkType';
import { type Instances, register } from '../../core/registry';
import { models } from '../../core/registry/models';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { ModalType_T } from '../../framework/ui/ViewConst';
import { DailyActivityId } from '../../home/icons/IconConst';
import { MailControl } from './MailControl';
import { MailModel } from './MailModel';
import * as messages from './messages';
import * as skins from './skins';
import { MailContentDicCVO } from './tables';
import { MailContentView } from './views/MailContentView';
import { MailView } from './views/MailView';

/**
 * The keys are the names by which other code reaches the instances, such as models.f_getMail() and
 * controls.$_mail.
 */
const classes = {
  controls: { $_mail: MailControl },
  models: { f_getMail: MailModel },
  tables: { f_getMailContent: MailContentDicCVO },
};
/**
 * Merges the types of these classes and views into the shared registries, so a renamed key above
 * shows up as a type error where it is used. Views can be named before its declaration because
 * only its type is needed.
 */
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

/**
 * The const assertion keeps the literal ids for ScreensOf, while satisfies still checks each entry
 * against ViewEntry.
 */
const views = [
  { id: ViewId.MAIL, view: MailView, link: LinkType.$_MAIL, modal: ModalType_T.$_ALERT1 },
  { id: ViewId.MAIL_CONTENT, view: MailContentView, data: 'f_setData', modal: ModalType_T.$_ALERT2 },
] as const satisfies readonly ViewEntry[];

register({ ...classes, messages, skins, views });

// The red dot is a function, so the model is looked up when the icon asks and not while this
// module loads.
activities.register({
  icon: { id: DailyActivityId.$_MAIL, red: () => models.f_getMail().f_isRedPoint },
});
