import { GainLossVO } from '../../../core/config/GainLossVO';
import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ItemsEvent } from '../../../items/stores/ItemsConst';
import type { ShenwenInfo, XilianInfo } from '../records';
import { RollType, ShenwenEvent } from '../ShenwenConst';
import { ShenwenXilianViewSkin } from '../skins';
import { attributeText, isGood, maxRoll, ratesOf, ratingOf, scoreOf } from './rolls';

/** Types of rolls by index of the selected material, `$_index`. */
const ROLL_TYPES = [RollType.RARE, RollType.SPECIAL, RollType.PLAIN];
/** Index of the material for plain rolls. It is selected first. */
const PLAIN_INDEX = 2;
const BAR_WIDTH = { min: 26, max: 254 };

/** Re-rolls the attribute of a slot. The new attribute replaces the old one only if the player accepts it. */
export class ShenwenXilianView extends skinned(ScreenView, ShenwenXilianViewSkin) {
  /** Index of the selected material. */
  $_index: number = PLAIN_INDEX;
  /** True if the player can pay for a plain roll. */
  $_isEnough = false;
  /** True if the last request of this dialog was a plain roll. Only then does automatic re-rolling continue. */
  private isRolling = false;
  /** Number of stones that the player has after the last plain roll. */
  private stonesLeft = 0;

  private get model() {
    return models.f_getShenwen();
  }
  private get rune(): ShenwenInfo | undefined {
    return this.model.f_shenwenInfoArr[this.model.$_curShenwenPos];
  }
  private get slot(): XilianInfo | undefined {
    return this.rune?.$_xilianInfo[this.model.$_curXilian - 1];
  }
  private get cost(): GainLossVO {
    const { xilian_item, xilian_count } = GameManager.cvo.f_getShenwenConst().getInfo();
    return new GainLossVO(`item,${xilian_item},${xilian_count[this.model.$_curXilian - 1] || 1}`);
  }

