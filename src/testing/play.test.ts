/*
 * Tests the helpers of `play` against a small stall view and its message, both defined here. The
 * view is registered once for the file, while each test gets a new game to which the message and
 * the server's answer are added. A tap on the buy part sends the message, and the handler of the
 * answer writes the remaining number into the open view. Further tests cover errors about missing
 * content, toasts, the undoing of changes, the role that enters and seeded random numbers.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { GameConst } from '../core/config/GameConst';
import { GM } from '../core/console/GM';
import { GameManager } from '../core/GameManager';
import { LinkManage } from '../core/links/LinkManage';
import { type Answer, message, send } from '../core/net/message';
import { serverClock } from '../core/net/serverTime';
import { models } from '../core/registry/models';
import { registerViews } from '../core/registry/views';
import { FloatMsg } from '../core/ui/FloatMsg';
import { ViewId } from '../core/ViewId';
import {
  deviceStore,
  EventType,
  group,
  Image,
  image,
  type Label,
  label,
  network,
  rect,
  scroller,
  skin,
  skinned,
  textInput,
} from '../engine';
import { word } from '../framework/LangManager_T';
import { i8 } from '../framework/layout';
import { Manager_T } from '../framework/Manager_T';
import { LayerSubIndex_T } from '../framework/ui/LayerSubIndex_T';
import { ViewLevel_T, ViewSizeType_T } from '../framework/ui/ViewConst';
import { EUIView_T } from '../framework/ui/widgets/parts/EUIView_T';
import { AttrType } from '../hero/attributes/AttrType';
import { RoleInfoUpdateInt32CMD } from '../login/messages';
import { type Game, isOpen, play } from './play';

/** Id of the view for these tests. No view of the game has it. */
const STALL = 9999;

/**
 * Asks for a number of items and receives how many are left. The answer looks up the view by its
 * id and does nothing if there is none.
 */
class StallCMD extends message(32_000, { ask: { $_count: i8 }, answer: { $_left: i8 } }) {
  protected override f_onAnswer({ $_left }: Answer<this>): void {
    const view = Manager_T.$_view.f_getView<StallView>(STALL);
    if (view) view.$_left.text = `${$_left}`;
  }
}

const button = { width: 80, height: 40, touchEnabled: true };
/**
 * Each part is one case for the tests. `$_off` lacks `touchEnabled`, `$_gone` is invisible, and
 * `$_cover` has the same place as `$_beneath` but is drawn later, so it lies on top. The scroller
 * shows a height of 50, so `$_last`, whose centre is at 120, is out of sight. `_buyWords` lies on
 * `$_buy` and gives that button its visible text.
 */
const StallSkin = skin(
  { width: 400, height: 400 },
  {
    $_left: label({ size: 20 }),
    $_buy: rect({ ...button, y: 50 }),
    _buyWords: image('label_btn_goumai_png', { y: 50 }),
    _sold: label({ text: '今日已售罄', y: 75 }),
    $_off: rect({ width: 80, height: 40, y: 100 }),
    $_gone: rect({ ...button, y: 150, visible: false }),
    $_beneath: rect({ ...button, y: 200 }),
    $_cover: rect({ ...button, y: 200 }),
    $_name: textInput({ y: 250, width: 200, height: 30, maxChars: 3 }),
    _scroller: scroller(
      { y: 300, width: 200, height: 50 },
      { _page: group({}, { $_first: rect(button), $_last: rect({ ...button, y: 100 }) }) },
    ),
  },
);

class StallView extends skinned(EUIView_T, StallSkin) {
  constructor() {
    super();
    this.skinName = StallSkin;
    this.touchChildren = true;
  }
  f_show(): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, this);
  }
  f_hide(): boolean {
    this.f_dispose();
    return true;
  }
  override f_configUI(): void {
    super.f_configUI();
    // Matches the 9 from which the server's answer subtracts.
    this.$_left.text = '9';
  }
  override f_addEvent(): void {
    this.f_addE(this.$_buy, EventType.TOUCH_TAP, () => send(StallCMD, { $_count: 2 }));
    // Throws inside a touch listener, to show that such an error still reaches the test.
    this.f_addE(this.$_cover, EventType.TOUCH_TAP, () => {
      throw new Error('the cover is glued on');
    });
  }
}

let game: Game;
// Runs before the state is saved to which each test returns, so the registration stays for the
// whole file.
beforeAll(() => {
  registerViews([{ id: STALL, view: StallView, level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_PART }]);
});
beforeEach(async () => {
  game = await play();
  Manager_T.$_socket.f_addCMD(StallCMD.protocol, StallCMD);
  // The answer belongs to the world of this game, so a new game needs it again. A request for 2
  // gives 9 - 2 = 7.
  game.world.answer(StallCMD, (_, { $_count }) => ({ $_left: 9 - $_count }));
});

describe('`game.tap`', () => {
  it('taps a part and waits for the response of the server', () => {
    game.open(STALL);
    expect(game.text('$_left')).toBe('9');
    game.tap('$_buy');
    expect(game.server.received(StallCMD)).toEqual([{ $_count: 2 }]);
    expect(game.text('$_left')).toBe('7');
    // The field accepts 3 characters, so only the first three remain.
    game.type('$_name', 'Elena');
    expect(game.text('$_name')).toBe('Ele');
  });

  it('finds a part by its visible text, also if an image shows the text', () => {
    game.open(STALL);
    // The name has characters other than letters, digits, _ and $, so it is searched as visible
    // text. The touch on the image counts for the button behind it.
    game.tap('购买');
    expect(game.server.received(StallCMD)).toHaveLength(1);
    expect([game.sees('今日已售罄'), game.sees('明日开售')]).toEqual([true, false]);
  });

  // The second value only has to be contained in the error message, so the list of open views
  // after `open: ` can vary.
  it.each([
    ['$_off', '$_off takes no touches'],
    ['$_gone', '$_gone is hidden'],
    ['$_beneath', '$_cover of StallView lies on top of $_beneath'],
    ['$_last', '$_last is scrolled out of sight'],
    ['$_sell', 'No $_sell is on the screen; open: '],
  ])('throws an error for %s, which a finger cannot reach', (name, why) => {
    game.open(STALL);
    expect(() => game.tap(name)).toThrow(why);
  });
});

