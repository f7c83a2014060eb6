import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { BaseItemTip } from '../../../core/ui/BaseItemTip';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EquipTipItem } from '../../../hero/equipment/tips/EquipTipItem';
import { drawSections } from '../../../hero/equipment/tips/sections';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO, ItemTujingCVO } from '../../../items/stores/tables';
import { gotoSource, ItemTujing } from '../../../items/tips/ItemTujing';
import type { JingLingInfo } from '../records';
import { JingLingTipSkin } from '../skins';
import { wearerOf } from './wearerOf';

/** Maximum height. Longer lists of attributes scroll. */
const MAX_HEIGHT = 720;
/** If the attributes are higher than this, only one source fits below them. */
const MAX_HEIGHT_FOR_ALL_SOURCES = 620;
const FOOT = 50;
const EMPTY = 200;
const GROW = 60;

/** The tip of a spirit with its sources. Without a spirit, only the sources are shown. */
export class JingLingTip extends skinned(BaseItemTip, JingLingTipSkin) {
  // Set these before `f_jingLingInfo`
  /** Name of the player whose main role wears it. */
  $_roleName: string | null = null;
  /** True to show the button for upgrades. */
  $_showUpLvBtn = false;
  $_isOtherRole = false;
  /** True to show the buttons for taking it off and changing it. */
  $_isShowBtn = false;
  $_tujingPos = 0;
  declare $_tujing: ItemTujing | null;
  private info: JingLingInfo | null = null;
  private buttons: EUIButton[] = [];
  declare private growth: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => Manager_T.$_tip.f_hide(), this.$_btnClose);
    this.buttons = [
      this.button(this.f_takeOff, this.$_btn1Back, this.$_btn1Label),
      this.button(this.f_change, this.$_btn2Back, this.$_btn2Label),
    ];
    this.growth = this.button(this.f_grow, this.$_btn3Back, this.$_btn3Label);
    this.drawLater(this.f_drawData);
  }
  /** Null if the player has no spirit yet. */
  get f_jingLingInfo(): JingLingInfo | null {
    return this.info;
  }
  set f_jingLingInfo(v: JingLingInfo | null | undefined) {
    this.info = v ?? null;
    this.$_cvo = (v ? v.cvo?.f_getItemCVO() : GameManager.cvo.f_getJingLing().$_tujingCVOs) ?? null;
    this.drawLater(this.f_drawData);
  }
  /** Called when the tip opens again after following a link. Shows only the sources. */
  f_setData(item: ItemsCVO | ItemsModelInfo, position = 0): void {
    this.f_cvo = item instanceof ItemsModelInfo ? (item.cvo ?? null) : item;
    this.$_tujingPos = position;
    this.drawLater(this.f_drawData);
  }

  override f_drawData(): void {
    const { info } = this;
    this.$_about.visible = !!info;
    this.$_noneTxt.visible = !info;
    this.$_noneTxt.text = word('jinglingIV30');
    const canChange = !!info?.$_isMy && this.$_isShowBtn && !this.$_isOtherRole;
    for (const button of this.buttons) button.f_visible = canChange;
    this.$_redImg2.visible = canChange && models.f_getJingLing().f_checkFight(info as JingLingInfo);
    const height = info ? this.drawSpirit(info) : 0;
    this.$_scroller.visible = !!info;
    this.$_scroller.height = Math.min(height, MAX_HEIGHT);
    this.$_scroller.scrollPolicyV = height > MAX_HEIGHT ? 'on' : 'off';
    let bottom = info ? this.$_scroller.y + this.$_scroller.height : EMPTY;
    this.growth.f_visible = !!info && this.$_showUpLvBtn;
    if (info && this.$_showUpLvBtn) {
      this.$_growLayer.y = bottom + 8;
      this.$_btn3Label.source = info.f_isBigestLv() ? 'label_btn_yimanji_png' : 'label_btn_shengji2_png';
      bottom += GROW;
    }
    this.drawSources(bottom, height);
  }
  private drawSpirit(info: JingLingInfo): number {
    this.$_titleTxt.html = info.cvo?.f_colorName ?? '';
    this.$_icon.item = info.cvo?.f_getItemCVO();
    const power = info.f_fight;
    this.$_scoreLayer.visible = power > 0;
    this.$_score.value = power;
    const wearer = wearerOf(info, this.$_roleName);
    this.$_descTxt.html = [word('commonIV40', info.$_nowLv), wearer && word('commonIV42', wearer)]
      .filter(Boolean)
      .join('<br/>');
    const attributes = [word('commonIV43'), info.f_attr, 1] as const;
    return drawSections(this.$_scroller.viewport, [[EquipTipItem.$_TYPE_ATTR_JINGLING, attributes]]);
  }
  private drawSources(top: number, height: number): void {
    let bottom = top;
    if (this.$_cvo?.f_hasTujing()) {
      this.$_tujing ??= this.$_tujingLayer.addChild(new ItemTujing());
      this.$_tujing.y = top + 20;
      this.$_tujing.f_setData(this, height > MAX_HEIGHT_FOR_ALL_SOURCES ? 1 : 0);
      bottom = this.$_tujing.y + this.$_tujing.height;
    }
    this.height = bottom + FOOT;
    this.f___resize();
  }

  private f_takeOff(): void {
    const { info } = this;
    if (info?.f_onBattle) {
      FloatMsg.f_show(word('jinglingIV47'));
      return;
    }
    if (info) controls.$_jingLing.f_wear(0, info.pos);
    Manager_T.$_tip.f_hide();
  }
  private f_change(): void {
    const position = this.info?.$_heroPos || models.f_hero.f_selectPos;
    Manager_T.$_tip.f_hide();
    controls.$_jingLing.f_showWearJingLingView(position);
  }
  private f_grow(): void {
    Manager_T.$_tip.f_hide();
    ViewLinkCVO.f_gotoTo(ViewLinkCVO.$_JINGLING);
  }
  f_goto(source: ItemTujingCVO): void {
    gotoSource(source, this.$_cvo?.id);
  }

  override f_dispose(): void {
    super.f_dispose();
    this.info = null;
  }
}
