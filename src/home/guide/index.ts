// The guide that leads new players, and the story dialogues. `GuideModel` explains what a screen must do so that the
// guide can point at its buttons.

import { type Instances, register } from '../../core/registry';
import type { ScreensOf, ViewEntry } from '../../core/registry/views';
import { ViewId } from '../../core/ViewId';
import { GuideControl } from './GuideControl';
import { GuideModel } from './GuideModel';
import { StoryControl } from './StoryControl';
import { StoryModel } from './StoryModel';
import * as skins from './skins';
import { StoryTalkDictCVO, StoryTriggerDictCVO } from './storyTables';
import { GuideDicCVO } from './tables';
import { GuideGuochangView } from './views/GuideGuochangView';
import { NPCTalk } from './views/NPCTalk';

const classes = {
  controls: { $_guide: GuideControl, $_story: StoryControl },
  models: { f_getGuide: GuideModel, f_getStory: StoryModel },
  tables: {
    f_getGuide: GuideDicCVO,
    f_getStoryTalk: StoryTalkDictCVO,
    f_getStoryTrigger: StoryTriggerDictCVO,
  },
};
declare module '../../core/registry/known' {
  interface KnownControls extends Instances<typeof classes.controls> {}
  interface KnownModels extends Instances<typeof classes.models> {}
  interface KnownTables extends Instances<typeof classes.tables> {}
  interface KnownScreens extends ScreensOf<typeof views> {}
}

const views = [
  { id: ViewId.GUIDE_GUOCHANG, view: GuideGuochangView, data: 'f_setData' },
  { id: ViewId.NPC_TALK, view: NPCTalk, data: 'f_set' },
] as const satisfies readonly ViewEntry[];

register({ ...classes, skins, views });
