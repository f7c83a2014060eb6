/*
 * Plays the equipment tips and the treasure skill screen in a simulated game. A test puts items
 * straight into the server's world, lets the game run, taps controls by name and then compares
 * texts, visible controls, toasts and the messages that the server received. `beforeEach` replaces
 * the shared `game`, so no test depends on the items of another. The order matters: an item has to
 * reach the client's models before `wornPiece` can read it and a tip can describe it.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { equipment } from '../../../../world/content/goods';
import { piece, treasureSkillItem } from '../../../../world/content/ids';
import { setValues } from '../../../../world/core/values';
import { giveItem, type Thing } from '../../../../world/items/stores/things';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { Manager_T } from '../../../framework/Manager_T';
import { ItemsConst } from '../../../items/stores/ItemsConst';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { showItemInfoTips } from '../../../items/tips/showItemInfoTips';
import { type Game, isOpen, play } from '../../../testing/play';
import { AttrVoInfo } from '../../attributes/AttrVoInfo';
import { EqmSkillCVO } from '../EqmSkillCVO';
import { EqmBaowuSkillCMD, EqmBaowuSkillDressCMD, EqmBaowuSkillDropCMD, EquipWearCMD } from '../messages';
import { AttrTip } from './AttrTip';
import { EquipTip } from './EquipTip';
import { EquipTipItem } from './EquipTipItem';
import { drawSections } from './sections';

const { $_EQUIE, $_EXATTR_LEV, $_EXATTR_REFINE } = ItemsConst;
/** Item that opens a socket of a treasure. */
const DRILL = 40_006_001;

let game: Game;
beforeEach(async () => {
  game = await play({ level: 60 });
});

/**
 * Puts the item straight into the store of worn pieces instead of sending a wear request, so the
 * messages counted later come only from the taps of a test. The result is the server's own record,
 * which lets a test check `pos` after the piece is taken off.
 */
function putOn(item: number, level = 0, refine = 0): Thing {
  const extras = { [$_EXATTR_LEV]: level, [$_EXATTR_REFINE]: refine };
  const [thing] = giveItem(game.world, game.role, item, 1, { store: $_EQUIE, pos: 1, extras });
  game.run(400);
  return thing;
}
function inBag(item: number, count = 1): void {
  giveItem(game.world, game.role, item, count);
  game.run(400);
}
/**
 * The cast hides that the slot may be empty: after a piece is taken off, this returns undefined,
 * and one test relies on that.
 */
const wornPiece = (slot: number): ItemsModelInfo =>
  models.f_getItems().f_getEqmStore().f_getItem(1, slot) as ItemsModelInfo;
const row = (item: number) => GameManager.cvo.f_getItem().f_getCvo(item) as NonNullable<ItemsModelInfo['cvo']>;
/** Titles of the sections from top to bottom. */
const titles = (tip: EquipTip) =>
  tip.$_scroller.viewport.$children.map((section) => (section as EquipTipItem).$_titleTxt.text);

describe('the tip of a piece', () => {
  function show(item: Parameters<EquipTip['f_setData']>[0], about: Partial<EquipTip> = {}): EquipTip {
    // The flags are assigned before `f_setData`, so they are already in place when the tip
    // receives its item.
    const tip = Object.assign(Manager_T.$_tip.f_show(EquipTip), about);
    tip.f_setData(item);
    game.run(100);
    return tip;
  }

  it('describes a worn piece, which the player can take off', () => {
    const sword = putOn(equipment(1, 4), 20, 2);
    putOn(equipment(2, 4));
    // This piece does not count towards the set of the other two, which is why the title below
    // says 2 of 4.
    putOn(equipment(3, 5));
    const tip = show(wornPiece(1), { $_isShowBtn: true });
    expect(titles(tip)).toEqual(['基础属性', '强化属性', '精炼属性', '套装效果（2/4）']);
    expect([game.text('$_levTxt'), game.text('$_heroTxt')]).toEqual(['等级：20', '佩戴者：测试']);
    game.tap('$_btn1Back');
    // Wear type 0 is the request to take the piece off. The server then sets `pos` to 0, and the
    // tip closes by itself.
    expect(game.server.received(EquipWearCMD)).toEqual([{ $_itemPos: 1, $_eqmId: sword.id, $_wearType: 0 }]);
    expect(sword.pos).toBe(0);
    expect(Manager_T.$_tip.f_currentTip).toBeNull();
  });

  it('opens the list of other pieces for the slot', () => {
    putOn(equipment(1, 4));
    inBag(equipment(1, 5));
    show(wornPiece(1), { $_isShowBtn: true });
    expect(game.sees('$_redChange')).toBe(true);
    game.tap('$_btn2Back');
    expect(isOpen(ViewId.WEAR_EQM)).toBe(true);
  });

  it("shows buttons only for the player's own pieces", () => {
    putOn(equipment(1, 4), 20);
    // A table row has no wearer and no level. Although the same piece is worn at level 20, the tip
    // has only two sections, and the button flag has no effect.
    const tip = show(row(equipment(1, 4)), { $_isShowBtn: true });
    expect(titles(tip)).toHaveLength(2);
    expect(game.sees('$_heroTxt')).toBe(false);
    expect(game.sees('$_btn1Back')).toBe(false);
    const { f_heroOther } = models;
    // The other player's list gets the very piece that the player wears, so only `$_isOtherRole`
    // can account for the different wearer and the missing button.
    f_heroOther.$_heroList = [models.f_hero.f_getItemByPos(1) as ItemsModelInfo];
    f_heroOther.$_name = '别人';
    show(wornPiece(1), { $_isShowBtn: true, $_isOtherRole: true });
    expect([game.text('$_heroTxt'), game.sees('$_btn1Back')]).toEqual(['佩戴者：别人', false]);
  });
});

