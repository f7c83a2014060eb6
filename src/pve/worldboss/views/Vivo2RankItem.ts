import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { countdown } from '../../../framework/util/countdown';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { VivoRankInfo } from '../records';
import { Vivo2RankItemSkin } from '../skins';
import type { VivoRankGainCVO } from '../tables';
import { VivoEvent } from '../VivoConst';

/** A rank with its reward and the player who has it. */
export interface RankEntry {
  rank: number;
  rewardRow?: VivoRankGainCVO;
  playerInfo?: VivoRankInfo;
}
const model = () => models.f_getVivo();

export class Vivo2RankItem extends skinned(ScrollerItem2<RankEntry>, Vivo2RankItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_showBoxGain, this.$_btnBoxBack);
    this.button(this.attack, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [VivoEvent.$_TIME_OPEN_CHANGE], this.f_drawBtn);
    this.every(50, this.f_drawBtn);
  }
  override f_drawData({ rank, rewardRow: row, playerInfo: info }: RankEntry): void {
    this.$_place.rank = row?.$_rank ?? info?.$_rank ?? rank;
    this.$_btnBoxBack.visible = !!row?.$_gains.length;
    if (info) {
      const { f_escape } = HtmlUtil_T;
      const guild = info.$_guildName ? word('vivoIV111', f_escape(info.$_guildName)) : '';
      this.$_nameTxt.html = [f_escape(info.$_name), guild, word('vivoIV112', info.$_score)].filter(Boolean).join('\n');
    } else this.$_nameTxt.text = word('vivoIV103');
    this.f_drawBtn();
  }
  private get canAttack(): boolean {
    const rid = this.$_data?.playerInfo?.rid;
    return !!rid && model().$_timeCombat && rid !== models.$_role?.id;
  }
  f_drawBtn(): void {
    const left = this.canAttack ? model().$_atkRoleCd.f_countdown : -1;
    const isResting = left >= 0;
    this.$_btnBack.source = this.canAttack && !isResting ? 'comN1_btn4_1_png' : 'comN1_btn4_3_png';
    this.$_btnBack.touchEnabled = this.canAttack && !isResting;
    this.$_btnLabel.visible = !isResting;
    this.$_cdTxt.visible = isResting;
    if (isResting) this.$_cdTxt.text = countdown(left);
  }
  private attack(): void {
    const rid = this.$_data?.playerInfo?.rid;
    if (rid && this.canAttack) controls.$_vivo.f_combat(model().$_curVivoId, rid);
  }
  f_showBoxGain(): void {
    open(ViewId.PRE_GAIN_TIP, this.$_data?.rewardRow?.$_gains ?? [], '');
  }
}
