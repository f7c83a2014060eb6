import { FULL_RATE } from '../../../core/config/rates';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { EUIMoneyIcon } from '../../../core/ui/EUIMoneyIcon';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { MoneyConst } from '../../../items/money/MoneyConst';
import { GuildConst, GuildEvent } from '../../core/GuildConst';
import type { GuildHyWeekInfo } from '../../core/records';
import { GuildHyWeekBlockSkin, GuildHyWeekViewSkin } from '../skins';

const model = () => models.f_getGuild();
const orange = (text: string) => HtmlUtil_T.f_addColorTag(text, GameColor.$_ORANGE);

interface WeekReward {
  /** 1 for the player's own activity points, 2 for those of all members. */
  type: 1 | 2;
  /** Key of a text. */
  title: string;
  money: number;
  /** Key of the text with the activity points of this week. */
  thisWeekText: string;
  /** Key of the text with the activity points of last week. */
  lastWeekText: string;
  info(): GuildHyWeekInfo;
}
const weekRewards: readonly WeekReward[] = [
  {
    type: 1,
    title: 'guildOwnWeek',
    money: MoneyConst.$_MONEY_GOLD,
    thisWeekText: 'guildIV49',
    lastWeekText: 'guildIV53',
    info: () => model().$_hyWeekRole,
  },
  {
    type: 2,
    title: 'guildWholeWeek',
    money: MoneyConst.$_MONEY_DONATE,
    thisWeekText: 'guildIV48',
    lastWeekText: 'guildIV52',
    info: () => model().$_hyWeekGuild,
  },
];

/** Page with the two rewards for the activity points of a week: the player's own points, and those of all members. */
export class GuildHyWeekView extends skinned(EUIView_T, GuildHyWeekViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    for (const reward of weekRewards) this.$_weeks.addChild(this.own(new GuildHyWeekBlock(reward)));
    controls.$_guild.f_huoyueWeekInfo();
  }
}

class GuildHyWeekBlock extends skinned(EUIView_T, GuildHyWeekBlockSkin) {
  constructor(private readonly reward: WeekReward) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { type, title, money } = this.reward;
    this.$_title.text = word(title);
    this.$_sign.source = `gonghui_week_${type}_png`;
    for (const image of [this.$_moneyIcon, this.$_getIcon]) {
      const icon = this.own(Manager_T.$_pool.f_create(EUIMoneyIcon));
      icon.f_initialize(money, image, true);
      icon.f_updateMoneyType(money);
    }
    this.button(() => controls.$_guild.f_weekGain(type), this.$_claim);
    this.drawWeek();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildEvent.$_GUILD_HUOYUE_WEEK_INFO], this.drawWeek);
  }
  private drawWeek(): void {
    const { type, thisWeekText, lastWeekText, info } = this.reward;
    const { job, $_value, num, $_isLast: isLastWeek, $_isGain: isClaimed } = info();
    const next = GameManager.cvo.f_getGuild().f_nextWeekCVO($_value, type);
    const hasHighestReward = !next || next.$_isLast;
    this.$_next.visible = !hasHighestReward;
    if (next) {
      this.$_txtHave.html = word('guildIV141', orange(`${next.cvo.$_progress}`));
      const amount = (next.cvo.f_getRate(job) * (next.cvo.$_gain?.num ?? 0)) / FULL_RATE;
      this.$_txtGet.text = `${amount}`;
    }
    const needed = hasHighestReward ? word('guildIV61') : next.cvo.$_progress;
    this.$_txt.html = [
      word(isLastWeek ? lastWeekText : thisWeekText, orange(`${$_value}/${needed}`)),
      word('guildIV50', orange(GuildConst.f_jobName(job))),
      word('guildIV51'),
    ].join('<br/>');
    this.$_moneyNumTxt.text = `${num}`;
    this.$_claim.state = isLastWeek && !isClaimed ? 'ready' : 'open';
  }
}
