import { describe, expect, it, vi } from 'vitest';
import { heroItem } from '../../../../world/content/ids';
import { reward, setValues } from '../../../../world/core/values';
import { boxes } from '../../../../world/hero/recruit/draw/tables';
import { CAPACITY, itemsOf } from '../../../../world/items/stores/things';
import { WideLabelCVO } from '../../../core/config/LabelCVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import type { Remote } from '../../../core/ui/componentParts';
import { ViewId } from '../../../core/ViewId';
import { network, stage } from '../../../engine';
import { AnimationPool } from '../../../framework/anim/Animation_T';
import { Manager_T } from '../../../framework/Manager_T';
import { RedId } from '../../../home/red/RedId';
import { BagConst } from '../../../items/bag/BagConst';
import { itemsOfTab } from '../../../items/bag/itemsOfTab';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { PlatformManager } from '../../../platform/PlatformManager';
import { type Game, isOpen, play } from '../../../testing/play';
import { ZhaomuBoxGainCMD, ZhaomuOperateCMD, ZhaomuSelectCampCMD } from './messages';
import { ZhaomuPoolInfo } from './records';
import { ZhaomuIdChangeCVO, ZhaomuLabel } from './tables';
import type { ZhaomuResultView } from './views/ZhaomuResultView';
import type { ZhaomuView } from './views/ZhaomuView';
import { DrawType } from './ZhaomuConst';

const { ZHAOMU, ZHAOMU_RESULT, ZHAOMU_ONE_RESULT, ZHAOMU_TEN_RESULT, ZHAOMU_SURE_TIPS, ZHAOMU_CAMP_SELECT } = ViewId;
const ADVANCED = 2;
const TICKET = 40_000_001;

const model = () => models.f_zhaomu;
/** Returns the draws that the client has requested: the pool and the `DrawType`. */
const requestedDraws = (game: Game) =>
  game.server.received(ZhaomuOperateCMD).map(({ $_zhaomuId, $_type }) => [$_zhaomuId, $_type]);
const countHeroes = ({ role }: Game) => itemsOf(role).filter(({ item }) => Math.floor(item / 1e6) === 20).length;
const heroItems = (...cards: number[]) =>
  cards.map((card) => ItemsModelInfo.from({ f_base_id: heroItem(card), $_quantity: 1 }));

function tapScreen(game: Game): void {
  stage.input.begin(0, 360, 300);
  stage.input.end(0, 360, 300);
  game.run(100);
}
/**
 * Returns the card id of the hero whom the reveal shows at present. In a draw of ten, it only shows good heroes, which
 * are purple or better.
 */
const revealedCard = () => Manager_T.$_view.f_getView<ZhaomuResultView>(ZHAOMU_RESULT)?.$_item?.f_heroCVO?.id;
/** Taps until the reveal has closed, then waits until the result can be used. */
function endReveal(game: Game): void {
  game.runUntil(() => isOpen(ZHAOMU_RESULT), 'the reveal has begun');
  while (isOpen(ZHAOMU_RESULT)) tapScreen(game);
  game.run();
}

