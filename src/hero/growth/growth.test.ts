import { beforeEach, describe, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { reward, setValues } from '../../../world/core/values';
import { changeItem, extraOf, giveItem, itemsOf, type Thing } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { isPending } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventType } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { RoleAttrListCMD } from '../../login/messages';
import { type Game, isOpen, play } from '../../testing/play';
import { HeroJueXingCMD, HeroPhaseCMD, HeroTupoCMD, HeroUpLevCMD } from '../lineup/messages';
import { HeroViewConst } from '../screens/HeroViewConst';
import { attributesOf } from './attributes';
import type { HeroLevView } from './level/HeroLevView';
import type { HeroMultiSelectView } from './star/HeroMultiSelectView';
import type { HeroStarSucc } from './star/HeroStarSucc';

const { $_EXATTR_LEV, $_EXATTR_PHASE, $_EXATTR_TUPO } = ItemsConst;
let game: Game;
let hero: Thing;
const levelTab = () => (Manager_T.$_view.f_getView(ViewId.HERO) as unknown as { $_curView: HeroLevView }).$_curView;
const grow = (extras: Record<number, number>) => changeItem(game.world, game.role, hero, { extras });

beforeEach(async () => {
  game = await play({ level: 70 });
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 2 && store === 1) as Thing;
  game.run();
});

it('previews of upgrades include the attributes that all fighting heroes share', () => {
  game.server.push(RoleAttrListCMD, new Map([[1, 100]]));
  const info = models.f_hero.f_getItemByPos(2);
  const own = info?.f_heroBaseAttr?.f_getAttrValue(1) ?? 0;
  const shared = [1, 4, 5].map((pos) => info && attributesOf(Object.assign(info, { pos })).f_getAttrValue(1) - own);
  expect(shared).toEqual([100, 100, 0]);
});

it('previews of upgrades ignore the outdated attributes of a hero who has left the line-up', () => {
  const info = models.f_hero.f_getItemByPos(2) as ItemsModelInfo;
  info.f_updateHeroBaseAttrOne(1, 5);
  info.pos = 0;
  expect(attributesOf(info).f_getAttrValue(1)).toBe(info.f_getAttr(1));
});

describe('levels', () => {
  it('a held button adds as many levels as the player can pay for', () => {
    // The first three levels cost 8, 9 and 9 experience, and five times as many coins.
    setValues(game.world, game.role, { f_heroExp: 26, f_coin: 1000 });
    game.run(300);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_LEV, 2);
    game.run(300);
    expect([game.text('$_txtLev2'), game.text('$_btnLabel'), game.text('$_iconTxt1')]).toEqual([
      '1/40',
      '等级+3',
      '26',
    ]);
    for (let tick = 0; tick < 20; tick++) {
      levelTab().f_clickLevUp(true);
      game.run(25);
    }
    expect([extraOf(hero, $_EXATTR_LEV), game.role.values.f_heroExp]).toEqual([4, 0]);
    // The client requests five levels at once. The server adds as many as the player can pay for.
    expect(game.server.received(HeroUpLevCMD)).toEqual([{ $_heroId: hero.id, $_addLev: 5 }]);
    expect(game.text('$_txtLev2')).toBe('4/40');
  });

  it('at the highest level of a phase, the level-up button opens the screen for the next phase', () => {
    grow({ [$_EXATTR_LEV]: 40 });
    reward(game.world, game.role, 'coin,100000|item,40000021,100');
    game.run(300);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_LEV, 2);
    levelTab().f_clickLevUp(false);
    game.run(400);
    expect(isOpen(ViewId.HERO_PHASE)).toBe(true);
    const release = game.server.hold();
    game.tapQuickly('$_btnBack');
    game.tapQuickly('$_btnBack');
    release(600);
    expect(game.server.received(HeroPhaseCMD)).toHaveLength(1);
    expect(extraOf(hero, $_EXATTR_PHASE)).toBe(1);
    expect(isOpen(ViewId.HERO_PHASE)).toBe(false);
    expect(isOpen(ViewId.HERO_PHASE_SUCC)).toBe(true);
  });
});

