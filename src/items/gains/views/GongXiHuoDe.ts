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
import { afterGains, afterGainsView } from '../followUps';
import { GongxihuodeItem } from './GongxihuodeItem';

const BACK_HEIGHT = 370;
const COLUMNS = 5;
const ROWS = 3;
/** Milliseconds from one reward to the next. */
const REVEAL = 100;
const { SIZE } = GongxihuodeItem;

/** What the player has just gained, one after the other. More of the same occasion joins what shows. */
export class GongXiHuoDe extends BaseSuccView {
  $_infos: ItemEntry[] | null = null;
  /** The mode of the battle that has given it; none for most. */
  $_sceneType: number | undefined;
  $_extData: unknown = null;
  $_revealed = 0;
  private scroller: Scroller_TT | null = null;
  private grid: ScrollerContainer2 | null = null;
  private text: Label | null = null;
  /** What the mode does when the player has seen it. */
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
    this.f_backHeight = BACK_HEIGHT;
    const effect = this.put(GameManager.$_animation.f_createEffect('gxhd', false));
    effect.f_move(this.width / 2, 0);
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
    if (this.$_infos && sceneType === this.$_sceneType) this.$_infos.push(...infos);
    else {
      this.$_infos = [...infos];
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
      this.grid = Manager_T.$_pool.f_create(ScrollerContainer2);
      this.grid.f_initialize(GongxihuodeItem, SIZE, SIZE, COLUMNS);
      this.scroller.f_container = this.grid;
    }
    const columns = Math.min(COLUMNS, count);
    const rows = Math.min(ROWS, Math.ceil(count / COLUMNS));
    const [width, height] = [SIZE * columns, SIZE * rows];
    this.scroller.width = width;
    this.scroller.height = height;
    this.scroller.x = (this.width - width) >> 1;
    this.scroller.y = (BACK_HEIGHT - height) >> 1;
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
    this.grid?.f_setDataProvider(this.$_infos?.slice(0, this.$_revealed));
    this.scroller?.f_scrollTo(SIZE * Math.max(Math.ceil(this.$_revealed / COLUMNS) - ROWS, 0), false);
  }
  /** Above what was gained. */
  f_addText(lines: readonly string[]): void {
    const look = { x: 80, y: 30, width: 500, size: 24, lineSpacing: 5, textAlign: 'center', textColor: 0xffffff };
    this.text ??= this.addChild(Object.assign(new Label(), look));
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
    afterGains();
    this.grid = null;
    this.text = null;
    this.$_infos = null;
    this.$_extData = null;
    super.f_dispose();
    afterGainsView();
  }
}
