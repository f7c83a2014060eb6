import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { serverMilliseconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { countdown } from '../../../framework/util/countdown';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { CITIES, GuildBattleEvent, GuildWarLabel } from '../GuildBattleConst';
import { GuildBattleCitySkin, GuildBattleMainSkin } from '../skins';
import { GuildBattleBuyView } from './GuildBattleBuyView';

const SECOND = 1000;
const HOURS_PER_DAY = 24;
/** Milliseconds between two reminders to tap a place on the map. */
const REMINDER_INTERVAL = 2000;
/** Total space to the left and right of a name on its plate, in pixels. */
const NAME_PADDING = 28;
/** The chat button covers this many pixels at the left edge of the map, including the icons of rewards there. */
const COVERED_WIDTH = 60;
const model = () => models.f_getGuildBattle();
const chapterOf = (id: number) => GameManager.cvo.f_getGuildWarChapter().f_getInfo(id);

/** Map of the war. It shows the nine chapters, which are the places for which the guilds fight. */
export class GuildBattleMainView extends skinned(PersistentView, GuildBattleMainSkin) {
  /** True while the next tap on a chapter marks it for all members. Only the master of a guild can do this. */
  $_isFocusState = false;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getGuildBattlePath('bg', 'jpg');
    for (const id of CITIES.keys()) {
      const city = this.own(new GuildBattleCity());
      city.f_setChapter(id + 1, (chapter) => this.tapChapter(chapter));
      this.$_cities.addChild(city);
    }
    const show = (view: number) => () => void Manager_T.$_view.f_show(view);
    this.button(this.startFocus, this.$_focuBack, this.$_focuLabel);
    this.button(() => Manager_T.$_tip.f_show(GuildBattleBuyView), this.$_addBack, this.$_addLabel);
    this.button(this.goBack, this.$_closeBtn);
    this.button(show(ViewId.GUILD_BATTLE_GIFT), this.$_giftBtn);
    this.button(show(ViewId.GUILD_BATTLE_RANK), this.$_rankBtn);
    this.button(show(ViewId.GUILD_BATTLE_RANK_AWARD), this.$_rankAwardBtn);
    this.button(show(ViewId.GUILD_BATTLE_GUILD_SHOW), this.$_guildBtn);
    this.button(show(ViewId.GUILD_TAX), this.$_taxBtn);
    this.button(() => AlertPanel.f_show(word('guildwarIV20'), null, null, null, 0), this.$_tipsBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_CHALLENGE_INFO, $_FOCUS, $_FOCUS_MEMBER, $_SINGLE_BOX } = GuildBattleEvent;
    controls.$_guildBattle.f_sendAllPoolInfo();
    this.follow(model(), [$_CHALLENGE_INFO, $_FOCUS, $_SINGLE_BOX], this.drawState);
    this.follow(model(), [$_FOCUS_MEMBER], this.drawMark);
    this.every(SECOND, this.drawState);
    this.drawState();
    this.drawMark();
  }

  private tapChapter(chapter: number): void {
    if (!this.$_isFocusState) {
      goTo(ViewId.GUILD_BATTLE_CHALLENGE, chapter);
      return;
    }
    this.$_isFocusState = false;
    Manager_T.$_render.f_remove(this.remind, this);
    controls.$_guildBattle.f_sendFocus(chapter);
  }

  // Time and challenges

  private drawState(): void {
    this.drawTime();
    const wait = model().f_isChallengeCd();
    this.$_challengeCount.text = word('guildwarIV14', model().f_getChaCount());
    this.$_cdTxt.text = wait ? word('guildwarIV16', countdown(wait)) : word('guildwarIV15');
    this.$_redPoint.visible = model().f_isCanGetAward();
    this.drawFocus();
  }
  private drawTime(): void {
    const end = Number(GameManager.cvo.f_getGuildWarConst().f_getValue(GuildWarLabel.HOURS).split(',')[1]);
    const now = serverMilliseconds();
    const left = DateUtil_T.f_getNextDayDiff(now) - 3600 * (HOURS_PER_DAY - end);
    if (!model().f_isInChallengeHour()) this.$_actTime.text = word('guildwarIV25');
    else if (left <= 0) this.$_actTime.text = word('guildwarIV3');
    else this.$_actTime.text = word('guildwarIV33', DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS));
  }

  // Marked chapter

  /** Draws the button with which the master marks a chapter. */
  private drawFocus(): void {
    const isVisible = models.f_getGuild().f_isMaster && model().f_isInChallengeHour();
    const wait = model().f_focusCd;
    this.$_focuBack.visible = isVisible;
    this.$_focuBack.source = wait ? Pic.BUTTON_GREY : Pic.BUTTON_BLUE;
    this.$_focuLabel.visible = isVisible && !wait;
    this.$_focusCd.visible = isVisible && !!wait;
    this.$_focusCd.text = countdown(wait);
  }
  /** Lets the master mark a chapter with his next tap on the map. */
  private startFocus(): void {
    if (!model().f_isInChallengeHour()) FloatMsg.f_show(word('guildwarIV25'));
    else if (model().f_isFocusCd()) FloatMsg.f_show(word('guildwarIV18'));
    else {
      this.$_isFocusState = true;
      this.remind();
      this.every(REMINDER_INTERVAL, this.remind);
    }
  }
  private remind(): void {
    FloatMsg.f_show(word('guildwarIV19'));
  }
  /** Shows the effect on the marked chapter. */
  private drawMark(): void {
    const city = CITIES[model().$_focusId - 1];
    this.$_focus.visible = !!city;
    if (city) Object.assign(this.$_focus, { x: city.x, y: city.y });
  }
}

