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

// What a skin's author writes; README.md beside this file shows how. At run time all of it is plain data.

skins.use(Button, Group, Image, Label, List, RectShape, Scroller, TextInput);

declare const MADE: unique symbol;

/** A part of the class T; M are the parts inside it. */
export interface Part<T = unknown, M = unknown> extends PartData {
  readonly [MADE]?: [T, M];
}
/** M are the parts and timelines by name. */
export interface Skin<M = unknown> extends SkinData {
  readonly [MADE]?: M;
}
/** The members that a view gets from its skin: `PartsOf<typeof ArenaViewSkin>`. */
export type PartsOf<S> =
  S extends Skin<infer M> ? { [K in keyof M as K extends `_${string}` ? never : K]: M[K] } : never;

type Parts = Readonly<Record<string, Part>>;
/** All parts by name, with those inside others. */
type All<P> = { -readonly [K in keyof P]: P[K] extends Part<infer T> ? T : never } & ({
  [K in keyof P]: P[K] extends Part<unknown, infer M> ? (inner: M) => void : never;
}[keyof P] extends (inner: infer M) => void
  ? M
  : unknown);
/** Refuses names that every view has a member of its own for. */
type Free<P> = { readonly [K in keyof P & keyof Component]: never };

type Plain = string | number | boolean;
type IsSame<A, B> = (<T>() => T extends A ? 1 : 2) extends <T>() => T extends B ? 1 : 2 ? true : false;
/** What can be written down of an object: its settable properties with plain values. */
type Plainly<T> = {
  readonly [K in keyof T as [Extract<T[K], Plain>] extends [never]
    ? never
    : IsSame<{ [Q in K]: T[K] }, { -readonly [Q in K]: T[K] }> extends true
      ? K
      : never]?: Extract<T[K], Plain>;
};
/** What a skin gives a part of the class T. */
export type Values<T> = Plainly<T> & {
  /** The name of the part whose area clips this one. */
  readonly mask?: string;
};

interface More<M, T extends string> {
  /** What each state changes, by part. A state that is not named here is the plain look. */
  readonly states?: Readonly<Record<string, { readonly [K in keyof M]?: Plainly<M[K]> }>>;
  readonly timelines?: { readonly [K in T]: readonly MotionData<keyof M & string>[] };
}

/** Without a width or height the view is as large as its content needs. */
export function skin<P extends Parts, T extends string = never>(
  size: { readonly width?: number; readonly height?: number },
  parts: P & Free<P>,
  more: More<All<P>, T> = {},
): Skin<All<P> & { [K in T]: TweenGroup }> {
  const made = { ...size, parts, ...more } as SkinData;
  checkSkin(made);
  return made;
}

/** A part of any display class that can be made without arguments, with parts inside it if it is a component. */
export function custom<T extends DisplayObject, P extends Parts = Record<never, never>>(
  Class: new () => T,
  set: Values<T> = {},
  parts?: P & Free<P>,
): Part<T, All<P>> {
  skins.use(Class);
  return { is: Class.name, set, parts };
}

/** How a skin makes a part of this class that holds others. */
export type PartBuilder<T> = <P extends Parts = Record<never, never>>(
  set: Values<T>,
  parts?: P & Free<P>,
) => Part<T, All<P>>;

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
  parts?: P & Free<P>,
): Part<Group, All<P>> {
  return custom(Group, set, parts);
}
/** The group or list inside it is what it scrolls; without one it has an empty group. */
export function scroller<P extends Parts = Record<never, never>>(
  set: Values<Scroller>,
  parts?: P & Free<P>,
): Part<Scroller, All<P>> {
  return custom(Scroller, set, parts);
}

// biome-ignore lint/suspicious/noExplicitAny: the language asks this form of a class that is extended
type Class<T> = abstract new (...args: any[]) => T;

/**
 * The base class of a view with this skin: its parts are members, and the compiler knows them.
 *
 *   export class ArenaView extends skinned(ScreenView, ArenaViewSkin) { … }
 */
export function skinned<B extends Class<Component>, S extends Skin>(
  Base: B,
  skin: S,
): Statics<B> & (new (...args: ConstructorParameters<B>) => InstanceType<B> & PartsOf<S>) {
  abstract class Skinned extends (Base as Class<Component>) {
    // biome-ignore lint/suspicious/noExplicitAny: the language asks this form of a mixin
    constructor(...args: any[]) {
      super(...args);
      // Some bases have taken it already, since their own set-up needs the parts.
      this.skinName ??= this.ownSkin;
    }
    override get ownSkin(): string | SkinData {
      // By its name a theme may have put another in its place.
      return skins.nameOf(skin) ?? skin;
    }
  }
  return Skinned as never;
}
/** What a class has beside its constructor. */
type Statics<B> = { [K in keyof B as K extends 'prototype' ? never : K]: B[K] };
