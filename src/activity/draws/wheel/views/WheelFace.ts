import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { Effects } from '../../../../core/resources/Effects';
import { playSound } from '../../../../core/resources/playSound';
import { skinned } from '../../../../engine';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { RING_SLOTS } from '../../DrawAnimation';
import { WheelFaceSkin, WheelSlotSkin } from '../skins';

/** X and y of the centre of the wheel. */
const CENTRE = 300;
/** Distance from the centre of the wheel to the centre of a slot in the ring. */
const RADIUS = 211;
const SLOT_SIZE = 112;
/** Scale of the slot in the middle, which contains the grand prize. */
const GRAND_PRIZE_SCALE = 1.4;
/** Position and width of the icon in a slot. The icon is smaller if the slot has a mark. */
const ICON_LAYOUT = { x: 12, y: 9, width: 88 };
const MARKED_ICON_LAYOUT = { x: 19, y: 6, width: 74 };
/** Centre of the effects' images, both horizontally and vertically. */
const EFFECT_CENTRE = 400;

/** The content of a slot. */
interface SlotContent {
  gain?: GainLossVO;
  back: string;
  mark?: string;
  /** True if the player can no longer win this award. */
  isGone?: boolean;
}

/** A slot of a wheel. */
export class WheelSlot extends skinned(EUIView_T, WheelSlotSkin) {
  show({ gain, back, mark = '', isGone = false }: SlotContent): void {
    this.$_back.source = back;
    Object.assign(this.$_icon, mark ? MARKED_ICON_LAYOUT : ICON_LAYOUT, { item: gain });
    this.$_icon.gray = isGone;
    this.$_mark.source = mark;
    if (isGone) FilterUtil_T.f_setGrayFilter(this.$_back);
    else this.$_back.filters = null;
  }
}

/**
 * The face of a lucky wheel or recharge wheel: ten slots in a ring, clockwise from the top, and the grand prize in the
 * middle.
 */
export class WheelFace extends skinned(EUIView_T, WheelFaceSkin) {
  $_itemArr: WheelSlot[] = [];
  declare private effects: Effects;

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_effects));
    this.$_itemArr = this.own(
      Array.from({ length: RING_SLOTS + 1 }, (_, i) => {
        const slot = this.$_places.addChild(new WheelSlot());
        const { x, y } = centreOf(i);
        const scale = i === RING_SLOTS ? GRAND_PRIZE_SCALE : 1;
        Object.assign(slot, {
          x: x - (scale * SLOT_SIZE) / 2,
          y: y - (scale * SLOT_SIZE) / 2,
          scaleX: scale,
          scaleY: scale,
        });
        return slot;
      }),
    );
  }

  show(contents: readonly SlotContent[]): void {
    for (const [i, slot] of this.$_itemArr.entries()) {
      slot.visible = !!contents[i];
      if (contents[i]) slot.show(contents[i]);
    }
  }
  /** Lights the slots with these indexes and no others. */
  light(slots: readonly number[]): void {
    for (const [i, { $_light }] of this.$_itemArr.entries()) $_light.visible = slots.includes(i);
  }
  /** Turns off all lights and effects. */
  reset(): void {
    this.light([]);
    this.effects.f_dispose();
  }
  /** Plays the effect for a light that has landed on the slot with this index. */
  burst(slot: number): void {
    this.play('luckytable_icon_effect', slot);
    if (slot === RING_SLOTS) playSound('win');
  }
  /** Plays the large effect from the middle over the whole wheel. */
  flash(): void {
    this.play('luckytable_turn_effect', RING_SLOTS).$_blendModel = 'add';
  }
  private play(name: string, slot: number) {
    return this.effects.play(name, centreOf(slot), undefined, undefined, EFFECT_CENTRE);
  }
}

/** Returns the centre of the slot with this index. The slot after the ring is in the middle. */
function centreOf(slot: number): { x: number; y: number } {
  if (slot >= RING_SLOTS) return { x: CENTRE, y: CENTRE };
  const angle = 2 * Math.PI * (slot / RING_SLOTS - 1 / 4);
  return { x: CENTRE + RADIUS * Math.cos(angle), y: CENTRE + RADIUS * Math.sin(angle) };
}
