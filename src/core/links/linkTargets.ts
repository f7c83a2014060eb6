import { Manager_T } from '../../framework/Manager_T';
import type { ViewOpenType } from '../../framework/ui/ViewConst';
import { GameManager } from '../GameManager';
import { ViewId } from '../ViewId';
import { LinkType as Link } from './LinkType';

type Args = (string | number)[];
/** The number of a view, which is shown with the link's parameters, or what else the link does with them. */
type Target = number | ((args: Args, type: ViewOpenType) => void);

/** The views of the activity hubs, from hub 1 on. */
const HUBS = [
  ViewId.ACTIVITY,
  ViewId.QIANDAO,
  ViewId.FUND_VIP_ACT,
  ViewId.CHONGZHI,
  ViewId.ACTIVITY_TITLE,
  ViewId.RICHANG_FUBEN,
  ViewId.ACTIVITY_TITLE_RANK,
  ViewId.ACTIVITY_TITLE2,
  ViewId.QUAN_MING_CROSS,
];

/** The hub to which the tables give a tab, 0 for none. */
export function hubOfTab(id: number): number {
  const row = GameManager.cvo.f_getViewIndex().f_getInfo(id);
  return row ? HUBS[row.$_belongView - 1] : 0;
}

/** Asked for a locked view, the view manager would already close the one that the player is on. */
function show(view: number, args: Args, type: ViewOpenType): void {
  if (GameManager.$_module.f_openCheck(view)) Manager_T.$_view.f_show(view, args.length ? args : null, type);
}
/** A hub at the tab that the link names, else at one that needs attention. */
function hub(id: number): Target {
  const view = HUBS[id - 1];
  return (args, type) => {
    if (args.length) show(view, args, type);
    else if (GameManager.$_module.f_openCheck(view)) GameManager.$_link.f_openPanelIndex(view, id, type);
  };
}
/** One tab, in its hub. */
function tab(id: number): Target {
  return (args, type) => {
    const view = hubOfTab(id);
    if (view) show(view, [id, ...args], type);
  };
}
function goalTab(id: number): Target {
  return (_args, type) => show(ViewId.AIM_TASK, [id], type);
}
/** The bare scene, without the views that lie over it. */
function scene(view: number): Target {
  return (_args, type) => {
    Manager_T.$_view.f_hideAll();
    Manager_T.$_view.f_show(view, null, type);
  };
}

