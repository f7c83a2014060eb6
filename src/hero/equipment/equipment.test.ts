import { beforeEach, describe, expect, it, vi } from 'vitest';
import { equipment } from '../../../world/content/goods';
import { piece, treasureSkillItem } from '../../../world/content/ids';
import { setValues } from '../../../world/core/values';
import { changeItem, extraOf, findItem, giveItem, itemsOf, type Thing } from '../../../world/items/stores/things';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { AlertPanel } from '../../core/ui/AlertPanel';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { RedId } from '../../home/red/RedId';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { type Game, isOpen, play } from '../../testing/play';
import { WearType } from './EqmConst';
import {
  EqmBaowuSkillCMD,
  EqmComposeCMD,
  EquipJinglianCMD,
  EquipOneKeyWearCMD,
  EquipQianghuaCMD,
  EquipWearChangeCMD,
  EquipWearCMD,
} from './messages';
import type { EqmView } from './views/EqmView';
import { HeroEqmView } from './views/HeroEqmView';

const { $_EQUIE, $_BAG, $_EXATTR_LEV, $_EXATTR_REFINE } = ItemsConst;
/** Item that opens a socket of a treasure. */
const DRILL = 40_006_001;

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60 });
  setCoins(1e6);
});

function setCoins(f_coin: number): void {
  setValues(game.world, game.role, { f_coin });
  game.run(400);
}
/** Gives the role a piece and puts it on at a position. `level` is the strengthening level. */
function worn(item: number, level = 0, pos = 1, refine = 0): Thing {
  const extras = { [$_EXATTR_LEV]: level, [$_EXATTR_REFINE]: refine };
  const [thing] = giveItem(game.world, game.role, item, 1, { store: $_EQUIE, pos, extras });
  game.run(400);
  return thing;
}
function inBag(item: number, count = 1): Thing {
  const things = giveItem(game.world, game.role, item, count);
  game.run(400);
  return things[0];
}
const level = ({ id }: Thing) => extraOf(findItem(game.role, id) as Thing, $_EXATTR_LEV);
const eqm = () => models.eqm;

it('updates the red dots when worn equipment arrives after the items in the bag, as it can after a login', () => {
  const reds = () => [RedId.HERO_LEVEL, RedId.EQUIPMENT_STRENGTHEN].map((id) => models.red.f_isRed2(id, 1));
  inBag(equipment(1, 3));
  expect(reds()).toEqual([true, false]);
  worn(equipment(1, 4));
  expect(reds()).toEqual([false, true]);
});

