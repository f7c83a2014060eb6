import { OpenCVO } from '../../core/config/OpenCVO';
import type { TimeRuleVO } from '../../core/config/TimeRuleVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { TitleActivityConst, XyndConst } from '../../core/upcoming';
import { DailyActivityId } from './IconConst';
import type { DailyActivityCVO } from './tables';

/** What is otherwise with the icon of one activity. */
interface Special {
  /** Timed ones: the activity knows when to show; also its unlock rule must be open, unless it is `isFree` of that. */
  show?(row: DailyActivityCVO): boolean | undefined;
  isFree?: boolean;
  /** It shows: its time and its marks are to be renewed. */
  shown?(): void;
  /** Timed ones that go by the state that the server tells: shows in any but the ended one, without a look at its time. */
  whileOpen?(): boolean;
  /** Functions: runs before it is looked at. */
  refresh?(): void;
  /** The seconds that are left, where the activity counts them. */
  countdown?(): number;
  /** The picture, where it changes with the activity; none while that has none. */
  image?(row: DailyActivityCVO): string | null;
}

const Id = DailyActivityId;
/** The server is young for a week. */
const YOUNG_DAYS = 7;
const always = () => true;
const picture = (name: string | undefined): string | null => (name ? `${name}_png` : null);
const { $_actIndex0, $_actIndex1 } = TitleActivityConst;

/** The activity that is open in a place of the themes, 0 for none. */
const themeAt = (place: number) => models.find('f_getTitAct')?.f_checkisActid(place) ?? 0;
const themePicture = (place: number) => () =>
  picture(GameManager.cvo.f_getDailyActivity().f_getTitleActivityInfo(themeAt(place))?.$_icon);
/** Of the first open activity of a model, from its table. */
function firstPicture(open: readonly number[] | undefined, find: (id: number) => string | undefined): string | null {
  const [first] = open ?? [];
  return first === undefined ? null : picture(find(first));
}

