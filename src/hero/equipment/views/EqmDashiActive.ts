import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { AttrVO } from '../../attributes/AttrVO';
import { EqmDashiActiveSkin } from '../skins';

const EFFECT = 'juese_jhcg_eff';
const LINE = 40;

/** Announces a new master level and its bonus. */
export class EqmDashiActive extends skinned(ScreenView, EqmDashiActiveSkin) {
  /** Lets the player close the view with a tap anywhere, even on the view itself. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_configUI(): void {
    super.f_configUI();
    const effect = this.own(GameManager.$_animation.f_createEffect(EFFECT, false));
    effect.x = 320;
    effect.y = 24;
    this.$_aniLayer.addChild(effect.f_layers[0]);
  }

  f_setData(slot: number, isStrengthen: boolean, before: number, now: number): void {
    const table = GameManager.cvo.f_getEqm();
    const masters = isStrengthen ? table.qhDashiOf(slot) : table.jlDashiOf(slot);
    const [old, fresh] = [masters.f_getAttr(before), masters.f_getAttr(now)];
    const ids = ((old ?? fresh)?.f_keys ?? []).slice(0, 4);
    const values = (bag: typeof old) =>
      ids.map((id) => AttrVO.f_getValueShowString(id, 1, bag?.f_getAttrValue(id) ?? 0));
    this.$_frame.height = 130 + LINE * (ids.length + 1);
    const title = ItemsConst.f_isBaowu(slot)
      ? isStrengthen
        ? 'eqmIV7'
        : 'eqmIV8'
      : isStrengthen
        ? 'eqmIV3'
        : 'eqmIV4';
    const { $_attr } = controls;
    this.$_attr1DescTxt.text = [word(title), ...ids.map((id) => $_attr.f_getAttrName(id))].join('\n');
    this.$_attr1Txt.text = [word('eqmIV20', before), ...values(old)].join('\n');
    this.$_attr1AddTxt.text = [word('eqmIV20', now), ...values(fresh)].join('\n');

    const { $_attrImg1, $_attrImg2, $_attrImg3, $_attrImg4 } = this;
    const { $_arrowImg1, $_arrowImg2, $_arrowImg3, $_arrowImg4 } = this;
    for (const [i, icon] of [$_attrImg1, $_attrImg2, $_attrImg3, $_attrImg4].entries()) {
      icon.source = ids[i] === undefined ? '' : ($_attr.f_getTypeIcon(ids[i]) ?? '');
      icon.visible = i < ids.length;
    }
    for (const [i, arrow] of [$_arrowImg1, $_arrowImg2, $_arrowImg3, $_arrowImg4].entries()) {
      arrow.visible = i < ids.length;
    }
  }
}
