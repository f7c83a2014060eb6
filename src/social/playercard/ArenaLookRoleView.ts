/*
 * Shows another player's name, level, guild, power, title and heroes, with buttons that depend on
 * where the card was opened and on the friendship with that player. `f_setData` stores the card
 * and schedules `drawCard`, which fills everything and calls `drawButtons` for the lower part. A
 * change in the friend model runs `drawButtons` alone. Taps on a hero go back through the view
 * manager to the stored card, which opens the hero screen.
 */
import type { ArenaHeroCombat } from '../../battle/pvp/ArenaHeroCombat';
import { GameManager } from '../../core/GameManager';
import { open } from '../../core/links/open';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { EventType, skinned } from '../../engine';
import type { Animation_T } from '../../framework/anim/Animation_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import type { WordButton } from '../../framework/ui/widgets/parts/wordButton';
import { ScreenView } from '../../framework/ui/widgets/screens/ScreenView';
import { ChatChannelType } from '../chat/ChatConst';
import { FriendEvent } from '../friends/FriendConst';
import { type ArenaLookRole, isRobot, LookContext } from './ArenaLookRole';
import { ArenaLookRoleItemSkin, ArenaLookRoleViewSkin } from './skins';

/** Heights of the frame with 0, 1 and 2 rows of buttons below the heroes. */
const HEIGHTS = [460, 520, 590];
/** Space between the frame and the bottom of the view in pixels. */
const SPACE_BELOW = 31;
/**
 * Vertical distance from the chat button to the black list button when there are two rows of
 * buttons.
 */
const BUTTON_ROW_HEIGHT = 72;

/** Icon of a hero on the player card. A tap opens the hero screen. */
export class ArenaLookRoleItem extends skinned(ScrollerItem2<ArenaHeroCombat>, ArenaLookRoleItemSkin) {
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_iconBack, EventType.TOUCH_TAP, this.open);
  }
  override f_drawData(hero: ArenaHeroCombat): void {
    this.$_icon.item = hero.f_getItemsModelInfo();
  }
  private open(): void {
    // A row knows only its hero, but the hero screen also needs the player and the rest of the
    // line-up, so the row asks the open view for its card.
    const card = Manager_T.$_view.f_getView<ArenaLookRoleView>(ViewId.ARENA_LOOK_ROLE)?.f_getData();
    if (card && this.$_data) card.f_lookupDetail(this.$_data);
  }
}

