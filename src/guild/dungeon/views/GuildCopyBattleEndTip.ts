import { SjjlConst } from '../../../activity/bonuswindows/SjjlConst';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { jtfb4Skin } from '../skins';

/** Mode in which the view offers to buy a bonus. */
const OFFER = 1;
const model = () => models.f_getGuildCopy();
const table = () => GameManager.cvo.f_getGuildCopy();

/**
 * Dialog that shows the damage of an attack (mode 0), or sells a buff that strengthens the attacks of all guild members
 * (mode 1).
 */
export class GuildCopyBattleEndTip extends skinned(ScreenView, jtfb4Skin) {
  private mode = 0;

  override f_configUI(): void {
    super.f_configUI();
    this.button(this.confirm, this.$_yes);
    this.button(this.close, this.$_no);
    this.button(this.close, this.$_close);
  }
  override f_show(mode = 0): void {
    super.f_show();
    this.f_setData(mode);
  }
  f_setData(mode = 0): void {
    this.mode = mode;
    this.drawLater(this.draw);
  }
  override f_getBackData(): unknown[] {
    return [this.mode];
  }
  private draw(): void {
    if (this.mode === OFFER) {
      const { $_costGain, $_limitTime = 0, $_atkPercent = 0, $_gain } = table().$_buffCVO;
      const cost = [$_costGain?.num ?? 0, $_costGain?.f_colorName ?? ''];
      this.$_txt.html = word('guildIV72', ...cost, duration($_limitTime), `+${$_atkPercent / 100}%`);
      this.$_gains.items = $_gain ? [$_gain] : [];
      return;
    }
    const row = table().f_getCvo(model().$_foughtLv || model().f_nowLv);
    this.$_txt.html = word('guildIV71', model().$_lastFightHurt);
    this.$_gains.items = models.f_getSjjl().f_changeGains(row?.$_challengeReward ?? [], SjjlConst.$_ID_GCOPY);
  }
  private confirm(): void {
    if (this.mode === OFFER) model().f_buyBuff();
    else this.close();
  }
}

/** Formats a duration in hours, minutes and seconds, and leaves out those that are 0. */
function duration(seconds: number): string {
  const parts = [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60];
  return parts.map((n, i) => (n ? `${n}${word(`guildIV${186 + i}`)}` : '')).join('');
}
