import { beforeEach, describe, expect, it } from 'vitest';
import { heroes as cast, qualities } from '../../../world/content/cast';
import { opensAt } from '../../../world/content/curve';
import { heroItem } from '../../../world/content/ids';
import { reward, setValues } from '../../../world/core/values';
import { fightersOf } from '../../../world/hero/lineup/strength';
import { changeItem, findItem, giveItem, itemsOf } from '../../../world/items/stores/things';
import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { stage, type TouchEvent } from '../../engine';
import { Manager_T } from '../../framework/Manager_T';
import type { Tip } from '../../framework/res/TipManager_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { ItemsConst } from '../../items/stores/ItemsConst';
import { ItemsModelInfo } from '../../items/stores/ItemsModelInfo';
import { showItemInfoTips } from '../../items/tips/showItemInfoTips';
import { type Game, play } from '../../testing/play';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { heroParts } from '../lineup/heroParts';
import { HeroChangePosCMD } from '../lineup/messages';
import { HeroViewConst } from './HeroViewConst';
import { heroTabs } from './heroTabs';
import { SkillBaseDiamond } from './skills/SkillBaseDiamond';
import { HeroSelectView } from './views/HeroSelectView';
import type { HeroView } from './views/HeroView';

let game: Game;
const team = () => models.f_hero;
const held = (card: number) => models.f_getItems().f_getHeroStore().f_getInfoListByBase(heroItem(card), true)[0];
const plain = (html: string) => html.replace(/<[^>]*>/g, '');

async function start(): Promise<void> {
  game = await play({ level: 30 });
  reward(game.world, game.role, [204, 106, 109].map((card) => `item,${heroItem(card)},1`).join('|'));
  game.run();
}

/** Taps away all pop-ups about bonds and combination skills. Returns what they showed. */
function closePopups(): string[] {
  const { $_view, $_tip } = Manager_T;
  const Bond = heroParts.get('HeroJibanActiveView');
  const seen: string[] = [];
  while ($_tip.f_isOpenning(Bond) || $_view.f_isOpenning(ViewId.COMBINE_SKILL)) {
    if ($_tip.f_isOpenning(Bond)) {
      seen.push('bond');
      // Tap the middle of the pop-up.
      stage.input.begin(0, stage.width / 2, stage.height / 2);
      stage.input.end(0, stage.width / 2, stage.height / 2);
    } else {
      seen.push(game.text('$_fujiangTxt'));
      for (let taps = 0; taps < 3; taps++) game.tap('$_touchLayer');
    }
    game.run(300);
  }
  return seen;
}