  override f_show(choice: number = PLAIN_INDEX): void {
    super.f_show();
    this.drawLater(this.f_updateShow);
    this.f_setSelectMa(choice);
  }
  f_setSelectMa(choice: number): void {
    this.$_index = choice;
    this.drawLater(() => {
      this.$_checkGroup.visible = choice === PLAIN_INDEX;
    });
  }
  override f_getBackData(): unknown[] {
    return [this.$_index];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => explain(word('shenwenIV29')), this.$_helpImg);
    this.button(this.roll, this.$_xilianBtn0);
    this.button(this.accept, this.$_changeBtn);
    this.button(() => open(ViewId.SHENWEN_XILIAN_SETTING), this.$_settingBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_checkBox, EventType.TOUCH_TAP, this.f_check);
    this.f_addE(this.model, ShenwenEvent.$_XILIAN_AUTO, this.f_xilianAuto);
    this.follow(this.model, [ShenwenEvent.$_XILIAN_RESULT], this.f_updateShow);
    this.follow(models.f_getItems(), [ItemsEvent.$_ITEM_UPDATE_EVENT], this.f_updateShow);
  }

  // Drawing

  f_updateShow(): void {
    const { slot, rune, model } = this;
    this.$_gou.visible = !!model.$_xilianTips.isAuto;
    this.drawMaterial();
    const { row, newRow } = slot ?? {};
    const base = rune?.base;
    const hasAttribute = !!slot && !!row && !!base;
    this.$_curAttr.text = hasAttribute ? attributeText(row, slot.$_value) : '';
    this.$_curPro.visible = hasAttribute;
    this.$_nextGroup.visible = hasAttribute && !!newRow;
    this.$_noneTxt.visible = !this.$_nextGroup.visible;
    if (newRow) this.$_changeBtn.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_changeBtn);
    if (!hasAttribute) return;

    const score = scoreOf(base, row, slot.$_value);
    this.$_curPro.width = widthOf(slot.$_value / Math.floor(maxRoll(base, row)));
    const rating = ratingOf(score);
    if (rating) this.$_curPro.source = rating.$_showColor;
    if (!newRow) return;
    const newScore = scoreOf(base, newRow, slot.$_tempValue);
    this.$_upImg.visible = newScore > score;
    this.$_nextScore.text = `${word('shenwenIV25')}：${Math.floor(FULL_RATE * newScore)}`;
    this.$_nextAttr.text = attributeText(newRow, slot.$_tempValue);
    this.$_nextPro.width = widthOf(newScore);
    const newRating = ratingOf(newScore);
    if (!newRating) return;
    this.$_nextPro.source = newRating.$_showColor;
    this.$_nextLvImg.source = `label_herobook_${newRating.$_showLv.toLowerCase()}_png`;
  }
  private drawMaterial(): void {
    const { cost } = this;
    this.$_isEnough = cost.f_isEnough();
    this.$_icon.item = cost.$_baseId;
    const held = `${models.f_getItems().f_getCountByBase(cost.$_baseId)}`;
    this.$_itemExpTxt2.html = `${this.$_isEnough ? held : HtmlUtil_T.f_addColorTag(held, GameColor.$_RED)}/${cost.num}`;
  }

  // Taps

  private f_check(): void {
    const tips = this.model.$_xilianTips;
    tips.isAuto = tips.isAuto ? 0 : 1;
    this.$_gou.visible = !!tips.isAuto;
  }
  /** Requests a new roll if it is possible. Otherwise tells the player why not. */
  private roll(): void {
    const rollType = ROLL_TYPES[this.$_index];
    const { isAuto, quality, higher } = this.model.$_xilianTips;
    const material = this.rune?.base?.$_hunlianMaterial.$_itemArr[rollType === RollType.SPECIAL ? 0 : 1] ?? 0;
    const canPay =
      rollType === RollType.PLAIN ? this.cost.f_isEnough() : models.f_getItems().f_getSelfCount(material) > 0;
    if (!canPay) FloatMsg.f_show(word('shenwenIV23'));
    else if (rollType === RollType.PLAIN && isAuto && !quality && !higher) FloatMsg.f_show(word('shenwenIV17'));
    else this.send(rollType);
  }
  private accept(): void {
    if (this.slot?.newRow) this.send(RollType.ACCEPT);
  }
  /** `stones` is the number of stones that the player has before the roll. */
  private send(rollType: number, stones = this.cost.f_selfCount): void {
    const { rune, model } = this;
    if (!rune || !controls.$_shenwen.f_xilian(rune.$_itemId, model.$_curXilian, rollType)) return;
    this.isRolling = rollType === RollType.PLAIN;
    this.stonesLeft = stones - this.cost.num;
  }

  /**
   * Called after each response during automatic re-rolling. Sends the next request, or stops and tells the player why.
   * Then the player can still accept the last roll.
   */
  f_xilianAuto(slot: XilianInfo): void {
    this.drawLater(this.f_updateShow);
    // The player may have selected another slot in the meantime.
    if (slot !== this.slot || !this.isRolling) return;
    const { quality, higher } = this.model.$_xilianTips;
    const { current, rolled } = ratesOf(slot);
    // The server may send the roll before the new number of stones.
    const stones = Math.min(this.cost.f_selfCount, this.stonesLeft);
    const stop = (key: string) => AlertPanel.f_show(word(key), this, this.f_autoCall, null, AlertPanel.$_SUER);
    if (!quality && !higher) FloatMsg.f_show(word('shenwenIV17'));
    else if (quality && isGood(rolled)) stop('shenwenIV15');
    else if (higher && rolled > current) stop('shenwenIV16');
    else if (stones < this.cost.num) FloatMsg.f_show(word('shenwenIV23'));
    else this.send(RollType.PLAIN, stones);
  }
  /** Called when the player has closed the message. Nothing remains to be done. */
  f_autoCall(): void {}

  override f_hide(): boolean {
    this.model.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
    return super.f_hide();
  }
}

const widthOf = (score: number): number =>
  Math.min(BAR_WIDTH.max, Math.max(BAR_WIDTH.min, Math.floor(BAR_WIDTH.max * score)));
