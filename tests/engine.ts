/// <reference types="vite/types/importMeta.d.ts" />
import * as engine from '../src/engine';
import { startEngine } from '../src/engine/paint';
import { waitUntilDrawn } from './art';

const { Container, EventType, stage, TextField } = engine;

/**
 * Default export of a file in `scenes/`. It fills a container of width 720. The address `engine.html#masks` shows the
 * scene `masks`, and `engine.html?canvas#masks` draws it without a graphics card.
 */
type Scene = (root: engine.Container) => void | Promise<void>;

const scenes = import.meta.glob<{ default: Scene }>('./scenes/*.ts');

/** Calls `setUp` before the fields of subclasses get their initial values. */
abstract class BaseClass {
  constructor() {
    this.setUp();
  }
  abstract setUp(): void;
}
class ClassWithSetUp extends BaseClass {
  // Keeps the value from `setUp`, because `tsconfig.json` turns `useDefineForClassFields` off
  field: string | undefined;
  setUp(): void {
    this.field = 'set up';
  }
}

const engineForTests = { ...engine, ClassWithSetUp, events: [] as string[] };
declare global {
  /** Parts of the engine that the tests access directly. */
  var lab: typeof engineForTests;
}
globalThis.lab = engineForTests;

class Entry extends Container {}

async function show(): Promise<void> {
  const name = location.hash.slice(1);
  const root = stage.getChildAt(0) as engine.Container;
  root.removeChildren();
  const scene = scenes[`./scenes/${name}.ts`];
  if (scene) {
    const page = root.addChild(new Container());
    await (await scene()).default(page);
  } else {
    Object.keys(scenes).forEach((path, i) => {
      const link = root.addChild(new TextField());
      const otherScene = path.slice('./scenes/'.length, -'.ts'.length);
      link.html = `<a href='event:${otherScene}'><u>${otherScene}</u></a>`;
      link.x = 40;
      link.y = 40 + i * 50;
      link.on(EventType.LINK, (e) => {
        location.hash = e.data;
      });
    });
  }
  await waitUntilDrawn();
  if (name === location.hash.slice(1)) document.body.dataset.scene = name;
}

// The font must be loaded first, because line breaks depend on the widths of its letters.
TextField.defaultFont = 'Noto';
await document.fonts.load('24px Noto', '字');
await startEngine({
  parent: document.body,
  entry: Entry,
  useCanvas: new URLSearchParams(location.search).has('canvas'),
  adapter: {
    calculateStageSize: (_mode, displayWidth, displayHeight, stageWidth) => {
      return { stageWidth, stageHeight: (displayHeight / displayWidth) * stageWidth, displayWidth, displayHeight };
    },
  },
});
addEventListener('hashchange', () => void show());
await show();
