import { modes } from '../../../battle/flow/modes';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Label } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { EqmEvent } from '../../../hero/equipment/EqmConst';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { afterGains, afterGainsRemoved } from '../followUps';
import { GongxihuodeItem } from './GongxihuodeItem';

const { SIZE } = GongxihuodeItem;
const COLUMNS = 5;
const MAX_VISIBLE_ROWS = 3;
/** Height of the area in whose middle the items are. */
const AREA_HEIGHT = 370;
/** Milliseconds between the appearance of two items. */
const REVEAL_INTERVAL = 100;

/** The window of gained items. It shows what the player has just received, one item after the other. */
export class GongXiHuoDe extends BaseSuccView {
  override readonly staysClosed = false;
  /** The gained items, in the order in which they have been received. */
  $_infos: ItemEntry[] | null = null;
  /** If the items come from a battle, its type (`SceneType`). */
  $_sceneType: number | undefined;
  /** Data for the battle mode, which can add parts to this window. */
  $_extData: unknown = null;
  /** Number of items that have appeared. */
  $_revealed = 0;
  /** Whether other features wait for this window to close. */
  protected readonly f_isAwaited: boolean = true;
  /** Class of the cells that show the items. */
  protected readonly cell: typeof GongxihuodeItem = GongxihuodeItem;
  protected scroller: Scroller_TT | null = null;
  private grid: ScrollerContainer2 | null = null;
  private text: Label | null = null;
  /** Called when the player closes the window. A battle mode can set it. */
  f_closed: (() => void) | null = null;

  override f_start(): void {
    super.f_start();
    this.$__isResize = true;
  }
  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT3;
  }
  override f_configUI(): void {
    super.f_configUI();
    const title = this.own(GameManager.$_animation.f_createEffect('gxhd', false));
    // Show the title behind the items. `f_setInfos` may already have added their list.
    this.f_addViewChildAt(title, this.scroller ? this.getChildIndex(this.scroller) : this.numChildren);
    title.f_move(this.width / 2, 0);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { eqm } = models;
    this.f_addE(eqm, EqmEvent.$_BAOWU_GXHD_DATA, () => {
      eqm.f_gxhdData(this.$_infos, this.$_sceneType, this.$_extData);
    });
  }

  override f_show(infos?: readonly ItemEntry[], sceneType?: number, extra?: unknown): void {
    super.f_show();
    if (infos) this.f_setInfos(infos, sceneType, extra);
    models.f_getGuide().f_checkHangup();
  }
  /**
   * Shows items. `sceneType` is the type of the battle in which the player gained them, if any. If the window already
   * shows items with the same `sceneType`, adds the new ones to its list. Otherwise replaces the list.
   */
  f_setInfos(infos: readonly ItemEntry[], sceneType?: number, extra?: unknown): void {
    if (this.$_infos && sceneType === this.$_sceneType) this.$_infos.push(...infos);
    else {
      this.$_infos = [...infos];
      this.$_revealed = 0;
    }
    this.$_sceneType = sceneType;
    this.$_extData = extra;
    this.placeGrid(this.$_infos.length);
    this.f_showInfos();
    Manager_T.$_render.f_add(this.f_reveal, this, REVEAL_INTERVAL, 0, null, true);
    if (sceneType) modes.of(sceneType).gained?.(this, extra);
  }
  /** Calculates the size and position of the list for this number of items. */
  private placeGrid(count: number): void {
    if (!this.scroller) {
      this.scroller = this.own(this.addChild(new Scroller_TT()));
      this.grid = Manager_T.$_pool.f_create(ScrollerContainer2);
      this.grid.f_initialize(this.cell, SIZE, SIZE, COLUMNS);
      this.scroller.f_container = this.grid;
    }
    const width = SIZE * Math.min(COLUMNS, count);
    const height = SIZE * Math.min(MAX_VISIBLE_ROWS, Math.ceil(count / COLUMNS));
    Object.assign(this.scroller, { x: (this.width - width) >> 1, y: (AREA_HEIGHT - height) >> 1, width, height });
  }

  /** Shows the next item. Called in intervals until all items are visible. */
  f_reveal(): void {
    const count = this.$_infos?.length ?? 0;
    if (this.$_revealed < count) {
      this.$_revealed++;
      this.f_showInfos();
      (this.grid?.f_showItems.at(-1) as GongxihuodeItem | undefined)?.f_appear();
    }
    if (this.$_revealed >= count) Manager_T.$_render.f_remove(this.f_reveal, this);
  }
  /** Draws the items that have appeared, and scrolls to the last row. */
  f_showInfos(): void {
    this.grid?.f_setDataProvider(this.$_infos?.slice(0, this.$_revealed));
    const hiddenRows = Math.max(Math.ceil(this.$_revealed / COLUMNS) - MAX_VISIBLE_ROWS, 0);
    this.scroller?.f_scrollTo(SIZE * hiddenRows, false);
  }
  /** Shows text above the items. */
  f_addText(lines: readonly string[]): void {
    const look = { x: 80, y: 30, width: 500, height: 50, size: 24, lineSpacing: 5, textColor: 0xffffff };
    this.text ??= this.addChild(Object.assign(new Label(), look, { textAlign: 'center' }));
    this.text.html = lines.join('\n');
  }

  override f_getBackData(): unknown[] {
    return [this.$_infos, this.$_sceneType, this.$_extData];
  }
  override f_hide(flag = false): boolean {
    const { f_closed } = this;
    this.f_closed = null;
    f_closed?.();
    return super.f_hide(flag);
  }
  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_reveal, this);
    if (this.f_isAwaited) afterGains();
    this.grid = null;
    this.text = null;
    this.$_infos = null;
    this.$_extData = null;
    super.f_dispose();
    if (this.f_isAwaited) afterGainsRemoved();
  }
}
