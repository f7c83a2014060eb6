import { ActivityConst } from '../../activity/framework/ActivityConst';
import { ViewId } from '../../core/ViewId';
import { Manager_T } from '../../framework/Manager_T';
import { ViewOpenType_T } from '../../framework/ui/ViewConst';

/** The daily sign-in, in the welfare hub. */
export function showSignIn(): void {
  Manager_T.$_view.f_show(ViewId.QIANDAO, [ActivityConst.$_FULI_QIANDAO], ViewOpenType_T.$_GOTO);
}
export function showFriends(): void {
  Manager_T.$_view.f_show(ViewId.FRIENDS);
}
