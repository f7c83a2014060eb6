import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { i32, list, row, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { models } from '../registry/models';
import { FloatMsg } from '../ui/FloatMsg';
import { Protocol } from './Protocol';

/** The text of one error code of the game server. */
export class ErrorCodeCVO extends row({ id: i32, $_content: text }) {}

/** The table of error codes. */
export class ErrorCodeDicCVO {
  $_dic = new Map<number, ErrorCodeCVO>();

  /** The table begins with the number of its rows. */
  f_parse(buffer: ByteArrayExtend_T): void {
    this.$_dic = new Map(
      list(rows(ErrorCodeCVO))
        .read(buffer)
        .map((cvo) => [cvo.id, cvo]),
    );
  }
  f_getInfo(code: number): ErrorCodeCVO | undefined {
    return this.$_dic.get(code);
  }
  f_getContent(code: number): string | undefined {
    return this.f_getInfo(code)?.$_content;
  }
}

export class ErrorCodeModel {
  /** Shows why the server has refused a request. Shows nothing for code 0 and for codes without a text. */
  static f_showContent(code: number, protocol?: number, data?: unknown): void {
    const content = GameManager.cvo.f_getErrorCode().f_getContent(code);
    if (!content || code === 0) return;
    FloatMsg.f_show(content);
    const source = protocol ? `协议号：${protocol}   ` : '';
    Manager_T.$_log.f_trace(LogType_T.$_INFO, `[错误错误]${source}错误码${code}:${content}`);
    Manager_T.$_log.f_trace(LogType_T.$_INFO, '错误信息：', data);
  }
}

/** Messages whose refusal code is the id of a notice text, even if the error table contains the same number. */
const BY_NOTICE: ReadonlySet<number> = new Set([
  Protocol.$_CMD_JINGLING_DRESS,
  Protocol.$_CMD_JINGLING_UPGRADE,
  Protocol.$_CMD_JINGLING_UP_STEP,
  Protocol.$_CMD_JINGLING_UP_STAR,
  Protocol.$_CMD_JINGLING_ACTIVE_BOOK,
  Protocol.$_CMD_PET_DRESS,
  Protocol.$_CMD_TITLE_USE,
  Protocol.$_CMD_EQM_BAOWU_SKILL_OPEN,
  Protocol.$_CMD_EQM_BAOWU_SKILL_DRESS,
  Protocol.$_CMD_EQM_BAOWU_SKILL_DROP,
  Protocol.$_CMD_WEEKEND_REWARD_GET_REWARD,
  Protocol.$_CMD_AIM_TASK_GOD_ACTIVE,
  Protocol.$_CMD_AIM_TASK_GOD_PIN,
  Protocol.$_CMD_GCOPY_ATK,
  Protocol.$_CMD_GCOPY_BUY_ATK_COUNT,
  Protocol.$_CMD_GHELP_REQ_HELP,
  Protocol.$_CMD_GHELP_HELP_OTHER,
  Protocol.$_CMD_GHELP_GET_REWARD,
  Protocol.$_CMD_GHELP_SEND_MSG,
  Protocol.$_CMD_GMING_PATH,
  Protocol.$_CMD_GMING_MOVE_POINT,
  Protocol.$_CMD_GMING_ATK_PLAYER,
  Protocol.$_CMD_GMING_GET_PIT,
  Protocol.$_CMD_GMING_GET_REWARD,
  Protocol.$_CMD_GMING_BUY,
]);

/** Shows why the server has refused a request. Most codes are in the error table, some are ids of notice texts. */
export function showError(code: number, protocol = 0, data?: unknown): void {
  const spirits = models.find('f_getJingLing');
  const isNotice = BY_NOTICE.has(protocol) || !GameManager.cvo.f_getErrorCode().f_getContent(code);
  if (spirits && isNotice) spirits.f_checkErrMsg(code);
  else ErrorCodeModel.f_showContent(code, protocol, data);
}
