/*
 * Provides three independent parts for the boss screen: a hero with name and title, a ranking row,
 * and a moving line of news. The figure shows what its caller passes in, the ranking row reads the
 * model itself, and the news reports back when it has left the screen.
 */
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned, Tween } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { News } from '../../core/news';
import { GbossEvent } from '../GbossConst';
import { Gboss2FigureSkin, Gboss2NameItemSkin, Gboss2NoticeItemSkin } from '../skins';

interface Looks {
  card: number;
  name: string;
  title: number;
  costume?: number;
  isOwn?: boolean;
}
/** Figure of a player at the boss. */
export class Gboss2Figure extends skinned(EUIView_T, Gboss2FigureSkin) {
  show({ card, name, title, costume = 0, isOwn = false }: Looks): void {
    const row = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card);
    // An unknown card or a card without a model gives an empty look instead of an error.
    const look = row?.f_getCardModel(costume, isOwn)?.$_resource ?? '';
    // Setting the same look again would restart the animation, and rankings arrive often.
    if (look !== this.$_figure.look) this.$_figure.look = look;
    this.$_name.text = name;
    this.$_title.title = title;
  }
}

const ITEM_WIDTH = 360;
/** One of the three players with the highest scores. */
export class Gboss2NameItem extends skinned(EUIView_T, Gboss2NameItemSkin) {
  declare private rank: number;

  /**
   * Call this before the row is added to the stage, because `drawName` uses the rank as soon as
   * events are attached. Ranks start at 1.
   */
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
    // Centres the placeholder: a text 200 wide starts at (360 - 200) / 2 = 80. The text must be
    // set before its width is measured.
    this.$_name.x = entry ? 50 : Math.floor((ITEM_WIDTH - this.$_name.textWidth) / 2);
    if (entry) this.$_score.text = word('guildBossIV200', entry.$_score);
  }
}

const STAGE = 720;
const MS_PER_UNIT = 12;
/** A piece of news that moves across the screen. */
export class Gboss2NoticeItem extends skinned(EUIView_T, Gboss2NoticeItemSkin) {
  /**
   * Longer news take longer, so the average speed stays the same. A text 190 wide gives a width of
   * 200, a path from 720 to -250, and 12 * 970 = 11640 ms.
   */
  f_dataChange({ $_content }: News, gone: (item: Gboss2NoticeItem) => void): void {
    this.$_content.html = $_content;
    const width = Math.ceil(this.$_content.textWidth) + 10;
    this.$_back.width = this.width = width;
    this.x = STAGE;
    Tween.get(this)
      .to({ x: -(width + 50) }, Math.floor(MS_PER_UNIT * (STAGE + width + 50)))
      .call(() => gone(this));
  }
  override f_dispose(): void {
    // Otherwise the tween could still move the disposed item and call `gone`.
    Tween.removeTweens(this);
    super.f_dispose();
  }
}