describe('the line-up', () => {
  beforeEach(start);

  it('adds a hero to an empty position, shows it, and takes it out again', () => {
    const view = game.open<HeroView>(ViewId.HERO);
    expect([game.text('$_nameTxt'), Number(game.text('$_txtAttr1')) > 0]).toEqual([game.role.name, true]);
    game.tap('$_commonLayer', 2);
    expect(Manager_T.$_view.f_isOpenning(ViewId.HERO_CHOOSER)).toBe(true);
    game.tap('$_campBtn1');
    const [{ f_fight: told }] = HeroSelectView.f_getItemsInfo(3).filter((one) => one.f_heroCVO?.$_camp === 1);
    game.tap('$_clickLayer', 0);
    expect(game.server.received(HeroChangePosCMD)).toMatchObject([{ pos: 3 }]);
    const placed = team().f_getItemByPos(3) as ItemsModelInfo;
    expect([team().f_selectPos, plain(game.text('$_nameTxt'))]).toEqual([3, placed.f_heroCVO?.$_name]);
    closePopups();

    game.tap('$_btnChangeBack');
    // The list shows the power of the present hero without its equipment, so that it can be compared with the others.
    expect(game.text('$_hint')).toContain(`${placed.f_heroCVO?.$_name}为${told}）`);
    game.tap('$_btnDownBack');
    expect([team().f_getItemByPos(3), view.$_info?.pos]).toEqual([undefined, 1]);
  });

  it('unlocks a tab while the screen is open', () => {
    const { $_TAB_JUEXING, $_TAB_STAR } = HeroViewConst;
    setValues(game.world, game.role, { f_level: 1 });
    const view = game.open<HeroView>(ViewId.HERO);
    const isGrey = () => [$_TAB_STAR, $_TAB_JUEXING].map((tab) => view.$_tab?.f_getBtn(tab)?.f_isGray);
    expect(isGrey()).toEqual([true, true]);
    setValues(game.world, game.role, { f_level: opensAt(OpenCVO.$_HERO_TUPO) });
    game.run(100);
    expect(isGrey()).toEqual([false, true]);
  });

  it('shows a hero outside the line-up, and selects the main role again when closed', () => {
    const hero = held(109);
    const view = game.open<HeroView>(ViewId.HERO2, hero);
    expect([view.$_info, game.sees('$_scroller'), view.f_getBackData()]).toEqual([
      hero,
      false,
      [hero, HeroViewConst.$_TAB_LEV],
    ]);
    Manager_T.$_view.f_hide(ViewId.HERO2);
    game.run(100);
    expect(team().f_getSelectHero()?.pos).toBe(1);
  });

  it('shows an assistant without equipment, and takes it out of the line-up', () => {
    const hero = held(109);
    const thing = findItem(game.role, hero.id);
    if (thing) changeItem(game.world, game.role, thing, { pos: 11 });
    game.run();
    if (hero.cvo) showItemInfoTips(hero.cvo, hero, 1, null, true);
    game.run();
    expect([plain(game.text('$_nameTxt')), game.sees('$_btnEqmBack')]).toEqual([hero.f_heroCVO?.$_name, false]);
    game.tap('$_btnChangeBack');
    game.tap('$_btnDownBack');
    expect([hero.pos, game.sees('$_btnChangeBack')]).toEqual([0, false]);
  });

  it('closes the screen of a hero that no longer exists', () => {
    const hero = held(109);
    const thing = findItem(game.role, hero.id);
    game.open<HeroView>(ViewId.HERO2, hero);
    if (thing) changeItem(game.world, game.role, thing, { count: 0 });
    game.run();
    expect(Manager_T.$_view.f_isOpenning(ViewId.HERO2)).toBe(false);
  });

  it("shows another player's team without red dots, and ignores taps on empty positions", () => {
    const heroes = [204, 106].map((card) => ItemsModelInfo.from({ f_base_id: heroItem(card) }));
    const other = models.f_heroOther;
    other.f_showHeroCombats(heroes.map((hero, i) => ({ $_pos: i + 1, f_getItemsModelInfo: () => hero })));
    game.run();
    expect(plain(game.text('$_nameTxt'))).toBe('烛鲤');
    game.tap('$_commonLayer', 3);
    game.tap('$_commonLayer', 1);
    expect([plain(game.text('$_nameTxt')), game.sees('$_btnTab1Red')]).toEqual(['鹭锋', false]);
  });
});

it('a tap on a locked position shows only the level at which it opens', async () => {
  game = await play({ level: 2 });
  game.open(ViewId.HERO);
  game.tap('$_commonLayer', 3);
  expect([game.toasts(), Manager_T.$_view.f_isOpenning(ViewId.HERO_CHOOSER)]).toEqual([['4级开启'], false]);
});

it('shows the same power for a hero before and after the player gets it', async () => {
  game = await play();
  for (const { id } of cast) {
    if (itemsOf(game.role, heroItem(id)).length) continue;
    giveItem(game.world, game.role, heroItem(id));
    game.run(100);
    const hero = held(id);
    expect([id, hero.f_fight]).toEqual([id, hero.f_heroCVO?.f_getAttrVO().f_fight]);
  }
});

