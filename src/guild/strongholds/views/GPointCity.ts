import { GameManager } from '../../../core/GameManager';
import { GameUtil } from '../../../core/role/GameUtil';
import type { Effect } from '../../../core/ui/componentParts';
import { EventType, skinned } from '../../../engine';
import { ChangeDetector } from '../../../framework/ui/widgets/parts/ChangeDetector';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { GPointConst } from '../GPointConst';
import type { GPointState } from '../records';
import { GPointCitySkin } from '../skins';

const { $_CITY_RED, $_CITY_BLUE, $_TAG_RED, $_TAG_BLUE } = GPointConst;
const UNTAKEN = 'jdqdz_qizi3_png';
/** Position of the first flag, and the distance between flags. */
const FLAGS = { x: 47, step: 28 };
/** Offset of the flags if there are two of them, in pixels. */
const PAIR = -13;
/** Height of the plate and position of the stronghold's name on it: with a defender's name above it, and alone. */
const HELD = { plate: 68, place: 64 };
const EMPTY = { plate: 36, place: 9 };
/** Pictures and burning effects by the number of taken flags, then the positions of the effects. */
const LOOKS = {
  [$_CITY_RED]: {
    cities: ['jdqdz_judian1_3_png', 'jdqdz_judian1_1_png', 'jdqdz_judian1_2_png', 'jdqdz_judian1_3_png'],
    ruins: ['', 'gpoint_red2', 'gpoint_red2', 'gpoint_red1'],
    ruin: [70, 65],
    battle: [65, 70],
    taker: $_TAG_BLUE,
  },
  [$_CITY_BLUE]: {
    cities: ['jdqdz_judian2_3_png', 'jdqdz_judian2_1_png', 'jdqdz_judian2_2_png', 'jdqdz_judian2_3_png'],
    ruins: ['', 'gpoint_blue2', 'gpoint_blue2', 'gpoint_blue1'],
    ruin: [65, 70],
    battle: [80, 50],
    taker: $_TAG_RED,
  },
} as const;

/** A stronghold on the map. */
export class GPointCity extends skinned(EUIView_T, GPointCitySkin) {
  id = 0;
  declare tapped: (id: number) => void;
  private isBlue = false;
  private state: GPointState | undefined;
  private readonly drawn = new ChangeDetector();

  override f_configUI(): void {
    super.f_configUI();
    this.$_number.text = `${this.id}`;
    this.$_place.text = GameManager.cvo.f_getGPoint().f_getPointCVO(this.id)?.$_name ?? '';
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_city, EventType.TOUCH_TAP, () => this.tapped(this.id));
  }

  /** Draws the stronghold. If `state` is undefined, it has no defender. */
  show(isBlue: boolean, state: GPointState | undefined): void {
    this.isBlue = isBlue;
    this.state = state;
    if (this.$_isDrawInit) this.draw();
  }
  private draw(): void {
    const { isBlue, state } = this;
    // Skip unchanged data, because drawing restarts the effects.
    if (!this.drawn.hasChanged([isBlue, state])) return;
    const count = Math.min(3, state?.f_tagCount ?? 0);
    const { cities, ruins, ruin, battle, taker } = LOOKS[isBlue ? $_CITY_BLUE : $_CITY_RED];
    this.$_city.source = cities[count];
    this.$_city.alpha = count ? 0 : 1;
    this.play(this.$_anim, ruins[count], ruin);
    this.play(this.$_battle, state?.isOnBattle ? 'gpoint_fighting' : '', battle);
    this.drawFlags(count ? taker : UNTAKEN, count);
    this.$_name.text = state ? `[S${GameUtil.f_srvIdToIndex(state.$_serverId)}]${state.$_playerName}` : '';
    const { plate, place } = state ? HELD : EMPTY;
    this.$_plate.height = plate;
    this.$_place.y = place;
    this.$_power.visible = this.$_fight.visible = !!state;
    this.$_fight.value = state?.$_fightNum ?? 0;
  }
  private play(part: Effect, effect: string, [x, y]: readonly [number, number]): void {
    Object.assign(part, { x: this.$_city.x + x, y: this.$_city.y + y, effect });
  }
  private drawFlags(source: string, count: number): void {
    const isSeen = [count === 0 || count === 3, true, count !== 1];
    for (const [i, flag] of [this.$_tag1, this.$_tag2, this.$_tag3].entries()) {
      flag.source = source;
      flag.visible = isSeen[i];
      flag.x = FLAGS.x + i * FLAGS.step + (count === 2 ? PAIR : 0);
    }
  }
}

/** Creates all strongholds of the table. */
export function citiesOf(tapped: (id: number) => void): GPointCity[] {
  const table = GameManager.cvo.f_getGPoint();
  return Array.from({ length: table.f_pointCount }, (_, i) => i + 1).flatMap((id) => {
    const row = table.f_getPointCVO(id);
    if (!row) return [];
    const city = Object.assign(new GPointCity(), { id, tapped });
    city.f_move(row.x, row.y);
    return city;
  });
}
