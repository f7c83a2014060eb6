import { QualityConst } from '../../core/config/QualityConst';
import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { i8, i16, i32, i64, row, text } from '../../framework/layout';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { GuildHelpConst } from './GuildHelpConst';

/** Returns a player's name as markup. The stars of his main role determine the colour. */
const colored = (name: string, star: number) =>
  HtmlUtil_T.f_addColorTag(name, QualityConst.f_getColor(GameManager.cvo.f_getCardTupoColor().f_getQuality(star)));

/** A member's request. */
export class GuildHelpInfo extends row({
  /** Id of the requested item in the table. A member can request each item only once a day. */
  id: i64,
  $_playerId: i64,
  $_playerName: text,
  /** How often others have helped. */
  $_progress: i16,
  /** Position in the member's list of requests, 1-based. */
  pos: i8,
  /** Time of the request in server seconds. */
  $_time: i32,
  $_playerStar: i8,
}) {
  get f_state(): number {
    if (models.f_getGuildHelp().f_canGetReward(this.id)) return GuildHelpConst.$_MY_ITEM_STATE_FINISH;
    return this.isComplete ? GuildHelpConst.$_MY_ITEM_STATE_END : GuildHelpConst.$_MY_ITEM_STATE_ING;
  }
  get isComplete(): boolean {
    return this.$_progress >= GameManager.cvo.f_getGuildHelp().f_getProgressAll(this.id);
  }
  get f_colorName(): string {
    return colored(this.$_playerName, this.$_playerStar);
  }
}

/** Record of help: the member `$_help…` has helped the member `$_req…` once. */
export class GuildHelpRecordInfo extends row({
  /** Id of the requested item in the table. */
  id: i64,
  $_helpPlayerId: i64,
  $_helpPlayerName: text,
  helpPlayerStar: i8,
  $_reqPlayerId: i64,
  $_reqPlayerName: text,
  $_reqPlayerStar: i8,
  $_time: i32,
}) {
  get f_reqColorName(): string {
    return colored(this.$_reqPlayerName, this.$_reqPlayerStar);
  }
  get f_helpColorName(): string {
    return colored(this.$_helpPlayerName, this.helpPlayerStar);
  }
}
