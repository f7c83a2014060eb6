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
import { afterGains, afterGainsView } from '../followUps';
import { GongxihuodeItem, type Won } from './GongxihuodeItem';
import { rowOf } from './rowOf';

const { W, H, CENTRE } = GongxihuodeItem;
const MOST_COLUMNS = 5;
const MOST_ROWS = 3;
/** Up to this many rewards are split into two rows of equal length. More fill complete rows. */
const MAX_IN_TWO_ROWS = 8;
/** Space above and below the rewards. */
const ROOM = { above: 66, below: 26 };
/** Height of a line of text above the rewards. */
const LINE = 34;
/** Milliseconds between the appearance of two rewards. */
const REVEAL = 100;
/** Scale of the icons by number of columns: fewer rewards are shown larger. */
const SCALES = [1, 1.75, 1.6, 1.45, 1.25, 1.07];

/**
 * Shows the items that the player has just received, one after the other. More rewards of the same occasion are added
 * to the open list.
 */
export class GongXiHuoDe extends BaseSuccView {
  $_infos: ItemEntry[] | null = null;
  /** Type of the battle that gave the rewards. Usually undefined. */
  $_sceneType: number | undefined;
  $_extData: unknown = null;
  $_revealed = 0;
  private scroller: Scroller_TT | null = null;
  private grid: CentredGrid | null = null;
  private text: Label | null = null;
  private won: Won[] = [];
  private readonly light = Object.assign(new Rays(), { size: 330, visible: false, touchEnabled: false });
  /** Number of text lines. */
  private lines = 0;
  /** Callback of the battle mode, called when the player closes the list. */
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
    // The rewards have already been created. Insert the light and the effects below them.
    let index = this.scroller ? this.getChildIndex(this.scroller) : this.numChildren;
    this.addChildAt(this.light, index++);
    for (const name of ['gxhd', 'gxhd_gleam']) {
      const effect = this.own(GameManager.$_animation.f_createEffect(name, false));
      this.f_addViewChildAt(effect, index);
      index += effect.f_layers.length;
      effect.f_move(this.width / 2, 0);
    }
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
  f_setInfos(infos: readonly ItemEntry[], sceneType?: number, extra?: unknown): void {
    if (this.$_infos && sceneType === this.$_sceneType) {
      this.$_infos.push(...infos);
      this.won.push(...infos.map((gain) => ({ gain, isBest: false })));
    } else {
      this.$_infos = [...infos];
      this.won = bestInTheMiddle(infos);
      this.$_revealed = 0;
    }
    this.$_sceneType = sceneType;
    this.$_extData = extra;
    this.placeGrid(this.$_infos.length);
    this.f_showInfos();
    Manager_T.$_render.f_add(this.f_reveal, this, REVEAL, 0, null, true);
    if (sceneType) modes.of(sceneType).gained?.(this, extra);
  }
  private placeGrid(count: number): void {
    if (!this.scroller || !this.grid) {
      this.scroller = this.own(this.addChild(new Scroller_TT()));
      this.grid = Manager_T.$_pool.f_create(CentredGrid);
      this.scroller.f_container = this.grid;
    }
    const columns = columnsOf(count);
    const rows = Math.min(MOST_ROWS, Math.ceil(count / columns));
    const scale = SCALES[columns];
    this.grid.f_initialize(GongxihuodeItem, W, H, columns);
    this.grid.total = count;
    const x = (this.width - W * columns * scale) >> 1;
    const y = ROOM.above + this.lines * LINE;
    Object.assign(this.scroller, { x, y, width: W * columns, height: H * rows, scaleX: scale, scaleY: scale });
    this.f_backHeight = y + Math.ceil(H * rows * scale) + ROOM.below;
    this.f_resize();
    this.lightBest(scale);
  }
  /** Places the light behind the best reward. It is hidden if the list can scroll. */
  private lightBest(scale: number): void {
    const { scroller, grid, light } = this;
    if (!scroller || !grid) return;
    const best = this.won.findIndex(({ isBest }) => isBest);
    light.visible = best >= 0 && this.won.length <= MOST_ROWS * grid.f_col;
    light.scaleX = light.scaleY = scale;
    light.x = scroller.x + (grid.f_getPosX(best) + CENTRE.x) * scale;
    light.y = scroller.y + (grid.f_getPosY(best) + CENTRE.y) * scale;
  }

  f_reveal(): void {
    const count = this.$_infos?.length ?? 0;
    if (this.$_revealed < count) {
      this.$_revealed++;
      this.f_showInfos();
      (this.grid?.f_showItems.at(-1) as GongxihuodeItem | undefined)?.f_appear();
    }
    if (this.$_revealed >= count) Manager_T.$_render.f_remove(this.f_reveal, this);
  }
  f_showInfos(): void {
    if (!this.grid) return;
    this.grid.f_setDataProvider(this.won.slice(0, this.$_revealed));
    this.scroller?.f_scrollTo(H * Math.max(Math.ceil(this.$_revealed / this.grid.f_col) - MOST_ROWS, 0), false);
  }
  /** Shows text above the rewards. */
  f_addText(lines: readonly string[]): void {
    const look = { x: 70, y: 56, width: 500, size: 24, lineSpacing: 5, textAlign: 'center', textColor: 0xffffff };
    this.text ??= this.addChild(Object.assign(new Label(), look));
    this.text.html = lines.join('\n');
    this.lines = lines.length;
    this.placeGrid(this.won.length);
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
    afterGainsView();
  }
}

/** Returns the number of columns, so that the rows have nearly the same length. */
function columnsOf(count: number): number {
  if (count <= MOST_COLUMNS) return Math.max(1, count);
  return count <= MAX_IN_TWO_ROWS ? Math.ceil(count / 2) : MOST_COLUMNS;
}
/** Keeps the order, but moves the best reward to the middle of the first row if there is a single best one. */
function bestInTheMiddle(gains: readonly ItemEntry[]): Won[] {
  const won = gains.map((gain) => ({ gain, isBest: false }));
  const grades = gains.map((gain) => rowOf(gain)?.f_quality ?? 0);
  const best = grades.indexOf(Math.max(...grades));
  const isSingle = grades.filter((grade) => grade === grades[best]).length === 1;
  if (!isSingle) return won;
  const [first] = won.splice(best, 1);
  first.isBest = true;
  const columns = columnsOf(gains.length);
  won.splice(columns % 2 ? columns >> 1 : 0, 0, first);
  return won;
}
