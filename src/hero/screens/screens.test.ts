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
import { type Game, isOpen, play } from '../../testing/play';
import type { CardConfigCVO } from '../cards/CardConfigCVO';
import { heroParts } from '../lineup/heroParts';
import { HeroChangePosCMD } from '../lineup/messages';
import { HeroViewConst } from './HeroViewConst';
import { heroTabs } from './heroTabs';
import { SkillBaseDiamond } from './skills/SkillBaseDiamond';
import type { HeroView } from './views/HeroView';

let game: Game;
const lineUp = () => models.f_hero;
/** Returns the player's hero with this card. */
const ownHero = (card: number) => models.f_getItems().f_getHeroStore().f_getInfoListByBase(heroItem(card), true)[0];
const withoutTags = (html: string) => html.replace(/<[^>]*>/g, '');

async function start(): Promise<void> {
  game = await play({ level: 30 });
  reward(game.world, game.role, [204, 106, 109].map((card) => `item,${heroItem(card)},1`).join('|'));
  game.run();
}

/**
 * Closes all pop-ups about bonds and combination skills. Returns "bond" for each bond, and for each combination skill
 * the text about its partner.
 */
function closePopups(): string[] {
  const { $_view, $_tip } = Manager_T;
  const Bond = heroParts.get('HeroJibanActiveView');
  const texts: string[] = [];
  while ($_tip.f_isOpenning(Bond) || $_view.f_isOpenning(ViewId.COMBINE_SKILL)) {
    if ($_tip.f_isOpenning(Bond)) {
      texts.push('bond');
      // Tap the dimmed background.
      stage.input.begin(0, stage.width / 2, 100);
      stage.input.end(0, stage.width / 2, 100);
    } else {
      texts.push(game.text('$_fujiangTxt'));
      for (let taps = 0; taps < 3; taps++) game.tap('$_touchLayer');
    }
    game.run(300);
  }
  return texts;
}

describe('the hero screen', () => {
  beforeEach(start);

  it('lets the player add a hero to an empty position and take him out again', () => {
    const view = game.open<HeroView>(ViewId.HERO);
    expect([game.text('$_nameTxt'), Number(game.text('$_txtAttr1')) > 0]).toEqual([game.role.name, true]);
    game.tap('$_commonLayer', 2);
    expect(isOpen(ViewId.HERO_CHOOSER)).toBe(true);
    game.tap('$_campBtn1');
    game.tap('$_clickLayer', 0);
    expect(game.server.received(HeroChangePosCMD)).toMatchObject([{ pos: 3 }]);
    const placed = lineUp().f_getItemByPos(3) as ItemsModelInfo;
    expect([lineUp().f_selectPos, withoutTags(game.text('$_nameTxt'))]).toEqual([3, placed.f_heroCVO?.$_name]);
    closePopups();

    game.tap('$_btnChangeBack');
    game.tap('$_btnDownBack');
    expect([lineUp().f_getItemByPos(3), view.$_info?.pos]).toEqual([undefined, 1]);
  });

  it('a tap on a locked tab shows its condition, and selects the tab after the player has reached its level', () => {
    const { $_TAB_LEV, $_TAB_STAR } = HeroViewConst;
    setValues(game.world, game.role, { f_level: 1 });
    const view = game.open<HeroView>(ViewId.HERO);
    game.toasts();
    game.tap('$_btnTab2Back');
    expect([view.$_tabType, game.toasts()]).toEqual([$_TAB_LEV, [expect.any(String)]]);
    setValues(game.world, game.role, { f_level: opensAt(OpenCVO.$_HERO_TUPO) });
    game.run(100);
    game.tap('$_btnTab2Back');
    expect([view.$_tabType, game.toasts()]).toEqual([$_TAB_STAR, []]);
  });

  it('selects the main role again after it has shown a hero outside the line-up', () => {
    const hero = ownHero(109);
    const view = game.open<HeroView>(ViewId.HERO2, hero);
    expect(view.$_info).toEqual(hero);
    expect(game.sees('$_scroller')).toBe(false);
    expect(view.f_getBackData()).toEqual([hero, HeroViewConst.$_TAB_LEV]);
    game.close(ViewId.HERO2);
    game.run(100);
    expect(lineUp().f_getSelectHero()?.pos).toBe(1);
  });

  it('lets the player take out an assistant', () => {
    const hero = ownHero(109);
    const thing = findItem(game.role, hero.id);
    if (thing) changeItem(game.world, game.role, thing, { pos: 11 });
    game.run();
    if (hero.cvo) showItemInfoTips(hero.cvo, hero, 1, null, true);
    game.run();
    expect([withoutTags(game.text('$_nameTxt')), game.sees('$_btnEqmBack')]).toEqual([hero.f_heroCVO?.$_name, false]);
    game.tap('$_btnChangeBack');
    game.tap('$_btnDownBack');
    expect([hero.pos, game.sees('$_btnChangeBack')]).toEqual([0, false]);
  });

  it('closes if the player no longer has the hero', () => {
    const hero = ownHero(109);
    const thing = findItem(game.role, hero.id);
    game.open<HeroView>(ViewId.HERO2, hero);
    if (thing) changeItem(game.world, game.role, thing, { count: 0 });
    game.run();
    expect(isOpen(ViewId.HERO2)).toBe(false);
  });

  it("shows another player's line-up without red dots", () => {
    const heroes = [204, 106].map((card) => ItemsModelInfo.from({ f_base_id: heroItem(card) }));
    const other = models.f_heroOther;
    other.f_showHeroCombats(heroes.map((hero, i) => ({ $_pos: i + 1, f_getItemsModelInfo: () => hero })));
    game.run();
    expect(withoutTags(game.text('$_nameTxt'))).toBe('烛鲤');
    game.tap('$_commonLayer', 3);
    game.tap('$_commonLayer', 1);
    expect([withoutTags(game.text('$_nameTxt')), game.sees('$_btnTab1Red')]).toEqual(['鹭锋', false]);
  });
});

