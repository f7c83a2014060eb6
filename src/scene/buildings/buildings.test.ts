/*
 * Tests the buildings mostly through a running game: `start` launches one with a given level and
 * server day, then the tests send touches, switch red dots or edit table rows and look at what the
 * buildings show. The helpers look up the current map on each call, so they also work after a
 * change of scene. Time passes only through `game.run`, so effects of the timer need a run of more
 * than a second. The last two tests use table rows alone and start no game.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { LinkType } from '../../core/links/LinkType';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { type Container, stage } from '../../engine';
import { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { type Game, type PlayOptions, play } from '../../testing/play';
import { SceneConst } from '../scenes/SceneConst';
import type { SceneJianzuItem } from './SceneJianzuItem';
import { MapBuildCVO, MapDicCVO } from './tables';

const { $_SCENE_TYPE_MAIN: CITY, $_SCENE_TYPE_YEWAI: FIELD, $_SCENE_TYPE_GUILD: GUILD } = SceneConst;
let game: Game;
const red = () => models.red;
const view = () => controls.map.f_mapScene.f_mapScene;
const building = (id: number) => view().$_buildings.f_buildings.find(({ $_cvo }) => $_cvo.id === id) as SceneJianzuItem;
const rules = () => GameManager.cvo.f_getOpen();

async function start(options: PlayOptions = { level: 80, openDay: 30 }): Promise<void> {
  game = await play(options);
  // 1100 ms is just over the 1000 ms check interval of the building list, so a timer check is due
  // before the test looks at any lock.
  game.run(1100);
}
/** Returns the centre of a building on the screen. */
function centreOf(id: number): [x: number, y: number] {
  // Picture positions belong to the map, so the horizontal scroll is subtracted to get a screen
  // position. With a picture at x 100, a width of 64 and a scroll of 30, x is 100 + 32 + 20 - 30 =
  // 122.
  const { $_picPosX, $_picPosY, $_width, $_height } = building(id).$_cvo;
  return [$_picPosX + $_width / 2 + 20 - view().$_images.x, $_picPosY + $_height / 2 + 20];
}
/** Returns the names of a building's visible parts, in drawing order. */
function visibleParts(id: number): string[] {
  // The order of the result is that of the fixed list below and is not read from the display tree,
  // so expectations must name the parts in this order. Parts that are null are left out like
  // invisible ones.
  const parts = building(id) as unknown as Record<string, { source?: string; visible?: boolean } | null>;
  return ['picture', 'label', 'lockIcon', 'red', 'tip', 'tip2', 'guideMark'].filter((name) => parts[name]?.visible);
}
const badgePicture = (id: number, name = 'tip') =>
  (building(id) as unknown as Record<string, { source: string } | null>)[name]?.source;

describe('a touch on a building', () => {
  let links: unknown[][];
  beforeEach(async () => {
    await start();
    // The real `f_link` does not run. `links` is the spy's own array of calls, so it fills up
    // during the test; the first argument of a call is the kind of link.
    links = vi.spyOn(GameManager.$_link, 'f_link').mockReturnValue(true).mock.calls;
  });
  // Presses on the centre, follows `path` and lifts at its last point. Each pair is an offset from
  // the centre, not from the pair before, so -4, -8, -14 ends 14 to the left. An empty path lifts
  // where the touch began.
  const touch = (id: number, path: readonly (readonly [dx: number, dy: number])[], interval = 33) => {
    const [x, y] = centreOf(id);
    stage.input.begin(0, x, y);
    for (const [dx, dy] of path) {
      game.run(interval);
      stage.input.move(0, x + dx, y + dy);
    }
    game.run(interval);
    const [dx, dy] = path.at(-1) ?? [0, 0];
    stage.input.end(0, x + dx, y + dy);
    game.run(1000);
  };
  it('opens its function, even if the finger moves a little', () => {
    touch(SceneConst.$_BUILD_ZHAOMU, []);
    touch(SceneConst.$_BUILD_ZHAOMU, [[2, 3]]);
    expect(links.map(([kind]) => kind)).toEqual([LinkType.$_ZHAOMU_VIEW, LinkType.$_ZHAOMU_VIEW]);
  });
  // The slow case never moves more than 6 at once, so only the total distance tells it from a tap.
  // The case "sideways and back" ends where it began, so the end point alone is not enough either.
  it.each([
    [
      'sideways',
      [
        [-10, 0],
        [-50, 2],
      ],
    ],
    [
      'slowly sideways',
      [
        [-4, 0],
        [-8, 0],
        [-14, 0],
      ],
    ],
    [
      'sideways and back',
      [
        [-40, 0],
        [0, 0],
      ],
    ],
    [
      'down',
      [
        [0, 20],
        [2, 60],
      ],
    ],
  ] as const)('opens no function if the finger moves %s', (_, path) => {
    touch(SceneConst.$_BUILD_ZHAOMU, path);
    expect(links).toEqual([]);
  });
  it('stops the map instead of opening the function if the map is still scrolling', () => {
    stage.input.begin(0, 600, 960);
    for (const x of [560, 500, 430]) {
      game.run(33);
      stage.input.move(0, x, 960);
    }
    stage.input.end(0, 430, 960);
    // Only 66 ms pass after the swipe, so that the map is still moving when the next touch begins.
    game.run(66);
    // Computed after the swipe, because `centreOf` depends on the current scroll position.
    const [x, y] = centreOf(SceneConst.$_BUILD_ZHAOMU);
    stage.input.begin(0, x, y);
    game.run(33);
    stage.input.end(0, x, y);
    game.run();
    expect(links).toEqual([]);
  });
});

