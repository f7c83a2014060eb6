/*
 * Adapts the follow rewards, the share guide and the report of a new role to one web channel;
 * login and payment come from the base classes. `f_exportCreate` signs the role's data and posts
 * them directly to the channel's report server, and a refusal is merely logged.
 */
import { HttpManager } from '../core/net/HttpManager';
import { controls } from '../core/registry/controls';
import { models } from '../core/registry/models';
import { md5 } from '../engine';
import { LogType_T } from '../framework/LogType_T';
import { Manager_T } from '../framework/Manager_T';
import { FollowSDK } from './FollowSDK';
import { parseObject } from './input';

export class VarnexH5SDK extends FollowSDK {
  readonly $_gameID = Config.channelGame ?? 'qvlrt';
  readonly $_secret = Config.channelSecret ?? '';

  protected override readonly shareTexts = ['sdkIV10', 'sdkIV11'] as const;
  /** In the code, the rewards of this channel have the name `Drevik`. */
  protected override get rewards() {
    return models.f_getDrevik();
  }

  override f_isFocus(): boolean {
    // `String` lets the number 1, the text '1' and the boolean true all count. A missing value
    // becomes 'undefined' and gives false.
    return ['1', 'true'].includes(String(this.$_urlVar?.isSubscribe));
  }
  override f_showShare(): void {
    controls.$_share.f_showShareGuide(true);
  }

  /** Reports a new role to the channel. The signature proves that the report comes from the game. */
  override f_exportCreate(): void {
    const role = models.$_role;
    if (!role) return;
    const { f_nickName: name, f_srvId: server, $_createTime: time } = role;
    // The parts are joined without a separator and hashed, so their names and order must not
    // change. The secret goes into the hash but not into `report`, whose order is different.
    const signed = [
      `gameId=${this.$_gameID}`,
      `openId=${this.$_pfUid}`,
      `playerName=${name}`,
      `secret=${this.$_secret}`,
      `serverId=${server}`,
      `time=${time}`,
    ];
    const report = [
      ['openId', this.$_pfUid],
      ['time', time],
      ['gameId', this.$_gameID],
      ['serverId', server],
      ['playerName', name],
      ['sign', md5(signed.join(''))],
    ] as const;
    const url = `${Config.channelReports}/gc/game/player/create`;
    HttpManager.f_post(url, report, this.onReported, null, logRefusal, HttpManager.FORM_DATA);
  }
  private onReported(answer: string): void {
    // The comparison is strict: a missing `errcode` or the text '0' is logged as a refusal too.
    if (parseObject(answer).errcode !== 0) logRefusal(answer);
  }
}

function logRefusal(answer: string | null): void {
  Manager_T.$_log.f_trace(LogType_T.$_INFO, 'The channel has not accepted the report of a new role:', answer);
}
