import { bring } from '../../core/registry';
import { RedModel } from './RedModel';

declare module '../../core/registry/known' {
  interface KnownModels {
    red: RedModel;
  }
}

bring({ models: { red: RedModel } });
