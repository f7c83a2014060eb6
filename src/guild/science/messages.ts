import { type Answer, message } from '../../core/net/message';
import { Protocol } from '../../core/net/Protocol';
import { models } from '../../core/registry/models';
import { i16, i32, list, rows } from '../../framework/layout';
import { GScienceInfo } from './records';

/** Levels and phases of all technologies that the player has developed. */
export class GScienceCMD extends message(Protocol.$_CMD_GUILD_SCIENCE, {
  answer: { $_all: list(rows(GScienceInfo)) },
}) {
  protected override f_onAnswer({ $_all }: Answer<this>): void {
    models.f_gScience.f_initData(new Map($_all.map((technology) => [technology.$_kejiId, technology])));
  }
}
/** Raises the level of a technology by 1. */
export class GScienceUpgradeCMD extends message(Protocol.$_CMD_GUILD_SCIENCE_UPGRADE, {
  once: true,
  ask: { $_kejiId: i16 },
  answer: { $_result: i32, $_kejiId: i16, lv: i16 },
}) {
  protected override f_onAnswer({ $_kejiId, lv }: Answer<this>): void {
    models.f_gScience.f_lvChange($_kejiId, lv);
  }
}
/** Makes a breakthrough, which raises the phase of a technology by 1. */
export class GScienceTupoCMD extends message(Protocol.$_CMD_GUILD_SCIENCE_TUPO, {
  once: true,
  ask: { $_kejiId: i16 },
  answer: { $_result: i32, $_kejiId: i16, $_phase: i16 },
}) {
  protected override f_onAnswer({ $_kejiId, $_phase }: Answer<this>): void {
    models.f_gScience.f_tupoChange($_kejiId, $_phase);
  }
}
