import type { ByteArrayExtend_T } from '../../framework/ByteArrayExtend_T';
import { LogType_T } from '../../framework/LogType_T';
import { i32, list, row, rows, text } from '../../framework/layout';
import { Manager_T } from '../../framework/Manager_T';
import { GameManager } from '../GameManager';
import { FloatMsg } from '../ui/FloatMsg';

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

/** Like `f_showContent`, but if the error table has no text for the code, the notice with this id is shown. */
export function showErrorOrNotice(code: number, protocol: number, data: unknown): void {
  const { cvo } = GameManager;
  const notice = cvo.f_getTextData().f_getCVO(code)?.$_content;
  if (notice && !cvo.f_getErrorCode().f_getContent(code)) FloatMsg.f_show(notice);
  else ErrorCodeModel.f_showContent(code, protocol, data);
}
