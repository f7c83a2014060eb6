import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Container, stage, Texture, TextureImage } from '../../../engine';
import { png } from '../../../testing/png';
import { files, loaded, setUpAnimations } from '../../anim/fixture';
import { frames } from '../../fixture';
import { InvalidationType_T } from '../../InvalidationType_T';
import { Manager_T } from '../../Manager_T';
import { Model_T } from '../../Model_T';
import type { LoaderManager_T } from '../../res/LoaderManager_T';
import { LoaderType_T, PathInfo_T } from '../../res/PathInfo_T';
import { tap } from '../widgets/fixture';
import { LayerID_T, StyleName_T } from './ComponentConst';
import { Container_T } from './Container_T';
import { Image_T } from './Image_T';
import { Text_T } from './Text_T';
import { ThemeAdapter_T } from './ThemeAdapter_T';
import { View_T } from './View_T';

beforeEach(setUpAnimations);

const errors = () => vi.mocked(Manager_T.$_log.f_trace).mock.calls.map((call) => call[1]);

/** Creates a container with this number of layers and these layer flags. */
function createContainer(name: string, layers = 1, layerFlags = 0): Container_T {
  const container = Manager_T.$_component.f_createContainer(layers);
  container.name = name;
  container.f_layerID = layerFlags;
  return container;
}
const names = (c: Container_T) => c.$_children.map((child) => child.name).join('');

describe('a component', () => {
  test('moves all its layers, and resets them when it is reused', () => {
    const first = createContainer('a', 2);
    first.f_move(3, 4);
    const [x, y] = first.f_layers.map((layer) => layer.x + layer.y);
    first.f_pool();
    const second = createContainer('b', 2);
    expect(x).toBe(7);
    expect(y).toBe(7);
    expect(second).toEqual(first);
    expect(second.name).toBe('b');
    expect(second.f_layers[1].x).toBe(0);
  });

  test('draws all changes of a frame together', () => {
    const view = View_T.f_create(Container_T);
    // The first draw fails. It is not repeated until there is another change.
    const draw = vi.spyOn(view, 'f_draw').mockImplementationOnce(() => {
      throw new Error('no picture');
    });
    const consoleError = vi.spyOn(console, 'error').mockReturnValue();
    view.f_setStyle('a', 1);
    view.f_setSize(5, 5);
    frames(3);
    expect(draw).toHaveBeenCalledTimes(1);
    view.f_setStyle('a', 1);
    frames(1);
    view.f_setStyleOffset('a', 1, 2);
    expect(view.f_isInvalid(InvalidationType_T.$_SIZE, InvalidationType_T.$_STYLE)).toBe(true);
    frames(1);
    expect(draw).toHaveBeenCalledTimes(2);
    view.f_repaintNow = true;
    view.f_setSize(6, 6);
    expect([draw.mock.calls.length, view.$_invalid]).toEqual([3, InvalidationType_T.$_EMPTY]);
    consoleError.mockRestore();
  });

  test('logs an error if it is released twice', () => {
    const text = View_T.f_create(Text_T);
    text.f_pool();
    const next = View_T.f_create(Image_T);
    const other = new Text_T();
    text.f_dispose();
    expect(errors()).toEqual(['对象[Text_T]多次释放, parent[]']);
    expect([other.$_textField.parent, next.$_bitmap.parent]).toEqual([other.$_layer, next.$_layer]);
    text.___noLog = true;
    text.f_dispose();
    expect(errors()).toHaveLength(1);
  });
});

