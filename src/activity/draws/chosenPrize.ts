import type { GainLossVO } from '../../core/config/GainLossVO';
import { Effect } from '../../core/ui/componentParts';
import { custom, type EngineEvent, EventType, Group, Image, type Part, type Values } from '../../engine';
import { BaseDiamond } from '../../items/icons/BaseDiamond';
import { ItemIcon } from '../../items/icons/itemIcon';

const SIZE = 150;
const ICON_SCALE = 1.2;
/** Offset of the finger animation in pixels. It makes the finger point at the centre. */
const FINGER = { x: 260, y: 220 };

interface Prize {
  $_gain: GainLossVO | undefined;
  /** Effect on the icon; empty for none. */
  $_eff: string;
}

/**
 * Shows the grand prize that the player has chosen for his draws, or a ring with a pointing finger if he has not chosen
 * yet. A tap calls `choose`. A tap on the icon also opens the description of the item, unless its `hasTip` is false.
 */
export class ChosenPrize extends Group {
  #prize: Prize | null = null;
  choose: (() => void) | null = null;
  readonly icon = this.addChild(new ItemIcon());
  readonly #light = this.addChild(new Effect());
  /** Ring and pointing finger that ask the player to choose. */
  readonly #invitation = this.addChild(new Group());

  constructor() {
    super();
    const back = { source: 'draws_chosen_png', width: SIZE, height: SIZE, touchEnabled: true };
    this.addChildAt(Object.assign(new Image(), back), 0);
    const [width, height] = [BaseDiamond.W * ICON_SCALE, BaseDiamond.H * ICON_SCALE];
    Object.assign(this.icon, { width, height, x: (SIZE - width) / 2, y: (SIZE - height) / 2 });
    Object.assign(this.#light, {
      x: SIZE / 2,
      y: SIZE / 2,
      scaleX: ICON_SCALE,
      scaleY: ICON_SCALE,
      touchChildren: false,
    });
    this.#invitation.touchChildren = false;
    const ring = Object.assign(new Effect(), { effect: 'guide_eff', x: SIZE / 2, y: SIZE / 2 });
    const place = { x: SIZE / 2 + FINGER.x, y: SIZE / 2 + FINGER.y };
    const finger = Object.assign(new Effect(), { effect: 'zzxy_zhidao', repeats: true, ...place });
    for (const part of [ring, finger]) this.#invitation.addChild(part);
  }
  get prize(): Prize | null {
    return this.#prize;
  }
  set prize(v: Prize | null | undefined) {
    this.#prize = v ?? null;
    this.icon.item = v?.$_gain;
    this.icon.visible = !!v;
    this.#light.effect = v?.$_eff ?? '';
    // Remove the invitation instead of hiding it, because its effects are only released when it leaves the stage.
    if (v) this.#invitation.removeFromParent();
    else this.addChild(this.#invitation);
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (!capture && e.type === EventType.TOUCH_TAP) this.choose?.();
  }
}

export const chosenPrize = (properties?: Values<ChosenPrize>): Part<ChosenPrize> => custom(ChosenPrize, properties);
