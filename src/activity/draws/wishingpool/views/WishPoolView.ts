import { FULL_RATE } from '../../../../core/config/rates';
import { GameManager } from '../../../../core/GameManager';
import { open } from '../../../../core/links/open';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { ViewId } from '../../../../core/ViewId';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { GameColor } from '../../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../../framework/util/HtmlUtil_T';
import { RedPacketRainEff } from '../../../../guild/redpackets/RedPacketRainEff';
import { MoneyConst } from '../../../../items/money/MoneyConst';
import { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { ActivityConst, ActivityEvent } from '../../../framework/ActivityConst';
import { activities } from '../../../framework/activities';
import { showDrawRewards } from '../../showDrawRewards';
import type { WishPoolDoInfo } from '../messages';
import { XycAwardSkin, XycSkin } from '../skins';
import type { WishPoolStageAwardCVO } from '../tables';

const COIN = 'ljhl_jinbi_png';
const CHEST = 'qxdl_baoxiang1_png';
/** Coin rain. All times are in milliseconds. */
const RAIN = {
  /** Number of icons in each row after a usual wish. */
  usual: 5,
  /** Number of icons in each row after a lucky wish, which brings more coins. */
  crit: 10,
  /** Time between two rows. */
  interval: 200,
  /** Time until the reward is shown. */
  length: 2000,
  /** Time that an icon takes to fall, and the maximum that is added to it at random. */
  fall: { ms: 1000, more: 1000 },
};

const model = () => models.f_getWishPool();
const boxes = () => GameManager.cvo.f_getWishPoolStage();
const itemsOf = ({ $_award }: WishPoolDoInfo) => $_award.map((item) => ItemsModelInfo.from(item));

/** The wishing pool. A wish makes it rain coins. */
export class WishPoolView extends skinned(EUIView_T, XycSkin) {
  private rain: RedPacketRainEff | null = null;

  override f_configUI(): void {
    super.f_configUI();
    const { $_award } = GameManager.cvo.f_getWishPoolLv().f_getInfo(models.$_role?.f_level ?? 0) ?? {};
    this.$_bg.url = GameManager.$_path.f_getDrawsPath('pool', 'jpg');
    this.$_gain.visible = !!$_award;
    this.$_gainIcon.source = $_award?.f_iconSource ?? '';
    this.$_gainTxt.text = `${$_award?.num ?? 0}`;
    for (const [i, tag] of [this.$_tag0, this.$_tag1, this.$_tag2].entries()) tag.text = word(`wishpoolIV${11 + i}`);
    const maxNeed = boxes().f_getMaxNeed || 1;
    for (const row of boxes().f_getAllInfo()) {
      const box = this.own(new WishPoolAwardItem(row));
      box.x = Math.floor((this.$_track.width * row.$_need) / maxNeed);
      this.$_boxes.addChild(box);
    }
    this.button(this.f_wish, this.$_wish);
    this.f_showDetail();
    // Drop results that have arrived while the page was closed.
    model().$_awardInfo = [];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_WISH_POOL], this.f_showDetail);
    this.f_addE(model(), ActivityEvent.$_WISH_POOL_AWARD, this.f_showAward);
  }

  f_showDetail(): void {
    const { $_progress, $_nextState } = model().f_info;
    const days = HtmlUtil_T.f_addColorTag(`${model().daysLeft}${DateUtil_T.$_LANG_TIAN}`, GameColor.$_YELLOW);
    this.$_days.html = word('wishpoolIV6', days);
    this.$_progress.text = word('wishpoolIV7', $_progress);
    const { width } = this.$_track;
    this.$_bar.width = Math.min(width, Math.floor((width * $_progress) / (boxes().f_getMaxNeed || 1)));
    this.$_crit.visible = $_nextState === 1;
    this.$_redPoint.visible = model().freeLeft > 0;
    this.f_showCost();
  }
  f_showCost(): void {
    const { label, price, isOver } = model().offer;
    const [key, ...values] = label;
    this.$_cost.html = word(key, ...values);
    this.$_wish.visible = !isOver;
    this.$_crit.visible &&= !isOver;
    this.$_wish.price = price;
    this.$_more.html = isOver && !models.$_role?.f_vipLevel ? word('wishpoolIV8') : '';
  }
  f_wish(): void {
    if (model().offer.price?.f_isEnough(true, true) ?? true) controls.$_wishPool.do();
  }

  // Coin rain, followed by the reward

  f_showAward(): void {
    const [first] = model().$_awardInfo;
    if (this.rain || !first) return;
    const isCrit = first.$_critState === 1;
    const icons = isCrit ? [CHEST, COIN] : [COIN];
    this.rain = new RedPacketRainEff();
    this.rain.$_fall = RAIN.fall;
    this.rain.f_initIcon(icons, [], []);
    this.rain.f_initBaseInfo(isCrit ? RAIN.crit : RAIN.usual, RAIN.interval, RAIN.length);
    this.rain.f_initCallBack(this.f_awardCallBack, this);
    this.rain.f_begin();
  }
  f_awardCallBack(): void {
    this.rain = null;
    const [first, ...others] = model().$_awardInfo;
    // The results are discarded if the player taps a box during the rain or leaves.
    if (!first) return;
    const items = itemsOf(first);
    const isCrit = first.$_critState === 1;
    const coins = items.findLast(({ f_base_id }) => f_base_id === MoneyConst.$_ITEM_COIN)?.$_quantity ?? 0;
    if (isCrit) FloatMsg.f_show(word('wishpoolIV5', first.$_critRate / FULL_RATE, coins));
    // If several results arrive at once, the page shows only the first one and the first lucky one. The second coin
    // rain starts when the reward window closes: `items/gains/followUps.ts`.
    model().$_awardInfo = isCrit ? [] : others.filter(({ $_critState }) => $_critState === 1);
    showDrawRewards(items);
  }

  override f_dispose(): void {
    model().$_awardInfo = [];
    this.rain?.f_end();
    super.f_dispose();
  }
}

/** A box that the player can claim after a number of wishes. */
class WishPoolAwardItem extends skinned(EUIView_T, XycAwardSkin) {
  constructor(private readonly row: WishPoolStageAwardCVO) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_need.text = `${this.row.$_need}`;
    this.button(this.f_onTap, this.$_box);
    this.f_drawBox();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [ActivityEvent.$_WISH_POOL], this.f_drawBox);
  }
  private f_drawBox(): void {
    const { id, $_show } = this.row;
    const isClaimed = model().f_info.$_boxId.includes(id);
    this.$_box.source = isClaimed ? `rcrenwu_box_op${id - 1}_png` : `${$_show}_png`;
    this.$_light.visible = model().canClaim(this.row);
  }
  private f_onTap(): void {
    // Discard the results of wishes, so that the reward window does not cover the window of the box.
    model().$_awardInfo = [];
    if (model().canClaim(this.row)) controls.$_wishPool.f_getStateAward(this.row.id);
    else {
      const hub = activities.f_getParentViewIdByView(ActivityConst.$_WISH_POOL);
      open(ViewId.DAILY_ACT_BOX_TIPS, this.row.$_reward, hub);
    }
  }
}
