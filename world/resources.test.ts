import { mkdtempSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { loadImage } from '@napi-rs/canvas';
import { beforeAll, expect, test } from 'vitest';
import { PathManager } from '../src/core/resources/PathManager';
import { skeletons, TextureImage } from '../src/engine';
import { FigureAction } from '../src/framework/anim/FigureAction';
import { copyFolder } from '../tools/copyFolder';
import { lookOf } from './art/pictures';
import { expand, namesIn } from './names';
import { Resources } from './resources';

let resources: Resources;
beforeAll(async () => {
  resources = await Resources.open();
});

const paths = new PathManager((key) => key);
const read = async (path: string) => Buffer.from((await resources.get(path))?.body ?? []);
const json = async (path: string) => JSON.parse((await read(path)).toString());
const size = async (path: string) => {
  const { width, height } = await loadImage(await read(path));
  return [width, height];
};

test('the resource table names the sheet of each image', async () => {
  const table = (await json('default.res.json')).resources as { url: string; subkeys: string }[];
  const sheetOf = new Map(table.flatMap(({ url, subkeys }) => subkeys.split(',').map((name) => [name, url])));
  expect(sheetOf.get('nums_fight_7_png')).toBe('sheet/nums.json');
  expect(sheetOf.get('guide_finger_0_png')).toBe('sheet/guide.json');
  expect(sheetOf.get('label_btn_ok_png')).toBe('sheet/label.json');

  const { frames } = await json(`compress/${sheetOf.get('comS9_bg11_png')}`);
  const { w, h, scale9grid } = frames.comS9_bg11_png;
  const [x, y, width, height] = scale9grid.split(',').map(Number);
  expect(x > 0).toBe(true);
  expect(y > 0).toBe(true);
  expect(x + width < w).toBe(true);
  expect(y + height < h).toBe(true);
  expect((await size('compress/sheet/comS9.png')).every((n) => n <= 2048)).toBe(true);
});

test.each([
  ['comN1_btn2_1_png', 146, 50],
  ['comN1_tab_02_png', 126, 57],
  ['comN2_diamond_5_png', 98, 103],
  ['label_btn_lingqu3_png', 110, 36],
  ['nums_xslg_._png', 8, 20],
  ['main_btn4_png', 104, 130],
])('the image %s is %i × %i', (name, width, height) => {
  expect(lookOf(name)).toMatchObject({ width, height });
});

test.each([
  ['nobody_thought_of_it_png', 'art: [[/^nobody_thought_of_it/'],
  ['label_btn_undreamt_png', "words: { btn_undreamt: '…' }"],
])('a missing description of %s produces an error that says where to add it', (name, how) => {
  expect(() => lookOf(name)).toThrow(how);
});

test('finds the quoted names in source code, with * for parts that are inserted at run time', () => {
  const source = `f('a_png', \`b_\${c[1].d}_e_png\`) + 'g_' + h(1, 2) + '_png' + \`i_\${j}\` + 'k_' +\n l.m[n] +\n '_o'`;
  expect(namesIn(source)).toEqual(['a_png', 'b_*_e_png', 'g_*_png', 'i_*', 'k_*_o']);
});

test('expands names with inserted parts to all possible names', () => {
  expect(expand('comN2_diamond_hero_*_png')).toContain('comN2_diamond_hero_sss_png');
  expect(expand('face*_*_png')).toContain('face5_1_png');
  expect(expand('*_png')).toEqual([]);
});

test('draws only the sheets that have changed', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'art-'));
  copyFolder(resources.folder, folder);
  const list = join(folder, 'sheets.json');
  const built = JSON.parse(readFileSync(list, 'utf8'));
  writeFileSync(list, JSON.stringify({ ...built, label: { ...built.label, version: 'another one' } }));
  const sheets = join(folder, 'compress/sheet');
  const times = () => new Map(readdirSync(sheets).map((file) => [file, statSync(join(sheets, file)).mtimeMs]));
  const before = times();
  await Resources.open(folder);
  const changed = [...times()].filter(([file, time]) => time !== before.get(file)).map(([file]) => file);
  rmSync(folder, { recursive: true });
  expect(changed.sort()).toEqual(['label.json', 'label.png']);
});

test.each([
  [paths.f_getIconPath(7), [98, 103]],
  [paths.f_getHeadPath('12'), [100, 100]],
  [paths.f_getBigCard2Path(3), [764, 1100]],
  [paths.f_getShopPath('shop_bg', 'jpg'), [760, 1280]],
  [paths.f_getSceneRes('forest_ground.png'), [1440, 1060]],
  [paths.f_getSelectServerBg(), [720, 1280]],
  [paths.f_getBigTexturePath('notYet').replace('.json', '.png'), [4, 4]],
])('%s is drawn on request', async (path, expected) => {
  expect(await size(path)).toEqual(expected);
});

test.each([paths.f_getClothesPath('hero_1'), paths.f_getClothesPath('boss_1'), paths.f_getClothesPath('denglu')])(
  'the figure %s has all standard actions',
  async (path) => {
    const [bytes, atlas] = [await read(path), await json(path.replace('_ske.dbbin', '_tex.json'))];
    skeletons.add('x', new Uint8Array(bytes).buffer, atlas, new TextureImage(null, 1, 1));
    const figure = skeletons.build('x');
    const { $_STAND, $_WALK, $_HITED, $_DEAD, $_ATTACK1, $_ATTACK2, $_ATTACK3, $_ATTACK2_PRE } = FigureAction;
    for (const name of [$_STAND, $_WALK, $_HITED, $_DEAD, $_ATTACK1, $_ATTACK2, $_ATTACK3, $_ATTACK2_PRE]) {
      expect([name, figure?.hasAction(name)]).toEqual([name, true]);
    }
  },
);

test('creates effects and sounds on request', async () => {
  const { mc, res } = await json(paths.f_getEffectPath('btn_light'));
  expect(mc.btn_light.frames.every(({ res: name }: { res: string }) => name in res)).toBe(true);
  expect((await read(paths.f_getSoundPath('btn_click'))).subarray(0, 4).toString()).toBe('RIFF');
});

test.each(['', 'other.txt', 'res4/icon/7.gif', 'res4/../7.png', `res4/icon/${'x'.repeat(61)}.png`, 'sheets.json'])(
  'returns null for the path "%s"',
  async (path) => {
    expect(await resources.get(path)).toBeNull();
  },
);
