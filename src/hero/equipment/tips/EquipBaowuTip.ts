import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { ItemsCVO } from '../../../items/stores/tables';
import { EqmEvent, WearType } from '../EqmConst';
import { scoreDigits } from '../views/ItemSelectItem';
import { askToOpenSocket } from './askToOpenSocket';
import { f_checkSkillTip } from './SocketRow';
import { drawSections, sectionsOf, teamOf } from './sections';
import { EquipBaowuTip2Skin } from './skins';

const BOTTOM_PADDING = 50;
/** Horizontal centre of the score and its label. */
const SCORE_CENTRE = 315;
const LABEL_WIDTH = 65;
const DIGIT_WIDTH = 23;
/** Height of the scrollable text. */
const TEXT_HEIGHT = 110;
/** Height of the scrollable text for treasures of other players. */
const TEXT_HEIGHT_OTHER = 150;

/** Tip of a treasure, with its sockets. */
export class EquipBaowuTip extends skinned(ScreenView, EquipBaowuTip2Skin) {
  /** Null if the tip only describes an item of the tables, such as one in a shop. */
  declare $_info: ItemsModelInfo | null;
  declare $_cvo: ItemsCVO | null;
  /** Whether the treasure belongs to another player. */
  declare $_isOtherRole: boolean;
  declare $_isShowBtn: boolean;
  /** Name of the player, which is shown if a main role wears the treasure. */
  declare $_roleName: string | null;
  declare $_bottomY: number;
  declare private buttons: EUIButton[];

