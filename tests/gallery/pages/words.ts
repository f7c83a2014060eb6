import { Manager_T } from '../../../src/framework/Manager_T';
import { LoaderType_T, PathInfo_T } from '../../../src/framework/res/PathInfo_T';
import type { Page } from '../Page';

/**
 * Shows the objects that the sample world can draw, with words below each object. A picture shows an object if its name
 * contains one of these words and no other pattern matches the name first.
 */
export default function words(page: Page): void {
  const all = page.show('all objects', Manager_T.$_component.f_createImageRemote(0, 0, 680, 1050));
  all.f_url = PathInfo_T.f_getPath('res4/piece/words.png', LoaderType_T.$_IMAGE);
}
