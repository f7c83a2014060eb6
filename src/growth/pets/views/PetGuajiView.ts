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
import { ChangeDetector } from '../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../../home/guide/GuideConst';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { PetDressEvent } from '../PetDressConst';
import { PetBagTipItemSkin, PetDressGuajiSkin } from '../skins';

/** Maximum number of hours for which idle income accumulates. */
const MAX_HOURS = 16;
/** Seconds of idling after which the button gets a red dot. */
const MIN_SECONDS_FOR_RED = 900;
/** Colour of the bonuses. */
const BONUS_COLOR = 0x4de0f1;
/** Milliseconds after which the guide collects the income. */
const GUIDE_DELAY = 300;
/** The guide shows sample rewards. This is the id of their row in `QuickFightCVODict.f_getLabel`. */
const GUIDE_REWARDS = 1;
const { $_ITEM_COIN, $_ITEM_EXP, $_ITEM_INTELLI } = MoneyConst;
/** Currencies whose icons fly away after collecting, and the position to which they fly: `[item, x, y]`. */
const TARGETS = [
  [$_ITEM_COIN, 380, 50],
  [$_ITEM_INTELLI, 0, 426],
  [$_ITEM_EXP, 530, -10],
] as const;
/** Number of icons that fly for each currency. */
const ICONS_PER_CURRENCY = 10;
/** Maximum flight time of an icon in milliseconds. */
const MAX_FLIGHT = 2000;
const ICON_SIZE = 60;

type Reward = GainLossVO | readonly [item: number, count: number];

/** The tab with the idle income: rates, bonuses and the accumulated rewards. */
export class PetGuajiView extends skinned(EUIView_T, PetDressGuajiSkin) {
  declare private list: Rows<Reward>;
  /** Link to an activity that gives a new pet, 0 for none. */
  private link = 0;
  private isCollecting = false;
  /** Redraws the list only if the rewards have changed, because redrawing would interrupt a tap. */
  private readonly drawnRewards = new ChangeDetector();

  private get isGuided(): boolean {
    return models.f_getGuide().f_isGuiding(GuideConst.$_TYPE_HOOK_GAIN);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_most.text = word('petDressIV2', MAX_HOURS);
    this.$_renImg.url = GameManager.$_path.f_getPetDressPath('ren');
    this.list = rowsIn(this.$_scroller, PetBagTipItem, { columns: 4 });
    this.button(this.f_collect, this.$_collect);
    this.button(() => {
      if (this.link) ViewLinkCVO.f_gotoTo(this.link, null, ViewOpenType_T.$_GOTO);
    }, this.$_petLink);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getPetDress(), [PetDressEvent.$_PET_ACT_UPDATE], this.f_updatePetLink);
    this.f_addE(models.f_getBattle(), BattleEvent.$_BATTLE_HOOK_REWARD, this.f_onRewards);
    this.every(1000, this.f_onSecond);
  }
  setData(): void {
    this.drawLater(this.f_onSecond);
    if (!this.isGuided) return;
    this.every(GUIDE_DELAY, () => {
      models.f_getPetDress().$_isGainItem = true;
      controls.$_battle.f_getHookReward();
      Manager_T.$_view.f_hide(ViewId.IDLE_PETS, true);
    });
  }
  private get idleSeconds(): number {
    const { $_hookTime } = models.f_getBattle();
    return $_hookTime ? Math.min(serverSeconds() - $_hookTime, MAX_HOURS * 3600) : 0;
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
      rewards = GameManager.cvo.f_getQuickFight().f_getLabel(GUIDE_REWARDS)?.f_getLossArr() ?? [];
    }
    const count = pets.$_activeList.length;
    const line = word('petDressIV18', count);
    const hasRewards = rewards.length > 0;
    for (const part of [this.$_listBack, this.$_listTitle, this.$_scroller, this.$_desc1]) part.visible = hasRewards;
    this.$_desc2.visible = hasRewards && !GameConst.$_minGame_verify;
    this.$_petLine.visible = hasRewards && count > 0;
    for (const part of [this.$_ren, this.$_talkBack, this.$_talk]) part.visible = !hasRewards;
    this.$_collect.visible = hasRewards;
    this.$_red.visible = hasRewards && (this.isGuided || this.idleSeconds > MIN_SECONDS_FOR_RED);
    this.$_petLine.text = line;
    this.$_talk.html = word('petDressIV1') + (count ? line : word('petDressIV19'));
    this.$_desc2.text = word(models.f_getVip().lv > 0 ? 'petDressIV9' : 'petDressIV8');
    pets.$_haveItem = hasRewards ? moneyOf(rewards) : null;
    if (hasRewards && this.drawnRewards.hasChanged(rewards.map(pairOf))) this.list.show([...rewards]);
  }
  /** Shows the income per minute, and the bonuses from the VIP level and the pets. */
  private f_drawRates(): void {
    const row = GameManager.cvo.f_getCheckPoint().f_getCurrent(models.$_role?.$_curBattleCheckPoint ?? 0);
    const vip = controls.$_vip;
    const describeRate = (value = 0, per = 0) =>
      value + (per ? HtmlUtil_T.f_addColorTag(`+${per / 100}%`, BONUS_COLOR) : '');
    this.$_exp.html = describeRate(row?.exp, vip.f_addVipExpPer());
    this.$_coin.html = describeRate(row?.$_money, vip.f_addVipMoneyPer());
    this.$_qingbao.html = describeRate(row?.$_qingbao, vip.f_addVipQingbaoPer());
    this.$_reward.html = describeRate(row?.$_rewardCoin, vip.f_addVipRewardCoinPer());
    this.$_heroExp.html = describeRate(row?.$_heroExp, vip.f_addVipHeroExpPer());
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
    for (let i = 0; i < ICONS_PER_CURRENCY; i++) {
      for (const [item, x, y] of TARGETS) {
        const row = held?.has(item) && GameManager.cvo.f_getItem().f_getCvo(item);
        if (!row) continue;
        const icon = Manager_T.$_component.f_createImageRemote(
          width / 2 - 200 + 400 * Math.random(),
          height / 2 - 100 + 100 * Math.random(),
          ICON_SIZE,
          ICON_SIZE,
        );
        icon.f_url = GameManager.$_path.f_getIconPath(row.f_imgId);
        for (const layer of icon.f_layers) Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, layer);
        Tween.get(icon)
          .to({ x, y }, MAX_FLIGHT * Math.random())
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

/** Returns the item and the count of a reward. */
const pairOf = (reward: Reward): readonly [item: number, count: number] =>
  '$_baseId' in reward ? [reward.$_baseId, reward.num] : reward;

/** Returns the rewards that are currencies in `TARGETS`: amounts by item id. */
function moneyOf(rewards: readonly Reward[]): Map<number, number> {
  return new Map(rewards.map(pairOf).filter(([item]) => TARGETS.some(([money]) => money === item)));
}

export class PetBagTipItem extends skinned(ScrollerItem2<Reward>, PetBagTipItemSkin) {
  override f_drawData(reward: Reward): void {
    this.$_icon.item = '$_baseId' in reward ? reward : [...reward];
  }
}