describe('the tip of a treasure', () => {
  const open = (slot = 5) => {
    Manager_T.$_view.f_show(ViewId.EQUIP_BAOWU_TIP, [wornPiece(slot), true, null]);
    game.run(400);
  };

  it('opens the next socket when the player taps any locked one', () => {
    putOn(piece(5, 7));
    inBag(DRILL, 2);
    open();
    expect(game.text('$_heroTxt')).toBe('佩戴者[测试]');
    // Icons are counted from 0 but socket buttons from 1. Icons 2 and 3 belong to the third and
    // fourth sockets; tapping button 4 opens the third, so icon 2 disappears.
    expect(game.sees('$_lockIcon', 2)).toBe(true);
    expect(game.sees('$_lockIcon', 3)).toBe(true);
    game.tap('$_skillClickBtn4');
    game.tap('$_btnYesBgImg');
    expect(game.server.received(EqmBaowuSkillCMD)).toHaveLength(1);
    expect(game.toasts()).toEqual(['技能孔开启成功']);
    expect(game.sees('$_lockIcon', 2)).toBe(false);
  });

  it('is shown again when the player closes the screen with the skills', () => {
    putOn(piece(5, 7));
    open();
    game.tap('$_skillClickBtn2');
    const { $_view } = Manager_T;
    // The tip closes while the skill screen is open, and the model remembers the tapped socket.
    expect([$_view.f_isOpenning(ViewId.EQUIP_BAOWU_TIP), models.eqm.$_selectPosition]).toEqual([false, 2]);
    game.tap('$_closeBtn');
    expect([$_view.f_isOpenning(ViewId.EQUIP_BAOWU_SKILL_TIP), game.sees('$_btn1')]).toEqual([false, true]);
    // Here the first button takes the treasure off, which empties the slot and closes the tip as
    // well.
    game.tap('$_btn1');
    expect([wornPiece(5), $_view.f_isOpenning(ViewId.EQUIP_BAOWU_TIP)]).toEqual([undefined, false]);
  });

  it('returns to the window of gained items when it closes', () => {
    game.open(ViewId.GONG_XI_HUO_DE).f_setData?.([]);
    // Prepares the return to the window: the flag checked at the end must be cleared once the tip
    // has closed.
    models.eqm.f_gxhdData([], 0, null);
    game.close(ViewId.GONG_XI_HUO_DE);
    showItemInfoTips(row(piece(5, 7)));
    game.run(400);
    expect([game.sees('$_skillLayer'), game.sees('$_btn1')]).toEqual([false, false]);
    game.tap('$_btnClose');
    expect(models.eqm.$_backToGxhd).toBe(false);
  });
});

