import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { GameUtil } from '../../../core/role/GameUtil';
import { Figure } from '../../../core/ui/componentParts';
import { type Label, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { ownPlayer, type PlayerPart } from '../../../login/portrait/player';
import type { QuanMingRankInfo } from '../records';
import { qmzmRankItemSkin } from '../skins';
import { raceArt } from './GoalsView';
import type { QuanMingRankView1 } from './QuanMingRankView';

interface Award {
  $_gain: readonly GainLossVO[];
  $_gain_eff: readonly string[];
}
/** The ranking of a single-server or cross-server race. */
export interface Ranking {
  /** Ordered by rank. */
  players: readonly QuanMingRankInfo[];
  /** Rewards of the first three ranks, and of all other ranked players. */
  awards: readonly Award[];
  /** Condition for being ranked. */
  cond: string;
  /** True for a cross-server race. */
  isCross?: boolean;
}
interface Entry extends Pick<Ranking, 'isCross' | 'cond'> {
  place: number;
  player?: QuanMingRankInfo;
  award?: Award;
}

/** Number of ranks with their own row. All others share one row. */
const PODIUM_RANKS = 3;

/** Shows a player. If `serverColor` is given, the name begins with the number of his server in this colour. */
function showPlayer(part: PlayerPart, name: Label, info: QuanMingRankInfo | undefined, serverColor?: number): void {
  part.player = info?.player;
  if (!info || !serverColor) return;
  const server = HtmlUtil_T.f_addColorTag(`S${GameUtil.f_ridToSrvIndex(info.$_role_id)}`, serverColor);
  name.html = `${server} ${HtmlUtil_T.f_escape(info.$_name)}`;
}

type Part =
  `$_${'first' | 'second' | 'third'}${'' | 'name'}` | `$_des${0 | 1 | 2 | 3 | 4}` | `$_rankdes${0 | 1}` | '$_banner';
/** The parts that the skins of all ranking screens have in common. */
type Board = Pick<QuanMingRankView1, Part | '$_scroller' | '$_myrankImage' | '$_myIcon' | '$_myname' | '$_myGains'>;

/** Common content of the ranking screens: podium, list of ranks with their rewards, and the player's own rank. */
export class RankBoard {
  private readonly rows: Rows<Entry>;

  constructor(
    private readonly parts: Board,
    banner: string,
    private readonly ranking: () => Ranking,
  ) {
    parts.$_banner.url = raceArt(banner);
    this.rows = rowsIn(parts.$_scroller, QuanMingRankItem);
    const { $_des0, $_des1, $_des2, $_des3, $_des4 } = parts;
    for (const [i, part] of [$_des1, $_des2, $_des3, $_des4, $_des0].entries()) part.text = word(`qmzmIV${i + 1}`);
    this.draw();
  }

  draw(): void {
    const ranking = this.ranking();
    const { players, awards, cond, isCross } = ranking;
    const { parts } = this;
    const podium = [
      [parts.$_first, parts.$_firstname],
      [parts.$_second, parts.$_secondname],
      [parts.$_third, parts.$_thirdname],
    ] as const;
    for (const [i, [part, name]] of podium.entries()) {
      showPlayer(part, name, players[i], isCross ? GameColor.$_GREEN3 : undefined);
      if (!players[i]) name.text = word('qmzmIV10');
      const card = players[i] && GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(players[i].$_herobase);
      const model = card?.f_getCardModel(0, players[i].$_role_id === models.$_role?.id);
      for (const child of part.$children) if (child instanceof Figure) child.look = model?.$_resource ?? '';
    }
    this.rows.show(
      Array.from({ length: PODIUM_RANKS + 1 }, (_, i) => ({
        place: i + 1,
        award: awards[i],
        cond,
        isCross,
        player: i < PODIUM_RANKS ? players[i] : undefined,
      })),
    );
    this.showOwnRank(ranking);
  }
  private showOwnRank({ players, awards, cond }: Ranking): void {
    const { $_myrankImage, $_myIcon, $_myname, $_myGains, $_rankdes0, $_rankdes1 } = this.parts;
    const own = ownPlayer();
    // -1 if the player is not ranked
    const index = players.findIndex(({ $_role_id }) => $_role_id === own?.id);
    $_myIcon.player = own && { ...own, level: undefined };
    $_myname.text = own?.name ?? '';
    $_myrankImage.rank = index < PODIUM_RANKS ? index + 1 : word('goalRaceConsolation');
    const award = awards[Math.min(index, PODIUM_RANKS)];
    $_myGains.items = award?.$_gain;
    $_myGains.effects = award?.$_gain_eff;
    $_rankdes0.text = index < 0 ? word('qmzmIV9') : '';
    $_rankdes1.text = index < 0 ? cond : '';
  }
}

/** A row for one of the first three ranks, or the row for all other ranks. */
class QuanMingRankItem extends skinned(ScrollerItem2<Entry>, qmzmRankItemSkin) {
  override f_drawData({ place, player, award, cond, isCross }: Entry): void {
    const isForOtherRanks = place > PODIUM_RANKS;
    this.$_rankImage.visible = this.$_player.visible = !isForOtherRanks;
    this.$_rankImage.rank = player ? place : 0;
    showPlayer(this.$_player, this.$_rankname, player, isCross ? GameColor.$_GREEN : undefined);
    this.$_rankscore.text = player ? `${player.$_rank_value}` : '';
    this.$_rest.text = isForOtherRanks ? word('goalRaceConsolation') : '';
    this.$_destext.text = isForOtherRanks ? cond : '';
    this.$_gains.items = award?.$_gain;
    this.$_gains.effects = award?.$_gain_eff;
  }
}
