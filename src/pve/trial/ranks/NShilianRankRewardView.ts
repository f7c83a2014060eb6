import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { NShilianConst } from '../NShilianConst';
import type { NShilianCVO, NShilianRankRewardCVO } from '../tables';
import { NShilianRankRewardItemSkin, NShilianRankRewardViewSkin } from './skins';

const { $_REWARD_RANK, $_REWARD_ADD } = NShilianConst;
/** Maximum number of rewards in a row. */
const MAX_REWARDS = 3;
/** Ranks from 1 to this one are shown as a number, all others as a range such as "4-10". */
const SINGLE_RANKS = 3;
const table = () => GameManager.cvo.f_getNShilianCVO();

/** Rewards for a rank or a level. */
interface Entry {
  rank?: number | string;
  level?: number;
  gains: readonly GainLossVO[];
}
const rankEntry = ({ $_rank1, $_rank2, $_reward }: NShilianRankRewardCVO): Entry => ({
  rank: $_rank1 <= SINGLE_RANKS ? $_rank1 : `${$_rank1}-${$_rank2}`,
  gains: $_reward,
});

/** Rewards of the selected trial: for ranks, for clearing a level each day, or for clearing it for the first time. */
export class NShilianRankRewardView extends skinned(EUIView_T, NShilianRankRewardViewSkin) {
  declare private list: Rows<Entry>;
  declare private kind: number;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, NShilianRankRewardItem);
  }
  f_setData(kind: number): void {
    this.kind = kind;
    this.drawLater(this.drawRewards);
  }
  private drawRewards(): void {
    const isByRank = this.kind === $_REWARD_RANK;
    for (const part of [this.$_bg, this.$_txt0, this.$_txt1]) part.visible = isByRank;
    Object.assign(this.$_scroller, isByRank ? { y: 190, height: 760 } : { y: 150, height: 800 });
    const type = models.f_getNShilianModel().f_nowSelectType;
    const gainsOf = (row: NShilianCVO) => (this.kind === $_REWARD_ADD ? row.$_rewardAdd : row.$_rewardFirst);
    const levels = () => [...table().f_getLvCVOMap(type).values()].filter((row) => gainsOf(row).length);
    this.list.show(
      isByRank
        ? table().f_getRankRewardList(type).map(rankEntry)
        : levels().map((row) => ({ level: row.id, gains: gainsOf(row) })),
    );
  }
}

class NShilianRankRewardItem extends skinned(ScrollerItem2<Entry>, NShilianRankRewardItemSkin) {
  override f_drawData({ rank, level, gains }: Entry): void {
    this.$_place.visible = rank !== undefined;
    this.$_place.rank = rank ?? 0;
    this.$_levelTxt.text = level ? word('nShilianIV63', level) : '';
    this.$_gains.items = gains.slice(0, MAX_REWARDS);
  }
}