describe('recruiting', () => {
  it('uses free draws before tickets, and tickets before diamonds', async () => {
    const game = await play({ level: 30 });
    reward(game.world, game.role, `item,${TICKET},1|gold,5000`);
    const before = countHeroes(game);
    const view = game.open<ZhaomuView>(ZHAOMU);
    expect(game.sees('$_btnOneLabel1')).toBe(true);
    // A double tap draws only once.
    view.f_onAutoClickOne();
    view.f_onAutoClickOne();
    endReveal(game);
    expect([isOpen(ZHAOMU_ONE_RESULT), countHeroes(game)]).toEqual([true, before + 1]);
    game.tap('$_btnBack');
    endReveal(game);
    expect(model().f_zhaomuResult).toHaveLength(1);
    game.tap('$_btnClose');
    expect(model().f_zhaomuResult).toHaveLength(0);

    game.tap('$_btnTenBack');
    game.tap('$_btnCheckImg');
    game.tap('$_btnYesBgImg');
    endReveal(game);
    expect([isOpen(ZHAOMU_SURE_TIPS), isOpen(ZHAOMU_TEN_RESULT)]).toEqual([false, true]);
    game.tap('$_btnClose');
    game.tap('$_btnOneBack');
    const { FREE, ONE_ITEM, ONE_MONEY, TEN_MONEY } = DrawType;
    expect(requestedDraws(game)).toEqual([FREE, ONE_ITEM, TEN_MONEY, ONE_MONEY].map((type) => [ADVANCED, type]));
    expect([countHeroes(game), game.role.values.f_gold]).toEqual([before + 13, 100 + 5000 - 900 - 100]);
    expect(game.toasts()).toContainEqual(expect.stringMatching(/招募币.* x 100$/));
  });

  it('starts no second draw before the response', async () => {
    const game = await play({ level: 30 });
    reward(game.world, game.role, 'gold,50000');
    for (const isSingle of [true, false]) {
      model().$_isDailyTips = true;
      const view = game.open<ZhaomuView>(ZHAOMU);
      const before = requestedDraws(game).length;
      const draw = () => (isSingle ? view.f_onAutoClickOne() : view.f_onAutoClickTen());
      const release = game.server.hold();
      draw();
      game.run(2000);
      draw();
      release();
      game.runUntil(() => isOpen(ZHAOMU_RESULT), 'the reveal has begun');
      expect(requestedDraws(game)).toHaveLength(before + 1);
      endReveal(game);
      game.tap('$_btnBack');
      expect(requestedDraws(game)).toHaveLength(before + 2);
      endReveal(game);
      game.tap('$_btnClose');
    }
  });

  it('sends no request if the player cannot pay', async () => {
    const game = await play({ level: 30 });
    game.open(ZHAOMU);
    game.tap('$_btnTenBack');
    expect([requestedDraws(game), isOpen(ZHAOMU_SURE_TIPS)]).toEqual([[], false]);
  });

  it('keeps the drawn heroes if the connection is lost before the response', async () => {
    const game = await play({ level: 30 });
    reward(game.world, game.role, `item,${TICKET},10`);
    const before = countHeroes(game);
    const view = game.open<ZhaomuView>(ZHAOMU);
    const [session] = game.world.sessions;
    // Drop all messages to the client from here on.
    Object.assign(session, { push() {} });
    view.f_onAutoClickTen();
    game.world.drop(session);
    game.run(5000);
    expect(requestedDraws(game)).toEqual([[ADVANCED, DrawType.TEN_ITEM]]);
    expect(isOpen(ZHAOMU_RESULT)).toBe(false);
    expect(countHeroes(game)).toBe(before + 10);
    const held = models.f_getItems().f_getSelfCount(TICKET);
    expect(held).toBe(0);
    expect(model().f_getInfo(ADVANCED).$_totalCnt).toBe(10);
    expect(model().f_isWaiting).toBe(false);
  });

  it('a player gets the heroes he draws even if his bag is full', async () => {
    const game = await play({ level: 30, login: false });
    reward(game.world, game.role, `item,${TICKET},10`);
    const { items } = game.role;
    const [unused] = itemsOf(game.role, TICKET);
    while (items.things.length < CAPACITY)
      items.things.push({ ...unused, id: ++items.last, item: heroItem(101), count: 1 });
    const lastBefore = items.last;
    game.enter();
    game.open<ZhaomuView>(ZHAOMU).f_onAutoClickTen();
    endReveal(game);
    game.tap('$_btnClose');
    const newHeroes = itemsOfTab(BagConst.$_TAB_HERO).filter(({ id }) => id > lastBefore);
    expect([newHeroes.length, itemsOf(game.role, TICKET)]).toEqual([10, []]);
  });

  it('draws only heroes of the camp that the player has chosen', async () => {
    const game = await play({ level: 30 });
    reward(game.world, game.role, 'item,40000002,10');
    game.open(ZHAOMU);
    // Wait until the tip about goals has closed.
    game.run(5000);
    game.tap('$_banner', 2);
    expect(isOpen(ZHAOMU_CAMP_SELECT)).toBe(true);
    game.tap('$_btnTab3Back');
    game.tap('$_btnBack');
    expect([game.server.received(ZhaomuSelectCampCMD), model().$_campType]).toEqual([[{ $_camp: 3 }], 3]);
    game.tap('$_btnTenBack');
    expect(requestedDraws(game)).toEqual([[5, DrawType.TEN_ITEM]]);
    expect(new Set(model().f_zhaomuResult.map((hero) => hero.f_heroCVO?.$_camp))).toEqual(new Set([3]));
  });

  it('players can claim a score box if they meet its conditions, such as a VIP level', async () => {
    const claim = async (conditions: string) => {
      const game = await play({ level: 30, recruit: { score: 40 } });
      const label = new WideLabelCVO({ id: ZhaomuLabel.BOX_CONDITIONS, $_valueStr: conditions });
      vi.spyOn(GameManager.cvo.f_getZhaomu(), 'f_getLabel').mockReturnValue(label);
      game.open(ZHAOMU);
      game.tap('$_boxTouch');
      const heroes = itemsOf(game.role, heroItem(208)).length;
      const claimed = [game.server.received(ZhaomuBoxGainCMD).length, heroes, model().f_isBoxGot(1)];
      return [...claimed, isOpen(ViewId.HERO_INFO), game.toasts()];
    };
    expect(await claim('vip,1')).toEqual([0, 0, false, true, ['VIP1开启']]);
    expect(await claim('')).toEqual([1, 1, true, false, []]);
  });

  it('shows the first score box again when the player has claimed all', async () => {
    const ids = boxes.rows.map(({ id }) => id);
    const game = await play({ level: 30, recruit: { score: 10_000, boxes: ids.slice(0, -1) } });
    const view = game.open<ZhaomuView>(ZHAOMU);
    expect([view.$_boxCVO?.id, game.sees('$_boxKlqImg')]).toEqual([ids.at(-1), true]);
    game.tap('$_boxTouch');
    expect(game.role.recruit.boxes).toEqual(ids);
    expect(view.$_boxCVO?.id).toBe(ids[0]);
    expect(game.sees('$_boxKlqImg')).toBe(false);
  });
});