it('a locked building shows at which level or time it opens', async () => {
  await start({ level: 2 });
  const { $_BUILD_ZHAOMU: draws, $_BUILD_SHOP: shop, $_BUILD_SHENWEN: runes } = SceneConst;
  const text = (id: number) => (building(id) as unknown as { lockText: { f_text: string } | null }).lockText?.f_text;
  expect(visibleParts(shop)).not.toContain('lockIcon');
  expect(visibleParts(draws)).toEqual(['picture', 'label', 'lockIcon']);
  expect(text(draws)).toBe('3级开启');
  // A red dot that is switched on must stay invisible as long as the building is locked.
  red().f_setRed(28, true);
  expect(visibleParts(draws)).not.toContain('red');
  const [x, y] = centreOf(draws);
  stage.input.begin(0, x, y);
  stage.input.end(0, x, y);
  expect(game.toasts()).toEqual([expect.stringContaining('3级')]);

  const role = models.$_role;
  if (role) role.f_level = 3;
  // A new level raises no mark by itself here; the next timer check has to notice that the
  // building is open.
  game.run(1100);
  expect([visibleParts(draws), text(draws)]).toEqual([['picture', 'label', 'tip'], undefined]);

  // The building of the runes now opens on the third server day, so it shows the remaining time.
  const rule = rules().f_getCVO(33);
  if (rule) rule.$_serverDay = 3;
  game.run(1100);
  expect(text(runes)).toMatch(/^1天.*后开启$/);
  // Level 999 means that the function has not been released. Its building is hidden instead of locked.
  rule?.f_parse(written({ ...rule, $_conds: 'lev,999', $_serverDay: 0 }, rule));
  game.run(1100);
  expect(building(runes).visible).toBe(false);
});
/**
 * Serializes `row` with `values` laid over it. The temporary object inherits from the row, so
 * fields missing in `values` keep their current content and the row itself is not changed. Parsing
 * the bytes afterwards lets the row process the new texts as it would when a table is loaded.
 */
function written(values: object, row: { f_write(b: ByteArrayExtend_T): void }): ByteArrayExtend_T {
  const bytes = new ByteArrayExtend_T();
  row.f_write.call(Object.create(row, Object.getOwnPropertyDescriptors(values)), bytes);
  // Back to the start, or the parser would begin reading behind the last byte.
  bytes.position = 0;
  return bytes;
}