it('shows all heroes with all their stars on the hero screen and in the hero details', async () => {
  await start();
  for (const { id, quality } of cast) {
    const [thing] = itemsOf(game.role, heroItem(id))[0]
      ? itemsOf(game.role, heroItem(id))
      : giveItem(game.world, game.role, heroItem(id));
    const { star, lastStar } = qualities[quality];
    for (const rises of new Set([0, Math.min(6, lastStar) - star, lastStar - star])) {
      changeItem(game.world, game.role, thing, { extras: { [ItemsConst.$_EXATTR_TUPO]: Math.max(0, rises) } });
      game.run(100);
      controls.$_hero.f_showHeroInfoView(held(id));
      game.run(200);
    }
    expect(plain(game.text('$_cardName'))).toBe(held(id).f_heroCVO?.$_name);
    Manager_T.$_view.f_hide(ViewId.HERO_INFO);
    game.open(ViewId.HERO2, held(id));
  }
});

describe('the pop-ups about the line-up', () => {
  beforeEach(start);

  it('show an increase of the fighting power for two seconds', () => {
    const [hero] = fightersOf(game.role);
    changeItem(game.world, game.role, hero, { extras: { [ItemsConst.$_EXATTR_LEV]: 20 } });
    game.run();
    expect(Manager_T.$_view.f_isOpenning(ViewId.HERO_CHANGE_FC)).toBe(true);
    expect(game.text('$_attrTxt')).toMatch(/^攻击\+\d+\n生命\+\d+/);
    game.run(2500);
    expect(Manager_T.$_view.f_isOpenning(ViewId.HERO_CHANGE_FC)).toBe(false);
    heroParts.get('HeroChangeFc').f_showChange(0, 100, []);
    expect(Manager_T.$_view.f_isOpenning(ViewId.HERO_CHANGE_FC)).toBe(false);
  });

  it('show new bonds and combination skills one after the other', () => {
    const { $_hero } = controls;
    $_hero.f_changePos(held(109).id, 3);
    game.run(300);
    $_hero.f_changePos(held(106).id, 2);
    game.run();
    const seen = closePopups();
    expect(seen).toContain('bond');
    expect(seen).toContain('S/SS/SSR/SSS 远程');
  });
});

it('the screen of bonds shows which ones are active for the team', async () => {
  await start();
  game.open(ViewId.HERO_CAMP_KZ);
  expect(game.text('$_descTxt3')).toBe('未激活');
  controls.$_hero.f_changePos(held(109).id, 3);
  game.run();
  Manager_T.$_tip.f_hide();
  game.open(ViewId.HERO_CAMP_KZ, true);
  game.run(100);
  expect(game.text('$_descTxt3')).toBe('生命加成+3%');
});