describe('the reveal', () => {
  const reveal = async (...cards: number[]) => {
    const game = await play({ level: 30 });
    model().f_zhaomuResult = heroItems(...cards);
    return game;
  };

  it('shows the good heroes one after the other', async () => {
    const game = await reveal(101, 103, 102, 111, 201, 202, 106, 301, 302, 101);
    // Taps have no effect before the first large card.
    tapScreen(game);
    expect(revealedCard()).toBeUndefined();
    // The card of hero 103 disappears by itself. The card of hero 111 waits for a tap.
    game.runUntil(() => revealedCard() === 103, 'the first good hero appears');
    tapScreen(game);
    expect(revealedCard()).toBe(103);
    game.run(5000);
    expect(revealedCard()).toBe(111);
    game.run(20_000);
    tapScreen(game);
    expect(revealedCard()).toBe(106);
    // The card is still growing.
    tapScreen(game);
    expect([isOpen(ZHAOMU_RESULT), isOpen(ZHAOMU_TEN_RESULT)]).toEqual([false, true]);
    expect(game.part('$_nameTxt', 9)).toBeDefined();
  });

  it('goes straight to the result if no good hero has been drawn', async () => {
    const game = await reveal(...Array<number>(10).fill(101));
    game.run(4000);
    expect(isOpen(ZHAOMU_TEN_RESULT)).toBe(true);
    // The result has room for more than ten heroes.
    model().f_zhaomuResult = heroItems(...Array<number>(12).fill(101));
    game.run(4000);
    expect(game.part('$_nameTxt', 11)).toBeDefined();
    model().f_zhaomuResult = [ItemsModelInfo.from({ f_base_id: TICKET, $_quantity: 1 })];
    game.run(4000);
    expect([isOpen(ZHAOMU_ONE_RESULT), isOpen(ViewId.GONG_XI_HUO_DE)]).toEqual([false, true]);
  });

  it('takes the picture on a large card from `$_cardIcon`, not from `$_headIcon`', async () => {
    const game = await play({ level: 30 });
    const [hero] = heroItems(111);
    const look = hero.f_heroCVO?.f_getCardModel(0, false);
    Object.assign(look ?? {}, { $_headIcon: 1, $_cardIcon: 103 });
    game.open(ViewId.ZHAOMU_BIG_CARD, hero);
    const { url } = game.part<Remote>('$_pictureImg');
    expect(url).toEqual(GameManager.$_path.f_getBigCard2Path(103));
  });

  it('continues if its effects and its background cannot be loaded', async () => {
    const game = await play({ level: 30 });
    const { answer } = network;
    network.answer = (url, options) => (/zhaomu_eff|beijing2/.test(url) ? null : (answer?.(url, options) ?? null));
    AnimationPool.$_list.length = 0;
    model().f_zhaomuResult = heroItems(111);
    game.runUntil(() => revealedCard() === 111, 'the hero appears');
    game.run(1000);
    tapScreen(game);
    expect(isOpen(ZHAOMU_ONE_RESULT)).toBe(true);
  });

  it('offers to share the best hero after the result if the game runs as a mini-game in another app', async () => {
    const game = await reveal(103, 111, 106, 101);
    vi.spyOn(PlatformManager, 'f_isWXGame', 'get').mockReturnValue(true);
    endReveal(game);
    game.tap('$_btnClose');
    const view = Manager_T.$_view.f_getView<ZhaomuResultView>(ViewId.SHARE_ZHAOMU_RESULT);
    expect(view?.$_item?.f_heroCVO?.id).toBe(111);
  });
});

