import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import { GuildBattleConst, GuildBattleEvent } from '../GuildBattleConst';
import type { GuildBattleRankData } from '../records';
import { GuildBattleChallengeSkin } from '../skins';
import { byRank, GuildBattleRankItem } from './GuildBattleRankItem';
import { drawOwnResult } from './ownResult';

const { $_RANK_TYPE_GUILD, $_RANK_TYPE_SELF } = GuildBattleConst;
const model = () => models.f_getGuildBattle();

/** Window of a chapter (a place on the map of the war) with its boss and the rankings by damage. */
export class GuildBattleChallengeView extends skinned(PersistentView, GuildBattleChallengeSkin) {
  /** Number of the chapter. */
  declare $_cityIndex: number;
  /** Type of the visible ranking: guilds or players. */
  declare $_type: number;
  declare private list: Rows<GuildBattleRankData>;

  override f_show(chapter = model().$_curCityIndex, type: number = $_RANK_TYPE_GUILD): void {
    this.$_cityIndex = model().$_curCityIndex = chapter;
    this.$_type = type;
    controls.$_guildBattle.f_sendRankInfo(chapter, type);
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.$_cityIndex, this.$_type];
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getGuildBattlePath('bg2', 'jpg');
    this.list = rowsIn(this.$_scroller, GuildBattleRankItem, { emptyText: 'guildWarNoFights' });
    this.drawBoss();
    for (const [i, heading] of [this.$_tag1Txt, this.$_tag2Txt, this.$_tag3Txt, this.$_tag4Txt].entries()) {
      heading.text = word(`guildwarIV${34 + i}`);
    }
    this.button(this.challenge, this.$_challengeBack, this.$_challengeLabel);
    this.button(
      () => controls.$_guildBattle.f_sendRankInfo(this.$_cityIndex, $_RANK_TYPE_GUILD),
      this.$_guildBack,
      this.$_tab1Txt,
    );
    this.button(
      () => controls.$_guildBattle.f_sendRankInfo(this.$_cityIndex, $_RANK_TYPE_SELF),
      this.$_roleBack,
      this.$_tab2Txt,
    );
    this.button(this.goBack, this.$_closeBtn);
  }
  private drawBoss(): void {
    const chapter = GameManager.cvo.f_getGuildWarChapter().f_getInfo(this.$_cityIndex);
    const card = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(chapter?.$_monsterId ?? 0);
    this.$_cityName.text = chapter?.$_name ?? '';
    this.$_bossName.html = card?.f_colorName ?? '';
    this.$_boss.look = card?.f_getCardModel(0, false)?.$_resource ?? '';
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SELF_INFO, $_SELF_GUILD_INFO, $_RANK_INFO } = GuildBattleEvent;
    this.follow(model(), [$_SELF_INFO, $_SELF_GUILD_INFO], this.drawOwnResult);
    this.f_addE(model(), $_RANK_INFO, ([chapter, type]: [number, number]) => {
      if (chapter !== this.$_cityIndex) return;
      this.$_type = type;
      this.drawLater(this.drawRanks);
    });
    this.every(1000, this.drawButton);
    this.drawType();
    this.drawButton();
  }

  private drawType(): void {
    this.currentState = this.$_type === $_RANK_TYPE_GUILD ? 'guild' : 'role';
    this.drawOwnResult();
  }
  private drawRanks(): void {
    this.drawType();
    this.list.show(byRank(model().f_getRankInfo(this.$_cityIndex, this.$_type) ?? []));
  }
  private drawOwnResult(): void {
    drawOwnResult(this, this.$_type);
  }
  private drawButton(): void {
    const wait = model().f_isChallengeCd();
    this.$_challengeLabel.visible = !wait;
    this.$_leftTime.text = wait ? wait + word('commonIV128') : '';
  }

  /** Tells why the player cannot fight now; undefined if he can. */
  private get refusal(): string | undefined {
    const wait = model().f_isChallengeCd();
    if (wait) return word('guildwarIV23', wait);
    if (!model().$_isServerCanEnter) return word('guildwarIV27');
    if (!model().f_isInChallengeHour()) return word(model().f_isInAwardHour() ? 'guildwarIV25' : 'guildwarIV4');
    return model().f_getChaCount() > 0 ? undefined : word('guildwarIV2');
  }
  private challenge(): void {
    const { refusal } = this;
    if (refusal) FloatMsg.f_show(refusal);
    else controls.$_guildBattle.f_sendChallenge(this.$_cityIndex);
  }
}
