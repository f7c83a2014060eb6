import {
  Bitmap,
  Component,
  Container,
  DisplayObject,
  EventType,
  ItemRenderer,
  layOutNow,
  type Point,
  stage,
  TextField,
  type Texture,
} from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { TextureLoader_T } from '../framework/res/TextureLoader_T';
import { View_T } from '../framework/ui/layered/View_T';
import { EUIButton } from '../framework/ui/widgets/parts/EUIButton';
import { BaseHome } from '../home/frame/BaseHome';

type Members = Record<string, unknown>;

/** Which words a picture shows, by its name: whoever knows the sample world says so. */
export const drawn: { wordsOf(picture: string): string | undefined } = { wordsOf: () => undefined };

const pictures = new WeakMap<Texture, string>();
const { f_getTexture } = TextureLoader_T.prototype;
TextureLoader_T.prototype.f_getTexture = function (name) {
  const texture = f_getTexture.call(this, name);
  if (texture) pictures.set(texture, name);
  return texture;
};

/** What the player reads there, be it written or drawn. */
function wordsOf(o: DisplayObject): string | undefined {
  if (o instanceof TextField) return o.text;
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return picture?.includes('label') ? drawn.wordsOf(picture) : undefined;
}
/** All that reads so and shows, from the topmost down. */
function* reading(o: DisplayObject, words: string): Iterable<DisplayObject> {
  if (!o.visible || !o.alpha) return;
  if (wordsOf(o) === words) yield o;
  if (o instanceof Container) for (const child of o.$children.toReversed()) yield* reading(child, words);
}
/** The same, in the screen that has the topmost from its first row to its last. */
function inOrder(words: string): DisplayObject[] {
  const all = [...reading(stage, words)];
  let screen: DisplayObject | null = null;
  for (let o: DisplayObject | null = all[0] ?? null; o; o = o.parent) if (o instanceof Component) screen = o;
  const isThere = (o: DisplayObject) => !!screen && contains(screen, o);
  return [...all.filter(isThere).reverse(), ...all.filter((o) => !isThere(o))];
}
/** The names of all pictures of sheets that show. */
export function picturesOn(o: DisplayObject = stage): Set<string> {
  if (!o.visible || !o.alpha) return new Set();
  if (o instanceof Container) return new Set(o.$children.flatMap((child) => [...picturesOn(child)]));
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return new Set(picture ? [picture] : []);
}
const isWords = (name: string) => !/^[\w$]+$/.test(name);

/** The parts of a name, or what the player reads, such as "领取": in their order, from the topmost screen that has any. */
export function findParts(name: string): unknown[] {
  if (isWords(name)) return inOrder(name);
  const onStage = topmost(stage, name);
  return onStage.length ? onStage : layered(name);
}

function topmost(o: DisplayObject, name: string): unknown[] {
  if (o instanceof Component) return [...below(o, name)];
  if (o instanceof Container) {
    for (const child of o.$children.toReversed()) {
      const found = topmost(child, name);
      if (found.length) return found;
    }
  }
  return [];
}
function* below(o: DisplayObject, name: string): Iterable<unknown> {
  if (o instanceof Component && isThere((o as unknown as Members)[name])) yield (o as unknown as Members)[name];
  if (o instanceof Container) for (const child of o.$children) yield* below(child, name);
}

/**
 * Layered views are no display objects: the view manager knows those that are open, and they know their tab's content. The
 * parts of the home screen know each other.
 */
function layered(name: string): unknown[] {
  for (const view of [...Manager_T.$_view.$_openningViews.values()].reverse() as unknown as Members[]) {
    for (const owner of [view.$__currentView as Members | null, view])
      if (isThere(owner?.[name])) return [owner?.[name]];
  }
  return [...BaseHome.$_shown]
    .map((part) => (part as unknown as Members)[name])
    .filter(isThere)
    .flat();
}
function isThere(part: unknown): boolean {
  return part !== undefined && part !== null;
}