  override f_start(): void {
    super.f_start();
    const { $_view } = Manager_T;
    this.$_info = null;
    this.$_cvo = null;
    this.$_isOtherRole = $_view.f_isOpenning(ViewId.HERO_VIEW_OTHER) || $_view.f_isOpenning(ViewId.SHARED_HERO);
    this.$_isShowBtn = false;
    this.$_roleName = null;
    this.$_bottomY = 0;
    this.buttons = [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClose, this.$_btnClose);
    this.button(() => this.f_alertPanel(0), this.$_skillBtn, this.$_skillBtnLabel);
    for (const [i, socket] of this.$_sockets.sockets.entries()) {
      this.button(() => this.f_onSocket(i + 1), socket.$_clickBack);
    }
    this.buttons = [
      this.button(this.f_onTakeOff, this.$_btn1, this.$_btn1Label),
      this.button(this.f_onChange, this.$_btn2, this.$_btn2Label),
    ];
    this.$_txtScroller.height = this.$_isOtherRole ? TEXT_HEIGHT_OTHER : TEXT_HEIGHT;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.eqm, [EqmEvent.$_BAOWU_SKILL_RED], this.f_drawSkill);
  }

  override f_show(item?: ItemsCVO | ItemsModelInfo, isShowBtn?: boolean, roleName?: string | null): void {
    super.f_show();
    if (isShowBtn !== undefined) this.$_isShowBtn = isShowBtn;
    if (roleName !== undefined) this.$_roleName = roleName;
    if (item) this.f_setData(item);
  }
  f_setData(item: ItemsCVO | ItemsModelInfo): void {
    this.$_info = item instanceof ItemsModelInfo ? item : null;
    this.$_cvo = item instanceof ItemsModelInfo ? (item.cvo ?? null) : item;
    this.f_drawData();
  }
  override f_getBackData(): unknown[] {
    return [this.$_info ?? this.$_cvo, this.$_isShowBtn, this.$_roleName];
  }
  override f_hide(outside = false): boolean {
    if (outside) this.reopenGains();
    return super.f_hide(outside);
  }
  override f_resize(): void {
    if (this.$_bottomY) this.height = this.$_bottomY + BOTTOM_PADDING;
    super.f_resize();
    models.f_getGuide().f_afterResize(this);
  }

  // Drawing

  f_drawData(): void {
    const { $_cvo: cvo, $_info: info } = this;
    if (!cvo) return;
    const content = { cvo, info, team: teamOf(this.$_isOtherRole) };
    this.$_iconBack.source = ItemsConst.f_getBwIconBack(cvo.f_quality);
    this.$_icon.item = cvo;
    this.$_titleTxt.html = cvo.f_getColorName(this.$_titleTxt.size);
    this.drawScore(info?.f_fcScore ?? cvo.f_fcScore, cvo.f_quality);
    this.$_levTxt.text = word('commonIV40', info?.f_level ?? cvo.f_itemLev);
    const { team } = content;
    const hero = info && info.pos > 0 ? team.f_getItemByPos(info.pos) : undefined;
    const wearer = hero?.f_heroCVO?.f_isMainRole
      ? HtmlUtil_T.f_escape(this.$_roleName || team.f_roleName)
      : hero?.f_getColorName2();
    this.$_heroTxt.visible = !!wearer;
    // Replace the colon: "Wearer: X" becomes "Wearer[X]".
    this.$_heroTxt.html = wearer ? `${word('commonIV42', wearer).replace(/[：:]/, '[')}]` : '';

    const sectionsHeight = drawSections(this.$_itemLayer, sectionsOf(content), this.$_skillLayer.width);
    const sectionsBottom = this.$_itemLayer.y + sectionsHeight;
    this.$_skillLayer.y = sectionsBottom + 5;
    this.f_drawSkill();
    this.$_bottomY = sectionsBottom + (this.$_skillLayer.visible ? this.$_skillLayer.height + 10 : 0);
    this.f_drawBtn();
    this.f_resize();
  }
  private drawScore(score: number, quality: number): void {
    this.$_scoreImg.visible = score !== 0;
    this.$_score.visible = score !== 0;
    this.$_scoreImg.x = SCORE_CENTRE - (LABEL_WIDTH + DIGIT_WIDTH * `${score}`.length) / 2;
    this.$_score.x = this.$_scoreImg.x + LABEL_WIDTH;
    this.$_score.digits = scoreDigits(quality);
    this.$_score.value = score;
  }
  f_drawSkill(): void {
    const { $_info: info, $_isOtherRole: isOther } = this;
    const table = GameManager.cvo.f_getEqmBaowuSkillDic();
    this.$_skillLayer.visible = !!info && table.f_getAllCellByQuality(info.f_quality) > 0;
    if (!info || !this.$_skillLayer.visible) return;
    this.$_descTxt.html = word('eqmIV28', table.f_openCost().f_colorName, table.f_dropCost().f_colorName);
    this.$_sockets.f_drawSkill(info, isOther);
    this.$_skillBtn.visible = !isOther;
    this.$_skillBtnLabel.visible = !isOther;
  }
  f_drawBtn(): void {
    const { $_info: info } = this;
    const canChange = this.$_isShowBtn && !this.$_isOtherRole && !!info && info.pos > 0;
    for (const button of this.buttons) button.f_visible = canChange;
    this.$_redChange.visible = canChange && models.f_getItems().f_hasBestEqm(info.pos, info.cvo?.$_type ?? 0);
  }

  // Actions

  /** Opens the window of gained items again if the player has opened the tip there. */
  private reopenGains(): void {
    models.eqm.f_checkGxhdBack();
  }
  private f_onClose(): void {
    this.goBack();
    this.reopenGains();
  }
  private f_onTakeOff(): void {
    const { $_info: info } = this;
    if (!info) return;
    controls.$_equip.f_wear(info.pos, info.id, WearType.OFF);
    this.reopenGains();
    this.close();
  }
  private f_onChange(): void {
    const { $_info: info } = this;
    if (!info) return;
    controls.$_equip.f_showWearEqmView(info.pos, info.cvo?.$_type ?? 0);
    this.close();
  }
  private f_onSocket(socket: number): void {
    // `f_checkSkillTip` shows the skill in the socket. It returns false if there is none.
    if (this.$_info && !f_checkSkillTip(this.$_info, socket)) this.f_alertPanel(socket);
  }
  /**
   * If the socket is locked, asks the player whether to open the first locked socket. Otherwise, opens the screen with
   * the skills for this socket. If `socket` is 0, the screen shows the first socket.
   */
  f_alertPanel(socket: number): void {
    const { $_info: info } = this;
    if (!info || this.$_isOtherRole) return;
    // In spite of its name, `f_isUnlock` returns true for locked sockets.
    if (socket && models.eqm.f_isUnlock(info, socket)) {
      askToOpenSocket(info);
      return;
    }
    goTo(ViewId.EQUIP_BAOWU_SKILL_TIP, info, socket);
    this.close();
  }
}
