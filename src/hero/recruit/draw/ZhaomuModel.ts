import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isPending } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { KeysObject } from '../../../framework/util/KeysObject';
import { GuideConst } from '../../../home/guide/GuideConst';
import { RedId } from '../../../home/red/RedId';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { ExportConst } from '../../../platform/PlatformConst';
import { FriendEvent } from '../../../social/friends/FriendConst';
import { HeroConst } from '../../cards/HeroConst';
import { ZhaomuDxOperateCMD, ZhaomuOperateCMD } from './messages';
import { ZhaomuPoolInfo } from './records';
import { type ZhaomuCVO, ZhaomuLabel } from './tables';
import { ZhaomuEvent } from './ZhaomuConst';

/** State of the player's draws, the last results, and the red dots of the recruitment. */
export class ZhaomuModel extends BaseModel_T {
  /** State of the pools, by pool id. */
  declare $_infoObj: Map<number, ZhaomuPoolInfo>;
  declare $_score: number;
  /** Claimed score boxes. */
  declare $_boxGainObj: KeysObject<number, number>;

  declare $_zhaomuResult: ItemsModelInfo[];
  /** Items that the player has received in addition to the drawn heroes. Free draws do not bring any. */
  declare $_buyGains: [item: number, count: number][];
  /** Whether the last draw was a single one. */
  declare $_isOnce: boolean;
  declare $_showIndex: number;
  /** Pool that the recruiting screen shows. The button "draw again" on the result uses it, too. */
  declare $_zhaomuCVO: ZhaomuCVO | null;

  /** Camp that the player has selected for the camp pools, or the default. */
  declare $_campType: number;
  declare $_isCampSelected: boolean;
  /** Whether draws for diamonds need no confirmation until the player logs out. */
  declare $_isDailyTips: boolean;

  // The server offers to swap one of the player's heroes for another one: id and card of the old hero, and card of the
  // new one. All three are 0 if there is no offer.
  declare $_dxHeroId: number;
  declare $_dxHeroBase: number;
  declare $_dxNewBase: number;

  declare private dxSelected: number;

  // State of the hero book, a screen with all heroes (`hero/book`): selected camp (0 for all) and scroll position
  declare f_heroBookIndex: number;
  declare f_heroBookScrollV: number;
  /** Ids of the cards that the hero book shows with a claimable reward. */
  declare $_heroBookActiveIdArrTemp: number[];
  /** Ids of the cards that the player can browse in the details of the hero book. */
  declare $_heroBookActiveIdArr: number[];
  /** Index of the card in `$_heroBookActiveIdArr` that the details show. */
  declare $_heroBookActiveSelectIndex: number;

  override f_init(): void {
    super.f_init();
    this.$_infoObj = new Map();
    this.$_score = 0;
    this.$_boxGainObj = new KeysObject();
    this.$_zhaomuResult = [];
    this.$_buyGains = [];
    this.$_isOnce = false;
    this.$_showIndex = 0;
    this.$_zhaomuCVO = null;
    this.$_campType = HeroConst.$_CAMP_1;
    this.$_isCampSelected = false;
    this.$_isDailyTips = false;
    this.$_dxHeroId = 0;
    this.$_dxHeroBase = 0;
    this.$_dxNewBase = 0;
    this.dxSelected = 0;
    this.f_heroBookIndex = 0;
    this.f_heroBookScrollV = 0;
    this.$_heroBookActiveIdArr = [];
    this.$_heroBookActiveIdArrTemp = [];
    this.$_heroBookActiveSelectIndex = 0;
    this.redsDependOn(models.f_getFriend(), [FriendEvent.$_FRIEND_XIN_NUM]);
  }
  /** Runs after every login, including a reconnect. */
  override f_afterLogin(): void {
    this.updateReds();
  }

  // Pools

