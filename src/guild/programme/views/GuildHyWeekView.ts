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

interface Kind {
  type: 1 | 2;
  title: string;
  money: number;
  /** Keys of the texts that show the value during the week and after it. */
  value: string;
  result: string;
  record(): GuildHyWeekInfo;
}
const kinds: readonly Kind[] = [
  {
    type: 1,
    title: 'guildOwnWeek',
    money: MoneyConst.$_MONEY_GOLD,
    value: 'guildIV49',
    result: 'guildIV53',
    record: () => model().$_hyWeekRole,
  },
  {
    type: 2,
    title: 'guildWholeWeek',
    money: MoneyConst.$_MONEY_DONATE,
    value: 'guildIV48',
    result: 'guildIV52',
    record: () => model().$_hyWeekGuild,
  },
];

/** Rewards for the activity of a week: the player's own, and that of all members. */
export class GuildHyWeekView extends skinned(EUIView_T, GuildHyWeekViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    for (const kind of kinds) this.$_weeks.addChild(this.own(new GuildHyWeekBlock(kind)));
    this.requestData(() => controls.$_guild.f_huoyueWeekInfo());
  }
}

class GuildHyWeekBlock extends skinned(EUIView_T, GuildHyWeekBlockSkin) {
  constructor(private readonly kind: Kind) {
    super();
  }
  override f_configUI(): void {
    super.f_configUI();
    const { type, title, money } = this.kind;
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
    const { type, value, result, record } = this.kind;
    const { job, $_value, num, $_isLast, $_isGain } = record();
    const next = GameManager.cvo.f_getGuild().f_nextWeekCVO($_value, type);
    this.$_next.visible = !!next && !next.$_isLast;
    if (next) {
      this.$_txtHave.html = word('guildIV141', orange(`${next.cvo.$_progress}`));
      const amount = (next.cvo.f_getRate(job) * (next.cvo.$_gain?.num ?? 0)) / FULL_RATE;
      this.$_txtGet.text = type === 2 ? word('guildShared', amount) : `${amount}`;
    }
    const needed = next && !next.$_isLast ? next.cvo.$_progress : word('guildIV61');
    this.$_txt.html = [
      word($_isLast ? result : value, orange(`${$_value}/${needed}`)),
      word('guildIV50', orange(GuildConst.f_jobName(job))),
      word('guildIV51'),
    ].join('<br/>');
    this.$_moneyNumTxt.text = `${num}`;
    this.$_amount.text = word($_isLast ? ($_isGain ? 'guildWeekHad' : 'guildWeekReady') : 'guildWeekRuns');
    this.$_claim.state = $_isLast ? ($_isGain ? 'claimed' : 'ready') : 'open';
  }
}
