import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import { HtmlFormatData_T } from '../../../framework/util/HtmlFormatData_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { Diamond } from '../../../items/icons/Diamond';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { ItemSelectItem } from './ItemSelectItem';
import { wear } from './wearing';

const WEARER_COLOR = 15240721;

const treasureName = (name: string): string =>
  HtmlUtil_T.f_addTag(name, HtmlFormatData_T.f_create().f_setColor(15237137).f_setStroke(3618615, 2));

/** A piece in the list of `WearEqmView`, with the name of the hero who wears it at present. */
export class WearEqmItem extends ItemSelectItem {
  $_icon: Diamond | null = null;

  override f_drawData(): void {
    const { $_info: info } = this;
    if (!info?.cvo) return;
    this.$_icon ??= this.makeIcon();
    this.$_icon.f_info = info;
    this.f_updateFcScore(info.f_fcScore, info.cvo.f_quality);
    this.$_redImg.visible = this.isBetter();
    this.f_drawNames();
  }

  private f_drawNames(): void {
    const { $_info: info } = this;
    if (!info?.cvo) return;
    const isTreasure = info.f_isBaowu();
    const hero = info.pos > 0 ? models.f_hero.f_getItemByPos(info.pos) : undefined;
    const wearer = hero?.f_heroCVO?.f_isMainRole
      ? hero.f_getColorName(models.$_role?.f_showNickName)
      : hero?.f_colorName;
    const lines = [isTreasure ? treasureName(info.cvo.f_name) : info.cvo.f_colorName];
    if (wearer && !isTreasure) lines.push(word('commonIV42', wearer));
    this.$_descTxt.html = lines.join('<br/>');
    this.$_txtBack.visible = !!wearer && !isTreasure;
    this.$_descTxt2.visible = !!wearer && isTreasure;
    this.$_descTxt2.textColor = WEARER_COLOR;
    if (!hero) return;
    const name = hero.f_heroCVO?.f_isMainRole
      ? HtmlUtil_T.f_escape(models.$_role?.f_showNickName ?? '')
      : hero.f_colorName;
    this.$_descTxt2.html = word('commonIV42', name);
  }

  /** Returns true if the piece is unused and better than the one that the hero wears now. */
  private isBetter(): boolean {
    const { $_info: info } = this;
    if (!info || info.pos > 0) return false;
    const { $_heroUpPos } = models.f_hero;
    const worn = models
      .f_getItems()
      .f_getEqmStore()
      .f_getItem($_heroUpPos, info.cvo?.$_type ?? 0);
    // At this quality, the skills of a treasure matter more than the power that is compared below.
    if (worn?.f_isBaowu() && worn.f_quality >= ItemsConst.$_QUALITY_ORANGE) return false;
    return !worn || info.f_baseFcScore > worn.f_baseFcScore;
  }

  override f_onClickBtn(): void {
    const { $_info: info } = this;
    if (!info) return;
    const { $_equip } = controls;
    const position = models.f_hero.$_heroUpPos;
    if (info.pos > 0) $_equip.f_wearChange(position, info.id);
    else wear(position, [info], 'eqmIV26', (type) => $_equip.f_wear(position, info.id, type));
    this.close();
  }
}
