import { beforeEach, describe, expect, it, vi } from 'vitest';
import { eventOf } from '../../../world/pve/treasure/tables';
import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { RedId } from '../../home/red/RedId';
import { fightOut } from '../../testing/fights';
import { placeOf } from '../../testing/parts';
import { type Game, isOpen, play } from '../../testing/play';
import * as messages from './messages';
import { SpiritTreasureEvent, SpotStatus, SpiritTreasureConst as Type } from './SpiritTreasureConst';

/** Milliseconds after which the player can dig again. */
const PAUSE = 4000;
let game: Game;
const model = () => models.f_getSpiritTreasure();
/** Returns the index of the first spot with an event of this type. */
const spotOf = (type: number) => game.role.dig.spots.findIndex(({ event }) => eventOf(event)?.$_type === type);
/** Holds a finger on a spot, given by its index, for this many milliseconds. */
function hold(spot: number, ms: number): void {
  const { x, y } = placeOf(game.part('$_iconBack', spot), 'spot');
  stage.input.begin(0, x, y);
  game.run(ms);
  stage.input.end(0, x, y);
  game.run(1200);
}
/** Digs at the first spot with an event of this type. Returns the id of the spot. */
const dig = (type: number) => {
  const { pos } = game.role.dig.spots[spotOf(type)];
  controls.$_spTrea.f_sendDig(pos);
  game.run(200);
  return pos;
};
beforeEach(async () => {
  game = await play({ level: 60, openDay: 10 });
  game.open(ViewId.SPIRIT_TREASURE);
  game.run();
});

it('the player must hold a spot long enough to dig there', () => {
  expect([isOpen(ViewId.SP_TREA_FINISH), model().f_mapsHeld]).toEqual([true, 2]);
  game.tap('$_go');
  expect(isOpen(ViewId.SP_TREA_FINISH)).toBe(false);
  expect(model().f_mapsHeld).toBe(1);
  expect(model().f_digsLeft).toBe(4);
  game.tap('$_rulesArea');
  const spot = spotOf(Type.$_EVENT_TYPE_NORMAL);
  hold(spot, 150);
  hold(spot, 900);
  expect(game.server.received(messages.SpiritTreasureDigCMD)).toEqual([]);
  hold(spot, 6000);
  game.run(PAUSE);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  expect(model().f_digsLeft).toBe(3);
  expect(model().$_giftScore).toBe(5);
});

it('a big reward can be doubled once', () => {
  game.tap('$_go');
  const great = dig(Type.$_EVENT_TYPE_AWARD);
  game.run(PAUSE);
  expect(isOpen(ViewId.SP_TREA_AWARD_TIPS)).toBe(true);
  const { f_gold } = game.role.values;
  game.tap('$_double');
  const after = game.role.values.f_gold;
  controls.$_spTrea.f_sendDouble(great);
  game.run();
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  expect(after).toBeLessThan(f_gold + 200);
  expect(game.role.values.f_gold).toBe(after);
  expect(game.toasts()).toEqual(['奖励已领取']);
});

it('a map is finished when the player has used up all digs for it', () => {
  game.tap('$_go');
  dig(Type.$_EVENT_TYPE_AWARD);
  game.run(PAUSE);
  game.tap('$_sure');
  game.close(ViewId.GONG_XI_HUO_DE);

  const foe = dig(Type.$_EVENT_TYPE_FIGHT);
  game.run(600);
  expect(game.server.received(messages.SpiritTreasureBattleAwardCMD)).toEqual([{ pos: foe }]);
  fightOut(game, 'own');
  game.run();
  expect(isOpen(ViewId.GAME_OVER_WIN)).toBe(true);
  controls.$_battle.f_leaveMode(models.f_getBattle().$_curType, true);
  game.runUntil(() => isOpen(ViewId.SPIRIT_TREASURE), 'the map is shown again');
  game.run(PAUSE);

  dig(Type.$_EVENT_TYPE_BOOM);
  game.run(PAUSE);
  const hidden = game.role.dig.spots.find(({ status }) => status === SpotStatus.HIDDEN);
  controls.$_spTrea.f_sendDig(hidden?.pos ?? 0);
  game.run(PAUSE);
  game.close(ViewId.GONG_XI_HUO_DE);
  game.run();
  expect([isOpen(ViewId.SP_TREA_FINISH), model().f_digsLeft]).toEqual([true, 0]);
  game.tap('$_go');
  expect(model().f_mapCount).toBe(1);
  expect(model().f_digsLeft).toBe(4);
  expect(game.role.dig.finished).toBe(1);
});

it('the player gets the reward of a fight even if he closes the map before the fight begins', () => {
  game.tap('$_go');
  const { pos } = game.role.dig.spots[spotOf(Type.$_EVENT_TYPE_FIGHT)];
  controls.$_spTrea.f_sendDig(pos);
  game.run(100);
  game.close(ViewId.SPIRIT_TREASURE);
  game.run(1000);
  expect(game.server.received(messages.SpiritTreasureBattleAwardCMD)).toEqual([{ pos }]);
  expect(game.role.dig.spots[pos - 1].isSettled).toBe(true);
});

