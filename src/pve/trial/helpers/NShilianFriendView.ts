import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type Image, type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import type { ItemIcon } from '../../../items/icons/itemIcon';
import type { Power } from '../../../login/portrait/player';
import { NShilianConst, NShilianEvent } from '../NShilianConst';
import { NShilianHelpHeroData } from '../records';
import { NShilianFriendItemSkin, NShilianFriendViewSkin } from './skins';

const { $_HELP_TAB_ME, $_HELP_TAB_OTHER } = NShilianConst;
const [LEFT_X, RIGHT_X, TAB_WIDTH] = [181, 351, 189];
/** Text colours of the tabs. */
const [SELECTED_COLOR, OTHER_COLOR] = [0x5d3b17, 0x9d7d59];
const trial = () => models.f_getNShilianModel();
const table = () => GameManager.cvo.f_getNShilianCVO();

/** Parts that show a hero. */
type HeroParts = { $_hero: ItemIcon; $_campImg: Image; $_playerName: Label; $_fightImg: Power };
/** Draws a hero with a name (HTML) and his power. */
function drawHero(parts: HeroParts, hero: NShilianHelpHeroData, name: string, power: number): void {
  const location = hero.f_heroCVO?.$_location ?? 0;
  parts.$_hero.item = hero.f_itemsInfo;
  parts.$_campImg.source = HeroConst.f_locationSource2(location);
  HtmlUtil_T.f_setHtml(parts.$_playerName, word('nShilianIV26', HeroConst.f_locationName(location), name));
  parts.$_fightImg.value = power;
}

/**
 * Two lists: heroes that friends lend, of which the player can borrow one, and the player's own heroes, of which he can
 * lend one.
 */
export class NShilianFriendView extends skinned(PersistentView, NShilianFriendViewSkin) {
  $_tabIdx: number = $_HELP_TAB_ME;
  declare private list: Rows<NShilianHelpHeroData>;

  override f_show(tab?: number): void {
    super.f_show();
    if (tab !== undefined) this.$_tabIdx = tab;
  }
  override f_getBackData(): unknown[] {
    return [this.$_tabIdx];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NShilianFriendItem);
    this.button(() => this.choose($_HELP_TAB_ME), this.$_tabImg01);
    this.button(() => this.choose($_HELP_TAB_OTHER), this.$_tabImg02);
    this.button(() => goTo(ViewId.FRIENDS), this.$_friendIcon);
    this.button(this.giveBack, this.$_return);
    this.button(this.close, this.$_closeImg);
    this.$_paiDiamond.item = table().f_paiGain;
    this.$_zhiDiamond.item = table().f_zhiGain;
    controls.$_nShilian.f_getHelpHeroList();
    this.drawLater(this.f_checkTab);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(trial(), [NShilianEvent.$_HELP_HERO_CHANGE], this.drawHeroes);
    this.f_addE(trial(), NShilianEvent.$_DAY_CHANGE, this.close);
  }

  private choose(tab: number): void {
    if (tab === this.$_tabIdx) return;
    this.$_tabIdx = tab;
    controls.$_nShilian.f_getHelpHeroList();
    this.f_checkTab();
  }
  f_checkTab(): void {
    const isBorrowing = this.$_tabIdx === $_HELP_TAB_ME;
    trial().$_friendTabIdx = this.$_tabIdx;
    // The images fit if the right tab is selected. If the left tab is selected, mirror both.
    const mirrored = isBorrowing ? { scaleX: -1, anchorX: TAB_WIDTH } : { scaleX: 1, anchorX: 0 };
    Object.assign(this.$_tabImg1, { ...mirrored, source: 'comS9_bg_tab1_png', x: isBorrowing ? LEFT_X : RIGHT_X });
    Object.assign(this.$_tabImg2, { ...mirrored, source: 'comS9_bg_tab2_png', x: isBorrowing ? RIGHT_X : LEFT_X });
    this.$_leftTabTxt.textColor = isBorrowing ? SELECTED_COLOR : OTHER_COLOR;
    this.$_rightTabTxt.textColor = isBorrowing ? OTHER_COLOR : SELECTED_COLOR;

    this.$_downTagTxt.text = isBorrowing ? word('nShilianIV29') : '';
    for (const part of [this.$_friendIcon, this.$_downTagBg, this.$_downBg]) part.visible = isBorrowing;
    const lendingParts = [this.$_downBg0, this.$_downBg1, this.$_downBg2, this.$_downBgTxt1, this.$_downBgTxt2];
    for (const part of [...lendingParts, this.$_paiDiamond, this.$_zhiDiamond]) part.visible = !isBorrowing;
    this.$_helpOtherRed.visible = trial().$_storageData.f_dayHelpRedInBoo(!isBorrowing);
    this.drawHeroes();
  }
  private drawHeroes(): void {
    this.f_showDown();
    this.f_showScroller();
  }
  f_showScroller(): void {
    const isBorrowing = this.$_tabIdx === $_HELP_TAB_ME;
    const heroes = isBorrowing ? offeredHeroes() : ownHeroes();
    this.list.show(heroes);
    this.$_noOffers.visible = isBorrowing && !heroes.length;
  }
  f_showDown(): void {
    const isBorrowing = this.$_tabIdx === $_HELP_TAB_ME;
    const helper = isBorrowing ? trial().$_helpMeHero[0] : undefined;
    const borrowedParts = [this.$_hero, this.$_playerName, this.$_playerName0, this.$_campImg, this.$_fightImg];
    for (const part of [...borrowedParts, this.$_return]) part.visible = !!helper;
    this.$_noneHelpTxt.visible = isBorrowing && !helper;
    this.$_noneHelpTxt.text = word('nShilianIV43');
    if (!helper) return;
    drawHero(this, helper, helper.f_heroCVO?.f_colorName ?? '', helper.f_fight);
    this.$_playerName0.text = helper.$_playerName;
  }

  private giveBack(): void {
    if (!trial().f_isBattleEnd && trial().f_friendHeroInBattle) FloatMsg.f_show(word('nShilianIV68'));
    else controls.$_nShilian.f_setHelpMeHero(0);
  }
}