export const specials: Readonly<Record<number, Special | undefined>> = {
  [Id.$_CHAOZHISHOUCHONG]: { whileOpen: always },
  [Id.$_SEVEN_LOGIN]: { whileOpen: always },
  [Id.$_FUND_VIP]: { whileOpen: always },
  [Id.$_GUILD_RED_PACKET]: { whileOpen: () => !!models.find('f_getGuild')?.f_redPackectRed },
  [Id.$_ACTIVITY]: {
    refresh: () => models.find('f_getGuajiwanfa')?.f_checkRed(),
    show: always,
    image: ({ f_icon }) => {
      const { f_serverOpenDays } = GameManager.$_model.f_getLogin().$_serverTimeInfo;
      return f_serverOpenDays > YOUNG_DAYS ? f_icon : 'main_icon_7_0_png';
    },
  },
  [Id.$_DAILY_CHARGE]: {
    show: () => models.find('f_getDailySecKill')?.f_showIcon(),
    image: () =>
      firstPicture(
        models.find('f_getDailySecKill')?.f_getActIDArr(),
        (id) => GameManager.cvo.f_getDailySeckill().f_getresInfo(id)?.$_mainicon,
      ) ?? 'main_icon_17_png',
  },
  [Id.$_LUCKYTABLE]: { show: () => models.find('f_getLuckyTable')?.f_isOpen() },
  [Id.$_XJHL]: {
    isFree: true,
    show: () => models.find('f_getXjhl')?.f_isOpen(),
    image: () =>
      firstPicture(
        models.find('f_getXjhl')?.f_getActIDArr(),
        (id) => GameManager.cvo.f_getXJHL().f_getInfo(id)?.[0]?.$_mainicon,
      ),
  },
  [Id.$_BRAVE]: {
    isFree: true,
    show: ({ $_openId }) => OpenCVO.f_isOpenOne($_openId),
    image: () => 'main_icon_25_png',
  },
  [Id.$_GUIZU]: { show: () => models.find('f_getTequan')?.f_isShow() },
  [Id.$_KNIGHT_ACT]: {
    show: (row) => GameManager.$_model.f_getKnightAct().f_showIcon() && row.f_countdown >= 1,
    countdown: () => GameManager.$_model.f_getKnightAct().$_info?.f_getLeftTime() ?? 0,
    image: () => {
      const round = GameManager.$_model.f_getKnightAct().$_info?.$_round;
      return (round !== undefined && GameManager.cvo.f_getKnightAct().f_getInfo(round)?.$_iconRes) || null;
    },
  },
  [Id.$_TITLE_ACTIVITY]: {
    show: () => themeAt($_actIndex0) > 0,
    shown() {
      models.find('f_getTitAct')?.f_setTimeText();
      models.find('f_getTitAct')?.f_setNew();
    },
    image: themePicture($_actIndex0),
  },
  [Id.$_TITLE_ACTIVITY2]: {
    show: () => themeAt($_actIndex1) > 0,
    shown() {
      models.find('f_getTitAct')?.f_setTimeText1();
      models.find('f_getTitAct')?.f_setNew1();
    },
    image: themePicture($_actIndex1),
  },
  [Id.$_LCHL]: { show: () => models.find('f_getLianchl')?.f_isOpen() },
  [Id.$_BABYBOSS]: {
    isFree: true,
    show: () => models.find('f_getBabyBossModel')?.f_isShowIcon(),
    image: () => models.find('f_getBabyBossModel')?.f_iconSource() ?? null,
  },
  [Id.$_BABYBOSS_CREATE]: {
    isFree: true,
    show: () => models.find('f_getBabyBossModel')?.f_isShowCreateIcon(),
    image: () => models.find('f_getBabyBossModel')?.f_createIconSource() ?? null,
  },
  [Id.$_ZHOUKA]: {
    isFree: true,
    show: () => models.find('f_getZhouka')?.f_isOpen(),
    shown: () => models.find('f_getZhouka')?.f_setTimeText(),
  },
  [Id.$_PAYTABLE]: {
    isFree: true,
    show: () => models.find('f_getPaytable')?.f_isOpen(),
    image: () =>
      tables.has('f_getZhuanPan') ? picture(GameManager.cvo.f_getZhuanPan().f_getPaytableInfo(1)?.$_icon) : null,
  },
  [Id.$_LOST_TREASURE]: {
    isFree: true,
    show: () => models.find('f_getLostTreasure')?.f_isOpen(),
    countdown: () => secondsLeft(models.find('f_getLostTreasure')?.f_getOpenCvo()?.$_timeRule),
  },
  [Id.$_NIUCDAN]: {
    show: () => (models.find('f_getXynd')?.f_checkisActid(XyndConst.$_VIEWINDEX0) ?? 0) > 0,
    image: () =>
      firstPicture(
        models.find('f_getXynd')?.f_getActIDArr(),
        (id) => GameManager.cvo.f_getXynd().f_getSinglyInfo(id)?.$_mainicon,
      ),
  },
  [Id.$_TITLE_RANK_ACTIVITY]: {
    show: () => !!models.find('f_getactrank')?.f_getActIDArr().length,
    shown() {
      models.find('f_getactrank')?.f_setNew();
      models.find('f_getactrank')?.f_setTimeText();
    },
    image: () =>
      firstPicture(
        models.find('f_getactrank')?.f_getActIDArr(),
        (id) => GameManager.cvo.f_getDailyActivity().f_getTitleRankActivityInfo(id)?.$_icon,
      ),
  },
  [Id.$_QUANMING_CROSS]: {
    show: () => models.find('f_getQuanMingCross')?.f_isOpen(),
    shown: () => models.find('f_getQuanMingCross')?.f_setTimeText(),
    image: (row) => {
      const race = models.find('f_getQuanMingCross');
      const first = race?.$_info.length ? race.f_selectIdandTime()?.$_actid : undefined;
      if (first === undefined) return row.f_icon;
      return picture(GameManager.cvo.f_getQuanMingCross().f_getActRes(first)?.$_mainicon);
    },
  },
  [Id.$_ZXJL]: {
    show: () => models.find('f_getZxjl')?.f_isOpen(),
    shown: () => models.find('f_getZxjl')?.f_setTimeText(),
    image: () =>
      firstPicture(
        models.find('f_getZxjl')?.f_getActIDArr(),
        (id) => GameManager.cvo.f_getZxjl().f_getSinglyInfo(id)?.$_mainicon,
      ),
  },
  [Id.$_SJJL]: {
    isFree: true,
    show: () => models.find('f_getSjjl')?.f_isOpen(),
    shown: () => models.find('f_getSjjl')?.f_setTimeText(),
  },
  [Id.$_NEW_SEVEN_TARGET]: {
    isFree: true,
    show: () => !!GameManager.$_model.f_getNewSevenTarget().f_getActIDArr().length,
    shown: () => GameManager.$_model.f_getNewSevenTarget().f_setTimeText(),
    image: () =>
      firstPicture(
        GameManager.$_model.f_getNewSevenTarget().f_getActIDArr(),
        (id) => GameManager.cvo.f_getNewSevenTarget().f_getSinglyresCVO(id)?.$_mainicon,
      ),
  },
};

/** Rules of dates end at milliseconds, those of server days at seconds. */
function secondsLeft(rule: TimeRuleVO | undefined): number {
  const end = rule?.f_getEndTime();
  if (!rule || !end) return 0;
  const seconds = rule.$_type === 'date' ? end / 1000 : end;
  return Math.max(0, Math.floor(seconds - GameManager.$_model.f_getLogin().$_serverTimeInfo.f_serverSecond));
}
