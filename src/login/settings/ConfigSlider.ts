import { type DisplayObject, EventType, type Image, type TouchEvent } from '../../engine';

const TRACK = 504;
const THUMB = 59;
const WAY = TRACK - THUMB;
/** Images of the mute button. */
const LOUD = 'shezhi_shengyin_png';
const SILENT = 'shezhi_jingyin_png';

/** A slider for values from 0 to 1, with a mute button. */
export class ConfigSlider {
  constructor(
    private readonly track: DisplayObject,
    private readonly bar: DisplayObject,
    /** Its anchor is in its centre. */
    private readonly thumb: DisplayObject,
    private readonly mute: Image,
    private readonly changed: (value: number) => void,
  ) {
    for (const type of [EventType.TOUCH_BEGIN, EventType.TOUCH_MOVE]) track.on(type, this.f_onTouch, this);
    mute.on(EventType.TOUCH_TAP, this.f_onMute, this);
  }

  private get start(): number {
    return this.track.x + THUMB / 2;
  }
  /** Rounded to hundredths, as it is saved. */
  get f_value(): number {
    return Math.round(((this.thumb.x - this.start) / WAY) * 100) / 100;
  }
  set f_value(v: number) {
    this.f_show(v);
    this.changed(this.f_value);
  }
  /** Moves the slider without calling `changed`. */
  f_show(value: number): void {
    this.thumb.x = this.start + Math.min(Math.max(value, 0), 1) * WAY;
    this.bar.width = this.thumb.x - THUMB;
    this.mute.source = this.f_value > 0 ? LOUD : SILENT;
  }

  private f_onTouch(e: TouchEvent): void {
    this.f_value = e.localX / TRACK;
  }
  private f_onMute(): void {
    this.f_value = 0;
  }

  f_dispose(): void {
    for (const o of [this.track, this.mute]) o.offAll(this);
  }
}
