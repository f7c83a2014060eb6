import { bring } from '../../core/registry';
import { ActivityControl } from './ActivityControl';
import * as skins from './skins';

declare module '../../core/registry/known' {
  interface KnownControls {
    $_activity: ActivityControl;
  }
}

bring({ controls: { $_activity: ActivityControl }, skins });
