import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FigureAction } from '../../framework/anim/FigureAction';
import { BaseModel_T } from '../../framework/BaseModel_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import type { BattleRecorder } from '../engine/BattleRecorder';
import { BattleCardItem } from '../units/BattleCardItem';
import * as lines from './lines';
import type { ReportEntry } from './RecordControl';
import { RecordEvent } from './RecordEvent';
import { RecordItem, type RecordKey, type RecordPart } from './RecordItem';

/** If a record has not arrived completely within this number of milliseconds, another record can be requested. */
const RECEIVE_TIMEOUT = 3000;

/**
 * Holds the battle record that is being written, the one that is being played back, and those that the server has sent.
 */
export class BattleRecordModel extends BaseModel_T implements BattleRecorder {
  /** Lines of the last battle that the client has begun to record or to play back. */
  declare $_curWriteRecord: readonly string[];
  /** The same list while a battle is being recorded. New lines are added to it. */
  declare private writtenLines: string[];
  /** True while a record is being written. */
  declare $_wrideRecodeInit: boolean;
  /** True if the last record is complete. */
  declare $_isRecodeFinish: boolean;
  declare private $_isReplayRecord: boolean;
  /** True while a record from the server is played back. */
  declare $_isPlayOtherRecord: boolean;
  /** Outcome that is shown at the end of a replay; true for a victory. */
  declare $_isWin: boolean;
  /** Lines that are being played back. Null after the last one has been played. */
  declare $_curReplayRecord: readonly lines.AnyRecord[] | null;

  // Values of the record that is being played back
  declare $_recordSceneId: number;
  declare $_camerStartX: number;
  declare $_myTeams: BattleCardItem[];
  declare $_otherTeam: BattleCardItem[];
  declare $_atkerRid: number;
  declare $_deferRid: number;

  /** Records from the server by their key (`f_getKey`), complete or partly received. */
  declare $_receiveRecordDic: Map<string, RecordItem>;
  /** Fights whose records have been requested, by the key of the record. */
  declare $_receiveBattlePlayDic: Map<string, ReportEntry | null>;
  /** True while parts of a record are still missing. */
  declare $_isReceiveing: boolean;

  /** Record from the server that is being played back. */
  declare $_curRecordItem: RecordItem | null;
  /** Scene to return to after a replay. */
  declare $_lastSceneId: number;
  /** View to return to after a replay. */
  declare $_lastViewId: number;

  override f_init(): void {
    this.$_curWriteRecord = [];
    this.$_wrideRecodeInit = this.$_isRecodeFinish = false;
    this.$_isReplayRecord = this.$_isPlayOtherRecord = this.$_isWin = false;
    this.$_curReplayRecord = null;
    this.$_recordSceneId = this.$_camerStartX = this.$_atkerRid = this.$_deferRid = 0;
    this.$_myTeams = [];
    this.$_otherTeam = [];
    this.$_receiveRecordDic = new Map();
    this.$_receiveBattlePlayDic = new Map();
    this.f_receiveEnd();
    this.$_curRecordItem = null;
    this.$_lastSceneId = this.$_lastViewId = 0;
  }

  private get battle() {
    return models.f_getBattle();
  }

  // State of the battle on the screen

  get f_isReplayRecord(): boolean {
    return this.$_isReplayRecord;
  }
  set f_isReplayRecord(isReplay: boolean) {
    if (isReplay === this.$_isReplayRecord) return;
    this.$_isReplayRecord = isReplay;
    this.raise(RecordEvent.$_BATTLE_RECORD);
  }
  get f_needRecode(): boolean {
    return this.$_isReplayRecord ? !this.$_isRecodeFinish : !this.battle.f_isOnHook;
  }
  get f_isReplayTotal(): boolean {
    return this.$_isReplayRecord && this.$_isRecodeFinish;
  }
  /** True during a replay without a complete record. The client then computes the battle again and records it. */
  get f_isReplayNoRecord(): boolean {
    return this.$_isReplayRecord && !this.$_isRecodeFinish;
  }

  f_playLines(): void {
    controls.$_record.f_enterFrame();
  }

  // Writing

