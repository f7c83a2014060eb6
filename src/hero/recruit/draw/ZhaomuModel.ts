import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { isAsked } from '../../../core/net/message';
import { models } from '../../../core/registry/models';
import { RoleEvent } from '../../../core/role/RoleEvent';
import { SaveDataUtil } from '../../../core/save/SaveDataUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { isUnasked, setUnasked } from '../../../core/ui/spend';
import { ViewId } from '../../../core/ViewId';
import { BaseModel_T, type Reds } from '../../../framework/BaseModel_T';
import { EventFunManager } from '../../../framework/EventFunManager';
import { InvalidationType_T } from '../../../framework/InvalidationType_T';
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
import { DrawType, ZhaomuEvent } from './ZhaomuConst';

/** What the server knows of the player's draws, what he drew last, and the red dots that follow from it. */
export class ZhaomuModel extends BaseModel_T {
  /** By the pools' ids. */
  declare $_infoObj: Map<number, ZhaomuPoolInfo>;
  declare $_score: number;
  /** The score boxes that are claimed. */
  declare $_boxGainObj: KeysObject<number, number>;

  declare $_zhaomuResult: ItemsModelInfo[];
  /** What was bought with the last draw: items and counts. */
  declare $_buyGains: [item: number, count: number][];
  /** The last result is one hero's. */
  declare $_isOnce: boolean;
  declare $_showIndex: number;
  /** The pool that the screen shows: the draw after a result repeats it. */
  declare $_zhaomuCVO: ZhaomuCVO | null;

  declare $_campType: number;
  declare $_isCampSelected: boolean;
  /** What has paid for the last draw, of `DrawType`. */
  declare lastDraw: number;

  /** The hero to whom a swap was offered, what he is, and what he could become; 0 for none. */
  declare $_dxHeroId: number;
  declare $_dxHeroBase: number;
  declare $_dxNewBase: number;
  declare private dxSelected: number;

