import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { serverSeconds } from '../../core/net/serverTime';
import { models } from '../../core/registry/models';
import { Effect } from '../../core/ui/componentParts';
import { TimeLabel } from '../../core/ui/timeLabel';
import { custom, type EngineEvent, EventType, Group, Image, type Part, type Values } from '../../engine';
import { outlined } from '../../framework/ui/widgets/looks/styles';
import { QuanMingConst } from './QuanMingConst';

const SIZE = 78;

/**
 * A button that leads to a race and shows its remaining time. In a race, players compete for some days in one feature,
 * such as recruiting. The button is on the screen of that feature. It appears if the race runs when the screen opens. If
 * the race ends meanwhile, the button stays and shows a time of zero until the player taps it.
 *
 *   $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_XUYUAN, 12_504, 'xuyuan_chongbang_eff', { x: 610, y: 80 }),
 *   $_race: serverRaceButton(QuanMingConst.$_QUANMING_SHENWEN, 12_202, 'shenwen_chongbang_eff', { x: 146, y: 190 }),
 */
export class RaceButton extends Group {
  /** Kind of the race, as in `QuanMingConst`. */
  kind = 0;
  /** Id of the link that a tap follows. */
  link = 0;
  /** True for a single-server race, false for a cross-server race. */
  isSingleServer = false;
  readonly #picture = Object.assign(new Image(), { width: SIZE, height: SIZE, touchEnabled: true });
  readonly #glow = this.addChild(new Effect());
  readonly #time = this.addChild(new TimeLabel());

  constructor() {
    super();
    this.visible = false;
    this.addChildAt(this.#picture, 0);
    this.picture = 'draws_chongbang_png';
    Object.assign(this.#glow, { x: SIZE / 2, y: SIZE / 2, touchChildren: false });
    const words = { ...outlined, size: 18, textColor: 0xffffff, textAlign: 'center' };
    Object.assign(this.#time, words, { x: -36, y: SIZE + 2, width: SIZE + 72 });
  }
  get effect(): string {
    return this.#glow.effect;
  }
  set effect(v: string) {
    this.#glow.effect = v;
  }
  get picture(): string {
    return `${this.#picture.source}`;
  }
  set picture(v: string) {
    this.#picture.source = v;
  }

  /** End of the race to which the button leads, in server seconds; 0 if there is no such race. */
  private get end(): number {
    const cross = models.f_getQuanMingCross();
    if (!this.isSingleServer) return cross.f_getEndTime(cross.f_checkId(this.kind));
    // Single-server races have a button only if they are in the hub for goal races.
    const races = models.f_getQuanMing().racesOf(this.kind);
    return races.find(({ at }) => at === QuanMingConst.$_viewIndex1)?.end ?? 0;
  }
  /** Shows the button if the race runs now, otherwise hides it. Called when the screen opens and after a tap. */
  update(): void {
    this.#time.end = this.end;
    this.visible = this.#time.end > serverSeconds();
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.update();
    else if (e.type === EventType.TOUCH_TAP) {
      this.update();
      if (this.visible) ViewLinkCVO.f_gotoTo(this.link);
    }
  }
}

type Builder = (kind: number, link: number, effect: string, set?: Values<RaceButton>) => Part<RaceButton>;
/** Button for a cross-server race. */
export const raceButton: Builder = (kind, link, effect, set) => custom(RaceButton, { kind, link, effect, ...set });
/** Button for a single-server race. */
export const serverRaceButton: Builder = (kind, link, effect, set) =>
  raceButton(kind, link, effect, { isSingleServer: true, ...set });
