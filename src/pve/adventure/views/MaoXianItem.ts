import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { playEffect } from '../../../core/resources/playEffect';
import { Remote } from '../../../core/ui/componentParts';
import { type Image, skinned, Tween } from '../../../engine';
import type { Animation_T } from '../../../framework/anim/Animation_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CELL, COLUMNS, MaoXianConst, MaoXianEvent } from '../MaoXianConst';
import { mxwfCellSkin } from '../skins';

const { $_CAN_NOT_OPEN, $_CAN_OPEN, $_PORTAL_OUT } = MaoXianConst;
/** Pictures of closed cells, by the event of the cell. */
const CLOSED: Readonly<Record<number, string>> = { [$_CAN_NOT_OPEN]: 'mxwf_di11_png', [$_CAN_OPEN]: 'mxwf_di12_png' };
const SHAKE = { distance: 10, ms: 100, times: 4 };
const LIGHT = { size: 250, y: 30, ms: 1000 };
const model = () => models.f_getMaoXian();

/** A cell of the board. */
export class MaoXianItem extends skinned(EUIView_T, mxwfCellSkin) {
  $_diff = 0;
  $_posX = 0;
  $_posY = 0;
  /** Event of the cell when it was last drawn. */
  $_type = 0;
  private cloud: Animation_T | null = null;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), MaoXianEvent.$_MXWF_EVENT_SINGLE, this.f_updateView);
  }

  f_setData(difficulty: number, column: number, row: number): void {
    this.$_diff = difficulty;
    this.$_posX = column;
    this.$_posY = row;
    this.f_updateView();
  }
  f_getGridId(): number {
    return this.$_posX + COLUMNS * this.$_posY;
  }
  f_getEventType(): number {
    return this.$_type;
  }
  f_getEventImg(): Image {
    return this.$_img;
  }
  f_getEmpty() {
    return this.$_empty;
  }

  /** Redraws the cell if `changed` is its index or undefined. */
  f_updateView(changed?: number): void {
    this.$_type = model().f_getEventInfo(this.f_getGridId()).$_eventId;
    if (changed !== undefined && changed !== this.f_getGridId()) return;
    const row = GameManager.cvo.f_getMaoXianEvent().f_getCVO(this.$_type);
    const hasTableIcon = this.$_type > 0 && this.$_type !== $_PORTAL_OUT;
    this.$_backImg.source = CLOSED[this.$_type] ?? null;
    this.$_anim.effect = hasTableIcon ? (row?.$_anim ?? '') : '';
    this.$_img.source = hasTableIcon && !this.$_anim.effect ? row?.$_icon || null : null;
    if (this.$_type === $_PORTAL_OUT) this.drawPortal();
    if (changed !== undefined && !(this.$_type in CLOSED) && this.$_type !== $_PORTAL_OUT) this.playCloud();
  }
  private drawPortal(): void {
    const key = GameManager.cvo.f_getMaoXianHandler().f_getCVO(this.$_diff, $_PORTAL_OUT)?.$_itemId ?? 0;
    const hasKey = models.f_getItems().f_getMaoXianStore().f_getCountByBase(key) > 0;
    this.$_img.source = hasKey ? 'mxwf_icon_chuansong_png' : 'mxwf_icon_chuansong_off_png';
  }
  /** Plays a cloud over a cell whose event has changed. */
  private playCloud(): void {
    this.removeCloud();
    const { width, height } = CELL;
    this.cloud = playEffect('mxwf_cloud', this, width / 2 - 3, height / 2 - 9, () => this.removeCloud(), this);
  }
  private removeCloud(): void {
    this.cloud?.f_pool();
    this.cloud = null;
  }
  /** Lights up the portal when the player has found its key. */
  f_updatePortal(): void {
    this.drawPortal();
    const { size, y, ms } = LIGHT;
    const light = Object.assign(new Remote(), { anchorX: size / 2, anchorY: size / 2 });
    light.url = GameManager.$_path.f_getMaoXian('mxwf_light', 'png');
    Object.assign(light, { x: CELL.width / 2, y: CELL.height / 2 + y });
    this.addChild(light);
    Tween.get(light)
      .to({ alpha: 0 }, ms)
      .call(() => light.removeFromParent());
  }

  /** Starts or stops shaking a box that needs more taps to open. */
  f_showShake(isOn: boolean): void {
    const { $_img: img } = this;
    if (isOn && Tween.has(img)) return;
    Tween.removeTweens(img);
    Object.assign(img, { horizontalCenter: 0, verticalCenter: 0 });
    if (!isOn) return;
    const randomOffset = () => (Math.random() < 0.5 ? SHAKE.distance : -SHAKE.distance);
    const tween = Tween.get(img);
    for (let i = 0; i < SHAKE.times; i++) {
      tween.to({ horizontalCenter: randomOffset(), verticalCenter: randomOffset() }, SHAKE.ms);
      tween.to({ horizontalCenter: 0, verticalCenter: 0 }, SHAKE.ms);
    }
  }

  override f_dispose(): void {
    Tween.removeTweens(this.$_img);
    this.removeCloud();
    super.f_dispose();
  }
}