/** A chapter on the map with the flag of its holder. */
class GuildBattleCity extends skinned(EUIView_T, GuildBattleCitySkin) {
  declare private chapter: number;
  declare private onTap: (chapter: number) => void;

  f_setChapter(chapter: number, onTap: (chapter: number) => void): void {
    this.chapter = chapter;
    this.onTap = onTap;
    const { x, y, width, height } = CITIES[chapter - 1];
    this.x = x - width / 2;
    this.y = y - height / 2;
    this.width = width;
    this.height = height;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { width, height } = this;
    this.$_cityIcon.source = `jtz_city${this.chapter}_png`;
    this.$_cityIcon.width = width;
    this.$_cityIcon.height = height;
    this.$_cityLabel.text = chapterOf(this.chapter)?.$_name ?? '';
    this.$_cityBack.width = Math.max(this.$_cityBack.width, this.$_cityLabel.textWidth + NAME_PADDING);
    this.button(() => this.onTap(this.chapter), this.$_cityIcon, this.$_cityBack, this.$_cityLabel);
    this.button(this.showAward, this.$_awardIcon);
    // Show the icon on the right side of the city if the chat button would cover it on the left.
    if (this.x < COVERED_WIDTH) Object.assign(this.$_awardIcon, { left: Number.NaN, right: -40 });
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_OCCPUY_INFO, $_BE_OCCUPY, $_CHALLENGE_INFO } = GuildBattleEvent;
    this.follow(model(), [$_OCCPUY_INFO, $_BE_OCCUPY, $_CHALLENGE_INFO], this.drawHolder);
    this.drawHolder();
  }
  private drawHolder(): void {
    const { $_occupyInfo, $_beOccupyInfo } = model();
    const holder = $_occupyInfo?.find(({ $_index }) => $_index === this.chapter);
    const isHeld = !!holder?.$_nickName;
    for (const part of [this.$_nameBack, this.$_guildName, this.$_server, this.$_awardIcon]) part.visible = isHeld;
    this.$_occupy.visible = !!holder && model().f_isInChallengeHour() && !!$_beOccupyInfo?.includes(this.chapter);
    if (!holder || !isHeld) return;
    this.$_nameBack.source = model().f_isOwn(holder) ? 'jtz_qizi_2_png' : 'jtz_qizi_png';
    // The flag only has room for the first character of the name.
    const [firstCharacter] = holder.$_nickName;
    this.$_guildName.text = firstCharacter;
    this.$_server.text = holder.f_serverIdDesc;
    this.$_awardIcon.source = `${chapterOf(this.chapter)?.$_icon}_png`;
  }
  private showAward(): void {
    const item = GameManager.cvo.f_getItem().f_getCvo(chapterOf(this.chapter)?.$_awardItemId ?? 0);
    if (item) controls.$_items.f_showItemTips2(item);
  }
}
