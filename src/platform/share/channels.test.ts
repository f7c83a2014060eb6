import { beforeEach, expect, it, vi } from 'vitest';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { SaveDataUtil } from '../../core/save/SaveDataUtil';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { RedModel } from '../../home/red/RedModel';
import { SceneModel } from '../../scene/scenes/SceneModel';
import { type Game, isOpen, play } from '../../testing/play';
import { FxylConst, type FxylType } from './channels';
import { DrevikShareCMD, FacebookShareCMD, OstraleShareCMD } from './messages';
import { FacebookTipCVO, FacebookYqpjCVO } from './tables';
import { FxylView } from './views/FxylView';

const reds = new Map<number, boolean>();
beforeEach(() => {
  reds.clear();
  class Reds extends RedModel {
    override f_setRed(id: number, isRed: boolean): void {
      reds.set(id, isRed);
    }
  }
  models.register('red', () => new Reds());
  // Do not open pop-ups automatically.
  vi.spyOn(SceneModel.prototype, 'f_openActView').mockReturnValue();
});

/** Starts a game on the channel and shows the tab with its rewards. */
async function openTab(channel: string, type: FxylType): Promise<Game> {
  const game = await play({ login: false });
  Config.platform = channel;
  game.enter();
  const view = new FxylView();
  view.f_setData(type);
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, view);
  game.run(200);
  return game;
}
const texts = (game: Game, count: number) =>
  Array.from({ length: count }, (_, i) => game.text('$_desc', i).slice(0, 4));

it('Ostrale: rewards can be claimed when the channel has confirmed the action', async () => {
  const game = await openTab('ostraleH5', FxylConst.$_VIEWTYPE_OSTRALE);
  const sdk = GameManager.$_platform.$_curSDK;
  const [follow, share, verify] = (['f_concert', 'f_showShare', 'f_verifyAdult'] as const).map((f) => vi.spyOn(sdk, f));
  expect(texts(game, 3)).toEqual(['关注游戏', '完成实名', '每天邀请']);
  for (const row of [0, 1, 2]) game.tap('$_btnBack', row);
  expect([follow, share, verify].map((f) => f.mock.calls.length)).toEqual([1, 1, 1]);
  expect([game.server.received(OstraleShareCMD), reds.get(110)]).toEqual([[], true]);

  vi.spyOn(sdk, 'f_isFocus').mockReturnValue(true);
  vi.spyOn(sdk, 'f_isVerify').mockReturnValue(true);
  models.f_getOstrale().f_inviteSucc();
  for (const row of [0, 1, 2]) game.tap('$_btnBack', row);
  expect(game.server.received(OstraleShareCMD)).toEqual([{ $_type: 0 }, { $_type: 2 }, { $_type: 1 }]);
  game.run(400);
  expect([share.mock.calls.length, reds.get(110)]).toEqual([1, false]);

  game.toasts();
  for (const row of [0, 2]) game.tap('$_btnBack', row);
  expect(game.toasts()).toEqual(['奖励已领取', '今日奖励已领取，明天再来吧']);
  expect(game.server.received(OstraleShareCMD)).toHaveLength(3);
});

it('the first of two quick taps claims the reward for an invitation, the second opens a new invitation', async () => {
  const game = await openTab('varnexH5', FxylConst.$_VIEWTYPE_DREVIK);
  const share = vi.spyOn(GameManager.$_platform.$_curSDK, 'f_showShare');
  expect(texts(game, 2)).toEqual(['关注游戏', '每天邀请']);
  models.f_getDrevik().f_inviteSucc();
  game.world.answer(DrevikShareCMD, () => {});
  for (let i = 0; i < 2; i++) game.tap('$_btnBack', 1);
  expect([game.server.received(DrevikShareCMD), share.mock.calls.length]).toEqual([[{ $_type: 1 }], 1]);
});

