import { Container, Dirty, type DisplayObject } from '../display';
import { type EngineEvent, EventType } from '../events';
import { Rect } from '../geometry';
import { absolute } from './arrange';
import { type LayoutHost, layOutLater, layOutNow, placed, tellParent } from './layout';
import { isNamed, memberNames, type SkinData, skins } from './skins';
import { TweenGroup } from './TweenGroup';

type Members = Record<string, unknown>;

/** What a state has changed and what stood there before. */
interface Change {
  target: Members;
  key: string;
  before: unknown;
  after: unknown;
}

/**
 * Base of everything in the kit that holds parts. Its size is the one that was set, else the skin's, else what the
 * content needs. With touches on it takes them on its whole area.
 */
export class Component extends placed(Container) implements LayoutHost {
  #skinName: string | SkinData | null = null;
  #skin: SkinData | null = null;
  /** All parts of the skin by name. */
  readonly #made = new Map<string, DisplayObject>();
  #state = '';
  #changes: Change[] = [];
  #enabled = true;
  #complete = false;

  /**
   * The name of a registered skin, or a skin. Setting it makes the parts at once: the next statement finds them as
   * members and can read their places and sizes.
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
    layOutNow();
    this.completed();
  }
  /** The skin that a class has by `skinned`. */
  get ownSkin(): string | SkinData | null {
    return null;
  }
  /** The names of the members that the skin has made, in its order. */
  get skinParts(): string[] {
    return this.#skin ? memberNames(this.#skin) : [];
  }

  private makeParts(skin: SkinData): void {
    const masked: [DisplayObject, string][] = [];
    const make = (host: Container, parts: SkinData['parts']) => {
      for (const [name, { is, set, parts: inner }] of Object.entries(parts)) {
        const part = new (skins.kind(is))();
        const { mask, ...values } = set ?? {};
        Object.assign(part, values);
        if (typeof mask === 'string') masked.push([part, mask]);
        this.#made.set(name, part);
        if (inner) make(part as Container, inner);
        if (host instanceof Component) host.addPart(part);
        else host.addChild(part);
      }
    };
    make(this, skin.parts);
    const part = (name: string) => this.#made.get(name) as DisplayObject;
    for (const [o, mask] of masked) o.mask = part(mask);
    const members = this as unknown as Members;
    for (const [name, o] of this.#made) if (isNamed(name)) members[name] = o;
    for (const [name, motions] of Object.entries(skin.timelines ?? {})) members[name] = new TweenGroup(motions, part);
  }

  /** Takes in a part that a skin has made inside this component. */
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
    for (const part of this.#made.values()) part.removeFromParent();
    this.#made.clear();
    this.#changes = [];
  }

  private completed(): void {
    this.#complete = true;
    this.emit(EventType.SKIN_COMPLETE);
  }

  protected override deliver(e: EngineEvent, capture: boolean): void {
    super.deliver(e, capture);
    // Without a skin there is nothing to wait for.
    if (e.type === EventType.ADDED_TO_STAGE && !capture && !this.#complete) this.completed();
  }

  /** Switches the look to a state of the skin. One that the skin does not have is its plain look. */
  get currentState(): string {
    return this.#state;
  }
  set currentState(v: string | null | undefined) {
    this.#state = v ?? '';
    this.invalidateState();
  }
  /** The state to be shown. A subclass may find it out by itself and calls `invalidateState` when it changes. */
  getCurrentState(): string {
    return this.#state || (this.#enabled ? '' : 'disabled');
  }
  invalidateState(): void {
    // What code has changed in the meantime stays.
    for (const { target, key, before, after } of this.#changes.reverse()) {
      if (Object.is(read(target, key), after)) target[key] = before;
    }
    this.#changes = [];
    for (const [name, values] of Object.entries(this.#skin?.states?.[this.getCurrentState()] ?? {})) {
      const target = this.#made.get(name) as unknown as Members;
      for (const [key, value] of Object.entries(values)) {
        const before = read(target, key);
        target[key] = value;
        this.#changes.push({ target, key, before, after: read(target, key) });
      }
    }
  }

  /** Whether it takes part in touches at all. Off, it shows the state "disabled" unless another one is set. */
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

  /** Gives everything that has changed its place now. */
  validateNow(): void {
    layOutNow();
  }
  invalidateLayout(): void {
    if (!layOutLater(this)) return;
    const { width = this.explicitWidth, height = this.explicitHeight } = this.#skin ?? {};
    // Its own size may have changed with its content.
    if (!(width >= 0 && height >= 0)) tellParent(this);
  }
  arrange(): void {
    absolute.arrange(this.$children, this.width, this.height);
  }
  /** What the content needs. */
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

function read(target: Members, key: string): unknown {
  // A natural size has to become one again.
  if (key === 'width') return target.explicitWidth;
  if (key === 'height') return target.explicitHeight;
  return target[key];
}
