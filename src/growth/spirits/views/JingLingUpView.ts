import { goTo, open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Component, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HuishouConst } from '../../../items/recycle/HuishouConst';
import { itemTips } from '../../../items/tips/itemTips';
import { JingLingConst, JingLingEvent } from '../JingLingConst';
import type { JingLingModel } from '../JingLingModel';
import type { JingLingInfo } from '../records';
import { JingLingHelperSkin, JingLingUpSkin } from '../skins';
import { wearerOf } from './wearerOf';

const { $_TAB_UPGRADE, $_TAB_PEIYANG, $_TAB_JUEXING } = JingLingConst;
const { $_POS_OPEN } = JingLingConst;
/** Width of the plate behind the wearer's name: without the name, and for each character. */
const NAME_PLATE = { base: 107, character: 24 };
/** X position of the middle of the wearer's name. */
const MIDDLE = 365;
/** Figures with a higher `$_mode_ID` are slowed down to `JingLingModel.$_speed`. */
const SLOW_MODEL_ID = 10_000;
/** Positions of the helpers around the spirit. Helpers are heroes who make the spirit stronger. */
const HELPERS = [
  [196, 250],
  [226, 130],
  [326, 90],
  [426, 130],
  [456, 250],
] as const;

const explainLock = () => FloatMsg.f_show(word('jinglingIV38'));

class Helper extends skinned(Component, JingLingHelperSkin) {}

/**
 * The upper half of the spirit screen: the selected spirit, its wearer, its skills, and whether it takes part in
 * battles.
 */
export class JingLingUpView extends skinned(EUIView_T, JingLingUpSkin) {
  /** Selected tab of the spirit screen, 0 until it is known. */
  $_tab = 0;
  declare private takeOffButton: EUIButton;
  declare private changeButton: EUIButton;
  declare private wearButton: EUIButton;
  declare private battleButton: EUIButton;
  /** The empty places of the normal skill and the anger skill. */
  private lockedSkills: EUIButton[] = [];
  private helpers: Helper[] = [];

