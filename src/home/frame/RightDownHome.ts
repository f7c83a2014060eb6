import { FftsEvent } from '../../charge/pushed/FftsConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { clearParts } from '../../framework/ui/layered/View_T';
import { BaseHome } from './BaseHome';
import { expiredSources } from './expired';
import { RightDownItem } from './RightDownItem';

/** Horizontal distance between the left edges of two items. */
const ITEM_DISTANCE = 85;
const EXPIRED_ICON_SIZE = 76;
const EXPIRED_LABEL = { width: 92, height: 25 };
/** Distance between the top of the row and the lower edge of the screen. */
const DISTANCE_FROM_BOTTOM = 955;
/** Replaces `DISTANCE_FROM_BOTTOM` while `LeftCenterHome` is visible, because that part is below the row. */
const RAISED_DISTANCE_FROM_BOTTOM = 1055;
/** Minimum y position. On short screens the row would otherwise overlap the bar at the top. */
const MIN_Y = 160;

/**
 * A row of pictures at the left edge of the home screen: personal offers, and cards and privileges that have expired.
 * The class name says "right", but the row is on the left.
 */
export class RightDownHome extends BaseHome {
  declare $_items: RightDownItem[];
  declare $_fftsAim: Animation_T | null;
  /** Ring around the offer icon, to draw attention to it. */
  declare $_quanAim: Animation_T | null;
  declare private isRaised: boolean;

  constructor() {
    super();
    for (const { model, event } of expiredSources) EventFunManager.f_addFun(model(), event, this.f_checkExpired, this);
    this.f_checkExpired();
    const offers = models.f_getFufeits();
    const { $_INFO, $_SHOWEFF, $_UPDATE_FFTS_LOCAL_UP, $_UPDATE_FFTS_LOCAL_DOWN } = FftsEvent;
    EventFunManager.f_addFun(offers, $_INFO, this.f_checkShowFfts, this);
    EventFunManager.f_addFun(offers, $_SHOWEFF, this.f_checkShowFfts, this);
    EventFunManager.f_addFun(offers, $_UPDATE_FFTS_LOCAL_UP, this.f_onUp, this);
    EventFunManager.f_addFun(offers, $_UPDATE_FFTS_LOCAL_DOWN, this.f_onDown, this);
    // The server reports a running offer before the home screen exists.
    this.f_checkShowFfts();
  }
  override f_start(): void {
    super.f_start();
    this.$_items = [];
    this.$_fftsAim = this.$_quanAim = null;
    this.isRaised = false;
  }

  f_checkExpired(): void {
    const isExpired = ({ $_type }: RightDownItem) => $_type === RightDownItem.EXPIRED;
    for (const item of this.$_items.filter(isExpired)) item.f_dispose(true);
    this.$_items = this.$_items.filter((item) => !isExpired(item));
    for (const { image, view, id } of expiredSources.flatMap(({ list }) => list())) {
      const item = new RightDownItem(RightDownItem.EXPIRED, id, view);
      item.f_initIcon(image, EXPIRED_ICON_SIZE, EXPIRED_ICON_SIZE);
      item.f_initTips(-8, 50);
      item.$_tips?.f_setSize(EXPIRED_LABEL.width, EXPIRED_LABEL.height);
      if (item.$_icon) this.f_addChild(item.$_icon, this.$_uiLayer);
      if (item.$_tips) this.f_addChild(item.$_tips, this.$_txtLayer);
      this.$_items.push(item);
    }
    this.f_layoutItems();
  }
  f_checkShowFfts(): void {
    const offers = models.f_getFufeits();
    const isOpen = offers.f_isOpen();
    const offerItem = this.$_items.find(({ $_type }) => $_type === RightDownItem.$_TYPE_FFTS);
    if (isOpen && !offerItem) {
      const item = new RightDownItem(RightDownItem.$_TYPE_FFTS, 0);
      item.f_initIcon('ffts_main_icon_png', 78, 86, 3, -8);
      // Only the animation is visible; the transparent picture takes the taps.
      if (item.$_icon) this.f_addChild(item.$_icon, this.$_uiLayer).alpha = 0;
      this.$_items.unshift(item);
    } else if (!isOpen && offerItem) {
      offerItem.f_dispose(true);
      this.$_items = this.$_items.filter((item) => item !== offerItem);
    }
    if (isOpen) {
      this.$_fftsAim ??= this.effect('ffts_eff');
      this.$_quanAim ??= this.effect('guide_eff');
    }
    if (this.$_fftsAim) this.$_fftsAim.visible = isOpen;
    if (this.$_quanAim) this.$_quanAim.visible = isOpen && offers.$_isShow;
    this.f_layoutItems();
  }
  private effect(name: string): Animation_T {
    const effect = GameManager.$_animation.f_createEffect(name, false);
    effect.touchEnabled = effect.touchChildren = false;
    return this.f_addChild(effect, this.$_txtLayer);
  }
  f_layoutItems(): void {
    for (const [i, item] of this.$_items.entries()) {
      item.f_move(i * ITEM_DISTANCE, 0);
      if (item.$_type !== RightDownItem.$_TYPE_FFTS) continue;
      this.$_fftsAim?.f_move(item.x + 38, item.y + 36);
      this.$_quanAim?.f_move(item.x + 38, item.y + 40);
    }
  }

  f_onUp(): void {
    this.isRaised = true;
    this.f___doResize();
  }
  f_onDown(): void {
    this.isRaised = false;
    this.f___doResize();
  }
  override f___resize(_width: number, height: number): void {
    const distance = this.isRaised ? RAISED_DISTANCE_FROM_BOTTOM : DISTANCE_FROM_BOTTOM;
    this.f_move(10, Math.max(MIN_Y, height - distance));
  }

  protected override release(): void {
    EventFunManager.f_removeFunAll2(this);
    // The pictures are children of this part and are released with it.
    for (const item of this.$_items) item.f_dispose(false);
    this.$_items = [];
    super.release();
    clearParts(this, '$_fftsAim', '$_quanAim');
  }
}
