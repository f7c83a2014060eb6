import { open } from '../../core/links/open';
import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { i8, i16, i32, list, rows, some } from '../../framework/layout';
import { JingLingEvent } from './JingLingConst';
import { JingLingInfo } from './records';

/**
 * Complete state. Pushed after the login and after every change. The model changes only with this message, not with the
 * other responses.
 */
export class JingLingCMD extends message(Protocol.$_CMD_JINGLING_INFO, {
  ask: {},
  answer: {
    /** All spirits that the player has ever owned. */
    $_bookIdList: list(i32),
    $_spirits: list(rows(JingLingInfo)),
    $_onBattlePos: i32,
    $_bookActiveIdList: list(i32),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    const { $_spirits, $_bookIdList, $_onBattlePos, $_bookActiveIdList } = answer;
    models.f_getJingLing().f_initData($_spirits, $_bookIdList, $_onBattlePos, $_bookActiveIdList);
  }
}

/** Upgrades of some spirits. Ignored, because the complete state follows. */
export class JingLingUpdateCMD extends message(Protocol.$_CMD_JINGLING_UPDATE, {
  answer: {
    _unused: i16,
    $_kind: i8,
    $_spirits: list(some(JingLingInfo, 'pos', 'id', '$_heroPos', '$_nowLv', '$_nowStepLv', '$_jueXingLv')),
  },
}) {}

/** Position 0 takes the spirit off. */
export class JingLingDressCMD extends message(Protocol.$_CMD_JINGLING_DRESS, {
  once: true,
  refusesByNotice: true,
  ask: { id: i32, $_heroPos: i16 },
  answer: { id: i32, $_heroPos: i16, $_result: i32 },
}) {
  /** The first spirit that a hero wears also joins battles. */
  protected override f_onAnswer({ id, $_heroPos }: Answer<this>): void {
    if ($_heroPos > 0 && !models.f_getJingLing().$_onBattlePos) controls.$_jingLing.f_onBattle(id);
  }
}

export class JingLingUpgradeCMD extends message(Protocol.$_CMD_JINGLING_UPGRADE, {
  once: true,
  refusesByNotice: true,
  ask: { id: i32, $_lvCount: i8 },
  answer: { id: i32, $_lvCount: i8, $_result: i32 },
}) {}

const grown = { once: true, refusesByNotice: true, ask: { id: i32 }, answer: { id: i32, $_result: i32 } };

export class JingLingUpStepCMD extends message(Protocol.$_CMD_JINGLING_UP_STEP, grown) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    showGrown(ViewId.JING_LING_STEP_TIP, id);
  }
  /** The animation has already lit the new star, so draw the actual state again. */
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    models.f_getJingLing().raise(JingLingEvent.$_CHANGE_ID);
  }
}
export class JingLingUpStarCMD extends message(Protocol.$_CMD_JINGLING_UP_STAR, grown) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    showGrown(ViewId.JING_LING_JUE_XING_TIP, id);
  }
}
function showGrown(view: typeof ViewId.JING_LING_STEP_TIP | typeof ViewId.JING_LING_JUE_XING_TIP, place: number): void {
  open(view, models.f_getJingLing().f_getJingLingInfoByPos(place));
}

/** Id 0 withdraws the current spirit. */
export class JingLingOnBattleCMD extends message(Protocol.$_CMD_JINGLING_ON_BATTLE, { ask: { id: i32 } }) {}

export class JingLingActiveBookCMD extends message(Protocol.$_CMD_JINGLING_ACTIVE_BOOK, {
  once: true,
  refusesByNotice: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    FloatMsg.f_show(word('jinglingIV26'));
  }
}

/** Upgrades spirit equipment by using up other pieces. */
export class JingLingEquipUpgradeCMD extends message(Protocol.$_CMD_JINGLING_EQUIP_UPGRADE, {
  once: true,
  ask: { $_itemId: i32, $_itemList: list(i32) },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getSpiritEquip().f_postUpgrade();
  }
}