it('at the highest level of a phase, the level-up button of the main role leads to the goals', () => {
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 1 && store === 1) as Thing;
  grow({ [$_EXATTR_LEV]: 59, [$_EXATTR_PHASE]: 1 });
  setValues(game.world, game.role, { f_heroExp: 1e6, f_coin: 1e7 });
  game.run(300);
  game.open(ViewId.HERO, HeroViewConst.$_TAB_LEV, 1);
  game.run(300);
  game.tap('等级+1');
  expect(game.text('$_txtLev2')).toBe('60/60');
  game.tap('提升目标星级');
  expect(isOpen(ViewId.AIM_TASK)).toBe(true);
});

it("the level tab shows all phases of another player's main role, even if this player has fewer goal stars", () => {
  const { item } = itemsOf(game.role).find(({ pos, store }) => pos === 1 && store === 1) as Thing;
  const mainRole = Object.assign(ItemsModelInfo.from({ f_base_id: item }), { $_isSelfOwn: false, f_phase: 5 });
  models.f_heroOther.f_showHeroCombats([{ $_pos: 1, f_getItemsModelInfo: () => mainRole }]);
  game.run();
  expect([game.sees('$_phaseImg', 4), game.sees('$_phaseImg', 5)]).toEqual([true, false]);
});

it('the server refuses a phase for which the main role needs more goal stars', () => {
  hero = itemsOf(game.role).find(({ pos, store }) => pos === 1 && store === 1) as Thing;
  grow({ [$_EXATTR_LEV]: 60, [$_EXATTR_PHASE]: 1 });
  reward(game.world, game.role, 'coin,100000|item,40000021,100');
  const phaseWithStars = (stars: number) => {
    game.role.goals.stars = stars;
    controls.$_hero.f_phase(hero.id);
    game.run();
    return extraOf(hero, $_EXATTR_PHASE);
  };
  expect([9, 10].map(phaseWithStars)).toEqual([1, 2]);
});

it('the level and star tabs apply the markup in the description of a talent', () => {
  const card = models.f_getItems().f_getHeroStore().f_getItemById(hero.id)?.f_heroCVO;
  for (const id of card?.$_passiveSkill ?? []) {
    const talent = id && GameManager.cvo.f_getPassiveSkill().f_getCvo(id);
    if (talent) talent.$_des0 = '攻击+<font color="#26e300">5%</font>';
  }
  const textOf = ([tab, part]: readonly [tab: number, part: string]) => {
    game.open(ViewId.HERO, tab, 2);
    game.run(300);
    return game.text(part).slice(-5);
  };
  const { $_TAB_LEV, $_TAB_STAR } = HeroViewConst;
  const tabs = [[$_TAB_LEV, '$_txtDesc2'] as const, [$_TAB_STAR, '$_talentTxt'] as const];
  expect(tabs.map(textOf)).toEqual(['攻击+5%', '攻击+5%']);
});

