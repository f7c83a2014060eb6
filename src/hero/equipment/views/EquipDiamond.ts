import { Diamond } from '../../../items/icons/Diamond';

/** The icon of a slot of equipment. */
export class EquipDiamond extends Diamond {
  declare $_position: number;

  override f_start(): void {
    super.f_start();
    this.$_position = 0;
  }
  /** The slot, 0 for none. */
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