  /** Returns the state of a pool, or a new state with zeros if the server has not sent this pool. */
  f_getInfo(pool: number): ZhaomuPoolInfo {
    const known = this.$_infoObj.get(pool);
    if (known) return known;
    const info = new ZhaomuPoolInfo({ id: pool });
    this.$_infoObj.set(pool, info);
    return info;
  }
  /**
   * Stores the state of one pool. If `isBatch` is true, more pools follow, and the caller notifies the views at the
   * end.
   */
  f_readInfo(info: ZhaomuPoolInfo, isBatch = false): void {
    this.$_infoObj.set(info.id, info);
    if (!isBatch) this.f_setInfoObj(null, true);
  }
  f_setInfoObj(infos: Map<number, ZhaomuPoolInfo> | null, notify = false): void {
    if (infos) this.$_infoObj = infos;
    if (!notify) return;
    this.raise(ZhaomuEvent.$_UPDATE_INFO);
    this.updateReds();
  }
  /** Returns the first pool of this type. For camp pools, returns the pool of `camp`. */
  f_getZhaomuCVO(type: number, camp: number): ZhaomuCVO | undefined {
    const table = GameManager.cvo.f_getZhaomu();
    const [first] = table.f_typeToIdList(type);
    const pool = first === undefined ? undefined : table.f_getCVO(first);
    return pool?.f_isCampZhaomu ? table.f_getCampCVO(camp) : pool;
  }
  f_onCamp(camp: number): void {
    this.$_isCampSelected = camp > 0;
    this.$_campType = camp || HeroConst.$_CAMP_1;
  }

  // Score

  get f_score(): number {
    return this.$_score;
  }
  set f_score(v: number) {
    this.$_score = v;
    this.raise(ZhaomuEvent.$_UPDATE_SCORE);
    this.updateReds();
  }
  f_updBoxGainObj(boxes: readonly number[]): void {
    this.$_boxGainObj = new KeysObject();
    for (const box of boxes) this.$_boxGainObj.f_put(box, box);
  }
  f_isBoxGot(box: number): boolean {
    return this.$_boxGainObj.f_contains(box);
  }
  /** Called when a box has been claimed. `itemBase` is the item that the player has chosen from it. */
  f_gainBox(box: number, _itemBase: number, gains: readonly [item: number, count: number][]): void {
    this.$_boxGainObj.f_put(box, box);
    this.raise(ZhaomuEvent.$_UPDATE_BOX_GAIN);
    this.updateReds();
    const items = gains.map(([f_base_id, $_quantity]) => ItemsModelInfo.from({ f_base_id, $_quantity }));
    if (items.length) open(ViewId.GONG_XI_HUO_DE, items);
  }

  /** Whether a draw is waiting for its response. Prevents a second draw by a double tap. */
  get f_isWaiting(): boolean {
    return isPending(ZhaomuOperateCMD) || isPending(ZhaomuDxOperateCMD);
  }

  // Results

  get f_zhaomuResult(): ItemsModelInfo[] {
    return this.$_zhaomuResult;
  }
  /** Opens the reveal of a new draw and closes the result of the previous one. */
  set f_zhaomuResult(list: ItemsModelInfo[]) {
    this.$_zhaomuResult = list;
    this.$_isOnce = list.length === 1;
    this.$_showIndex = 0;
    const guide = models.f_getGuide();
    guide.f_checkSaveGuide(GuideConst.$_TYPE_ZHAOMU_FREE);
    guide.f_checkSaveGuide(GuideConst.$_TYPE_ZHAOMU_TEN);
    Manager_T.$_view.f_hide(ViewId.ZHAOMU_ONE_RESULT);
    Manager_T.$_view.f_hide(ViewId.ZHAOMU_TEN_RESULT);
    for (const [item, count] of this.$_buyGains.splice(0)) {
      FloatMsg.f_show(`${word('itemIV1')}${GameManager.cvo.f_getItem().f_getCvo(item)?.f_colorName ?? ''} x ${count}`);
    }
    if (!list.length) return;
    open(ViewId.ZHAOMU_RESULT, list);
    guide.f_closeGuideModal();
    const { $_save, $_platform } = GameManager;
    if (list.length < 2 || $_save.f_getValue(SaveDataUtil.$_ZHAOMU_10) !== '-1') return;
    $_save.put(SaveDataUtil.$_ZHAOMU_10, 1);
    $_platform.f_exporOther(ExportConst.$_ZHAOMU_10);
  }
  f_clearZhaomuResult(): void {
    this.$_zhaomuResult = [];
  }
  /** Whether the reveal shows this hero on a large card. Only heroes of orange or better quality get one. */
  f_isShowBigCard(entry: ItemsModelInfo | null | undefined): boolean {
    return !!entry?.f_heroCVO && entry.f_isHeroGroup() && entry.f_quality >= QualityConst.$_ORANGE;
  }
  /** Closes the reveal and shows the result. */
  f_showResultView(list: ItemsModelInfo[]): void {
    const [entry] = list;
    if (list.length > 1) open(ViewId.ZHAOMU_TEN_RESULT, list);
    else if (entry?.f_isHeroGroup()) open(ViewId.ZHAOMU_ONE_RESULT, entry);
    else if (entry) open(ViewId.GONG_XI_HUO_DE, [entry]);
    Manager_T.$_view.f_hide(ViewId.ZHAOMU_RESULT);
  }

