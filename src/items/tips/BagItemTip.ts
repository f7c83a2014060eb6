/*
 * Turns a bag entry into a tip whose button can use, combine or redirect, on top of the text and
 * source list that `ItemTip` draws. Setting the data triggers a draw, which first works out the
 * highest count, then picks the action while the layout runs, and places the buttons between the
 * description and the sources. The action decides only what is visible; a tap goes through
 * `f_useItem`, which examines the table row again and passes the work to controls or a screen.
 * Both paths rely on `$_info` for the owned entry and on `$_cvo` for its table row.
 */
import { OpenCVO } from '../../core/config/OpenCVO';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { skinned } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { PetDressConst } from '../../growth/pets/PetDressConst';
import { GuideConst } from '../../home/guide/GuideConst';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsModelInfo } from '../stores/ItemsModelInfo';
import type { ItemsCVO } from '../stores/tables';
import { askForCharge } from './askForCharge';
import { ItemTip } from './ItemTip';
import { BagItemTipSkin } from './skins';

const NO_ACTION = 0;
const BUTTON_HEIGHT = 50;

/** Action of the button: `NO_ACTION`, or one of the constants of `BagItemTip`. */
type Action = 0 | 1 | 2 | 3;

/** Tip of an item in the bag, with a button to use it once or several times, combine it or open its screen. */
export class BagItemTip extends skinned(ItemTip, BagItemTipSkin) {
  /** Combines fragments. */
  static readonly $_HECHENG = 1;
  /** Uses one item. */
  static readonly $_USE_SINGLE = 2;
  /** Uses as many items as the player chooses. */
  static readonly $_USE_MUL = 3;

