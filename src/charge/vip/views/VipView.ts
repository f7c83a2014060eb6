import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { send } from '../../../core/net/message';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { ask } from '../../../core/ui/ask';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ChargeEvent } from '../../purchase/ChargeConst';
import { VipGainCMD } from '../messages';
import { VipLineSkin, VipSkin } from '../skins';
import type { VipCVO } from '../tables';
import { VipGain } from '../VipConst';
import type { VipModel } from '../VipModel';
import { VipCard } from './VipCard';

/** Id with which each visit to this page is reported to the server. Some goals require a visit. */
const REPORTED_PAGE = 3;
/** Maximum number of privileges that the page lists. */
const MAX_LINES = 12;
/**
 * The two cards take turns: one card stays for `pause` ms, then both cards move `distance` pixels to the left within
 * `duration` ms.
 */
const SLIDE = { distance: 706, pause: 2000, duration: 1000 };
/** The row of rewards in a gift begins at `centre`, minus `perReward` for each reward. */
const GAINS = { centre: 360, perReward: 62 };

interface VipLine {
  text: string;
  isNew: boolean;
}
/** Describes a privilege of a level. */
class VipLineItem extends skinned(ScrollerItem2<VipLine>, VipLineSkin) {
  override f_drawData({ text, isNew }: VipLine): void {
    HtmlUtil_T.f_setHtml(this.$_text, text);
    this.$_new.visible = isNew;
    this.$_new.x = this.$_text.x + this.$_text.width + 5;
  }
}

/** Page of the VIP levels. It shows the progress to the next two levels, and the privileges and gifts of any level. */
export class VipView extends skinned(EUIView_T, VipSkin) {
  /** The selected level. */
  declare private level: number;
  /** Cards of the next level and of the one after it. */
  private cards: VipCard[] = [];
  /** The cards in their current order from left to right. */
  private order: VipCard[] = [];
  declare private lines: Rows<VipLine>;

  override f_start(): void {
    super.f_start();
    this.level = this.model.f_getCurShowLv || 1;
  }
  private get model(): VipModel {
    return models.f_getVip();
  }
  private get row(): VipCVO | undefined {
    return GameManager.cvo.f_getVip().f_getCVO(this.level);
  }

  override f_configUI(): void {
    super.f_configUI();
    controls.$_aimTask.f_sendOpenView(REPORTED_PAGE);
    this.model.f_open();
    this.cards = this.own([new VipCard(), new VipCard()]);
    for (const card of this.cards) this.$_cards.addChild(card);
    this.order = [...this.cards];
    this.lines = rowsIn(this.$_scroller, VipLineItem);
    this.button(() => this.f_setData(this.level - 1), this.$_left);
    this.button(() => this.f_setData(this.level + 1), this.$_right);
    this.button(this.f_buyGift, this.$_buy);
    this.button(() => send(VipGainCMD, { $_type: VipGain.DAILY, $_level: this.model.lv }), this.$_daily);
    this.button(this.f_preview, this.$_preview);
    this.drawAll();
    this.startSliding();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.model, [ChargeEvent.$_VIP], this.drawButtons);
    // The new level may arrive after the experience.
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_VIP_EXP, RoleEvent.$_UPDATE_VIP], this.drawAll);
  }
  /** Selects a level. */
  f_setData(level: number): void {
    if (!GameManager.cvo.f_getVip().f_getCVO(level)) return;
    this.level = level;
    this.drawLater(this.drawLevel);
  }

  // Progress to the next levels

  private drawAll(): void {
    const { lv, f_isVipMax } = this.model;
    const [first, second] = this.cards;
    first.f_setData(f_isVipMax ? lv : lv + 1);
    second.f_setData(lv + 2);
    second.visible = this.hasSecondCard;
    if (!this.hasSecondCard) {
      this.order = [...this.cards];
      this.resetCards();
    }
    this.drawLevel();
  }
  /** False for players who have reached the last level or the one before it. */
  private get hasSecondCard(): boolean {
    return !!GameManager.cvo.f_getVip().f_getCVO(this.model.lv + 2);
  }
  /** Stops the movement and shows the first card. */
  private resetCards(): void {
    Tween.removeTweens(this.$_cards);
    this.$_cards.x = 0;
    for (const [i, card] of this.order.entries()) card.x = i * SLIDE.distance;
  }
  private startSliding(): void {
    this.resetCards();
    if (!this.hasSecondCard) return;
    Tween.get(this.$_cards)
      .wait(SLIDE.pause)
      .to({ x: -SLIDE.distance }, SLIDE.duration)
      .call(() => {
        this.order.reverse();
        this.startSliding();
      });
  }

  // Privileges and gifts of the selected level

  private drawLevel(): void {
    const { row } = this;
    if (!row) return;
    this.$_showLv.value = this.level;
    this.$_total.text = word('vipRecharged', row.$_glod);
    const newLines = row.$_newIndex;
    this.lines.show(row.lines.slice(0, MAX_LINES).map((text, i) => ({ text, isNew: newLines.includes(i + 1) })));
    this.$_left.visible = this.level > 1;
    this.$_right.visible = !!GameManager.cvo.f_getVip().f_getCVO(this.level + 1);
    this.$_gains.x = GAINS.centre - GAINS.perReward * row.$_reward.length;
    this.$_gains.items = row.$_reward;
    this.$_pastCost.text = `${row.$_pastCost}`;
    this.$_pastLine.width = this.$_pastCost.x + this.$_pastCost.width - this.$_pastLine.x + 4;
    this.$_buyLabel.text = word('activityIV19', row.$_curCost);
    this.drawButtons();
  }
  private drawButtons(): void {
    const { $_buyList, $_isGetDaily, lv } = this.model;
    const isBought = $_buyList.includes(this.level);
    this.$_buy.visible = !isBought;
    this.$_past.visible = !isBought;
    const isCurrent = this.level === lv;
    this.$_daily.visible = isCurrent;
    this.$_preview.visible = !isCurrent;
    this.$_daily.state = $_isGetDaily ? 'claimed' : 'ready';
    this.$_dailyRed.visible = isCurrent && !$_isGetDaily;
  }
  private f_buyGift(): void {
    const { level } = this;
    if (this.model.lv < level) ask(word('chargeIV28', level), () => models.f_getCharge().f_openChargeView());
    else send(VipGainCMD, { $_type: VipGain.GIFT, $_level: level });
  }
  private f_preview(): void {
    open(ViewId.DAILY_ACT_BOX_TIPS, this.row?.$_dailyAward ?? [], ViewId.CHONGZHI);
  }

  override f_dispose(): void {
    Tween.removeTweens(this.$_cards);
    super.f_dispose();
  }
}
