import { GameManager } from '../../core/GameManager';
import type { NoticeParam } from '../../core/links/notices';
import { requestRefused } from '../../core/net/message';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { ChatChannelType } from './ChatConst';
import { ChatInfo } from './ChatInfo';

/** Places where a notice can be shown. `PASSING` is a short message that disappears by itself. */
export const NoticePosition = { WORLD: 1, BAR: 2, BAR_AND_WORLD: 3, PASSING: 4, GUILD: 5, SERVERS: 6 } as const;

const { WORLD, BAR, BAR_AND_WORLD, PASSING, GUILD, SERVERS } = NoticePosition;
/** Channels to which notices are added, by their position. */
const channels: Readonly<Record<number, number | undefined>> = {
  [WORLD]: ChatChannelType.$_WORLD,
  [BAR_AND_WORLD]: ChatChannelType.$_WORLD,
  [GUILD]: ChatChannelType.$_CORPS,
  [SERVERS]: ChatChannelType.$_SERVER,
};
/** If this is the first value in `$_showArgs`, the player is also asked whether he wants to buy diamonds. */
const OFFERS_DIAMONDS = '1';

/**
 * Shows a notice where `$_position` in its table row says, for example on the bar. If no row has this id, the id is an
 * error code, and its text is shown.
 */
export function showNotice(id: number, params: readonly NoticeParam[]): void {
  const { cvo, $_link } = GameManager;
  const row = cvo.f_getTextData().f_getCVO(id);
  if (!row) {
    requestRefused();
    const refusal = cvo.f_getErrorCode().f_getContent(id);
    if (refusal) FloatMsg.f_show(refusal);
    return;
  }
  const f_htmlText = $_link.f_parseLink(row.$_content, params);
  const f_propRoleName = $_link.$_linkRoleName ?? '';
  if (row.$_showArgs[0] === OFFERS_DIAMONDS) {
    requestRefused();
    controls.$_money.f_showGoldTips();
  }

  const position = row.$_position;
  if (position === BAR || position === BAR_AND_WORLD) controls.$_chat.f_showSysNotice(f_htmlText);
  if (position === PASSING) FloatMsg.f_show(f_htmlText);
  const f_type = channels[position];
  if (f_type) models.f_getChat().receive(new ChatInfo({ f_type, f_htmlText, f_propRoleName }), f_type);
}
