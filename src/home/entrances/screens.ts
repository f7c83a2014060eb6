import { OpenCVO } from '../../core/config/OpenCVO';
import { ViewId } from '../../core/ViewId';
import { skinned } from '../../engine';
import { EnterView } from './EnterView';
import { DREAM_BOSS } from './modes';
import { FubenEntranceViewSkin, GScienceEnterViewSkin, GuildEnterViewSkin, StarPlateEnterViewSkin } from './skins';

export class FubenEnterView extends skinned(EnterView, FubenEntranceViewSkin) {
  protected readonly f_type = 1;
  protected readonly building = '勇者之路';
  protected readonly f_view: number = ViewId.FUBEN_ENTER;
  protected override get followsResize(): boolean {
    return true;
  }
  protected get f_closeBack() {
    return this.$_btnCloseBack;
  }
  /** Hides the entrance to the dream boss while this mode is locked. */
  protected override f_isShown(entry: number): boolean {
    return entry !== DREAM_BOSS || OpenCVO.f_isOpenOne(OpenCVO.$_SXMJ);
  }
}
export class BossFubenEnterView extends skinned(EnterView, FubenEntranceViewSkin) {
  protected readonly f_type = 5;
  protected readonly building = '世界首领';
  protected readonly f_view = ViewId.BOSS_FUBEN_ENTER;
  protected override get followsResize(): boolean {
    return true;
  }
  protected get f_closeBack() {
    return this.$_btnCloseBack;
  }
}
export class GuildEnterView extends skinned(EnterView, GuildEnterViewSkin) {
  protected readonly f_type = 2;
  protected readonly building = '公会战场';
  protected readonly f_view = ViewId.GUILD_ENTER;
  protected get f_closeBack() {
    return this.$__btnCloseBack;
  }
}
export class StarPlateEnterView extends skinned(EnterView, StarPlateEnterViewSkin) {
  protected readonly f_type = 3;
  protected readonly building = '印记石碑';
  protected readonly f_view = ViewId.STAR_PLATE_ENTER;
  protected get f_closeBack() {
    return this.$__btnCloseBack;
  }
}
export class GScienceEnterView extends skinned(EnterView, GScienceEnterViewSkin) {
  protected readonly f_type = 4;
  protected readonly building = '技能塔';
  protected readonly f_view = ViewId.G_SCIENCE_ENTER;
  protected get f_closeBack() {
    return this.$__btnCloseBack;
  }
}
