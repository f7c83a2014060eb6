import { type Answer, fields, message } from '../../../core/net/message';
import { Protocol } from '../../../core/net/Protocol';
import { models } from '../../../core/registry/models';
import { i8, i16, list } from '../../../framework/layout';
import { GuideConst } from '../../../home/guide/GuideConst';

// The sign-in runs in loops: after a series of days, the next loop begins. See `QiandaoConst` for the two tracks.

const today = {
  /** Number of the current loop. It decides which rewards of the tables apply. */
  $_loop: i8,
  /** Day of the loop, 1-based. */
  day: i8,
};
const track = fields({
  /** Days for which the player has signed in. */
  $_days: list(i8),
  /** Ids of the claimed rewards, see `QiandaoAccCVO`. */
  $_gains: list(i16),
  /** 1 if the player has made up for a missed day today. */
  $_isMadeUp: i8,
});

/** The state of both tracks. Pushed at login. */
export class QiandaoInfoCMD extends message(Protocol.$_CMD_QIANDAO_INFO, {
  answer: { ...today, $_normal: track, $_noble: track },
}) {
  protected override f_onAnswer({ $_loop, day, $_normal, $_noble }: Answer<this>): void {
    models.f_getQiandao().f_updateInfo($_loop, day, $_normal, $_noble);
  }
}
export type QiandaoTrack = Answer<QiandaoInfoCMD>['$_normal'];

/** The new day. Pushed at midnight. */
export class QiandaoDailyUpdCMD extends message(Protocol.$_CMD_QIANDAO_DAILY_UPD, { answer: today }) {
  protected override f_onAnswer({ $_loop, day }: Answer<this>): void {
    models.f_getQiandao().f_updateInfo2($_loop, day);
  }
}

/** Signs in for a day, which gives its reward. `$_signType` is the track. */
export class QiandaoGainCMD extends message(Protocol.$_CMD_QIANDAO_GAIN, {
  once: true,
  ask: { $_signType: i8, day: i8 },
  answer: { $_signType: i8, day: i8 },
}) {
  protected override f_onAnswer({ $_signType, day }: Answer<this>): void {
    models.f_getQiandao().f_updateSign($_signType, day);
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_QIANDAO_GAIN);
  }
}

/** Claims a reward for a number of sign-ins. */
export class QiandaoAccGainCMD extends message(Protocol.$_CMD_QIANDAO_ACC_GAIN, {
  once: true,
  ask: { $_signType: i8, $_accId: i16 },
  answer: { $_signType: i8, $_accId: i16 },
}) {
  protected override f_onAnswer({ $_signType, $_accId }: Answer<this>): void {
    models.f_getQiandao().f_updateAccId($_signType, $_accId);
  }
}
