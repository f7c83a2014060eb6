import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { openPlayerCard } from '../../../login/portrait/player';
import { RankEvent } from '../RankConst';
import type { RankTypeInfo } from '../records';
import { RankTypeItemSkin } from '../skins';
import { showStages } from './RankAwardView';

const model = () => models.f_getRank();
/** Tells a player card that it was opened from the rankings. `LookContext` has the values for other screens. */
const OPENED_FROM = 3;

/** A row in the list of rankings, with the first player of the ranking. */
export class RankTypeItem extends skinned(ScrollerItem2<RankTypeInfo>, RankTypeItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.look, this.$_lookBtn);
    this.button(this.like, this.$_likeBtn);
    this.button(() => showStages(this.$_type), this.$_awardBtn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_layerGroup, EventType.TOUCH_TAP, () => controls.$_rank.f_rankList(this.$_type));
    const { $_RANK_LIKE, $_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO } = RankEvent;
    this.follow(model(), [$_RANK_LIKE, $_RANK_STAGE_AWARD, $_RANK_STAGE_AWARD_INFO], this.drawReds);
  }
  private get $_type(): number {
    return this.$_data?.$_type ?? 0;
  }

  override f_drawData(top: RankTypeInfo): void {
    const row = GameManager.cvo.f_getRankType().f_getInfo(top.$_type);
    this.$_title.source = row?.$_source1 ?? null;
    this.$_back.url = row ? GameManager.$_path.f_getRankPath(row.$_back) : '';
    this.$_portrait.player = top.player;
    this.$_name.text = top.$_name || word('rankIV6');
    HtmlUtil_T.f_setHtml(this.$_value, row?.valueText(top.$_rankData) ?? '');
    this.$_guild.text = top.$_guildName || word('rankIV8');
    this.$_lockTxt.text = word('rankIV5', row?.$_limitLv);
    this.$_lockGroup.visible = (models.$_role?.f_level ?? 0) < (row?.$_limitLv ?? 0);
    this.drawReds();
  }
  private drawReds(): void {
    this.$_likeBtn.visible = !this.$_data?.$_isLike;
    this.$_redPoint0.visible = model().f_getTypeLikeRed(this.$_type);
    this.$_redPoint.visible = model().$_rankAwardRedPoint[this.$_type] === 1;
  }

  private look(): void {
    if (this.$_data) openPlayerCard(this.$_data.player, OPENED_FROM);
  }
  private like(): void {
    const id = this.$_data?.id ?? 0;
    if (id > 0) controls.$_rank.f_rankLike(this.$_type, id);
    else FloatMsg.f_show(word('rankIV9'));
  }
}
