/*
 * Plays the settings screen against a simulated game and server: the tests tap and type like a
 * player, then compare the toasts and open screens with the commands that the server received.
 * `beforeEach` starts a fresh game with a stored settings text, so no test depends on the changes
 * of another. Where an effect has to travel between client and server, the test lets time pass
 * with `game.run` before it checks the result.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { reward } from '../../../world/core/values';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ItemID } from '../../items/stores/ItemsConst';
import { type Game, isOpen, play } from '../../testing/play';
import { ConfigConst } from './ConfigConst';
import { ConfigDuiHuanCMD, ConfigeRenameCMD, ConfigFeedbackCMD, ConfigSysCMD, RedSignSetCMD } from './messages';

let game: Game;
/**
 * A function, because the model can only be looked up once `play` has started a game, which
 * happens after this line has run.
 */
const model = () => models.f_getConfig();

beforeEach(async () => {
  game = await play({ config: { text: '1001,0.5;1002,no;1018,1;' } });
});

/** Taps the track of a volume slider at this distance from its left end, in pixels. */
function touch(track: string, x: number): void {
  // The track is 60 pixels high, so y = 30 is the middle of it. The input needs positions on the
  // stage, hence the conversion.
  const point = game
    .part<{ localToGlobal(x: number, y: number): { x: number; y: number } }>(track)
    .localToGlobal(x, 30);
  // Begin and end at the same point make a tap without any dragging.
  stage.input.begin(0, point.x, point.y);
  stage.input.end(0, point.x, point.y);
  game.run(50);
}

it('saves the volumes of the role', () => {
  const { $_sound } = Manager_T;
  const volumes = () => [$_sound.f_backVolume, $_sound.f_effectVolume];
  // Of the stored text, 0.5 is used for 1001, while the unreadable value of 1002 gives the default
  // 0.2. The effect control has no entry and starts at 1.
  expect([volumes(), model().$_effectControl]).toEqual([[0.5, 0.2], 1]);

  game.open(ViewId.CONFIG);
  game.close(ViewId.CONFIG);
  game.run();
  // The invalid value of 1002 and the missing one of 1003 are replaced by the defaults. The others are unchanged.
  expect(game.server.received(ConfigSysCMD)).toEqual([{ $_lastSetting: '1001,0.5;1002,0.2;1003,1;1018,1;' }]);

  game.open(ViewId.CONFIG);
  // The track is 504 pixels wide, so 252 is exactly half and leaves the music at 0.5. A tap at 500
  // gives 500 / 504 = 0.992, expected as 0.99.
  touch('$_track', 252);
  expect(volumes()).toEqual([0.5, 0.2]);
  touch('$_track', 500);
  touch('$_track2', 252);
  expect(volumes()).toEqual([0.99, 0.5]);
  game.tap('$_controlBtn1');
  expect(volumes()).toEqual([0, 0.5]);
  // Three taps toggle the control from 1 to 0, to 1 and back to 0, which is why 1003 is saved as
  // 0.
  game.tap('$_effectControl');
  game.tap('$_effectControl');
  game.tap('$_effectControl');
  game.close(ViewId.CONFIG);
  game.run();
  // `slice(1)` skips the command from the first closing. The three taps and the slider changes
  // lead to a single further command, sent on closing, and the entry 1018 passes through
  // unchanged.
  expect(game.server.received(ConfigSysCMD).slice(1)).toEqual([{ $_lastSetting: '1001,0;1002,0.5;1003,0;1018,1;' }]);
  expect(game.role.config.text).toBe('1001,0;1002,0.5;1003,0;1018,1;');
});

it('closing the screen only sends the settings of a new role if the player has changed one', async () => {
  // Replaces the game of `beforeEach` by one whose role has no stored settings.
  game = await play();
  game.open(ViewId.CONFIG);
  game.close(ViewId.CONFIG);
  game.run();
  expect(game.server.received(ConfigSysCMD)).toEqual([]);

  game.open(ViewId.CONFIG);
  game.tap('$_controlBtn1');
  game.close(ViewId.CONFIG);
  game.run();
  expect(game.role.config.text).toContain('1001,0;1002,0.2;1003,1;');
});

