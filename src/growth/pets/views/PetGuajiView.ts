import { BattleEvent } from '../../../battle/engine/BattleEvent';
import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameConst } from '../../../core/config/GameConst';
import { ViewLinkCVO } from '../../../core/config/ViewLinkCVO';
import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { ChangeDetector } from '../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { PetDressEvent } from '../PetDressConst';
import { PetBagTipItemSkin, PetDressGuajiSkin } from '../skins';

/** Maximum number of hours for which idle income accumulates. */
const HOURS = 16;
/** Seconds after which accumulated income lights a red dot, as for the box on the map. */
const MIN_SECONDS_FOR_RED = 900;
const BONUS = 0x4de0f1;
/** Milliseconds before the guide collects the income. */
const GUIDED = 300;
/** Id of the quick fight constant with the rewards that are shown during the guide. */
const GAINS = 1;
const { $_ITEM_COIN, $_ITEM_EXP, $_ITEM_INTELLI } = MoneyConst;
/** Targets of the flying icons. */
const TARGETS = [
  [$_ITEM_COIN, 380, 50],
  [$_ITEM_INTELLI, 0, 426],
  [$_ITEM_EXP, 530, -10],
] as const;
/** Number of icons that fly to each target, and their maximum flight time in milliseconds. */
const ROUNDS = 10;
const FLIGHT = 2000;
const ICON = 60;

type Reward = GainLossVO | readonly [item: number, count: number];

/** The idle income: rates, bonuses and the accumulated rewards. */
export class PetGuajiView extends skinned(EUIView_T, PetDressGuajiSkin) {
  declare private list: Rows<Reward>;
  private link = 0;
  private isCollecting = false;
  /** The list is redrawn only if it changes, so that a tap is not interrupted. */
  private readonly listed = new ChangeDetector();

  private get isGuided(): boolean {
    return models.f_getGuide().f_isGuiding(GuideConst.$_TYPE_HOOK_GAIN);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_most.text = word('petDressIV2', HOURS);
    this.$_renImg.url = GameManager.$_path.f_getPetDressPath('ren');
    this.list = rowsIn(this.$_scroller, PetBagTipItem, { columns: 4 });
    this.button(this.f_collect, this.$_collect);
    this.button(() => {
      if (this.link) ViewLinkCVO.f_gotoTo(this.link, null, ViewOpenType_T.$_GOTO);
    }, this.$_petLink);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const pets = models.f_getPetDress();
    this.follow(pets, [PetDressEvent.$_PET_ACT_UPDATE], this.f_updatePetLink);
    this.follow(pets, [PetDressEvent.$_PET_UPDATE], this.f_updateValue);
    this.f_addE(models.f_getBattle(), BattleEvent.$_BATTLE_HOOK_REWARD, this.f_onRewards);
    this.every(1000, this.f_onSecond);
  }
  setData(): void {
    this.drawLater(this.f_onSecond);
    if (!this.isGuided) return;
    this.every(GUIDED, () => {
      models.f_getPetDress().$_isGainItem = true;
      controls.$_battle.f_getHookReward();
      Manager_T.$_view.f_hide(ViewId.IDLE_PETS, true);
    });
  }
  private get idleSeconds(): number {
    const { $_hookTime } = models.f_getBattle();
    return $_hookTime ? Math.min(serverSeconds() - $_hookTime, HOURS * 3600) : 0;
  }
  private f_onSecond(): void {
    this.$_time.text = DateUtil_T.f_formatStr(this.idleSeconds, DateUtil_T.$_DD_HH_MM_SS);
    this.f_updatePetLink();
    this.f_updateValue();
  }
  private f_updatePetLink(): void {
    const push = GameManager.cvo.f_getPetDress().f_actPushCVO;
    this.$_petLink.visible = !!push;
    this.link = push?.$_linkId ?? 0;
    if (push) this.$_petLink.source = `${push.$_iconRes}_png`;
  }

