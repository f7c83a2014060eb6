import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { RedId } from '../../../home/red/RedId';
import { GuildBattleConst, GuildBattleEvent } from '../GuildBattleConst';
import { GuildTaxViewSkin } from '../skins';

/** In seconds. */
const MINUTE = 60;
const model = () => models.f_getGuildBattle();

/**
 * Shows the taxes of the chapter (a place on the map of the war) that the guild holds. If the guild holds none, shows
 * those of the most valuable chapter.
 */
export class GuildTaxView extends skinned(ScreenView, GuildTaxViewSkin) {
  private get chapter() {
    const table = GameManager.cvo.f_getGuildWarChapter();
    return table.f_getInfo(model().$_taxId) ?? table.f_getInfo(GuildBattleConst.$_MAX_QUALITY_ID);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.collect, this.$_btn);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildBattleEvent.$_POST_TAX], this.drawTax);
    this.drawTax();
  }
  private drawTax(): void {
    const { chapter } = this;
    if (!chapter) return;
    this.$_icon.source = `jtz_icon_${chapter.$_quality}_png`;
    this.$_name.text = chapter.$_name;
    const isHeld = model().$_taxId > 0;
    const canCollectMore = isHeld && !model().f_taxIsMaxGet(chapter);
    const ready = model().f_getTaxCount();
    for (const [i, { back, icon, txt, award }] of this.lines.entries()) {
      const gain = chapter.$_taxGain[i];
      back.visible = icon.visible = txt.visible = !!gain;
      icon.url = gain?.cvo ? GameManager.$_path.f_getIconPath(gain.cvo.f_imgId) : null;
      txt.text = gain ? word('guildwarIV45', gain.num, chapter.$_taxSpace / MINUTE) : '';
      award.visible = !!gain && canCollectMore;
      award.item = gain ? [gain.$_baseId, gain.num * ready] : null;
    }
    const secondsSinceCollection = model().f_getCurSpace(chapter) - model().$_taxGetCount * chapter.$_taxSpace;
    this.$_gainDesc.text = canCollectMore ? word('guildwarIV46', Math.floor(secondsSinceCollection / MINUTE)) : '';
    this.$_desc.visible = !canCollectMore;
    this.$_desc.text = word(isHeld ? 'guildwarIV49' : 'guildwarIV44');
  }
  private get lines() {
    return [
      { back: this.$_gainBack1, icon: this.$_gainIcon1, txt: this.$_gainTxt1, award: this.$_award1 },
      { back: this.$_gainBack2, icon: this.$_gainIcon2, txt: this.$_gainTxt2, award: this.$_award2 },
    ];
  }
  private collect(): void {
    const { chapter } = this;
    if (!chapter) return;
    if (models.red.f_isRed(RedId.GUILD_WAR_TAX)) controls.$_guildBattle.f_sendGetTax();
    else if (!model().$_taxId) FloatMsg.f_show(word('guildwarIV48'));
    else if (model().f_taxIsMaxGet(chapter)) FloatMsg.f_show(word('guildwarIV50', chapter.$_taxMax));
    else FloatMsg.f_show(word('guildwarIV47', chapter.$_taxSpace / MINUTE));
  }
}
