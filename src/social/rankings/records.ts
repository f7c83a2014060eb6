import { bool, i8, i16, i32, i64, row, some, text } from '../../framework/layout';
import type { Player } from '../../login/portrait/player';
import type { ClaimState } from '../../tasks/claim';

const face = { $_name: text, $_career: i8, $_icon: i32, $_iconBack: i16 };

/** A player in a ranking. Each message contains only some of the fields. */
export class RankTypeInfo extends row({
  $_type: i8,
  /** Role id; 0 if the ranking is empty. */
  id: i64,
  ...face,
  $_level: i16,
  $_guildName: text,
  $_titleId: i32,
  /** Value by which the ranking is sorted. */
  $_rankData: i32,
  $_rank: i8,
  /** True hides the like button, for example because our player has already liked this player today. */
  $_isLike: bool,
  /** Time at which the player reached a stage of the ranking (a value with a reward), in server seconds. */
  $_time: i32,
}) {
  get player(): Player {
    const { id, $_name: name, $_career: sex, $_icon: icon, $_iconBack: frame } = this;
    return { id, name, sex, icon, frame };
  }
}
/** The fields that are sent for the first player of a ranking. */
export const topRow = some(
  RankTypeInfo,
  '$_type',
  'id',
  '$_name',
  '$_rankData',
  '$_level',
  '$_career',
  '$_isLike',
  '$_guildName',
  '$_titleId',
  '$_icon',
  '$_iconBack',
);
/** The fields that are sent for each player in the list of a ranking. */
export const placeRow = some(
  RankTypeInfo,
  '$_rank',
  'id',
  '$_name',
  '$_guildName',
  '$_rankData',
  '$_level',
  '$_career',
  '$_titleId',
  '$_icon',
  '$_iconBack',
);
/** The fields that are sent for a player who reached a stage. */
export const winnerRow = some(RankTypeInfo, 'id', '$_name', '$_level', '$_career', '$_time', '$_icon', '$_iconBack');

/** A stage of a ranking (a value with a reward), and the first player who reached it. */
export class RankAwardInfo extends row({ $_cond: i32, ...face, $_isGet: bool }) {
  get player(): Player | null {
    const { $_name: name, $_career: sex, $_icon: icon, $_iconBack: frame } = this;
    return name ? { id: 0, name, sex, icon, frame } : null;
  }
}
export const stageRow = some(RankAwardInfo, '$_cond', '$_name', '$_career', '$_isGet', '$_icon', '$_iconBack');

export interface RankDetailInfo {
  $_type: number;
  $_myRank: number;
  $_myValue: number;
  $_info: RankTypeInfo[];
}
export interface RankTop5Info {
  $_type: number;
  $_cond: number;
  $_info: RankTypeInfo[];
}

/** Stages of a ranking, and the player's own value. */
export class RankAwardList {
  constructor(
    readonly $_type: number,
    readonly $_myValue: number,
    readonly $_info: readonly RankAwardInfo[],
  ) {}

  stateOf({ $_isGet, $_cond }: RankAwardInfo): ClaimState {
    if ($_isGet) return 'claimed';
    return this.$_myValue >= $_cond ? 'ready' : 'open';
  }
  get hasReady(): boolean {
    return this.$_info.some((stage) => this.stateOf(stage) === 'ready');
  }
}
