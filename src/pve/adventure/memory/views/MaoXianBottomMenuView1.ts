import { GameManager } from '../../../../core/GameManager';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { getTimer } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { AdventureLabel, MaoXianConst } from '../../MaoXianConst';
import { MaoXianBottomMenuView } from '../../menus/views/MaoXianBottomMenuView';

const PAUSE = 1000;
const itemOf = (label: number) => GameManager.cvo.f_getMaoXianConst().f_getCVO(label);

/** Bottom menu of the memory board, with its two props. It is locked while all cards are shown face up. */
export class MaoXianBottomMenuView1 extends MaoXianBottomMenuView {
  /** Time of the last use, by prop. */
  private readonly used = new Map<number, number>();

  override get ownSkin(): string {
    return 'maoXianBottomMenu1Skin';
  }
  protected override get things(): readonly [first: number, second: number] {
    return [itemOf(AdventureLabel.PROP1), itemOf(AdventureLabel.PROP2)];
  }
  protected override useFirst(): void {
    this.use(MaoXianConst.$_BOX_ITEM_TYPE1, this.things[0], 'maoXianIV57');
  }
  protected override useSecond(): void {
    this.use(MaoXianConst.$_BOX_ITEM_TYPE2, this.things[1], 'maoXianIV58');
  }
  private use(kind: number, item: number, none: string): void {
    const now = getTimer();
    if (models.f_getMaoXian().$_isInMemoryTime || now < (this.used.get(kind) ?? -PAUSE) + PAUSE) return;
    if (models.f_getItems().f_getMaoXianStore().f_getCountByBase(item) <= 0) {
      FloatMsg.f_show(word(none));
      return;
    }
    this.used.set(kind, now);
    controls.$_maoXian.f_sendItemUse(kind);
  }
  protected override show(view: number): void {
    if (!models.f_getMaoXian().$_isInMemoryTime) super.show(view);
  }
}
