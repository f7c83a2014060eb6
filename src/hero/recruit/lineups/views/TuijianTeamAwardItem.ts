import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { word } from '../../../../framework/LangManager_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { TuijianTeamAwardItemSkin } from '../skins';
import { TuijianTeamEvent } from '../TuijianTeamConst';
import type { TuijianTeamCVO } from '../tables';

/** Section of a recommended line-up that shows the next reward for owning its heroes. */
export class TuijianTeamAwardItem extends skinned(EUIView_T, TuijianTeamAwardItemSkin) {
  $_team: TuijianTeamCVO | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClaim, this.$_claim);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getTuijianTeam(), [TuijianTeamEvent.$_INFO_UPDATE], this.f_drawAward);
  }
  f_setData(team: TuijianTeamCVO): void {
    this.$_team = team;
    this.f_drawAward();
  }
  private f_drawAward(): void {
    const { $_team: team } = this;
    if (!team) return;
    const model = models.f_getTuijianTeam();
    const index = model.getCurShowIndex(team.id) ?? 0;
    const isTaken = model.f_isTaken(team.id, index);
    const isReady = model.f_singleRed(team.id);
    this.$_desc.text = word('heroIV264', index);
    this.$_gains.items = team.f_awardArr[index];
    this.$_redPoint.visible = isReady;
    if (isTaken) this.$_claim.state = 'claimed';
    else this.$_claim.state = isReady ? 'ready' : 'open';
  }
  private f_onClaim(): void {
    const model = models.f_getTuijianTeam();
    const { id } = this.$_team ?? { id: 0 };
    if (model.f_singleRed(id)) controls.$_hero.f_getTuijianTeamAward(id, model.getCurShowIndex(id) ?? 0);
    else FloatMsg.f_show(word('heroIV238'));
  }
}
