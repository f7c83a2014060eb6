import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { serverMilliseconds } from '../../../core/net/serverTime';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type DisplayObject, EventType, type Group, type Image, skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DxlbEvent } from '../DxlbConst';
import type { DxlbInfo } from '../messages';
import { dxylb2Skin } from '../skins';
import type { DxlbCVO } from '../tables';

/** Distance in pixels from the center of the screen down to the center of the window. */
const OFFSET_BELOW_CENTER = 50;
/** Two decorations move up and down: distance in pixels, and duration of each movement in milliseconds. */
const FLOAT = { distance: 5, ms: 500 };
/** Y of the effect on the selected pack, relative to the pack. */
const SELECTION_EFFECT_Y = -32;
/** In the last two seconds of an offer, the player cannot go on to the purchase, because it might arrive too late. */
const CLOSED_MS = 2000;

/** The packs of an offer. The player selects one. */
export class DxlbView extends skinned(ScreenView, dxylb2Skin) {
  private offer: DxlbInfo | undefined;
  private packs: readonly DxlbCVO[] = [];
  private chosen: DxlbCVO | undefined;

  /** The parts that show each pack. */
  private get slots(): [slot: Group, light: Image, name: Image][] {
    return [
      [this.$_slot0, this.$_light0, this.$_name0],
      [this.$_slot1, this.$_light1, this.$_name1],
      [this.$_slot2, this.$_light2, this.$_name2],
      [this.$_slot3, this.$_light3, this.$_name3],
    ];
  }

  override f_configUI(): void {
    super.f_configUI();
    models.f_getdxlb().$_isTanchu = false;
    this.$_ground.url = GameManager.$_path.f_getDuoxuanLibaopath('bg', 'png');
    for (const part of [this.$_float1, this.$_float2]) float(part);
    this.button(this.goBack, this.$_close);
    this.button(this.f_onChoose, this.$_choose);
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getdxlb(), [DxlbEvent.$_CHANGE_INFO], this.draw);
    for (const [i, [slot]] of this.slots.entries()) this.f_addE(slot, EventType.TOUCH_TAP, () => this.choose(i));
  }
  override f_resize(): void {
    super.f_resize();
    this.y += OFFSET_BELOW_CENTER;
  }

  private draw(): void {
    this.offer = models.f_getdxlb().f_selectInfo();
    const { offer } = this;
    this.packs = offer ? GameManager.cvo.f_getDxlb().f_getSinglyInfo(offer.$_groupid) : [];
    this.$_time.end = offer?.$_endTime;
    for (const [i, [slot, , name]] of this.slots.entries()) {
      slot.visible = i in this.packs;
      name.source = this.packs[i] ? `${this.packs[i].$_textpic}_png` : '';
    }
    if (this.chosen && !this.packs.includes(this.chosen)) this.choose(-1);
  }
  private choose(index: number): void {
    this.chosen = this.packs[index];
    for (const [i, [, light]] of this.slots.entries()) light.visible = i === index;
    this.$_box.visible = !!this.chosen;
    if (!this.chosen) return;
    const [{ x, y, width }] = this.slots[index];
    this.$_box.x = x + width / 2;
    this.$_box.y = y + SELECTION_EFFECT_Y;
  }
  private f_onChoose(): void {
    // The window stays open when its offer ends.
    if (1000 * (this.offer?.$_endTime ?? 0) - serverMilliseconds() < CLOSED_MS) FloatMsg.f_show(word('dxlbIV2'));
    else if (!this.chosen) FloatMsg.f_show(word('dxlbIV1'));
    else {
      const { id } = this.chosen;
      this.goBack();
      open(ViewId.MULTI_CHOICE_PACK, id);
    }
  }

  override f_dispose(): void {
    for (const part of [this.$_float1, this.$_float2]) if (part) Tween.removeTweens(part);
    super.f_dispose();
  }
}

/** Moves a decoration up and down until its tween is removed. */
function float(part: DisplayObject): void {
  const { y } = part;
  Tween.get(part, { loop: true })
    .to({ y: y + FLOAT.distance }, FLOAT.ms)
    .to({ y }, FLOAT.ms);
}
