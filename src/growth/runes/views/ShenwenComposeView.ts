import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Component, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { FilterUtil_T } from '../../../framework/util/FilterUtil_T';
import { ShenwenEvent } from '../ShenwenConst';
import { ShenwenComposeItemSkin, ShenwenComposeSkin } from '../skins';
import { composeNeed } from './composeNeed';

/**
 * Pictures that show for which heroes a rune is: main role, ranged, support, warrior, tank. `f_getLocationByPos`
 * returns the 1-based index.
 */
const HERO_LABELS = [
  'label_shenwen_c_1_png',
  'label_shenwen_c_2_png',
  'label_shenwen_c_3_png',
  'label_shenwen_zhanshi2_png',
  'label_shenwen_tanke2_png',
];
/** Index of the main role's rune in `base_id`, which contains one rune of each kind. */
const MAIN_ROLE_INDEX = 2;
const GAP = 10;

/** Composes a rune of a kind that the player does not own. */
export class ShenwenComposeView extends skinned(ScreenView, ShenwenComposeSkin) {
  readonly staysClosed = true;
  /** True if the hero at `$_wearPos` puts on the new rune immediately. */
  $_isFromMainView = false;
  $_wearPos = 0;
  $_itemArr: ShenwenComposeItem[] = [];
  // Item and kind of the selected rune
  $_itemId = 0;
  $_pos = 0;
  /** Item of the rune that was requested from the server, 0 for none. */
  private requestedItem = 0;

  f_setData(isFromMainView = false, position = 0): void {
    this.$_isFromMainView = isFromMainView;
    this.$_wearPos = position;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_cancelBtn);
    this.button(this.f_go, this.$_goBtn);
    this.drawItems();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(models.f_getShenwen(), ShenwenEvent.$_UPDATE_SINGLE_INFO, this.f_compose);
  }

  private drawItems(): void {
    const { base_id } = GameManager.cvo.f_getShenwenConst().getInfo();
    const missing: ShenwenComposeItem[] = [];
    const owned: ShenwenComposeItem[] = [];
    for (const [i, id] of base_id.entries()) {
      const item = new ShenwenComposeItem();
      item.f_setData(id, !!models.f_getShenwen().f_shenwenInfoArr[i + 1]);
      const group = item.isOwned ? owned : missing;
      if (i === MAIN_ROLE_INDEX) group.unshift(item);
      else group.push(item);
      item.on(EventType.TOUCH_TAP, () => this.f_setSelect(id), this);
    }
    this.$_itemArr = [...missing, ...owned];
    for (const [i, item] of this.$_itemArr.entries()) {
      this.$_itemGroup.addChild(item);
      item.x = i * (item.width + GAP);
    }
    this.$_needGroup.visible = false;
    if (missing.length) this.f_setSelect(missing[0].$_itemId);
  }
  f_setSelect(id: number): void {
    for (const item of this.$_itemArr) item.f_setSelect(id);
    this.$_itemId = id;
    this.$_pos = GameManager.cvo.f_getShenwenBase().f_getInfo(id)?.$_index ?? 0;
    this.$_needGroup.visible = true;
    const need = composeNeed();
    this.$_needIcon.item = need.item;
    this.$_needLabel.html = need.html;
  }

  private f_go(): void {
    const model = models.f_getShenwen();
    if (!this.$_pos || model.f_shenwenInfoArr[this.$_pos]) {
      FloatMsg.f_show(word('shenwenIV26'));
      return;
    }
    const [cost] = GameManager.cvo.f_getShenwenQuality().f_getComposeCvo()?.$_material ?? [];
    if (cost && !cost.f_isEnough(true, true)) return;
    this.requestedItem = this.$_itemId;
    if (this.$_isFromMainView) {
      model.$_autoWearItem = this.$_itemId;
      model.$_autoWearPos = this.$_wearPos;
    }
    controls.$_shenwen.f_compose(this.$_pos);
    Manager_T.$_tip.f_hide();
  }
  /** Called when a rune has changed. If the player now owns the requested one, closes the dialog and shows the rune. */
  f_compose(): void {
    const { requestedItem: item } = this;
    if (!models.f_getShenwen().owned.some(({ $_itemId }) => $_itemId === item)) return;
    this.requestedItem = 0;
    this.close();
    open(ViewId.GONG_XI_HUO_DE, [[item, 1]]);
  }

  override f_dispose(): void {
    // If the player closes the dialog before the rune arrives, the hero does not put it on automatically.
    if (this.requestedItem) Object.assign(models.f_getShenwen(), { $_autoWearItem: 0, $_autoWearPos: 0 });
    for (const item of this.$_itemArr) item.removeFromParent();
    this.$_itemArr = [];
    super.f_dispose();
  }
}

/** A kind of rune that the player can select, unless he owns it. */
export class ShenwenComposeItem extends skinned(Component, ShenwenComposeItemSkin) {
  $_itemId = 0;
  isOwned = false;

  f_setData(id: number, isOwned: boolean): void {
    this.$_itemId = id;
    this.isOwned = isOwned;
    this.$_icon.item = id;
    this.$_posLabel.text = GameManager.cvo.f_getItem().f_getCvo(id)?.f_name ?? '';
    this.$_posImg.source = this.f_getPosRes(
      GameManager.cvo
        .f_getShenwenConst()
        .getInfo()
        .f_getLocationByPos(GameManager.cvo.f_getShenwenBase().f_getInfo(id)?.$_index ?? 0),
    );
    this.$_selectGou.visible = isOwned;
    this.$_selectImg.visible = false;
    this.touchEnabled = this.touchChildren = !isOwned;
    if (isOwned) FilterUtil_T.f_setGrayFilter(this);
  }
  f_setSelect(id: number): void {
    if (!this.isOwned) this.$_selectGou.visible = this.$_selectImg.visible = id === this.$_itemId;
  }
  f_getPosRes(heroes: number): string {
    return HERO_LABELS[heroes - 1] ?? HERO_LABELS[4];
  }
}
