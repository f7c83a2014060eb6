import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { PathInfo_T } from '../../framework/res/PathInfo_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { DateUtil_T } from '../../framework/util/DateUtil_T';
import { KeysObject } from '../../framework/util/KeysObject';
import { MaoXianConst } from '../../pve/adventure/MaoXianConst';
import type { MessageFlag } from '../config/ConditionConst';
import { GameConst } from '../config/GameConst';
import { OpenConst } from '../config/OpenConst';
import { GameManager } from '../GameManager';
import { serverSeconds } from '../net/serverTime';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { FloatMsg } from '../ui/FloatMsg';
import { ViewId } from '../ViewId';
import { LinkManage } from './LinkManage';

/**
 * What views need before they show, beyond their skins, in the fast mode and otherwise. Pictures lie with the feature's
 * art, ".sheet" is a sheet of big pictures, and names without an ending are effects.
 */
const preloads = new Map<number, { art: ArtPath; fast: string; full: string }>([
  [
    ViewId.ZHAOMU,
    {
      art: 'f_getZhaomuPath',
      fast: 'beijing_low.jpg',
      full: `beijing.jpg zhaomu_eff_new1 beijing2.jpg zhaomu_eff_new2 zhaomu_eff_4_2 zhaomu_eff_5_2
        beijing_star5.jpg beijing_star6.jpg fazhen_star5_1.png fazhen_star5_2.png beijing_star4.jpg fazhen_star4.png`,
    },
  ],
  [
    ViewId.DX_ZHAOMU,
    {
      art: 'f_getDxPath',
      fast: 'dxzm.sheet',
      full: `dxzm.sheet bg_1.jpg zhuozi.png eff_back0.png eff_back1.png eff_back2.png eff_back3.jpg
        dx_zhaomu_box dx_zhaomu_eff zhaomu_eff_4_2 zhaomu_eff_5_2 dx_eff_baoza dx_eff_ball`,
    },
  ],
  [
    ViewId.HERO2,
    {
      art: 'f_getHeroPath',
      fast: 'back1.jpg',
      full: 'back1.jpg juese_star_bg1 juese_star_bg2 juese_star_baoza juese_star_eff',
    },
  ],
  [
    ViewId.WAR_COLLEGE,
    {
      art: 'f_getWarCollege',
      fast: 'bg.jpg',
      full: 'bg.jpg bg1.png summon_blue.jpg summon_red.jpg zzxy_door_blue zzxy_door_red',
    },
  ],
  [
    ViewId.RANK,
    {
      art: 'f_getRankPath',
      fast: 'bg.jpg',
      full: 'bg.jpg banner.png banner01.png banner02.png banner03.png banner04.png banner05.png',
    },
  ],
]);
type ArtPath = 'f_getZhaomuPath' | 'f_getDxPath' | 'f_getHeroPath' | 'f_getWarCollege' | 'f_getRankPath';

/** The views whose closing also closes the panel of the home screen's bottom bar. */
const OVER_BOTTOM_PANEL: number[] = [ViewId.HERO, ViewId.AIM_TASK, ViewId.GUILD_CREATE, ViewId.BAG];

/**
 * Decides for every view that is asked for whether it may open now. Besides the unlock rules some views have rules of
 * their own: the scenes switch the scene instead, the adventure opens where the player stands in it, timed modes end.
 */
export class ModuleManager {
  /** The `HideConst` bits that a view hides. */
  readonly $_hideBitObj = new KeysObject<number, number>();
  readonly $_checkUpdScene = new KeysObject<number, number>();
  readonly $_showViewIds = new KeysObject<number, number>();
  readonly $_hideViewIds = new KeysObject<number, number>();

  f_addHide(view: number, ...bits: number[]): void {
    this.$_hideBitObj.f_put(
      view,
      bits.reduce((all, bit) => all | bit, 0),
    );
  }

