import { custom, Group, Image, type Part, type Values } from '../../engine';
import { Pic } from '../../framework/ui/widgets/looks/Pic';

export interface Hp {
  hp: number;
  max: number;
}
const HEIGHT = 12;

/** HP bar of a unit. It is hidden if `hp` is null. */
export class HpBar extends Group {
  readonly #track = this.addChild(Object.assign(new Image(), { source: Pic.TRACK, height: HEIGHT }));
  readonly #bar = this.addChild(Object.assign(new Image(), { source: Pic.BAR, height: HEIGHT }));
  /** Mark of a dead unit. It covers the unit's icon, which is above the bar. */
  readonly #dead = this.addChild(Object.assign(new Image(), { source: 'qxdl_dead_png', y: -64, visible: false }));
  #hp: Hp | null = null;
  /** Width of a full bar in pixels. */
  length = 89;

  get hp(): Hp | null {
    return this.#hp;
  }
  set hp(v: Hp | null | undefined) {
    this.#hp = v ?? null;
    this.visible = !!v;
    if (!v) return;
    this.#track.width = this.length;
    this.#bar.width = this.length * (v.max ? Math.min(1, v.hp / v.max) : 0);
    this.#bar.visible = v.hp > 0;
    this.#dead.visible = v.hp <= 0;
    this.#dead.x = (this.length - this.#dead.width) / 2;
  }
}

export const hpBar = (set?: Values<HpBar>): Part<HpBar> => custom(HpBar, set);
