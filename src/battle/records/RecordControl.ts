import { send } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ViewId } from '../../core/ViewId';
import { FigureAction } from '../../framework/anim/FigureAction';
import { BaseControl_T } from '../../framework/BaseControl_T';
import { LogType_T } from '../../framework/LogType_T';
import { Manager_T } from '../../framework/Manager_T';
import { ViewExtArgKey_T } from '../../framework/ui/ViewConst';
import { State } from '../flow/State';
import * as lines from './lines';
import { RecordMsgCMD, RecordReqMsgCMD } from './messages';
import { RecordItem, type RecordKey } from './RecordItem';

/** A record is uploaded in parts, one for each message. This is the number of lines in a part. */
const LINES_PER_PART = 800;
/** Maximum number of parts. The messages contain the number in one signed byte. */
const MAX_PARTS = 127;
/** Milliseconds between the last line of a record and the result screen. */
const RESULT_DELAY = 1000;

/** Value of `$_teamSign` for the player's side. */
const OWN_SIDE = 1;

/** A fight in a list of reports that the player can watch. */
export interface ReportEntry {
  /** Mode, one of `SceneType`. */
  readonly f_sceneType: number;
  /** Additional part of the record's key, see `RecordKey`. */
  readonly f_smallType: number;
  readonly $_reportId: number;
  /** True if the attacker has won. */
  readonly f_isBattleWin: boolean;
  /** Role id of the attacker. */
  readonly f_atkerRid: number;
  /** Role id of the defender. */
  readonly f_deferRid: number;
  /** Shows the fight without its record: computes it again from the line-ups of the report. */
  f_doPlayBattle(): void;
  /** Shows both players in the player bar at the lower edge of the screen. Undefined if the mode has no player bar. */
  f_fillPlayerBar?(): void;
}

/** Uploads records of the player's fights, downloads those of other players, and plays records back. */
export class RecordControl extends BaseControl_T {
  /** Number of lines of the current record that have been played. */
  private playedLines = 0;

  get f_recordMode() {
    return models.f_getRecord();
  }
  get f_battleScene() {
    return controls.map.f_battleScene;
  }
  private get model() {
    return models.f_getBattle();
  }
  /** Units of the battle on the screen. */
  get f_objectList() {
    return this.model.f_battle?.f_objectList;
  }

  /** Uploads the record of the last battle. */
  f_sedRecord($_sceneType: number, $_smallType: number, $_reportId: number, $_param1 = 0): void {
    const { $_curWriteRecord: lines } = this.f_recordMode;
    const key = { $_sceneType, $_smallType, $_reportId };
    trace(`保存战报到服务端 [sceneType:${describe(key)}]`);
    const $_totalPath = Math.ceil(lines.length / LINES_PER_PART);
    // Do not upload a record that is too long. The clients of viewers then compute the fight again.
    if ($_totalPath > MAX_PARTS) return;
    const role = models.$_role;
    const $_roleId1 = role?.id ?? 0;
    const $_roleName1 = role?.f_showNickName ?? '';
    for (let part = 1; part <= $_totalPath; part++) {
      send(RecordMsgCMD, {
        ...key,
        $_totalPath,
        $_curPath: part,
        $_roleId1,
        $_roleName1,
        $_roleId2: 0,
        $_roleName2: '',
        $_param1,
        $_lastRecord: lines.slice((part - 1) * LINES_PER_PART, part * LINES_PER_PART),
      });
    }
  }

  // Watching

