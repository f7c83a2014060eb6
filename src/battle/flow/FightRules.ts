import { type BattleMode, type End, type Gains, type IntroductionView, modes } from './modes';

/** The properties of a mode for one fight. Where the mode does not set a property, returns its default value. */
export class FightRules {
  /** `data` is undefined for the replay of a fight between other players, of which only the record is known. */
  constructor(
    readonly mode: number,
    readonly data?: unknown,
  ) {}

  private get rules(): Partial<BattleMode<unknown>> {
    return modes.of(this.mode);
  }
  /**
   * Returns the value of a property, which may be a function of the fight's data. Returns `missing` if the property is
   * not set, or if the function needs data that the fight does not have.
   */
  private resolve<T>(value: T | ((data: unknown) => T) | undefined, missing: T): T {
    if (!(value instanceof Function)) return value ?? missing;
    return value.length && this.data === undefined ? missing : value(this.data);
  }

  get buttons() {
    const { auto, rate, skip, exit, replay, damage } = this.rules.buttons ?? {};
    return {
      auto: this.resolve(auto, false),
      rate: this.resolve(rate, true),
      skip: this.resolve(skip, true),
      exit: this.resolve(exit, false),
      replay: this.resolve(replay, true),
      damage: this.resolve(damage, true),
    };
  }
  get isAuto(): boolean {
    return this.resolve(this.rules.auto, false);
  }
  /** Seconds until the result screen closes; 0 if it stays open until the player closes it. */
  get countDown(): number {
    return this.resolve(this.rules.countDown, 0);
  }
  get back(): number | undefined {
    const { back } = this.rules;
    return typeof back === 'function' ? back() : back;
  }
  get defeatScreen() {
    return this.rules.defeatScreen;
  }
  get place(): readonly [cell: number, subCell: number] {
    return this.rules.place?.() ?? [0, 0];
  }
  get hasPlayerBar(): boolean {
    return !!this.rules.playerBar;
  }
  get hasDamageList(): boolean {
    return !!this.rules.damageList;
  }
  get stays(): boolean {
    return this.resolve(this.rules.stays, false);
  }
  get isScripted(): boolean {
    return !!this.rules.isScripted;
  }
  get warnsOfLastWave(): boolean {
    return !!this.rules.warnsOfLastWave;
  }
  introduce(): IntroductionView | undefined {
    return this.data === undefined ? undefined : this.rules.introduce?.(this.data);
  }

  /** Returns the outcome if the server has decided it before the fight; otherwise undefined. */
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
