import { models } from '../../../core/registry/models';
import { CrossPvpEvent } from '../../crossladder/CrossPvpConst';
import type { Kf1v1RoleInfo } from '../records';
import { Kf1v1WeekGuessView } from './Kf1v1WeekGuessView';
import { Kf1v1WeekRank3View } from './Kf1v1WeekRank3View';

const model = () => models.f_getCrossPvp();

/** Tab with the live fight of the current round. */
export class Kf1v1WeekWarView extends Kf1v1WeekGuessView {
  override f_getGuessInfo(): undefined {
    return undefined;
  }
  override f_getRoleList(): readonly Kf1v1RoleInfo[] {
    return model().$_battleList;
  }
  override f_getWheel(): number {
    return model().$_battleWheel;
  }
  override f_getWinRid(): number {
    return model().$_battleWinRid;
  }
  protected override f_doClickBtn(): void {
    Kf1v1WeekRank3View.f_gotoBuzhen();
  }
  protected override get f_events(): readonly string[] {
    return [CrossPvpEvent.$_WEEK_BATTLE_INFO];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_guessLayer.visible = this.$_btnLabel1.visible = false;
    this.$_btnLabel2.visible = true;
  }
  protected override f_drawGuess(): void {}
}
