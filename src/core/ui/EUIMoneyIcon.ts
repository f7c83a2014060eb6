import { EventType, type Image } from '../../engine';
import { PoolObject } from '../../framework/PoolObject';
import { Image_T } from '../../framework/ui/layered/Image_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import type { MoneyIconCVO } from '../../items/money/tables';
import { GameManager } from '../GameManager';
import { FloatMsg } from './FloatMsg';

/** Shows the icon of a currency on an image. A tap shows the name of the currency. */
export class EUIMoneyIcon extends PoolObject {
  $__moneyType = 0;
  $__icon: Image | Image_T | null = null;
  /** If true, the icon keeps its size when the currency changes. */
  $__fixSize = false;

  f_initialize(moneyType: number, icon: Image | Image_T, fixSize = false): void {
    this.f_removeEvent();
    this.$__moneyType = moneyType;
    this.$__icon = icon;
    this.$__fixSize = fixSize;
    this.f_addEvent();
  }

  /** Changes the currency and shows its icon. */
  f_updateMoneyType(moneyType: number): void {
    this.$__moneyType = moneyType;
    const { money, $__icon: icon } = this;
    if (!money || !icon) return;
    icon.source = money.$_source;
    if (this.$__fixSize) return;
    icon.width = money.$_width;
    icon.height = money.$_height;
  }
  private get money(): MoneyIconCVO | undefined {
    return GameManager.cvo.f_getMoneyIcon().f_getByType(this.$__moneyType);
  }

  override f_start(): void {}
  f_addEvent(): void {
    const icon = this.$__icon;
    if (!icon) return;
    if (icon instanceof Image_T) {
      icon.f_click(this.f_onClick, this);
      return;
    }
    icon.touchEnabled = true;
    ObjectUtil_T.f_addE(icon, EventType.TOUCH_TAP, this.f_onClick, this);
  }
  /** Does not remove the callback of an `Image_T`. After `f_disposeSelf`, this callback does nothing. */
  f_removeEvent(): void {
    if (this.$__icon instanceof Image_T) return;
    ObjectUtil_T.f_remE(this.$__icon, EventType.TOUCH_TAP, this.f_onClick, this);
  }
  f_onClick(): void {
    if (this.money) FloatMsg.f_show(this.money.f_name);
  }

  override f_disposeSelf(): void {
    this.f_removeEvent();
    this.$__icon = null;
    this.$__moneyType = 0;
    this.$__fixSize = false;
  }
}