describe('the forge', () => {
  it('levels up all pieces that have the lowest level, or only the selected piece', () => {
    const [sword, boots, mail] = [3, 3, 5].map((n, i) => worn(equipment(i + 1, 4), n));
    game.open(ViewId.EQM);
    game.tap('$_btn1Back');
    expect(game.server.received(EquipQianghuaCMD)).toEqual([{ $_eqmIds: [sword.id, boots.id] }]);
    expect([level(sword), level(boots), level(mail)]).toEqual([4, 4, 5]);
    expect([game.text('$_now'), game.text('$_next')]).toEqual(['4', '5']);
    // The second button raises only the selected piece.
    game.tap('$_btn2Back');
    expect(level(sword)).toBe(5);
    expect(level(boots)).toBe(4);
    expect(game.text('$_now')).toBe('5');
  });

  it('shows the level that the server has saved, even after a double tap or a lost connection', () => {
    const sword = worn(equipment(1, 4), 3);
    game.open(ViewId.EQM);
    const view = Manager_T.$_view.f_getView<EqmView>(ViewId.EQM);
    view?.f_sendOnekey();
    view?.f_sendOnekey();
    game.run();
    expect([level(sword), game.text('$_now')]).toEqual([4, '4']);

    view?.f_sendOnekey();
    game.world.drop();
    changeItem(game.world, game.role, sword, { extras: { [$_EXATTR_LEV]: 9 } });
    game.runUntil(() => game.world.sessions.size > 0, 'the connection is restored');
    game.run(3000);
    expect(game.text('$_now')).toBe('9');
  });

  it('tells the player why a piece cannot gain a level', () => {
    game.open(ViewId.EQM);
    game.tap('$_btn1Back');
    expect(game.toasts()).toEqual(['没有可以强化的装备']);
    const sword = worn(equipment(1, 4), 50);
    game.tap('$_btn1Back');
    expect(game.toasts()).toEqual(['没有可以强化的装备']);
    // The second button is only for the selected piece, so it tells why this piece cannot gain a level.
    game.tap('$_btn2Back');
    expect(game.toasts()).toEqual(['已强化至最高等级']);
    expect(game.sees('$_yimanjiImg')).toBe(true);
    expect(game.sees('$_lossScroller')).toBe(false);
    // The piece could go further, but the role level is too low.
    changeItem(game.world, game.role, sword, { item: equipment(1, 8), extras: { [$_EXATTR_LEV]: 63 } });
    game.run(400);
    expect([game.sees('$_canupGroup'), game.sees('$_yimanjiImg')]).toEqual([true, false]);
    changeItem(game.world, game.role, sword, { extras: { [$_EXATTR_LEV]: 20 } });
    game.run(400);
    expect(game.sees('$_iconRed1')).toBe(true);
    setCoins(0);
    expect(game.sees('$_iconRed1')).toBe(false);
    game.tap('$_btn1Back');
    expect([game.toasts(), game.server.received(EquipQianghuaCMD)]).toEqual([
      [expect.stringContaining('金币不足')],
      [],
    ]);
  });

  it('plays no success effect if the server refuses', () => {
    worn(equipment(1, 4), 3);
    game.open(ViewId.EQM);
    game.world.answer(EquipQianghuaCMD, () => ({ $_eqmIds: [] }));
    game.tap('$_btn1Back');
    expect([
      game.text('$_now'),
      [...(Manager_T.$_view.f_getView<EqmView>(ViewId.EQM)?.$_eqmUpAnis.keys() ?? [])],
    ]).toEqual(['3', ['lianqi_eff_loop']]);
  });

  it('refines treasures with copies of them', () => {
    const amulet = worn(piece(5, 6), 0, 1, 5);
    worn(piece(6, 6), 0, 1, 6);
    for (const item of [40_000_032, piece(5, 6)]) inBag(item, 99);
    game.open(ViewId.EQM, 4);
    expect(game.text('$_nameTxt')).toContain('传世护符');
    game.tap('$_btn2Back');
    expect(game.server.received(EquipJinglianCMD)).toEqual([{ $_eqmIds: [amulet.id] }]);
    expect([itemsOf(game.role, piece(5, 6)).length, eqm().f_getDashiInfo(1).$_bwJlDashiId]).toEqual([99, 6]);
    expect(game.text('$_attr1AddTxt').split('\n')[0]).toBe('6级');
  });
  it('returns the skills of a treasure that was spent on refining another one', () => {
    const amulet = worn(piece(5, 6), 0, 1, 5);
    const copy = inBag(piece(5, 6));
    const skill = { $_type: ItemsConst.$_EXATTR_BAOWU_SKILL_DRESS, $_target: 1, $_value: 11, $_desc: '' };
    changeItem(game.world, game.role, copy, { rolled: [skill] });
    inBag(40_000_032, 99);
    game.open(ViewId.EQM, 4);
    game.tap('$_btn2Back');
    expect([extraOf(amulet, $_EXATTR_REFINE), findItem(game.role, copy.id)]).toEqual([6, undefined]);
    expect(itemsOf(game.role, treasureSkillItem(11))).toHaveLength(1);
  });
});

