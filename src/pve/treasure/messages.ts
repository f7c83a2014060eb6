import { type Answer, message } from '../../core/net/message';
import { acknowledge } from '../../core/net/outbox';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i8, i16, i32, list, row, rows } from '../../framework/layout';

/** A spot of the map. `$_status` is a value of `SpotStatus`. */
export class SpTreaDigData extends row({ $_posId: i16, $_eventId: i16, $_status: i8 }) {}

const model = () => models.f_getSpiritTreasure();

export class SpiritTreasureInfoCMD extends message(Protocol.$_SPIRIT_TREASURE_INFO, {
  answer: {
    /** The player's level in the treasure dig. */
    $_phase: i16,
    /** Id of the row for this level in the phase table. */
    mId: i32,
    f_mapId: i32,
    $_digInfo: list(rows(SpTreaDigData)),
    /** The player cannot dig before this time in server seconds. */
    $_breakTime: i32,
    /** Ids of the claimed gifts. */
    $_getGiftArr: list(i32),
    $_giftScore: i32,
    /** Number of finished maps. */
    f_mapCount: i16,
  },
}) {
  protected override f_onAnswer(answer: Answer<this>): void {
    model().f_updateInfo(answer);
  }
}
/** Opens the next map. The server sends the map in a `SpiritTreasureInfoCMD`. */
export class SpiritTreasureOpenCMD extends message(Protocol.$_SPIRIT_TREASURE_OPEN, {
  once: true,
  usesErrorTable: true,
  answer: { $_result: i32 },
}) {}
export class SpiritTreasureDigCMD extends message(Protocol.$_SPIRIT_TREASURE_DIG, {
  once: true,
  usesErrorTable: true,
  ask: { pos: i16 },
  answer: { pos: i16, $_breakTime: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ pos, $_breakTime }: Answer<this>): void {
    model().f_onDig(pos, $_breakTime);
  }
}
/** Claims the reward of a fight. Sent before the fight, because the player gets the reward even if he loses. */
export class SpiritTreasureBattleAwardCMD extends message(Protocol.$_SPIRIT_TREASURE_BATTLE_AWARD, {
  usesErrorTable: true,
  ask: { pos: i16 },
  answer: { pos: i16, $_result: i32 },
}) {
  protected override f_onAnswer({ pos }: Answer<this>): void {
    acknowledge(SpiritTreasureBattleAwardCMD);
    model().f_onBattleAward(pos);
  }
  protected override f_onRefusal(answer: Answer<this>): void {
    acknowledge(SpiritTreasureBattleAwardCMD);
    model().f_onNoAward();
    super.f_onRefusal(answer);
  }
}
/** Doubles a big reward that the player has just dug up. */
export class SpiritTreasureDoubleCMD extends message(Protocol.$_SPIRIT_TREASURE_DOUBLE, {
  once: true,
  usesErrorTable: true,
  ask: { pos: i16 },
  answer: { pos: i16, $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_onDouble();
  }
}
export class SpiritTreasureScanCMD extends message(Protocol.$_SPIRIT_TREASURE_SCAN, {
  once: true,
  usesErrorTable: true,
  answer: { $_result: i32 },
}) {
  protected override f_onAnswer(): void {
    model().f_onScan();
  }
}
export class SpiritTreasureGiftCMD extends message(Protocol.$_SPIRIT_TREASURE_GIFT, {
  once: true,
  usesErrorTable: true,
  ask: { id: i32 },
  answer: { id: i32, $_result: i32 },
}) {
  protected override f_onAnswer({ id }: Answer<this>): void {
    model().f_onGift(id);
  }
}