it('a tap on a locked position shows only the level at which it opens', async () => {
  game = await play({ level: 2 });
  game.open(ViewId.HERO);
  game.tap('$_commonLayer', 3);
  expect([game.toasts(), isOpen(ViewId.HERO_CHOOSER)]).toEqual([['4级开启'], false]);
});

it('a hero whom the player gets has the same power as his card showed before', async () => {
  game = await play();
  for (const { id } of cast) {
    if (itemsOf(game.role, heroItem(id)).length) continue;
    giveItem(game.world, game.role, heroItem(id));
    game.run(100);
    const hero = ownHero(id);
    expect([id, hero.f_fight]).toEqual([id, hero.f_heroCVO?.f_getAttrVO().f_fight]);
  }
});

it('the hero screen and the hero details can show every hero with few and many stars', async () => {
  await start();
  for (const { id, quality } of cast) {
    const [thing] = itemsOf(game.role, heroItem(id))[0]
      ? itemsOf(game.role, heroItem(id))
      : giveItem(game.world, game.role, heroItem(id));
    const { star, lastStar } = qualities[quality];
    for (const starUps of new Set([0, Math.min(6, lastStar) - star, lastStar - star])) {
      changeItem(game.world, game.role, thing, { extras: { [ItemsConst.$_EXATTR_TUPO]: Math.max(0, starUps) } });
      game.run(100);
      controls.$_hero.f_showHeroInfoView(ownHero(id));
      game.run(200);
    }
    expect(withoutTags(game.text('$_cardName'))).toBe(ownHero(id).f_heroCVO?.$_name);
    game.close(ViewId.HERO_INFO);
    game.open(ViewId.HERO2, ownHero(id));
  }
});

describe('the pop-ups about the line-up', () => {
  beforeEach(start);

  it('show an increase of the power for two seconds', () => {
    const [hero] = fightersOf(game.role);
    changeItem(game.world, game.role, hero, { extras: { [ItemsConst.$_EXATTR_LEV]: 20 } });
    game.run();
    expect(isOpen(ViewId.HERO_CHANGE_FC)).toBe(true);
    expect(game.text('$_attrTxt')).toMatch(/^攻击\+\d+\n生命\+\d+/);
    game.run(2500);
    expect(isOpen(ViewId.HERO_CHANGE_FC)).toBe(false);
    heroParts.get('HeroChangeFc').f_showChange(0, 100, []);
    expect(isOpen(ViewId.HERO_CHANGE_FC)).toBe(false);
  });

  it('show new bonds and combination skills one after the other', () => {
    const { $_hero } = controls;
    $_hero.f_changePos(ownHero(109).id, 3);
    game.run(300);
    $_hero.f_changePos(ownHero(106).id, 2);
    game.run();
    const texts = closePopups();
    expect(texts).toContain('bond');
    expect(texts).toContain('S/SS/SSR/SSS 远程');
  });
});