  /** Plays the record of a fight from a list of reports. */
  f_playRecordByParm2(entry: ReportEntry): void {
    this.f_playRecordByParm(entry.f_sceneType, entry.f_smallType, entry.$_reportId, 0, entry);
  }
  /**
   * Plays the record of a fight. If the client has not received it yet, requests it and plays it on arrival.
   * `backView` is the id of the view that opens after the replay. 0 stands for the view that is open when the replay
   * begins. `backView` has no effect if the record must be requested first.
   */
  f_playRecordByParm(
    $_sceneType: number,
    $_smallType: number,
    $_reportId: number,
    backView = 0,
    entry: ReportEntry | null = null,
  ): void {
    const record = this.f_recordMode;
    const request = { $_sceneType, $_smallType, $_reportId };
    const key = record.f_getKey(request);
    const item = record.$_receiveRecordDic.get(key);
    if (item?.$_isReceiveAll) {
      // A record that arrives late must not interrupt a fight.
      if (!this.isFighting) this.play(item, backView, record.$_receiveBattlePlayDic.get(key) ?? null);
      return;
    }
    if (record.$_isReceiveing) {
      FloatMsg.f_show('正在接收中，请稍等');
      return;
    }
    record.$_receiveBattlePlayDic.set(key, entry);
    send(RecordReqMsgCMD, request);
  }
  /** True while the player is in a fight. Replays and the idle battle do not count. */
  private get isFighting(): boolean {
    const { f_flow, $_isBattleHook } = this.model;
    return !!f_flow && !f_flow.isOver && !$_isBattleHook && !this.f_recordMode.f_isReplayRecord;
  }
  private play(item: RecordItem, backView: number, entry: ReportEntry | null): void {
    if (entry && !item.f_isValidate(entry.f_atkerRid, entry.f_deferRid, entry.f_isBattleWin)) {
      trace(`缓存战报无效，重新播放 sceneType:${describe(item)}`);
      entry.f_doPlayBattle();
      return;
    }
    trace(`播放缓存战报 sceneType:${describe(item)}`);
    const back = backView || (Manager_T.$_view.f_firstViewID ?? 0);
    Manager_T.$_view.f_saveFromArgs(ViewExtArgKey_T.$_KEY1);
    this.f_playRecord(item, true, entry);
    this.f_recordMode.$_lastViewId = back;
  }
  /** Called if the server does not have a record. */
  f_onRecordReqNotExistsCMD(request: RecordKey): void {
    trace(`战报[sceneType:${describe(request)}]不存在，需重新计算`);
    const record = this.f_recordMode;
    // A response that arrives late must not interrupt a fight.
    if (!this.isFighting) record.$_receiveBattlePlayDic.get(record.f_getKey(request))?.f_doPlayBattle();
  }

  /** Replays the player's last battle. If its record is incomplete, the battle is computed again. */
  f_playCurRecord(isWin: boolean): void {
    const record = this.f_recordMode;
    record.$_isWin = isWin;
    if (record.$_isRecodeFinish) {
      const item = Manager_T.$_pool.f_create(RecordItem);
      item.f_parseRecords(record.$_curWriteRecord);
      this.f_playRecord(item);
      item.f_pool();
    } else {
      record.f_isReplayRecord = true;
      controls.$_battle.f_againtBattle();
    }
  }

  /** Plays a record. `isOther` is true if the server has sent it, and false for the player's last battle. */
  f_playRecord(item: RecordItem, isOther = false, entry: ReportEntry | null = null): void {
    if (!item.isPlayable) return;
    const record = this.f_recordMode;
    const { f_sceneId } = models.f_getScene();
    // Some views reset the state of the battle when they close, so close them before this state is set.
    Manager_T.$_view.f_hideAll([ViewId.PRELOAD]);
    record.$_lastSceneId = f_sceneId;
    record.$_curWriteRecord = item.$_records;
    record.$_isPlayOtherRecord = isOther;
    record.$_curRecordItem = isOther ? item : null;
    record.f_isReplayRecord = true;
    if (isOther) {
      this.model.f_watch(item.$_sceneType);
      this.model.f_pvpViewData.f_clear();
      entry?.f_fillPlayerBar?.();
    }
    record.f_read(item);
    this.playedLines = 0;
    this.model.f_battleType = State.$_BOSS;
    controls.map.f_enterMap(record.$_recordSceneId);
  }

  // Playing the lines

