import { GameManager } from '../../../core/GameManager';
import { Label, skinned } from '../../../engine';
import { outlined } from '../../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MonsterIcon } from '../../crawl/monsterIcon';
import { BabyBossShowViewSkin } from '../skins';

// Pixels
const ICON_DISTANCE = 104;
const ICON_WIDTH = 98;
const CENTRE_X = 310;

const ICON_SCALE = 0.88;

/** Shows the boss of a level and his guards. */
export class BabyBossShowView extends skinned(ScreenView, BabyBossShowViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.close, this.$_ok);
    this.button(this.close, this.$_close);
  }
  override f_show(bosses?: readonly number[]): void {
    super.f_show();
    if (bosses) this.f_setData(bosses);
  }
  f_setData(bosses: readonly number[]): void {
    this.drawLater(() => this.draw(bosses));
  }
  private draw(bosses: readonly number[]): void {
    this.$_team.removeChildren();
    this.$_team.x = CENTRE_X - (ICON_DISTANCE * bosses.length - (ICON_DISTANCE - ICON_WIDTH)) / 2;
    for (const [i, card] of bosses.entries()) {
      const icon = this.$_team.addChild(new MonsterIcon());
      icon.x = ICON_DISTANCE * i;
      icon.scaleX = icon.scaleY = ICON_SCALE;
      icon.card = card;
      const level = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.lev ?? 1;
      const style = { ...outlined, size: 18, width: ICON_WIDTH, textAlign: 'center' as const, textColor: 0xffffff };
      this.$_team.addChild(Object.assign(new Label(), style, { x: ICON_DISTANCE * i, y: 102, text: `Lv.${level}` }));
    }
  }
}
