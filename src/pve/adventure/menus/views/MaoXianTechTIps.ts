import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { skinned } from '../../../../engine';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import { mxwfTechSkin } from '../skins';

/** Picture with the rules, by mission type. */
const PICTURES: Readonly<Record<number, string>> = { 1: 'bg_sm', 2: 'bg_sm_02', 3: 'bg_sm', 4: 'bg_sm_03', 5: 'bg_sm' };
const SEEN = '1';

/** Shows the rules of a mission type, and saves that the player has seen them. */
export class MaoXianTechTIps extends skinned(ScreenView, mxwfTechSkin) {
  /** Returns false, so that a tap on the picture closes the view, like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_show(type: number): void {
    super.f_show();
    const key = models.f_getMaoXian().f_getSaveKey(type);
    if (key) GameManager.$_save.put(key, SEEN);
    this.$_picture.url = GameManager.$_path.f_getMaoXian(PICTURES[type] ?? PICTURES[1], 'png');
  }
}
