import { ErrorCodeModel } from '../../core/net/ErrorCode';
import { models } from '../../core/registry/models';

/** Tells the player why the server refused. */
export function showError(code: number): void {
  const spirits = models.find('f_getJingLing');
  if (spirits) spirits.f_checkErrMsg(code);
  else ErrorCodeModel.f_showContent(code);
}
