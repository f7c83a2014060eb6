import { models } from '../../../core/registry/models';
import type { Label } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';

/** Shows how often the player can still help other members, and how often he can still take revenge. */
export function drawFightsLeft(assists: Label, revenges: Label): void {
  const { f_leftAssistCnt, f_totalAssistCnt, f_leftSheCnt, f_totalSheCnt } = models.f_getGward();
  const count = (left: number, total: number) => HtmlUtil_T.f_addColorTag(`${left}/${total}`, GameColor.$_YELLOW_3);
  assists.html = word('guildShouweiIV17', count(f_leftAssistCnt, f_totalAssistCnt));
  revenges.html = word('guildShouweiIV18', count(f_leftSheCnt, f_totalSheCnt));
}