/** Where each kind of link leads. */
const targets: Record<Exclude<Link, typeof Link.$_VIEW_LINK>, Target> = {
  [Link.$_HOME_VIEW]: scene(ViewId.CITY_SCENE),
  [Link.$_BAG_PANEL]: ViewId.BAG,
  [Link.$_ZHAOMU_VIEW]: ViewId.ZHAOMU,
  [Link.$_HERO_VIEW]: ViewId.HERO,
  [Link.$_EQM_VIEW]: ViewId.EQM,
  [Link.$_HUISHOU_PANEL]: ViewId.HUISHOU,
  [Link.$_SHOP_ITEM_PANEL]: ViewId.SHOP,
  [Link.$_QIANDAO_PANEL]: hub(2),
  [Link.$_GUILD_SCENE]: ViewId.GUILD_SCENE,
  [Link.$_GUILD_ZD_PANEL]: ViewId.GUILD_ZD,
  [Link.$_GUILD_JS_PANEL]: ViewId.GUILD_JS,
  [Link.$_GUILD_SKILL_PANEL]: ViewId.GUILD_SKILL,
  [Link.$_GUILD_HUOYUE_PANEL]: ViewId.GUILD_HY,
  [Link.$_GUILD_BOSS]: ViewId.GBOSS2,
  [Link.$_YEWAI_SCENE]: scene(ViewId.FIELD_SCENE),
  [Link.$_TOWER_VIEW]: ViewId.TOWER,
  [Link.$_ARENA_VIEW]: ViewId.ARENA,
  [Link.$_RANK]: ViewId.RANK,
  [Link.$_GWARD_VIEW]: ViewId.GWARD,
  [Link.$_SHENWEN]: ViewId.SHENWEN_MAIN,
  [Link.$_FRIEND]: ViewId.FRIENDS,
  [Link.$_DAILYTASK]: ViewId.DAILY_ACT,
  // Where the boss is challenged, if the player may.
  [Link.$_BATTLE_BOSS]: scene(ViewId.IDLE_SCENE),
  [Link.$_DAILY_DUN]: hub(6),
  [Link.$_VIVO]: ViewId.VIVO2,
  [Link.$_XIANSHI_ACTIVITY]: hub(1),
  [Link.$_YONGZHE]: ViewId.YONGZHE,
  [Link.$_MOLONG]: ViewId.MOLONG,
  [Link.$_CHONGZHI]: hub(4),
  [Link.$_REWARD_TASK]: ViewId.REWARD_TASK,
  [Link.$_MXWF]: ViewId.MAO_XIAN_ENTER1,
  [Link.$_CHAOZHI_SHOUCHONG]: ViewId.CHAOZHISHOUCHONG,
  [Link.$_SHENGDIAN]: ViewId.SANCTUARY,
  [Link.$_DILAO]: ViewId.DI_LAO,
  [Link.$_HOOK_SCENE]: scene(ViewId.IDLE_SCENE),
  [Link.$_MXWF_SHOP]: ViewId.MAO_XIAN_SHOP1,
  [Link.$_GONGNENG_YUGAO]: ViewId.GONGNENG_YUGAO,
  [Link.$_MUBIOA]: ViewId.NEW_SEVEN_TARGET,
  [Link.$_SETTING]: ViewId.CONFIG,
  [Link.$_RENAME]: ViewId.CONFIG_RENAME,
  [Link.$_NEW_YEAR_ACT]: tab(117),
  [Link.$_QIANGGOU]: tab(2),
  [Link.$_SEVEN_LOGIN]: ViewId.SEVEN_LOGIN,
  [Link.$_HERO_BOOK]: ViewId.HERO_BOOK,
  [Link.$_DAILY_CHARGE]: ViewId.DAILY_CHARGE,
  [Link.$_DX_ZHAOMU]: ViewId.DX_ZHAOMU,
  [Link.$_DRESS]: ViewId.DRESS,
  [Link.$_HERO_HOUSE]: ViewId.HERO_HOUSE,
  [Link.$_TUIJIAN_TEAM]: ViewId.TUIJIAN_TEAM,
  [Link.$_PVP_ENTRANCE]: ViewId.PVP_ENTRANCE,
  [Link.$_CROSS_PVP]: ViewId.CROSS_PVP,
  [Link.$_FUND_VIP]: hub(3),
  [Link.$_GUILD_COPY]: ViewId.GUILD_COPY,
  [Link.$_FUND_VIP_128]: tab(27),
  [Link.$_FUND_VIP_328]: tab(29),
  [Link.$_GUILD_BATTLE]: ViewId.GUILD_BATTLE_MAIN,
  [Link.$_GUILD_HELP]: ViewId.GUILD_HELP,
  [Link.$_KF1V1ZS_PANEL]: ViewId.KF1V1_WEEK,
  [Link.$_SHENWEN_COMPOSE]: ViewId.SHENWEN_COMPOSE,
  [Link.$_JINGLING]: ViewId.JING_LING,
  [Link.$_JINGLING_BOOK]: ViewId.JING_LING_BOOK,
  [Link.$_LUCKYTABLE]: ViewId.LUCKY_TABLE,
  [Link.$_XJHL]: ViewId.XJHL,
  [Link.$_BRAVE_PANEL]: ViewId.BRAVE,
  [Link.$_WAR_COLLEGE]: ViewId.WAR_COLLEGE,
  [Link.$_JYZH]: tab(37),
  [Link.$_CHAT]: ViewId.CHAT,
  [Link.$_AIM_TASK]: ViewId.AIM_TASK,
  [Link.$_KNIGHT_ACT]: ViewId.KNIGHT_ACT,
  [Link.$_CHECK_POINT_TEM]: ViewId.CHECK_POINT_TASK,
  [Link.$_XSTH]: tab(45),
  [Link.$_SP_TREA]: ViewId.SPIRIT_TREASURE,
  [Link.$_TITLE_ACTIVITY]: hub(5),
  [Link.$_TITLE_ACTIVITY2]: hub(8),
  [Link.$_LCHL]: ViewId.LIANCHL,
  [Link.$_GUILD_DETAIL]: ViewId.GUILD_DETAIL_TIP,
  [Link.$_CAMP_DUN]: ViewId.CAMP_DUN_SELECT,
  [Link.$_CAMP_STAMP]: ViewId.CAMP_STAMP,
  // The two tabs of the goal panel that show the artifacts.
  [Link.$_GOD_ACTIVE]: goalTab(2),
  [Link.$_GOD_LING]: goalTab(3),
  [Link.$_NSHILIAN]: ViewId.N_SHILIAN_MAIN,
  [Link.$_FUBEN_ENTER]: ViewId.FUBEN_ENTER,
  [Link.$_GPOINT_ENTER]: ViewId.GUILD_ENTER,
  [Link.$_GPOINT]: ViewId.G_POINT,
  [Link.$_ZHOUKA]: ViewId.ZHOUKA_PANEL,
  [Link.$_STAR_PLATE]: ViewId.STAR_PLATE,
  [Link.$_PAY_TABLE]: ViewId.PAY_TABLE,
  [Link.$_TRI_SHOP]: ViewId.TRI_SHOP,
  [Link.$_STAR_ENTER]: ViewId.STAR_PLATE_ENTER,
  [Link.$_MAIL]: ViewId.MAIL,
  [Link.$_ACT_NOTICE]: ViewId.ACT_NOTICE,
  [Link.$_LOST_TREASURE]: ViewId.LOST_TREASURE,
  [Link.$_BABYBOSS]: hub(1),
  [Link.$_BABYBOSS_CREATE]: ViewId.BABY_BOSS_CREATE,
  [Link.$_ACT_PUSH]: ViewId.ACT_PUSH,
  [Link.$_DUOXUAN_LIBAO]: ViewId.DXLB,
  [Link.$_EXPIRE_TEQUAN]: ViewId.TEQUAN_TIPS,
  [Link.$_EXPIRE_YUEKA]: ViewId.YUEKA_TIPS,
  [Link.$_TITLE_RANK_ACTIVITY]: hub(7),
  [Link.$_PET_DRESS]: ViewId.IDLE_PETS,
  [Link.$_PAIMAI]: ViewId.PAIMAI,
  [Link.$_HERO_SANTA]: ViewId.HERO_SANTA_MAIN,
  [Link.$_GSCIENCE_ENTERVIEW]: ViewId.G_SCIENCE_ENTER,
  [Link.$_BOSS_FUBEN_ENTER]: ViewId.BOSS_FUBEN_ENTER,
  [Link.$_FYYW]: ViewId.FYYW_MAP,
  [Link.$_CROSS_QUANMING]: hub(9),
  [Link.$_ZXJL]: ViewId.ZXJL,
  [Link.$_SJJL]: ViewId.SJJL,
  [Link.$_TOP_TEAM]: ViewId.TOP_TEAM,
  [Link.$_KFWK]: ViewId.G_MING_MAP,
  [Link.$_NEW_SEVEN_TARGET]: ViewId.NEW_SEVEN_TARGET,
};

/** False for a kind that leads nowhere. */
export function openTarget(kind: number, args: Args, type: ViewOpenType): boolean {
  const target = targets[kind as keyof typeof targets];
  if (target === undefined) return false;
  if (typeof target === 'function') target(args, type);
  else show(target, args, type);
  return true;
}
export const hasTarget = (kind: number): boolean => kind in targets;
