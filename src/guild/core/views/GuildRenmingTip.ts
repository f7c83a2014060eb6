import { controls } from '../../../core/registry/controls';
import { skinned } from '../../../engine';
import { checkBoxPicture } from '../../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildConst } from '../GuildConst';
import type { GuildMemInfo } from '../records';
import { GuildRenmingTipSkin } from '../skins';

const { $_JOB_MASTER, $_JOB_VICE, $_JOB_NORMAL, f_jobName } = GuildConst;

/** Dialog in which the master gives a member another job. */
export class GuildRenmingTip extends skinned(ScreenView, GuildRenmingTipSkin) {
  private member: GuildMemInfo | null = null;
  private job = 0;

  f_setData(member: GuildMemInfo): void {
    this.member = member;
  }
  private get choices() {
    return [
      [$_JOB_MASTER, this.$_check1, this.$_job1],
      [$_JOB_VICE, this.$_check2, this.$_job2],
      [$_JOB_NORMAL, this.$_check3, this.$_job3],
    ] as const;
  }
  override f_configUI(): void {
    super.f_configUI();
    for (const [job, check, name] of this.choices) {
      name.text = f_jobName(job);
      this.button(() => this.choose(job), check);
      this.button(() => this.choose(job), name);
    }
    this.button(this.close, this.$_cancel);
    this.button(this.appoint, this.$_confirm);
  }
  /** Ticks an option. None is ticked until the master selects one. */
  private choose(chosen: number): void {
    this.job = chosen;
    for (const [job, check] of this.choices) check.source = checkBoxPicture(job === chosen);
  }
  private appoint(): void {
    if (this.job && this.member) controls.$_guild.f_changeJob(this.member.id, this.job);
    this.close();
  }
}
