import { send } from '../../core/net/message';
import { sendReliably } from '../../core/net/outbox';
import { models } from '../../core/registry/models';
import { BaseControl_T } from '../../framework/BaseControl_T';
import {
  NShilianBattleEndCMD,
  NShilianBattleStartCMD,
  NShilianBuffIdCMD,
  NShilianEndBattleCMD,
  NShilianGetFirstRewardCMD,
  NShilianGuide,
  NShilianHelpListCMD,
  NShilianHelpMeCMD,
  NShilianHelpOtherCMD,
  NShilianRankListCMD,
  NShilianShowTypeCMD,
} from './messages';

type TeamState = readonly (readonly [position: number, hp: number, anger: number])[];

export class NShilianControl extends BaseControl_T {
  // Fights, buffs and rewards. The results of fights are sent again if the connection is lost

  f_sendBattleStartData(
    $_type: number,
    heroes: readonly (readonly [hero: number, position: number])[],
    $_helpPos: number,
  ) {
    models.f_getNShilianModel().$_protoLoseType = $_type;
    send(NShilianBattleStartCMD, { $_type, $_heroList: heroes.map(([id, pos]) => [id, pos]), $_helpPos });
  }
  f_sendBattleEndData($_type: number, $_level: number, team: TeamState): void {
    const model = models.f_getNShilianModel();
    model.$_checkLevel = $_level;
    model.$_checkType = $_type;
    const $_heroList = team.map(([pos, $_hp, $_anger]) => ({ pos, $_hp, $_anger }));
    sendReliably(NShilianBattleEndCMD, { $_type, $_level, $_heroList });
  }
  /** Ends the run. */
  f_endBattle(): void {
    sendReliably(NShilianEndBattleCMD, {});
  }
  f_sendBuffId($_buffId: number): void {
    send(NShilianBuffIdCMD, { $_buffId });
  }
  f_getFirstReward($_type: number): void {
    models.f_getNShilianModel().$_protoLoseType = $_type;
    send(NShilianGetFirstRewardCMD, { $_type });
  }

  // Lent and borrowed heroes

  /** Lends one of the player's heroes to friends. */
  f_setHelpOtherHero($_heroId: number): void {
    send(NShilianHelpOtherCMD, { $_heroId });
  }
  /** Borrows the hero that a friend offers. Pass 0 to return it. */
  f_setHelpMeHero($_playerId: number): void {
    send(NShilianHelpMeCMD, { $_playerId });
  }
  f_getHelpHeroList(): void {
    send(NShilianHelpListCMD);
  }

  // Main screen

  f_sendOpenType($_type: number): void {
    send(NShilianShowTypeCMD, { $_type });
  }
  f_getRankData($_type: number): void {
    send(NShilianRankListCMD, { $_type });
  }
  f_changeGuide($_guideNumber: number): void {
    send(NShilianGuide, { $_guideNumber });
  }
}
