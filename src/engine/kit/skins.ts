import type { DisplayObject } from '../display';
import { faults } from '../events';
import type { MotionData } from './TweenGroup';

/** A part of a skin as plain data. */
export interface PartData {
  /** Name of the part's class. */
  readonly is: string;
  /** Values of its properties. */
  readonly set?: Readonly<Record<string, unknown>>;
  readonly parts?: Readonly<Record<string, PartData>>;
}

/** A skin as plain data, as it can be stored in JSON. */
export interface SkinData {
  readonly width?: number;
  readonly height?: number;
  readonly parts: Readonly<Record<string, PartData>>;
  /** Property values that each state changes. The keys are the state, the name of the part, and the property. */
  readonly states?: Readonly<Record<string, Readonly<Record<string, Readonly<Record<string, unknown>>>>>>;
  readonly timelines?: Readonly<Record<string, readonly MotionData[]>>;
}

/** Parts whose names begin with an underscore do not become members of the view. */
export function isNamed(part: string): boolean {
  return !part.startsWith('_');
}

/** Names of all parts in order, including nested ones. */
function partNames(parts: SkinData['parts']): string[] {
  return Object.entries(parts).flatMap(([name, part]) => [name, ...partNames(part.parts ?? {})]);
}

/** Names of the members that a view gets from the skin, in order. */
export function memberNames(skin: SkinData): string[] {
  return [...partNames(skin.parts).filter(isNamed), ...Object.keys(skin.timelines ?? {})];
}

/** Throws if the skin has duplicate or invalid names or refers to parts that do not exist. */
export function checkSkin(skin: SkinData, name = 'A skin'): void {
  const names = partNames(skin.parts);
  const taken = new Set<string>();
  for (const part of [...names, ...Object.keys(skin.timelines ?? {})]) {
    if (taken.has(part)) throw new Error(`${name} has two parts "${part}"`);
    // JavaScript lists numeric keys before all others, which would change the order of the parts.
    if (/^\d+$/.test(part)) throw new Error(`${name} has a part "${part}": names must not be numbers`);
    taken.add(part);
  }
  const requirePart = (what: string, part: string) => {
    if (!names.includes(part)) throw new Error(`${name} has no part "${part}", which its ${what} uses`);
  };
  for (const [state, changes] of Object.entries(skin.states ?? {})) {
    for (const part of Object.keys(changes)) requirePart(`state "${state}"`, part);
  }
  for (const [timeline, motions] of Object.entries(skin.timelines ?? {})) {
    for (const m of motions) requirePart(`timeline "${timeline}"`, m.part);
  }
  const masks = (parts: SkinData['parts']) => {
    for (const [part, { set, parts: inner }] of Object.entries(parts)) {
      if (typeof set?.mask === 'string') requirePart(`part "${part}"`, set.mask);
      if (inner) masks(inner);
    }
  };
  masks(skin.parts);
}

type PartClass = new () => DisplayObject;

const skinsByName = new Map<string, SkinData>();
const registeredNames = new WeakMap<SkinData, string>();
const classesByName = new Map<string, PartClass>();

/** All registered skins by name. */
export const skins = {
  /**
   * Registers a skin. If one with this name exists, the new skin replaces it. Throws if the new skin lacks parts of the
   * previous one, because the views use them.
   */
  add(name: string, skin: SkinData): void {
    if (!skin || typeof skin.parts !== 'object') throw new Error(`"${name}" is not a skin`);
    checkSkin(skin, `The skin "${name}"`);
    const earlier = skinsByName.get(name);
    if (earlier) requireParts(name, skin, memberNames(earlier));
    skinsByName.set(name, skin);
    registeredNames.set(skin, name);
  },
  /** Registers all skins of a parsed JSON file, or all exports of a `skins.ts`, under their names. */
  addAll(list: Readonly<Record<string, SkinData>>): void {
    for (const [name, skin] of Object.entries(list)) skins.add(name, skin);
  },
  has(name: string): boolean {
    return skinsByName.has(name);
  },
  /** Returns the name under which the skin was registered, even if it has been replaced since. */
  nameOf(skin: SkinData): string | undefined {
    return registeredNames.get(skin);
  },
  get(name: string): SkinData {
    const skin = skinsByName.get(name);
    if (!skin) throw new Error(`There is no skin "${name}"`);
    return skin;
  },
  /** Throws if the skin lacks one of these parts. For tests of themes, which are JSON files with skins. */
  check(name: string, parts: readonly string[]): void {
    requireParts(name, skins.get(name), parts);
  },
  /** Returns all skins as JSON. `addAll` accepts the parsed result. */
  write(): string {
    return JSON.stringify(Object.fromEntries(skinsByName));
  },
  /** Registers classes, so that skins from JSON can refer to them by name. */
  use(...classes: readonly PartClass[]): void {
    for (const c of classes) {
      if ((classesByName.get(c.name) ?? c) !== c)
        throw new Error(`Another class "${c.name}" is already registered for skins: rename one of them`);
      classesByName.set(c.name, c);
    }
  },
  /** Returns the class with this name. */
  classNamed(name: string): PartClass {
    const found = classesByName.get(name);
    if (!found) throw new Error(`The class "${name}" is not registered for skins: call skins.use(${name})`);
    return found;
  },
};

function requireParts(name: string, skin: SkinData, parts: readonly string[]): void {
  const existing = memberNames(skin);
  const missing = parts.filter((p) => !existing.includes(p));
  if (missing.length) throw new Error(`The skin "${name}" lacks the part ${missing.map((p) => `"${p}"`).join(', ')}`);
}

/** Loads the text of a theme: a JSON file with skins. */
export interface ThemeAdapter {
  getTheme(address: string, loaded: (text: string) => void, failed: () => void, thisObject: unknown): void;
}

export const themes = {
  adapter: null as ThemeAdapter | null,
  /** Loads a theme and registers its skins. `done` receives false if that fails. */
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
