import { EventType, type Image } from '../../engine';
import { PoolObject } from '../../framework/PoolObject';
import { Image_T } from '../../framework/ui/layered/Image_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import type { MoneyIconCVO } from '../../items/money/tables';
import { GameManager } from '../GameManager';
import { FloatMsg } from './FloatMsg';

/** Makes an image the icon of a money, whose name a tap tells. */
export class EUIMoneyIcon extends PoolObject {
  $__moneyType = 0;
  $__icon: Image | Image_T | null = null;
  /** Whether the icon keeps its size whatever it shows. */
  $__fixSize = false;

  f_initialize(moneyType: number, icon: Image | Image_T, fixSize = false): void {
    this.f_removeEvent();
    this.$__moneyType = moneyType;
    this.$__icon = icon;
    this.$__fixSize = fixSize;
    this.f_addEvent();
  }

  /** Also shows the money's picture. */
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
  /** A layered image keeps its callback, which finds no money once this has let go of it. */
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