describe('stars', () => {
  it('a star-up spends one copy of the hero', () => {
    reward(game.world, game.role, `coin,1000000|${`item,${hero.item},2`}`);
    game.run(600);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 2);
    game.run(300);
    game.tap('$_btnTupoBack');
    game.run(6000);
    expect(game.server.received(HeroTupoCMD)).toMatchObject([{ $_heroId: hero.id, $_starLossIds: [], $_otherIds: [] }]);
    expect([extraOf(hero, $_EXATTR_TUPO), itemsOf(game.role, hero.item).length]).toEqual([1, 2]);
    expect(isOpen(ViewId.HERO_STAR_SUCC)).toBe(true);
  });

  it('on a slow connection, a second tap does not pay for another star, even if other changes arrive meanwhile', () => {
    hero = itemsOf(game.role).find(({ pos, store }) => pos === 1 && store === 1) as Thing;
    grow({ [$_EXATTR_LEV]: 100 });
    reward(game.world, game.role, 'coin,9000000|item,40000022,900|item,40000021,900');
    game.run(600);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 1);
    game.run(300);
    const before = extraOf(hero, $_EXATTR_TUPO);
    const [session] = game.world.sessions;
    const receive = session.receive.bind(session);
    const delayed: Uint8Array[] = [];
    session.receive = (frame) => void delayed.push(frame);
    game.tap('$_btnTupoBack');
    // Meanwhile the player gets items for another reason.
    reward(game.world, game.role, 'item,40000021,1');
    game.run();
    game.tap('$_btnTupoBack');
    session.receive = receive;
    for (const frame of delayed) receive(frame);
    game.run();
    expect([extraOf(hero, $_EXATTR_TUPO) - before, game.server.received(HeroTupoCMD).length]).toEqual([1, 1]);
    expect(isPending(HeroTupoCMD)).toBe(false);
  });

  it('the effect of a new star plays before its announcement opens', () => {
    hero = itemsOf(game.role).find(({ pos, store }) => pos === 1 && store === 1) as Thing;
    grow({ [$_EXATTR_LEV]: 60 });
    reward(game.world, game.role, 'coin,9000000|item,40000022,900|item,40000021,900');
    game.run(600);
    game.open(ViewId.HERO, HeroViewConst.$_TAB_STAR, 1);
    game.run(300);
    const before = extraOf(hero, $_EXATTR_TUPO);
    game.tapQuickly('$_btnTupoBack');
    game.runUntil(() => game.sees('$_starUpEffImg'), 'the new star shows');
    // The tab still shows the price of the previous star, so the tap is ignored.
    game.tapQuickly('$_btnTupoBack');
    expect(game.server.received(HeroTupoCMD)).toHaveLength(1);
    expect(extraOf(hero, $_EXATTR_TUPO) - before).toBe(1);
    expect(game.sees('$_starUpEffImg')).toBe(true);
    expect(isOpen(ViewId.HERO_STAR_SUCC)).toBe(false);
    game.run(2500);
    expect(isOpen(ViewId.HERO_STAR_SUCC)).toBe(true);
  });

  it('the selection of material heroes is kept only if the player confirms it', () => {
    hero = giveItem(game.world, game.role, heroItem(106))[0];
    reward(game.world, game.role, `coin,1000000|item,40000022,100|item,${heroItem(106)},1|item,${heroItem(304)},3`);
    game.run(600);
    const team = models.f_hero;
    const clientHero = models.f_getItems().f_getHeroStore().f_getItemById(hero.id);
    game.open(ViewId.HERO2, clientHero, HeroViewConst.$_TAB_STAR);
    game.run(300);
    game.tap('$_btnTupoBack');
    expect(game.toasts()).toEqual(['请先选择足够的材料英雄']);
    const selectMaterial = () => {
      game.tap('$_click', 1);
      game.tap('$_btnBack1');
    };
    selectMaterial();
    expect(team.$_tupoSelectList).toHaveLength(2);
    game.close(ViewId.HERO_MULTI_SELECT);
    expect(team.$_tupoSelectList).toHaveLength(0);
    game.run(300);
    selectMaterial();
    game.tap('$_btnBack2');
    game.tap('$_btnTupoBack');
    game.run(6000);
    expect([extraOf(hero, $_EXATTR_TUPO), itemsOf(game.role, heroItem(304)).length]).toEqual([1, 1]);
  });

  it('the server accepts any copy of the hero as material, except copies that are lent to other players', () => {
    const extras = { [$_EXATTR_LEV]: 200, [$_EXATTR_TUPO]: 2 };
    [hero] = giveItem(game.world, game.role, heroItem(106), 1, { extras });
    const copies = giveItem(game.world, game.role, heroItem(106), 4);
    const others = giveItem(game.world, game.role, heroItem(304), 4);
    reward(game.world, game.role, 'coin,90000000|item,40000022,9000|item,40000021,9000');
    game.role.bounty.lent = [{ index: 1, hero: copies[1].id, task: 0, until: 0 }];
    /**
     * Requests a star-up. Returns the hero's total number of star-ups, and the ids of the hero and its remaining
     * copies.
     */
    const starUp = (copy: Thing) => {
      const $_otherIds = [copy, ...others].map(({ id }) => id);
      game.world.askAs(game.role, HeroTupoCMD, { $_heroId: hero.id, $_operType: 0, $_starLossIds: [], $_otherIds });
      return [extraOf(hero, $_EXATTR_TUPO), itemsOf(game.role, hero.item).flatMap(({ id, pos }) => (pos ? [] : id))];
    };
    const all = [hero, ...copies].map(({ id }) => id);
    expect(starUp(copies[1])).toEqual([2, all]);
    // This star-up also costs two copies that the server selects: `copies[2]` and `copies[3]`.
    expect(starUp(copies[0])).toEqual([3, [hero.id, copies[1].id]]);
  });

  it('the hint about missing material links to recruiting', () => {
    hero = giveItem(game.world, game.role, heroItem(106))[0];
    game.run(600);
    game.open(ViewId.HERO2, models.f_getItems().f_getHeroStore().f_getItemById(hero.id), HeroViewConst.$_TAB_STAR);
    game.run(300);
    game.tap('$_click', 1);
    const { $_noHeroTxt } = Manager_T.$_view.f_getView(ViewId.HERO_MULTI_SELECT) as unknown as HeroMultiSelectView;
    expect($_noHeroTxt.text).toBe('更多材料可通过招募或升星获得');
    $_noHeroTxt.emit(EventType.LINK, '1|300');
    game.run(1000);
    expect([ViewId.HERO_MULTI_SELECT, ViewId.ZHAOMU].map((id) => isOpen(id))).toEqual([false, true]);
  });
});

