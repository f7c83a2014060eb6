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

/** Told at the entry and after every change, and counts alone: what else the server answers changes nothing here. */
export class JingLingCMD extends message(Protocol.$_CMD_JINGLING_INFO, {
  ask: {},
  answer: {
    /** Every spirit that the player has ever had. */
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

/** How some have grown. The whole follows, and counts. */
export class JingLingUpdateCMD extends message(Protocol.$_CMD_JINGLING_UPDATE, {
  answer: {
    _unused: i16,
    $_kind: i8,
    $_spirits: list(some(JingLingInfo, 'pos', 'id', '$_heroPos', '$_nowLv', '$_nowStepLv', '$_jueXingLv')),
  },
}) {}

/** The battle position 0 takes it off. */
export class JingLingDressCMD extends message(Protocol.$_CMD_JINGLING_DRESS, {
  once: true,
  ask: { id: i32, $_heroPos: i16 },
  answer: { id: i32, $_heroPos: i16, $_result: i32 },
}) {
  /** The first one that is worn fights at once. */
  protected override f_onAnswer({ id, $_heroPos }: Answer<this>): void {
    if ($_heroPos > 0 && !models.f_getJingLing().$_onBattlePos) controls.$_jingLing.f_onBattle(id);
  }
}

export class JingLingUpgradeCMD extends message(Protocol.$_CMD_JINGLING_UPGRADE, {
  once: true,
  ask: { id: i32, $_lvCount: i8 },
  answer: { id: i32, $_lvCount: i8, $_result: i32 },
}) {}

const grown = { once: true, ask: { id: i32 }, answer: { id: i32, $_result: i32 } };

export class JingLingUpStepCMD extends message(Protocol.$_CMD_JINGLING_UP_STEP, grown) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    showGrown(ViewId.JING_LING_STEP_TIP, id);
  }
  /** Its star is lit already. */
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

/** Without a place no spirit fights. */
export class JingLingOnBattleCMD extends message(Protocol.$_CMD_JINGLING_ON_BATTLE, { ask: { id: i32 } }) {}

export class JingLingActiveBookCMD extends message(Protocol.$_CMD_JINGLING_ACTIVE_BOOK, {
  once: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    FloatMsg.f_show(word('jinglingIV26'));
  }
}

/** A piece of spirit equipment takes others in. */
export class JingLingEquipUpgradeCMD extends message(Protocol.$_CMD_JINGLING_EQUIP_UPGRADE, {
  once: true,
  ask: { $_itemId: i32, $_itemList: list(i32) },
}) {
  protected override f_onAnswer(_answer: Answer<this>): void {
    models.f_getSpiritEquip().f_postUpgrade();
  }
}
