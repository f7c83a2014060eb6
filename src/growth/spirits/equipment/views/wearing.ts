import { controls } from '../../../../core/registry/controls';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { word } from '../../../../framework/LangManager_T';
import type { JingLingInfo } from '../../records';

/**
 * Puts a piece into a slot of a spirit, or takes it off. This is only possible if a hero wears the spirit, because the
 * server identifies the slot by the battle position of that hero. Otherwise, the player gets a message.
 */
export function wearPiece(spirit: JingLingInfo | undefined, slot: number, piece: number, isOn: boolean): void {
  if (spirit?.$_heroPos) controls.$_equip.f_wear(1000 + 10 * slot + spirit.$_heroPos, piece, isOn ? 1 : 0);
  else FloatMsg.f_show(word('jinglingIV23'));
}
