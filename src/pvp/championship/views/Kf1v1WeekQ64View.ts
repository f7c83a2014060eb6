import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { ViewId } from '../../../core/ViewId';
import { type Image, type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import { BRACKET_FIGHTS, GROUPS, Stage } from '../ChampionshipConst';
import type { Kf1v1GroupInfo } from '../records';
import { Kf1v1WeekQ64R8ViewSkin, Kf1v1WeekQ64R64ViewSkin, Kf1v1WeekQ64ViewSkin } from '../skins';
import { roundTime, WeekView } from './WeekView';

const model = () => models.f_getCrossPvp();

/**
 * Tab with the knock-out. It has two pages: one with the brackets of the eight groups, and one with the bracket of the
 * group winners.
 */
export class Kf1v1WeekQ64View extends skinned(WeekView, Kf1v1WeekQ64ViewSkin) {
  static readonly $_TAB_TYPE_RANK64 = 0;
  static readonly $_TAB_TYPE_RANK8 = 1;

  /** The open page: `$_TAB_TYPE_RANK64` or `$_TAB_TYPE_RANK8`. */
  $_tabType = 0;
  /** Number of the group that a page shows when it opens; 0 means group 1. */
  $_defGroupId = 0;
  $_groupId = 1;
  /** Number of the round when the tab was last drawn. */
  $_wheel = 0;
  private group: Kf1v1WeekQ64R64View | null = null;
  private lastEight: Kf1v1WeekQ64R8View | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => open(ViewId.KF1V1_WEEK_JC), this.$_btnGuess);
    for (const [i, tab] of [this.$_tab0, this.$_tab1].entries()) {
      this.button(() => {
        if (i !== this.$_tabType) this.selectTab(i);
      }, tab);
    }
    this.selectTab(this.$_tabType);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_WEEK_GROUP64_LIST, $_WEEK_GROUP8_LIST, $_WEEK_WHEEL_INFO } = CrossPvpEvent;
    this.follow(model(), [$_WEEK_GROUP64_LIST, $_WEEK_GROUP8_LIST], this.f_drawData);
    this.follow(model(), [$_WEEK_WHEEL_INFO], this.onRound);
  }
  private onRound(): void {
    if (!this.$_isShow || model().$_weekWheel === this.$_wheel) return;
    this.f_drawData();
    this.f_sendData();
  }
  private selectTab(type: number): void {
    this.$_tabType = type;
    this.$_groupId = this.$_defGroupId || 1;
    for (const [i, tab] of [this.$_tab0, this.$_tab1].entries()) {
      tab.back = i === type ? Pic.BUTTON : Pic.BUTTON_BLUE;
    }
    this.f_sendData();
    this.drawLater(this.f_drawData);
  }

  override f_sendData(): void {
    if (this.$_tabType === Kf1v1WeekQ64View.$_TAB_TYPE_RANK8) controls.$_crossPvp.f_week8List();
    else controls.$_crossPvp.f_week64List();
  }
  override f_setData(tab = 0, group = 0): void {
    this.$_tabType = tab;
    this.$_defGroupId = group;
    if (this.$_isDrawInit) this.selectTab(tab);
    else this.drawLater(this.f_drawData);
  }
  f_setGroupId(group: number): void {
    this.$_groupId = group;
    this.drawLater(this.f_drawData);
  }
  override f_countdownRender(phase: number, seconds: number): void {
    if (this.$_isShow && this.$_cdTxt?.visible) this.$_cdTxt.text = roundTime(phase, seconds);
  }

  protected override f_drawData(): void {
    this.$_wheel = model().$_weekWheel;
    const isOn = model().f_isWeekStarting;
    this.$_titleTxt.visible = this.$_cdTxt.visible = this.$_cdBack.visible = isOn;
    this.$_titleTxt.text = model().f_getWheelTitle(model().$_weekWarType, this.$_wheel);
    if (this.$_isShow) model().$_weekBackData = [this.$_tabType, this.$_groupId];
    const isGroup = this.$_tabType === Kf1v1WeekQ64View.$_TAB_TYPE_RANK64;
    this.$_layer64.visible = isGroup;
    this.$_layer8.visible = !isGroup;
    if (isGroup) {
      this.group ??= this.$_layer64.addChild(this.own(new Kf1v1WeekQ64R64View((group) => this.f_setGroupId(group))));
      this.group.f_setData(this.$_groupId);
    } else {
      this.lastEight ??= this.$_layer8.addChild(this.own(new Kf1v1WeekQ64R8View()));
      this.lastEight.f_setData();
    }
  }
}