describe('putting on equipment', () => {
  /** Opens the list for the weapon slot of position 1 and chooses a new piece to replace a strengthened one. */
  function openList(): [old: Thing, fresh: Thing] {
    const old = worn(equipment(1, 4), 12);
    const fresh = inBag(equipment(1, 5));
    game.open(ViewId.WEAR_EQM, 1, 1);
    game.tap('$_btnBack1');
    return [old, fresh];
  }
  it.each([
    ['yes', '$_btnYesBgImg', 2, 12],
    ['no', '$_btnNoBgImg', 1, 0],
  ])('transfers the levels to the new piece only if the player agrees: %s', (_, button, $_wearType, levels) => {
    const [old, fresh] = openList();
    expect(isOpen(ViewId.WEAR_EQM)).toBe(false);
    game.tap(button);
    expect(game.server.received(EquipWearCMD)).toEqual([{ $_itemPos: 1, $_eqmId: fresh.id, $_wearType }]);
    expect(level(fresh)).toBe(levels);
    expect(level(old)).toBe(12 - levels);
    expect(old.store).toBe($_BAG);
  });
  it('transfers no levels to a piece that cannot take them over', () => {
    const [sword, boots] = [worn(equipment(1, 4), 12), worn(equipment(2, 8), 55)];
    const [grown, small] = [inBag(equipment(1, 8)), inBag(equipment(2, 4))];
    changeItem(game.world, game.role, grown, { extras: { [$_EXATTR_LEV]: 50, [$_EXATTR_REFINE]: 3 } });
    controls.$_equip.f_oneKeyWear(1, [grown.id, small.id], 2);
    game.run();
    expect([grown, sword, small, boots].map(level)).toEqual([50, 12, 0, 55]);
    expect(grown.pos).toBe(1);
    expect(small.pos).toBe(1);
    expect(extraOf(grown, $_EXATTR_REFINE)).toBe(3);
  });
  it('a tap outside the question puts nothing on, but the ticked box counts from then on', () => {
    const [, fresh] = openList();
    game.tap('$_btnCheckImg');
    AlertPanel.$_alert?.f_onModelClick();
    game.run(400);
    expect(game.server.received(EquipWearCMD)).toEqual([]);
    game.open(ViewId.WEAR_EQM, 1, 1);
    game.tap('$_btnBack1');
    expect(game.server.received(EquipWearCMD)).toEqual([{ $_itemPos: 1, $_eqmId: fresh.id, $_wearType: WearType.ON }]);
  });
  it('swaps pieces between positions', () => {
    const [mine, yours] = [worn(equipment(1, 4), 1, 1), worn(equipment(1, 6), 2, 2)];
    game.open(ViewId.WEAR_EQM, 1, 1);
    game.tap('$_btnBack1');
    expect(game.server.received(EquipWearChangeCMD)).toEqual([{ $_eqmId: yours.id, $_toHeroPos: 1 }]);
    expect([mine.pos, yours.pos]).toEqual([2, 1]);
  });
  it('announces the change of power once for a replaced piece', () => {
    worn(equipment(1, 4), 12);
    inBag(equipment(1, 5));
    const announce = vi.spyOn(controls.$_hero, 'f_onRoleFcChangeCMD');
    const before = game.role.values.f_fight;
    game.open(ViewId.WEAR_EQM, 1, 1);
    game.tap('$_btnBack1');
    game.tap('$_btnYesBgImg');
    const now = game.role.values.f_fight;
    expect(announce.mock.calls.map(([{ $_before, $_now }]) => [$_before, $_now])).toEqual([[before, now]]);
    const [gained] = announce.mock.calls[0][0].$_attributes.values();
    const piece = itemsOf(game.role, equipment(1, 5))[0];
    controls.$_equip.f_wear(1, piece.id, WearType.OFF);
    game.run(300);
    expect(game.text('$_attrTxt')).toMatch(/^攻击-\d+/);
    expect(gained).toBeGreaterThan(0);
  });
});

describe('composing', () => {
  it('multiplies the price by the number of products', () => {
    inBag(equipment(1, 1), 5);
    setCoins(1500);
    game.open(ViewId.HUISHOU);
    game.tap('$_btnPlus');
    expect([game.text('$_countTxt'), game.text('$_coinTxt')]).toEqual(['2', '2000']);
    game.tap('$_btnOneBack');
    expect([game.toasts(), game.server.received(EqmComposeCMD)]).toEqual([
      [expect.stringContaining('金币不足，需要2000')],
      [],
    ]);
  });
  it('the preview of composing everything matches what the server does', () => {
    inBag(equipment(2, 1), 8);
    // The 8 pieces become 4 pieces of tier 2, then 2 of tier 3, then 1 of tier 4. Each of these three steps costs 4000.
    for (const [f_coin, gains] of [
      [12_000, [12_000, 0, 0, 1]],
      [8500, [8000, 0, 2, 0]],
      [500, [0, 0, 0, 0]],
    ] as const) {
      setCoins(f_coin);
      const preview = eqm().f_equipPartComposeGain(2);
      expect([-1, ...[2, 3, 4].map((tier) => equipment(2, tier))].map((item) => preview.get(item))).toEqual(gains);
    }
    setCoins(8500);
    controls.$_equip.f_allCompose(2);
    game.run(400);
    expect([itemsOf(game.role, equipment(2, 3)).length, game.role.values.f_coin]).toEqual([2, 500]);
    expect(isOpen(ViewId.GONG_XI_HUO_DE)).toBe(true);
  });
});