it('an error that the client or the server catches still makes the test fail', () => {
  game.open(STALL);
  expect(() => game.tap('$_cover')).toThrow('the cover is glued on');
  // Replaces the answer from `beforeEach`, so that this time the error arises on the server's
  // side.
  game.world.answer(StallCMD, () => {
    throw new Error('sold out');
  });
  expect(() => game.tap('$_buy')).toThrow('sold out');
});

it.each<[what: string, show: () => unknown, advice: string]>([
  ['a picture', () => Object.assign(new Image(), { source: 'stall_sign_png' }), "parts: { stall_: ['…'] }"],
  ['an effect', () => GameManager.$_animation.f_createEffect('stall_smell'), 'effects: { stall_smell: '],
  ['a text', () => word('stallIV3'), 'texts: { stallIV: { 3: '],
  ['a view', () => game.open(9998), 'register ViewId.9998 in src/'],
  ['a file', () => network.answer?.('http://world/res4/stall/roof.png', {}), 'art: [[/^stall_roof/'],
])('the error for %s that is missing says where to add it', (_what, show, advice) => {
  // The error may come from `show` itself or only as the game runs on, so both are inside the
  // function.
  expect(() => {
    show();
    game.run(100);
  }).toThrow(advice);
});

it('`game.sees` returns whether a part is visible', () => {
  const parts = ['$_left', '$_buy', '$_gone', '$_last', '$_sell'];
  const seen = () => parts.filter((name) => game.sees(name));
  expect(seen()).toEqual([]);
  game.open(STALL);
  // `$_gone` is hidden, `$_last` is scrolled away and `$_sell` does not exist.
  expect(seen()).toEqual(['$_left', '$_buy']);
  // A text field without text has no content and counts as not visible, although it is still on
  // the stage.
  game.part<Label>('$_left').text = '';
  expect(seen()).toEqual(['$_buy']);
});

it('`game.toasts` returns each toast once', () => {
  for (const text of ['卖完了', '明天再来吧']) FloatMsg.f_show(text);
  expect([game.toasts(), game.toasts()]).toEqual([['卖完了', '明天再来吧'], []]);
});

// Both runs are the same and clean up nothing themselves. The second fails at its first check if
// anything from the first is left.
it.each([1, 2])('changes made by a test are undone before the next one, run %i', () => {
  const linked = () => GameManager.$_link.f_link(0, 0);
  // Each entry covers another place where state can live: a static field, a registry, the device's
  // storage, a built-in object, a prototype and the global scope.
  const changes = () => [
    GameConst.$_minGame_verify,
    models.has('stall' as never),
    deviceStore.get('stall'),
    Math.max(1, 2),
    linked(),
    'stall' in globalThis,
  ];
  expect(changes()).toEqual([false, false, null, 2, false, false]);
  GameConst.$_minGame_verify = true;
  models.register('stall' as never, () => ({}) as never);
  deviceStore.set('stall', 'open');
  vi.spyOn(LinkManage.prototype, 'f_link').mockReturnValue(true);
  Object.assign(Math, { max: () => 7 });
  Object.assign(globalThis, { stall: true });
  // Proves that the changes took effect, since otherwise the check above would pass without
  // testing anything.
  expect(changes()).toEqual([true, true, 'open', 7, true, true]);
});

it('`play` enters the game with the requested role', async () => {
  game = await play({ level: 30, openDay: 3, values: { f_gold: 7 } });
  // Read anew for each check, so that it also holds if the role object is replaced.
  const own = () => models.$_role;
  expect(own()).toMatchObject({ id: game.role.id, f_level: 30, f_gold: 7 });
  expect(serverClock().f_serverOpenDays).toBe(3);
  GM.f_instance.$_controller.f_gmListRequest('level 31');
  game.run(100);
  expect(own()?.f_level).toBe(31);
  // The server sends this without a request, and the new value replaces the old 7 instead of being
  // added to it.
  game.server.push(RoleInfoUpdateInt32CMD, [{ $_key: AttrType.$_GOLD, $_value: 8 }]);
  expect(own()?.f_gold).toBe(8);
});

it('`game.tap` finds the icons of the home screen by their names, and `outside` closes a dialog', async () => {
  game = await play({ level: 30 });
  game.tap('邮件');
  expect(isOpen(ViewId.MAIL)).toBe(true);
  game.tap('outside');
  expect(isOpen(ViewId.MAIL)).toBe(false);
});

it('the same seed produces the same random numbers', async () => {
  const chances = [];
  // The repeated 5 must give equal results and the 6 different ones. `Math.random` is compared
  // too, so the client's own random numbers have to follow the seed.
  for (const seed of [5, 5, 6]) {
    const { world } = await play({ login: false, seed });
    chances.push([Math.random(), world.random(), world.now()]);
  }
  expect(chances[0]).toEqual(chances[1]);
  expect(chances[0]).not.toEqual(chances[2]);
});