  // Swap of heroes

  /** Id of the hero selected on the swap screen, 0 if none. */
  get f_dxSelectId(): number {
    return this.dxSelected;
  }
  set f_dxSelectId(v: number) {
    this.dxSelected = v;
    this.raise(ZhaomuEvent.$_DX_SELECTED);
  }
  /** Updates the offered swap. `heroId` is 0 when the offer has been accepted or declined. */
  f_updDxChange(heroId: number, heroBase: number, newBase: number): void {
    if (!heroId && this.$_dxHeroId > 0) {
      const hero = models.f_getItems().f_getHeroItem(this.$_dxHeroId);
      if (hero && hero.f_heroCVO?.$_heroBase === this.$_dxNewBase) {
        const { f_base_id, f_heroAttr } = hero;
        const shown = ItemsModelInfo.from({ f_base_id, $_quantity: 1 });
        shown.f_heroAttr = f_heroAttr?.f_clone() ?? null;
        open(ViewId.GONG_XI_HUO_DE, [shown]);
      }
    }
    this.$_dxHeroId = heroId;
    this.$_dxHeroBase = heroBase;
    this.$_dxNewBase = newBase;
    this.raise(ZhaomuEvent.$_DX_CHANGE);
  }

  // Red dots

  f_invalidRed(): void {
    this.updateReds();
  }
  override get reds(): Reds {
    return {
      [RedId.RECRUITING]: () => this.f_isZhaomuRed(),
      [RedId.TARGETED_RECRUITING]: () => GameManager.cvo.f_getDxZhaomu().f_price?.f_isEnough(),
      [RedId.RECRUITING_TIP]: () => this.f_isFreeDue(),
    };
  }
  /** Called when a free draw becomes available. Updates the red dots and the recruiting screen. */
  f_onFreeCdEnd(): void {
    this.f_setInfoObj(null, true);
  }
  /**
   * Returns whether a free draw is available. Also schedules an update for the time when the next one becomes
   * available.
   */
  f_isFreeDue(): boolean {
    const pools = GameManager.cvo.f_getZhaomu().f_zhaomuCvos;
    const waitingTimes = pools.flatMap((pool) => [pool.f_getFreeCd(), pool.f_getTenFreeCd()]);
    const next = Math.min(...waitingTimes.filter((wait) => wait > 0));
    if (next < Number.POSITIVE_INFINITY) {
      Manager_T.$_render.f_add(this.f_onFreeCdEnd, this, next * 1000, 1, null, true);
    }
    return waitingTimes.includes(0);
  }
  /** Returns whether a score box can be claimed or a draw is available without diamonds. */
  f_isZhaomuRed(): boolean {
    const table = GameManager.cvo.f_getZhaomu();
    const charged = models.$_role?.f_chargeAll ?? 0;
    if (charged >= (table.f_getLabel(ZhaomuLabel.BOX_RED)?.f_getNumber() ?? 0)) {
      const canClaimBox = table.f_boxCvos.some(
        (box) => this.f_score >= box.f_getNeedScore() && !this.f_isBoxGot(box.id),
      );
      if (canClaimBox) return true;
    }
    return table.f_zhaomuCvos.some((pool) => this.f_isShowRed(pool));
  }
  f_isShowRed(pool: ZhaomuCVO): boolean {
    return this.f_isShowRed1(pool) || this.f_isShowRed10(pool);
  }
  /** Whether a single draw is available for free, for friendship hearts or for an item. */
  f_isShowRed1(pool: ZhaomuCVO): boolean {
    const byHearts = pool.f_isFriendZhaomu && !!pool.$_loss1Asset?.f_isEnough();
    return pool.f_getFreeCd() === 0 || byHearts || !!pool.$_loss1Item?.f_isEnough();
  }
  f_isShowRed10(pool: ZhaomuCVO): boolean {
    return pool.f_getTenFreeCd() === 0 || !!pool.$_loss2Item?.f_isEnough() || !!pool.$_loss2Item2?.f_isEnough();
  }
  f_isTypeShowRed(type: number): boolean {
    const table = GameManager.cvo.f_getZhaomu();
    return table.f_zhaomuCvos.some((pool) => pool.$_type === type && this.f_isShowRed(pool));
  }
}
