import { OpenCVO } from '../../core/config/OpenCVO';
import { ViewLinkCVO } from '../../core/config/ViewLinkCVO';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';
import { MaoXianConst } from '../../pve/adventure/MaoXianConst';
import { VivoConst } from '../../pve/worldboss/VivoConst';
import { GuideConst } from '../guide/GuideConst';
import { RedId } from '../red/RedId';

/** A game mode that has an entrance. */
export interface Mode {
  /** Id of the screen to open, or a function to call instead. */
  target: number | (() => void);
  /** Id of the unlock rule. Omitted if the mode is always open or has an `isOpen` function. */
  rule?: number;
  /** Replaces `rule`. If the mode is locked and `showsReason` is true, it also shows the player why. */
  isOpen?(showsReason: boolean): boolean;
  /** True if the entrance looks open even while the mode is locked. A tap then tells the player why it is locked. */
  isOpenInList?: true;
  /**
   * By default, the entrance shows `$_des` while the mode is open, and `$_des1` while it is locked. 'open' leaves out
   * `$_des1`; 'none' leaves out both.
   */
  text?: 'open' | 'none';
  /** The entrance has a red dot while one of these is on, or while the function returns true. */
  reds?: readonly number[] | (() => boolean);
  /** Type of the guide step that asks the player to tap this entrance. */
  guide?: number;
}

function openScreen(view: number): void {
  Manager_T.$_view.f_show(view, null, ViewOpenType_T.$_GOTO);
}
const followLink = (link: number) => () => {
  ViewLinkCVO.f_gotoTo(link);
};
const worldBossRed = (type: number) => () => {
  const boss = models.f_getVivo();
  return (boss.f_isCombatRed(type) && boss.f_isGuanzhuRed(type)) || boss.f_isBossGainRed(type);
};

/** Continues the current adventure. If there is none, opens the list of missions. */
function openAdventure(): void {
  const mission = models.f_getMaoXian().$_missionId;
  if (mission <= 0) {
    openScreen(ViewId.MAO_XIAN_ENTER1);
    return;
  }
  const row = GameManager.cvo.f_getMaoXianMission().f_getCVO(mission);
  openScreen(row?.$_type === MaoXianConst.$_TYPE_CARD ? ViewId.MAO_XIAN2 : ViewId.MAO_XIAN);
}
function openCollege(): void {
  if (models.f_getWarCollege().f_getLeftTime() <= 0) FloatMsg.f_show(word('zzxyIV14'));
  openScreen(ViewId.WAR_COLLEGE);
}
/** Opens the map of the strongholds. During a contest, players who cannot join it only see a message. */
function openStrongholds(): void {
  const strongholds = models.f_getGPoint();
  if (strongholds.f_getEndTimeSeconds() <= 0) FloatMsg.f_show(word('gPointIV21', word('gPointIV22')));
  else if (!strongholds.$_canJoin) {
    FloatMsg.f_show(word('gPointIV42'));
    return;
  }
  openScreen(ViewId.G_POINT);
}

/** Returns whether the mode is open. If it is locked and `showsReason` is true, also shows the player why. */
export function isOpen({ rule, isOpen: check }: Mode, showsReason = false): boolean {
  return check ? check(showsReason) : !rule || OpenCVO.f_isOpenOne(rule, showsReason);
}
export function isRed(mode: Mode): boolean {
  if (!mode.isOpenInList && !isOpen(mode)) return false;
  const { reds = [] } = mode;
  return typeof reds === 'function' ? reds() : reds.some((id) => models.red.f_isRed(id));
}

export function open({ target }: Mode): void {
  if (typeof target === 'function') target();
  else openScreen(target);
}

/** Id of the dream boss in `modes`. */
export const DREAM_BOSS = 10;

/** All game modes by the id of their entrance (`FubenEnterCVO`). */
export const modes: Readonly<Record<number, Mode | undefined>> = {
  // Adventure, endless trial, war college, camp dungeon
  1: { rule: OpenCVO.$_MXWF, reds: [RedId.ADVENTURE], target: openAdventure },
  2: { rule: OpenCVO.$_WUJIN_SHILIAN, reds: [RedId.TRIAL], target: ViewId.N_SHILIAN_MAIN },
  3: { rule: OpenCVO.$_WarCollege, reds: [RedId.WAR_COLLEGE], target: openCollege },
  4: { rule: OpenCVO.$_CAMP_DUN, reds: [RedId.CAMP_DUNGEON], target: ViewId.CAMP_DUN_SELECT },
  // Guild war, strongholds
  5: { rule: OpenCVO.$_GUILD_BATTLE, text: 'open', reds: [RedId.GUILD_WAR], target: ViewId.GUILD_BATTLE_MAIN },
  6: { rule: OpenCVO.$_GPOINT, text: 'open', reds: [RedId.STRONGHOLDS], target: openStrongholds },
  // Camp stamps, astrolabe
  7: { rule: OpenCVO.$_CAMP_STAMP, reds: [RedId.CAMP_STAMPS], target: ViewId.CAMP_STAMP },
  8: { rule: OpenCVO.$_STAR_PLATE, reds: [RedId.ASTROLABE], target: ViewId.STAR_PLATE },
  // Guild guard
  9: { rule: OpenCVO.$_GWARD_VIEW, reds: [RedId.GUILD_GUARD], target: ViewId.GWARD },
  [DREAM_BOSS]: { rule: OpenCVO.$_SXMJ, reds: [RedId.DREAM_BOSS], target: ViewId.SXMJ_MAIN },
  // Guild skills and technology
  11: { reds: [RedId.GUILD_SKILLS], target: ViewId.GUILD_SKILL },
  12: { rule: OpenCVO.$_GSCIENCE, reds: [RedId.GUILD_TECHNOLOGY], target: ViewId.G_SCIENCE },
  // World bosses, seal map
  13: {
    rule: OpenCVO.$_VIVO,
    reds: worldBossRed(VivoConst.$_TYPE_NORMAL),
    target: followLink(2700),
    guide: GuideConst.$_TYPE_VIVO_COMBAT,
  },
  14: { rule: OpenCVO.VIP_BOSS, reds: worldBossRed(VivoConst.$_TYPE_VIP), target: followLink(2701) },
  15: { rule: OpenCVO.$_FYYW, reds: [RedId.SEAL_MAP, RedId.SEAL_MAP_TIP], target: followLink(12401) },
  // Mines, escort
  16: {
    isOpenInList: true,
    isOpen: (showsReason) => models.f_getGMing().f_isOpen(showsReason),
    reds: [RedId.GUILD_MINES],
    target: ViewId.G_MING_MAP,
  },
  17: { rule: OpenCVO.$_GTRADE, isOpenInList: true, text: 'none', target: ViewId.G_TRADE },
};