it('the client sends the next awakening request only after the server has answered the previous one', () => {
  game.open(ViewId.HERO, HeroViewConst.$_TAB_JUEXING, 1);
  game.run(300);
  expect(game.sees('$_btnRed', 1)).toBe(false);
  reward(game.world, game.role, 'item,40000061,50');
  game.run(300);
  expect([game.sees('$_btnRed', 1), game.text('$_numTxt')]).toEqual([true, '觉醒进度 0/30']);
  game.tapQuickly('觉醒');
  game.tapQuickly('觉醒');
  game.run(1200);
  expect(game.server.received(HeroJueXingCMD)).toEqual([{ $_pos: 1, $_num: 0 }]);
  for (let n = 0; n < 3; n++) {
    game.tapQuickly('觉醒');
    game.run(1200);
  }
  game.run(3000);
  expect([game.role.growth.awakening[1].lv, isOpen(ViewId.HERO_JUE_XING_SUCC)]).toEqual([1, true]);
});

it('automatic awakening goes on whatever the server answers, until the player taps again', () => {
  reward(game.world, game.role, 'item,40000061,50');
  game.run(300);
  game.open(ViewId.HERO, HeroViewConst.$_TAB_JUEXING, 1);
  game.run(300);
  game.tap('$_goOnImg');
  const requests = () => game.server.received(HeroJueXingCMD).length;
  // The server refuses.
  game.role.values.f_level = 1;
  game.tapQuickly('觉醒');
  game.run(7000);
  expect(requests()).toBeGreaterThan(2);
  game.tapQuickly('觉醒');
  game.run(1000);
  const before = requests();
  game.run(4000);
  expect(requests()).toBe(before);
});

it('a new awakening level is announced for its hero even if the player has selected another hero', () => {
  reward(game.world, game.role, 'item,40000061,50');
  game.role.growth.awakening[1] = { lv: 0, num: 29 };
  game.run(300);
  game.open(ViewId.HERO, HeroViewConst.$_TAB_JUEXING, 1);
  game.run(300);
  game.tapQuickly('觉醒');
  models.f_hero.f_selectPos = 2;
  game.run(1500);
  const announcement = Manager_T.$_view.f_getView(ViewId.HERO_JUE_XING_SUCC) as unknown as HeroStarSucc | undefined;
  expect([game.role.growth.awakening[1].lv, announcement?.$_info?.pos]).toEqual([1, 1]);
});
