import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Container, Image, Label, Shape, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { frames, setUpScreen, tap } from '../../framework/ui/widgets/fixture';
import { EUITextElement } from '../../framework/ui/widgets/parts/EUITextElement';
import { EUITextGroup } from '../../framework/ui/widgets/parts/EUITextGroup';
import { TabSelectItem } from '../../framework/ui/widgets/parts/TabSelectItem';
import { GameManager } from '../GameManager';
import { EUIMoneyIcon } from './EUIMoneyIcon';
import { FloatMsg } from './FloatMsg';

beforeEach(setUpScreen);

describe('a text with inline icons', () => {
  let text: EUITextGroup;
  let field: Label;
  let layer: Container;
  beforeEach(() => {
    const host = stage.addChild(new Container());
    field = host.addChild(Object.assign(new Label(), { x: 10, y: 20, size: 20, width: 200, lineSpacing: 4 }));
    layer = host.addChild(new Container());
    text = Manager_T.$_pool.f_create(EUITextGroup);
    text.f_initialize(field, layer);
  });
  const icon = (width = 40, height = 20) => Object.assign(layer.addChild(new Shape()), { width, height });
  const place = (o: Shape) => [o.x, o.y];

  test('reserves space for its icons, and moves an icon to the next line if the current line is full', () => {
    const first = icon();
    const second = icon();
    text.f_setData([
      EUITextElement.f_createDesc('获得<b>金币</b>'),
      EUITextElement.f_createDisplay(first, 40, 24),
      EUITextElement.f_createDesc('和许多'),
      EUITextElement.f_createDisplay(second),
      EUITextElement.f_createDesc('！'),
    ]);
    expect(field.numLines).toBe(2);
    expect(field.width).toBe(200);
    expect(field.height).toBe(48);
    expect(first.x).toBeGreaterThanOrEqual(10 + 80);
    expect(first.x + 40).toBeLessThanOrEqual(Math.ceil(10 + field.lines[0].width - 60) + 1);
    expect([first.y, second.y]).toEqual([22, 44]);
    expect(second.x).toBeLessThan(10 + text.$_spaceWidth);
    const before = [field.html, place(first), place(second)];
    text.f_refresh();
    expect([field.html, place(first), place(second)]).toEqual(before);
  });

  test('places an icon at the start of a text, even if the field still contains the previous text', () => {
    text.f_setData([EUITextElement.f_createDesc('一二三四')]);
    const first = icon();
    text.f_setData([EUITextElement.f_createDisplay(first), EUITextElement.f_createDesc('金币')]);
    expect(first.x).toBeLessThan(10 + text.$_spaceWidth);
  });

  test('removes its own icons when the text is cleared', () => {
    text.f_setData([EUITextElement.f_createImage('comN1_new_png', layer, 0, 0, 30, 30)]);
    expect([layer.numChildren, text.$__datas[0].width]).toEqual([1, 30]);
    text.f_clear();
    expect([layer.numChildren, text.$__datas]).toEqual([0, []]);
  });
});

test('the icon of a currency shows its name when tapped', () => {
  const gold = { $_source: 'gold_png', $_width: 34, $_height: 30, f_name: '金币' };
  GameManager.cvo = {
    f_getMoneyIcon: () => ({ f_getByType: (type: number) => (type === 1 ? gold : undefined) }),
  } as unknown as typeof GameManager.cvo;
  const showToast = vi.spyOn(FloatMsg, 'f_show').mockReturnValue();
  const image = stage.addChild(new Image());
  const icon = Manager_T.$_pool.f_create(EUIMoneyIcon);
  icon.f_initialize(1, image);
  icon.f_updateMoneyType(1);
  icon.f_updateMoneyType(2);
  expect(image.source).toBe('gold_png');
  expect(image.width).toBe(34);
  expect(image.height).toBe(30);
  tap(image);
  icon.f_updateMoneyType(1);
  tap(image);
  const layered = Manager_T.$_component.f_createImage(null, 0, 100);
  stage.addChild(layered.f_layers[0]);
  icon.f_initialize(1, layered, true);
  icon.f_updateMoneyType(1);
  frames(1);
  expect([layered.source, layered.width]).toEqual(['gold_png', 40]);
  tap(image);
  tap(layered.f_layers[0]);
  icon.f_pool();
  tap(layered.f_layers[0]);
  expect(showToast.mock.calls).toEqual([['金币'], ['金币']]);
  showToast.mockRestore();
});

test('a tap on a tab also selects the tab with the same index in other rows', () => {
  const row = (clicked = vi.fn(), allowed = true) =>
    [1, 2].map((index) => {
      const shapes = [0, 1, 2].map(() => stage.addChild(new Image()));
      Object.assign(shapes[0], { y: index * 100, width: 50, height: 50, touchEnabled: true });
      const tab = Manager_T.$_pool.f_create(TabSelectItem);
      tab.f_initialize(shapes[0], shapes[1], shapes[2], index, 1);
      tab.f_check(() => allowed, null);
      tab.f_click(clicked, null);
      return tab;
    });
  const clicked = vi.fn();
  const other = row();
  const mine = row(clicked);
  const marked = () => [...mine, ...other].map((t) => t.$_selectImg?.visible);
  expect(marked()).toEqual([true, false, true, false]);
  tap(mine[1].$_back as Image);
  tap(mine[1].$_back as Image);
  expect([marked(), clicked.mock.calls]).toEqual([[false, true, false, true], [[2]]]);
  for (const t of [...other, ...mine]) t.f_pool();
  const [first, second] = row(clicked, false);
  tap(second.$_back as Image);
  expect([first.$_selectImg?.visible, clicked.mock.calls.length]).toEqual([true, 1]);
});