it('the daily reward is available again at midnight without a new login', async () => {
  const game = await openTab('varnexH5', FxylConst.$_VIEWTYPE_DREVIK);
  vi.spyOn(GameManager.$_platform.$_curSDK, 'f_isFocus').mockReturnValue(true);
  const drevik = models.f_getDrevik();
  drevik.f_inviteSucc();
  for (const row of [0, 1]) game.tap('$_btnBack', row);
  expect([drevik.$_isGuanzhu, drevik.$_isInvite]).toEqual([true, true]);
  const { now } = game.world;
  game.world.now = () => now() + 24 * 3600 * 1000;
  game.run(6000);
  expect([drevik.$_isGuanzhu, drevik.$_isInvite]).toEqual([true, false]);
});

it('does not count an invitation that was shared before the login', async () => {
  await play({ login: false });
  models.f_getOstrale().f_inviteSucc();
  expect(models.f_getOstrale().$_isInviteSucc).toBe(false);
});

it('asks the channel at most every 20 seconds whether the player may join its VIP club', async () => {
  const game = await play();
  // The first request was sent at login.
  game.run(20_000);
  const check = vi.spyOn(GameManager.$_platform.$_curSDK, 'f_checkSVIP');
  const calls = [0, 15_000, 6000].map((wait) => {
    game.run(wait);
    models.f_getOstrale().f_afterLogin();
    return check.mock.calls.length;
  });
  expect(calls).toEqual([1, 1, 2]);
});

it('uses a random image from the table for shares', async () => {
  await play({ login: false });
  const chances = [0, 0.16, 0.17, 0.99];
  const pictures = chances.map((chance) => {
    vi.spyOn(Math, 'random').mockReturnValue(chance);
    return models.f_getOstrale().f_shareIconURL;
  });
  expect(pictures).toEqual([1, 1, 2, 4].map((n) => `http://world/res4/share/share_${n}.png`));
  GameManager.cvo.f_getDrevik().$_labels.f_removeAll();
  expect(models.f_getDrevik().f_shareIconURL).toBe('');
});

it('the overseas apps claim a reward as soon as the player opens the invitation or the fan page', async () => {
  const game = await openTab('haiwai', FxylConst.$_VIEWTYPE_FACEBOOK);
  Config.fanPageById = 'https://fans.example/1';
  const platform = GameManager.$_platform;
  const invite = vi.spyOn(platform.sdk, 'f_fbInivit').mockReturnValue();
  const go = vi.spyOn(platform, 'f_goLink').mockReturnValue();
  for (const row of [0, 1, 2]) game.tap('$_btnBack', row);
  expect([invite.mock.calls.length, go.mock.calls]).toEqual([
    1,
    [['https://fans.example/1'], ['https://fans.example/1']],
  ]);
  expect(game.server.received(FacebookShareCMD)).toEqual([{ $_type: 0 }, { $_type: 1 }]);
  game.run(400);
  expect(reds.get(109)).toBe(false);
});

// Notices and ratings

/** Types of the thresholds at which the player is asked to rate the game: the recharged amount and the level. */
const [RECHARGE, LEVEL] = [1, 3];

/** Starts an overseas client. Its tables contain only these notices and these thresholds. */
async function startOverseas(tips: Partial<FacebookTipCVO>[], thresholds: [type: number, value: number][] = []) {
  const game = await play({ login: false, date: new Date(2024, 4, 8, 23, 59) });
  Config.platform = 'haiwai';
  const table = GameManager.cvo.f_getFacebook();
  table.$_tips.f_removeAll();
  for (const tip of tips) table.$_tips.f_put(tip.id ?? 0, new FacebookTipCVO({ $_isOpen: 1, $_timeType: 1, ...tip }));
  table.$_yqpj = thresholds.map(([$_type, $_value]) => new FacebookYqpjCVO({ $_type, $_value }));
  return game;
}
const facebook = () => models.f_getFacebook();

