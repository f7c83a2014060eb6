import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, rows } from '../../framework/layout';
import { DressInfoData } from './records';

const costume = { id: i32 };
const result = { $_result: i32 };

/**
 * All costumes of the player. The server pushes it after the login, after every change and when a costume expires. If a
 * request causes the change, this message arrives before the answer.
 */
export class DressInfoCMD extends message(Protocol.$_CMD_DRESS_INFO, {
  answer: { $_infos: list(rows(DressInfoData)), $_charmAll: i32, $_charmLv: i16, $_charmAward: list(i16) },
}) {
  protected override f_onAnswer({ $_infos, $_charmAll, $_charmLv, $_charmAward }: Answer<this>): void {
    models.f_getDress().f_initDressInfo($_infos, $_charmAll, $_charmLv, $_charmAward);
  }
}

export class DressActiveCMD extends message(Protocol.$_CMD_DRESS_ACTIVE, {
  once: true,
  ask: { ...costume, $_itemId: i32 },
  answer: { ...costume, $_itemId: i32, $_isDone: i8 },
}) {
  protected override f_onAnswer({ id, $_isDone }: Answer<this>): void {
    if ($_isDone) models.f_getDress().f_activePost(id);
  }
}

export class DressWearCMD extends message(Protocol.$_CMD_DRESS_WEAR, {
  ask: costume,
  answer: { ...costume, ...result },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getDress().f_wearPost(id);
  }
}

export class DressStripCMD extends message(Protocol.$_CMD_DRESS_STRIP, {
  ask: costume,
  answer: { ...costume, ...result },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getDress().f_stripPost(id);
  }
}

export class DressUpgradeCMD extends message(Protocol.$_CMD_DRESS_UPGRADE, {
  once: true,
  ask: costume,
  answer: { ...costume, ...result },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    models.f_getDress().f_upgradePost(id);
  }
}

export class DressCharmCMD extends message(Protocol.$_CMD_DRESS_CHARM, { once: true, answer: result }) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getDress().f_charmUpPost();
  }
}

export class DressCharmAwardCMD extends message(Protocol.$_CMD_DRESS_CHARM_AWARD, {
  once: true,
  ask: { lv: i16 },
  answer: { lv: i16, ...result },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getDress().f_charmAwardPost();
  }
}
