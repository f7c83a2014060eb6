import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list } from '../../framework/layout';

/** A portrait (type 0) or a frame (type 1). */
const portraitOrFrame = { $_type: i8, id: i32 };

/** Sent at login. Lists the portraits and frames that the role owns. */
export class RoleIconListCMD extends message(Protocol.$_ROLE_ICON_LIST, {
  answer: { $_icons: list(i32), $_backs: list(i16) },
}) {
  protected override f_onAnswer({ $_icons, $_backs }: Answer<this>): void {
    models.f_icon.f_updateList($_icons, $_backs);
  }
}

/** Buys a portrait or frame. The server also sends the answer when the role receives one as a reward. */
export class RoleIconActiveCMD extends message(Protocol.$_ROLE_ICON_ACTIVE, {
  once: true,
  ask: portraitOrFrame,
  answer: portraitOrFrame,
}) {
  protected override f_onAnswer({ $_type, id }: Answer<this>): void {
    models.f_icon.f_iconActive($_type, id);
  }
}

/** Chooses a portrait or frame. */
export class RoleIconSwitchCMD extends message(Protocol.$_ROLE_ICON_SWITCH, {
  ask: portraitOrFrame,
  answer: portraitOrFrame,
}) {
  protected override f_onAnswer({ $_type, id }: Answer<this>): void {
    models.f_icon.f_iconSwitch($_type, id);
  }
}
