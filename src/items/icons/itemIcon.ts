import { SceneType } from '../../battle/flow/SceneType';
import { GainLossVO } from '../../core/config/GainLossVO';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { ComponentPart, Effect } from '../../core/ui/componentParts';
import { custom, Group, Image, type Part, Scroller, type Values } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { HoldingsEvent, holdings } from '../../framework/holdings';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemsConst } from '../stores/ItemsConst';
import { ItemsModelInfo } from '../stores/ItemsModelInfo';
import { BaseDiamond, type ItemEntry } from './BaseDiamond';
import { Diamond } from './Diamond';
import { RewardDiamond } from './RewardDiamond';

/** Pixels by which marks extend beyond the edges of the icon. */
const MARK_MARGIN = 8;
const BADGE_OFFSET = { x: -4, y: -6 };
/** Distance of an effect from the left and the top edge of a reduced icon (`GainRow.isReduced`) in its normal size. */
const REDUCED_EFFECT_OFFSET = 48;

/** The icon of an item. A tap opens the item's tip. */
export class ItemIcon extends ComponentPart<Diamond> {
  /** If true, heroes and equipment have no amount. */
  hidesHeroCount = false;
  /** Smallest amount that is shown. */
  minCount = 2;
  /** If false, the level and the refinement of an owned item are hidden. */
  hasLevel = true;
  /** If false, the needed amount of a cost is shown in full, such as 250000 instead of 25万. */
  shortensNeed = true;
  #item: ItemEntry | null = null;
  #cost: GainLossVO | null = null;
  #hasTip = true;
  #hasInfoTip = false;
  #isMissing = false;
  #gray = false;
  #light: string | boolean = false;
  #hasTag = false;
  #isLent = false;
  #badge: Image | null = null;

  /** The item: a reward or cost, an owned item, a table row, an id, or an id with a count. Null shows an empty icon. */
  get item(): ItemEntry | null {
    return this.#item;
  }
  set item(v: ItemEntry | null | undefined) {
    this.#item = v ?? null;
    this.#cost = null;
    this.followHoldings();
    this.updateComponent();
  }
  /**
   * A cost. The icon shows the owned and the needed amount. If the player has too few, a tap shows where to get more.
   */
  get cost(): GainLossVO | null {
    return this.#cost;
  }
  set cost(v: GainLossVO | null | undefined) {
    this.#item = v ?? null;
    this.#cost = v ?? null;
    this.followHoldings();
    this.updateComponent();
  }
  /** If true, which is the default, a tap opens the item's tip. */
  get hasTip(): boolean {
    return this.#hasTip;
  }
  set hasTip(v: boolean) {
    this.#hasTip = v;
    this.updateComponent();
  }
  /**
   * Two functions can open the tip of an item that the player does not own: see `tips/showItemInfoTips.ts`. If true, a
   * tap calls `showItemInfoTips`, otherwise `showRowTips`.
   */
  get hasInfoTip(): boolean {
    return this.#hasInfoTip;
  }
  set hasInfoTip(v: boolean) {
    this.#hasInfoTip = v;
    this.updateComponent();
  }
  /** If true, a tap shows where to get the item. */
  get isMissing(): boolean {
    return this.#isMissing;
  }
  set isMissing(v: boolean) {
    this.#isMissing = v;
    this.updateComponent();
  }
  get gray(): boolean {
    return this.#gray;
  }
  set gray(v: boolean) {
    this.#gray = v;
    this.updateComponent();
  }
  /** Light over the icon: the name of its picture, true for the default picture, or false for no light. */
  get isLit(): string | boolean {
    return this.#light;
  }
  set isLit(v: string | boolean) {
    this.#light = v;
    this.updateComponent();
  }

  /** If true, a tag marks heroes who are in the line-up or assist it, and other items while they are worn. */
  get hasTag(): boolean {
    return this.#hasTag;
  }
  set hasTag(v: boolean) {
    this.#hasTag = v;
    this.updateComponent();
  }

  /** If true, the hero is marked as lent by another player. */
  get isLent(): boolean {
    return this.#isLent;
  }
  set isLent(v: boolean) {
    this.#isLent = v;
    this.updateComponent();
  }

