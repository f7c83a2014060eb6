import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { getTimer } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { AdventureLabel, MaoXianConst } from '../../MaoXianConst';
import { MaoXianBottomMenuView } from '../../menus/views/MaoXianBottomMenuView';

/** Milliseconds that must pass before the player can use the same prop again. */
const COOLDOWN = 1000;
/** Returns the item id of a prop. `label` is one of `AdventureLabel`. */
const itemOf = (label: number) => GameManager.cvo.f_getMaoXianConst().f_getCVO(label);

/**
 * Bottom menu of the memory board. It offers two props, which are items that help on this board. The menu is locked
 * while all cards are shown face up.
 */
export class MaoXianBottomMenuView1 extends MaoXianBottomMenuView {
  /** Time of the last use in milliseconds, by type of prop. */
  private readonly lastUses = new Map<number, number>();

  override get ownSkin(): string {
    return 'maoXianBottomMenu1Skin';
  }
  protected override get usableItems(): readonly [first: number, second: number] {
    return [itemOf(AdventureLabel.PROP1), itemOf(AdventureLabel.PROP2)];
  }
  protected override useFirst(): void {
    this.use(MaoXianConst.$_BOX_ITEM_TYPE1, this.usableItems[0], 'maoXianIV57');
  }
  protected override useSecond(): void {
    this.use(MaoXianConst.$_BOX_ITEM_TYPE2, this.usableItems[1], 'maoXianIV58');
  }
  private use(type: number, item: number, missingText: string): void {
    const now = getTimer();
    if (models.f_getMaoXian().$_isInMemoryTime || now < (this.lastUses.get(type) ?? -COOLDOWN) + COOLDOWN) return;
    if (models.f_getItems().f_getMaoXianStore().f_getCountByBase(item) <= 0) {
      FloatMsg.f_show(word(missingText));
      return;
    }
    this.lastUses.set(type, now);
    controls.$_maoXian.f_sendItemUse(type);
  }
  protected override show(view: number): void {
    if (!models.f_getMaoXian().$_isInMemoryTime) super.show(view);
  }
}
