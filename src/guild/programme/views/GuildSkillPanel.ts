/*
 * Sets up a guild panel with `GuildSkillNew` as its first page; `f_start` sets the 720 × 960
 * background only after the start code of `GuildPage` has run.
 */
import { ViewId } from '../../../core/ViewId';
import { GuildPage, type PageOfPanel } from '../../core/views/GuildPage';
import { GuildSkillNew } from './GuildSkillNew';

/** Panel in which the player raises his guild skills. */
export class GuildSkillPanel extends GuildPage {
  constructor() {
    super(ViewId.GUILD_SKILL);
  }
  override f_start(): void {
    super.f_start();
    this.f_setBackSize(720, 960);
  }
  protected get first(): PageOfPanel {
    return { title: 'label_jtjn_ltjn_png', titleLength: 4, view: GuildSkillNew };
  }
}