describe('the screen with the skills of a treasure', () => {
  // One value for each socket in order: the id of the inserted skill, 0 for an open but empty
  // socket, and -1 for a locked one.
  const sockets = () => [...wornPiece(5).f_getBaowuSkillMap().values()];
  beforeEach(() => {
    putOn(piece(5, 7));
  });
  function open(...skills: number[]): void {
    // The items must be in the bag before the screen opens, because the tests read its list of
    // skills right away.
    for (const skill of skills) inBag(treasureSkillItem(skill));
    game.open(ViewId.EQUIP_BAOWU_SKILL_TIP, wornPiece(5), 0);
  }

  it('inserts and replaces skills', () => {
    // The third skill fits only treasures of the other slot.
    open(11, 12, 53);
    expect([game.text('$_skillName'), game.sees('$_clickImg', 2)]).toEqual(['中阶锋锐', false]);
    // Skill 12 is listed first, so icon 1 is skill 11. Once 11 is inserted, 12 is the only fitting
    // skill left, and its name is shown again.
    game.tap('$_clickImg', 1);
    game.tap('$_rightBtn');
    expect([sockets(), game.text('$_skillName')]).toEqual([[11, 0, -1, -1], '中阶锋锐']);
    // Skills 11 and 12 share a type, so 12 is refused for the second socket while 11 is in the
    // first.
    game.tap('$_skillClickBtn2');
    game.tap('$_rightBtn');
    expect([game.toasts(), game.sees('$_rightRed')]).toEqual([['同类型的技能只能镶嵌一个'], false]);
    game.tap('$_skillClickBtn1');
    // Hides any open tip, so that the following check and taps deal with the screen itself.
    Manager_T.$_tip.f_hide();
    game.run(100);
    expect(game.sees('$_rightRed')).toBe(true);
    // Replacing 11 with 12 in the same socket is allowed, but needs a confirmation. The server
    // receives two requests in total, the insertion and the replacement; the refused attempt is
    // never sent.
    game.tap('$_rightBtn');
    game.tap('$_btnYesBgImg');
    expect([sockets(), game.server.received(EqmBaowuSkillDressCMD).length]).toEqual([[12, 0, -1, -1], 2]);
  });

  it('tells the player that the bag contains no skills', () => {
    open();
    expect(game.text('$_skillDesc')).toBe('背包中没有可镶嵌的技能，可在宝物商店购买');
    // With nothing inserted and nothing to insert, only one toast results from the two taps.
    game.tap('$_leftBtn');
    game.tap('$_rightBtn');
    expect(game.toasts()).toEqual(['没有可镶嵌的技能']);
  });

  it('removes skills for diamonds if the player lacks the item for it', () => {
    setValues(game.world, game.role, { f_gold: 1000 });
    open(11, 21);
    const { $_equip } = controls;
    // Fills both open sockets through the controller, because this test is about removing skills,
    // not about choosing them.
    $_equip.f_baowuSkillDress(wornPiece(5), 1, 11);
    $_equip.f_baowuSkillDress(wornPiece(5), 2, 21);
    game.run(400);
    game.tap('$_leftBtn');
    game.tap('$_btnYesBgImg');
    // Ticking the box in the second dialog sets `$_dropGoldBuyTip`. The next removal therefore
    // needs one confirmation instead of two.
    game.tap('$_btnCheckImg');
    game.tap('$_btnYesBgImg');
    expect([sockets(), models.eqm.$_dropGoldBuyTip]).toEqual([[0, 21, -1, -1], true]);
    game.tap('$_skillClickBtn2');
    Manager_T.$_tip.f_hide();
    game.run(100);
    game.tap('$_leftBtn');
    game.tap('$_btnYesBgImg');
    expect([sockets(), game.server.received(EqmBaowuSkillDropCMD).length]).toEqual([[0, 0, -1, -1], 2]);
  });
});

it('the sections of a tip show random attributes and skills', () => {
  const tip = Manager_T.$_tip.f_show(EquipTip);
  const entry = { $_type: ItemsConst.$_EXATTR_ATTR, $_target: 102, $_value: 50, $_desc: '5' };
  drawSections(tip.$_scroller.viewport, [
    [EquipTipItem.$_TYPE_ATTR_RANDOM, ['附加', [entry as never]]],
    [EquipTipItem.$_TYPE_SKILL, ['附带', 'shop_desc_skill_attr']],
    [EquipTipItem.$_TYPE_SKILL_BAOWU, ['技能', [new EqmSkillCVO(10301), new EqmSkillCVO(10302, 1)]]],
  ]);
  game.run(100);
  // The skill section received a text key and shows the text that belongs to it.
  expect([game.text('$_txt', 0), game.text('$_descTxt', 1)]).toEqual([expect.any(String), '随机获得附带技能']);
});

it('AttrTip shows attributes in two columns', () => {
  const entries = [1, 2, 3].map((id) => {
    const entry = new AttrVoInfo();
    entry.f_setInfo(id, 100 * id);
    return entry;
  });
  const tip = Manager_T.$_tip.f_show(AttrTip);
  tip.f_setData(entries, '属性', AttrTip.$_TYPE_AWAKE);
  game.run(100);
  // Three entries give two lines on the left and one on the right. `trim` keeps line breaks at the
  // ends from counting as lines.
  expect([tip.$_leftTxt.f_text.trim().split('\n').length, tip.$_rightTxt.f_text.trim().split('\n').length]).toEqual([
    2, 1,
  ]);
  expect(tip.height).toBe(tip.$_descTxt.y + Math.ceil(tip.$_descTxt.f_textHeight) + 20);
});
