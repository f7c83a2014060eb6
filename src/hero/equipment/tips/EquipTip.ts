import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { BaseItemTip } from '../../../core/ui/BaseItemTip';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO, ItemTujingCVO } from '../../../items/stores/tables';
import { gotoSource, ItemTujing } from '../../../items/tips/ItemTujing';
import { WearType } from '../EqmConst';
import { scoreDigits } from '../views/ItemSelectItem';
import { EquipTipItem, type Section } from './EquipTipItem';
import { drawSections, sectionsOf, teamOf, wearerName } from './sections';
import { EquipTipSkin } from './skins';

/** If the sections are higher than this, they scroll. */
const MAX_HEIGHT = 720;
/** If the sections are higher than this, the tip shows only one of the places where the player can get the item. */
const MAX_HEIGHT_WITH_ALL_SOURCES = 620;
const BOTTOM_PADDING = 50;

/** Tip of a piece of equipment. If a hero wears it, the player can replace it or take it off. */
export class EquipTip extends skinned(BaseItemTip, EquipTipSkin) {
  $_info: ItemsModelInfo | null = null;
  // Callers can set the next three properties before they call `f_setData`.
  /** Whether the piece belongs to another player. */
  $_isOtherRole = false;
  $_isShowBtn = false;
  /** Name of the player, which is shown if a main role wears the piece. */
  $_roleName: string | null = null;
  /** Scroll position of the list of places where the player can get the item. */
  $_tujingPos = 0;
  declare $_tujing: ItemTujing | null;
  private buttons: EUIButton[] = [];

  static f_getFcScoreNumType = scoreDigits;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => Manager_T.$_tip.f_hide(), this.$_btnClose);
    this.buttons = [
      this.button(this.f_onTakeOff, this.$_btn1Back, this.$_btn1Label),
      this.button(this.f_onChange, this.$_btn2Back, this.$_btn2Label),
    ];
  }

  override get f_cvo(): ItemsCVO | null {
    return super.f_cvo;
  }
  override set f_cvo(v: ItemsCVO | null) {
    if (v === this.$_cvo && !this.$_info) return;
    this.$_info = null;
    super.f_cvo = v;
  }
  get f_info(): ItemsModelInfo | null {
    return this.$_info;
  }
  set f_info(v: ItemsModelInfo | null) {
    if (v === this.$_info) return;
    this.f_cvo = v?.cvo ?? null;
    this.$_info = v;
  }
  f_setData(item: ItemsCVO | ItemsModelInfo, position = 0): void {
    this.$_tujingPos = position;
    if (item instanceof ItemsModelInfo) this.f_info = item;
    else this.f_cvo = item;
    this.f_drawData();
  }

  override f_drawData(): void {
    const { $_cvo: cvo, $_info: info } = this;
    if (!cvo) return;
    const content = { cvo, info, team: teamOf(this.$_isOtherRole) };
    this.$_icon.item = cvo;
    this.$_titleTxt.html = cvo.f_getColorName(this.$_titleTxt.size);
    const score = info?.f_fcScore ?? cvo.f_fcScore;
    this.$_scoreLayer.visible = score !== 0;
    this.$_score.digits = scoreDigits(cvo.f_quality);
    this.$_score.value = score;
    this.$_levTxt.text = word('commonIV40', info?.f_level ?? (cvo.f_itemLev || 1));
    const wearer = wearerName(content, this.$_roleName);
    this.$_heroTxt.visible = !!wearer;
    this.$_heroTxt.html = wearer ? word('commonIV42', wearer) : '';

    const height = drawSections(this.$_scroller.viewport, [...sectionsOf(content), ...this.skills(cvo)]);
    this.$_scroller.height = Math.min(height, MAX_HEIGHT);
    this.$_scroller.scrollPolicyV = height > MAX_HEIGHT ? 'on' : 'off';
    this.f_drawBtn();
    this.drawSources(cvo, height);
  }
  /**
   * Returns the section with the random skills of a treasure. At present, the game opens `EquipBaowuTip` for all
   * treasures, so this tip never shows the section.
   */
  private skills(cvo: ItemsCVO): Section[] {
    const shopText = cvo.f_isBaowu() ? 'shop_desc_skill_attr' : '';
    const skills = this.$_info ? this.$_info.f_skillArr : shopText;
    return skills?.length ? [[EquipTipItem.$_TYPE_SKILL, [word('commonIV106'), skills]]] : [];
  }
  private drawSources(cvo: ItemsCVO, height: number): void {
    let bottom = this.$_scroller.y + this.$_scroller.height;
    if (cvo.f_hasTujing()) {
      this.$_tujing ??= this.$_tujingLayer.addChild(new ItemTujing());
      this.$_tujing.y = bottom + 20;
      this.$_tujing.f_setData(this, height > MAX_HEIGHT_WITH_ALL_SOURCES ? 1 : 0);
      bottom = this.$_tujing.y + this.$_tujing.height;
    } else {
      this.$_tujing?.f_dispose();
      this.$_tujing = null;
    }
    this.height = bottom + BOTTOM_PADDING;
    this.f___resize();
  }

  // Actions for a piece that a hero wears

  f_drawBtn(): void {
    const { $_info: info } = this;
    const isWorn = this.$_isShowBtn && !this.$_isOtherRole && !!info && info.pos > 0;
    for (const button of this.buttons) button.f_visible = isWorn;
    this.$_redChange.visible = isWorn && models.f_getItems().f_hasBestEqm(info.pos, info.cvo?.$_type ?? 0);
  }
  private f_onTakeOff(): void {
    const { $_info: info } = this;
    if (!info) return;
    controls.$_equip.f_wear(info.pos, info.id, WearType.OFF);
    Manager_T.$_tip.f_hide();
  }
  private f_onChange(): void {
    const { $_info: info } = this;
    if (!info) return;
    const { pos, cvo } = info;
    Manager_T.$_tip.f_hide();
    controls.$_equip.f_showWearEqmView(pos, cvo?.$_type ?? 0);
  }

  /** Leads to a place where the player can get the item. If it is a shop, the shop highlights the item. */
  f_goto(source: ItemTujingCVO): void {
    gotoSource(source, this.$_cvo?.id);
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$_info = null;
  }
}