describe('the icon of a skill', () => {
  beforeEach(start);
  const card = (id: number) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id) as CardConfigCVO;
  function icon(): SkillBaseDiamond {
    const made = Manager_T.$_pool.f_create(SkillBaseDiamond);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, made.$_commonLayer);
    made.f_isShowTip = true;
    return made;
  }
  const tap = (made: SkillBaseDiamond) => {
    made.f_click({} as TouchEvent);
    game.run(200);
  };

  it('shows the description of the skill, or what unlocks it', () => {
    const made = icon();
    made.cvo = card(106).$_angerSkill;
    tap(made);
    expect([game.text('$_nameTxt'), plain(game.text('$_typeTxt'))]).toEqual([
      card(106).f_getAngerSkill()?.f_skillName,
      '技能类型：怒气技能',
    ]);
    Manager_T.$_tip.f_hide();
    made.$_unLockDesc = '5星开启';
    tap(made);
    expect(game.text('$_typeTxt')).toBe('5星开启');
  });

  it('shows the hero as well if the owner of a combination skill is known', () => {
    const made = icon();
    made.cvo = card(106).f_getCombineSkill();
    tap(made);
    expect(Manager_T.$_tip.f_isOpenning(heroParts.get('SkillTip'))).toBe(true);
    made.$_heroCVO = card(106);
    tap(made);
    expect(game.text('$_ruleTxt')).toBe('S/SS/SSR/SSS 远程');
    Manager_T.$_view.f_hide(ViewId.COMBINE_SKILL_TIPS);
    controls.$_hero.f_showHeroInfoView(held(106));
    tap(made);
    expect(Manager_T.$_view.f_isOpenning(ViewId.COMBINE_SKILL_TIPS2)).toBe(true);
  });

  it('names the partner of a combination skill: in the team, owned, or not owned yet', () => {
    const told = (hero: number | ItemsModelInfo) => {
      Manager_T.$_view.f_hideAll();
      Manager_T.$_view.f_show(ViewId.COMBINE_SKILL_TIPS, [typeof hero === 'number' ? held(hero) : hero]);
      game.run(200);
      return plain(game.text('$_partnerTxt'));
    };
    expect([told(106), told(109)]).toEqual(['可以让曦弩一同上阵', '例如釉灯（还未拥有）']);
    controls.$_hero.f_changePos(held(106).id, 2);
    controls.$_hero.f_changePos(held(109).id, 3);
    game.run();
    closePopups();
    expect(told(106)).toBe('曦弩也在阵中，已经生效');
    const shared = Object.assign(ItemsModelInfo.from({ f_base_id: heroItem(106), pos: 2 }), { $_isSelfOwn: false });
    expect(told(shared)).toMatch(/^例如/);
  });
});

it('the star tab updates only after the effect of a new star', async () => {
  await start();
  const told: number[] = [];
  class Tab extends EUIView_T {
    $_isSelf = true;
    f_scrollerLayer = this;
    f_setData(hero: ItemsModelInfo | null): void {
      told.push(hero?.f_getStar() ?? 0);
    }
    f_beginStarUpEff(done: () => void, owner: unknown): void {
      done.call(owner);
    }
    f_stopStarUpEff(): void {}
    f_starPos = () => ({ x: 300, y: 200 });
  }
  heroTabs.register('HeroStarView', () => Tab);
  heroTabs.register('HeroStarBgView', () => Tab);
  const view = game.open<HeroView>(ViewId.HERO, HeroViewConst.$_TAB_STAR, 1);
  expect([view.$_tabType, game.sees('$_starLayer')]).toEqual([HeroViewConst.$_TAB_STAR, false]);
  const [main] = itemsOf(game.role).filter((thing) => thing.pos === 1 && thing.store === 1);
  const before = told.at(-1) as number;
  changeItem(game.world, game.role, main, { extras: { [ItemsConst.$_EXATTR_TUPO]: 1 } });
  game.run(300);
  expect([view.$_isStarUpEff, told.at(-1)]).toEqual([true, before]);
  game.run(5000);
  expect([view.$_isStarUpEff, told.at(-1)]).toEqual([false, before + 1]);
});

it('all screens and tips of the heroes close completely', async () => {
  await start();
  models.f_heroOther.$_heroList = [held(106)];
  const screens = [
    ...[ViewId.HERO, ViewId.HERO_VIEW_OTHER, ViewId.HERO_CAMP_KZ, ViewId.HERO_INFO, ViewId.HERO_CHOOSER],
    ...[ViewId.COMBINE_SKILL, ViewId.COMBINE_SKILL_TIPS, ViewId.HERO_CHANGE_FC],
  ];
  for (const screen of screens) {
    Manager_T.$_view.f_show(screen, screen === ViewId.HERO || screen === ViewId.HERO_VIEW_OTHER ? null : [held(106)]);
    game.run(1500);
    Manager_T.$_view.f_hideAll();
    game.run(100);
  }
  for (const name of ['HeroFxView', 'HeroJibanActiveView', 'SkillTip'] as const) {
    Manager_T.$_tip.f_show<Tip>(heroParts.get(name));
    game.run(300);
    Manager_T.$_tip.f_hide();
    game.run(200);
  }
  expect(Manager_T.$_view.$_openningViews.size).toBe(0);
});