/** Returns the heroes that friends offer. Those that the player can borrow come first, strongest first. */
function offeredHeroes(): NShilianHelpHeroData[] {
  const order = (hero: NShilianHelpHeroData) => (hero.$_isHelp ? 2 : 0) + (hero.f_canBeChoose ? 0 : 1);
  return [...trial().$_otherHelpHeroMap.values()].sort((a, b) => order(a) - order(b) || b.f_fight - a.f_fight);
}
function ownHeroes(): NShilianHelpHeroData[] {
  const minLevel = table().f_battleHeroLvLimit;
  const heroes = models.f_getItems().f_getHeroStore().f_itemList;
  return heroes
    .filter((one) => one.f_isHeroGroup() && !one.f_heroCVO?.f_isMainRole && one.f_level >= minLevel)
    .map((one) => {
      const hero = new NShilianHelpHeroData();
      hero.f_init(one);
      return hero;
    })
    .sort((a, b) => b.f_fight - a.f_fight);
}

class NShilianFriendItem extends skinned(ScrollerItem2<NShilianHelpHeroData>, NShilianFriendItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.choose, this.$_choose);
  }
  override f_clearData(): void {
    super.f_clearData();
    this.$_hero.item = null;
  }
  override f_drawData(hero: NShilianHelpHeroData): void {
    if (trial().$_friendTabIdx === $_HELP_TAB_ME) this.drawOffered(hero);
    else this.drawOwn(hero);
  }
  private drawOffered(hero: NShilianHelpHeroData): void {
    const isBorrowed = hero.$_isHelp || trial().$_helpMeHero[0]?.$_playerId === hero.$_playerId;
    const isOwn = hero.$_playerId === models.$_role?.id;
    const isFree = !isBorrowed && !isOwn;
    const isWeakEnough = hero.f_fight < trial().f_getHeroBigestFight;
    drawHero(this, hero, HtmlUtil_T.f_escape(hero.$_playerName), hero.f_fight);
    this.$_choose.word = 'label_btn2_xuanze_png';
    this.$_choose.visible = isFree && isWeakEnough;
    this.$_powerTxt.visible = isFree && !isWeakEnough;
    this.$_helpOtherTxt.text = isFree ? '' : word(isBorrowed ? 'nShilianIV42' : 'nShilianIV49');
  }
  private drawOwn(hero: NShilianHelpHeroData): void {
    const isLent = trial().$_helpOtherHero[0]?.f_f_heroId === hero.f_f_heroId;
    drawHero(this, hero, hero.f_heroCVO?.f_colorName ?? '', hero.$_fight2);
    this.$_choose.word = 'label_btn2_paiqian_png';
    this.$_choose.visible = !isLent;
    this.$_powerTxt.visible = false;
    this.$_helpOtherTxt.text = isLent ? word('nShilianIV28') : '';
  }
  private choose(): void {
    const hero = this.$_data;
    if (!hero) return;
    if (trial().$_friendTabIdx === $_HELP_TAB_ME) {
      if (trial().$_helpMeHero.length) FloatMsg.f_show(word('nShilianIV51'));
      else if (!hero.f_canBeChoose) FloatMsg.f_show(word('nShilianIV50'));
      else controls.$_nShilian.f_setHelpMeHero(hero.$_playerId);
    } else if (trial().$_helpOtherHero.length) FloatMsg.f_show(word('nShilianIV52'));
    else controls.$_nShilian.f_setHelpOtherHero(hero.f_f_heroId);
  }
}