describe('a container', () => {
  test('keeps the layers in the order of its children', () => {
    const box = createContainer('box');
    const [backs, texts] = [new Container(), new Container()];
    const [a, b, c] = ['a', 'b', 'c'].map((name) => box.f_addChild(createContainer(name, 2), backs, texts));
    const order = () => [names(box), ...[backs, texts].map((l, i) => l.$children.map((o) => nameOf(o, i)).join(''))];
    const nameOf = (layer: unknown, i: number) => [a, b, c].find((child) => child.f_layers[i] === layer)?.name;
    expect(order()).toEqual(['abc', 'abc', 'abc']);
    box.f_addChildAt(c, 0, backs, texts);
    expect(order()).toEqual(['cab', 'cab', 'cab']);
    box.f_addChild(c, backs);
    expect(order()).toEqual(['abc', 'abc', 'cab']);
    expect([box.f_getChildAt(-1), box.f_getChildAt(3), box.f_getChildAt(1)]).toEqual([null, null, b]);
  });

  test('puts the layers of a new child above all objects that are already there', () => {
    const box = createContainer('box');
    const layer = new Container();
    const ornaments = [1, 2].map(() => layer.addChild(new Container()));
    const child = box.f_addChild(createContainer('a'), layer);
    expect(layer.$children).toEqual([...ornaments, child.f_layers[0]]);
  });

  test('removes a child from its previous container', () => {
    const [one, two] = [createContainer('one'), createContainer('two')];
    const child = one.f_addChildAtLayerIndex(createContainer('a'), 0);
    two.f_addChildAtLayerIndex(child, 0);
    expect(one.f_numChildren).toBe(0);
    expect(child.parent).toEqual(two);
    expect(child.f_layers[0].parent).toEqual(two.f_layers[0]);
    expect(two.f_contains(child)).toBe(true);
    expect(child.f_contains(two)).toBe(false);
    expect(two.f_contains(two)).toBe(true);
    two.f_pool();
    expect(two.f_numChildren).toBe(0);
    expect(child.f_layers).toEqual([]);
    expect(child.parent).toBeNull();
  });

  test('throws an error instead of removing the child of another container', () => {
    const [one, two] = [createContainer('one'), createContainer('two')];
    const child = one.f_addChild(createContainer('a'));
    child.parent = two;
    for (const index of [-1, 0, 1]) expect(() => one.f_removeChildAt(index)).toThrow('要删除的孩子不在当前容器中');
    expect(one.f_numChildren).toBe(1);
    one.f_removeChildren();
    expect(one.f_numChildren).toBe(0);
  });

  test('a search by name does not find children that were added after a nested container', () => {
    const box = createContainer('box');
    const inner = createContainer('inner');
    const [text, deep, hidden] = [new Text_T(), createContainer('deep'), createContainer('hidden')];
    text.name = 'text';
    inner.f_addChild(deep);
    for (const child of [text, inner, hidden]) box.f_addChild(child);
    expect(['text', 'inner', 'deep', 'hidden'].map((name) => box.f_getChildByName(name))).toEqual([
      text,
      inner,
      deep,
      null,
    ]);
  });

  test('adds each layer of a child to the layer with the same flag', () => {
    const box = createContainer('box', 2, LayerID_T.$_LAYER1 | LayerID_T.$_LAYER3);
    const child = box.f_addChild2(createContainer('a', 1, LayerID_T.$_LAYER3));
    expect(child.f_layers[0].parent).toBe(box.f_layers[1]);
    const invalid: [Container_T, Container_T, string][] = [
      [createContainer('box'), createContainer('a', 1, 1), 'Container_T未设置layerID值'],
      [box, createContainer('a'), 'a未设置layerID值'],
      [box, createContainer('a', 3, 7), 'Container_T与a层不匹配'],
    ];
    for (const [parent, newChild, message] of invalid) {
      expect(() => parent.f_addChild2(newChild)).toThrow(message);
      expect([newChild.parent, parent.$_children.includes(newChild)]).toEqual([null, false]);
    }
  });

  test('stores components by name, but does not overwrite its own members', () => {
    const box = createContainer('box') as Container_T & { $_title?: unknown };
    const [a, b] = [createContainer('a'), createContainer('b')];
    for (const part of [a, b]) box.f_setProperty('$_title', part);
    for (const name of ['name', 'x', 'f_draw', '$_children', '__proto__']) box.f_setProperty(name, a);
    expect(box.$_title).toEqual(b);
    expect(box.name).toBe('box');
    expect(box.x).toBe(0);
    expect(box.$_children).toEqual([]);
    expect(box instanceof Container_T).toBe(true);
    expect(errors()).toHaveLength(5);
  });
});