  private f_updateValue(): void {
    this.f_drawRates();
    const pets = models.f_getPetDress();
    let rewards: readonly Reward[] = models.f_getBattle().$_rewards;
    if (this.isGuided) {
      pets.$_isNewHand = true;
      rewards = GameManager.cvo.f_getQuickFight().f_getLabel(GAINS)?.f_getLossArr() ?? [];
    }
    const count = pets.$_activeList.length;
    const ofPets = [pets.f_getAddMoney(), pets.f_getAddExp(), pets.f_getAddQinbao()];
    const line = word('petDressIV18', count, ...ofPets.map(percent));
    const hasRewards = rewards.length > 0;
    for (const part of [this.$_listBack, this.$_listTitle, this.$_scroller, this.$_desc1]) part.visible = hasRewards;
    this.$_desc2.visible = hasRewards && !GameConst.$_minGame_verify;
    this.$_petLine.visible = hasRewards && count > 0;
    for (const part of [this.$_ren, this.$_talkBack, this.$_talk]) part.visible = !hasRewards;
    this.$_collect.visible = hasRewards;
    this.$_red.visible = hasRewards && (this.isGuided || this.idleSeconds > MIN_SECONDS_FOR_RED);
    this.$_petLine.text = line;
    this.$_talk.html = word('petDressIV1') + (count ? line : word('petDressIV19'));
    const { lv } = models.f_getVip();
    const { $_vip } = controls;
    const all = [$_vip.f_addVipMoneyPer(), $_vip.f_addVipExpPer(), $_vip.f_addVipQingbaoPer()];
    this.$_desc2.text =
      lv > 0 ? word('petDressIV9', lv, ...all.map((per, i) => percent(per - ofPets[i]))) : word('petDressIV8');
    pets.$_haveItem = hasRewards ? moneyOf(rewards) : null;
    if (hasRewards && this.listed.hasChanged(rewards.map(pairOf))) this.list.show([...rewards]);
  }
  /** Shows the rates with the bonuses from VIP level and pets. */
  private f_drawRates(): void {
    const row = GameManager.cvo.f_getCheckPoint().f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0);
    const vip = controls.$_vip;
    const show = (value = 0, per = 0) => {
      const more = per ? HtmlUtil_T.f_addColorTag(percent(per), BONUS) : '';
      return word('petPerMinute', value) + more;
    };
    this.$_exp.html = show(row?.exp, vip.f_addVipExpPer());
    this.$_coin.html = show(row?.$_money, vip.f_addVipMoneyPer());
    const { f_totalQingBao: most } = models.f_getBattle();
    // Accumulated intelligence counts towards the limit, too.
    const gathered = moneyOf(models.f_getBattle().$_rewards).get($_ITEM_INTELLI) ?? 0;
    const isFull = controls.$_money.f_getCount(MoneyConst.$_MONEY_INTELLI) + gathered >= most;
    const full = isFull ? HtmlUtil_T.f_addColorTag(word('petFull', most), GameColor.$_RED) : '';
    this.$_qingbao.html = show(row?.$_qingbao, vip.f_addVipQingbaoPer()) + full;
    this.$_reward.html = show(row?.$_rewardCoin, vip.f_addVipRewardCoinPer());
    this.$_heroExp.html = show(row?.$_heroExp, vip.f_addVipHeroExpPer());
  }

  // Collecting

  private f_collect(): void {
    this.isCollecting = true;
    controls.$_battle.f_getHookReward();
  }
  private f_onRewards(): void {
    // If the server refused, the rewards are still there.
    if (this.isCollecting && !models.f_getBattle().$_rewards.length) this.f_playerItemEffect();
    this.isCollecting = false;
    this.f_onSecond();
  }
  /** Moves icons of the collected currencies to their places on the home screen. */
  f_playerItemEffect(): void {
    const { $_haveItem: held } = models.f_getPetDress();
    const { width, height } = Manager_T.$_stage;
    for (let round = 0; round < ROUNDS; round++) {
      for (const [item, x, y] of TARGETS) {
        const row = held?.has(item) && GameManager.cvo.f_getItem().f_getCvo(item);
        if (!row) continue;
        const icon = Manager_T.$_component.f_createImageRemote(
          width / 2 - 200 + 400 * Math.random(),
          height / 2 - 100 + 100 * Math.random(),
          ICON,
          ICON,
        );
        icon.f_url = GameManager.$_path.f_getIconPath(row.f_imgId);
        for (const layer of icon.f_layers) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, layer);
        Tween.get(icon)
          .to({ x, y }, FLIGHT * Math.random())
          .call(() => icon.f_pool());
      }
    }
    const intelligence = controls.$_money.f_getCount(MoneyConst.$_MONEY_INTELLI);
    if (intelligence >= models.f_getBattle().f_totalQingBao) FloatMsg.f_show(word('commonIV70'));
  }

  override f_dispose(): void {
    const pets = models.f_getPetDress();
    pets.$_haveItem = null;
    pets.$_isGainItem = pets.$_isNewHand = false;
    super.f_dispose();
  }
}

const percent = (per: number) => `+${per / 100}%`;

const pairOf = (one: Reward): readonly [item: number, count: number] =>
  '$_baseId' in one ? [one.$_baseId, one.num] : one;

function moneyOf(rewards: readonly Reward[]): Map<number, number> {
  return new Map(rewards.map(pairOf).filter(([item]) => TARGETS.some(([money]) => money === item)));
}

export class PetBagTipItem extends skinned(ScrollerItem2<Reward>, PetBagTipItemSkin) {
  override f_drawData(reward: Reward): void {
    this.$_icon.item = '$_baseId' in reward ? reward : [...reward];
  }
}
