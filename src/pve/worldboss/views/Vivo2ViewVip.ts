import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, type Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import type { VivoPassInfo } from '../records';
import { Vivo2ViewVipSkin } from '../skins';
import { VivoEvent, VivoPurchase, WorldBossConstant } from '../VivoConst';
import { drawFightButton } from './FightButton';
import { type RankEntry, Vivo2RankItem } from './Vivo2RankItem';
import { hasReturned } from './Vivo2ViewNormal';

/** Minimum number of ranks in the list. If the boss has no rewards for ranks, the list is empty. */
const MIN_RANKS = 3;
/** Right edge of the counts below the list. */
const COUNTS_RIGHT = 710;
const ICON_WIDTH = 44;
const model = () => models.f_getVivo();
const table = () => GameManager.cvo.f_getVivo();
const ticket = () => table().f_getLoss(WorldBossConstant.VIP_COST);

/** Ranking of a VIP boss, and the fight against it. */
export class Vivo2ViewVip extends skinned(EUIView_T, Vivo2ViewVipSkin) {
  private boss: VivoPassInfo | null = null;
  declare private list: Rows<RankEntry>;

  get f_btnBack(): Image {
    return this.$_btnBack;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_rankScroller, Vivo2RankItem);
    this.button(this.f_onBossClick, this.$_btnBack, this.$_btnLabel, this.$_btnLabel2);
    this.button(this.buyTicket, this.$_btnAddBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    for (const part of [this.$_btnGzBack, this.$_btnGzLabel2]) {
      this.f_addE(part, EventType.TOUCH_TAP, () => this.boss && model().f_updateGuanzhu(this.boss.id));
    }
    this.f_addE(this.$_moneyIcon, EventType.TOUCH_TAP, () => ticket()?.f_showItemTips());
    const { $_UPD_COUNT, $_VIP_ITEM_BUY, $_TASK_GAIN, $_DMG_LIST } = VivoEvent;
    const { $_TIME_OPEN_CHANGE, $_UPD_PASS, $_UPD_ATK_BOSS_CD, $_BOSS_GAIN, $_VIVO_INFO_list } = VivoEvent;
    this.follow(model(), [$_UPD_COUNT, $_VIP_ITEM_BUY, $_TASK_GAIN], this.f_drawCount);
    this.followHoldings(this.f_drawCount);
    this.follow(model(), [$_DMG_LIST], this.f_drawRankList);
    const buttonEvents = [$_TIME_OPEN_CHANGE, $_UPD_PASS, $_UPD_ATK_BOSS_CD, $_BOSS_GAIN, $_VIVO_INFO_list];
    this.follow(model(), buttonEvents, this.f_drawBtn);
    this.follow(model(), [$_UPD_PASS], this.f_drawGuanzhu);
    this.every(1000, this.f_drawBtn);
    this.draw();
  }
  f_drawSelected(boss: VivoPassInfo): void {
    this.boss = boss;
    if (this.$_isDrawInit) this.draw();
  }
  private draw(): void {
    this.f_drawCount();
    this.f_drawRankList();
    this.f_drawGuanzhu();
    this.f_drawBtn();
  }

  f_drawCount(): void {
    const { f_leftVipCnt, f_totalVipCnt } = model();
    const colored = (n: number, isLeft: boolean) =>
      HtmlUtil_T.f_addColorTag(`${n}`, isLeft ? GameColor.$_GREEN : GameColor.$_RED);
    const left = Math.max(0, f_leftVipCnt);
    this.$_cntTxt2.text = `${ticket()?.f_selfCount ?? 0}`;
    this.$_cntTxt1.html = word('vivoIV108', colored(left, left > 0), colored(f_totalVipCnt, true));
    this.$_moneyIcon.url = GameManager.$_path.f_getIconPath(ticket()?.cvo?.f_imgId ?? 0);
    this.$_cntTxt2.x = COUNTS_RIGHT - Math.ceil(this.$_cntTxt2.textWidth);
    this.$_moneyIcon.x = this.$_cntTxt2.x - ICON_WIDTH;
    this.$_cntTxt1.x = this.$_moneyIcon.x - Math.ceil(this.$_cntTxt1.textWidth);
    this.$_cntBack.x = this.$_cntTxt1.x - 5;
    this.$_cntBack.width = COUNTS_RIGHT + 15 - this.$_cntTxt1.x;
    this.$_btnAddBack.visible = this.$_buyTxt.visible = !!this.nextTicket;
    const cost = this.nextTicket?.$_loss;
    this.$_buyTxt.text = cost ? `${cost.num}${cost.f_name}` : '';
  }
  f_drawRankList(): void {
    const rows = table().f_getRankGainCvos(this.boss?.id ?? 0) ?? [];
    const entries: RankEntry[] = [];
    const length = rows.length && Math.max(MIN_RANKS, rows.length);
    for (let i = 0; i < length; i++) entries[i + 1] = { rank: i + 1, rewardRow: rows[i] };
    let own = { $_rank: 0, $_score: 0 };
    for (const info of rows.length ? (this.boss?.$_dmgList ?? []) : []) {
      if (info.$_score <= 0) continue;
      if (info.rid === models.$_role?.id) own = info;
      if (info.$_rank <= 0) continue;
      entries[info.$_rank] = { ...(entries[info.$_rank] ?? { rank: 0 }), playerInfo: info };
    }
    this.list.show(entries.filter(Boolean));
    this.$_rankTxt.text = word('vivoIV102', own.$_rank || word('vivoIV103'));
    this.$_txtVal.text = `${own.$_score}`;
  }
  f_drawGuanzhu(): void {
    this.$_btnGzLabel.visible = !!this.boss?.$_isGuanzhu;
  }
  f_drawBtn(): void {
    drawFightButton(this, this.boss, false);
  }

  f_onBossClick(): void {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_VIVO_COMBAT);
    const { boss } = this;
    if (!boss) return;
    const currentBoss = model().$_combatVipId;
    if (boss.f_hasGain) controls.$_vivo.f_bossGain(boss.id);
    else if (model().f_leftVipCnt <= 0) FloatMsg.f_show(word('vivoIV116'));
    else if (!model().f_checkTime() || (!currentBoss && !ticket()?.f_isEnough(true)) || !hasReturned(boss)) return;
    else {
      const other = currentBoss !== boss.id && table().f_getCVO(currentBoss);
      if (other) ask(word('vivoIV117', other.$_name, boss.cvo?.$_name), () => this.f_onBuyClick(boss));
      else this.f_onBuyClick(boss);
    }
  }
  f_onBuyClick({ id }: VivoPassInfo): void {
    controls.$_vivo.f_combatBoss(id);
  }

  private get nextTicket() {
    return table().f_itemBuy.f_get(model().$_itemBuyCnt + 1);
  }
  private buyTicket(): void {
    if (this.nextTicket?.$_loss?.f_isEnough(true)) controls.$_vivo.f_buyGuwuItem(VivoPurchase.TICKET);
  }
}
