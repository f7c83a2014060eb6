import { controls } from '../../../../core/registry/controls';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { word } from '../../../../framework/LangManager_T';
import type { JingLingInfo } from '../../records';

/** Puts a piece into a slot of the battle position that wears the spirit, or takes it off. Nobody's spirit has none. */
export function wearPiece(spirit: JingLingInfo | undefined, slot: number, piece: number, isOn: boolean): void {
  if (spirit?.$_heroPos) controls.$_equip.f_wear(1000 + 10 * slot + spirit.$_heroPos, piece, isOn ? 1 : 0);
  else FloatMsg.f_show(word('jinglingIV23'));
}
