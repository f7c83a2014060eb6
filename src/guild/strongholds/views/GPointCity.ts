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
const WHITE_FLAG = 'jdqdz_qizi3_png';
/** X position of the first flag, and distance between two flags, in pixels. */
const FLAGS = { x: 47, distance: 28 };
/** Horizontal offset of the flags if there are two of them, in pixels. */
const TWO_FLAGS_OFFSET = -13;
/**
 * Looks of red and blue strongholds. The index in `cities` and `ruins` is the number of flags that the opponent has
 * taken, from 0 to 3. From the first flag on, the effect in `ruins` is visible instead of the picture in `cities`. The
 * picture is then transparent, but still reacts to taps.
 */
const LOOKS = {
  [$_CITY_RED]: {
    cities: ['jdqdz_judian1_3_png', 'jdqdz_judian1_1_png', 'jdqdz_judian1_2_png', 'jdqdz_judian1_3_png'],
    ruins: ['', 'gpoint_red2', 'gpoint_red2', 'gpoint_red1'],
    ruinPosition: [70, 65],
    battlePosition: [65, 70],
    opponentsFlag: $_TAG_BLUE,
  },
  [$_CITY_BLUE]: {
    cities: ['jdqdz_judian2_3_png', 'jdqdz_judian2_1_png', 'jdqdz_judian2_2_png', 'jdqdz_judian2_3_png'],
    ruins: ['', 'gpoint_blue2', 'gpoint_blue2', 'gpoint_blue1'],
    ruinPosition: [65, 70],
    battlePosition: [80, 50],
    opponentsFlag: $_TAG_RED,
  },
} as const;

/** A stronghold on the map. */
export class GPointCity extends skinned(EUIView_T, GPointCitySkin) {
  id = 0;
  declare onTap: (id: number) => void;
  private isBlue = false;
  private state: GPointState | undefined;
  private readonly drawn = new ChangeDetector();

  override f_configUI(): void {
    super.f_configUI();
    this.$_number.text = `${this.id}`;
    this.draw();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_city, EventType.TOUCH_TAP, () => this.onTap(this.id));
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
    const { cities, ruins, ruinPosition, battlePosition, opponentsFlag } = LOOKS[isBlue ? $_CITY_BLUE : $_CITY_RED];
    this.$_city.source = cities[count];
    this.$_city.alpha = count ? 0 : 1;
    this.play(this.$_anim, ruins[count], ruinPosition);
    this.play(this.$_battle, state?.isOnBattle ? 'gpoint_fighting' : '', battlePosition);
    this.drawFlags(count ? opponentsFlag : WHITE_FLAG, count);
    this.$_name.text = state ? `[S${GameUtil.f_srvIdToIndex(state.$_serverId)}]${state.$_playerName}` : '';
    this.$_fight.value = state?.$_fightNum ?? 0;
  }
  private play(part: Effect, effect: string, [x, y]: readonly [number, number]): void {
    Object.assign(part, { x: this.$_city.x + x, y: this.$_city.y + y, effect });
  }
  /** Shows as many flags as the opponent has taken, or three white ones if he has taken none. */
  private drawFlags(source: string, count: number): void {
    const isVisible = [count === 0 || count === 3, true, count !== 1];
    for (const [i, flag] of [this.$_tag1, this.$_tag2, this.$_tag3].entries()) {
      flag.source = source;
      flag.visible = isVisible[i];
      flag.x = FLAGS.x + i * FLAGS.distance + (count === 2 ? TWO_FLAGS_OFFSET : 0);
    }
  }
}

/** Creates all strongholds of the table. */
export function createCities(onTap: (id: number) => void): GPointCity[] {
  const table = GameManager.cvo.f_getGPoint();
  return Array.from({ length: table.f_pointCount }, (_, i) => i + 1).flatMap((id) => {
    const row = table.f_getPointCVO(id);
    if (!row) return [];
    const city = Object.assign(new GPointCity(), { id, onTap });
    city.f_move(row.x, row.y);
    return city;
  });
}
