import type { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { Effects } from '../../../../core/resources/Effects';
import { clock, skinned } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { FilterUtil_T } from '../../../../framework/util/FilterUtil_T';
import { PLACES } from '../../landing';
import { WheelFaceSkin, WheelSlotSkin } from '../skins';

const MIDDLE = 300;
const RADIUS = 211;
const SLOT = 112;
/** Scale of the effect on the grand prize. */
const GREAT = 1.4;
/** Position and size of the icon. It is smaller if the slot has a mark. */
const PLAIN = { x: 12, y: 9, width: 88 };
const MARKED = { x: 19, y: 22, width: 74 };
/** Center of the effect pictures in pixels. */
const BURST = 400;
/** Minimum time between two click sounds in milliseconds. */
const CLICK = 70;

/** The content of a slot. */
interface Place {
  gain?: GainLossVO;
  back: string;
  mark?: string;
  /** True if it can no longer be won. */
  isGone?: boolean;
}

/** A slot of a wheel. */
export class WheelSlot extends skinned(EUIView_T, WheelSlotSkin) {
  show({ gain, back, mark = '', isGone = false }: Place): void {
    this.$_back.source = back;
    Object.assign(this.$_icon, mark ? MARKED : PLAIN, { item: gain });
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
      Array.from({ length: PLACES + 1 }, (_, i) => {
        const slot = this.$_places.addChild(new WheelSlot());
        const { x, y } = placeOf(i);
        const scale = i === PLACES ? GREAT : 1;
        Object.assign(slot, { x: x - (scale * SLOT) / 2, y: y - (scale * SLOT) / 2, scaleX: scale, scaleY: scale });
        return slot;
      }),
    );
  }

  show(places: readonly Place[]): void {
    for (const [i, slot] of this.$_itemArr.entries()) {
      slot.visible = !!places[i];
      if (places[i]) slot.show(places[i]);
    }
  }
  /** Lights these slots and no others. */
  light(places: readonly number[]): void {
    for (const [i, { $_light }] of this.$_itemArr.entries()) $_light.visible = places.includes(i);
    if (!places.length || clock.now() - this.clicked < CLICK) return;
    this.clicked = clock.now();
    play('zhuanpan_click');
  }
  /** Plays the effect for a light that has landed on a slot. */
  burst(place: number): void {
    this.effects.play('luckytable_icon_effect', placeOf(place), undefined, place === PLACES ? GREAT : 1, BURST);
    if (place !== PLACES) return;
    this.flash();
    play('win');
  }
  /** Plays the large effect from the middle over the whole wheel. */
  flash(): void {
    this.effects.play('luckytable_turn_effect', placeOf(PLACES), undefined, 1, BURST);
  }
  /** While the wheel is turning, taps do not open item tips. */
  set isBusy(v: boolean) {
    this.touchChildren = !v;
  }
}

function placeOf(i: number): { x: number; y: number } {
  if (i >= PLACES) return { x: MIDDLE, y: MIDDLE };
  const at = 2 * Math.PI * (i / PLACES - 1 / 4);
  return { x: MIDDLE + RADIUS * Math.cos(at), y: MIDDLE + RADIUS * Math.sin(at) };
}
function play(sound: string): void {
  Manager_T.$_sound.f_playEffectSound(GameManager.$_path.f_getSoundPath(sound));
}
