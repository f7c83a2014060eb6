import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { EqmEvent } from '../EqmConst';
import type { EqmBaowuSkillCVO } from '../treasureTables';
import { scoreDigits } from '../views/ItemSelectItem';
import { askToOpenSocket, askYesNo } from './askToOpenSocket';
import { EqmBaowuSkillItem } from './EqmBaowuSkillItem';
import { isImprovement } from './isImprovement';
import { f_checkSkillTip } from './SocketRow';
import { EquipBaowuSkillTipSkin } from './skins';

const COLUMNS = 5;
// Labels of the right button, which are pictures
const OPEN = { source: 'label_btn2_jiesuo_png', scaleX: 0.75, scaleY: 0.75 };
const INSERT = { source: 'label_btn2_xianqian_png', scaleX: 1, scaleY: 1 };
const REPLACE = { source: 'label_btn2_fugai_png', scaleX: 1, scaleY: 1 };
const skills = () => GameManager.cvo.f_getEqmBaowuSkillDic();
const eqm = () => models.eqm;

/** Screen on which the player opens the sockets of a treasure, and inserts, replaces and removes their skills. */
export class EquipBaowuSkillTip extends skinned(ScreenView, EquipBaowuSkillTipSkin) {
  $_info: ItemsModelInfo | null = null;
  /** Number of the selected socket, 1-based. */
  $_selectPosition = 0;
  declare private leftBtn: EUIButton;
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_closeBtn);
    this.leftBtn = this.button(this.f_onRemove, this.$_leftBtn, this.$_leftLabel);
    this.button(this.f_onSet, this.$_rightBtn, this.$_rightLabel);
    for (const [i, socket] of this.$_sockets.sockets.entries()) {
      this.button(() => this.f_clickShow(i + 1, true), socket.$_clickBack);
      socket.$_lockTxt.visible = false;
    }
    this.list = rowsIn(this.$_scroller, EqmBaowuSkillItem, { columns: COLUMNS });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(eqm(), [EqmEvent.$_BAOWU_SKILL_RED], this.f_drawDataFlush);
    this.f_addE(eqm(), EqmEvent.$_BAOWU_SKILL_CLICK, this.f_drawCenterItem);
  }

  override f_show(treasure?: ItemsModelInfo, socket?: number): void {
    super.f_show();
    if (treasure) this.f_setData(treasure, socket);
  }
  f_setData(treasure: ItemsModelInfo, socket = 0): void {
    this.$_info = treasure;
    eqm().$_selectBaowuInfo = treasure;
    this.$_sockets.f_drawSkill(treasure);
    this.f_clickShow(skills().f_getAllCellByQuality(treasure.f_quality) > 1 ? socket || 1 : 1);
    this.f_drawItemList();
    this.f_drawCenterItem();
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }

  // Drawing

  /** Redraws the view without changing the selected socket. */
  f_drawDataFlush(): void {
    if (!this.$_info) return;
    this.$_sockets.f_drawSkill(this.$_info);
    this.f_drawItemList();
    this.f_drawCenterItem();
  }
  f_clickShow(socket: number, isTap = false): void {
    this.$_selectPosition = socket;
    eqm().$_selectPosition = socket;
    this.$_sockets.f_select(socket);
    if (isTap && this.$_info) {
      f_checkSkillTip(this.$_info, socket);
      this.f_drawCenterItem();
    }
    eqm().raise(EqmEvent.$_BAOWU_SKILL_CLICK2);
  }
  /** Lists the items with skills that fit the treasure, the best first, and selects the first one. */
  f_drawItemList(): void {
    const store = models.f_getItems().f_getBagStore();
    const type = this.$_info?.cvo?.$_type;
    const fitting = store.f_getBaowuSkillList().flatMap((id) => {
      const skill = skillOf(models.f_getItems().f_getBagItem(id));
      return skill && (!skill.$_typeLimit || skill.$_typeLimit === type) ? { id, skill } : [];
    });
    fitting.sort((a, b) => b.skill.$_color - a.skill.$_color || b.skill.fc - a.skill.fc || b.skill.id - a.skill.id);
    eqm().$_selectSkillPos = fitting[0]?.id ?? null;
    this.list.show(fitting.map(({ id }) => id));
  }
  f_drawCenterItem(): void {
    const { $_info: info, $_selectPosition: socket } = this;
    if (!info) return;
    const item = eqm().f_selectSkillInfo;
    const skill = skillOf(item);
    this.$_centerSkillBg.visible = !skill;
    this.$_centerAdd.visible = !skill;
    this.$_centerDiamond.visible = !!skill;
    this.$_centerDiamond.item = item?.cvo;
    this.$_skillName.html = skill?.$_name ?? '';
    this.$_skillDesc.html = skill?.$_desc ?? word('eqmIV31');
    this.$_score.digits = scoreDigits(item?.f_quality ?? 1);
    this.$_score.value = skill?.fc ?? 0;

    const { currentSkill } = this;
    this.leftBtn.f_setGray(!currentSkill);
    // In spite of its name, `f_isUnlock` returns true for locked sockets.
    if (eqm().f_isUnlock(info, socket)) {
      const cost = eqm().openCost(info);
      this.f_drawCost(cost);
      Object.assign(this.$_rightLabel, OPEN);
      this.$_rightRed.visible = cost.f_isEnough();
    } else {
      this.f_drawCost(currentSkill ? skills().f_dropCost(currentSkill.$_color) : null);
      Object.assign(this.$_rightLabel, currentSkill ? REPLACE : INSERT);
      this.$_rightRed.visible = isImprovement(info, socket, skill?.id ?? 0);
    }
  }
  private f_drawCost(cost: GainLossVO | null): void {
    this.$_costLayer.visible = !!cost;
    if (!cost) return;
    const held = cost.f_selfCount;
    this.$_costIcon.source = cost.f_iconSource;
    this.$_costTxt.html = `${held}/${HtmlUtil_T.f_addColorTag(cost.num, held < cost.num ? GameColor.$_RED : GameColor.$_GREEN)}`;
  }

  // Actions

  /** The skill in the selected socket. */
  private get currentSkill(): EqmBaowuSkillCVO | undefined {
    return skills().f_getCVOById(this.$_info?.f_getBaowuSkillMap().get(this.$_selectPosition) ?? 0);
  }
  private f_onSet(): void {
    const { $_info: info, $_selectPosition: socket, currentSkill } = this;
    if (!info) return;
    if (eqm().f_isUnlock(info, socket)) {
      askToOpenSocket(info);
      return;
    }
    const skill = skillOf(eqm().f_selectSkillInfo);
    const dress = () => skill && controls.$_equip.f_baowuSkillDress(info, socket, skill.id);
    if (!skill) FloatMsg.f_show(word(currentSkill ? 'eqmIV37' : 'eqmIV32'));
    else if (!eqm().f_isCanDress(info, skill.id, currentSkill ? socket : 0)) FloatMsg.f_show(word('eqmIV33'));
    else if (currentSkill) askYesNo(word('eqmIV35'), dress);
    else dress();
  }
  private f_onRemove(): void {
    const { $_info: info, $_selectPosition: socket, currentSkill } = this;
    if (!info || !currentSkill) return;
    const cost = skills().f_dropCost(currentSkill.$_color);
    askYesNo(word('eqmIV30', `${cost.f_colorName}*${cost.num}`), () => this.f_drop(info, socket, cost));
  }
  /**
   * Removes the skill from the socket. If the player has too few items for this, diamonds pay for the missing ones. The
   * player has to confirm that, unless he has disabled the question.
   */
  f_drop(treasure: ItemsModelInfo, socket: number, cost: GainLossVO): void {
    const drop = () => controls.$_equip.f_baowuSkillDrop(treasure, socket);
    if (cost.f_isEnough()) {
      drop();
      return;
    }
    const price = skills().f_dropBuyCost(cost.num - cost.f_selfCount);
    const buy = () => price.f_isEnough(true) && drop();
    if (eqm().$_dropGoldBuyTip) {
      buy();
      return;
    }
    const needed = HtmlUtil_T.f_addColorTag(cost.num, GameColor.$_RED);
    const gold = price.f_colorName + HtmlUtil_T.f_addColorTag(`*${price.num}`, GameColor.$_GREEN);
    const dropBuy = (isCheck: boolean) => {
      eqm().$_dropGoldBuyTip = isCheck;
      buy();
    };
    const dialog = askYesNo(word('eqmIV38', cost.f_colorName, needed, gold), dropBuy, AlertPanel.$_CHECK);
    dialog.offerNotToAskAgain();
  }

  override f_dispose(): void {
    Object.assign(eqm(), { $_selectSkillPos: null, $_selectPosition: 0, $_selectBaowuInfo: null });
    super.f_dispose();
    this.$_info = null;
  }
}

const skillOf = (item: ItemsModelInfo | undefined): EqmBaowuSkillCVO | undefined =>
  item && skills().f_getCVOByItemId(item.f_base_id);
