import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GuildEvent } from '../../core/GuildConst';
import { GuildSignSkin } from '../skins';

const VISIBLE_GAINS = 2;
const model = () => models.f_getGuild();

/**
 * Window for the daily sign-in. Opens when the player enters the guild grounds (the scene with the buildings of the
 * guild), and closes when he has claimed the reward.
 */
export class GuildSignView extends skinned(ScreenView, GuildSignSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => open(ViewId.GUILD_SIGN_SHOW), this.$_link);
    this.button(this.claim, this.$_claim);
    this.button(this.goBack, this.$_close);
    this.drawReward();
    this.drawState();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_LEV_EXP], this.drawReward);
    this.follow(model(), [GuildEvent.$_GUILD_DAILY_SIGN, GuildEvent.$_GUILD_MIDNIGHT], this.drawState);
  }
  private drawReward(): void {
    const { lev } = model();
    const row = GameManager.cvo.f_getGuild().f_getLevCVO(lev);
    this.$_icon.source = row?.$_icon ?? '';
    this.$_lev.text = word('guildIV193', lev);
    this.$_gains.items = row?.$_dailyaward.slice(0, VISIBLE_GAINS);
  }
  private drawState(): void {
    const isDone = !!model().$_dailySign;
    this.$_claim.state = isDone ? 'open' : 'ready';
    if (isDone) this.drawLater(this.goBack);
  }
  private claim(): void {
    if (!model().$_dailySign) controls.$_guild.f_dailyAward();
  }
}
