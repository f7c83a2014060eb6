import { type DisplayObject, EventType, type Image, type TouchEvent } from '../../engine';

const TRACK_WIDTH = 504;
const THUMB_WIDTH = 59;
/** Distance that the thumb can move. */
const THUMB_RANGE = TRACK_WIDTH - THUMB_WIDTH;
/** Images of the mute button. */
const LOUD = 'shezhi_shengyin_png';
const SILENT = 'shezhi_jingyin_png';

/** A slider for values from 0 to 1, with a mute button. */
export class ConfigSlider {
  constructor(
    private readonly track: DisplayObject,
    private readonly bar: DisplayObject,
    /** The anchor of the thumb is its centre. */
    private readonly thumb: DisplayObject,
    private readonly mute: Image,
    private readonly changed: (value: number) => void,
  ) {
    for (const type of [EventType.TOUCH_BEGIN, EventType.TOUCH_MOVE]) track.on(type, this.f_onTouch, this);
    mute.on(EventType.TOUCH_TAP, this.f_onMute, this);
  }

  private get start(): number {
    return this.track.x + THUMB_WIDTH / 2;
  }
  /** The value of the slider, rounded to hundredths. */
  get f_value(): number {
    return Math.round(((this.thumb.x - this.start) / THUMB_RANGE) * 100) / 100;
  }
  set f_value(v: number) {
    this.f_show(v);
    this.changed(this.f_value);
  }
  /** Moves the slider without calling `changed`. */
  f_show(value: number): void {
    this.thumb.x = this.start + Math.min(Math.max(value, 0), 1) * THUMB_RANGE;
    this.bar.width = this.thumb.x - THUMB_WIDTH;
    this.mute.source = this.f_value > 0 ? LOUD : SILENT;
  }

  private f_onTouch(e: TouchEvent): void {
    this.f_value = e.localX / TRACK_WIDTH;
  }
  private f_onMute(): void {
    this.f_value = 0;
  }

  f_dispose(): void {
    for (const o of [this.track, this.mute]) o.offAll(this);
  }
}
