import { modes } from '../../../battle/flow/modes';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { Label } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import { CentredGrid } from '../../../framework/ui/scroll/CentredGrid';
import { Scroller_TT } from '../../../framework/ui/scroll/Scroller_TT';
import { Rays } from '../../../framework/ui/widgets/parts/Rays';
import { BaseSuccView } from '../../../framework/ui/widgets/screens/BaseSuccView';
import { EqmEvent } from '../../../hero/equipment/EqmConst';
import type { ItemEntry } from '../../icons/BaseDiamond';
import { afterGains, afterGainsRemoved } from '../followUps';
import { type GainedItem, GongxihuodeItem } from './GongxihuodeItem';
import { rowOf } from './rowOf';

const { W, H, CENTRE } = GongxihuodeItem;
const MAX_COLUMNS = 5;
const MAX_VISIBLE_ROWS = 3;
/** Maximum number of items that are spread evenly over two rows. More items fill rows of `MAX_COLUMNS`. */
const MAX_IN_TWO_ROWS = 8;
/** Space above and below the items. */
const MARGIN = { above: 66, below: 26 };
/** Height of a line of the text above the items. */
const LINE_HEIGHT = 34;
/** Milliseconds between the appearance of two items. */
const REVEAL_INTERVAL = 100;
/** Scale of the icons by number of columns. Few items are shown larger. */
const SCALES = [1, 1.75, 1.6, 1.45, 1.25, 1.07];

/** The window of gained items. It shows what the player has just received, one item after the other. */
export class GongXiHuoDe extends BaseSuccView {
  /** The gained items, in the order in which they have been received. */
  $_infos: ItemEntry[] | null = null;
  /** If the items come from a battle, its type (`SceneType`). */
  $_sceneType: number | undefined;
  /** Data for the battle mode, which can add parts to this window. */
  $_extData: unknown = null;
  /** Number of items that have appeared. */
  $_revealed = 0;
  private scroller: Scroller_TT | null = null;
  private grid: CentredGrid | null = null;
  private text: Label | null = null;
  /** The gained items in the order in which the window shows them. */
  private gainedItems: GainedItem[] = [];
  /** Rays of light behind the best item. */
  private readonly light = Object.assign(new Rays(), { size: 330, visible: false, touchEnabled: false });
  /** Number of text lines. */
  private lines = 0;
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
    // Show the light and the title behind the list of items. `f_setInfos` may already have added the list.
    const index = this.scroller ? this.getChildIndex(this.scroller) : this.numChildren;
    this.addChildAt(this.light, index);
    const title = this.own(GameManager.$_animation.f_createEffect('gxhd', false));
    this.f_addViewChildAt(title, index + 1);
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
    if (this.$_infos && sceneType === this.$_sceneType) {
      this.$_infos.push(...infos);
      this.gainedItems.push(...infos.map((gain) => ({ gain, isBest: false })));
      markBest(this.gainedItems);
    } else {
      this.$_infos = [...infos];
      this.gainedItems = bestInTheMiddle(infos);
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
    if (!this.scroller || !this.grid) {
      this.scroller = this.own(this.addChild(new Scroller_TT()));
      this.grid = Manager_T.$_pool.f_create(CentredGrid);
      this.scroller.f_container = this.grid;
    }
    const columns = columnsOf(count);
    const rows = Math.min(MAX_VISIBLE_ROWS, Math.ceil(count / columns));
    const scale = SCALES[columns];
    this.grid.f_initialize(GongxihuodeItem, W, H, columns);
    this.grid.total = count;
    const x = (this.width - W * columns * scale) >> 1;
    const y = MARGIN.above + this.lines * LINE_HEIGHT;
    Object.assign(this.scroller, { x, y, width: W * columns, height: H * rows, scaleX: scale, scaleY: scale });
    this.f_backHeight = y + Math.ceil(H * rows * scale) + MARGIN.below;
    this.f_resize();
    this.lightBest(scale);
  }
  /** Places the light behind the best item. It is hidden if the list can scroll. */
  private lightBest(scale: number): void {
    const { scroller, grid, light } = this;
    if (!scroller || !grid) return;
    const best = this.gainedItems.findIndex(({ isBest }) => isBest);
    light.visible = best >= 0 && this.gainedItems.length <= MAX_VISIBLE_ROWS * grid.f_col;
    light.scaleX = light.scaleY = scale;
    light.x = scroller.x + (grid.f_getPosX(best) + CENTRE.x) * scale;
    light.y = scroller.y + (grid.f_getPosY(best) + CENTRE.y) * scale;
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
    if (!this.grid) return;
    this.grid.f_setDataProvider(this.gainedItems.slice(0, this.$_revealed));
    this.scroller?.f_scrollTo(H * Math.max(Math.ceil(this.$_revealed / this.grid.f_col) - MAX_VISIBLE_ROWS, 0), false);
  }
  /** Shows text above the items. */
  f_addText(lines: readonly string[]): void {
    const look = { x: 70, y: 56, width: 500, size: 24, lineSpacing: 5, textAlign: 'center', textColor: 0xffffff };
    this.text ??= this.addChild(Object.assign(new Label(), look));
    this.text.html = lines.join('\n');
    this.lines = lines.length;
    this.placeGrid(this.gainedItems.length);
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
    afterGains();
    this.grid = null;
    this.text = null;
    this.$_infos = null;
    this.$_extData = null;
    super.f_dispose();
    afterGainsRemoved();
  }
}

/** Returns the number of columns for a number of items, at most `MAX_COLUMNS`. */
function columnsOf(count: number): number {
  if (count <= MAX_COLUMNS) return Math.max(1, count);
  return count <= MAX_IN_TWO_ROWS ? Math.ceil(count / 2) : MAX_COLUMNS;
}
/**
 * Sets `isBest` of all items. Only an item with a higher quality than all others is the best one. Returns its index, or
 * -1 if there is none.
 */
function markBest(gainedItems: readonly GainedItem[]): number {
  const qualities = gainedItems.map(({ gain }) => rowOf(gain)?.f_quality ?? 0);
  const highest = Math.max(...qualities);
  const first = qualities.indexOf(highest);
  const best = qualities.lastIndexOf(highest) === first ? first : -1;
  for (const [i, item] of gainedItems.entries()) item.isBest = i === best;
  return best;
}
/**
 * Returns the items in the order in which the window shows them. The best one, if any, moves to the middle of the first
 * row, or to its beginning if the row has no middle.
 */
function bestInTheMiddle(gains: readonly ItemEntry[]): GainedItem[] {
  const gainedItems = gains.map((gain) => ({ gain, isBest: false }));
  const best = markBest(gainedItems);
  if (best < 0) return gainedItems;
  const [bestItem] = gainedItems.splice(best, 1);
  const columns = columnsOf(gains.length);
  gainedItems.splice(columns % 2 ? columns >> 1 : 0, 0, bestItem);
  return gainedItems;
}