/** What of a part can be touched, first of all the first. */
function displaysOf(part: unknown): readonly DisplayObject[] {
  if (part instanceof View_T) {
    const touched = part.f_layers.filter((l) => l.touchEnabled || l.touchChildren);
    return touched.length ? touched : part.f_layers;
  }
  const display = part instanceof EUIButton ? part.$__back : part;
  return display instanceof DisplayObject ? [display] : [];
}

/** Whether there is anything to be seen of a part, if nothing lies on top of it. */
export function isSeen(part: unknown): boolean {
  // Pictures that have just arrived may still have to be given their places.
  layOutNow();
  const displays = part instanceof View_T ? part.f_layers : displaysOf(part);
  return displays.some((o) => !!o.stage && shows(o) && !whyOutOfSight(o));
}
function shows(o: DisplayObject): boolean {
  if (!o.visible || !o.alpha) return false;
  if (o instanceof Container) return o.$children.some(shows);
  if (o instanceof Bitmap) return !!o.texture;
  return o instanceof TextField ? o.text !== '' : o.bounds().width > 0;
}

/** What keeps the middle of an object that is on the stage from being seen. */
function whyOutOfSight(o: DisplayObject): string | undefined {
  const place = middleOf(o);
  for (let p: DisplayObject | null = o; p; p = p.parent) {
    if (!p.visible || !p.alpha) return `hidden${p === o ? '' : `, as ${describe(p)} is`}`;
    const inside = p.globalToLocal(place.x, place.y);
    if (p.scrollRect && !p.scrollRect.contains(inside.x, inside.y)) return 'scrolled out of sight';
  }
}
function middleOf(o: DisplayObject): Point {
  const { x, y, width, height } = o.bounds();
  return o.localToGlobal(x + width / 2, y + height / 2);
}

/** The middle of a part on the stage. Throws, saying why, when a finger there would not reach it. */
export function placeOf(part: unknown, name: string): Point {
  layOutNow();
  const displays = displaysOf(part);
  const [o] = displays;
  if (!o?.stage) throw new Error(`${name} is not on the screen`);
  const hidden = whyOutOfSight(o);
  if (hidden) throw new Error(`${name} is ${hidden}`);
  const place = middleOf(o);
  const hit = stage.hit(place.x, place.y);
  // The words of a button take no touches themselves: what is under them does.
  const [dimming] = Manager_T.$_view.$_modal.f_layers;
  const isUnder = isWords(name) && !!hit && hit !== stage && hit !== dimming && !isAbove(hit, o);
  const isReached = !!hit && (isUnder || displays.some((d) => contains(hit, d) || contains(d, hit)));
  if (hit && !isReached && isAbove(hit, o)) throw new Error(`${describe(hit)} lies on top of ${name}`);
  if (!isReached || !hit.takesTouch || hit === stage || (contains(hit, o) && hit !== o && !listens(hit))) {
    throw new Error(`${name} takes no touches`);
  }
  return place;
}

/** Of two objects on the stage, neither of which holds the other. */
function isAbove(upper: DisplayObject, lower: DisplayObject): boolean {
  const [a, b] = [upper, lower].map((o) => {
    const places: number[] = [];
    for (let p = o; p.parent; p = p.parent) places.unshift(p.parent.$children.indexOf(p));
    return places;
  });
  const fork = a.findIndex((place, i) => place !== b[i]);
  return a[fork] > b[fork];
}

function contains(outer: DisplayObject, inner: DisplayObject): boolean {
  return outer === inner || (outer instanceof Container && outer.contains(inner));
}
/** Some that take touches only keep them from what lies beneath. */
function listens(o: DisplayObject): boolean {
  return o instanceof ItemRenderer || o.hasListener(EventType.TOUCH_TAP) || o.hasListener(EventType.TOUCH_END);
}

/** By its name in the view that has it. */
function describe(o: DisplayObject): string {
  for (let p = o.parent; p; p = p.parent) {
    const name = p instanceof Component && p.skinParts.find((part) => (p as unknown as Members)[part] === o);
    if (name) return `${name} of ${p.constructor.name}`;
  }
  return o.name || o.constructor.name;
}
