/*
 * Inherits everything from `HostAppSDK` and changes nothing.
 */
import { HostAppSDK } from './HostAppSDK';

export class TvApkSDK extends HostAppSDK {}
