import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, type Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { Diamond } from '../../../items/icons/Diamond';
import type { VivoPassInfo } from '../records';
import { Vivo2ViewNormalSkin } from '../skins';
import { VivoEvent, VivoPurchase, WorldBossConstant } from '../VivoConst';
import { drawFightButton } from './FightButton';

const SCREEN_WIDTH = 720;
const model = () => models.f_getVivo();
const table = () => GameManager.cvo.f_getVivo();

/** Returns false if the player still has to wait for the boss. A message then shows the remaining time. */
export function hasReturned(boss: VivoPassInfo): boolean {
  const left = boss.f_rebornCd;
  if (left > 0) FloatMsg.f_show(word('vivoIV106', DateUtil_T.f_formatStr(left, DateUtil_T.$_HH_MM_SS)));
  return left <= 0;
}

/** Rewards of a normal boss, and the fight against it. */
export class Vivo2ViewNormal extends skinned(EUIView_T, Vivo2ViewNormalSkin) {
  private boss: VivoPassInfo | null = null;

  get f_btnBack(): Image {
    return this.$_btnBack;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_desc1Txt2.text = this.$_desc2Txt2.text = word('vivoIV130');
    this.button(this.f_onBossClick, this.$_btnBack, this.$_btnLabel, this.$_btnLabel2);
    this.button(this.f_onAddCnt, this.$_btnAddBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_btnGzBack, this.$_btnGzLabel2]) {
      this.f_addE(part, EventType.TOUCH_TAP, () => this.boss && model().f_updateGuanzhu(this.boss.id));
    }
    const { $_TIME_CNT, $_UPD_COUNT, $_NORMAL_BUY, $_TIME_OPEN_CHANGE, $_UPD_PASS, $_UPD_ATK_BOSS_CD } = VivoEvent;
    this.follow(model(), [$_TIME_CNT, $_UPD_COUNT, $_NORMAL_BUY], this.f_drawCount);
    this.follow(model(), [$_TIME_OPEN_CHANGE, $_UPD_PASS, $_UPD_ATK_BOSS_CD], this.f_drawBtn);
    this.follow(model(), [$_UPD_PASS], this.f_drawGuanzhu);
    this.every(1000, this.f_drawTimeCnt);
    this.every(1000, this.f_drawBtn);
    this.draw();
  }
  f_drawSelected(boss: VivoPassInfo): void {
    this.boss = boss;
    if (this.$_isDrawInit) this.draw();
  }
  private draw(): void {
    const row = this.boss?.cvo;
    if (!row) return;
    this.$_gain1Scroller.items = row.$_gains1;
    this.$_gain2Scroller.items = row.$_killGains1;
    this.$_icon1Back.item = row.$_gains2[0];
    this.$_icon2Back.item = row.$_killGains2[0];
    this.$_icon1Back.visible = this.$_desc1Txt2.visible = !!row.$_gains2.length;
    this.$_icon2Back.visible = this.$_desc2Txt2.visible = !!row.$_killGains2.length;
    this.f_drawCount();
    this.f_drawGuanzhu();
    this.f_drawBtn();
  }

  f_drawCount(): void {
    const left = Math.max(0, table().f_normalBuy.f_length - model().$_normalBuyCnt);
    const count = word('vivoIV123', model().f_leftCnt) + (left ? word('vivoIV124', left) : word('vivoIV131'));
    this.$_cntTxt.html = count;
    const width = Math.ceil(this.$_cntTxt.textWidth);
    this.$_cntTxt.x = Math.floor((SCREEN_WIDTH - width) / 2);
    this.$_cntBack.x = this.$_cntTxt.x - 5;
    this.$_cntBack.width = width + 15;
    this.$_btnAddBack.x = this.$_cntTxt.x + width + 5;
    this.f_drawTimeCnt();
  }
  f_drawTimeCnt(): void {
    const { $_timeAddTs, $_timeAddCnt } = model();
    this.$_cntTimeTxt.visible = $_timeAddTs > 0;
    if (!$_timeAddTs) return;
    const left = Math.max(0, $_timeAddTs - serverSeconds());
    const time = HtmlUtil_T.f_addColorTag(DateUtil_T.f_formatStr(left, DateUtil_T.$_HH_MM_SS), GameColor.$_GREEN3);
    this.$_cntTimeTxt.html = word(
      'vivoIV122',
      time,
      $_timeAddCnt,
      table().f_getNumber(WorldBossConstant.MAX_TIMED_FIGHTS),
    );
  }
  f_drawGuanzhu(): void {
    this.$_btnGzLabel.visible = !!this.boss?.$_isGuanzhu;
  }
  f_drawBtn(): void {
    drawFightButton(this, this.boss, true);
  }

  f_onBossClick(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_VIVO_COMBAT);
    const { boss } = this;
    if (!boss) return;
    if (boss.$_killGain) controls.$_vivo.f_killGain(boss.id);
    else if (!model().f_checkTime() || !hasReturned(boss)) return;
    else if (model().f_leftCnt <= 0) FloatMsg.f_show(word('vivoIV126'));
    else controls.$_vivo.f_combatBoss(boss.id);
  }

  /** Lets the player use an item that gives an additional fight. If he has none, offers a fight for diamonds. */
  f_onAddCnt(): void {
    const item = table().f_getLoss(WorldBossConstant.EXTRA_FIGHT_ITEM)?.cvo;
    const held = item && models.f_getItems().f_getBagStore().f_getItemByBase(item.id);
    if (item && held && (!item.f_useCnt || models.f_getItems().f_leftUseCnt(item.id) > 0)) {
      Diamond.f_showItemInfoTips(item, held, held.$_quantity, null, true);
      return;
    }
    const next = this.nextPurchase;
    const cost = next?.$_loss;
    if (cost) ask(word('vivoIV132', cost.num, cost.f_colorName), () => this.f_buyCount(next));
    else FloatMsg.f_show(word('vivoIV127'));
  }
  private get nextPurchase() {
    return table().f_normalBuy.f_get(model().$_normalBuyCnt + 1);
  }
  /**
   * Buys a fight at the price that the player has confirmed. Does nothing if the price has changed while the question
   * was open, for example at midnight.
   */
  f_buyCount(confirmed = this.nextPurchase): void {
    if (!confirmed || confirmed !== this.nextPurchase) return;
    if (confirmed.$_loss?.f_isEnough(true)) controls.$_vivo.f_buyGuwuItem(VivoPurchase.FIGHT);
  }
}