  /** Starts a new record. */
  f_initialize(
    $_sceneId: number,
    $_camerStartX: number,
    $_playRate: number,
    $_battleTime: number,
    $_bossLevel: number,
    $_maxBossLevel: number,
  ): void {
    if (!this.f_needRecode) return;
    this.$_curReplayRecord = null;
    this.$_wrideRecodeInit = true;
    this.$_isRecodeFinish = false;
    this.writtenLines = [];
    this.$_curWriteRecord = this.writtenLines;
    const values = { $_sceneId, $_camerStartX, $_playRate, $_battleTime, $_bossLevel, $_maxBossLevel };
    this.add(lines.BattleRecordInit, values);
  }
  private add<L extends lines.AnyRecord>(Line: new (values: Partial<L>) => L, values: Partial<L>): void {
    if (this.$_wrideRecodeInit && this.f_needRecode) this.writtenLines.push(new Line(values).f_write());
  }

  f_team($_teamSign: number, items: readonly BattleCardItem[]): void {
    const $_teamStr = items.map((item) => item.f_getValue()).join(';');
    this.add(lines.BattleRecordTeam, { $_teamSign, $_teamStr });
  }
  f_changeAct($_objId: number, action: string): void {
    this.add(lines.BattleRecordAction, { $_objId, $_actNameInex: FigureAction.f_getActionIndex(action) });
  }
  f_playSkillEffect(
    $_attackId: number,
    $_attackedIds: readonly number[],
    $_skillId: number,
    $_skillType: number,
    $_attackkey: number,
  ): void {
    this.add(lines.BattleRecordSkillEffect, { $_attackId, $_attackedIds, $_skillId, $_skillType, $_attackkey });
  }
  f_buff($_targetId: number, $_buffId: number, $_sourceId: number, isAdded: boolean, $_rate?: number): void {
    this.add(lines.BattleRecordBuff, { $_targetId, $_sourceId, $_buffId, $_isAdd: Number(isAdded), $_rate });
  }
  f_buffAction($_targetId: number, $_buffId: number, $_sourceId: number, $_attrKey: number, $_attrValue: number): void {
    this.add(lines.BattleRecordBuffAction, { $_targetId, $_buffId, $_sourceId, $_attrKey, $_attrValue });
  }
  f_move($_objId: number, $_des: number, $_time: number, $_moveType: number): void {
    this.add(lines.BattleRecordMove, { $_objId, $_des, $_time, $_moveType });
  }
  f_move2(unit: number, x: number, _y: number, ms: number, moveType: number): void {
    this.f_move(unit, x, ms, moveType);
  }
  f_speedRate($_speed: number, $_isSlow: boolean): void {
    this.add(lines.BattleRecordSpeed, { $_speed, $_isSlow });
  }
  /** Does nothing, because a playback computes HP and anger from the other lines. */
  f_blood(_unit: number, _hp: number, _anger: number): void {}
  f_attack(
    $_attack: number,
    $_attacked: number,
    $_skillId: number,
    $_attackSctType: number,
    $_attackedSctType: number,
    $_attackHurt: number,
    $_attackedHurt: number,
  ): void {
    const values = {
      $_attack,
      $_attacked,
      $_skillId,
      $_attackSctType,
      $_attackedSctType,
      $_attackHurt,
      $_attackedHurt,
    };
    this.add(lines.BattleRecordAttack, values);
  }
  f_setCamera($_isLock: boolean): void {
    this.add(lines.BattleRecordCamera, { $_isLock });
  }
  f_setCombination(id1: number, id2: number, $_skillId: number, $_isSelf: boolean): void {
    this.add(lines.BattleRecordCombination, { id1, id2, $_skillId, $_isSelf });
  }
  f_setJinglingAtk(id: number, $_skillId: number): void {
    this.add(lines.BattleRecordJinglingAtk, { id, $_skillId });
  }

  /** Adds the line with the outcome of the battle. */
  f_battleResult(isWin: boolean): void {
    const { $_atkerRid, $_deferRid } = this.battle;
    const result = Number(isWin);
    const line = `战报记录战斗结果 atkerRid[${$_atkerRid}], deferRid[${$_deferRid}], isWin[${result}]`;
    Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
    this.add(lines.BattleRecordResult, { $_atkerRid, $_deferRid, $_isWin: result });
  }
  /** Completes the record. The idle battle does not, although the record of a battle that was left may be open. */
  f_finish(isWin: boolean): void {
    if (!this.$_wrideRecodeInit || !this.f_needRecode) return;
    this.f_battleResult(isWin);
    this.$_isRecodeFinish = true;
    this.$_wrideRecodeInit = false;
  }

  // Reading

