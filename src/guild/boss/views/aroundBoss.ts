import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { News } from '../../core/news';
import { GbossEvent } from '../GbossConst';
import { Gboss2FigureSkin, Gboss2NameItemSkin, Gboss2NoticeItemSkin } from '../skins';

/** Appearance of a figure. */
interface Looks {
  card: number;
  name: string;
  title: number;
  costume?: number;
  /** True for the player's own hero. He wears the costume that the player has chosen. */
  isOwn?: boolean;
}
/** Figure of a player next to the boss, with his name and title. */
export class Gboss2Figure extends skinned(EUIView_T, Gboss2FigureSkin) {
  show({ card, name, title, costume = 0, isOwn = false }: Looks): void {
    const row = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card);
    const look = row?.f_getCardModel(costume, isOwn)?.$_resource ?? '';
    // Setting the same look again would restart the animation, and rankings arrive often.
    if (look !== this.$_figure.look) this.$_figure.look = look;
    this.$_name.text = name;
    this.$_title.title = title;
  }
}

/** Width of a row in pixels. */
const ITEM_WIDTH = 360;
/** Row in the short ranking of the three players with the highest scores. */
export class Gboss2NameItem extends skinned(EUIView_T, Gboss2NameItemSkin) {
  declare private rank: number;

  f_setRank(rank: number): void {
    this.rank = rank;
    this.$_tag.source = `comN1_num_0${rank}_png`;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getGboss(), [GbossEvent.$_RANK3_LIST], this.drawName);
    this.drawName();
  }
  private drawName(): void {
    const entry = models.f_getGboss().$_rank3List[this.rank - 1];
    this.$_score.visible = !!entry;
    this.$_name.text = entry ? entry.f_showName : word('guildBossIV201');
    this.$_name.x = entry ? 50 : Math.floor((ITEM_WIDTH - this.$_name.textWidth) / 2);
    if (entry) this.$_score.text = word('guildBossIV200', entry.$_score);
  }
}

const SCREEN_WIDTH = 720;
const MS_PER_PIXEL = 12;
/** News that move across the screen from right to left. */
export class Gboss2NoticeItem extends skinned(EUIView_T, Gboss2NoticeItemSkin) {
  f_dataChange({ $_content }: News, onEnd: (item: Gboss2NoticeItem) => void): void {
    this.$_content.html = $_content;
    const width = Math.ceil(this.$_content.textWidth) + 10;
    this.$_back.width = this.width = width;
    this.x = SCREEN_WIDTH;
    Tween.get(this)
      .to({ x: -(width + 50) }, Math.floor(MS_PER_PIXEL * (SCREEN_WIDTH + width + 50)))
      .call(() => onEnd(this));
  }
  override f_dispose(): void {
    Tween.removeTweens(this);
    super.f_dispose();
  }
}
