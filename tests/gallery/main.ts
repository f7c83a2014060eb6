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
import { waitUntilDrawn } from '../art';
import { messages, Page } from './Page';

/*
 * Shows every component of the user interface with the art of the sample world. The address `gallery.html#looks` shows
 * the page `looks`, which the default export of `pages/looks.ts` fills.
 */

// Views call the models of the guide and the scene. Replace them with placeholders.
const placeholderModel = (values: Record<string, unknown>) =>
  new Proxy(values, { get: (o, name: string) => (name in o ? o[name] : () => false) }) as never;
models.register('f_getGuide', () => placeholderModel({ $_guideInfo: null }));
models.register('f_getScene', () => placeholderModel({ cvo: null, f_sceneId: 0 }));
// The portraits of players use the model of the heroes.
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
  layOutPage();
  if (fill) fill.default(current);
  else for (const path of Object.keys(pages)) link(current, path.slice('./pages/'.length, -'.ts'.length));
  await api.waitUntilLoaded();
  document.body.dataset.page = name || 'menu';
}
function link(menu: Page, page: string): void {
  menu.button(page, () => {
    location.hash = page;
  });
}

function layOutPage(): void {
  if (!current) return;
  Manager_T.$_stage.f_layoutCenter(current, 720, 1280);
  Manager_T.$_stage.f_updateScale(current, true, 0, 720, 1280);
}

class Gallery extends Main {
  /** Called when the skins and tables have been loaded. Opens the gallery instead of the login screen. */
  override f_handleParaCVOComplete(): void {
    this.f_delayHideLoading();
    const { width, height } = Manager_T.$_stage;
    const back = Manager_T.$_component.f_createImage('comS9_bg27_png', 0, 0, width, height);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_HOME_IMAGE, back.f_layers[0]);
    Manager_T.$_stage.f_add(layOutPage);
    addEventListener('hashchange', () => void show());
    void show();
  }
}

/**
 * Functions for tests. `name` is the name of an object on the page, or the name of a part in the skin of an open view.
 */
const api = {
  messages,
  find: (name: string, index = 0): unknown => current?.find(name) ?? findParts(name)[index],
  /** Position at which a touch reaches the object. Throws if there is none. */
  touchPosition: (name: string, index = 0): Point => placeOf(api.find(name, index), name),
  /** Waits until open views have loaded their files and have been laid out. */
  async waitUntilLoaded(): Promise<void> {
    do await waitUntilDrawn();
    while (Manager_T.$_loader.$_curLoaderList.length);
  },
  /** Class names of the open views. */
  views: (): string[] => [...Manager_T.$_view.$_openningViews.values()].map((view) => view.constructor.name),
};
declare global {
  var gallery: typeof api;
}

const settings: Settings = {
  resourceUrl: '/resource/resource/',
  apiHttpUrl: '/api/',
  apiHttpsUrl: '/api/',
  unUseCompress: true,
  platform: 'def',
  language_load: '正在加载',
  // Write errors and warnings to the console, for example if a view has not removed a listener.
  traceError: true,
  traceWarning: true,
};
Object.assign(globalThis, { Config: settings, version: '20210309000000', gallery: api });

await document.fonts.load('24px "Microsoft YaHei"', '字');
await startEngine({ parent: document.body, entry: Gallery, adapter: new ScreenAdapter() });
