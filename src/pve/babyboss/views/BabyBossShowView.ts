import { GameManager } from '../../../core/GameManager';
import { Label, skinned } from '../../../engine';
import { outlined } from '../../../framework/ui/widgets/looks/styles';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { MonsterIcon } from '../../crawl/monsterIcon';
import { BabyBossShowViewSkin } from '../skins';

const STEP = 104;
const SIZE = 0.88;
const MIDDLE = 310;

/** Shows the bosses of a level. */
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
    this.$_team.x = MIDDLE - (STEP * bosses.length - (STEP - 98)) / 2;
    for (const [i, card] of bosses.entries()) {
      const icon = this.$_team.addChild(new MonsterIcon());
      icon.x = STEP * i;
      icon.scaleX = icon.scaleY = SIZE;
      icon.card = card;
      const level = GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(card)?.lev ?? 1;
      const look = { ...outlined, size: 18, width: 98, textAlign: 'center' as const, textColor: 0xffffff };
      this.$_team.addChild(Object.assign(new Label(), look, { x: STEP * i, y: 102, text: `Lv.${level}` }));
    }
  }
}