  /** False: the view stays closed; the player has been told why, or something else has opened. */
  f_openCheck(view: number): boolean {
    const model = models;
    if (LinkManage.$_hubTabs?.isOver(view)) return refuse('dailyTaskIV7');
    switch (view) {
      case ViewId.CHONGZHI:
        return !GameConst.$_minGame_verify && this.f_isOpen(view, true);
      case ViewId.CITY_SCENE:
        return this.f_openMainView();
      case ViewId.FIELD_SCENE:
        return this.f_openYewaiView();
      case ViewId.IDLE_SCENE:
        return this.f_openHookView();
      case ViewId.TOWER:
        return this.f_openTowerView();
      case ViewId.MOLONG:
        return this.f_openMolongView();
      case ViewId.GUILD_SCENE:
      case ViewId.GUILD_ZD:
      case ViewId.GUILD_OTHER:
      case ViewId.GUILD_JS:
      case ViewId.GUILD_SKILL:
      case ViewId.GUILD_HY:
        return model.f_getGuild().f_openView(view, true);
      case ViewId.GWARD:
      case ViewId.GBOSS2:
        return model.f_getGuild().f_openView(view, false);
      case ViewId.DI_LAO:
        return this.f_openQXDL();
      case ViewId.MAO_XIAN_ENTER1: {
        const isOpen = this.f_isOpen(view, true);
        const { $_missionId, f_mission } = model.f_getMaoXian();
        const board = f_mission?.$_type === MaoXianConst.$_TYPE_CARD ? ViewId.MAO_XIAN2 : ViewId.MAO_XIAN;
        return $_missionId > 0 ? insteadOpen(board) : isOpen;
      }
      case ViewId.MAO_XIAN:
        return model.f_getMaoXian().$_missionId !== 0 || insteadOpen(ViewId.MAO_XIAN_ENTER1);
      case ViewId.FFTS:
        return !!model.f_getFufeits().f_isOpen();
      default:
        return this.f_isOpen(view, true);
    }
  }

  /** By the unlock rule of the view's function; a view without one is open. */
  f_isOpen(view: number, flag: MessageFlag = false): boolean {
    const id = OpenConst.f_getOpenIdByViewId(view);
    return !id || (GameManager.cvo.f_getOpen().f_getCVO(id)?.f_isOpen(flag) ?? true);
  }

  f_openMainView(): boolean {
    controls.map.f_showMain();
    return false;
  }
  f_openYewaiView(): boolean {
    controls.map.f_showYewai();
    return false;
  }
  /** The idle map, unless its scene shows already. */
  f_openHookView(): boolean {
    const model = models;
    const checkPoint = GameManager.cvo.f_getCheckPoint().f_getCVO(model.$_role?.$_curBattleCheckPoint ?? 0);
    if (checkPoint?.$_sceneID !== model.f_getScene().f_sceneId) controls.map.f_showOnHook(true);
    return false;
  }
  f_openTowerView(): boolean {
    return this.f_isOpen(ViewId.TOWER);
  }
  f_openMolongView(): boolean {
    const { $_endTs, $_isCanEnter } = models.f_getMolong();
    const left = $_endTs - serverSeconds();
    if (left <= 0) return refuse('molongkuIV48');
    return $_isCanEnter || refuse('molongkuIV14', DateUtil_T.f_formatStr(left, DateUtil_T.$_DD_HH_MM_SS));
  }
  f_openQXDL(): boolean {
    if (models.f_getDungeon().$_qxdlEndTime <= serverSeconds()) return refuse('dungeonIV35');
    return this.f_isOpen(ViewId.DI_LAO);
  }

  /** What must be loaded before the view shows, beyond its skin. */
  f_preloadPaths(view: number): PathInfo_T[] | undefined {
    if (view === ViewId.GWARD) {
      const scene = GameManager.cvo.f_getGward().f_labelObj.f_get(18)?.f_getNumber() ?? 0;
      return GameManager.cvo.f_getScene().f_getCVO(scene)?.f_getPreloadPath();
    }
    const preload = preloads.get(view);
    if (!preload) return undefined;
    const files = GameConst.$_isMobilWeb ? preload.fast : preload.full;
    return files.split(/\s+/).map((file) => {
      const path = GameManager.$_path;
      const [name, type] = file.split('.');
      if (!type) return path.f_getEffectPath(name);
      return type === 'sheet' ? path.f_getBigTexturePath(name) : path[preload.art](name, type);
    });
  }

  /** A view has opened or closed. */
  f_onViewShow(view: number, opened: boolean): void {
    if (GameManager.$_config.f_isTrace) {
      const { $_view, $_log } = Manager_T;
      const what = `${opened ? '打开' : '关闭'}界面, view_id:${view}, class: ${$_view.f_getViewClsName(view)}`;
      $_log.f_trace(LogType_T.$_INFO, `------ 已${what}, viewLevel:${$_view.f_getViewLevelName(view)}`);
    }
    const scene = models.f_getScene();
    scene.f_doDelayCheckScene();
    if (opened) return;
    if (OVER_BOTTOM_PANEL.includes(view)) models.f_getGame().$_home?.f_bottom?.f_closePanel();
    models.f_getGuide().f_checkShowMxGuide(false);
    scene.f_backToSceneDisevent();
    scene.f_backToSceneDisevent2();
  }
}
function refuse(key: string, ...args: unknown[]): false {
  FloatMsg.f_show(Manager_T.$_lang.f_getContent(key, ...args));
  return false;
}
function insteadOpen(view: number): false {
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
  return false;
}
