/*
 * Sends an invitation to the guild or to the world, unless a cooldown is running or the player has
 * no guild to invite.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { WarCollegeShareSkin } from '../skins';
import { ShareType } from '../WarCollegeConst';

/** Lets the player invite others to fight the teacher (a boss) that he has summoned. */
export class WarCollegeShareView extends skinned(ScreenView, WarCollegeShareSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.share(ShareType.GUILD), this.$_guild);
    this.button(() => this.share(ShareType.WORLD), this.$_world);
  }
  private share(type: number): void {
    const { $_shareCd } = models.f_getWarCollege();
    // The cooldown blocks both types and is checked first, so its message wins over the one about
    // the guild.
    if ($_shareCd > 0) FloatMsg.f_show(word('zzxyIV17', $_shareCd));
    else if (type === ShareType.GUILD && !models.f_getGuild().id) FloatMsg.f_show(word('zzxyIV18'));
    else {
      // Only a sent invitation closes the view. After a refusal it stays open, and the player can
      // pick the other type.
      controls.$_warCollege.f_sendShare(type);
      this.close();
    }
  }
}
