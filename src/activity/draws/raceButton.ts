/*
 * Draws a picture button with a light and a countdown, and opens a link when tapped. It starts
 * hidden; being added to the stage makes it look up the race for its theme, which decides whether
 * it shows and when the countdown ends. `theme` must therefore be set before that moment.
 */
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { models } from '../../core/registry/models';
import { Effect } from '../../core/ui/heldParts';
import { TimeLabel } from '../../core/ui/timeLabel';
import { custom, type EngineEvent, EventType, Group, Image, type Part, type Values } from '../../engine';
import { outlined } from '../../framework/ui/widgets/looks/styles';

const SIZE = 78;

/**
 * Leads to the race of several servers in what a screen is about, and tells how long it goes on; there while it runs.
 *
 *   $_race: raceButton(QuanMingConst.$_QUANMING_CROSS_XUYUAN, 12_504, 'xuyuan_chongbang_eff', { x: 610, y: 80 }),
 */
export class RaceButton extends Group {
  theme = 0;
  link = 0;
  readonly #light = this.addChild(new Effect());
  readonly #time = this.addChild(new TimeLabel());

  constructor() {
    super();
    this.visible = false;
    const picture = { source: 'draws_chongbang_png', width: SIZE, height: SIZE, touchEnabled: true };
    // The light and the time were added by the field initialisers, so index 0 puts the picture
    // behind them.
    this.addChildAt(Object.assign(new Image(), picture), 0);
    Object.assign(this.#light, { x: SIZE / 2, y: SIZE / 2, touchChildren: false });
    const words = { ...outlined, size: 18, textColor: 0xffffff, textAlign: 'center' };
    // The label is wider than the picture but has the same centre: -36 + (78 + 72) / 2 = 39, which
    // is `SIZE / 2`.
    Object.assign(this.#time, words, { x: -36, y: SIZE + 2, width: SIZE + 72 });
  }
  get effect(): string {
    return this.#light.effect;
  }
  set effect(v: string) {
    this.#light.effect = v;
  }

  private draw(): void {
    const races = models.f_getQuanMingCross();
    const race = races.f_checkId(this.theme);
    this.visible = race > 0;
    this.#time.end = race ? races.f_getEndTime(race) : 0;
  }
  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    // Skipping the capture phase keeps one tap from following the link twice.
    if (capture) return;
    if (e.type === EventType.ADDED_TO_STAGE) this.draw();
    else if (e.type === EventType.TOUCH_TAP) ViewLinkCVO.f_gotoTo(this.link);
  }
}

/**
 * `set` is spread last, so its values win over the three arguments.
 */
export const raceButton = (theme: number, link: number, effect: string, set?: Values<RaceButton>): Part<RaceButton> =>
  custom(RaceButton, { theme, link, effect, ...set });
