import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { Effects } from '../../../../core/resources/Effects';
import { clock, skinned } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { RING_SLOTS } from '../../DrawAnimation';
import { WheelFaceSkin, WheelSlotSkin } from '../skins';

const MIDDLE = 300;
const RADIUS = 211;
const SLOT = 112;
/** Scale of the effect on the grand prize. */
const GRAND_PRIZE_SCALE = 1.4;
/** Position and size of the icon. It is smaller if the slot has a mark. */
const ICON_LAYOUT = { x: 12, y: 9, width: 88 };
const MARKED_ICON_LAYOUT = { x: 19, y: 22, width: 74 };
/** Center of the effect pictures in pixels. */
const EFFECT_CENTER = 400;
/** Minimum time between two click sounds in milliseconds. */
const CLICK_INTERVAL = 70;

/** The content of a slot. */
interface SlotContent {
  gain?: GainLossVO;
  back: string;
  mark?: string;
  /** True if it can no longer be won. */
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

/** The face of both kinds of wheels: ten slots in a ring, clockwise from the top, and the grand prize in the middle. */
export class WheelFace extends skinned(EUIView_T, WheelFaceSkin) {
  $_itemArr: WheelSlot[] = [];
  declare private effects: Effects;
  private clicked = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this.$_effects));
    this.$_itemArr = this.own(
      Array.from({ length: RING_SLOTS + 1 }, (_, i) => {
        const slot = this.$_places.addChild(new WheelSlot());
        const { x, y } = placeOf(i);
        const scale = i === RING_SLOTS ? GRAND_PRIZE_SCALE : 1;
        Object.assign(slot, { x: x - (scale * SLOT) / 2, y: y - (scale * SLOT) / 2, scaleX: scale, scaleY: scale });
        return slot;
      }),
    );
  }

  show(places: readonly SlotContent[]): void {
    for (const [i, slot] of this.$_itemArr.entries()) {
      slot.visible = !!places[i];
      if (places[i]) slot.show(places[i]);
    }
  }
  /** Lights these slots and no others. */
  light(places: readonly number[]): void {
    for (const [i, { $_light }] of this.$_itemArr.entries()) $_light.visible = places.includes(i);
    if (!places.length || clock.now() - this.clicked < CLICK_INTERVAL) return;
    this.clicked = clock.now();
    play('zhuanpan_click');
  }
  /** Plays the effect for a light that has landed on a slot. */
  burst(place: number): void {
    this.effects.play(
      'luckytable_icon_effect',
      placeOf(place),
      undefined,
      place === RING_SLOTS ? GRAND_PRIZE_SCALE : 1,
      EFFECT_CENTER,
    );
    if (place !== RING_SLOTS) return;
    this.flash();
    play('win');
  }
  /** Plays the large effect from the middle over the whole wheel. */
  flash(): void {
    this.effects.play('luckytable_turn_effect', placeOf(RING_SLOTS), undefined, 1, EFFECT_CENTER);
  }
  /** While the wheel is turning, taps do not open item tips. */
  set isBusy(v: boolean) {
    this.touchChildren = !v;
  }
}

function placeOf(i: number): { x: number; y: number } {
  if (i >= RING_SLOTS) return { x: MIDDLE, y: MIDDLE };
  const at = 2 * Math.PI * (i / RING_SLOTS - 1 / 4);
  return { x: MIDDLE + RADIUS * Math.cos(at), y: MIDDLE + RADIUS * Math.sin(at) };
}
function play(sound: string): void {
  Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(sound));
}