  // The hero book: the camp that it shows, 0 for all, and how far its list is scrolled
  declare f_heroBookIndex: number;
  declare f_heroBookScrollV: number;
  /** The cards whose rewards wait, of the page drawn last. */
  declare $_heroBookActiveIdArrTemp: number[];
  /** Those that a hero's own screen steps through, and where it stands. */
  declare $_heroBookActiveIdArr: number[];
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
    this.lastDraw = DrawType.FREE;
    this.$_dxHeroId = 0;
    this.$_dxHeroBase = 0;
    this.$_dxNewBase = 0;
    this.dxSelected = 0;
    this.f_heroBookIndex = 0;
    this.f_heroBookScrollV = 0;
    this.$_heroBookActiveIdArr = [];
    this.$_heroBookActiveIdArrTemp = [];
    this.$_heroBookActiveSelectIndex = 0;
    const { $_roleDispatcher } = models;
    EventFunManager.f_addFun($_roleDispatcher, RoleEvent.$_UPDATE_CHARGE_ALL, this.f_invalidRed, this);
    EventFunManager.f_addFun(models.f_getFriend(), FriendEvent.$_FRIEND_XIN_NUM, this.f_invalidRed, this);
  }
  /** The player wants to draw for diamonds without a question for the rest of the day. */
  get $_isDailyTips(): boolean {
    return isUnasked('recruit');
  }
  set $_isDailyTips(isChecked: boolean) {
    setUnasked('recruit', isChecked);
  }
  /** After every login, not only the first of a run. */
  override f_afterLogin(): void {
    this.f_invalidRed();
  }

  // Pools

  /** What the server has not told of is as new. */
  f_getInfo(pool: number): ZhaomuPoolInfo {
    const known = this.$_infoObj.get(pool);
    if (known) return known;
    const info = new ZhaomuPoolInfo({ id: pool });
    this.$_infoObj.set(pool, info);
    return info;
  }
  /** One of a batch is announced with the whole. */
  f_readInfo(info: ZhaomuPoolInfo, isBatch = false): void {
    this.$_infoObj.set(info.id, info);
    if (!isBatch) this.f_setInfoObj(null, true);
  }
  f_setInfoObj(infos: Map<number, ZhaomuPoolInfo> | null, notify = false): void {
    if (infos) this.$_infoObj = infos;
    if (!notify) return;
    this.raise(ZhaomuEvent.$_UPDATE_INFO);
    this.f_invalidRed();
  }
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

  // The score of draws

  get f_score(): number {
    return this.$_score;
  }
  set f_score(v: number) {
    this.$_score = v;
    this.raise(ZhaomuEvent.$_UPDATE_SCORE);
    this.f_invalidRed();
  }
  f_updBoxGainObj(boxes: readonly number[]): void {
    this.$_boxGainObj = new KeysObject();
    for (const box of boxes) this.$_boxGainObj.f_put(box, box);
  }
  f_isBoxGot(box: number): boolean {
    return this.$_boxGainObj.f_contains(box);
  }
  /** A box has been claimed; `itemBase` is what was chosen from it. */
  f_gainBox(box: number, _itemBase: number, gains: readonly [item: number, count: number][]): void {
    this.$_boxGainObj.f_put(box, box);
    this.raise(ZhaomuEvent.$_UPDATE_BOX_GAIN);
    this.f_invalidRed();
    const items = gains.map(([f_base_id, $_quantity]) => ItemsModelInfo.from({ f_base_id, $_quantity }));
    if (items.length) open(ViewId.GONG_XI_HUO_DE, items);
  }

  /** Who taps twice wants one draw. */
  get f_isWaiting(): boolean {
    return isAsked(ZhaomuOperateCMD) || isAsked(ZhaomuDxOperateCMD);
  }

  // Results

  get f_zhaomuResult(): ItemsModelInfo[] {
    return this.$_zhaomuResult;
  }
  /** A draw opens the reveal, in place of what is left of the one before. */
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
  /** Heroes who are worth a moment. The others pass on small cards. */
  f_isShowBigCard(entry: ItemsModelInfo | null | undefined): boolean {
    return !!entry?.f_heroCVO && entry.f_isHeroGroup() && entry.f_quality >= QualityConst.$_ORANGE;
  }
  /** The reveal is over. */
  f_showResultView(list: ItemsModelInfo[]): void {
    const [entry] = list;
    if (list.length > 1) open(ViewId.ZHAOMU_TEN_RESULT, list);
    else if (entry?.f_isHeroGroup()) open(ViewId.ZHAOMU_ONE_RESULT, entry);
    else if (entry) open(ViewId.GONG_XI_HUO_DE, [entry]);
    Manager_T.$_view.f_hide(ViewId.ZHAOMU_RESULT);
  }

  // The swap of heroes

  /** The hero picked on its screen, 0 for none. */
  get f_dxSelectId(): number {
    return this.dxSelected;
  }
  set f_dxSelectId(v: number) {
    this.dxSelected = v;
    this.raise(ZhaomuEvent.$_DX_SELECTED);
  }
  /** A swap is offered, or with no hero settled. */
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
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  override get reds(): Reds {
    return {
      [RedId.RECRUITING]: () => this.f_isZhaomuRed(),
      [RedId.TARGETED_RECRUITING]: () => GameManager.cvo.f_getDxZhaomu().f_price?.f_isEnough(),
      [RedId.RECRUITING_TIP]: () => this.f_isFreeDue(),
    };
  }
  /** The hall and its tabs show it, too. */
  f_onFreeCdEnd(): void {
    this.f_setInfoObj(null, true);
  }
  /** Somebody can be had for nothing. It is asked again when the next free draw is due. */
  f_isFreeDue(): boolean {
    const pools = GameManager.cvo.f_getZhaomu().f_zhaomuCvos;
    const waits = pools.flatMap((pool) => [pool.f_getFreeCd(), pool.f_getTenFreeCd()]);
    const next = Math.min(...waits.filter((wait) => wait > 0));
    if (next < Number.POSITIVE_INFINITY) {
      Manager_T.$_render.f_add(this.f_onFreeCdEnd, this, next * 1000, 1, null, true);
    }
    return waits.includes(0);
  }
  /** Something waits here. */
  f_isZhaomuRed(): boolean {
    const table = GameManager.cvo.f_getZhaomu();
    const charged = models.$_role?.f_chargeAll ?? 0;
    if (charged >= (table.f_getLabel(ZhaomuLabel.BOX_RED)?.f_getNumber() ?? 0)) {
      const waits = table.f_boxCvos.some((box) => this.f_score >= box.f_getNeedScore() && !this.f_isBoxGot(box.id));
      if (waits) return true;
    }
    return table.f_zhaomuCvos.some((pool) => this.f_isShowRed(pool));
  }
  f_isShowRed(pool: ZhaomuCVO): boolean {
    return this.f_isShowRed1(pool) || this.f_isShowRed10(pool);
  }
  /** One hero can be had for nothing, for hearts or for an item. */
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