/** Pictures and text style of players who have won their fight in a round. */
const WINNER = { back: 'comS9_bg24_png', line: 'comS9_line8_png', name: { textColor: GameColor.$_DARK, stroke: 0 } };
/** Pictures and text style of all other players. */
const OTHERS = { back: 'comS9_bg25_png', line: 'comS9_line9_png', name: { textColor: GameColor.$_WHITE, stroke: 3 } };
const PLAYERS_PER_ROUND = [8, 4, 2];

/**
 * Draws the bracket of eight players. `playerAt` returns the player at a position in the first round, from 1 to 8.
 * `roundOf` returns the last round that a player has reached. Returns the winner of the bracket, if there is one
 * already.
 */
function drawBracket(
  view: object,
  playerAt: (place: number) => Kf1v1GroupInfo | undefined,
  roundOf: (player: Kf1v1GroupInfo) => number,
): Kf1v1GroupInfo | undefined {
  const parts = view as Record<string, (Image & Label) | undefined>;
  let players = new Map(Array.from({ length: PLAYERS_PER_ROUND[0] }, (_, i) => [i + 1, playerAt(i + 1)]));
  for (const [i, count] of PLAYERS_PER_ROUND.entries()) {
    const round = i + 1;
    const winners = new Map<number, Kf1v1GroupInfo | undefined>();
    for (let place = 1; place <= count; place++) {
      const player = players.get(place);
      const hasWon = !!player && roundOf(player) > round;
      if (hasWon) winners.set(Math.ceil(place / 2), player);
      const id = `${round}${place}`;
      const [name, back] = [parts[`$_name${id}Txt`], parts[`$_name${id}Back`]];
      const style = hasWon ? WINNER : OTHERS;
      if (name) Object.assign(name, style.name, { text: player?.f_showName ?? word('kf1v1WeekIV45') });
      if (back) back.source = style.back;
      // Pieces 0 to 2: the line that leads to the name, and the two lines from the name to the next round
      for (const [piece, isLit] of [!!player, hasWon, hasWon].entries()) {
        const line = parts[`$_line${id}${piece}Img`];
        if (line) line.source = (isLit ? WINNER : OTHERS).line;
      }
    }
    players = winners;
  }
  return players.get(1);
}

/** Bracket of a group of eight players. */
export class Kf1v1WeekQ64R64View extends skinned(EUIView_T, Kf1v1WeekQ64R64ViewSkin) {
  $_groupId = 1;

  constructor(private readonly onChooseGroup: (group: number) => void) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.changeGroup(-1), this.$_btnLeft);
    this.button(() => this.changeGroup(1), this.$_btnRight);
    const openFights = () => open(ViewId.KF1V1_WEEK_RECORD, Stage.KNOCK_OUT, this.$_groupId);
    for (const id of BRACKET_FIGHTS) this.button(openFights, this[`$_btnLook${id}`]);
    this.drawLater(this.f_drawData);
  }
  private changeGroup(by: number): void {
    const group = this.$_groupId + by;
    if (group >= 1 && group <= GROUPS) this.onChooseGroup(group);
  }
  f_setData(group: number): void {
    this.$_groupId = group;
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const { $_groupId: group } = this;
    this.$_titleTxt.text = word('kf1v1WeekIV37', GameUtil.f_numToLetter(group));
    this.$_btnLeft.visible = group > 1;
    this.$_btnRight.visible = group < GROUPS;
    drawBracket(
      this,
      (place) => model().f_getGroup64Info(group, place),
      ({ $_wheel }) => $_wheel,
    );
  }
}

/** Bracket of the eight group winners. */
export class Kf1v1WeekQ64R8View extends skinned(EUIView_T, Kf1v1WeekQ64R8ViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const openFights = () => open(ViewId.KF1V1_WEEK_RECORD, Stage.KNOCK_OUT, 0);
    for (const id of BRACKET_FIGHTS) this.button(openFights, this[`$_btnLook${id}`]);
    this.drawLater(this.f_drawData);
  }
  f_setData(): void {
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const champion = drawBracket(
      this,
      (place) => model().f_getGroup8Info(place),
      ({ f_rank8Wheel }) => f_rank8Wheel,
    );
    this.$_champion.player = champion?.player;
  }
}
