import { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { ask, explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ShenwenXilianCMD } from '../messages';
import type { ShenwenInfo, XilianInfo } from '../records';
import { ShenwenEvent, Way } from '../ShenwenConst';
import { ShenwenXilianViewSkin } from '../skins';
import { attributeText, bandOf, isGood, ratesOf, scoreOf } from './rolls';

/** By index of the selected material. The last one is the default. */
const WAYS = [Way.RARE, Way.SPECIAL, Way.PLAIN];
const PLAIN = 2;
const BAR = { least: 26, most: 254 };

/** Rolls an attribute for a slot. The new value replaces the old one only if the player accepts it. */
export class ShenwenXilianView extends skinned(ScreenView, ShenwenXilianViewSkin) {
  $_index: number = PLAIN;
  $_isEnough = false;
  /** True if re-rolling was started in this dialog. Only then does it continue automatically. */
  private isRolling = false;

  private get model() {
    return models.f_getShenwen();
  }
  private get line(): ShenwenInfo | undefined {
    return this.model.f_shenwenInfoArr[this.model.$_curShenwenPos];
  }
  private get hole(): XilianInfo | undefined {
    return this.line?.$_xilianInfo[this.model.$_curXilian - 1];
  }
  private get cost(): GainLossVO {
    const { xilian_item, xilian_count } = GameManager.cvo.f_getShenwenConst().getInfo();
    return new GainLossVO(`item,${xilian_item},${xilian_count[this.model.$_curXilian - 1] || 1}`);
  }

  override f_show(choice: number = PLAIN): void {
    super.f_show();
    this.drawLater(this.f_updateShow);
    this.f_setSelectMa(choice);
  }
  f_setSelectMa(choice: number): void {
    this.$_index = choice;
    this.drawLater(() => {
      this.$_checkGroup.visible = choice === PLAIN;
    });
  }
  override f_getBackData(): unknown[] {
    return [this.$_index];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_closeBtn);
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
    this.followHoldings(this.f_updateShow);
  }

  // Drawing

  f_updateShow(): void {
    const { hole, line, model } = this;
    this.$_gou.visible = !!model.$_xilianTips.isAuto;
    this.drawMaterial();
    const { row, newRow } = hole ?? {};
    const base = line?.base;
    const isThere = !!hole && !!row && !!base;
    this.$_curAttr.text = isThere ? attributeText(row, hole.$_value) : '';
    this.$_curPro.visible = this.$_curLvTxt.visible = this.$_curLvImg.visible = isThere;
    this.$_nextGroup.visible = isThere && !!newRow;
    this.$_noneTxt.visible = !this.$_nextGroup.visible;
    if (newRow) this.$_changeBtn.filters = null;
    else FilterUtil_T.f_setGrayFilter(this.$_changeBtn);
    if (!isThere) return;

    const score = scoreOf(base, row, hole.$_value);
    this.$_curPro.width = widthOf(score);
    const band = bandOf(score);
    if (band) {
      this.$_curPro.source = band.$_showColor;
      this.$_curLvImg.source = letterImage(band.$_showLv);
    }
    if (!newRow) return;
    const newScore = scoreOf(base, newRow, hole.$_tempValue);
    this.$_upImg.visible = newScore > score;
    this.$_nextScore.text = `${word('shenwenIV25')}：${Math.floor(10_000 * newScore)}`;
    this.$_nextAttr.text = attributeText(newRow, hole.$_tempValue);
    this.$_nextPro.width = widthOf(newScore);
    const newBand = bandOf(newScore);
    if (!newBand) return;
    this.$_nextPro.source = newBand.$_showColor;
    this.$_nextLvImg.source = letterImage(newBand.$_showLv);
  }
  private drawMaterial(): void {
    const { cost } = this;
    this.$_isEnough = cost.f_isEnough();
    this.$_icon.item = cost.$_baseId;
    const held = GameUtil.f_getNumShortStr3(models.f_getItems().f_getCountByBase(cost.$_baseId));
    this.$_itemExpTxt2.html = `${this.$_isEnough ? held : HtmlUtil_T.f_addColorTag(held, GameColor.$_RED)}/${cost.num}`;
  }

  // Taps

  private f_check(): void {
    const tips = this.model.$_xilianTips;
    tips.isAuto = tips.isAuto ? 0 : 1;
    this.$_gou.visible = !!tips.isAuto;
  }
  /** If the last roll is good and better than the current value, asks before it is lost. */
  private roll(): void {
    const { hole } = this;
    if (this.isBusy() || !this.canRoll()) return;
    const { now, rolled } = hole ? ratesOf(hole) : { now: 0, rolled: 0 };
    if (rolled > now && isGood(rolled)) ask(word('runeRollGood'), () => this.canRoll() && this.sendRoll());
    else this.sendRoll();
  }
  /** During automatic re-rolling, a request is always pending. */
  private isBusy(): boolean {
    const isBusy = this.isRolling && !!this.model.$_xilianTips.isAuto && isPending(ShenwenXilianCMD);
    if (isBusy) FloatMsg.f_show(word('runeRolling'));
    return isBusy;
  }
  private canRoll(): boolean {
    const way = WAYS[this.$_index];
    const { isAuto, quality, higher } = this.model.$_xilianTips;
    const special = this.line?.base?.$_hunlianMaterial.$_itemArr[way === Way.SPECIAL ? 0 : 1] ?? 0;
    const isPaid = way === Way.PLAIN ? this.cost.f_isEnough() : models.f_getItems().f_getSelfCount(special) > 0;
    if (!isPaid) FloatMsg.f_show(word('shenwenIV23'));
    else if (way === Way.PLAIN && isAuto && !quality && !higher) FloatMsg.f_show(word('shenwenIV17'));
    else return true;
    return false;
  }
  private sendRoll(): void {
    this.send(WAYS[this.$_index]);
  }
  private accept(): void {
    const { hole } = this;
    if (this.isBusy()) return;
    if (!hole?.newRow) {
      FloatMsg.f_show(word('runeNothingToAccept'));
      return;
    }
    const { now, rolled } = ratesOf(hole);
    if (rolled < now) ask(word('runeRollWorse'), () => this.send(Way.ACCEPT));
    else this.send(Way.ACCEPT);
  }
  private send(way: number): void {
    const { line, model } = this;
    if (line && controls.$_shenwen.f_xilian(line.$_itemId, model.$_curXilian, way)) this.isRolling = way === Way.PLAIN;
  }

  /**
   * Called after each response. Continues automatic re-rolling, or tells the player why it has stopped. The roll is
   * kept until the player accepts it.
   */
  f_xilianAuto(hole: XilianInfo): void {
    this.drawLater(this.f_updateShow);
    // The player may have selected another slot in the meantime.
    if (hole !== this.hole || !this.isRolling) return;
    const { quality, higher } = this.model.$_xilianTips;
    const { now, rolled } = ratesOf(hole);
    const stop = (key: string) => AlertPanel.f_show(word(key), this, this.f_autoCall, null, AlertPanel.$_SUER);
    if (!quality && !higher) FloatMsg.f_show(word('shenwenIV17'));
    else if (quality && isGood(rolled)) stop('shenwenIV15');
    else if (higher && rolled > now) stop('shenwenIV16');
    else if (!this.cost.f_isEnough()) FloatMsg.f_show(word('shenwenIV23'));
    else this.send(Way.PLAIN);
  }
  f_autoCall(): void {}

  override f_hide(): boolean {
    const { model } = this;
    this.f_dispose();
    model.raise(ShenwenEvent.$_UPDATE_SINGLE_INFO);
    return true;
  }
}

const widthOf = (score: number): number => Math.min(BAR.most, Math.max(BAR.least, Math.floor(BAR.most * score)));
const letterImage = (letter: string): string => `label_herobook_${letter.toLowerCase()}_png`;