  $_info: ItemsModelInfo | null = null;
  /**
   * Set anew by `f_drawTipSize` in each draw, so it describes the current item only after the
   * draw.
   */
  $_useType: Action = NO_ACTION;
  /** Highest number that the player can use or combine at once. */
  $_maxCount = 1;
  /** Number that the player has chosen. */
  private $_curCount = 1;
  /**
   * `f_configUI` creates the four buttons. `declare` emits no initial value that could overwrite
   * them.
   */
  declare $_btnSingle: EUIButton;
  declare $_btnSub: EUIButton;
  declare $_btnAdd: EUIButton;
  declare $_btnMax: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    const { $_btnSingleBack, $_btnSingleLabel1, $_btnSingleLabel2 } = this;
    this.$_btnSingle = this.button(
      () => this.f_useItem(this.f_curCount),
      $_btnSingleBack,
      $_btnSingleLabel1,
      $_btnSingleLabel2,
    );
    this.$_btnSub = this.stepper(-1, this.$_btnSubBack, this.$_btnSubLabel);
    this.$_btnAdd = this.stepper(1, this.$_btnAddBack, this.$_btnAddLabel);
    this.$_btnMax = this.button(
      () => {
        this.f_curCount = this.$_maxCount;
      },
      this.$_btnMaxBack,
      this.$_btnMaxLabel,
    );
  }
  /**
   * Only the upper bound is applied here; the setter of `f_curCount` handles the lower one. With a
   * maximum of 5, a step of -1 from 1 gives min(5, 0) = 0, which the setter raises to 1.
   */
  private stepper(step: number, ...parts: Parameters<EUIButton['f_initialize']>): EUIButton {
    return this.repeatingButton(
      () => {
        this.f_curCount = Math.min(this.$_maxCount, this.f_curCount + step);
      },
      ...parts,
    );
  }

  f_setInfoData(info: ItemsModelInfo, count = 1, position = 0): void {
    // The same object is not drawn again, even if `count` or `position` differs.
    if (info === this.$_info) return;
    this.$_info = info;
    this.$_curCount = Math.max(1, count);
    if (info.cvo) super.f_setCvoData(info.cvo, info.$_quantity, position);
  }
  /**
   * The cast is unchecked: callers must pass a bag entry here, not the table row that `ItemTip`
   * accepts.
   */
  override f_setData(info: unknown, count = 1, position = 0): void {
    this.f_setInfoData(info as ItemsModelInfo, count, position);
  }
  protected override get itemId(): number {
    return this.$_info?.f_base_id ?? 0;
  }

  get f_curCount(): number {
    return this.$_curCount;
  }
  set f_curCount(v: number) {
    // The count never drops below 1, while the text is also capped at `$_maxCount`.
    this.$_curCount = v > 0 ? v : 1;
    this.$_cntTxt.text = `${Math.min(this.$_curCount, this.$_maxCount)}`;
  }

  // Choosing the action

  override f_drawData(): void {
    const { $_info: info, $_cvo: cvo } = this;
    if (!info || !cvo) return;
    this.$_maxCount = this.$_count;
    if (cvo.f_useCnt > 0) {
      const left = models.f_getItems().f_leftUseCnt(cvo.id);
      // The daily limit and the owned quantity both cap the count: 3 uses left and 10 owned give
      // 3. With no uses left the result is still 1.
      this.$_maxCount = Math.max(1, Math.min(left, info.$_quantity));
    }
    if (isFragment(cvo)) this.$_maxCount = info.f_hechengCount;
    // Needs the final `$_maxCount`, because it calls `f_drawTipSize`, which copies that value into
    // the chosen count. It also sets `$_useType`, so the guide check has to follow it.
    super.f_drawData();
    if (this.$_useType === BagItemTip.$_HECHENG) this.f_checkShowGuide();
  }
  private actionFor(cvo: ItemsCVO): Action {
    // Fragments that do not yet suffice for one item get no button, so the tip then shows just
    // text and sources.
    if (isFragment(cvo)) return this.$_info?.f_hechengCount ? BagItemTip.$_HECHENG : NO_ACTION;
    if (cvo.$_usable) return cvo.$_multiUseable ? BagItemTip.$_USE_MUL : BagItemTip.$_USE_SINGLE;
    return opensScreen(cvo) ? BagItemTip.$_USE_SINGLE : NO_ACTION;
  }

  override f_drawTipSize(): void {
    this.$_useType = this.$_cvo ? this.actionFor(this.$_cvo) : NO_ACTION;
    const canChooseCount = this.$_useType === BagItemTip.$_USE_MUL || this.$_useType === BagItemTip.$_HECHENG;
    const hasAction = this.$_useType !== NO_ACTION;
    for (const part of [this.$_lineImg, this.$_useLayer1, this.$_useLayer2, this.$_useLayer3]) part.visible = hasAction;
    for (const part of [this.$_useDescTxt, this.$_cntBack, this.$_cntTxt]) part.visible = canChooseCount;
    for (const button of [this.$_btnSub, this.$_btnAdd, this.$_btnMax]) button.f_visible = canChooseCount;
    this.$_btnSingleLabel1.visible = this.$_useType !== BagItemTip.$_HECHENG;
    this.$_btnSingleLabel2.visible = !this.$_btnSingleLabel1.visible;
    if (hasAction) this.placeButtons(canChooseCount);
    // Must come last: it puts the sources below `$_bottomY` and derives the height of the tip from
    // it, so the buttons must already have moved that edge down.
    super.f_drawTipSize();
  }
  /**
   * Moves `$_bottomY` past the buttons. From 200, the line lands at 220 and the edge at 241.
   * Without a count, the button is at 261 and the edge ends at 311. With one, the count row starts
   * at 266, the button is at 330 and the edge ends at 380.
   */
  private placeButtons(canChooseCount: boolean): void {
    this.$_lineImg.y = this.$_bottomY + 20;
    this.$_bottomY = this.$_lineImg.y + 21;
    if (!canChooseCount) {
      this.placeActionButton(this.$_bottomY + 20);
      this.$_bottomY += 20 + BUTTON_HEIGHT;
      return;
    }
    const y = this.$_bottomY + 25;
    this.$_btnSub.f_moveTo(this.$_btnSubBack.x, y);
    this.$_btnAdd.f_moveTo(this.$_btnAddBack.x, y);
    this.$_btnMax.f_moveTo(this.$_btnMaxBack.x, y);
    this.$_useDescTxt.y = y + 9;
    this.$_cntTxt.y = y + 9;
    this.$_cntBack.y = y + 2;
    this.placeActionButton(y + 64);
    this.$_bottomY = y + 114;
    // Each draw preselects the maximum, replacing the count passed to `f_setInfoData`, and
    // refreshes the number shown.
    this.f_curCount = this.$_maxCount;
  }
  private placeActionButton(y: number): void {
    this.$_btnSingle.f_moveTo(this.$_btnSingleBack.x, y);
  }

  // Running the action

  f_useItem(count: number): void {
    const { $_info: info, $_cvo: cvo } = this;
    if (!info || !cvo) return;
    // Checked before everything else, so an item that is usable but also has a screen opens that
    // screen, and `count` is ignored.
    if (opensScreen(cvo)) {
      const link = GameManager.cvo.f_getViewLink().f_getCvo(cvo.$_viewLinkId);
      // A closed screen leaves the tip visible.
      if (link && !link.f_isOpen(true)) return;
      Manager_T.$_view.f_hideAll();
      ViewLinkCVO.f_gotoTo(cvo.$_viewLinkId, null, ViewOpenType_T.$_NONE);
    } else if (isFragment(cvo)) {
      // Returns without the common `f_hide` below, since `f_checkHecheng` hides the tip itself,
      // and only if combining is unlocked.
      this.f_checkHecheng(count);
      return;
    } else if (cvo.$_group === ItemsConst.$_GROUP_RED_BAG && askForCharge(cvo)) return;
    else this.use(info, cvo, count);
    Manager_T.$_tip.f_hide();
  }
  /**
   * Titles and pet costumes only open their screens, so `count` matters just for selectable gifts
   * and the default case.
   */
  private use(info: ItemsModelInfo, cvo: ItemsCVO, count: number): void {
    switch (cvo.$_group) {
      case ItemsConst.$_GROUP_GIFT_SELECT:
        controls.$_bag.f_showItemGiftSelectView(info, count);
        break;
      case ItemsConst.$_GROUP_TITLE:
        controls.$_titleControl.f_showView(ViewOpenType_T.$_GOTO, cvo.f_titleId);
        break;
      case ItemsConst.$_GROUP_PET_DRESS:
        if (OpenCVO.f_isOpenOne(OpenCVO.$_PET_DRESS, true)) {
          const tab = [PetDressConst.$_TAB_DRESS, cvo.f_petDressId] as const;
          controls.$_bag.f_showPetDressPanel(tab, ViewOpenType_T.$_GOTO);
        }
        break;
      default:
        if (models.f_getItems().f_checkUse(info, true)) {
          controls.$_items.f_useItems(info.id, count, info.f_base_id);
        }
    }
  }
  f_checkHecheng(count: number): void {
    const guide = models.f_getGuide();
    if (!OpenCVO.f_isOpenOne(OpenCVO.$_HECHENG, true)) {
      guide.f_continueGuide(GuideConst.$_TYPE_ITEM_HECHENG);
      return;
    }
    // Looked up before the tip is hidden, because `itemId` reads `$_info`, which `f_dispose`
    // clears. Without a recipe, nothing is combined.
    const recipe = GameManager.cvo.f_getHecheng().f_getByClip(this.itemId);
    Manager_T.$_tip.f_hide();
    guide.f_checkHideGuide(GuideConst.$_TYPE_ITEM_HECHENG);
    if (recipe) controls.$_items.f_hecheng(recipe.$_itemBase, count);
  }

  override f_checkShowGuide(): void {
    super.f_checkShowGuide();
    const guide = models.f_getGuide();
    // The guided tap combines exactly one item, whatever count is selected.
    if (this.$_useType === BagItemTip.$_HECHENG && guide.f_toCheckShowGuide(GuideConst.$_TYPE_ITEM_HECHENG))
      guide.pointAt(this, this.$_btnSingleBack, () => this.f_useItem(1));
  }

  override f_dispose(): void {
    super.f_dispose();
    this.$_info = null;
  }
}

/**
 * `f_isClip` excludes spirit fragments, so their group is tested separately.
 */
function isFragment(cvo: ItemsCVO): boolean {
  return cvo.f_isClip || cvo.$_group === ItemsConst.$_GROUP_JINGLING_CLIP;
}
/** Returns true if the button only opens the screen on which the item is used. */
function opensScreen(cvo: ItemsCVO): boolean {
  return !!cvo.$_isPrompt && cvo.$_viewLinkId > 0;
}