/** Returns how many objects currently use a file. */
const userCount = (key: string) => {
  const path = PathInfo_T.f_getPath(key, LoaderType_T.$_TEXTURE);
  return (Manager_T.$_loader as LoaderManager_T).f_getLoaderByPath(path)?.$_count ?? 0;
};

describe('an image', () => {
  beforeEach(() => {
    for (const [sheet, w] of [['a', 30] as const, ['b', 50] as const]) {
      files.set(`${sheet}.json`, JSON.stringify({ frames: { [sheet]: { x: 0, y: 0, w, h: 20 } } }));
      files.set(`${sheet}.png`, png(w, 20));
    }
    const resources = ['a', 'b'].map((name) => ({ name: `${name}_sheet`, url: `${name}.json`, subkeys: name }));
    Model_T.$_resConfig.f_parseConfig({ resources }, '');
  });

  test('keeps the file of its picture loaded while it shows the picture', async () => {
    const onComplete = vi.fn();
    const image = Manager_T.$_component.f_createImage('a', 1, 2, 100);
    image.f_setCompleteFun(onComplete, image);
    frames(1);
    await loaded(image.$_path);
    expect(image.width).toBe(100);
    expect(image.height).toBe(20);
    expect(image.f_bitmap.width).toBe(100);
    expect(image.f_bitmap.height).toBe(20);
    image.source = 'a';
    frames(1);
    expect([onComplete.mock.calls.length, userCount('a.json')]).toEqual([1, 1]);
    image.source = 'b';
    expect([userCount('a.json'), image.f_bitmap.texture]).toEqual([0, null]);
    frames(1);
    await loaded(image.$_path);
    expect([userCount('b.json'), image.width]).toEqual([1, 100]);
    image.f_pool();
    expect(userCount('b.json')).toBe(0);
  });

  test('has the size of its texture by default', () => {
    const texture = new Texture(new TextureImage(null, 12, 34));
    const image = Manager_T.$_component.f_createImage(texture);
    frames(1);
    expect(image.width).toBe(12);
    expect(image.height).toBe(34);
    expect(image.f_bitmap.texture).toEqual(texture);
    image.source = '';
    frames(1);
    expect([image.f_bitmap.texture, image.$_path]).toEqual([null, null]);
    image.f_repaintNow = true;
    image.f_setSize(50, 60);
    image.source = texture;
    expect([image.f_bitmap.width, image.f_bitmap.height]).toEqual([50, 60]);
  });

  test('reports taps on itself, but not on its children', () => {
    const image = Manager_T.$_component.f_createImage(new Texture(new TextureImage(null, 30, 30)));
    const tapped = vi.fn();
    const layer = stage.addChild(image.f_layers[0]);
    frames(1);
    for (let i = 0; i < 2; i++) image.f_click(tapped, null);
    tap(layer);
    expect(tapped.mock.calls.map(([, target]) => target)).toEqual([image]);
    image.touchChildren = true;
    image.f_bitmap.touchEnabled = true;
    tap(layer);
    expect(tapped).toHaveBeenCalledOnce();
  });

  test.each([
    ['keeps the previous picture until the next one has loaded', false],
    ['removes the previous picture at once if `$_isChangeClear` is set', true],
  ])('from a URL %s', async (_case, clears) => {
    for (const [i, key] of ['1.png', '2.png'].entries()) files.set(key, png(10 + i, 20));
    const image = Manager_T.$_component.f_createImageRemote(0, 0, 80, 80);
    image.$_isChangeClear = clears;
    image.$_isAutoResize = !clears;
    image.f_url = PathInfo_T.f_getPath('1.png', LoaderType_T.$_IMAGE);
    frames(1);
    await loaded(image.$_path);
    const old = image.f_bitmap.texture;
    expect([image.f_isComplete, image.width, image.height]).toEqual(clears ? [true, 80, 80] : [true, 10, 20]);
    image.f_url = '2.png';
    frames(1);
    // The previous file stays loaded while its picture is visible.
    expect(image.f_isComplete).toBe(false);
    expect(image.f_bitmap.texture).toBe(clears ? null : old);
    expect(userCount('1.png')).toBe(clears ? 0 : 1);
    await loaded(image.$_path);
    expect(image.f_isComplete).toBe(true);
    expect(image.f_bitmap.texture?.width).toBe(11);
    expect(userCount('1.png')).toBe(0);
    image.f_url = null;
    expect(image.f_isComplete).toBe(false);
    expect(image.f_bitmap.texture).toBeNull();
    expect(userCount('2.png')).toBe(0);
    image.$_repaintNow = true;
    image.f_url = PathInfo_T.f_getPath('1.png', LoaderType_T.$_IMAGE);
    expect(image.f_isComplete).toBe(true);
  });
});

