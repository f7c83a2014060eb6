import { protectText, unprotectText } from '../../engine';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { EventFunManager } from '../../framework/EventFunManager';
import { holdings } from '../../framework/holdings';
import { AttrType } from '../../hero/attributes/AttrType';
import { ExportConst } from '../../platform/PlatformConst';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { playSound } from '../resources/playSound';
import { GameUtil } from './GameUtil';
import { RoleEvent } from './RoleEvent';

/**
 * The amounts of the role, such as money and experience. `RoleInfo` has an accessor for each of them. Beside it stands
 * the event that is raised when the amount is set and, for most, the attribute id by which the server updates it.
 */
export const amounts = {
  f_gold: [RoleEvent.$_UPDATE_GOLD, AttrType.$_GOLD],
  f_goldBind: [RoleEvent.$_UPDATE_GOLD_BIND],
  f_coin: [RoleEvent.$_UPDATE_COIN, AttrType.$_COIN],
  exp: [RoleEvent.$_UPDATE_EXP, AttrType.EXP],
  f_fight: [RoleEvent.$_UPDATE_FIGHT, AttrType.$_FIGHT],
  f_vipLevel: [RoleEvent.$_UPDATE_VIP, AttrType.$_VIP_LEV],
  f_battleCnt: [RoleEvent.$_UPDATE_BATTLE_CNT, AttrType.$_BATTLE_COUNT],
  f_assistCnt: [RoleEvent.$_UPDATE_ASSIST_CNT, AttrType.$_ASSIST_COUNT],
  f_qingbao: [RoleEvent.$_UPDATE_QINGBAO, AttrType.$_QINGBAO],
  f_soul: [RoleEvent.$_UPDATE_SOUL, AttrType.$_SOUL],
  f_iron: [RoleEvent.$_UPDATE_IRON, AttrType.$_IRON],
  f_stone: [RoleEvent.$_UPDATE_STONE, AttrType.$_STONE],
  f_donate: [RoleEvent.$_UPDATE_DONATE, AttrType.$_DONATE],
  f_honor: [RoleEvent.$_UPDATE_HONOR, AttrType.$_HONOR],
  f_shouwei: [RoleEvent.$_UPDATE_SHOUWEI, AttrType.$_SHOUWEI],
  f_guildCoin: [RoleEvent.$_UPDATE_GUILD_COIN, AttrType.$_GUILD_COIN],
  f_guanyinExp: [RoleEvent.$_UPDATE_GUANYIN_EXP, AttrType.$_GUANYIN_EXP],
  f_yuanzheng: [RoleEvent.$_UPDATE_YUANZHENG, AttrType.$_YUANZHENG],
  f_treasures: [RoleEvent.$_UPDATE_TREASURES, AttrType.$_TREASURES],
  f_vipExp: [RoleEvent.$_UPDATE_VIP_EXP, AttrType.$_VIP_EXP],
  f_chargeAll: [RoleEvent.$_UPDATE_CHARGE_ALL, AttrType.$_CHARGE_ALL],
  f_heroExp: [RoleEvent.$_UPDATE_HERO_EXP, AttrType.$_HERO_EXP],
  f_zhaomuCoin: [RoleEvent.$_UPDATE_ZHAOMU_COIN, AttrType.$_ZHAOMU_COIN],
  f_charm: [RoleEvent.$_UPDATE_CHARM, AttrType.$_CHARM],
  f_rewardCoin: [RoleEvent.$_UPDATE_REWARD_COIN, AttrType.$_REWARD_COIN],
  f_kf1v1Guess: [RoleEvent.$_UPDATE_KF1V1_GUESS, AttrType.$_KF1V1_GUESS],
  f_kf1v1Coin: [RoleEvent.$_UPDATE_KF1V1_COIN, AttrType.$_KF1V1_COIN],
  f_xslgCoin: [RoleEvent.$_UPDATE_XSLG_COIN, AttrType.$_XSLG],
  f_gouyu: [RoleEvent.$_UPDATE_GOUYU],
} as const;

