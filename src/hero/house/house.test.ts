/*
 * Plays the hero house through a client and the world behind it. Each test puts heroes into the
 * world, lets time run so that the client hears of them, then selects and taps as a player would.
 * It checks both ends: messages and views on the client, and the requests received and heroes left
 * in the world. `game` is replaced before each test, so nothing carries over, and the helpers work
 * only once it is set.
 */
import { beforeEach, expect, it } from 'vitest';
import { heroItem } from '../../../world/content/ids';
import { reward } from '../../../world/core/values';
import { MIRROR } from '../../../world/hero/house/goods';
import { changeItem, extraOf, findItem, giveItem, itemsOf, type Thing } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemHuishouFjCMD } from '../../items/stores/messages';
import { ItemTip } from '../../items/tips/ItemTip';
import { type Game, isOpen, play } from '../../testing/play';
import { HeroExchangeCMD, HeroTupoCMD } from '../lineup/messages';
import { HeroHouseConst, HeroHouseEvent } from './HeroHouseConst';
import type { HeroHousePanel } from './views/HeroHousePanel';

const { $_EXATTR_LEV, $_EXATTR_TUPO } = ItemsConst;
const { $_TAB_EXCHANGE, $_TAB_FENJIE, $_TAB_COMPOSE } = HeroHouseConst;
/** One card of quality A, and three of quality S from the same camp. */
const [COMMON, FIRST, SECOND, THIRD] = [104, 106, 107, 108];
let game: Game;
const house = () => models.f_getHeroHouse();
/**
 * Creates the hero in the world, then runs the game so that the client's stores know him too.
 * Returns the world's object. The client has its own one with the same id.
 */
const give = (card: number, extras: Record<number, number> = {}): Thing => {
  const [thing] = giveItem(game.world, game.role, heroItem(card), 1, { extras });
  game.run(400);
  return thing;
};
const open = (tab: number = $_TAB_COMPOSE) => {
  const panel = game.open<HeroHousePanel>(ViewId.HERO_HOUSE, tab);
  game.run(400);
  return panel;
};
/** Selects a card on the compose tab. */
const selectCard = (card: number) => {
  // The setter of `f_selectHero` fills in the camp but not the star, and raises the selection
  // event. The star therefore has to be there first, or listeners could read that of the previous
  // card.
  house().$_selectHeroStar = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.$_levType ?? 0;
  house().f_selectHero = card;
  game.run(300);
};

beforeEach(async () => {
  game = await play({ level: 60 });
  // Ample stock, so that the shortages in the tests come from heroes.
  reward(game.world, game.role, 'coin,9000000|item,40000022,500');
  game.run(400);
});

it('composing gives a hero one more star and costs a copy of him and two selected heroes', () => {
  // `mainCopy` skips heroes below the level that the step needs, so this one gets level 2.
  const main = give(FIRST, { [$_EXATTR_LEV]: 2 });
  open();
  selectCard(FIRST);
  game.tap('$_btnBack');
  expect(game.toasts()).toEqual(['同名英雄不足']);
  // The icon of a missing copy opens a tip that says where to get one. Other icons open the details of the hero.
  game.tap('$_icon', 1);
  expect([Manager_T.$_tip.f_isOpenning(ItemTip), isOpen(ViewId.HERO_INFO)]).toEqual([true, false]);
  Manager_T.$_tip.f_hide();
  game.run(300);
  give(FIRST);
  // One more than the two that the star costs. The one left over shows at the end that only
  // selected heroes are spent.
  const others = [give(COMMON), give(COMMON), give(COMMON)];
  // New heroes do not change the selected card.
  expect(house().f_selectHero).toBe(FIRST);
  game.tap('$_btnBack');
  expect(game.toasts()).toEqual(['请先选择足够的材料英雄']);
  const team = models.f_hero;
  const [need] = GameManager.cvo.f_getCardTupo().f_getCVO(5, 5)?.f_getOtherCntList(0) ?? [];
  // Fills the selection for this requirement but does not confirm it. Closing the view now
  // discards the selection, while `$_btnBack2` keeps it.
  const selectMaterial = () => {
    game.open(ViewId.HERO_MULTI_SELECT3, need);
    game.run(300);
    game.tap('$_btnBack1');
  };
  selectMaterial();
  expect(team.$_tupoSelectList).toHaveLength(2);
  game.close(ViewId.HERO_MULTI_SELECT3);
  expect(team.$_tupoSelectList).toHaveLength(0);
  selectMaterial();
  game.tap('$_btnBack2');
  // While the response is held back, the star-up stays pending. The second selection and tap must
  // then send nothing and show no message, because `checkStarUp` returns early.
  const release = game.server.hold();
  game.tap('$_btnBack');
  game.run(1000);
  selectMaterial();
  game.tap('$_btnBack2');
  game.tap('$_btnBack');
  release();
  game.run(600);
  const [sent, ...more] = game.server.received(HeroTupoCMD);
  expect([more, game.toasts()]).toEqual([[], []]);
  // Operation 1 stands for the hero house. The two ids are the selected heroes.
  expect([sent.$_operType, sent.$_otherIds.length]).toEqual([1, 2]);
  // Two heroes of this card exist, and the client chooses which one gains the star. The id is
  // therefore taken from the request.
  expect(extraOf(findItem(game.role, sent.$_heroId) ?? main, $_EXATTR_TUPO)).toBe(1);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  // The heroes that are gone are no longer selected.
  expect(team.$_tupoSelectList).toEqual([]);
  expect(others.filter(({ id }) => findItem(game.role, id))).toHaveLength(1);
});

