import { BaseDiamond } from './BaseDiamond';

/** The icon of a skin view: a tap tells of the item, and a count shows from 2 on. */
export class EUIDiamond extends BaseDiamond {
  override f_start(): void {
    super.f_start();
    this.f_isShowTip = true;
    this.f_setCount(1, null, 2);
  }
}
