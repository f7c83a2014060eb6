import { Manager_T } from '../../../src/framework/Manager_T';
import { LoaderType_T, PathInfo_T } from '../../../src/framework/res/PathInfo_T';
import type { Page } from '../Page';

/** Shows all objects that the sample world draws because of a word in the name of a picture. */
export default function words(page: Page): void {
  const all = page.show('by their names', Manager_T.$_component.f_createImageRemote(0, 0, 680, 1050));
  all.f_url = PathInfo_T.f_getPath('res4/piece/words.png', LoaderType_T.$_IMAGE);
}
