import { BaseDiamond } from './BaseDiamond';

/** An item icon for skins. A tap opens the tip, and the count is shown from 2 on. */
export class EUIDiamond extends BaseDiamond {
  override f_start(): void {
    super.f_start();
    this.f_isShowTip = true;
    this.f_setCount(1, null, 2);
  }
}