  protected createComponent(): Diamond {
    return Manager_T.$_pool.f_create(this.hidesHeroCount ? RewardDiamond : Diamond);
  }
  protected applyProperties(icon: Diamond): void {
    icon.f_clear();
    this.drawBadge();
    const { explicitWidth: width, explicitHeight: height } = this;
    const scale = width >= 0 ? width / BaseDiamond.W : height >= 0 ? height / BaseDiamond.H : 1;
    icon.f_setSize(BaseDiamond.W * scale, BaseDiamond.H * scale);
    if (!this.#item) return;
    icon.f_setCount(1, null, this.shownFrom);
    if (this.#item instanceof ItemsModelInfo) {
      icon.f_info = this.#item;
      icon.$_roleName = this.#item.$_playerName;
    } else icon.f_setUIData(this.#item);
    icon.f_hideQh = icon.f_hideJl = !this.hasLevel;
    icon.f_isItemTips = this.#isMissing;
    icon.hasRowTip = !this.#hasInfoTip && !(this.#item instanceof ItemsModelInfo);
    if (this.#cost) this.drawCost(icon, this.#cost);
    icon.f_isShowTip = this.#hasTip;
    icon.f_isShowTag = this.#hasTag;
    icon.$_isShowHelpImg = this.#isLent;
    if (this.#gray) icon.f_gray = true;
    if (this.#light) icon.f_drawItemGl(true, this.#light === true ? undefined : this.#light);
  }
  /** Smallest amount shown for the current item. Table rows and ids have no amount; owned heroes and equipment are single. */
  private get shownFrom(): number {
    const item = this.#item;
    if (item instanceof ItemsModelInfo) {
      const group = item.cvo?.$_group;
      const isSingle = group === ItemsConst.$_GROUP_HERO || group === ItemsConst.$_GROUP_EQUIP;
      return isSingle ? Math.max(this.minCount, 2) : this.minCount;
    }
    return item instanceof GainLossVO || Array.isArray(item) ? this.minCount : Number.MAX_SAFE_INTEGER;
  }
  protected override acquire(): void {
    super.acquire();
    this.followHoldings();
  }
  protected override releaseComponent(): void {
    EventFunManager.f_removeFunAll2(this);
    super.releaseComponent();
  }
  /** Redraws a cost whenever the player's items or money change. */
  private followHoldings(): void {
    EventFunManager.f_removeFunAll2(this);
    if (!this.#cost || !this.component) return;
    EventFunManager.f_addFun(holdings, HoldingsEvent.$_CHANGE, this.redrawCost, this);
  }
  private redrawCost(): void {
    if (this.component && this.#cost) this.drawCost(this.component, this.#cost);
  }
  /** Shows the badge in the corner of the icon if the reward names its picture in `$_showUpIcon`. */
  private drawBadge(): void {
    const source = this.#item instanceof GainLossVO && this.#item.$_showUpIcon;
    this.#badge?.removeFromParent();
    this.#badge = source ? this.addChild(Object.assign(new Image(), { source, ...BADGE_OFFSET })) : null;
  }
  private drawCost(icon: Diamond, cost: GainLossVO): void {
    const isEnough = cost.f_isEnough();
    const held = isEnough ? '{0}' : HtmlUtil_T.f_addColorTag('{0}', GameColor.$_RED);
    const needed = this.shortensNeed ? GameUtil.f_getNumShortStr3(cost.num) : cost.num;
    icon.f_setCount(cost.f_selfCount, `${held}/${needed}`, 0);
    // A centred text that is wider than the icon extends beyond it equally on both sides.
    icon.f_setCountAlign('center');
    icon.f_isItemTips = !isEnough;
  }
}

/** A row of rewards. It can be scrolled if the rewards are wider than the row. */
export class GainRow extends Group {
  /**
   * If true, heroes and equipment have no amount, the icons have `hasInfoTip`, and icons that are created during the
   * guide or in the endless trial open no tips.
   */
  isReduced = false;
  /** Smallest amount that is shown on the icons. */
  minCount = 0;
  /** If false, the icons hide the levels of owned items. */
  hasLevel = true;
  /** Distance of an effect from the left edge of an icon in its normal size. */
  effectX = BaseDiamond.W / 2;
  #items: readonly ItemEntry[] = [];
  #iconWidth = BaseDiamond.W;
  #icons: ItemIcon[] = [];
  #effects: readonly string[] = [];
  #effectParts: Effect[] = [];
  #scroller: Scroller | null = null;

  constructor() {
    super();
    this.gap = 14;
  }
  get items(): readonly ItemEntry[] {
    return this.#items;
  }
  set items(v: readonly ItemEntry[] | null | undefined) {
    this.#items = v ?? [];
    this.draw();
  }
  /** Names of effects over the rewards, in the same order. An empty string means no effect. */
  get effects(): readonly string[] {
    return this.#effects;
  }
  set effects(v: readonly string[] | null | undefined) {
    this.#effects = v ?? [];
    this.drawEffects();
  }
  get iconWidth(): number {
    return this.#iconWidth;
  }
  set iconWidth(v: number) {
    this.#iconWidth = v;
    this.draw();
  }
  /** The icons in the order of the rewards, for views that add something to them. */
  get icons(): readonly ItemIcon[] {
    return this.#icons;
  }

  private draw(): void {
    for (const icon of this.#icons.splice(this.#items.length)) icon.removeFromParent();
    const step = this.#iconWidth + this.gap;
    const length = this.#items.length * step - this.gap;
    const height = (this.#iconWidth * BaseDiamond.H) / BaseDiamond.W;
    const width = this.explicitWidth >= 0 ? this.explicitWidth : length;
    const isLong = length > width;
    const parent = isLong ? this.showScroller(length, width, height) : this;
    if (!isLong && this.#scroller) this.#scroller.visible = false;
    const indent = { left: 0, center: (width - length) / 2, right: width - length }[this.align];
    const left = isLong ? MARK_MARGIN : Math.floor(indent);
    for (const [i, item] of this.#items.entries()) {
      const icon = this.#icons[i] ?? this.createIcon();
      this.#icons[i] = icon;
      Object.assign(icon, { x: left + i * step, y: isLong ? MARK_MARGIN : 0, width: this.#iconWidth, height });
      icon.item = item;
      if (icon.parent !== parent) parent.addChild(icon);
    }
    this.drawEffects();
  }
  private createIcon(): ItemIcon {
    const icon = Object.assign(new ItemIcon(), { minCount: this.minCount, hasLevel: this.hasLevel });
    if (!this.isReduced) return icon;
    const { f_isBattle, $_curType } = models.f_getBattle();
    const isInTrial = f_isBattle && $_curType === SceneType.$_NSHILIAN;
    const hasTip = !isInTrial && !models.f_getGuide().f_isInGuiding;
    return Object.assign(icon, { hidesHeroCount: true, hasInfoTip: true, hasTip });
  }
  private drawEffects(): void {
    for (const effect of this.#effectParts.splice(0)) effect.removeFromParent();
    for (const [i, icon] of this.#icons.entries()) {
      if (!this.#effects[i]) continue;
      const effect = new Effect();
      effect.effect = this.#effects[i];
      effect.touchChildren = false;
      const scale = this.#iconWidth / BaseDiamond.W;
      effect.scaleX = effect.scaleY = scale;
      icon.parent?.addChild(effect);
      const offset = this.isReduced ? REDUCED_EFFECT_OFFSET * scale : undefined;
      Object.assign(effect, { x: icon.x + (offset ?? this.effectX * scale), y: icon.y + (offset ?? icon.height / 2) });
      this.#effectParts.push(effect);
    }
  }
  /**
   * Returns the content group of the scroller. `length` is the width of all icons, `width` the visible width. The
   * scroller is larger by `MARK_MARGIN` on each side, so that it does not cut off the marks of the icons.
   */
  private showScroller(length: number, width: number, height: number): Group {
    this.#scroller ??= this.addChild(new Scroller());
    const scroller = this.#scroller;
    Object.assign(scroller, {
      x: -MARK_MARGIN,
      y: -MARK_MARGIN,
      width: width + 2 * MARK_MARGIN,
      height: height + 2 * MARK_MARGIN,
      visible: true,
    });
    scroller.scrollPolicyH = 'on';
    scroller.scrollPolicyV = 'off';
    scroller.viewport.contentWidth = length + 2 * MARK_MARGIN;
    scroller.viewport.scrollH = 0;
    return scroller.viewport;
  }
}

export const itemIcon = (set?: Values<ItemIcon>): Part<ItemIcon> => custom(ItemIcon, set);
export const gainRow = (set?: Values<GainRow>): Part<GainRow> => custom(GainRow, set);
