import { models } from '../../../core/registry/models';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { Phase } from '../ChampionshipConst';

const HOUR = 3600;
const texts: Readonly<Record<number, string>> = {
  [Phase.PREPARING]: 'kf1v1WeekIV30',
  [Phase.BETTING]: 'kf1v1WeekIV31',
};

/** Returns a text with the remaining time of a phase, such as the time until the fights begin. */
export function roundTime(phase: number, seconds: number): string {
  const { $_weekBattleTs, $_weekGuessTs } = models.f_getCrossPvp();
  const isLong = $_weekBattleTs - $_weekGuessTs >= HOUR;
  const pattern = isLong ? DateUtil_T.$_HH_MM_SS : DateUtil_T.$_MM_SS;
  return word(texts[phase] ?? 'kf1v1WeekIV32', DateUtil_T.f_formatStr(seconds, pattern));
}

/** Distance of a tab's buttons from the upper edge of the screen, in pixels. */
export const TOP = 62;
/** Position and scale of the championship screen. */
export interface WeekPlace {
  readonly y: number;
  readonly scaleY: number;
}

/** A tab of the championship screen. It is kept until the screen closes and draws only while it is visible. */
export abstract class WeekView extends EUIView_T {
  $_isShow = true;

  constructor(readonly f_viewType: number) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.drawLater(this.f_drawData);
  }
  f_switch(isShown: boolean): void {
    if (isShown === this.$_isShow) return;
    this.$_isShow = isShown;
    if (isShown) this.drawLater(this.f_drawData);
  }
  redraw(): void {
    if (this.$_isShow) this.drawLater(this.f_drawData);
  }
  /** Requests the data of the tab. */
  f_sendData(): void {}
  f_setData(..._data: unknown[]): void {
    this.drawLater(this.f_drawData);
  }
  f___resize(_panel: WeekPlace): void {}
  /** Called once per second. */
  f_countdownRender(_phase: number, _seconds: number): void {}
  protected abstract f_drawData(): void;
}
