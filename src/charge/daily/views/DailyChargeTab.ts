import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { EventType, skinned } from '../../../engine';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GiftState } from '../DailyChargeModel';
import { MrscTabSkin } from '../skins';

const HEIGHT = { selected: 60, plain: 50 };

/** The tab of a gift. */
export class DailyChargeTab extends skinned(EUIView_T, MrscTabSkin) {
  declare private gift: number;

  constructor(private readonly choose: (gift: number) => void) {
    super();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_tabBack, EventType.TOUCH_TAP, () => this.choose(this.gift));
  }
  f_setData(gift: number, selected = gift): void {
    this.gift = gift;
    const isSelected = gift === selected;
    this.currentState = isSelected ? 'down' : 'up';
    this.height = isSelected ? HEIGHT.selected : HEIGHT.plain;
    this.y = HEIGHT.selected - this.height * this.scaleY;
    const row = GameManager.cvo.f_getDailyCharge().f_getInfo(models.f_getDailyCharge().f_curId, gift);
    this.$_title.source = `label_mrsc_${(row?.$_charge ?? 0) / 10}yzl${isSelected ? 1 : 2}_png`;
    this.f_setRed();
  }
  f_setRed(): void {
    this.$_red.visible = models.f_getDailyCharge().f_getGiftState(this.gift) === GiftState.READY;
  }
}