test('a theme (a JSON file with skins) is passed to the callback, and the file is then released', async () => {
  files.set('theme.json', '{}');
  const reports = vi.fn();
  const themes = new ThemeAdapter_T();
  themes.getTheme('theme.json', reports, vi.fn(), null);
  themes.getTheme('none.json', vi.fn(), () => reports('failed'), null);
  await expect.poll(() => reports.mock.calls).toEqual([['{}'], ['failed']]);
  expect(userCount('theme.json')).toBe(0);
});

describe('a text', () => {
  test('has its size and style immediately', () => {
    const text = Manager_T.$_component.f_createText(5, 6, 200, 30, 0xff0000, 20, 'right', 2, 0x112233);
    const { width, height, verticalAlign, stroke, strokeColor, textAlign } = text.$_textField;
    expect(width).toBe(200);
    expect(height).toBe(30);
    expect(verticalAlign).toBe('middle');
    expect(stroke).toBe(2);
    expect(strokeColor).toBe(0x112233);
    expect(textAlign).toBe('right');
  });

  test('only calls the latest callback for taps and links', () => {
    const text = Manager_T.$_component.f_createText(0, 0, 200, 30, 0, 20, 'left');
    const layer = stage.addChild(text.f_layers[0]);
    const reports: unknown[] = [];
    for (const i of [1, 2]) {
      text.f_setClickCB((_e, from) => reports.push(['tap', i, from === text]), null);
      text.f_setLinkCB((e) => reports.push(['link', i, e.data]), null);
    }
    text.f_htmlText = "<a href='event:arena'>竞技场竞技场竞技场</a>";
    tap(layer);
    expect(reports).toEqual([
      ['link', 2, 'arena'],
      ['tap', 2, true],
    ]);
  });

  test('an input shows its placeholder while it is empty', () => {
    const input = Manager_T.$_component.f_createTextInput(0, 0, 200, 30, 0xffffff, 20, 'back');
    input.f_setStyle(StyleName_T.$_DISENABLED_BACK_SKIN, 'off');
    for (const layer of input.f_layers) stage.addChild(layer);
    input.f_prompt = '请输入';
    frames(1);
    const field = input.$_text.$_textField;
    expect(input.f_text).toBe('');
    expect(field.text).toBe('请输入');
    expect(input.$_back.source).toBe('back');
    expect(field.width).toBe(200);
    tap(input.f_layers[1]);
    expect([field.focused, field.text]).toEqual([true, '']);
    field.typeText('小智');
    expect(input.f_text).toBe('小智');
    field.edit('');
    input.f_layers[1].removeFromParent();
    expect(field.text).toBe('请输入');
    input.f_enabled = false;
    frames(1);
    expect([input.$_back.source, input.touchEnabled]).toEqual(['off', false]);
  });
});
