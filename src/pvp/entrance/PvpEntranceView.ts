import { OpenCVO } from '../../core/config/OpenCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { ViewId } from '../../core/ViewId';
import { EventType, skinned, Tween } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { type Rows, rowsIn } from '../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { FullHeightView } from '../../framework/ui/widgets/screens/FullHeightView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { GuideConst } from '../../home/guide/GuideConst';
import { RedEvent } from '../../home/red/RedConst';
import { RedId } from '../../home/red/RedId';
import { TopTeamConst } from '../teamcontest/TopTeamConst';
import { PvpEntranceItemSkin, PvpEntranceViewSkin } from './skins';

/** Number of entrances that fit on the screen without scrolling. */
const VISIBLE_ENTRANCES = 5;
/** Maximum width of a description, in pixels. */
const MAX_TEXT_WIDTH = 660;
/** Position of the right edge of a description, in pixels. */
const TEXT_RIGHT = 690;
/** Distance in pixels by which the hint for new players moves down and up, and milliseconds for each way. */
const TIP_MOVE = { distance: 15, ms: 800 };

/** List of all modes in which players fight each other. */
export class PvpEntranceView extends skinned(FullHeightView, PvpEntranceViewSkin) {
  declare private list: Rows<number>;

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getTuijianTeam('bg', 'jpg');
    this.list = rowsIn(this.$_scroller, PvpEntranceItem);
    this.button(this.goBack, this.$_closeBtn);
    this.drawList();
  }
  override f_show(): void {
    super.f_show();
    this.f_setData();
  }
  f_setData(): void {
    this.drawLater(this.drawList);
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  /** Keeps the back button at the left edge of the screen. */
  override f_resize(): void {
    super.f_resize();
    this.$_closeBtn.x = -2 - this.x;
  }

  /** During the guide for new players, points at the entrance of the arena. */
  f_checkShowGuide(): void {
    const guide = models.f_getGuide();
    if (!guide.f_toCheckShowGuide(GuideConst.$_TYPE_ARENA_COMBAT)) return;
    const rows = this.list.f_showItems as PvpEntranceItem[];
    const arena = rows.find(({ $_data }) => $_data === PvpEntranceItem.$_ARENA);
    if (arena) guide.pointAt(this, arena.$_icon, () => arena.enter());
  }
  private drawList(): void {
    const { $_ARENA, $_SHENGDIAN, $_KF1V1, $_KF1V1_2, $_KF1V1_WEEK, $_TOP_TEAM } = PvpEntranceItem;
    const ladder = models.f_getCrossPvp();
    const entrances = [$_ARENA, $_SHENGDIAN, ladder.$_baseInfo.$_isCross === 1 ? $_KF1V1_2 : $_KF1V1];
    if (ladder.$_isWeekOpen) entrances.push($_KF1V1_WEEK);
    if (!TopTeamConst.$_SYS_SHIELF) entrances.push($_TOP_TEAM);
    this.$_scroller.scrollPolicyV = entrances.length > VISIBLE_ENTRANCES ? 'on' : 'off';
    this.list.show(entrances);
  }
}

interface Entrance {
  /** File name of the picture. */
  picture: string;
  /** Word key of the description. */
  text?: string;
  /** Red dots of the mode, from `RedId`. */
  reds: readonly number[];
  /** Screen of the mode. */
  view: number;
  /** Id of the unlock rule. */
  rule: number;
  /** True if the red dot stays hidden until the mode is unlocked. */
  hidesRedWhileLocked?: boolean;
  /** Returns true if the mode is open at the moment. Otherwise tells the player why not. */
  checkOpen?(): boolean;
}