  /** Parses a line. Returns undefined if its type is unknown. */
  f_parseRecord(text: string): lines.AnyRecord | undefined {
    const Line = lines.$_recordDic.get(Number(text.split('|', 1)[0]));
    if (!Line) return undefined;
    const line = new Line();
    line.f_read(text);
    return line;
  }
  f_parseTeam(text: string): BattleCardItem[] {
    return text
      .split(';')
      .filter(Boolean)
      .map((combatant) => {
        const item = new BattleCardItem();
        item.f_parse(combatant);
        return item;
      });
  }

  /**
   * Prepares the battle model for a replay. Complete records are played back. For incomplete records, the battle is
   * computed again.
   */
  f_read(item: RecordItem): void {
    const { $_initRec: start, $_team1Rec: own, $_team2Rec: enemies, $_resultRec: result, $_recordList: list } = item;
    if (!start || !own || !enemies) return;
    this.$_isRecodeFinish = !!result;
    this.$_curReplayRecord = list;
    this.$_recordSceneId = start.$_sceneId;
    this.$_camerStartX = start.$_camerStartX;
    this.$_myTeams = this.f_parseTeam(own.$_teamStr);
    this.$_otherTeam = this.f_parseTeam(enemies.$_teamStr);
    this.$_atkerRid = result?.$_atkerRid ?? 0;
    this.$_deferRid = result?.$_deferRid ?? 0;
    this.$_isWin = result?.$_isWin === 1;
    const { battle } = this;
    if (!this.$_isPlayOtherRecord) {
      copyUnrecorded(battle.$_selfs, this.$_myTeams);
      copyUnrecorded(battle.$_enemys, this.$_otherTeam);
    }
    battle.$_selfs = this.$_myTeams;
    battle.$_enemys = this.$_otherTeam;
    battle.$_isBattleHook = battle.$_isHisReport = false;
    // The player's own fight is shown with its stories.
    if (this.$_isPlayOtherRecord) battle.$_storys = [];
    battle.f_bossLevel = start.$_bossLevel;
    battle.f_maxBossLevel = start.$_maxBossLevel;
    battle.f_setBattleBossTime(start.$_battleTime);
    battle.f_playRate = start.$_playRate;
    battle.$_atkerRid = this.$_atkerRid;
    battle.$_deferRid = this.$_deferRid;
  }

  // Receiving

  /** Returns the key of a record for the maps of this model. */
  f_getKey({ $_sceneType, $_smallType, $_reportId }: RecordKey): string {
    return [$_sceneType, $_smallType, $_reportId].join('_');
  }
  /** Stores a part of a record that the server has sent. */
  f_receiveRecord(part: RecordPart): void {
    const key = this.f_getKey(part);
    let item = this.$_receiveRecordDic.get(key);
    if (!item) {
      item = Manager_T.$_pool.f_create(RecordItem);
      const { $_sceneType, $_smallType, $_reportId, $_totalPath } = part;
      const { $_roleId1, $_roleName1, $_roleId2, $_roleName2 } = part;
      Object.assign(item, { $_sceneType, $_smallType, $_reportId, $_totalPath });
      Object.assign(item, { $_roleId1, $_roleName1, $_roleId2, $_roleName2 });
      this.$_receiveRecordDic.set(key, item);
    }
    item.f_addPath(part.$_curPath, part.$_lastRecord);
  }
  f_receiveStart(): void {
    if (!this.$_isReceiveing) Manager_T.$_render.f_add(this.f_receiveTimeOut, this, RECEIVE_TIMEOUT, 1);
    this.$_isReceiveing = true;
  }
  f_receiveEnd(): void {
    Manager_T.$_render.f_remove(this.f_receiveTimeOut, this);
    this.$_isReceiveing = false;
  }
  /**
   * Called if the other parts of a record have not arrived in time. The player can then request the record again. The
   * parts that have arrived are kept.
   */
  f_receiveTimeOut(): void {
    this.f_receiveEnd();
  }
}

/**
 * Copies values that records do not contain from the fight that is replayed: `$_star`, and `$_endHp`, the HP that a boss
 * has at the end according to the server.
 */
function copyUnrecorded(from: readonly BattleCardItem[], to: readonly BattleCardItem[]): void {
  for (const [i, { id, $_endHp, $_star }] of from.entries()) {
    if (to[i]?.id === id) Object.assign(to[i], { $_endHp, $_star });
  }
}
