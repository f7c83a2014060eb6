import { Diamond } from '../../../items/icons/Diamond';

/** Icon of an equipment slot. */
export class EquipDiamond extends Diamond {
  declare $_position: number;

  override f_start(): void {
    super.f_start();
    this.$_position = 0;
  }
  /** Number of the slot, 0 if none. */
  get f_position(): number {
    return this.$_position;
  }
  set f_position(v: number) {
    this.$_position = v;
  }
  override f_disposeSelf(): void {
    super.f_disposeSelf();
    this.$_position = 0;
  }
}