/** Entrance to a mode. Its data is one of the constants below. */
export class PvpEntranceItem extends skinned(ScrollerItem2<number>, PvpEntranceItemSkin) {
  static readonly $_ARENA = 0;
  /** The ladder (`pvp/crossladder`) in a season in which only players of one server take part. */
  static readonly $_KF1V1 = 1;
  /** The ladder in a season in which players of several servers take part. */
  static readonly $_KF1V1_2 = 2;
  /** Championship. */
  static readonly $_KF1V1_WEEK = 3;
  static readonly $_SHENGDIAN = 4;
  static readonly $_TOP_TEAM = 5;

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_icon, EventType.TOUCH_TAP, this.enter);
    this.f_addE(models.red, RedEvent.$_RED_CHANGE, () => this.drawLater(this.drawRed));
  }
  private get entrance(): Entrance | undefined {
    return this.$_data === null ? undefined : entrances[this.$_data];
  }
  override f_drawData(): void {
    const { entrance } = this;
    if (!entrance) return;
    this.$_picture.url = GameManager.$_path.f_getArenaEnterpath(entrance.picture);
    this.$_desc.visible = this.$_descBack.visible = !!entrance.text;
    if (entrance.text) this.drawText(entrance.text);
    this.drawRed();
    this.drawTip();
  }
  private drawText(key: string): void {
    HtmlUtil_T.f_setHtmlW(this.$_desc, word(key), MAX_TEXT_WIDTH);
    this.$_desc.x = TEXT_RIGHT - this.$_desc.width - 5;
    this.$_descBack.x = this.$_desc.x - 5;
    this.$_descBack.width = this.$_desc.width + 10;
  }
  private drawRed(): void {
    const { reds = [], hidesRedWhileLocked = false, rule = 0 } = this.entrance ?? {};
    this.$_red.visible =
      reds.some((id) => models.red.f_isRed(id)) && (!hidesRedWhileLocked || OpenCVO.f_isOpenOne(rule));
  }
  /** Shows new players a moving hint at the arena. */
  private drawTip(): void {
    this.stopTip();
    const isNew = models.red.f_isRed2(RedId.NEW, GuideConst.$_GROUP_ARENA_COMBAT);
    if (this.$_data !== PvpEntranceItem.$_ARENA || !isNew) return;
    this.$_tip.visible = true;
    Tween.get(this.$_tip, { loop: true }).to({ y: TIP_MOVE.distance }, TIP_MOVE.ms).to({ y: 0 }, TIP_MOVE.ms);
  }
  private stopTip(): void {
    Tween.removeTweens(this.$_tip);
    this.$_tip.visible = false;
    this.$_tip.y = 0;
  }
  enter(): void {
    const { entrance } = this;
    if (!entrance) return;
    if (OpenCVO.f_isOpenOne(entrance.rule, true) && (entrance.checkOpen?.() ?? true)) {
      Manager_T.$_view.f_show(entrance.view, null, ViewOpenType_T.$_GOTO);
    }
  }
  override f_clearData(): void {
    super.f_clearData();
    this.stopTip();
  }
  override f_dispose(): void {
    this.stopTip();
    super.f_dispose();
  }
}

const ladder = {
  reds: [RedId.CROSS_LADDER],
  view: ViewId.CROSS_PVP,
  rule: OpenCVO.$_CROSS_PVP,
  hidesRedWhileLocked: true,
};
const entrances: Readonly<Record<number, Entrance>> = {
  [PvpEntranceItem.$_ARENA]: {
    picture: 'kfyvy_img_jjc',
    view: ViewId.ARENA,
    rule: OpenCVO.$_ARENA,
    reds: [RedId.ARENA, RedId.ARENA_SHOP],
  },
  [PvpEntranceItem.$_KF1V1]: { ...ladder, picture: 'kfyvyzs_di_jfs', text: 'kuafu1v1IV21' },
  [PvpEntranceItem.$_KF1V1_2]: { ...ladder, picture: 'kfyvy_img_1v1', text: 'kuafu1v1IV22' },
  [PvpEntranceItem.$_KF1V1_WEEK]: {
    picture: 'kfyvyzs_di_gjs',
    text: 'kf1v1WeekIV1',
    reds: [RedId.CHAMPIONSHIP],
    view: ViewId.KF1V1_WEEK,
    rule: OpenCVO.$_CROSS_PVP,
    hidesRedWhileLocked: true,
  },
  [PvpEntranceItem.$_SHENGDIAN]: {
    picture: 'kfyvyzs_di_shengdian',
    text: 'kf1v1WeekIV65',
    reds: [RedId.SANCTUARY],
    view: ViewId.SANCTUARY,
    rule: OpenCVO.$_SHENGDIAN,
  },
  [PvpEntranceItem.$_TOP_TEAM]: {
    picture: 'kfyvy_img_zqxd',
    text: 'topTeamIV1',
    reds: [RedId.TEAM_CONTEST],
    view: ViewId.TOP_TEAM,
    rule: OpenCVO.$_TOP_TEAM,
    checkOpen: () => models.f_getTopTeam().f_actIsOpen(true),
  },
};
