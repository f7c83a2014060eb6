import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScrollerContainer } from '../../../framework/ui/scroll/ScrollerContainer';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { AttrVO } from '../../attributes/AttrVO';
import { HeroConst } from '../../cards/HeroConst';
import type { IHeroModel } from '../../lineup/IHeroModel';
import { HeroCampKzSkin } from '../skins';
import { attributeTexts } from './bondTexts';
import { HeroCampKzItem } from './HeroCampKzItem';

const TEXT_GAP = 5;
const TEXT_WIDTH = 465;
const ATTRIBUTES_PER_LINE = 2;

/**
 * Shows all bonds, and which of them are active for a line-up. A bond gives attributes to all heroes of the line-up if
 * enough of them belong to certain camps.
 */
export class HeroCampKzView extends skinned(ScreenView, HeroCampKzSkin) {
  $_isSelf = true;

  get $_model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }
  override f_show(isSelf?: boolean): void {
    super.f_show();
    if (isSelf !== undefined) this.setData(isSelf);
  }
  override f_getBackData(): unknown[] {
    return [this.$_isSelf];
  }
  /** `isSelf` is true for the player's own line-up, false for the one of another player. */
  setData(isSelf: boolean): void {
    this.$_isSelf = isSelf;
    this.drawLater(this.f_drawData);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_btnCloseBack);
    for (const [i, name] of [this.$_campTxt1, this.$_campTxt2, this.$_campTxt3].entries()) {
      name.text = HeroConst.f_campName(i + 1);
    }
    const list = Manager_T.$_pool.f_create(ScrollerContainer);
    list.f_initialize(HeroCampKzItem);
    this.$_scroller.f_container = list;
    this.drawLater(this.f_drawData);
  }

  f_drawData(): void {
    const table = GameManager.cvo.f_getJiban();
    const counts = this.$_model.f_getCampCnts();
    const types = table.f_getTypeIds();
    const active = types.f_keys.flatMap((type) => {
      const bonds = (types.f_get(type) ?? []).flatMap((id) => table.f_getCVO(id) ?? []);
      const best = bonds.findLast((bond) => bond.f_isMet(counts));
      for (const bond of bonds) bond.$_isActive = bond === best;
      return best ?? [];
    });
    this.$_descTxt1.html = word('heroIV222');
    this.$_descTxt2.html = word('heroIV223');
    const offset = Math.ceil(this.$_descTxt2.textWidth) + TEXT_GAP;
    this.$_descTxt3.x = this.$_descTxt2.x + offset;
    this.$_descTxt3.width = TEXT_WIDTH - offset;
    const sum = Manager_T.$_pool.f_create(AttrVO);
    for (const bond of active) sum.f_addAttrVO(bond.$_attr);
    const attributes = attributeTexts(sum);
    sum.f_pool();
    const lines: string[] = [];
    for (let i = 0; i < attributes.length; i += ATTRIBUTES_PER_LINE) {
      lines.push(attributes.slice(i, i + ATTRIBUTES_PER_LINE).join(' '));
    }
    this.$_descTxt3.text = active.length ? lines.join('\n') : word('heroIV229');
    this.$_scroller.f_container?.f_setDataProvider(types.f_keys);
  }
}
