import { Container, Dirty, type DisplayObject } from '../display';
import { type EngineEvent, EventType } from '../events';
import { Rect } from '../geometry';
import { absolute } from './arrange';
import { type LayoutHost, notifyParent, scheduleLayout, updateLayouts, withConstraints } from './layout';
import { isNamed, memberNames, type SkinData, skins } from './skins';
import { TweenGroup } from './TweenGroup';

type Members = Record<string, unknown>;

/** A property that the current state of the skin has changed, with its values before and after. */
interface Change {
  target: Members;
  key: string;
  before: unknown;
  after: unknown;
}

/**
 * Base class of all kit objects that hold parts. Its size is the one that was set, else the skin's, else that of the
 * content. If touches are enabled, its whole area takes them.
 */
export class Component extends withConstraints(Container) implements LayoutHost {
  #skinName: string | SkinData | null = null;
  #skin: SkinData | null = null;
  /** All parts of the skin by name, including those that are not members of this component. */
  readonly #parts = new Map<string, DisplayObject>();
  #state = '';
  #changes: Change[] = [];
  #enabled = true;
  #isComplete = false;

  /**
   * Name of a registered skin, or the skin itself. Setting it creates the parts immediately, so they can be used in the
   * next statement.
   */
  get skinName(): string | SkinData | null {
    return this.#skinName;
  }
  set skinName(v: string | SkinData | null | undefined) {
    const name = v || null;
    if (name === this.#skinName) return;
    if (typeof name === 'string' && !skins.has(name)) {
      throw new Error(`${this.constructor.name} needs the skin "${name}", which does not exist`);
    }
    this.dropParts();
    this.#skinName = name;
    this.#skin = typeof name === 'string' ? skins.get(name) : name;
    if (this.#skin) this.makeParts(this.#skin);
    this.invalidateState();
    this.onResized();
    if (!this.#skin) return;
    updateLayouts();
    this.raiseComplete();
  }
  /** The skin that was given to the class by `skinned`. */
  get ownSkin(): string | SkinData | null {
    return null;
  }
  /** Names of the members created by the skin, in the skin's order. */
  get skinParts(): string[] {
    return this.#skin ? memberNames(this.#skin) : [];
  }

  private makeParts(skin: SkinData): void {
    const masked: [DisplayObject, string][] = [];
    const make = (host: Container, parts: SkinData['parts']) => {
      for (const [name, { is, set, parts: inner }] of Object.entries(parts)) {
        const part = new (skins.classNamed(is))();
        const { mask, ...values } = set ?? {};
        Object.assign(part, values);
        if (typeof mask === 'string') masked.push([part, mask]);
        this.#parts.set(name, part);
        if (inner) make(part as Container, inner);
        if (host instanceof Component) host.addPart(part);
        else host.addChild(part);
      }
    };
    make(this, skin.parts);
    const part = (name: string) => this.#parts.get(name) as DisplayObject;
    for (const [o, mask] of masked) o.mask = part(mask);
    const members = this as unknown as Members;
    for (const [name, o] of this.#parts) if (isNamed(name)) members[name] = o;
    for (const [name, motions] of Object.entries(skin.timelines ?? {})) members[name] = new TweenGroup(motions, part);
  }

  /** Adds a part that the skin has defined inside this component. */
  addPart(part: DisplayObject): void {
    this.addChild(part);
  }

  stopTimelines(): void {
    for (const name of this.skinParts) {
      const part = (this as unknown as Members)[name];
      if (part instanceof TweenGroup) part.stop();
    }
  }

  private dropParts(): void {
    this.stopTimelines();
    for (const name of this.skinParts) delete (this as unknown as Members)[name];
    for (const part of this.#parts.values()) part.removeFromParent();
    this.#parts.clear();
    this.#changes = [];
  }

  private raiseComplete(): void {
    this.#isComplete = true;
    this.emit(EventType.SKIN_COMPLETE);
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    // A component without a skin is complete as soon as it is on the stage.
    if (e.type === EventType.ADDED_TO_STAGE && !capture && !this.#isComplete) this.raiseComplete();
  }

  /** Current state of the skin. A state that the skin does not define shows the default look. */
  get currentState(): string {
    return this.#state;
  }
  set currentState(v: string | null | undefined) {
    this.#state = v ?? '';
    this.invalidateState();
  }
  /**
   * Returns the state to show. Subclasses may override this to derive the state from other properties. They then call
   * `invalidateState` when these properties change.
   */
  getCurrentState(): string {
    return this.#state || (this.#enabled ? '' : 'disabled');
  }
  /** Undoes the changes of the previous state and applies those of the current one. */
  invalidateState(): void {
    // Do not undo a value that code has changed since the state was applied.
    for (const { target, key, before, after } of this.#changes.reverse()) {
      if (Object.is(valueToRestore(target, key), after)) target[key] = before;
    }
    this.#changes = [];
    for (const [name, values] of Object.entries(this.#skin?.states?.[this.getCurrentState()] ?? {})) {
      const target = this.#parts.get(name) as unknown as Members;
      for (const [key, value] of Object.entries(values)) {
        const before = valueToRestore(target, key);
        target[key] = value;
        this.#changes.push({ target, key, before, after: valueToRestore(target, key) });
      }
    }
  }

  /** If false, the component ignores touches and shows the state "disabled", unless another state is set. */
  get enabled(): boolean {
    return this.#enabled;
  }
  set enabled(v: boolean) {
    if (!!v === this.#enabled) return;
    this.#enabled = !!v;
    this.invalidateState();
  }
  protected override hitSelf(x: number, y: number): DisplayObject | null {
    return this.#enabled ? super.hitSelf(x, y) : null;
  }
  protected override hitOwn(x: number, y: number): boolean {
    return this.touchEnabled && this.bounds().contains(x, y);
  }

  /** Updates all pending layouts immediately. */
  validateNow(): void {
    updateLayouts();
  }
  invalidateLayout(): void {
    if (!scheduleLayout(this)) return;
    const { width = this.explicitWidth, height = this.explicitHeight } = this.#skin ?? {};
    // The size of this component depends on its content, so it may have changed too.
    if (!(width >= 0 && height >= 0)) notifyParent(this);
  }
  arrange(): void {
    absolute.arrange(this.$children, this.width, this.height);
  }
  /** Calculates the size of the content. */
  protected measureContent(out: Rect): Rect {
    return absolute.measure(this.$children, out);
  }

  override measure(out: Rect = new Rect()): Rect {
    const { width, height } = this.#skin ?? {};
    if (width === undefined || height === undefined) this.measureContent(out);
    return out.setTo(0, 0, width ?? out.width, height ?? out.height);
  }
  override bounds(out: Rect = new Rect()): Rect {
    const isSet = this.explicitWidth >= 0 && this.explicitHeight >= 0;
    return isSet ? out.setTo(0, 0, this.explicitWidth, this.explicitHeight) : super.bounds(out);
  }

  protected override onResized(): void {
    super.onResized();
    this.invalidateLayout();
  }
  override mark(bits: Dirty): void {
    super.mark(bits);
    if (bits & Dirty.CHILDREN) this.invalidateLayout();
  }
}

function valueToRestore(target: Members, key: string): unknown {
  // If no size was set, save NaN, so that restoring it makes the part as large as its content again.
  if (key === 'width') return target.explicitWidth;
  if (key === 'height') return target.explicitHeight;
  return target[key];
}
