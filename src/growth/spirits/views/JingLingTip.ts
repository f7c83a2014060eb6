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

/** Maximum height of the attributes. A longer list scrolls. */
const MAX_HEIGHT = 720;
/** If the list of attributes is higher than this, the tip shows only one source, because there is no room for more. */
const MAX_HEIGHT_FOR_ALL_SOURCES = 620;
const BOTTOM_MARGIN = 50;
/** Height of the part above the sources if the tip shows no spirit. */
const HEIGHT_WITHOUT_SPIRIT = 200;
const UPGRADE_BUTTON_HEIGHT = 60;

/** The tip of a spirit, with its sources (places where players get it). Without a spirit, shows only the sources. */
export class JingLingTip extends skinned(BaseItemTip, JingLingTipSkin) {
  /** Name of the spirit's owner. Null for the player's own spirits. */
  $_roleName: string | null = null;
  /** True to show the button that leads to the upgrades. */
  $_showUpLvBtn = false;
  $_isOtherRole = false;
  /** True to show the buttons for taking the spirit off and for replacing it. */
  $_isShowBtn = false;
  $_tujingPos = 0;
  declare $_tujing: ItemTujing | null;
  private info: JingLingInfo | null = null;
  private buttons: EUIButton[] = [];
  declare private upgradeButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => Manager_T.$_tip.f_hide(), this.$_btnClose);
    this.buttons = [
      this.button(this.f_takeOff, this.$_btn1Back, this.$_btn1Label),
      this.button(this.f_change, this.$_btn2Back, this.$_btn2Label),
    ];
    this.upgradeButton = this.button(this.f_upgrade, this.$_btn3Back, this.$_btn3Label);
    this.drawLater(this.f_drawData);
  }
  /** The spirit. Null if the player has none; the tip then tells him where to get one. */
  get f_jingLingInfo(): JingLingInfo | null {
    return this.info;
  }
  set f_jingLingInfo(v: JingLingInfo | null | undefined) {
    this.info = v ?? null;
    this.$_cvo = (v ? v.cvo?.f_getItemCVO() : GameManager.cvo.f_getJingLing().$_tujingCVOs) ?? null;
    this.drawLater(this.f_drawData);
  }
  /** Shows only the sources of an item. `position` is the scroll position of their list. */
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
    let bottom = info ? this.$_scroller.y + this.$_scroller.height : HEIGHT_WITHOUT_SPIRIT;
    this.upgradeButton.f_visible = !!info && this.$_showUpLvBtn;
    if (info && this.$_showUpLvBtn) {
      this.$_growLayer.y = bottom + 8;
      const [source, scale] = info.f_isBigestLv() ? ['label_btn_yimanji_png', 1] : ['label_btn_shengji2_png', 0.8];
      Object.assign(this.$_btn3Label, { source, scaleX: scale, scaleY: scale });
      bottom += UPGRADE_BUTTON_HEIGHT;
    }
    this.drawSources(bottom, height);
  }
  /** Draws the name, power and attributes. Returns the height of the attributes. */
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
  private drawSources(top: number, attributesHeight: number): void {
    let bottom = top;
    if (this.$_cvo?.f_hasTujing()) {
      this.$_tujing ??= this.$_tujingLayer.addChild(new ItemTujing());
      this.$_tujing.y = top + 20;
      this.$_tujing.f_setData(this, attributesHeight > MAX_HEIGHT_FOR_ALL_SOURCES ? 1 : 0);
      bottom = this.$_tujing.y + this.$_tujing.height;
    }
    this.height = bottom + BOTTOM_MARGIN;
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
    Manager_T.$_tip.f_hide();
    controls.$_jingLing.f_showWearJingLingView(models.f_hero.f_selectPos);
  }
  private f_upgrade(): void {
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
