import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { AttrVO } from '../../attributes/AttrVO';
import { EqmDashiActiveSkin } from '../skins';

const EFFECT = 'juese_jhcg_eff';
const LINE_HEIGHT = 40;

/**
 * Announces a new master level. This is a bonus that a position gets when all its equipment or all its treasures have
 * reached a level.
 */
export class EqmDashiActive extends skinned(ScreenView, EqmDashiActiveSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const effect = this.own(GameManager.$_animation.f_createEffect(EFFECT, false));
    effect.x = 363;
    effect.y = 32;
    this.$_aniLayer.addChild(effect.f_layers[0]);
  }

  f_setData(slot: number, isStrengthen: boolean, oldLevel: number, newLevel: number): void {
    const table = GameManager.cvo.f_getEqm();
    const masters = isStrengthen ? table.qhDashiOf(slot) : table.jlDashiOf(slot);
    const [oldAttributes, newAttributes] = [masters.f_getAttr(oldLevel), masters.f_getAttr(newLevel)];
    const ids = ((oldAttributes ?? newAttributes)?.f_keys ?? []).slice(0, 4);
    const values = (attributes: AttrVO | undefined) =>
      ids.map((id) => AttrVO.f_getValueShowString(id, 1, attributes?.f_getAttrValue(id) ?? 0));
    this.$_frame.height = 130 + LINE_HEIGHT * (ids.length + 1);
    const [strengthenTitle, refineTitle] = ItemsConst.f_isBaowu(slot) ? ['eqmIV7', 'eqmIV8'] : ['eqmIV3', 'eqmIV4'];
    const title = isStrengthen ? strengthenTitle : refineTitle;
    const { $_attr } = controls;
    this.$_attr1DescTxt.text = [word(title), ...ids.map((id) => $_attr.f_getAttrName(id))].join('\n');
    this.$_attr1Txt.text = [word('eqmIV20', oldLevel), ...values(oldAttributes)].join('\n');
    this.$_attr1AddTxt.text = [word('eqmIV20', newLevel), ...values(newAttributes)].join('\n');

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