it('shows each current notice once after a login', async () => {
  const days = { $_startTime: '1', $_endTime: '3' };
  const game = await startOverseas([
    { id: 1, $_sort: 9, ...days },
    { id: 2, $_sort: 2, $_startTime: '2', $_endTime: '3' },
    { id: 3, $_sort: 3, $_timeType: 2, $_startTime: '2024-5-1', $_endTime: '2024-5-8' },
    { id: 4, $_sort: 4, $_timeType: 2, $_startTime: '2024-5-9', $_endTime: '2024-5-9' },
    { id: 5, $_sort: 5, $_isOpen: 0, ...days },
    { id: 6, $_sort: 1, $_timeType: 3, ...days },
  ]);
  game.enter();
  game.run(50_000);
  const shown = () => Manager_T.$_view.f_getView(ViewId.HDTC)?.f_getBackData?.();
  expect([facebook().f_openView(), shown()]).toEqual([true, [expect.objectContaining({ id: 3 })]]);
  game.run(100);
  game.tap('$_checkTxt');
  // A tap beside the notice opens the next one.
  game.close(ViewId.HDTC, { back: true, outside: true });
  game.run(100);
  expect(shown()).toEqual([expect.objectContaining({ id: 1 })]);
  game.close(ViewId.HDTC);
  expect(facebook().f_openView()).toBe(false);
  facebook().f_init();
  expect([facebook().f_openView(), shown()]).toEqual([true, [expect.objectContaining({ id: 1 })]]);
});

it.each<[type: number, url: string, way: string]>([
  [1, '300', 'link'],
  [2, 'https://news.example/', 'page'],
])('opens the target of a notice of type %i', async ($_openType, $_openURL, way) => {
  const game = await startOverseas([{ id: 1, $_startTime: '1', $_endTime: '9', $_openType, $_openURL }]);
  game.enter();
  const link = vi.spyOn(GameManager.$_link, 'f_link').mockReturnValue(true);
  const page = vi.spyOn(GameManager.$_platform, 'f_goLink').mockReturnValue();
  Object.assign(models.$_role ?? {}, { f_level: 30 });
  facebook().f_openView();
  game.run(100);
  game.tap('$_btnBack');
  expect([link.mock.calls.length, page.mock.calls]).toEqual(way === 'link' ? [1, []] : [0, [[$_openURL]]]);
  expect(isOpen(ViewId.HDTC)).toBe(false);
});

it('asks the player for a rating only once for each threshold', async () => {
  const game = await startOverseas(
    [],
    [
      [LEVEL, 10],
      [LEVEL, 20],
      [RECHARGE, 0],
    ],
  );
  game.role.values.f_level = 25;
  game.enter();
  Config.androidStorePage = 'https://store.example/';
  const go = vi.spyOn(GameManager.$_platform, 'f_goLink').mockReturnValue();
  const saved = () =>
    [SaveDataUtil.$_HW_APPRAISE_CHARGE, SaveDataUtil.$_HW_APPRAISE_LEV].map((key) =>
      GameManager.$_save.f_getValue(key),
    );
  expect(saved()).toEqual(['-1', '-1']);
  expect(facebook().f_openView()).toBe(true);
  expect(saved()).toEqual(['0', '20']);
  game.run(100);
  game.tap('$_btnBack2');
  expect([go.mock.calls, isOpen(ViewId.YQPJ)]).toEqual([[['https://store.example/']], false]);
  Object.assign(models.$_role ?? {}, { f_level: 30 });
  expect(facebook().f_openView()).toBe(false);
});

it('the overseas functions are off in other builds', async () => {
  const game = await play({ level: 90 });
  const go = vi.spyOn(GameManager.$_platform, 'f_goLink');
  facebook().f_gotoWebURL(2);
  expect(facebook().f_openView()).toBe(false);
  expect(facebook().f_isFacebook()).toBe(false);
  expect(go.mock.calls).toEqual([]);
  game.run(1000);
  expect([109, 110, 111].filter((red) => reds.get(red))).toEqual([]);
});