/** Player card with the line-up, and buttons for friend request, chat, practice fight and black list. */
export class ArenaLookRoleView extends skinned(ScreenView, ArenaLookRoleViewSkin) {
  private card: ArenaLookRole | null = null;
  declare private heroes: Rows<ArenaHeroCombat>;
  private effect: Animation_T | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.heroes = rowsIn(this.$_scroller, ArenaLookRoleItem);
    this.button(this.addFriend, this.$_addFriend);
    this.button(this.chat, this.$_chat);
    this.button(this.spar, this.$_spar);
    this.button(this.addToBlackList, this.$_black);
    this.button(this.close, this.$_close);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_FRIEND_REQ_RETURN, $_FRIEND_INFO } = FriendEvent;
    // Answers for other players are ignored, as a request may have been sent from elsewhere.
    this.f_addE(models.f_getFriend(), $_FRIEND_REQ_RETURN, (id: number) => {
      if (id === this.card?.$_rid) FloatMsg.f_show(word('playerAsked'));
    });
    // The other player can accept a friend request while his card is open.
    this.follow(models.f_getFriend(), [$_FRIEND_INFO], this.drawButtons);
  }
  override f_show(card?: ArenaLookRole): void {
    super.f_show();
    if (card) this.f_setData(card);
  }
  f_setData(card: ArenaLookRole): void {
    this.card = card;
    this.drawLater(this.drawCard);
  }
  f_getData(): ArenaLookRole | null {
    return this.card;
  }
  /**
   * Has the form of the arguments of `f_show`, so the same card can be shown again.
   */
  override f_getBackData(): unknown[] | null {
    return this.card && [this.card];
  }

  private drawCard(): void {
    const { card } = this;
    if (!card) return;
    const lines = [card.$_name, word('arenaIV32') + card.$_lev];
    if (card.$_guildName) lines.push(word('arenaIV25') + card.$_guildName);
    this.$_text.text = lines.join('\n');
    this.$_fight.value = card.fc;
    this.$_iconBack.player = card.player;
    this.heroes.show(card.heroes);
    this.drawButtons();
    // For the player's own card, the title comes from his title model instead of the card's data.
    this.drawTitle(card.isSelf ? models.f_getTitleModel().$_nowTitleId : card.$_titleId);
    this.f_resize();
  }
  /**
   * Sets visibility, position and state of the buttons, then the height that follows from them. A
   * friend can be chatted with but not asked again, and for a stranger it is the other way round.
   */
  private drawButtons(): void {
    const { card, isFriend } = this;
    if (!card) return;
    const friends = models.f_getFriend();
    const isHidden = card.f_isLookHideBtn();
    const isFromFriendsList = card.$_type === LookContext.FRIENDS;
    for (const button of [this.$_addFriend, this.$_chat, this.$_spar, this.$_black]) button.visible = !isHidden;
    if (isFromFriendsList) this.$_spar.visible = false;
    // In the friends list the practice button is hidden and the black list button takes its place,
    // so one row is enough: 520 + 31 = 551 pixels. Elsewhere it sits 72 pixels below the chat
    // button, which gives 590 + 31 = 621. Without buttons the view is 460 + 31 = 491 high.
    const anchor = isFromFriendsList ? this.$_spar : this.$_chat;
    this.$_black.x = anchor.x;
    this.$_black.y = anchor.y + (isFromFriendsList ? 0 : BUTTON_ROW_HEIGHT);
    enable(this.$_addFriend, !isFriend);
    enable(this.$_chat, isFriend);
    enable(this.$_spar, card.f_isCanQiecuo());
    enable(this.$_black, !friends.f_isBlack(card.$_rid), Pic.BUTTON_BLUE);
    this.$_back.height = HEIGHTS[isHidden ? 0 : isFromFriendsList ? 1 : 2];
    this.height = this.$_back.height + SPACE_BELOW;
  }
  private drawTitle(title: number): void {
    // Title 0 means no title. It and an id without a table row both leave `effect` empty, which
    // hides the title image and creates no animation.
    const effect = title ? GameManager.cvo.f_getTitles().f_getCvo(title)?.$_effect : '';
    this.$_titleImg.visible = !!effect;
    // The previous animation is passed along even when there is no new one, so that drawing
    // another card does not lose track of it.
    this.effect = this.own(effect ? GameManager.$_animation.f_createEffect(effect, false) : null, this.effect);
    if (!this.effect) return;
    this.f_addViewChild(this.effect);
    models.f_getTitleModel().f_setAnim(this.effect, this, title, this.$_titleImg);
  }

  /**
   * Returns true if the card shows the player himself or a robot, which is an opponent whom the server controls. For a
   * robot, also shows the message with this key.
   */
  private isUnavailable(key: string): boolean {
    // A missing card counts as a robot, so callers stop in that case too.
    const isOfRobot = !this.card || isRobot(this.card.$_rid);
    if (isOfRobot) FloatMsg.f_show(word(key));
    // For the player's own card the result is true without a message.
    return isOfRobot || !!this.card?.isSelf;
  }
  /**
   * Read from the friend model on each use, so `drawButtons` sees the current state after a
   * change.
   */
  private get isFriend(): boolean {
    return !!this.card && !!models.f_getFriend().f_isFriend(this.card.$_rid);
  }
  private addFriend(): void {
    if (!this.isUnavailable('arenaIV26') && this.card) controls.$_friend.f_friendReq(this.card.$_rid);
  }
  private spar(): void {
    if (!this.card?.isSelf) this.card?.f_qiecuo();
  }
  private chat(): void {
    if (this.isUnavailable('arenaIV27') || !this.card) return;
    // Selects the private conversation with this player before the chat opens. The other windows
    // are closed and the main screen is shown in between.
    models.f_getChat().f_setChatChannel(ChatChannelType.$_FRIENDS, this.card.$_rid);
    Manager_T.$_view.f_hideAll();
    controls.map.f_showMain();
    open(ViewId.CHAT);
  }
  private addToBlackList(): void {
    if (this.isUnavailable('arenaIV28') || !this.card) return;
    models.f_getFriend().f_addBlack(this.card.$_rid);
    this.close();
  }
}

/** Makes a button grey and ignores taps on it if its action is not possible. */
function enable(button: WordButton, isPossible: boolean, back: string = Pic.BUTTON): void {
  // A button that is possible again also gets its colour back, which is why `back` must be given
  // for buttons that are not in the default colour.
  button.touchEnabled = isPossible;
  button.back = isPossible ? back : Pic.BUTTON_GREY;
}
