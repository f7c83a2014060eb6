import { BaseDiamond } from './BaseDiamond';

/** An item icon. A tap opens the tip. The count is shown if it is 2 or more. */
export class EUIDiamond extends BaseDiamond {
  override f_start(): void {
    super.f_start();
    this.f_isShowTip = true;
    this.f_setCount(1, null, 2);
  }
}
