import {
  Bitmap,
  Component,
  Container,
  DisplayObject,
  EventType,
  ItemRenderer,
  type Point,
  stage,
  TextField,
  type Texture,
  updateLayouts,
} from '../engine';
import { Manager_T } from '../framework/Manager_T';
import { TextureLoader_T } from '../framework/res/TextureLoader_T';
import { View_T } from '../framework/ui/layered/View_T';
import { EUIButton } from '../framework/ui/widgets/parts/EUIButton';
import { BaseHome } from '../home/frame/BaseHome';

type Members = Record<string, unknown>;

/** Returns the words that an image shows. Set by a module that knows the sample world. */
export const imageWords: { wordsOf(picture: string): string | undefined } = { wordsOf: () => undefined };

const pictures = new WeakMap<Texture, string>();
const { f_getTexture } = TextureLoader_T.prototype;
TextureLoader_T.prototype.f_getTexture = function (name) {
  const texture = f_getTexture.call(this, name);
  if (texture) pictures.set(texture, name);
  return texture;
};

/** Returns the visible text of an object, from a text field or an image. */
function wordsOf(o: DisplayObject): string | undefined {
  if (o instanceof TextField) return o.text;
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return picture?.includes('label') ? imageWords.wordsOf(picture) : undefined;
}
/** Finds all visible objects with this text, the topmost first. */
function* reading(o: DisplayObject, words: string): Iterable<DisplayObject> {
  if (!o.visible || !o.alpha) return;
  if (wordsOf(o) === words) yield o;
  if (o instanceof Container) for (const child of o.$children.toReversed()) yield* reading(child, words);
}
/**
 * Returns all visible objects with this text. Those of the topmost view come first, in the order from top to bottom.
 */
function inOrder(words: string): DisplayObject[] {
  const all = [...reading(stage, words)];
  let screen: DisplayObject | null = null;
  for (let o: DisplayObject | null = all[0] ?? null; o; o = o.parent) if (o instanceof Component) screen = o;
  const isThere = (o: DisplayObject) => !!screen && contains(screen, o);
  return [...all.filter(isThere).reverse(), ...all.filter((o) => !isThere(o))];
}
/** Names of all visible images from sheets. */
export function picturesOn(o: DisplayObject = stage): Set<string> {
  if (!o.visible || !o.alpha) return new Set();
  if (o instanceof Container) return new Set(o.$children.flatMap((child) => [...picturesOn(child)]));
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return new Set(picture ? [picture] : []);
}
const isWords = (name: string) => !/^[\w$]+$/.test(name);

/** Finds all parts with this name, or with this visible text, such as "领取". Those of the topmost view come first. */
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
 * Finds parts of layered views, which are not display objects. The view manager knows the open views, which know the
 * content of their tab. The parts of the home screen are in a list of their own.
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

/** Returns the objects of a part that can be touched. */
function displaysOf(part: unknown): readonly DisplayObject[] {
  if (part instanceof View_T) {
    const touched = part.f_layers.filter((l) => l.touchEnabled || l.touchChildren);
    return touched.length ? touched : part.f_layers;
  }
  const display = part instanceof EUIButton ? part.$__back : part;
  return display instanceof DisplayObject ? [display] : [];
}

/** Returns whether a part is visible. Does not check whether something covers it. */
export function isSeen(part: unknown): boolean {
  // Images that have just loaded may not have been laid out yet.
  updateLayouts();
  const displays = part instanceof View_T ? part.f_layers : displaysOf(part);
  return displays.some((o) => !!o.stage && shows(o) && !whyOutOfSight(o));
}
function shows(o: DisplayObject): boolean {
  if (!o.visible || !o.alpha) return false;
  if (o instanceof Container) return o.$children.some(shows);
  if (o instanceof Bitmap) return !!o.texture;
  return o instanceof TextField ? o.text !== '' : o.bounds().width > 0;
}

/** Returns why the centre of an object on the stage is not visible, or undefined. */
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

/** Returns the centre of a part. Throws an error with the reason if a touch there would not reach the part. */
export function placeOf(part: unknown, name: string): Point {
  updateLayouts();
  const displays = displaysOf(part);
  const [o] = displays;
  if (!o?.stage) throw new Error(`${name} is not on the screen`);
  const hidden = whyOutOfSight(o);
  if (hidden) throw new Error(`${name} is ${hidden}`);
  const place = middleOf(o);
  const hit = stage.hit(place.x, place.y);
  // The label of a button receives no touches, but the button below it does.
  const [dimming] = Manager_T.$_view.$_modal.f_layers;
  const isUnder = isWords(name) && !!hit && hit !== stage && hit !== dimming && !isAbove(hit, o);
  const isReached = !!hit && (isUnder || displays.some((d) => contains(hit, d) || contains(d, hit)));
  if (hit && !isReached && isAbove(hit, o)) throw new Error(`${describe(hit)} lies on top of ${name}`);
  if (!isReached || !hit.takesTouch || hit === stage || (contains(hit, o) && hit !== o && !listens(hit))) {
    throw new Error(`${name} takes no touches`);
  }
  return place;
}

/** Returns whether `upper` is above `lower`. Neither may contain the other. */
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
/** Returns whether the object reacts to touches. Some objects receive them only to block those below. */
function listens(o: DisplayObject): boolean {
  return o instanceof ItemRenderer || o.hasListener(EventType.TOUCH_TAP) || o.hasListener(EventType.TOUCH_END);
}

/** Returns the name of the object in its view. */
function describe(o: DisplayObject): string {
  for (let p = o.parent; p; p = p.parent) {
    const name = p instanceof Component && p.skinParts.find((part) => (p as unknown as Members)[part] === o);
    if (name) return `${name} of ${p.constructor.name}`;
  }
  return o.name || o.constructor.name;
}
