import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { Manager_T } from '../../../framework/Manager_T';
import { HeroBookView2Skin, HeroBookViewSkin } from '../skins';
import { HeroBookPage } from './bookPage';

/** Height of the camp tabs and the bar below the list. */
const BOTTOM_HEIGHT = 265;
const SPACE_BELOW_LIST = 270;

/** The hero book as a separate screen. */
export class HeroBookView extends skinned(HeroBookPage, HeroBookViewSkin) {
  protected override get frameOffset(): number {
    return 3;
  }
  override f_configUI(): void {
    this.$_bg.url = GameManager.$_path.f_getHeroBookPath('bg', 'jpg');
    super.f_configUI();
    this.button(this.goBack, this.$_closeBtn);
  }
  /** On short screens, the list becomes shorter. */
  override f_resize(): void {
    const { height } = Manager_T.$_stage;
    this.$_bottomGroup.y = height - BOTTOM_HEIGHT;
    this.$_heroScroll.height = height - this.$_heroScroll.y - SPACE_BELOW_LIST;
  }
  override f_show(camp?: number): void {
    if (camp !== undefined) this.state.f_heroBookIndex = camp;
    super.f_show();
  }
  override f_getBackData(): unknown[] {
    return [this.state.f_heroBookIndex];
  }
}

/** The hero book as a tab of the collections screen. */
export class HeroBookView2 extends skinned(HeroBookPage, HeroBookView2Skin) {
  protected override get frameOffset(): number {
    return -5;
  }
  /** Does nothing, because the collections screen positions this view. */
  override f_resize(): void {}
  /** If `list` is an array, its first element is the camp to show. */
  f_setData(list?: unknown): void {
    if (Array.isArray(list)) this.state.f_heroBookIndex = Number(list[0]);
    this.drawLater(this.f_drawHeros);
  }
}
