import { GameManager } from '../../../core/GameManager';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { GPointConst, GPointEvent } from '../GPointConst';
import type { GPointDetailInfo } from '../records';
import { GPointFightItemSkin, GPointFightViewSkin } from '../skins';

const { $_WIN, $_FAIL, $_TAG_RED, $_TAG_BLUE } = GPointConst;
/** A fight can only begin if more seconds than this are left in the contest. */
const SECONDS_FOR_FIGHT = 60;
/** Label and colour of each difficulty, by the number of flags that a victory brings. */
const LOOKS: Readonly<Record<number, readonly [label: string, color: string] | undefined>> = {
  1: ['jdqdz_label_zhengchang_png', '#216EBA'],
  2: ['jdqdz_label_kunnan_png', '#8322BA'],
  3: ['jdqdz_label_diyu_png', '#CD6705'],
};
/** `$_perBack` is this many pixels wider than `$_perTxt`, because it is also behind the name of the difficulty. */
const BACKGROUND_PADDING = 127;
// Pictures of the button, and position of its text, before and after the flags have been taken
const TAKE_FLAGS = { $_btnBack: Pic.BUTTON_BLUE, $_btnLabel: 'label_jdqd_duoqi_png', x: 518 };
const FIGHT_AGAIN = { $_btnBack: Pic.BUTTON, $_btnLabel: 'label_jdqd_zctz_png', x: 499 };

const model = () => models.f_getGPoint();
const table = () => GameManager.cvo.f_getGPoint();
const secondsToWait = () => model().$_challengeEndTime - serverSeconds();

/** Window of a stronghold. It shows the defenders, and the player selects a difficulty to attack them. */
export class GPointFightView extends skinned(ScreenView, GPointFightViewSkin) {
  private detail: GPointDetailInfo | null = model().$_pointDetailData;

  override f_getBackData(): unknown[] {
    return [];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_close);
    const { detail } = this;
    if (!detail) return;
    this.$_name.text = GameUtil.f_crossName(detail.$_playerName, detail.$_serverId);
    const heroes = [this.$_hero1, this.$_hero2, this.$_hero3, this.$_hero4, this.$_hero5];
    for (const [i, hero] of heroes.entries()) {
      hero.item = detail.$_heroList[i];
      hero.visible = !!hero.item;
    }
    rowsIn(this.$_scroller, GPointFightItem).show(table().f_diffList);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.drawCount);
    this.drawCount();
  }
  private drawCount(): void {
    const wait = secondsToWait();
    this.$_cTimes.html =
      wait > 0 ? word('gPointIV38', wait) : word('gPointIV24', model().f_leftCount, table().f_battleAllCount);
  }
}

/** Row of a difficulty. Its data is the id of the difficulty. */
class GPointFightItem extends skinned(ScrollerItem2<number>, GPointFightItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.challenge, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    // If another member takes the flags while the window is open, the player must not spend a challenge on them.
    this.follow(model(), [GPointEvent.POINT_DATA], () => this.$_data && this.f_drawData(this.$_data));
  }

  override f_drawData(difficulty: number): void {
    const detail = model().$_pointDetailData;
    const row = table().f_getDiffCVO(difficulty);
    if (!row || !detail) return;
    const { $_enmyGuildData: side } = model();
    const isTaken = !!side?.$_pointData.get(detail.id)?.f_tagCount;
    this.$_same.visible = detail.$_isSelf;
    for (const part of [this.$_btnBack, this.$_btnLabel, this.$_tagImg, this.$_tagTxt]) part.visible = !detail.$_isSelf;
    this.$_tagImg.source = side && (side.$_isBlue ? $_TAG_RED : $_TAG_BLUE);
    this.$_tagTxt.text = `x${isTaken ? 0 : row.$_tagCount}`;
    const { x, ...pictures } = isTaken ? FIGHT_AGAIN : TAKE_FLAGS;
    for (const [name, source] of Object.entries(pictures)) this[name as keyof typeof pictures].source = source;
    this.$_btnLabel.x = x;

    const [label, color] = LOOKS[row.$_tagCount] ?? ['', ''];
    this.$_diff.source = label;
    const strength = word('gPointIV25', `${Math.round(row.$_upPercent / 100)}%`);
    this.$_perTxt.html = HtmlUtil_T.f_addColorTag(strength, color);
    this.$_perBack.width = this.$_perTxt.textWidth + BACKGROUND_PADDING;
    this.$_fight.value = detail.f_fight(row.$_upPercent);
    this.$_fight.visible = this.$_fightTitle.visible = true;
    for (const [i, icon] of [this.$_iconBg1, this.$_iconBg2].entries()) {
      icon.item = row.$_winReward[i];
      icon.visible = !!icon.item;
    }
  }

  private challenge(): void {
    const { $_actState, $_challengeCount, $_pointDetailData } = model();
    const left = model().f_getEndTimeSeconds();
    const wait = secondsToWait();
    if ($_actState === $_WIN || $_actState === $_FAIL) FloatMsg.f_show(word('gPointIV46'));
    else if (left <= 0) FloatMsg.f_show(word('gPointIV21', word('gPointIV22')));
    else if (wait > 0) FloatMsg.f_show(word('gPointIV38', wait));
    else if ($_challengeCount === table().f_battleAllCount) FloatMsg.f_show(word('gPointIV39'));
    else if (left <= SECONDS_FOR_FIGHT) FloatMsg.f_show(word('gPointIV45'));
    else if ($_pointDetailData && this.$_data) {
      const difficulty = this.$_data;
      Manager_T.$_view.f_hide(ViewId.G_POINT_FIGHT);
      controls.$_gPoint.challenge($_pointDetailData.id, difficulty);
    }
  }
}