it('the screen about bonds shows what the line-up gains from them', async () => {
  await start();
  game.open(ViewId.HERO_CAMP_KZ);
  expect(game.text('$_descTxt3')).toBe('未激活');
  controls.$_hero.f_changePos(ownHero(109).id, 3);
  game.run();
  Manager_T.$_tip.f_hide();
  game.open(ViewId.HERO_CAMP_KZ, true);
  game.run(100);
  expect(game.text('$_descTxt3')).toBe('生命加成+3%');
});

describe('skills', () => {
  beforeEach(start);
  const card = (id: number) => GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id) as CardConfigCVO;
  function createIcon(): SkillBaseDiamond {
    const icon = Manager_T.$_pool.f_create(SkillBaseDiamond);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, icon.$_commonLayer);
    icon.f_isShowTip = true;
    return icon;
  }
  const tap = (icon: SkillBaseDiamond) => {
    icon.f_click({} as TouchEvent);
    game.run(200);
  };

  it('a tap on the icon tells what kind of skill it is or what unlocks it', () => {
    const icon = createIcon();
    icon.cvo = card(106).$_angerSkill;
    tap(icon);
    expect([game.text('$_nameTxt'), withoutTags(game.text('$_typeTxt'))]).toEqual([
      card(106).f_getAngerSkill()?.f_skillName,
      '技能类型：怒气技能',
    ]);
    Manager_T.$_tip.f_hide();
    icon.$_unLockDesc = '5星开启';
    tap(icon);
    expect(game.text('$_typeTxt')).toBe('5星开启');
  });

  it('a tap on the icon of a combination skill opens its details, or only a tip if the icon belongs to no hero', () => {
    const icon = createIcon();
    icon.cvo = card(106).f_getCombineSkill();
    tap(icon);
    expect(Manager_T.$_tip.f_isOpenning(heroParts.get('SkillTip'))).toBe(true);
    icon.$_heroCVO = card(106);
    tap(icon);
    expect(game.text('$_ruleTxt')).toBe('S/SS/SSR/SSS 远程');
    game.close(ViewId.COMBINE_SKILL_TIPS);
    controls.$_hero.f_showHeroInfoView(ownHero(106));
    tap(icon);
    expect(isOpen(ViewId.COMBINE_SKILL_TIPS2)).toBe(true);
  });
});

it('the star tab is redrawn only after the star-up effect', async () => {
  await start();
  /** Stars of the hero, each time that the tab was drawn. */
  const drawnStars: number[] = [];
  class Tab extends EUIView_T {
    $_isSelf = true;
    f_scrollerLayer = this;
    f_setData(hero: ItemsModelInfo | null): void {
      drawnStars.push(hero?.f_getStar() ?? 0);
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
  const before = drawnStars.at(-1) as number;
  changeItem(game.world, game.role, main, { extras: { [ItemsConst.$_EXATTR_TUPO]: 1 } });
  game.run(300);
  expect([view.$_isStarUpEff, drawnStars.at(-1)]).toEqual([true, before]);
  game.run(5000);
  expect([view.$_isStarUpEff, drawnStars.at(-1)]).toEqual([false, before + 1]);
});

it('all screens and tips about heroes can be closed', async () => {
  await start();
  models.f_heroOther.$_heroList = [ownHero(106)];
  const screens = [
    ViewId.HERO,
    ViewId.HERO_VIEW_OTHER,
    ViewId.HERO_CAMP_KZ,
    ViewId.HERO_INFO,
    ViewId.HERO_CHOOSER,
    ViewId.COMBINE_SKILL,
    ViewId.COMBINE_SKILL_TIPS,
    ViewId.HERO_CHANGE_FC,
  ];
  for (const screen of screens) {
    Manager_T.$_view.f_show(
      screen,
      screen === ViewId.HERO || screen === ViewId.HERO_VIEW_OTHER ? null : [ownHero(106)],
    );
    game.run(1500);
    game.close();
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