it('an exchange turns a hero into another one with the same stars and level', () => {
  // The exchange lists only heroes with 6 to 10 stars, hence the two star-ups.
  const hero = give(FIRST, { [$_EXATTR_TUPO]: 2, [$_EXATTR_LEV]: 50 });
  const copies = [give(SECOND), give(SECOND), give(SECOND)];
  const other = give(THIRD);
  // Position 11 is that of an assistant. The list of material does not contain assistants.
  changeItem(game.world, game.role, copies[0], { pos: 11 });
  game.run(400);
  open($_TAB_EXCHANGE);
  expect([house().f_changeSelectHeroID, game.text('$_matCount')]).toEqual([hero.id, '']);
  game.tap('$_btnBack');
  expect(game.toasts()).toEqual(['请先放入目标英雄']);
  game.tap('$_selectBack');
  const clientHero = (thing: Thing) => models.f_getItems().f_getHeroItem(thing.id);
  const view = Manager_T.$_view.f_getView(ViewId.HERO_MULTI_SELECT2) as unknown as { f_getItemsInfo(): unknown[] };
  expect(view.f_getItemsInfo()).toEqual([clientHero(copies[1]), clientHero(copies[2]), clientHero(other)]);
  const select = (thing: Thing) => {
    const info = clientHero(thing);
    if (info) house().f_changeSelect(info);
  };
  // The first hero fixes the card. `other` has a different one, so he is refused with a message,
  // and `copies[2]` then completes the 2 of 2.
  for (const thing of [copies[1], other, copies[2]]) select(thing);
  expect(game.toasts()).toEqual(['只能选择同一名英雄']);
  game.tap('$_btnBack2');
  expect([game.text('$_matCount'), game.text('$_heroName1')]).toEqual(['2/2', '檐山']);
  // Confirming the material only closes the selection. The request waits for the button on the
  // tab.
  expect(game.server.received(HeroExchangeCMD)).toEqual([]);
  // A selection that the player does not confirm is discarded, also if the tab has been redrawn with it.
  game.tap('$_selectBack');
  // The first two calls deselect the confirmed copies. With the list empty, `other` is accepted as
  // the first hero and changes the target to his card, so closing has both the material and the
  // target to restore.
  for (const thing of [copies[1], copies[2], other]) select(thing);
  house().raise(HeroHouseEvent.$_SELECT_HERO_HOUSE);
  game.run(100);
  game.close(ViewId.HERO_MULTI_SELECT2);
  game.run(100);
  expect([game.text('$_matCount'), game.text('$_heroName1')]).toEqual(['2/2', '檐山']);
  // Back at position 0, this copy is no longer an assistant, but he is not selected either. The
  // exchange must leave him alone.
  changeItem(game.world, game.role, copies[0], { pos: 0 });
  reward(game.world, game.role, `item,${MIRROR.id},10`);
  game.run(400);
  // The second tap comes while the first request is still unanswered. Only one request may arrive.
  const release = game.server.hold();
  game.tap('$_btnBack');
  game.run(4000);
  game.tap('$_btnBack');
  release();
  expect(game.toasts()).toEqual([]);
  game.run(5000);
  expect(game.server.received(HeroExchangeCMD)).toEqual([
    { $_mainId: hero.id, targetBaseId: SECOND, matIds: [copies[1].id, copies[2].id] },
  ]);
  // The hero keeps his identity and growth, and only his item changes. The request names the
  // target by card id, whereas the world stores the item id.
  expect(hero.item).toBe(heroItem(SECOND));
  expect(extraOf(hero, $_EXATTR_TUPO)).toBe(2);
  expect(extraOf(hero, $_EXATTR_LEV)).toBe(50);
  // All ten mirrors are used up. Two heroes of the target card remain: the exchanged hero and the
  // unselected copy.
  expect([itemsOf(game.role, MIRROR.id).length, itemsOf(game.role, heroItem(SECOND)).length]).toEqual([0, 2]);
  expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
});

it('a link opens the hero house with the specified tab', () => {
  GameManager.$_link.f_linkStr('1|801', ViewOpenType_T.$_GOTO);
  game.run(400);
  expect(Manager_T.$_view.f_getView<HeroHousePanel>(ViewId.HERO_HOUSE)?.$__tabType).toBe($_TAB_FENJIE);
});

it('a tapped hero is selected for decomposing until the player opens the tab again', () => {
  const spare = give(COMMON);
  const panel = open($_TAB_FENJIE);
  // The decompose tab shares this setter with the exchange tab. Here the hero lands in the first
  // of six slots, where 0 marks an empty one.
  house().f_changeSelectHeroID = spare.id;
  expect(models.f_huishou.$_selectIds[0]).toBe(spare.id);
  expect(panel.f_getBackData()).toEqual([$_TAB_FENJIE, 0, [spare.id, 0, 0, 0, 0, 0]]);
  game.tap('$_btnBack1');
  expect(game.server.received(ItemHuishouFjCMD)).toMatchObject([{ $_isPreview: true }]);
  open($_TAB_EXCHANGE);
  // Selected on the exchange tab, the hero must not turn up in the slots when the decompose tab
  // opens.
  house().f_changeSelectHeroID = spare.id;
  open($_TAB_FENJIE);
  expect(models.f_huishou.$_selectIds).toEqual([0, 0, 0, 0, 0, 0]);
});

it('the hero house has a red dot until the player has seen which heroes he can compose', () => {
  const isRed = () => models.red.f_isRed(RedId.HERO_HOUSE);
  expect(isRed()).toBe(false);
  for (let i = 0; i < 3; i++) give(COMMON);
  expect(isRed()).toBe(true);
  open();
  expect(isRed()).toBe(false);
  // A single hero of this card lacks the copy that composing costs. The dot returns because the
  // three others can still be composed and gaining any hero makes the list count as unseen.
  give(FIRST);
  expect(isRed()).toBe(true);
});
