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
import { ChatIcon } from '../social/chat/views/ChatIcon';

type Members = Record<string, unknown>;

/** Returns the text that an image shows. Set by `play.ts`, which knows the sample world. */
export const imageWords: { textOf(picture: string): string | undefined } = { textOf: () => undefined };

/** Images with text on buttons, titles and the icons of the home screen. */
const SHOWS_TEXT = /label|^main_icon_/;

/** Names of the images, by their textures. */
const pictures = new WeakMap<Texture, string>();
const { f_getTexture } = TextureLoader_T.prototype;
TextureLoader_T.prototype.f_getTexture = function (name) {
  const texture = f_getTexture.call(this, name);
  if (texture) pictures.set(texture, name);
  return texture;
};

/** Returns the visible text of an object, from a text field or an image. */
function textOf(o: DisplayObject): string | undefined {
  if (o instanceof TextField) return o.text;
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return picture && SHOWS_TEXT.test(picture) ? imageWords.textOf(picture) : undefined;
}
/** Yields all visible objects with this text, the topmost first. */
function* withText(o: DisplayObject, text: string): Iterable<DisplayObject> {
  if (!o.visible || !o.alpha) return;
  if (textOf(o) === text) yield o;
  if (o instanceof Container) for (const child of o.$children.toReversed()) yield* withText(child, text);
}
/**
 * Returns all visible objects with this text. Those of the topmost view come first, in the order in which they are
 * drawn.
 */
function findByText(text: string): DisplayObject[] {
  const all = [...withText(stage, text)];
  let view: DisplayObject | null = null;
  for (let o: DisplayObject | null = all[0] ?? null; o; o = o.parent) if (o instanceof Component) view = o;
  const isInView = (o: DisplayObject) => !!view && contains(view, o);
  return [...all.filter(isInView).reverse(), ...all.filter((o) => !isInView(o))];
}
/** Names of all visible images from sheets. */
export function picturesOn(o: DisplayObject = stage): Set<string> {
  if (!o.visible || !o.alpha) return new Set();
  if (o instanceof Container) return new Set(o.$children.flatMap((child) => [...picturesOn(child)]));
  const picture = o instanceof Bitmap && o.texture ? pictures.get(o.texture) : undefined;
  return new Set(picture ? [picture] : []);
}
/** Returns whether this is a visible text instead of the name of a part. */
const isText = (name: string) => !/^[\w$]+$/.test(name);

/**
 * Finds all parts with this name, or with this visible text, such as "领取". Those of the topmost view come first, and
 * those of the chat button last, although it lies above all views.
 */
export function findParts(name: string): unknown[] {
  if (isText(name)) return findByText(name);
  for (const withChatButton of [false, true]) {
    const onStage = partsOfTopmostView(stage, name, withChatButton);
    if (onStage.length) return onStage;
  }
  return partsOfLayeredViews(name);
}

/** Returns the parts with this name in the topmost view that has any. */
function partsOfTopmostView(o: DisplayObject, name: string, withChatButton: boolean): unknown[] {
  if (o instanceof ChatIcon && !withChatButton) return [];
  if (o instanceof Component) return [...partsIn(o, name)];
  if (o instanceof Container) {
    for (const child of o.$children.toReversed()) {
      const found = partsOfTopmostView(child, name, withChatButton);
      if (found.length) return found;
    }
  }
  return [];
}
/** Yields the parts with this name of a view and of all views in it. */
function* partsIn(o: DisplayObject, name: string): Iterable<unknown> {
  if (o instanceof Component && isDefined((o as unknown as Members)[name])) yield (o as unknown as Members)[name];
  if (o instanceof Container) for (const child of o.$children) yield* partsIn(child, name);
}

/**
 * Finds a part of an open `View_T`, of its selected tab, or of the home screen. A `View_T` is not a display object, so
 * it is not a child of the stage.
 */
function partsOfLayeredViews(name: string): unknown[] {
  for (const view of [...Manager_T.$_view.$_openningViews.values()].reverse() as unknown as Members[]) {
    for (const owner of [view.$__currentView as Members | null, view])
      if (isDefined(owner?.[name])) return [owner?.[name]];
  }
  return [...BaseHome.$_shown]
    .map((part) => (part as unknown as Members)[name])
    .filter(isDefined)
    .flat();
}
function isDefined(part: unknown): boolean {
  return part !== undefined && part !== null;
}

/**
 * Returns the display objects of a part. For a `View_T`, these are the layers that take touches, or all layers if none
 * of them does.
 */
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
  return displays.some((o) => !!o.stage && hasContent(o) && !whyOutOfSight(o));
}
function hasContent(o: DisplayObject): boolean {
  if (!o.visible || !o.alpha) return false;
  if (o instanceof Container) return o.$children.some(hasContent);
  if (o instanceof Bitmap) return !!o.texture;
  return o instanceof TextField ? o.text !== '' : o.bounds().width > 0;
}

/** Returns why the centre of an object on the stage is not visible, or undefined. */
function whyOutOfSight(o: DisplayObject): string | undefined {
  const place = centreOf(o);
  for (let p: DisplayObject | null = o; p; p = p.parent) {
    if (!p.visible || !p.alpha) return `hidden${p === o ? '' : `, as ${describe(p)} is`}`;
    const inside = p.globalToLocal(place.x, place.y);
    if (p.scrollRect && !p.scrollRect.contains(inside.x, inside.y)) return 'scrolled out of sight';
  }
}
function centreOf(o: DisplayObject): Point {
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
  const place = centreOf(o);
  const hit = stage.hit(place.x, place.y);
  const [backdrop] = Manager_T.$_view.$_modal.f_layers;
  // Touches on the text of a button reach the button behind it.
  const isUnder = isText(name) && !!hit && hit !== stage && hit !== backdrop && !isAbove(hit, o);
  const isReached = !!hit && (isUnder || displays.some((d) => contains(hit, d) || contains(d, hit)));
  if (hit && !isReached && isAbove(hit, o)) throw new Error(`${describe(hit)} lies on top of ${name}`);
  if (!isReached || !hit.takesTouch || hit === stage || (contains(hit, o) && hit !== o && !listens(hit))) {
    const other = hit?.takesTouch && hit !== stage ? `; use ${describe(hit)} instead, which is at the same place` : '';
    throw new Error(`${name} takes no touches${other}`);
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

/** Returns the name of the object and of its view, for error messages. */
function describe(o: DisplayObject): string {
  for (let p = o.parent; p; p = p.parent) {
    const name = p instanceof Component && p.skinParts.find((part) => (p as unknown as Members)[part] === o);
    if (name) return `${name} of ${p.constructor.name}`;
  }
  return o.name || o.constructor.name;
}
