import { beforeEach, expect, it, vi } from 'vitest';
import { Image, stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { LoaderType_T, PathInfo_T } from '../../framework/res/PathInfo_T';
import { startClient } from '../../startClient';
import { png } from '../../testing/png';
import { run, server, setUpServer } from '../start/fixture';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  setUpServer();
  server.files['default.res.json'] = JSON.stringify({
    resources: [
      { name: 'a_json', type: 'sheet', url: 'sheet/a.json', subkeys: 'gold_png,coin_png' },
      { name: 'single_png', type: 'image', url: 'single.png' },
    ],
  });
  const frame = { x: 0, y: 0, w: 30, h: 20 };
  server.files['compress/sheet/a.json'] = JSON.stringify({ frames: { gold_png: frame, coin_png: frame } });
  server.files['compress/sheet/a.png'] = new Uint8Array(png(64, 64));
});

it('a texture sheet stays in memory only while one of its images is visible', async () => {
  startClient({ root: server.root });
  await run(1000);
  const image = new Image();
  image.source = 'gold_png';
  stage.addChild(image);
  await run(200);
  expect([image.width, image.height]).toEqual([30, 20]);

  const { $_loader } = Manager_T;
  const sheet = PathInfo_T.f_getPath('compress/sheet/a.json', LoaderType_T.$_TEXTURE);
  await run(12_000);
  $_loader.f_checkGc();
  expect($_loader.f_has(sheet)).toBe(true);
  stage.removeChild(image);
  await run(12_000);
  $_loader.f_checkGc();
  expect($_loader.f_has(sheet)).toBe(false);

  stage.addChild(image);
  await run(200);
  expect(image.texture?.freed).toBe(false);
});

it('requests an image again until it has loaded', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const sheet = server.files['compress/sheet/a.png'];
  server.files['compress/sheet/a.png'] = null;
  startClient({ root: server.root });
  await run(1000);
  const image = stage.addChild(new Image());
  image.source = 'gold_png';
  await run(5000);
  expect(image.texture).toBeNull();
  server.files['compress/sheet/a.png'] = sheet;
  await run(3000);
  vi.advanceTimersByTime(1000);
  await run(200);
  vi.useRealTimers();
  expect([image.width, image.height]).toEqual([30, 20]);
});

it('shows an image that has a file of its own', async () => {
  server.files['compress/single.png'] = new Uint8Array(png(50, 40));
  startClient({ root: server.root });
  await run(1000);
  const image = stage.addChild(new Image());
  image.source = 'single_png';
  await run(200);
  expect([image.width, image.height]).toEqual([50, 40]);
});

it('shows no image if the resource table does not contain its name', async () => {
  startClient({ root: server.root });
  await run(1000);
  const image = stage.addChild(new Image());
  image.source = 'none_png';
  await run(200);
  expect(image.texture).toBeNull();
  expect(server.requested).not.toContain('none_png');
});
