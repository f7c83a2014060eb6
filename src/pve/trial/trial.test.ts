import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { giveItem } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { type Container, type DisplayObject, network, stage } from '../../engine';
import { EventFunManager } from '../../framework/EventFunManager';
import { Manager_T } from '../../framework/Manager_T';
import { AttrType } from '../../hero/attributes/AttrType';
import { fightOut } from '../../testing/fights';
import { type Game, isOpen, play } from '../../testing/play';
import { NShilianBattleEndCMD, NShilianBuffIdCMD, NShilianEndBattleCMD, NShilianNowDataCMD } from './messages';
import { NShilianConst } from './NShilianConst';

const run = () => models.f_getNShilianModel();
const battle = () => models.f_getBattle();
const control = () => GameManager.$_control.$_battle;
const heroes = () => models.f_getItems().f_getHeroStore();
const REACTION = 500;
const WAR = 2_502_003;

let game: Game;
/** A usual player of that level, with the strongest of his heroes. */
async function begin(level = 60, high?: number): Promise<void> {
  game = await play({ level, openDay: 7 });
  game.world.grow(game.role, level);
  if (high !== undefined) game.role.trial = { high: { 1: high }, claimed: {} };
  game.world.drop();
  game.run(2000);
  game.open(ViewId.N_SHILIAN_READY_FIGHT);
  const others = heroes().f_itemList.filter((hero) => hero.f_isCanBattle && !hero.f_heroCVO?.f_isMainRole);
  for (const hero of others.sort((a, b) => b.f_fight - a.f_fight).slice(0, 4)) {
    run().f_addToSelectList(hero.id, hero.f_heroCVO?.id ?? 0);
  }
  game.tap('$_fight');
  game.run(REACTION);
}
function bless(id: number): void {
  Manager_T.$_view.f_hide(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
  run().$_battleBuffRandomList = [id];
  game.open(ViewId.N_SHILIAN_CHECK_BUFF_TIP);
  game.tap('选择');
  game.run(REACTION);
}
const meet = () => game.runUntil(() => control().f_canFight, 'both sides have met');
const standing = () =>
  battle()
    .$_selfs.filter((one) => !one.f_isJingling)
    .map(({ $_serverId, $_curHp, $_curAng }) => [$_serverId, $_curHp, $_curAng]);
/** A level is won, and the next one begins. */
function win(): void {
  fightOut(game, 'own');
  game.run(REACTION);
  game.tap('$__btnNextBack');
}

describe('what a fight has left', () => {
  const ways: Record<string, () => void> = {
    'at the usual speed': () => {},
    'at double speed': () => {
      battle().f_playRate = 2;
    },
    skipped: () => battle().f_skip(),
  };
  const outcomes = new Set<string>();
  it.each(Object.keys(ways))('is what the server hears and the next level begins with, %s', async (way) => {
    await begin();
    battle().$_seed = 7;
    bless(WAR);
    meet();
    ways[way]();
    const { isWin, own } = fightOut(game);
    game.run(REACTION);
    const left = own.map(({ item, hp, anger }) => [item.$_serverId, hp, anger]);
    expect([isWin, own.some(({ hp, hpMax }) => hp < hpMax)]).toEqual([true, true]);
    const [{ $_heroList }] = game.server.got(NShilianBattleEndCMD);
    // The spirit can't be hurt.
    expect($_heroList.slice(0, 5).map(({ pos, $_hp, $_anger }) => [pos, $_hp, $_anger])).toEqual(left);
    game.tap('$__btnNextBack');
    expect(standing()).toEqual(left.filter(([, hp]) => hp));
    outcomes.add(JSON.stringify(left));
    expect(outcomes.size).toBe(1);
  });

  it('stays with whoever rests, and a blessing heals for one fight', async () => {
    await begin();
    for (const one of game.role.trial.run?.team ?? []) Object.assign(one, { hp: one.$_pos === 2 ? 0 : 1000, anger: 70 });
    game.world.drop();
    game.run(2000);
    bless(NShilianConst.$_BUFF_ADD_HP);
    expect(standing().map(([pos, hp]) => [pos, hp])).toEqual([1, 3, 4, 5].map((pos) => [pos, 1100]));
    expect(battle().$_selfs[0].$_buffs).toContain(NShilianConst.$_BUFF_ADD_HP);
    win();
    expect(battle().$_selfs[0].$_buffs).not.toContain(NShilianConst.$_BUFF_ADD_HP);
  });
});

it('the next level begins at once, with nothing to load, and after 200 levels it is as at the first', async () => {
  await begin(75, 0);
  bless(WAR);
  const { answer } = network;
  const asked: string[] = [];
  const cards = GameManager.cvo.f_getCardConfigDicCVO();
  network.answer = (url, ...rest) => {
    asked.push(url);
    return answer?.(url, ...rest) as never;
  };
  setFlagsFromString('--expose_gc');
  const collect = runInNewContext('gc') as () => void;
  const count = (part: DisplayObject): number =>
    1 + ((part as Container).$children ?? []).reduce((sum, child) => sum + count(child), 0);
  const state = () => {
    collect();
    return { parts: count(stage), listeners: [...EventFunManager.dic.values()].reduce((n, one) => n + one.size, 0) };
  };
  let early: ReturnType<typeof state> | undefined;
  let heap = 0;
  for (let level = 1; level <= 200; level++) {
    fightOut(game, 'own');
    game.run(REACTION);
    if (level === 20) {
      early = state();
      heap = process.memoryUsage().heapUsed;
    }
    asked.length = 0;
    game.tap('$__btnNextBack');
    game.run(100);
    if (isOpen(ViewId.N_SHILIAN_CHECK_BUFF_TIP)) {
      asked.length = 0;
      game.tap('选择');
      game.run(200);
    }
    // It goes on already.
    expect(battle().f_flow?.isOver).toBe(false);
    expect(battle().f_battle?.$_battlePassTime).toBeGreaterThan(50);
    // What comes is for the level after it.
    const figures = battle().$_preloadIds.map((card) => cards.f_getCVO(card)?.f_getCardModel()?.$_resource);
    expect(asked.filter((url) => figures.some((name) => name && url.includes(name)))).toEqual([]);
  }
  fightOut(game, 'own');
  game.run(REACTION);
  expect(state()).toEqual(early);
  expect((process.memoryUsage().heapUsed - heap) / 1e6).toBeLessThan(10);
}, 60_000);
