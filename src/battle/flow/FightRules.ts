import { type BattleMode, type End, type Gains, modes } from './modes';

/** A fight as its mode wants it: what the mode says, and what holds where it says nothing. */
export class FightRules {
  /** Without data it is a fight of others that is played back, of which only the record is known. */
  constructor(
    readonly mode: number,
    readonly data?: unknown,
  ) {}

  private get rules(): Partial<BattleMode<unknown>> {
    return modes.of(this.mode);
  }
  /** What depends on the data is not asked without them. */
  private given<T>(value: T | ((data: unknown) => T) | undefined, missing: T): T {
    if (!(value instanceof Function)) return value ?? missing;
    return value.length && this.data === undefined ? missing : value(this.data);
  }

  get buttons() {
    const { auto, rate, skip, exit, replay, damage } = this.rules.buttons ?? {};
    return {
      auto: this.given(auto, false),
      rate: this.given(rate, true),
      skip: this.given(skip, true),
      exit: this.given(exit, false),
      replay: this.given(replay, true),
      damage: this.given(damage, true),
    };
  }
  get isAuto(): boolean {
    return this.given(this.rules.auto, false);
  }
  /** Seconds; 0 waits for the player. */
  get countDown(): number {
    return this.given(this.rules.countDown, 0);
  }
  get back(): number | undefined {
    const { back } = this.rules;
    return typeof back === 'function' ? back() : back;
  }
  get loss() {
    return this.rules.loss;
  }
  get isLive(): boolean {
    return !!this.rules.isLive;
  }
  get hasHeader(): boolean {
    return !!this.rules.header;
  }
  get hasDamageList(): boolean {
    return !!this.rules.damageList;
  }
  get stays(): boolean {
    return !!this.rules.stays;
  }

  decided(): boolean | undefined {
    return this.rules.decided?.(this.data);
  }
  report(end: End): boolean {
    return this.rules.report?.(end) ?? false;
  }
  watched(): void {
    this.rules.watched?.(this.data);
  }
  gains(end: End): Gains {
    return this.rules.gains?.(end);
  }
}
