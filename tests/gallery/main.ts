/// <reference types="vite/types/importMeta.d.ts" />
import '../../src/core';
import { models } from '../../src/core/registry/models';
import type { Settings } from '../../src/core/settings';
import { Main } from '../../src/core/start/Main';
import { ScreenAdapter } from '../../src/core/start/ScreenAdapter';
import type { Point } from '../../src/engine';
import { startEngine } from '../../src/engine/paint';
import { Manager_T } from '../../src/framework/Manager_T';
import { LayerSubIndex_T } from '../../src/framework/ui/LayerSubIndex_T';
import { findParts, placeOf } from '../../src/testing/parts';
import { drawn } from '../art';
import { Page, told } from './Page';

/**
 * Shows every component of the user interface with the art of the sample world, as in `gallery.html#buttons`. A page is a file
 * in `pages/` whose default export fills it.
 */
// Replacements for the tutorial and the scene, which views notify.
const placeholderModel = (values: Record<string, unknown>) =>
  new Proxy(values, { get: (o, name: string) => (name in o ? o[name] : () => false) }) as never;
models.register('f_getGuide', () => placeholderModel({ $_guideInfo: null }));
models.register('f_getScene', () => placeholderModel({ cvo: null, f_sceneId: 0 }));
// Replacement for the heroes, whose portraits players use.
models.register('f_hero', () => placeholderModel({ $_ownBaseArr: [] }));

const pages = import.meta.glob<{ default: (page: Page) => void }>('./pages/*.ts');

let current: Page | undefined;

async function show(): Promise<void> {
  const name = location.hash.slice(1);
  const fill = await pages[`./pages/${name}.ts`]?.();
  Manager_T.$_view.f_hideAll();
  current?.close();
  current = new Page(name || 'Gallery');
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME, current);
  layOut();
  if (fill) fill.default(current);
  else for (const path of Object.keys(pages)) link(current, path.slice('./pages/'.length, -'.ts'.length));
  await parts.settle();
  document.body.dataset.page = name || 'menu';
}
function link(menu: Page, page: string): void {
  menu.button(page, () => {
    location.hash = page;
  });
}

function layOut(): void {
  if (!current) return;
  Manager_T.$_stage.f_layoutCenter(current, 720, 1280);
  Manager_T.$_stage.f_updateScale(current, true, 0, 720, 1280);
}

class Gallery extends Main {
  /** Called when everything that views need has loaded. Opens the gallery instead of the login. */
  override f_handleParaCVOComplete(): void {
    this.f_delayHideLoading();
    const { width, height } = Manager_T.$_stage;
    const back = Manager_T.$_component.f_createImage('comS9_bg27_png', 0, 0, width, height);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME_IMAGE, back.f_layers[0]);
    Manager_T.$_stage.f_add(layOut);
    addEventListener('hashchange', () => void show());
    void show();
  }
}

/** Interface for tests. Objects of the page are found by their names there, parts of open views by their names in the skin. */
const parts = {
  told,
  find: (name: string, index = 0): unknown => current?.find(name) ?? findParts(name)[index],
  /** Position at which a touch reaches the object. Throws if there is none. */
  place: (name: string, index = 0): Point => placeOf(parts.find(name, index), name),
  /** Waits until open views have loaded their files and have been laid out. */
  async settle(): Promise<void> {
    do await drawn();
    while (Manager_T.$_loader.$_curLoaderList.length);
  },
  /** Class names of the open views. */
  views: (): string[] => [...Manager_T.$_view.$_openningViews.values()].map((view) => view.constructor.name),
};
declare global {
  var gallery: typeof parts;
}

const settings: Settings = {
  resourceUrl: '/resource/resource/',
  apiHttpUrl: '/api/',
  apiHttpsUrl: '/api/',
  unUseCompress: true,
  platform: 'def',
  language_load: '正在加载',
  // Logs objects that a view has not released.
  traceError: true,
  traceWarning: true,
};
Object.assign(globalThis, { Config: settings, version: '20210309000000', gallery: parts });

await document.fonts.load('24px "Microsoft YaHei"', '字');
await startEngine({ parent: document.body, entry: Gallery, adapter: new ScreenAdapter() });
