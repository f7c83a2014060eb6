import { GameManager } from '../../../core/GameManager';
import { goTo, open } from '../../../core/links/open';
import { serverSeconds } from '../../../core/net/serverTime';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { DateUtil_T } from '../../../framework/util/DateUtil_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { AttrType } from '../../../hero/attributes/AttrType';
import { openPlayerCard } from '../../../login/portrait/player';
import { LookContext } from '../../../social/playercard/ArenaLookRole';
import { f_shengDian } from '../battle';
import type { BossPanelInfo } from '../records';
import { ShengDianEvent, STEPS } from '../ShengDianConst';
import { ShengDianBossSkin } from '../skins';
import type { ShengDianCvo } from '../tables';
import { bossLook } from './ShengDianPanel';

const { $_ack_Add, $_phy_Def_Add, $_hp_Add, $_mag_Def_Add } = AttrType;
/** A sanctuary gives its holder a title. The title increases these attributes of the holder. */
const BONUSES = [$_ack_Add, $_phy_Def_Add, $_hp_Add, $_mag_Def_Add];
/** The captions are the texts `shengDianIV17` and following. */
const FIRST_CAPTION = 17;
const model = () => models.f_getShenDian();

/** Window with the boss of a sanctuary, its holder, and the button to fight. */
export class ShengDianBossView extends skinned(ScreenView, ShengDianBossSkin) {
  $_row: ShengDianCvo | null = null;
  $_panel: BossPanelInfo | null = null;
  /**
   * Index of the selected value in `STEPS`. The value is the number of steps by which the boss becomes stronger before
   * the fight. If the player wins, he becomes the holder of the sanctuary. The boss then stays stronger, which makes it
   * harder for other players to take the sanctuary.
   */
  $_choice = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.$_backdrop.url = GameManager.$_path.f_getHeroPath('back');
    for (const [i, tag] of [this.$_tag0, this.$_tag1, this.$_tag2, this.$_tag3, this.$_tag4].entries()) {
      tag.text = word(`shengDianIV${FIRST_CAPTION + i}`);
    }
    for (const [i, choice] of this.choices.entries()) this.button(() => this.selectSteps(i), choice);
    this.button(() => this.$_panel && openPlayerCard({ id: this.$_panel.$_rid }, LookContext.FRIENDS), this.$_look);
    this.button(this.showRecords, this.$_rec);
    this.button(this.fight, this.$_fight);
    this.button(this.close, this.$_closeBtn);
    this.$_holder.visible = this.$_look.visible = this.$_empty.visible = false;
    // The link in `$_rank` closes the list of sanctuaries. Open the list again when the player returns to this window.
    if (!Manager_T.$_view.f_isOpenning(ViewId.SANCTUARY)) open(ViewId.SANCTUARY);
  }
  private get choices() {
    return [this.$_choice0, this.$_choice1, this.$_choice2];
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(model(), ShengDianEvent.$_SHENGDIAN_BATTLE_P, (panel: BossPanelInfo) => {
      if (panel.id !== this.$_row?.id) return;
      this.$_panel = panel;
      this.drawLater(this.drawPanel);
    });
    this.f_addE(model(), ShengDianEvent.$_SHENGDIAN_ENTER_SCENE, this.enter);
    this.f_addE(this.$_rank, EventType.LINK, ({ data }: EngineEvent) => {
      Manager_T.$_view.f_hide(ViewId.SANCTUARY);
      GameManager.$_link.f_linkStr(`${data}`, ViewOpenType_T.$_GOTO);
    });
  }
  override f_show(row?: ShengDianCvo): void {
    if (!row) return;
    super.f_show();
    this.f_setData(row);
  }
  override f_getBackData(): unknown[] {
    return [this.$_row];
  }
  f_setData(row: ShengDianCvo): void {
    this.$_row = row;
    this.$_panel = null;
    controls.$_shengDian.f_sendOpenBattle(row.id);
    this.drawLater(this.drawRow);
  }

  private drawRow(): void {
    const row = this.$_row;
    if (!row) return;
    const { cvo } = GameManager;
    const cards = cvo.f_getCardConfigDicCVO();
    const boss = cards.f_getCVO(cards.f_getCVO(row.$_monsterId)?.$_heroBase ?? 0);
    this.$_boss.look = bossLook(row);
    this.$_title.effect = `shengdian_ch${row.$_level}`;
    this.$_normalSkill.skill = boss?.f_getNormalSkill();
    this.$_angerSkill.skill = boss?.f_getAngerSkill();
    for (const [i, line] of [this.$_attr0, this.$_attr1, this.$_attr2, this.$_attr3].entries()) {
      line.text = `${controls.$_attr.f_getAttrName(BONUSES[i])}:${row.$_attr.f_getValueShowStr(BONUSES[i])}`;
    }
  }
  private drawPanel(): void {
    const { $_row: row, $_panel: panel } = this;
    if (!row || !panel) return;
    const holder = panel.player;
    this.$_name.text = holder?.name ?? word('shengDianIV4');
    this.$_holder.player = holder;
    this.$_holder.visible = this.$_look.visible = !!holder;
    this.$_empty.visible = !holder;
    HtmlUtil_T.f_setHtml(this.$_growth, word('shengDianIV2', model().f_getBossTimes(row.id)));
    HtmlUtil_T.f_setHtml(this.$_rank, word('shengDianIV3', row.$_enterRank, models.f_getArena().$_rank));
    this.drawPower();
  }

  private selectSteps(i: number): void {
    this.$_choice = i;
    this.$_frame.x = this.choices[i].x + 1;
    this.drawPower();
  }
  /** Shows the total power that the boss and his guards have if they are strengthened by the selected steps. */
  private drawPower(): void {
    const row = this.$_row;
    if (!row) return;
    const growth = 1 + model().growthOf(row.id, STEPS[this.$_choice]);
    const powers = row.$_bossIdLiist[0].map((id) => {
      const attrs = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(id)?.f_getAttrVO().f_clone();
      if (!attrs) return 0;
      for (const stat of [AttrType.$_hp_Max, AttrType.$_attack]) {
        attrs.put(stat, Math.floor(attrs.f_getAttrValue(stat) * growth));
      }
      return attrs.f_fight;
    });
    this.$_power.value = powers.reduce((sum, power) => sum + power, 0);
  }

  private fight(): void {
    const row = this.$_row;
    if (!row) return;
    const refusal = this.refusal(row);
    if (refusal) FloatMsg.f_show(refusal);
    else controls.$_shengDian.f_sendFightRequest(row.id);
  }
  /** Returns the reason why the player cannot fight for the sanctuary now; undefined if he can. */
  private refusal(row: ShengDianCvo): string | undefined {
    const { $_endTime, $_myLevel } = model();
    const time = (seconds: number) => DateUtil_T.f_formatStr(seconds, DateUtil_T.$_DD_HH_MM_SS);
    if (this.$_panel?.player && this.$_panel.$_rid === models.$_role?.id) return word('shengDianIV15');
    const wait = $_endTime - serverSeconds();
    if (wait > 0) return word('shengDianIV13', time(wait));
    const closedFor = model().f_getLeftTime(row.id);
    if (closedFor > 0) return word('shengDianIV9', time(closedFor));
    if ($_myLevel > 0 && $_myLevel <= row.$_level) return word('shengDianIV16');
    return model().hasRankFor(row) ? undefined : word('shengDianIV14', row.$_enterRank);
  }
  private enter(): void {
    if (this.$_row) f_shengDian(this.$_row.id, STEPS[this.$_choice]);
  }
  private showRecords(): void {
    if (this.$_row) goTo(ViewId.SHENG_DIAN_REC, this.$_row);
  }
}
