import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { getTimer } from '../../engine';
import { PoolObject } from '../../framework/PoolObject';
import { type AnyRecord, BattleRecordInit, BattleRecordResult, BattleRecordTeam } from './lines';

/** Identifies the record of a fight. */
export interface RecordKey {
  /** Mode, one of `SceneType`. */
  readonly $_sceneType: number;
  /** In some modes, several fights can have the same report id. This number, such as a role id, distinguishes them. */
  readonly $_smallType: number;
  readonly $_reportId: number;
}
/** Part of a record as the server sends it. */
export interface RecordPart extends RecordKey {
  /** Number of parts of the record. */
  readonly $_totalPath: number;
  /** Number of the part, 1-based. */
  readonly $_curPath: number;
  readonly $_roleId1: number;
  readonly $_roleName1: string;
  readonly $_roleId2: number;
  readonly $_roleName2: string;
  readonly $_lastRecord: readonly string[];
}

/** A battle record. If the server sends it, it can be incomplete until its last part arrives. */
export class RecordItem extends PoolObject implements RecordKey {
  $_sceneType = 0;
  $_smallType = 0;
  $_reportId = 0;
  /** Number of parts of the record. */
  $_totalPath = 0;
  $_roleId1 = 0;
  $_roleName1 = '';
  $_roleId2 = 0;
  $_roleName2 = '';
  /** Received lines by the number of their part. Empty when the record is complete. */
  readonly $_temRecordDis = new Map<number, readonly string[]>();
  $_isReceiveAll = false;
  $_records: readonly string[] = [];
  $_receiveTime = 0;

  // The first three lines, and the line with the result
  $_initRec: BattleRecordInit | null = null;
  $_team1Rec: BattleRecordTeam | null = null;
  $_team2Rec: BattleRecordTeam | null = null;
  $_resultRec: BattleRecordResult | null = null;
  /** All other lines. */
  $_recordList: readonly AnyRecord[] = [];

  /** Adds a part, given by its number from 1. Plays the record when all parts have arrived. */
  f_addPath(part: number, lines: readonly string[]): void {
    if (this.$_isReceiveAll) return;
    const model = models.f_getRecord();
    model.f_receiveStart();
    this.$_temRecordDis.set(part, lines);
    const records: string[] = [];
    for (let i = 1; i <= this.$_totalPath; i++) {
      const received = this.$_temRecordDis.get(i);
      if (!received) return;
      records.push(...received);
    }
    this.$_isReceiveAll = true;
    this.$_receiveTime = getTimer();
    model.f_receiveEnd();
    this.$_temRecordDis.clear();
    this.f_parseRecords(records);
    controls.$_record.f_playRecordByParm(this.$_sceneType, this.$_smallType, this.$_reportId);
  }

  f_parseRecords(lines: readonly string[]): void {
    this.$_records = lines;
    this.f_parse();
  }
  f_parse(): void {
    if (this.$_recordList.length) return;
    const model = models.f_getRecord();
    const list: AnyRecord[] = [];
    for (const [i, text] of this.$_records.entries()) {
      const line = model.f_parseRecord(text);
      if (i === 0 && line instanceof BattleRecordInit) this.$_initRec = line;
      else if (i === 1 && line instanceof BattleRecordTeam) this.$_team1Rec = line;
      else if (i === 2 && line instanceof BattleRecordTeam) this.$_team2Rec = line;
      else if (line instanceof BattleRecordResult) this.$_resultRec = line;
      else if (line) list.push(line);
    }
    // Leave out damaged lines whose time is after the end of the battle. The replay would stop at such a line.
    const end = this.$_resultRec?.$_recordTime;
    this.$_recordList = end ? list.filter(({ $_recordTime }) => $_recordTime <= end) : list;
  }

  /** True if the first three lines are valid. Otherwise the record cannot be played. */
  get isPlayable(): boolean {
    const { $_initRec: start } = this;
    const isValid = !!start && !start.isBroken && !!this.$_team1Rec && !!this.$_team2Rec;
    return isValid && !!GameManager.cvo.f_getScene().f_getCVO(start.$_sceneId);
  }
  /** Returns true if the record belongs to a fight between these players with this outcome for the attacker. */
  f_isValidate(attacker: number, defender: number, isWin: boolean): boolean {
    const result = this.$_resultRec;
    return (
      this.isPlayable &&
      result?.$_atkerRid === attacker &&
      result.$_deferRid === defender &&
      result.$_isWin === Number(isWin)
    );
  }

  override f_disposeSelf(): void {
    this.$_sceneType = this.$_smallType = this.$_reportId = this.$_totalPath = 0;
    this.$_roleId1 = this.$_roleId2 = this.$_receiveTime = 0;
    this.$_roleName1 = this.$_roleName2 = '';
    this.$_temRecordDis.clear();
    this.$_isReceiveAll = false;
    this.$_records = this.$_recordList = [];
    this.$_initRec = this.$_team1Rec = this.$_team2Rec = this.$_resultRec = null;
  }
}
