import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { GCopyConst } from '../../../guild/dungeon/GCopyConst';
import { DiLaoSureSkin } from '../skins';

/** Asks the player to confirm his line-up before it becomes the crawl team or fights in the guild dungeon. */
export class DiLaoSureView extends skinned(ScreenView, DiLaoSureSkin) {
  private kind: number = DungeonConst.$_SURE_TEAM_TIP;

  override f_configUI(): void {
    super.f_configUI();
    const team = models.f_getItems().f_getHeroStore().f_getBattleList();
    const icons = [this.$_hero0, this.$_hero1, this.$_hero2, this.$_hero3, this.$_hero4];
    for (const [i, icon] of icons.entries()) icon.item = team[i];
    this.button(this.confirmTeam, this.$_yes);
    this.button(this.close, this.$_no);
    this.button(this.close, this.$_close);
    this.drawTexts();
  }
  /** `kind` is `$_SURE_TEAM_TIP` of `DungeonConst` for the crawl, or that of `GCopyConst` for the guild dungeon. */
  override f_show(kind: number = DungeonConst.$_SURE_TEAM_TIP): void {
    super.f_show();
    this.kind = kind;
    this.drawLater(this.drawTexts);
  }
  private get isCrawl(): boolean {
    return this.kind === DungeonConst.$_SURE_TEAM_TIP;
  }
  private drawTexts(): void {
    this.$_text.text = word(this.isCrawl ? 'dungeonIV59' : 'guildIV75');
    this.$_note.text = this.isCrawl ? word('dungeonIV60') : '';
  }
  private confirmTeam(): void {
    if (this.isCrawl) controls.$_dungeon.f_qxdlSaveHero(() => FloatMsg.f_show(word('dungeonIV23')));
    else {
      const dungeon = models.f_getGuildCopy();
      dungeon.f_playCombat(true, [dungeon.$_selectMonsterId, GCopyConst.$_CHALLENGE_FIGHT]);
    }
    this.close();
  }
}