it('the guarantee of a pool is only shown to players who have recharged enough', async () => {
  const game = await play({ level: 30 });
  const table = GameManager.cvo.f_getZhaomu();
  const change = (id: number, $_chargeGold: number, $_toId: number) =>
    new ZhaomuIdChangeCVO({ id, $_chargeGold, $_toId });
  // Two rows that replace the advanced pool for players who have recharged little. If both rows match, the first one
  // counts. The guarantee of a replaced pool is not shown.
  table.$_idChangeList = new Map([[ADVANCED, [change(ADVANCED, 100, 1), change(ADVANCED, 60, 3)]]]);
  expect([0, 60, 100, 101].map((charged) => table.f_getToId(ADVANCED, charged))).toEqual([1, 1, 1, ADVANCED]);
  game.open(ZHAOMU);
  expect(game.sees('$_bichuTxt')).toBe(false);
  setValues(game.world, game.role, { f_chargeAll: 101 });
  game.run();
  model().f_setInfoObj(null, true);
  game.run(100);
  expect(game.sees('$_bichuTxt')).toBe(true);
});

it('the red dot appears when the next free draw becomes available', async () => {
  const game = await play({ level: 30 });
  const isRed = () => models.red.f_isRed(RedId.RECRUITING);
  const pool = (id: number, free: number, wait: number) =>
    new ZhaomuPoolInfo({ id, $_freeCnt: free, $_freeTs: wait && game.world.seconds + wait });
  expect(isRed()).toBe(true);
  for (const info of [pool(ADVANCED, 1, 0), pool(1, 1, 60)]) model().f_readInfo(info);
  game.run(1000);
  expect(isRed()).toBe(false);
  game.runUntil(isRed, 'the next free draw is available');

  // With a ticket, this red dot stays visible. `RECRUITING_TIP` ignores tickets, so it still waits for a free draw.
  const hasFreeDraw = () => models.red.f_isRed(RedId.RECRUITING_TIP);
  reward(game.world, game.role, `item,${TICKET},1`);
  model().f_readInfo(pool(1, 1, 60));
  game.run(1000);
  expect([isRed(), hasFreeDraw()]).toEqual([true, false]);
  game.runUntil(hasFreeDraw, 'a free draw is available again');
});
