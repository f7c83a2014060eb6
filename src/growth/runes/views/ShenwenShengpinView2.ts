import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AttrType } from '../../../hero/attributes/AttrType';
import { ShenwenShengpin2Skin } from '../skins';
import type { ShenwenBaseCVO } from '../tables';
import { baseAttribute } from './attributes';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
/** Attributes in the order of the names in `$_attrDesc`. */
const ATTRIBUTES = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];

/** Compares a rune before and after it has reached the next grade. */
export class ShenwenShengpinView2 extends skinned(ScreenView, ShenwenShengpin2Skin) {
  $_itemId = 0;

  /** A tap on the window closes it, as a tap beside it does. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_show(item = 0): void {
    super.f_show();
    this.$_itemId = item;
    this.drawLater(this.drawRune);
  }
  private drawRune(): void {
    const table = GameManager.cvo.f_getShenwenBase();
    const base = table.f_getInfo(this.$_itemId);
    if (!base) return;
    const before = table.f_getInfoByNextId(base.id);
    this.$_xilianOpenLabel.text = GameUtil.f_numToChina(base.$_xilianNum);
    this.$_curQuality.source = `label_shenwen2_${base.letter}_png`;
    this.$_nextQuality.source = base.next ? `label_shenwen2_${base.next.letter}_png` : '';
    this.$_goalTxt.visible = !!base.next;
    this.$_attrDesc.html = word('shenwenIV52');
    this.$_curAttr.text = before ? this.valuesOf(before) : '';
    this.$_nextAttr.text = this.valuesOf(base);
    this.$_eff.effect = base.$_eff;
  }
  /** Returns the maximum strengthening level and the attributes of a grade, each on its own line. */
  private valuesOf({ id, $_index, $_maxStreng }: ShenwenBaseCVO): string {
    const model = models.f_getShenwen();
    const rank = model.f_shenwenInfoArr[$_index]?.$_jieLv ?? 0;
    const values = ATTRIBUTES.map(
      (attribute) => baseAttribute(id, attribute) + model.f_getShengjieAttr($_index, attribute, rank, id),
    );
    return [$_maxStreng, ...values].join('\n');
  }
}
