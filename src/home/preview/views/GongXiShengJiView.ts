/*
 * Shows what a new role level brings: the hero, the old and new level, and a list of functions.
 * The view fills itself once, in `f_configUI`, so a further level needs a new view, which
 * `GongxiShengjiPanel` creates in its `f_show`. Ids from the model become rules, and a list row
 * draws each rule by comparing its level with the role's.
 */
import { OpenCVO } from '../../../core/config/OpenCVO';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HeroConst } from '../../../hero/cards/HeroConst';
import { ChatChannelType } from '../../../social/chat/ChatConst';
import { levelOf, pictureOf, ruleOf } from '../openings';
import { GongXiShengJiItemSkin, GongXiShengJiSkin } from '../skins';

const level = () => models.$_role?.f_level ?? 0;

/** Content of the level-up screen: the new level, the functions it opens, and those that come next. */
export class GongXiShengJiView extends skinned(EUIView_T, GongXiShengJiSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.addOwned(GameManager.$_animation.f_createEffect('gnyg_gongxishengji', false)).f_move(315, 140);
    const hero = models.f_getHero().f_getItemByPos(HeroConst.$_HERO_POS_MASTER);
    this.$_hero.look = hero?.f_heroCVO?.f_getCardModel(hero.f_dressBase)?.$_resource ?? '';
    // The old level is derived and not stored: at level 30, the two numbers are 29 and 30.
    this.$_before.value = level() - 1;
    this.$_level.value = level();
    // The ids are already sorted by level.
    const ids = models.f_getGongnengYugao().f_getShowOpenId();
    // An id without a rule becomes an empty array, which `flatMap` drops, so the rows never
    // receive undefined.
    rowsIn(this.$_scroller, GongxiShengjiItem).show(ids.flatMap((id) => ruleOf(id) ?? []));
    // With `>=`, later level-ups would send the greeting again.
    if (levelOf(ruleOf(OpenCVO.$_CHAT_AUTO_TALK)) === level()) this.f_greet();
  }
  /** Sends a random greeting to the world chat in the player's name. */
  private f_greet(): void {
    const greetings = word('chatIV8').split('|');
    // `Math.random()` stays below 1, so the index is in range: with 4 greetings, 0.99 gives 3.
    const text = greetings[Math.floor(Math.random() * greetings.length)];
    controls.$_chat.f_channelChat(ChatChannelType.$_WORLD, text);
  }
}

/** A function in the list of the level-up screen. */
export class GongxiShengjiItem extends skinned(ScrollerItem2<OpenCVO>, GongXiShengJiItemSkin) {
  override f_drawData(rule: OpenCVO): void {
    this.$_icon.source = pictureOf(rule.$_sysIcon);
    this.$_name.text = rule.$_sysName;
    this.$_desc.text = rule.$_unlockDesc;
    // Rows for any other level show that level in brackets instead of the mark.
    const isOpen = levelOf(rule) === level();
    this.$_opened.visible = isOpen;
    this.$_openLevel.text = isOpen ? '' : `(${word('commonIV37', levelOf(rule))})`;
  }
}
