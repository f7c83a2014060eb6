import type { GainLossVO } from '../../core/config/GainLossVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { tables } from '../../core/registry/tables';
import { SjjlConst } from '../../core/upcoming';
import { word } from '../../framework/LangManager_T';
import type { ItemEntry } from '../../items/icons/BaseDiamond';
import type { BattleModel } from '../flow/BattleModel';
import { SceneType } from '../flow/SceneType';

export type Gains = readonly ItemEntry[] | null | undefined;
export interface WinContent {
  gains?: Gains;
  /** Whether the player can go on to a next fight; other modes leave it to their hidden buttons. */
  hasNext?: boolean;
  /** In the place of rewards that come later, or never. */
  text?: string;
  /** The level of a sanctuary. */
  level?: number;
}

/** Groups of floors in which the tower is shown. */
const FLOORS = 3;

/** In their hours modes give more. */
const timed = (gains: readonly GainLossVO[], window?: number) =>
  models.find('f_getSjjl')?.f_changeGains(gains, window) ?? gains;

const checkPoint = (fight: BattleModel): WinContent => {
  const { $_gains: gains, $_canNextFight } = fight.f_checkPointData;
  return { gains, hasNext: $_canNextFight && !!GameManager.$_model.$_role?.$_nextBattleCheckPoint };
};
const betweenPlayers = (fight: BattleModel): WinContent => ({ gains: pairs(fight.f_arenaData.$_gains) });
const bossOfServer = (fight: BattleModel): WinContent => ({ gains: pairs(fight.f_vivoData.$_gains) });

/**
 * What the screen tells of a victory in each mode. What a mode has to hear of it is said here too, but not when the
 * player only watches his fight once more.
 */
const contents: Readonly<Record<number, ((fight: BattleModel, isAgain: boolean) => WinContent) | undefined>> = {
  [SceneType.$_CHECKPOINT]: checkPoint,
  [SceneType.$_GUIDE]: checkPoint,
  [SceneType.$_WUJIN]: (fight) => {
    const { id, $_gain: gains } = fight.f_dungeonData;
    const hasNext = tables.has('f_getDungeonTower') && !!GameManager.cvo.f_getDungeonTower().f_getCVO(id + 1);
    const dungeons = models.find('f_getDungeon');
    if (dungeons && hasNext && id % FLOORS === 0) dungeons.$_haveAnim = true;
    return { gains, hasNext };
  },
  [SceneType.$_DAILY_DUN]: (fight, isAgain) => {
    const { id, $_diff, $_gain } = fight.f_dailyDungeonData;
    if (!isAgain) controls.find('$_dungeon')?.f_dailyDunFinish(1, id, $_diff);
    return { gains: timed($_gain, SjjlConst.f_getFubenId(id)) };
  },
  [SceneType.$_ARENA]: betweenPlayers,
  [SceneType.$_GWARD]: betweenPlayers,
  [SceneType.$_GBOSS_PVP]: betweenPlayers,
  [SceneType.$_MOLONG_PVP]: betweenPlayers,
  [SceneType.$_VIVO_PVP]: betweenPlayers,
  [SceneType.$_KUAFU_1V1_WEEK]: betweenPlayers,
  [SceneType.$_KUAFU_1V1]: betweenPlayers,
  [SceneType.$_GPOINT]: betweenPlayers,
  [SceneType.$_GCOPY]: () => {
    const level = models.find('f_getGuildCopy')?.f_nowLv ?? 0;
    const row = tables.has('f_getGuildCopy') ? GameManager.cvo.f_getGuildCopy().f_getCvo(level) : undefined;
    return { gains: timed(row?.$_challengeReward ?? [], SjjlConst.$_ID_GCOPY) };
  },
  [SceneType.$_VIVO]: bossOfServer,
  [SceneType.$_GBOSS]: bossOfServer,
  [SceneType.$_GUILD_BATTLE]: bossOfServer,
  [SceneType.$_WAR_COLLEGE]: () => ({ gains: models.find('f_getWarCollege')?.$_fightAward }),
  [SceneType.$_NEWYEAR_BOSS]: (fight) => {
    const boss = models.find('f_getNewYearBoss');
    if (boss) boss.$_isInScene = false;
    return bossOfServer(fight);
  },
  [SceneType.$_SHENGDIAN]: (fight) => ({ gains: [], level: fight.f_shengDianData.$_level }),
  [SceneType.$_MAOXIAN]: () => ({ gains: models.find('f_getMaoXian')?.$_reward }),
  [SceneType.$_BABY_BOSS]: (fight) => ({ gains: pairs(fight.f_babyBossData.$_gains) }),
  [SceneType.$_SP_TREA]: (fight) => ({ gains: fight.f_spTreaData.$_reward }),
  [SceneType.$_HERO_TRIAL]: () => {
    const trial = models.find('f_getYxsl');
    return { gains: trial?.$_score ? trial.f_getAward() : null };
  },
  [SceneType.$_CAMP_DUN]: (fight) => ({ gains: timed(fight.f_campDunData.$_firstKill, SjjlConst.$_ID_CAMPDUN) }),
  [SceneType.$_NSHILIAN]: () => ({
    gains: models.find('f_getNShilianModel')?.$_gameOverRewards,
    hasNext: !isTrialOver(),
  }),
  [SceneType.$_SEAL_MONSTER]: () => ({
    hasNext: false,
    text: word('ffywIV27', models.find('f_getFyyw')?.$_hurtper ?? 0),
  }),
  [SceneType.$_SEAL_PEOPLE]: () => ({ text: word('ffywIV26') }),
  [SceneType.$_TOP_TEAM]: ({ $_isBattleWin }) => {
    const score = models.find('f_getTopTeam')?.f_teamScore ?? 0;
    const row = tables.has('f_getTopTeamPhase')
      ? GameManager.cvo.f_getTopTeamPhase().f_getInfoByScore(score)
      : undefined;
    return { gains: $_isBattleWin ? row?.$_challAward : row?.$_challFailAward };
  },
  [SceneType.$_GMING]: ({ $_isBattleWin }, isAgain) => {
    const mining = models.find('f_getGMing');
    if (!isAgain) mining?.f_battleEnd($_isBattleWin);
    const point = mining?.$_selectPointId ?? 0;
    const row = tables.has('f_getGMing') ? GameManager.cvo.f_getGMing().f_getCvo(point) : undefined;
    return { gains: $_isBattleWin ? row?.$_battleWinGain : row?.$_battleLoseGain };
  },
};

/** None for a mode whose rewards nobody knows. */
export function winContent(fight: BattleModel, isAgain: boolean): WinContent | undefined {
  return contents[fight.$_curType]?.(fight, isAgain);
}

/** The server has ended the run, the day has, or nobody is left of the team. */
export function isTrialOver(): boolean {
  const trial = models.find('f_getNShilianModel');
  return !!trial && (trial.$_battleEndBackState === 2 || trial.$_dayChanged || !trial.$_team.length);
}

function pairs(gains: readonly (readonly [item: number, count: number])[] | undefined): ItemEntry[] {
  return (gains ?? []).map(([item, count]) => [item, count]);
}
