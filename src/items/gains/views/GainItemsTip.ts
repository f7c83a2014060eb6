import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { getTimer, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { SceneEvent } from '../../../scene/scenes/SceneConst';
import type { ItemsModelInfo } from '../../stores/ItemsModelInfo';
import { askForCharge } from '../../tips/askForCharge';
import { GainItemsTipSkin } from '../skins';

const POSITION = { x: 400, y: 900 };
/** Milliseconds until the packet opens automatically. */
const AUTO_OPEN_MS = 15_000;
const SECOND = 1000;

/**
 * A small window for red packets that have just arrived. If the player does nothing, it opens them after 15 seconds.
 */
export class GainItemsTip extends skinned(ScreenView, GainItemsTipSkin) {
  /** The red packets: one item with a count. */
  $_info: ItemsModelInfo | null = null;
  /** Time when the packets are opened, in milliseconds since the engine started. */
  $_endTime = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_open, this.$_btnUseBack, this.$_btnUseTxt);
    this.button(this.f_close, this.$_btnCloseBack);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const scene = models.f_getScene();
    this.f_addE(scene, SceneEvent.$_UPD_SCENE_ID, () => {
      if (!scene.f_isShowMain) this.f_close();
    });
  }
  override f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_PANEL_DARK, this, 0);
    this.f_resize();
  }
  override f_resize(): void {
    const { $_stage } = Manager_T;
    // On wide screens the interface is scaled down, so the distance to the edge is scaled as well.
    this.f_move(POSITION.x, POSITION.y * $_stage.$_uiScale);
    $_stage.f_updateScale(this, false);
  }

  /** Shows new packets and restarts the countdown. */
  f_setData(info: ItemsModelInfo): void {
    this.$_info = info;
    this.$_icon.item = info;
    this.$_nameTxt.text = info.cvo?.f_name ?? '';
    this.$_endTime = getTimer() + AUTO_OPEN_MS;
    Manager_T.$_render.f_add(this.f_tick, this, SECOND, 0, null, true);
    this.f_tick();
  }
  f_tick(): void {
    const secondsLeft = (this.$_endTime - getTimer()) / SECOND;
    if (secondsLeft <= 0) this.f_open();
    else this.$_btnUseTxt.html = word('itemIV6', Math.ceil(secondsLeft));
  }
  /** Opens as many packets as the player may open today. If he must recharge first, asks him to do so. */
  f_open(): void {
    const items = models.f_getItems();
    // The player may have opened packets from the bag since this window appeared.
    const held = this.$_info && items.f_getBagItem(this.$_info.id);
    if (held?.cvo && !askForCharge(held.cvo)) {
      const count = Math.min(held.$_quantity, items.f_leftUseCnt(held.f_base_id));
      controls.$_items.f_useItems(held.id, Math.max(1, count), held.f_base_id);
    }
    this.f_close();
  }
  f_close(): void {
    this.close();
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_tick, this);
    this.$_info = null;
    super.f_dispose();
  }
}