it('the player can put skills into the open sockets of a treasure, and open further sockets', () => {
  const amulet = worn(piece(5, 7), 0);
  const info = () => models.f_getItems().f_getEqmStore().f_getItem(1, 5);
  const sockets = () => [...(info()?.f_getBaowuSkillMap().values() ?? [])];
  const { $_equip } = controls;
  const act = (run: (treasure: NonNullable<ReturnType<typeof info>>) => void) => {
    const treasure = info();
    if (treasure) run(treasure);
    game.run(400);
  };
  expect(sockets()).toEqual([0, 0, -1, -1]);
  for (const skill of [11, 12, 21]) inBag(treasureSkillItem(skill));
  act((treasure) => $_equip.f_baowuSkillDress(treasure, 1, 11));
  expect(sockets()).toEqual([11, 0, -1, -1]);
  expect(eqm().f_isCanDress(info(), 12)).toBe(false);
  expect(eqm().f_isCanDress(info(), 12, 1)).toBe(true);
  act((treasure) => $_equip.f_baowuSkillDress(treasure, 2, 12));
  expect([game.toasts(), sockets()]).toEqual([['暂时无法这样操作'], [11, 0, -1, -1]]);

  // A tap on the fourth socket opens the third one, which is next.
  inBag(DRILL, 2);
  expect([eqm().f_isRed(info(), 4), eqm().f_isRed(info(), 4, true)]).toEqual([true, false]);
  act((treasure) => eqm().f_unLock(false, [[treasure, 4]]));
  expect([game.toasts(), sockets()]).toEqual([['技能孔开启成功'], [11, 0, 0, -1]]);
  act((treasure) => eqm().f_unLock(false, [[treasure, 4]]));
  expect([game.server.received(EqmBaowuSkillCMD).length, game.toasts()]).toEqual([
    1,
    [expect.stringContaining('不足')],
  ]);
  act((treasure) => $_equip.f_baowuSkillDrop(treasure, 1));
  expect([sockets(), itemsOf(game.role, treasureSkillItem(11)).length]).toEqual([[0, 0, 0, -1], 1]);
  expect(amulet.pos).toBe(1);
});

describe('the best equipment', () => {
  const best = () => models.f_getItems().f_getBestEqms(1);
  const power = () => game.role.values.f_fight;
  /**
   * Does the same as the button that puts on the best pieces. The player has agreed that new pieces take over the
   * levels.
   */
  function wearBest(): void {
    controls.$_equip.f_oneKeyWear(
      1,
      best().map(({ id }) => id),
      WearType.ON_WITH_LEVELS,
    );
    game.run(400);
  }

  it.each([1, 2, 3, 4, 5, 6, 7])(
    'a hero with pieces of tier %i gets stronger with each piece of the next tier',
    (tier) => {
      for (const slot of [1, 2, 3, 4]) {
        const { $_qhMaxlev: maxLevel } = GameManager.cvo.f_getEqm().f_getBaseCVO(equipment(slot, tier)) ?? {
          $_qhMaxlev: 0,
        };
        const usual = Math.min(maxLevel, 10 * tier + 9);
        worn(equipment(slot, tier), usual, 1, Math.floor(usual / 10));
      }
      for (const slot of [1, 2, 3, 4]) {
        const before = power();
        const next = inBag(equipment(slot, tier + 1));
        wearBest();
        expect(next.pos).toBe(1);
        expect(power()).toBeGreaterThan(before);
        expect(best()).toEqual([]);
      }
    },
  );

  it('prefers the higher base score, even if the present piece has more levels', () => {
    const old = worn(equipment(1, 6), 59, 1, 5);
    const next = inBag(equipment(1, 7));
    Object.assign(models.f_hero, { $_wearTransferUp: true, $_wearTransferType: WearType.ON });
    expect(best().map(({ id }) => id)).toEqual([next.id]);
    game.open(ViewId.WEAR_EQM, 1, 1);
    expect(game.sees('$_redImg')).toBe(true);
    expect(old.pos).toBe(1);
  });
});

it('a button on the hero screen puts on the best equipment or takes all of it off', () => {
  const [sword, helmet] = [inBag(equipment(1, 4)), inBag(equipment(4, 4))];
  models.f_hero.f_selectPos = 2;
  const panel = new HeroEqmView();
  Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_COMMON, panel);
  panel.f_setData();
  game.run(100);
  expect(game.sees('$_red1')).toBe(true);
  expect(game.sees('$_red2')).toBe(false);
  expect(game.sees('$_add1')).toBe(true);
  expect(game.sees('$_lockTxt5')).toBe(true);
  const isHeroRed = () => models.red.f_isRed2(RedId.HERO_LEVEL, 2);
  expect(isHeroRed()).toBe(true);
  game.tap('$_btnEqmBack');
  expect(game.server.received(EquipOneKeyWearCMD)).toEqual([
    { $_heroPos: 2, $_eqmIds: [sword.id, helmet.id], $_wearType: 1 },
  ]);
  expect(sword.pos).toBe(2);
  expect(helmet.pos).toBe(2);
  expect([game.sees('$_btnEqmRed'), isHeroRed()]).toEqual([false, false]);
  // The button has turned into "take all off".
  game.tap('$_btnEqmBack');
  expect([sword.pos, helmet.pos]).toEqual([0, 0]);
  panel.f_dispose();
});

it('the second tap of a double tap on this button does not take the equipment off again', async () => {
  game = await play({ level: 60, server: 'normal' });
  const sword = inBag(equipment(1, 4));
  game.open(ViewId.HERO);
  game.tapQuickly('$_btnEqmBack');
  game.run(100);
  game.tapQuickly('$_btnEqmBack');
  game.run();
  expect(sword.pos).toBe(1);
});
