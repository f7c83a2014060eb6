import type { DisplayObject } from '../display';
import { Button } from './Button';
import type { Component } from './Component';
import { Group } from './Group';
import { Image } from './Image';
import { Label, TextInput } from './Label';
import { List } from './List';
import { RectShape } from './RectShape';
import { Scroller } from './Scroller';
import { checkSkin, type PartData, type SkinData, skins } from './skins';
import type { MotionData, TweenGroup } from './TweenGroup';

// Functions for writing skins; see README.md in this folder. A skin is plain data at run time.

skins.use(Button, Group, Image, Label, List, RectShape, Scroller, TextInput);

/** Key of a property that never exists at run time. It only stores types for the compiler. */
declare const TYPES: unique symbol;

/** A part of class T. M maps the names of the parts inside it to their types. */
export interface Part<T = unknown, M = unknown> extends PartData {
  readonly [TYPES]?: [T, M];
}
/** M maps the names of parts and timelines to their types. */
export interface Skin<M = unknown> extends SkinData {
  readonly [TYPES]?: M;
}
/** The members that a view gets from its skin, as in `PartsOf<typeof ArenaViewSkin>`. */
export type PartsOf<S> =
  S extends Skin<infer M> ? { [K in keyof M as K extends `_${string}` ? never : K]: M[K] } : never;

type Parts = Readonly<Record<string, Part>>;
/** All parts by name, including nested ones. */
type AllParts<P> = { -readonly [K in keyof P]: P[K] extends Part<infer T> ? T : never } & ({
  [K in keyof P]: P[K] extends Part<unknown, infer M> ? (inner: M) => void : never;
}[keyof P] extends (inner: infer M) => void
  ? M
  : unknown);
/** Rejects part names that every component already has as members, such as `name`. */
type FreeNames<P> = { readonly [K in keyof P & keyof Component]: never };

type PlainValue = string | number | boolean;
type IsSame<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;
/** The properties of T that a skin can set: writable ones with plain values. */
type PlainProperties<T> = {
  readonly [K in keyof T as [Extract<T[K], PlainValue>] extends [never]
    ? never
    : IsSame<{ [Q in K]: T[K] }, { -readonly [Q in K]: T[K] }> extends true
      ? K
      : never]?: Extract<T[K], PlainValue>;
};
/** Properties that a skin can set on a part of class T. */
export type Values<T> = PlainProperties<T> & {
  /** Name of the part whose shape clips this one. */
  readonly mask?: string;
};

interface StatesAndTimelines<M, T extends string> {
  /** Property changes of each state, by part. States that are not listed show the default look. */
  readonly states?: Readonly<Record<string, { readonly [K in keyof M]?: PlainProperties<M[K]> }>>;
  readonly timelines?: { readonly [K in T]: readonly MotionData<keyof M & string>[] };
}

/** Creates a skin. If width or height is missing, the view is as wide or high as its content. */
export function skin<P extends Parts, T extends string = never>(
  size: { readonly width?: number; readonly height?: number },
  parts: P & FreeNames<P>,
  statesAndTimelines: StatesAndTimelines<AllParts<P>, T> = {},
): Skin<AllParts<P> & { [K in T]: TweenGroup }> {
  const data = { ...size, parts, ...statesAndTimelines } as SkinData;
  checkSkin(data);
  return data;
}

/** Creates a part of any display class whose constructor needs no arguments. Components can contain further parts. */
export function custom<T extends DisplayObject, P extends Parts = Record<never, never>>(
  Class: new () => T,
  set: Values<T> = {},
  parts?: P & FreeNames<P>,
): Part<T, AllParts<P>> {
  skins.use(Class);
  return { is: Class.name, set, parts };
}

/** Creates a part of class T that can contain others. */
export type PartBuilder<T> = <P extends Parts = Record<never, never>>(
  set: Values<T>,
  parts?: P & FreeNames<P>,
) => Part<T, AllParts<P>>;

export function image(source: string, set?: Values<Image>): Part<Image> {
  return custom(Image, { source, ...set });
}
export function label(set: Values<Label>): Part<Label> {
  return custom(Label, set);
}
export function textInput(set: Values<TextInput>): Part<TextInput> {
  return custom(TextInput, set);
}
export function rect(set: Values<RectShape>): Part<RectShape> {
  return custom(RectShape, set);
}
export function button(set: Values<Button>): Part<Button> {
  return custom(Button, set);
}
export function list(set: Values<List>): Part<List> {
  return custom(List, set);
}
export function group<P extends Parts = Record<never, never>>(
  set: Values<Group>,
  parts?: P & FreeNames<P>,
): Part<Group, AllParts<P>> {
  return custom(Group, set, parts);
}
/** Creates a scroller. The group or list inside it becomes the viewport. By default, that is an empty group. */
export function scroller<P extends Parts = Record<never, never>>(
  set: Values<Scroller>,
  parts?: P & FreeNames<P>,
): Part<Scroller, AllParts<P>> {
  return custom(Scroller, set, parts);
}

// biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor type for a base class
type Class<T> = abstract new (...args: any[]) => T;

/**
 * Returns a base class for views with this skin. The parts of the skin become typed members:
 *
 *   export class ArenaView extends skinned(ScreenView, ArenaViewSkin) { … }
 */
export function skinned<B extends Class<Component>, S extends Skin>(
  Base: B,
  skin: S,
): Statics<B> & (new (...args: ConstructorParameters<B>) => InstanceType<B> & PartsOf<S>) {
  abstract class Skinned extends (Base as Class<Component>) {
    // biome-ignore lint/suspicious/noExplicitAny: TypeScript requires this constructor for a mixin
    constructor(...args: any[]) {
      super(...args);
      // The constructors of some base classes need the parts and have already applied the skin.
      this.skinName ??= this.ownSkin;
    }
    override get ownSkin(): string | SkinData {
      // Refer to the skin by its name, because a skin from a JSON file may have replaced it.
      return skins.nameOf(skin) ?? skin;
    }
  }
  return Skinned as never;
}
/** The static members of a class. */
type Statics<B> = { [K in keyof B as K extends 'prototype' ? never : K]: B[K] };