/** The player's role. Setting an accessor, such as `f_gold`, raises its `RoleEvent`. Plain fields raise no event. */
export class RoleInfo {
  /** Property to set for each attribute id in an update from the server. */
  static readonly updates = new Map<number, keyof RoleInfo>([
    [AttrType.$_NAME, 'f_nickName'],
    [AttrType.$_LEVEL, 'f_level'],
    [AttrType.$_EXP_MAX, '$_expMax'],
  ]);

  id = 0;
  /** Id of the server on which the role plays. */
  $_serverID = 0;
  /** The main role that the player has chosen, 1 or 2. */
  $_career = 0;
  /** In seconds (server time). */
  $_createTime = 0;
  /** Experience needed for the next level. */
  $_expMax = 0;
  /** 0 if the role is not in a guild. */
  $_guildId = 0;
  /** Ids of the completed guides. */
  $_guideIdList: number[] = [];
  /** Card ids of the heroes in the line-up. */
  $_combatBases: number[] = [];
  /** Percentage of players who have completed fewer checkpoints. */
  $_playerProgress?: number;
  /** Id of the next checkpoint of the campaign. If all are completed, this id does not exist in the table. */
  $_curBattleCheckPoint = 0;
  /** Id of the checkpoint after `$_curBattleCheckPoint`. 0 if there is none. */
  $_nextBattleCheckPoint = 0;

  private $_nickName = '';
  private $_level = 0;
  private $_battleCnt = 1;
  /** Undefined until the server has sent it. */
  private $_serverCheckPoint?: number;

  get f_nickName(): string {
    return this.$_nickName;
  }
  set f_nickName(v: string) {
    this.$_nickName = unprotectText(v);
    raise(RoleEvent.$_UPDATE_NICK);
  }
  /** The name for display, which is never parsed as markup. */
  get f_showNickName(): string {
    return protectText(this.$_nickName);
  }
  /** Id of the server on which the role was created. */
  get f_srvId(): number {
    return GameUtil.f_ridToSrvId(this.id);
  }

  get f_level(): number {
    return this.$_level;
  }
  set f_level(v: number) {
    const before = this.$_level;
    if (v === before) return;
    this.$_level = v;
    if (before) levelUp(before, v);
    raise(RoleEvent.$_UPDATE_LEVEL);
  }

  /** Id of the last completed checkpoint of the campaign, 0 if none is completed. */
  get f_checkPoint(): number {
    return this.$_serverCheckPoint ?? 0;
  }
  set f_checkPoint(v: number) {
    const table = GameManager.cvo.f_getCheckPoint();
    const passed = table.f_getCVO(v);
    if (passed && this.$_serverCheckPoint !== undefined && this.$_serverCheckPoint < v) {
      GameManager.$_platform.f_exporOther(ExportConst.$_CHECK_POINT_ONE_complete, passed.$_name);
    }
    this.$_serverCheckPoint = v;
    raise(RoleEvent.$_UPDATE_CHECKPOINT);
    if (passed) {
      // The last checkpoint has no successor. Then use an id that does not exist.
      this.$_curBattleCheckPoint = passed.$_nextID || passed.id + 1;
    } else {
      // A role that has played a newer release may be beyond the last checkpoint of this one.
      this.$_curBattleCheckPoint = v > table.$_maxId ? v + 1 : (table.f_firstCVO?.id ?? 0);
    }
    this.$_nextBattleCheckPoint = table.f_getCVO(this.$_curBattleCheckPoint)?.$_nextID ?? 0;
  }

  static {
    for (const [name, [event, attribute]] of Object.entries(amounts)) {
      const field = `$_${name.replace('f_', '')}`;
      Object.defineProperty(RoleInfo.prototype, name, {
        get(this: Record<string, number>) {
          return this[field] ?? 0;
        },
        set(this: Record<string, number>, v: number) {
          this[field] = v;
          raise(event);
          holdings.changed();
        },
      });
      if (attribute) RoleInfo.updates.set(attribute, name as keyof typeof amounts);
    }
  }
}
export interface RoleInfo extends Record<keyof typeof amounts, number> {}

function raise(event: string): void {
  EventFunManager.f_dispatchFun(models.$_roleDispatcher, event);
}

function levelUp(before: number, level: number): void {
  playSound('levelup');
  GameManager.$_platform.f_exportLevel();
  BaseModel_T.notifyAll('f_newLevel', before, level);
}