it('renaming the role costs an item', () => {
  game.open(ViewId.CONFIG);
  game.tap('$_rename');
  game.type('$_inputName', '燕归来燕归来');
  game.tap('$_btn2');
  // Without the item the client refuses by itself, so the server receives no command.
  expect([game.toasts(), game.server.received(ConfigeRenameCMD)]).toEqual([['没有改名卡，可在钻石商店购买'], []]);
  reward(game.world, game.role, `item,${ItemID.$_RENAME},1`);
  game.run(100);
  // Another role on the same server takes the name, so that the loop below tries an empty name and
  // one in use. Both get the same toast.
  game.world.newRole('bert', game.role.server, '燕归来');
  for (const name of ['', '燕归来']) {
    game.type('$_inputName', name);
    game.tap('$_btn2');
  }
  expect([game.toasts(), isOpen(ViewId.CONFIG_RENAME)]).toEqual([['这个名字不能使用', '这个名字不能使用'], true]);
  // Only one item was given, so this success also shows that the two refused attempts did not use
  // it up.
  game.type('$_inputName', '云中鹤');
  game.tap('$_btn2');
  expect([game.toasts(), isOpen(ViewId.CONFIG_RENAME)]).toEqual([['改名成功'], false]);
  expect([game.text('$_gameName'), game.role.name]).toEqual(['云中鹤', '云中鹤']);
  expect(models.f_getItems().f_getCountByBase(ItemID.$_RENAME)).toBe(0);
});

it('sends feedback to the operator', () => {
  game.open(ViewId.CONFIG);
  game.tap('$_kefuBtn');
  const hint = game.text('$_feedback');
  // Tapping the field removes the hint. Choosing a kind while the field is still empty brings it
  // back.
  game.tap('$_feedback');
  expect(game.text('$_feedback')).toBe('');
  game.tap('$_rightTrack2');
  expect(game.text('$_feedback')).toBe(hint);
  game.type('$_feedback', '好'.repeat(130));
  game.tap('$_btn1');
  // The type is 2 because the second kind was chosen, and the 130 characters are cut to 120.
  expect(game.server.received(ConfigFeedbackCMD)).toEqual([{ $_type: 2, $_content: '好'.repeat(120) }]);
  expect([game.toasts(), isOpen(ViewId.CONFIG_FEEDBACK)]).toEqual([['感谢您的反馈'], false]);
});

it('redeems only valid gift codes', () => {
  game.open(ViewId.CONFIG);
  // Both the panel and the dialog have a part with this name. The first tap opens the dialog, the
  // second submits its empty field, which must not reach the server.
  game.tap('$_duihuamaBtn');
  game.tap('$_duihuamaBtn');
  expect([game.toasts(), game.server.received(ConfigDuiHuanCMD)]).toEqual([['请输入礼包码'], []]);
  game.type('$_inputName', 'wrong');
  game.tap('$_duihuamaBtn');
  expect([game.text('$_inputName'), game.toasts()]).toEqual(['wrong', ['没有这个礼包码']]);
  // A refused code stays in the field until the player taps it. An accepted one is cleared at
  // once, as the last check shows.
  game.tap('$_inputName');
  expect(game.text('$_inputName')).toBe('');
  game.type('$_inputName', 'quorvale');
  game.tap('$_duihuamaBtn');
  expect([game.text('$_inputName'), models.$_role?.f_gold]).toEqual(['', 600]);
});

it('shows at which level a locked position of the line-up opens', () => {
  // Positions count from 1, but the cards below from 0. Card 3 is therefore position 4, the first
  // locked one, and shows level 4 * 10 = 40.
  const f_getCVO = (position: number) => ({ f_isOpen: () => position < 4, f_openLev: position * 10 });
  vi.spyOn(GameManager.cvo, 'f_getBiandui').mockReturnValue({ f_getCVO } as never);
  game.open(ViewId.CONFIG);
  const lockTexts = [0, 1, 2, 3, 4].map((i) => game.text('$_descTxt', i));
  expect(lockTexts).toEqual(['', '', '', '40级开启', '50级开启']);
});

it('remembers which hints the player has seen', () => {
  const hint = ConfigConst.$_RED_GHELP2;
  // True means that the hint is still to be shown, so it turns false once the player has seen it.
  expect(model().f_haveGuide(hint)).toBe(true);
  model().f_endGuide(hint);
  // The hint only counts as seen when the server has answered.
  expect(model().f_haveGuide(hint)).toBe(true);
  game.run(100);
  // The hint is already seen by now, so this second call must not add another command to the list
  // below.
  model().f_endGuide(hint);
  expect([model().f_haveGuide(hint), game.server.received(RedSignSetCMD)]).toEqual([
    false,
    [{ $_value: hint, $_type: 1 }],
  ]);
});

it('changing the server or the account leads to the login screen', () => {
  const login = models.f_getLogin();
  for (const [button, account] of [
    ['$_serverBtn', 'tester'],
    ['$_changeBtn', ''],
  ]) {
    game.open(ViewId.CONFIG);
    game.tap(button);
    expect(isOpen(ViewId.LOGIN)).toBe(true);
    expect(isOpen(ViewId.CONFIG)).toBe(false);
    expect(login.$_isLogin).toBe(false);
    // Changing the server keeps the account name, changing the account drops it. For the second
    // button, the check only demands that the name is no longer `tester`.
    expect(login.$_clientName === 'tester').toBe(account === 'tester');
    // Enters the game again, because the next round has to open the settings from inside it.
    game.enter();
  }
});
