import { type EngineEvent, type KeyPress, keys } from '../../engine';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ResourceGCType_T } from '../../framework/res/ResourceGCType_T';
import type { OpenView } from '../../framework/ui/ViewManager_T';
import { ItemRenderer_TT } from '../../framework/ui/widgets/lists/ItemRenderer_TT';
import type { HeroView } from '../../hero/screens/views/HeroView';
import { GameConst } from '../config/GameConst';
import { GameManager } from '../GameManager';
import { open } from '../links/open';
import { controls } from '../registry/controls';
import { models } from '../registry/models';
import { ViewId } from '../ViewId';
import { GM } from './GM';
import { KeyCodes as Key } from './KeyCodes';

type Actions = Readonly<Partial<Record<number, () => void>>>;

/** Tab of the second VIP fund: `ActivityConst.$_ZUNXIANG1`. */
const SECOND_VIP_FUND = 29;

/** Keys that switch logs and test modes. They only work together with Shift. */
const switches: Actions = {
  [Key.NUM_1]: () => toggle(controls.$_battle, '$_isTraceBattle', '战斗日志'),
  [Key.NUM_2]: () => toggle(controls.$_battle, '$_isTraceSkill', '战斗技能日志'),
  [Key.NUM_3]: () => toggle(controls.$_battle, '$_isTraceBuff', '战斗buff日志'),
  [Key.NUM_4]: () => toggle(models.f_getBattle(), '$_isPH', 'PVP伤害加成，伤害减免计算'),
  [Key.NUM_5]: () => toggle(Config, 'isBattleLog', '战报'),
  [Key.NUM_6]: () => controls.$_chat.f_showSysNotice(`${Math.random()}`),
  [Key.A]: () => {
    const isFast = toggle(Config, 'isGcFast', '低配置资源');
    ResourceGCType_T.$_isGcFast = isFast;
    GameConst.$_isMobilWeb = isFast;
  },
  [Key.B]: () => toggle(ItemRenderer_TT, '$_traceCount', ' ItemRenderer_TT 计数'),
};

/** Keys that open views and effects that are hard to reach otherwise. They only work while a role is in the game. */
const actions: Actions = {
  [Key.ESC]: () => {
    if (models.$_role) GM.f_instance.f_switch();
  },
  [Key.NUM_9]: () => GM.f_instance.$_controller.f_gmList(),
  [Key.A]: () => {
    Manager_T.$_view.f_hideAll();
    controls.map.f_showMain(true);
  },
  [Key.B]: () => {
    Manager_T.$_view.f_hideAll();
    controls.map.f_showOnHook(true);
  },
  [Key.C]: () => show(ViewId.FIELD_SCENE),
  [Key.D]: () => {
    const { $_view } = Manager_T;
    show(ViewId.SHARE_GUIDE);
    for (const hero of [ViewId.HERO, ViewId.HERO2]) $_view.f_getView<HeroView>(hero)?.f_showStarUpEff();
    $_view.f_hide(ViewId.MAO_XIAN2);
  },
  [Key.E]: () => GameManager.$_platform.f_exportCreate(),
  [Key.F]: () => show(ViewId.GM_NOTICE)?.f_setData?.('title', 'content'),
  [Key.G]: () => show(ViewId.FUND_VIP_ACT)?.f_setData?.(SECOND_VIP_FUND, 0),
  [Key.H]: () => show(ViewId.DX_ZHAOMU),
  [Key.I]: () => show(ViewId.VIVO2),
  [Key.J]: () => show(ViewId.HERO_SANTA_MAIN),
  [Key.K]: () => models.f_getGongnengYugao().f_openTest(11),
  [Key.L]: () => models.f_getGongnengYugao().f_openTest(12),
  [Key.M]: () => models.f_getGongnengYugao().f_openTest(13),
  [Key.N]: () => show(ViewId.TOP_TEAM_GOD),
  [Key.O]: () => show(ViewId.TOP_TEAM),
  [Key.P]: () => models.f_getBattle().f_skipEnd(),
  [Key.Q]: () => show(ViewId.G_MING_MAP),
  [Key.R]: () => show(ViewId.STAR_PLATE),
  [Key.T]: () => show(ViewId.ZHOUKA_PANEL),
  [Key.V]: () => Manager_T.$_pool.log(),
  [Key.W]: () => show(ViewId.JING_LING)?.f_setData?.(),
  [Key.Z]: () => show(ViewId.AIM_TASK_GUIDE_TEST),
};

/** Keyboard shortcuts for developers. They run when the key is released, unless the player is typing a text. */
export class KeyManager extends Key {
  /** Codes of the keys that are pressed. */
  readonly KH = new Set<number>();

  constructor() {
    super();
    GM.f_instance = new GM();
    keys.on('keyDown', this.f_onKeyDown, this);
    keys.on('keyUp', this.f_onKeyUp, this);
  }

  f_onKeyDown(e: EngineEvent): void {
    this.KH.add((e.data as KeyPress).keyCode);
  }
  f_onKeyUp(e: EngineEvent): void {
    const { keyCode, shift, fromInput } = e.data as KeyPress;
    this.KH.delete(keyCode);
    if (fromInput || (GM.f_instance.$_view && keyCode !== Key.ESC)) return;
    if (shift) switches[keyCode]?.();
    else if (models.f_getLogin().$_isLogin) actions[keyCode]?.();
    else this.backToLogin(keyCode);
  }

  /**
   * On the role creation screen, any key returns to the login screen. On the login screen, Esc shows a field for the
   * name of the account, which replaces the channel's login.
   */
  private backToLogin(keyCode: number): void {
    const { $_view } = Manager_T;
    if ($_view.f_isOpenning(ViewId.CREATE_ROLE)) {
      $_view.f_hide(ViewId.CREATE_ROLE);
      open(ViewId.LOGIN, Config.sdkLogin);
    }
    GM.f_instance.f_close();
    if (keyCode === Key.ESC) $_view.f_getView<OpenView & { f_showDebug(): void }>(ViewId.LOGIN)?.f_showDebug();
  }
}

function show(view: number): OpenView | undefined {
  return Manager_T.$_view.f_show(view);
}

/** Inverts a flag and logs its new state. */
function toggle<K extends string>(target: { [name in K]?: boolean }, name: K, label: string): boolean {
  const isOn = !target[name];
  target[name] = isOn;
  Manager_T.$_log.f_trace(LogType_T.$_INFO, isOn ? '开启' : '关闭', label);
  return isOn;
}