describe('if the connection breaks before the response arrives', () => {
  /** Loses the response to the next message of this type, and waits until the player is back. */
  const loseResponse = (type: Parameters<Game['server']['breakAfter']>[0], request: () => void) => {
    game.server.breakAfter(type);
    request();
    game.run(5000);
  };
  beforeEach(() => game.tap('$_go'));

  it('after a dig, the player gets the reward of the monster that he has found', () => {
    const { pos } = game.role.dig.spots[spotOf(Type.$_EVENT_TYPE_FIGHT)];
    loseResponse(messages.SpiritTreasureDigCMD, () => controls.$_spTrea.f_sendDig(pos));
    expect(game.role.dig.spots[pos - 1].isSettled).toBe(true);
  });
  it('after a scan, the player still sees its result', () => {
    const scans = vi.fn();
    EventFunManager.f_addFun(model(), SpiritTreasureEvent.$_SCAN_POST, scans, model());
    loseResponse(messages.SpiritTreasureScanCMD, () => controls.$_spTrea.f_sendScan());
    expect(scans).toHaveBeenCalledOnce();
  });
  it('after the player has claimed a gift, the list shows it as claimed', () => {
    game.role.dig.score = 60;
    controls.$_spTrea.f_sendGetInfo();
    game.run(1000);
    game.tap('$_rulesArea');
    game.tap('$_awardBtn');
    loseResponse(messages.SpiritTreasureGiftCMD, () => game.tap('$_btn0'));
    expect([game.sees('$_btn0'), game.sees('$_yilingqu')]).toEqual([false, true]);
  });
});

it('the hint never points to a spot that has been dug', () => {
  game.tap('$_go');
  const dug = model().f_tipsPos;
  const info = { $_phase: 1, mId: 1, f_mapId: 1, $_breakTime: 0, $_getGiftArr: [], $_giftScore: 0, f_mapCount: 0 };
  const $_digInfo = (model().$_digInfo ?? []).map((spot) =>
    Object.assign(spot, { $_status: spot.$_posId === dug ? SpotStatus.DUG : spot.$_status }),
  );
  game.server.push(messages.SpiritTreasureInfoCMD, { ...info, $_digInfo });
  expect(model().f_getSpot(model().f_tipsPos)?.$_status).toBe(SpotStatus.HIDDEN);
});

it('a player can scan each map once to find the big reward', () => {
  game.tap('$_go');
  controls.$_spTrea.f_sendScan();
  game.run(4000);
  expect([model().f_haveScan, game.role.dig.spots[spotOf(Type.$_EVENT_TYPE_AWARD)].status]).toEqual([
    true,
    SpotStatus.REVEALED,
  ]);
  game.tap('$_rulesArea');
  game.tap('$_checkButton');
  expect(game.toasts()).toEqual(['这张地图已经探查过了']);
});

it('each gift can be claimed once when the player has the required score', () => {
  game.role.dig.score = 60;
  controls.$_spTrea.f_sendGetInfo();
  game.run(1000);
  expect([model().f_giftRed(), models.red.f_isRed(RedId.TREASURE_DIG)]).toEqual([true, true]);
  controls.$_spTrea.f_sendGift(1);
  game.run();
  controls.$_spTrea.f_sendGift(1);
  controls.$_spTrea.f_sendGift(2);
  game.run();
  expect(game.role.dig.gifts).toEqual([1]);
  expect(game.toasts()).toEqual(['奖励已领取', '条件尚未达到']);
  expect(model().f_giftRed()).toBe(false);
});

it('the number of finished maps determines the level of the player in the treasure dig', () => {
  const levelOf = (count: number) => model().f_getLvByMapCount(count);
  expect([0, 2, 3, 7, 8, 999].map(levelOf)).toEqual([1, 1, 2, 2, 3, 10]);
});

it('a window opens when the player reaches a new level in the treasure dig, but not at login', () => {
  const info = { $_phase: 1, mId: 1, f_mapId: 1, $_digInfo: [], $_breakTime: 0, $_getGiftArr: [], $_giftScore: 0 };
  game.server.push(messages.SpiritTreasureInfoCMD, { ...info, f_mapCount: 3 });
  expect(isOpen(ViewId.SP_TREA_LV_UP)).toBe(false);
  game.server.push(messages.SpiritTreasureInfoCMD, { ...info, f_mapCount: 8 });
  expect(isOpen(ViewId.SP_TREA_LV_UP)).toBe(true);
});

it('a map contains the rewards that were announced for its level', () => {
  const shown = (gains: readonly GainLossVO[] = []) => gains.map(({ $_baseId, num }) => [$_baseId, num]);
  const firstLevel = shown(GameManager.cvo.f_getSptreaLimit().f_getInfo(1)?.$_showAward);
  game.role.dig.finished = 9;
  game.tap('$_go');
  const promised = shown(GameManager.cvo.f_getSptreaLimit().f_getInfo(3)?.$_showAward);
  expect(promised).not.toEqual(firstLevel);
  expect(shown(model().f_map?.$_showAward)).toEqual(promised);
  const find = model().f_getEvent(model().$_digInfo?.[spotOf(Type.$_EVENT_TYPE_AWARD)])?.$_reward;
  for (const [item, count] of shown(find))
    expect(promised.find(([other]) => other === item)?.[1]).toBeGreaterThanOrEqual(count);
});
