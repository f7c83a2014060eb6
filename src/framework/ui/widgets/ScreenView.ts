import { GameManager } from '../../../core/GameManager';
import { Manager_T } from '../../Manager_T';
import { EUIView_T } from './EUIView_T';

/**
 * Base of the screens that open over others, by their number or as tips: it shows itself in the middle of its sub-layer
 * and is released when it is closed.
 *
 * ```ts
 * export class ArenaRankView extends skinned(ScreenView)<typeof ArenaRankViewSkin> {
 *   declare $_head: HeadIcon2;
 *
 *   constructor() {
 *     super('arena', 'ArenaRankViewSkin', LayerSubIndex_T.$_UI_ALERT);
 *   }
 *   override f_configUI(): void {
 *     super.f_configUI();
 *     this.$_head = this.own(Manager_T.$_pool.f_create(HeadIcon2));
 *     this.f_addViewChild(this.$_head);
 *     this.button(() => Manager_T.$_view.f_hide(ViewId.ARENA_RANK), this.$_closeBack, this.$_closeLabel);
 *   }
 * }
 * ```
 */
export class ScreenView extends EUIView_T {
  declare private readonly subLayer: number;

  /** The skin by its group and name, the sub-layer by `LayerSubIndex_T`. */
  constructor(skinGroup: string, skin: string, subLayer: number) {
    super();
    this.subLayer = subLayer;
    this.skinName = GameManager.$_path.f_getSkinName(skinGroup, skin);
    this.touchChildren = true;
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /** Gives the screen its place: when it shows, and whenever the size of the stage changes. */
  f_resize(): void {
    Manager_T.$_stage.f_layoutCenter(this);
    Manager_T.$_stage.f_updateScale(this);
  }

  // What the view manager asks

  // biome-ignore lint/suspicious/noExplicitAny: each screen takes its own arguments
  f_show(..._args: any[]): void {
    Manager_T.$_layer.f_addUI(this.subLayer, this);
    this.f_resize();
  }
  /** The flag is set by a tap beside the screen, which some refuse. */
  f_hide(_flag = false): boolean {
    this.f_dispose();
    return true;
  }
  /** None: going back does not open it again. */
  f_getBackData(): unknown[] | null {
    return null;
  }
}
