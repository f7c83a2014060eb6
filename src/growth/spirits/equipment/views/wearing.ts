import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import type { JingLingInfo } from '../../records';

/** Puts a piece into a slot of the battle position that wears the spirit, or takes it off. */
export function wearPiece(spirit: JingLingInfo | undefined, slot: number, piece: number, isOn: boolean): void {
  const position = spirit?.$_heroPos || models.f_hero.f_selectPos;
  controls.$_equip.f_wear(1000 + 10 * slot + position, piece, isOn ? 1 : 0);
}