describe('marks of a building', () => {
  // Passing `start` directly would hand it Vitest's test context as `options`.
  beforeEach(() => start());
  it('a badge replaces the red dot', () => {
    const { $_BUILD_ZHAOMU: draws } = SceneConst;
    // 29 is the red dot of the free daily draw, which shows a badge instead of a dot.
    red().f_setRed(29, false);
    red().f_setRed(28, true);
    expect(visibleParts(draws)).toEqual(['picture', 'label', 'red']);
    red().f_setRed(29, true);
    expect(visibleParts(draws)).toEqual(['picture', 'label', 'tip']);
    for (const id of [28, 29, 97]) red().f_setRed(id, false);
    expect(visibleParts(draws)).toEqual(['picture', 'label']);
  });
  // Several rows check which red dot wins. In the second building, 218 alone gives 305, but adding
  // 44 brings back 302; in the guild battle, 63 gives 302 until 64 turns it into 305.
  it.each([
    [FIELD, SceneConst.$_BUILD_ARENA, [32, 130], 302],
    [FIELD, SceneConst.$_BUILD_VIVO, [218], 305],
    [FIELD, SceneConst.$_BUILD_VIVO, [218, 44], 302],
    [GUILD, SceneConst.$_BUILD_GUILD_BATTLE, [63], 302],
    [GUILD, SceneConst.$_BUILD_GUILD_BATTLE, [63, 64], 305],
    [GUILD, SceneConst.$_BUILD_GUILD_BATTLE, [67], 310],
    [GUILD, SceneConst.$_BUILD_GUILD_BATTLE, [68], 304],
    [GUILD, SceneConst.$_BUILD_GUILD_HY, [55], 302],
  ])('in scene %i, building %i with the red dots %j has badge %i', (scene, id, marks, shown) => {
    if (scene === FIELD) controls.map.f_showYewai();
    else controls.map.f_showGuild();
    // Set after the change of scene, so the badge must follow the red-change event and not just
    // the first check of the new buildings.
    for (const mark of marks) red().f_setRed(mark, true);
    expect(badgePicture(id)).toBe(`map_icon_tips_${shown}_png`);
  });
  it('the second badge of the dragon cave shows waiting rewards, or else that the player has lost his place', () => {
    const cave = { f_isMailTips: true, f_isRobTips: true };
    models.register('f_getMolong', () => cave as never);
    controls.map.f_showYewai();
    expect(badgePicture(SceneConst.$_BUILD_MOLONG, 'tip2')).toBe('map_icon_tips_301_png');
    cave.f_isMailTips = false;
    // The plain `cave` object announces no changes, so an update of a red dot makes the buildings
    // check their marks again.
    red().f_updateRed(41);
    expect(badgePicture(SceneConst.$_BUILD_MOLONG, 'tip2')).toBe('map_icon_tips_305_png');
  });
  it('the guide scrolls to the building of a new function', () => {
    const info = { f_updateClickObj: vi.fn(), f_nextCallBack: vi.fn(), f_updatePos: vi.fn(), $_width: 0, $_height: 0 };
    const type = building(SceneConst.$_BUILD_HUISHOU).f_getGuideType;
    const guide = {
      $_guideInfo: info,
      f_toCheckShowGuide: (step: number) => step === type,
      f_isGuidingOrToGuide: () => true,
      f_showGuide: vi.fn(),
      f_checkShowMxGuide() {},
    };
    models.register('f_getGuide', () => guide as never);
    red().f_setRed2(1, building(SceneConst.$_BUILD_HUISHOU).f_getGuideGroupId ?? 0, true);
    expect(visibleParts(SceneConst.$_BUILD_HUISHOU)).toContain('guideMark');
    view().f_checkShowGuide();
    expect(guide.f_showGuide).toHaveBeenCalledOnce();
    // The mock only records the callback and the object to call it on, so the test runs it before
    // reading the size from `info`, where the width started at 0.
    const [measure, target] = info.f_updateClickObj.mock.calls[0];
    measure.call(target);
    // The building was outside the screen, so the map has scrolled.
    expect([Math.round(view().$_images.x), info.$_width > 150]).toEqual([732, true]);
  });
});

it('near buildings cover distant ones, but never the name of a building', async () => {
  await start();
  const layer = view().$_images.f_mapImages[3].$_buildLayer as Container;
  // Only meaningful for buildings on map layer 3, because `indexOf` gives -1 for others. A higher
  // index is drawn later and so covers lower ones.
  const drawingIndex = (id: number, level: number) => layer.$children.indexOf(building(id).f_layers[level]);
  const { $_BUILD_ZHAOMU: near, $_BUILD_RANK: far } = SceneConst;
  expect(drawingIndex(near, 0)).toBeGreaterThan(drawingIndex(far, 0));
  expect(drawingIndex(far, 3)).toBeGreaterThan(drawingIndex(near, 0));
});

it('a table row can leave out the height of the building and the position of the badge', () => {
  const text = (t: string) => MapBuildCVO.fields.$_size.read({ readUTF: () => t } as ByteArrayExtend_T);
  const row = (marks: string, size: string) => {
    const cvo = new MapBuildCVO({ $_marksPos: text(marks), $_size: text(size) });
    const { $_redPosX, $_redPosY, $_tipPosX, $_tipPosY, $_tip2PosX, $_tip2PosY, $_width, $_height } = cvo;
    return [$_redPosX, $_redPosY, $_tipPosX, $_tipPosY, $_tip2PosX, $_tip2PosY, $_width, $_height];
  };
  // Without a second pair, the badge takes the dot's 30 and 40, and the second badge lies 104
  // further left: 30 - 104 = -74. The single size 64 serves as width and height. In the next row
  // the badge has its own x, giving 50 - 104 = -54.
  expect(row('30+40', '64')).toEqual([30, 40, 30, 40, -74, 40, 64, 64]);
  expect(row('30+40+50+60', '64+32')).toEqual([30, 40, 50, 60, -54, 60, 64, 32]);
});

it('the table only contains the buildings that are not hidden', () => {
  const bytes = new ByteArrayExtend_T();
  const table = new MapDicCVO();
  table.$_main = [new MapBuildCVO({ id: 1, $_isShow: 1 }), new MapBuildCVO({ id: 2 })];
  // The round trip through bytes is needed because `f_parse`, not the constructor, drops hidden
  // rows and sets `$_buildType`. Row 2 has no `$_isShow` of 1 and disappears.
  table.f_write(bytes);
  bytes.position = 0;
  table.f_parse(bytes);
  expect([table.f_getCvos(CITY)?.map(({ id, $_buildType }) => [id, $_buildType]), table.f_getCvos(2)]).toEqual([
    [[1, CITY]],
    null,
  ]);
});