  get $_model(): JingLingModel {
    return models.f_getJingLing();
  }
  get $_info(): JingLingInfo | undefined {
    return this.$_model.f_selectInfo;
  }
  /** False if `$_info` is the placeholder for a hero who wears no spirit. Its figure and skills are then hidden. */
  private get isKnown(): boolean {
    return !!this.$_info?.$_isMy || this.$_model.$_fromBookLink;
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_rebirth, this.$_btnCs);
    this.takeOffButton = this.button(this.f_takeOff, this.$_btnXiexia, this.$_btnXiexiaLabel);
    this.changeButton = this.button(this.f_choose, this.$_changeBtn, this.$_changeLabel);
    this.wearButton = this.button(this.f_choose, this.$_dressBtn, this.$_dressLabel);
    this.battleButton = this.button(this.f_onBattle, this.$_upBtn, this.$_upBtnLabel);
    this.button(this.f_choose, this.$_add);
    this.button(this.f_toMap, this.$_mibaoLinkImg);
    this.lockedSkills = [
      this.button(explainLock, this.$_skillBg1, this.$_lockIcon1),
      this.button(explainLock, this.$_skillBg2, this.$_lockIcon2),
    ];
    this.helpers = HELPERS.map(([x, y]) => this.$_helpLayer.addChild(Object.assign(new Helper(), { x, y })));
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_DATA_UPDATE, $_CHANGE_ID } = JingLingEvent;
    this.follow(this.$_model, [$_DATA_UPDATE, $_CHANGE_ID], this.f_drawData);
    this.f_addE(this.$_skillTipLink, EventType.LINK, () => {
      const { $_info: info } = this;
      if (info) open(ViewId.JING_LING_SKILL_PREVIEW, info.id, info.$_jueXingLv);
    });
  }
  f_setData(tab = this.$_tab): void {
    this.$_tab = tab;
    this.drawLater(this.f_drawData);
  }

  // Drawing

  private f_drawData(): void {
    const { $_info: info, $_tab: tab, isKnown } = this;
    if (!info || !tab) return;
    const isUpgradeTab = tab === $_TAB_UPGRADE;
    this.$_figure.speed = (info.cvo?.$_mode_ID ?? 0) > SLOW_MODEL_ID ? this.$_model.$_speed : 1;
    this.$_figure.look = (isKnown && info.cvo?.f_dragonbonePath) || '';
    this.f_drawButtons(info, isUpgradeTab);
    this.f_drawName(info);
    this.$_onBattle.visible = isUpgradeTab && info.f_onBattle;
    for (const circle of [this.$_leftFaZheng, this.$_rightFaZheng]) circle.visible = tab === $_TAB_JUEXING;
    this.f_drawSkills(info, tab);
    this.f_drawHelpers(info, tab === $_TAB_PEIYANG);
  }
  private f_drawButtons(info: JingLingInfo, isUpgradeTab: boolean): void {
    // The book can open this screen with a spirit that the player does not own. He cannot wear it.
    const canWear = isUpgradeTab && (info.$_isMy || !this.$_model.$_fromBookLink);
    const isWorn = info.$_heroPos > 0;
    this.$_btnCs.visible = isUpgradeTab && info.$_isMy && info.canHuiShou;
    this.wearButton.f_visible = canWear && !isWorn;
    for (const button of [this.takeOffButton, this.changeButton, this.battleButton]) {
      button.f_visible = canWear && isWorn;
    }
    this.$_upBtnLabel.source = info.f_onBattle ? 'label_btn2_xiuzhan_png' : 'label_btn_chuzhan1_png';
    const hasUnworn = this.$_model.$_onHeroMap.size < this.$_model.$_myJingLingData.size;
    this.$_dressRed.visible = this.wearButton.f_visible && hasUnworn;
    this.$_changeRed.visible = this.changeButton.f_visible && this.$_model.f_getHeroBetterRed(info.$_heroPos);
  }
  private f_drawName(info: JingLingInfo): void {
    const { isKnown } = this;
    for (const part of [this.$_add, this.$_addBg]) part.visible = !isKnown;
    this.$_jingLingName.html = isKnown ? (info.cvo?.f_colorName ?? '') : '';
    const wearer = wearerOf(info);
    this.$_upToHeroLabel.html = wearer ? word('jinglingIV1', wearer) : '';
    this.$_upToHeroBg.visible = !!wearer;
    this.$_upToHeroBg.width = NAME_PLATE.base + NAME_PLATE.character * (info.f_getHeroInfo()?.cvo?.f_name.length ?? 0);
    this.$_upToHeroBg.x = MIDDLE - this.$_upToHeroBg.width / 2;
  }

  /** Draws the normal skill and the anger skill. Only the tabs for upgrades and for awakenings show them. */
  private f_drawSkills(info: JingLingInfo, tab: number): void {
    const { isKnown } = this;
    const { cvo, $_jueXingLv: awakenings } = info;
    // The icons show a star for each awakening.
    this.$_skillIcon1.hero = this.$_skillIcon2.hero = info;
    const isShown = tab === $_TAB_UPGRADE || tab === $_TAB_JUEXING;
    const normalSkill = (isShown && cvo?.f_normalSkill) || 0;
    // If the hero wears no spirit, the awakening tab shows a lock in place of the anger skill. On the upgrade tab, that
    // place is empty.
    const showsAngerSkill = isShown && (isKnown || tab === $_TAB_JUEXING);
    const unlocksAt = cvo?.f_skillUnLockSkillLv() ?? 0;
    const isLocked = awakenings < unlocksAt;
    const angerSkill =
      (showsAngerSkill && (isLocked ? cvo?.f_getAngerSkillShow(awakenings) : cvo?.f_getAngerSkill(awakenings))) || 0;
    this.$_skillIcon1.skill = normalSkill;
    this.$_skillIcon2.skill = angerSkill;
    this.$_skillIcon2.gray = isLocked;
    const color = GameColor.$_RED;
    this.$_skillIcon2.unlock = isLocked ? HtmlUtil_T.f_addColorTag(word('jinglingIV32', unlocksAt), color) : '';
    this.$_skillIcon1.visible = isKnown && !!normalSkill;
    this.$_skillIcon2.visible = isKnown && !!angerSkill;
    this.$_skillTip1.visible = !!normalSkill;
    this.$_skillTip2.visible = !!angerSkill;
    for (const [i, skill] of [normalSkill, angerSkill].entries()) {
      this.lockedSkills[i].f_visible = !isKnown && !!skill;
    }
    for (const part of [this.$_skillTipsBg, this.$_skillTipLink]) part.visible = isKnown && !!angerSkill;
  }
  private f_drawHelpers(info: JingLingInfo, isShown: boolean): void {
    this.$_helpLayer.visible = isShown;
    if (!isShown) return;
    const states = info.f_getPosStateArr();
    for (const [i, helper] of this.helpers.entries()) {
      const isOpen = states[i] === $_POS_OPEN;
      const hero = isOpen ? info.f_getHelpHeroInfo(i + 1) : undefined;
      helper.visible = info.f_isOpenPos(i + 1);
      helper.$_icon.item = hero;
      helper.$_lock.visible = !isOpen;
      helper.$_add.visible = isOpen && !hero;
      helper.$_caption.html = isOpen ? '' : word('jinglingIV7');
    }
  }

  // Taps

  private f_rebirth(): void {
    const { $_info: info } = this;
    if (!info?.$_isMy || !info.canHuiShou) return;
    const { $_TAB_CHONGSHENG, $_VIEW_TYPE_JINGLING } = HuishouConst;
    this.$_model.$_csSelectPos = info.pos;
    goTo(ViewId.HUISHOU, $_TAB_CHONGSHENG, $_VIEW_TYPE_JINGLING);
  }
  private f_takeOff(): void {
    const { $_info: info } = this;
    if (info?.f_onBattle) FloatMsg.f_show(word('jinglingIV47'));
    else if (info) controls.$_jingLing.f_wear(0, info.pos);
  }
  private f_onBattle(): void {
    const { $_info: info } = this;
    if (!info?.$_isMy) return;
    const select = (slot: number) => controls.$_jingLing.f_onBattle(slot);
    if (info.f_onBattle) select(0);
    else if (!info.$_heroPos) FloatMsg.f_show(word('jinglingIV23'));
    else if (this.$_model.$_onBattlePos) ask(word('jinglingIV29'), () => select(info.pos));
    else select(info.pos);
  }
  /**
   * Lets the player choose a spirit for the hero who wears this one, or for the selected hero if nobody wears it. If
   * the player has no spirits, shows where to get them.
   */
  private f_choose(): void {
    const position = this.$_info?.$_heroPos || models.f_hero.f_selectPos;
    if (this.$_model.f_getArrData.length) controls.$_jingLing.f_showWearJingLingView(position);
    else Manager_T.$_tip.f_show(itemTips.get('JingLingTip')).f_jingLingInfo = null;
  }
  private f_toMap(): void {
    goTo(ViewId.SPIRIT_TREASURE);
  }
}
