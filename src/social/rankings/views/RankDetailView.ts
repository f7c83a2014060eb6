import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { RankConst, RankEvent } from '../RankConst';
import type { RankTypeInfo } from '../records';
import { RankDetailItemSkin, RankDetailViewSkin } from '../skins';
import { showStages } from './RankAwardView';

const model = () => models.f_getRank();
const rowOf = (type: number) => GameManager.cvo.f_getRankType().f_getInfo(type);

/** One ranking: its first hundred players, and the player's own rank. */
export class RankDetailView extends skinned(EUIView_T, RankDetailViewSkin) {
  declare type: number;
  declare onLeave: () => void;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.onLeave(), this.$_backBtn);
    this.button(() => showStages(this.type), this.$_awardGroup);
    const row = rowOf(this.type);
    this.$_title.source = row?.$_source3 ?? null;
    const { $_info = [], $_myRank = 0, $_myValue = 0 } = model().f_getSingleRankList(this.type) ?? {};
    const place = $_myRank >= RankConst.UNRANKED ? word('rankIV2') : $_myRank;
    this.$_myRank.text = `${word('rankIV3')}${place}`;
    HtmlUtil_T.f_setHtml(this.$_myValue, row?.valueText($_myValue) ?? '');
    rowsIn(this.$_scroller, RankDetailItem, { emptyText: 'rankNobodyListed' }).show(
      [...$_info].sort((a, b) => a.$_rank - b.$_rank),
    );
    this.drawRed();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO } = RankEvent;
    this.follow(model(), [$_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO], this.drawRed);
  }
  private drawRed(): void {
    this.$_redPoint.visible = model().$_rankAwardRedPoint[this.type] === 1;
  }
}

class RankDetailItem extends skinned(ScrollerItem2<RankTypeInfo>, RankDetailItemSkin) {
  override f_drawData(entry: RankTypeInfo): void {
    this.$_place.rank = entry.$_rank;
    this.$_userInfo.player = entry.player;
    HtmlUtil_T.f_setHtml(this.$_value, rowOf(entry.$_type)?.valueText(entry.$_rankData) ?? '');
    this.$_guild.text = word('rankIV7') + (entry.$_guildName || word('rankIV8'));
    // The player may have changed his title since the list was sent.
    const ownTitle = entry.id === models.$_role?.id ? models.f_getTitleModel().$_nowTitleId : undefined;
    this.$_titleImg.title = ownTitle ?? entry.$_titleId;
  }
}