  /** Called in each step of the battle, before the units act. Plays all lines whose time has come. */
  f_enterFrame(): void {
    const record = this.f_recordMode;
    const list = record.$_curReplayRecord;
    if (!list || !record.f_isReplayTotal) return;
    const now = this.model.$_battlePassTime;
    for (; this.playedLines < list.length; this.playedLines++) {
      const line = list[this.playedLines];
      if (line.$_recordTime >= now) return;
      if (!line.isBroken) this.playLine(line);
    }
    record.$_curReplayRecord = null;
    Manager_T.$_render.f_add(this.f_end, this, RESULT_DELAY, 1, null, true, this.model.f_battle);
  }
  /** Shows the result after the last line. */
  private f_end(_elapsed: number, battle: unknown): void {
    // The player may have left the replay in the meantime.
    if (!this.f_recordMode.f_isReplayRecord || battle !== this.model.f_battle) return;
    controls.$_battle.f_showResult(this.f_recordMode.$_isWin);
  }

  private playLine(line: lines.AnyRecord): void {
    const { f_battle: battle } = this.model;
    if (!battle) return;
    const { attacks, stage, $_buff } = battle;
    const unit = (id: number) => battle.f_objectList.f_getCardByID(id);
    if (line instanceof lines.BattleRecordTeam) this.playTeam(line);
    else if (line instanceof lines.BattleRecordAction) {
      unit(line.$_objId)?.f_setAction(FigureAction.f_getActionNameByIndex(line.$_actNameInex), true);
    } else if (line instanceof lines.BattleRecordSkillEffect) {
      attacks.f_doAttacks(line.$_attackId, line.$_attackedIds, line.$_skillId, line.$_skillType, line.$_attackkey);
    } else if (line instanceof lines.BattleRecordBuff) {
      const { $_buffId: buff, $_targetId: target } = line;
      if (line.$_isAdd === 1) $_buff.f_addBuff(buff, target, line.$_sourceId, line.$_rate);
      else $_buff.f_removeBuff(buff, target);
    } else if (line instanceof lines.BattleRecordBuffAction) {
      $_buff.f_doBuffAction(line.$_buffId, line.$_targetId, line.$_sourceId, line.$_attrKey, line.$_attrValue);
    } else if (line instanceof lines.BattleRecordMove) unit(line.$_objId)?.f_doMove(line.$_des, line.$_time);
    else if (line instanceof lines.BattleRecordCamera) controls.$_battle.f_cameraLock(line.$_isLock);
    else if (line instanceof lines.BattleRecordAttack) {
      attacks.f_doHurt(
        line.$_attack,
        line.$_attacked,
        line.$_skillId,
        line.$_attackSctType,
        line.$_attackedSctType,
        line.$_attackHurt,
        line.$_attackedHurt,
      );
    } else if (line instanceof lines.BattleRecordCombination) {
      stage.f_createComposeEff(line.id1, line.id2, line.$_skillId, line.$_isSelf);
    } else if (line instanceof lines.BattleRecordJinglingAtk) unit(line.id)?.f_playJinglingAtk(line.$_skillId);
  }
  /** Creates the next team of one side. */
  private playTeam(line: lines.BattleRecordTeam): void {
    const { model } = this;
    const items = this.f_recordMode.f_parseTeam(line.$_teamStr);
    if (line.$_teamSign === OWN_SIDE) {
      model.$_selfs = items;
      model.f_battle?.ground.f_createSelfViews(items);
      return;
    }
    model.$_enemys = items;
    model.f_bossLevel = Math.min(model.f_bossLevel + 1, model.f_maxBossLevel);
    model.f_battle?.ground.f_createOtherViews(items);
    model.f_flow?.f_warkToCenterBegin();
  }
}

/** Returns a description of the record for the log. */
function describe({ $_sceneType, $_smallType, $_reportId }: RecordKey): string {
  return `${$_sceneType}, smallType:${$_smallType}, reportId:${$_reportId}`;
}
function trace(line: string): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, line);
}
