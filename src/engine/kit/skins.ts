import type { DisplayObject } from '../display';
import { faults } from '../events';
import type { MotionData } from './TweenGroup';

/** One part as it stands in a skin: its class by name, its properties, the parts inside it. */
export interface PartData {
  readonly is: string;
  readonly set?: Readonly<Record<string, unknown>>;
  readonly parts?: Readonly<Record<string, PartData>>;
}

/** A skin as it is written to JSON and read from it. */
export interface SkinData {
  readonly width?: number;
  readonly height?: number;
  readonly parts: Readonly<Record<string, PartData>>;
  /** What each state changes: part name, property, value. */
  readonly states?: Readonly<Record<string, Readonly<Record<string, Readonly<Record<string, unknown>>>>>>;
  readonly timelines?: Readonly<Record<string, readonly MotionData[]>>;
}

/** A part whose name begins so is only looked at: it becomes no member of the view. */
export function isNamed(part: string): boolean {
  return !part.startsWith('_');
}

/** The names of all parts in their order, those inside others included. */
function partNames(parts: SkinData['parts']): string[] {
  return Object.entries(parts).flatMap(([name, part]) => [name, ...partNames(part.parts ?? {})]);
}

/** The members that a view gets from the skin, in their order. */
export function memberNames(skin: SkinData): string[] {
  return [...partNames(skin.parts).filter(isNamed), ...Object.keys(skin.timelines ?? {})];
}

/** Throws when a skin contradicts itself. */
export function checkSkin(skin: SkinData, name = 'A skin'): void {
  const names = partNames(skin.parts);
  const taken = new Set<string>();
  for (const part of [...names, ...Object.keys(skin.timelines ?? {})]) {
    if (taken.has(part)) throw new Error(`${name} has two parts "${part}"`);
    // The language would put them before all others.
    if (/^\d+$/.test(part)) throw new Error(`${name} has a part "${part}": a number cannot be a name`);
    taken.add(part);
  }
  const used = (what: string, part: string) => {
    if (!names.includes(part)) throw new Error(`${name} has no part "${part}", which its ${what} uses`);
  };
  for (const [state, changes] of Object.entries(skin.states ?? {})) {
    for (const part of Object.keys(changes)) used(`state "${state}"`, part);
  }
  for (const [timeline, motions] of Object.entries(skin.timelines ?? {})) {
    for (const m of motions) used(`timeline "${timeline}"`, m.part);
  }
  const masks = (parts: SkinData['parts']) => {
    for (const [part, { set, parts: inner }] of Object.entries(parts)) {
      if (typeof set?.mask === 'string') used(`part "${part}"`, set.mask);
      if (inner) masks(inner);
    }
  };
  masks(skin.parts);
}

type Kind = new () => DisplayObject;

const all = new Map<string, SkinData>();
const names = new WeakMap<SkinData, string>();
const kinds = new Map<string, Kind>();

/** The skins of the running theme, by name. */
export const skins = {
  /** Takes the place of an earlier skin of this name, whose parts it must have: the views count on them. */
  add(name: string, skin: SkinData): void {
    if (!skin || typeof skin.parts !== 'object') throw new Error(`"${name}" is no skin`);
    checkSkin(skin, `The skin "${name}"`);
    const earlier = all.get(name);
    if (earlier) requireParts(name, skin, memberNames(earlier));
    all.set(name, skin);
    names.set(skin, name);
  },
  /** All exports of a file of skins, or what JSON has brought; each goes by its own name. */
  addAll(list: Readonly<Record<string, SkinData>>): void {
    for (const [name, skin] of Object.entries(list)) skins.add(name, skin);
  },
  has(name: string): boolean {
    return all.has(name);
  },
  /** Under which it was added, even if another has taken its place since. */
  nameOf(skin: SkinData): string | undefined {
    return names.get(skin);
  },
  get(name: string): SkinData {
    const skin = all.get(name);
    if (!skin) throw new Error(`There is no skin "${name}"`);
    return skin;
  },
  /** Throws when the skin lacks one of these parts; for the tests of another theme. */
  check(name: string, parts: readonly string[]): void {
    requireParts(name, skins.get(name), parts);
  },
  /** Every skin as text; `addAll` takes it back from `JSON.parse`. */
  write(): string {
    return JSON.stringify(Object.fromEntries(all));
  },
  /** Makes classes known to skins that come as JSON; `custom` does it by itself. */
  use(...classes: readonly Kind[]): void {
    for (const c of classes) {
      if ((kinds.get(c.name) ?? c) !== c) throw new Error(`Skins know another class "${c.name}" already`);
      kinds.set(c.name, c);
    }
  },
  /** The class of a part. */
  kind(name: string): Kind {
    const found = kinds.get(name);
    if (!found) throw new Error(`No class "${name}" is known to the skins: skins.use(${name})`);
    return found;
  },
};

function requireParts(name: string, skin: SkinData, parts: readonly string[]): void {
  const there = memberNames(skin);
  const missing = parts.filter((p) => !there.includes(p));
  if (missing.length) throw new Error(`The skin "${name}" lacks the part ${missing.map((p) => `"${p}"`).join(', ')}`);
}

/** Brings the text of a theme file. */
export interface ThemeAdapter {
  getTheme(address: string, loaded: (text: string) => void, failed: () => void, thisObject: unknown): void;
}

export const themes = {
  adapter: null as ThemeAdapter | null,
  /** Adds the skins of a theme file and tells whether they have come. */
  load(address: string, done: (loaded: boolean) => void = () => {}): void {
    const loaded = (text: string) => {
      try {
        skins.addAll(JSON.parse(text));
      } catch (error) {
        faults.report(`theme ${address}`, error);
        done(false);
        return;
      }
      done(true);
    };
    if (themes.adapter) themes.adapter.getTheme(address, loaded, () => done(false), themes);
    else done(false);
  },
};
