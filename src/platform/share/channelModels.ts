import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { getTimer } from '../../engine';
import { BaseModel_T, type Reds } from '../../framework/BaseModel_T';
import { events } from '../../framework/events';
import { Manager_T } from '../../framework/Manager_T';
import { RedId } from '../../home/red/RedId';
import { PlatformManager } from '../PlatformManager';
import type { OstraleDicCVO } from './tables';

export const ConcernEvent = events('$_STATE_UPDATE');

/** The reward for following the game's account on a mini-game platform. */
export class ConcernModel extends BaseModel_T {
  /** Whether the platform offers a reward for following. */
  declare f_canShowConcern: boolean;
  declare private state: number;

  override f_init(): void {
    // Keep both at logout.
    this.f_canShowConcern ??= false;
    this.state ??= 0;
  }

  /** 0: not followed, 1: followed, 2: reward claimed. */
  get f_state(): number {
    return this.state;
  }
  set f_state(v: number) {
    if (v === this.state) return;
    this.state = v;
    this.f_checkNeedShowIcon();
    this.raise(ConcernEvent.$_STATE_UPDATE);
  }
  f_checkNeedShowIcon(): void {}

  get f_hasConcern(): boolean {
    return this.state > 0;
  }
  get f_canGet(): boolean {
    return this.state === 1;
  }
  get f_hasGet(): boolean {
    return this.state === 2;
  }
  get f_canShow(): boolean {
    return this.f_canShowConcern && !this.f_hasGet;
  }
}

/** Id of the table row with the names of the images for shares. */
const SHARE_IMAGES = 4;

/** Base class for the rewards of channels: for following, inviting and verifying the identity. */
abstract class ChannelRewards extends BaseModel_T {
  /** Invalidation flag for the red dot. */
  static readonly $_DRAW_RED = 1;

  // The server sends the next three values at each login, so they are not reset at logout.
  /** Whether the reward for following was claimed. */
  declare $_isGuanzhu?: boolean;
  /** Whether today's reward for inviting was claimed. */
  declare $_isInvite?: boolean;
  /** Whether the reward for the identity check was claimed. */
  declare $_isIdentity?: boolean;
  /** True if the player has shared the game to invite others and has not claimed the reward for it yet. */
  declare $_isInviteSucc: boolean;

  /** Whether this build belongs to the channel. */
  protected abstract readonly isCurrentChannel: boolean;
  /** Id of the red dot. */
  protected abstract readonly red: number;
  protected abstract readonly table: OstraleDicCVO;
  /** Event that is raised when a reward was claimed or can be claimed. */
  protected abstract readonly changeEvent: string;

  protected update(): void {
    this.updateReds();
    this.raise(this.changeEvent);
  }

  /** Type 0 is following, 1 inviting, 2 the identity check. */
  f_isShareGain(type: number): void {
    if (type === 0) this.$_isGuanzhu = true;
    else if (type === 1) this.$_isInvite = true;
    else if (type === 2) this.$_isIdentity = true;
    this.update();
  }
  /** Called when the channel reports that the player has shared the game. */
  f_inviteSucc(): void {
    if (!models.f_getLogin().$_isLogin) return;
    this.$_isInviteSucc = true;
    this.raise(this.changeEvent);
  }

  f_isGuanzhuRed(): boolean {
    return !this.$_isGuanzhu;
  }
  f_isInviteRed(): boolean {
    return !this.$_isInvite;
  }
  f_isIdentityRed(): boolean {
    return !this.$_isIdentity;
  }

  /** Returns the URL of a random image for a link that the player shares, or an empty string. */
  get f_shareIconURL(): string {
    const names = this.table.f_getLabel(SHARE_IMAGES)?.f_getStrArr() ?? [];
    const name = names[Math.round((names.length - 1) * Math.random())];
    return name ? `${Manager_T.$_loader.$_resourceUrl}res4/share/${name}` : '';
  }

  override get reds(): Reds {
    const isRed = () => this.f_isGuanzhuRed() || this.f_isInviteRed() || this.f_isIdentityRed();
    return { [this.red]: () => this.isCurrentChannel && isRed() };
  }
}

export const OstraleEvent = events('$_INFO_UPD', '$_SHOW_SVIP');

/** Minimum interval in milliseconds between two requests for the status of the VIP club. */
const SVIP_INTERVAL = 20_000;

/** Rewards of the Ostrale channel, and its VIP club. Also used by the Belmaro channel. */
export class OstraleModel extends ChannelRewards {
  /** Whether the channel has verified the player's identity. */
  declare $_isVerify: boolean;
  declare $_showSVIP: boolean;
  /** Time of the last request for the VIP club status in milliseconds since the start of the client; 0 for none. */
  declare $_svipTimer: number;

  override f_init(): void {
    this.$_isInviteSucc = false;
    this.$_isVerify = false;
    this.$_showSVIP = false;
    this.$_svipTimer = 0;
  }

  f_isOstrale(): boolean {
    return PlatformManager.f_isOstraleGame;
  }
  protected get isCurrentChannel(): boolean {
    return this.f_isOstrale();
  }
  protected get red(): number {
    return RedId.SHARE_OSTRALE;
  }
  protected get table(): OstraleDicCVO {
    return GameManager.cvo.f_getOstrale();
  }
  protected get changeEvent(): string {
    return OstraleEvent.$_INFO_UPD;
  }

  /** Each value is 1 if the reward was claimed. */
  f_info(guanzhu: number, invite: number, identity: number): void {
    this.$_isGuanzhu = guanzhu === 1;
    this.$_isInvite = invite === 1;
    this.$_isIdentity = identity === 1;
    this.update();
  }

  /** Also called after a reconnection. */
  override f_afterLogin(): void {
    const now = getTimer();
    if (this.$_svipTimer && now - this.$_svipTimer <= SVIP_INTERVAL) return;
    this.$_svipTimer = now;
    GameManager.$_platform.$_curSDK.f_checkSVIP();
  }
  f_doVerifySucc(): void {
    this.$_isVerify = true;
    this.raise(OstraleEvent.$_INFO_UPD);
  }
  f_doShowSVIP(): void {
    this.$_showSVIP = true;
    this.raise(OstraleEvent.$_SHOW_SVIP);
  }
}

export const DrevikEvent = events('$_INFO_UPD');

/** Rewards of the Varnex channel, which is called `Drevik` in the code. */
export class DrevikModel extends ChannelRewards {
  override f_init(): void {
    this.$_isInviteSucc ??= false;
    // This channel has no identity check.
    this.$_isIdentity = true;
  }

  f_isDrevik(): boolean {
    return PlatformManager.f_isDrevikGame;
  }
  protected get isCurrentChannel(): boolean {
    return this.f_isDrevik();
  }
  protected get red(): number {
    return RedId.SHARE_DREVIK;
  }
  protected get table(): OstraleDicCVO {
    return GameManager.cvo.f_getDrevik();
  }
  protected get changeEvent(): string {
    return DrevikEvent.$_INFO_UPD;
  }

  f_info(guanzhu: number, invite: number): void {
    this.$_isGuanzhu = guanzhu === 1;
    this.$_isInvite = invite === 1;
    this.update();
  }
}
