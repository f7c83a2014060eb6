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
 * All spirits of the player. The server pushes this message after the login and after each change. The client updates
 * its spirits only with this message, not with the responses to the requests below.
 */
export class JingLingCMD extends message(Protocol.$_CMD_JINGLING_INFO, {
  ask: {},
  answer: {
    /** Table ids of all spirits that the player has ever owned. */
    $_bookIdList: list(i32),
    $_spirits: list(rows(JingLingInfo)),
    /** Slot (`JingLingInfo.pos`) of the spirit that takes part in battles, 0 for none. */
    $_onBattlePos: i32,
    /** Ids of the pairs of spirits whose bonus the player has activated. */
    $_bookActiveIdList: list(i32),
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    const { $_spirits, $_bookIdList, $_onBattlePos, $_bookActiveIdList } = answer;
    models.f_getJingLing().f_initData($_spirits, $_bookIdList, $_onBattlePos, $_bookActiveIdList);
  }
}

/** Some spirits that have changed. The client ignores this message, because `JingLingCMD` follows. */
export class JingLingUpdateCMD extends message(Protocol.$_CMD_JINGLING_UPDATE, {
  answer: {
    _unused: i16,
    $_kind: i8,
    $_spirits: list(some(JingLingInfo, 'pos', 'id', '$_heroPos', '$_nowLv', '$_nowStepLv', '$_jueXingLv')),
  },
}) {}

/** The hero at a battle position puts on a spirit. Position 0 takes it off. `id` is the slot of the spirit. */
export class JingLingDressCMD extends message(Protocol.$_CMD_JINGLING_DRESS, {
  once: true,
  ask: { id: i32, $_heroPos: i16 },
  answer: { id: i32, $_heroPos: i16, $_result: i32 },
}) {
  /** If no spirit takes part in battles yet, selects the one that was put on. */
  protected override f_onAnswer({ id, $_heroPos }: Answer<this>): void {
    if ($_heroPos > 0 && !models.f_getJingLing().$_onBattlePos) controls.$_jingLing.f_onBattle(id);
  }
}

/** Raises a spirit by `$_lvCount` levels. */
export class JingLingUpgradeCMD extends message(Protocol.$_CMD_JINGLING_UPGRADE, {
  once: true,
  ask: { id: i32, $_lvCount: i8 },
  answer: { id: i32, $_lvCount: i8, $_result: i32 },
}) {}

const upgradeFields = { once: true, ask: { id: i32 }, answer: { id: i32, $_result: i32 } };

/** Raises a spirit to the next step. */
export class JingLingUpStepCMD extends message(Protocol.$_CMD_JINGLING_UP_STEP, upgradeFields) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    showResult(ViewId.JING_LING_STEP_TIP, id);
  }
  /** Redraws the upgrade tab. The tab shows steps as stars, and lights the new star before the server answers. */
  protected override f_onRefusal(answer: Answer<this>): void {
    super.f_onRefusal(answer);
    models.f_getJingLing().raise(JingLingEvent.$_CHANGE_ID);
  }
}
/** Awakens a spirit once more. */
export class JingLingUpStarCMD extends message(Protocol.$_CMD_JINGLING_UP_STAR, upgradeFields) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    showResult(ViewId.JING_LING_JUE_XING_TIP, id);
  }
}
function showResult(view: typeof ViewId.JING_LING_STEP_TIP | typeof ViewId.JING_LING_JUE_XING_TIP, slot: number): void {
  open(view, models.f_getJingLing().f_getJingLingInfoByPos(slot));
}

/** Selects the spirit that takes part in battles. `id` is its slot. With 0, no spirit takes part. */
export class JingLingOnBattleCMD extends message(Protocol.$_CMD_JINGLING_ON_BATTLE, {
  ask: { id: i32 },
}) {}

/** Activates the bonus for a pair of spirits that the player has collected. `id` is the id of the pair. */
export class JingLingActiveBookCMD extends message(Protocol.$_CMD_JINGLING_ACTIVE_BOOK, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    FloatMsg.f_show(word('jinglingIV26'));
  }
}

/** Upgrades a piece of spirit equipment. The pieces in `$_itemList` are used up. */
export class JingLingEquipUpgradeCMD extends message(Protocol.$_CMD_JINGLING_EQUIP_UPGRADE, {
  once: true,
  ask: { $_itemId: i32, $_itemList: list(i32) },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getSpiritEquip().f_postUpgrade();
  }
}
