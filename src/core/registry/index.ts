import { type SkinData, skins } from '../../engine';
import { addWords } from '../../framework/LangManager_T';
import { addLink, type LinkTarget } from '../links/linkTargets';
import { type Controls, controls, messageFiles } from './controls';
import type { FeatureSet } from './FeatureSet';
import { type Models, models } from './models';
import { type Parts, parts } from './parts';
import { type Tables, tables } from './tables';
import { registerScenes, registerViews, type SceneEntry, type ViewEntry } from './views';

/** The instances of a feature's classes, by the same names. Declares their types for other features, see `known.ts`. */
export type Instances<T extends Readonly<Record<string, new () => unknown>>> = { [K in keyof T]: InstanceType<T[K]> };

type Classes<T> = { readonly [K in keyof T]?: new () => T[K] };

/**
 * Everything that a feature contributes to the client. Its `index.ts` also declares the types of its controls, models,
 * tables and parts; see `known.ts`.
 */
export interface FeatureParts {
  controls?: Classes<Controls>;
  models?: Classes<Models>;
  tables?: Classes<Tables>;
  /** Classes or objects that other features may use, by name. They are unrelated to the parts of a skin. */
  parts?: Partial<Parts>;
  /** The module with all its messages: `import * as messages from './messages'`. */
  messages?: object;
  skins?: Readonly<Record<string, SkinData>>;
  /** Texts that are not in the language table, by their keys in `KnownWords`: `{ playerAsked: '好友申请已发出' }`. */
  words?: Readonly<Record<string, string>>;
  views?: readonly ViewEntry[];
  scenes?: readonly SceneEntry[];
  /** Targets of links that open neither a view nor a scene, by `LinkType`. */
  links?: Readonly<Record<number, LinkTarget>>;
}

/** Call in the `index.ts` of a feature. */
export function register(feature: FeatureParts): void {
  registerAll(controls, feature.controls);
  registerAll(models, feature.models);
  registerAll(tables, feature.tables);
  for (const [name, part] of Object.entries(feature.parts ?? {}))
    parts.register(name as keyof Parts, () => part as never);
  if (feature.messages) messageFiles.push(feature.messages);
  if (feature.skins) skins.addAll(feature.skins);
  if (feature.words) addWords(feature.words);
  if (feature.views) registerViews(feature.views);
  if (feature.scenes) registerScenes(feature.scenes);
  for (const [kind, target] of Object.entries(feature.links ?? {})) addLink(Number(kind), target);
}

function registerAll<T>(registry: FeatureSet<T>, classes: Classes<T> = {}): void {
  for (const name of Object.keys(classes) as (keyof T)[]) {
    const Class = classes[name] as new () => T[typeof name];
    registry.register(name, () => new Class());
  }
}
